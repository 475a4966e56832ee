import { Component, computed, inject, model } from '@angular/core';
import { ChoiceField } from '../../components/form/choice-field';
import { ClubSeries } from '../../services/club-series';

/**
 * Chooses the series of a form. The series that the lists show stays selected: `<app-series-choice [(league)]="league"
 * />`.
 */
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
    // Loads the series again, and shows an alert when that fails.
    if (!this.series.list.value()) void this.series.list.join();
  }
}
