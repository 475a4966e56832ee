/** A ball as the maps get it. */
interface MappedBall {
  striker: number | string;
  bowler: number | string;
  ballType: string;
  runs: number;
}
type Role = 'striker' | 'bowler';

/** A player with the balls and runs of the deliveries shown, as the maps' pickers list them. */
export interface PlayerTally {
  playerId: number | string;
  runs: number;
  balls: number;
}

export const getBatsmanList = (balls?: readonly MappedBall[]) => playersOf('striker', balls);
export const getBowlersList = (balls?: readonly MappedBall[]) => playersOf('bowler', balls);

/** All runs of a ball count for batsman and bowler, extras too: the pickers sum up the balls that the map shows. */
export const getBatsmanStats = (balls: readonly MappedBall[] | undefined, players: PlayerTally[]) =>
  tally(
    'striker',
    balls?.filter(({ ballType }) => ballType !== 'Wide'),
    players,
  );
export const getBowlersStats = (balls: readonly MappedBall[] | undefined, players: PlayerTally[]) =>
  tally('bowler', balls, players);

export const checkPlayerExists = (playerId: number | string, players: readonly PlayerTally[]) =>
  players.some((player) => Number(player.playerId) === Number(playerId));

function playersOf(role: Role, balls: readonly MappedBall[] = []) {
  const players: PlayerTally[] = [];
  for (const { [role]: playerId } of balls) {
    if (Number(playerId) > 0 && !checkPlayerExists(playerId, players)) players.push({ playerId, runs: 0, balls: 0 });
  }
  return players;
}

function tally(role: Role, balls: readonly MappedBall[] = [], players: PlayerTally[]) {
  for (const player of players) {
    const own = balls.filter((ball) => Number(ball[role]) === Number(player.playerId));
    for (const { ballType, runs } of own) {
      if (ballType === 'Auto Comment Ball') continue;
      player.balls += 1;
      player.runs += runs;
    }
  }
  return players;
}
