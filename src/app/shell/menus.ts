import { rateApp } from '../device/app-store';
import type { MenuActions } from './menu-actions';
import type { PageName } from './pages';

/** What decides which entries a user sees. */
export interface Viewer {
  isCustomApp: boolean;
  userAdmin: boolean;
  isGlobalUser: boolean;
  allowRegister: boolean;
  signedIn: boolean;
  hasPlayer: boolean;
  userType: string | undefined;
  showAcademy: boolean;
  canRateApp: boolean;
}

export interface MenuEntry {
  label: string;
  icon: string;
  /** Makes the page the only one. */
  root?: PageName;
  /** Opens the page over the current one. */
  push?: PageName;
  run?: (actions: MenuActions) => void;
  /** For everybody when absent. */
  when?: (viewer: Viewer) => boolean;
  /** The drawer stays open: the entry changes the list in it. */
  staysOpen?: true;
  /** "New", behind the label. */
  isNew?: true;
}

const generalApp = (viewer: Viewer) => !viewer.isCustomApp;
const academyStaff = (viewer: Viewer) => viewer.signedIn && viewer.userType !== 'player';
const academyPlayer = (viewer: Viewer) => viewer.userType === 'player';

const APP_ENTRIES: MenuEntry[] = [
  { label: 'Register League/Academy', icon: 'ribbon-outline', push: 'RegisterHomePage', when: generalApp },
  { label: 'Share The App', icon: 'share-social-outline', run: (actions) => actions.shareApp(), when: generalApp },
  { label: "What's New", icon: 'sparkles-outline', push: 'WhatsnewPage', when: generalApp },
  { label: 'Help', icon: 'help-circle-outline', push: 'HelpPage', when: generalApp },
  { label: 'Feedback', icon: 'chatbubble-outline', push: 'FeedbackPage' },
  {
    label: 'Rate The App',
    icon: 'star-outline',
    run: rateApp,
    when: (viewer) => viewer.canRateApp && !viewer.isCustomApp,
  },
];

const SEARCH: MenuEntry = {
  label: 'League/Academy Search',
  icon: 'search-outline',
  push: 'SearchLeaguesPage',
  when: generalApp,
};

const PRACTICE_SCORING: MenuEntry = {
  label: 'Practice Scoring',
  icon: 'create-outline',
  push: 'PracticeSessionScoringListPage',
  when: academyStaff,
};

/** Each list in its groups, divided by lines. */
export const LEAGUE_MENU: MenuEntry[][] = [
  [
    { label: 'Overview', icon: 'home-outline', root: 'OverviewPage' },
    {
      label: 'Academy',
      icon: 'school-outline',
      run: (actions) => actions.goToLeaguePage('league'),
      when: (viewer) => viewer.showAcademy,
      staysOpen: true,
    },
    { label: 'News', icon: 'newspaper-outline', root: 'NewsPage', isNew: true },
    { label: 'Blogs', icon: 'reader-outline', root: 'BlogsPage', isNew: true },
    SEARCH,
    {
      label: 'International Cricket Scores',
      icon: 'globe-outline',
      run: (actions) => actions.goToICCOverview(),
      when: generalApp,
    },
    { label: 'Series List', icon: 'trophy-outline', root: 'SeriesPage' },
    {
      label: 'Control Panel',
      icon: 'options-outline',
      root: 'ControlPanelPage',
      when: (viewer) => viewer.userAdmin && !viewer.isCustomApp,
    },
    { label: 'Gallery', icon: 'images-outline', root: 'AcademyGalleryPage' },
  ],
  [
    {
      label: 'My Games',
      icon: 'person-outline',
      root: 'MyGamesPage',
      when: (viewer) => viewer.signedIn && viewer.hasPlayer && !viewer.isCustomApp,
    },
    { label: 'Matches', icon: 'radio-outline', root: 'LiveMatchesPage' },
    { label: 'Results', icon: 'checkmark-done-outline', root: 'ResultsPage' },
    { label: 'Schedules', icon: 'calendar-outline', root: 'SchedulePage' },
    { label: 'Teams', icon: 'people-outline', root: 'TeamsPage' },
    { label: 'Points Table', icon: 'podium-outline', root: 'PointsTablePage' },
    { label: 'Live Scoring', icon: 'create-outline', root: 'LiveScoringPage' },
  ],
  [
    { label: 'Search Player', icon: 'search-outline', root: 'SearchPlayerPage' },
    {
      label: 'Register Player',
      icon: 'person-add-outline',
      root: 'RegisterPlayerPage',
      when: (viewer) => viewer.userAdmin || (viewer.allowRegister && !viewer.signedIn),
    },
    { label: 'Stats', icon: 'stats-chart-outline', root: 'StatsPage' },
    { label: 'Player Rankings', icon: 'medal-outline', root: 'PlayerRankingsPage' },
  ],
  [
    { label: 'Local Storage', icon: 'save-outline', root: 'LocalStoragePage' },
    ...APP_ENTRIES,
    {
      label: 'Test Notification',
      icon: 'notifications-outline',
      run: () => undefined,
      when: (viewer) => viewer.isGlobalUser,
    },
  ],
];

export const ACADEMY_MENU: MenuEntry[][] = [
  [
    {
      label: 'My Academy',
      icon: 'person-outline',
      run: (actions) => actions.showMyAcademy.set(true),
      when: ({ userType }) => ['player', 'coach', 'staff'].includes(userType ?? ''),
      staysOpen: true,
    },
    { label: 'About US', icon: 'information-circle-outline', root: 'AcademyDetailsPage' },
    { label: 'Programs', icon: 'clipboard-outline', root: 'AcademyProgramsListPage' },
    { label: 'Practice Sessions', icon: 'time-outline', root: 'PracticeSessionsListPage' },
    PRACTICE_SCORING,
    { label: 'Facilities', icon: 'business-outline', root: 'AcademyFacilitiesPage' },
    { label: 'Coaches', icon: 'people-outline', root: 'AcademyCoachesListPage' },
    { label: 'Events', icon: 'calendar-outline', root: 'AcademyEventsPage' },
    { label: 'News', icon: 'newspaper-outline', root: 'NewsPage' },
    { label: 'Blogs', icon: 'reader-outline', root: 'BlogsPage' },
    { label: 'Gallery', icon: 'images-outline', root: 'AcademyGalleryPage' },
    { label: 'Contact US', icon: 'mail-outline', root: 'ContactAcademyPage' },
    SEARCH,
    {
      label: 'League',
      icon: 'trophy-outline',
      run: (actions) => actions.goToLeaguePage('academy'),
      staysOpen: true,
    },
  ],
  APP_ENTRIES,
];

export const MY_ACADEMY_MENU: MenuEntry[][] = [
  [
    {
      label: 'Main Menu',
      icon: 'arrow-back-outline',
      run: (actions) => actions.showMyAcademy.set(false),
      staysOpen: true,
    },
    { label: 'Profile', icon: 'person-outline', root: 'AcademyPlayerProfilePage' },
    { label: 'Performance', icon: 'stats-chart-outline', root: 'AcademyPlayerPerformancePage', when: academyPlayer },
    { label: 'Attendance', icon: 'checkmark-done-outline', root: 'AcademyPlayerAttendancePage', when: academyPlayer },
    { label: 'Programs', icon: 'clipboard-outline', root: 'AcademyPlayerProgramsPage' },
    PRACTICE_SCORING,
  ],
];
