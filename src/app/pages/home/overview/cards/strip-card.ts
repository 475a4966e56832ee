import { Component, input, linkedSignal, output } from '@angular/core';
import { Markup } from '../../../../components/text/markup';

/** An empty picture. Without it browsers draw the sign of a broken one. */
const NOTHING = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>';

/** One card of a strip. All of it is one button, laid over the text, since that may bring links of its own. */
@Component({
  selector: 'app-strip-card',
  imports: [Markup],
  template: `
    @if (shown(); as address) {
      <img [src]="address" alt="" loading="lazy" decoding="async" (error)="shown.set(noImage() ?? nothing)" />
    }
    @if (heading()) {
      <h3>{{ heading() }}</h3>
    }
    @if (text()) {
      <app-markup [text]="text()" />
    }
    <button type="button" [attr.aria-label]="heading() || 'Open'" (click)="open.emit()"></button>
  `,
  styleUrl: './strip-card.css',
  host: { '[class.words]': '!shown()' },
})
export class StripCard {
  protected readonly nothing = NOTHING;
  readonly picture = input.required<string | undefined>();
  /** Stands in for a picture that is missing or broken. */
  readonly noImage = input<string>();
  readonly heading = input.required<string>();
  /** May be markup. */
  readonly text = input.required<string>();
  readonly open = output();

  protected readonly shown = linkedSignal(() => this.picture() ?? this.noImage());
}
