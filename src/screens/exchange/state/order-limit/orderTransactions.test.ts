/*
 * Runs the placing and withdrawing of limit orders against a mocked exchange client. The tests
 * fill in the form through ordersApp, dispatch the action, and then check the request that reached
 * the client, the toasts and the state left behind. Several hold back or reject the client's
 * answer, to see what happens between the press and the result.
 */
import { ErrorNumber, MaybeSentError, RefusedError, SdkError } from 'chain-sdk'
import { activedTabSelector } from '@/components/tabs/tabsSlice'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { accountServices } from '@/services/wallet/accountServices'
import { orderOf, ordersApp, settle } from '../../testing/ordersApp'
import { holdNext, poolOf } from '../../testing/poolsApp'
import { ROOT_TAB_SUB_INFO, TAB_OPEN_ORDER } from '../trade/tradeTabs'
import { actionSetPoolSelected } from './orderFormActions'
import { orderLimitDataSelector } from './orderFormSelectors'
import { actionReset } from './orderLimitSlice'
import { openOrdersSelector } from './orderListSelectors'
import { actionBookOrder, actionWithdrawOrder } from './orderTransactions'

jest.useFakeTimers()
jest.mock('@/services/wallet/shadeDexV3')
const toast = watchToasts()

// AAA has nine decimals and USD six. Buying 2.987654321 AAA at 2 costs 5.975308642 USD, cut to
// 5975308 units, and that total becomes the sold amount. The last row reaches 1e21 units, where a
// plain String would write an exponent; the request must carry all the digits.
test.each([
  ['buy', '2.987654321', '2', ['usd', '5975308', 'aaa', '2987654321']],
  ['sell', '1.1', '1.1', ['aaa', '1100000000', 'usd', '1210000']],
  ['sell', '1', '1000000000000000', ['aaa', '1000000000', 'usd', '1000000000000000000000']],
] as const)(
  '%s %s at %s',
  async (side, amount, rate, [tokenIDToSell, sellAmount, tokenIDToBuy, minAcceptableAmount]) => {
    const { app, exchange, openForm, write } = ordersApp()
    await openForm(side)
    write({ [`${side}token`]: amount, rate })
    expect(await app.dispatch(actionBookOrder())).toEqual({ txId: 'order' })
    expect(exchange.createAndSendOrderRequestTx.mock.calls).toEqual([
      [{ extra: { tokenIDToSell, sellAmount, tokenIDToBuy, minAcceptableAmount, poolPairID: 'aaa-usd', version: 2 } }],
    ])
  },
)

test('nothing is sold for nothing, nor in a pool that the form was not set up for', async () => {
  const { app, exchange, openForm, write, slice } = ordersApp([
    poolOf('aaa', 'usd', { apy: 9 }),
    poolOf('bbb', 'usd'),
    poolOf('aaa', 'bbb'),
  ])
  await openForm('sell')
  // This is 100 units of AAA, but at any price below 10 it comes to less than one unit of USD. The
  // total is then zero and the order counts as empty, although the amount itself is not.
  write({ selltoken: '0.0000001' })
  await app.dispatch(actionBookOrder())
  expect(toast.mock.calls).toEqual([['Please enter an amount greater than 0.']])

  write({ selltoken: '1' })
  // The first pool differs from the form in its first coin, the second in its second coin, so both
  // halves of the check in orderOnScreen are needed.
  for (const pool of ['bbb-usd', 'aaa-bbb']) {
    await app.dispatch(actionSetPoolSelected(pool))
    await app.dispatch(actionBookOrder())
  }
  expect(exchange.createAndSendOrderRequestTx).not.toHaveBeenCalled()
  // The mark is cleared in a finally block, so early returns have to end it too.
  expect(slice().ordering).toBe(false)
})

// The three refusals are worded differently: the first ends with the error's code, the second gets
// a text of its own in place of the error's message, and the third keeps its message with
// something in brackets after it.
test.each([
  [new RefusedError('-1016', 'The fee is too low.'), /didn't go through.*\(KNOWN_ERROR\(-1016\)\)$/],
  [new SdkError(ErrorNumber.NOT_ENOUGH_COIN, 'Your coins are taken.'), /^Please wait for your previous transaction/],
  [new SdkError(ErrorNumber.NO_TICKET, 'No spare tickets.'), /^No spare tickets\. \(/],
])('a refused order says why: %s', async (refusal, reason) => {
  const { app, exchange, openForm, write } = ordersApp()
  exchange.createAndSendOrderRequestTx.mockRejectedValueOnce(refusal)
  await openForm('sell')
  write({ selltoken: '1' })
  expect(await app.dispatch(actionBookOrder())).toBeUndefined()
  expect(toast).toHaveBeenCalledWith(expect.stringMatching(reason))
})

test('a limit price that the field refuses makes no total', async () => {
  const { app, openForm, write } = ordersApp()
  await openForm('sell')
  // The comma makes the price unreadable as a number here; it must be taken neither as 1.5 nor as
  // 15.
  write({ selltoken: '1', rate: '1,5' })
  expect(orderLimitDataSelector(app.getState()).totalAmountData.totalStr).toBe('0 USD')
})

test('an order that may have been sent empties the form, is listed below, and is held back at a new price too', async () => {
  const { app, exchange, openForm, write, texts } = ordersApp()
  const doubt = new MaybeSentError('id')
  exchange.createAndSendOrderRequestTx.mockRejectedValueOnce(doubt)
  exchange.getOrderLimitHistoryFromStorage.mockResolvedValue([orderOf('id', { fromStorage: true })])
  await openForm('buy')
  // The payment key given to payOnce leaves out the price, so the try at 1.6 counts as the same
  // payment as the doubtful one at 1.5. It empties the form again but never reaches the client,
  // hence the single call below.
  for (const rate of ['1.5', '1.6']) {
    write({ buytoken: '7', rate })
    expect(await app.dispatch(actionBookOrder())).toBeUndefined()
    expect(texts()?.['buytoken']).toBe('')
  }
  expect(toast).toHaveBeenCalledWith(doubt.message)
  expect(exchange.createAndSendOrderRequestTx).toHaveBeenCalledTimes(1)
  // The reload of the history is started without being awaited, so it has to finish before the
  // list is read.
  await settle()
  expect(activedTabSelector(app.getState())(ROOT_TAB_SUB_INFO)).toBe(TAB_OPEN_ORDER)
  expect(openOrdersSelector(app.getState()).history).toMatchObject([{ requestTx: 'id' }])
})

test('a claim is sent once, and leaves no mark behind when the slice is reset meanwhile', async () => {
  const { app, exchange, slice } = ordersApp()
  const claim = () =>
    app.dispatch(
      actionWithdrawOrder({ requestTx: 'a', txType: 1, nftid: 't', poolId: 'p', token1ID: 'aaa', token2ID: 'usd' }),
    )
  // Keeps the client's answer back until answer is called, so that both presses and the reset fall
  // within one request.
  const answer = holdNext(exchange.createAndSendWithdrawOrderRequestTx)
  const presses = Promise.all([claim(), claim()])
  await settle()
  // The second press finds the mark of the first and returns. That works because nothing is
  // awaited between the check for the mark and setting it.
  expect(slice().withdrawingOrderTxs).toEqual(['a'])
  // The same action sets and removes the mark. After this reset, removing it without looking first
  // would put 'a' back for good.
  app.dispatch(actionReset())
  answer({})
  await presses
  expect(slice().withdrawingOrderTxs).toEqual([])
  expect(exchange.createAndSendWithdrawOrderRequestTx).toHaveBeenCalledTimes(1)
})

test('a claim of an order that another phone has placed follows what it brings', async () => {
  const { app } = ordersApp()
  const follow = jest.spyOn(accountServices, 'addFollowingTokens').mockResolvedValue()
  await app.dispatch(
    actionWithdrawOrder({ requestTx: 'b', txType: 1, nftid: 't', poolId: 'p', token1ID: 'aaa', token2ID: 'new' }),
  )
  // Of the two coins only 'new' is handed on to be followed; 'aaa' is left out.
  expect(follow.mock.calls[0]![0]).toEqual([{ tokenID: 'new' }])
})
