// Two kinds of tests: `app` runs in the toolkit's environment, the others in plain Node
// (chain library, local network, scripts, and the journeys in a browser and on played phones).
const transformed =
  '(jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?|@react-navigation|@noble|@scure|react-redux|redux|redux-thunk|redux-persist|reselect|immer|hono|@hono|htmlparser2|entities|dom(handler|utils|elementtype|-serializer)|ox/|abitype|chain-sdk|devnet|yoga-layout'
const shared = {
  cacheDirectory: '.local/cache/jest',
  modulePathIgnorePatterns: ['<rootDir>/.local/'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: [`/node_modules/(?!(${transformed}))`],
}

const node = (displayName, testMatch) => ({
  ...shared,
  displayName,
  testMatch,
  testEnvironment: 'node',
  transform: { '\\.[cm]?[jt]sx?$': 'babel-jest' },
})

const journeys = (displayName, ...names) => ({
  ...node(
    displayName,
    names.map(name => `<rootDir>/journeys/${name}.test.ts`),
  ),
  testEnvironment: '<rootDir>/journeys/environment.ts',
})

/** Journeys on a played phone. */
const phone = (system, ...names) => ({
  ...journeys(system, ...names),
  // The layout engine asks for the address of its own file.
  globals: { PLAYED_PHONE: system, __ExpoImportMetaRegistry: { url: '' } },
})

module.exports = {
  // Ends what hangs. A slow or busy machine must never fail a test.
  testTimeout: 300_000,
  // The toolkit's environment leaves memory behind with every test file.
  workerIdleMemoryLimit: '1GB',
  projects: [
    {
      preset: 'jest-expo',
      displayName: 'app',
      testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
      setupFiles: ['<rootDir>/src/platform/testing/setup.ts'],
      transform: { '\\.mjs$': 'babel-jest' },
      ...shared,
    },
    node('node', ['<rootDir>/{chain-sdk,devnet,scripts}/**/*.test.ts']),
    journeys('journeys', '*'),
    phone('android', 'phone/everyRoute'),
    phone('ios', 'swap', 'orders', 'provide', 'provideHome', 'buyNode', 'phone/payment'),
  ],
}
