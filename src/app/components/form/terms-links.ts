import { Component } from '@angular/core';
import { SETTINGS } from '../../settings/settings';

/** What people accept when they register. It stands below the switch for that. */
@Component({
  selector: 'app-terms-links',
  template: `
    <a [href]="site + '/terms.do'" target="_new" rel="noopener">Read the terms</a>
    <a [href]="site + '/privacy.do'" target="_new" rel="noopener">How we use your data</a>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      column-gap: 24px;
      margin-top: -12px;
    }
    a {
      display: flex;
      align-items: center;
      min-height: var(--touch);
    }
  `,
})
export class TermsLinks {
  protected readonly site = SETTINGS.resourceUrl;
}
