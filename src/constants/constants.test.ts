/*
 * Checks how the start flags, the server record and the service addresses decide the constant
 * tables. Those tables are computed while their modules load, so they are not imported up here:
 * `tablesFor` loads a fresh set for each combination of flags. The tests then compare only the
 * fields they name. The last one needs the fresh load for another reason, since the exchange
 * addresses live in module variables that would otherwise carry over.
 */
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import { version } from '../../package.json'

type Start = Partial<typeof import('@/startConfig').startConfig>

const record = (fields: Partial<ServerRecord>): Partial<ServerRecord> => ({ id: 'x', ...fields })

/** The tables as an app has them that was started with these flags. */
const tablesFor = (start: Start) => {
  let tables: typeof import('.') & typeof import('./bigCoins')
  // An isolated registry runs the modules again. With the ordinary one, the second call would get
  // the tables computed for the first call's flags.
  jest.isolateModules(() => {
    process.env.EXPO_PUBLIC_API_SERVICE = 'https://api'
    process.env.EXPO_PUBLIC_API_SERVICE_STAGING = 'https://staging-api'
    process.env.EXPO_PUBLIC_EXPLORER_TEST = 'https://test-explorer'
    process.env.EXPO_PUBLIC_COIN_SERVICE = 'https://coins'
    process.env.EXPO_PUBLIC_HOME_CONFIG_STAGING = 'https://staging-home'
    // The flags must be in place before the next line loads the tables. Both requires share this
    // registry, so the tables read this very `startConfig` object.
    Object.assign(require('@/startConfig').startConfig, start)
    tables = { ...require('.'), ...require('./bigCoins') }
  })
  return tables!
}

test('a fresh install uses the main network’s services and names', () => {
  const { CONSTANT_CONFIGS, CONSTANT_KEYS, BIG_COINS } = tablesFor({})
  expect(CONSTANT_CONFIGS).toMatchObject({
    isMainnet: true,
    API_BASE_URL: 'https://api',
    APP_VERSION: 'https://api/system/ios/last-version',
    TOKENS_URL: 'https://coins',
    BUILD_VERSION: version,
  })
  // The reserve key has its prefix the other way round: it carries "testnet_" on the main network
  // and none on a test network.
  expect(CONSTANT_KEYS).toMatchObject({ PIN: '$PIN', PASSPHRASE_KEY_REVERVE: 'testnet_$password', WEBVIEW: '$WEBVIEW' })
  expect(CONSTANT_KEYS.DEV_TEST_TOGGLE_TRADE).toBeUndefined()
  expect(BIG_COINS.USDT).toBe('716fd1009e2a1669caacc36891e707bfdf02590f96ebd897548e8963c95ebac0')
})

test('a test network uses its own services, and the staging ones where it has none', () => {
  const own = { apiServices: 'https://own', explorer: 'https://own-explorer', coinServices: 'https://own-coins' }
  expect(tablesFor({ isMainnet: false, severDefault: record(own) }).CONSTANT_CONFIGS).toMatchObject({
    API_BASE_URL: 'https://own',
    EXPLORER_BREVANT_CHAIN_URL: 'https://own-explorer',
    TOKENS_URL: 'https://own-coins',
    APP_VERSION: 'https://staging-api/system/ios/last-version',
  })
  // A record without addresses leaves each field undefined, so `||` moves on to the built-in ones.
  // For coins that is the production service, even on a test network.
  const { CONSTANT_CONFIGS, CONSTANT_KEYS, BIG_COINS } = tablesFor({ isMainnet: false, severDefault: record({}) })
  expect(CONSTANT_CONFIGS).toMatchObject({
    API_BASE_URL: 'https://staging-api',
    EXPLORER_BREVANT_CHAIN_URL: 'https://test-explorer',
    TOKENS_URL: 'https://coins',
  })
  expect(CONSTANT_KEYS).toMatchObject({
    PIN: 'testnet_$PIN',
    USER: 'testnet_USER_OBJECT_KEY',
    DEX: 'testnet_DEX',
    DISPLAYED_WIZARD: '$DISPLAYED_WIZARD',
    SUBSCRIBE_TOPIC_KEY: 'all-staging',
    DEV_TEST_TOGGLE_TRADE: 'testnet_DEV_TEST_TOGGLE_TRADE',
    PASSPHRASE_KEY_REVERVE: '$password',
  })
  expect(CONSTANT_KEYS.WEBVIEW).toBeUndefined()
  expect(BIG_COINS.USDT).toBe('fdd928bc86c82bd2a7c54082a68332ebb5f2cde842b1c2e0fa430ededb6e369e')
})

test('the main network keeps its own API service but takes the coin service of the server list', () => {
  const severDefault = record({ id: 'mainnet', apiServices: 'https://other', coinServices: 'https://own-coins' })
  expect(tablesFor({ severDefault, homeConfig: 'staging' }).CONSTANT_CONFIGS).toMatchObject({
    API_BASE_URL: 'https://api',
    TOKENS_URL: 'https://own-coins',
    HOME_CONFIG_DATA: 'https://staging-home',
  })
})

test('an empty address or fee of the older exchange keeps the one before', () => {
  const { TRADING } = tablesFor({})
  TRADING.setDAppAddresses({ Kyber: '0x1', Uniswap: '0x2' })
  // The empty Kyber address is skipped and "0x1" stays, while Uniswap goes from "0x2" to "0x3".
  TRADING.setDAppAddresses({ Kyber: '', Uniswap: '0x3' })
  expect(TRADING.getDAppAddresses()).toEqual({ Kyber: '0x1', kyber: '0x1', Uniswap: '0x3', uniswap: '0x3' })
})
