/*
 * Builds a store with an open account, finished coin lists and two pools, for tests of liquidity.
 * The pool figures are round, so that expected shares and prices can be worked out by hand.
 */
import type { UnknownAction } from 'redux'
import type { SDXPairs, SDXToken } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { createCoinStore, finishLists, openAccount } from '@/screens/coins/testing/coinStore'
import { MASTER_KEY_TYPES } from '@/screens/wallet/state/master-key/masterKeyTypes'
import { actionUpdateSDXState, legacyLiquidityReducer } from '../state/liquidity/liquiditySlice'

const token = (id: string, symbol: string, shadeDecimals: number): SDXToken => ({
  id,
  tokenId: id,
  name: `${symbol} coin`,
  symbol,
  shadeDecimals,
  isVerified: true,
})

/**
 * The decimals differ on purpose of scale: 9, 6, 9 and 0. WHO is listed as a coin but has no pool.
 */
export const qiv = token(QIV_ID, 'QIV', 9)
export const usd = token('a1', 'USD', 6)
export const btc = token('b2', 'BTC', 9)
export const whole = token('c3', 'WHO', 0)

/**
 * Amounts are in base units under each coin's id: 1000 QIV against 500 USD, so 2 QIV for one USD.
 * The bitcoin pool's 800 QIV against 4 BTC makes 200.
 */
const dollarPool = { [qiv.id]: 1000e9, [usd.id]: 500e6 }
const bitcoinPool = { [qiv.id]: 800e9, [btc.id]: 4e9 }

/** The account holds a third of the dollar pool and a tenth of the bitcoin pool. */
export const pools: SDXPairs = {
  tokens: [qiv, usd, btc, whole],
  pairs: [dollarPool, bitcoinPool],
  userPairs: [
    { token1: qiv, token2: usd, share: 3000, totalShare: 9000, ...dollarPool },
    { token1: qiv, token2: btc, share: 50, totalShare: 500, ...bitcoinPool },
  ],
  feePairs: [
    { token1: qiv, token2: usd, share: 7e9 },
    { token1: qiv, token2: btc, share: 2e9 },
  ],
}

export const createLiquidityStore = () => {
  const store = createCoinStore({
    liquidity: legacyLiquidityReducer,
    masterKey: (state: object = {}, { type, payload }: UnknownAction) =>
      type === MASTER_KEY_TYPES.LOADING_ALL_ACCOUNTS ? { loadingAll: payload } : state,
  })
  openAccount(store)
  finishLists(store)
  store.dispatch(actionUpdateSDXState(pools))
  return store
}
