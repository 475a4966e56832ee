/*
 * Decides from a few facts of a match what the scorer can do to it at the moment. The full list is
 * built first, each entry with its own conditions; then hidden entries are dropped, while disabled
 * ones stay in the list with their flag. Nothing is stored, so the same facts give the same list.
 */
import type { InningsState } from '../../../cricket/result';
import type { SeriesType } from '../../../cricket/series';

/** The facts that decide which actions are offered. */
export interface MatchFacts {
  /** The number of records in all innings. */
  ballsLength: number;
  /**
   * While it is missing, no innings can be started, even if there are records.
   */
  innings?: InningsState;
  seriesType: SeriesType;
  /**
   * Matters in a 2X match alone: 2 hides the way back to the first innings, and 1 shows the one to
   * the second.
   */
  continueInning?: 1 | 2;
  runsForWide: number | string;
  runsForNoBall: number | string;
  /**
   * Locks the number of overs in every innings.
   */
  isDLsMatch: boolean;
  hasClubPlayers: boolean;
}

/** All actions that are possible now, in their order. */
export function offeredActions(facts: MatchFacts) {
  const { ballsLength, innings, seriesType, continueInning, runsForWide, runsForNoBall } = facts;
  // The first record settles the toss and opens the actions that need a ball.
  const isScored = ballsLength > 0;
  /** An innings can only start after the one before it, so that none is played twice or left out. */
  const isBefore = (...states: InningsState[]) => isScored && !!innings && states.includes(innings);
  const isTest = seriesType === 'Test';
  const is2X = seriesType === '2X';

  // The entries keep their literal types through "as const", while "satisfies" still checks their
  // shape. An annotation with the plain type would widen each type to string and leave ActionType
  // without its names.
  const actions = [
    { type: 'addPlayers', label: 'Add Players' },
    { type: 'removePlayers', label: 'Remove Players' },
    { type: 'addPlayersFromClub', label: 'Add Players from Club', disabled: !facts.hasClubPlayers },
    { type: 'changeToss', label: 'Change Toss', disabled: isScored },
    { type: 'changeMaxOvers', label: 'Change Max Overs', disabled: innings === 'SecondInning' || facts.isDLsMatch },
    { type: 'changeTargetRuns', label: 'Change Target Runs', disabled: innings !== 'SecondInning' },
    { type: 'delayMatch', label: 'Delayed Match' },
    { type: 'retireBatsman', label: 'Retire Batsman' },
    { type: 'retireBowler', label: 'Retire Bowler' },
    {
      type: 'startSecondInnings',
      label: 'Start Second Innings',
      disabled: !isBefore('FirstInning', 'FirstInningEnded'),
    },
    {
      type: 'startThirdInnings',
      label: 'Start Third Innings',
      hidden: !isTest,
      disabled: !isBefore('SecondInning', 'SecondInningEnded'),
    },
    {
      type: 'startFourthInnings',
      label: 'Start Fourth Innings',
      hidden: !isTest,
      disabled: !isBefore('ThirdInning', 'ThirdInningEnded'),
    },
    {
      type: 'continueFirstInnings',
      label: 'Continue First Innings',
      hidden: !is2X || innings !== 'SecondInning' || continueInning === 2,
      disabled: !isScored,
    },
    {
      type: 'continueSecondInnings',
      label: 'Continue Second Innings',
      hidden: !is2X || continueInning !== 1,
      disabled: !isScored || innings === 'SecondInning',
    },
    { type: 'endMatch', label: 'End Match' },
    { type: 'endOver', label: 'End Over', disabled: !isScored },
    { type: 'wideRuns', label: `Change Runs for Wide - ${runsForWide} run(s)` },
    { type: 'noBallRuns', label: `Change Runs for No Ball - ${runsForNoBall} run(s)` },
  ] as const satisfies { type: string; label: string; hidden?: boolean; disabled?: boolean }[];

  // Most entries have no hidden or disabled key, so its presence is tested before it is read; a
  // missing one counts as false.
  return actions
    .filter((action) => !('hidden' in action && action.hidden))
    .map((action) => ({
      type: action.type,
      label: action.label,
      disabled: 'disabled' in action && action.disabled,
    }));
}

/**
 * Taken from the list itself, so a new entry there extends this union without further work.
 */
export type ActionType = ReturnType<typeof offeredActions>[number]['type'];
