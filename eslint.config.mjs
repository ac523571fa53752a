import angular from 'angular-eslint';
import importX from 'eslint-plugin-import-x';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';

/**
 * The areas from the ground up: each may use those before it, through their index.ts, and none after it.
 * core, ui and platform stand below them all.
 */
const AREAS = [
  'service_center',
  'account',
  'wallet',
  'matches',
  'messages',
  'vip',
  'data_football',
  'data_basketball',
  'activities',
  'live',
  'models',
  'tips',
  'interpretations',
  'experts',
  'match_detail_football',
  'match_detail_basketball',
  'home',
  'user_center',
  'shell',
];
// The package's index would put every control that any page uses into the first download.
const ionicIndex = {
  regex: '^@ionic/angular$',
  allowTypeImports: true,
  message: "Import each piece from its own path, such as '@ionic/angular/ion-content'.",
};
const insideOfAreas = {
  regex: `^@app/(${AREAS.join('|')})/`,
  message: "Import the area's index.ts; within an area use relative paths.",
};
const anyArea = { regex: `^@app/(${AREAS.join('|')})(/|$)`, message: 'core, ui and platform know no area.' };
const laterAreas = AREAS.map((area, at) => ({
  files: [`src/app/${area}/**/*.ts`],
  rules: {
    '@typescript-eslint/no-restricted-imports': [
      'error',
      {
        patterns: [
          insideOfAreas,
          ionicIndex,
          { regex: `^@app/(${AREAS.slice(at).join('|')})$`, message: `${area} stands below this area (see AREAS in eslint.config.mjs).` },
        ],
      },
    ],
  },
}));

export default defineConfig(
  { ignores: ['dist*/', 'phone/', '.angular/', 'public/', 'node_modules/', 'test-results/', 'playwright-report/'] },
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.strictTypeChecked],
    plugins: { 'import-x': importX },
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    settings: {
      'import-x/resolver': { typescript: { project: ['src/tsconfig.json'] } },
      // Without these two it reads no TypeScript, and finds no circle.
      'import-x/extensions': ['.ts'],
      'import-x/parsers': { '@typescript-eslint/parser': ['.ts'] },
    },
    rules: {
      'import-x/no-cycle': ['error', { ignoreExternal: true }],
      '@typescript-eslint/no-restricted-imports': ['error', { patterns: [insideOfAreas, ionicIndex] }],
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      '@typescript-eslint/no-confusing-void-expression': ['error', { ignoreArrowShorthand: true, ignoreVoidOperator: true }],
      // Failures travel as records with a text to show, not as Error objects.
      '@typescript-eslint/only-throw-error': 'off',
      '@typescript-eslint/prefer-promise-reject-errors': 'off',
      '@typescript-eslint/restrict-template-expressions': ['error', { allowNumber: true }],
      '@typescript-eslint/no-empty-function': 'off',
      'no-restricted-properties': ['error', { object: 'URL', property: 'canParse', message: 'Missing on iOS 16: use urlOf.' }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      // Values from servers and storage are not always of the type they are declared with.
      '@typescript-eslint/no-unnecessary-condition': 'off',
      '@typescript-eslint/no-unnecessary-type-conversion': 'off',
      '@typescript-eslint/no-unnecessary-type-parameters': 'off',
      '@typescript-eslint/no-base-to-string': 'off',
      '@typescript-eslint/no-unsafe-class-instance-assignment': 'off',
      // Ids and codes arrive as texts or numbers; `||` also replaces the empty text.
      '@typescript-eslint/prefer-nullish-coalescing': 'off',
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@typescript-eslint/no-extraneous-class': ['error', { allowWithDecorator: true }],
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
    },
  },
  {
    files: ['src/app/{core,ui,platform}/**/*.ts'],
    rules: { '@typescript-eslint/no-restricted-imports': ['error', { patterns: [anyArea, ionicIndex] }] },
  },
  ...laterAreas,
  { files: ['**/*.test.ts'], rules: { '@typescript-eslint/no-non-null-assertion': 'off', '@typescript-eslint/unbound-method': 'off' } },
  { files: ['**/*.html'], extends: [angular.configs.templateRecommended] },
);
