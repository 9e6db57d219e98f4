import type { AccountEntry } from '@/screens/wallet/state/account/accountSlice'
import type { FollowedToken } from '@/services/wallet/account/followedTokens'
import { createSlice } from '@/utils/store/createSlice'
import type { ListRead } from './tokenState'

interface BalanceReadsState {
  /** How the last load of each account's coins went, by payment address: a late answer says nothing of the one in use. */
  lists: Readonly<Record<string, ListRead>>
}

declare module '@/utils/store/state' {
  interface RootState {
    balanceReads: BalanceReadsState
  }
}

const slice = createSlice<BalanceReadsState>({ lists: {} })

export const actionSetCoinListRead = slice.action(
  '[balanceReads] Set coin list',
  (address: string | undefined, list: ListRead) => ({ address, list }),
  ({ lists }, { address = '', list }) => ({ lists: { ...lists, [address]: list } }),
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
// one at its end, and the slices that hold them follow both.

export const actionLoadBalances = slice.action('[balanceReads] Load balances', (state, _load: BalancesLoad) => state)
export const actionSetBalances = slice.action(
  '[balanceReads] Set balances',
  (state, { account: { PaymentAddress = '' }, balances }: LoadedBalances) => {
    // A newer load has its own end.
    if (state.lists[PaymentAddress] === 'loading') return state
    // Balances that were known stay where none could be read, so something must say that they are old.
    const list = [...balances.values()].includes(null) ? 'failed' : 'read'
    return { lists: { ...state.lists, [PaymentAddress]: list } }
  },
)

export const balanceReadsReducer = slice.reducer
