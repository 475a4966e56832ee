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
 * Lists side by side, changed by a swipe or a tap on a label. They fill the page below the header, and each one scrolls
 * by itself:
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
  /** Emits when a label is tapped, also that of the current slide. */
  readonly tapped = output<number>();

  protected readonly slides = contentChildren(Slide);
  protected readonly labels = computed(() => this.slides().map((slide) => slide.label()));
  private readonly slider = viewChild.required<ElementRef<HTMLElement>>('slider');
  /** The current slide, or the one that is moving into view. */
  private goal = 0;
  /** True while the user swipes. Other scrolling, like that of a focus, doesn't choose a slide. */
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
   * This must be a function: an assignment in the template would return false, which prevents the browser's default, so
   * that a field would not get the focus.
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

  /** Scrolls back to the current slide, unless the user is swiping. */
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
