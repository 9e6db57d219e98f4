/*
 * Keeps the wallet's accounts, the name of the one in use, the flags of running work and the
 * exchange tickets. The reducer looks an action's type up in a table of small functions, which
 * read `data`, `payload` or a field of the action's own. A QIV balance arrives in two ways: by
 * start, set and finish actions for one account, or by the load and set actions of the balance
 * reads slice. Entries are updated by payment address, but the marks of running loads go by name.
 */
import type { UnknownAction } from 'redux'
import type { AccountRow, AmountLike } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import {
  actionLoadBalances,
  actionSetBalances,
  type BalancesLoad,
  type LoadedBalances,
} from '@/screens/coins/state/balanceReadsSlice'
import { ACCOUNT_TYPES } from './accountTypes'

/** One account as the wallet lists it. */
export type AccountEntry = Partial<AccountRow> & {
  /** QIV balance in base units: absent until the first load, null after a failed one. */
  value?: number | null
}

export interface NFTToken {
  nftToken: string
  amount: AmountLike
  realAmount: AmountLike
}

/** The account's access tickets of the exchange. */
export interface NFTTokenData {
  /** The ticket to use; "" without one. */
  nftToken: string
  /** Set while a ticket is free. */
  nftTokenAvailable?: boolean | string
  /** The account holds a ticket. */
  initNFTToken: boolean
  list: readonly NFTToken[]
  listNFTToken?: readonly string[]
  /** A ticket is being minted. */
  pending?: boolean
  /** No load has brought the account's tickets yet: it may have some. */
  isUnread?: true
}

export interface AccountState {
  /** The accounts of the wallet in use. */
  list: readonly AccountEntry[]
  /**
   * A name that no entry has, such as the '' of the start, makes `defaultAccountSelector` take the
   * first account.
   */
  defaultAccountName: string | undefined
  /** Names of the accounts whose balance is loading. */
  isGettingBalance: readonly string[]
  switch: boolean
  create: boolean
  import: boolean
  signPublicKeyEncode: string
  burnerAddress: string
  isFetchingNFT: boolean
  toggleModalMintMoreNFT: boolean
  nft: NFTTokenData
  /** The address for which `nft` was last asked. */
  nftOwner?: string
}

declare module '@/utils/store/state' {
  interface RootState {
    account: AccountState
  }
}

/**
 * Its `nft` also serves as the reset when tickets are asked for another address; `isUnread` tells
 * it from a load that found none.
 */
const initialState: AccountState = {
  list: [],
  defaultAccountName: '',
  isGettingBalance: [],
  switch: false,
  create: false,
  import: false,
  signPublicKeyEncode: '',
  burnerAddress: '',
  isFetchingNFT: false,
  toggleModalMintMoreNFT: false,
  nft: { nftToken: '', initNFTToken: true, list: [], isUnread: true },
}

type Reduce = (state: AccountState, action: UnknownAction) => AccountState

const put =
  (change: Partial<AccountState>): Reduce =>
  state => ({ ...state, ...change })

/**
 * A set of names, not a count: starting 'Alice' twice gives ['Alice'], and one finish empties it.
 * An account without a name is marked as ''.
 */
const startBalance = (state: AccountState, name = ''): AccountState => ({
  ...state,
  isGettingBalance: [...new Set([...state.isGettingBalance, name])],
})

const finishBalance = (state: AccountState, name = ''): AccountState => ({
  ...state,
  isGettingBalance: state.isGettingBalance.filter(loading => loading !== name),
})

const reducers: Record<string, Reduce> = {
  // Replaces the entry whole, so fields absent from `data` are gone afterwards. An address that
  // isn't listed adds nothing and gives back the same state.
  [ACCOUNT_TYPES.SET]: (state, { data }) => {
    const account = data as AccountEntry | null
    const isSame = ({ PaymentAddress }: AccountEntry) => PaymentAddress === account?.PaymentAddress
    return account && state.list.some(isSame)
      ? { ...state, list: state.list.map(entry => (isSame(entry) ? account : entry)) }
      : state
  },
  // Copies the entries, so a caller that changes its own objects later doesn't change the store.
  [ACCOUNT_TYPES.SET_LIST]: (state, { data }) => ({
    ...state,
    list: (data as AccountEntry[]).map(entry => ({ ...entry })),
  }),
  // Leaves `defaultAccountName` alone; if it named the removed account, the selector moves on to
  // the first one left.
  [ACCOUNT_TYPES.REMOVE_BY_PRIVATE_KEY]: (state, { data }) => ({
    ...state,
    list: state.list.filter(({ PrivateKey }) => PrivateKey !== data),
  }),
  [ACCOUNT_TYPES.GET_BALANCE]: (state, { data }) => startBalance(state, data as string),
  [ACCOUNT_TYPES.GET_BALANCE_FINISH]: (state, { data }) => finishBalance(state, data as string),
  [actionLoadBalances.type]: (state, { payload }) => startBalance(state, (payload as BalancesLoad).account.name),
  [actionSetBalances.type]: (state, { payload }) => {
    const { account, balances } = payload as LoadedBalances
    // A read of 0 counts, hence the `??` below. Without a QIV read, an entry at 5 stays at 5, and
    // one that never had a value gets null, which marks a failed load.
    const read = balances.get(QIV_ID)
    const list = state.list.map(entry =>
      entry.PaymentAddress === account.PaymentAddress ? { ...entry, value: read ?? entry.value ?? null } : entry,
    )
    return { ...finishBalance(state, account.name), list }
  },
  // Stores the name alone; the entry is looked up in the current list, so later changes to it are
  // seen.
  [ACCOUNT_TYPES.SET_DEFAULT_ACCOUNT]: (state, { data }) => ({
    ...state,
    defaultAccountName: (data as AccountEntry | undefined)?.name,
  }),
  [ACCOUNT_TYPES.ACTION_SWITCH_ACCOUNT_FETCHING]: put({ switch: true }),
  [ACCOUNT_TYPES.ACTION_SWITCH_ACCOUNT_FETCHED]: put({ switch: false }),
  [ACCOUNT_TYPES.ACTION_SWITCH_ACCOUNT_FETCH_FAIL]: put({ switch: false }),
  [ACCOUNT_TYPES.ACTION_FETCHING_CREATE_ACCOUNT]: put({ create: true }),
  [ACCOUNT_TYPES.ACTION_FETCHED_CREATE_ACCOUNT]: put({ create: false }),
  [ACCOUNT_TYPES.ACTION_FETCH_FAIL_CREATE_ACCOUNT]: put({ create: false }),
  [ACCOUNT_TYPES.ACTION_FETCHING_IMPORT_ACCOUNT]: put({ import: true }),
  [ACCOUNT_TYPES.ACTION_FETCHED_IMPORT_ACCOUNT]: put({ import: false }),
  [ACCOUNT_TYPES.ACTION_FETCH_FAIL_IMPORT_ACCOUNT]: put({ import: false }),
  [ACCOUNT_TYPES.SET_SIGN_PUBLIC_KEY_ENCODE]: (state, { signPublicKeyEncode }) => ({
    ...state,
    signPublicKeyEncode: signPublicKeyEncode as string,
  }),
  [ACCOUNT_TYPES.ACTION_GET_BURNER_ADDRESS]: (state, { payload }) => ({ ...state, burnerAddress: payload as string }),
  // After 'a', asking for 'a' again keeps the tickets and asking for 'b' brings back the unread
  // state. With no owner noted before, they stay.
  [ACCOUNT_TYPES.ACTION_FETCHING_NFT]: (state, { owner }) => ({
    ...state,
    // One account's tickets must not pass for the next one's, whether its load is slow or fails.
    nft: state.nftOwner && state.nftOwner !== owner ? initialState.nft : state.nft,
    nftOwner: owner as string | undefined,
    isFetchingNFT: true,
  }),
  // Replaces the tickets whole, which also drops `isUnread` unless the payload carries it.
  [ACCOUNT_TYPES.ACTION_FETCHED_NFT]: (state, { payload }) => ({
    ...state,
    nft: { ...(payload as NFTTokenData) },
    isFetchingNFT: false,
  }),
  [ACCOUNT_TYPES.ACTION_TOGGLE_MODAL_MINT_MORE_NFT]: (state, { payload }) => ({
    ...state,
    toggleModalMintMoreNFT: payload as boolean,
  }),
}

/**
 * `hasOwn` keeps a type such as 'toString' from finding a method that objects inherit. For an
 * unknown type the same state comes back, so selectors see no change.
 */
export const accountReducer = (state = initialState, action: UnknownAction): AccountState =>
  Object.hasOwn(reducers, action.type) ? reducers[action.type]!(state, action) : state
