/*
 * Takes the details of a practice league, proves the phone number with a code, registers the
 * league and then logs the new user in. Each step starts the next one: `validateLeagueData` copies
 * the form to `league`, `sendOTP` requests the code and opens its entry, and `verifyOTP` checks it
 * before the league is saved. From the copy onwards the later steps read `league` and not the
 * form. A failed code or registration shows an error and leaves the user where he is, so that he
 * can try again.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, minLength, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { emailAddress } from '../../../components/form/email';
import { fillUntouched } from '../../../components/form/late-answers';
import { SaveBar } from '../../../components/form/save-bar';
import { SwitchRow } from '../../../components/form/switch-row';
import { TermsLinks } from '../../../components/form/terms-links';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { Messages } from '../../../navigation/messages';
import { Pages, stepsBack } from '../../../navigation/pages';
import { Unsaved } from '../../../navigation/unsaved';
import { failed, fieldsOf, given } from '../../../records/given';
import type { PracticeLeagueRegistrationRecord } from '../../../records/registration';
import { AuthProvider } from '../../../services/auth-provider';
import { CurrentClub } from '../../../services/current-club';
import { MatchProvider } from '../../../services/match-provider';
import { countryOf } from '../../../state/countries';
import { GlobalProvider } from '../../../state/global-provider';
import { countryChoices } from '../country-choices';

/** Registers a practice league, which can be used at once. The user has to enter a code that is sent to his phone. */
@Component({
  selector: 'app-register-practice-page',
  imports: [ChoiceField, FormField, IonButton, IonContent, PageHeader, SaveBar, SwitchRow, TermsLinks, TextField],
  templateUrl: './register-practice-page.html',
})
export class RegisterPracticePage {
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly match = inject(MatchProvider);
  private readonly auth = inject(AuthProvider);
  private readonly club = inject(CurrentClub);
  private readonly pages = inject(Pages);
  private readonly unsaved = inject(Unsaved);

  protected readonly countries = countryChoices();

  private readonly formData = signal({
    leagueName: '',
    fullName: '',
    email: '',
    password: '',
    country: '',
    phone: '',
    privacy: false,
  });
  /**
   * `required` counts false as empty, so the form is valid only when the privacy switch is on. The
   * minimum of 6 characters for the phone includes a dial code that was filled in.
   */
  protected readonly form = form(this.formData, (league) => {
    required(league.leagueName);
    required(league.fullName);
    required(league.email);
    emailAddress(league.email);
    required(league.password);
    required(league.country);
    required(league.phone);
    minLength(league.phone, 6);
    required(league.privacy);
  });
  /**
   * The form doesn't ask for city and state. They come from `getCurrentLocation` and stay empty
   * when no known country is found.
   */
  private city = '';
  private state = '';

  protected readonly showVerifyOTP = signal(false);
  protected readonly codeForm = form(signal(''), (code) => required(code));
  /**
   * Belongs to the code that was sent last; `confirmPhoneCode` needs it together with what the
   * user typed.
   */
  private verificationId = '';
  /**
   * True when the code was accepted. A code can be used once, so after a failure the next tap only saves the league.
   */
  private isProven = false;
  /** The form's contents at the moment when the code was sent. */
  private league!: PracticeLeagueRegistrationRecord;

  constructor() {
    stepsBack(this.showVerifyOTP, this.backToForm);
    // Not awaited, so the form can be filled in while the location is looked up.
    void this.getCurrentLocation();
  }

  /**
   * Replaces the whole phone number, not just its beginning. The code must be one that `countryOf`
   * knows, otherwise reading `dial_code` throws.
   */
  protected getCountryDialCode(code: string) {
    this.form.phone().value.set(countryOf(code)!.dial_code);
  }

  /**
   * Builds the record once, so the number that gets the code is also the number that is
   * registered. A location that arrives after this moment no longer gets into the record.
   */
  protected readonly validateLeagueData = async () => {
    const { leagueName, fullName, email, password, country, phone } = this.formData();
    this.league = {
      name: leagueName,
      country,
      city: this.city,
      state: this.state,
      phone,
      about: `FullName:${fullName}`,
      email,
      password,
    };
    await this.sendOTP();
  };

  /**
   * Needs `league`, so `validateLeagueData` has to run first. It can be called again for another
   * code, which then goes to the same number.
   */
  protected async sendOTP() {
    const { verificationId, error } = fieldsOf(await this.match.sendPhoneCode(this.league.phone));
    // A missing id counts as failure, whatever the reason. The id and the state of an earlier code
    // are left as they were.
    if (!verificationId) {
      this.messages.showError('Send OTP Error', error);
      return;
    }
    this.verificationId = verificationId;
    // A new code has to be confirmed again, even when an earlier one was accepted.
    this.isProven = false;
    // Clears the entry along with its touched and dirty marks, so a code typed earlier isn't
    // offered for the new id.
    this.codeForm().reset('');
    await this.messages.tell('OTP Verification', 'Please enter the OTP you received on your mobile', 'Okay');
    this.showVerifyOTP.set(true);
  }

  protected readonly backToForm = () => this.showVerifyOTP.set(false);

  protected readonly verifyOTP = async () => {
    // After an accepted code and a failed registration, the next tap skips this block and goes
    // straight to `registerLeague`.
    if (!this.isProven) {
      const answer = await this.match.confirmPhoneCode(this.verificationId, this.codeForm().value());
      const { confirmed, error } = fieldsOf(answer);
      if (!confirmed) {
        this.messages.showError('OTP Verification', error);
        return;
      }
      this.isProven = true;
    }
    await this.registerLeague();
  };

  private async getCurrentLocation() {
    const { countryCode, city, regionName } = fieldsOf(await this.match.getCurrentLocation());
    const country = countryCode && countryOf(countryCode);
    // Without a known country the city and state are dropped too, so the record never gets a place
    // without this check.
    if (!country) return;
    this.city = city ?? '';
    this.state = regionName ?? '';
    // The user has chosen a country himself. Filling in now could put the dial code of the place
    // where he is beside another country.
    if (this.form.country().dirty()) return;
    fillUntouched(this.form, { country: country.code, phone: country.dial_code });
  }

  private async registerLeague() {
    const hide = this.messages.presentLoading('Registering League...');
    const registered = await this.match.setRegisterDataPractice(this.league);
    // Comes before the check of the result, so the loading message is gone in both cases before an
    // error or the success is shown.
    hide();
    if (failed(registered)) {
      this.messages.showError('Oops!!!', registered.reason);
      return;
    }
    this.unsaved.saved();
    await this.messages.tell('Registered Successfully!', undefined, 'Okay');
    await this.loginUser();
  }

  /**
   * Uses the email and password that were just registered. When the login gives no user, the
   * registration still stands, so the user goes to the home page without an error.
   */
  private async loginUser() {
    const { name, email, password } = this.league;
    const hide = this.messages.presentLoading('Logging In...');
    const user = await this.auth.getLoginData(email, password);
    hide();
    if (!given(user)) return this.pages.setRoot('HomePage');
    // The session is opened before any page or club is, so what opens next already belongs to the
    // new user.
    this.auth.openSession(user);
    const clubId = this.auth.playersClub(user);
    // A league's own app can't open another league.
    return clubId && !this.global.isCustomApp
      ? this.club.openClub({ clubId, name, isAcademy: false })
      : this.pages.setRoot('OverviewPage');
  }
}
