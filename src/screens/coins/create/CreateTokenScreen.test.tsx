/*
 * Fills in and submits the whole minting screen, with two calls replaced:
 * `createSendInitShadeToken`, which mints, and `addTokenInfo`, which uploads the coin's details.
 * Toasts are gathered as `kind: message`, so one list shows how each press ended. Time is faked
 * and moves on only through `pass`. Most tests run `open`, `fill` and `press`, then pass another
 * 500 ms if the screen has to leave.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { MaybeSentError } from 'chain-sdk'
import { formReducer } from '@/components/form/state/formSlice'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { QIV_ID } from '@/constants/tokenIds'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { pressAlertButton, shownAlerts } from '@/platform/testing/alert'
import { UNDECIDED_FOR } from '@/services/payOnce'
import { setToastHost } from '@/services/toast'
import { accountServices } from '@/services/wallet/accountServices'
import { sleep } from '@/utils/async/wait'
import { addTokenInfo } from '../api/tokenApi'
import { createCoinStore, openAccount } from '../testing/coinStore'
import CreateTokenScreen from './CreateTokenScreen'

jest.mock('../api/tokenApi')
jest.mock('@/components/modals/LoadingTxModal', () => () => null)
jest.useFakeTimers()

const minted = { txId: 'tx', tokenID: 'coin' } as never
const upload = jest.mocked(addTokenInfo)
let send: jest.SpyInstance
let toasts: string[]

/**
 * The async form also lets promises settle between timers, which a mint followed by an upload
 * needs.
 */
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
/**
 * 100 ms bring the result but leave the form on the screen, so a test can press again.
 */
const press = async () => {
  await fireEvent.press(screen.getByText('Mint'))
  await pass(100)
}
/**
 * Given values replace the default of the same label, or fill one more field.
 */
const fill = async (values: Record<string, string> = {}) => {
  for (const [label, text] of Object.entries({ Name: 'Pebble', Ticker: 'PBL', 'Total supply': '5', ...values }))
    await fireEvent.changeText(screen.getByLabelText(label), text)
}
/**
 * 100 base units are exactly the fee, the least that suffices; `null` means a balance that wasn't
 * read.
 */
const open = async (balance: number | null = 100) => {
  const store = createCoinStore({ form: formReducer })
  openAccount(store, balance)
  await renderInScreen(<CreateTokenScreen />, { store, otherScreens: ['MainTabBar'] })
}

beforeEach(() => {
  toasts = []
  setToastHost(({ kind, message }) => toasts.push(`${kind}: ${message}`))
  // The reset drops calls and one-time answers left by an earlier test, before success becomes the
  // default again.
  send = jest.spyOn(accountServices, 'createSendInitShadeToken').mockReset().mockResolvedValue(minted)
  upload.mockReset().mockResolvedValue({} as never)
})

test('an account that can’t pay the fee mints nothing, until it opens the form with more', async () => {
  // Read at each call, so a later change alters what the chain answers.
  let onChain = 99
  jest.spyOn(accountServices, 'getBalances').mockImplementation(async () => {
    await sleep(10)
    return new Map([[QIV_ID, onChain]])
  })
  await open(99)
  await fill()
  await press()
  screen.getByText('Issuance fee: 0.0000001 QIV (please top up your balance to cover the fee)')
  expect(send).not.toHaveBeenCalled()

  await screen.unmount()
  onChain = 100
  // The new store starts with 99 again: only the chain's 100 can cover the fee.
  await open(99)
  await pass(10)
  screen.getByText('Issuance fee: 0.0000001 QIV')
})

// `%#` is the row's index, which tells the supply rows apart. 9007199254740992 is 2^53, one more
// than the largest safe integer.
test.each([
  ['Name', 'x'.repeat(5000), 'Must be 50 characters or less'],
  ['Ticker', 'pbl', 'Please use a valid coin ticker (Ex: "SYM").'],
  ['Total supply', '-3', 'Please enter an amount greater than 1.'],
  ['Total supply', '1,5', 'Must be a integer number'],
  ['Total supply', '9007199254740992', 'This number is too large!'],
  ['Email address', 'me@home', 'Invalid email address'],
])('nonsense in %s is refused (%#)', async (label, text, error) => {
  await open()
  await fill({ [label]: text })
  await press()
  screen.getByText(error)
  expect(send).not.toHaveBeenCalled()
})

test('the supply goes out as digits, and no press mints again before the screen has left', async () => {
  await open()
  await fill({ 'Total supply': '1e3' })
  await press()
  expect(toasts).toEqual(['success: Create coin successfully'])
  await press()
  await pass(500)
  // `1e3` is written out as the text `1000` for the mint, while the upload gets the number.
  // Comparing the whole list of calls also proves that the second press sent nothing.
  expect(send.mock.calls).toEqual([[expect.objectContaining({ tokenAmount: '1000', fee: 100 })]])
  expect(upload).toHaveBeenCalledWith(expect.objectContaining({ tokenId: 'coin', amount: 1000, txId: 'tx' }))
  screen.getByText('screen MainTabBar')
})

test('a failed upload only warns, and asks for no other try', async () => {
  upload.mockRejectedValue(new CustomError(ErrorCode.network_make_request_failed))
  await open()
  await fill()
  await press()
  await pass(500)
  // The toast of the mint itself comes first, hence index 1.
  expect(toasts[1]).toMatch(/^warning: Your coin logo has been not saved yet/)
  screen.getByText('screen MainTabBar')
})

test('a refused mint keeps the form for another try', async () => {
  // Fails once; the next press meets the default success, with no field filled in again.
  send.mockRejectedValueOnce(new Error('refused'))
  await open()
  await fill()
  await press()
  expect(upload).not.toHaveBeenCalled()
  await press()
  expect(toasts).toEqual([expect.stringMatching(/^error: /), 'success: Create coin successfully'])
})

test('a balance that wasn’t read keeps nobody from minting', async () => {
  await open(null)
  // The text is matched whole, so the request to top up can't be there.
  screen.getByText('Issuance fee: 0.0000001 QIV')
  await fill()
  await press()
  expect(send).toHaveBeenCalledTimes(1)
})

test('a mint in doubt empties the form, is not sent again when typed anew, and is looked up where coins are listed', async () => {
  // This error leaves open whether the coin was created, so a second send might mint it twice.
  send.mockRejectedValueOnce(new MaybeSentError('tx'))
  await open()
  await fill()
  await press()
  expect(screen.getByLabelText('Name')).toHaveDisplayValue('')
  await fill()
  await press()

  // After this time the same values bring up a question instead of a plain refusal.
  await pass(UNDECIDED_FOR)
  await fill()
  await press()
  await pass(500)
  expect(shownAlerts).toEqual([expect.objectContaining({ message: expect.stringContaining('"Add a coin"') })])
  // Cancelling ends in the same toast as the two presses before, which makes three.
  pressAlertButton('Cancel')
  await pass(100)
  // No history lists it.
  expect(toasts).toEqual(
    Array(3).fill(expect.stringMatching(/may have been created.* search for it under "Add a coin"/)),
  )
  expect(send).toHaveBeenCalledTimes(1)
})
