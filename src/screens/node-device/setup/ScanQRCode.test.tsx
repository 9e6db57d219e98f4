/*
 * Scans codes through a fake scanner host and checks which device reaches `onNext`. The code's
 * text selects the behaviour of the mocked service: some are refused, one throws, one has no
 * hotspot name and the others pass. Fake timers carry each scan past the pauses in `ScanQRCode`.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { setScannerHost } from '@/components/scanner/openQrScanner'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { NodeApi } from '@/screens/node/api/NodeApi'
import ScanQRCode from './ScanQRCode'

jest.mock('../state/actionGetNodeAccount', () => ({
  // The account of "slow" is still being made when the next code is scanned.
  actionGetNodeAccount: (name: string) => () =>
    new Promise(done => setTimeout(() => done({ name }), name === 'slow' ? 5000 : 0)),
}))

const onNext = jest.fn()
const check = jest.spyOn(NodeApi, 'qrCodeCheck')
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))

const scan = async (code: string) => {
  // This host reads the code as soon as it is opened, so the press alone completes a scan.
  setScannerHost({ open: read => read(code), close: () => {} })
  await fireEvent.press(screen.getByText('Tap to scan'))
  await wait(1)
  await wait(200)
  // The waits add up to 1201 ms: more than the pauses of 100 and 200 ms, less than the 5000 ms of
  // the "slow" account.
  await wait(1000)
}

const pressNext = async () => {
  await fireEvent.press(screen.getByText('Next'))
  await wait(100)
}

beforeEach(async () => {
  jest.useFakeTimers()
  // The mock is shared by the tests, so calls from the one before have to go.
  onNext.mockClear()
  check.mockImplementation(async ({ QRCode }) => {
    if (QRCode === 'silent') throw new Error('No answer')
    // A code outside this table gives `undefined` and is accepted; `false` has to stay distinct
    // from that, as it stands for a refusal without a reason.
    const refusal = { unknown: 'Unfamiliar', refused: false }[QRCode!]
    return refusal === undefined ? { status: 1, data: true } : { status: 0, data: refusal }
  })
  jest.spyOn(NodeApi, 'qrCodeCheckGetWifi').mockImplementation(async ({ QRCode }) => ({
    status: 1,
    data: { WifiName: QRCode === 'bare' ? '' : `Node-${QRCode}` },
  }))
  await renderInScreen(<ScanQRCode onNext={onNext} />)
})
afterEach(() => jest.useRealTimers())

test.each([
  ['', 'Please scan QR code to get a verification code'],
  ['  ', 'QR-Code is empty'],
  ['unknown', 'Unfamiliar'],
  ['refused', 'QR-Code is invalid. Please try again'],
  ['silent', 'The code could not be confirmed. Please check your connection and scan it again.'],
  ['bare', 'Can not get your hotspot ssid with qr code bare'],
])('the code "%s" is refused, and another can be scanned', async (code, error) => {
  await scan(code)
  expect(screen.getByText(error)).toBeTruthy()
  // Pressing with a refused code must do nothing, which the single expected call at the end
  // proves.
  await pressNext()
  await scan('good')
  await pressNext()
  expect(onNext.mock.calls).toEqual([[{ qrCode: 'good', account: { name: 'good' }, hotspotSSID: 'Node-good' }]])
})

test('a code never goes on with the account of an earlier one', async () => {
  // Only a second confirmation that fails offers the scanner again.
  check.mockResolvedValueOnce({ status: 1, data: true }).mockResolvedValueOnce({ status: 0, data: false })
  await scan('slow')
  await scan('unknown')
  // Outlasts the 5000 ms of the first account, so its late arrival is covered.
  await wait(6000)
  await pressNext()
  expect(onNext).not.toHaveBeenCalled()
})
