/** The players of a side, as the service sends them: names by id. */
export type PlayerNames = Readonly<Record<string, string>>;

/** The side's ids, sorted by name. */
export function playersByName(players: PlayerNames): string[] {
  return Object.keys(players).sort((one, other) => players[one]!.localeCompare(players[other]!));
}
