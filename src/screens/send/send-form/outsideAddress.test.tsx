/*
 * Checks how the send screen treats an outside address while the coin lists are missing. It
 * renders the real screen on a real store with the network calls mocked, lets the lists fail, and
 * then lets a retry succeed.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { QIV_ID } from '@/constants/tokenIds'
import { coinServiceClient } from '@/screens/coins/api/coinServiceClient'
import { setListRead } from '@/screens/coins/state/tokenCreators'
import { openAccount } from '@/screens/coins/testing/coinStore'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { accountServices } from '@/services/wallet/accountServices'
import { createAppStore } from '@/store/testing/createAppStore'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import SendScreen from './SendScreen'

jest.useFakeTimers()
/**
 * Moves the fake clock inside `act` and lets pending promises settle, so that the screen has
 * rendered their results before the next check.
 */
const pass = (time = 300) => act(() => jest.advanceTimersByTimeAsync(time))

test('without the list of coins an outside address of QIV is unclear, and another try clears it', async () => {
  const get = jest.spyOn(coinServiceClient, 'get').mockRejectedValue(new Error('offline'))
  jest.spyOn(accountServices, 'getBalance').mockResolvedValue(5e9)
  jest.spyOn(console, 'debug').mockImplementation(() => {})
  const app = createAppStore()
  openAccount(app, 5e9)
  // Marks both lists as already failed, so the test starts from the failure without waiting for a
  // request.
  for (const list of ['shadeTokens', 'internalTokens'] as const) app.dispatch(setListRead(list, 'failed'))
  app.dispatch(setSelectedPrivacy(QIV_ID))
  await renderRoutes(app, { Send: SendScreen }, { name: 'Send' })
  await pass()
  expect(screen.queryByText(/could not be loaded/)).toBeNull()

  // The address is typed and then left, as a user would do, before the check is read.
  await fireEvent.changeText(screen.getByLabelText('address-input'), '0x00000000000000000000000000000000000000aa')
  await fireEvent(screen.getByLabelText('address-input'), 'blur')
  await pass()
  screen.getByText('This address can’t be checked yet.')

  // From here the request succeeds, with QIV as the only coin in the list. That is enough for the
  // retry to recognise the address as an exit.
  get.mockResolvedValue([{ TokenID: QIV_ID, Name: 'Privacy', Symbol: 'QIV', ShadeSymbol: 'QIV' }])
  await fireEvent.press(screen.getByText('Try again'))
  await pass()
  screen.getByText('You are exiting Quorlan and going public.')
  expect(screen.queryByText(/could not be loaded/)).toBeNull()
})
