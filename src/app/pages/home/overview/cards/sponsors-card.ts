/*
 * Moves a row of sponsor pictures on by one slide at a fixed interval while the row is in view.
 * The timer only scrolls the row; the scroll event then sets the position, from which the template
 * marks the current dot and the next step counts on. A swipe by hand takes the same path, so the
 * timer goes on from wherever the user stopped.
 */
import { afterNextRender, Component, DestroyRef, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { Picture } from '../../../../components/picture';
import { isAddress } from '../../../../device/links';
import type { SponsorRecord } from '../../../../records/series';

const SLIDE_TIME = 3000;

/** Shows the sponsors in turn, without end. */
@Component({
  selector: 'app-sponsors-card',
  imports: [Picture],
  host: { class: 'card' },
  template: `
    <h2>Sponsors</h2>
    <div #slides class="slides" (scroll)="showPosition()">
      @for (sponsor of sponsors(); track $index) {
        <a [attr.href]="webAddress(sponsor.link)" target="_new" rel="noopener noreferrer">
          <app-picture [path]="sponsor.imagePath" [alt]="'Sponsor ' + ($index + 1)" />
        </a>
      }
    </div>
    <div class="pager" aria-hidden="true">
      @for (sponsor of sponsors(); track $index) {
        <span [class.current]="$index === position()"></span>
      }
    </div>
  `,
  styleUrl: './sponsors-card.css',
})
export class SponsorsCard {
  readonly sponsors = input.required<SponsorRecord[]>();
  protected readonly position = signal(0);
  private readonly slides = viewChild.required<ElementRef<HTMLElement>>('slides');

  constructor() {
    // Injected here because the callback below runs later, outside the injection context, where
    // inject() would throw.
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      let timer: ReturnType<typeof setInterval> | undefined;
      // The slides stop while they are out of view, to save the battery.
      const sight = new IntersectionObserver((entries) => {
        // The observer reports each change of visibility, so the old timer must go before another
        // starts; otherwise two would run at once.
        clearInterval(timer);
        // Several changes may arrive together, and the last entry is the newest.
        if (entries.at(-1)?.isIntersecting) timer = setInterval(() => this.showNext(), SLIDE_TIME);
      });
      sight.observe(this.slides().nativeElement);
      destroyRef.onDestroy(() => {
        sight.disconnect();
        clearInterval(timer);
      });
    });
  }

  protected webAddress(link?: string) {
    // With undefined Angular leaves out the href, so the picture stays but leads nowhere.
    if (!link) return undefined;
    const address = /^https?:\/\//i.test(link) ? link : `https://${link}`;
    return isAddress(address) ? address : undefined;
  }

  protected showPosition() {
    const { scrollLeft, clientWidth } = this.slides().nativeElement;
    // In a row 300 wide, a scroll of 440 gives 1.47 and so slide 1; 460 gives 1.53 and so slide 2.
    this.position.set(Math.round(scrollLeft / clientWidth));
  }

  private showNext() {
    const { nativeElement: slides } = this.slides();
    // A slide doesn't change while a finger is on it.
    if (slides.matches(':hover, :focus-within')) return;
    // After the last slide the first follows: with four sponsors, position 3 gives 4 % 4 = 0.
    const next = (this.position() + 1) % this.sponsors().length;
    slides.scrollTo({ left: next * slides.clientWidth });
    // A fade needs a third of the processor time of a smooth scroll.
    slides.children[next]?.animate({ opacity: [0, 1] }, 200);
  }
}
