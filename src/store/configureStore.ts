import {
  applyMiddleware,
  combineReducers,
  compose,
  legacy_createStore,
  type Reducer,
  type Store,
  type StoreEnhancer,
} from 'redux'
import { persistStore, type Persistor } from 'redux-persist'
import { thunk } from 'redux-thunk'
import '@/screens/wallet/state/connectComponents'
import type { Dispatch, RootState } from '@/utils/store/state'
import { withAppStatus } from './appStatus'
import { slices } from './slices'

export type AppStore = Store<RootState> & { dispatch: Dispatch }

interface DevTools {
  __REDUX_DEVTOOLS_EXTENSION_COMPOSE__?: typeof compose
}

export const rootReducer = withAppStatus(combineReducers(slices) as unknown as Reducer<RootState>)

/** The one store of the app, and what restores and writes the kept slices. */
export const configureStore = (): { store: AppStore; persistor: Persistor } => {
  // The state holds private keys: a browser extension may read it while developing, never in a shipped build.
  const composed = (__DEV__ && (globalThis as DevTools).__REDUX_DEVTOOLS_EXTENSION_COMPOSE__) || compose
  const store = legacy_createStore(rootReducer, composed(applyMiddleware(thunk)) as StoreEnhancer)
  return { store: store as unknown as AppStore, persistor: persistStore(store) }
}
