/*
 * Describes the menus of the drawer as plain data: groups of entries, each with a page to open or
 * an action to run, and some with a condition. The conditions are pure functions of a `Viewer`, so
 * the same lists serve visitors, players, staff and admins. Actions get `MenuActions` handed in
 * when they run, because these constants are built while the module loads, where nothing can be
 * injected. Some of those actions open no page but switch from one menu to another.
 */
import * as icons from 'ionicons/icons';
import { rateApp } from '../device/app-store';
import type { PageName } from '../navigation/page-types';
import { teaches } from '../records/users';
import type { MenuActions } from './menu-actions';

/** The facts that decide which entries a user sees. */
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

/**
 * The compiler accepts an entry with none or several of `root`, `push` and `run`. Each entry below
 * sets exactly one of them, and a new one has to keep to that.
 */
export interface MenuEntry {
  label: string;
  /** The data of an icon, as ionicons exports it. */
  icon: string;
  /** Opens the page in place of all others. */
  root?: PageName;
  /** Opens the page over the current one. */
  push?: PageName;
  run?: (actions: MenuActions) => void;
  /** Who sees the entry; without this, everybody. */
  when?: (viewer: Viewer) => boolean;
  /** True for an entry that changes the list in the drawer, which stays open. */
  staysOpen?: true;
  /** Shows "New" behind the label. */
  isNew?: true;
}

const generalApp = (viewer: Viewer) => !viewer.isCustomApp;
/**
 * The type can be undefined, which also differs from 'player'. Without the test of `signedIn`, a
 * visitor without a type would count as staff.
 */
const academyStaff = (viewer: Viewer) => viewer.signedIn && viewer.userType !== 'player';
const academyPlayer = (viewer: Viewer) => viewer.userType === 'player';
/**
 * `teaches` gets the whole viewer, so `Viewer` has to keep the fields which that function reads.
 */
const academyUser = (viewer: Viewer) => academyPlayer(viewer) || teaches(viewer);

/**
 * The last group of the league's menu and that of the academy's both contain these, so a change
 * shows in both. In a league's own app only "Feedback" is left of them, since the other conditions
 * all require the general app.
 */
const APP_ENTRIES: MenuEntry[] = [
  { label: 'Register League/Academy', icon: icons.ribbonOutline, push: 'RegisterHomePage', when: generalApp },
  { label: 'Share The App', icon: icons.shareSocialOutline, run: (actions) => actions.shareApp(), when: generalApp },
  { label: "What's New", icon: icons.sparklesOutline, push: 'WhatsnewPage', when: generalApp },
  { label: 'Help', icon: icons.helpCircleOutline, push: 'HelpPage', when: generalApp },
  { label: 'Feedback', icon: icons.chatbubbleOutline, push: 'FeedbackPage' },
  {
    label: 'Rate The App',
    icon: icons.starOutline,
    run: rateApp,
    when: (viewer) => viewer.canRateApp && !viewer.isCustomApp,
  },
];

/**
 * One object for two menus. It is pushed, so the current page stays below and "back" returns to
 * it.
 */
const SEARCH: MenuEntry = {
  label: 'League/Academy Search',
  icon: icons.searchOutline,
  push: 'SearchLeaguesPage',
  when: generalApp,
};

const PRACTICE_SCORING: MenuEntry = {
  label: 'Practice Scoring',
  icon: icons.createOutline,
  push: 'PracticeSessionScoringListPage',
  when: academyStaff,
};

/** The entries, in groups with lines between them. */
export const LEAGUE_MENU: MenuEntry[][] = [
  [
    { label: 'Overview', icon: icons.homeOutline, root: 'OverviewPage' },
    {
      label: 'Academy',
      icon: icons.schoolOutline,
      // The argument names the menu that is left, not the one that comes: 'league' turns
      // `isAcademy` on.
      run: (actions) => actions.goToLeaguePage('league'),
      // Members of the academy and admins always have this entry; others find the academy through the search.
      when: (viewer) => viewer.showAcademy || academyUser(viewer) || viewer.userAdmin,
      staysOpen: true,
    },
    { label: 'News', icon: icons.newspaperOutline, root: 'NewsPage', isNew: true },
    { label: 'Blogs', icon: icons.readerOutline, root: 'BlogsPage', isNew: true },
    SEARCH,
    {
      label: 'International Cricket Scores',
      icon: icons.globeOutline,
      run: (actions) => actions.goToICCOverview(),
      when: generalApp,
    },
    { label: 'Series List', icon: icons.trophyOutline, root: 'SeriesPage' },
    {
      label: 'Control Panel',
      icon: icons.optionsOutline,
      root: 'ControlPanelPage',
      when: (viewer) => viewer.userAdmin && !viewer.isCustomApp,
    },
    { label: 'Gallery', icon: icons.imagesOutline, root: 'AcademyGalleryPage' },
  ],
  [
    {
      label: 'My Games',
      icon: icons.personOutline,
      root: 'MyGamesPage',
      when: (viewer) => viewer.signedIn && viewer.hasPlayer && !viewer.isCustomApp,
    },
    { label: 'Matches', icon: icons.radioOutline, root: 'LiveMatchesPage' },
    { label: 'Results', icon: icons.checkmarkDoneOutline, root: 'ResultsPage' },
    { label: 'Schedules', icon: icons.calendarOutline, root: 'SchedulePage' },
    { label: 'Teams', icon: icons.peopleOutline, root: 'TeamsPage' },
    { label: 'Points Table', icon: icons.podiumOutline, root: 'PointsTablePage' },
    { label: 'Live Scoring', icon: icons.createOutline, root: 'LiveScoringPage' },
  ],
  [
    { label: 'Search Player', icon: icons.searchOutline, root: 'SearchPlayerPage' },
    {
      label: 'Register Player',
      icon: icons.personAddOutline,
      root: 'RegisterPlayerPage',
      // For anybody but an admin, signing in hides the entry. With `userAdmin` false,
      // `allowRegister` true and `signedIn` true, this is false || (true && false), so false.
      when: (viewer) => viewer.userAdmin || (viewer.allowRegister && !viewer.signedIn),
    },
    { label: 'Stats', icon: icons.statsChartOutline, root: 'StatsPage' },
    { label: 'Player Rankings', icon: icons.medalOutline, root: 'PlayerRankingsPage' },
  ],
  [
    { label: 'Local Storage', icon: icons.saveOutline, root: 'LocalStoragePage' },
    ...APP_ENTRIES,
    {
      label: 'Test Notification',
      icon: icons.notificationsOutline,
      run: () => undefined,
      when: (viewer) => viewer.isGlobalUser,
    },
  ],
];

export const ACADEMY_MENU: MenuEntry[][] = [
  [
    {
      label: 'My Academy',
      icon: icons.personOutline,
      run: (actions) => actions.showMyAcademy.set(true),
      when: academyUser,
      staysOpen: true,
    },
    { label: 'About US', icon: icons.informationCircleOutline, root: 'AcademyDetailsPage' },
    { label: 'Programs', icon: icons.clipboardOutline, root: 'AcademyProgramsListPage' },
    { label: 'Practice Sessions', icon: icons.timeOutline, root: 'PracticeSessionsListPage' },
    PRACTICE_SCORING,
    { label: 'Facilities', icon: icons.businessOutline, root: 'AcademyFacilitiesPage' },
    { label: 'Coaches', icon: icons.peopleOutline, root: 'AcademyCoachesListPage' },
    { label: 'Events', icon: icons.calendarOutline, root: 'AcademyEventsPage' },
    { label: 'News', icon: icons.newspaperOutline, root: 'NewsPage' },
    { label: 'Blogs', icon: icons.readerOutline, root: 'BlogsPage' },
    { label: 'Gallery', icon: icons.imagesOutline, root: 'AcademyGalleryPage' },
    { label: 'Contact US', icon: icons.mailOutline, root: 'ContactAcademyPage' },
    SEARCH,
    {
      label: 'League',
      icon: icons.trophyOutline,
      // Turns `isAcademy` off at once, while the last league may still have to be read from the
      // store. The menu doesn't wait for that league to open.
      run: (actions) => actions.goToLeaguePage('academy'),
      staysOpen: true,
    },
  ],
  APP_ENTRIES,
];

/**
 * Reached through "My Academy", so by users who pass `academyUser`. `academyPlayer` and
 * `academyStaff` exclude each other: a 'player' gets performance and attendance but no practice
 * scoring, while a signed-in user of another type gets practice scoring but neither of those two.
 */
export const MY_ACADEMY_MENU: MenuEntry[][] = [
  [
    {
      label: 'Main Menu',
      icon: icons.arrowBackOutline,
      run: (actions) => actions.showMyAcademy.set(false),
      staysOpen: true,
    },
    { label: 'Profile', icon: icons.personOutline, root: 'AcademyPlayerProfilePage' },
    { label: 'Performance', icon: icons.statsChartOutline, root: 'AcademyPlayerPerformancePage', when: academyPlayer },
    { label: 'Attendance', icon: icons.checkmarkDoneOutline, root: 'AcademyPlayerAttendancePage', when: academyPlayer },
    { label: 'Programs', icon: icons.clipboardOutline, root: 'AcademyPlayerProgramsPage' },
    PRACTICE_SCORING,
  ],
];
