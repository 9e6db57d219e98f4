/*
 * Joins the coins on offer with the wallet's balances and sorts them. The entries and the sorted
 * array are new, so the grouped coins passed in stay as they were.
 */
import { QIV_ID } from '@/constants/tokenIds'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { toNumber } from '@/utils/numbers/userNumber'
import type { GroupedCoin } from './poolGroups'

/** A coin on offer with what the wallet holds of it. */
export interface CoinEntry extends GroupedCoin {
  /** Base units. */
  balance: number
  displayBalance: string
  displayFullBalance: string
  /**
   * Whole coins, so that coins with different decimals compare fairly: 5e9 with 9 decimals counts
   * as 5 and comes after 6e6 with 6 decimals, which counts as 6.
   */
  decimalBalance: number
}

/** Locks first, then QIV, then the larger balance. */
export const addBalances = (coins: readonly GroupedCoin[], balances: ReadonlyMap<string, number>): CoinEntry[] =>
  coins
    .map(coin => {
      // A coin missing from the map counts as 0 and stays in the list.
      const balance = balances.get(coin.id) ?? 0
      const displayBalance = String(formatUtils.amountFull(balance, coin.shadeDecimals, true))
      const displayFullBalance = String(formatUtils.amountFull(balance, coin.shadeDecimals))
      return { ...coin, balance, displayBalance, displayFullBalance, decimalBalance: toNumber(displayBalance, true) }
    })
    .sort(
      (a, b) =>
        Number(b.locked) - Number(a.locked) ||
        Number(b.id === QIV_ID) - Number(a.id === QIV_ID) ||
        b.decimalBalance - a.decimalBalance,
    )
