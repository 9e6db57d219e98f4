import { applyMiddleware, combineReducers, legacy_createStore, type Store } from 'redux'
import { thunk } from 'redux-thunk'
import { answerRequests, type Answer } from '@/platform/testing/http'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { memorySecrets } from '@/platform/testing/secureStore'
import { tokenReducer } from '@/screens/coins/state/tokenSlice'
import { clearAllCaches } from '@/services/memoryCache'
import { sessionHttp } from '@/services/sessionHttp'
import type { Dispatch, RootState } from '@/utils/store/state'
import { accountReducer } from '../state/account/accountSlice'
import { masterKeysSelector } from '../state/master-key/masterKeySelectors'
import { masterKeyReducer } from '../state/master-key/masterKeySlice'
import { walletReducer } from '../state/walletSlice'

interface BackedUp {
  Name: string
  AccountID: number
}

/** The API service as keychains use it. */
export const apiService = {
  isDown: false,
  /** When set, what every read of an account list is answered with. */
  listAnswer: undefined as Answer,
  /** The account list of each phrase. */
  backups: new Map<string, BackedUp[]>(),
}

const serve = () =>
  answerRequests(sessionHttp, ({ url = '', method, data }) => {
    if (apiService.isDown) return undefined
    if (url.includes('new-token')) return { data: { Result: { Token: 'token', Expired: '' } } }
    if (!url.includes('hd-wallet/recovery')) return { data: { Result: true } }
    if (method === 'get' && apiService.listAnswer) return apiService.listAnswer
    if (method === 'get') return { data: { Result: { Accounts: apiService.backups.get(url.split('Key=')[1]!) ?? [] } } }
    const { Key, Accounts } = JSON.parse(data)
    apiService.backups.set(Key, Accounts)
    return { data: { Result: true } }
  })

/** A phone without the app; the chain can't be reached. */
export const newPhone = (): void => {
  memoryStore.reset()
  memorySecrets.entries.clear()
  apiService.isDown = false
  apiService.listAnswer = undefined
  apiService.backups.clear()
  serve()
  globalThis.fetch = () => Promise.reject(new Error('offline'))
}

const works = new Set<Promise<unknown>>()

/** Takes the place of the app's own `inBackground`, so that a test can wait for what nobody waits for. */
export const inBackground = (...started: Promise<unknown>[]): void => {
  for (const work of started) {
    const ended = work.catch(() => {}).finally(() => works.delete(ended))
    works.add(ended)
  }
}

export const settled = async (): Promise<void> => {
  while (works.size) await Promise.all(works)
}

/** What a failed test has left unanswered is none of the next one's. */
export const forgetWorks = (): void => works.clear()

export type App = Store<RootState> & { dispatch: Dispatch }

const reducer = combineReducers({
  account: accountReducer,
  masterKey: masterKeyReducer,
  token: tokenReducer,
  wallet: walletReducer,
})

/** The app's state of a new run, on what the phone holds. */
export const startApp = (): App => {
  memoryStore.restart()
  clearAllCaches()
  return legacy_createStore(reducer, applyMiddleware(thunk)) as unknown as App
}

/** Names of the accounts by keychain, as they are open now. */
export const accountNames = (app: App): Record<string, string[]> =>
  Object.fromEntries(
    masterKeysSelector(app.getState()).map(key => [
      key.name,
      key.wallet ? key.getAccounts(false).map(({ name }) => name) : [],
    ]),
  )
