/*
 * Turns the full scorecard of a match into tables for each innings that has begun, and finds the
 * player of the match. `playedInnings()` does the first and `playerOfTheMatch()` the second, both
 * as plain functions of the loaded record. Which innings are open is kept apart from the figures:
 * `current` proposes them, and `open` takes them over until `toggle()` changes them. New figures
 * therefore don't close what the user has opened.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PullDown } from '../../../components/loading/pull-down';
import { StaleNote } from '../../../components/loading/stale-note';
import { StatusCard } from '../../../components/loading/status-card';
import { PlayerTable } from '../../../components/players/player-table';
import { LabelText } from '../../../components/text/label-text';
import type { InningsNumber } from '../../../cricket/ball-record';
import { fallenWickets, inningsCards } from '../../../cricket/scorecard';
import { ballsPerOver } from '../../../cricket/series';
import type { Id } from '../../../records/ids';
import { nameOf } from '../../../records/players';
import type { ScorecardRecord } from '../../../records/scorecard';
import { toggled } from '../../../state/toggled';
import { FirstBallToCome } from '../innings/first-ball-to-come';
import { InningsHead } from '../innings/innings-head';
import { battingFigures, bowlingFigures, extrasNote, wicketFigures } from '../innings/match-figures';
import { MatchLine } from '../innings/match-line';
import { MatchLoad } from '../innings/match-load';
import { type PlayerOfTheMatch, PlayerOfTheMatchCard } from '../innings/player-of-the-match';

/** The figures of all players, innings by innings. */
@Component({
  selector: 'app-scorecard-full-scorecard-page',
  imports: [
    FirstBallToCome,
    InningsHead,
    IonContent,
    LabelText,
    MatchLine,
    PlayerOfTheMatchCard,
    PlayerTable,
    PullDown,
    StaleNote,
    StatusCard,
  ],
  templateUrl: './scorecard-full-scorecard-page.html',
  styleUrl: './scorecard-full-scorecard-page.css',
})
export class ScorecardFullScorecardPage {
  readonly matchId = input.required<Id>();

  /** Asked for again also after the match, since its figures may be corrected. */
  protected readonly scorecard = new MatchLoad('getFullScorecards', this.matchId).follow(() => true);

  protected readonly innings = computed(() => {
    const scorecard = this.scorecard.value();
    return scorecard ? playedInnings(scorecard) : [];
  });

  /** The innings that open by themselves: the last one, and in a Test all of them. */
  private readonly current = computed(
    () => {
      // For innings 1 and 2 this is [1, 2] in a Test and [2] otherwise. Each load builds a new
      // array, so `equal` compares the joined numbers; without it every refresh would count as a
      // change and reset `open`.
      const numbers = this.innings().map(({ card }) => card.innings);
      return this.scorecard.value()?.matchInfo.seriesType === 'Test' ? numbers : numbers.slice(-1);
    },
    { equal: (one, other) => one.join() === other.join() },
  );

  /** What the user opens and closes stays like that until another innings begins. */
  protected readonly open = linkedSignal(this.current);

  protected readonly manOftheMatch = computed(() => {
    const scorecard = this.scorecard.value();
    return scorecard && playerOfTheMatch(scorecard);
  });

  protected toggle(innings: InningsNumber) {
    this.open.update((open) => toggled(open, innings));
  }
}

function playedInnings(scorecard: ScorecardRecord) {
  // The defaults are for lists that are undefined, which can't be spread into `players`.
  const { matchInfo, partnershipMap, team1Batting = [], team2Batting = [] } = scorecard;
  const players = [...team1Batting, ...team2Batting];
  // Innings that haven't begun are dropped here, so the last entry, which the page opens by
  // itself, is one with play in it.
  return inningsCards(matchInfo)
    .filter(({ begun }) => begun)
    .map((card) => {
      // `card.batting` and `card.bowling` are the keys of the lists in the record, so the same
      // code serves whichever team is batting.
      const side = (scorecard[card.batting] ?? []).filter(isPlayer);
      // A player who is not out has `isOut` false and has batted; only undefined or null means
      // that he hasn't. `didNotBat` then takes the rest of `side` by comparing objects, so both
      // lists must hold the same ones and no copies.
      const batted = side.filter(({ isOut }) => isOut !== undefined && isOut !== null);
      const bowled = (scorecard[card.bowling] ?? []).filter(isPlayer);
      return {
        card,
        batting: battingFigures(batted),
        didNotBat: side
          .filter((player) => !batted.includes(player))
          .map(nameOf)
          .join(', '),
        bowling: bowlingFigures(bowled, ballsPerOver(matchInfo.seriesType), extrasNote),
        wickets: wicketFigures(fallenWickets(card.innings, partnershipMap), players),
      };
    });
}

function playerOfTheMatch({ matchInfo, team1Batting, team2Batting }: ScorecardRecord): PlayerOfTheMatch | undefined {
  // Each list is paired with the name of its team, because the team's name is taken from whichever
  // list the player is found in.
  const teams = [
    [matchInfo.teamOneName, team1Batting],
    [matchInfo.teamTwoName, team2Batting],
  ] as const;
  for (const [teamName, side] of teams) {
    // The lists may be missing, hence `?.`. If neither has a player with this id, the result is
    // undefined.
    const player = side?.find(({ playerID }) => playerID === matchInfo.manOfTheMatch);
    // The spread keeps `playerID` as the record spells it, and `playerId` is added beside it for
    // the card.
    if (player) return { ...player, playerId: player.playerID, name: nameOf(player), teamName };
  }
  return undefined;
}

/** The service fills short lists up with players whose id is 0. */
function isPlayer({ playerID }: { playerID: number }): boolean {
  return playerID !== 0;
}
