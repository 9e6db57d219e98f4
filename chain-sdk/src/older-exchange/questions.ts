/*
 * Puts the questions to the node and checks each answer against a shape before it is used as a
 * typed value. The paged questions are made by `pageOf` from a method name and the members of a
 * row. The pools' state is kept for the latest block asked about, while the other answers are
 * fetched anew on each call.
 */
import type { AccountWallet } from '../account/AccountWallet'
import type { Page } from '../account/types'
import { isFlag, isNumber, isText, listOf, optional, recordWith, type Shape } from '../chain/shape'
import type * as t from './types'

// What the full node is asked about the older exchange. Its lists are newest first.

const numbersByName: Shape = value => recordWith()(value) && Object.values(value as object).every(isNumber)

const isState = recordWith({
  SDXPoolPairs: listOf(
    recordWith({ Token1IDStr: isText, Token1PoolValue: isNumber, Token2IDStr: isText, Token2PoolValue: isNumber }),
  ),
  SDXShares: numbersByName,
  SDXTradingFees: numbersByName,
})

/**
 * One entry for all accounts: the state holds the shares of all providers and doesn't depend on
 * who asks.
 */
let last: { block: string; state: t.SDXState } | undefined

/** Nothing changes between two blocks, so the state is fetched once for each. Callers share it: change nothing in it. */
export const getSDXStateCached = async ({ rpc, services }: AccountWallet): Promise<t.SDXState> => {
  // The height is asked for on each call, also when the kept state can be used; it is what tells
  // whether that state is still current.
  const height = await rpc.getBeaconHeight()
  // The client is part of the key, so two networks at the same height don't get each other's
  // state. After height 120, a call at 121 fetches again.
  const block = `${services.rpcClient} ${height}`
  if (last?.block === block) return last.state
  // The node is asked for the height in the key, not for its latest state: a block that arrives in
  // between can't put a newer state under an older key. `last` is set after the answer has come,
  // so a failed call leaves the former entry.
  const state = await rpc.call<t.SDXState>('getsdxstate', [height], { shape: isState })
  last = { block, state }
  return state
}

const isToken = recordWith({ id: isText, symbol: isText, shadeDecimals: isNumber })
const held = { token1: isToken, token2: isToken, share: isNumber }

/**
 * A user's pair also has amounts under the ids of its coins. Those names differ from pool to pool,
 * so they can't be listed here.
 */
const isPairs = recordWith({
  pairs: listOf(numbersByName),
  tokens: listOf(isToken),
  feePairs: listOf(recordWith(held)),
  userPairs: listOf(recordWith({ ...held, totalShare: isNumber })),
})

export const getPairs = ({ rpc, texts }: AccountWallet) =>
  rpc.call<t.SDXPairs>('getsdxpairs', { PublicKey: texts.PublicKey }, { shape: isPairs })

/**
 * The first call fixes the question, the second asks it for an account and a page. `Row` and
 * `members` aren't compared by the compiler: a member added to one has to be added to the other by
 * hand.
 */
const pageOf =
  <Row>(method: string, members: Record<string, Shape>) =>
  ({ rpc, texts }: AccountWallet, { offset, limit }: Page) =>
    rpc.call<Row[]>(
      method,
      { PublicKey: texts.PublicKey, Offset: offset, Limit: limit },
      { shape: listOf(recordWith(members)) },
    )

export const askTrades = pageOf<t.SDXChainTrade>('getsdxtrades', {
  requestTx: isText,
  responseTx: listOf(isText),
  sellTokenId: isText,
  sellAmount: isNumber,
  buyTokenId: isText,
  buyAmount: isNumber,
  networkFee: isNumber,
  tradingFee: isNumber,
  requestTime: isNumber,
  status: isText,
})

const withdrawal = {
  id: isText,
  requestTx: isText,
  status: isText,
  lockTime: isNumber,
  tokenId1: isText,
  tokenId2: isText,
}

export const askRemovals = pageOf<t.SDXRemoveHistory>('getsdxwithdrawals', {
  ...withdrawal,
  amount1: isNumber,
  amount2: isNumber,
  responseTx1: optional(isText),
  responseTx2: optional(isText),
})

export const askFeeWithdrawals = pageOf<t.SDXFeeHistory>('getsdxfeewithdrawals', {
  ...withdrawal,
  amount: isNumber,
  respondTx: optional(isText),
})

/**
 * Shared by the question for a page and the one by pair ids, whose rows end up in one list.
 */
const contribution = {
  id: isText,
  pairId: isText,
  lockTime: isNumber,
  contributes: listOf(
    recordWith({ requestTx: isText, tokenId: isText, amount: isNumber, status: isText, isStorage: isFlag }),
  ),
}

export const askContributions = pageOf<t.SDXContributeHistory>('getsdxcontributions', contribution)

/** Those of the pair ids that the chain has a half of. */
export const askContributionsByID = async ({ rpc }: AccountWallet, pairIDs: string[]) =>
  pairIDs.length
    ? rpc.call<t.SDXContributeHistory[]>('getsdxcontributionsbyid', pairIDs, {
        shape: listOf(recordWith(contribution)),
      })
    : []

/**
 * The first half decides for the pair. A record without halves counts as not waiting.
 */
export const isWaiting = ({ contributes }: t.SDXContributeHistory) => contributes[0]?.status === 'waiting'
