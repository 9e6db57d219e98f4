/*
 * Runs the create screen against a store and a fake backup service, from a first master key to the
 * final list of keychains. A second phone is played by overwriting the backup, once before the
 * form opens and once while it is open. The test then tries unusable names, a taken name and a
 * good one.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { userMessages } from '@/errors/userMessages'
import { moveAppTo } from '@/platform/testing/appState'
import { backupKeyOf } from '@/services/wallet/accountBackup'
import { createAppStore } from '@/store/testing/createAppStore'
import { initMasterKey } from '../state/master-key/initMasterKey'
import { walletSelector } from '../state/walletSlice'
import { accountNames, apiService, newPhone, settled } from '../testing/app'
import { renderRoutes } from '../testing/renderRoutes'
import CreateAccountScreen from './CreateAccountScreen'

const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

// The `require` sits inside the factory because jest lifts this call above the imports.
jest.mock('@/utils/async/inBackground', () => require('../testing/app'))

test('adds a keychain of a new name, at no address that another phone has taken, even while the form was left open', async () => {
  newPhone()
  const showError = jest.spyOn(userMessages, 'showError').mockImplementation()
  const app = createAppStore()
  await app.dispatch(initMasterKey('Alice', PHRASE))
  await settled()
  // Replaces the whole backup and numbers the names from 1, so the second call has to repeat
  // 'Tablet' (1) to add 'Laptop' (2).
  const takeElsewhere = (...names: string[]) =>
    apiService.backups.set(
      backupKeyOf(walletSelector(app.getState())!),
      names.map((Name, index) => ({ AccountID: index + 1, Name })),
    )
  takeElsewhere('Tablet')
  renderRoutes(
    app,
    { Keychain: null, CreateAccount: CreateAccountScreen },
    { name: 'Keychain' },
    { name: 'CreateAccount' },
  )
  await act(settled)
  takeElsewhere('Tablet', 'Laptop')
  // Plays the user's return to the app, at which the open form is to load the keychains again.
  moveAppTo('active')
  const button = () => screen.getByRole('button', { name: /^Creat/ })
  const type = (name: string) => fireEvent.changeText(screen.getByLabelText('Keychain name'), name)

  // Empty, one over 50 characters, and ending in a hyphen: each must keep the button disabled.
  for (const name of ['', 'a'.repeat(51), 'Cat-']) {
    type(name)
    expect(button()).toBeDisabled()
  }
  // Differs from the existing 'Anon' only in case. The button can be pressed, and the refusal
  // comes as a toast.
  type('ANON')
  fireEvent.press(button())
  await waitFor(() => expect(showError).toHaveBeenCalledWith(expect.stringMatching(/already have a keychain/)))
  type(' Cat')
  await waitFor(() => expect(button()).toBeEnabled())
  fireEvent.press(button())
  await screen.findByText('Keychain')
  await act(settled)
  // 'Cat' has lost its leading space and stands behind both names from the other phone.
  expect(accountNames(app).Alice).toEqual(['Anon', 'Tablet', 'Laptop', 'Cat'])
})
