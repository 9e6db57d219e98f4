/*
 * Checks that a swap moves exactly what its quote said, and that the history tells its true state
 * at every stage. `quoted` asks for an estimate and returns it with a `send` that turns it into a
 * request; tests change single fields through `send`. What happens between quote and block, such
 * as a moved price, a refusal or a lost connection, is set through `network`.
 */
import { isMaybeSent, QIVIDSTR, type SwapRequest } from 'chain-sdk'
import { POOLS } from '../../seed/pools'
import { FEE, networkForTests, POOL, QIV, USD, USDT, type User } from '../../testing/exchangeNetwork'

const network = networkForTests()

/** Of USDT for QIV, asking for all that is quoted. */
const quoted = async ({ client }: User, amounts: object, feetoken = USDT) => {
  const quotes = await client.getEstimateTrade({ selltoken: USDT, buytoken: QIVIDSTR, ismax: false, ...amounts })
  // The service quotes both ways of paying the fee; the amounts and route must come from the one
  // that fits `feetoken`.
  const quote = feetoken === USDT ? quotes.feeToken : quotes.feeQiv
  const extra = {
    tokenIDToSell: USDT,
    tokenIDToBuy: QIVIDSTR,
    sellAmount: String(quote.sellAmount),
    minAcceptableAmount: String(quote.maxGet),
    tradingFee: quote.fee,
    tradePath: quote.route,
    feetoken,
  }
  const send = (other: Partial<SwapRequest['extra']> = {}) =>
    client.createAndSendSwapRequestTx({ transfer: { fee: FEE, info: '' }, extra: { ...extra, ...other } })
  return { ...quote, send }
}

const TEN = { sellamount: String(10 * USD) }

test.each([
  ['an amount, fee in the coin', TEN, USDT],
  ['an amount, fee in QIV', TEN, QIVIDSTR],
  ['for an amount', { buyamount: String(7 * QIV) }, USDT],
  ['everything', { sellamount: String(1000 * USD), ismax: true }, USDT],
])('selling %s moves exactly what was quoted', async (_, amounts, feetoken) => {
  const user = await network.user()
  const { send, sellAmount, maxGet, fee } = await quoted(user, amounts, feetoken)
  await send()
  // The network fee is in QIV in any case; the trading fee is in the coin chosen. For 'everything'
  // the quoted `sellAmount` has to leave room for it, as the user has just 1000 USDT.
  const [qivFee, coinFee] = feetoken === USDT ? [0, fee] : [fee, 0]
  expect(await user.balances()).toEqual([1000 * QIV + maxGet - qivFee - FEE, 1000 * USD - sellAmount - coinFee])
  expect(user.account.getProgressTx()).toBe(100)
})

test('a swap is in the history at once, and once; a price that has moved refunds it', async () => {
  const user = await network.user()
  const { send, maxGet, route } = await quoted(user, TEN)
  // Moves the price after the quote. The swap asks for all that was quoted, so it can no longer be
  // met.
  network.controls.trade(route[0]!, USDT, 5000 * USD)
  network.stopBlocks()
  const { txId: requestTx } = await send()
  const [stored] = await user.client.getSwapHistory()
  expect(stored).toMatchObject({ requestTx, fromStorage: true, amount: 10 * USD, price: maxGet, exchange: 'quorlan' })
  // Near 1 only if the time is in milliseconds; seconds would give about 0.001.
  expect(stored!.requestime / Date.now()).toBeCloseTo(1)

  network.goOn()
  // Asked for as a stored swap, but the answer comes from the service, as `fromStorage: false`
  // shows.
  const detail = await user.client.getOrderSwapDetail({ requestTx, fromStorage: true })
  expect(detail).toMatchObject({ status: 'refunded', fromStorage: false, price: 0, respondTxs: [expect.any(String)] })
  // The stored entry is replaced by the one from the service, not listed beside it.
  expect(await user.client.getSwapHistory()).toEqual([detail])
  // The trading fee comes back with the coin; only the network fee is lost.
  expect(await user.balances()).toEqual([1000 * QIV - FEE, 1000 * USD])
})

test('a swap that was refused leaves no trace; one that never arrived ends as failed', async () => {
  const user = await network.user()
  const { send } = await quoted(user, TEN)
  network.refuseAfter(0)
  await expect(send()).rejects.toThrow('Not now.')
  expect(await user.client.getSwapHistory()).toEqual([])

  network.cutOff()
  // Here nobody can know whether the swap arrived, so unlike the refused one it has to stay in the
  // history.
  expect(await send().catch(isMaybeSent)).toBe(true)
  expect(await user.client.getSwapHistory()).toMatchObject([{ fromStorage: true }])
  network.letExpire()
  expect(await user.client.getSwapHistory()).toMatchObject([{ fromStorage: false, status: 'failed' }])
})

test('what is wrong with a swap is refused before anything is paid', async () => {
  const user = await network.user()
  const { send, fee } = await quoted(user, TEN)
  const other = POOLS.find(({ poolID }) => poolID !== POOL)!
  // The wrong values lie close to right ones: a fee one unit below the quote, a known pool
  // followed by an unknown one, and 1000 USDT that are covered until the fee of 3 is added.
  const cases: [Partial<SwapRequest['extra']>, string][] = [
    [{ tokenIDToBuy: USDT }, 'two different coins'],
    [{ sellAmount: '1.5' }, 'whole number'],
    [{ minAcceptableAmount: '0' }, 'above 0'],
    [{ tradingFee: fee - 1 }, 'too low'],
    [{ feetoken: 'a'.repeat(64) }, 'in QIV or in the coin'],
    [{ tradePath: [] }, 'does not fit'],
    [{ tradePath: [POOL, 'gone'] }, 'does not fit'],
    [{ tradePath: [other.poolID] }, 'does not fit'],
    [{ sellAmount: 1000 * USD, tradingFee: 3 * USD }, 'Insufficient balance'],
  ]
  for (const [wrong, sentence] of cases) await expect(send(wrong)).rejects.toThrow(sentence)
  expect(await user.balances()).toEqual([1000 * QIV, 1000 * USD])
})
