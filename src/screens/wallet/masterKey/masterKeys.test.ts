/*
 * Times the creation of a master key and a later start of the app on the same storage, and prints
 * durations, write counts and account names.
 */
import { memoryStore } from '@/platform/testing/keyValueStore'
import { accountNames, newPhone, settled, startApp } from '../testing/app'
import { actionLoadDefaultWallet } from './actionLoadDefaultWallet'
import { initMasterKey } from './initMasterKey'

jest.mock('../state/inBackground', () => require('../testing/app'))

const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
})

// The second startApp has a fresh store but the same memoryStore, so whatever it lists was read
// back from what the first app wrote. Each duration is printed before and after settled to tell
// the awaited work from the background work.
test('first', async () => {
  const app = startApp()
  memoryStore.killAtWrite(1000)
  let t = Date.now()
  await app.dispatch(initMasterKey('alice', PHRASE))
  console.log(Date.now() - t, memoryStore.writes)
  t = Date.now()
  await settled()
  console.log(Date.now() - t, memoryStore.writes, [...memoryStore.entries.keys()], accountNames(app))
  const next = startApp()
  t = Date.now()
  await next.dispatch(actionLoadDefaultWallet())
  console.log(Date.now() - t)
  await settled()
  console.log(Date.now() - t, accountNames(next), memoryStore.entries.get('$master_key_list'))
})
