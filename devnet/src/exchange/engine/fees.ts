import { coversFee, QIVIDSTR } from 'chain-sdk/protocol'
import { divideUp } from './integers'
import { collectFee } from './liquidity'
import { otherSide, sideOf, type Pool } from './pool'
import type { PoolsByToken } from './routes'

/** A swap costs 3 parts in 1,000 of what it sells, on any route. */
const PARTS = 3n
const WHOLE = 1000n
export const FEE_RATE = Number(PARTS) / Number(WHOLE)

/** The fee in the sold coin or in QIV. Nothing in QIV when no pool tells what the coin is worth. */
export const feeFor = (pools: PoolsByToken, sellID: string, amount: bigint, feeID: string): bigint | undefined => {
  if (feeID === sellID) return divideUp(amount * PARTS, WHOLE)
  // The pool with the most QIV, whose price is the dearest to bend.
  let deepest: { stock: bigint; qiv: bigint; coin: bigint } | undefined
  for (const pool of pools.get(sellID) ?? []) {
    const side = sideOf(pool, QIVIDSTR)
    if (side !== undefined && pool.real[side] > (deepest?.stock ?? 0n))
      deepest = { stock: pool.real[side], qiv: pool.virtual[side], coin: pool.virtual[otherSide(side)] }
  }
  return deepest && divideUp(amount * PARTS * deepest.qiv, WHOLE * deepest.coin)
}

export const isEnoughFee = (pools: PoolsByToken, sellID: string, amount: bigint, feeID: string, fee: bigint) => {
  const due = feeFor(pools, sellID, amount, feeID)
  return due !== undefined && coversFee(fee, due, feeID === sellID)
}

/** The most that can be sold of a sum that must also pay the fee. */
export const sellableOf = (sum: bigint) => (sum * WHOLE) / (WHOLE + PARTS)

/** In equal parts; the first pool gets what doesn't divide. */
export const shareFee = (route: readonly Pool[], tokenID: string, fee: bigint) => {
  const count = BigInt(route.length)
  route.forEach((pool, i) => collectFee(pool, tokenID, fee / count + (i ? 0n : fee % count)))
}
