import { QIV_ID } from '@/constants/tokenIds'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { ALL_READ, type BalanceReads } from './balanceReadsSlice'
import { isGettingBalance } from './coinLists'
import { getPrivacyDataByTokenID } from './coinLookup'
import { followed, shadeTokens } from './tokenSelectors'

const NOT_YET: BalanceReads = { ...ALL_READ, list: 'loading' }

const readsSelector = (state: RootState): BalanceReads => {
  const { PaymentAddress = '', value } = defaultAccountSelector(state)
  // At the start the first load waits its turn for a moment.
  return state.balanceReads.accounts[PaymentAddress] ?? (value === undefined ? NOT_YET : ALL_READ)
}

/** The default account's coins whose 0 means "not known", QIV among them. */
export const unknownBalancesSelector = createSelector(
  [readsSelector, followed, (state: RootState) => defaultAccountSelector(state).value, getPrivacyDataByTokenID],
  ({ list, failedIds }, coins, qiv, find): ReadonlySet<string> => {
    // The balances are asked for after the list; until then nothing is known of an account that was just opened.
    if (qiv === undefined && list !== 'read') return new Set([QIV_ID, ...coins.map(({ id }) => id)])
    const ids = coins.map(({ id }) => id).filter(id => failedIds.includes(id) || find(id).isUnread)
    return new Set(qiv === null ? [QIV_ID, ...ids] : ids)
  },
)

/** Without the coin service's list no price is known either, not even QIV's. */
export const isTotalUnknownSelector = (state: RootState): boolean =>
  unknownBalancesSelector(state).size > 0 || !shadeTokens(state).length

export const isLoadingBalancesSelector = (state: RootState): boolean =>
  readsSelector(state).list === 'loading' || isGettingBalance(state).length > 0

/** All loads have ended, and one of them badly. */
export const hasBalanceFailureSelector = (state: RootState): boolean =>
  !isLoadingBalancesSelector(state) && (readsSelector(state).list === 'failed' || isTotalUnknownSelector(state))
