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

// The checker also takes `import X, { type Y } from` for these, so there it doesn't see the import of X.
const TYPES = ['type-only', 'type-import']
const TESTS = ['\\.test\\.tsx?$', '/testing/']

const upwards = floors.slice(0, -1).map(([name, path], i) => ({
  name: `${name} imports upwards`,
  severity: 'error',
  from: { path, pathNot: '\\.test\\.tsx?$' },
  to: { path: floors.slice(i + 1).map(([, above]) => above), dependencyTypesNot: [...TYPES, 'dynamic-import'] },
}))

// The order of the features, lowest first; those of one line may use each other. It binds their data, types and
// import() included. Views stand above all data, so the start's loads and the opening of push messages are on top.
const ranks = [
  ['shell'],
  ['settings'],
  ['wallet', 'coins'],
  ['shield'],
  ['history'],
  ['send'],
  ['exchange'],
  ['provide'],
  ['node'],
  ['node-device'],
  ['legacy-exchange'],
  ['web-apps'],
  // Tools that work on everything else. Each has a feature's inside.
  ['settings/streamline', 'settings/convert', 'settings/report'],
]

const inside = (features, folders) => `^src/screens/(?:${features.join('|')})/(?:${folders})/`
const dataOf = features => inside(features, 'state|api|models')
const features = ranks.flat()
const DATA = dataOf(features)
const COMPONENTS = inside(features, 'components')
const FEATURE = '^src/screens/([^/]+)/'
/** A slice, and the files that a long one keeps its initial state and its action types in. */
const SLICE = `${inside(features, 'state')}.*(?:Slice|State|Types)\\.ts$`

const featureRules = [
  {
    name: 'a feature has its place in the order',
    from: { path: '^src/screens/', pathNot: `^src/screens/(?:${features.join('|')})/` },
    to: {},
  },
  ...ranks.slice(0, -1).map((rank, i) => ({
    name: `data of ${rank.join(' and ')} imports a higher feature`,
    comment: 'Move the thunk or selector up to the highest feature that it needs, or the type down.',
    from: { path: dataOf(rank), pathNot: TESTS },
    to: { path: dataOf(ranks.slice(i + 1).flat()) },
  })),
  {
    name: 'data imports no view',
    comment: "The kit's own state (forms, the modal, tabs) is no view.",
    from: { path: DATA, pathNot: TESTS },
    to: {
      path: '^src/(screens|components|navigation|App)/',
      pathNot: [DATA, '^src/components/.*Slice\\.ts$', '^src/components/form/state/[^/]+\\.ts$'],
    },
  },
  {
    name: "another feature's screens are reached by route",
    comment: 'What several features draw lies in the components/ of the one that owns it.',
    from: { path: FEATURE, pathNot: [DATA, ...TESTS] },
    to: { path: '^src/screens/', pathNot: ['^src/screens/$1/', DATA, COMPONENTS] },
  },
  {
    name: 'components import no flow',
    comment: 'Whoever draws the component would load the screens too.',
    from: { path: COMPONENTS, pathNot: TESTS },
    to: { path: '^src/screens/', pathNot: [DATA, COMPONENTS] },
  },
  {
    name: 'between features write @/screens/',
    from: { path: FEATURE },
    to: { path: '^src/screens/', pathNot: '^src/screens/$1/', dependencyTypesNot: ['aliased'] },
  },
  {
    name: 'calls to services lie in api/',
    from: { path: '^src/screens/', pathNot: [inside(features, 'api'), ...TESTS] },
    to: {
      path: '^src/(services/apiServiceClient|platform/http)\\.ts$|/coinServiceClient\\.ts$',
      dependencyTypesNot: TYPES,
    },
  },
  {
    name: 'a slice file stays light',
    comment: 'Every slice is loaded at the start, with all that it imports. Thunks lie in files of their own.',
    from: {
      path: SLICE,
      // Its reducer writes the list of keychains, and the order of those writes guards the keys.
      pathNot: '/masterKeySlice\\.ts$',
    },
    to: {
      path: '^src/',
      pathNot: [SLICE, '^src/constants/', '^src/utils/store/', '^src/services/persistSlice\\.ts$'],
      dependencyTypesNot: TYPES,
    },
  },
].map(rule => ({ severity: 'error', ...rule }))

/**
 * Scripts that neither the app nor the gallery runs, though all of them are meant to be there. The `index.ts` and
 * their like offer a group under one import, and we import their members singly, so that the start stays light. The
 * others are finished parts, most of them tested, that no screen has. A new file doesn't join them: use it or drop it.
 */
const UNUSED = [
  'components/common/index.ts',
  'components/core/Container.tsx',
  'components/core/index.ts',
  'components/layout/LargeLoadingView.tsx',
  'components/tabs/Tabs1.tsx',
  'components/token/ListView.tsx',
  'constants/chains.ts',
  'constants/events.ts',
  'constants/index.ts',
  'screens/coins/api/unfollowedTokens.ts',
  'screens/coins/components/index.ts',
  'screens/coins/state/selectors.ts',
  'screens/exchange/components/pools/FollowingPools.tsx',
  'screens/exchange/components/pools/TabHomeOrderLimit.tsx',
  'screens/exchange/components/pools/TradingVol24h.tsx',
  'screens/exchange/state/chart/priceHistory.ts',
  'screens/history/models/combineHistory.ts',
  'screens/history/models/normalizeHistory.ts',
  'screens/history/state/tokenHistoryActions.ts',
  'screens/legacy-exchange/models/liquidityHistories.ts',
  'screens/legacy-exchange/models/transferHistories.ts',
  'screens/legacy-exchange/state/dex/dexHistoryActions.ts',
  'screens/legacy-exchange/state/dex/historyStatusCheckers.ts',
  'screens/node/models/LogManager.ts',
  'theme/spacing.ts',
  'theme/themeConstants.ts',
]

/** Imports are followed to the phones' files, and nothing imports a browser twin by its name. */
const BROWSER = '\\.web\\.tsx?$'

module.exports = {
  forbidden: [
    {
      name: 'no import cycles',
      comment: 'Several tables compute their values when first loaded; a cycle there is a crash at start.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: [...TYPES, 'dynamic-import'] } },
    },
    ...upwards,
    ...featureRules,
    {
      name: 'the app or the gallery runs every script',
      comment: 'A change to a script that nothing runs does nothing, and its tests stay green.',
      severity: 'error',
      from: { path: ['^index\\.ts$', '^journeys/gallery/index\\.tsx$', BROWSER] },
      to: {
        path: '^src/.+\\.tsx?$',
        pathNot: [...TESTS, BROWSER, '\\.d\\.ts$', `^src/(?:${UNUSED.join('|')})$`],
        reachable: false,
      },
    },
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
      name: 'the local network knows the library by its protocol',
      comment: 'Export what both sides share from chain-sdk/protocol.ts. Tests may also act as a wallet.',
      severity: 'error',
      from: { path: '^devnet/', pathNot: TESTS },
      to: { path: '^chain-sdk/', pathNot: '^chain-sdk/protocol\\.ts$' },
    },
    {
      name: 'the local network contains nothing of the app',
      severity: 'error',
      from: { path: '^devnet/', pathNot: TESTS },
      to: { path: '^src/' },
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
    // Reads the sources as written. Compiled first, a .ts file with a generic arrow is taken for JSX and loses imports.
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.tsx', '.js', '.json'], mainFields: ['main'] },
  },
}
