/*
 * Tests the two liquidity wrappers against a test store, with fake timers standing in for their
 * delays. The first group draws a stub through withLiquidity, calls the handlers it receives and
 * looks at its latest props. The table at the end mounts and unmounts a screen under
 * withInitLiquidity and reads what is left in the store.
 */
import { act, render } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { setToastHost } from '@/services/toast'
import { withLiquidity, type LiquidityProps } from '../components/liquidity/withLiquidity'
import { actionSetContributeID, liquiditySelector } from '../state/liquidity/liquiditySlice'
import { poolsApp } from '../testing/poolsApp'
import { withInitLiquidity } from './withInitLiquidity'

jest.mock('@/services/wallet/shadeDexV3')
jest.mock('@/components/modals/ProgressTxModal', () => () => null)
// Only payOnce is replaced, by one that sends straight away; the module's other exports stay real.
jest.mock('@/services/payOnce', () => ({
  ...jest.requireActual<object>('@/services/payOnce'),
  payOnce: (_payment: unknown, send: () => unknown) => send(),
}))
// Mounting a screen refreshes the home data, which these tests don't need.
jest.mock('../state/home/homeActions', () => ({ actionRefresh: () => async () => {} }))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())
/**
 * The async variant lets promises settle between timers, and act applies the state updates that
 * follow.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))

describe('the transactions', () => {
  const NEW_POOL = { fee: 100, tokenId1: 'aaa', tokenId2: 'usd', amount1: '1', amount2: '2', amp: 10000 }

  const start = async () => {
    const { app, client } = poolsApp([])
    const calls = { createContributeTxs: jest.fn(), createAndSendWithdrawLPFeeRequestTx: jest.fn() }
    // Never settles: the test only counts that the load was started.
    const getListShare = jest.fn(() => new Promise(() => {}))
    Object.assign(client, calls, { getListShare })
    // Draws nothing but records its props, so that props() gives those of the latest render.
    const drawn = jest.fn((_props: LiquidityProps) => null)
    const Screen = withLiquidity(drawn)
    await render(
      <Provider store={app}>
        <Screen />
      </Provider>,
    )
    return { ...calls, getListShare, props: () => drawn.mock.lastCall![0] }
  }

  test('a failure frees the button; a success clears its text and holds the button until the dialog is closed', async () => {
    const { props, createContributeTxs } = await start()
    const press = () =>
      act(async () => void props().onCreateNewPool({ ...NEW_POOL, nftID: 'stray' } as typeof NEW_POOL))
    createContributeTxs.mockRejectedValueOnce(new Error('The node is away.'))
    await press()
    expect(props()).toMatchObject({ error: 'The node is away.', loading: false })

    // The second of these presses must send nothing, as the first has already succeeded.
    await press()
    await press()
    // The dialog appears at 500 ms exactly: still hidden at 499, visible one later.
    await pass(499)
    expect(props()).toMatchObject({ error: '', loading: false, visible: false })
    await pass(1)
    expect(props().visible).toBe(true)
    await press()
    // Two calls for four presses: the failed one and the first success. The presses before and
    // after the dialog appeared were both held back.
    expect(createContributeTxs).toHaveBeenCalledTimes(2)
    expect(createContributeTxs.mock.lastCall).toStrictEqual([{ ...NEW_POOL, poolPairID: '' }])

    await act(async () => props().onCloseModal())
    await press()
    expect(createContributeTxs).toHaveBeenCalledTimes(3)
  })

  test('a failed withdrawal of rewards is a toast, and the portfolio is loaded all the same', async () => {
    const { props, createAndSendWithdrawLPFeeRequestTx, getListShare } = await start()
    const toasts: string[] = []
    setToastHost(({ message }) => void toasts.push(message))
    createAndSendWithdrawLPFeeRequestTx.mockRejectedValue(new Error('No rewards.'))
    await act(() => props().onCreateWithdrawFeeLP({ fee: 100, poolPairID: 'pool', nftID: 'own' }))
    await pass(500)
    // One toast, one load of the shares despite the failure, and no success dialog.
    expect([toasts, getListShare.mock.calls.length, props().visible]).toEqual([['No rewards.'], 1, false])
  })
})

// The first column also steers the test: the ifs below compare its wording, so change both
// together.
test.each([
  ['nothing follows', ''],
  ['a pool is chosen', 'pool'],
  ['another screen opens', 'pool'],
])('half a second after a screen was left and %s, the pool is "%s"', async (next, poolId) => {
  const { app } = poolsApp([])
  const Screen = withInitLiquidity(() => null)
  const choose = () => app.dispatch(actionSetContributeID({ poolId: 'pool', nftId: '' }))
  const open = () =>
    render(
      <Provider store={app}>
        <Screen />
      </Provider>,
    )
  // The pool is chosen before the screen opens, so there is something to clear. Choosing it again
  // after leaving, or mounting another screen, must each keep it past the 500 ms.
  choose()
  await (await open()).unmount()
  if (next === 'a pool is chosen') choose()
  if (next === 'another screen opens') await open()
  await pass(500)
  expect(liquiditySelector(app.getState()).contribute.poolId).toBe(poolId)
})
