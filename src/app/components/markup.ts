import { Component, input } from '@angular/core';

/**
 * Formatted text from outside: news, commentary, help answers. The framework's sanitiser takes scripts and event
 * attributes out; never mark such text as trusted.
 */
@Component({
  selector: 'app-markup',
  template: `<span [innerHTML]="text()"></span>`,
  styles: `
    :host {
      overflow-wrap: anywhere;
    }
  `,
})
export class Markup {
  readonly text = input.required<string | undefined>();
}
