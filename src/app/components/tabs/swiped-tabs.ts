import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  contentChildren,
  Directive,
  effect,
  type ElementRef,
  inject,
  input,
  model,
  output,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { narrowEdge } from './swipe';
import { TabStrip } from './tab-strip';

@Directive({ selector: 'ng-template[appSlide]' })
export class Slide {
  readonly label = input.required<string>({ alias: 'appSlide' });
  readonly content = inject(TemplateRef);
}

/**
 * Lists side by side, moved by a swipe or a tap on their labels. It fills its page below the header, and each slide
 * scrolls by itself:
 *
 *     <app-swiped-tabs><ng-template appSlide="League"> … </ng-template> … </app-swiped-tabs>
 *
 * For whole pages side by side, see the tab host.
 */
@Component({
  selector: 'app-swiped-tabs',
  imports: [NgTemplateOutlet, TabStrip],
  template: `
    <app-tab-strip [labels]="labels()" [selected]="selected()" (choose)="choose($event)" />
    <div
      #slider
      class="slider"
      (pointerdown)="touched(true)"
      (pointerup)="touched(false)"
      (wheel)="touched($event.deltaX !== 0)"
      (scroll)="scrolled()"
      (scrollend)="stopped()"
    >
      @for (slide of slides(); track slide; let i = $index) {
        <section role="tabpanel" tabindex="0" [attr.aria-label]="slide.label()" [inert]="i !== selected()">
          <ng-container [ngTemplateOutlet]="slide.content" />
        </section>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
    }
    .slider {
      display: flex;
      flex: 1;
      min-height: 0;
      overflow-x: auto;
      overflow-y: hidden;
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
    }
    section {
      flex: 0 0 100%;
      overflow-y: auto;
      scroll-snap-align: start;
      scroll-snap-stop: always;
    }
  `,
})
export class SwipedTabs {
  readonly selected = model(0);
  /** Somebody tapped a label, also that of the slide in front. */
  readonly tapped = output<number>();

  protected readonly slides = contentChildren(Slide);
  protected readonly labels = computed(() => this.slides().map((slide) => slide.label()));
  private readonly slider = viewChild.required<ElementRef<HTMLElement>>('slider');
  /** The slide in front, or the one that is being moved there. */
  private goal = 0;
  /** What else scrolls, such as a focus or a slide on its way to the front, chooses nothing. */
  private byHand = false;

  constructor() {
    afterNextRender(() => narrowEdge(this.slider().nativeElement, () => this.selected() > 0));
    effect(() => {
      const selected = this.selected();
      if (selected === this.goal) return;
      this.goal = selected;
      this.byHand = false;
      this.showGoal('smooth');
    });
  }

  protected choose(slide: number) {
    this.selected.set(slide);
    this.tapped.emit(slide);
  }

  /**
   * A function, not an assignment in the template: a listener that returns false prevents the browser's default, and a
   * field would not get the focus.
   */
  protected touched(byHand: boolean) {
    this.byHand = byHand;
  }

  protected scrolled() {
    const { scrollLeft, clientWidth } = this.slider().nativeElement;
    if (!this.byHand || this.selected() !== this.goal) return;
    this.goal = Math.round(scrollLeft / clientWidth);
    this.selected.set(this.goal);
  }

  /** Back to the slide in front, unless somebody is swiping. */
  protected stopped() {
    this.byHand = false;
    const { scrollLeft, clientWidth } = this.slider().nativeElement;
    if (Math.round(scrollLeft / clientWidth) !== this.goal) this.showGoal('instant');
  }

  private showGoal(behavior: ScrollBehavior) {
    const slider = this.slider().nativeElement;
    slider.scrollTo({ left: this.goal * slider.clientWidth, behavior });
  }
}
