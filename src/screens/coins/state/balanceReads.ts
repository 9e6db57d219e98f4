import { QIV_ID } from '@/constants/tokenIds'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { isGettingBalance } from './coinLists'
import { getPrivacyDataByTokenID } from './coinLookup'
import { followed, listsRead } from './tokenSelectors'
import type { ListRead } from './tokenState'

/** How the load of the default account's coins went. The first one waits its turn, and the balances follow the list. */
const listSelector = (state: RootState): ListRead => {
  const { PaymentAddress = '', value } = defaultAccountSelector(state)
  const list = state.balanceReads.lists[PaymentAddress] ?? 'read'
  return value === undefined && list === 'read' ? 'loading' : list
}

/** The default account's coins whose 0 means "not known", QIV among them. */
export const unknownBalancesSelector = createSelector(
  [followed, getPrivacyDataByTokenID],
  (coins, find): ReadonlySet<string> =>
    new Set([QIV_ID, ...coins.map(({ id }) => id)].filter(id => find(id).isBalanceUnknown)),
)

/**
 * Whether a coin's balance is known; one that loads anew stays "read". It can't be told without the coin's record
 * either.
 */
export const balanceRead = (state: RootState, tokenId = ''): ListRead => {
  const { isUnread, isBalanceUnknown } = getPrivacyDataByTokenID(state)(tokenId)
  if (!isUnread && !isBalanceUnknown) return 'read'
  const lists = [listSelector(state), isUnread && listsRead(state)]
  return lists.includes('loading') || isGettingBalance(state).includes(tokenId) ? 'loading' : 'failed'
}

/** Without the dollar coin's record no price is known, not even QIV's. */
const arePricesUnknownSelector = (state: RootState): boolean => !!getPrivacyDataByTokenID(state)(QIV_ID).isPriceUnknown

/** Without the list of coins, which a start may not get, the total would be that of QIV alone. */
const isListMissing = (state: RootState): boolean => listSelector(state) === 'failed' && !state.token.isListed

export const isTotalUnknownSelector = (state: RootState): boolean =>
  unknownBalancesSelector(state).size > 0 || isListMissing(state) || arePricesUnknownSelector(state)

export const isLoadingBalancesSelector = (state: RootState): boolean =>
  listSelector(state) === 'loading' || isGettingBalance(state).length > 0

/** Some balance is unknown, and nothing is on its way that would tell it. */
export const lacksBalancesSelector = (state: RootState): boolean =>
  !isLoadingBalancesSelector(state) &&
  listsRead(state) !== 'loading' &&
  (isListMissing(state) || unknownBalancesSelector(state).size > 0)

/** All loads have ended, and one of them badly. A coin list on its way may be all that is missing of the total. */
export const hasBalanceFailureSelector = (state: RootState): boolean =>
  !isLoadingBalancesSelector(state) &&
  (listSelector(state) === 'failed' || (listsRead(state) !== 'loading' && isTotalUnknownSelector(state)))
