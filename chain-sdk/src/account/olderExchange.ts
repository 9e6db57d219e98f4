/*
 * Turns trade, contribution and withdrawal requests into arguments for `transact`, which gets the
 * outputs, the fee and the metadata in one call. Coins that the account hands over become outputs
 * to `EXCHANGE_ADDRESS`, built by `deposit`; `digits` writes the amounts that the metadata names.
 * Where a deposit is required, `someOutputs` throws on an empty one before `transact` is called.
 * Withdrawals hand over nothing and consist of fee and metadata alone. The reads at the end ask no
 * service: they resolve to empty lists or to the entries that the caller passed in.
 */
import { bytesToHex } from '@noble/hashes/utils.js'
import { EXCHANGE_ADDRESS } from '../chain/addresses'
import { toAmount, type AmountLike } from '../chain/amounts'
import { MetadataType } from '../chain/requests'
import type { Output } from '../chain/transaction'
import { QIVIDSTR } from '../constants'
import { notSupported } from '../errors'
import { randomBytes } from '../keys/random'
import type { AccountWallet } from './AccountWallet'
import { someOutputs } from './payments'
import { transact } from './transact'
import type * as t from './types'

// Requests of the older exchange: what it needs is deposited with the request, which tells the rest. The
// exchange itself, its answers and its histories aren't on the chain yet.

const deposit = (tokenID: string, value: AmountLike, name: string): Output[] => {
  const amount = toAmount(value, name)
  // An amount of 0 gives no output at all. The caller decides what that means: spread as it is, it
  // adds nothing; inside `someOutputs` it is an error.
  return amount ? [{ address: EXCHANGE_ADDRESS, tokenID, amount }] : []
}

/**
 * Uses the same conversion as `deposit`, so metadata and output agree on the amount. Here 0 is
 * kept, as "0".
 */
const digits = (value: AmountLike, name: string) => toAmount(value, name).toString()

/**
 * Selling 1000 with a trading fee of 5 makes two outputs: 1000 of the sold token and 5 of
 * `QIVIDSTR`. With a trading fee of 0 only the first remains. A `sellAmount` of 0 rejects even
 * when there is a trading fee, because `someOutputs` wraps the first deposit alone. `transfer.fee`
 * is separate from the trading fee.
 */
export const createAndSendTradeRequestTx = async (
  account: AccountWallet,
  { transfer, extra }: t.TradeRequest,
): Promise<t.TxResult> =>
  transact(account, {
    outputs: [
      ...someOutputs(deposit(extra.tokenIDToSell, extra.sellAmount, 'sellAmount')),
      ...deposit(QIVIDSTR, extra.tradingFee, 'tradingFee'),
    ],
    fee: transfer.fee,
    metadata: {
      Type: MetadataType.EXCHANGE_TRADE,
      TokenIDToBuy: extra.tokenIDToBuy,
      TokenIDToSell: extra.tokenIDToSell,
      SellAmount: digits(extra.sellAmount, 'sellAmount'),
      MinAcceptableAmount: digits(extra.minAcceptableAmount, 'minAcceptableAmount'),
      TradingFee: digits(extra.tradingFee, 'tradingFee'),
    },
  })

/** Deposits both coins of a pair in one transaction, so that never only one half leaves the account. */
export const createAndSendTxsWithContributions = async (
  account: AccountWallet,
  request: t.ContributionsRequest,
): Promise<void> => {
  // Each half has its own `someOutputs`: one check around both would let amounts of 0 and 500
  // through as a single-sided deposit. Both halves share one new `PairID`, 16 random bytes written
  // as 32 hex digits.
  await transact(account, {
    outputs: [
      ...someOutputs(deposit(request.tokenID1, request.contributedAmount1, 'contributedAmount1')),
      ...someOutputs(deposit(request.tokenID2, request.contributedAmount2, 'contributedAmount2')),
    ],
    fee: request.fee,
    metadata: { Type: MetadataType.EXCHANGE_CONTRIBUTION, PairID: bytesToHex(randomBytes(16)) },
  })
}

/** Deposits one coin for a pair that waits for it. */
export const createAndSendTxWithContribution = async (
  account: AccountWallet,
  { transfer, extra }: t.ContributionRequest,
): Promise<t.TxResult> =>
  transact(account, {
    outputs: someOutputs(deposit(transfer.tokenID, extra.contributedAmount, 'contributedAmount')),
    fee: transfer.fee,
    metadata: { Type: MetadataType.EXCHANGE_CONTRIBUTION, PairID: extra.pairID },
  })

/**
 * The empty outputs are deliberate and must not go through `someOutputs`, which would refuse them.
 */
export const createAndSendWithdrawContributionTx = async (
  account: AccountWallet,
  { transfer, extra }: t.WithdrawContributionRequest,
): Promise<t.TxResult> =>
  transact(account, {
    outputs: [],
    fee: transfer.fee,
    metadata: {
      Type: MetadataType.EXCHANGE_WITHDRAWAL,
      TokenID1: extra.withdrawalToken1IDStr,
      TokenID2: extra.withdrawalToken2IDStr,
      Share: digits(extra.withdrawalShareAmt, 'withdrawalShareAmt'),
      Amount1: digits(extra.withdrawalAmount1, 'withdrawalAmount1'),
      Amount2: digits(extra.withdrawalAmount2, 'withdrawalAmount2'),
    },
  })

/**
 * Names both tokens of the pair but a single amount, unlike the withdrawal of a share.
 */
export const createAndSendWithdrawContributionFeeTx = async (
  account: AccountWallet,
  { transfer, extra }: t.WithdrawContributionFeeRequest,
): Promise<t.TxResult> =>
  transact(account, {
    outputs: [],
    fee: transfer.fee,
    metadata: {
      Type: MetadataType.EXCHANGE_FEE_WITHDRAWAL,
      TokenID1: extra.withdrawalToken1IDStr,
      TokenID2: extra.withdrawalToken2IDStr,
      Amount: digits(extra.withdrawalFeeAmt, 'withdrawalFeeAmt'),
    },
  })

// The three oldest calls; no screen uses them.

export const createAndSendTxWithNativeTokenContribution = async (
  _account: AccountWallet,
  ..._values: unknown[]
): Promise<t.TxResult> => {
  // Since the function is async, callers see a rejected promise and not an exception at the call.
  throw notSupported('createAndSendTxWithNativeTokenContribution')
}

export const createAndSendShadeTokenContributionTx = async (
  _account: AccountWallet,
  ..._values: unknown[]
): Promise<t.TxResult> => {
  throw notSupported('createAndSendShadeTokenContributionTx')
}

export const createAndSendWithdrawDexTx = async (
  _account: AccountWallet,
  ..._values: unknown[]
): Promise<t.TxResult> => {
  throw notSupported('createAndSendWithdrawDexTx')
}

// Reads

export const getPairs = async (_account: AccountWallet) => ({
  pairs: [] as unknown[],
  tokens: [] as unknown[],
  feePairs: [] as unknown[],
  userPairs: [] as unknown[],
})

/** `histories` are the entries to show, given those that the caller already has. */
export const getShadeDexHistories = async (
  _account: AccountWallet,
  { oldHistories }: t.Page & { oldHistories: unknown[] },
) => ({ histories: oldHistories, apiHistoriesLength: 0 })

/**
 * `oldApiHistories` isn't handed back, unlike `oldHistories` in `getShadeDexHistories`, so a
 * caller that wants those entries has to keep them.
 */
export const getContributeHistoriesWithStorage = async (
  _account: AccountWallet,
  _request: t.Page & { oldApiHistories: unknown[] },
) => ({
  contributeHistories: [] as unknown[],
  storageContributes: [] as unknown[],
  newOriginalContributes: [] as unknown[],
})

export const getLiquidityWithdrawHistoriesWithStorage = async (_account: AccountWallet, _request: t.Page) => ({
  apiHistories: [] as unknown[],
  spendingStorage: [] as unknown[],
})

/**
 * Has the same result shape as `getLiquidityWithdrawHistoriesWithStorage`, with new arrays on each
 * call.
 */
export const getLiquidityWithdrawFeeHistoriesWithStorage = async (_account: AccountWallet, _request: t.Page) => ({
  apiHistories: [] as unknown[],
  spendingStorage: [] as unknown[],
})
