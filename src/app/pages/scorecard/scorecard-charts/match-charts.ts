import type { LegendItem } from '../../../components/charts/legend';
import type { Slice } from '../../../components/charts/pie';
import { type Dot, type Plot, TEAMS } from '../../../components/charts/plot';
import type { ChartsDataRecord } from '../../../records/charts';
import { isShared } from '../../../records/players';

/** The record's data of one team. */
export type Team = NonNullable<ReturnType<typeof chartTeams>>[number];
type Over = Team['overs'][number];

/** From this many runs in an over on, the dots of its wickets are further apart. */
const DEAR_OVER = 15;

/** Undefined before the first over: there is nothing to draw. */
export function chartTeams(record: ChartsDataRecord) {
  const { overAndWorm, typeOfRuns, extras, partnershipResponse } = record;
  const [overs1, overs2] = [overAndWorm?.team1 ?? [], overAndWorm?.team2 ?? []];
  if (!overs1.length && !overs2.length) return undefined;
  return [
    {
      name: record.team1Name,
      title: partnershipResponse.team1Name,
      runs: record.team1TotalRuns,
      wickets: record.team1TotalWickets,
      runsByOver: record.team1RunsChartData,
      wicketHeights: record.team1WicketRunsData,
      wicketTexts: record.team1WicketTPData,
      overs: overs1,
      types: typeOfRuns.team1,
      extras: extras.team1,
      partnerships: partnershipResponse.team1Partnership,
    },
    {
      name: record.team2Name,
      title: partnershipResponse.team2Name,
      runs: record.team2TotalRuns,
      wickets: record.team2TotalWickets,
      runsByOver: record.team2RunsChartData,
      wicketHeights: record.team2WicketRunsData,
      wicketTexts: record.team2WicketTPData,
      overs: overs2,
      types: typeOfRuns.team2,
      extras: extras.team2,
      partnerships: partnershipResponse.team2Partnership,
    },
  ] as const;
}

/** The runs of each over as bars, with dots for the wickets above them. */
export function overByOver(teams: readonly Team[], labels: Plot['labels']): Plot {
  const dearest = Math.max(0, ...teams.flatMap(({ overs }) => overs.map(({ runs }) => runs)));
  const apart = dearest > DEAR_OVER ? 2 : 1;
  const tellOver = telling(teams, ({ runs }) => runs);
  return {
    kind: 'bars',
    labels,
    series: teams.map(({ runsByOver }, team) => ({ ...TEAMS[team]!, values: runsByOver })),
    dots: dots(teams, ({ wicketHeights }, place, slot) => wicketHeights[slot]![place]! + 1 + slot * apart),
    titles: ['Overs', 'Runs'],
    step: 5,
    // The labels begin with over 0 or with over 1.
    tell: (place) => tellOver(Number(labels[place])),
  };
}

/** The total of each innings after every over. */
export function worm(teams: readonly Team[]): Plot {
  const step = wormStep(Math.max(...teams.map(({ runs }) => runs)));
  return { ...lines(teams, ({ totalRuns }) => totalRuns, step), titles: ['Overs', 'Runs'], step };
}

export function runRate(teams: readonly Team[]): Plot {
  const rate = ({ totalRuns, over }: Over) => Math.round((totalRuns / over) * 100) / 100;
  return { ...lines(teams, rate, 1), titles: ['Overs', 'Run Rate'], step: 5 };
}

export function wormStep(runs: number): number {
  return runs > 400 ? 50 : Math.max(5, Math.ceil(runs / 50) * 5);
}

/** Both lines start at 0. The wickets of an over are at its end, one above the other. */
function lines(teams: readonly Team[], value: (over: Over) => number, apart: number) {
  const longest = Math.max(...teams.map(({ overs }) => overs.length));
  return {
    kind: 'lines' as const,
    labels: Array.from({ length: longest + 1 }, (_, over) => over),
    series: teams.map(({ overs }, team) => ({ ...TEAMS[team]!, values: [0, ...overs.map(value)] })),
    dots: dots(teams, ({ overs }, place, slot) => {
      const over = overs[place - 1];
      return over && value(over) + slot * apart;
    }),
    tell: telling(teams, value),
  };
}

function dots(teams: readonly Team[], height: (team: Team, place: number, slot: number) => number | undefined): Dot[] {
  return teams.flatMap((team, series) =>
    team.wicketHeights.slice(0, 9).flatMap((heights, slot) =>
      heights.flatMap((drawn, place) => {
        const value = drawn > 0 ? height(team, place, slot) : undefined;
        return value === undefined ? [] : [{ series, place, value }];
      }),
    ),
  );
}

/** "Over 9", then for each side that has played it the figure and the players who got out. */
function telling(teams: readonly Team[], value: (over: Over) => number) {
  return (number: number) => [
    `Over ${number}`,
    ...teams.flatMap(({ name, overs, wicketTexts }) => {
      const over = overs[number - 1];
      if (!over) return [];
      return [`${name} ${value(over)}`, ...wicketTexts.flatMap((texts) => texts[number] ?? [])];
    }),
  ];
}

const TYPES = [
  ['1s', 'singles'],
  ['2s', 'doubles'],
  ['3s', 'threes'],
  ['4s', 'fours'],
  ['5s', 'fives'],
  ['6s', 'sixers'],
  ['Extras', 'extras'],
] as const;

export function typesOfRuns(teams: readonly Team[]) {
  return TYPES.map(([label, type]) => ({ label, values: teams.map(({ types }) => types[type]) }));
}

const EXTRAS = [
  { name: 'Wides', type: 'wides', colour: 'var(--ball-wide)', ink: 'var(--ball-wide-ink)' },
  { name: 'No Balls', type: 'noballs', colour: 'var(--ball-noball)', ink: 'var(--ball-noball-ink)' },
  { name: 'Byes', type: 'byes', colour: 'var(--ball-run)', ink: 'var(--ball-run-ink)' },
  { name: 'Leg Byes', type: 'lbyes', colour: 'var(--ball-dot)', ink: 'var(--ball-dot-ink)' },
] as const;

/** The kinds of extras that the team has. */
export function extras(team: Team): (Slice & LegendItem)[] {
  return EXTRAS.map(({ type, ...extra }) => {
    const value = team.extras[type];
    return { ...extra, value, text: `${extra.name}(${value})` };
  }).filter(({ value }) => value > 0);
}

/** The partnerships of a team, for the chart. Batsmen have their first names, and those who share one the whole name. */
export function pairs({ partnerships }: Team) {
  const batsmen = new Set(partnerships.flatMap(({ player1Name, player2Name }) => [player1Name, player2Name]));
  const firstNames = [...batsmen].map(firstName);
  const short = (name: string) => (isShared(firstName(name), firstNames) ? name : firstName(name));
  return partnerships.map((pair) => {
    const [one, two] = [short(pair.player1Name), short(pair.player2Name)];
    return {
      runs: [pair.player1Runs, pair.player2Runs],
      labels: [`${one}(${pair.player1Runs})`, `(${pair.player2Runs})${two}`],
      total: pair.total,
      lines: [
        `Total Runs ${pair.player1Runs + pair.player2Runs}`,
        `${one} ${pair.player1Runs}(${pair.player1Balls})`,
        `${two} ${pair.player2Runs}(${pair.player2Balls})`,
      ],
    };
  });
}

const firstName = (name: string | undefined) => name?.trim().split(' ')[0] ?? '';
