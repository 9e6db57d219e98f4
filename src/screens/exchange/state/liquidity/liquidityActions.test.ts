/*
 * Drives the contribute, new pool and remove flows by dispatching their actions to the store of a
 * test app, then reads the results through the flows' selectors. `start` replaces the client's
 * calls with stubs, loads the pools and collects the toasts, so each test begins with known pools.
 * Time is faked, because the rate check waits for a pause in typing. The expected numbers follow
 * from the coins' decimals: one AAA or CCC is 1e9 base units and one USD is 1e6.
 */
import { change } from '@/components/form/state/formSlice'
import { QIV_ID } from '@/constants/tokenIds'
import { setToastHost } from '@/services/toast'
import { holdNext, poolOf, poolsApp } from '../../testing/poolsApp'
import { actionFetchPools } from '../pools/poolsActions'
import { actionFetchedListPools } from '../pools/poolsSlice'
import { actionFetched, actionSetShareDetail } from '../portfolio/portfolioSlice'
import { actionChangeInputContribute, actionChangeOutputContribute, actionInitContribute } from './contributeActions'
import { contributeSelector } from './contributeSelectors'
import {
  actionInitCreatePool,
  actionUpdateCreatePoolInputToken,
  actionUpdateCreatePoolOutputToken,
} from './createPoolActions'
import { createPoolSelector } from './createPoolSelectors'
import {
  actionSetContributeID,
  actionSetCreatePoolToken,
  actionSetRateCreatePool,
  actionSetRemovePoolToken,
  actionSetRemoveShareID,
} from './liquiditySlice'
import { actionCheckCreatePoolRate } from './rateCheck'
import { actionChangeInputRemovePool, actionChangePercentRemovePool, actionMaxRemovePool } from './removePoolActions'
import { contributionSelector, removalSelector } from './requestSelectors'

jest.mock('@/services/wallet/shadeDexV3')
// Only the loading of balances is replaced by an action that does nothing; the other flow actions
// stay real, as the amounts are written through them.
jest.mock('./flowActions', () => ({ ...jest.requireActual('./flowActions'), actionGetBalance: () => () => {} }))

/**
 * There is no pool of QIV with USD or BBB, and none with CCC. The choices of coins for a new pool
 * below rest on these gaps.
 */
const POOLS = [poolOf('aaa', 'usd', { token2Value: 1e6 }), poolOf('bbb', 'usd'), poolOf('aaa', QIV_ID)]
/**
 * The share is the whole pool, 10 of 10, so its largest amounts are all the coins that the pool
 * holds.
 */
const SHARE = { poolId: 'aaa-usd', tokenId1: 'aaa', tokenId2: 'usd', nftId: 'own', share: 10, totalShare: 10 }

const start = async () => {
  const { app, client } = poolsApp(POOLS)
  const calls = {
    getListPoolsDetail: jest.fn(async (ids: string[]) => POOLS.filter(({ poolId }) => ids.includes(poolId))),
    getOTAKey: async () => 'key',
    getNFTTokenData: async () => ({ nftToken: 'free', list: [{ nftToken: 'own', realAmount: 1 }] }),
    rpcTradeService: { apiCheckRate: jest.fn().mockResolvedValue({ rate: 2, maxAmp: 0.5 }) },
  }
  // The stubs must be in place before the first dispatch that may call the client.
  Object.assign(client, calls)
  await app.dispatch(actionFetchPools())
  const toasts: string[] = []
  setToastHost(({ message }) => void toasts.push(message))
  const { dispatch, getState } = app
  return {
    dispatch,
    getState,
    toasts,
    getListPools: client.getListPools,
    ...calls,
    ...calls.rpcTradeService,
    texts: (form: string) => Object.values(getState().form[form]!.values),
    newPool: () => createPoolSelector.createPoolSelector(getState()),
    // Puts the pool's details and the share straight into the store, so that no portfolio has to
    // be loaded.
    holdShare: () => {
      dispatch(actionSetShareDetail(POOLS))
      dispatch(actionFetched([{ ...SHARE, rewards: {}, withdrawable: false, withdrawing: false }]))
    },
  }
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

describe('contributing', () => {
  test("each amount writes the other at the pool's ratio, and the share's own ticket is taken", async () => {
    const { dispatch, getState, texts, holdShare } = await start()
    dispatch(actionSetContributeID({ poolId: 'aaa-usd', nftId: '' }))
    await dispatch(actionInitContribute())
    dispatch(actionChangeInputContribute(''))
    expect(texts('FORM_CONTRIBUTE')).toEqual(['', ''])
    // The pool holds two AAA for one USD, so 3 AAA call for 1.5 USD.
    dispatch(actionChangeInputContribute('3'))
    expect(texts('FORM_CONTRIBUTE')).toEqual(['3', '1.5'])
    // Typing the second amount works backwards: 0.5 USD call for 1 AAA, hence 1000000000 and
    // 500000 base units in the request.
    dispatch(actionChangeOutputContribute('0.5'))
    expect(contributionSelector(getState())).toEqual({
      fee: 100,
      tokenId1: 'aaa',
      tokenId2: 'usd',
      amount1: '1000000000',
      amount2: '500000',
      poolPairID: 'aaa-usd',
      amp: 20000,
      nftID: 'free',
    })
    // Without a share in this pool the request took the free ticket. Once the share is known, its
    // ticket replaces that one, although the record's `nftId` is still empty.
    holdShare()
    expect(contributionSelector(getState()).nftID).toBe('own')
  })

  test('nothing of the pool chosen before, loaded or late, passes for the new one', async () => {
    const { dispatch, getState, getListPoolsDetail } = await start()
    const shownCoin = () => contributeSelector.tokenSelector(getState()).inputToken?.tokenId
    dispatch(actionSetContributeID({ poolId: 'aaa-usd', nftId: '' }))
    await dispatch(actionInitContribute())
    // The next answer is held back, so that it can arrive after another pool has been chosen.
    const answerLate = holdNext(getListPoolsDetail)
    const late = dispatch(actionInitContribute())
    await dispatch(actionInitContribute())
    await jest.advanceTimersByTimeAsync(0)
    // Three starts have led to two requests: repeating the start for the same pool while its
    // answer is awaited asks for nothing more.
    expect(getListPoolsDetail).toHaveBeenCalledTimes(2)

    dispatch(actionSetContributeID({ poolId: 'bbb-usd', nftId: '' }))
    // Choosing a pool changes only the ids in the record and leaves the former pool's data there,
    // so the selector itself must refuse data of another pool.
    expect(shownCoin()).toBeUndefined()
    await dispatch(actionInitContribute())
    // The held answer for AAA and USD arrives last and must not replace BBB.
    answerLate([POOLS[0]])
    await late
    expect(shownCoin()).toBe('bbb')
  })
})

describe('a new pool', () => {
  const withAmounts = async (input: string, output: string) => {
    const app = await start()
    app.dispatch(actionSetCreatePoolToken({ inputToken: 'ccc', outputToken: 'usd' }))
    app.dispatch(change('FORM_CREATE_POOL', 'inputToken', input))
    app.dispatch(change('FORM_CREATE_POOL', 'outputToken', output))
    return app
  }

  // Picking the coin of the other side swaps the two. QIV has no pool with USD, so USD stays. AAA
  // already has one with USD, so the second coin moves on to BBB.
  test.each([
    ['usd', ['usd', 'ccc']],
    [QIV_ID, [QIV_ID, 'usd']],
    ['aaa', ['aaa', 'bbb']],
  ])('of CCC and USD, picking %s first gives %j and forgets the amplifier', async (id, [inputToken, outputToken]) => {
    const { dispatch, newPool } = await withAmounts('', '')
    dispatch(actionSetRateCreatePool({ rate: 2, amp: 5000 }))
    await dispatch(actionUpdateCreatePoolInputToken(id))
    expect(newPool()).toMatchObject({ inputToken, outputToken, amp: undefined, rate: undefined, isFetching: false })
  })

  // AAA is passed over because its pool with QIV exists, which leaves BBB.
  test('starts with QIV and the first coin that has no pool with it', async () => {
    const { dispatch, newPool } = await start()
    await dispatch(actionInitCreatePool())
    expect(newPool()).toMatchObject({ inputToken: QIV_ID, outputToken: 'bbb' })
  })

  test('offers no pair until it knows which pools exist', async () => {
    const { dispatch, newPool, getListPools, toasts } = await start()
    // Empties the list that `start` has loaded, so the flow must ask for the pools again, and that
    // request fails once.
    dispatch(actionFetchedListPools([]))
    getListPools.mockRejectedValueOnce(new Error('Away.'))
    await dispatch(actionInitCreatePool())
    expect([newPool().outputToken, newPool().isFetching, toasts.length]).toEqual([undefined, false, 1])
    await dispatch(actionInitCreatePool())
    expect(newPool()).toMatchObject({ inputToken: QIV_ID, outputToken: 'bbb' })
  })

  // The offer is the input times the rate, given only when the typed output differs. 1 at rate 2
  // makes 2, so 2.5 is answered with 2. In the last row 0.00123456789 is cut to USD's six
  // decimals, 0.001234, which equals what was typed.
  test.each([
    [2, '1', '2', undefined],
    [2, '1', '2.5', '2'],
    [2, '', '', '0'],
    [undefined, '1', '9', undefined],
    [0.123456789, '0.01', '0.001234', undefined],
  ])('at the rate %s, for "%s" and "%s" the warning offers %s', async (rate, input, output, offer) => {
    const { dispatch, getState } = await withAmounts(input, output)
    dispatch(actionSetRateCreatePool({ rate, amp: 1 }))
    expect(createPoolSelector.ampValueSelector(getState()).estOutputStr).toBe(offer)
  })

  test('only the last check counts and ends the typing', async () => {
    const { dispatch, newPool, apiCheckRate } = await withAmounts('1', '2')
    const answerLate = holdNext(apiCheckRate)
    dispatch(actionCheckCreatePoolRate())
    dispatch(actionCheckCreatePoolRate())
    await jest.advanceTimersByTimeAsync(1000)
    // Two checks within the pause make one call, with 1 CCC and 2 USD in base units.
    expect(apiCheckRate.mock.calls).toEqual([[{ token1: 'ccc', token2: 'usd', amount1: 1e9, amount2: 2e6 }]])

    await dispatch(actionUpdateCreatePoolOutputToken('aaa'))
    dispatch(actionCheckCreatePoolRate())
    // This answer belongs to the earlier question. It may neither set its rate of 9 nor end the
    // typing that the newer question has begun.
    answerLate({ rate: 9, maxAmp: 9 })
    await jest.advanceTimersByTimeAsync(999)
    expect(newPool()).toMatchObject({ amp: undefined, isTyping: true })
    // The last millisecond completes the new pause of 1000. The stub then answers with a `maxAmp`
    // of 0.5, which is stored as 5000.
    await jest.advanceTimersByTimeAsync(1)
    expect(newPool()).toMatchObject({ rate: 2, amp: 5000, isTyping: false })
  })

  // An answer without an amplifier is passed over in silence while the user types, and shown as a
  // failure only when a press depends on it.
  test.each([
    [false, 0],
    [true, 1],
  ])('an empty answer ends the typing; with a press waiting (%s) it shows %d toast', async (isRequired, count) => {
    const { dispatch, newPool, apiCheckRate, toasts } = await withAmounts('1', '2')
    apiCheckRate.mockResolvedValue(undefined)
    dispatch(actionCheckCreatePoolRate({ isRequired }))
    await jest.advanceTimersByTimeAsync(1000)
    expect([newPool().isTyping, toasts.length]).toEqual([false, count])
  })
})

test('a share of 2 AAA and 1 USD is removed by typing, by percent or whole', async () => {
  const { dispatch, getState, texts, holdShare } = await start()
  holdShare()
  dispatch(actionSetRemovePoolToken({ inputToken: 'aaa', outputToken: 'usd' }))
  dispatch(actionSetRemoveShareID('own-aaa-usd'))
  const after = (action: ReturnType<typeof actionMaxRemovePool>) => {
    dispatch(action)
    return [...texts('FORM_REMOVE_POOL'), removalSelector(getState()).shareAmount]
  }
  expect(after(actionChangeInputRemovePool('0.5'))).toEqual(['0.5', '0.25', 3])
  expect(after(actionChangePercentRemovePool(50))).toEqual(['1', '0.5', 5])
  expect(after(actionMaxRemovePool())).toEqual(['2', '1', 10])
})
