/*
 * Turns the exchange's raw pool rows into the pairs, selectable coins and shares of the trade
 * form. Both loaders run the same fetch and differ in where the state comes from; the fetch
 * gathers token lists and state one after another, then hands them to a build step that does no
 * requests. The merged token list must be there before the build, because pool sizes depend on
 * each coin's decimals. Whatever throws on the way ends in a single handler.
 */
import orderBy from 'lodash/orderBy'
import pickBy from 'lodash/pickBy'
import { Validator } from 'chain-sdk'
import { PRIORITY_LIST } from '@/constants/bigCoins'
import { MESSAGES } from '@/constants/messages'
import { QIV_ID } from '@/constants/tokenIds'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { ExHandler } from '@/errors/ExHandler'
import { getTokenList } from '@/screens/coins/api/tokenApi'
import { tokenService } from '@/screens/coins/api/tokenService'
import { mergeTokens } from '@/screens/coins/models/mergeTokens'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { uniqueBy } from '@/utils/store/uniqueBy'
import { uniswapService } from '../../api/uniswapService'
import type { LegacyPoolPair, PairData, TradeToken } from './tradeTypes'

interface PoolRow {
  Token1IDStr: string
  Token1PoolValue: number | string
  Token2IDStr: string
  Token2PoolValue: number | string
}

/** The older exchange as the chain tells it. */
export interface ExchangeState {
  SDXPoolPairs?: readonly PoolRow[] | Readonly<Record<string, PoolRow>> | null
  SDXShares?: Readonly<Record<string, number>> | null
}

/**
 * Keys each amount by its coin's id, so that the pool formulas can look it up directly; `keys`
 * holds the two ids apart from `total`. Amounts may arrive as text, hence the conversion.
 */
const poolOf = (row: PoolRow, tokens: readonly TradeToken[]): LegacyPoolPair => {
  const { Token1IDStr: id1, Token2IDStr: id2 } = row
  const [amount1, amount2] = [Number(row.Token1PoolValue), Number(row.Token2PoolValue)]
  // A size for sorting, not a price: whole coins of both sides are simply added, so 9 ALE and 1
  // QIV make 10.
  const total =
    convertUtils.toRealTokenValue(tokens, id1, amount1) + convertUtils.toRealTokenValue(tokens, id2, amount2)
  return { [id1]: amount1, [id2]: amount2, total, keys: [id1, id2] }
}

const pairTokensOf = ({ pairs, tokens, erc20Tokens }: Omit<PairData, 'pairTokens' | 'shares'>): TradeToken[] => {
  // Built from the pairs that were kept, so a coin found only in dropped pools is not offered
  // unless the outside exchange lists it.
  const pooled = new Set(pairs.flatMap(({ keys }) => keys))
  // The merged list may name QIV twice.
  const listed = uniqueBy([...tokens.filter(({ id }) => pooled.has(id)), ...erc20Tokens], 'id').map(token => {
    const outside = erc20Tokens.find(({ id }) => id === token.id)
    const place = PRIORITY_LIST.indexOf(token.id)
    // Ranks run from the listed favourites to outside coins to the rest: with 5 favourites these
    // are 0 to 4, then 5, then 6.
    const priority = place >= 0 ? place : PRIORITY_LIST.length + (outside ? 0 : 1)
    return { ...token, address: outside?.address, priority, verified: token.verified }
  })
  // The `!!` matters: in a descending order lodash puts undefined ahead of true, so coins without
  // the flag would lead.
  return orderBy(listed, ['priority', token => !!token.hasIcon, token => !!token.verified], ['asc', 'desc', 'desc'])
}

/** Leaves the state as it is: it lies in a cache that others read. */
export const buildPairData = (
  state: ExchangeState,
  tokens: readonly TradeToken[],
  erc20Tokens: readonly TradeToken[],
): PairData => {
  // Works for a list and for a record of rows alike; null gives no pools.
  const pools = Object.values(state.SDXPoolPairs ?? {})
    .filter(row => row.Token1IDStr === QIV_ID || row.Token2IDStr === QIV_ID)
    .map(row => poolOf(row, tokens))
    .filter(({ total }) => total)
  // Sorts in place, which is harmless to the cached rows because the steps above made a new array.
  const pairs = pools.sort((one, other) => other.total - one.total)
  const shares = pickBy(state.SDXShares ?? {}, amount => amount !== 0)
  return { pairs, pairTokens: pairTokensOf({ pairs, tokens, erc20Tokens }), tokens, shares, erc20Tokens }
}

type MaybeState = ExchangeState | null | undefined

const orToast = async (load: () => Promise<PairData>): Promise<PairData | undefined> => {
  // The `await` keeps a rejection inside this `try`; a bare return would let it pass the handler.
  try {
    return await load()
  } catch (error) {
    new ExHandler(error, MESSAGES.CAN_NOT_GET_SHADEDEX_DATA).showErrorToast()
    return undefined
  }
}

const fetchPairData = async (getExchangeState: () => Promise<MaybeState>): Promise<PairData> => {
  const start = Date.now()
  const shadeTokens = await getTokenList()
  const chainTokens = await tokenService.getPrivacyTokens()
  const state = await getExchangeState()
  const erc20Tokens = await uniswapService.getAllTradingTokens()
  const tokens = mergeTokens(chainTokens, shadeTokens) as TradeToken[]
  console.debug('LOAD PAIRS IN: ', Date.now() - start)
  // Only a missing state or field counts as a node failure. A null pool list passes and yields an
  // empty exchange.
  if (state?.SDXPoolPairs === undefined) throw new CustomError(ErrorCode.FULLNODE_DOWN)
  return buildPairData(state, tokens, erc20Tokens as TradeToken[])
}

/** The pools and their coins, from any source of the exchange's state. A failure is a toast and no data. */
export const loadPairData = (getExchangeState: () => Promise<MaybeState>) =>
  orToast(() => fetchPairData(getExchangeState))

/** As `loadPairData`, with the state that the account's own connection to the chain gives. */
export const getPairsData = ({
  accountWallet,
}: {
  accountWallet?: { getSDXStateCached: () => Promise<MaybeState> } | null
}) =>
  orToast(() => {
    // Checked inside the callback, so that a refusal becomes a toast as well; the `!` below relies
    // on it.
    new Validator('accountWallet', accountWallet).required()
    return fetchPairData(() => accountWallet!.getSDXStateCached())
  })
