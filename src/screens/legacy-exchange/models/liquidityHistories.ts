/*
 * Keeps the device's records of liquidity added and removed. A contribution is recorded with its
 * first transaction and changes as the second one or a cancellation is sent; a removal is recorded
 * once and has no further steps here. Both are built either from a sent transaction or, without
 * arguments, by the base class's `load`, which copies the stored fields in afterwards.
 */
import { exchangeMessages } from '@/utils/exchange/exchangeMessages'
import { amountText, DexHistory, ownerOf, type HistoryAccount, type SentTx } from './DexHistory'

/** One side of a contribution, in base units. */
export interface ContributedCoin {
  TokenID: string
  TokenSymbol: string
  TokenAmount?: number
  ShadeDecimals?: number
  ReturnedAmount?: number
  ContributedAmount?: number
}

type Contribution = [
  tx: SentTx,
  pairId: string,
  token1: ContributedCoin,
  token2: ContributedCoin,
  inputFee: number,
  outputFee: number,
  account: HistoryAccount,
]

/** Two transactions, one a coin; a third may call it off. */
export class AddLiquidityHistory extends DexHistory {
  static currentHistory: AddLiquidityHistory | null = null

  pairId!: string
  txId1!: string
  lockTime1?: number
  txId2?: string
  lockTime2?: number
  cancelTx?: string
  cancelLockTime?: number
  token1!: ContributedCoin
  token2!: ContributedCoin
  inputFee!: number
  outputFee!: number
  account?: string
  paymentAddress?: string

  constructor(...values: Contribution | []) {
    super()
    // This is the path of `load`: anything set here would only be a default under the stored
    // fields.
    if (values.length === 0) return
    const [tx, pairId, token1, token2, inputFee, outputFee, account] = values
    this.begin(exchangeMessages.ADD_LIQUIDITY, tx)
    Object.assign(this, { pairId, token1, token2, inputFee, outputFee }, ownerOf(account))
    this.txId1 = tx.txId
    this.lockTime1 = tx.lockTime
  }

  /**
   * Works out again on each load what the pool kept: of 1000 sent with 300 returned, 700 were
   * contributed. A missing return counts as 0, and a side missing from the record is skipped. The
   * stored fields are copied shallowly, so the tokens of the object given to `load` change too.
   */
  protected override afterLoad() {
    for (const token of [this.token1, this.token2].filter(Boolean)) {
      token.ReturnedAmount ??= 0
      token.ContributedAmount = (token.TokenAmount ?? 0) - token.ReturnedAmount
    }
  }

  updateTx2(tx: SentTx) {
    this.txId2 = tx.txId
    this.lockTime2 = tx.lockTime
    // A second half sent after a cancellation takes the record out of its cancelled state.
    this.cancelTx = undefined
    // Clears the status, so that it is found out anew, and moves `lockTime` to this transaction;
    // `txId` remains that of the first.
    this.goOn(tx)
  }

  /**
   * Leaves the ids of both halves in place, so the record still shows what was called off.
   */
  cancel(tx: SentTx) {
    this.cancelTx = tx.txId
    this.cancelLockTime = tx.lockTime
    this.goOn(tx)
  }

  get shortDescription(): string {
    // The amounts are in base units, so they are scaled here; a missing one shows as 0.
    return [this.token1, this.token2]
      .map(token => `${amountText(token.TokenAmount ?? 0, token.ShadeDecimals)} ${token.TokenSymbol}`)
      .join(' ')
  }
}

interface RemovedCoin {
  TokenAmount: number | string
  TokenSymbol: string
}

type Removal = [
  tx: SentTx,
  shareValue: number,
  token1: RemovedCoin,
  token2: RemovedCoin,
  fee: number,
  account: HistoryAccount,
]

export class RemoveLiquidityHistory extends DexHistory {
  token1!: RemovedCoin
  token2!: RemovedCoin
  shareValue!: number
  fee!: number
  account?: string
  paymentAddress?: string

  constructor(...values: Removal | []) {
    super()
    if (values.length === 0) return
    const [tx, shareValue, token1, token2, fee, account] = values
    this.begin(exchangeMessages.REMOVE_LIQUIDITY, tx)
    Object.assign(this, { token1, token2, shareValue, fee }, ownerOf(account))
  }

  get shortDescription(): string {
    // These amounts are written just as they were recorded, without scaling: 2 QIV and 5 USD read
    // "2 QIV 5 USD".
    return [this.token1, this.token2].map(token => `${token.TokenAmount} ${token.TokenSymbol}`).join(' ')
  }
}
