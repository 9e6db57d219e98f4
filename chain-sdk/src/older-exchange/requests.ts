/*
 * Checks what the caller asks for, writes it as the metadata of a trade, contribution or
 * withdrawal, and hands it to `sendRequest` or `sendRequests`. Checks run while the metadata is
 * built, so a bad value ends the call before anything is sent. A contribution consists of two
 * halves with one pair id; they are sent together, or a lone half is settled later after a look at
 * the stored requests and at the chain. `halfOf` and `removalOf` also serve the calls that take
 * their values in order.
 */
import type { AccountWallet } from '../account/AccountWallet'
import { balanceOf, followCoins } from '../account/coinBook'
import type { BrokenOffTexts } from '../account/transact'
import type * as t from '../account/types'
import { toAmount } from '../chain/amounts'
import { MetadataType } from '../chain/requests'
import { ACCOUNT_CONSTANT } from '../constants'
import { amountOf, coinOf, twoCoinsOf } from '../exchange/checks'
import { invalid } from '../exchange/context'
import { sendRequest, sendRequests, sentRequests } from '../exchange/sentRequests'
import { contextOf } from './context'
import { askContributionsByID, isWaiting } from './questions'
import { besideQiv, newPairID, type OlderContribution, type OlderWithdrawal } from './wire'

/**
 * Zero passes here: a removal may name 0 for both of its amounts.
 */
const digitsOf = (value: unknown, name: string) => String(toAmount(value, name))

/**
 * The result is the coin beside QIV. Some callers need that coin, others call this just to refuse
 * a pair without QIV.
 */
const poolCoinOf = (first: unknown, second: unknown) =>
  besideQiv(...twoCoinsOf(first, second)) ?? invalid('One of the two coins must be QIV.')

export const createAndSendTradeRequestTx = async (
  account: AccountWallet,
  { transfer: { fee }, extra }: t.TradeRequest,
): Promise<t.TxResult> => {
  const [TokenIDToSell, TokenIDToBuy] = twoCoinsOf(extra.tokenIDToSell, extra.tokenIDToBuy)
  // `networkFee` is noted for the trade's row in the history. Without a `fee` the highest fee for
  // one transaction stands in for it; a `fee` of 0 stays 0.
  return sendRequest(contextOf(account), {
    fee,
    networkFee: Number(toAmount(fee ?? ACCOUNT_CONSTANT.MAX_FEE_PER_TX, 'fee')),
    metadata: {
      Type: MetadataType.EXCHANGE_TRADE,
      TokenIDToSell,
      TokenIDToBuy,
      SellAmount: String(amountOf(extra.sellAmount)),
      MinAcceptableAmount: digitsOf(extra.minAcceptableAmount, 'minAcceptableAmount'),
      TradingFee: digitsOf(extra.tradingFee, 'tradingFee'),
    },
  })
}

/**
 * The pair id is what joins two halves, so a missing or empty one is refused.
 */
export const halfOf = (pairID: unknown, tokenID: unknown, amount: unknown): OlderContribution => ({
  Type: MetadataType.EXCHANGE_CONTRIBUTION,
  PairID: typeof pairID === 'string' && pairID ? pairID : invalid('This contribution was not found.'),
  TokenID: coinOf(tokenID),
  Amount: String(amountOf(amount)),
})

/**
 * All three texts warn against a new contribution, because it would get a new pair id and couldn't
 * complete the half that waits. That half is settled by `createAndSendTxWithContribution`, under
 * its own pair id.
 */
const BROKEN_OFF: BrokenOffTexts = {
  partlySent:
    'The first coin was sent and waits in your liquidity history; the second was not. Please do not contribute again.',
  restInDoubt:
    'The first coin was sent. The network did not answer for the second, which may have been sent too. Please check your liquidity history, and do not contribute again.',
  firstInDoubt:
    'The network did not answer. The first coin may have been sent; the second was not. Please check your liquidity history, and do not contribute again.',
}

/** Two transactions, one a coin and `fee` each. Neither leaves unless the account can pay both. */
export const createAndSendTxsWithContributions = async (
  account: AccountWallet,
  { tokenID1, tokenID2, symbol1, symbol2, contributedAmount1, contributedAmount2, fee }: t.ContributionsRequest,
): Promise<void> => {
  // Called for its check alone; the coin it gives isn't needed.
  poolCoinOf(tokenID1, tokenID2)
  const pairID = newPairID({ id: tokenID1, symbol: symbol1 }, { id: tokenID2, symbol: symbol2 }, account.PaymentAddress)
  // Both halves are built before either is sent, so a bad second amount can't leave the first half
  // alone on the chain.
  const halves = [halfOf(pairID, tokenID1, contributedAmount1), halfOf(pairID, tokenID2, contributedAmount2)]
  const requests = halves.map(metadata => ({ fee, metadata, isFirstTry: true }))
  await sendRequests(contextOf(account), requests, BROKEN_OFF)
}

/** Settles a lone half: the other coin completes it, the same coin brings it back. */
export const createAndSendTxWithContribution = async (
  account: AccountWallet,
  { transfer, extra }: t.ContributionRequest,
): Promise<t.TxResult> => {
  const context = contextOf(account)
  const half = halfOf(extra.pairID, transfer.tokenID, extra.contributedAmount)

  // The stored list is looked at first, because the chain may not show a request that was sent a
  // moment ago. A second one would then go out for the same half. A failed request doesn't block a
  // new try.
  const before = await sentRequests(context, MetadataType.EXCHANGE_CONTRIBUTION)
  if (before.some(({ metadata, state }) => metadata.PairID === half.PairID && state === 'under way'))
    invalid('A request for this contribution is under way. Please wait until it is through.')
  // One id is asked for, so the first row is the pair, and no row means that the chain has no half
  // of it.
  const pair = (await askContributionsByID(account, [half.PairID]))[0] ?? invalid('This contribution was not found.')
  // This must come before the refund test: a waiting pair is sure to have the first half that is
  // read there.
  if (!isWaiting(pair)) invalid('This contribution has been settled already.')

  // Who has put in all of a coin has no unit of it left to ask for the refund with.
  const isRefund = half.TokenID === pair.contributes[0]!.tokenId
  // The balance is looked up for a refund only. If 500 of a coin wait and none is left in the
  // account, the request goes out with amount '0'; with 3 left, it keeps the amount given.
  const hasNoneLeft = isRefund && !balanceOf(await followCoins(account), half.TokenID)
  return sendRequest(context, { fee: transfer.fee, metadata: hasNoneLeft ? { ...half, Amount: '0' } : half })
}

/**
 * The members are `unknown` and optional so that the positional call can use this too; each is
 * checked here.
 */
export const removalOf = (
  extra: Partial<Record<keyof t.WithdrawContributionRequest['extra'], unknown>>,
): OlderWithdrawal => {
  // The coin found is dropped on purpose: both coins keep the caller's order, so that `Amount1`
  // still belongs to `TokenID1`.
  poolCoinOf(extra.withdrawalToken1IDStr, extra.withdrawalToken2IDStr)
  return {
    Type: MetadataType.EXCHANGE_WITHDRAWAL,
    TokenID1: coinOf(extra.withdrawalToken1IDStr),
    TokenID2: coinOf(extra.withdrawalToken2IDStr),
    Share: String(amountOf(extra.withdrawalShareAmt)),
    Amount1: digitsOf(extra.withdrawalAmount1, 'withdrawalAmount1'),
    Amount2: digitsOf(extra.withdrawalAmount2, 'withdrawalAmount2'),
  }
}

export const createAndSendWithdrawContributionTx = async (
  account: AccountWallet,
  { transfer, extra }: t.WithdrawContributionRequest,
): Promise<t.TxResult> => sendRequest(contextOf(account), { fee: transfer.fee, metadata: removalOf(extra) })

/**
 * Fees are earned in QIV, so the request names the pool by its other coin, and `Amount` is in QIV.
 */
export const createAndSendWithdrawContributionFeeTx = async (
  account: AccountWallet,
  { transfer, extra }: t.WithdrawContributionFeeRequest,
): Promise<t.TxResult> =>
  sendRequest(contextOf(account), {
    fee: transfer.fee,
    metadata: {
      Type: MetadataType.EXCHANGE_FEE_WITHDRAWAL,
      TokenID: poolCoinOf(extra.withdrawalToken1IDStr, extra.withdrawalToken2IDStr),
      Amount: String(amountOf(extra.withdrawalFeeAmt)),
    },
  })
