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

export const balanceReadsReducer = slice.reducer
