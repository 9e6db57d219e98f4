import { Decimal } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'

/** A pool's amounts in base units by token id; other keys may be there. */
export type DexPair = Record<string, number | string>

interface DexCoin {
  id: string
  shadeDecimals: number
}

interface PairValue {
  /** Base units of the other coin. */
  outputValue: number
  outputText: string | number
  pair?: DexPair
}

/**
 * How much of the other coin keeps the pool's ratio, for an amount of the given one. Nothing without a pair. The pool
 * forms round down from the first coin to the second, and up on the way back.
 */
const calculateValue = (
  coin: DexCoin,
  amount: number,
  otherCoin: DexCoin | null | undefined,
  pair: DexPair | null | undefined,
  isFloor: boolean,
): PairValue | undefined => {
  if (!pair) return undefined
  const nothing: PairValue = { outputValue: 0, outputText: '0' }
  if (!otherCoin || typeof amount !== 'number' || !amount) return nothing
  const exact = new Decimal(amount).times(pair[otherCoin.id] ?? 0).div(pair[coin.id] ?? 0)
  if (!exact.isFinite()) return nothing // the pool is empty
  const outputValue = isFloor ? Math.floor(exact.toNumber()) : Math.ceil(exact.toNumber())
  return { outputValue, outputText: formatUtils.amountFull(outputValue, otherCoin.shadeDecimals), pair }
}

export const dexAccountHelpers = { calculateValue }
