import { QIV } from '@/constants/coins'
import { Decimal } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'
import type { PoolCoinConfig } from './poolConfig'
import { displayAmounts, POOL_AMOUNTS, type PoolAmounts, type UserCoinPoolModel } from './userCoinPool'

// Everything here works on copies: the cache shares its records with every caller.

export type PoolTerm = Pick<PoolCoinConfig, 'lockTime' | 'apy' | 'termID' | 'min'>

/** All terms of one coin and lock flag, with the best rate. Only two or more have `terms`. */
export type GroupedCoin = PoolCoinConfig & { terms?: PoolTerm[] }

/** All balance rows of one coin and lock flag, added up. Only two or more have `terms`. */
export type GroupedUserRow = UserCoinPoolModel & { terms?: PoolTerm[] }

export const termOf = ({ lockTime, apy, termID, min }: PoolTerm): PoolTerm => ({ lockTime, apy, termID, min })

const groupsOf = <Item extends { id: string; locked: boolean }>(items: readonly Item[]): [Item, ...Item[]][] => {
  const groups = new Map<string, [Item, ...Item[]]>()
  for (const item of items) {
    const key = `${item.id} ${item.locked}`
    if (!groups.get(key)?.push(item)) groups.set(key, [item])
  }
  return [...groups.values()]
}

/** Of equal rates the first. */
const bestOf = (terms: PoolCoinConfig[]) =>
  terms.reduce((best, term) => (Number(term.apy) > Number(best.apy) ? term : best))

const sumOf = (rows: readonly PoolAmounts[], amount: keyof PoolAmounts): number =>
  rows.reduce((sum, row) => sum.plus(row[amount]), new Decimal(0)).toNumber()

export const groupPoolCoins = (terms: readonly PoolCoinConfig[]): GroupedCoin[] =>
  groupsOf(terms).map(group => {
    if (group.length === 1) return { ...group[0] }
    const { apy, displayInterest } = bestOf(group)
    return { ...group[0], apy, displayInterest, terms: group.map(termOf) }
  })

const addUp = (rows: [UserCoinPoolModel, ...UserCoinPoolModel[]]): GroupedUserRow => {
  const sum: GroupedUserRow = { ...rows[0] }
  if (rows.length === 1) return sum
  for (const amount of POOL_AMOUNTS) sum[amount] = sumOf(rows, amount)
  const terms = [...new Set(rows.flatMap(row => row.coin ?? []))]
  if (terms.length) {
    sum.coin = { ...bestOf(terms) }
    sum.shadeDecimals = sum.coin.shadeDecimals
  }
  return { ...sum, ...displayAmounts(sum, sum.shadeDecimals), terms: terms.map(termOf) }
}

/** A user's balance rows with all that follows from them. */
export const loadUserPoolData = (userData: UserCoinPoolModel[]) => {
  const totalRewards = sumOf(userData, 'rewardBalance')
  const flexible = userData.filter(row => !row.locked)
  const totalRewardsNonLock = sumOf(flexible, 'rewardBalance')
  return {
    userData,
    groupedUserData: groupsOf(userData).map(addUp),
    /** The user has anything in the pool. */
    withdrawable: userData.some(row => POOL_AMOUNTS.some(amount => row[amount])),
    totalRewards,
    totalRewardsNonLock,
    displayClipTotalRewards: String(formatUtils.amountFull(totalRewards, QIV.shadeDecimals, true)),
    displayFullTotalRewardsNonLock: String(formatUtils.amountFull(totalRewardsNonLock, QIV.shadeDecimals)),
  }
}
