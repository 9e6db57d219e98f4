/*
 * Supplies coins, pools, history rows and a ready trade form for tests. The form is filled through
 * the real actions, so its output coin and route are worked out and not written in.
 */
import type { SDXTradeRow } from 'chain-sdk'
import { QIV } from '@/constants/coins'
import { setListShadeToken } from '@/screens/coins/state/tokenCreators'
import { openAccount, shadeTokens } from '@/screens/coins/testing/coinStore'
import type { AppStore } from '@/store/configureStore'
import { actionFilterOutputToken, actionGetCouplePair } from '../state/trade/formActions'
import { actionUpdatePairData } from '../state/trade/tradeSlice'
import type { LegacyPoolPair, TradeToken } from '../state/trade/tradeTypes'

/**
 * The id is the symbol in lower case, so two coins with one symbol are the same coin unless `more`
 * gives another id.
 */
export const coin = (symbol: string, more?: Partial<TradeToken>): TradeToken => ({
  id: symbol.toLowerCase(),
  name: symbol,
  symbol,
  shadeDecimals: 6,
  ...more,
})

export const pool = ({ id }: TradeToken, amount: number, qiv = 1000e9): LegacyPoolPair => ({
  [QIV.id]: qiv,
  [id]: amount,
  keys: [QIV.id, id],
  total: 1,
})

export const TEA = coin('TEA')
export const ALE = coin('ALE')
/**
 * With six decimals this is 5 TEA against the default 1000 QIV; the next pool holds 2 ALE.
 */
export const TEA_POOL = pool(TEA, 5_000_000)
export const ALE_POOL = pool(ALE, 2_000_000)

/** An account that needs no chain, and a form that sells QIV for TEA. */
export const openTrade = (store: AppStore) => {
  const { dispatch, getState } = store
  openAccount(store)
  dispatch(setListShadeToken(shadeTokens({ TokenID: TEA.id, Symbol: 'TEA', ShadeDecimals: 6 })))
  const tokens = [QIV, TEA, ALE].map((token, priority) => ({ ...token, priority }))
  dispatch(
    actionUpdatePairData({ pairs: [TEA_POOL, ALE_POOL], tokens, pairTokens: tokens, shares: {}, erc20Tokens: [] }),
  )
  // Needs the pools stored above, and the route after it needs the output coin. TEA comes first by
  // its priority of 1, against 2 for ALE.
  dispatch(actionFilterOutputToken())
  dispatch(actionGetCouplePair())
  return { store, dispatch, getState, trade: () => getState().trade }
}

export const tradeRow = (requestTx: string, more?: Partial<SDXTradeRow>): SDXTradeRow => ({
  requestTx,
  responseTx: [],
  sellTokenId: QIV.id,
  sellAmount: 1500e9,
  buyTokenId: TEA.id,
  buyAmount: 4e6,
  networkFee: 100,
  tradingFee: 1e6,
  accountName: 'Anon',
  requestTime: 1_700_000_000,
  status: 'accepted',
  ...more,
})
