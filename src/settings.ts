import { localNetwork } from '@/platform/localNetwork'

/**
 * Every address, key and other value that a build can set. Without any setting the app talks to
 * the local network, so a fresh clone works at once.
 *
 * Names must be written out as `process.env.EXPO_PUBLIC_…`: the bundler replaces exactly that text.
 * Addresses end without a slash unless their comment says otherwise.
 */
const local = localNetwork()
const localHost = local.replace(/^https?:\/\//, '')

const apiService = process.env.EXPO_PUBLIC_API_SERVICE || `${local}/api`
const coinService = process.env.EXPO_PUBLIC_COIN_SERVICE || `${local}/coin`
const portalService = process.env.EXPO_PUBLIC_PORTAL_SERVICE || `${local}/portal`
const fullNode = process.env.EXPO_PUBLIC_FULL_NODE || `${local}/node`
const explorer = process.env.EXPO_PUBLIC_EXPLORER || `${local}/explorer`

/** Full nodes, JSON-RPC. The "beta" network uses the one of "mainnet". */
export const fullNodes = {
  mainnet: fullNode,
  testnet: process.env.EXPO_PUBLIC_FULL_NODE_TESTNET || fullNode,
  testnet1: process.env.EXPO_PUBLIC_FULL_NODE_TESTNET1 || fullNode,
  testnode: process.env.EXPO_PUBLIC_FULL_NODE_TESTNODE || fullNode,
  devtest: process.env.EXPO_PUBLIC_FULL_NODE_DEVTEST || fullNode,
  portal: process.env.EXPO_PUBLIC_FULL_NODE_PORTAL || fullNode,
  /** A full node on the device itself. */
  local: process.env.EXPO_PUBLIC_FULL_NODE_LOCAL || 'http://127.0.0.1:9334',
} as const

export const apiServices = {
  production: apiService,
  staging: process.env.EXPO_PUBLIC_API_SERVICE_STAGING || apiService,
  test2: process.env.EXPO_PUBLIC_API_SERVICE_TEST2 || apiService,
} as const

/** Balances, prices and coin lists. Each also answers transaction pub-sub under "/txservice". */
export const coinServices = {
  production: coinService,
  staging: process.env.EXPO_PUBLIC_COIN_SERVICE_STAGING || coinService,
  staging2: process.env.EXPO_PUBLIC_COIN_SERVICE_STAGING2 || coinService,
  development: process.env.EXPO_PUBLIC_COIN_SERVICE_DEVELOPMENT || coinService,
  beta: process.env.EXPO_PUBLIC_COIN_SERVICE_BETA || coinService,
} as const

/** The development network's own transaction service (pub-sub and requests). */
export const transactionServices = {
  development: process.env.EXPO_PUBLIC_TRANSACTION_SERVICE_DEVELOPMENT || `${local}/coin/txservice`,
} as const

export const portalServices = {
  production: portalService,
  test: process.env.EXPO_PUBLIC_PORTAL_SERVICE_TEST || portalService,
  development: process.env.EXPO_PUBLIC_PORTAL_SERVICE_DEVELOPMENT || portalService,
  /** On the same private host as the "portal" network's full node. */
  private: process.env.EXPO_PUBLIC_PORTAL_SERVICE_PRIVATE || portalService,
} as const

/** Chain explorers; a transaction's page is "/tx/" and its id. */
export const explorers = {
  production: explorer,
  test: process.env.EXPO_PUBLIC_EXPLORER_TEST || explorer,
  test2: process.env.EXPO_PUBLIC_EXPLORER_TEST2 || explorer,
} as const

/** Web page that draws price charts. */
export const chartPages = {
  production: process.env.EXPO_PUBLIC_CHART_PAGE || `${local}/chart`,
  staging: process.env.EXPO_PUBLIC_CHART_PAGE_STAGING || process.env.EXPO_PUBLIC_CHART_PAGE || `${local}/chart`,
} as const

/** Bridge vault contracts on the outside chains: "0x" and 40 hexadecimal digits. */
export const vaultContracts = {
  production: process.env.EXPO_PUBLIC_VAULT || '0x1f1c3a5d7e9b2c4d6f8091a2b3c4d5e6f7081921',
  test: process.env.EXPO_PUBLIC_VAULT_TEST || '0x2f1c3a5d7e9b2c4d6f8091a2b3c4d5e6f7081922',
  test2Ethereum: process.env.EXPO_PUBLIC_VAULT_TEST2_ETHEREUM || '0x3f1c3a5d7e9b2c4d6f8091a2b3c4d5e6f7081923',
  test2Bsc: process.env.EXPO_PUBLIC_VAULT_TEST2_BSC || '0x4f1c3a5d7e9b2c4d6f8091a2b3c4d5e6f7081924',
} as const

/** The maker's service for node devices, with a chain proxy. */
export const deviceNetworkServices = {
  production: process.env.EXPO_PUBLIC_DEVICE_NETWORK || `${local}/device-network`,
  staging:
    process.env.EXPO_PUBLIC_DEVICE_NETWORK_STAGING ||
    process.env.EXPO_PUBLIC_DEVICE_NETWORK ||
    `${local}/device-network`,
} as const

/** The vendor of the node devices. */
export const nodeVendor = {
  accountService: process.env.EXPO_PUBLIC_VENDOR_SERVICE || `${local}/vendor`,
  /** Follows the phone's id in the name of its account there. */
  mailSuffix: process.env.EXPO_PUBLIC_VENDOR_MAIL_SUFFIX || '@phones.vendor.example',
} as const

/** The realtime database through which phone and node device talk. */
export const deviceChannel = {
  database: process.env.EXPO_PUBLIC_CHANNEL_DATABASE || `${local}?ns=devices`,
  /** Names the project; public by nature. */
  apiKey: process.env.EXPO_PUBLIC_CHANNEL_API_KEY || 'local',
  /** Who signs in to the database in place of its provider; nobody when the database is a real one. */
  playedSignIn: process.env.EXPO_PUBLIC_CHANNEL_DATABASE ? '' : local,
  /** Follows a device's product id in the name of its account. */
  mailSuffix: process.env.EXPO_PUBLIC_CHANNEL_MAIL_SUFFIX || '@devices.vendor.example',
  /** Of every device's account. Never log or show it. */
  password: process.env.EXPO_PUBLIC_CHANNEL_PASSWORD || 'q7Lm2Xv9Rt4Kd8Zw',
} as const

/** What the API service takes in place of a validator key when a device's rewards are withdrawn. */
export const withdrawKeyPlaceholder = process.env.EXPO_PUBLIC_WITHDRAW_KEY_PLACEHOLDER || '1234'

/** Data of home configurations, path included. */
export const homeConfigServices = {
  production: process.env.EXPO_PUBLIC_HOME_CONFIG || `${local}/home-config/v2/home-configs`,
  staging:
    process.env.EXPO_PUBLIC_HOME_CONFIG_STAGING ||
    process.env.EXPO_PUBLIC_HOME_CONFIG ||
    `${local}/home-config/v2/home-configs`,
} as const

/** Web page per validator. Both end with a slash. */
export const nodeMonitors = {
  production: process.env.EXPO_PUBLIC_NODE_MONITOR || `${local}/monitor/`,
  test: process.env.EXPO_PUBLIC_NODE_MONITOR_TEST || process.env.EXPO_PUBLIC_NODE_MONITOR || `${local}/monitor/`,
} as const

/** Collector of usage reports; path "/churn" for reports, "/events" for analytics events. */
export const collectors = {
  production: process.env.EXPO_PUBLIC_COLLECTOR || `${local}/collector`,
  staging: process.env.EXPO_PUBLIC_COLLECTOR_STAGING || process.env.EXPO_PUBLIC_COLLECTOR || `${local}/collector`,
} as const

export const webSites = {
  /** Community web site, the start page of the community web view. */
  community: process.env.EXPO_PUBLIC_COMMUNITY_SITE || `${local}/community`,
  /** Faucet page; ends with a slash, "address=" and a payment address follow it directly. */
  faucet: process.env.EXPO_PUBLIC_FAUCET_SITE || `${local}/faucet/`,
  /** Product page of the node device. */
  nodeProduct: process.env.EXPO_PUBLIC_NODE_PAGE || `${local}/community/node.html`,
  /** The product's own web site, also the domain of the human verification. */
  product: process.env.EXPO_PUBLIC_PRODUCT_SITE || local,
  /** Host names of the campaign site, without a scheme. */
  campaignHost: process.env.EXPO_PUBLIC_CAMPAIGN_HOST || localHost,
  campaignHostStaging:
    process.env.EXPO_PUBLIC_CAMPAIGN_HOST_STAGING || process.env.EXPO_PUBLIC_CAMPAIGN_HOST || localHost,
  /** Coin pictures: "/", the symbol in upper case and ".png" follow. */
  coinIcons: process.env.EXPO_PUBLIC_COIN_ICONS || `${local}/icons/cmc/symbols/128x128`,
  /** The native coin's own picture, complete. */
  nativeCoinIcon: process.env.EXPO_PUBLIC_NATIVE_COIN_ICON || `${local}/icons/cmc/symbols/128x128/QIV.png`,
} as const

/** Sites and lists of outside chains, each for the main network and for test networks. */
export const outsideChains = {
  binanceDexTokens: {
    main: process.env.EXPO_PUBLIC_BINANCE_DEX_TOKENS || `${local}/dex/api/v1/tokens`,
    test: process.env.EXPO_PUBLIC_BINANCE_DEX_TOKENS_TEST || `${local}/dex/api/v1/tokens`,
  },
  etherscan: {
    main: process.env.EXPO_PUBLIC_ETHERSCAN || `${local}/explorer`,
    test: process.env.EXPO_PUBLIC_ETHERSCAN_TEST || `${local}/explorer`,
  },
  bscscan: {
    main: process.env.EXPO_PUBLIC_BSCSCAN || `${local}/explorer`,
    test: process.env.EXPO_PUBLIC_BSCSCAN_TEST || `${local}/explorer`,
  },
  bitcoinExplorer: {
    main: process.env.EXPO_PUBLIC_BITCOIN_EXPLORER || `${local}/explorer/btc`,
    test: process.env.EXPO_PUBLIC_BITCOIN_EXPLORER_TEST || `${local}/explorer/btc-testnet`,
  },
  binanceExplorer: {
    main: process.env.EXPO_PUBLIC_BINANCE_EXPLORER || `${local}/explorer`,
    test: process.env.EXPO_PUBLIC_BINANCE_EXPLORER_TEST || `${local}/explorer`,
  },
} as const

/**
 * JSON-RPC nodes of the outside chains, for the main network and for test networks. A provider's project id is part
 * of the address.
 */
export const outsideNodes = {
  ethereum: {
    main: process.env.EXPO_PUBLIC_ETHEREUM_NODE || `${local}/outside/eth`,
    test: process.env.EXPO_PUBLIC_ETHEREUM_NODE_TEST || `${local}/outside/eth`,
  },
  bsc: {
    main: process.env.EXPO_PUBLIC_BSC_NODE || `${local}/outside/bsc`,
    test: process.env.EXPO_PUBLIC_BSC_NODE_TEST || `${local}/outside/bsc`,
  },
} as const

export const walletConnect = {
  /** Server that passes the sealed messages between this app and an outside wallet. */
  bridge: process.env.EXPO_PUBLIC_WALLET_CONNECT_BRIDGE || `${local}/wallet-connect`,
  /** Picture that an outside wallet shows for this app. */
  icon: process.env.EXPO_PUBLIC_WALLET_CONNECT_ICON || `${local}/icons/cmc/symbols/128x128/QIV.png`,
  /** A wallet on the web that the chooser offers. The played one listens on the local network's bridge only. */
  webWallet:
    process.env.EXPO_PUBLIC_WEB_WALLET ||
    (process.env.EXPO_PUBLIC_WALLET_CONNECT_BRIDGE ? '' : `${local}/outside/wallet`),
} as const

/** Push messages and script updates for the browser app, played by the local network. */
export const browserServices = {
  push: process.env.EXPO_PUBLIC_PUSH || `${local}/push`,
  updates: process.env.EXPO_PUBLIC_UPDATES || `${local}/updates`,
} as const

/** Named in error and help texts. */
export const supportEmail = process.env.EXPO_PUBLIC_SUPPORT_EMAIL || 'support@quorlan.example'

/** Numeric id of the app's page in the iOS store. */
export const iosStoreId = process.env.EXPO_PUBLIC_IOS_STORE_ID || '0000000000'

/** Script of the human verification; "?render=" and the site key follow. */
export const captchaScript = process.env.EXPO_PUBLIC_CAPTCHA_SCRIPT || `${local}/captcha/api.js`

/** Site key of the human verification; public by nature. */
export const captchaKey = process.env.EXPO_PUBLIC_CAPTCHA_KEY || 'Xq3vTn8RbWz2KmPd5YhLc7JsGf0AeNu4Ro9tMiV1'

/**
 * Pass phrase from which, with a salt of each installation, the key of stored wallets is derived.
 * Stored wallets open only with the value that encrypted them. Never log or show it.
 */
export const walletPassphrase = process.env.EXPO_PUBLIC_WALLET_PASSPHRASE || '#kr47_mobPqT'

/** How a node device is reached directly. The passwords are those of the factory; never log or show them. */
export const nodeDevice = {
  /** Its own address on its hotspot. */
  hotspotAddress: process.env.EXPO_PUBLIC_NODE_HOTSPOT_ADDRESS || '10.42.0.1',
  /** Empty for an open hotspot. */
  hotspotPassword: process.env.EXPO_PUBLIC_NODE_HOTSPOT_PASSWORD ?? 'Hw7rTmpa',
  httpPort: Number(process.env.EXPO_PUBLIC_NODE_HTTP_PORT || 5000),
  rpcPort: Number(process.env.EXPO_PUBLIC_NODE_RPC_PORT || 9334),
  zmqPort: Number(process.env.EXPO_PUBLIC_NODE_ZMQ_PORT || 5004),
  sshPort: Number(process.env.EXPO_PUBLIC_NODE_SSH_PORT || 22),
  sshUser: process.env.EXPO_PUBLIC_NODE_SSH_USER || 'ruz',
  sshPassword: process.env.EXPO_PUBLIC_NODE_SSH_PASSWORD || 'Tovk#7081',
} as const

/** The script that updates a node device. One from another place is run only if the build names its SHA-256 digest. */
export const nodeUpdateScript = {
  url: `${process.env.EXPO_PUBLIC_NODE_FIRMWARE_FILES || `${local}/devices/files`}/ssh/lan_setup.py`,
  digest:
    process.env.EXPO_PUBLIC_NODE_UPDATE_DIGEST ||
    (process.env.EXPO_PUBLIC_NODE_FIRMWARE_FILES
      ? ''
      : '01e83a9c506267795ac0b032e0a940dde4d8f19ea9e76c6d432ff306edc66770'),
} as const

/** A picture of 12,000,000 bytes; the time of its download tells the speed of the connection. */
export const speedTestFile = process.env.EXPO_PUBLIC_SPEED_TEST_FILE || `${local}/devices/files/speed-test.bmp`

/** Any answer of this address shows that a Wi-Fi reaches the internet. */
export const internetProbe = process.env.EXPO_PUBLIC_INTERNET_PROBE || `${local}/devices`
