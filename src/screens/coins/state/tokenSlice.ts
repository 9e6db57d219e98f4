/*
 * Holds the coin part of the store: followed coins with their balances, the two coin lists,
 * loading marks and the opened coin's histories. The reducer looks up a handler by action type and
 * passes it the state and the action's value. Handlers return new state and leave the old
 * untouched, and coin rows go through `keepUnchanged` in most places, so rows that stayed the same
 * keep their identity. The state belongs to one account, named by `owner`: a switch turns the
 * followed balances into unknown ones, and loaded balances of any other account are dropped.
 */
import type { UnknownAction } from 'redux'
import type { AccountEntry } from '@/screens/wallet/state/account/accountSlice'
import { ACCOUNT_TYPES } from '@/screens/wallet/state/account/accountTypes'
import type { FollowedToken } from '@/services/wallet/account/followedTokens'
import { keepUnchanged } from '@/utils/store/keepUnchanged'
import { SELECTED_PRIVACY_TYPES } from '@/utils/store/selectedPrivacyActions'
import type { CustomTokenModel } from '../models/CustomTokenModel'
import type { HistoryEntry } from '../models/historyEntry'
import type { ShadeTokenModel } from '../models/ShadeTokenModel'
import { actionLoadBalances, actionSetBalances, type BalancesLoad, type LoadedBalances } from './balanceReadsSlice'
import {
  initialState,
  noHistory,
  noReceiveHistory,
  type CoinListName,
  type ListRead,
  type ReceiveHistoryPage,
  type ReceiveHistoryState,
  type TokenHistoryState,
  type TokenState,
} from './tokenState'
import { TOKEN_TYPES } from './tokenTypes'

export { LIMIT_RECEIVE_HISTORY_ITEM, MAX_LIMIT_RECEIVE_HISTORY_ITEM } from './tokenState'

/**
 * Copies the entry rather than changing the one in the store. The copy gets the same prototype
 * without running a constructor, so model instances keep their methods; a plain spread would lose
 * them.
 */
const withAmount = <Entry extends object>(entry: Entry, amount: number): Entry =>
  Object.assign(Object.create(Object.getPrototypeOf(entry)), entry, { amount })

/** Lists come without balances: those already loaded stay until they are read again. */
const carryAmounts = <Entry extends { id?: unknown }>(
  list: readonly Entry[] | null,
  { followed }: TokenState,
): readonly Entry[] => {
  // If an id is followed twice, the first row's amount counts.
  const amounts = new Map<unknown, number>()
  for (const { id, amount } of followed) if (!amounts.has(id)) amounts.set(id, amount)
  return (list ?? []).map(entry => {
    const amount = amounts.get(entry.id)
    // A zero or missing amount leaves the entry as it came, with no copy made.
    return amount ? withAmount(entry, amount) : entry
  })
}

/**
 * The 0 here is only a placeholder; `isUnknown` tells it from a balance that was read and is 0.
 */
const unknown = (id: string): FollowedToken => ({ id, amount: 0, loading: false, isUnknown: true })

/** The lists keep balances from one load to the next, but nothing goes from one account to another. */
const setOwner = (state: TokenState, owner: string | undefined): TokenState =>
  owner === state.owner
    ? state
    : {
        ...state,
        owner,
        isListed: false,
        isGettingBalance: [],
        followed: state.followed.map(({ id }) => unknown(id)),
        internalTokens: state.internalTokens.map(entry => (entry.amount ? withAmount(entry, 0) : entry)),
      }

/**
 * Swaps the row in place, so the order holds; an id that isn't followed changes nothing. A token
 * without a value fails at the destructuring and surfaces as 'Save token failed'.
 */
const setToken = (followed: readonly FollowedToken[], token: FollowedToken) => {
  try {
    const { id } = token
    return keepUnchanged(
      followed.map(entry => (entry.id === id ? token : entry)),
      followed,
      entry => entry.id,
    )
  } catch {
    throw new Error('Save token failed')
  }
}

const setTokens = (followed: readonly FollowedToken[], tokens: readonly FollowedToken[]) => {
  try {
    // The given rows go first in their own order, then the old rows they don't replace: B, C put
    // into A, B gives B, C, A.
    const ids = new Set(tokens.map(({ id }) => id))
    return [...tokens, ...followed.filter(({ id }) => !ids.has(id))]
  } catch {
    throw new Error('Save tokens failed')
  }
}

/**
 * Takes membership and order from the new list, so a coin it lacks is dropped, and null empties
 * the rows.
 */
const setList = (state: TokenState, list: readonly FollowedToken[] | null): TokenState => {
  const last = new Map(state.followed.map(entry => [entry.id, entry]))
  const followed = (list ?? []).map(entry => {
    const before = last.get(entry.id)
    // A non-zero balance in the store wins over whatever the list says: 5 stays 5 against 0 or 7.
    // An old 0 gives way to the list's entry, unless that entry is itself unknown; then the old
    // row stays, so a known 0 isn't lost.
    return before && (before.amount || entry.isUnknown) ? before : entry
  })
  // From here on the rows are known to be those of the account in use, even if the list is empty.
  return { ...state, isListed: true, followed: keepUnchanged(followed, state.followed, ({ id }) => id) }
}

/**
 * Shows the coins and marks them as loading in one step, so they are never seen listed but not
 * loading. The set prevents double marks: A loading plus coins A and B gives A, B.
 */
const loadBalances = (state: TokenState, { coins }: BalancesLoad): TokenState => ({
  ...setList(state, coins),
  isGettingBalance: [...new Set([...state.isGettingBalance, ...coins.map(({ id }) => id)])],
})

const setBalances = (state: TokenState, { account, balances }: LoadedBalances): TokenState => {
  // An answer can arrive after a switch of accounts; its balances must not land in the new owner's
  // rows.
  if (account.PaymentAddress !== state.owner) return state
  const followed = state.followed.map(entry => {
    const { id } = entry
    // A number, 0 included, replaces the row and thereby clears `isUnknown`.
    const amount = balances.get(id)
    // What couldn't be read now stays as it was, known or not.
    return typeof amount === 'number' ? { id, amount, loading: false } : entry
  })
  // An id counts as finished if the answer names it at all, even without a number, or a coin that
  // couldn't be read would stay loading. Ids the answer doesn't name keep their mark.
  return {
    ...state,
    followed: keepUnchanged(followed, state.followed, ({ id }) => id),
    isGettingBalance: state.isGettingBalance.filter(id => !balances.has(id)),
  }
}

/**
 * Changes just the named fields, so rows loaded earlier stay while a fetch runs and after one
 * fails.
 */
const historyOf = (state: TokenState, change: Partial<TokenHistoryState>): TokenState => ({
  ...state,
  history: { ...state.history, ...change },
})

const receiveHistoryOf = (state: TokenState, change: Partial<ReceiveHistoryState>): TokenState => ({
  ...state,
  receiveHistory: { ...state.receiveHistory, ...change },
})

/**
 * `never` as the value type lets handlers of different values share one table. The cast in `on`
 * checks nothing at run time, so each handler's value type has to be kept in step with its action
 * creator by hand.
 */
type Handler = (state: TokenState, value: never) => TokenState
const on = <Value>(handler: (state: TokenState, value: Value) => TokenState): Handler => handler as Handler

/** What each action does with the value that it carries. */
const handlers: Readonly<Record<string, Handler>> = {
  [TOKEN_TYPES.SET]: on((state, token: FollowedToken) => ({ ...state, followed: setToken(state.followed, token) })),
  [TOKEN_TYPES.SET_BULK]: on((state, tokens: readonly FollowedToken[]) => ({
    ...state,
    followed: setTokens(state.followed, tokens),
  })),
  [TOKEN_TYPES.GET_BALANCE]: on((state, id: string) =>
    state.isGettingBalance.includes(id) ? state : { ...state, isGettingBalance: [...state.isGettingBalance, id] },
  ),
  [TOKEN_TYPES.GET_BALANCE_FINISH]: on((state, id: string) => ({
    ...state,
    isGettingBalance: state.isGettingBalance.filter(loading => loading !== id),
  })),

  [actionLoadBalances.type]: on(loadBalances),
  [actionSetBalances.type]: on(setBalances),

  [TOKEN_TYPES.SET_LIST]: on(setList),
  [TOKEN_TYPES.SET_SHADETOKEN_LIST]: on((state, list: readonly ShadeTokenModel[] | null) => ({
    ...state,
    shadeTokens: keepUnchanged(carryAmounts(list, state), state.shadeTokens, ({ tokenId }) => tokenId),
  })),
  [TOKEN_TYPES.SET_INTERNAL_LIST]: on((state, list: readonly CustomTokenModel[] | null) => ({
    ...state,
    internalTokens: keepUnchanged(carryAmounts(list, state), state.internalTokens, ({ id }) => id),
  })),
  [TOKEN_TYPES.SET_LIST_READ]: on((state, { name, read }: { name: CoinListName; read: ListRead }) =>
    state.listReads[name] === 'read' ? state : { ...state, listReads: { ...state.listReads, [name]: read } },
  ),

  [ACCOUNT_TYPES.SET_DEFAULT_ACCOUNT]: on((state, account?: AccountEntry) => setOwner(state, account?.PaymentAddress)),

  [TOKEN_TYPES.ACTION_FETCHING_HISTORY]: on((state, payload?: { refreshing?: boolean }) =>
    historyOf(state, { isFetching: true, refreshing: payload?.refreshing ?? false }),
  ),
  [TOKEN_TYPES.ACTION_FETCHED_HISTORY]: on((state, histories: readonly HistoryEntry[]) =>
    historyOf(state, {
      isFetching: false,
      isFetched: true,
      histories: [...histories],
      isEmpty: histories.length === 0,
      refreshing: false,
    }),
  ),
  [TOKEN_TYPES.ACTION_FETCH_FAIL_HISTORY]: on(state =>
    historyOf(state, { isFetching: false, isFetched: false, refreshing: false }),
  ),
  [TOKEN_TYPES.ACTION_FREE_HISTORY]: on(state => ({ ...state, history: noHistory })),
  [SELECTED_PRIVACY_TYPES.SET]: on((state, tokenId: string | null) => ({
    ...state,
    history: noHistory,
    receiveHistory: { ...noReceiveHistory, tokenId },
  })),
  [TOKEN_TYPES.ACTION_TOGGLE_UNVERIFIED_TOKEN]: on(state => ({ ...state, toggleUnVerified: !state.toggleUnVerified })),

  [TOKEN_TYPES.ACTION_FREE_RECEIVE_HISTORY]: on(state => ({ ...state, receiveHistory: noReceiveHistory })),
  [TOKEN_TYPES.ACTION_FETCHING_RECEIVE_HISTORY]: on((state, payload?: { refreshing?: boolean }) =>
    receiveHistoryOf(state, { isFetching: true, refreshing: payload?.refreshing ?? false, notEnoughData: false }),
  ),
  [TOKEN_TYPES.ACTION_FETCHED_RECEIVE_HISTORY]: on((state, loaded: ReceiveHistoryPage) =>
    receiveHistoryOf(state, {
      isFetching: false,
      isFetched: true,
      data: [...loaded.data],
      page: loaded.refreshing ? state.receiveHistory.page : loaded.nextPage,
      oversize: loaded.oversize,
      notEnoughData: loaded.notEnoughData,
      refreshing: false,
    }),
  ),
  [TOKEN_TYPES.ACTION_FETCH_FAIL_RECEIVE_HISTORY]: on(state =>
    receiveHistoryOf(state, { isFetching: false, isFetched: false, refreshing: false, notEnoughData: false }),
  ),
}

/** An action carries its value as `data` or as `payload`. */
export const tokenReducer = (state = initialState, action: UnknownAction): TokenState => {
  // An action without a handler returns the same state object, so nothing that depends on it sees
  // a change.
  const handler = handlers[action.type]
  // The test is for the key, not its value: an action with `data: null` hands null to its handler
  // instead of falling back to `payload`.
  return handler ? handler(state, ('data' in action ? action.data : action.payload) as never) : state
}
