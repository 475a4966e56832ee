/*
 * Opens the chosen match in LiveMatch and looks after it as long as the page is there. `ngOnInit`
 * starts the opening, which reads the preferences, lets the scorer decide about unsaved balls and
 * then prepares the dialogs. Effects in the constructor react to what LiveMatch reports later:
 * balls that the service refuses, a match that is being scored elsewhere, and storage that is
 * full. LiveMatch and the preferences are provided here, so the board inside shares them and they
 * end with the page.
 */
import { Component, computed, effect, inject, input, type OnInit, untracked } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close } from 'ionicons/icons';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { Messages } from '../../../navigation/messages';
import type { PageName } from '../../../navigation/page-types';
import { Pages } from '../../../navigation/pages';
import { RequestFailure } from '../../../records/given';
import type { ScoringMatchRecord } from '../../../records/scoring';
import { Changes } from '../../../services/changes';
import { CurrentClub } from '../../../services/current-club';
import { MatchProvider } from '../../../services/match-provider';
import { LiveMatch } from '../../../services/scoring/live-match';
import { COUNT_TWICE } from '../../../services/scoring/other-phones';
import { RefusedBalls } from '../../../services/scoring/refused-balls';
import { unsentNote } from '../../../services/scoring/stored-matches';
import { returned } from '../../../services/scoring/writers';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { ScorerPreferences } from './scorer-preferences';
import { ScoringBoard } from './scoring-board';

/** Pages that the scorer may need at any moment, also without a network. */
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

/** Opens a match that the scorer has chosen from his list. */
@Component({
  selector: 'app-scoring-page',
  imports: [IonIcon, PageHeader, ScoringBoard, StatusCard],
  providers: [LiveMatch, ScorerPreferences],
  templateUrl: './scoring-page.html',
  styleUrl: '../../../components/scoring/waiting.css',
  styles: `
    app-status-card {
      flex: 1;
    }
  `,
})
export class ScoringPage implements OnInit {
  /**
   * Unset when the page is opened without a choice from the list. `ngOnInit` then leaves the page,
   * which is why the methods below may rely on a match.
   */
  readonly match = input<ScoringMatchRecord>();
  protected readonly close = close;

  private readonly messages = inject(Messages);
  protected readonly global = inject(GlobalProvider);
  protected readonly live = inject(LiveMatch);
  private readonly matches = inject(MatchProvider);
  private readonly changes = inject(Changes);
  protected readonly refused = inject(RefusedBalls);
  private readonly preferences = inject(ScorerPreferences);
  private readonly club = inject(CurrentClub);
  private readonly pages = inject(Pages);

  /**
   * Until the match is open the names stand as in the list. After that the batting side comes
   * first, so the heading turns around with the innings.
   */
  protected readonly heading = computed(() => {
    const [sides, match] = [this.live.sides(), this.match()];
    if (sides) return `${sides.batting.name} Vs ${sides.fielding.name}`;
    return match ? `${match.teamOneName} Vs ${match.teamTwoName}` : '';
  });
  /**
   * The match is read inside the function, because an input has no value yet while the fields are
   * created.
   */
  protected readonly opening = new Load(
    () => this.open(this.match()!),
    'we are unable to load the LiveScoring Teams Data, please try again',
  );

  constructor() {
    // `tellOfRefusal` reads the book. If that were tracked, every new ball would run this effect
    // again and repeat the question.
    effect(() => {
      if (this.live.refusals()) untracked(() => void this.tellOfRefusal());
    });
    // Opens the match anew, which begins by waiting until it has returned to this place.
    effect(() => {
      if (this.live.isElsewhere()) untracked(() => void this.opening.runAnew());
    });
    effect(() => {
      if (!this.live.isFull()) return;
      const message = 'Balls were not saved locally. Please contact support for help.';
      this.messages.showError('Oops! Something is wrong!', message, 'Okay');
    });
  }

  /**
   * Inputs are set by now, which they aren't in the constructor.
   */
  ngOnInit(): void {
    if (this.match()) void this.opening.run();
    else void this.pages.setRoot('LiveScoringPage');
  }

  private async open(match: ScoringMatchRecord): Promise<true | RequestFailure> {
    if (this.live.isElsewhere()) await returned();
    // Loads what scorers of this club may do. After a reload, the pages that usually load it aren't open.
    void this.club.getClubData();
    // Read before the match opens, so that the board doesn't ask questions that the scorer has
    // turned off. A failing store gives the defaults and doesn't stop the opening.
    await this.preferences.read();
    // When the question is closed without an answer, no ball is lost.
    const wantsUnsaved = async (isTwice: boolean) => {
      const question = 'There are some unsaved balls, Do you want to Save or Discard? "No" discards them.';
      // The warning is added only when LiveMatch says that saving could count balls twice.
      const warning = isTwice ? ` ${COUNT_TWICE}` : '';
      return (await this.messages.decide('Save Local Balls', question + warning)) !== false;
    };
    // The failure carries no reason of its own, and the dialogs stay unprepared.
    if (!(await this.live.open(match, wantsUnsaved))) return new RequestFailure();
    this.pages.prepare(DIALOGS);
    return true;
  }

  /**
   * Needs an open match, since the question starts with a note about balls that are not sent yet.
   * If the scorer says no or the request fails, the page stays and scoring can go on.
   */
  protected async endSession(): Promise<void> {
    const { matchID } = this.match()!;
    const isEnded = await this.changes.make('End Scoring Session', () => this.matches.setEndScorerSession(matchID), {
      sure: `${unsentNote(this.live.book()!.balls)}Are you sure you want to end scoring session?`,
      done: 'Scoring Session Ended',
    });
    if (isEnded) await this.pages.setRoot('LiveScoringPage');
  }

  private async tellOfRefusal(): Promise<void> {
    const { inningsNumber, over } = this.live.book()!;
    // For match 812 in its second innings, with 14 as the book's over, this is "812-2-14". It
    // stays the same for all refusals within one over and changes with the next.
    const turn = `${this.match()!.matchID}-${inningsNumber}-${over}`;
    const question = 'Your Session expired! Please Login to continue Scoring...';
    // The balls are sent again only when `tell` says so; otherwise they wait in the book.
    if (await this.refused.tell(this.live.refusal, turn, question)) void this.live.send();
  }
}
