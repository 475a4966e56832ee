/*
 * Collects the details of a wicket and closes with them as one result. The chosen kind of
 * dismissal drives the rest: it decides which questions are asked, which fielders are offered and
 * who is taken as the fielder when none is chosen. These follow as computed signals, so a handler
 * only has to set the signals of the choices. The runs of the ball come from the extras dialog,
 * opened on top of this page. Saving reads all the signals at once and does nothing until a kind
 * is chosen.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { SaveBar } from '../../../components/form/save-bar';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { PickOne } from '../../../components/scoring/pick-one';
import type { ExtrasResult, WicketResult } from '../../../cricket/delivery';
import { type PlayerNames, playersByName } from '../../../cricket/player-names';
import { wicketRule, WICKETS, type WicketType } from '../../../cricket/wickets';
import { answers, Pages } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import { toldApart } from '../../../records/players';

export interface WicketData {
  batsmanId: Id;
  batsmanName: string;
  runnerId: Id;
  runnerName: string;
  bowlerId: Id;
  bowlingTeam: PlayerNames;
}

/**
 * Takes the place of a player's id in the lists of fielders; choosing it makes `showSubstitute`
 * true.
 */
const SUBSTITUTE = { value: '-1', label: 'Substitute' };
const TYPES = (Object.keys(WICKETS) as WicketType[]).map((code) => ({ code, ...wicketRule(code) }));
/** The question about the fielder, by kind of dismissal. Other kinds have no fielder. */
const FIELDERS: Partial<Record<WicketType, string>> = {
  ct: 'Caught By',
  ctw: 'Caught By',
  st: 'Fielder',
  ro: 'Fielder 1',
};

/** Enters a wicket: the kind of dismissal and the players in it. Only the kind is required. */
@Component({
  selector: 'app-scoring-wickets-page',
  imports: [ChoiceField, FormsModule, IonButton, IonContent, PageHeader, PickOne, SaveBar, TextField],
  templateUrl: './scoring-wickets-page.html',
  styleUrl: './scoring-wickets-page.css',
})
export class ScoringWicketsPage {
  readonly data = input.required<WicketData>();
  readonly close = answers<WicketResult>();

  private readonly pages = inject(Pages);

  protected readonly wicketType = signal<WicketType | undefined>(undefined);
  protected readonly fielder1 = signal<string | undefined>(undefined);
  protected readonly fielder2 = signal<string | undefined>(undefined);
  /**
   * The batsman from `data` until the scorer chooses the runner. A new `data` sets it back.
   */
  protected readonly outBatsman = linkedSignal(() => this.data().batsmanId);
  protected readonly wideBall = signal(false);
  /**
   * Until the extras dialog has answered, there are 0 runs and no ball type.
   */
  protected readonly runs = signal<Partial<ExtrasResult> & { runs: number }>({ runs: 0 });
  protected readonly substituteName = signal('');

  /** When a kind is chosen, the others are hidden until the choice is undone. */
  protected readonly types = computed(() => TYPES.filter(({ code }) => code === (this.wicketType() ?? code)));
  /** Further questions for the chosen kind. */
  protected readonly asks = computed(() => {
    // Without a kind there are no questions. `outBatsman` is a label, or false when the rule
    // itself settles who is out; `fielder` is undefined for kinds that are not in FIELDERS.
    const type = this.wicketType();
    if (!type) return undefined;
    const { out, takers, mayBeWide } = wicketRule(type);
    return {
      outBatsman: out === 'either' && (type === 'ro' ? 'Runout Batsman' : 'Offending Batsman'),
      fielder: FIELDERS[type],
      secondFielder: takers === 'fielders',
      wide: mayBeWide,
    };
  });
  protected readonly batsmen = computed(() => {
    const { batsmanId, batsmanName, runnerId, runnerName } = this.data();
    const names = toldApart({ [batsmanId]: batsmanName, [runnerId]: runnerName });
    // Goes through the two ids, not the keys of `names`, because an object puts integer-like keys
    // in ascending order and the runner could come first.
    return [batsmanId, runnerId].map((id) => ({ value: String(id), label: names[id]! }));
  });

  /**
   * The substitute must stay at the head, since `likelyFielder` counts on it and takes the entry
   * after it.
   */
  protected readonly bowlingTeam = computed(() => {
    const names = toldApart(this.data().bowlingTeam);
    return [SUBSTITUTE, ...playersByName(names).map((value) => ({ value, label: names[value]! }))];
  });
  /**
   * Stumped and "ctw" are the kinds in which the fielder is the wicket-keeper.
   */
  private readonly isKeepers = computed(() => this.wicketType() === 'st' || this.wicketType() === 'ctw');
  /** The bowler can't be the wicket-keeper. */
  protected readonly fielders = computed(() => {
    // The values of the choices are strings, so the id has to be one too for the comparison. With
    // the choices -1, 7 and 9 and the bowler 7, a stumping offers -1 and 9, and 9 becomes the
    // likely fielder. If nobody but the substitute is left, the bowler is taken after all.
    const bowler = String(this.data().bowlerId);
    return this.isKeepers() ? this.bowlingTeam().filter(({ value }) => value !== bowler) : this.bowlingTeam();
  });
  /** The fielder when the scorer chooses none: the bowler, or the first player who could be the wicket-keeper. */
  private readonly likelyFielder = computed(() =>
    this.isKeepers() ? (this.fielders()[1]?.value ?? this.data().bowlerId) : this.data().bowlerId,
  );
  /**
   * Shows the likely fielder without storing it in `fielder1`, so it can still change with the
   * kind of dismissal.
   */
  protected readonly shownFielder = computed(() => this.fielder1() ?? String(this.likelyFielder()));
  protected readonly showSubstitute = computed(() => [this.fielder1(), this.fielder2()].includes(SUBSTITUTE.value));

  /**
   * While a kind is chosen it is the only one shown, so any tap undoes it and `type` matters only
   * for a first choice.
   */
  protected toggle(type: WicketType) {
    this.wicketType.update((ticked) => (ticked ? undefined : type));
  }

  protected async selectWicketRuns() {
    const runs = await this.pages.ask('ScoringExtrasPage');
    // Leaving the extras dialog without an answer keeps the runs entered before.
    if (runs) this.runs.set(runs);
  }

  /**
   * `wicketTaker1` is always filled: without a choice it is the likely fielder, which is the
   * bowler for kinds that don't involve the keeper. The flags for a four and a six are false
   * unless the extras dialog set them, and an empty name of a substitute is left undefined.
   */
  protected readonly saveWicket = () => {
    const wicketType = this.wicketType();
    if (!wicketType) return;
    const { runs, ballType, isFour = false, isSix = false } = this.runs();
    this.close({
      wicketType,
      wicketTaker1: this.fielder1() ?? this.likelyFielder(),
      wicketTaker2: this.fielder2(),
      outPerson: this.outBatsman(),
      runs,
      ballType,
      isFour,
      isSix,
      wide: this.wideBall(),
      substituteName: this.substituteName() || undefined,
    });
  };
}
