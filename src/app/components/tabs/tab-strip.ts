/*
 * Turns a list of labels into a row of tab buttons and reports the index of the one chosen. It
 * doesn't change the selection itself: the parent takes the index from `choose` and passes the new
 * one back through `selected`, which moves the highlight, the one button that the Tab key reaches
 * and the scroll position. Arrow keys end in the same click as a tap.
 */
import { Component, effect, ElementRef, inject, input, output, viewChildren } from '@angular/core';
import { isLoud } from '../text/is-loud';

/** A row of tab labels. It scrolls sideways when they don't fit, and always shows the selected one. */
@Component({
  selector: 'app-tab-strip',
  template: `
    @for (label of labels(); track label; let i = $index) {
      <button
        #tab
        type="button"
        role="tab"
        [attr.aria-selected]="i === selected()"
        [tabIndex]="i === selected() ? 0 : -1"
        (click)="choose.emit(i)"
      >
        <span [class.ordinary]="isLoud(label)">{{ label }}</span>
      </button>
    }
  `,
  host: {
    role: 'tablist',
    '(keydown.arrowLeft)': 'step(-1)',
    '(keydown.arrowRight)': 'step(1)',
  },
  styles: `
    :host {
      position: relative;
      z-index: 1;
      display: flex;
      flex: none;
      overflow-x: auto;
      scrollbar-width: none;
      background: var(--surface);
      box-shadow: var(--shadow);
      forced-color-adjust: none;
      animation: fade-out linear;
      animation-timeline: scroll(self inline);
    }
    button {
      flex: 1 0 auto;
      min-width: 64px;
      min-height: 48px;
      padding: 6px 14px 3px;
      text-align: center;
      font-weight: 600;
      color: var(--quiet);
      border-bottom: 3px solid transparent;
      transition:
        color 0.2s,
        border-color 0.2s;
    }
    button[aria-selected='true'] {
      color: var(--brand-strong);
      border-color: var(--brand);
    }
    button:focus-visible {
      outline-offset: -4px;
    }
  `,
})
export class TabStrip {
  protected readonly isLoud = isLoud;
  readonly labels = input.required<readonly string[]>();
  readonly selected = input.required<number>();
  readonly choose = output<number>();

  private readonly strip = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly tabs = viewChildren<ElementRef<HTMLButtonElement>>('tab');

  constructor() {
    effect(() => {
      const tab = this.tabs()[this.selected()]?.nativeElement;
      if (!tab) return;
      // Puts the tab's middle over the strip's: a tab 100 wide at offset 300 in a strip 360 wide
      // gives 300 - (360 - 100) / 2 = 170. The browser clamps values beyond either end.
      const middle = tab.offsetLeft - (this.strip.clientWidth - tab.offsetWidth) / 2;
      this.strip.scrollTo({ left: middle, behavior: 'smooth' });
    });
  }

  protected step(by: 1 | -1) {
    // There is no wrapping: at index 0 a step of -1 finds no button, and nothing happens. A click
    // from code doesn't move the focus, hence the separate call.
    const next = this.tabs()[this.selected() + by]?.nativeElement;
    next?.focus();
    next?.click();
  }
}
