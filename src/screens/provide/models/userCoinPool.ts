import { QIV } from '@/constants/coins'
import { formatUtils, type DisplayAmount } from '@/utils/numbers/formatUtils'
import { formatDateTime, LONG_DATE_TIME_FORMAT } from '@/utils/time/dateTime'
import type { PoolCoinConfig } from './poolConfig'

/** A balance row as the service lists it. */
export interface RawPoolBalance {
  ID: number
  TokenID: string
  TokenSymbol?: string
  Balance?: number
  RewardBalance?: number
  PendingBalance?: number
  UnstakePendingBalance?: number
  WithdrawPendingBalance?: number
  Locked?: boolean
  LockTime?: number | string
  DaturityDate?: string | null
  CreatedAt?: string
  Active?: number
}

/** Base units: of QIV for the reward and its withdrawal, else of the row's coin. */
export const POOL_AMOUNTS = [
  'balance',
  'rewardBalance',
  'pendingBalance',
  'unstakePendingBalance',
  'withdrawPendingBalance',
] as const

export type PoolAmounts = Record<(typeof POOL_AMOUNTS)[number], number>

/** Empty without a date: the current time in its place would look like an answer. */
export const longDate = (date?: string | null): string => (date ? formatDateTime(date, LONG_DATE_TIME_FORMAT) : '')

/** A zero amount gives the number 0, by which screens hide its line. */
export const displayAmounts = (amounts: PoolAmounts, decimals: number | undefined) => ({
  displayReward: formatUtils.amountFull(amounts.rewardBalance, QIV.shadeDecimals, true),
  displayBalance: formatUtils.amountFull(amounts.balance, decimals, true),
  displayFullBalance: formatUtils.amountFull(amounts.balance, decimals),
  displayPendingBalance: formatUtils.amountFull(amounts.pendingBalance, decimals, true),
  displayUnstakeBalance: formatUtils.amountFull(amounts.unstakePendingBalance, decimals, true),
  displayWithdrawReward: formatUtils.amountFull(amounts.withdrawPendingBalance, QIV.shadeDecimals, true),
})

/** What a user has in the pool of one coin on one term. */
export class UserCoinPoolModel implements PoolAmounts {
  /** Token id. */
  id: string
  symbol: string
  balance: number
  rewardBalance: number
  pendingBalance: number
  unstakePendingBalance: number
  withdrawPendingBalance: number
  locked: boolean
  lockTime: number
  stakerTokenBalanceID: number
  unlockDate: string
  displayUnlockDate: string
  lockDate: string
  displayLockDate: string
  /** 1 while it runs. */
  active: number
  /** Absent, like the decimals, when the term is no longer offered. */
  coin?: PoolCoinConfig
  shadeDecimals?: number
  displayReward: DisplayAmount = 0
  displayBalance: DisplayAmount = 0
  displayFullBalance: DisplayAmount = 0
  displayPendingBalance: DisplayAmount = 0
  displayUnstakeBalance: DisplayAmount = 0
  displayWithdrawReward: DisplayAmount = 0

  constructor(raw: RawPoolBalance, coins: readonly PoolCoinConfig[]) {
    this.id = raw.TokenID
    this.balance = Number(raw.Balance ?? 0)
    this.rewardBalance = Number(raw.RewardBalance ?? 0)
    this.pendingBalance = Number(raw.PendingBalance ?? 0)
    this.unstakePendingBalance = Number(raw.UnstakePendingBalance ?? 0)
    this.withdrawPendingBalance = Number(raw.WithdrawPendingBalance ?? 0)
    this.locked = !!raw.Locked
    this.lockTime = Number(raw.LockTime) || 0
    this.stakerTokenBalanceID = raw.ID
    this.unlockDate = raw.DaturityDate ?? ''
    this.displayUnlockDate = longDate(raw.DaturityDate)
    this.lockDate = raw.CreatedAt ?? ''
    this.displayLockDate = longDate(raw.CreatedAt)
    this.active = Number(raw.Active) || 0
    this.coin = coins.find(
      term => term.id === this.id && term.locked === this.locked && term.lockTime === this.lockTime,
    )
    this.symbol = this.coin?.symbol ?? raw.TokenSymbol ?? ''
    this.shadeDecimals = this.coin?.shadeDecimals
    Object.assign(this, displayAmounts(this, this.shadeDecimals))
  }
}

/** The record of a coin, as `getPrivacyDataByTokenID` gives it. */
export type CoinLookup = (tokenId: string) => { shadeDecimals?: number } | undefined

/** A row whose term is no longer offered would show base units as coins: its copy takes the coin's own decimals. */
export const withCoinDecimals = (row: UserCoinPoolModel, coinOf: CoinLookup): UserCoinPoolModel => {
  if (row.shadeDecimals !== undefined) return row
  const shadeDecimals = coinOf(row.id)?.shadeDecimals
  return { ...row, shadeDecimals, ...displayAmounts(row, shadeDecimals) }
}
