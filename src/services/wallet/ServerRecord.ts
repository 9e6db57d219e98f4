/** Where and how the exchange on Binance Smart Chain is reached, for quotes. */
export interface PancakeConfigs {
  chainID: number
  routerV2: string
  factoryAddress: string
  multiCallContract: string
}

/**
 * One network the wallet can run on: a full node and the services that belong to it.
 * A network that lacks a service has no such field; `Server.getDefault` then gives an empty text,
 * so "not there" is always falsy.
 */
export interface ServerRecord {
  id: string
  /** True on the selected network only. */
  default?: boolean
  name: string
  /** The full node's JSON-RPC address. */
  address: string
  username: string
  password: string
  coinServices?: string
  pubsubServices?: string
  requestServices?: string
  apiServices?: string
  tradeServices?: string
  portalServices?: string
  /** The page that draws price charts. */
  webviewChartServices?: string
  explorer?: string
  shardNumber?: number | ''
  /** The bridge's vault contract on Ethereum, and the one on Binance Smart Chain. */
  QlnContractAddress?: string
  QlnBSCContractAddress?: string
  bscConfigs?: { host: string } | ''
  pancakeConfigs?: PancakeConfigs | ''
  web3Configs?: object | ''
}
