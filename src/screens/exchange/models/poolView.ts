import BigNumber from 'bignumber.js'
import type { PoolPair } from 'chain-sdk'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { COLORS } from '@/theme/colors'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { Decimal } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { getDecimalSeparator } from '@/utils/numbers/separators'
import { getExchangeRate, getPoolSize } from './maths'

/** Dollars are counted in units of nine decimals. */
export const USD_DECIMALS = 9

const { amountVer2, amountSuffix, toFixed } = formatUtils

const colorOfChange = (percent: number): string | undefined => {
  if (percent > 0) return COLORS.green
  return percent < 0 ? COLORS.red : undefined
}

const describe = (pool: PoolPair, token1: MaybeCoin, token2: MaybeCoin) => {
  const volume = new Decimal(pool.volume || 0).shiftedBy(USD_DECIMALS).integerValue(BigNumber.ROUND_CEIL)
  const volumeToAmount = amountVer2(volume, USD_DECIMALS)
  const volumeSuffix = amountSuffix(volume, USD_DECIMALS)
  const priceChangeToAmount = amountVer2(pool.priceChange, 0)
  const color = colorOfChange(pool.priceChange24H)
  const title = `${token1.symbol ?? ''} / ${token2.symbol ?? ''}`
  return {
    volumeToAmount,
    volumeToAmountStr: `$${volumeToAmount}`,
    volumeSuffix,
    volumeSuffixStr: `${volumeSuffix}$`,
    priceChangeToAmount,
    priceChangeToAmountStr: `$${priceChangeToAmount}`,
    perChange24hToStr: `${toFixed(pool.priceChange24H || 0, 2)}%`,
    perChange24hColor: color,
    perChange24hBGColor: color,
    poolTitle: title,
    poolStr: title,
    poolSizeStr: getPoolSize(token1, token2, pool.token1Value, pool.token2Value),
    exchangeRateStr: getExchangeRate(token1, token2, pool.token1Value, pool.token2Value),
    ampStr: String(pool.amp),
    apyStr: `${amountVer2(pool.apy, 0)}%`,
    virtualValue: { [pool.token1Id]: pool.virtual1Value, [pool.token2Id]: pool.virtual2Value },
    priceStr: amountVer2(convertUtils.toOriginalAmount(pool.price, token2.shadeDecimals), token2.shadeDecimals),
  }
}

type PoolTexts = ReturnType<typeof describe>

/** A pool as every screen shows it. Never change one: all screens share it. */
export interface PoolView extends PoolPair, PoolTexts {
  token1: MaybeCoin
  token2: MaybeCoin
  isFollowed: boolean
}

/** The last view of each pool. The texts are the costly part, and a new balance or price of a coin changes none. */
const lastViews = new WeakMap<PoolPair, { wording: string; texts: PoolTexts; view: PoolView }>()

/** The very same view as before while nothing in it has changed, so that its row isn't drawn again. */
export const poolViewOf = (pool: PoolPair, token1: MaybeCoin, token2: MaybeCoin, isFollowed: boolean): PoolView => {
  const wording = [
    getDecimalSeparator(),
    token1.symbol,
    token1.shadeDecimals,
    token2.symbol,
    token2.shadeDecimals,
  ].join()
  const last = lastViews.get(pool)
  const { texts = describe(pool, token1, token2), view: old } = last?.wording === wording ? last : {}
  if (old && old.token1 === token1 && old.token2 === token2 && old.isFollowed === isFollowed) return old
  const view = { ...pool, ...texts, token1, token2, isFollowed }
  lastViews.set(pool, { wording, texts, view })
  return view
}
