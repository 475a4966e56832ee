/*
 * Drives OwnMatches with a fake signed-in player and a request function that records each call and
 * leaves its promise open. A test moves inView or calls group, settles, then answers a recorded
 * request by its index, so it decides the order in which replies arrive.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { PlayerMatchGroupsRecord } from '../../records/matches';
import { AuthProvider } from '../../services/auth-provider';
import { type Grouping, OwnMatches } from './own-matches';

type Reply = PlayerMatchGroupsRecord<number>;

describe("A player's own matches", () => {
  const inView = signal(false);
  const asked: { by: Grouping; playerId: number; answer: (reply: Reply) => void }[] = [];
  let own: OwnMatches<number>;
  // The tick runs pending effects, which may start a request; the timeout then lets promise
  // callbacks finish.
  const settle = async () => {
    TestBed.tick();
    await new Promise((resolve) => setTimeout(resolve));
  };

  // inView and asked outlive a test, so both are reset before OwnMatches is built.
  beforeEach(() => {
    asked.length = 0;
    inView.set(false);
    TestBed.configureTestingModule({
      providers: [{ provide: AuthProvider, useValue: { user: signal({ token: 'x', playerId: 7 }) } }],
    });
    own = TestBed.runInInjectionContext(
      () =>
        new OwnMatches(
          inView,
          (by, playerId) => new Promise<Reply>((answer) => asked.push({ by, playerId, answer })),
          'no matches',
        ),
    );
  });

  it('are read by week each time he comes, under the titles and in the order that the service gives them', async () => {
    await settle();
    expect(asked).toEqual([]);
    inView.set(true);
    await settle();
    // The title is the part between the first two hyphens: "1-Cup-North-9" gives "Cup", and
    // "Friendlies", without a hyphen, gives an empty title.
    asked[0]!.answer({ '2-Week of 4 Jan': [1], '1-Cup-North-9': [2, 3], Friendlies: [4] });
    await settle();
    expect(own.groups.value()).toEqual([
      { title: 'Week of 4 Jan', matches: [1] },
      { title: 'Cup', matches: [2, 3] },
      { title: '', matches: [4] },
    ]);

    void own.group('Club');
    await settle();
    // Leaving keeps the visit count at 1, so nothing is asked; coming back makes it 2, which
    // resets the grouping to Weekly.
    inView.set(false);
    await settle();
    inView.set(true);
    await settle();
    expect(asked.map(({ by, playerId }) => [by, playerId])).toEqual([
      ['Weekly', 7],
      ['Club', 7],
      ['Weekly', 7],
    ]);
  });

  it('stay under the grouping that was chosen last when an earlier answer is late', async () => {
    inView.set(true);
    await settle();
    void own.group('Club');
    await settle();
    asked[1]!.answer({ '1-League': [1] });
    await settle();
    asked[0]!.answer({ '1-Week': [2] });
    await settle();
    expect(own.groups.value()).toEqual([{ title: 'League', matches: [1] }]);

    // Club is already chosen, so group runs the load again instead of setting the signal, and a
    // third request appears.
    void own.group('Club');
    await settle();
    asked[2]!.answer({});
    await settle();
    expect(own.groups.isEmpty()).toBe(true);
  });
});
