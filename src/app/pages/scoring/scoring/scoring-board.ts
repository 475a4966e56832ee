/*
 * Shows the state of the match being scored and passes the scorer's taps on to the helpers that it
 * provides. The figures on screen are computed signals over ScoredMatch, so a change of the book
 * renews them without a call from here. The helpers are created with the board and read a match
 * that must already be open, so the board may only be created after that. A match without a toss
 * asks for it first, and goes back to the list of matches if none is given.
 */
import { Component, computed, effect, type ElementRef, inject, output, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import {
  arrowUndoOutline,
  chatboxOutline,
  documentTextOutline,
  listOutline,
  optionsOutline,
  pencil,
  swapVerticalOutline,
} from 'ionicons/icons';
import { Picture } from '../../../components/picture';
import { type Key, Keys } from '../../../components/scoring/keys';
import type { BallRecord } from '../../../cricket/ball-record';
import { currentOver } from '../../../cricket/crease';
import { liveEconomy, liveStrikeRate } from '../../../cricket/live-figures';
import { ballsToOvers } from '../../../cricket/overs';
import { getRunsText } from '../../../cricket/runs-text';
import { hasParChart, runsNeeded, scoreLines } from '../../../cricket/score-lines';
import { currentInnings } from '../../../cricket/scorebook';
import { findInSight } from '../../../navigation/overlays';
import { Pages } from '../../../navigation/pages';
import { sameId } from '../../../records/ids';
import { GlobalProvider } from '../../../state/global-provider';
import { BallEntry, type RunKey } from './ball-entry';
import { Comments } from './comments';
import { CreaseChoices } from './crease-choices';
import { InningsControl } from './innings-control';
import { MatchActions } from './match-actions';
import { MatchUpdates } from './match-updates';
import { ParScore } from './par-score';
import { ScoredMatch } from './scored-match';
import { SideChanges } from './side-changes';
import { Toss } from './toss';

/**
 * The type ties each value to RunKey, which is what `enter` hands to BallEntry, so a key that the
 * entry doesn't know can't be added here.
 */
const KEYS: Key<RunKey>[] = [
  { label: '0', value: '0', ball: 'dot' },
  { label: '1', value: '1', ball: 'one' },
  { label: '2', value: '2', ball: 'two' },
  { label: 'WD', value: 'WD', ball: 'wide' },
  { label: 'Wicket', value: 'Wicket', ball: 'wicket' },
  { label: '3', value: '3', ball: 'three' },
  { label: '4', value: '4', ball: 'four' },
  { label: '6', value: '6', ball: 'six' },
  { label: 'NB', value: 'NB', ball: 'noball' },
  { label: 'Extras', value: 'Extras' },
];

/**
 * The page on which a match is scored, ball by ball: for hours, in the sun, with one thumb. Everything is on one
 * screen, and the next step is always in the place of the keys.
 */
@Component({
  selector: 'app-scoring-board',
  imports: [IonIcon, Keys, Picture],
  providers: [
    ScoredMatch,
    MatchUpdates,
    Comments,
    BallEntry,
    SideChanges,
    CreaseChoices,
    InningsControl,
    Toss,
    MatchActions,
    ParScore,
  ],
  host: { '(window:resize)': 'showNewest()' },
  templateUrl: './scoring-board.html',
  styleUrls: [
    '../../../components/scoring/scoring-pad.css',
    '../../../components/scoring/scoring-table.css',
    './scoring-board.css',
  ],
})
export class ScoringBoard {
  readonly sessionEnd = output();

  protected readonly icons = {
    arrowUndoOutline,
    chatboxOutline,
    documentTextOutline,
    listOutline,
    optionsOutline,
    pencil,
    swapVerticalOutline,
  };
  protected readonly keys = KEYS;

  protected readonly global = inject(GlobalProvider);
  protected readonly scored = inject(ScoredMatch);
  protected readonly entry = inject(BallEntry);
  protected readonly comments = inject(Comments);
  protected readonly crease = inject(CreaseChoices);
  protected readonly innings = inject(InningsControl);
  protected readonly actions = inject(MatchActions);
  protected readonly par = inject(ParScore);
  private readonly toss = inject(Toss);
  protected readonly pages = inject(Pages);

  /**
   * The logo of the side that bats now, so it changes with the innings. The comparison is with the
   * match's first team, which need not be the side that batted first.
   */
  protected readonly logo = computed(() => {
    const { teamOne, t1_logo_file_path, t2_logo_file_path } = this.scored.match();
    return sameId(this.scored.sides().batting.id, teamOne) ? t1_logo_file_path : t2_logo_file_path;
  });
  protected readonly lines = computed(() =>
    scoreLines(this.scored.book(), this.scored.figures(), this.scored.standing()),
  );

  /**
   * A free place has no name and is left out, so there are none, one or two rows. `place` tells
   * which of the two a row is when the other is gone.
   */
  protected readonly batsmen = computed(() => {
    const { batsman, runner } = this.scored.figures();
    return [
      { ...batsman, place: 'batsman' as const, role: 'striker' },
      { ...runner, place: 'runner' as const, role: 'runner' },
    ]
      .map((row) => ({ ...row, name: this.scored.nameOf(row.player), rate: liveStrikeRate(row.runs, row.balls) }))
      .filter(({ name }) => name);
  });
  protected readonly bowlers = computed(() => {
    const { bowler, previousBowler } = this.scored.figures();
    const perOver = this.scored.book().match.ballsPerOver;
    const [current, previous] = [bowler, previousBowler].map((row) => ({
      ...row,
      name: this.scored.nameOf(row.player),
      overs: ballsToOvers(row.balls, perOver),
      economy: liveEconomy(row.runs, row.balls, perOver),
    }));
    // Once there is a previous bowler both rows are given, even while the current one is still to
    // be chosen and has an empty name. Without a previous one, the current bowler stands alone, or
    // the list is empty.
    return previous!.name ? [current!, previous!] : current!.name ? [current!] : [];
  });

  /**
   * Shared by the two signals below, so that the innings is picked out of the book once for each
   * change.
   */
  private readonly inningsBalls = computed(() => currentInnings(this.scored.book()));
  protected readonly hasBalls = computed(() => this.inningsBalls().length > 0);
  protected readonly over = computed(() => currentOver(this.inningsBalls(), this.scored.book().over));
  private readonly strip = viewChild<ElementRef<HTMLElement>>('strip');

  /**
   * What to tell about the chase, or undefined when there is none: only the second innings counts,
   * from its first ball on, and not in a Test or a "2X" match. With a revised target the par score
   * comes from the service and is valid for one ball, so `asksForPar` turns true again after the
   * next ball. An answer of "Not Available" also counts as a score until then. Without a revised
   * target there is no par score, and the share of overs bowled decides about the chart.
   */
  protected readonly chase = computed(() => {
    const book = this.scored.book();
    const isChase = this.scored.standing().state === 'SecondInning' && !['Test', '2X'].includes(book.match.seriesType);
    if (!isChase || !this.hasBalls()) return undefined;
    const figures = this.scored.figures();
    const isRevised = !!book.match.revised;
    return {
      needed: runsNeeded(book, figures),
      par: isRevised ? this.par.score() : undefined,
      asksForPar: isRevised && this.par.score() === undefined,
      hasChart: isRevised ? this.par.score() !== undefined : hasParChart(book, figures),
    };
  });

  constructor() {
    if (!this.scored.info().tossWon) void this.askForToss();
    // Reading `over` makes the effect run again after each change of the over. `showNewest` reads
    // the strip's signal as well, so the effect also runs when the strip appears.
    effect(() => {
      this.over();
      this.showNewest();
    });
  }

  /** Scrolls to the last ball of the over, also after the phone was turned. */
  protected showNewest(): void {
    const strip = this.strip()?.nativeElement;
    // The new ball has to be drawn before the width is read, or the strip would stop one ball
    // short.
    if (strip) requestAnimationFrame(() => (strip.scrollLeft = strip.scrollWidth));
  }

  private async askForToss(): Promise<void> {
    // The board can't be used without a toss, so the scorer returns to the list.
    if (!(await this.toss.ask())) await this.pages.setRoot('LiveScoringPage');
  }

  /** The last ball of an over takes the keys away, and a keyboard's focus with them: the button in their place gets it. */
  protected async enter(key: RunKey): Promise<void> {
    // The keys may only give way once the tap is dealt with. A browser moves the focus to the body
    // when the focused element is removed, so focus that is anywhere else, such as in a dialog, is
    // left alone.
    await this.entry.tap(key);
    // The button takes the focus as soon as it takes taps.
    setTimeout(() => document.activeElement === document.body && findInSight('.prompt .next')?.focus());
  }

  /** How many letters its longest word has. */
  protected longestWord(name: string): number {
    // "Anna Smith" gives 5. An empty name gives 0, because splitting it still yields one empty
    // word.
    return Math.max(...name.split(' ').map((word) => word.length));
  }

  /**
   * A template can only call members of its component, not imported functions.
   */
  protected textOf(ball: BallRecord): string {
    return getRunsText(ball);
  }
}
