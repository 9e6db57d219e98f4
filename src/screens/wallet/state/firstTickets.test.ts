/** Which accounts are asked for a free ticket, when there are many. */
import { until } from '@/utils/async/wait'
import { newPhone, settled, startApp, type App } from '../testing/app'
import { defaultAccountSelector, listAccountSelector } from './account/accountSelectors'
import { actionFetchCreateAccount } from './account/actionFetchCreateAccount'
import { removeAccount } from './account/removeAccount'
import { importMasterKey } from './master-key/importMasterKey'
import { initMasterKey } from './master-key/initMasterKey'
import { loadAllMasterKeyAccounts } from './master-key/loadAllMasterKeyAccounts'
import { masterKeysSelector } from './master-key/masterKeySelectors'
import { removeMasterKey } from './master-key/removeMasterKey'
import { switchMasterKey } from './master-key/switchMasterKey'

// Jest lifts this call above the imports, so the factory has to require the module itself.
jest.mock('@/utils/async/inBackground', () => require('../testing/app'))
// The chain can't be reached here, and a failed load of the tickets shows an error of its own.
jest.mock('./account/accessTickets', () => ({ actionSetNFTTokenData: () => async () => {} }))

const PHRASES = {
  Alice: 'legal winner thank year wave sausage worth useful legal winner thank yellow',
  Bob: 'letter advice cage absurd amount doctor acoustic avoid letter advice cage above',
  Carol: 'zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong',
}

let app: App
/** Accounts asked for, in order. */
let asked: string[]
/** Answers the requests under way; false stands for a reply that is none. */
let answers: ((isGood: boolean) => void)[]
/**
 * While true, ticket requests stay open until a test answers them; otherwise each is answered at
 * once.
 */
let isHeld: boolean

/**
 * Looked up when the request goes out, so an account already gone by then would show as 'removed'.
 */
const nameOf = (address: string) =>
  masterKeysSelector(app.getState())
    .flatMap(key => key.getAccounts())
    .find(({ PaymentAddress }) => PaymentAddress === address)?.FullName ?? 'removed'

/**
 * Called after the accounts are set up, so that requests made during the setup don't count.
 */
const serveTickets = () => {
  asked = []
  answers = []
  isHeld = true
  globalThis.fetch = (_, { body } = {}) => {
    const { method, params } = JSON.parse(String(body))
    if (method !== 'requestairdropnft') return Promise.reject(new Error('offline'))
    asked.push(nameOf(params[0]))
    return new Promise(resolve => {
      const answer = (isGood: boolean) => resolve(new Response(isGood ? '{"Result":{"Given":true}}' : '<html>'))
      if (isHeld) answers.push(answer)
      else answer(true)
    })
  }
}

/**
 * Answers the oldest open request and waits for the one that takes its place, so an account must
 * still be waiting.
 */
const next = async (isGood = true) => {
  const count = asked.length
  answers.shift()!(isGood)
  await until(() => asked.length > count)
  return asked.at(-1)
}

/** Answers everything from now on, and waits for the end. */
const finish = () => {
  // Cleared before answering, or the requests that follow from these answers would stay open and
  // `settled` would have nothing to end on.
  isHeld = false
  for (const answer of answers) answer(true)
  return settled()
}

const inUse = (name: string) => until(() => defaultAccountSelector(app.getState()).name === name)

// Leaves five accounts: Anon for each of the three keychains, and Second for Bob and Carol.
// Carol-Second, made last, is in use.
beforeEach(async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  newPhone()
  app = startApp()
  await app.dispatch(initMasterKey('Alice', PHRASES.Alice))
  await settled()
  for (const name of ['Bob', 'Carol'] as const) {
    await app.dispatch(importMasterKey({ name, mnemonic: PHRASES[name] }))
    await settled()
    await app.dispatch(actionFetchCreateAccount({ accountName: 'Second' }))
    await settled()
  }
  serveTickets()
  // Not awaited: the load can't be relied on to end while its requests are held. Two open requests
  // fill the limit, and three accounts wait.
  void app.dispatch(loadAllMasterKeyAccounts())
  await until(() => answers.length === 2)
})

test('two at a time over all keychains, the one in use first, none twice; no answer holds up only its own', async () => {
  // A repeated load meets two accounts already asked for and three already waiting, and must add
  // none of them again.
  void app.dispatch(loadAllMasterKeyAccounts())
  while (asked.length < 5) {
    // With three asked, the oldest open request is Alice-Anon's, so that one gets the bad reply;
    // Bob-Second still follows.
    await next(asked.length !== 3)
    expect(answers).toHaveLength(2)
  }
  await finish()
  expect(asked).toEqual(['Carol-Second', 'Alice-Anon', 'Bob-Anon', 'Bob-Second', 'Carol-Anon'])

  await app.dispatch(loadAllMasterKeyAccounts()) // the network may have begun anew
  await settled()
  // Once nothing is under way the record of asked accounts is emptied, so all five are asked
  // again: 5 + 5.
  expect(asked).toHaveLength(10)
})

test('who comes into use meanwhile is next; who is removed is not asked for', async () => {
  await app.dispatch(switchMasterKey('Bob', 'Second'))
  await inUse('Second')
  // Bob-Anon has waited longer, but the account in use is taken first.
  expect(await next()).toBe('Bob-Second')
  await app.dispatch(actionFetchCreateAccount({ accountName: 'New' }))
  await inUse('New')
  expect(await next()).toBe('Bob-New')

  // Bob-Anon and Carol-Anon still wait. One goes with its keychain and the other alone, the two
  // cases that `takeNext` has to skip.
  await app.dispatch(removeMasterKey('Carol'))
  await app.dispatch(removeAccount(listAccountSelector(app.getState())[0]!))
  await finish()
  expect(asked).toEqual(['Carol-Second', 'Alice-Anon', 'Bob-Second', 'Bob-New'])
})
