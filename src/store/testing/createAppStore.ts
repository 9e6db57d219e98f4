import { applyMiddleware, legacy_createStore } from 'redux'
import { thunk } from 'redux-thunk'
import { rootReducer, type AppStore } from '../configureStore'

/** The app's whole state at its first start; nothing is kept. */
export const createAppStore = (): AppStore =>
  legacy_createStore(rootReducer, applyMiddleware(thunk)) as unknown as AppStore
