import { booleanAttribute, Component, computed, input } from '@angular/core';

/**
 * The words of a label, whose colon looks alike wherever the words come from: "Captain : Ann" is seen as "Captain: Ann",
 * and a colon with nothing behind it, as over a field, is only heard.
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
