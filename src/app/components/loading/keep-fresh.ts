import {
  afterNextRender,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  linkedSignal,
  type Signal,
  signal,
} from '@angular/core';
import type { Load } from '../../state/load';

/** In milliseconds: how old a live score may be while somebody looks at it. */
const LIVE_AGE = 30_000;

const always = () => true;
const never = () => false;

/**
 * Asks again when people come back to the page, from another one or by taking out the phone, and every half minute
 * while they look at something live. Nothing is asked for while nobody looks.
 *
 *     keepFresh(this.results, () => hasLive(this.results.value()));
 *
 * @param mayChange false when nothing new can come, like after a match
 */
export function keepFresh(
  load: Pick<Load<unknown>, 'loading' | 'run'>,
  isLive: () => boolean = never,
  mayChange: () => boolean = always,
) {
  const inViewSince = timeInView();
  /** When the latest request was made. */
  const askedAt = linkedSignal<boolean, number>({
    source: load.loading,
    computation: (isLoading, before) => (isLoading || !before ? performance.now() : before.value),
  });
  /** What was live stays so until people leave: the result of a match may still be corrected. */
  let isFollowed = false;
  effect((onCleanup) => {
    const [since, lastTime] = [inViewSince(), askedAt()];
    isFollowed = since !== undefined && (isFollowed || isLive());
    if (since === undefined || load.loading()) return;
    const isBack = lastTime < since && mayChange();
    if (!isBack && !isFollowed) return;
    const run = () => {
      askedAt.set(performance.now());
      void load.run();
    };
    const timer = setTimeout(run, isBack ? 0 : lastTime + LIVE_AGE - performance.now());
    onCleanup(() => clearTimeout(timer));
  });
}

/** When the page came into view; undefined while another page is in front or the phone sleeps. */
function timeInView(): Signal<number | undefined> {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const isInFront = signal(true);
  const isAwake = signal(!document.hidden);
  const look = () => isAwake.set(!document.hidden);
  document.addEventListener('visibilitychange', look);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('visibilitychange', look));
  afterNextRender(() => {
    const page = element.closest('.ion-page');
    page?.addEventListener('ionViewWillEnter', () => isInFront.set(true));
    page?.addEventListener('ionViewWillLeave', () => isInFront.set(false));
  });
  return computed(() => (isInFront() && isAwake() ? performance.now() : undefined));
}
