/*
 * Loads the scorecard of one practice session and derives all that the page shows from that single
 * answer. The players' records become rows with an id, which feed the two tables and the lists to
 * choose from. The balls are narrowed to known kinds and to the chosen batsman and bowler, and
 * then become the shots and deliveries of the maps. The choice affects only the maps' data, not
 * the figures in the tables. Everything is computed from signals, so a new card or another choice
 * needs no further call.
 */
import { NgTemplateOutlet } from '@angular/common';
import { StatusCard } from '../../../components/loading/status-card';
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { shareSocial } from 'ionicons/icons';
import { CollapsibleCard } from '../../../components/collapsible-card';
import { type Fact, Facts } from '../../../components/facts';
import { PageHeader } from '../../../components/page-header';
import { Picture } from '../../../components/picture';
import { DeliveriesMap } from '../../../components/placement/deliveries-map';
import { GroundDrawing } from '../../../components/placement/ground-drawing';
import { ALL, ballsOf, MapPlayers } from '../../../components/placement/map-players';
import type { Column } from '../../../components/players/columns';
import { type FigureTable, PlayerTable } from '../../../components/players/player-table';
import { Slide, SwipedTabs } from '../../../components/tabs/swiped-tabs';
import { Markup } from '../../../components/text/markup';
import type { PracticeBallType } from '../../../cricket/practice-balls';
import { Legend, type LegendItem } from '../../../components/charts/legend';
import { readDirection } from '../../../cricket/direction';
import { ShareSheet } from '../../../device/share-sheet';
import { Pages } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import type { PracticeBattingRecord, PracticeBowlingRecord, PracticeSessionRecord } from '../../../records/practice';
import { MatchProvider } from '../../../services/match-provider';
import { BallSender } from '../../../services/scoring/ball-sender';
import { SETTINGS } from '../../../settings/settings';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { PracticeBall } from '../practice-ball';
import { PracticeShots } from './practice-shots';

/**
 * The record itself has neither field: `byPlayer` takes the id from the key and copies the picture
 * from `profilePic`.
 */
type OfPlayer<Figures> = Figures & { playerID: number; profilepic_file_path: string };

const BATTING: Column<PracticeBattingRecord>[] = [
  { label: 'R', word: 'Runs', of: ({ runs }) => runs },
  { label: 'B', word: 'Balls', of: ({ balls }) => balls },
  { label: 'D', word: 'Dot balls', of: ({ dot }) => dot },
  { label: 'S', word: 'Shots', of: ({ shot }) => shot },
  { label: 'WI', word: 'Wickets', of: ({ wicket }) => wicket },
];

const BOWLING: Column<PracticeBowlingRecord>[] = [
  { label: 'R', word: 'Runs', of: ({ runs }) => runs },
  { label: 'B', word: 'Balls', of: ({ balls }) => balls },
  { label: 'NB', word: 'No balls', of: ({ noBall }) => noBall },
  { label: 'WD', word: 'Wides', of: ({ wide }) => wide },
  { label: 'WI', word: 'Wickets', of: ({ wicket }) => wicket },
];

/** The kinds of balls, with the same colours on all three maps. */
const KINDS: Record<PracticeBallType, LegendItem> = {
  dot: { text: 'Dots', colour: 'var(--pitched-dot)' },
  shot: { text: 'Shots', colour: 'var(--pitched-runs)' },
  wicket: { text: 'Wickets', colour: 'gray' },
  wide: { text: 'Wides', colour: 'var(--practice-wide)' },
  noBall: { text: 'No balls', colour: 'var(--practice-noball)' },
};

/** The result of a practice session: all balls, the figures, and the maps. */
@Component({
  selector: 'app-practice-session-scorecard-page',
  imports: [
    StatusCard,
    CollapsibleCard,
    DeliveriesMap,
    Facts,
    GroundDrawing,
    IonIcon,
    Legend,
    MapPlayers,
    Markup,
    NgTemplateOutlet,
    PageHeader,
    Picture,
    PlayerTable,
    PracticeBall,
    PracticeShots,
    Slide,
    SwipedTabs,
  ],
  templateUrl: './practice-session-scorecard-page.html',
  styleUrl: './practice-session-scorecard-page.css',
})
export class PracticeSessionScorecardPage implements OnInit {
  protected readonly icons = { shareSocial };
  /** A new session has only its id. */
  readonly sessionData = input<Pick<PracticeSessionRecord, 'sessionId'> & Partial<PracticeSessionRecord>>();

  protected readonly global = inject(GlobalProvider);
  private readonly match = inject(MatchProvider);
  private readonly sender = inject(BallSender);
  private readonly pages = inject(Pages);
  private readonly shareSheet = inject(ShareSheet);
  /**
   * As a computed value it tells its readers only of another id, not of a new object with the same
   * one.
   */
  private readonly sessionId = computed(() => this.sessionData()?.sessionId);

  /**
   * Without an id there is no request, and the card stays without a value.
   */
  protected readonly card = new Load(() => {
    const sessionId = this.sessionId();
    return sessionId ? this.getBallsData(sessionId) : undefined;
  }).follow();

  /**
   * Until the card is there this is an empty list, as `byPlayer` takes an empty object in place of
   * undefined.
   */
  protected readonly batsmen = computed(() => byPlayer(this.card.value()?.playerBattingsInfo));
  protected readonly bowlers = computed(() => byPlayer(this.card.value()?.playerBowlingsInfo));
  protected readonly batting = computed(() => figures('Batsman', BATTING, this.batsmen()));
  protected readonly bowling = computed(() => figures('Bowler', BOWLING, this.bowlers()));

  /**
   * What the page was opened with fills the head until the card brings the service's own record. A
   * new session has only its id to show until then.
   */
  protected readonly head = computed(() => this.card.value()?.sessionInfo ?? this.sessionData());
  protected readonly facts = computed((): Fact[] | undefined => {
    const card = this.card.value();
    // Three cases: before the card is loaded, the empty object gives all labels without values; a
    // card with session info gives the values; a card without it gives undefined, and so no facts
    // at all.
    const session: Partial<PracticeSessionRecord> | undefined = card ? card.sessionInfo : {};
    return (
      session && [
        ['Session ID', session.sessionId],
        ['Program Name', session.programName],
        ['Date', session.createTime],
        ['Time', session.sessionTime],
        ['No Of Players', session.noOfPlayers],
        ['Created By', session.createdBy],
        ['Scorer', session.scorer],
      ]
    );
  });

  /** The chosen players are the same for all maps. */
  protected readonly batsman = signal<Id>(ALL);
  /**
   * Both choices apply together: a batsman and a bowler leave the balls between these two.
   */
  protected readonly bowler = signal<Id>(ALL);
  protected readonly batsmenToChoose = computed(() => choices(this.batsmen()));
  protected readonly bowlersToChoose = computed(() => choices(this.bowlers()));
  /** Without those of an unknown kind, which have no colour. */
  protected readonly balls = computed(() => {
    // The maps look up each ball's kind in KINDS, and reading the colour of a missing entry would
    // throw. `hasOwn` accepts only the five keys written there, not names that every object
    // inherits, such as "toString".
    const balls = this.card.value()?.ballBeans?.filter(({ ballType }) => Object.hasOwn(KINDS, ballType));
    return ballsOf(balls ?? [], this.batsman(), this.bowler());
  });
  protected readonly shots = computed(() =>
    this.balls().flatMap(({ direction, ballType }) => {
      // A ball without a readable direction gives an empty list, which `flatMap` drops. Of three
      // balls with one such direction, two shots are drawn.
      const end = readDirection(direction);
      return end ? [{ end, colour: KINDS[ballType].colour }] : [];
    }),
  );
  protected readonly kinds = KINDS;
  /**
   * Follows the order in which KINDS is written: dots, shots, wickets, wides, no balls.
   */
  protected readonly legend = Object.values(KINDS);
  /**
   * Unlike the shots, this keeps every ball, so the two lists can differ in length and must not be
   * matched by position.
   */
  protected readonly deliveries = computed(() =>
    this.balls().map(({ pitchMap, ballType }) => ({ pitchMap, kind: ballType })),
  );

  /**
   * Inputs are set by now, which they aren't yet in the constructor.
   */
  ngOnInit(): void {
    if (!this.sessionId()) this.pages.leaveBareLink();
  }

  protected shareScorecard() {
    const clubId = this.global.curClubId();
    const text = `${SETTINGS.academyUrl}/viewScorecard.do?&sessionId=${this.sessionId()}&clubId=${clubId}`;
    void this.shareSheet.share({ title: 'Match Scorecard', text });
  }

  /** Waits for balls that are being sent, so that the coach sees them too. */
  private getBallsData(sessionId: number) {
    // The request is passed as a function, since a promise would mean that it had already been
    // sent. ScoredSession reads its balls through the same queue.
    return this.sender.inTurn(() => this.match.getPracticeSessionScorecardBalls(sessionId));
  }
}

/** Sorted by id, as an object's number keys always are. */
function byPlayer<Figures extends { profilePic: string }>(
  players: Readonly<Record<string, Figures>> = {},
): OfPlayer<Figures>[] {
  // The keys of an object are text, so the id is turned into a number. For example, { 21: Cal, 7:
  // Ada } gives Ada with 7 first and then Cal with 21. The added fields come after the spread and
  // so win over fields of the same name.
  return Object.entries(players).map(([id, player]) => ({
    ...player,
    playerID: Number(id),
    profilepic_file_path: player.profilePic,
  }));
}

/**
 * Columns and rows share one type parameter, so that the bowlers' columns can't be combined with
 * the batsmen's rows.
 */
function figures<Figures extends { name: string }>(
  heading: string,
  columns: readonly Column<Figures>[],
  rows: readonly OfPlayer<Figures>[],
): FigureTable<OfPlayer<Figures>> {
  return { heading, columns, rows, name: ({ name }) => name, plain: true };
}

/**
 * The value is the numeric id, which the chosen batsman or bowler is compared by, so two players
 * with the same name stay two choices.
 */
const choices = (players: readonly { name: string; playerID: number }[]) =>
  players.map(({ name, playerID }) => ({ label: name, value: playerID }));
