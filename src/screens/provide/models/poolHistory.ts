/*
 * Turns one raw request record of the pool service into a record that screens can show. The
 * constructor does all the work in one pass: it copies the plain fields, looks up the texts for
 * the numeric status and type codes, finds the coin by its id and unpacks the lock data. The lock
 * data must be read before the type text is made, because that text depends on `locked`.
 */
import { COLORS } from '@/theme/colors'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { longDate } from './userCoinPool'

/** By the service's code. */
export const POOL_HISTORY_STATUS: readonly string[] = [
  'Pending',
  'Pending',
  'Successful',
  'Unsuccessful',
  'Pending',
  'Checking',
  'Pending',
  'Successful',
]

/** By the service's code. */
export const POOL_HISTORY_TYPE: readonly string[] = [
  'None',
  'Provide',
  'Withdraw provision',
  'Auto stake on',
  'Auto stake off',
  'Reward',
  'Withdraw reward',
  'None',
  'Migrate',
]

/**
 * Keyed by the status text, not by the code, so a renamed status must be renamed here too.
 * Statuses without an entry are shown in white.
 */
const STATUS_COLORS: Record<string, string> = { Unsuccessful: COLORS.red, Successful: COLORS.green1 }

export interface RawPoolHistory {
  ID: number
  CreatedAt: string
  Amount: number
  Status: number
  TokenID: string
  QuorlanTx?: string
  ShadeStakeAddress: string
  StakerTokenBalanceID?: number
  /** JSON text, or empty. */
  LockData?: string
  Type: number
}

/** A term or a balance row. */
export interface HistoryCoin {
  id: string
  symbol: string
  shadeDecimals?: number
}

export interface HistoryAccount {
  PaymentAddress?: string
  name?: string
  AccountName?: string
}

/**
 * Gives null for absent, empty or malformed text, so one bad record cannot make the constructor
 * throw and spoil a whole list.
 */
const readLock = (text?: string): { Locked?: boolean; LockTime?: number; DaturityDate?: string } | null => {
  try {
    return text ? JSON.parse(text) : null
  } catch {
    return null
  }
}

/** One request of a provider: a provision, a withdrawal or a migration. */
export class PoolHistory {
  id: number
  time: string
  /** As the service wrote it. */
  time1: string
  amount: number
  status?: string
  statusColor: string
  coinId: string
  tx?: string
  paymentAddress: string
  stakerTokenBalanceID?: number
  /** Its name. */
  account?: string
  coin?: HistoryCoin
  locked?: boolean
  lockTime?: number
  unlockDate?: string
  description?: string
  type?: string

  constructor(raw: RawPoolHistory, account: HistoryAccount, coins: readonly HistoryCoin[]) {
    this.id = raw.ID
    this.time = longDate(raw.CreatedAt)
    this.time1 = raw.CreatedAt
    this.amount = raw.Amount
    // A code beyond the list gives undefined here, and the next line then falls back to white.
    this.status = POOL_HISTORY_STATUS[Number(raw.Status)]
    this.statusColor = STATUS_COLORS[this.status ?? ''] ?? COLORS.white
    this.coinId = raw.TokenID
    this.tx = raw.QuorlanTx
    this.paymentAddress = raw.ShadeStakeAddress
    this.stakerTokenBalanceID = raw.StakerTokenBalanceID
    this.account = account.name || account.AccountName
    // Matched by id alone: of several terms of one coin the first is taken, which is enough for
    // the symbol and decimals used below. Without a match `description` stays undefined.
    this.coin = coins.find(({ id }) => id === raw.TokenID)
    if (this.coin)
      this.description = `${formatUtils.amountFull(raw.Amount, this.coin.shadeDecimals, true)} ${this.coin.symbol}`

    const lock = readLock(raw.LockData)
    if (lock) {
      this.locked = lock.Locked
      this.lockTime = lock.LockTime
      this.unlockDate = longDate(lock.DaturityDate)
    }
    // Type 1 with `Locked` true reads "Provide lock", without a lock just "Provide". An unknown
    // code stays undefined instead of becoming "undefined lock".
    const type = POOL_HISTORY_TYPE[Number(raw.Type)]
    this.type = type && this.locked ? `${type} lock` : type
  }
}
