import type { AccountEntry } from '@/screens/wallet/state/account/accountSlice'
import type { FollowedToken } from '@/services/wallet/account/followedTokens'
import { createSlice } from '@/utils/store/createSlice'

/** How the last attempts to read an account's coins went. A balance that couldn't be read is stored as 0 elsewhere. */
export interface BalanceReads {
  /** The account's list of coins, which comes before any balance. */
  list: 'loading' | 'read' | 'failed'
  /** Followed coins whose balance couldn't be read. */
  failedIds: readonly string[]
}

interface BalanceReadsState {
  /** By payment address, so that a late answer says nothing about the account in use. */
  accounts: Readonly<Record<string, BalanceReads>>
}

declare module '@/utils/store/state' {
  interface RootState {
    balanceReads: BalanceReadsState
  }
}

export const ALL_READ: BalanceReads = { list: 'read', failedIds: [] }

const slice = createSlice<BalanceReadsState>({ accounts: {} })

const change = (
  { accounts }: BalanceReadsState,
  address: string,
  changed: Partial<BalanceReads>,
): BalanceReadsState => ({
  accounts: { ...accounts, [address]: { ...(accounts[address] ?? ALL_READ), ...changed } },
})

export const actionSetCoinListRead = slice.action(
  '[balanceReads] Set coin list',
  (address: string | undefined, list: BalanceReads['list']) => ({ address, list }),
  (state, { address = '', list }) => change(state, address, { list }),
)

export const actionSetBalanceRead = slice.action(
  '[balanceReads] Set balance',
  (address: string | undefined, tokenId: string, isRead: boolean) => ({ address, tokenId, isRead }),
  (state, { address = '', tokenId, isRead }) => {
    const reads = state.accounts[address] ?? ALL_READ
    if (isRead !== reads.failedIds.includes(tokenId)) return state
    const failedIds = isRead ? reads.failedIds.filter(id => id !== tokenId) : [...reads.failedIds, tokenId]
    return change(state, address, { failedIds })
  },
)

export interface BalancesLoad {
  account: Pick<AccountEntry, 'name' | 'PaymentAddress'>
  /** All that the account in use follows. */
  coins: readonly FollowedToken[]
}

export interface LoadedBalances extends Pick<BalancesLoad, 'account'> {
  /** By token id, QIV's among them; null where it couldn't be read. */
  balances: ReadonlyMap<string, number | null>
}

// Every action wakes every row of the coin list. So the balances of all coins take one at the start of their load and
// one at its end, and the slices that hold a part of this follow both.

export const actionLoadBalances = slice.action('[balanceReads] Load balances', (state, _load: BalancesLoad) => state)

export const actionSetBalances = slice.action(
  '[balanceReads] Set balances',
  (state, { account: { PaymentAddress = '' }, balances }: LoadedBalances) => {
    const others = (state.accounts[PaymentAddress] ?? ALL_READ).failedIds.filter(id => !balances.has(id))
    const failedIds = [...balances.keys()].filter(id => balances.get(id) === null)
    return change(state, PaymentAddress, { failedIds: [...others, ...failedIds] })
  },
)

export const balanceReadsReducer = slice.reducer
