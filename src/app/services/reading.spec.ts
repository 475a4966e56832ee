import type { BallRecord } from '../cricket/ball-record';
import type { RequestFailure } from '../records/given';
import { type FlagName, type NumberName, readReply } from '../records/reading';
import type { MatchProvider } from './match-provider';

/** The field's name, unless `readReply` gives the field the type that it has here. */
type Misread<Name, Value> = [NonNullable<Value>] extends [never]
  ? never
  : Name extends NumberName
    ? Value extends number | undefined
      ? never
      : Name
    : Name extends FlagName
      ? Value extends boolean | undefined
        ? never
        : Name
      : [NonNullable<Value>] extends [boolean]
        ? Name
        : Name extends `${string}Id` | `${string}ID`
          ? [NonNullable<Value>] extends [number]
            ? Name
            : never
          : never;

/** The names of all fields that would have another type than the record says. */
type Misnamed<Reply> = unknown extends Reply
  ? never
  : Reply extends readonly (infer Item)[]
    ? Misnamed<Item>
    : Reply extends object
      ? {
          [Name in keyof Reply]-?: string extends Name ? never : Misread<Name, Reply[Name]> | Misnamed<Reply[Name]>;
        }[keyof Reply]
      : never;

type Replies = Exclude<Awaited<ReturnType<MatchProvider[keyof MatchProvider]>>, RequestFailure>;
/** Fields of balls are left out, since `readBalls` reads these. The compiler shows this text for all others. */
const misread: `records/reading.ts lacks ${Exclude<Misnamed<Replies>, keyof BallRecord>}`[] = [];

it('A reply has numbers and booleans, however the service writes them', () => {
  const reply = {
    matchInfo: { matchID: '7', isComplete: '0', result: '7' },
    players: [{ playerId: 9, isDls: 1, catches: '5' }, null],
  };
  readReply(reply);
  expect(reply).toEqual({
    matchInfo: { matchID: 7, isComplete: false, result: '7' },
    players: [{ playerId: 9, isDls: true, catches: 5 }, null],
  });
  expect(misread satisfies never[]).toEqual([]);
});
