import { inject, Injectable } from '@angular/core';
import { canRateApp } from '../../../device/app-store';
import { Store } from '../../../device/store';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { failed, given, isRefused } from '../../../records/given';
import type { CricketCountryRecord } from '../../../records/players';
import type { UserRecord } from '../../../records/users';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { HomeLoads } from './home-loads';

/** What the home remembers about its questions. The scoring pages use the same record. */
interface HomePreferences {
  dontshowFavouriteTeams?: boolean;
  /** The question about a rating comes a week after this date. */
  appInstallDate?: string;
}

/** The two questions that the home asks by itself: for favourite countries, and for a rating in the store. */
@Injectable()
export class HomePrompts {
  private readonly match = inject(MatchProvider);
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly pages = inject(Pages);
  private readonly store = inject(Store);
  private readonly home = inject(HomeLoads);

  /** Asks once on each device, when the signed-in user has no favourite countries yet. */
  async askForCountries() {
    const user = await this.store.get<UserRecord>('user');
    if (!user?.token) return;
    const preferences = await this.store.get<HomePreferences>('userPreferences');
    if (preferences?.dontshowFavouriteTeams) return;
    await this.prefer({ dontshowFavouriteTeams: true });

    // The service refuses while the user has no favourite countries.
    if (!isRefused(await this.match.getUserFavouriteCountries())) return;
    const countries = await this.match.getCricketCountries();
    if (!given(countries)) return;
    if (this.isHomeInFront()) await this.favouriteTeamsModal(countries);
    else await this.prefer({ dontshowFavouriteTeams: false });
  }

  /** Asks on phones only: a week after the first start, a week after each "later", and a year after a clear answer. */
  async askForRating(now = new Date()) {
    if (this.global.isCustomApp || !canRateApp()) return;
    const { appInstallDate } = (await this.store.get<HomePreferences>('userPreferences')) ?? {};
    if (!appInstallDate) {
      await this.prefer({ appInstallDate: now.toISOString() });
    } else if (daysAfter(new Date(appInstallDate), 7) <= now && this.isHomeInFront()) {
      const answer = await this.pages.ask('AppRatingPage');
      const settled = answer === 'rated' || answer === 'noThanks';
      await this.prefer({ appInstallDate: daysAfter(new Date(), settled ? 365 : 0).toISOString() });
    }
  }

  private async favouriteTeamsModal(countries: CricketCountryRecord[]) {
    const chosen = await this.pages.ask('FavouriteTeamsPage', { data: countries });
    if (!chosen) return;
    const reply = await this.match.saveUserFavouriteCountries(chosen.join(','));
    if (!failed(reply)) this.messages.showToast('Data Saved');
    else if (isRefused(reply)) this.home.tell('Something went wrong, please try again');
  }

  /** A question must not cover another page that the user has opened meanwhile, nor another question. */
  private isHomeInFront() {
    return this.pages.isInFront('OverviewPage');
  }

  private prefer(preferences: HomePreferences) {
    return this.store.update<HomePreferences>('userPreferences', (stored) => ({ ...stored, ...preferences }));
  }
}

function daysAfter(date: Date, days: number) {
  const after = new Date(date);
  after.setDate(after.getDate() + days);
  return after;
}
