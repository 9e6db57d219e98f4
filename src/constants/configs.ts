import { device } from '@/platform/device'
import {
  apiServices,
  coinServices,
  deviceNetworkServices,
  explorers,
  fullNodes,
  homeConfigServices,
  nodeMonitors,
  outsideChains,
  walletPassphrase,
  webSites,
} from '@/settings'
import { startConfig } from '@/startConfig'
import { USDT_IDS } from './tokenIds'

const { isMainnet } = startConfig
const server = startConfig.severDefault ?? {}
const isStagingHome = startConfig.homeConfig === 'staging'

const apiServiceOfNetwork = isMainnet ? apiServices.production : apiServices.staging
const nodeMonitor = isMainnet ? nodeMonitors.production : nodeMonitors.test
const forNetwork = ({ main, test }: { main: string; test: string }) => (isMainnet ? main : test)

/** The community web site. */
export const MAIN_WEBSITE = webSites.community

/**
 * The network configuration: which services, sites and token ids this run of the app uses. Computed once
 * from the flags of the start routine; another network takes effect when the app starts again.
 */
export const CONSTANT_CONFIGS = {
  isMainnet,
  /** That of package.json, written out: the app would otherwise carry that whole file. */
  BUILD_VERSION: '5.0.0' as string,

  // The main network always has the built-in addresses, whatever the server record says. A test network
  // without addresses of its own uses those of the staging services.
  API_BASE_URL: isMainnet ? apiServices.production : server.apiServices || apiServices.staging,
  EXPLORER_BREVANT_CHAIN_URL: isMainnet ? explorers.production : server.explorer || explorers.test,
  TOKENS_URL: server.coinServices || coinServices.production,
  MASTER_NODE_ADDRESS: isMainnet ? fullNodes.mainnet : fullNodes.testnet,

  APP_VERSION: `${apiServiceOfNetwork}/system/${device.os === 'ios' ? 'ios' : 'android'}/last-version`,
  URL_SERVICE_UPDATE_FIRMWARE: `${apiServiceOfNetwork}/pool/check-lan-setup`,

  HOME_CONFIG_DATA: isStagingHome ? homeConfigServices.staging : homeConfigServices.production,
  HOME_CONFIG_EVENT: (): { title: string; url: string } => {
    const title = isStagingHome ? webSites.campaignHostStaging : webSites.campaignHost
    return { title, url: `https://${title}` }
  },

  /** The device-network service: by network, and the production one for device logs. */
  API_BASE_URL2: isMainnet ? deviceNetworkServices.production : deviceNetworkServices.staging,
  API_BASE_URL3: deviceNetworkServices.production,
  TRACK_LOG_URL: deviceNetworkServices.production,
  NODE_MONITOR_URL: nodeMonitor,
  NODE_MONITOR_DETAIL_URL: `${nodeMonitor}monitor-detail?mpk=`,
  NODE_URL: webSites.nodeProduct,

  DEX_BINANCE_TOKEN_URL: forNetwork(outsideChains.binanceDexTokens),
  ETHERSCAN_URL: forNetwork(outsideChains.etherscan),
  BSCSCAN_URL: forNetwork(outsideChains.bscscan),
  BTC_EXPLORER_URL: forNetwork(outsideChains.bitcoinExplorer),
  BINANCE_EXPLORER_URL: forNetwork(outsideChains.binanceExplorer),

  USDT_TOKEN_ID: isMainnet ? USDT_IDS.main : USDT_IDS.test,
  CRYPTO_ICON_URL: webSites.coinIcons,
  MAIN_WEBSITE,
  /** "address=" and the payment address follow directly, without a "?". */
  FAUCET_URL: webSites.faucet,

  /** Stored wallets open only with the value that encrypted them. Never log or show it. */
  PASSPHRASE_WALLET_DEFAULT: walletPassphrase,
} as const
