import type { ScorecardBallRecord } from './records/scorecard';

type Ball = Pick<ScorecardBallRecord, 'striker' | 'bowler' | 'ballType' | 'runs'>;
type Role = 'striker' | 'bowler';

/** A player with the balls and runs of the deliveries shown, as the maps' pickers list them. */
export interface PlayerTally {
  playerId: number | string;
  runs: number;
  balls: number;
}

export const getBatsmanList = (balls?: readonly Ball[]) => playersOf('striker', balls);
export const getBowlersList = (balls?: readonly Ball[]) => playersOf('bowler', balls);

/** The whole runs of a ball count for both, extras too: the pickers tell what happened on the balls of a map. */
export const getBatsmanStats = (balls: readonly Ball[] | undefined, players: PlayerTally[]) =>
  tally(
    'striker',
    balls?.filter(({ ballType }) => ballType !== 'Wide'),
    players,
  );
export const getBowlersStats = (balls: readonly Ball[] | undefined, players: PlayerTally[]) =>
  tally('bowler', balls, players);

export const checkPlayerExists = (playerId: number | string, players: readonly PlayerTally[]) =>
  players.some((player) => Number(player.playerId) === Number(playerId));

function playersOf(role: Role, balls: readonly Ball[] = []) {
  const players: PlayerTally[] = [];
  for (const { [role]: playerId } of balls) {
    if (Number(playerId) > 0 && !checkPlayerExists(playerId, players)) players.push({ playerId, runs: 0, balls: 0 });
  }
  return players;
}

function tally(role: Role, balls: readonly Ball[] = [], players: PlayerTally[]) {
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
