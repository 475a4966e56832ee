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
  FeedbackPage: () => import('../pages/help/feedback/feedback-page').then((m) => m.FeedbackPage),
  HelpPage: () => import('../pages/help/help/help-page').then((m) => m.HelpPage),
  WhatsnewPage: () => import('../pages/help/whatsnew/whatsnew-page').then((m) => m.WhatsnewPage),

  // The user
  ProfilePage: () => import('../pages/player/profile/profile-page').then((m) => m.ProfilePage),
  SignInPage: () => import('../pages/player/sign-in/sign-in-page').then((m) => m.SignInPage),

  // Home
  AdsHomePage: () => import('../pages/home/ads-home/ads-home-page').then((m) => m.AdsHomePage),
  AppRatingPage: () => import('../pages/home/app-rating/app-rating-page').then((m) => m.AppRatingPage),
  FavouriteTeamsPage: () =>
    import('../pages/home/favourite-teams/favourite-teams-page').then((m) => m.FavouriteTeamsPage),
  HomePage: () => import('../pages/home/home/home-page').then((m) => m.HomePage),
  OverviewPage: () => Promise.resolve(OverviewPage),
  SearchLeaguesPage: () => import('../pages/home/search-leagues/search-leagues-page').then((m) => m.SearchLeaguesPage),
  WhatsNewHomePage: () => import('../pages/help/whats-new-home/whats-new-home-page').then((m) => m.WhatsNewHomePage),

  // Fixtures and results
  LiveMatchesPage: () => import('../pages/fixtures/live-matches/live-matches-page').then((m) => m.LiveMatchesPage),
  ResultsPage: () => import('../pages/fixtures/results/results-page').then((m) => m.ResultsPage),
  ResultsTabsPage: () => import('../pages/fixtures/results-tabs/results-tabs-page').then((m) => m.ResultsTabsPage),
  ScheduleInfoPage: () => import('../pages/fixtures/schedule-info/schedule-info-page').then((m) => m.ScheduleInfoPage),
  ScheduleNotificationPage: () =>
    import('../pages/fixtures/schedule-notification/schedule-notification-page').then(
      (m) => m.ScheduleNotificationPage,
    ),
  SchedulePage: () => import('../pages/fixtures/schedule/schedule-page').then((m) => m.SchedulePage),
  SchedulePlayerAvailabilityPage: () =>
    import('../pages/fixtures/schedule-player-availability/schedule-player-availability-page').then(
      (m) => m.SchedulePlayerAvailabilityPage,
    ),
  TeamPlayersAvailabilityPage: () =>
    import('../pages/fixtures/team-players-availability/team-players-availability-page').then(
      (m) => m.TeamPlayersAvailabilityPage,
    ),
  TeamPlayersFinalizePage: () =>
    import('../pages/fixtures/team-players-finalize/team-players-finalize-page').then((m) => m.TeamPlayersFinalizePage),

  // Scorecard
  DlsChartPage: () => import('../pages/scorecard/dls-chart/dls-chart-page').then((m) => m.DlsChartPage),
  ScorecardBallByBallPage: () => Promise.resolve(ScorecardBallByBallPage),
  ScorecardChartsPage: () =>
    import('../pages/scorecard/scorecard-charts/scorecard-charts-page').then((m) => m.ScorecardChartsPage),
  ScorecardFullScorecardPage: () =>
    import('../pages/scorecard/scorecard-full-scorecard/scorecard-full-scorecard-page').then(
      (m) => m.ScorecardFullScorecardPage,
    ),
  ScorecardGalleryPage: () =>
    import('../pages/scorecard/scorecard-gallery/scorecard-gallery-page').then((m) => m.ScorecardGalleryPage),
  ScorecardHighlightsPage: () =>
    import('../pages/scorecard/scorecard-highlights/scorecard-highlights-page').then((m) => m.ScorecardHighlightsPage),
  ScorecardInfoPage: () => Promise.resolve(ScorecardInfoPage),
  ScorecardMatchInfoPage: () =>
    import('../pages/scorecard/scorecard-match-info/scorecard-match-info-page').then((m) => m.ScorecardMatchInfoPage),
  ScorecardMvpPage: () => import('../pages/scorecard/scorecard-mvp/scorecard-mvp-page').then((m) => m.ScorecardMvpPage),
  ScorecardOversPage: () =>
    import('../pages/scorecard/scorecard-overs/scorecard-overs-page').then((m) => m.ScorecardOversPage),
  ScorecardOverComparisionPage: () =>
    import('../pages/scorecard/scorecard-over-comparision/scorecard-over-comparision-page').then(
      (m) => m.ScorecardOverComparisionPage,
    ),
  ScorecardPichMapPage: () =>
    import('../pages/scorecard/scorecard-pich-map/scorecard-pich-map-page').then((m) => m.ScorecardPichMapPage),
  ScorecardShotsMapPage: () =>
    import('../pages/scorecard/scorecard-shots-map/scorecard-shots-map-page').then((m) => m.ScorecardShotsMapPage),
  ScorecardTeamsInfoPage: () =>
    import('../pages/scorecard/scorecard-teams-info/scorecard-teams-info-page').then((m) => m.ScorecardTeamsInfoPage),
  ScorecardWagonWheelPage: () =>
    import('../pages/scorecard/scorecard-wagon-wheel/scorecard-wagon-wheel-page').then(
      (m) => m.ScorecardWagonWheelPage,
    ),

  // Scorer's hub
  ChangeScorerPage: () => import('../pages/hub/change-scorer/change-scorer-page').then((m) => m.ChangeScorerPage),
  CreateMatchPage: () => import('../pages/hub/create-match/create-match-page').then((m) => m.CreateMatchPage),
  CreatePracticeMatchPage: () =>
    import('../pages/hub/create-practice-match/create-practice-match-page').then((m) => m.CreatePracticeMatchPage),
  LiveScoringPage: () => import('../pages/hub/live-scoring/live-scoring-page').then((m) => m.LiveScoringPage),
  ManOfTheMatchPage: () =>
    import('../pages/hub/man-of-the-match/man-of-the-match-page').then((m) => m.ManOfTheMatchPage),
  OverlayControlsPage: () =>
    import('../pages/hub/overlay-controls/overlay-controls-page').then((m) => m.OverlayControlsPage),
  ScoringAddPlayersPracticePage: () =>
    import('../pages/hub/scoring-add-players-practice/scoring-add-players-practice-page').then(
      (m) => m.ScoringAddPlayersPracticePage,
    ),

  // Scoring
  LocalStorageDetailsPage: () =>
    import('../pages/scoring/local-storage-details/local-storage-details-page').then((m) => m.LocalStorageDetailsPage),
  LocalStoragePage: () => import('../pages/scoring/local-storage/local-storage-page').then((m) => m.LocalStoragePage),
  ScoringPage: () => import('../pages/scoring/scoring/scoring-page').then((m) => m.ScoringPage),

  // Entering a ball
  CommentsPredefinedPage: () =>
    import('../pages/ball-entry/comments-predefined/comments-predefined-page').then((m) => m.CommentsPredefinedPage),
  ScoringCommentsPage: () =>
    import('../pages/ball-entry/scoring-comments/scoring-comments-page').then((m) => m.ScoringCommentsPage),
  ScoringExtrasNoBallsPage: () =>
    import('../pages/ball-entry/scoring-extras-no-balls/scoring-extras-no-balls-page').then(
      (m) => m.ScoringExtrasNoBallsPage,
    ),
  ScoringExtrasPage: () =>
    import('../pages/ball-entry/scoring-extras/scoring-extras-page').then((m) => m.ScoringExtrasPage),
  ScoringExtrasWidesPage: () =>
    import('../pages/ball-entry/scoring-extras-wides/scoring-extras-wides-page').then((m) => m.ScoringExtrasWidesPage),
  ScoringNoBallsPage: () =>
    import('../pages/ball-entry/scoring-no-balls/scoring-no-balls-page').then((m) => m.ScoringNoBallsPage),
  ScoringWicketsPage: () =>
    import('../pages/ball-entry/scoring-wickets/scoring-wickets-page').then((m) => m.ScoringWicketsPage),
  ScoringWidesPage: () =>
    import('../pages/ball-entry/scoring-wides/scoring-wides-page').then((m) => m.ScoringWidesPage),

  // Match control
  ScoringActionsPage: () =>
    import('../pages/match-control/scoring-actions/scoring-actions-page').then((m) => m.ScoringActionsPage),
  ScoringAddPlayersClubPage: () =>
    import('../pages/match-control/scoring-add-players-club/scoring-add-players-club-page').then(
      (m) => m.ScoringAddPlayersClubPage,
    ),
  ScoringAddPlayersPage: () =>
    import('../pages/match-control/scoring-add-players/scoring-add-players-page').then((m) => m.ScoringAddPlayersPage),
  ScoringAddballPage: () =>
    import('../pages/match-control/scoring-addball/scoring-addball-page').then((m) => m.ScoringAddballPage),
  ScoringEditBallsPage: () =>
    import('../pages/match-control/scoring-edit-balls/scoring-edit-balls-page').then((m) => m.ScoringEditBallsPage),
  ScoringEditBowlerPage: () =>
    import('../pages/match-control/scoring-edit-bowler/scoring-edit-bowler-page').then((m) => m.ScoringEditBowlerPage),
  ScoringLossOfOversPage: () =>
    import('../pages/match-control/scoring-loss-of-overs/scoring-loss-of-overs-page').then(
      (m) => m.ScoringLossOfOversPage,
    ),
  ScoringRemovePlayersPage: () =>
    import('../pages/match-control/scoring-remove-players/scoring-remove-players-page').then(
      (m) => m.ScoringRemovePlayersPage,
    ),
  ScoringSelectPlayerPage: () =>
    import('../pages/match-control/scoring-select-player/scoring-select-player-page').then(
      (m) => m.ScoringSelectPlayerPage,
    ),
  ScoringSuperoverEndmatchPage: () =>
    import('../pages/match-control/scoring-superover-endmatch/scoring-superover-endmatch-page').then(
      (m) => m.ScoringSuperoverEndmatchPage,
    ),
  ScoringTargetRunsPage: () =>
    import('../pages/match-control/scoring-target-runs/scoring-target-runs-page').then((m) => m.ScoringTargetRunsPage),
  ScoringTossPage: () => import('../pages/match-control/scoring-toss/scoring-toss-page').then((m) => m.ScoringTossPage),

  // Ball placement
  DirectionsPage: () => import('../pages/placement/directions/directions-page').then((m) => m.DirectionsPage),
  PitchMapPage: () => import('../pages/placement/pitch-map/pitch-map-page').then((m) => m.PitchMapPage),
  ScoringPitchDirectionPage: () =>
    import('../pages/placement/scoring-pitch-direction/scoring-pitch-direction-page').then(
      (m) => m.ScoringPitchDirectionPage,
    ),

  // Series and teams
  ControlPanelPage: () => import('../pages/series/control-panel/control-panel-page').then((m) => m.ControlPanelPage),
  CreateSchedulesPage: () =>
    import('../pages/series/create-schedules/create-schedules-page').then((m) => m.CreateSchedulesPage),
  CreateSeriesPage: () => import('../pages/series/create-series/create-series-page').then((m) => m.CreateSeriesPage),
  CreateTeamPage: () => import('../pages/series/create-team/create-team-page').then((m) => m.CreateTeamPage),
  CreateTeamPlayersPage: () =>
    import('../pages/series/create-team-players/create-team-players-page').then((m) => m.CreateTeamPlayersPage),
  PointsTablePage: () => import('../pages/series/points-table/points-table-page').then((m) => m.PointsTablePage),
  SeriesInfoChildPage: () =>
    import('../pages/series/series-info-child/series-info-child-page').then((m) => m.SeriesInfoChildPage),
  SeriesInfoPage: () => import('../pages/series/series-info/series-info-page').then((m) => m.SeriesInfoPage),
  SeriesPage: () => import('../pages/series/series/series-page').then((m) => m.SeriesPage),
  SeriesTeamsPage: () => import('../pages/series/series-teams/series-teams-page').then((m) => m.SeriesTeamsPage),
  TeamGalleryPage: () => import('../pages/series/team-gallery/team-gallery-page').then((m) => m.TeamGalleryPage),
  TeamInformationPage: () =>
    import('../pages/series/team-information/team-information-page').then((m) => m.TeamInformationPage),
  TeamPlayersPage: () => import('../pages/series/team-players/team-players-page').then((m) => m.TeamPlayersPage),
  TeamsPage: () => import('../pages/series/teams/teams-page').then((m) => m.TeamsPage),

  // Statistics
  BattingPage: () => import('../pages/statistics/batting/batting-page').then((m) => m.BattingPage),
  BattingStatsPage: () =>
    import('../pages/statistics/batting-stats/batting-stats-page').then((m) => m.BattingStatsPage),
  BowlingPage: () => import('../pages/statistics/bowling/bowling-page').then((m) => m.BowlingPage),
  BowlingStatsPage: () =>
    import('../pages/statistics/bowling-stats/bowling-stats-page').then((m) => m.BowlingStatsPage),
  FieldingPage: () => import('../pages/statistics/fielding/fielding-page').then((m) => m.FieldingPage),
  FieldingStatsPage: () =>
    import('../pages/statistics/fielding-stats/fielding-stats-page').then((m) => m.FieldingStatsPage),
  PlayerRankingsPage: () =>
    import('../pages/statistics/player-rankings/player-rankings-page').then((m) => m.PlayerRankingsPage),
  StatsPage: () => import('../pages/statistics/stats/stats-page').then((m) => m.StatsPage),

  // Players
  ApprovePlayersPage: () =>
    import('../pages/player/approve-players/approve-players-page').then((m) => m.ApprovePlayersPage),
  MyGamesPage: () => import('../pages/player/my-games/my-games-page').then((m) => m.MyGamesPage),
  PlayerDetailsPage: () =>
    import('../pages/player/player-details/player-details-page').then((m) => m.PlayerDetailsPage),
  PlayerProfileClaimsPage: () =>
    import('../pages/player/player-profile-claims/player-profile-claims-page').then((m) => m.PlayerProfileClaimsPage),
  RegisterPlayerPage: () =>
    import('../pages/player/register-player/register-player-page').then((m) => m.RegisterPlayerPage),
  SearchPlayerPage: () => import('../pages/player/search-player/search-player-page').then((m) => m.SearchPlayerPage),
  UpdatePlayerProfilePage: () =>
    import('../pages/player/update-player-profile/update-player-profile-page').then((m) => m.UpdatePlayerProfilePage),

  // Academy programs
  AcademyCoachProgramInfoPage: () =>
    import('../pages/academy/academy-coach-program-info/academy-coach-program-info-page').then(
      (m) => m.AcademyCoachProgramInfoPage,
    ),
  AcademyPlayerAttendancePage: () =>
    import('../pages/academy/academy-player-attendance/academy-player-attendance-page').then(
      (m) => m.AcademyPlayerAttendancePage,
    ),
  AcademyPlayerEditProfilePage: () =>
    import('../pages/academy/academy-player-edit-profile/academy-player-edit-profile-page').then(
      (m) => m.AcademyPlayerEditProfilePage,
    ),
  AcademyPlayerPerformancePage: () =>
    import('../pages/academy/academy-player-performance/academy-player-performance-page').then(
      (m) => m.AcademyPlayerPerformancePage,
    ),
  AcademyPlayerProfilePage: () =>
    import('../pages/academy/academy-player-profile/academy-player-profile-page').then(
      (m) => m.AcademyPlayerProfilePage,
    ),
  AcademyPlayerProgramsPage: () =>
    import('../pages/academy/academy-player-programs/academy-player-programs-page').then(
      (m) => m.AcademyPlayerProgramsPage,
    ),
  AcademyProgramDetailsPage: () =>
    import('../pages/academy/academy-program-details/academy-program-details-page').then(
      (m) => m.AcademyProgramDetailsPage,
    ),
  AcademyProgramTabsPage: () =>
    import('../pages/academy/academy-program-tabs/academy-program-tabs-page').then((m) => m.AcademyProgramTabsPage),
  AcademyProgramsListPage: () =>
    import('../pages/academy/academy-programs-list/academy-programs-list-page').then((m) => m.AcademyProgramsListPage),
  AcademySessionAttendancePage: () =>
    import('../pages/academy/academy-session-attendance/academy-session-attendance-page').then(
      (m) => m.AcademySessionAttendancePage,
    ),

  // Practice sessions
  AcademyPlayersPage: () =>
    import('../pages/practice/academy-players/academy-players-page').then((m) => m.AcademyPlayersPage),
  PracticeScoringActionsPage: () =>
    import('../pages/practice/practice-scoring-actions/practice-scoring-actions-page').then(
      (m) => m.PracticeScoringActionsPage,
    ),
  PracticeScoringAddplayersPage: () =>
    import('../pages/practice/practice-scoring-addplayers/practice-scoring-addplayers-page').then(
      (m) => m.PracticeScoringAddplayersPage,
    ),
  PracticeScoringPage: () =>
    import('../pages/practice/practice-scoring/practice-scoring-page').then((m) => m.PracticeScoringPage),
  PracticeScoringRunsPage: () =>
    import('../pages/practice/practice-scoring-runs/practice-scoring-runs-page').then((m) => m.PracticeScoringRunsPage),
  PracticeScoringShotTypesPage: () =>
    import('../pages/practice/practice-scoring-shot-types/practice-scoring-shot-types-page').then(
      (m) => m.PracticeScoringShotTypesPage,
    ),
  PracticeScoringWicketsPage: () =>
    import('../pages/practice/practice-scoring-wickets/practice-scoring-wickets-page').then(
      (m) => m.PracticeScoringWicketsPage,
    ),
  PracticeSessionPage: () =>
    import('../pages/practice/practice-session/practice-session-page').then((m) => m.PracticeSessionPage),
  PracticeSessionPlayersPage: () =>
    import('../pages/practice/practice-session-players/practice-session-players-page').then(
      (m) => m.PracticeSessionPlayersPage,
    ),
  PracticeSessionScorecardPage: () =>
    import('../pages/practice/practice-session-scorecard/practice-session-scorecard-page').then(
      (m) => m.PracticeSessionScorecardPage,
    ),
  PracticeSessionScoringListPage: () =>
    import('../pages/practice/practice-session-scoring-list/practice-session-scoring-list-page').then(
      (m) => m.PracticeSessionScoringListPage,
    ),
  PracticeSessionSelectPlayerPage: () =>
    import('../pages/practice/practice-session-select-player/practice-session-select-player-page').then(
      (m) => m.PracticeSessionSelectPlayerPage,
    ),
  PracticeSessionsListPage: () =>
    import('../pages/practice/practice-sessions-list/practice-sessions-list-page').then(
      (m) => m.PracticeSessionsListPage,
    ),

  // Academy
  AcademyCoachesDetailsPage: () =>
    import('../pages/academy/academy-coaches-details/academy-coaches-details-page').then(
      (m) => m.AcademyCoachesDetailsPage,
    ),
  AcademyCoachesListPage: () =>
    import('../pages/academy/academy-coaches-list/academy-coaches-list-page').then((m) => m.AcademyCoachesListPage),
  AcademyDetailsPage: () =>
    import('../pages/academy/academy-details/academy-details-page').then((m) => m.AcademyDetailsPage),
  AcademyEventDetailsPage: () =>
    import('../pages/academy/academy-event-details/academy-event-details-page').then((m) => m.AcademyEventDetailsPage),
  AcademyEventsPage: () =>
    import('../pages/academy/academy-events/academy-events-page').then((m) => m.AcademyEventsPage),
  AcademyFacilitiesPage: () =>
    import('../pages/academy/academy-facilities/academy-facilities-page').then((m) => m.AcademyFacilitiesPage),
  AcademyFacilityDetailsPage: () =>
    import('../pages/academy/academy-facility-details/academy-facility-details-page').then(
      (m) => m.AcademyFacilityDetailsPage,
    ),
  ContactAcademyPage: () =>
    import('../pages/academy/contact-academy/contact-academy-page').then((m) => m.ContactAcademyPage),

  // Umpires
  SaveUmpireMatchReportPage: () =>
    import('../pages/reports/save-umpire-match-report/save-umpire-match-report-page').then(
      (m) => m.SaveUmpireMatchReportPage,
    ),

  // Captains
  SaveCaptainMatchReportPage: () =>
    import('../pages/reports/save-captain-match-report/save-captain-match-report-page').then(
      (m) => m.SaveCaptainMatchReportPage,
    ),
  UpdateMatchSummaryPage: () =>
    import('../pages/reports/update-match-summary/update-match-summary-page').then((m) => m.UpdateMatchSummaryPage),

  // News and media
  AcademyGalleryDetailsPage: () =>
    import('../pages/media/academy-gallery-details/academy-gallery-details-page').then(
      (m) => m.AcademyGalleryDetailsPage,
    ),
  AcademyGalleryPage: () =>
    import('../pages/media/academy-gallery/academy-gallery-page').then((m) => m.AcademyGalleryPage),
  AddVideoPage: () => import('../pages/media/add-video/add-video-page').then((m) => m.AddVideoPage),
  BlogViewPage: () => import('../pages/media/blog-view/blog-view-page').then((m) => m.BlogViewPage),
  BlogsPage: () => import('../pages/media/blogs/blogs-page').then((m) => m.BlogsPage),
  NewsInfoPage: () => import('../pages/media/news-info/news-info-page').then((m) => m.NewsInfoPage),
  NewsPage: () => import('../pages/media/news/news-page').then((m) => m.NewsPage),
  NotificationsPage: () => import('../pages/media/notifications/notifications-page').then((m) => m.NotificationsPage),
  PhotoGalleryPage: () => import('../pages/media/photo-gallery/photo-gallery-page').then((m) => m.PhotoGalleryPage),
  ShowPhotosPage: () => import('../pages/media/show-photos/show-photos-page').then((m) => m.ShowPhotosPage),
  VideoPlayerPage: () => import('../pages/media/video-player/video-player-page').then((m) => m.VideoPlayerPage),

  // Registration
  PaymentsPage: () => import('../pages/registration/payments/payments-page').then((m) => m.PaymentsPage),
  PricingManagementPage: () =>
    import('../pages/registration/pricing-management/pricing-management-page').then((m) => m.PricingManagementPage),
  RegisterHomePage: () =>
    import('../pages/registration/register-home/register-home-page').then((m) => m.RegisterHomePage),
  RegisterPage: () => import('../pages/registration/register/register-page').then((m) => m.RegisterPage),
  RegisterPracticePage: () =>
    import('../pages/registration/register-practice/register-practice-page').then((m) => m.RegisterPracticePage),
};

declare module '../navigation/page-types' {
  interface Register {
    pages: typeof PAGES;
  }
}
