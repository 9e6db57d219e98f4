/*
 * Checks how the trade form loads balances: what amount it suggests, when a typed amount survives,
 * which late answers are dropped and what stays out of the state and the log. Every test opens its
 * own store, but the spy on `getBalance` is shared, so each test first sets its answers.
 */
import type { Wallet } from 'chain-sdk'
import { accountServices } from '@/services/wallet/accountServices'
import { createAppStore } from '@/store/testing/createAppStore'
import { later } from '@/utils/testing/later'
import { ALE, openTrade } from '../../testing/tradeStore'
import { actionLogTradeData } from './actionLogTradeData'
import { actionLoadInputBalance } from './balanceActions'
import { actionChangeInputText } from './formActions'
import { actionUpdateInputToken } from './tradeSlice'

const getBalance = jest.spyOn(accountServices, 'getBalance')
const load = (name = 'Anon') => {
  // The name serves as payment address too, so another name is another account in both respects.
  // Each call makes a new record, which shows that accounts are not compared as objects.
  const account = { name, PaymentAddress: name, PrivateKey: 'secret' }
  return actionLoadInputBalance({ account, wallet: {} as Wallet })
}

test.each([
  [3e6, '1', '3'],
  [5e5, '0.5', '0.5'],
  [0, '', '0'],
])('a balance of %d suggests "%s"', async (inputBalance, inputText, inputBalanceText) => {
  const { dispatch, trade } = openTrade(createAppStore())
  // The 77 for other coins shows that the QIV balance is asked for separately and not copied from
  // ALE's.
  getBalance.mockImplementation(async ({ tokenID }) => (tokenID === ALE.id ? inputBalance : 77))
  dispatch(actionUpdateInputToken(ALE))
  await dispatch(load())
  expect(trade()).toMatchObject({ inputBalance, inputText, inputBalanceText, qivBalance: 77 })
})

test('a typed amount outlasts a new record of the same account, but not another account', async () => {
  const { dispatch, trade } = openTrade(createAppStore())
  getBalance.mockResolvedValue(9e9)
  await dispatch(load())
  // Typing also produces an output, and that keeps the next load from suggesting an amount again.
  dispatch(actionChangeInputText('2.5'))
  await dispatch(load())
  expect(trade().inputText).toBe('2.5')
  await dispatch(load('Other'))
  expect(trade().inputText).toBe('1')
})

test.each([
  ['another account', load('Other'), 5],
  ['another coin', actionUpdateInputToken(ALE), null],
])('a balance that comes after the choice of %s is dropped', async (_, choose, shown) => {
  const { dispatch, trade } = openTrade(createAppStore())
  const late = later<number>()
  // Only the first request hangs; any later one gets 5 at once and so overtakes it.
  getBalance.mockReturnValueOnce(late.promise).mockResolvedValue(5)
  const first = dispatch(load())
  await Promise.resolve(dispatch(choose as never))
  late.give(9e9)
  await first
  expect(trade().inputBalance).toBe(shown)
})

test('neither the form nor its line in the log holds a key', async () => {
  const { dispatch, getState, trade } = openTrade(createAppStore())
  getBalance.mockResolvedValue(9e9)
  await dispatch(load())
  dispatch(actionLogTradeData())
  const { data } = getState().performance
  expect(data).toMatchObject([{ desc: { inputText: '1', outputValue: 4945, fee: '100 QIV', tradingFee: '0 QIV' } }])
  expect(JSON.stringify([data, trade()])).not.toContain('secret')
})
