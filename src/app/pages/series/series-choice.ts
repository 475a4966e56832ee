import { Component, computed, inject, model } from '@angular/core';
import { ChoiceField } from '../../components/form/choice-field';
import { ClubSeries } from '../../services/club-series';

/** The series that a form is about, whichever the lists behind it are of: `<app-series-choice [(league)]="league" />`. */
@Component({
  selector: 'app-series-choice',
  imports: [ChoiceField],
  template: `<app-choice label="Select Series" [options]="options()" [(value)]="league" />`,
})
export class SeriesChoice {
  readonly league = model.required<number | undefined>();

  private readonly series = inject(ClubSeries);
  protected readonly options = computed(() =>
    this.series.all().map(({ leagueId, name }) => ({ value: leagueId, label: name })),
  );

  constructor() {
    // Asks a second time, and tells people when that fails too.
    if (!this.series.list.value()) void this.series.list.join();
  }
}
