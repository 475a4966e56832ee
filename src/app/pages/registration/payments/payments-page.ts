/*
 * Shows the registration form of an academy and sends a payment request when the user saves. The
 * form is described by data: `field` makes an object with a label, a type and a signal, and the
 * template draws an input for each and binds it to that signal. What the user enters serves to
 * tell the save bar that there is something unsaved.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import type { PaymentTransactionRecord } from '../../../records/registration';
import { MatchProvider } from '../../../services/match-provider';
import { SETTINGS } from '../../../settings/settings';
import { countryChoices } from '../country-choices';

/** Payments are only a test so far, so this address is always sent, whatever the form contains. */
const TEST_PAYMENT: PaymentTransactionRecord = {
  currencyCode: 'INR',
  totalAmount: '1000',
  redirectionUrl: 'NA',
  packageCode: 'NA',
  chargeAmount: '800',
  payClubId: '6265',
  payerId: '12345',
  payType: 'NA',
  clientRefId: '1243432423',
  channel: 'MOBILE',
  channelType: 'ANDROID',
  channelVersion: '1.1',
  ip: SETTINGS.testPayer.ip,
  fName: 'test',
  lName: 'Transaction',
  email: SETTINGS.testPayer.email,
  teamCount: '10',
  mobile: SETTINGS.testPayer.mobile,
  isAcademy: 1,
  paymentRequest: 'check',
};

/** Pays for the plan of an academy. */
@Component({
  selector: 'app-payments-page',
  imports: [ChoiceField, IonContent, PageHeader, SaveBar, TextField],
  template: `
    <ion-header heading="Register Academy" />
    <ion-content>
      <div class="card">
        <h2 class="card-head">Register Academy</h2>
        <div class="fields">
          @for (field of about; track field) {
            <app-field [label]="field.label" [type]="field.type" [required]="true" [(value)]="field.value" />
          }
          <app-choice label="Country:" [options]="countries()" [required]="true" [(value)]="country" />
          @for (field of place; track field) {
            <app-field [label]="field.label" [type]="field.type" [required]="true" [(value)]="field.value" />
          }
          <app-field label="Monthly Package Cost:" type="number" [disabled]="true" value="" />
          <label class="terms">
            <input type="checkbox" />
            <span>
              <span class="mark" aria-hidden="true">* </span>Accept our
              <a [href]="termsURL" target="_new" rel="noopener">Terms & Conditions</a> and
              <a [href]="privacyURL" target="_new" rel="noopener">Privacy Policy</a>
            </span>
          </label>
        </div>
      </div>
    </ion-content>
    <app-save-bar [save]="savePaymentDetails" [unsaved]="isFilled()" />
  `,
  styles: `
    .terms {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: var(--control);
      line-height: 2;
    }
    input {
      flex: none;
      width: 24px;
      height: 24px;
      margin: 0;
      accent-color: var(--brand-strong);
    }
    .mark {
      color: var(--bad);
    }
  `,
})
export class PaymentsPage {
  private readonly match = inject(MatchProvider);

  /**
   * Both links are built on the configured `resourceUrl`, so they change along with that setting.
   */
  protected readonly termsURL = `${SETTINGS.resourceUrl}/terms.do`;
  protected readonly privacyURL = `${SETTINGS.resourceUrl}/privacy.do`;
  /**
   * Has to be called while the page is constructed, because `countryChoices` uses `inject`. It
   * also starts the loading of the countries without waiting, so the list can fill in after the
   * form is shown.
   */
  protected readonly countries = countryChoices();

  /**
   * The order here is the order on the screen. The fields are split into `about` and `place`
   * because the country, a choice and not a text field, stands between them. The template tracks
   * the objects themselves, so they are made once and kept for the life of the page.
   */
  protected readonly about = [
    field('Academy Name'),
    field('First Name:'),
    field('Last Name:'),
    field('Email:'),
    field('Phone:'),
    field('Address:'),
  ];
  protected readonly country = signal('');
  protected readonly place = [
    field('State:'),
    field('City / Town :'),
    field('ZipCode / PinCode:', 'number'),
    field('Approx. No. of Teams:', 'number'),
  ];

  /**
   * One filled field is enough: a city alone makes this true. The country isn't read here.
   */
  protected readonly isFilled = computed(() => [...this.about, ...this.place].some(({ value }) => value()));

  /**
   * An arrow function, so `this` is still the page when the save bar calls it.
   */
  protected readonly savePaymentDetails = () => this.match.savePaymentDetails(TEST_PAYMENT);
}

/**
 * Each call makes its own signal, so fields don't share a value. The class above can use this
 * constant because its fields are set when a page is created, after the whole module has run; a
 * call at the top level above this line would throw.
 */
const field = (label: string, type: 'text' | 'number' = 'text') => ({ label, type, value: signal('') });
