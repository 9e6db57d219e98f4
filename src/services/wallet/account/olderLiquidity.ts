/*
 * Adds liquidity to pairs of the older exchange, withdraws it or the fees it earned, and reads the
 * histories of these steps. Operations built with `accountOperation` give it a table of checks and
 * a callback, which regroups the request's fields into the arguments that one method of the chain
 * library takes. The three functions at the end have no such table: they find the account with
 * `getAccount` and pass their values on by position. Nothing is stored here, so a caller who pages
 * through contributions keeps the earlier entries itself.
 */
import {
  PrivacyVersion,
  type AmountLike,
  type Page,
  type SDXContributeHistories,
  type SDXContributeHistory,
  type SDXFeeHistory,
  type SDXRemoveHistory,
  type SDXWithdrawHistories,
  type TxResult,
} from 'chain-sdk'
import { accountOperation, type AccountRequest } from '../accountOperation'
import type { MaybeAccount, MaybeWallet } from '../accountRecord'
import { getAccount } from '../accountWallet'

// Liquidity of the older exchange.

interface LiquidityRequest extends AccountRequest {
  fee?: AmountLike
  version?: number
}

/**
 * Spread first into the checks of each operation below that has them. `as const` keeps the values
 * as literal types; without it they would widen to `string`.
 */
const who = { account: 'required', wallet: 'required' } as const
/**
 * The interface lets callers leave the version out while the checks call it required; this default
 * is what reconciles the two.
 */
const defaults = { version: PrivacyVersion.ver2 }

export interface ContributionsRequest extends LiquidityRequest {
  tokenID1: string
  tokenID2: string
  symbol1: string
  symbol2: string
  contributedAmount1: AmountLike
  contributedAmount2: AmountLike
}

/** Adds both coins of a pair. */
export const createAndSendTxsWithContributions = accountOperation<ContributionsRequest, void>(
  {
    label: 'createAndSendTxWithContribution-',
    checks: {
      ...who,
      tokenID1: 'required string',
      tokenID2: 'required string',
      symbol1: 'required string',
      symbol2: 'required string',
      contributedAmount1: 'required amount',
      contributedAmount2: 'required amount',
      fee: 'amount',
      version: 'required number',
    },
    defaults,
  },
  async (
    accountWallet,
    { tokenID1, tokenID2, symbol1, symbol2, contributedAmount1, contributedAmount2, fee, version },
  ) => {
    // This method takes one flat object, not the `transfer` and `extra` pair that the next three
    // operations use. Its result is awaited but not returned, so callers can wait for the end but
    // get no transaction ids.
    await accountWallet.createAndSendTxsWithContributions({
      tokenID1,
      tokenID2,
      symbol1,
      symbol2,
      contributedAmount1,
      contributedAmount2,
      fee,
      version,
    })
  },
)

export interface RetryContributionRequest extends LiquidityRequest {
  tokenID: string
  amount: AmountLike
  pairID: string
}

/** Adds the coin that a pair still waits for, or asks for the other one back. */
export const createAndSendTxWithRetryContribution = accountOperation<RetryContributionRequest, TxResult>(
  {
    label: 'createAndSendTxWithRetryContribution-',
    checks: {
      ...who,
      amount: 'required amount',
      tokenID: 'required string',
      pairID: 'required string',
      fee: 'amount',
      version: 'required number',
    },
    defaults,
  },
  async (accountWallet, { fee, tokenID, pairID, amount, version }) => {
    // The token goes into `transfer` beside the fee, while `amount` is renamed to
    // `contributedAmount` and goes into `extra`. For example, tokenID 'a', amount 500 and pairID
    // 'p' become transfer { fee, tokenID: 'a' } and extra { pairID: 'p', contributedAmount: 500,
    // version }.
    const result = await accountWallet.createAndSendTxWithContribution({
      transfer: { fee, tokenID },
      extra: { pairID, contributedAmount: amount, version },
    })
    console.debug('CONTRIBUTION', result)
    return result
  },
)

export interface WithdrawContributionRequest extends LiquidityRequest {
  tokenID1: string
  tokenID2: string
  withdrawalShareAmt: AmountLike
  amount1: AmountLike
  amount2: AmountLike
}

export const createAndSendWithdrawContributionTx = accountOperation<WithdrawContributionRequest, void>(
  {
    label: 'createAndSendWithdrawContributionTx-',
    checks: {
      ...who,
      tokenID1: 'required string',
      tokenID2: 'required string',
      withdrawalShareAmt: 'required amount',
      fee: 'amount',
      version: 'required number',
      amount1: 'required amount',
      amount2: 'required amount',
    },
    defaults,
  },
  async (accountWallet, { fee, tokenID1, tokenID2, withdrawalShareAmt, amount1, amount2, version }) => {
    // The numbers must stay paired: `tokenID1` with `amount1`, `tokenID2` with `amount2`. The
    // compiler would not notice a swap, since both ids are strings and both amounts have the same
    // type.
    await accountWallet.createAndSendWithdrawContributionTx({
      transfer: { fee },
      extra: {
        withdrawalToken1IDStr: tokenID1,
        withdrawalToken2IDStr: tokenID2,
        withdrawalShareAmt,
        withdrawalAmount1: amount1,
        withdrawalAmount2: amount2,
        version,
      },
    })
  },
)

export interface WithdrawContributionFeeRequest extends LiquidityRequest {
  tokenID1: string
  tokenID2: string
  withdrawalFeeAmt: AmountLike
}

/** Withdraws what the pair's traders have paid. */
export const createAndSendWithdrawContributionFeeTx = accountOperation<WithdrawContributionFeeRequest, void>(
  {
    label: 'createAndSendWithdrawContributionFeeTx-',
    checks: {
      ...who,
      tokenID1: 'required string',
      tokenID2: 'required string',
      withdrawalFeeAmt: 'required amount',
      fee: 'amount',
      version: 'required number',
    },
    defaults,
  },
  async (accountWallet, { fee, tokenID1, tokenID2, withdrawalFeeAmt, version }) => {
    // Two different fees meet here: `fee` pays for the transaction and goes into `transfer`,
    // `withdrawalFeeAmt` is the amount to take out and goes into `extra`.
    await accountWallet.createAndSendWithdrawContributionFeeTx({
      transfer: { fee },
      extra: { withdrawalToken1IDStr: tokenID1, withdrawalToken2IDStr: tokenID2, withdrawalFeeAmt, version },
    })
  },
)

const page = { ...who, offset: 'required number', limit: 'required number' } as const

/** One page; the caller gathers `newOriginalContributes` and passes them as `oldApiHistories` next time. */
export const getContributeHistories = accountOperation<
  AccountRequest & Page & { oldApiHistories: readonly SDXContributeHistory[] },
  SDXContributeHistories
>(
  { label: 'getContributeHistories-', checks: { ...page, oldApiHistories: 'required array' } },
  (accountWallet, { offset, limit, oldApiHistories }) =>
    accountWallet.getContributeHistoriesWithStorage({ offset, limit, oldApiHistories }),
)

export const getWithdrawLiquidityHistories = accountOperation<
  AccountRequest & Page,
  SDXWithdrawHistories<SDXRemoveHistory>
>({ label: 'getWithdrawLiquidityHistories-', checks: page }, (accountWallet, { offset, limit }) =>
  accountWallet.getLiquidityWithdrawHistoriesWithStorage({ offset, limit }),
)

export const getWithdrawLiquidityFeeHistories = accountOperation<
  AccountRequest & Page,
  SDXWithdrawHistories<SDXFeeHistory>
>({ label: 'getWithdrawLiquidityFeeHistories-', checks: page }, (accountWallet, { offset, limit }) =>
  accountWallet.getLiquidityWithdrawFeeHistoriesWithStorage({ offset, limit }),
)

// The oldest operations hand their values to the chain library in order, as they are.

export const createAndSendTxWithNativeTokenContribution = async (
  wallet: MaybeWallet,
  account: MaybeAccount,
  first: unknown,
  second: unknown,
  third: unknown,
  fourth: unknown = '',
): Promise<TxResult> =>
  (await getAccount(account, wallet)).createAndSendTxWithNativeTokenContribution(first, second, third, fourth)

/**
 * The tuple type fixes the count at five, so a call with four values doesn't compile; as the
 * values are `unknown`, their order and types are not checked. The wallet comes first here, but
 * `getAccount` wants the account first.
 */
export const createAndSendShadeTokenContributionTx = async (
  wallet: MaybeWallet,
  account: MaybeAccount,
  ...values: [unknown, unknown, unknown, unknown, unknown]
): Promise<TxResult> => (await getAccount(account, wallet)).createAndSendShadeTokenContributionTx(...values)

/**
 * The default steps in only when `fifth` is left out or undefined; a null is passed on as null.
 */
export const createAndSendWithdrawDexTx = async (
  wallet: MaybeWallet,
  account: MaybeAccount,
  first: unknown,
  second: unknown,
  third: unknown,
  fourth: unknown,
  fifth: unknown = '',
): Promise<TxResult> =>
  (await getAccount(account, wallet)).createAndSendWithdrawDexTx(first, second, third, fourth, fifth)
