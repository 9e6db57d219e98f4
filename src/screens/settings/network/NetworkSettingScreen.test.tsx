/*
 * Plays one sequence of taps on the network screen, to check the tap count per row, the barred
 * local network and the limit of one switch.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import * as restart from '@/platform/restart'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { Server } from '@/services/wallet/Server'
import { isDebug } from '@/startConfig'
import { createAppStore } from '@/store/testing/createAppStore'
import NetworkSettingScreen from './NetworkSettingScreen'

const tap = (name: string, times = 1) => {
  for (let i = 0; i < times; i++) fireEvent.press(screen.getByText(name))
}

test('seven taps on one row allow one switch, and never to the local node', async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  const restartApp = jest.spyOn(restart, 'restartApp').mockImplementation()
  renderRoutes(createAppStore(), { NetworkSetting: NetworkSettingScreen }, { name: 'NetworkSetting' })
  await screen.findByText('Mainnet')
  // Twelve taps, but six on each row: the counts must not add up.
  tap('Beta', 6)
  tap('Local', 6)
  expect(isDebug()).toBe(false)
  tap('Beta')
  expect(isDebug()).toBe(true)
  // These are the 7th and 8th taps on this row; the 8th would switch if the id weren't barred.
  tap('Local', 2)
  tap('Testnet')
  // Comes while the switch to Testnet is under way and must be dropped.
  tap('Portal')
  await waitFor(() => expect(restartApp).toHaveBeenCalledTimes(1))
  expect((await Server.getDefault()).id).toBe('testnet')
})
