/*
 * Runs the same three tests against the portfolio and the three liquidity histories, which share
 * their rules for loading a list per account. The set-up stores a first list, and each later load
 * is held open until the test hands it an answer or a failure. That lets the tests switch accounts
 * in mid-load and choose the order in which answers arrive.
 */
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { sleep } from '@/utils/async/wait'
import type { RootState } from '@/utils/store/state'
import { holdNext } from '../testing/poolsApp'
import { shareOf, sharesApp } from '../testing/sharesApp'
import {
  actionGetContributeHistories,
  actionGetRemoveLPHistories,
  actionGetWithdrawLPHistories,
} from './liquidity-history/liquidityHistoryActions'
import type { HistoryKind } from './liquidity-history/liquidityHistorySlice'
import { actionFetch } from './portfolio/portfolioActions'

// Jest hoists this call above the imports, so the actions get the mocked module when they are
// loaded.
jest.mock('@/services/wallet/shadeDexV3')
const toast = watchToasts()

/**
 * Both selectors give the same pair, the busy flag and then the list, so one set of expectations
 * fits every row of the table.
 */
const portfolio = ({ shadeDexV3: { portfolio } }: RootState) => [portfolio.isFetching, portfolio.data]
const history =
  (kind: HistoryKind) =>
  ({ shadeDexV3: { liquidityHistory } }: RootState) => [
    liquidityHistory[kind].isFetching,
    liquidityHistory[kind].histories,
  ]

const [old, fresh] = [[shareOf('old')], [shareOf('fresh')]]

describe.each([
  ['getListShare', actionFetch, portfolio],
  ['getContributeHistories', actionGetContributeHistories, history('contribute')],
  ['getRemoveLPHistories', actionGetRemoveLPHistories, history('removeLP')],
  ['getWithdrawFeeLPHistories', actionGetWithdrawLPHistories, history('withdrawFeeLP')],
] as const)('%s', (call, action, select) => {
  const setUp = async () => {
    const { app, client, signIn } = sharesApp()
    client[call].mockResolvedValue(old)
    // Counts as the first request and leaves the old list in the store for each test to start
    // from.
    await app.dispatch(action())
    /** Starts a load, and gives what ends it. */
    const load = async () => {
      const give = holdNext(client[call])
      const done = app.dispatch(action())
      // The request comes only after some awaited steps, so the load needs a turn to reach the
      // held call.
      await sleep(0)
      // Releases the held request, then returns the promise of the whole load, so awaiting it also
      // covers the store updates.
      return (answer: unknown) => (give(answer), done)
    }
    return { app, asked: client[call], signIn, load, shown: () => select(app.getState()) }
  }

  test('one load runs at a time, and a failed one leaves the list', async () => {
    const { app, asked, load, shown } = await setUp()
    const end = await load()
    await app.dispatch(action())
    // The set-up and the held load make two. The dispatch in between returned without asking.
    expect(asked).toHaveBeenCalledTimes(2)
    expect(shown()).toEqual([true, old])
    await end(Promise.reject(new Error('Down.')))
    expect(shown()).toEqual([false, old])
    expect(toast).toHaveBeenCalledTimes(1)
  })

  test('another account starts empty, and gets neither the answer nor the failure of the one before', async () => {
    const { signIn, load, shown } = await setUp()
    const endFirst = await load()
    signIn('Second')
    const endSecond = await load()
    signIn('Anon')
    const endThird = await load()
    await endFirst(old)
    await endSecond(Promise.reject(new Error('Down.')))
    // The first two loads have ended, yet the third is still busy and its list is empty: neither
    // the old answer nor the failure touched it.
    expect(shown()).toEqual([true, []])
    await endThird(fresh)
    expect(shown()).toEqual([false, fresh])
    expect(toast).not.toHaveBeenCalled()
  })

  test('a dropped answer ends the busy mark when no other load will', async () => {
    const { signIn, load, shown } = await setUp()
    const end = await load()
    // No load follows for the new account, so the held one is still the latest and must clear the
    // flag itself, though its answer is no longer wanted.
    signIn('Second')
    await end(fresh)
    expect(shown()).toEqual([false, old])
  })
})
