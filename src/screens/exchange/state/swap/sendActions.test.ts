/** What leaves and what arrives on a real local network, against what the form shows. */
import { startDevnet, type Devnet } from 'devnet'
import { COINS } from 'devnet/src/seed/coins'
import { DOLLAR, POOLS } from 'devnet/src/seed/pools'
import { until } from 'devnet/src/testing/client'
import { BTC_ID, ETH_ID, QIV_ID, XMR_ID } from '@/constants/tokenIds'
import { startSwapApp, type SwapApp } from '../../testing/swapApp'
import type { SwapSide } from './swapTypes'

const USDT = DOLLAR.tokenID
/**
 * Children are searched along with their parents, and a symbol alone isn't enough: the currency
 * type must be 7 or 8 as well. A coin that isn't found throws here, before any test runs.
 */
const onBsc = (symbol: string) =>
  COINS.flatMap(coin => [coin, ...(coin.children ?? [])]).find(
    coin => coin.symbol === symbol && [7, 8].includes(coin.currencyType),
  )!.tokenID
const [BNB, BUSD] = [onBsc('BNB'), onBsc('BUSD')]

let devnet: Devnet
let app: SwapApp
beforeAll(async () => {
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  app = await startSwapApp({
    devnet,
    until,
    loadStore: () => require('@/store/testing/createAppStore').createAppStore(),
  })
})
afterAll(() => devnet.close())
// The toasts are emptied too, because sendAsShown expects none at all by its end.
afterEach(() => {
  devnet.controls.heal()
  app.dispatch(app.actionReset())
  app.toasts.length = 0
})

/**
 * For 'max' the text is ignored, as the amount comes from the balance.
 */
const ask = (side: SwapSide | 'max', text: string) =>
  side === 'max' ? app.dispatch(app.actionEstimateTrade({ useMax: true })) : app.enter(side, text)

/** Sends the form, and holds the balances against it. */
const sendAsShown = async (surplus = 0.02) => {
  const inputOf = app.inputAmountSelector(app.getState())
  const [sell, buy] = [inputOf('selltoken'), inputOf('buytoken')]
  const { feetoken, origininalFeeAmount } = app.feetokenDataSelector(app.getState())
  // Read before anything is sent. QIV is always among the ids, since it pays the network fee;
  // where it is also the sold or bought coin, the entries fall together and the changes below add
  // up on one balance.
  const expected = Object.fromEntries([QIV_ID, sell.tokenId!, buy.tokenId!].map(id => [id, app.balance(id)]))
  expected[sell.tokenId!]! -= sell.originalAmount
  // When the fee is paid in the sold coin, this comes off the same balance as the sell amount.
  expected[feetoken]! -= origininalFeeAmount
  expected[QIV_ID]! -= app.info().networkfee

  expect(await app.dispatch(app.actionFetchSwap())).toBeTruthy()
  const order = await app.answered()
  expect(order.statusStr).toBe('Completed')
  // The form shows the least that may arrive, so the order has to bring that or slightly more. If
  // 20 was quoted and 19.8 is shown at 1 percent, a price of 20 is 1.01 times the amount shown and
  // within the surplus of 0.02.
  expect(order.price).toBeGreaterThanOrEqual(buy.originalAmount)
  expect(order.price).toBeLessThan(buy.originalAmount * (1 + surplus))
  // What really arrived is added, not the minimum shown, so the balances can be compared to the
  // exact unit.
  expected[buy.tokenId!]! += order.price!
  expect(Object.fromEntries(Object.keys(expected).map(id => [id, app.balance(id)]))).toEqual(expected)
  expect(app.toasts).toEqual([])
  return order
}

test.each([
  ['QIV, by the sell side', QIV_ID, USDT, QIV_ID, 'selltoken', '12.5'],
  ['QIV, by the buy side', QIV_ID, USDT, QIV_ID, 'buytoken', '20'],
  ['QIV, by a buy amount so small that rounding counts', QIV_ID, USDT, QIV_ID, 'buytoken', '0.0002'],
  ['a coarse coin, by a small buy amount', USDT, QIV_ID, QIV_ID, 'buytoken', '0.01'],
  ['all QIV', QIV_ID, USDT, QIV_ID, 'max', ''],
  ['a coin over two pools, the fee in QIV', XMR_ID, ETH_ID, QIV_ID, 'selltoken', '0.3'],
  ['a coin, the fee in itself', XMR_ID, QIV_ID, XMR_ID, 'selltoken', '0.3'],
  ['a coin by the buy side, the fee in itself', XMR_ID, ETH_ID, XMR_ID, 'buytoken', '0.001'],
  ['all of a coin, the fee in QIV', XMR_ID, USDT, QIV_ID, 'max', ''],
  ['all of a coin, the fee in itself', XMR_ID, USDT, XMR_ID, 'max', ''],
] as const)('sells %s', async (_, sell, buy, fee, side, text) => {
  await app.openAccount({ [XMR_ID]: 2e9, [USDT]: 50e6 })
  await app.setUp(sell, buy)
  await ask(side, text)
  // The fee coin is chosen after the quote, so the form has to be filled again from the stored
  // quotes before it is sent.
  app.dispatch(app.actionSetFeeToken(fee))
  await app.dispatch(app.actionHandleInjectEstDataForShadeDex())
  expect(await sendAsShown()).toMatchObject({ exchange: 'quorlan', feeToken: fee })
  // Nothing may be left over, even where the trade fee, or for QIV the network fee too, comes out
  // of the same balance.
  if (side === 'max') expect(app.balance(sell)).toBe(0)
})

describe.each([
  ['QIV for USDT', QIV_ID, USDT],
  ['USDT for QIV', USDT, QIV_ID],
  ['XMR for USDT', XMR_ID, USDT],
  ['ETH for BTC', ETH_ID, BTC_ID],
  ['BTC for XMR', BTC_ID, XMR_ID],
])('%s', (_, sell, buy) => {
  const coinOf = (id: string) => COINS.find(({ tokenID }) => tokenID === id)!
  // The text for the form and the base units for balances and pools come from the same dollar
  // value: 20 dollars of a coin worth 2 with 9 decimals are '10.000000000' and 10000000000.
  const worth = (usd: number, id: string) => (usd / coinOf(id).usd).toFixed(coinOf(id).shadeDecimals)
  const units = (usd: number, id: string) => Math.round((usd / coinOf(id).usd) * 10 ** coinOf(id).shadeDecimals)

  const route = () => app.feetokenDataSelector(app.getState()).tradePath!

  /** Sells to the pool of BTC and USDT until the best way passes it: no base unit is worth more than BTC's. */
  const leadThroughBtc = async (sold: string) => {
    const { poolID } = POOLS.find(({ token1, token2 }) => token1.tokenID === BTC_ID && token2 === DOLLAR)!
    // Each round moves the pool's price by another 4000 dollars, mines a block so that it takes
    // effect, and asks for a new quote, until the route found includes the pool.
    await until(async () => {
      devnet.controls.trade(poolID, sold, units(4000, sold))
      devnet.chain.mine()
      await app.enter('selltoken', worth(20, sell))
      return route().includes(poolID)
    })
  }

  test.each(['selltoken', 'buytoken'] as const)('arrives by %s at any size and slippage', async side => {
    // The six swaps below add up to about 440 dollars, so 5000 covers all of them, with their fees
    // and slippage.
    await app.openAccount({ [sell]: units(5000, sell) })
    await app.setUp(sell, buy)
    // The pool has to become attractive in the direction of the swap. Where USDT is sold, BTC is
    // put in to make BTC cheap there; where USDT is bought, USDT is put in so that BTC fetches
    // more of it.
    if ([sell, buy].includes(USDT)) await leadThroughBtc(sell === USDT ? BTC_ID : USDT)
    // The swaps run one after another on the same pools, so each starts from the prices that the
    // one before has left.
    for (const [usd, slippage] of [
      [0.037, '1'],
      [0.61, '0'],
      [1.3, '0.1'],
      [7.7, '5'],
      [20, '1'],
      [410, '0.5'],
    ] as const) {
      app.write('slippagetolerance', slippage)
      await app.enter(side, worth(usd, side === 'selltoken' ? sell : buy))
      // The usual surplus would be too narrow: at 5 percent slippage the full quote is 1 / 0.95,
      // about 1.053 times the minimum shown, and at the smallest sizes rounding weighs more.
      await sendAsShown(0.1)
    }
  })
})

test('the whole balance typed, with too little QIV: the fee comes out of it, and the minimum follows', async () => {
  // 100 units of QIV are just the network fee, so the trade fee can't be paid in QIV. The 2e9
  // units of XMR are the 2 that are typed below, and an amount equal to the balance is treated
  // like the maximum.
  await app.openAccount({ [QIV_ID]: 100, [XMR_ID]: 2e9 })
  await app.setUp(XMR_ID, USDT)
  app.write('slippagetolerance', '0')
  await app.enter('selltoken', '2')
  expect(await sendAsShown()).toMatchObject({ feeToken: XMR_ID })
  expect(app.balance(XMR_ID)).toBe(0)
})

test('nothing is sold for a coin that no list names while one is missing', async () => {
  const { setListShadeToken } = require('@/screens/coins/state/tokenCreators')
  // Kept so that the list can be put back below.
  const { shadeTokens } = app.getState().token
  await app.openAccount()
  await app.setUp(QIV_ID, USDT)
  app.dispatch(setListShadeToken([]))
  await app.enter('selltoken', '12.5')
  expect(await app.dispatch(app.actionFetchSwap())).toBeUndefined()
  app.dispatch(setListShadeToken(shadeTokens))
  // With the list back, the same amount gets a quote and can be sent, so the refusal was down to
  // the missing list alone.
  await app.enter('selltoken', '12.5')
  await sendAsShown()
})

test('a buy amount still arrives when the slippage was raised after its quote', async () => {
  await app.openAccount({ [XMR_ID]: 2e9 })
  await app.setUp(XMR_ID, USDT)
  await app.enter('buytoken', '20')
  // The quote was asked for with 1 percent on top, about 20.2 USDT. Taking 5 percent off that
  // would leave about 19.2, less than was typed, so the raised slippage must not be applied to the
  // old quote.
  app.write('slippagetolerance', '5')
  await app.dispatch(app.actionHandleInjectEstDataForShadeDex())
  await sendAsShown()
})

test.each([
  ['selltoken', '0.5'],
  ['buytoken', '100'],
  ['buytoken', '0.001'],
  ['max', ''],
] as const)('BNB for BUSD goes by PancakeSwap: %s %s', async (side, text) => {
  await app.openAccount({ [BNB]: 2e9 })
  await app.setUp(BNB, BUSD)
  app.dispatch(app.actionSetFeeToken(BNB))
  await ask(side, text)
  // BNB was chosen for the fee, yet PancakeSwap's trade fee is in QIV, and both the form and the
  // order have to say so.
  expect(app.texts().feetoken).toBe('0.25')
  const order = await sendAsShown()
  expect(order).toMatchObject({ exchange: 'pancake', feeToken: QIV_ID })

  // The order is put back in an outdated state. The reload has to restore every field, and it
  // finds the right request by the order's exchange.
  app.dispatch(app.actionFetchedOrderDetail({ ...order, status: 'pending' }))
  await app.dispatch(app.actionFetchDataOrderDetail())
  expect(app.orderDetailSelector(app.getState())).toEqual({ fetching: false, order })
})

test('a buy amount arrives from PancakeSwap without any slippage', async () => {
  await app.openAccount({ [BNB]: 2e9 })
  await app.setUp(BNB, BUSD)
  // With no slippage to absorb it, a sell amount that was rounded down by part of a unit could buy
  // slightly less than 100 and be refunded.
  app.write('slippagetolerance', '0')
  await app.enter('buytoken', '100')
  expect(await sendAsShown()).toMatchObject({ exchange: 'pancake' })
})

test('a price that has moved beyond the slippage refunds the swap', async () => {
  await app.openAccount()
  await app.setUp(QIV_ID, XMR_ID)
  await app.enter('selltoken', '10')
  // Another trade sells 100,000 QIV to the first pool of the route after the quote, which pushes
  // the price far below the minimum.
  devnet.controls.trade(app.feetokenDataSelector(app.getState()).tradePath![0]!, QIV_ID, 100_000e9)
  await app.dispatch(app.actionFetchSwap())
  expect(await app.answered()).toMatchObject({ statusStr: 'Refunded', swapStr: '' })
  // The account was opened with 1000 QIV. The sold amount and the trade fee come back, while the
  // network fee of 100 units is spent.
  expect([app.balance(QIV_ID), app.balance(XMR_ID)]).toEqual([1000e9 - 100, 0])
})

test('a quote is sent once, however often the button is pressed', async () => {
  await app.openAccount()
  await app.setUp(QIV_ID, USDT)
  await app.enter('selltoken', '10')
  // Not awaited, so that the second press falls into the time when the first is still sending.
  const first = app.dispatch(app.actionFetchSwap())
  expect(await app.dispatch(app.actionFetchSwap())).toBeUndefined()
  expect(app.info().swaping).toBe(true)
  expect(await first).toBeTruthy()
  // The first has finished by now, and its quote must not serve for another swap.
  expect(await app.dispatch(app.actionFetchSwap())).toBeUndefined()
  await app.answered()
  expect([app.swapHistorySelector(app.getState()).history.length, app.toasts]).toEqual([1, []])
})

test('a refused swap keeps its form; one that may have left empties it, and is held back when typed again', async () => {
  await app.openAccount()
  await app.setUp(QIV_ID, USDT)
  await app.enter('selltoken', '10')
  // Sending asks the service again, and this refusal comes before anything has left. The form can
  // therefore stay as it is for another try.
  devnet.controls.fail({ path: '/exchange/quote', answer: { status: 400, body: {} } })
  expect(await app.dispatch(app.actionFetchSwap())).toBeUndefined()
  expect([app.toasts.length, app.info().disabledBtnSwap]).toEqual([1, false])

  const { ShadeDexV3 } = await require('chain-sdk').loadExchange()
  const send = jest.spyOn(ShadeDexV3.prototype, 'createAndSendSwapRequestTx')
  send.mockRejectedValueOnce(new (require('chain-sdk').MaybeSentError)('id'))
  // The first try fails through the mock. The second never gets as far as sending: the app holds
  // it back itself and gives the same message, which is why one call is counted at the end.
  for (let tries = 0; tries < 2; tries++) {
    await app.enter('selltoken', '10')
    expect(await app.dispatch(app.actionFetchSwap())).toBeUndefined()
    expect(app.toasts.pop()).toMatch(/may have been sent/)
    expect(app.texts()).toMatchObject({ selltoken: '', buytoken: '' })
  }
  expect(send).toHaveBeenCalledTimes(1)
})

test('a swap by the amount to buy that may have left is held back at a new price too', async () => {
  await app.openAccount()
  await app.setUp(QIV_ID, USDT)
  const { ShadeDexV3 } = await require('chain-sdk').loadExchange()
  // Spying on a method that is already spied on gives the same spy with its earlier calls, so
  // these are cleared before counting.
  const send = jest.spyOn(ShadeDexV3.prototype, 'createAndSendSwapRequestTx').mockClear()
  send.mockRejectedValueOnce(new (require('chain-sdk').MaybeSentError)('id'))
  // Two different costs prove that the second try really had a new price, and that the swap was
  // recognised by the amount to buy and not by what it costs.
  const costs = new Set<unknown>()
  for (let tries = 0; tries < 2; tries++) {
    await app.enter('buytoken', '5')
    costs.add(app.texts().selltoken)
    expect(await app.dispatch(app.actionFetchSwap())).toBeUndefined()
    expect(app.toasts.pop()).toMatch(/may have been sent/)
    // Selling QIV to its pools makes it cheaper, so the same 5 USDT cost more QIV on the second
    // try.
    for (const { poolID, token1 } of POOLS) if (token1.tokenID === QIV_ID) devnet.controls.trade(poolID, QIV_ID, 100e9)
    devnet.chain.mine()
  }
  expect([costs.size, send.mock.calls.length]).toEqual([2, 1])
})

test('a coin bought for the first time is followed before the swap leaves; where that fails, the swap goes on', async () => {
  const { accountServices } = require('@/services/wallet/accountServices')
  const { holderOf } = require('@/screens/wallet/state/account/holderOf')
  const followed = () => app.getState().token.followed.map(({ id }) => id)
  await app.openAccount()
  await app.setUp(QIV_ID, XMR_ID)
  await app.enter('selltoken', '10')
  // Following fails once, yet the swap has to complete; the coin is then followed after all, later
  // on.
  jest.spyOn(accountServices, 'addFollowingTokens').mockRejectedValueOnce(new Error('full'))
  await sendAsShown()
  await until(() => followed().includes(XMR_ID))

  await app.setUp(QIV_ID, ETH_ID)
  await app.enter('selltoken', '10')
  const { ShadeDexV3 } = await require('chain-sdk').loadExchange()
  const send = jest.spyOn(ShadeDexV3.prototype, 'createAndSendSwapRequestTx')
  let stored: unknown
  // Stands in for the sending, to read which coins are stored as followed at that very moment. It
  // then throws, so no swap leaves.
  send.mockImplementationOnce(async () => {
    const { account, wallet } = holderOf(app.getState())
    stored = await accountServices.getFollowingTokens(account, wallet)
    throw new (require('chain-sdk').MaybeSentError)('id')
  })
  await app.dispatch(app.actionFetchSwap())
  // ETH is already stored at the time of sending, next to the XMR of the first swap. If it were
  // followed only afterwards, it would be absent here.
  expect(stored).toMatchObject([{ id: XMR_ID }, { id: ETH_ID }])
  await until(() => followed().includes(ETH_ID))
})
