/*
 * Maps the name of each page to a function that promises the module with its class. `AppRoot`
 * hands the object to `pages.start` together with the name of the first page, and the menus refer
 * to pages by the same names. Nothing is fetched until a loader is called, and a module that has
 * been loaded is not fetched again by a later call. The loaders catch nothing: when an import
 * fails, for example without a network, the rejection reaches the caller. The block at the end
 * gives the type of the object to the navigation code, so names and loaders are written down once.
 */
import { OverviewPage } from '../pages/home/overview/overview-page';
import { ScorecardBallByBallPage } from '../pages/scorecard/scorecard-ball-by-ball/scorecard-ball-by-ball-page';
import { ScorecardInfoPage } from '../pages/scorecard/scorecard-info/scorecard-info-page';

/**
 * Every page by its name. The code of an area's pages is loaded when one of them is first opened; the home and a match,
 * which people tap at once, come with the app itself.
 *
 * The object has no type annotation, because `Pages` takes each page's parameters and answer from the type of its
 * loader.
 */
export const PAGES = {
  // The app itself
  FeedbackPage: () => import('../pages/help/feedback/feedback-page'),
  // The import paths are written out as literals, because the bundler has to know them to split
  // the code. A path put together at run time would not get a chunk of its own.
  HelpPage: () => import('../pages/help/help/help-page'),
  // Not the same page as `WhatsNewHomePage` below. The two names also differ in their capitals,
  // and keys are case-sensitive.
  WhatsnewPage: () => import('../pages/help/whatsnew/whatsnew-page'),

  // The user
  ProfilePage: () => import('../pages/player/profile/profile-page'),
  // The headings don't always match the folders. This page lies in `pages/player`, like those
  // under "Players" further down.
  SignInPage: () => import('../pages/player/sign-in/sign-in-page'),

  // Home
  AdsHomePage: () => import('../pages/home/ads-home/ads-home-page'),
  AppRatingPage: () => import('../pages/home/app-rating/app-rating-page'),
  FavouriteTeamsPage: () => import('../pages/home/favourite-teams/favourite-teams-page'),
  // The first page of the general app when the address has no path. With the path '/' `AppRoot`
  // starts here; with any other path, and in a league's own app, it starts with `OverviewPage`.
  // `AppRoot` also waits for this start before it checks the login, since the club is chosen here.
  HomePage: () => import('../pages/home/home/home-page'),
  // Wraps the class, which is already there, in the same form as an imported module: a promise of
  // an object with the class under its own name. Callers can so treat all loaders alike.
  // `AppRoot`, `MenuActions` and `LaterPage` use this name as well.
  OverviewPage: () => Promise.resolve({ OverviewPage }),
  SearchLeaguesPage: () => import('../pages/home/search-leagues/search-leagues-page'),
  // Listed with the home pages, but its code lies in the folder of the help pages.
  WhatsNewHomePage: () => import('../pages/help/whats-new-home/whats-new-home-page'),

  // Fixtures and results
  LiveMatchesPage: () => import('../pages/fixtures/live-matches/live-matches-page'),
  ResultsPage: () => import('../pages/fixtures/results/results-page'),
  ResultsTabsPage: () => import('../pages/fixtures/results-tabs/results-tabs-page'),
  ScheduleInfoPage: () => import('../pages/fixtures/schedule-info/schedule-info-page'),
  ScheduleNotificationPage: () => import('../pages/fixtures/schedule-notification/schedule-notification-page'),
  SchedulePage: () => import('../pages/fixtures/schedule/schedule-page'),
  // The body is a bare expression, so its promise is returned. With braces around it and no
  // `return`, the loader would give undefined and the page could not be opened.
  SchedulePlayerAvailabilityPage: () =>
    import('../pages/fixtures/schedule-player-availability/schedule-player-availability-page'),
  TeamPlayersAvailabilityPage: () =>
    import('../pages/fixtures/team-players-availability/team-players-availability-page'),
  TeamPlayersFinalizePage: () => import('../pages/fixtures/team-players-finalize/team-players-finalize-page'),

  // Scorecard
  DlsChartPage: () => import('../pages/scorecard/dls-chart/dls-chart-page'),
  // The import at the top puts this class into the app's first code. Writing `import()` here would
  // save nothing as long as that static import stays.
  ScorecardBallByBallPage: () => Promise.resolve({ ScorecardBallByBallPage }),
  ScorecardChartsPage: () => import('../pages/scorecard/scorecard-charts/scorecard-charts-page'),
  ScorecardFullScorecardPage: () => import('../pages/scorecard/scorecard-full-scorecard/scorecard-full-scorecard-page'),
  ScorecardGalleryPage: () => import('../pages/scorecard/scorecard-gallery/scorecard-gallery-page'),
  ScorecardHighlightsPage: () => import('../pages/scorecard/scorecard-highlights/scorecard-highlights-page'),
  // Comes with the app's first code, so whatever this page imports statically comes with it too. A
  // static import of one of the other scorecard pages would pull that page's code into the start.
  ScorecardInfoPage: () => Promise.resolve({ ScorecardInfoPage }),
  ScorecardMatchInfoPage: () => import('../pages/scorecard/scorecard-match-info/scorecard-match-info-page'),
  ScorecardMvpPage: () => import('../pages/scorecard/scorecard-mvp/scorecard-mvp-page'),
  ScorecardOversPage: () => import('../pages/scorecard/scorecard-overs/scorecard-overs-page'),
  // Key, folder and file share this spelling. A change to one of them has to be made to the others
  // and to the callers.
  ScorecardOverComparisionPage: () =>
    import('../pages/scorecard/scorecard-over-comparision/scorecard-over-comparision-page'),
  // Another page than `PitchMapPage`, which stands under "Ball placement" and is spelt with a "t".
  ScorecardPichMapPage: () => import('../pages/scorecard/scorecard-pich-map/scorecard-pich-map-page'),
  ScorecardShotsMapPage: () => import('../pages/scorecard/scorecard-shots-map/scorecard-shots-map-page'),
  ScorecardTeamsInfoPage: () => import('../pages/scorecard/scorecard-teams-info/scorecard-teams-info-page'),
  ScorecardWagonWheelPage: () => import('../pages/scorecard/scorecard-wagon-wheel/scorecard-wagon-wheel-page'),

  // Scorer's hub
  ChangeScorerPage: () => import('../pages/hub/change-scorer/change-scorer-page'),
  CreateMatchPage: () => import('../pages/hub/create-match/create-match-page'),
  CreatePracticeMatchPage: () => import('../pages/hub/create-practice-match/create-practice-match-page'),
  // The menu entry has no condition, so people who aren't signed in can get here as well.
  LiveScoringPage: () => import('../pages/hub/live-scoring/live-scoring-page'),
  ManOfTheMatchPage: () => import('../pages/hub/man-of-the-match/man-of-the-match-page'),
  OverlayControlsPage: () => import('../pages/hub/overlay-controls/overlay-controls-page'),
  ScoringAddPlayersPracticePage: () =>
    import('../pages/hub/scoring-add-players-practice/scoring-add-players-practice-page'),

  // Scoring
  LocalStorageDetailsPage: () => import('../pages/scoring/local-storage-details/local-storage-details-page'),
  LocalStoragePage: () => import('../pages/scoring/local-storage/local-storage-page'),
  // The first "scoring" in the path is the area, the second the page. The other paths are built in
  // the same way: area, page, and a file with the page's name and "-page".
  ScoringPage: () => import('../pages/scoring/scoring/scoring-page'),

  // Entering a ball
  CommentsPredefinedPage: () => import('../pages/ball-entry/comments-predefined/comments-predefined-page'),
  ScoringCommentsPage: () => import('../pages/ball-entry/scoring-comments/scoring-comments-page'),
  ScoringExtrasNoBallsPage: () => import('../pages/ball-entry/scoring-extras-no-balls/scoring-extras-no-balls-page'),
  ScoringExtrasPage: () => import('../pages/ball-entry/scoring-extras/scoring-extras-page'),
  ScoringExtrasWidesPage: () => import('../pages/ball-entry/scoring-extras-wides/scoring-extras-wides-page'),
  // Separate from `ScoringExtrasNoBallsPage` above, just as `ScoringWidesPage` is from
  // `ScoringExtrasWidesPage`. Each of the four has its own folder, and a mixed-up name is still a
  // valid key.
  ScoringNoBallsPage: () => import('../pages/ball-entry/scoring-no-balls/scoring-no-balls-page'),
  ScoringWicketsPage: () => import('../pages/ball-entry/scoring-wickets/scoring-wickets-page'),
  ScoringWidesPage: () => import('../pages/ball-entry/scoring-wides/scoring-wides-page'),

  // Match control
  ScoringActionsPage: () => import('../pages/match-control/scoring-actions/scoring-actions-page'),
  ScoringAddPlayersClubPage: () =>
    import('../pages/match-control/scoring-add-players-club/scoring-add-players-club-page'),
  ScoringAddPlayersPage: () => import('../pages/match-control/scoring-add-players/scoring-add-players-page'),
  // The key follows the hyphens of the folder: "scoring-addball" gives `ScoringAddballPage`, with
  // a small "b".
  ScoringAddballPage: () => import('../pages/match-control/scoring-addball/scoring-addball-page'),
  ScoringEditBallsPage: () => import('../pages/match-control/scoring-edit-balls/scoring-edit-balls-page'),
  ScoringEditBowlerPage: () => import('../pages/match-control/scoring-edit-bowler/scoring-edit-bowler-page'),
  ScoringLossOfOversPage: () => import('../pages/match-control/scoring-loss-of-overs/scoring-loss-of-overs-page'),
  ScoringRemovePlayersPage: () => import('../pages/match-control/scoring-remove-players/scoring-remove-players-page'),
  ScoringSelectPlayerPage: () => import('../pages/match-control/scoring-select-player/scoring-select-player-page'),
  ScoringSuperoverEndmatchPage: () =>
    import('../pages/match-control/scoring-superover-endmatch/scoring-superover-endmatch-page'),
  ScoringTargetRunsPage: () => import('../pages/match-control/scoring-target-runs/scoring-target-runs-page'),
  ScoringTossPage: () => import('../pages/match-control/scoring-toss/scoring-toss-page'),

  // Ball placement
  DirectionsPage: () => import('../pages/placement/directions/directions-page'),
  PitchMapPage: () => import('../pages/placement/pitch-map/pitch-map-page'),
  ScoringPitchDirectionPage: () => import('../pages/placement/scoring-pitch-direction/scoring-pitch-direction-page'),

  // Series and teams
  ControlPanelPage: () => import('../pages/series/control-panel/control-panel-page'),
  CreateSchedulesPage: () => import('../pages/series/create-schedules/create-schedules-page'),
  CreateSeriesPage: () => import('../pages/series/create-series/create-series-page'),
  CreateTeamPage: () => import('../pages/series/create-team/create-team-page'),
  CreateTeamPlayersPage: () => import('../pages/series/create-team-players/create-team-players-page'),
  PointsTablePage: () => import('../pages/series/points-table/points-table-page'),
  SeriesInfoChildPage: () => import('../pages/series/series-info-child/series-info-child-page'),
  SeriesInfoPage: () => import('../pages/series/series-info/series-info-page'),
  SeriesPage: () => import('../pages/series/series/series-page'),
  SeriesTeamsPage: () => import('../pages/series/series-teams/series-teams-page'),
  TeamGalleryPage: () => import('../pages/series/team-gallery/team-gallery-page'),
  TeamInformationPage: () => import('../pages/series/team-information/team-information-page'),
  TeamPlayersPage: () => import('../pages/series/team-players/team-players-page'),
  TeamsPage: () => import('../pages/series/teams/teams-page'),

  // Statistics
  BattingPage: () => import('../pages/statistics/batting/batting-page'),
  // Batting, bowling and fielding each have two pages, one with "Stats" in its name and one
  // without. Both are valid keys, so check which one a caller means.
  BattingStatsPage: () => import('../pages/statistics/batting-stats/batting-stats-page'),
  BowlingPage: () => import('../pages/statistics/bowling/bowling-page'),
  BowlingStatsPage: () => import('../pages/statistics/bowling-stats/bowling-stats-page'),
  FieldingPage: () => import('../pages/statistics/fielding/fielding-page'),
  FieldingStatsPage: () => import('../pages/statistics/fielding-stats/fielding-stats-page'),
  PlayerRankingsPage: () => import('../pages/statistics/player-rankings/player-rankings-page'),
  StatsPage: () => import('../pages/statistics/stats/stats-page'),

  // Players
  ApprovePlayersPage: () => import('../pages/player/approve-players/approve-players-page'),
  // The condition of the menu entry only decides whether the entry is shown. The loader knows
  // nothing of the user, and a link can open a page without the menu.
  MyGamesPage: () => import('../pages/player/my-games/my-games-page'),
  // `MenuActions.goToPlayerDetails` passes `playerId` and `clubId`, and opens nothing when the
  // player's id is 0 or less or no club is found.
  PlayerDetailsPage: () => import('../pages/player/player-details/player-details-page'),
  PlayerProfileClaimsPage: () => import('../pages/player/player-profile-claims/player-profile-claims-page'),
  RegisterPlayerPage: () => import('../pages/player/register-player/register-player-page'),
  SearchPlayerPage: () => import('../pages/player/search-player/search-player-page'),
  UpdatePlayerProfilePage: () => import('../pages/player/update-player-profile/update-player-profile-page'),

  // Academy programs
  AcademyCoachProgramInfoPage: () =>
    import('../pages/academy/academy-coach-program-info/academy-coach-program-info-page'),
  AcademyPlayerAttendancePage: () =>
    import('../pages/academy/academy-player-attendance/academy-player-attendance-page'),
  AcademyPlayerEditProfilePage: () =>
    import('../pages/academy/academy-player-edit-profile/academy-player-edit-profile-page'),
  AcademyPlayerPerformancePage: () =>
    import('../pages/academy/academy-player-performance/academy-player-performance-page'),
  AcademyPlayerProfilePage: () => import('../pages/academy/academy-player-profile/academy-player-profile-page'),
  AcademyPlayerProgramsPage: () => import('../pages/academy/academy-player-programs/academy-player-programs-page'),
  AcademyProgramDetailsPage: () => import('../pages/academy/academy-program-details/academy-program-details-page'),
  AcademyProgramTabsPage: () => import('../pages/academy/academy-program-tabs/academy-program-tabs-page'),
  // The entry "Programs" of the academy's menu leads here. The entry with the same label under "My
  // Academy" leads to `AcademyPlayerProgramsPage`.
  AcademyProgramsListPage: () => import('../pages/academy/academy-programs-list/academy-programs-list-page'),
  AcademySessionAttendancePage: () =>
    import('../pages/academy/academy-session-attendance/academy-session-attendance-page'),

  // Practice sessions
  AcademyPlayersPage: () => import('../pages/practice/academy-players/academy-players-page'),
  PracticeScoringActionsPage: () => import('../pages/practice/practice-scoring-actions/practice-scoring-actions-page'),
  PracticeScoringAddplayersPage: () =>
    import('../pages/practice/practice-scoring-addplayers/practice-scoring-addplayers-page'),
  // `left-sessions` in the same folder is imported on its own by `AppRoot` and `MenuActions`, so
  // balls that were left can be sent or forgotten without a call of this loader.
  PracticeScoringPage: () => import('../pages/practice/practice-scoring/practice-scoring-page'),
  PracticeScoringRunsPage: () => import('../pages/practice/practice-scoring-runs/practice-scoring-runs-page'),
  PracticeScoringShotTypesPage: () =>
    import('../pages/practice/practice-scoring-shot-types/practice-scoring-shot-types-page'),
  PracticeScoringWicketsPage: () => import('../pages/practice/practice-scoring-wickets/practice-scoring-wickets-page'),
  PracticeSessionPage: () => import('../pages/practice/practice-session/practice-session-page'),
  PracticeSessionPlayersPage: () => import('../pages/practice/practice-session-players/practice-session-players-page'),
  PracticeSessionScorecardPage: () =>
    import('../pages/practice/practice-session-scorecard/practice-session-scorecard-page'),
  // Easily confused with `PracticeSessionsListPage` below: "Practice Scoring" pushes this page,
  // whereas "Practice Sessions" opens the other one in place of all pages.
  PracticeSessionScoringListPage: () =>
    import('../pages/practice/practice-session-scoring-list/practice-session-scoring-list-page'),
  PracticeSessionSelectPlayerPage: () =>
    import('../pages/practice/practice-session-select-player/practice-session-select-player-page'),
  PracticeSessionsListPage: () => import('../pages/practice/practice-sessions-list/practice-sessions-list-page'),

  // Academy
  AcademyCoachesDetailsPage: () => import('../pages/academy/academy-coaches-details/academy-coaches-details-page'),
  AcademyCoachesListPage: () => import('../pages/academy/academy-coaches-list/academy-coaches-list-page'),
  // Also the page after a logout while `isAcademy` is on; otherwise that is `OverviewPage`.
  AcademyDetailsPage: () => import('../pages/academy/academy-details/academy-details-page'),
  AcademyEventDetailsPage: () => import('../pages/academy/academy-event-details/academy-event-details-page'),
  AcademyEventsPage: () => import('../pages/academy/academy-events/academy-events-page'),
  AcademyFacilitiesPage: () => import('../pages/academy/academy-facilities/academy-facilities-page'),
  AcademyFacilityDetailsPage: () => import('../pages/academy/academy-facility-details/academy-facility-details-page'),
  ContactAcademyPage: () => import('../pages/academy/contact-academy/contact-academy-page'),

  // Umpires
  SaveUmpireMatchReportPage: () => import('../pages/reports/save-umpire-match-report/save-umpire-match-report-page'),

  // Captains
  SaveCaptainMatchReportPage: () => import('../pages/reports/save-captain-match-report/save-captain-match-report-page'),
  UpdateMatchSummaryPage: () => import('../pages/reports/update-match-summary/update-match-summary-page'),

  // News and media
  AcademyGalleryDetailsPage: () => import('../pages/media/academy-gallery-details/academy-gallery-details-page'),
  // In spite of its name, the league's menu opens this page too, so it can't count on an academy
  // being shown.
  AcademyGalleryPage: () => import('../pages/media/academy-gallery/academy-gallery-page'),
  AddVideoPage: () => import('../pages/media/add-video/add-video-page'),
  BlogViewPage: () => import('../pages/media/blog-view/blog-view-page'),
  BlogsPage: () => import('../pages/media/blogs/blogs-page'),
  NewsInfoPage: () => import('../pages/media/news-info/news-info-page'),
  NewsPage: () => import('../pages/media/news/news-page'),
  NotificationsPage: () => import('../pages/media/notifications/notifications-page'),
  PhotoGalleryPage: () => import('../pages/media/photo-gallery/photo-gallery-page'),
  ShowPhotosPage: () => import('../pages/media/show-photos/show-photos-page'),
  VideoPlayerPage: () => import('../pages/media/video-player/video-player-page'),

  // Registration
  PaymentsPage: () => import('../pages/registration/payments/payments-page'),
  PricingManagementPage: () => import('../pages/registration/pricing-management/pricing-management-page'),
  // Reached by "Register League/Academy", which only the general app shows. Players are registered
  // on `RegisterPlayerPage`, which has its own entry.
  RegisterHomePage: () => import('../pages/registration/register-home/register-home-page'),
  RegisterPage: () => import('../pages/registration/register/register-page'),
  RegisterPracticePage: () => import('../pages/registration/register-practice/register-practice-page'),
};

/**
 * Adds to the interface `Register` of that module by declaration merging. The path has to lead to
 * the very module that declares it, or the compiler won't merge the two. The block exists for the
 * compiler only and leaves no code behind.
 */
declare module '../navigation/page-types' {
  interface Register {
    /**
     * Follows the object by itself: a loader added above is known here without a second entry. If
     * `PAGES` were annotated with a general record type, the exact names would be lost, and with
     * them the check of page names and parameters.
     */
    pages: typeof PAGES;
  }
}
