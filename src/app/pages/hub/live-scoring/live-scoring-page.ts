import { Component, computed, effect, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import {
  cloudOfflineOutline,
  documentTextOutline,
  layersOutline,
  listOutline,
  playCircleOutline,
  swapHorizontalOutline,
  videocamOutline,
} from 'ionicons/icons';
import { keepFresh } from '../../../components/loading/keep-fresh';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { Row } from '../../../components/row';
import { PageHeader } from '../../../components/page-header';
import { Slide, SwipedTabs } from '../../../components/tabs/swiped-tabs';
import type { Copy } from '../../../device/store';
import type { Action } from '../../../navigation/messages';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { RequestFailure } from '../../../records/given';
import type { ScoringMatchRecord, ScoringScheduleReply } from '../../../records/scoring';
import { AuthProvider } from '../../../services/auth-provider';
import { CurrentClub } from '../../../services/current-club';
import { MatchProvider } from '../../../services/match-provider';
import { LeftMatches } from '../../../services/scoring/left-matches';
import { MatchKit } from '../../../services/scoring/match-kit';
import { type LocalMatchRecord, StoredMatches, unsentNote } from '../../../services/scoring/stored-matches';
import { GlobalProvider } from '../../../state/global-provider';
import { OfflineLoad } from '../../../state/offline-load';
import { CameraStream } from './camera-stream';
import { MatchCard } from './match-card';
import { isOtherClub, scoringMessage } from './scoring-message';

const LOGIN = 'Please Login to continue Scoring...';

/** A fixture gets the id of its match when the match is set up. */
const isSetUp = ({ matchID }: ScoringMatchRecord) => matchID > 0;

/** The scorer's list of matches, with everything that he can do with them. */
@Component({
  selector: 'app-live-scoring-page',
  imports: [IonButton, IonContent, MatchCard, PageHeader, PullDown, Row, Slide, StaleNote, StatusCard, SwipedTabs],
  templateUrl: './live-scoring-page.html',
  styleUrl: './live-scoring-page.css',
})
export class LiveScoringPage {
  protected readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly auth = inject(AuthProvider);
  private readonly camera = inject(CameraStream);
  private readonly club = inject(CurrentClub);
  private readonly match = inject(MatchProvider);
  private readonly kit = inject(MatchKit);
  private readonly left = inject(LeftMatches);
  private readonly stored = inject(StoredMatches);
  protected readonly pages = inject(Pages);

  /** The renewal of the session, which the lists wait for. */
  private renewal?: Promise<boolean>;

  protected readonly matches = new OfflineLoad<ScoringScheduleReply>(
    () => this.getScoringMatches(),
    () => this.copy(),
    'we are unable to load Scoring Matches, please try again',
  );
  protected readonly lists = computed(() => {
    const found = this.isSignedOut() ? undefined : this.matches.value();
    const others = found?.otherInprogressMatches ?? [];
    return [
      { label: 'My Games', matches: found?.myMatches ?? [] },
      { label: 'Ready To Score', matches: found?.matchesReadyToStart ?? [] },
      { label: 'Others In Progress', matches: others.filter((match) => !match.isMatchComplete) },
    ];
  });
  protected readonly tab = signal(0);
  /** Matches whose balls wait on this phone, maybe for months: nobody else would tell. */
  protected readonly unsent = signal<readonly LocalMatchRecord[]>([]);
  /** True from the moment when the page comes into sight, also under a dialog. */
  private readonly isShown = signal(false);
  protected readonly unsentNote = unsentNote;
  protected readonly icons = { unsent: cloudOfflineOutline };

  private readonly isSignedOut = computed(() => !this.auth.isAuthenticated() && !this.matches.loading());
  /** A practice club has a button in place of the message. */
  protected readonly displayMessage = computed(() => {
    if (this.global.isPracticeClub()) return '';
    const message = scoringMessage(this.matches.value()?.message, {
      signedIn: this.auth.isAuthenticated(),
      isCustomApp: this.global.isCustomApp,
      clubName: this.global.curClubName(),
    });
    return message || (this.isSignedOut() ? LOGIN : '');
  });

  /** True when the user can't score for this club. */
  protected readonly isStranger = computed(
    () => this.auth.isAuthenticated() && isOtherClub(this.matches.value()?.message),
  );
  /** A league's own app has no other club, but somebody else may sign in on this phone. */
  protected readonly needsSignIn = computed(() => this.isSignedOut() || (this.isStranger() && this.global.isCustomApp));

  constructor() {
    // An admin may have made a fixture meanwhile.
    keepFresh(this.matches);
    // The balls of a match that was just left may still be on their way.
    effect(() => {
      this.stored.changes();
      if (this.isShown()) void this.left.unsent().then((unsent) => this.unsent.set(unsent));
    });
    void this.open();
  }

  ionViewWillEnter(): void {
    this.isShown.set(true);
    void this.left.takeBack();
  }

  ionViewWillLeave(): void {
    this.isShown.set(false);
  }

  /** Opens the first list that has a match to score, unless the user has chosen another one meanwhile. */
  private async open(): Promise<void> {
    await this.enter();
    const first = this.lists().findIndex(({ matches }) => matches.some(({ isMatchComplete }) => !isMatchComplete));
    if (this.tab() === 0) this.tab.set(Math.max(0, first));
    this.pages.prepare(['CreateMatchPage', 'ScoringPage', 'ScoringTossPage']);
  }

  private async enter(): Promise<void> {
    this.renewal = this.auth.checkLogin({ quietly: true });
    void this.club.getClubData();
    if (!(await this.matches.run())) return;
    const { myMatches = [] } = this.matches.value()!;
    void this.kit.pack(myMatches.filter((match) => isSetUp(match) && !match.isMatchComplete));
  }

  private async getScoringMatches() {
    const renewal = this.renewal;
    this.renewal = undefined;
    if (renewal && !(await renewal)) {
      void this.auth.offerSignIn(undefined, LOGIN).then((isSignedIn) => (isSignedIn ? this.enterAnew() : undefined));
      return new RequestFailure('Please Login');
    }
    return this.match.getScoringMatches();
  }

  protected async scoringOptions(match: ScoringMatchRecord): Promise<void> {
    const { pages } = this;
    const start = {
      label: 'Start Live Scoring',
      icon: playCircleOutline,
      value: () => pages.push('CreateMatchPage', { match }),
    };
    const stream = {
      label: 'Stream from Lumacast',
      icon: videocamOutline,
      value: () => this.camera.lumacast(match.fixtureId),
    };
    const summary = {
      label: 'Update Match Summary',
      icon: documentTextOutline,
      value: () => this.change('UpdateMatchSummaryPage', match),
    };
    const actions: Action<() => Promise<void>>[] = isSetUp(match)
      ? [
          { label: 'Continue Scoring', icon: playCircleOutline, value: () => pages.push('ScoringPage', { match }) },
          { label: 'Change Scorer', icon: swapHorizontalOutline, value: () => this.change('ChangeScorerPage', match) },
          stream,
          summary,
          { label: 'Scorecard', icon: listOutline, value: () => pages.push('ScorecardInfoPage', { match }) },
          {
            label: 'Overlay Controls',
            icon: layersOutline,
            value: () => pages.push('OverlayControlsPage', { matchId: match.matchID }),
          },
        ]
      : [start, stream, summary];
    const act = await this.messages.act('Scoring Details', actions);
    await act?.();
  }

  /** The lists load again after the dialog, whatever was done in it. */
  private async change(
    dialog: 'ChangeScorerPage' | 'UpdateMatchSummaryPage',
    match: ScoringMatchRecord,
  ): Promise<void> {
    await this.pages.ask(dialog, { match });
    await this.enter();
  }

  protected async signIn(): Promise<void> {
    await this.pages.ask('SignInPage');
    await this.enterAnew();
  }

  /** Another user may have signed in, and the former one's matches aren't his. */
  private enterAnew(): Promise<void> {
    this.matches.set(undefined);
    return this.enter();
  }

  private copy(): Copy<ScoringScheduleReply | undefined> {
    const clubId = this.global.curClubId();
    return this.auth.ownCopy((userId) => `scorer-${userId}-${clubId}`);
  }
}
