import { inject, Injectable } from '@angular/core';
import { Store } from '../../../device/store';
import { Pages } from '../../../navigation/pages';
import { fieldsOf } from '../../../records/given';
import type { AdvertsReply } from '../../../records/media';
import { MatchProvider } from '../../../services/match-provider';

/** Shows each of the club's adverts once on this device. */
@Injectable({ providedIn: 'root' })
export class Adverts {
  private readonly match = inject(MatchProvider);
  private readonly pages = inject(Pages);
  private readonly store = inject(Store);

  async showNew() {
    const { MOBILE_APP: advert } = fieldsOf(await this.match.getAdsData());
    if (!advert) return;
    const last = await this.store.get<AdvertsReply['MOBILE_APP']>('AdsData');
    if (last?.id === advert.id) return;
    // When the user has opened another page meanwhile, the advert waits for the next start.
    if (!this.pages.isInFront('OverviewPage') && !this.pages.isInFront('AcademyDetailsPage')) return;
    await this.pages.ask('AdsHomePage', { image: advert.imageUrl });
    await this.store.set('AdsData', advert);
  }
}
