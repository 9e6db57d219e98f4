/*
 * Drives the trade form's actions and compares the amounts that end up in the state. Each test
 * opens a fresh store, so nothing carries over. The expected figures rest on the pools and fees of
 * that store: QIV has 9 decimals, the bought coin 6, and the slippage starts at 1 percent.
 */
import { QIV } from '@/constants/coins'
import { createAppStore } from '@/store/testing/createAppStore'
import { ALE, coin, openTrade, TEA } from '../../testing/tradeStore'
import {
  actionChangeInputText,
  actionChangeOutputText,
  actionChangeSlippage,
  actionGetCouplePair,
  actionGetNetworkFee,
} from './formActions'
import { totalFeeSelector } from './tradeSelectors'
import {
  actionClearTradeData,
  actionRetryTradeInfo,
  actionUpdateInputToken,
  actionUpdateOutputToken,
  actionUpdatePairData,
  actionUpdatePriority,
  actionUpdateSlippage,
} from './tradeSlice'

const open = () => openTrade(createAppStore())

// One QIV is 1,000,000,000 base units, and the fee of 100 leaves 999,999,900. FAST takes another
// 1,000,000. At FASTEST the fees come to 100,000,100, so 0.01 QIV ends at -90,000,100. The text
// "1e-7" is exactly the fee and leaves 0, and a digit beyond the ninth decimal is dropped.
test.each([
  ['1', 'MEDIUM', { inputValue: 999_999_900, minimumAmount: 4945, outputText: '0.004945' }],
  ['1', 'FAST', { inputValue: 998_999_900, minimumAmount: 4940 }],
  ['1,000.0000000009', 'MEDIUM', { inputValue: 1000e9 - 100 }],
  ['1e-7', 'MEDIUM', { inputText: '0.0000001', inputValue: 0, minimumAmount: 0, outputText: '0' }],
  ['0.01', 'FASTEST', { inputValue: -90_000_100, minimumAmount: 0, outputText: '0' }],
  ['1.5e-', 'MEDIUM', { inputText: '1.5e-', inputValue: 0 }],
  ['0,05', 'MEDIUM', { inputText: '0,05', inputValue: 0 }],
  ['abc', 'MEDIUM', { inputText: 'abc', inputValue: 0, minimumAmount: 0, outputText: '0' }],
  ['', 'MEDIUM', { inputText: '', inputValue: 0, minimumAmount: 0, outputText: '0' }],
])('"%s" QIV at %s: the fees come off the input', (text, priority, amounts) => {
  const { dispatch, trade } = open()
  // Puts other amounts in first, so that the zeros expected above are results and not what the
  // form began with.
  dispatch(actionChangeInputText('7'))
  dispatch(actionUpdatePriority({ priority }))
  dispatch(actionChangeInputText(text))
  expect(trade()).toMatchObject(amounts)
})

test('the amounts follow a new route, and another coin pays no fee', () => {
  const { dispatch, trade } = open()
  dispatch(actionChangeInputText('0.001'))
  dispatch(actionUpdateInputToken(ALE))
  // The text stays "0.001" while the coin changes: with 6 decimals that is 1000 units, and nothing
  // comes off because the fee is in QIV. The minimum is 2497 less 1 percent, rounded down to 2472.
  dispatch(actionGetCouplePair())
  expect(trade()).toMatchObject({ inputValue: 1000, minimumAmount: Math.floor(2497 * 0.99) })

  // A coin without decimals keeps the typed fraction; rounding would quietly turn 1.5 into another
  // amount.
  dispatch(actionUpdateInputToken(coin('WHOLE', { shadeDecimals: 0 })))
  dispatch(actionChangeInputText('1.5'))
  expect(trade().inputValue).toBe(1.5)
})

test('a typed output is the minimum: the input text covers slippage and fees', () => {
  const { dispatch, trade } = open()
  dispatch(actionUpdatePriority({ priority: 'FAST' }))
  dispatch(actionChangeOutputText('0.004945'))
  // The text includes the fees: 1,000,999,099 less 1,000,100 is 999,998,999.
  const amounts = { inputText: '1.000999099', inputValue: 999_998_999, minimumAmount: 4945 }
  expect(trade()).toMatchObject(amounts)
  // Typing the reckoned text back in must lead to the same amounts, or the two directions would
  // disagree.
  dispatch(actionChangeInputText(trade().inputText))
  expect(trade()).toMatchObject(amounts)

  // Emptying the output empties the input but leaves the last minimum in place.
  dispatch(actionChangeOutputText(''))
  expect(trade()).toMatchObject({ inputText: '', inputValue: 0, minimumAmount: 4945 })
  dispatch(actionChangeOutputText('5'))
  expect(trade()).toMatchObject({ inputText: '0', inputValue: 0 })
})

test('with one coin on both sides only the typed side changes', () => {
  const { dispatch, trade } = open()
  dispatch(actionChangeInputText('1'))
  dispatch(actionUpdateOutputToken({ outputToken: QIV }))
  dispatch(actionChangeInputText('2'))
  // The 4945 still belongs to the first amount, since no output is reckoned for a coin against
  // itself. The list outlasts an update that names only the token.
  expect(trade()).toMatchObject({ inputText: '2', minimumAmount: 4945, outputList: [TEA, ALE] })
})

test('the minimum follows the slippage, and comes back from 100', () => {
  const { dispatch, trade } = open()
  dispatch(actionChangeInputText('1'))
  // Stores the new slippage first and then reckons the minimum from the last one used.
  const slip = (slippage: number) => {
    dispatch(actionUpdateSlippage({ slippage }))
    dispatch(actionChangeSlippage(slippage, trade().lastUsedSlippage))
    return [trade().minimumAmount, trade().lastUsedSlippage]
  }
  // 4945 is 99 percent of 4995 and 4895 is 98 percent, both rounded down. At 100 the minimum is 0,
  // so the way back to 4945 has to start from the input text.
  expect(slip(2)).toEqual([4895, 2])
  expect(slip(100)).toEqual([0, 100])
  expect(slip(1)).toEqual([4945, 1])
})

// Both resets bring the fee back to the lowest priority, but only the retry resets the slippage
// too.
test.each([
  ['a new fee', actionGetNetworkFee, 5],
  ['a retry', actionRetryTradeInfo, 1],
])('%s puts the priority back', (_, reset, slippage) => {
  const { dispatch, getState, trade } = open()
  dispatch(actionUpdatePriority({ priority: 'FASTEST' }))
  dispatch(actionUpdateSlippage({ slippage: 5 }))
  expect(totalFeeSelector(getState())()).toBe('0.1000001')
  dispatch(reset() as never)
  expect([totalFeeSelector(getState())(), trade().slippage]).toEqual(['0.0000001', slippage])
})

test('a failed load leaves the pools; closing the form leaves nothing', () => {
  const { dispatch, trade } = open()
  dispatch(actionChangeInputText('1'))
  // Undefined stands for pools that could not be loaded.
  dispatch(actionUpdatePairData(undefined))
  expect(trade().pairs).toHaveLength(2)
  dispatch(actionClearTradeData())
  // Comparing with the state of a new store catches any field that the clearing leaves behind.
  expect(trade()).toEqual(createAppStore().getState().trade)
})
