import { BNB_ID, BTC_ID, ETH_ID, QIV_ID, USDT_IDS, XMR_ID } from './tokenIds'

/** The native coin. */
export const QIV = {
  id: QIV_ID,
  name: 'Privacy',
  displayName: 'Privacy',
  symbol: 'QIV',
  shadeDecimals: 9,
  hasIcon: true,
  originalSymbol: 'QIV',
  isVerified: true,
} as const

const POPULAR_COIN = { BTC: BTC_ID, ETH: ETH_ID, USDT: USDT_IDS.main, BNB: BNB_ID, XMR: XMR_ID } as const

export const COINS = {
  QIV,
  QIV_ID,
  POPULAR_COIN,
  /** Lists that follow this order put the last one first. */
  POPULAR_COIN_IDS: [
    POPULAR_COIN.XMR,
    POPULAR_COIN.BNB,
    POPULAR_COIN.USDT,
    POPULAR_COIN.ETH,
    POPULAR_COIN.BTC,
  ] as readonly string[],
} as const
