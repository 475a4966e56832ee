/*
 * Turns players typed on a phone into stored ones, remembering which id each temporary id
 * received. Callers use the returned map to replace temporary ids with stored ones.
 */
import { type Call, Refusal, type Values } from '../http/call.ts';
import { isAdmin } from '../sessions.ts';

/**
 * Stores players that somebody typed in, and delivers their new ids by the temporary ids of the phone. Players that are
 * sent again keep their ids.
 */
export function typedPlayers(call: Call, typed: readonly Values[]): Map<number, number> {
  const user = call.signedIn();
  const mayAdd = call.league.clubs.get(call.clubId)?.canScorerAddPlayer || isAdmin(user, call.clubId);
  // An empty list passes for any signed-in user, so requests without new players need no further
  // right.
  if (typed.length && !mayAdd) throw new Refusal('Only the league admin can add players.');

  const known = call.store.collection<number>('typed player');
  return new Map(
    typed.map((player) => {
      const passingId = player.id('newPlayerId') || player.id('playerID') || player.id('tempId');
      // Temporary ids may repeat between users, so the user's id is part of the key.
      const key = `${user.userId}-${passingId}`;
      // Names are read and checked only for an unknown key; a repeated player skips that.
      const playerId = known.get(key) ?? call.league.roster.addPlayer(call.clubId, readPlayer(player)).playerId;
      known.set(key, playerId);
      return [passingId, playerId];
    }),
  );
}

function readPlayer(sent: Values) {
  const text = (...keys: string[]) =>
    keys
      .map((key) => sent.text(key).trim())
      .find(Boolean)
      ?.slice(0, 100);
  const [firstName, lastName] = [text('firstName', 'fName'), text('lastName', 'lName')];
  if (!firstName || !lastName) throw new Refusal('Please enter First Name and Last Name');
  return { firstName, lastName, email: text('email'), phone: text('phoneNumber') };
}
