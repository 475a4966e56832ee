/*
 * Lints the TypeScript with type information, the Angular code with its inline templates, and the
 * HTML templates, and turns the folder structure into import rules. Each wall is a pattern that
 * ESLint tests against the import path as it is written. When several blocks match a file, the
 * options of the last one's `no-restricted-imports` replace the earlier ones and aren't merged
 * with them. Therefore a later block has to repeat the patterns that must go on applying, and the
 * order of the blocks counts.
 */
import angular from 'angular-eslint';
import prettier from 'eslint-config-prettier';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';

/** The game's code imports nothing of the app around it. */
const CRICKET_WALL = {
  regex: '^(?!\\./[^/]+$)',
  message: 'cricket/ may import only from itself.',
};
/**
 * Matches `../pages/club/club-page`, with or without `.ts`, but not a helper beside it whose name
 * doesn't end in `-page`.
 */
const PAGE_WALL = {
  regex: '/pages/.*-page(\\.ts)?$',
  message: 'Open a page by its name with `Pages`; only the page registry imports pages.',
};
/** Each folder may import only from the folders before it. */
const ROOMS = ['settings', 'records', 'navigation', 'device', 'state', 'services', 'components', 'pages', 'shell'];
/**
 * Refuses the folders that come after `room` in `ROOMS`. For `components` these are `pages` and
 * `shell`, so `../pages/x` and `../../shell/x` are errors, while `../services/x` passes. A new
 * folder needs its right place in `ROOMS`, or no rule knows it.
 */
const upwards = (room) => ({
  regex: `^\\.\\./(.+/)?(${ROOMS.slice(ROOMS.indexOf(room) + 1).join('|')})/`,
  message: 'A folder may import only from those above it in the list in CONTRIBUTING.md.',
});
/** For files that are `depth` folders below pages/: they can't import from another area. */
const areaWall = (depth) => ({
  regex: `^(\\.\\./){${depth}}(?!\\.\\.)`,
  message: 'What two areas of pages share belongs into components/, or further up.',
});
/**
 * With these imports each part of Ionic is loaded together with the pages that use it, and not at the start of the app.
 */
const WHOLE_IONIC = {
  regex: '^@ionic/angular$',
  message: "Import a part of Ionic from its own path, like '@ionic/angular/ion-button'.",
};
/**
 * Names that match the pattern stay allowed: `NgTemplateOutlet` passes, `DatePipe` is an error.
 */
const PIPES = {
  regex: '^@angular/common$',
  allowImportNamePattern: '^Ng(Component|Template)Outlet$',
  message: "Angular's pipes would be in the first script, which everybody downloads. Intl formats dates and numbers.",
};

/**
 * A file below pages/ matches the `src` block, then the one for its room, then the one for its
 * depth, which adds `areaWall`. At depth 2, `../../other/x` leaves the area and is refused, while
 * `../../../components/x` leaves pages/ and is not. Specs skip the depth block, so they keep the
 * room's patterns only. The page registry comes later still, because it has to import pages.
 */
export default defineConfig(
  { ignores: ['dist/', '.angular/', 'test-results/', 'android/', 'ios/'] },
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.strictTypeChecked, tseslint.configs.stylisticTypeChecked, prettier],
    languageOptions: {
      parserOptions: {
        project: ['./tsconfig.spec.json', './tsconfig.node.json'],
        tsconfigRootDir: import.meta.dirname,
      },
    },
    rules: {
      '@typescript-eslint/no-empty-object-type': ['error', { allowWithName: '^Register$' }],
      '@typescript-eslint/no-extraneous-class': 'off',
      '@typescript-eslint/no-unsafe-class-instance-assignment': 'off',
      '@typescript-eslint/no-unused-private-class-members': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { varsIgnorePattern: '^_' }],
      '@typescript-eslint/restrict-template-expressions': ['error', { allowNumber: true }],
      '@typescript-eslint/no-confusing-void-expression': ['error', { ignoreArrowShorthand: true }],
      '@typescript-eslint/no-unnecessary-condition': ['error', { allowConstantLoopConditions: true }],
      '@typescript-eslint/no-non-null-assertion': 'off',
      '@typescript-eslint/prefer-nullish-coalescing': 'off',
    },
  },
  {
    files: ['{local-league,scripts}/**/*.test.ts'],
    rules: {
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'package', package: 'node:test', name: ['test'] }] },
      ],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/prefer-on-push-component-change-detection': ['error', { allowExplicitOnPush: false }],
      'no-restricted-imports': ['error', { patterns: [PAGE_WALL, WHOLE_IONIC, PIPES] }],
    },
  },
  ROOMS.slice(0, -1).map((room) => ({
    files: [`src/app/${room}/**/*.ts`],
    rules: { 'no-restricted-imports': ['error', { patterns: [PAGE_WALL, WHOLE_IONIC, PIPES, upwards(room)] }] },
  })),
  [1, 2, 3].map((depth) => ({
    files: [`src/app/pages/${'*/'.repeat(depth)}*.ts`],
    ignores: ['**/*.spec.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        { patterns: [PAGE_WALL, WHOLE_IONIC, PIPES, upwards('pages'), areaWall(depth)] },
      ],
    },
  })),
  {
    files: ['src/app/cricket/**/*.ts'],
    ignores: ['**/*.spec.ts'],
    rules: { 'no-restricted-imports': ['error', { patterns: [CRICKET_WALL] }] },
  },
  {
    files: ['src/app/shell/page-registry.ts'],
    rules: { 'no-restricted-imports': 'off' },
  },
  {
    files: ['**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    // Rows get their content from the component, so the element may look empty.
    rules: { '@angular-eslint/template/elements-content': ['error', { allowList: ['app-row'] }] },
  },
);
