/*
 * Runs the backup screen against a real store with a fake clipboard, share sheet and storage. The
 * cases check that the account counts as backed up only after all keys were really copied or
 * shared and none was missing. The last test covers the first run, where the screen is gone before
 * the copy happens.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { CONSTANT_KEYS } from '@/constants/keys'
import { fakeClipboard } from '@/platform/testing/clipboard'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { shareSheet } from '@/platform/testing/share'
import { createAppStore } from '@/store/testing/createAppStore'
import { MasterKeyModel } from '../models/MasterKeyModel'
import { initMasterKey } from '../state/master-key/initMasterKey'
import { setMasterKeys } from '../state/master-key/masterKeyActions'
import { masterKeysSelector } from '../state/master-key/masterKeySelectors'
import { newPhone, settled } from '../testing/app'
import { renderRoutes } from '../testing/renderRoutes'
import { watchToasts } from '../testing/watchToasts'
import BackupKeysScreen from './BackupKeysScreen'

// No node answers here, and the ticket load would say so in a toast.
jest.mock('../state/account/accessTickets', () => ({ actionSetNFTTokenData: () => async () => undefined }))

const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

// Jest lifts this call above the imports, so the module is required inside the factory. It is the
// same one that `settled` comes from.
jest.mock('@/utils/async/inBackground', () => require('../testing/app'))

const toast = watchToasts()
beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
  // The fakes are shared objects, so they are reset in place; a refusal or dismissal would
  // otherwise leak into the next case.
  Object.assign(fakeClipboard, { text: '', refuses: false })
  Object.assign(shareSheet, { offered: [], outcome: 'shared' })
})

/**
 * Sets up a wallet with the master key "Alice" and waits for the work that this starts.
 */
const firstRun = async () => {
  const app = createAppStore()
  await app.dispatch(initMasterKey('Alice', PHRASE))
  await settled()
  return app
}

/**
 * Reads the stored flag itself, since the screen doesn't show it.
 */
const isBackedUp = () => memoryStore.entries.get(CONSTANT_KEYS.IS_BACKEDUP_ACCOUNT) === 'true'

// `says` is the one toast expected, and without it there must be none. `counts` is whether the
// flag gets set. Copying the key of "Alice" alone shows a toast but is no backup of everything.
test.each([
  { way: 'Copy all keys', says: 'All keys copied', counts: true },
  { way: 'Copy all keys', refuses: true, says: 'Please tap again to copy.', counts: false },
  { way: 'Choose back up option', counts: true },
  { way: 'Choose back up option', outcome: 'dismissed' as const, counts: false },
  { way: 'Alice', says: '"Alice" private key was copied', counts: false },
  { way: 'Copy all keys', damaged: 'Masterless', says: 'Keys copied, without those of Masterless', counts: false },
  { way: 'Choose back up option', damaged: 'Alice', counts: false },
])('%j', async ({ way, says, counts, refuses = false, outcome, damaged }) => {
  const app = await firstRun()
  const keys = masterKeysSelector(app.getState())
  // A damaged key is swapped for a model built anew from it, which the backup then reports as
  // missing. Without `damaged` no name matches and the keys stay as they are.
  app.dispatch(setMasterKeys(keys.map(key => (key.name === damaged ? new MasterKeyModel(key) : key))))
  fakeClipboard.refuses = refuses
  shareSheet.outcome = outcome ?? 'shared'
  renderRoutes(app, { BackupKeys: BackupKeysScreen }, { name: 'BackupKeys' })
  fireEvent.press(await screen.findByText(way))
  // Copying ends in a toast and sharing in an offer, so either way the sum is 1. Waiting for it
  // also spans the 300 ms delay of the handlers.
  await waitFor(() => expect(toast.mock.calls.length + shareSheet.offered.length).toBe(1))
  // An expected `false` would pass at once, so pending work gets its turn before the flag is read.
  await act(settled)
  await waitFor(() => expect(isBackedUp()).toBe(counts))
  expect(toast.mock.calls.flat()).toEqual(says ? [says] : [])
  expect(Boolean(screen.queryByText(/Not in this backup/))).toBe(Boolean(damaged))
})

test('in the first run the accounts of the older wallet are copied though the flow has moved on', async () => {
  const app = createAppStore()
  // Unmounts the screen during the press, as a flow that moves on would.
  const onNext = jest.fn(() => screen.unmount())
  const accounts = [{ AccountName: 'Anon', PrivateKey: 'Dim4a' }]
  const OldWallet = () => <BackupKeysScreen listAccount={accounts} onNext={onNext} />
  renderRoutes(app, { GetStarted: OldWallet }, { name: 'GetStarted' })
  fireEvent.press(await screen.findByText(/continue to new update/))
  // The copy comes about 300 ms after the press, when the screen is already gone. Accounts handed
  // in by `listAccount` stand under the masterless heading.
  await waitFor(() =>
    expect(fakeClipboard.text).toBe('\n\n------MASTERLESS------\n\nAccountName: Anon\nPrivateKey: Dim4a'),
  )
  expect(onNext).toHaveBeenCalledTimes(1)
})
