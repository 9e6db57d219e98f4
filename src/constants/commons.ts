import { QIV } from './coins'
import { HISTORY } from './history'
import { BNB_ID, BTC_ID, ETH_ID, QIV_ID } from './tokenIds'

export { QIV, QIV_ID }

const symbols = [
  'QIV',
  'BTC',
  'ETH',
  'BNB',
  'USD',
  'KCS',
  'TOMO',
  'NEO',
  'XMR',
  'ZEN',
  'ZCL',
  'ZEC',
  'VOT',
  'VTC',
  'SNG',
  'XRP',
  'XRB',
  'QTUM',
  'PTS',
  'PPC',
  'GAS',
  'NMC',
  'MEC',
  'LTC',
  'KMD',
  'HUSH',
  'GRLC',
  'FRC',
  'DOGE',
  'DGB',
  'DCR',
  'CLO',
  'BTG',
  'BCH',
  'BIO',
  'BVC',
  'BKX',
  'AUR',
  'ZIL',
] as const

/** The coin service's kind of a shielded coin: which chain it comes from, and how. */
const PRIVATE_TOKEN_CURRENCY_TYPE = {
  ETH: 1,
  BTC: 2,
  ERC20: 3,
  BNB: 4,
  BNB_BEP2: 5,
  USD: 6,
  BSC_BNB: 7,
  BSC_BEP20: 8,
  TOMO: 9,
  ZIL: 10,
  XMR: 11,
  NEO: 12,
  DASH: 13,
  LTC: 14,
  DOGE: 15,
  ZEC: 16,
  DOT: 17,
} as const

const NETWORK_NAME = {
  BINANCE: 'Binance',
  ETHEREUM: 'Ethereum',
  TOMO: 'TomoChain',
  BSC: 'Binance Smart Chain',
  QIV: 'Privacy',
} as const

/** Names and codes of coins, networks and histories, the same on every network. */
export const CONSTANT_COMMONS = {
  QIV,
  QIV_ID,
  QIV_TOKEN_ID: QIV_ID,
  DECIMALS: { MAIN_CRYPTO_CURRENCY: 9, QIV: 9 },
  CRYPTO_SYMBOL: Object.fromEntries(symbols.map(symbol => [symbol, symbol])) as {
    [Symbol in (typeof symbols)[number]]: Symbol
  },
  TOKEN_ID: {
    shadeETH: ETH_ID,
    shadeBTC: BTC_ID,
    shadeBNB: BNB_ID,
    shadeNEO: '86c45a9fdddc5546e3b4f09dba211b836aefc5d08ed22e7d33cff7f9b8b39c10',
  },

  PRIVATE_TOKEN_CURRENCY_TYPE,
  /** Network label of a native-coin history entry; the other kinds have none. */
  PRIVATE_TOKEN_CURRENCY_NAME: {
    [PRIVATE_TOKEN_CURRENCY_TYPE.ERC20]: 'ERC20 Ethereum',
    [PRIVATE_TOKEN_CURRENCY_TYPE.BSC_BEP20]: 'BEP20 Smart Chain',
  } as Readonly<Record<number, string | undefined>>,
  PRIVATE_TOKEN_TYPE: { COIN: 0, TOKEN: 1 },
  NETWORK_NAME,
  /** Root networks whose addresses share one form. */
  FACTORIES_EVM_NETWORK: [
    NETWORK_NAME.ETHEREUM,
    NETWORK_NAME.TOMO,
    NETWORK_NAME.BSC,
    NETWORK_NAME.QIV,
  ] as readonly string[],
  /** Coins shielded through the bridge contracts. */
  CURRENCY_TYPE_BRIDGE: [
    PRIVATE_TOKEN_CURRENCY_TYPE.ETH,
    PRIVATE_TOKEN_CURRENCY_TYPE.ERC20,
    PRIVATE_TOKEN_CURRENCY_TYPE.BSC_BNB,
    PRIVATE_TOKEN_CURRENCY_TYPE.BSC_BEP20,
  ] as readonly number[],

  /** Metadata types of response transactions, which the native coin's history leaves out. */
  RESPONSE_QIV_TYPES: [271, 273] as readonly number[],
  TOKEN_TX_TYPE: { INIT: 0, SEND: 1 },
  ADDRESS_TYPE: { DEPOSIT: 1, WITHDRAW: 2 },
  STAKING_TYPES: { SHARD: 0, BEACON: 1 },
  HISTORY,

  AMOUNT_MAX_FRACTION_DIGITS: 4,
  /** Stands for native ETH in bridge deposits. */
  ETH_TOKEN_ADDRESS: '0x0000000000000000000000000000000000000000',
  QIV_SPECIAL_SYMBOL: 'ℚ',
  USD_SPECIAL_SYMBOL: '$',
} as const
