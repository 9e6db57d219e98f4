import { createHash } from 'node:crypto'
import { QIVIDSTR } from 'chain-sdk/protocol'

/** The chain and kind of a coin outside; numbers shared with the wallet. */
export const CurrencyType = {
  none: 0,
  eth: 1,
  btc: 2,
  erc20: 3,
  bnb: 4,
  bep2: 5,
  bscBnb: 7,
  bep20: 8,
  tomo: 9,
  zil: 10,
  xmr: 11,
  neo: 12,
  dash: 13,
  ltc: 14,
  doge: 15,
  zec: 16,
  dot: 17,
} as const

/** What is known of a coin before prices and pools are added. */
export interface CoinSeed {
  tokenID: string
  symbol: string
  name: string
  currencyType: number
  /** 0 = a chain's own coin, 1 = a token on a chain */
  type: 0 | 1
  /** label of the network; the wallet shows it beside coins of the same symbol */
  network: string
  contractID: string
  /** on its own chain */
  decimals: number
  /** of the shielded coin */
  shadeDecimals: number
  /** base price in US dollars; 0 = unknown */
  usd: number
  /** accounts follow it from the start */
  followed?: boolean
  unverified?: boolean
  /** the exchange has a pool of it and QIV */
  pool?: boolean
  /** shielded through the portal, without a bridge service */
  portal?: boolean
  children?: CoinSeed[]
}

export const QIV = QIVIDSTR

/** Id of the shielded form of an outside coin: the same contract never gets two. */
export const tokenIDFor = (currencyType: number, contract: string): string =>
  createHash('sha256').update(`${currencyType}:${contract.toLowerCase()}`).digest('hex')

type Extra = Partial<CoinSeed>

const coin = (
  symbol: string,
  name: string,
  currencyType: number,
  decimals: number,
  usd: number,
  extra: Extra = {},
): CoinSeed => ({
  tokenID: tokenIDFor(currencyType, symbol),
  symbol,
  name,
  currencyType,
  type: 0,
  network: name,
  contractID: '',
  decimals,
  shadeDecimals: Math.min(decimals, 9),
  usd,
  ...extra,
})

const token =
  (currencyType: number, network: string) =>
  (symbol: string, name: string, contractID: string, decimals: number, usd: number, extra: Extra = {}): CoinSeed => ({
    tokenID: tokenIDFor(currencyType, contractID),
    symbol,
    name,
    currencyType,
    type: 1,
    network,
    contractID,
    decimals,
    shadeDecimals: Math.min(decimals, 9),
    usd,
    ...extra,
  })

export const erc20 = token(CurrencyType.erc20, 'ERC20')
export const bep20 = token(CurrencyType.bep20, 'BEP20')
export const bep2 = token(CurrencyType.bep2, 'BEP2')

const qivOutside = { tokenID: QIV, shadeDecimals: 9 }

/** Coins of the list from the first start on, in the order in which the wallet gets them. */
export const COINS: CoinSeed[] = [
  coin('QIV', 'Privacy', CurrencyType.none, 9, 0.52, {
    tokenID: QIV,
    network: 'Quorlan',
    pool: true,
    children: [
      erc20('QIV', 'Privacy', '0x7a1f40c26e2d0b9f5a83c4e6d1b27f908a35ce41', 9, 0.52, qivOutside),
      bep20('QIV', 'Privacy', '0x3c9e58b7d2146fa08e5b7c31f9ad6042e81d7b95', 9, 0.52, qivOutside),
    ],
  }),
  coin('BTC', 'Bitcoin', CurrencyType.btc, 8, 96400, {
    tokenID: 'b832e5d3b1f01a4f0623f7fe91d6673461e1f5d37d91fe78c5c2e6183ff39696',
    followed: true,
    pool: true,
    portal: true,
  }),
  coin('ETH', 'Ethereum', CurrencyType.eth, 18, 3100, {
    tokenID: 'ffd8d42dc40a8d166ea4848baf8b5f6e912ad79875f4373070b59392b1756c8f',
    followed: true,
    pool: true,
  }),
  // Prices of the main network hang on the first of these two, those of test networks on the second.
  erc20('USDT', 'Tether USD', '0x51d8e2f7a90b34c6d5e1f82b7c09a3d46ef8b210', 6, 1, {
    tokenID: '716fd1009e2a1669caacc36891e707bfdf02590f96ebd897548e8963c95ebac0',
    followed: true,
    pool: true,
  }),
  bep20('USDT', 'Tether USD', '0x88a4c1f3e7d05b26f9c8e4a1730bd52e6f14c9d7', 18, 1, {
    tokenID: 'fdd928bc86c82bd2a7c54082a68332ebb5f2cde842b1c2e0fa430ededb6e369e',
    pool: true,
  }),
  coin('BNB', 'Binance Coin', CurrencyType.bnb, 8, 312, {
    tokenID: 'b2655152784e8639fa19521a7035f331eea1f1e911b2f3200a507ebb4554387b',
    followed: true,
    pool: true,
  }),
  coin('BNB', 'Binance Smart Chain', CurrencyType.bscBnb, 18, 312, { pool: true }),
  coin('XMR', 'Monero', CurrencyType.xmr, 12, 158, {
    tokenID: 'c01e7dc1d1aba995c19b257412340b057f8ad1482ccb6a9bb0adce61afbf05d4',
    followed: true,
    pool: true,
  }),
  erc20('USDC', 'USD Coin', '0x2be7d4091cfa86e35b0d97f142c8a6e5f0739db8', 6, 1, { pool: true }),
  erc20('DAI', 'Dai', '0x9f0c6b2ad814e7539c1b8f56e2d07a43c5b9e81f', 18, 1, { pool: true }),
  erc20('LINK', 'Chainlink', '0x64e1a9d05f7c328b9e4d10c6f82ab7350de96c13', 18, 15.2),
  erc20('UNI', 'Uniswap', '0xc70d5e38b1f964a2e80c7d9f35b126ae4890fd57', 18, 6.4),
  bep20('BUSD', 'Binance USD', '0xa5127fde6c09b83f41ed5a70c9b2864fe31b0d7c', 18, 1, { pool: true }),
  bep2('BUSD', 'Binance USD', 'BUSD-BD1', 8, 1),
  coin('LTC', 'Litecoin', CurrencyType.ltc, 8, 71.5, { pool: true }),
  coin('ZEC', 'Zcash', CurrencyType.zec, 8, 27.4),
  coin('DASH', 'Dash', CurrencyType.dash, 8, 31.8),
  coin('DOGE', 'Dogecoin', CurrencyType.doge, 8, 0.089),
  coin('DOT', 'Polkadot', CurrencyType.dot, 10, 7.3),
  coin('ZIL', 'Zilliqa', CurrencyType.zil, 12, 0.023),
  coin('TOMO', 'TomoChain', CurrencyType.tomo, 18, 1.6),
  coin('NEO', 'Neo', CurrencyType.neo, 0, 13.1, {
    tokenID: '86c45a9fdddc5546e3b4f09dba211b836aefc5d08ed22e7d33cff7f9b8b39c10',
  }),
  erc20('MOON', 'Moon Landing', '0x0e5f93b7c2d841a6f7e0b9285cd316fa4e70b8d2', 18, 0, { unverified: true }),
  bep20('USDT', 'Tether USD (copy)', '0xd93e06a7b51f8c240fe9a6b73c5018d2e4fb7a06', 18, 0, { unverified: true }),
]

/** Coins that exist outside but aren't in the list yet: what "add a coin" can find. */
export const OUTSIDE_COINS: CoinSeed[] = [
  erc20('AAVE', 'Aave Token', '0x1c4f7e92a06bd853e9f1d2c7b5a8036e4fd9170b', 18, 92),
  erc20('MKR', 'Maker', '0xe82a5c0f9d3b7164ce50fa8b21d7963e04bf5c8a', 18, 1480),
  erc20('GRT', 'Graph Token', '0x5b09d1e7f3a4c6820be7d95f1c83a2604fd7e9b3', 18, 0.17),
  bep20('CAKE', 'PancakeSwap Token', '0x77f2b8d60ea91c5f4d3e0b96a8c7152fe4d09a3b', 18, 2.6),
  bep20('ADA', 'Cardano', '0xb41c7e0fd92a6583c1ef07b9d564a8e32f90c7d1', 18, 0.5),
  bep2('TWT', 'Trust Wallet Token', 'TWT-8C2', 8, 1.1),
  bep2('BTCB', 'Bitcoin BEP2', 'BTCB-1DE', 8, 96400),
]

/** Coins minted on the Quorlan chain itself, with the record that their owners gave. */
export const CUSTOM_COINS = [
  {
    tokenID: tokenIDFor(CurrencyType.none, 'harbour'),
    name: 'Harbour',
    symbol: 'HRB',
    supply: '21000000000000000',
    verified: true,
    ownerName: 'Harbour collective',
    ownerEmail: 'hello@harbour.example',
    ownerWebsite: 'https://harbour.example',
    description: 'Pays for berths, and for the coffee beside them.',
  },
  {
    tokenID: tokenIDFor(CurrencyType.none, 'lantern'),
    name: 'Lantern',
    symbol: 'LTN',
    supply: '500000000000000',
    verified: false,
    ownerName: '',
    ownerEmail: '',
    ownerWebsite: '',
    description: '',
  },
]
