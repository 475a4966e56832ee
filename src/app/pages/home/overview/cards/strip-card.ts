import { Component, input, linkedSignal, output } from '@angular/core';
import { Markup } from '../../../../components/text/markup';

/** An empty picture. Without it browsers show the sign for a broken picture. */
const NOTHING = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>';

/** A card in a strip. The whole card is one button, which lies over the text because the text may contain links. */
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
  /** The placeholder for a missing or broken picture. */
  readonly noImage = input<string>();
  readonly heading = input.required<string>();
  /** May be markup. */
  readonly text = input.required<string>();
  readonly open = output();

  protected readonly shown = linkedSignal(() => this.picture() ?? this.noImage());
}
