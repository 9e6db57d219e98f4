/*
 * Answers the node's read-only calls about the older exchange: pools, shares, earned fees, and the
 * histories and states of requests. The methods compute their answers from the shared `state` at
 * each call and change nothing. Amounts are kept as bigint and leave as plain numbers. Two views
 * of the pools run side by side: those with liquidity, for prices and shares, and all of them, for
 * fees that outlive a share.
 */
import { QIVIDSTR, type SDXChainTrade, type SDXPairs, type SDXState, type SDXToken } from 'chain-sdk/protocol'
import type { NodeChain } from '../chain/types'
import type { CoinList } from '../coin/coinList'
import { feesOf } from '../exchange/engine/liquidity'
import type { Pool } from '../exchange/engine/pool'
import { countOf, recordParam, textOf, textParam, type Method } from '../node/method'
import type { OlderState } from './state'

const MOST_ROWS = 1000

/** The numbers by which the node tells where a request stands; 0 until its block. */
const REQUEST_STATE: Record<string, number> = { accepted: 1, refund: 2, rejected: 2 }
/**
 * Both halves of a settled pair carry the same status, so one number describes the pair.
 */
const CONTRIBUTION_STATE: Record<string, number> = { waiting: 1, matched: 2, refund: 3, matchedNReturned: 4 }

/**
 * Fees are counted in QIV; a provider without any has 0.
 */
const earnedBy = (pool: Pool, publicKey: string) => Number(feesOf(pool, publicKey).get(QIVIDSTR) ?? 0n)
/**
 * The coin ids are the keys, as in `{ [QIV]: 900, [coin]: 100 }`, so a reader can find a pool by
 * asking which coins are in it.
 */
const reservesOf = ({ tokens, real }: Pool) => ({ [tokens[0]]: Number(real[0]), [tokens[1]]: Number(real[1]) })

/** newest first */
export const tradesOf = (state: OlderState, chain: NodeChain, publicKey: string): SDXChainTrade[] =>
  state.trades.of(publicKey).map(row => ({ ...row, networkFee: Number(chain.transaction(row.requestTx)!.fee) }))

/** What the full node tells of the older exchange. */
export const olderMethods = (state: OlderState, chain: NodeChain, coins: CoinList): Record<string, Method> => {
  /** A pool that its last provider has left has no price. */
  const livePools = () => [...state.pools.values()].filter(({ units }) => units)

  // Builds one flat record over all pools and their providers, with keys of the form
  // coin-coin-address. Pools without liquidity are included, because their former providers may
  // still have fees to collect.
  const byProvider = (amountOf: (pool: Pool, publicKey: string) => number) =>
    Object.fromEntries(
      [...state.pools.values()].flatMap(pool =>
        [...pool.shares.keys()].map(key => [`${pool.tokens.join('-')}-${chain.addressOf(key)}`, amountOf(pool, key)]),
      ),
    )

  // The name comes from the coin list, else from the chain, else it stays empty. Decimals and the
  // verified mark come from the list alone, so an unlisted coin has 0 decimals and is unverified.
  const tokenOf = (id: string): SDXToken => {
    const listed = coins.find(id)
    const { name = '', symbol = '' } = listed ?? chain.token(id) ?? {}
    const isVerified = !!listed && !listed.unverified
    return { id, tokenId: id, name, symbol, shadeDecimals: listed?.shadeDecimals ?? 0, isVerified }
  }

  // Makes a method out of a function that lists an account's rows. An offset of 20 with a limit of
  // 10 gives rows 20 to 29; without a limit it is 100, and a request for 5000 gets at most 1000.
  const paged =
    (rowsOf: (publicKey: string) => unknown[]): Method =>
    params => {
      const request = recordParam(params)
      const offset = countOf(request, 'Offset', 0)
      return rowsOf(textOf(request, 'PublicKey')).slice(offset, offset + countOf(request, 'Limit', 100, MOST_ROWS))
    }

  // A missing row, or a status that the table does not hold, gives 0, which reads the same as a
  // request still waiting for its block.
  const stateOf = (row?: { status: string | number }) => ({ state: REQUEST_STATE[row?.status ?? ''] ?? 0 })

  return {
    getsdxstate: (): SDXState => ({
      SDXPoolPairs: livePools().map(({ tokens, real }) => ({
        Token1IDStr: tokens[0],
        Token1PoolValue: Number(real[0]),
        Token2IDStr: tokens[1],
        Token2PoolValue: Number(real[1]),
      })),
      SDXShares: byProvider((pool, publicKey) => Number(pool.shares.get(publicKey)!.units)),
      SDXTradingFees: byProvider(earnedBy),
      BeaconTimeStamp: Math.floor(chain.now() / 1000),
    }),

    getsdxpairs: (params): SDXPairs => {
      const publicKey = textOf(recordParam(params), 'PublicKey')
      const coinsIn = ({ tokens }: Pool) => ({ token1: tokenOf(tokens[0]), token2: tokenOf(tokens[1]) })
      return {
        pairs: livePools().map(reservesOf),
        tokens: [QIVIDSTR, ...state.pools.keys()].map(tokenOf),
        feePairs: [...state.pools.values()].flatMap(pool => {
          // Runs over all pools, since earned fees stay claimable after the share is withdrawn.
          // Returning an empty list makes `flatMap` drop pools that earned this account nothing.
          const share = earnedBy(pool, publicKey)
          return share ? { ...coinsIn(pool), share } : []
        }),
        userPairs: livePools().flatMap(pool => {
          // `share` means units of the pool here, to be read against `totalShare`: 150 of 300 is
          // half of both reserves. In `feePairs` the same name holds an amount of QIV.
          const share = Number(pool.shares.get(publicKey)?.units ?? 0n)
          return share ? { ...reservesOf(pool), ...coinsIn(pool), share, totalShare: Number(pool.units) } : []
        }),
      }
    },

    getsdxtrades: paged(publicKey => tradesOf(state, chain, publicKey)),
    getsdxcontributions: paged(publicKey => state.contributions.of(publicKey)),
    getsdxwithdrawals: paged(publicKey => state.removals.of(publicKey)),
    getsdxfeewithdrawals: paged(publicKey => state.feeWithdrawals.of(publicKey)),
    // The params are themselves the list of pair ids. Unknown ids are left out, so the answer can
    // be shorter than the question.
    getsdxcontributionsbyid: params =>
      (Array.isArray(params) ? params : []).flatMap(pairID => state.contributions.find(String(pairID)) ?? []),

    getsdxtradestatus: params => stateOf(state.trades.find(textParam(params, 'The transaction id'))),
    // One call covers both kinds of withdrawal: an id not found among the removals of liquidity is
    // looked up among those of fees.
    getsdxwithdrawalstatus: params => {
      const txId = textParam(params, 'The transaction id')
      return stateOf(state.removals.find(txId) ?? state.feeWithdrawals.find(txId))
    },
    getsdxcontributionstatusv2: params => {
      // Halves are in order of arrival. While the second is missing its coin is empty and its
      // amount 0; an unknown pair id gives that for both, with status 0.
      const [first, second] = state.contributions.find(textParam(params, 'The pair id'))?.contributes ?? []
      return {
        state: {
          Status: CONTRIBUTION_STATE[first?.status ?? ''] ?? 0,
          TokenID1Str: first?.tokenId ?? '',
          TokenID2Str: second?.tokenId ?? '',
          Returned1Amount: first?.returnAmount ?? 0,
          Returned2Amount: second?.returnAmount ?? 0,
        },
      }
    },
  }
}
