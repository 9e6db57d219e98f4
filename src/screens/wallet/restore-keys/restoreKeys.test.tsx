/*
 * Checks the way back to lost keys at two levels. The first test goes through the store, the
 * storage and the rendered screen: it creates two master keys, removes one and expects both
 * phrases on the clipboard. The second calls the sorting function directly with hand-made backups.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import { fakeClipboard } from '@/platform/testing/clipboard'
import { clearAllCaches } from '@/services/memoryCache'
import { createAppStore } from '@/store/testing/createAppStore'
import { importMasterKey } from '../state/master-key/importMasterKey'
import { initMasterKey } from '../state/master-key/initMasterKey'
import { removeMasterKey } from '../state/master-key/removeMasterKey'
import { apiService, newPhone, settled } from '../testing/app'
import { renderRoutes } from '../testing/renderRoutes'
import RestoreKeysScreen from './RestoreKeysScreen'
import { sortBackups } from './storedBackups'

const ALICE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'
const BOB = 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above'

// The mocked module is the same one that settled comes from.
jest.mock('@/utils/async/inBackground', () => require('../testing/app'))

test('gives back the phrase of a master key that was removed, without asking a service', async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
  const app = createAppStore()
  await app.dispatch(initMasterKey('Alice', ALICE))
  await settled()
  await app.dispatch(importMasterKey({ name: 'Bob', mnemonic: BOB }))
  await settled()
  await app.dispatch(removeMasterKey('Bob'))
  await settled()
  // With the caches emptied and the service down before the screen is rendered, the phrases have
  // to come from what the phone itself has stored.
  clearAllCaches()
  apiService.isDown = true
  renderRoutes(app, { Standby: RestoreKeysScreen }, { name: 'Standby' })
  fireEvent.press(await screen.findByText('Bob'))
  await waitFor(() => expect(fakeClipboard.text).toBe(BOB))
  fireEvent.press(screen.getByText('Copy all keys'))
  await waitFor(() =>
    expect(fakeClipboard.text).toBe(
      `------MASTER KEYS------\n\nName: Alice\nPhrase: ${ALICE}\n\nName: Bob\nPhrase: ${BOB}`,
    ),
  )
})

test('lists each private key once, and tells nameless accounts apart by their place', () => {
  const masterless = (...accounts: [accountName: string, privateKey: string][]) => ({
    name: 'Masterless',
    isMasterless: true,
    accounts: accounts.map(([accountName, privateKey]) => ({ accountName, privateKey })),
  })
  // The key "a" comes twice and its first holder wins, so "Other" is gone. Places count over all
  // the distinct keys: a is 0, b is 1, c is 2 and d is 3. "anon" differs in case from the default
  // name and stays as it is, yet takes up place 2.
  const { masterless: found, masterKeys } = sortBackups([
    masterless(['Anon', 'a'], ['Anon', 'b'], ['anon', 'c']),
    { name: 'Alice', mnemonic: ALICE, isMasterless: false, accounts: [] },
    masterless(['Other', 'a'], ['Anon', 'd']),
  ])
  expect(found.map(({ accountName, privateKey }) => accountName + privateKey)).toEqual([
    'Anon-0a',
    'Anon-1b',
    'anonc',
    'Anon-3d',
  ])
  expect(masterKeys.map(({ name }) => name)).toEqual(['Alice'])
})
