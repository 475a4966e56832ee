import { Component, computed, input } from '@angular/core';
import { isAddress, openLink } from '../../device/links';
import { pictureAddress, resourceFile } from '../../services/site-files';

/**
 * Formatted text from outside: news, commentary, help answers. Angular's sanitiser removes scripts and event
 * attributes; never mark such text as trusted. Its styles can't move it out of its place, and its links open outside
 * the app.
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
    /* These colours and sizes were chosen for another page. */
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
  /** Plain text skips the sanitiser, which is slow: a match has hundreds of plain lines. */
  protected readonly isPlain = computed(() => !/[<&]/.test(this.text() ?? ''));

  protected readonly markup = computed(() => withWholeAddresses(this.text() ?? ''));

  protected follow(event: Event) {
    const link = (event.target as Element).closest<HTMLAnchorElement | HTMLAreaElement>('a, area');
    if (!link) return;
    event.preventDefault();
    if (link.href) openLink(link.href);
  }
}

/** Addresses without a site belong to the club's site, not to that of the app. */
function withWholeAddresses(text: string): string {
  if (!/\b(src|href)\b/i.test(text)) return text;
  const page = new DOMParser().parseFromString(text, 'text/html');
  const replace = (name: string, wholeAddress: (address: string) => string) => {
    for (const element of page.querySelectorAll(`[${name}]`)) {
      // Editors often leave out "https://".
      const address = element.getAttribute(name)!.replace(/^(?:\/\/|(?=www\.))/, 'https://');
      element.setAttribute(name, wholeAddress(address));
    }
  };
  replace('src', pictureAddress);
  replace('href', (link) => (isAddress(link) ? link : resourceFile(link)));
  return page.body.innerHTML;
}
