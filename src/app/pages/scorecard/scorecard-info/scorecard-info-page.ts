/*
 * Shows one match as a set of tabs under a header with a share button and, where it applies, a
 * bell for push messages. The match comes in as a record or as a bare id, and one computed id
 * feeds the tabs, the shared text and the notification calls. On start the page visits the club of
 * a shared link first and then reads whether notifications are on. A press of the bell hands over
 * to the push choice; when that reports success the state is read again, so the icon follows the
 * reply and not the press.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { notifications, notificationsOutline, shareSocial } from 'ionicons/icons';
import { PageHeader } from '../../../components/page-header';
import { PushChoice } from '../../../components/push-choice';
import { tab, type Tab, TabHost } from '../../../components/tabs/tab-host';
import { ShareSheet } from '../../../device/share-sheet';
import { Pages } from '../../../navigation/pages';
import { failed, given } from '../../../records/given';
import type { Id } from '../../../records/ids';
import { CurrentClub } from '../../../services/current-club';
import { MatchProvider } from '../../../services/match-provider';
import { SETTINGS } from '../../../settings/settings';
import { GlobalProvider } from '../../../state/global-provider';

/** The facts of a match that its tabs need; every record of a match has them. */
export interface OpenedMatch {
  matchID: Id;
  seriesType?: string;
  isComplete?: boolean;
}

/** The tabs of a match. */
@Component({
  selector: 'app-scorecard-info-page',
  imports: [IonIcon, PageHeader, TabHost],
  template: `
    <ion-header heading="Scorecard" [logo]="!global.isCustomApp" [class.with-menu]="showMenu()">
      <button type="button" aria-label="Share" (click)="shareScorecard()">
        <ion-icon [icon]="icons.shareSocial" aria-hidden="true" />
      </button>
      @if (hasBell()) {
        <button
          type="button"
          [attr.aria-label]="'Notifications: ' + (isNotified() ? 'on' : 'off')"
          (click)="addNotification()"
        >
          <ion-icon [icon]="isNotified() ? icons.notifications : icons.notificationsOutline" aria-hidden="true" />
        </button>
      }
    </ion-header>
    <app-tab-host [tabs]="tabs()" />
  `,
})
export class ScorecardInfoPage implements OnInit {
  protected readonly icons = { notifications, notificationsOutline, shareSocial };
  readonly match = input<OpenedMatch | undefined>();
  /** The id of the match, when the caller has no record. */
  readonly matchId = input<Id | undefined>();
  /** The club of the match, for a link that was shared. */
  readonly clubId = input<Id | undefined>();
  readonly showMenu = input<boolean | undefined>();

  protected readonly global = inject(GlobalProvider);
  private readonly club = inject(CurrentClub);
  private readonly matches = inject(MatchProvider);
  private readonly pushChoice = inject(PushChoice);
  private readonly shareSheet = inject(ShareSheet);
  private readonly pages = inject(Pages);

  /**
   * The record wins over the bare id, and 0 means that neither was given. `ngOnInit` tests this
   * value for truth, so the fallback has to stay falsy.
   */
  private readonly id = computed(() => this.match()?.matchID ?? this.matchId() ?? 0);
  /**
   * Without a record `isComplete` is undefined, so a match that was opened by its id alone shows
   * the bell, unless this is a custom app.
   */
  protected readonly hasBell = computed(() => !this.global.isCustomApp && !this.match()?.isComplete);
  /** True when this device gets push messages about the match. */
  protected readonly isNotified = signal(false);

  protected readonly tabs = computed((): Tab[] => {
    // All tabs share this one parameter object, and its key has to match the `matchId` input of
    // the tab pages.
    const match = { matchId: this.id() };
    const live = tab('Live', 'ScorecardBallByBallPage', match);
    const scorecard = tab('Scorecard', 'ScorecardFullScorecardPage', match);
    const info = tab('Info', 'ScorecardMatchInfoPage', match);
    const highlights = tab('Highlights', 'ScorecardHighlightsPage', match);
    const charts = tab('Charts', 'ScorecardChartsPage', match);
    const gallery = tab('Gallery', 'ScorecardGalleryPage', match);
    // Only the exact text 'Test' gives the short list of six tabs. A match opened by its id has no
    // series type here and gets all twelve.
    if (this.match()?.seriesType === 'Test') return [live, scorecard, info, highlights, charts, gallery];
    return [
      live,
      scorecard,
      info,
      tab('Overs', 'ScorecardOversPage', match),
      highlights,
      tab('MVP', 'ScorecardMvpPage', match),
      charts,
      gallery,
      tab('Pitch Map', 'ScorecardPichMapPage', match),
      tab('Shots Map', 'ScorecardShotsMapPage', match),
      tab('Wagon Wheel', 'ScorecardWagonWheelPage', match),
      tab('Over Comparison', 'ScorecardOverComparisionPage', match),
    ];
  });

  ngOnInit(): void {
    // The club is visited before the notification request goes out. A missing or zero club id
    // leaves the current club alone.
    if (this.clubId()) this.club.visit(Number(this.clubId()));
    // The right side runs only when the id is 0, so `leaveBareLink` isn't called for a page that
    // has a match. When it returns true, nothing is loaded.
    if (this.id() || !this.pages.leaveBareLink()) void this.getNotificationData();
  }

  shareScorecard(): void {
    // The club of the text is the one in the global state, not the `clubId` input, which may be
    // unset.
    const clubId = this.global.curClubId();
    const text = `${SETTINGS.resourceUrl}/viewScorecard.do?&matchId=${this.id()}&clubId=${clubId}`;
    void this.shareSheet.share({ title: 'Match Scorecard', text });
  }

  async addNotification(): Promise<void> {
    const sent = await this.pushChoice.addNotification({ fixtureId: 0, matchId: Number(this.id()) });
    if (sent) await this.getNotificationData();
  }

  private async getNotificationData() {
    const reply = await this.matches.getNotificationData(0, this.id());
    // A failed reply leaves the bell as it was: off at first, or the last state that was read.
    if (!failed(reply)) this.isNotified.set(given(reply));
  }
}
