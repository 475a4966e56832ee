import { Component, computed, effect, inject, input, linkedSignal, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { logoYoutube } from 'ionicons/icons';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { liveStreamLink } from '../../../components/media/live-stream';
import type { InningsNumber } from '../../../cricket/ball-record';
import { hasParScore, inningsBeingPlayed, inningsCards, inningsToOpen } from '../../../cricket/scorecard';
import { Pages } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import type { BallByBallRecord, MatchInfo } from '../../../records/scorecard';
import { AuthProvider } from '../../../services/auth-provider';
import { FirstBallToCome } from '../innings/first-ball-to-come';
import { MatchLine } from '../innings/match-line';
import { MatchLoad } from '../innings/match-load';
import { PlayerOfTheMatchCard } from '../innings/player-of-the-match';
import { InningsBalls } from './innings-balls';
import { BestPlayer } from './best-player';
import { MatchMedia } from './match-media';

/** The balls of a match, while it is being played and afterwards. */
@Component({
  selector: 'app-scorecard-ball-by-ball-page',
  imports: [
    FirstBallToCome,
    InningsBalls,
    IonContent,
    IonIcon,
    MatchLine,
    PlayerOfTheMatchCard,
    PullDown,
    StaleNote,
    StatusCard,
  ],
  templateUrl: './scorecard-ball-by-ball-page.html',
  styleUrl: './scorecard-ball-by-ball-page.css',
})
export class ScorecardBallByBallPage {
  protected readonly icons = { logoYoutube };
  readonly matchId = input.required<Id>();

  private readonly auth = inject(AuthProvider);
  private readonly pages = inject(Pages);

  protected readonly media = inject(MatchMedia);
  protected readonly match = new MatchLoad('getBallByBallScorecard', this.matchId, () => this.media.arrived()).follow();
  protected readonly best = new BestPlayer();

  private readonly info = computed(() => this.match.value()?.matchInfo);
  protected readonly liveStreamLink = computed(() => liveStreamLink(this.info()?.live_streaming_link));
  /** Includes innings that have not begun: the toss and the first batsmen are shown before the first ball. */
  protected readonly innings = computed(() => inningsCards(this.info() ?? {}));

  /** The innings that is being played. */
  protected readonly current = computed(() => {
    const { matchInfo, latestBatting } = this.match.value() ?? {};
    return matchInfo && inningsBeingPlayed(matchInfo, latestBatting?.[0]);
  });

  /** True when there is nothing to show yet, not even the toss. */
  protected readonly isSilent = computed(
    () => !this.current() && !this.match.value()?.team1Balls?.length && !this.innings().some(({ begun }) => begun),
  );

  /**
   * Each reply opens the innings that `inningsToOpen` names. The one before it closes, unless the user is reading it.
   */
  private readonly openedByReply = linkedSignal<BallByBallRecord | undefined, readonly InningsNumber[]>({
    source: this.match.value,
    computation: (match, before) => {
      const now = match && inningsToOpen(match.matchInfo, match.latestBatting);
      const others = before?.value ?? [];
      if (!now) return others;
      return this.match.reader.isDeep() ? [...new Set([...others, now])] : [now];
    },
  });
  /** Innings that the user has opened himself stay open. */
  private readonly openedByUser = signal<readonly InningsNumber[]>([]);
  protected readonly open = computed(() => [...this.openedByReply(), ...this.openedByUser()]);

  /** Once true, it stays true. */
  protected readonly showParScoreChart = linkedSignal<MatchInfo | undefined, boolean>({
    source: this.info,
    computation: (info, before) => {
      const isLive = info && !info.isComplete;
      return before?.value || (!!isLive && this.auth.isAuthenticated() && hasParScore(info));
    },
  });

  constructor() {
    // His figures are loaded after each reply to this page, but not for a reply that another tab has shared.
    const chosen = computed(() => this.info()?.manOfTheMatch);
    effect(() => {
      const playerId = chosen();
      if (!playerId || this.match.loading() || this.match.stale()) return;
      untracked(() => void this.best.load(playerId, this.matchId(), this.match.value()!));
    });
    effect(() => {
      if (this.match.loading()) this.media.load(this.matchId());
    });
  }

  ionViewWillEnter(): void {
    // Pictures may have been added in the gallery.
    if (!this.match.loading()) this.media.load(this.matchId());
  }

  protected toggle(innings: InningsNumber) {
    const others = (list: readonly InningsNumber[]) => list.filter((other) => other !== innings);
    if (!this.open().includes(innings)) this.openedByUser.update((opened) => [...opened, innings]);
    else for (const list of [this.openedByReply, this.openedByUser]) list.update(others);
  }

  protected videoPlayerP({ teamOneName, teamTwoName }: MatchInfo) {
    void this.pages.push('VideoPlayerPage', { videoUrl: this.liveStreamLink(), teamOneName, teamTwoName });
  }
}
