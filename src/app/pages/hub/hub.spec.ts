/*
 * Tests how a side of a fixture and the two sides of a practice match keep their players, and
 * which message stands above the scorer's lists. The fixture tests share one setup record but wrap
 * it in a signal of their own, so ticks in one test don't reach another. Entries pass through JSON
 * before they are restored, which shows that they survive being stored as text. Ids occur both as
 * numbers and as strings, since keys of an object are strings.
 */
import { signal } from '@angular/core';
import type { LiveScoringSetupRecord } from '../../records/scoring';
import { MatchSide, playerInBoth, type SideEntries } from './create-match/match-side';
import { scoringMessage } from './live-scoring/scoring-message';
import { type PracticeEntries, PracticeSides } from './practice-sides';

describe('A side of a match', () => {
  // Ids 101 to 114 with the names Player 10 to Player 23. Two digits throughout keep the order by
  // name the same as the order by id.
  const squad = Object.fromEntries(Array.from({ length: 14 }, (_, i) => [`${101 + i}`, `Player ${10 + i}`]));
  // The two teams differ on purpose of the tests: team1 has no playing XI and is open to ticks,
  // while team2 has one and counts as settled.
  const setup: LiveScoringSetupRecord = {
    team1: 1,
    team2: 2,
    team1Name: 'Harbour Kites',
    team2Name: 'Mill Lane',
    team1Players: { ...squad, 90: 'bob Rye', 91: 'Alan Pike', 92: 'Élan Gray' },
    team2Players: squad,
    team1PlayingXI: [],
    team2PlayingXI: [801, 802],
    team1Captain: 103,
    maxOvers: 0,
  };
  const ira = { newPlayerId: 1800000000000, firstName: 'Ira', lastName: 'Moss', email: '', phoneNumber: '' };
  const side = () => new MatchSide(signal(setup), 'team1');
  // Both ends are included. It toggles, so an id that is already ticked is taken out.
  const tick = (one: MatchSide, from: number, to: number) => {
    for (let id = from; id <= to; id++) one.toggle(`${id}`);
  };

  it('is locked by the tick that makes eleven, and opened by taking one of the squad out', () => {
    const kites = side();
    // Ira counts as one and 101 to 110 make eleven, so the tick for 111 is refused.
    kites.addNewPlayer(ira);
    tick(kites, 101, 111);
    expect([kites.count(), kites.isFull(), kites.ids().includes('111')]).toEqual([11, true, false]);

    // Ten are left without Ira, yet 111 is still refused: taking out a new player doesn't open the
    // lock. Taking out 101 does, which leaves nine, and 111 and 112 make eleven again.
    kites.toggle(ira.newPlayerId);
    tick(kites, 111, 111);
    expect(kites.count()).toBe(10);
    tick(kites, 101, 101);
    tick(kites, 111, 112);
    expect([kites.count(), kites.isFull()]).toEqual([11, true]);

    // The lock holds back ticks, not a player who is typed in, so the count may pass eleven.
    kites.addNewPlayer(ira);
    expect(kites.count()).toBe(12);
  });

  it('lists who is new first, and loses a captain who goes', () => {
    const kites = side();
    kites.addNewPlayer(ira);
    // Player 90 is in the squad already and is merely ticked, so he keeps his place by name. 555
    // is not, and stands before the squad. Adding him again as '555' makes no second entry.
    kites.addClubPlayers([
      { playerId: 90, playerName: 'bob Rye' },
      { playerId: 555, playerName: 'Cy Dale' },
    ]);
    kites.addClubPlayers([{ playerId: '555', playerName: 'Cy Dale' }]);
    expect(
      kites
        .players()
        .map(({ name }) => name)
        .slice(0, 5),
    ).toEqual(['Ira Moss', 'Cy Dale', 'Alan Pike', 'bob Rye', 'Élan Gray']);
    expect(kites.ids()).toEqual(['90', 555]);
    // When the chosen captain goes, the setup's captain 103 is back, although he isn't ticked
    // himself.
    kites.captain.set(ira.newPlayerId);
    kites.toggle(ira.newPlayerId);
    expect([kites.captain(), kites.newPlayers(), kites.count()]).toEqual([103, [], 2]);
  });

  it('has its earlier entries again, without players who have left the squad', () => {
    const kites = side();
    expect(kites.entered()).toBeUndefined();
    kites.addNewPlayer(ira);
    kites.addClubPlayers([{ playerId: 555, playerName: 'Cy Dale' }]);
    tick(kites, 101, 109);
    kites.captain.set('109');
    const stored = JSON.parse(JSON.stringify(kites.entered())) as SideEntries;

    // Since the entries were stored, 102 and 109 have left the squad and 555 has joined it. Nine
    // ids remain, with 112 ticked before the restore, and Ira makes ten. So 113 still fits and 114
    // doesn't, and the captain falls back from 109 to 103.
    const others = Object.fromEntries(Object.entries(squad).filter(([id]) => id !== '102' && id !== '109'));
    const later = new MatchSide(signal({ ...setup, team1Players: { ...others, 555: 'Cy Dale' } }), 'team1');
    later.toggle('112');
    later.restore(stored);
    const ids = ['555', '101', '103', '104', '105', '106', '107', '108', '112'];
    expect([later.ids(), later.newPlayers(), later.captain()]).toEqual([ids, [ira], 103]);
    later.toggle('113');
    later.toggle('114');
    expect([later.count(), later.isFull()]).toEqual([11, true]);

    // A playing XI in the setup outweighs stored entries: the restore changes nothing.
    const settled = new MatchSide(signal({ ...setup, team1PlayingXI: [801] }), 'team1');
    settled.restore(stored);
    expect([settled.ids(), settled.newPlayers()]).toEqual([[801], []]);
  });

  it('goes as its captain has settled it', () => {
    const lane = new MatchSide(signal(setup), 'team2');
    lane.addClubPlayers([{ playerId: 555, playerName: 'Cy Dale' }]);
    expect([lane.ids(), lane.count()]).toEqual([[801, 802], 2]);
  });

  it("can't be begun with a player of the other one, unless both captains have chosen him", () => {
    // Both sides read the same signal, so the update below reaches them together. Player 801 is in
    // team2's XI from the start and clashes once team1 ticks him; when both XIs name him, the
    // clash is gone.
    const teams = signal({ ...setup, team1Players: { 801: 'Ned Cole' } });
    const [kites, lane] = [new MatchSide(teams, 'team1'), new MatchSide(teams, 'team2')];
    expect(playerInBoth(kites, lane)).toBeUndefined();
    kites.toggle('801');
    expect(playerInBoth(kites, lane)?.name).toBe('Ned Cole');
    teams.update((settled) => ({ ...settled, team1PlayingXI: [801] }));
    expect(playerInBoth(kites, lane)).toBeUndefined();
  });
});

test('in a practice match everybody is in one place, and who was typed in is sent by name', () => {
  const player = (playerID: number, firstName: string) => ({ playerID, firstName, lastName: 'Ash' });
  const [zoe, ann, bea] = [player(1234567890, 'Zoe'), player(2, 'ann'), player(3, 'Bea')];
  const sides = new PracticeSides([zoe, ann, bea]);
  const names = (players: readonly { firstName: string }[]) => players.map(({ firstName }) => firstName).join(' ');
  // The search ignores case and runs across first and last name: 'A A' is found in 'Bea Ash', but
  // not in 'Zoe Ash' or 'ann Ash'.
  sides.searchString.set('A A');
  expect(names(sides.found())).toBe('Bea');
  sides.add('Moe', 'Ash');
  const moe = sides.found().at(-1)!;

  // The second move has no effect, because Zoe already has a side.
  sides.move(zoe, 1);
  sides.move(zoe, 2);
  sides.move(moe, 1);
  expect(names(sides.side(1).players())).toBe('Zoe Moe');
  sides.move(ann, 1);
  expect(names(sides.side(1).players())).toBe('ann Moe Zoe');
  // The ids keep the order of joining, Zoe before ann, while the players are shown by first name.
  // Moe has no id in the club and goes separately.
  expect([sides.side(1).ids(), sides.side(1).newPlayers()]).toEqual([[1234567890, 2], [moe]]);

  // Removing him twice puts him back among the found players once.
  sides.remove(moe, 1);
  sides.remove(moe, 1);
  expect([names(sides.found()), names(sides.side(1).players()), sides.side(2).ids()]).toEqual([
    'Bea Moe',
    'ann Zoe',
    [],
  ]);

  // Zoe is missing from the later list, so she drops out of the side and her captaincy with her.
  // Moe returns even so, because the entries themselves carry who was typed in.
  sides.side(1).captain.set(zoe.playerID);
  const later = new PracticeSides([ann, bea]);
  later.restore(JSON.parse(JSON.stringify(sides.entered())) as PracticeEntries);
  expect([names(later.found()), names(later.side(1).players())]).toEqual(['Bea Moe', 'ann']);
  expect(later.side(1).captain()).toBeUndefined();

  // The first two names share their first 17 characters and would look alike if cut there, so they
  // stay whole. The third is cut to 17.
  const alike = ['Hans-Christopher A', 'Hans-Christopher B', 'Christopher-Martin'].map((name, i) => player(i, name));
  const shown = ['Hans-Christopher A Ash', 'Hans-Christopher B Ash', 'Christopher-Marti'];
  expect(Object.values(new PracticeSides(alike).shortNames())).toEqual(shown);
});

// The columns are the service's text, signed in, own app, and the text shown. The last row has
// both a signed-out user and an own app, and shows that being signed out counts first.
test.each([
  ['', true, true, ''],
  ['No Fixtures available for scoring.', true, true, 'No Fixtures available for scoring.'],
  ['Anything', true, true, 'Please login with valid User Name associated to this League'],
  ['Anything', true, false, 'Anything'],
  [
    'Please login or select your club to start scoring.',
    true,
    false,
    "You are viewing 'Pell & Moss', Please select your club to start scoring.",
  ],
  ['Anything', false, true, 'Please login to continue scoring'],
])('above the lists, "%s" becomes (signed in: %s, own app: %s)', (said, signedIn, isCustomApp, shown) => {
  expect(scoringMessage(said, { signedIn, isCustomApp, clubName: 'Pell & Moss' })).toBe(shown);
});
