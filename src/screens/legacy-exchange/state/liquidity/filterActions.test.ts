/*
 * Tests how the liquidity state is filled and kept consistent when a tab opens, a coin is chosen
 * or an amount is typed. The tests dispatch actions on a fresh store and read the current tab's
 * record back through `input`. Balances and pools come from mocked account services, whose answers
 * can be held back to make requests overlap. The expected amounts rest on the test store's pools,
 * where two QIV go with one USD.
 */
import { openAccount } from '@/screens/coins/testing/coinStore'
import { accountServices } from '@/services/wallet/accountServices'
import { btc, createLiquidityStore, pools, qiv, usd, whole } from '../../testing/liquidityStore'
import { actionChangeInputText, actionChangeOutputText } from './amountActions'
import { actionChangeOutputToken, actionFetchData, actionFilterOutput } from './filterActions'
import { mergeInputSelector } from './liquiditySelectors'
import { actionChangeTab, actionUpdateFieldValue } from './liquiditySlice'
import { shareToRemove } from './shareMath'

jest.mock('@/services/wallet/accountServices', () => ({
  accountServices: { getBalance: jest.fn(), getPairs: jest.fn() },
}))
const { getBalance, getPairs } = jest.mocked(accountServices)

let store: ReturnType<typeof createLiquidityStore>
const input = () => mergeInputSelector(store.getState())
/**
 * Waits for a timer turn, by when the promise chains of mocked answers have run. Needed after
 * `actionChangeOutputToken`, which resolves before the filter it starts has ended.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))
const holdNextBalance = () => {
  let answer = (_balance: number) => {}
  getBalance.mockImplementationOnce(() => new Promise(resolve => (answer = resolve)))
  // Reads `answer` at the time of the call, because the real resolver is put there once
  // `getBalance` has been called.
  return (balance: number) => answer(balance)
}

beforeEach(() => {
  store = createLiquidityStore()
  getBalance.mockReset().mockImplementation(({ tokenID }) => Promise.resolve(tokenID === qiv.id ? 50e9 : 8e6))
})

test('a contribution keeps the pool’s price from either side, and a new pool has none', async () => {
  await store.dispatch(actionFilterOutput())
  expect(input()).toMatchObject({ outputList: [usd, btc, whole], outputToken: usd, outputText: '0.5' })
  expect(input()).toMatchObject({ inputBalance: 50e9, outputBalance: 8e6 })
  await store.dispatch(actionChangeOutputText({ newOutputText: '3' }))
  expect(input()).toMatchObject({ inputText: '6', inputValue: 6e9, outputValue: 3e6 })
  await store.dispatch(actionChangeInputText({ newInputText: '' }))
  expect(input()).toMatchObject({ inputValue: 0, outputText: '0' })

  await store.dispatch(actionChangeOutputToken({ newOutputToken: whole }))
  await settled()
  // Without a pool neither amount sets the other, so the 7 stays when 2 is typed next.
  await store.dispatch(actionChangeOutputText({ newOutputText: '7' }))
  await store.dispatch(actionChangeInputText({ newInputText: '2' }))
  expect(input()).toMatchObject({ pair: undefined, inputValue: 2e9, outputValue: 7 })
  // A number fails the check for text inside the promise, so the action rejects and doesn't throw.
  await expect(store.dispatch(actionChangeInputText({ newInputText: 2 as never }))).rejects.toThrow('newInputText')
})

test('a removal takes the share of the pool that ends up chosen, and all of one coin is all of it', async () => {
  store.dispatch(actionChangeTab({ tabName: 'Remove' }))
  // Starts on a coin that the filter replaces with USD; the share must then be that of USD's pool.
  store.dispatch(actionUpdateFieldValue({ name: 'removePool', outputToken: whole }))
  await store.dispatch(actionFilterOutput())
  expect(input()).toMatchObject({ outputToken: usd, share: 3000, totalShare: 9000, maxInputShare: 333_333_333_334 })

  // 100 of the 333.33 QIV is 900 of the 3000 shares in proportion, and the expected count is one
  // above that.
  await store.dispatch(actionChangeInputText({ newInputText: '100' }))
  expect([input().outputValue, shareToRemove(input())]).toEqual([50e6, 901])
  // This is `maxInputShare` as text, so the whole 3000 goes with no remainder from rounding. The
  // same holds from the other side, where 166.666667 gives back that maximum.
  await store.dispatch(actionChangeInputText({ newInputText: '333.333333334' }))
  expect([input().outputValue, shareToRemove(input())]).toEqual([166_666_667, 3000])
  await store.dispatch(actionChangeOutputText({ newOutputText: '166.666667' }))
  expect(input().inputValue).toBe(333_333_333_334)
})

// The coin chosen before the filter, the one after it, and the earnings in the latter's pool. BTC
// stays, while no coin or `whole` becomes USD.
test.each([
  [undefined, usd, 7e9],
  [btc, btc, 2e9],
  [whole, usd, 7e9],
])('a withdrawal offers what was earned in the pool that ends up chosen (%#)', async (before, outputToken, share) => {
  store.dispatch(actionChangeTab({ tabName: 'Withdraw' }))
  store.dispatch(actionUpdateFieldValue({ name: 'withDraw', outputToken: before, withdrawFeeText: '5' }))
  await store.dispatch(actionFilterOutput())
  expect(input()).toMatchObject({ inputToken: qiv, outputToken, share, withdrawFeeText: '1', withdrawFeeValue: 1e9 })
})

test('an overtaken filter neither writes nor ends the wait, and what was typed meanwhile stays', async () => {
  const answerOld = holdNextBalance()
  const old = store.dispatch(actionFilterOutput())
  // Set after the old filter has asked for its balance, so this hold catches the new filter's
  // request.
  const answerNew = holdNextBalance()
  await store.dispatch(actionChangeOutputToken({ newOutputToken: btc }))
  await store.dispatch(actionChangeInputText({ newInputText: '20' }))
  answerOld(1)
  await old
  expect([input().outputToken, store.getState().liquidity.isFiltering]).toEqual([btc, true])
  answerNew(2)
  await settled()
  expect(input()).toMatchObject({ inputBalance: 2, inputText: '20', outputText: '0.1' })
  expect(store.getState().liquidity.isFiltering).toBe(false)
})

test('a filter that fails, or whose account was left, changes nothing', async () => {
  const before = store.getState().liquidity
  getBalance.mockRejectedValueOnce(new Error('down'))
  await store.dispatch(actionFilterOutput())
  const filtering = store.dispatch(actionFilterOutput())
  openAccount(store, 0, 'another')
  await filtering
  expect(store.getState().liquidity).toEqual(before)
})

test('the pools load once at a time, anew for an account chosen meanwhile, and a failure ends the wait', async () => {
  // Two loads at once and a change of account make two calls in all, and the second answer,
  // without pairs of the user, is the one that must remain.
  getPairs.mockResolvedValueOnce(pools).mockResolvedValueOnce({ ...pools, userPairs: [] })
  const loads = [store.dispatch(actionFetchData()), store.dispatch(actionFetchData())]
  openAccount(store, 0, 'another')
  await Promise.all(loads)
  expect(getPairs).toHaveBeenCalledTimes(2)
  expect(store.getState().liquidity.sdxState.userPairs).toEqual([])

  // Unlike a failed filter, a failed load rejects to its caller, but `isLoading` is still put
  // back.
  getPairs.mockRejectedValueOnce(new Error('down'))
  await expect(store.dispatch(actionFetchData())).rejects.toThrow('down')
  expect(store.getState().liquidity.isLoading).toBe(false)
})
