const FAR = 60;
const QUICK = 500;
/** In pixels: a swipe to the right that starts this near to the edge means "back". */
const EDGE = 50;
/** The same distance for pages with a tab on the left. */
const EDGE_OF_TABS = 20;

/** Elements that need sideways moves themselves, such as sliders. */
const MOVED = 'input, textarea, video';

/**
 * Calls `swiped` for quick swipes over the element: 1 shows what is on the right, -1 what is on the left. Elements
 * inside that scroll sideways keep their swipes. When `swiped` returns false, the elements around get the swipe. Swipes
 * from the edge of the screen are reported only with `fromEdge`.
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

/** Leaves swipes near the edge to the tabs while there is a tab on the left. */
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
