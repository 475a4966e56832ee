/*
 * Leads through a registration in three cards, for the organisation, the place and the consent,
 * and sends the answers from the last one. Choosing a user type opens the first card; after that
 * `next` and `back` move through `CARDS` by way of `turnTo`. The signal `cards` holds what is
 * open, and its last entry is the current card, which decides what the buttons do. Success leads
 * to the home page, while a failure keeps the page and its answers.
 */
import { NgTemplateOutlet } from '@angular/common';
import { LabelText } from '../../../components/text/label-text';
import { Component, computed, effect, inject, signal, viewChild } from '@angular/core';
import { type FieldTree, form, FormField, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { emailAddress } from '../../../components/form/email';
import { SaveBar } from '../../../components/form/save-bar';
import { SwitchRow } from '../../../components/form/switch-row';
import { TermsLinks } from '../../../components/form/terms-links';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { Row } from '../../../components/row';
import { Messages } from '../../../navigation/messages';
import { Pages, stepsBack } from '../../../navigation/pages';
import { Unsaved } from '../../../navigation/unsaved';
import { failed } from '../../../records/given';
import { MatchProvider } from '../../../services/match-provider';
import { countryChoices } from '../country-choices';

/** The cards of the form, in their order. */
const CARDS = ['organisation', 'place', 'consent'] as const;
/**
 * The union of the names in `CARDS`, so a card added there is known to the type as well.
 */
type Card = (typeof CARDS)[number];

/**
 * The groups bear the names of the cards, so each card has its own part of the form and can be
 * checked alone, as `back` does with `organisation`. In `consent`, the names of the first four
 * switches are also the words that are sent as interests.
 */
const EMPTY = {
  organisation: { name: '', firstName: '', lastName: '', email: '', phone: '' },
  place: { address: '', country: '', state: '', city: '', zipCode: '', numberOfTeams: '', seasonsDate: '' },
  consent: { league: false, live: false, custom: false, liveStream: false, privacy: false },
};

/** Registers a tournament, league or academy. */
@Component({
  selector: 'app-register-page',
  imports: [
    LabelText,
    ChoiceField,
    FormField,
    IonContent,
    NgTemplateOutlet,
    PageHeader,
    Row,
    SaveBar,
    SwitchRow,
    TermsLinks,
    TextField,
  ],
  templateUrl: './register-page.html',
  styles: `
    .faults {
      font-weight: 600;
      color: var(--bad);
    }
    fieldset {
      min-width: 0;
      margin: 0;
      padding: 0 0 8px;
      border: 0;
      border-bottom: 1px solid var(--rule);
    }
    legend {
      padding: 0;
      color: var(--quiet);
    }
  `,
})
export class RegisterPage {
  private readonly messages = inject(Messages);
  private readonly match = inject(MatchProvider);
  private readonly pages = inject(Pages);
  private readonly unsaved = inject(Unsaved);
  private readonly content = viewChild.required(IonContent);

  protected readonly userTypes = [
    { value: 'Tournament', label: 'Tournament Organizer' },
    { value: 'League', label: 'League Administrator' },
    { value: 'Academy', label: 'Academy Administrator' },
    { value: 'National Governing Body', label: 'National Governing Body' },
  ];
  protected readonly countries = countryChoices();

  /** Chosen from rows. Then the rows make room for the form, and a field shows the answer. */
  protected readonly userType = signal('');
  /**
   * Undefined until the template shows the field. Its appearance is what runs the effect in the
   * constructor.
   */
  private readonly chosenType = viewChild<ChoiceField<string>>('chosenType');
  /**
   * Empty until a user type is chosen. Normally it holds one card, but two when `checkUser` opens
   * the first card above a later one.
   */
  protected readonly cards = signal<readonly Card[]>([]);
  /** The last open card; its buttons are at the foot. */
  protected readonly card = computed(() => this.cards().at(-1));
  protected readonly invalidData = signal(false);

  private readonly formData = signal(EMPTY);
  /**
   * Last name, city, zip code, number of teams and season dates may stay empty. Of the switches
   * only `privacy` has to be on, because `required` counts false as empty.
   */
  protected readonly form = form(this.formData, ({ organisation, place, consent }) => {
    required(organisation.name);
    required(organisation.firstName);
    required(organisation.email);
    emailAddress(organisation.email);
    required(organisation.phone);
    required(place.address);
    required(place.country);
    required(place.state);
    required(consent.privacy);
  });

  constructor() {
    // The field has the place of the tapped row, so it also gets the focus.
    effect(() => this.chosenType()?.focus());
    // The condition holds on the second and third card only. On the first card, or with no card
    // open, there is no earlier card to return to.
    stepsBack(
      () => ['place', 'consent'].includes(this.card() ?? ''),
      () => this.turnTo(-1),
    );
  }

  /** Opens the first card above the current one, because its first question depends on `userType`. */
  protected checkUser(userType: string) {
    this.userType.set(userType);
    // The current card stays last and so stays current: `['place']` becomes `['organisation',
    // 'place']`. The set drops a duplicate, so `['organisation']` stays as it is, and an empty
    // list becomes `['organisation']`.
    this.cards.update((cards) => [...new Set<Card>(['organisation', ...cards])]);
  }

  /**
   * On the last card it returns the promise of the request, so the caller can wait for it. On the
   * other cards there is nothing to wait for.
   */
  protected readonly next = () => {
    if (this.card() === 'consent') return this.setRegisterData();
    this.turnTo(1);
    return undefined;
  };

  protected readonly back = () => {
    // The user may have opened the first card again and emptied a field.
    if (this.card() === 'consent' && !this.form.organisation().valid()) this.invalidData.set(true);
    else this.turnTo(-1);
  };

  /**
   * Moves to the neighbour of the current card: from `place` at index 1, a step of 1 gives
   * `consent` and a step of -1 gives `organisation`. A card must be open and have a neighbour on
   * that side, because the `!` only silences the compiler.
   */
  private turnTo(by: 1 | -1) {
    const card = CARDS[CARDS.indexOf(this.card()!) + by]!;
    // The mark survives a move to the first card, since that is where the faulty fields are.
    if (card !== 'organisation') this.invalidData.set(false);
    // Replaces the whole list, which also closes a first card that `checkUser` had opened above.
    this.cards.set([card]);
    void this.content().scrollToTop();
  }

  private async setRegisterData() {
    const { organisation, place, consent } = this.formData();
    const { league, live, custom, liveStream } = consent;
    // An unwanted interest leaves an empty place, so each one keeps its position: with `league`
    // and `custom` switched on, the joined text is `league//custom/`. `privacy` isn't among them,
    // as it is a condition and not an interest.
    const interests = Object.entries({ league, live, custom, liveStream }).map(([name, isWanted]) =>
      isWanted ? name : '',
    );
    const registered = await this.match.setRegisterData({
      name: organisation.name,
      address: place.address,
      city: entered(this.form.place.city),
      state: place.state,
      zipcode: entered(this.form.place.zipCode),
      country: place.country,
      estimatedCount: entered(this.form.place.numberOfTeams),
      phone: organisation.phone,
      about: [
        `FirstName:${organisation.firstName}`,
        `LastName:${organisation.lastName}`,
        `SeasonsDate:${place.seasonsDate}`,
        `Interested:${interests.join('/')}`,
      ].join(''),
      email: organisation.email,
    });
    if (failed(registered)) {
      this.messages.showError('Oops!!!', registered.reason);
      return;
    }
    // Comes before the page is left by `setRoot`, and only after the service has accepted the
    // data.
    this.unsaved.saved();
    await this.messages.tell('Registered Successfully!', 'Please check your email for activation link!', 'Okay');
    await this.pages.setRoot('HomePage');
  }
}

/** Undefined for a field that the user hasn't changed: it isn't sent. */
const entered = (field: FieldTree<string>) => (field().dirty() ? field().value() : undefined);
