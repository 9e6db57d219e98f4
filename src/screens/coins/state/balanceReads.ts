import { CONSTANT_CONFIGS } from '@/constants/configs'
import { QIV_ID } from '@/constants/tokenIds'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { ALL_READ, type BalanceReads } from './balanceReadsSlice'
import { isGettingBalance } from './coinLists'
import { getPrivacyDataByTokenID } from './coinLookup'
import { followed, listsRead, shadeTokensById } from './tokenSelectors'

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
    // Nothing is nothing in any unit.
    const failed = new Set(failedIds)
    const unknown = coins.filter(({ id, amount }) => failed.has(id) || (!!amount && find(id).isUnread))
    const ids = unknown.map(({ id }) => id)
    return new Set(qiv === null ? [QIV_ID, ...ids] : ids)
  },
)

/**
 * Whether a coin's balance is known; one that loads anew stays "read". It can't be told without the coin's record
 * either.
 */
export const balanceRead = (state: RootState, tokenId = ''): BalanceReads['list'] => {
  const { isUnread } = getPrivacyDataByTokenID(state)(tokenId)
  if (!isUnread && !unknownBalancesSelector(state).has(tokenId)) return 'read'
  const lists = [readsSelector(state).list, isUnread && listsRead(state)]
  return lists.includes('loading') || isGettingBalance(state).includes(tokenId) ? 'loading' : 'failed'
}

/** Without the dollar coin's record no price is known, not even QIV's. A test network's list may have none. */
export const arePricesUnknownSelector = (state: RootState): boolean =>
  state.token.listReads.shadeTokens !== 'read' && !shadeTokensById(state).has(CONSTANT_CONFIGS.USDT_TOKEN_ID)

export const isTotalUnknownSelector = (state: RootState): boolean =>
  unknownBalancesSelector(state).size > 0 || arePricesUnknownSelector(state)

export const isLoadingBalancesSelector = (state: RootState): boolean =>
  readsSelector(state).list === 'loading' || isGettingBalance(state).length > 0

/** All loads have ended, and one of them badly. */
export const hasBalanceFailureSelector = (state: RootState): boolean =>
  !isLoadingBalancesSelector(state) && (readsSelector(state).list === 'failed' || isTotalUnknownSelector(state))
