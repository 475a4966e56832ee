/*
 * Collects the data of a new player in a signal form and sends it as one registration record. The
 * series and the team are signals beside the form: the series decides which teams are loaded, and
 * changing it clears the team. After a successful registration the form is emptied and the new
 * player's page opens, provided the reply has his id.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { emailAddress } from '../../../components/form/email';
import { pastDay } from '../../../components/form/past-day';
import { SaveBar } from '../../../components/form/save-bar';
import { Segments } from '../../../components/form/segments';
import { SwitchRow } from '../../../components/form/switch-row';
import { TermsLinks } from '../../../components/form/terms-links';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { Pages } from '../../../navigation/pages';
import { serviceDate, today } from '../../../records/dates';
import type { PlayerRegistrationRecord } from '../../../records/players';
import { Changes } from '../../../services/changes';
import { ClubSeries } from '../../../services/club-series';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { GENDERS } from '../genders';

/**
 * Both the first value of the form and the value it is reset to, so it must not be mutated. The
 * gender may be blank here, although the record doesn't allow it, so that `required` can tell that
 * none was chosen.
 */
const NOBODY = {
  firstName: '',
  lastName: '',
  gender: '' as PlayerRegistrationRecord['gender'] | '',
  password: '',
  email: '',
  dateOfBirth: '',
  phoneNumber: '',
};

/** Registers a new player. An admin does this, or the player himself where the club allows it. */
@Component({
  selector: 'app-register-player-page',
  imports: [ChoiceField, FormField, IonContent, PageHeader, SaveBar, Segments, SwitchRow, TermsLinks, TextField],
  template: `
    <ion-header heading="Register Player" />
    <ion-content>
      <div class="card fields">
        <app-field class="half" label="First Name:" autocomplete="off" [formField]="form.firstName" />
        <app-field class="half" label="Last Name:" autocomplete="off" [formField]="form.lastName" />
        <app-segments label="Gender:" [options]="genders" [formField]="form.gender" />
        <app-field label="Password:" type="password" autocomplete="new-password" [formField]="form.password" />
        <app-field label="Email:" type="email" autocomplete="off" [formField]="form.email" />
        <p class="small quiet">The email is also the user name.</p>
        <app-field class="half" label="Date of Birth:" type="date" [latest]="today" [formField]="form.dateOfBirth" />
        <app-field class="half" label="Phone Number:" type="tel" autocomplete="off" [formField]="form.phoneNumber" />
        <app-choice label="Series :" placeholder="Select Series" [options]="allSeries()" [(value)]="series" />
        <app-choice label="Team :" placeholder="Select Team" [options]="teams()" [(value)]="team" />
        <app-switch label="Terms and Conditions" />
        <app-terms-links />
        @if (!global.userAdmin()) {
          <p class="quiet">New players can play as soon as the league's admin has approved them.</p>
        }
      </div>
    </ion-content>
    <app-save-bar cancelText="" [form]="form" [save]="updateProfile" />
  `,
})
export class RegisterPlayerPage {
  protected readonly genders = GENDERS;
  protected readonly today = today();
  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  protected readonly global = inject(GlobalProvider);
  private readonly pages = inject(Pages);
  private readonly clubSeries = inject(ClubSeries);

  private readonly formData = signal(NOBODY);
  /**
   * Phone number and date of birth aren't required. When they are left alone, `updateProfile`
   * sends them as undefined.
   */
  protected readonly form = form(this.formData, (player) => {
    required(player.firstName);
    required(player.lastName);
    required(player.gender);
    required(player.password);
    required(player.email);
    emailAddress(player.email);
    pastDay(player.dateOfBirth);
  });

  /**
   * Undefined until the user chooses, whereas 0 is the value of the "Select Series" entry. It
   * isn't part of `formData`, so resetting the form doesn't touch it.
   */
  protected readonly series = signal<number | undefined>(undefined);
  /**
   * The first entry is there even before the club's series have arrived, so the list isn't empty.
   */
  protected readonly allSeries = computed(() => [
    { value: 0, label: 'Select Series' },
    ...this.clubSeries.all().map(({ leagueId, name }) => ({ value: leagueId, label: name })),
  ]);
  /** A team of the selected series. */
  protected readonly team = linkedSignal<number | undefined, number | undefined>({
    source: this.series,
    // Any change of the series drops the team, so a team can't be sent with a series it was not
    // chosen for. With series 5 and team 12, a change to series 6 makes the team undefined.
    computation: () => undefined,
  });
  private readonly teamList = new Load(async () => {
    // Read before anything is awaited, because Angular doesn't track signals that are read after
    // an `await`.
    const series = this.series();
    // Without a series no request is made, and `teams` then offers just its first entry.
    return series === undefined ? undefined : this.match.getTeams(series);
  }).follow();
  protected readonly teams = computed(() => [
    { value: 0, label: 'Select Team' },
    ...(this.teamList.value() ?? []).map(({ teamId, teamName }) => ({ value: teamId, label: teamName })),
  ]);

  constructor() {
    // The list that the app has may lack a new series.
    void this.clubSeries.list.join();
  }

  /**
   * A field with an arrow function, since the template hands it to the save bar, which calls it
   * later without this object.
   */
  protected readonly updateProfile = async () => {
    const { firstName, lastName, gender, email, password, dateOfBirth, phoneNumber } = this.formData();
    // Taken before the request, so the profile opens in the club that was current when the user
    // saved, even if it changes meanwhile.
    const clubId = this.global.curClubId();
    // The form's blanks are turned into what the record accepts: a blank gender becomes 'F' and a
    // blank date undefined. The phone number goes along only when its field was edited, so an
    // untouched field sends undefined, while a number typed and deleted again sends ''.
    const player = {
      playerId: 0,
      firstName,
      lastName,
      gender: gender || 'F',
      email,
      password,
      teamId: this.team(),
      series: this.series(),
      dateOfBirth: serviceDate(dateOfBirth) || undefined,
      phoneNo: this.form.phoneNumber().dirty() ? phoneNumber : undefined,
      isActive: '1',
    } as const;
    // The request is wrapped in a function, so `make` decides when it starts and can report its
    // outcome.
    const registered = await this.changes.make('Register Player', () => this.match.registerPlayer(player), {
      done: 'Player Registered Successfully',
    });
    // After a failure the form keeps its entries, so the user can save again without retyping.
    if (!registered) return;
    // The next user of this page, perhaps on the same phone, is another player.
    this.form().reset(NOBODY);
    // The form is already empty at this point, so the user finds it blank when he comes back.
    // Without an id in the reply no page can be opened, and he stays here.
    if (registered.playerId) await this.pages.push('PlayerDetailsPage', { playerId: registered.playerId, clubId });
  };
}
