module.exports = {
  printWidth: 120,
  semi: false,
  singleQuote: true,
  arrowParens: 'avoid',
  plugins: ['@ianvs/prettier-plugin-sort-imports'],
  // Packages, our two libraries, the app by its alias, then the neighbours. An import for its effect stays in place.
  importOrder: ['<BUILTIN_MODULES>', '<THIRD_PARTY_MODULES>', '^(chain-sdk|devnet)(/|$)', '^@/', '^[.]'],
  importOrderTypeScriptVersion: '6.0.0',
}
