import { Component, computed, inject, input, linkedSignal, untracked } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { ChoiceField } from '../../../components/form/choice-field';
import { fillUntouched, isRead } from '../../../components/form/late-answers';
import { SaveBar } from '../../../components/form/save-bar';
import { Segments } from '../../../components/form/segments';
import { SwitchRow } from '../../../components/form/switch-row';
import { TextField } from '../../../components/form/text-field';
import { PageHeader } from '../../../components/page-header';
import { ballsPerOver } from '../../../cricket/series';
import { answers } from '../../../navigation/pages';
import { given } from '../../../records/given';
import { sameId } from '../../../records/replies';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { Load } from '../../../state/load';
import { knownSummary, newSummary, type SummarisedMatch, summaryRecord } from './summary';

const ABANDON_TYPES = [
  { value: 'abandoned', label: 'Abandoned' },
  { value: 'forefeit', label: 'Forfeit' },
  { value: 'superover', label: 'Super Over' },
  { value: 'other', label: 'Other' },
] as const;

/** An admin or a scorer enters a match's result by hand, or corrects it. */
@Component({
  selector: 'app-update-match-summary-page',
  imports: [ChoiceField, FormField, IonContent, PageHeader, SaveBar, Segments, SwitchRow, TextField],
  templateUrl: './update-match-summary-page.html',
  styles: `
    /* Three figures side by side, under each other with very large letters. */
    .counts {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 5.25rem), 1fr));
      gap: 12px 8px;
    }
    h3 {
      margin-bottom: 8px;
      font-size: var(--normal);
    }
  `,
})
export class UpdateMatchSummaryPage {
  readonly match = input.required<SummarisedMatch>();
  readonly close = answers();

  private readonly matches = inject(MatchProvider);
  private readonly changes = inject(Changes);

  protected readonly overs = Array.from({ length: 100 }, (_, index) => ({ value: index + 1, label: `${index + 1}` }));
  protected readonly abandonTypes = ABANDON_TYPES;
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
    { value: -2, label: 'Match will be rescheduled' },
    { value: -1, label: '0 Points to both Teams' },
  ]);

  protected readonly summary = linkedSignal(() => newSummary(this.match()));
  protected readonly form = form(this.summary, (summary) => {
    const isPlayed = () => !this.summary().isAbandoned;
    const isPlayedTwice = () => isPlayed() && this.hasTwoInnings();
    for (const side of ['t1', 't2'] as const) {
      for (const figure of ['total', 'wickets', 'overs'] as const) {
        required(summary[`${side}_1${figure}`], { when: isPlayed });
        required(summary[`${side}_2${figure}`], { when: isPlayedTwice });
      }
    }
  });

  private readonly hasTwoInnings = computed(() => ['Test', '2X'].includes(this.match().seriesType));
  private readonly perOver = computed(() => ballsPerOver(this.match().seriesType));

  /** The figures of the side that batted first, then the other's. */
  protected readonly sides = computed(() => {
    const { form } = this;
    const names = this.teams().map(({ label }) => label);
    if (!sameId(this.summary().battingFirst ?? undefined, this.match().teamOne)) names.reverse();
    return (['t1', 't2'] as const).map((side, index) => ({
      heading: `${index ? 'Second' : 'First'} Batting: ${names[index]}`,
      innings: (this.hasTwoInnings() ? ([1, 2] as const) : ([1] as const)).map((number) => ({
        heading: this.hasTwoInnings() ? `Innings ${number}` : '',
        runs: form[`${side}_${number}total`],
        wickets: form[`${side}_${number}wickets`],
        overs: form[`${side}_${number}overs`],
      })),
    }));
  });

  private readonly stored = new Load(async () => {
    const { matchID } = this.match();
    // Untracked, since a save on this page would otherwise ask again.
    const card = await untracked(() => this.matches.getFullScorecards(matchID));
    if (given(card)) fillUntouched(this.form, knownSummary(card.matchInfo, this.perOver()));
    return card;
  }).follow();

  protected readonly saveMatchSummary = async () => {
    const save = async () => (await isRead(this.stored)) && (await this.matches.saveMatchSummary(this.record()));
    if (await this.changes.make('Update Match Summary', save)) await this.close();
  };

  private record() {
    const isSaid = (name: 'live_streaming_link' | 'comment') => !!this.stored.value() || this.form[name]().dirty();
    return summaryRecord(this.match(), this.summary(), this.perOver(), isSaid);
  }
}
