import { booleanAttribute, Component, computed, input } from '@angular/core';

/**
 * The text of a label, with its colon always written in the same way: "Captain : Ann" becomes "Captain: Ann". A colon
 * at the end, as over a field, is hidden; only screen readers read it.
 */
@Component({
  selector: 'app-label-text',
  template: `
    @for (part of parts(); track $index) {
      <span [class.unshown]="$odd">{{ part }}</span>
    }
    @if (required()) {
      <span class="star" aria-hidden="true">*</span>
    }
  `,
  styles: `
    .unshown {
      font-size: 0;
      line-height: 0;
      /* No line begins with the colon. */
      white-space: nowrap;
    }
    .star {
      margin-left: 0.25em;
      color: var(--bad);
    }
  `,
})
export class LabelText {
  readonly of = input.required<string>();
  readonly required = input(false, { transform: booleanAttribute });
  protected readonly parts = computed(() => this.of().split(/(\s*:\s*$| (?=: ))/));
}
