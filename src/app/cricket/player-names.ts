/** The players of a side, as the service sends them: names by id. */
export type PlayerNames = Readonly<Record<string, string>>;

/** Sorts names as people do: "É" is among the "E", and upper and lower case count as the same. */
export const byName = new Intl.Collator(undefined, { sensitivity: 'accent' }).compare;

/** The side's ids, sorted by name. */
export function playersByName(players: PlayerNames): string[] {
  return Object.keys(players).sort((one, other) => byName(players[one]!, players[other]!));
}
