/*
 * Lets the scorer add and remove players while a match goes on. Each way of adding opens a dialog,
 * turns the answer into a list of who joins which team, and passes it through `join`, which
 * refuses anybody who would play for both. Removing works the other way round: the dialog answers
 * who stays, and the rest leave. All changes end in `live.change`, which is not called when
 * nothing is left to change. A closed dialog changes nothing.
 */
import { inject, Injectable } from '@angular/core';
import { playersIn } from '../../../cricket/ball-record';
import { type PlayerNames, playersByName } from '../../../cricket/player-names';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { failed, fieldsOf, given } from '../../../records/given';
import { type Id, sameId } from '../../../records/ids';
import { type ListedPlayer, nameOf, namesById } from '../../../records/players';
import { MatchProvider } from '../../../services/match-provider';
import { LiveMatch } from '../../../services/scoring/live-match';
import { type Joining, typedIn } from '../../../services/scoring/match-changes';
import { MatchKit } from '../../../services/scoring/match-kit';
import { GlobalProvider } from '../../../state/global-provider';
import { ScoredMatch } from './scored-match';

/** Changes the players of a match: adds late ones, and removes those who were added by mistake. */
@Injectable()
export class SideChanges {
  /**
   * These fields must stay above `squads`: fields are set in order, and its first value already
   * needs the match and the kit.
   */
  private readonly scored = inject(ScoredMatch);
  private readonly live = inject(LiveMatch);
  private readonly kit = inject(MatchKit);
  private readonly matches = inject(MatchProvider);
  private readonly messages = inject(Messages);
  private readonly pages = inject(Pages);
  private readonly global = inject(GlobalProvider);

  /** Asked for when the match is opened: there may be no network when somebody comes late. */
  private squads = this.askForSquads();

  async add(): Promise<void> {
    const { teamOne, teamTwo } = this.scored.info();
    // Both ways give the same kind of answer, with the names by player id, or undefined when the
    // scorer gave up.
    const chosen = await (this.global.isPracticeClub() ? this.askPracticePlayers() : this.askSquads());
    if (!chosen) return;
    const { team1Players, team2Players, team1NewPlayers, team2NewPlayers, names } = chosen;
    // The dialog answers with ids only for known players, so the name is looked up among those who
    // were offered.
    const known = (teamId: number) => (playerId: Id) => ({ teamId, playerId, name: names[playerId] ?? '' });
    await this.join([
      ...team1Players.map(known(teamOne)),
      ...team2Players.map(known(teamTwo)),
      ...team1NewPlayers.map((player) => typedIn(teamOne, player)),
      ...team2NewPlayers.map((player) => typedIn(teamTwo, player)),
    ]);
  }

  /**
   * Unlike in `add`, the dialog finds the players itself and answers with their names.
   */
  async addFromClub(): Promise<void> {
    const { teamOne, teamTwo, teamOneName, teamTwoName } = this.scored.info();
    const teamsData = { team1Name: teamOneName, team2Name: teamTwoName, team1Id: teamOne, team2Id: teamTwo };
    const chosen = await this.pages.ask('ScoringAddPlayersClubPage', { teamsData });
    if (!chosen) return;
    const known =
      (teamId: number) =>
      ({ playerId, playerName: name }: ListedPlayer) => ({ teamId, playerId, name });
    await this.join([...chosen.team1Players.map(known(teamOne)), ...chosen.team2Players.map(known(teamTwo))]);
  }

  /** Players who are named by a ball can't be removed. */
  async remove(): Promise<void> {
    const { players1, players2, teamOneName, teamTwoName } = this.scored.info();
    const named = playersIn(this.scored.book().balls);
    // Keys of an object are strings, while the set holds numbers. Without the conversion nobody
    // would be found in it, and players with balls could be removed.
    const removable = (players: PlayerNames) => listed(players).filter(({ playerId }) => !named.has(Number(playerId)));
    const teamsData = {
      team1Name: teamOneName,
      team1playerids: Object.keys(players1),
      team1players: removable(players1),
      team2Name: teamTwoName,
      team2playerids: Object.keys(players2),
      team2players: removable(players2),
    };
    const left = await this.pages.ask('ScoringRemovePlayersPage', { teamsData });
    if (!left) return;
    // The answer has to contain everybody who stays, also those who couldn't be removed: with
    // players 1, 2 and 3 and the answer 1 and 2, player 3 leaves. The ids are compared as strings.
    const staying = [...left.team1Players, ...left.team2Players];
    const leaving = [...teamsData.team1playerids, ...teamsData.team2playerids].filter((id) => !staying.includes(id));
    if (leaving.length) await this.live.change({ leaving });
  }

  private askForSquads() {
    return this.kit.squads(this.scored.match().fixtureId);
  }

  private async askSquads() {
    const { teamOne, teamOneName, teamTwoName, players1, players2 } = this.scored.info();
    // A reply that arrived is used again each time. After a failure the squads are asked for once
    // more, and the new promise is kept, so the next attempt starts from it.
    const known = this.squads.then((reply) => (failed(reply) ? (this.squads = this.askForSquads()) : reply));
    const squads = await this.awaited(known);
    // Only the waiting has ended. The request goes on, and its reply is there for the next time.
    if (squads === 'closed') return undefined;
    if (failed(squads)) {
      const reason = squads.reason || 'we are unable to load LiveScoring Teams, please try again';
      await this.messages.tell('Add Players', reason);
      // New players can still be typed in.
      if (!this.global.canAddPlayers()) return undefined;
    }
    // After a failure these defaults apply: both squads are empty and the sides are not crossed,
    // so the dialog still opens for typing in names.
    const { team1 = teamOne, team1Players: one = {}, team2Players: two = {} } = fieldsOf(squads);
    // The squads may list the teams in the other order than the match. If the match has team 10
    // first and the squads have team 20 first, the two lists change places below.
    const isCrossed = !sameId(team1, teamOne);
    // Whoever already plays, for either side, is not offered.
    const others = (squad: PlayerNames) =>
      listed(squad).filter(({ playerId }) => !players1[playerId] && !players2[playerId]);
    const teamsData = {
      team1Name: teamOneName,
      team2Name: teamTwoName,
      team1Players: others(isCrossed ? two : one),
      team2Players: others(isCrossed ? one : two),
    };
    const chosen = await this.pages.ask('ScoringAddPlayersPage', { teamsData });
    return chosen && { ...chosen, names: namesById([...teamsData.team1Players, ...teamsData.team2Players]) };
  }

  /**
   * A practice club has one pool of players for both sides. When it can't be loaded the pool is
   * empty, and the dialog opens all the same.
   */
  private async askPracticePlayers() {
    const { players1, players2, teamOneName, teamTwoName } = this.scored.info();
    const reply = await this.awaited(this.matches.getAllPlayersFromClub());
    if (reply === 'closed') return undefined;
    const pool = given(reply) ? reply : [];
    const nonPlayingPlayers = pool.filter(({ playerID }) => !players1[playerID] && !players2[playerID]);
    const teamsData = { team1Name: teamOneName, team2Name: teamTwoName, nonPlayingPlayers };
    const chosen = await this.pages.ask('ScoringAddPlayersPracticePage', { teamsData });
    // Names are kept by id, since `add` needs them for players whom the dialog gives back as ids.
    const names = Object.fromEntries(nonPlayingPlayers.map((player) => [player.playerID, nameOf(player)]));
    return chosen && { ...chosen, names };
  }

  /** Shows a loading sign when the reply takes a while. The scorer can close it to go on with the match. */
  private awaited<Reply>(asked: Promise<Reply>): Promise<Reply | 'closed'> {
    // Whichever comes first decides, the reply or the closing, because a promise keeps its first
    // result. A reply after the closing only takes the loading sign away. A failure has to come as
    // a reply too, as with RequestFailure.
    return new Promise((resolve) => {
      const hide = this.messages.presentLoadingAfter(400, 'Loading...', { cancelled: () => resolve('closed') });
      void asked.then((reply) => {
        hide();
        resolve(reply);
      });
    });
  }

  /** Nobody can play for both teams. */
  private async join(chosen: readonly Joining[]) {
    const { teamOne, players1, players2 } = this.scored.info();
    // A player is refused if he is already in the other team, or is chosen for the other team in
    // the same answer. In the second case both entries go, since nothing tells which was meant.
    const twice = chosen.filter(
      ({ teamId, playerId }) =>
        (teamId === teamOne ? players2 : players1)[playerId] ||
        chosen.some((other) => other.teamId !== teamId && sameId(other.playerId, playerId)),
    );
    if (twice.length) {
      // Somebody chosen for both teams is in the list twice, but should be named once.
      const who = [...new Set(twice.map(({ name }) => name))].join(', ');
      this.messages.showError('Add Players', `Nobody can play for both teams: ${who}`);
    }
    // The others still join, so one wrong choice doesn't undo the rest.
    const joining = chosen.filter((player) => !twice.includes(player));
    if (joining.length) await this.live.change({ joining });
  }
}

/**
 * Turns names by id into the list that the dialogs take, in the order that `playersByName` gives.
 */
const listed = (players: PlayerNames): ListedPlayer[] =>
  playersByName(players).map((playerId) => ({ playerId, playerName: players[playerId]! }));
