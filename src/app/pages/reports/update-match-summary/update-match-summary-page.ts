import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { form, FormField, required, validate } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { fillUntouched } from '../../../components/form/late-answers';
import { numberChoices, numbers } from '../../../components/form/number-choices';
import { SaveBar } from '../../../components/form/save-bar';
import { Segments } from '../../../components/form/segments';
import { SwitchRow } from '../../../components/form/switch-row';
import { TextField } from '../../../components/form/text-field';
import { liveStreamLink } from '../../../components/media/live-stream';
import { PageHeader } from '../../../components/page-header';
import { decision } from '../../../cricket/result';
import {
  FIGURE_NAMES,
  FIGURES,
  INNINGS_KEYS,
  type InningsKey,
  type WrittenScore,
  writtenInnings,
} from '../../../cricket/written-scores';
import { answers } from '../../../navigation/pages';
import { today } from '../../../records/dates';
import { failed, fieldsOf, RequestFailure } from '../../../records/given';
import { sameId } from '../../../records/ids';
import { ABANDON_TYPES, type AbandonType } from '../../../records/scoring';
import { Changes } from '../../../services/changes';
import { ClubSeries } from '../../../services/club-series';
import { MatchProvider } from '../../../services/match-provider';
import { SETTINGS } from '../../../settings/settings';
import { Load } from '../../../state/load';
import {
  countedBeside,
  faultOf,
  isOvertaken,
  knownSummary,
  newSummary,
  type SummarisedMatch,
  type Summary,
  summaryRecord,
  summaryRules,
  summaryScores,
  summaryText,
} from './summary';

const ABANDON_LABELS: Record<AbandonType, string> = {
  abandoned: 'Abandoned',
  forefeit: 'Forfeit',
  superover: 'Super Over',
  other: 'Other',
};

const PLAYED_AGAIN = -2;

/** Lets an admin or a scorer enter the result of a match, or correct it. */
@Component({
  selector: 'app-update-match-summary-page',
  imports: [ChoiceField, FormField, IonContent, PageHeader, SaveBar, Segments, SwitchRow, TextField],
  templateUrl: './update-match-summary-page.html',
  styles: `
    /* Three figures side by side; with very large letters one below the other. */
    .counts {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 5.25rem), 1fr));
      gap: 12px 8px;
    }
    h3 {
      margin-bottom: 8px;
      font-size: var(--normal);
    }
    p {
      margin-top: 8px;
      font-size: var(--small);
      color: var(--quiet);
    }
  `,
})
export class UpdateMatchSummaryPage {
  readonly match = input.required<SummarisedMatch>();
  readonly close = answers();

  private readonly matches = inject(MatchProvider);
  private readonly changes = inject(Changes);
  private readonly series = inject(ClubSeries);

  protected readonly overs = numberChoices(numbers(1, 100));
  protected readonly abandonTypes = ABANDON_TYPES.map((value) => ({ value, label: ABANDON_LABELS[value] }));
  protected readonly teams = computed(() => {
    const { teamOne, teamOneName, teamTwo, teamTwoName } = this.match();
    return [
      { value: teamOne, label: teamOneName },
      { value: teamTwo, label: teamTwoName },
    ];
  });
  protected readonly results = computed(() => [
    { value: 0, label: 'Split Points' },
    ...this.teams(),
    { value: PLAYED_AGAIN, label: 'Match will be rescheduled' },
    { value: -1, label: '0 Points to both Teams' },
  ]);

  protected readonly summary = linkedSignal(() => newSummary(this.match()));
  protected readonly form = form(this.summary, (summary) => {
    for (const innings of INNINGS_KEYS) {
      for (const figure of FIGURES) {
        const path = summary[`${innings}${figure}`];
        required(path, { when: ({ state }) => this.isNeeded(innings, state.dirty()) });
        validate(path, ({ value, state }) => this.faultOf(innings, figure, value(), state.dirty()));
      }
    }
    required(summary.winner, { when: () => this.isUndecided(), message: "Who won? The score doesn't tell." });
  });

  /** Whether the user can choose who bats third. Once the third innings has balls, they decide it. */
  protected readonly canFollowOn = computed(() => {
    const { t1_2total, t2_2total } = this.info()?.counted ?? {};
    return this.match().seriesType === 'Test' && t1_2total === undefined && t2_2total === undefined;
  });
  private readonly hasTwoInnings = computed(() => ['Test', '2X'].includes(this.match().seriesType));
  private readonly rules = computed(() => {
    const leagueId = this.series.of({ ...this.match(), ...this.info() });
    const side = Number(this.series.find(leagueId)?.maximumPlayers) || undefined;
    return summaryRules(this.match(), this.summary(), this.stored.value(), side);
  });

  protected readonly videoSite = new URL(SETTINGS.videoSiteUrl).host;
  /** Whether the user has just typed a link for which spectators get no "Live Streaming" button. */
  protected readonly isUnplayable = computed(() => {
    const link = this.form.live_streaming_link();
    return link.dirty() && !!link.value().trim() && !liveStreamLink(link.value());
  });

  private readonly battingOrder = computed(() => {
    const names = this.teams().map(({ label }) => label);
    return sameId(this.summary().battingFirst ?? undefined, this.match().teamOne) ? names : names.toReversed();
  });

  /** The figures of the side that batted first, then those of the other side. */
  protected readonly sides = computed(() => {
    const { form } = this;
    const names = this.battingOrder();
    return (['t1', 't2'] as const).map((side, index) => ({
      heading: `${index ? 'Second' : 'First'} Batting: ${names[index]}`,
      innings: (this.hasTwoInnings() ? ([1, 2] as const) : ([1] as const)).map((number) => ({
        heading: this.hasTwoInnings() ? `Innings ${number}` : '',
        runs: form[`${side}_${number}total`],
        wickets: form[`${side}_${number}wickets`],
        overs: form[`${side}_${number}balls`],
        counted: countedBeside(this.summary(), `${side}_${number}`, this.rules().ballsPerOver, this.info()?.counted),
      })),
    }));
  });

  /** The scorecard and its summary. They are unset when the service has nothing about this match yet. */
  private readonly stored = new Load(async () => {
    const { matchID } = this.match();
    // `untracked`, so that the page doesn't load again after its own change.
    const card = matchID > 0 ? await untracked(() => this.matches.getFullScorecards(matchID)) : undefined;
    if (failed(card)) return card;
    const summary = card && knownSummary(card.matchInfo);
    if (summary) fillUntouched(this.form, summary);
    return { ...fieldsOf(card), summary };
  }).follow();
  private readonly info = computed(() => this.stored.value()?.matchInfo);
  private readonly isNew = computed(() => !!this.stored.value() && !this.info());

  constructor() {
    // When the user calls the match off or chooses a winner, "complete" is ticked too.
    effect(() => {
      const { isAbandoned, winner, isComplete } = this.form;
      const isOver =
        (isAbandoned().dirty() && isAbandoned().value()) || (winner().dirty() && winner().value() !== null);
      if (!isOver) return;
      untracked(() => {
        isComplete().value.set(true);
        isComplete().markAsDirty();
      });
    });
    // "Complete" is also ticked for a new result when its day is over or its figures decide the winner, unless the user
    // has changed it.
    effect(() => {
      const { isComplete } = this.form;
      const isOver = isDayOver(this.match()) || !!this.decided();
      if (this.isNew() && !isComplete().dirty()) untracked(() => isComplete().value.set(isOver));
    });
  }

  /** The fields that the user has changed. */
  private readonly touched = computed(() =>
    (Object.keys(this.summary()) as (keyof Summary)[]).filter((name) => this.form[name]().dirty()),
  );

  /** True when the user enters a result, and doesn't only correct a match that has one. */
  private readonly isResultNew = computed(
    () => this.isNew() || (this.form.isComplete().dirty() && this.summary().isComplete),
  );

  /** True when the user takes back a result that was typed at the wrong fixture. */
  private readonly isTakenBack = computed(() => {
    const summary = this.summary();
    return !!this.info() && FIGURE_NAMES.every((name) => !summary[name]) && !summary.isComplete;
  });

  /** A figure that the balls give needn't be filled in. */
  private isNeeded(innings: InningsKey, isTouched: boolean): boolean {
    const { isAbandoned, winner } = this.summary();
    if (isAbandoned || winner === PLAYED_AGAIN || this.isTakenBack()) return false;
    if (innings.endsWith('_2') && !this.hasTwoInnings()) return false;
    const hasBalls = Object.keys(this.info()?.counted ?? {}).length > 0;
    return !hasBalls && (isTouched || this.isResultNew());
  }

  /** Figures that the user hasn't changed were valid when they were saved, so they aren't checked again. */
  private faultOf(innings: InningsKey, figure: keyof WrittenScore, text: string, isTouched: boolean) {
    if (!isTouched && !this.form.overs().dirty()) return undefined;
    const message = faultOf(figure, text, this.rules(), innings.startsWith('t1') ? 1 : 2);
    return message ? { kind: 'impossible', message } : undefined;
  }

  /** The result by the figures in the form. */
  private readonly decided = computed(() => {
    const scores = summaryScores(this.summary(), this.rules().ballsPerOver, this.info()?.counted);
    return decision(this.rules(), writtenInnings(this.rules(), scores));
  });

  /**
   * True when the figures don't decide the match: after a chase that ended early, an unfinished Test or a forfeit. Then
   * the user has to choose the winner.
   */
  private readonly isUndecided = computed(() => {
    const { isAbandoned, abandoneType, isComplete } = this.summary();
    if (isAbandoned) return abandoneType === 'forefeit';
    const areFiguresTouched = FIGURE_NAMES.some((name) => this.form[name]().dirty());
    return isComplete && !this.decided() && (this.isResultNew() || areFiguresTouched);
  });

  /** The winner as long as the user chooses none. */
  protected readonly byScore = computed(() => {
    const decided = this.summary().isAbandoned ? undefined : this.decided();
    if (!decided) return 'Select';
    return decided === 'level' ? 'Tied, by the score' : `${this.battingOrder()[decided.winner - 1]}, by the score`;
  });

  protected readonly saveMatchSummary = async () => {
    const done = 'Data Saved Successfully';
    if (await this.changes.make('Update Match Summary', () => this.send(), { done })) await this.close();
  };

  private async send() {
    const refusal = await this.refresh();
    if (refusal) return refusal;
    const record = summaryRecord(this.match(), this.summary(), this.info(), this.touched());
    return this.matches.saveMatchSummary(record, this.isNew() ? undefined : this.touched());
  }

  /**
   * Somebody else may have changed the match since this page was opened. Fields that the user hasn't changed get the
   * newer values.
   */
  private async refresh(): Promise<RequestFailure | undefined> {
    const before = this.stored.value()?.summary;
    if (!(await this.stored.run())) return new RequestFailure();
    const now = this.stored.value()?.summary;
    if (isOvertaken(before, now, this.summary(), this.touched())) {
      return new RequestFailure(`The score is ${summaryText(now!)} by now. Please look at your figures again.`);
    }
    const isEndedMeanwhile = !!before && !before.isComplete && !!now?.isComplete;
    if (isEndedMeanwhile && this.form.isComplete().dirty() && !this.summary().isComplete) {
      return new RequestFailure('This match has ended meanwhile. Save again if it has to go on.');
    }
    return undefined;
  }
}

/** A Test may go on on the next day. */
function isDayOver({ fixedFormatDate = '', seriesType }: SummarisedMatch): boolean {
  return !!fixedFormatDate && fixedFormatDate < today() && seriesType !== 'Test';
}
