/*
 * Collects the players, captains and overs of both teams for a fixture and sends them as a new
 * match to score. The set-up loaded from the service feeds two MatchSide objects, which hold the
 * entries of their teams, while this page holds the overs. A draft reads all entries as one value
 * and can put them back. On saving, the page first refuses a player who is in both teams, then
 * looks whether the fixture is already set up, and sends the entries last.
 */
import { Component, computed, type ElementRef, inject, input, linkedSignal, signal, viewChildren } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addCircleOutline } from 'ionicons/icons';
import { type Fact, Facts } from '../../../components/facts';
import { ChoiceField } from '../../../components/form/choice-field';
import { Draft } from '../../../components/form/draft';
import { numbers } from '../../../components/form/number-choices';
import { SaveBar } from '../../../components/form/save-bar';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { NewPlayers } from '../../../components/players/new-players';
import { PlayerTicks } from '../../../components/players/player-ticks';
import { LabelText } from '../../../components/text/label-text';
import { getMatchType, getSeriesType } from '../../../cricket/series';
import type { Choice } from '../../../navigation/messages';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { fieldsOf, RequestFailure } from '../../../records/given';
import { type Id, sameId } from '../../../records/ids';
import { toldApart } from '../../../records/players';
import type { ScoringMatchRecord } from '../../../records/scoring';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { ELEVEN, MatchSide, playerInBoth, type SideEntries } from './match-side';

/** What a scorer has entered; the overs only when he has changed them. */
interface Entered {
  /**
   * The position names the team, so a team without entries needs its null: [null, entries] belongs
   * to team 2.
   */
  sides: (SideEntries | null)[];
  overs?: Id;
}

const TAKEN = 'This match has been set up on another phone meanwhile. You find it under "Live Scoring".';

/** Sets a fixture up for scoring: players, captains and overs. */
@Component({
  selector: 'app-create-match-page',
  imports: [
    ChoiceField,
    Facts,
    IonButton,
    IonContent,
    IonIcon,
    LabelText,
    PageHeader,
    PlayerTicks,
    SaveBar,
    StatusCard,
  ],
  templateUrl: './create-match-page.html',
  styleUrl: './create-match-page.css',
})
export class CreateMatchPage {
  protected readonly icons = { addCircleOutline };
  protected readonly eleven = ELEVEN;
  readonly match = input.required<ScoringMatchRecord>();

  protected readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly matches = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly newPlayers = inject(NewPlayers);
  private readonly pages = inject(Pages);

  protected readonly continueToCreateMatch = signal(false);
  protected readonly continue = () => this.continueToCreateMatch.set(true);

  protected readonly facts = computed((): Fact[] => {
    const match = this.match();
    // An umpire without a name is shown by the other field, and one with neither is dropped, so no
    // stray comma remains.
    const umpires = [match.umpire1Name || match.umpire1, match.umpire2Name || match.umpire2];
    return [
      ['Series', match.leagueName],
      ['Match Type', getMatchType(match.matchType)],
      ['Match Date', match.date],
      ['Match Time', match.time],
      ['Ground', match.location],
      ['Umpires', umpires.filter(Boolean).join(', ')],
      ['Series Type', getSeriesType(match.seriesType)],
      ['Fixture Id', match.fixtureId],
    ];
  });
  protected readonly testMatch = computed(() => this.match().seriesType === 'Test');

  /** Loaded at the same time as the facts of the match. */
  protected readonly setup = new Load(
    () => this.matches.getSetupLiveScoringTeams(this.match().fixtureId),
    'we are unable to load LiveScoring Teams, please try again',
  ).follow();
  /**
   * The order matters: index 0 is team 1 in the draft and when club players are added.
   */
  protected readonly sides = [
    new MatchSide(this.setup.value, 'team1'),
    new MatchSide(this.setup.value, 'team2'),
  ] as const;
  /** The service gets the chosen number as a text. */
  protected readonly oversArray = numbers(1, 100).map((overs): Choice<Id> => ({
    label: `${overs}`,
    value: `${overs}`,
  }));
  /**
   * Missing or zero overs in the set-up count as 20.
   */
  private readonly usualOvers = computed(() => this.setup.value()?.maxOvers || 20);
  /**
   * Can be changed by the user, but falls back to the usual overs whenever those change, for
   * instance from 20 to 50 when the set-up arrives.
   */
  protected readonly gameOvers = linkedSignal<Id>(() => this.usualOvers());

  /** Undefined while nothing has been entered. */
  protected readonly entered = computed((): Entered | undefined => {
    const sides = this.sides.map((side) => side.entered() ?? null);
    // The choices are texts and the fallback is a number, so "20" and 20 are compared as ids and
    // not with ===.
    const overs = sameId(this.gameOvers(), this.usualOvers()) ? undefined : this.gameOvers();
    return overs || sides.some(Boolean) ? { sides, overs } : undefined;
  });
  /**
   * The key exists once the set-up is loaded. Restoring needs the squads by then, because
   * MatchSide.restore leaves out chosen players whom it can't find in its lists.
   */
  protected readonly draft = new Draft<Entered>(
    {
      read: this.entered,
      // Parts that were not entered are skipped, so they don't overwrite what the page holds now.
      restore: ({ sides, overs }) => {
        for (const [i, side] of sides.entries()) if (side) this.sides[i]?.restore(side);
        if (overs) this.gameOvers.set(overs);
      },
    },
    () => this.setup.value() && `match-${this.match().fixtureId}`,
  );

  private readonly teams = viewChildren<ElementRef<HTMLElement>>('team');

  protected show(side: number): void {
    this.teams()[side]?.nativeElement.scrollIntoView({ behavior: 'smooth' });
  }

  /** The team's usual captain is filled in, so the list tells when he isn't among the chosen players. */
  protected captains(side: MatchSide): Choice<Id | undefined>[] {
    // Object keys are texts, but looking up names[id] works for numeric ids as well.
    const names = toldApart(Object.fromEntries(side.players().map(({ id, name }) => [id, name])));
    // While nobody is chosen, nobody is marked. With 4 and 7 chosen, player 9 gets the addition
    // "(not selected)".
    const isLeftOut = (id: Id) => side.chosen().length > 0 && !side.chosen().includes(id);
    return side.players().map(({ id }) => ({
      label: isLeftOut(id) ? `${names[id]!} (not selected)` : names[id]!,
      value: id,
    }));
  }

  /**
   * Receives the whole list of ticks and turns it into a single toggle, so that the rules of
   * MatchSide about full teams and removed players apply.
   */
  protected async selectPlayers(side: MatchSide, wanted: readonly Id[]): Promise<void> {
    const chosen = side.chosen();
    // Finds the first id that is in just one of the lists. With 3 and 5 chosen, wanted 3, 5, 8
    // gives 8, and wanted 3 gives 5.
    const changed = [...wanted, ...chosen].find((id) => wanted.includes(id) !== chosen.includes(id));
    if (changed === undefined) return;
    const typedIn = side.newPlayers().find(({ newPlayerId }) => newPlayerId === changed);
    // Unticking a typed-in player deletes his entry altogether, hence the question first. Squad
    // and club players are toggled without one.
    if (!typedIn || (await this.newPlayers.mayRemove(typedIn))) side.toggle(changed);
    // The player stays in the team, and the message says so.
    else side.chosen.update((all) => [...all]);
  }

  protected async addNewPlayer(side: MatchSide): Promise<void> {
    const player = await this.newPlayers.ask();
    // The new player is chosen at once, even when eleven already are.
    if (player) side.addNewPlayer(player);
  }

  protected async actionAddPlayersFromClub(): Promise<void> {
    // Needs a loaded set-up, since the ids and names of the teams come from it.
    const { team1, team2, team1Name, team2Name } = this.setup.value()!;
    const teamsData = { team1Name, team2Name, team1Id: team1, team2Id: team2 };
    const found = await this.pages.ask('ScoringAddPlayersClubPage', { teamsData });
    if (!found) return;
    // A team whose captain has chosen its players ignores these additions, and players already
    // chosen are not added twice.
    this.sides[0].addClubPlayers(found.team1Players);
    this.sides[1].addClubPlayers(found.team2Players);
  }

  /** True once this set-up was sent. Then the user's own match may be this one, and only the reply was lost. */
  private isSent = false;

  /** When this is sent again after a failure, the service makes no second match: it delivers the first one. */
  protected readonly createMatch = async (): Promise<void> => {
    const setup = this.setup.value();
    if (!setup) {
      this.messages.showError('Oops!!!', 'Unable to load data, Please try again later.');
      return;
    }
    const [one, two] = this.sides;
    // When one team was fixed by its captain, the player can still be taken out of the other. When
    // both were, this finds nobody and the set-up goes on.
    const inBoth = playerInBoth(one, two);
    if (inBoth) {
      this.messages.showError('Create Match', `${inBoth.name} is in both teams. Please take them out of one.`);
      return;
    }
    const { fixtureId } = this.match();
    // Gathered once, before anything is sent. Typed-in players travel in lists of their own,
    // because ids() leaves them out of the chosen ones.
    const teams = {
      team1Id: setup.team1,
      team2Id: setup.team2,
      team1Captain: one.captain(),
      team2Captain: two.captain(),
      team1Players: one.ids(),
      team2Players: two.ids(),
      overs: this.gameOvers(),
      team1NewPlayers: [...one.newPlayers()],
      team2NewPlayers: [...two.newPlayers()],
    };
    // The look for an existing match belongs to the sending, so it is repeated with each attempt
    // and uses fresh lists. Lists absent from the reply count as empty.
    const create = async () => {
      // The service would answer with the match that somebody else has set up, and drop these entries.
      const { myMatches = [], otherInprogressMatches = [] } = fieldsOf(await this.matches.getScoringMatches());
      // Suppose the first attempt for fixture 12 succeeded but its reply was lost. The next one
      // finds that match among the user's own, and must not take it for somebody else's.
      const others = this.isSent ? otherInprogressMatches : [...myMatches, ...otherInprogressMatches];
      // The user's own matches may be there before they are set up.
      const isTaken = others.some((match) => match.fixtureId === fixtureId && match.matchID > 0);
      // Returned as a failed request, so nothing is sent and isSent keeps its value.
      if (isTaken) return new RequestFailure(TAKEN);
      // Set before the request goes out, because a lost reply gives no later chance to learn that
      // it arrived.
      this.isSent = true;
      return this.matches.setLiveScoringTeams(teams, fixtureId);
    };
    // After a failure or a refusal the page stays with all its entries, ready for another attempt.
    if (await this.changes.make('Create Match', create)) await this.pages.setRoot('LiveScoringPage');
  };
}
