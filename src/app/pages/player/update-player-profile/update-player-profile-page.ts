/*
 * Loads a profile into a form, lets the user edit it and writes it back as a whole record.
 * `answersOf` turns the service's record into form values and `updateOf` does the reverse; both
 * match roles and notifications by their position in the constant lists. `readProfile` serves the
 * first load and each save, and refreshes the fields that weren't edited. Whether the form belongs
 * to the user himself or to an admin decides what is allowed and whether the session's account is
 * updated too.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { applyWhen, form, FormField, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CollapsibleCard } from '../../../components/collapsible-card';
import { ChoiceField } from '../../../components/form/choice-field';
import { emailAddress } from '../../../components/form/email';
import { fillUntouched } from '../../../components/form/late-answers';
import { pastDay } from '../../../components/form/past-day';
import { SaveBar } from '../../../components/form/save-bar';
import { Segments } from '../../../components/form/segments';
import { SwitchRow } from '../../../components/form/switch-row';
import { TextField } from '../../../components/form/text-field';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { LabelText } from '../../../components/text/label-text';
import { isSet } from '../../../cricket/flag';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import { serviceDate, today } from '../../../records/dates';
import { failed, given, RequestFailure } from '../../../records/given';
import { sameId } from '../../../records/ids';
import type { PlayerProfileRecord, ProfileUpdateRecord } from '../../../records/players';
import { AuthProvider } from '../../../services/auth-provider';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { GENDERS } from '../genders';

/**
 * The form holds one boolean per entry, in this order. The code is what is compared with the
 * user's roles and sent back, so it must stay with its label.
 */
const ROLES = [
  { code: 1, label: 'League Admin' },
  { code: 2, label: 'Team Admin' },
  { code: 3, label: 'Team Scorer' },
  { code: 4, label: 'League Scorer' },
] as const;

/**
 * The names are keys in the loaded record as well as in the update, so renaming one changes what
 * is read and sent. The order ties them to the form's booleans.
 */
const NOTIFICATIONS = [
  { name: 'news', label: 'News Notification' },
  { name: 'articles', label: 'Articles Notification' },
  { name: 'documents', label: 'Documents Notification' },
  { name: 'scorecard', label: 'Scorecard Notification' },
  { name: 'album', label: 'Album Notification' },
  { name: 'comments', label: 'Comments Notification' },
  { name: 'weeklySummary', label: 'Weekly Summary' },
] as const;

/**
 * These texts are stored as they are, not just displayed. The bowling styles combine 2 arms with 4
 * styles into 8 entries, from 'Right Arm Medium' to 'Left Arm Leg Spin'.
 */
const SKILLS = {
  playingRole: ['Batsman', 'Bowler', 'All Rounder', 'Wicket Keeper'],
  battingStyle: ['Right Handed Batsman', 'Left Handed Batsman'],
  bowlingStyle: ['Right', 'Left'].flatMap((arm) =>
    ['Medium', 'Fast', 'Off Spin', 'Leg Spin'].map((style) => `${arm} Arm ${style}`),
  ),
};

/** A player changes his own profile, or an admin that of a player in his club. */
@Component({
  selector: 'app-update-player-profile-page',
  imports: [
    LabelText,
    ChoiceField,
    CollapsibleCard,
    FormField,
    IonButton,
    IonContent,
    PageHeader,
    SaveBar,
    Segments,
    StatusCard,
    SwitchRow,
    TextField,
  ],
  templateUrl: './update-player-profile-page.html',
  styleUrl: './update-player-profile-page.css',
})
export class UpdatePlayerProfilePage {
  protected readonly genders = GENDERS;
  protected readonly roles = ROLES;
  protected readonly notifications = NOTIFICATIONS;
  protected readonly playingRoles = choices(SKILLS.playingRole);
  protected readonly battingStyles = choices(SKILLS.battingStyle);
  protected readonly bowlingStyles = choices(SKILLS.bowlingStyle);
  protected readonly today = today();

  readonly playerId = input.required<number>();
  readonly clubId = input.required<number>();

  private readonly match = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly auth = inject(AuthProvider);
  private readonly pages = inject(Pages);

  /**
   * Besides giving the profile, a run fills the form, since `readProfile` does both.
   */
  protected readonly profile = new Load(
    () => this.readProfile(),
    'we are unable to load Player Details, please try again',
  ).follow();

  protected readonly isOwn = computed(() => sameId(this.auth.user().playerId, this.playerId()));
  /**
   * Also true without a session, so that `readProfile` asks such a user to log in instead of
   * telling him that the profile isn't his.
   */
  private readonly mayChange = computed(() => this.isOwn() || this.global.userAdmin() || !this.auth.isAuthenticated());
  /** Only the club's admins give roles. */
  protected readonly showRoles = computed(
    () => this.global.isGlobalUser() || this.auth.user().rolesMapping?.[`${this.clubId()}`]?.includes(1),
  );
  /** Many players have no account, because they never sign in. */
  protected readonly hasAccount = computed(() => !!this.profile.value()?.User?.userName);

  /**
   * An empty record gives a default for each field, so the form has its full shape before the
   * profile arrives.
   */
  private readonly formData = signal(answersOf({}));
  protected readonly form = form(this.formData, (profile) => {
    required(profile.firstName);
    required(profile.lastName);
    required(profile.gender);
    pastDay(profile.dateOfBirth);
    // The condition is read from signals, so the rules take effect when a profile with a user name
    // has loaded. A player without an account can be saved with a blank user name and email.
    applyWhen(
      profile,
      () => this.hasAccount(),
      (account) => {
        required(account.userName);
        required(account.email);
        emailAddress(account.email);
      },
    );
  });

  /** The favourite countries of the signed-in user, also when the profile is another player's. */
  protected readonly favourites = new Load(() => this.match.getUserFavouriteCountries()).follow();

  protected async favouriteTeamsModal() {
    // The countries are fetched before the dialog opens, because it gets them as its data.
    const countries = await this.match.getCricketCountries();
    if (!given(countries)) {
      this.messages.showError('Favourite Countries', 'Oops!!! Something went wrong, please try again');
      return;
    }
    const chosen = await this.pages.ask('FavouriteTeamsPage', { data: countries });
    // Undefined when the dialog was closed without an answer. An empty selection is still truthy,
    // so it goes on and is saved as ''.
    if (!chosen) return;
    // The ids are sent as one text: 4 and 9 become '4,9'.
    const save = () => this.match.saveUserFavouriteCountries(chosen.join(','));
    const isSaved = await this.changes.make('Favourite Countries', save, { done: 'Data Saved' });
    // Updates the shown favourites without another request. They follow the order of `countries`,
    // not the order in which they were chosen.
    if (isSaved) this.favourites.set(countries.filter(({ id }) => chosen.includes(id)));
  }

  protected readonly updateProfile = async () => {
    // `readProfile` first puts the current values into the fields that weren't edited, and
    // `formData` is read after that. If an admin changes only a role here while the player changes
    // his email elsewhere, the update contains the new role and the new email.
    const save = async () => {
      // The admin and the player may edit the profile at the same time, so only the fields that were changed here are
      // replaced.
      const now = await this.readProfile();
      // The failure is returned as the result of the save, so `make` gets it and nothing is
      // written over a profile that couldn't be read.
      if (failed(now)) return now;
      return this.match.updateUserPlayerProfile(updateOf(this.playerId(), this.formData(), now), this.clubId());
    };
    const isSaved = await this.changes.make('Update Profile', save, { done: 'Profile Updated Successfully' });
    // After a failure the page stays open with the entries.
    if (!isSaved) return;
    // Read after the save, so these are the values that were sent, including the refreshed ones.
    // The session uses shorter names for the first and last name.
    const { userName, email, firstName: fName, lastName: lName } = this.formData();
    if (this.isOwn()) await this.auth.changeAccount({ userName, email, fName, lName });
    this.pages.back();
  };

  /**
   * Without the account the form isn't shown, since saving would delete the account's data. Other users don't get the
   * account.
   */
  private async readProfile(): Promise<PlayerProfileRecord | RequestFailure> {
    // Both inputs are read before the first `await`: Angular still tracks them there, and the two
    // stay a pair even if an input changes later.
    const [clubId, playerId] = [this.clubId(), this.playerId()];
    // The reply and the check of `mayChange` below depend on who is signed in, so this must be
    // settled first.
    await this.auth.settled();
    const profile = await this.match.getPlayerProfileDetails(clubId, playerId);
    // A missing reply becomes a failure too, so callers have to tell apart just two outcomes.
    if (!given(profile)) return profile ?? new RequestFailure();
    if (!profile.User)
      return new RequestFailure(this.mayChange() ? 'Please Login' : 'You can only change your own profile');
    // Fields the user has already edited are left alone, so a slow reply or the reading before a
    // save doesn't undo his input.
    fillUntouched(this.form, answersOf(profile));
    return profile;
  }
}

/**
 * Missing parts of the record become blanks, and any gender other than 'M' becomes 'F'. The
 * password starts blank, and `updateOf` takes that as unchanged. The roles become booleans in the
 * order of ROLES: a user with the roles 1 and 4 gives true, false, false, true.
 */
function answersOf({ User, Player, Notifications = {} }: PlayerProfileRecord) {
  return {
    firstName: Player?.firstName ?? '',
    lastName: Player?.lastName ?? '',
    gender: Player?.gender === 'M' ? 'M' : 'F',
    // Some dates come with a time.
    dateOfBirth: Player?.dateOfBirth?.slice(0, 10) ?? '',
    playingRole: Player?.playingRole ?? '',
    battingStyle: Player?.battingStyle ?? '',
    bowlingStyle: Player?.bowlingStyle ?? '',
    userName: User?.userName ?? '',
    password: '',
    email: User?.email ?? '',
    roles: ROLES.map(({ code }) => !!User?.roles?.some((role) => sameId(role, code))),
    notifications: NOTIFICATIONS.map(({ name }) => isSet(Notifications[name])),
    isHidden: isSet(User?.playerProfileSearch),
  };
}

/**
 * Builds the full update from the form's answers and the record just read. The answers that need
 * converting are taken out by name; what remains in `texts` is sent as it is, so a new text field
 * in `answersOf` ends up in the update by itself.
 */
function updateOf(
  playerID: number,
  { roles, notifications, isHidden, password, dateOfBirth, ...texts }: ReturnType<typeof answersOf>,
  { User, Player }: PlayerProfileRecord,
): ProfileUpdateRecord {
  // Pairs each name with the boolean at the same position. If just the second and fourth are on,
  // `articles` and `scorecard` are 1 and the others 0.
  const flags = Object.fromEntries(NOTIFICATIONS.map(({ name }, i) => [name, notifications[i] ? 1 : 0]));
  // The skills stand after `...texts` in order to override it: a blank one keeps the stored value.
  // A blank password likewise keeps the one in the record. A date that was removed is sent as '',
  // but one that never existed as undefined. Roles keep their places, with 0 for those not given:
  // true, false, false, true becomes 1, 0, 0, 4.
  return {
    playerID,
    ...texts,
    playingRole: texts.playingRole || Player?.playingRole,
    battingStyle: texts.battingStyle || Player?.battingStyle,
    bowlingStyle: texts.bowlingStyle || Player?.bowlingStyle,
    // Empty when the date was removed.
    dateOfBirth: serviceDate(dateOfBirth) || (Player?.dateOfBirth ? '' : undefined),
    password: password || User?.password,
    roles: ROLES.map(({ code }, i) => (roles[i] ? code : 0)),
    ...(flags as Pick<ProfileUpdateRecord, (typeof NOTIFICATIONS)[number]['name']>),
    playerProfileSearch: isHidden ? 1 : 0,
  };
}

/**
 * The text is both the stored value and the label, so a new wording in SKILLS also changes what is
 * saved, and profiles with the old wording no longer match an option.
 */
function choices(texts: string[]) {
  return texts.map((text) => ({ value: text, label: text }));
}
