const FAR = 60;
const QUICK = 500;
/** So near the edge a swipe to the right leads back to the page before. */
const EDGE = 50;
/** And so near where a tab lies on that side. */
const EDGE_OF_TABS = 20;

/** Elements that use a sideways move themselves, such as sliders. */
const MOVED = 'input, textarea, video';

/**
 * Tells of quick swipes over the element: 1 to what lies on the right, -1 to the left. Elements inside that scroll
 * sideways keep theirs, and one that was of no use here (false) goes on to the elements around. Those that begin at the
 * edge are told apart: only who asks for them gets them.
 */
export function sideways(element: HTMLElement, swiped: (by: 1 | -1) => boolean, fromEdge = false) {
  let start: { x: number; y: number; time: number } | undefined;

  const begin = (event: TouchEvent) => {
    const { clientX: x, clientY: y } = event.touches[0]!;
    const isAtEdge = x - element.getBoundingClientRect().left <= (fromEdge ? EDGE : EDGE_OF_TABS);
    const isOurs = event.touches.length === 1 && isAtEdge === fromEdge;
    start =
      isOurs && (fromEdge || !isTaken(event.target as Element, element)) ? { x, y, time: event.timeStamp } : undefined;
  };
  const end = (event: TouchEvent) => {
    if (!start || event.timeStamp - start.time > QUICK) return;
    const { clientX, clientY } = event.changedTouches[0]!;
    const [x, y] = [clientX - start.x, clientY - start.y];
    if (Math.abs(x) > FAR && Math.abs(x) > 2 * Math.abs(y) && swiped(x < 0 ? 1 : -1)) event.stopPropagation();
  };
  element.addEventListener('touchstart', begin, { passive: true });
  element.addEventListener('touchend', end, { passive: true });
}

/** Leaves a swipe beside the edge to the tabs, as long as there is one on the left. */
export function narrowEdge(element: HTMLElement, hasLeft: () => boolean) {
  const keep = (event: TouchEvent) => {
    const place = event.touches[0]!.clientX - element.getBoundingClientRect().left;
    if (place > EDGE_OF_TABS && hasLeft()) event.stopPropagation();
  };
  element.addEventListener('touchstart', keep, { passive: true });
}

function isTaken(target: Element, within: Element): boolean {
  if (target.closest(MOVED)) return true;
  for (let one: Element | null = target; one && one !== within; one = one.parentElement) {
    if (one.scrollWidth > one.clientWidth && /auto|scroll/.test(getComputedStyle(one).overflowX)) return true;
  }
  return false;
}
