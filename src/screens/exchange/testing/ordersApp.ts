/*
 * Builds an app for order form tests on top of `poolsApp`: its client gets mocked order calls, and
 * balances come from a plain record. A test calls `ordersApp`, then `openForm` for a side, then
 * `write` for the fields, and reads the outcome through `texts` and `slice`. `orderOf` and
 * `ticketsOf` make the answers that the mocks can be told to give.
 */
import type { LimitOrder, PoolPair } from 'chain-sdk'
import { change, lifecycle } from '@/components/form/state/formSlice'
import { actionChangeTab } from '@/components/tabs/tabsSlice'
import { setListToken } from '@/screens/coins/state/tokenCreators'
import type { BalancesRequest } from '@/services/wallet/account/balances'
import { accountServices } from '@/services/wallet/accountServices'
import { actionInit } from '../state/order-limit/orderFormActions'
import { formConfigs } from '../state/order-limit/orderLimitState'
import { ROOT_TAB_TRADE, TAB_BUY_LIMIT_ID, TAB_SELL_LIMIT_ID } from '../state/trade/tradeTabs'
import { poolOf, poolsApp } from './poolsApp'

/** An open order that sells 2 AAA for 3 USD. */
export const orderOf = (requestTx: string, more: Partial<LimitOrder> = {}): LimitOrder => ({
  requestTx,
  poolId: 'aaa-usd',
  sellTokenId: 'aaa',
  buyTokenId: 'usd',
  nftid: 'ticket',
  amount: 2e9,
  minAccept: 3e6,
  matched: 0,
  sellTokenBalance: 2e9,
  buyTokenBalance: 0,
  sellTokenWithdrawed: 0,
  isCompleted: false,
  fromStorage: false,
  status: 'open',
  statusCode: 1,
  requestime: 1_700_000_000,
  respondTxs: [],
  ...more,
})

/**
 * With a `realAmount` of 0 the ticket is still listed, but none is available and `nftToken` is
 * empty: an account whose ticket can't be used at the moment.
 */
export const ticketsOf = (id: string, realAmount = 1) => ({
  nftToken: realAmount ? id : '',
  nftTokenAvailable: !!realAmount,
  initNFTToken: true,
  list: [{ nftToken: id, amount: 1, realAmount }],
  listNFTToken: [id],
})

/** `poolsApp` with an account that holds a ticket and 8 AAA, and a client that takes orders. */
export const ordersApp = (pools: PoolPair[] = [poolOf('aaa', 'usd', { apy: 9 }), poolOf('bbb', 'usd')]) => {
  const { app, client, signIn } = poolsApp(pools)
  // `Object.assign` changes the client itself, so `exchange` is the very object that `poolsApp`
  // made, now with these methods. A test can give any `jest.fn()` here another answer later.
  const exchange = Object.assign(client, {
    getDefaultPool: jest.fn().mockResolvedValue(undefined),
    getOTAKey: async () => 'key',
    getNFTTokenData: jest.fn().mockResolvedValue(ticketsOf('ticket')),
    getOrderLimitHistoryFromStorage: jest.fn().mockResolvedValue([]),
    getOpenOrderLimitHistoryFromApi: jest.fn().mockResolvedValue([]),
    getOrderLimitHistoryFromApi: jest.fn().mockResolvedValue([]),
    getOrderLimitDetail: jest.fn(),
    getWithdrawOrderTxs: jest.fn().mockResolvedValue([]),
    createAndSendOrderRequestTx: jest.fn().mockResolvedValue({ txId: 'order' }),
    createAndSendWithdrawOrderRequestTx: jest.fn().mockResolvedValue({ txId: 'withdrawal' }),
  })
  // Base units, read at the time of each call: a test that sets `balances.aaa = 0` changes the
  // next answer without mocking anew.
  const balances: Record<string, number> = { aaa: 8e9, bbb: 0, usd: 0 }
  // The token list starts with amounts of 0, so the real balances show up only once something has
  // asked for them.
  app.dispatch(setListToken(Object.keys(balances).map(id => ({ id, amount: 0, loading: false }))))
  // A coin that isn't in the record has a balance of 0 instead of failing.
  const balanceOf = (id: string) => balances[id] ?? 0
  jest.spyOn(accountServices, 'getBalance').mockImplementation(async ({ tokenID }) => balanceOf(tokenID!))
  // Kept apart from the spy so that it can be returned, and a test can see which token ids were
  // asked for together.
  const getBalances = jest.fn(async ({ tokenIDs }: BalancesRequest) => new Map(tokenIDs.map(id => [id, balanceOf(id)])))
  jest.spyOn(accountServices, 'getBalances').mockImplementation(getBalances)
  const { formName } = formConfigs

  /** As the screen does it, without drawing one. */
  const openForm = async (side: 'buy' | 'sell') => {
    // The tab goes first because it carries the side, `buy` or `sell`, that the form is to be set
    // up for.
    app.dispatch(
      actionChangeTab({ rootTabID: ROOT_TAB_TRADE, tabID: side === 'buy' ? TAB_BUY_LIMIT_ID : TAB_SELL_LIMIT_ID }),
    )
    // Registers the form with empty fields before `actionInit` runs, so that what the set-up
    // writes isn't wiped by a later initialization.
    app.dispatch(lifecycle.initialize(formName, { selltoken: '', buytoken: '', feetoken: '', rate: '' }))
    await app.dispatch(actionInit())
  }
  // Sends one change per field, in the order of the record's keys, as if the user filled them in
  // one after the other.
  const write = (texts: Record<string, string>) =>
    Object.entries(texts).forEach(([field, text]) => app.dispatch(change(formName, field, text)))

  return {
    app,
    exchange,
    signIn,
    balances,
    getBalances,
    openForm,
    write,
    // Functions, not values: each call reads the current state. The texts are `undefined` while
    // the form doesn't exist.
    texts: () => app.getState().form[formName]?.values,
    slice: () => app.getState().shadeDexV3.orderLimit,
  }
}

/** Lets all that doesn't wait for the test come to its end. Needs fake timers. */
export const settle = () => jest.advanceTimersByTimeAsync(10)
