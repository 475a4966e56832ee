import { Component, computed, input } from '@angular/core';
import { isAddress, openLink } from '../../device/links';
import { pictureAddress, resourceFile } from '../../services/site-files';

/**
 * Formatted text from outside: news, commentary, help answers. The framework's sanitiser takes scripts and event
 * attributes out; never mark such text as trusted. Whatever styles it brings, it can't leave its place, and its links
 * open outside the app.
 */
@Component({
  selector: 'app-markup',
  template: `
    @if (isPlain()) {
      {{ text() }}
    } @else {
      <div [innerHTML]="markup()"></div>
    }
  `,
  host: { '(click)': 'follow($event)' },
  styles: `
    :host {
      display: block;
      contain: content;
      overflow-wrap: anywhere;
    }
    :host ::ng-deep :is(img, video) {
      max-width: 100%;
      height: auto;
    }
    /* Written for a page of other colours. */
    :host ::ng-deep font {
      font-size: inherit;
      color: inherit;
    }
    :host ::ng-deep [bgcolor] {
      background: none;
    }
  `,
})
export class Markup {
  readonly text = input.required<string | undefined>();
  /** Plain text skips the sanitiser, which reads every text as a document: a match has hundreds of plain lines. */
  protected readonly isPlain = computed(() => !/[<&]/.test(this.text() ?? ''));

  protected readonly markup = computed(() => withWholeAddresses(this.text() ?? ''));

  protected follow(event: Event) {
    const link = (event.target as Element).closest<HTMLAnchorElement | HTMLAreaElement>('a, area');
    if (!link) return;
    event.preventDefault();
    if (link.href) openLink(link.href);
  }
}

/** What names no site belongs to the club's; the app itself may lie elsewhere. */
function withWholeAddresses(text: string): string {
  if (!/\b(src|href)\b/i.test(text)) return text;
  const page = new DOMParser().parseFromString(text, 'text/html');
  const replace = (name: string, wholeAddress: (address: string) => string) => {
    for (const element of page.querySelectorAll(`[${name}]`)) {
      // Editors leave the beginning out.
      const address = element.getAttribute(name)!.replace(/^(?:\/\/|(?=www\.))/, 'https://');
      element.setAttribute(name, wholeAddress(address));
    }
  };
  replace('src', pictureAddress);
  replace('href', (link) => (isAddress(link) ? link : resourceFile(link)));
  return page.body.innerHTML;
}
