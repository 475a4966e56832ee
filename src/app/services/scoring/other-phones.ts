import { inject } from '@angular/core';
import type { BallRecord } from '../../cricket/ball-record';
import type { PlayerNames } from '../../cricket/player-names';
import { Messages } from '../../navigation/messages';
import { fieldsOf } from '../../records/given';
import type { LiveMatchInfoRecord, ScoringMatchRecord } from '../../records/scoring';
import { MatchProvider } from '../match-provider';
import { letters } from './match-changes';

/** What somebody has to know before he saves balls that another phone has scored, too. */
export const COUNT_TWICE =
  'Another phone has scored some or all of these balls, too: if you save those, they count twice.';

/** Tells the scorer what other phones have done to his match. */
export class OtherPhones {
  private readonly matches = inject(MatchProvider);
  private readonly messages = inject(Messages);

  /** @param about names the match in front of a notice, when that is needed */
  constructor(private readonly about: () => string) {}

  private hasOtherSide = false;

  /** @param balls those that another phone has scored as well as this one */
  tellOfTwice(balls: readonly BallRecord[]): void {
    const [first] = balls;
    if (!first) return;
    const count = balls.length === 1 ? 'one ball is' : `${balls.length} balls are`;
    const twice = `Another phone scores this match, too: ${count} there twice, from over ${first.over + 1} on.`;
    const advice = 'Please agree which phone scores from now on, and delete the extra balls there with "Edit".';
    this.messages.showError('Two Scorers', `${this.about()}${twice} ${advice}`);
  }

  /** Tells once of balls that can't be sent, since they were scored with the other side batting first. */
  tellOfOtherSide(count: number, { teamOneName }: LiveMatchInfoRecord): void {
    if (count && !this.hasOtherSide) {
      const balls = count === 1 ? 'One ball stays' : `${count} balls stay`;
      const news = `Another phone scores this match with ${teamOneName} batting first. ${balls} on this phone only.`;
      const advice = 'Please agree who is right, and delete the wrong balls with "Edit".';
      this.messages.showError('Two Scorers', `${this.about()}${news} ${advice}`);
    }
    this.hasOtherSide = count > 0;
  }

  tellOfChanges(before: LiveMatchInfoRecord, now: LiveMatchInfoRecord): void {
    const news = newsSince(before, now);
    if (news) this.messages.showError('Two Scorers', `${this.about()}Another phone has changed this match: ${news}.`);
  }

  /** Delivers the match as it stands in the scorers' list now, and tells when it has been ended since `match`. */
  async followEnd(match: ScoringMatchRecord, clubId: number): Promise<ScoringMatchRecord> {
    const { myMatches = [], otherInprogressMatches = [] } = fieldsOf(await this.matches.getScoringMatches(clubId));
    const now = [...myMatches, ...otherInprogressMatches].find(({ matchID }) => matchID === match.matchID);
    if (!now || !!now.isMatchComplete === !!match.isMatchComplete) return match;
    const news = 'This match has been ended on another phone. When you enter another ball, it goes on.';
    if (now.isMatchComplete && now.isComplete !== false) this.messages.showError('End Match', this.about() + news);
    return { ...match, isMatchComplete: now.isMatchComplete };
  }
}

/** What somebody else has changed, in words for the scorer: "Kites bat first, Ann Bell plays for Mill Lane". */
function newsSince(before: LiveMatchInfoRecord, now: LiveMatchInfoRecord): string {
  const [known, facts] = [factsOf(before), factsOf(now)];
  const names = ({ players1, players2 }: LiveMatchInfoRecord) => Object.values({ ...players1, ...players2 });
  const left = names(now).map(letters);
  const gone = names(before).filter((name) => !left.includes(letters(name)));
  return [
    ...[...facts].flatMap(([fact, text]) => (known.has(fact) ? [] : text)),
    ...gone.map((name) => `${name} no longer plays`),
  ].join(', ');
}

/** Players by their names: those who were typed in get other ids. */
function factsOf({ teamOne, teamOneName, players1, teamTwo, teamTwoName, players2, overs }: LiveMatchInfoRecord) {
  const playing = (teamId: number, team: string, players: PlayerNames) =>
    Object.values(players).map((name) => [`${teamId} ${letters(name)}`, `${name} plays for ${team}`] as const);
  return new Map([
    [`first ${teamOne}`, `${teamOneName} bat first`],
    [`overs ${overs}`, `${overs} overs`],
    ...playing(teamOne, teamOneName, players1),
    ...playing(teamTwo, teamTwoName, players2),
  ]);
}
