/*
 * Checks when the confirmation screen offers its button. Each case opens the screen on top of a
 * `Stake` route with parameters that differ in one point from a valid provision.
 */
import { act, screen } from '@testing-library/react-native'
import { stakingApp } from '@/screens/exchange/testing/stakingApp'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import ProvideConfirmScreen from './ProvideConfirmScreen'

jest.mock('@/services/wallet/shadeDexV3')

/**
 * The minimum of 5e9 equals the value that `open` passes, so the unchanged case sits exactly on
 * the limit.
 */
const COIN = { id: 'aaa', symbol: 'AAA', shadeDecimals: 9, locked: false, termID: 1, min: 5e9, masterAddress: 'pool' }

const open = (change = {}) => {
  const staking = stakingApp()
  const params = { coin: COIN, value: 5e9, fee: 100, isQiv: false, ...change }
  const routes = { Stake: null, PoolV2ProvideConfirm: ProvideConfirmScreen }
  renderRoutes(staking.app, routes, { name: 'Stake' }, { name: 'PoolV2ProvideConfirm', params })
  return staking
}
const isOffered = () => !!screen.queryByText('Confirm')

// In the third case 5e9 less the fee of 100 leaves 4,999,999,900, which is below the minimum.
test.each([
  ['the least that the pool credits', {}, true],
  ['less', { value: 4e9 }, false],
  ['what the fee takes below that', { payOnOrigin: true }, false],
  ['a term that a push message has laid over it', { selectedTerm: 'text' }, false],
])('only what the pool would credit can be confirmed: %s', (_, change, expected) => {
  open(change)
  expect(isOffered()).toBe(expected)
})

test('an account that was chosen meanwhile does not pay', async () => {
  const { signIn } = open()
  // The asynchronous `act` lets the effects of the account change settle before the screen is
  // queried.
  await act(async () => void signIn('Other'))
  expect(isOffered()).toBe(false)
  screen.getByText('Stake')
})
