/*
 * Checks how the Wi-Fi form treats the phone's current network and an early press on "Next". The
 * network is set before rendering, because the form reads it on mounting.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { fakeWifi } from '@/platform/testing/wifi'
import SetupWifi from './SetupWifi'

// The probe never settles, so a step that awaits it stays pending.
jest.mock('../api/connection', () => ({ apiProbeInternet: () => new Promise(() => {}) }))

const account = { name: 'QN-1', AccountName: 'QN-1', PaymentAddress: 'address-1', ValidatorKey: 'validator-1' }
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))

const open = async (network: string) => {
  fakeWifi.current = network
  await renderInScreen(
    <SetupWifi qrCode="QN-1" hotspotSSID="Node-1" account={account} onNext={jest.fn()} setStep={jest.fn()} />,
  )
  // Long enough for the name to be filled in, yet within the 700 ms in which a press without a
  // password is ignored.
  await wait(150)
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('an open network is taken, but not from a double tap on the step before', async () => {
  await open('Home')
  await fireEvent.press(screen.getByText('Next'))
  // Brings the clock past 1150 ms, so the second press counts.
  await wait(1000)
  await fireEvent.press(screen.getByText('Next'))
  await wait(100)
  expect(screen.getByText('Currently connected to: Home')).toBeTruthy()
})

test('the hotspot of the device is not offered as its home network', async () => {
  await open('Node-1')
  expect(screen.getByPlaceholderText('Wi-Fi name').props.value).toBe('')
})
