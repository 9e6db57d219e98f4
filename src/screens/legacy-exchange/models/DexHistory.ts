import { QIV } from '@/constants/coins'
import type { Amount } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'

export interface SentTx {
  txId: string
  lockTime?: number
}

export interface HistoryCoin {
  id: string
  symbol: string
  name?: string
  shadeDecimals?: number
}

export interface HistoryAccount {
  name?: string
  AccountName?: string
  PaymentAddress?: string
}

export const secondsNow = () => Math.floor(Date.now() / 1000)

export const amountText = (amount: Amount, decimals?: number) => String(formatUtils.amountFull(amount, decimals))

/** A fee is in the coin that was sent, or in QIV. */
export const feeDecimals = (unit: string, coin: HistoryCoin) =>
  unit === coin.symbol ? coin.shadeDecimals : QIV.shadeDecimals

export const ownerOf = (account: HistoryAccount) => ({
  account: account.AccountName || account.name,
  paymentAddress: account.PaymentAddress,
})

/**
 * The device's own record of something done on the older exchange. Its fields are its stored form. Each kind's
 * constructor sets nothing when it is called without arguments.
 */
export abstract class DexHistory {
  /** of the first transaction */
  txId!: string
  /** of the latest transaction */
  lockTime?: number
  type!: string
  /** A text of `TRANSFER_STATUS`, or why the chain couldn't be asked. Absent while it is to be found out. */
  status?: string
  /** How many checks have said "unsuccessful". */
  errorTried?: number
  /** seconds */
  updatedAt!: number

  static load<History extends DexHistory>(this: new () => History, stored: object): History {
    const history = Object.assign(new this(), stored)
    history.updatedAt ||= history.lockTime || 0
    history.afterLoad()
    return history
  }

  abstract get shortDescription(): string

  protected afterLoad() {}

  protected begin(type: string, { txId, lockTime }: SentTx) {
    Object.assign(this, { txId, lockTime, type, updatedAt: secondsNow() })
  }

  /** A further transaction was sent for it. */
  protected goOn({ lockTime }: SentTx) {
    Object.assign(this, { status: undefined, lockTime, updatedAt: secondsNow() })
  }
}
