import { inject, Injectable, signal, untracked, type WritableSignal } from '@angular/core';
import { keepFresh } from '../../../components/loading/keep-fresh';
import type { Delivered } from '../../../records/given';
import type { Id } from '../../../records/ids';
import type { BallByBallRecord, ScorecardRecord } from '../../../records/scorecard';
import { MatchProvider } from '../../../services/match-provider';
import { LiveScores } from '../../../state/live-scores';
import { Load } from '../../../state/load';
import { ReadingPlace } from './reading-place';

/** What the tabs of a match show, by the request for it. */
interface Figures {
  getBallByBallScorecard: BallByBallRecord;
  getFullScorecards: ScorecardRecord;
}
type Requests = { [Name in keyof Figures]: (matchId: Id) => Promise<Delivered<Figures[Name]>> };
type FigureSignals = { [Name in keyof Figures]: WritableSignal<Figures[Name] | undefined> };

/** The figures of the match that was opened last. All its tabs show these, and so does the match when it opens again. */
@Injectable({ providedIn: 'root' })
class MatchFigures {
  private matchName?: string;
  private signals?: FigureSignals;

  of(matchName: string): FigureSignals {
    if (this.signals && matchName === this.matchName) return this.signals;
    this.matchName = matchName;
    return (this.signals = { getBallByBallScorecard: signal(undefined), getFullScorecards: signal(undefined) });
  }
}

/**
 * Loads the figures of a match for one of its tabs: `new MatchLoad('getFullScorecards', this.matchId).follow()`. The
 * tabs share them, and their score is the newest one that the app knows. An empty reply doesn't replace them.
 */
export class MatchLoad<Name extends keyof Figures> extends Load<Delivered<Figures[Name]>, Figures[Name]> {
  readonly reader = new ReadingPlace();
  private readonly scores = inject(LiveScores);
  private readonly matchFigures = inject(MatchFigures);
  private shared?: FigureSignals[Name];

  /** @param arrived the reply is shown when its promise resolves */
  constructor(
    private readonly name: Name,
    private readonly matchId: () => Id,
    arrived?: () => Promise<unknown>,
  ) {
    const requests: Requests = inject(MatchProvider);
    super(
      async () => {
        const reply = await requests[name](matchId());
        await arrived?.();
        this.reader.hold();
        return reply;
      },
      'we are unable to load Scorecard Data, please try again',
      true,
    );
  }

  override follow(isLive = () => this.scores.isLive(this.matchId())): this {
    keepFresh(this, isLive, isLive);
    return super.follow();
  }

  protected override shown() {
    const figures = this.sharedFigures()();
    const matchInfo = figures && this.scores.of(figures.matchInfo);
    return matchInfo === figures?.matchInfo ? figures : { ...figures!, matchInfo: matchInfo! };
  }

  /** A late reply, older than the score that the app knows, replaces nothing. */
  protected override show(figures: Figures[Name] | undefined) {
    if (!figures) return;
    untracked(() => {
      const shared = this.sharedFigures();
      const isNewest = this.scores.of(figures.matchInfo) === figures.matchInfo;
      if (isNewest || !shared()) shared.set(figures);
    });
  }

  /** Taken once: another match may open over this one. */
  private sharedFigures() {
    const matchName = () => `${this.global.curClubId()}/${this.matchId()}`;
    return (this.shared ??= this.matchFigures.of(untracked(matchName))[this.name]);
  }
}
