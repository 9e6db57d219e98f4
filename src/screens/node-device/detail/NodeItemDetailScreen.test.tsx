/*
 * Checks which buttons, states and links the node details screen offers for a given node. `open`
 * fills a real node reducer with one device and renders the screen, and `offered` reads the known
 * words back in the order they are drawn. The later tests change the store or press a button after
 * that, and compare the words again.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { combineReducers, legacy_createStore } from 'redux'
import { MaybeSentError } from 'chain-sdk'
import { QIV } from '@/constants/coins'
import {
  actionUpdateAccessRefreshToken,
  actionUpdateLoadedNode,
  nodeReducer,
  updateListNodeDevice,
  updateWithdrawTxs,
} from '@/screens/node/state/nodeSlice'
import type { App } from '@/screens/wallet/testing/app'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { Device, type MinerInfo } from '@/services/node/Device'
import NodeItemDetailScreen from './NodeItemDetailScreen'

// `advanceTimersByTimeAsync` below works on fake timers only.
jest.useFakeTimers()

jest.mock('@/screens/node/components/StakingServiceLink', () => () => null)
// The navigator warns of callbacks among parameters.
jest.spyOn(console, 'warn').mockImplementation(() => {})

/**
 * Anchored at both ends, so help texts and links that merely contain such a word are not picked
 * up.
 */
const WORDS =
  /^(Import a keychain|Withdraw.*|Stake( required)?|Offline|Unstaking|Creating|Waiting|Slashed|Unstake this Node|Change Wi-Fi|Update firmware)$/
/**
 * A balance above 0 is what makes the screen show its withdraw button.
 */
const rewarded = { allRewards: [{ ...QIV, balance: 5, displayBalance: 5e-9 }] }
const staked = { status: 'waiting', isAutoStake: true } as const
const funded = { Status: 2, isDrawable: true, ...rewarded }

/**
 * `miner` is spread last, so a case can override the defaults, as `account: null` or `rewards: {}`
 * do. `params` can replace the product id in the same way.
 */
const open = (product_type: string, miner: MinerInfo, params = {}) => {
  const account = { AccountName: 'Anon', PaymentAddress: 'pay' }
  const minerInfo = { account, ipAddress: '10.0.0.5', rewards: { [QIV.id]: 0 }, ...miner }
  const app = legacy_createStore(combineReducers({ node: nodeReducer })) as unknown as App
  app.dispatch(updateListNodeDevice({ listDevice: [Device.getInstance({ product_id: 'a', product_type, minerInfo })] }))
  app.dispatch(actionUpdateLoadedNode({ a: true }))
  // The firmware update is offered only when both tokens are there.
  app.dispatch(actionUpdateAccessRefreshToken({ accessToken: 'a', refreshToken: 'r' }))
  const route = { name: 'NodeItemDetail', params: { productId: 'a', ...params } }
  renderRoutes(app, { NodeItemDetail: NodeItemDetailScreen }, route)
  return app
}
const offered = () =>
  screen
    .getAllByText(WORDS)
    .map(text => text.props['children'])
    .join(', ')

// Each row holds the product type, the miner's data, the expected words and extra route
// parameters. The withdrawal map is keyed by payment address, so `{ pay: 'tx' }` hits the account
// made in `open`. With the id `gone` the list has no match: the empty node stands in, and the
// staked data has no effect.
test.each<[string, MinerInfo, string, object?]>([
  ['VIRTUAL', { account: null }, 'Import a keychain'],
  ['VIRTUAL', {}, 'Stake required'],
  ['VIRTUAL', rewarded, 'Withdraw, Stake'],
  ['VIRTUAL', { ...staked, ...rewarded }, 'Withdraw rewards, Waiting, Unstake this Node'],
  ['VIRTUAL', rewarded, 'Withdrawing..., Stake', { withdrawTxs: { pay: 'tx' } }],
  ['VIRTUAL', { ...staked, status: 'committee', slashing: { isSlash: true } }, 'Slashed, Creating, Unstake this Node'],
  ['VIRTUAL', { ...staked, unstakeTx: 'tx' }, 'Unstaking'],
  ['VIRTUAL', staked, 'Import a keychain', { productId: 'gone', onImport: 'text' }],
  ['MINER', { ...funded, isOnline: 0 }, 'Withdraw rewards, Offline, Unstake this Node, Change Wi-Fi'],
  ['MINER', { ...funded, isDrawable: false }, 'Withdrawing rewards..., Waiting, Unstake this Node, Change Wi-Fi'],
  ['MINER', { ...funded, pendingUnstake: true }, 'Unstaking, Change Wi-Fi'],
  ['MINER', { firmware: '1', latestFirmware: '2' }, 'Waiting, Change Wi-Fi, Update firmware'],
])('%s %# offers what fits it', (...[type, miner, words, params]) => {
  open(type, miner, params)
  expect(offered()).toBe(words)
})

test('a node of which nobody has told may be staked and earn: it shows no 0 and offers no stake', () => {
  open('VIRTUAL', { rewards: {} })
  screen.getByText(/could not be loaded/)
  // The match is case-sensitive, so the notice's own "stake" does not count.
  expect(screen.queryAllByText(/QIV|Stake/)).toEqual([])
})

test('a withdrawal that leaves while the screen is open turns its button off', () => {
  // The map from the route stays empty here: the change has to arrive through the store.
  const app = open('VIRTUAL', rewarded, { withdrawTxs: {} })
  act(() => void app.dispatch(updateWithdrawTxs({ pay: 'tx' })))
  expect(offered()).toBe('Withdrawing..., Stake')
})

test.each([
  ['a success', () => Promise.resolve()],
  ['a lost answer', () => Promise.reject(new MaybeSentError(''))],
])('withdrawing is offered again after a failure, and not after %s', async (_name, second) => {
  // The first press fails with a plain error; the presses after it run `second`.
  const onWithdraw = jest.fn(second).mockRejectedValueOnce(new Error('No.'))
  open('VIRTUAL', rewarded, { onWithdraw })
  // The first round must bring the button back, or the second would find no text that is exactly
  // "Withdraw". After the second it stays off, also for `MaybeSentError`, since that withdrawal
  // may have gone out.
  for (const then of ['Withdraw, Stake', 'Withdrawing..., Stake']) {
    fireEvent.press(screen.getByText('Withdraw'))
    await act(() => jest.advanceTimersByTimeAsync(50))
    expect(offered()).toBe(then)
  }
})
