/**
 * Sets the lint rules in layers: the recommended ones, then the project's own for TypeScript, then
 * a stricter set for code that runs on phones. Where several entries match a file, the later one
 * wins, so their order matters.
 */
const tseslint = require('typescript-eslint')
const reactHooks = require('eslint-plugin-react-hooks')
const noIteratorHelpers = require('./scripts/lint/noIteratorHelpers.cjs')

/**
 * Completes a message with the way out: `lacking('Use lodash/groupBy.')` gives "The phones' engine
 * lacks it. Use lodash/groupBy."
 */
const lacking = instead => `The phones' engine lacks it. ${instead}`

// The first entry has `ignores` alone, which takes those files out of linting altogether; in the
// last entry `ignores` narrows that entry, so web and test files keep the general rules. A rule
// set again in a later entry replaces the earlier options and doesn't add to them. In
// `no-restricted-properties`, an entry without `object` matches the property on any object, as
// with `toSorted`, while `groupBy` is refused on `Object` and `Map` by name.
module.exports = tseslint.config(
  { ignores: ['node_modules', '.local', '.expo', 'android', 'ios', '*.config.js', '**/*.cjs', '**/*.mjs'] },
  ...tseslint.configs.recommended,
  {
    files: ['**/*.{ts,tsx}'],
    languageOptions: { parserOptions: { project: './tsconfig.json', tsconfigRootDir: __dirname } },
    plugins: { 'react-hooks': reactHooks },
    rules: {
      // A promise is awaited, caught or given to `inBackground`. `void` says that it never rejects.
      '@typescript-eslint/no-floating-promises': 'error',
      // The same for one that a handler gives back to nobody: `onPress={() => dispatch(thunk())}`.
      '@typescript-eslint/no-misused-promises': 'error',
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'error',
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-unused-vars': [
        'error',
        { argsIgnorePattern: '^_', varsIgnorePattern: '^_', ignoreRestSiblings: true },
      ],
      '@typescript-eslint/no-require-imports': 'off',
      '@typescript-eslint/no-empty-object-type': 'off',
      'no-console': 'off',
      'prefer-const': 'error',
      eqeqeq: ['error', 'smart'],
      'no-restricted-syntax': [
        'error',
        {
          selector: "ExportNamedDeclaration > VariableDeclaration[kind='let']",
          message: 'In a browser an importer keeps the first value. Export a function.',
        },
      ],
      'no-restricted-imports': [
        'error',
        { name: 'reselect', importNames: ['createSelector'], message: 'Use src/utils/store/createSelector.' },
      ],
    },
  },
  {
    // What runs on phones. Node and browsers have all of this, so no test would notice.
    files: ['index.ts', '{src,chain-sdk}/**/*.{ts,tsx}'],
    ignores: ['**/*.{web,test}.{ts,tsx}', '**/testing/**'],
    plugins: { phones: { rules: { 'no-iterator-helpers': noIteratorHelpers } } },
    rules: {
      'phones/no-iterator-helpers': 'error',
      'no-restricted-globals': ['error', { name: 'Iterator', message: lacking('Use an array or a generator.') }],
      'no-restricted-properties': [
        'error',
        { property: 'toSorted', message: lacking('Sort a copy: [...list].sort().') },
        { object: 'Object', property: 'groupBy', message: lacking('Use lodash/groupBy.') },
        { object: 'Map', property: 'groupBy', message: lacking('Use lodash/groupBy.') },
        { object: 'Array', property: 'fromAsync', message: lacking('Use a loop or Promise.all.') },
        { property: 'subtle', message: lacking('Use the noble packages or src/platform/hash.') },
      ],
    },
  },
)
