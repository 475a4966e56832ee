/** The players of a side, as the service sends them: names by id. */
export type PlayerNames = Readonly<Record<string, string>>;

/** The side's ids, sorted by name; upper and lower case count as the same. */
export function playersByName(players: PlayerNames): string[] {
  const name = (id: string) => players[id]!.toUpperCase();
  return Object.keys(players).sort((one, other) => (name(one) < name(other) ? -1 : name(one) > name(other) ? 1 : 0));
}
