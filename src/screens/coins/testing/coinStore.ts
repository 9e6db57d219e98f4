import { applyMiddleware, combineReducers, legacy_createStore, type Reducer, type Store } from 'redux'
import { thunk } from 'redux-thunk'
import type { Wallet } from 'chain-sdk'
import { modalReducer } from '@/components/global-modal/modalSlice'
import { settingReducer } from '@/screens/settings/state/settingSlice'
import { actionUpdateDefaultAccount, setListAccount } from '@/screens/wallet/state/account/accountActions'
import { accountReducer } from '@/screens/wallet/state/account/accountSlice'
import { setWallet, walletReducer } from '@/screens/wallet/state/walletSlice'
import type { Dispatch, RootState } from '@/utils/store/state'
import { ShadeTokenModel, type ShadeTokenRow } from '../models/ShadeTokenModel'
import { balanceReadsReducer } from '../state/balanceReadsSlice'
import { selectedPrivacyReducer } from '../state/selectedPrivacySlice'
import { setListRead } from '../state/tokenCreators'
import { tokenReducer } from '../state/tokenSlice'

export type CoinStore = Store<RootState> & { dispatch: Dispatch }

/** A store with coins and what they need of other features. */
export const createCoinStore = (more: Record<string, Reducer> = {}): CoinStore => {
  const reducers = {
    account: accountReducer,
    balanceReads: balanceReadsReducer,
    modal: modalReducer,
    selectedPrivacy: selectedPrivacyReducer,
    setting: settingReducer,
    token: tokenReducer,
    wallet: walletReducer,
  }
  return legacy_createStore(combineReducers({ ...reducers, ...more }), applyMiddleware(thunk)) as unknown as CoinStore
}

/** Gives the store a default account that needs no chain. */
export const openAccount = (store: CoinStore, value: number | null = 0, PaymentAddress = 'address'): void => {
  store.dispatch(setWallet({ Name: 'test' } as Wallet))
  const account = { name: 'Anon', AccountName: 'Anon', PaymentAddress, value }
  store.dispatch(setListAccount([account]))
  store.dispatch(actionUpdateDefaultAccount(account))
}

/** Both coin lists have come whole: what they don't name was minted on the chain. */
export const finishLists = ({ dispatch }: Pick<CoinStore, 'dispatch'>): void => {
  for (const name of ['shadeTokens', 'internalTokens'] as const) dispatch(setListRead(name, 'read'))
}

/** What the coin service would send: tokens of Ethereum unless the row says otherwise. */
export const shadeTokens = (...rows: ShadeTokenRow[]): ShadeTokenModel[] => {
  const list = rows.map(row => ({
    Name: `${row.Symbol} coin`,
    ShadeSymbol: `p${row.Symbol}`,
    Type: 1,
    CurrencyType: 3,
    Decimals: 18,
    ShadeDecimals: 9,
    Verified: true,
    ...row,
  }))
  return list.map(row => new ShadeTokenModel(row, list))
}
