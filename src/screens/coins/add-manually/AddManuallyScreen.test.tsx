/*
 * Drives the whole screen with a mocked token API and fake timers, from typing in the search field
 * to the toast that ends an add. Each test types a text, lets the pause of the lookup pass and
 * then checks the calls to the API, the fields shown or the toasts collected. The lookup, the form
 * and the store are the real ones, so the tests cover how these work together.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { formReducer } from '@/components/form/state/formSlice'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { setToastHost } from '@/services/toast'
import { accountServices } from '@/services/wallet/accountServices'
import { timeout } from '@/utils/async/wait'
import { addERC20Token, detectBEP2Token, detectERC20Token } from '../api/outsideTokenApi'
import { getTokenList } from '../api/tokenApi'
import { createCoinStore, openAccount } from '../testing/coinStore'
import AddManuallyScreen from './AddManuallyScreen'

jest.mock('../api/outsideTokenApi')
jest.mock('../api/tokenApi')
jest.useFakeTimers()

const detect = jest.mocked(detectERC20Token)
const add = jest.mocked(addERC20Token)
/**
 * The address is in lower case while the symbol keeps the typed text, so a test can tell which of
 * the two was registered.
 */
const coinAt = (address: string) => ({ address: address.toLowerCase(), symbol: `S-${address}`, name: 'N', decimals: 0 })
const NOT_FOUND = "This coin doesn't seem to exist. Please check and try again."
let toasts: string[]

/**
 * The async variant lets promises settle between timers, and `act` applies the state changes they
 * cause.
 */
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
const type = async (text: string, pause = 1000) => {
  await fireEvent.changeText(screen.getByPlaceholderText(/^Search by/), text)
  await pass(pause)
}
const press = async (title: string) => {
  await fireEvent.press(screen.getByText(title))
  await pass(100)
}

beforeEach(async () => {
  toasts = []
  setToastHost(({ message }) => toasts.push(message))
  // `mockReset` also drops one-time answers that an earlier test left unused.
  detect.mockReset().mockImplementation(async address => coinAt(address))
  add.mockReset().mockResolvedValue({ tokenId: 'new' } as never)
  jest.spyOn(accountServices, 'addFollowingTokens').mockResolvedValue()
  const store = createCoinStore({ form: formReducer })
  openAccount(store)
  await renderInScreen(<AddManuallyScreen />, { store })
})

// The lookup waits 1000 ms. '0xAB' gets only 500 before the text changes, so its timer is cleared
// and '0xABCD' is the one search. Decimals of 0 show no field but are still sent as 0. The second
// press finds no coin, since a successful add takes it off the screen.
test('one lookup for a pause in typing; the found coin is registered under its own address, once, though no list comes', async () => {
  jest.mocked(getTokenList).mockRejectedValueOnce(new Error('No list'))
  await type('0xAB', 500)
  await type('0xABCD', 5000)
  expect(detect.mock.calls).toEqual([['0xABCD']])
  expect(screen.queryByText('Decimals')).toBeNull()
  await press('Add coin')
  await press('Add coin')
  expect(add.mock.calls).toEqual([[{ contractId: '0xabcd', symbol: 'S-0xABCD', name: 'N', decimals: 0 }]])
  expect(toasts).toEqual(['Success! You added a coin.'])
})

// At the press the field holds 'slow' while the coin on screen is still that of 'first', so the
// add is refused as outdated.
test('a coin found for an earlier text is neither added nor shown late', async () => {
  await type('first')
  detect.mockImplementationOnce(address => timeout(coinAt(address), 3))
  await type('slow', 0)
  await press('Add coin')
  expect(add).not.toHaveBeenCalled()
  await pass(1000)
  await type('last', 5000)
  screen.getByText('S-last')
})

// The address fails the check made before the lookup, so the fault itself becomes the toast and
// `detect` is not reached.
test('nobody is asked about a mistyped address', async () => {
  await type('0x1c4F7E92A06Bd853E9f1d2c7b5a8036e4Fd9170C')
  expect(detect).not.toHaveBeenCalled()
  expect(toasts).toEqual([expect.stringContaining('mistyped')])
})

test('a record without any field is no coin', async () => {
  detect.mockResolvedValue({})
  await type('nonsense')
  expect(toasts).toEqual([NOT_FOUND])
})

// The coin is taken off the screen only after a success, so after the failure the second press can
// register the same one.
test('an answer that names no coin is no success, and the button works again', async () => {
  add.mockResolvedValueOnce({} as never)
  await type('0xAB')
  await press('Add coin')
  await press('Add coin')
  expect(toasts).toEqual([expect.stringMatching(/^Opps!/), 'Success! You added a coin.'])
})

// 'twt' and 'Twt' both give the key 'TWT'. The key doesn't change, so no second search starts and
// the toast comes once.
test('another type starts empty; BEP2 is looked up in capitals, and not again for a change of case', async () => {
  await type('0xAB')
  await press('ERC20')
  await press('BEP2')
  expect(screen.queryByText('S-0xAB')).toBeNull()
  await type('twt')
  await type('Twt')
  expect(jest.mocked(detectBEP2Token).mock.calls).toEqual([['TWT']])
  expect(toasts).toEqual([NOT_FOUND])
})
