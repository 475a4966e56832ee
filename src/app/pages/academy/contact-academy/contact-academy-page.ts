/*
 * Shows the academy's details and sends a message to the academy on the user's behalf. The details
 * come from one load, which the computed rows turn into a table. What the user types lives in a
 * single signal that the form validates and contactAcademy reads. Phone numbers pass through the
 * same shortening when they are checked and when they are sent, so a number that passes is the
 * number that goes out. The outcome of a message is kept as text in errorMessage, from which
 * isSent is derived.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { form, FormField, required, validate } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { type Fact, Facts } from '../../../components/facts';
import { isEmail } from '../../../components/form/email';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { describeDevice } from '../../../device/device-facts';
import { Messages } from '../../../navigation/messages';
import { failed } from '../../../records/given';
import { nameOf } from '../../../records/players';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { encode } from '../../../services/request';
import { SETTINGS } from '../../../settings/settings';
import { GlobalProvider } from '../../../state/global-provider';
import { OFFLINE, UNKNOWN } from '../../../state/load';
import { academyInfo } from '../academy-info';

/**
 * Doubles as the mark of success: isSent compares errorMessage with this very text.
 */
const THANKS = 'Thank You For Contacting Us!';

/**
 * One object for two rules, so a missing and a malformed address show the same words.
 */
const NO_EMAIL = { kind: 'wrong', message: 'valid email required' };
const NO_PHONE = { kind: 'wrong', message: 'valid phone number required' };
const LONG_PHONE = { kind: 'wrong', message: `${NO_PHONE.message}: 10 digits at most` };

/** The service takes ten characters. Blanks aren't needed, nor is the 0 before a number of ten digits. */
const shortPhone = (phone: string) => phone.replaceAll(' ', '').replace(/^0(?=\d{10}$)/, '');

/** The academy's address, and a form for a message to it. */
@Component({
  selector: 'app-contact-academy-page',
  imports: [Facts, FormField, IonContent, PageHeader, SaveBar, StatusCard, TextField],
  templateUrl: './contact-academy-page.html',
  styleUrl: './contact-academy-page.css',
})
export class ContactAcademyPage {
  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly match = inject(MatchProvider);
  /**
   * Read once, when the page is created; a later change of user doesn't reach the form. It has to
   * stand above contactForm, whose first values are taken from it.
   */
  private readonly user = inject(AuthProvider).user();

  protected readonly academyDetails = academyInfo();
  /**
   * Until the details have loaded, the empty object leaves every value undefined, and only the row
   * for the name remains.
   */
  protected readonly rows = computed(() => {
    const { name, address, city, state, country, zipcode, phone, email } = this.academyDetails.value() ?? {};
    const rows: Fact[] = [
      ['Name:', name],
      ['Address:', address],
      ['City:', city],
      ['State:', state],
      ['Country:', country],
      ['Zipcode:', zipcode],
      ['Phone:', phone],
      ['Email:', email],
    ];
    return rows.filter(([label, value]) => value || label === 'Name:');
  });

  /** The result of the last message. */
  protected readonly errorMessage = signal('');
  protected readonly isSent = computed(() => this.errorMessage() === THANKS);

  /**
   * The fields start as empty strings, never undefined. Name and email are filled in only for a
   * user with an id.
   */
  private readonly contactForm = signal({
    name: this.user.userId ? nameOf(this.user) : '',
    email: (this.user.userId && this.user.email) || '',
    phone: '',
    location: '',
    state: '',
    message: '',
  });
  protected readonly form = form(this.contactForm, (contact) => {
    required(contact.name, { message: 'name required' });
    required(contact.email, { error: NO_EMAIL });
    validate(contact.email, ({ value }) => (isEmail(value()) ? undefined : NO_EMAIL));
    required(contact.phone, { error: NO_PHONE });
    // Counts what is left after shortening: "0 98765 43210" becomes 9876543210, ten characters,
    // and passes. An entry of nothing but blanks shrinks to length 0 and gets NO_PHONE, although
    // the field itself isn't empty.
    validate(contact.phone, ({ value }) => {
      const { length } = shortPhone(value());
      return length > 10 ? LONG_PHONE : length ? undefined : NO_PHONE;
    });
    required(contact.location, { message: 'location required' });
    required(contact.state, { message: 'state required' });
    required(contact.message);
  });
  /**
   * Asks only whether each field has some text, not whether the text is valid.
   */
  protected readonly isFilled = computed(() => Object.values(this.contactForm()).every((text) => text));

  constructor() {
    // These two fields show from the beginning that they are required.
    this.form.email().markAsTouched();
    this.form.phone().markAsTouched();
  }

  protected readonly contactAcademy = async () => {
    // Taken before the wait for the device's description, so typing in the meantime doesn't change
    // what is sent.
    const { name, email, phone, location, state, message } = this.contactForm();
    const text = `${message} -- Location: ${location} -- State: ${state}${await describeDevice()}`;
    const purpose = `App-Contact-academy -- Velmora Version : ${SETTINGS.apiVersion}`;
    // Text and subject are encoded separately, so that the "&purpose=" between them stays as it is
    // and starts a key of its own.
    const reply = await this.match.contactAcademy({
      name: encode(name),
      email: encode(email),
      phone: encode(shortPhone(phone)),
      // The message contains the key for the subject, because the request has none.
      message: `${encode(text)}&purpose=${encode(purpose)}`,
    });
    if (reply === 'success') {
      this.messages.showToast(THANKS);
      this.errorMessage.set(THANKS);
      // Keeps the sender's details for another message and empties only the message, which makes
      // isFilled false again. The reset also clears the touched marks.
      this.form().reset({ ...this.contactForm(), message: '' });
      return;
    }
    // Both must hold: a request that failed while the network is there counts as unknown, and so
    // does an answer other than "success".
    const isOffline = failed(reply) && !this.global.isNetworkConnected();
    this.errorMessage.set((isOffline ? OFFLINE : UNKNOWN).reason);
    const reason = isOffline ? OFFLINE.reason : 'we are unable to send email';
    this.messages.showError('Oops!!!', `${reason}, please try again`);
  };
}
