import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Messages } from '../../../navigation/messages';
import { type PageName, Pages } from '../../../navigation/pages';
import type { ScoringMatchRecord } from '../../../records/scoring';
import { CurrentClub } from '../../../services/current-club';
import { LiveMatch } from '../../../services/scoring/live-match';
import { Load } from '../../../state/load';
import { Preferences } from './preferences';
import { ScoringBoard } from './scoring-board';

/** What a scorer may need at any moment, with or without a network. */
const DIALOGS: PageName[] = [
  'ScoringSelectPlayerPage',
  'ScoringWicketsPage',
  'ScoringExtrasWidesPage',
  'ScoringExtrasNoBallsPage',
  'ScoringExtrasPage',
  'ScoringPitchDirectionPage',
  'ScoringActionsPage',
  'ScoringEditBallsPage',
  'ScoringAddballPage',
  'ScoringEditBowlerPage',
  'ScoringCommentsPage',
  'CommentsPredefinedPage',
];

/** Opens a match that its scorer has chosen in the hub. */
@Component({
  selector: 'app-scoring-page',
  imports: [PageHeader, ScoringBoard, StatusCard],
  providers: [LiveMatch, Preferences],
  template: `
    @if (opening.value()) {
      <app-scoring-board />
    } @else {
      <ion-header class="low" [heading]="heading()" />
      <app-status-card [load]="opening" />
    }
  `,
  styles: `
    app-status-card {
      flex: 1;
    }
  `,
})
export class ScoringPage implements OnInit {
  readonly match = input<ScoringMatchRecord>();

  private readonly messages = inject(Messages);
  private readonly live = inject(LiveMatch);
  private readonly preferences = inject(Preferences);
  private readonly club = inject(CurrentClub);
  private readonly pages = inject(Pages);

  protected readonly heading = computed(() => {
    const match = this.match();
    return match ? `${match.teamOneName} Vs ${match.teamTwoName}` : '';
  });
  protected readonly opening = new Load(
    () => this.open(this.match()!),
    'we are unable to load the LiveScoring Teams Data, please try again',
  );

  ngOnInit(): void {
    if (this.match()) void this.opening.run();
    else void this.pages.setRoot('LiveScoringPage');
  }

  private async open(match: ScoringMatchRecord): Promise<true | 'error'> {
    // What scorers of this club may do: a reload in mid-match comes without the pages that ask for it.
    void this.club.getClubData();
    await this.preferences.read();
    const wantsUnsaved = () =>
      this.messages.confirm('Save Local Balls', 'There are some unsaved balls, Do you want to Save or Discard?');
    if (!(await this.live.open(match, wantsUnsaved))) return 'error';
    this.pages.prepare(DIALOGS);
    return true;
  }
}
