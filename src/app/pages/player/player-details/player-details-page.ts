/*
 * Loads a player's details, charts and photos, and derives from them the signals that the tabs
 * show. The details come first and start the charts when their reply is in, while the photos load
 * independently. Until a reply arrives, the derived signals give empty objects or lists, so they
 * need no loading state of their own. Changing the picture or the password runs the details again
 * on success, and with them the charts.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonNav } from '@ionic/angular/ion-nav';
import { pencil } from 'ionicons/icons';
import { ChartView } from '../../../components/charts/chart';
import { Legend } from '../../../components/charts/legend';
import { Pie } from '../../../components/charts/pie';
import { type Fact, Facts } from '../../../components/facts';
import { StatusCard } from '../../../components/loading/status-card';
import { Gallery } from '../../../components/media/gallery';
import { PageHeader } from '../../../components/page-header';
import { PasswordDialog } from '../../../components/password-dialog';
import { PlayerHead } from '../../../components/players/player-head';
import { Slide, SwipedTabs } from '../../../components/tabs/swiped-tabs';
import { type Tile, Tiles } from '../../../components/tiles';
import { Messages } from '../../../navigation/messages';
import { Pages } from '../../../navigation/pages';
import type { Id } from '../../../records/ids';
import type { PictureUploadRecord } from '../../../records/media';
import { nameOf, type PlayerInfoRecord } from '../../../records/players';
import { AuthProvider } from '../../../services/auth-provider';
import { MatchProvider } from '../../../services/match-provider';
import { GlobalProvider } from '../../../state/global-provider';
import { Load } from '../../../state/load';
import { ProfilePicture } from '../profile-picture';
import { careerDismissals, inningsChart } from './career-charts';
import { CAREER_BATTING, CAREER_BOWLING } from './career-figures';
import { CareerTable } from './career-table';

/** A player's profile, figures and pictures. He himself and the admins can change them. */
@Component({
  selector: 'app-player-details-page',
  imports: [
    CareerTable,
    ChartView,
    Facts,
    Gallery,
    IonButton,
    IonIcon,
    Legend,
    PageHeader,
    Pie,
    PlayerHead,
    Slide,
    StatusCard,
    SwipedTabs,
    Tiles,
  ],
  templateUrl: './player-details-page.html',
  styleUrl: './player-details-page.css',
})
export class PlayerDetailsPage {
  protected readonly icons = { pencil };
  protected readonly figures = { batting: CAREER_BATTING, bowling: CAREER_BOWLING };
  readonly playerId = input.required<Id>();
  /** The player's club; without it the current one. */
  readonly clubId = input<number>();

  private readonly global = inject(GlobalProvider);
  private readonly messages = inject(Messages);
  private readonly auth = inject(AuthProvider);
  private readonly match = inject(MatchProvider);
  private readonly pages = inject(Pages);
  /**
   * The page may be shown outside an `ion-nav`. `inject` then gives null, which becomes undefined
   * before it goes to `pages.push`.
   */
  private readonly nav = inject(IonNav, { optional: true }) ?? undefined;
  protected readonly picture = inject(ProfilePicture);
  private readonly passwords = inject(PasswordDialog);

  /**
   * The index of the open tab. The tiles in `totals` set it: 1 for matches and runs, 2 for
   * wickets.
   */
  protected readonly tab = signal(0);
  /**
   * With `||` a club id of 0 falls back to the current club too, which `??` would not do. The `!`
   * only satisfies the compiler and checks nothing at run time.
   */
  private readonly club = computed(() => this.clubId() || this.global.curClubId()!);

  /** The charts are loaded afterwards, so that the player's name shows first. */
  protected readonly details = new Load(async () => {
    // If this request throws, the next line isn't reached and the charts don't start. The charts
    // aren't awaited, so a slow chart request doesn't hold back the details.
    const reply = await this.match.getPlayerDetails(this.playerId(), this.club());
    void this.charts.run();
    return reply;
  }).follow();
  /**
   * Has no `follow()`, unlike its neighbours, because `details` runs it. Adding one would give the
   * charts a second trigger.
   */
  protected readonly charts = new Load(() => this.match.getPlayerChartDetails(this.playerId(), this.club()));
  protected readonly photos = new Load(() => this.match.getPlayerPictures(this.playerId(), this.club())).follow();

  /**
   * The empty object lets `facts` destructure the player before the reply is there; the rows then
   * have labels without values.
   */
  protected readonly player = computed((): Partial<PlayerInfoRecord> => this.details.value()?.player ?? {});
  protected readonly name = computed(() => nameOf(this.player()));
  protected readonly batting = computed(() => this.details.value()?.playerBatting ?? []);
  protected readonly bowling = computed(() => this.details.value()?.playerBowling ?? []);

  protected readonly facts = computed((): Fact[] => {
    const { playerID, teamName, playingRole, battingStyle, bowlingStyle } = this.player();
    return [
      ['Player ID', playerID],
      ['Team Name', teamName],
      ['Playing Role', playingRole],
      ['Batting Style', battingStyle],
      ['Bowling Style', bowlingStyle],
    ];
  });
  /**
   * Matches are added up from the batting records alone, so a match isn't counted again from the
   * bowling records. Batting careers with 10 and 5 matches give 15.
   */
  protected readonly totals = computed((): Tile[] => [
    { label: 'Matches', value: sum(this.batting(), ({ matches }) => matches), tap: () => this.tab.set(1) },
    { label: 'Runs', value: sum(this.batting(), ({ runsScored }) => runsScored), tap: () => this.tab.set(1) },
    { label: 'Wickets', value: sum(this.bowling(), ({ wickets }) => wickets), tap: () => this.tab.set(2) },
  ]);

  /**
   * Empty until the charts have loaded. After that both entries are there, even when the reply
   * lacks one of the lists, which then counts as empty.
   */
  protected readonly innings = computed(() => {
    const charts = this.charts.value();
    if (!charts) return [];
    // Runs and wickets are both renamed to `value`, so that `inningsChart` can draw either of
    // them.
    const runs = (charts.runsChart ?? []).map(({ runs, matchDate }) => ({ value: runs, matchDate }));
    const wickets = (charts.wicketsChart ?? []).map(({ wickets, matchDate }) => ({ value: wickets, matchDate }));
    return [
      { name: 'Batting: Runs Per Innings', plot: inningsChart('Runs', runs) },
      { name: 'Bowling: Wickets Per Innings', plot: inningsChart('Wickets', wickets) },
    ];
  });
  /**
   * The result of `careerDismissals` is spread after `name`, so a field called `name` in it would
   * replace the title.
   */
  protected readonly pies = computed(() => {
    const charts = this.charts.value();
    if (!charts) return [];
    return [
      { name: 'Batting: Dismissal Type', ...careerDismissals(charts.battingDismissalChart) },
      { name: 'Bowling: Dismissal Type', ...careerDismissals(charts.bowlingDismissalChart) },
    ];
  });

  /**
   * Both ids are converted, so '42' and 42 are the same player. A user without a player gives NaN,
   * which equals nothing. The session is checked as well, because user data can remain after a
   * logout.
   */
  private readonly isOwn = computed(
    () => this.auth.isAuthenticated() && Number(this.auth.user().playerId) === Number(this.playerId()),
  );
  protected readonly mayChange = computed(() => this.global.userAdmin() || this.isOwn());

  /**
   * An arrow function in a field keeps its `this` when it is passed around as a value.
   */
  protected readonly savePicture = (picture: PictureUploadRecord) =>
    this.match.savePlayerPictures(this.playerId(), picture);

  /**
   * Hands on the resolved club and a numeric id, because the page it opens requires both inputs as
   * numbers.
   */
  protected editPlayerProfile() {
    void this.pages.push(
      'UpdatePlayerProfilePage',
      { clubId: this.club(), playerId: Number(this.playerId()) },
      this.nav,
    );
  }

  /**
   * `change` gives false when no picture was chosen or the upload failed, and then there is
   * nothing new to load.
   */
  protected async changePicture() {
    if (await this.picture.change(this.playerId())) await this.details.run();
  }

  /** The service changes the password of the signed-in user, so an admin can't change that of somebody else. */
  protected async changePassword() {
    if (!this.isOwn()) {
      this.messages.showError('Change Password', 'You can only change your own password');
      return;
    }
    // The club of the user's own player comes first, since the profile may have been opened from
    // another club.
    const isChanged = await this.passwords.change(this.global.playerClubId() ?? this.club());
    if (isChanged) await this.details.run();
  }
}

/**
 * Adds up one figure over all careers. `Number` keeps numeric text from being joined as a string,
 * and a missing or unreadable figure counts as 0: 12, undefined and '30' give 42. An empty list
 * gives 0.
 */
function sum<Career>(careers: readonly Career[], figure: (career: Career) => number | undefined): number {
  return careers.reduce((sum, career) => sum + (Number(figure(career)) || 0), 0);
}
