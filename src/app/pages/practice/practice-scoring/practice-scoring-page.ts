/*
 * Runs a practice session on screen: it opens the session, shows the tables of batsmen and
 * bowlers, and turns taps into balls or changes of who plays. The session's book is the shared
 * state, from which the tables and the check before a ball are derived, and changes go back
 * through the session's methods. Effects react to refused balls and to the session being
 * elsewhere. Session, preferences and ball chain are provided by the component, so each page
 * instance has its own.
 */
import {
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  type OnInit,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { arrowUndoOutline, chatboxOutline, documentTextOutline, optionsOutline } from 'ionicons/icons';
import { StatusCard } from '../../../components/loading/status-card';
import { PageHeader } from '../../../components/page-header';
import { type Key, Keys } from '../../../components/scoring/keys';
import type { PlayerId } from '../../../cricket/ball-record';
import { type PracticeBallType, practiceBatting } from '../../../cricket/practice-balls';
import {
  addBatsman,
  addBowler,
  bowlingTable,
  facedBalls,
  removeBatsman,
  removeBowler,
  takeBall,
  takeStrike,
} from '../../../cricket/practice-book';
import { Messages } from '../../../navigation/messages';
import type { PageName } from '../../../navigation/page-types';
import { Pages } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import type { PracticeSessionRecord } from '../../../records/practice';
import { Changes } from '../../../services/changes';
import { MatchProvider } from '../../../services/match-provider';
import { RefusedBalls } from '../../../services/scoring/refused-balls';
import { returned } from '../../../services/scoring/writers';
import { Load } from '../../../state/load';
import { PracticeBall } from '../practice-ball';
import { BallChain } from './ball-chain';
import { type NetRow, NetTable } from './net-table';
import { CoachPreferences } from './coach-preferences';
import { ScoredSession } from './scored-session';

/**
 * The value is the kind that goes into the delivery. For a no ball it differs in case from `ball`,
 * so the two cannot stand in for each other.
 */
const KEYS: Key<PracticeBallType>[] = [
  { label: 'SHOT', value: 'shot', ball: 'shot' },
  { label: 'DOT BALL', value: 'dot', ball: 'dot' },
  { label: 'NO BALL', value: 'noBall', ball: 'noball' },
  { label: 'WIDE', value: 'wide', ball: 'wide' },
  { label: 'WICKET', value: 'wicket', ball: 'wicket' },
];

/** The pages that a ball may need. They are loaded in advance, since the nets may have a bad network. */
const DIALOGS: PageName[] = [
  'PracticeSessionSelectPlayerPage',
  'PitchMapPage',
  'PracticeScoringShotTypesPage',
  'PracticeScoringRunsPage',
  'PracticeScoringWicketsPage',
  'DirectionsPage',
  'ScoringCommentsPage',
  'CommentsPredefinedPage',
  'PracticeScoringActionsPage',
];

/** The scoring page of a practice session, for one hand. The keys have the same places as in a match. */
@Component({
  selector: 'app-practice-scoring-page',
  imports: [IonIcon, Keys, NetTable, PageHeader, PracticeBall, StatusCard],
  providers: [ScoredSession, CoachPreferences, BallChain],
  templateUrl: './practice-scoring-page.html',
  styleUrls: [
    '../../../components/scoring/scoring-pad.css',
    '../../../components/scoring/waiting.css',
    './practice-scoring-page.css',
  ],
})
export class PracticeScoringPage implements OnInit {
  /**
   * Without it ngOnInit leaves the page before anything is opened; the later uses of
   * `sessionData()!` rely on that.
   */
  readonly sessionData = input<Pick<PracticeSessionRecord, 'sessionId'>>();

  protected readonly icons = { arrowUndoOutline, chatboxOutline, documentTextOutline, optionsOutline };
  protected readonly keys = KEYS;

  protected readonly session = inject(ScoredSession);
  protected readonly chain = inject(BallChain);
  private readonly preferences = inject(CoachPreferences);
  private readonly matches = inject(MatchProvider);
  private readonly changes = inject(Changes);
  protected readonly refused = inject(RefusedBalls);
  protected readonly pages = inject(Pages);
  private readonly messages = inject(Messages);

  protected readonly opening = new Load(
    () => this.open(this.sessionData()!.sessionId),
    'we are unable to load the Players Info, please try again',
  );

  /** The player who has to be chosen before a ball can be entered. */
  protected readonly missing = signal<'batsman' | 'bowler' | undefined>(undefined);

  protected readonly batsmen = computed(() => {
    const { balls, batsmen } = this.session.book();
    // Falsy entries are places without a batsman and get no row.
    return batsmen.filter(Boolean).map((player): NetRow => {
      // The figures carry no names, so their order here has to match the columns given to the
      // table.
      const { runs, balls: faced, dot, shot, wicket } = practiceBatting(balls, player);
      return { player, name: this.session.nameOf(player), figures: [runs, faced, dot, shot, wicket] };
    });
  });
  protected readonly bowlers = computed(() =>
    bowlingTable(this.session.book()).map(({ player, runs, balls, noBall, wide, wicket }): NetRow => {
      // Unlike a batting row, this one has no dots or shots: it holds runs, balls, no balls, wides
      // and wickets.
      return { player, name: this.session.nameOf(player), figures: [runs, balls, noBall, wide, wicket] };
    }),
  );
  protected readonly faced = computed(() => facedBalls(this.session.book()));
  /** A covered page takes the session over again when it comes into view. */
  private isCovered = false;
  /**
   * Undefined as long as the strip is not rendered.
   */
  private readonly strip = viewChild<ElementRef<HTMLElement>>('strip');

  constructor() {
    // Scrolls to the newest ball.
    effect(() => {
      // Read only so that the effect depends on it and runs again when the balls change.
      this.faced();
      const strip = this.strip()?.nativeElement;
      // Waits for the next frame, so that scrollWidth is measured with the new ball in place.
      if (strip) requestAnimationFrame(() => (strip.scrollLeft = strip.scrollWidth));
    });
    effect(() => {
      // Only refusals() is tracked. Without untracked, the book that tellOfRefusal reads would
      // become a dependency, and each new ball would tell of the refusal again.
      if (this.session.refusals()) untracked(() => void this.tellOfRefusal());
    });
    effect(() => {
      // isCovered is a plain field, so a change of it does not run this effect. Coming back into
      // view is dealt with in ionViewWillEnter.
      if (this.session.isElsewhere() && !this.isCovered) untracked(() => void this.opening.runAnew());
    });
  }

  ngOnInit(): void {
    if (!this.sessionData()) {
      void this.leave();
      return;
    }
    // Need not finish first, since read puts the stored settings beneath those already chosen. A
    // late result cannot undo the coach's choice.
    void this.preferences.read();
    void this.opening.run();
    this.pages.prepare(DIALOGS);
  }

  ionViewWillEnter(): void {
    this.isCovered = false;
    // Before the first load has given a value there is nothing to renew, and the load started in
    // ngOnInit does the work.
    if (this.opening.value()) void this.session.renew();
  }

  ionViewWillLeave(): void {
    this.isCovered = true;
  }

  private async open(id: Id) {
    // The rerun that the effect starts while the session is elsewhere comes through here and waits
    // before it loads.
    if (this.session.isElsewhere()) await returned();
    return this.session.load(id);
  }

  protected saveBall(ballType: PracticeBallType): void {
    const { striker, bowler } = this.session.book();
    // The batsman comes first: with neither chosen this gives 'batsman', and 'bowler' follows only
    // at a later tap once there is a striker. With both present it is undefined and the ball goes
    // on to the chain.
    this.missing.set(striker ? (bowler ? undefined : 'bowler') : 'batsman');
    if (!this.missing()) void this.chain.tap(ballType);
  }

  protected async chooseBatsman(): Promise<void> {
    const player = await this.selectPlayer('Select Batsman');
    if (player) this.session.enter((book) => addBatsman(book, player));
  }

  protected async chooseBowler(): Promise<void> {
    const player = await this.selectPlayer('Select Bowler');
    if (player) this.session.enter((book) => addBowler(book, player));
  }

  private async selectPlayer(pageTitle: string): Promise<PlayerId> {
    const playersList = this.session.free();
    // A cancelled dialog becomes 0, which the callers treat as no player, so the book stays as it
    // is.
    const player = Number((await this.pages.ask('PracticeSessionSelectPlayerPage', { pageTitle, playersList })) ?? 0);
    // Clears the hint whichever player was chosen; the next tap on a key works it out again from
    // the book.
    if (player) this.missing.set(undefined);
    return player;
  }

  protected takeStrike(player: PlayerId): void {
    // Inside the arrow function the bare name is the imported function, not this method, so it
    // does not call itself. The same holds for the other methods that share a name with a book
    // function.
    this.session.enter((book) => takeStrike(book, player));
  }

  protected takeBall(player: PlayerId): void {
    this.session.enter((book) => takeBall(book, player));
  }

  protected async removeBatsman({ player, name }: NetRow): Promise<void> {
    // The book is changed only after the coach has confirmed, and through a function that receives
    // the book at that time.
    if (await this.isSure('Remove Batsman', name)) this.session.enter((book) => removeBatsman(book, player));
  }

  protected async removeBowler({ player, name }: NetRow): Promise<void> {
    if (await this.isSure('Remove Bowler', name)) this.session.enter((book) => removeBowler(book, player));
  }

  private isSure(title: string, name: string): Promise<boolean> {
    return this.messages.confirm(title, `Are you sure you want to remove ${name}?`, 'Yes', 'Cancel');
  }

  protected async addComments(): Promise<void> {
    const batsmanName = this.session.plainNameOf(this.session.book().striker);
    const comment = await this.pages.ask('ScoringCommentsPage', { data: 'practiceMatch', batsmanName });
    if (comment) this.session.comment(comment.comments);
  }

  protected async popupActions(): Promise<void> {
    const data = { userPreferences: this.preferences.chosen() };
    const chosen = await this.pages.ask('PracticeScoringActionsPage', { data });
    if (!chosen) return;
    // The action is split off so that only the switches are stored as preferences.
    const { actionType, ...preferences } = chosen;
    // Done before the action, so the switches are kept even if adding players is cancelled or
    // ending the session fails.
    this.preferences.choose(preferences);
    if (actionType === 'addPlayers') await this.addPlayers();
    else if (actionType === 'endSession') await this.endSession();
  }

  private async addPlayers(): Promise<void> {
    const nonSessionPlayers = this.session.others();
    // With nobody left to add, the coach gets a message and the dialog is not opened.
    if (!Object.keys(nonSessionPlayers).length) {
      this.messages.showError('No Players', 'There are no Players to Add');
      return;
    }
    const chosen = await this.pages.ask('PracticeScoringAddplayersPage', { nonSessionPlayers });
    if (!chosen) return;
    const { sessionId } = this.sessionData()!;
    // A function and not a started request, so that Changes decides when it is sent.
    const add = () => this.matches.saveNonSessionPlayers(sessionId, chosen);
    // A falsy result ends here, without a reload or the toast.
    if (!(await this.changes.make('Add Players', add, { retry: true }))) return;
    // Awaited, so that the toast appears only after the session has been loaded again.
    await this.opening.run();
    // The new players can be chosen now.
    this.messages.showToast('Players Added');
  }

  private async endSession(): Promise<void> {
    // When end gives a falsy result, the coach stays on the page with the session.
    if (await this.session.end()) await this.leave();
  }

  private async tellOfRefusal(): Promise<void> {
    // Joins the session id with the number of full sixes in the book. With 13 balls that number is
    // 2, so session 40 gives "40-2", and the text stays the same from 12 to 17 balls.
    const turn = `${this.sessionData()!.sessionId}-${Math.floor(this.session.book().balls.length / 6)}`;
    // The balls are sent again only when tell gives a truthy answer.
    if (await this.refused.tell(this.session.refusal, turn)) void this.session.send();
  }

  private leave(): Promise<void> {
    return this.pages.setRoot('PracticeSessionScoringListPage');
  }
}
