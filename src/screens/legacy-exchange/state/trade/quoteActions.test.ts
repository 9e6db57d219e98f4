/*
 * Types into the form under fake timers and watches when the outside exchange is asked and which
 * answers reach the store. The quote call is mocked, while the debounce, the unit conversion and
 * the slippage are real, so the expected amounts cover the whole path from text to state.
 */
import { createAppStore } from '@/store/testing/createAppStore'
import { later } from '@/utils/testing/later'
import { apiGetQuote, type Erc20Quote } from '../../api/erc20QuoteApi'
import { ALE, openTrade, TEA } from '../../testing/tradeStore'
import { actionChangeInputText, actionChangeOutputText } from './formActions'
import { actionUpdateInputToken, actionUpdateOutputToken } from './tradeSlice'

jest.mock('../../api/erc20QuoteApi')
jest.mock('./tradeRoute', () => ({
  ...jest.requireActual('./tradeRoute'),
  // Sends any pair to the outside exchange, whatever its coins are.
  checkMethodGetNetworkTrading: () => ({ validToken: true, isERC20NetWork: true }),
}))

const ask = jest.mocked(apiGetQuote)
const priorityList = { MEDIUM: { key: 'MEDIUM', number: 1, tradingFee: 7 } }
const quote = (amounts: Partial<Erc20Quote>) => ({ priorityList, network: 'Kyber', crossTrade: false, ...amounts })

/**
 * The outside decimals of 8 and 9 differ from the form's own units, so a conversion left out would
 * show in the amounts.
 */
const open = () => {
  const form = openTrade(createAppStore())
  form.dispatch(actionUpdateInputToken({ ...ALE, decimals: 8 }))
  form.dispatch(actionUpdateOutputToken({ outputToken: { ...TEA, decimals: 9 } }))
  return form
}

beforeEach(() => {
  jest.useFakeTimers()
  // Also drops answers queued by an earlier test.
  ask.mockReset()
})
afterEach(() => jest.useRealTimers())

test('an outside exchange is asked once the typing pauses, in either direction', async () => {
  const { dispatch, trade } = open()
  ask.mockResolvedValue(quote({ maxAmountOut: 2e9, maxAmountIn: 3e8 }))
  dispatch(actionChangeInputText('1'))
  await jest.advanceTimersByTimeAsync(999)
  // Typed 1 ms before the first wait ends, which starts the wait anew; hence a single request, for
  // 12 and not for 1.
  dispatch(actionChangeInputText('12'))
  expect(trade().loadingBox).toBe('OUTPUT')
  await jest.advanceTimersByTimeAsync(1000)
  expect(ask.mock.calls).toMatchObject([[{ amountIn: 12e6 }]])
  // 2e9 at 9 decimals is 2,000,000 in the form's units, less 1% slippage.
  expect(trade()).toMatchObject({ outputText: '1.98', minimumAmount: 1_980_000, priorityList, loadingBox: null })

  dispatch(actionChangeOutputText('0.99'))
  expect(trade().loadingBox).toBe('INPUT')
  await jest.advanceTimersByTimeAsync(1000)
  // The typed 0.99 is the minimum after slippage, so the request is for 990,000 / 0.99 =
  // 1,000,000.
  expect(ask).toHaveBeenLastCalledWith(expect.objectContaining({ amountOut: 1e6 }))
  expect(trade()).toMatchObject({ inputText: '3', inputValue: 3e6, minimumAmount: 990_000, loadingBox: null })
})

test('a quote for an older amount writes nothing, and a refusal ends the wait with 0', async () => {
  const { dispatch, trade } = open()
  const old = later<Erc20Quote>()
  ask.mockReturnValueOnce(old.promise).mockRejectedValue(new Error('No'))
  dispatch(actionChangeInputText('1'))
  await jest.advanceTimersByTimeAsync(1000)
  dispatch(actionChangeInputText('2'))
  old.give(quote({ maxAmountOut: 2e9 }))
  // Long enough for the old answer to be handled, far too short for the second request to go out.
  await jest.advanceTimersByTimeAsync(1)
  // The outdated step must leave the loading mark alone too, since the newer amount is still
  // waiting.
  expect(trade()).toMatchObject({ minimumAmount: 0, loadingBox: 'OUTPUT' })
  await jest.advanceTimersByTimeAsync(1000)
  // The refusal arrives as amounts of 0 with a null quote, so it is written like any other answer.
  expect(trade()).toMatchObject({ outputText: '0', quote: null, loadingBox: null })
})
