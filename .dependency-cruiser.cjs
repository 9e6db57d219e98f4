// Imports run downwards: a file may import its own floor and the floors below it.
// Type-only imports and screens that are loaded on first use do not count.
const floors = [
  ['platform', '^src/(platform/|settings|startConfig)'],
  ['constants', '^src/constants/'],
  ['errors', '^src/errors/'],
  ['utils', '^src/utils/'],
  ['services', '^src/services/'],
  ['theme', '^src/theme/'],
  ['components', '^src/components/'],
  ['screens', '^src/screens/'],
  ['store and navigation', '^src/(store|navigation)/'],
  ['App', '^(src/App/|index\\.ts)'],
]

const upwards = floors.slice(0, -1).map(([name, path], i) => ({
  name: `${name} imports upwards`,
  severity: 'error',
  from: { path, pathNot: '\\.test\\.tsx?$' },
  to: { path: floors.slice(i + 1).map(([, above]) => above), dependencyTypesNot: ['type-only', 'dynamic-import'] },
}))

module.exports = {
  forbidden: [
    {
      name: 'no import cycles',
      comment: 'Several tables compute their values when first loaded; a cycle there is a crash at start.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['type-only', 'dynamic-import'] } },
    },
    ...upwards,
    {
      name: 'device packages are for the platform floor alone',
      comment: 'Elsewhere they would have no browser form and no double. Pictures work everywhere.',
      severity: 'error',
      from: { path: '^src/', pathNot: ['^src/platform/', '\\.test\\.tsx?$'] },
      to: {
        path: 'node_modules/(expo-(?!image/)|@react-native-community/|react-native-(?!web/|svg/|safe-area-context/|screens/))',
      },
    },
    {
      name: 'the chain library stands alone',
      severity: 'error',
      from: { path: '^chain-sdk/' },
      to: { path: '^(src|devnet)/' },
    },
    {
      name: 'the app never contains the local network',
      severity: 'error',
      from: { path: '^src/', pathNot: '\\.test\\.tsx?$' },
      to: { path: '^devnet/' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    exclude: { path: '^\\.local' },
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.tsx', '.js', '.json'], mainFields: ['main'] },
  },
}
