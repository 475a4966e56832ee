/** A side's players as the service gives them: names under ids. */
export type PlayerNames = Readonly<Record<string, string>>;

/** The side's ids in the order of its names; upper and lower case are the same. */
export function playersByName(players: PlayerNames): string[] {
  const name = (id: string) => players[id]!.toUpperCase();
  return Object.keys(players).sort((one, other) => (name(one) < name(other) ? -1 : name(one) > name(other) ? 1 : 0));
}
