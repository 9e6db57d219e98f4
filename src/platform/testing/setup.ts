// Puts the doubles of this folder in force for every app test. A test controls a facility through
// the extra names that its double exports, e.g. `import { memoryStore } from '@/platform/testing/keyValueStore'`,
// and gets the real one with `jest.requireActual`. HTTP is real: see ./http for canned answers.
jest.mock('@/platform/alert', () => require('./alert'))
jest.mock('@/platform/analytics', () => require('./analytics'))
jest.mock('@/platform/appState', () => require('./appState'))
jest.mock('@/platform/backKey', () => require('./backKey'))
jest.mock('@/platform/biometrics', () => require('./biometrics'))
jest.mock('@/platform/clipboard', () => require('./clipboard'))
jest.mock('@/platform/connectivity', () => require('./connectivity'))
jest.mock('@/platform/device', () => require('./device'))
jest.mock('@/platform/files', () => require('./files'))
jest.mock('@/platform/hash', () => require('./hash'))
jest.mock('@/platform/imagePicker', () => require('./imagePicker'))
jest.mock('@/platform/KeepAwake', () => require('./KeepAwake'))
jest.mock('@/platform/keyValueStore', () => require('./keyValueStore'))
jest.mock('@/platform/links', () => require('./links'))
jest.mock('@/platform/localNotifications', () => require('./localNotifications'))
jest.mock('@/platform/modalWindow', () => require('./modalWindow'))
jest.mock('@/platform/permissions', () => require('./permissions'))
jest.mock('@/platform/push', () => require('./push'))
jest.mock('@/platform/QrCamera', () => require('./QrCamera'))
jest.mock('@/platform/random', () => require('./random'))
jest.mock('@/platform/realtimeDatabase', () => require('./realtimeDatabase'))
jest.mock('@/platform/restart', () => require('./restart'))
jest.mock('@/platform/secureStore', () => require('./secureStore'))
jest.mock('@/platform/share', () => require('./share'))
jest.mock('@/platform/subtleCrypto', () => require('./subtleCrypto'))
jest.mock('@/platform/tcp', () => require('./tcp'))
jest.mock('@/platform/updates', () => require('./updates'))
jest.mock('@/platform/WebView', () => require('./WebView'))
jest.mock('@/platform/wifi', () => require('./wifi'))

globalThis.pressesAtOnce = true

// Waits as long as a slow machine needs. Loaded only by the tests that draw.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual<typeof import('@testing-library/react-native')>('@testing-library/react-native')
  library.configure({ asyncUtilTimeout: 60_000 })
  return library
})

// The test environment has neither of the phone's ways to send a request; Node's own takes their place.
jest.mock('axios', () => require('../../../node_modules/axios/dist/node/axios.cjs'))
globalThis.fetch = require('node:vm').runInThisContext('fetch')

export {}
