/*
 * Follows limit orders from the device's storage to the order book and out again by cancel or
 * claim. `seller` gives a user with one prepared order and short calls to place, withdraw and list
 * it. Stopped blocks show the states in between, a cut-off network the ones in doubt, and the
 * balances at the end tell whether coins and fees went where the lists say.
 */
import { isMaybeSent, QIVIDSTR, TX_STATUS, TX_TYPE, type OrderRequest, type WithdrawOrderRequest } from 'chain-sdk'
import { FEE, networkForTests, POOL, QIV, USD, USDT } from '../../testing/exchangeNetwork'

const network = networkForTests()

/** His order sells 100 QIV a little above the pool's price. */
const seller = async () => {
  const user = await network.user(0)
  const { client, nftID } = user
  const [pool] = await client.getListPoolsDetail([POOL])
  // One percent above the pool: at a price of 0.5 USDT, 100 QIV are offered for 50.5 USDT. Rounded
  // up, so the order never asks for less than that.
  const wanted = Math.ceil(pool!.price * 101 * USD)
  const order = { tokenIDToSell: QIVIDSTR, tokenIDToBuy: USDT, sellAmount: 100 * QIV, minAcceptableAmount: wanted }
  return {
    ...user,
    wanted,
    place: async (other?: Partial<OrderRequest['extra']>) =>
      (await client.createAndSendOrderRequestTx({ extra: { ...order, poolPairID: POOL, ...other } })).txId,
    withdraw: (orderID: string, other?: Partial<WithdrawOrderRequest['extra']>) =>
      client.createAndSendWithdrawOrderRequestTx({
        extra: { orderID, poolPairID: POOL, nftID, txType: TX_TYPE.CANCEL_ORDER_LIMIT, ...other },
      }),
    stored: () => client.getOrderLimitHistoryFromStorage({ tokenIds: [QIVIDSTR] }),
    open: () => client.getOpenOrderLimitHistoryFromApi({ listNFTToken: [nftID] }),
    withdrawals: () => client.getWithdrawOrderTxs({ poolIds: [POOL] }),
  }
}

test('an order goes from the device to the book, is filled in part, and is cancelled once', async () => {
  const { client, place, withdraw, stored, open, withdrawals, balances, wanted, nftID } = await seller()
  network.stopBlocks()
  const requestTx = await place()
  const [sent] = await stored()
  expect(sent).toMatchObject({ requestTx, fromStorage: true, statusCode: TX_STATUS.PROCESSING, nftid: nftID })
  // The stored entry has milliseconds, the detail has seconds.
  expect((await client.getOrderLimitDetail({ requestTx })).requestime).toBe(Math.floor(sent!.requestime / 1000))
  // The first order holds the user's ticket until a block confirms it, so a second order has none
  // to use.
  await expect(place()).rejects.toThrow('spare tickets')

  network.goOn()
  network.controls.fillOrder(requestTx, 50)
  const [order] = await open()
  // Half of the 100 QIV are sold, give or take 0.05 QIV.
  expect(order!.matched / QIV).toBeCloseTo(50, 1)
  expect((await client.getPendingOrder({ poolid: POOL })).sell).toEqual([
    { token1Amount: 100 * QIV, token2Amount: wanted, token1Remain: order!.sellTokenBalance },
  ])

  network.stopBlocks()
  const { txId: withdrawTxId } = await withdraw(requestTx)
  // No block has closed the order yet. The client has to know of its own pending cancel to refuse
  // the second one.
  await expect(withdraw(requestTx)).rejects.toThrow('being closed already')
  const cancel = { requestTx, withdrawTxId, txType: TX_TYPE.CANCEL_ORDER_LIMIT }
  expect(await withdrawals()).toEqual([{ ...cancel, status: TX_STATUS.TXSTATUS_PENDING }])
  // An order that is being cancelled stays in the open list until the block.
  expect(await open()).toMatchObject([{ statusCode: 3 }])

  network.goOn()
  expect(await withdrawals()).toEqual([{ ...cancel, status: TX_STATUS.TXSTATUS_SUCCESS }])
  expect(await client.getOrderLimitHistoryFromApi({ poolid: POOL })).toMatchObject([
    { isCompleted: true, sellTokenWithdrawed: order!.sellTokenBalance },
  ])
  // Placing and cancelling cost one network fee each. The unsold QIV come back, and the USDT
  // earned so far are paid out with them.
  expect(await balances()).toEqual([1000 * QIV - order!.matched - 2 * FEE, order!.buyTokenBalance])
  await expect(withdraw(requestTx)).rejects.toThrow('closed already')
})

test('an order that was filled and claimed before anybody looked does not come back as stored', async () => {
  const { place, withdraw, stored, open, balance, wanted } = await seller()
  const id = await place()
  // Nothing reads the lists between placing and claiming, so the stored copy is first compared
  // with the service when the order is already gone.
  network.controls.fillOrder(id)
  await withdraw(id, { txType: TX_TYPE.CLAIM_ORDER_LIMIT })
  expect([await stored(), await open()]).toEqual([[], []])
  expect(await balance(USDT)).toBeGreaterThanOrEqual(wanted)
})

test('a cancel in doubt holds back a second one, and is gone when it has failed', async () => {
  const { place, withdraw, withdrawals, open } = await seller()
  const id = await place()
  network.cutOff()
  // `catch` turns the error into the verdict of `isMaybeSent`. A withdrawal that succeeded would
  // give an object and fail the test.
  expect(await withdraw(id).catch(isMaybeSent)).toBe(true)
  network.controls.heal()
  expect(await withdrawals()).toHaveLength(1)
  await expect(withdraw(id)).rejects.toThrow('being closed already')

  // Once the cancel can no longer arrive, it leaves the list and the order can be cancelled again.
  network.letExpire()
  expect(await withdrawals()).toEqual([])
  await withdraw(id)
  expect(await open()).toEqual([])
})

test('what is wrong with an order or its withdrawal is refused before anything is paid', async () => {
  const { place, withdraw, balance } = await seller()
  // The order of a second user, which exists but belongs to a ticket that the first one does not
  // hold.
  const others = await (await seller()).place()
  const cases: [() => Promise<unknown>, string][] = [
    [() => place({ minAcceptableAmount: '0' }), 'above 0'],
    [() => place({ sellAmount: '0' }), 'above 0'],
    [() => place({ poolPairID: 'gone' }), 'no such pool'],
    [() => place({ tokenIDToBuy: 'a'.repeat(64) }), 'not the coins of the pool'],
    [() => withdraw('unknown'), 'no such order'],
    [() => withdraw(others), 'another ticket'],
  ]
  for (const [send, sentence] of cases) await expect(send()).rejects.toThrow(sentence)
  // The full sum, so not even a network fee was taken.
  expect(await balance()).toBe(1000 * QIV)
})
