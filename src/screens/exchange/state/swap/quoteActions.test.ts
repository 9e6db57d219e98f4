/** Pair, side, amount and account change while a real local network answers late, or not at all. */
import { startDevnet, type Devnet } from 'devnet'
import { DOLLAR } from 'devnet/src/seed/pools'
import { until } from 'devnet/src/testing/client'
import { ETH_ID, QIV_ID, XMR_ID } from '@/constants/tokenIds'
import { startSwapApp, type SwapApp } from '../../testing/swapApp'

const USDT = DOLLAR.tokenID
const QUOTE = '/exchange/quote'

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
// Faults left by an earlier test are lifted before the reset, so that opening the account and
// setting up the form reach a working network. The toasts are emptied last, because the set-up may
// add some.
beforeEach(async () => {
  devnet.controls.heal()
  app.dispatch(app.actionReset())
  await app.openAccount()
  await app.setUp(QIV_ID, USDT)
  app.toasts.length = 0
})

/** Starts some work whose request hangs at the service; `ended` settles after its late answer. */
const slowly = async (path: string, work: () => Promise<unknown>, delay = 300) => {
  devnet.controls.fail({ path, delay })
  const ended = work()
  // The fault is used up once the request has arrived, so whatever the test does next happens
  // while that request is hanging.
  await until(() => !devnet.controls.hasFaults())
  // Wrapped in an object, because an async function that returned the promise itself would wait
  // for it, and the late answer would be over before the test could change anything.
  return { ended }
}

const expectNothingToSend = async () => {
  expect(app.info()).toMatchObject({ disabledBtnSwap: true, btnSwapText: 'Swap', editableInput: true })
  // Sending is tried as well, since the thunk has to refuse by itself and not rely on the disabled
  // button.
  expect(await app.dispatch(app.actionFetchSwap())).toBeUndefined()
}

test.each([
  ['other sides', () => app.dispatch(app.actionSwapToken())],
  ['another coin', () => app.dispatch(app.actionSelectToken({ tokenId: XMR_ID }, 'buytoken'))],
  ['the same pair anew', () => app.dispatch(app.actionInitSwapForm())],
  ['a pool picked elsewhere', () => app.dispatch(app.actionSetDefaultPair({ selltoken: QIV_ID, buytoken: ETH_ID }))],
  ['another account', () => app.openAccount()],
  ['a reset', () => app.dispatch(app.actionReset())],
])('a quote that answers after %s fills nothing', async (_, change) => {
  // The longer delay leaves the change time to finish first, even where it waits for requests of
  // its own.
  const { ended } = await slowly(QUOTE, () => app.enter('selltoken', '1'), 600)
  expect(app.info().btnSwapText).toBe('Calculating...')
  await change()
  await ended
  expect(app.texts()).toMatchObject({ buytoken: '', feetoken: '' })
  expect(app.feetokenDataSelector(app.getState()).maxGet).toBeUndefined()
  await expectNothingToSend()
})

test('of two quotes the later counts, whichever answers last', async () => {
  const overtaken = await slowly(QUOTE, () => app.enter('selltoken', '1'))
  // The sell quote is still hanging when this buy quote is asked and answered. Its late answer
  // must then leave both the texts and the stored quotes as they are.
  await app.enter('buytoken', '50')
  const shown = [app.texts(), app.feetokenDataSelector(app.getState())]
  await overtaken.ended
  expect([app.texts(), app.feetokenDataSelector(app.getState())]).toEqual(shown)
  expect(app.info().disabledBtnSwap).toBe(false)

  const first = await slowly(QUOTE, () => app.enter('selltoken', '1'))
  const second = await slowly(QUOTE, () => app.enter('selltoken', '2'), 600)
  await first.ended
  // Here the earlier quote answers first. It must neither fill the form nor end the loading state,
  // which by now belongs to the second quote.
  expect([app.info().btnSwapText, app.texts().buytoken]).toEqual(['Calculating...', ''])
  // Waited for so that the answer doesn't run into the next test.
  await second.ended
})

test.each([
  ['is silent', { connection: 'refused' }],
  ['refuses', { answer: { status: 500, body: {} } }],
  ['talks nonsense', { answer: { status: 200, body: { Result: { feeQiv: 7 } } } }],
] as const)('when the service %s, no earlier quote stands in, and the amount stays', async (_, fault) => {
  await app.enter('selltoken', '1')
  // Enough times for the fault to outlast both amounts of the loop.
  devnet.controls.fail({ path: QUOTE, times: 99, ...fault })
  // The first amount follows a good quote and the second a failed one; neither may be shown with
  // the buy amount that was found for 1.
  for (const amount of ['100', '1000']) {
    await app.enter('selltoken', amount)
    expect(app.texts()).toMatchObject({ selltoken: amount, buytoken: '0' })
    await expectNothingToSend()
  }
  devnet.controls.heal()
  await app.enter('selltoken', '100')
  expect(app.info().disabledBtnSwap).toBe(false)
})

test.each([
  ['amount', () => app.write('selltoken', '100')],
  ['pair', () => app.dispatch(app.actionSetDefaultPair({ selltoken: QIV_ID, buytoken: ETH_ID }))],
  ['account', () => app.openAccount()],
])('a finished quote is neither sent nor filled in for another %s', async (_, change) => {
  await app.enter('selltoken', '1')
  await change()
  await expectNothingToSend()
  // Switching the platform fills the form from the stored quotes. With the field emptied first,
  // anything that appears in it could only come from the outdated quote.
  app.write('buytoken', '')
  await app.dispatch(app.actionSwitchPlatform('quorlan'))
  expect(app.texts().buytoken).toBe('')
})

test('the buy side is asked for with the slippage on top, the sell side answered with it taken off', async () => {
  const { ShadeDexV3 } = await require('chain-sdk').loadExchange()
  // The spy sits on the prototype, so it sees the calls of whichever client the app has made.
  const ask = jest.spyOn(ShadeDexV3.prototype, 'getEstimateTrade')
  await app.enter('buytoken', '0.0002')
  // 0.0002 USDT are 200 units at 6 decimals. With 1 percent slippage, 200 * 100 / 99 is 202.02,
  // rounded down to 202.
  expect(ask).toHaveBeenLastCalledWith(expect.objectContaining({ buyamount: '202', ismax: false }))

  // A pair that takes its fee in the sold coin only.
  await app.setUp(XMR_ID, USDT)
  ask.mockResolvedValueOnce({ feeQiv: { fee: 0 }, feeToken: { fee: 3, sellAmount: 1e9, maxGet: 500 } })
  await app.enter('selltoken', '1')
  // The 500 units of maxGet less 1 percent are 495, or 0.000495 at 6 decimals; the fee of 3 units
  // is 0.000000003 at 9. Since the QIV fee is 0, XMR is the one fee coin on offer.
  expect(app.texts()).toMatchObject({ buytoken: '0.000495', feetoken: '0.000000003' })
  expect(app.feeTypesSelector(app.getState())).toEqual([{ tokenId: XMR_ID, symbol: 'XMR', actived: true }])
  expect(app.info().isFetched).toBe(true)

  // Forgets the calls so far, so that the check below counts from here.
  ask.mockClear()
  await app.enter('selltoken', '0')
  // At 100 percent the buy amount would be divided by 100 - 100, which gives no finite number, so
  // there is nothing to ask for. The zero above ends the same way.
  app.write('slippagetolerance', '100')
  await app.enter('buytoken', '1')
  expect(ask).not.toHaveBeenCalled()
  await expectNothingToSend()
})

test('of two set-ups the later keeps its pair and its amounts', async () => {
  // The first set-up hangs at the list of pairs while the second runs to its end and gets a quote.
  // When the first goes on, it must leave both alone.
  const { ended } = await slowly('/exchange/pairs', () => app.setUp(XMR_ID, ETH_ID))
  await app.setUp(QIV_ID, XMR_ID)
  await app.enter('selltoken', '1')
  await ended
  expect(app.info()).toMatchObject({ defaultPair: { selltoken: QIV_ID, buytoken: XMR_ID }, disabledBtnSwap: false })
})

test('without the list of tokens both sides are empty, and a pull brings the first two', async () => {
  devnet.controls.fail({ path: '/exchange/pairs', times: 99, answer: { status: 500, body: {} } })
  await app.setUp(QIV_ID, USDT)
  expect([app.defaultPairSelector(app.getState()), app.toasts.length]).toEqual([{ selltoken: '', buytoken: '' }, 1])
  devnet.controls.heal()
  // No refresh is needed here: an empty list of pairs is loaded again anyway.
  await app.dispatch(app.actionInitSwapForm({ refresh: false }))
  const [selltoken, buytoken] = app.swapSelector(app.getState()).pairs
  expect(app.info().defaultPair).toEqual({ selltoken, buytoken })

  // Choosing the coin of the other side makes the two change places, so a pair never has the same
  // coin twice.
  await app.dispatch(app.actionSelectToken({ tokenId: buytoken }, 'selltoken'))
  expect(app.info().defaultPair).toEqual({ selltoken: buytoken, buytoken: selltoken })
})

test('the private web app lists and asks PancakeSwap only', async () => {
  app.dispatch(app.actionSetDefaultExchange({ isPrivacyApp: true, exchange: 'pancake' }))
  await app.setUp(QIV_ID, XMR_ID)
  const { pairs, pancakeTokens } = app.swapSelector(app.getState())
  // Quorlan isn't listed here and adds no ids, so the merged list is just that of PancakeSwap, in
  // its order.
  expect(pairs).toEqual(pancakeTokens.map(({ tokenID }) => tokenID))
  await app.enter('selltoken', '1')
  expect(app.feetokenDataSelector(app.getState()).quorlan.feeQiv).toEqual({})
  expect(app.info().disabledBtnSwap).toBe(false)

  // The chain answers, but with a result that can't be read as amounts. With no quote from the
  // only platform, that platform has to stay selected.
  devnet.controls.fail({ path: '/outside/bsc', answer: { status: 200, body: { result: '0x01' } } })
  await app.enter('selltoken', '2')
  expect(app.texts().buytoken).toBe('0')
  expect(app.platformIdSelectedSelector(app.getState())).toBe('pancake')
  await expectNothingToSend()
})

test('a late order or history stays away from the order or account opened since', async () => {
  await app.enter('selltoken', '1')
  await app.dispatch(app.actionFetchSwap())
  const order = await app.answered()

  app.dispatch(app.actionFetchedOrderDetail(order))
  const detail = await slowly('/exchange/swaps', () => app.dispatch(app.actionFetchDataOrderDetail()))
  // Another requestTx is now shown, so the hanging answer no longer matches and must not bring the
  // first order back.
  app.dispatch(app.actionFetchedOrderDetail({ ...order, requestTx: 'another' }))
  await detail.ended
  expect(app.orderDetailSelector(app.getState())).toMatchObject({ fetching: false, order: { requestTx: 'another' } })

  const history = await slowly('/exchange/swaps', () => app.dispatch(app.actionFetchHistory()), 600)
  await app.openAccount()
  await history.ended
  // The flag has to be down as well as the list empty, or dropping the answer would leave the
  // history loading for good.
  expect(app.swapHistorySelector(app.getState())).toMatchObject({ isFetching: false, history: [] })
})
