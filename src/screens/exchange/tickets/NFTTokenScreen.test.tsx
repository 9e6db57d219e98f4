/*
 * Renders the tickets screen on the store of sharesApp and takes it through a failed load and a
 * retry.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { userMessages } from '@/errors/userMessages'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { sharesApp } from '../testing/sharesApp'
import NFTTokenScreen from './NFTTokenScreen'

jest.mock('@/services/wallet/shadeDexV3')

test('tickets that could not be loaded don’t pass for none, and another try shows them', async () => {
  jest.spyOn(userMessages, 'showError').mockImplementation()
  const { app, client } = sharesApp()
  // Only the first load fails. The retry gets the default answer of sharesApp, which holds the
  // ticket "free".
  client.getNFTTokenData.mockRejectedValueOnce(new Error('No network'))
  renderRoutes(app, { NFTToken: NFTTokenScreen }, { name: 'NFTToken' })
  fireEvent.press(await screen.findByText('Try again'))
  await screen.findByText('free')
  expect(screen.queryByText('Your tickets could not be loaded.')).toBeNull()
})
