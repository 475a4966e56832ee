import { booleanAttribute, Component, computed, input } from '@angular/core';

/** The words of a label. Some end with a colon: that is heard, not seen, since all labels look alike. */
@Component({
  selector: 'app-label-text',
  template: `
    {{ parts()[0] }}<span class="colon">{{ parts()[1] }}</span>
    @if (required()) {
      <span class="star" aria-hidden="true">*</span>
    }
  `,
  styles: `
    .colon {
      font-size: 0;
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
  protected readonly parts = computed(() => {
    const [words = '', colon = ''] = /^(.*?)(\s*:\s*)?$/s.exec(this.of())!.slice(1);
    return [words, colon] as const;
  });
}
