/*
 * Turns one trade from the chain library into texts and fields ready to show. The constructor does
 * all the work: amounts are scaled by the decimals of their coin, fees by those of QIV, and the
 * status is reduced to three words. The coins have to be attached to the row beforehand, as
 * nothing here looks them up.
 */
import { QIV } from '@/constants/coins'
import { HISTORY_STATUS } from '@/constants/trading'
import { formatUtils, LONG_DATE_TIME_FORMAT, type DisplayAmount } from '@/utils/numbers/formatUtils'

/** One past trade as the chain library gives it. Amounts are in base units, the fees in those of QIV. */
export interface TradeHistoryRow {
  requestTx?: string
  responseTx?: readonly string[] | string
  sellTokenId?: string
  sellAmount?: number
  buyTokenId?: string
  buyAmount?: number
  networkFee?: number
  tradingFee?: number
  accountName?: string
  /** Unix time in seconds. */
  requestTime?: number
  status?: string | number
}

interface Coin {
  symbol?: string
  shadeDecimals?: number
}

type History = TradeHistoryRow & { sellToken?: Coin; buyToken?: Coin }

const { REFUND, REJECTED, FAIL, ACCEPTED } = HISTORY_STATUS
/**
 * The three kinds of failure read the same to the user.
 */
const FAILED = [...REFUND, ...REJECTED, ...FAIL]

/**
 * Failure is checked first and pending is what remains, so a missing or unknown status reads as
 * pending. `includes` compares strictly: a number and its text are different statuses.
 */
const statusOf = (status: string | number = '') => {
  if (FAILED.includes(status)) return 'failed'
  return ACCEPTED.includes(status) ? 'successful' : 'pending'
}

/**
 * Without the coin its decimals are unknown, so the amount stays in base units instead of being
 * scaled wrongly.
 */
const amountOf = (amount?: number, coin?: Coin) => (coin ? formatUtils.amountFull(amount, coin.shadeDecimals) : amount)

/**
 * A missing fee stays undefined and a fee of 0 stays the number 0; other fees are formatted.
 */
const feeOf = (fee?: number) => fee && formatUtils.amountFull(fee, QIV.shadeDecimals)

/** One past trade as the user reads it. One made of nothing has no fields. */
export class ShadeDexTradeHistoryModel {
  id?: string
  requestTx?: string
  responseTx?: History['responseTx']
  buyTokenId?: string
  buyToken?: Coin
  buyAmount?: DisplayAmount
  buyTokenSymbol?: string
  sellTokenId?: string
  sellToken?: Coin
  sellAmount?: DisplayAmount
  sellTokenSymbol?: string
  networkFee?: DisplayAmount
  networkFeeTokenSymbol?: string
  tradingFee?: DisplayAmount
  tradingFeeTokenSymbol?: string
  account?: string
  type?: string
  exchange?: string
  description?: string
  createdAt?: string
  /** The same as Unix time, in seconds. */
  requestTime?: number
  status?: 'failed' | 'successful' | 'pending'

  constructor({ history }: { history?: History } = {}) {
    // Leaves all fields unset, so a caller can tell an empty model by its missing `id`.
    if (!history) return
    this.id = history.requestTx
    this.requestTx = history.requestTx
    this.responseTx = history.responseTx
    this.buyTokenId = history.buyTokenId
    this.buyToken = history.buyToken
    this.buyAmount = amountOf(history.buyAmount, history.buyToken)
    // The empty text keeps the word "undefined" out of the description below.
    this.buyTokenSymbol = history.buyToken?.symbol || ''
    this.sellTokenId = history.sellTokenId
    this.sellToken = history.sellToken
    this.sellAmount = amountOf(history.sellAmount, history.sellToken)
    this.sellTokenSymbol = history.sellToken?.symbol || ''
    this.networkFee = feeOf(history.networkFee)
    this.networkFeeTokenSymbol = QIV.symbol
    this.tradingFee = feeOf(history.tradingFee)
    this.tradingFeeTokenSymbol = QIV.symbol
    this.account = history.accountName
    this.type = 'Trade'
    this.exchange = 'Quorlan'
    // Built from the fields set above, so it has to come after them. If the sold coin wasn't
    // found, a sale of 1500 base units starts the text with a plain 1500 and no symbol.
    this.description = `${this.sellAmount} ${this.sellTokenSymbol} to ${this.buyAmount} ${this.buyTokenSymbol}`
    // A time of 0 counts as missing, which gives an empty text and not a date in 1970.
    this.createdAt = history.requestTime
      ? formatUtils.formatUnixDateTime(history.requestTime, LONG_DATE_TIME_FORMAT)
      : ''
    this.requestTime = history.requestTime
    this.status = statusOf(history.status)
  }
}
