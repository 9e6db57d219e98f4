/*
 * Models a trade, a deposit and a withdrawal as records, each built either from a sent transaction
 * with its figures or from nothing. Built with values, a record hands its type text and
 * transaction to `begin` and then copies what it needs of the coins. Built empty, it leaves its
 * fields unset, as the type map in `dexHistoryActions.ts` requires of a class. Trades and deposits
 * turn amounts into text at once, while a withdrawal keeps numbers and formats them when it is
 * described.
 */
import { exchangeMessages } from '@/utils/exchange/exchangeMessages'
import {
  amountText,
  DexHistory,
  feeDecimals,
  ownerOf,
  type HistoryAccount,
  type HistoryCoin,
  type SentTx,
} from './DexHistory'

/**
 * The values come in base units: 2_500_000 of a coin with 6 decimals is kept as 2.5.
 */
type Trade = [
  tx: SentTx,
  inputToken: HistoryCoin,
  outputToken: HistoryCoin,
  inputValue: number,
  outputValue: number,
  networkFee: number,
  networkFeeUnit: string,
  tradingFee: number,
  stopPrice: number,
]

/** Keeps its coins as symbols and its amounts as they are shown. */
export class TradeHistory extends DexHistory {
  inputToken!: string
  inputTokenId!: string
  inputValue!: string
  outputToken!: string
  outputTokenId!: string
  outputValue!: string
  networkFee!: string
  networkFeeUnit!: string
  tradingFee!: string
  stopPrice!: string

  constructor(...values: Trade | []) {
    super()
    if (values.length === 0) return
    const [tx, input, output, inputValue, outputValue, networkFee, networkFeeUnit, tradingFee, stopPrice] = values
    this.begin(exchangeMessages.TRADE, tx)
    this.inputToken = input.symbol
    this.inputTokenId = input.id
    this.inputValue = amountText(inputValue, input.shadeDecimals)
    this.outputToken = output.symbol
    this.outputTokenId = output.id
    this.outputValue = amountText(outputValue, output.shadeDecimals)
    // The fee may be in another coin than the input, so its unit picks the decimals: 100 in USDT
    // reads 0.0001, while 100 in QIV on a USDT deposit reads 0.0000001.
    this.networkFee = amountText(networkFee, feeDecimals(networkFeeUnit, input))
    this.networkFeeUnit = networkFeeUnit
    this.tradingFee = amountText(tradingFee, input.shadeDecimals)
    // A price in the output coin, so it takes that coin's decimals: 900 with 9 of them stands for
    // 0.0000009.
    this.stopPrice = amountText(stopPrice, output.shadeDecimals)
  }

  get shortDescription(): string {
    return `${this.inputValue} ${this.inputToken} to ${this.outputValue} ${this.outputToken}`
  }
}

type Transfer = [
  tx: SentTx,
  token: HistoryCoin,
  amount: number,
  networkFee: number,
  networkFeeUnit: string,
  account: HistoryAccount,
]

/** Coins moved into the exchange account. Keeps its amounts as they are shown. */
export class DepositHistory extends DexHistory {
  tokenSymbol!: string
  tokenId!: string
  amount!: string
  networkFee!: string
  networkFeeUnit!: string
  account?: string

  constructor(...values: Transfer | []) {
    super()
    if (values.length === 0) return
    const [tx, token, amount, networkFee, networkFeeUnit, account] = values
    this.begin(exchangeMessages.DEPOSIT, tx)
    this.tokenSymbol = token.symbol
    this.tokenId = token.id
    this.amount = amountText(amount, token.shadeDecimals)
    this.networkFee = amountText(networkFee, feeDecimals(networkFeeUnit, token))
    this.networkFeeUnit = networkFeeUnit
    // An empty `name` falls through to `AccountName` too, since `||` is used.
    this.account = account.name || account.AccountName
  }

  get shortDescription(): string {
    return `${this.amount} ${this.tokenSymbol} from ${this.account}`
  }
}

/** Coins moved out of the exchange account, in two transactions. Keeps its amounts in base units. */
export class WithdrawHistory extends DexHistory {
  /** The one that this run of the app began last. */
  static currentWithdraw: WithdrawHistory | null = null
  static withdrawing = false

  txId1!: string
  lockTime1?: number
  txId2?: string
  lockTime2?: number
  tokenSymbol!: string
  tokenId!: string
  tokenName?: string
  amount!: number
  shadeDecimals!: number
  networkFee!: number
  networkFeeDecimals?: number
  networkFeeUnit!: string
  account?: string
  paymentAddress?: string
  checking!: boolean

  constructor(...values: Transfer | []) {
    super()
    // Leaving here also keeps an empty record from becoming `currentWithdraw`, so loading stored
    // withdrawals doesn't displace the one begun in this run.
    if (values.length === 0) return
    const [tx, token, amount, networkFee, networkFeeUnit, account] = values
    this.begin(exchangeMessages.WITHDRAW, tx)
    Object.assign(this, { amount, networkFee, networkFeeUnit }, ownerOf(account))
    this.txId1 = tx.txId
    this.lockTime1 = tx.lockTime
    this.tokenSymbol = token.symbol
    this.tokenId = token.id
    this.tokenName = token.name
    // `shortDescription` needs this later to scale the raw amount: 500_000 with 6 decimals reads
    // 0.5. A coin without decimals counts as having 0.
    this.shadeDecimals = token.shadeDecimals ?? 0
    this.networkFeeDecimals = feeDecimals(networkFeeUnit, token)
    this.checking = false
    // While this holds the record, the status checker reports its `txId` as processing, whatever
    // transaction state the chain gives.
    WithdrawHistory.currentWithdraw = this
  }

  /**
   * With `txId2` set, a status check can go on to the second transaction instead of stopping at
   * `tap to try again`.
   */
  updateTx2(tx: SentTx) {
    this.txId2 = tx.txId
    this.lockTime2 = tx.lockTime
    this.checking = false
    this.goOn(tx)
  }

  get shortDescription(): string {
    return `${amountText(this.amount, this.shadeDecimals)} ${this.tokenSymbol} to ${this.account}`
  }
}
