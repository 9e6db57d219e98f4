/*
 * Turns the raw account slice into what the app reads: the listed accounts, the one in use,
 * loading flags and access tickets. Small readers made by `field` feed the derived selectors, and
 * the list feeds the account in use, which in turn feeds its balance and its object in the wallet.
 * A lookup by name, key or ticket takes two calls, first with the state, then with the value
 * sought. The inner function remembers its answers for the list it was made from, so take it anew
 * from the current state.
 */
import memoize from 'lodash/memoize'
import { getAccountWallet } from '@/services/wallet/accountWallet'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { walletSelector } from '../walletSlice'
import type { AccountEntry, AccountState, NFTToken, NFTTokenData } from './accountSlice'

/** An account as the rest of the app reads it. */
export type ListedAccount = AccountEntry & {
  accountName?: string
  privateKey?: string
  paymentAddress?: string
  readonlyKey?: string
}

const NO_ENTRIES: readonly AccountEntry[] = []
/**
 * Shared so that a missing slice gives the same array on each call; a new `[]` would look like a
 * change to whatever compares by reference.
 */
const NO_NAMES: readonly string[] = []
const NO_TICKETS: readonly string[] = []
/**
 * With `initNFTToken` true and an empty `nftToken`, the ticket counts as invalid, but no welcome
 * text shows before anything is known.
 */
const NO_TICKET_DATA: NFTTokenData = { nftToken: '', initNFTToken: true, list: [] }

const WELCOME = 'Welcome! Tap here to mint your access ticket'

/** The whole slice. */
export const accountSelector = (state: RootState): AccountState => state.account

/**
 * Gives undefined while the slice is missing, so a selector built on it has to bring its own
 * default.
 */
const field =
  <Name extends keyof AccountState>(name: Name) =>
  (state: RootState): AccountState[Name] | undefined =>
    state.account?.[name]

/**
 * `||` rather than `??` lets an empty `name` give way to `AccountName`. The entries are copies,
 * made anew when the list in the slice is replaced.
 */
const listAccountSelector = createSelector([field('list')], (list = NO_ENTRIES): readonly ListedAccount[] =>
  list.map(account => ({
    ...account,
    accountName: account.name || account.AccountName,
    privateKey: account.PrivateKey,
    paymentAddress: account.PaymentAddress,
    readonlyKey: account.ReadonlyKey,
  })),
)

const defaultAccountNameSelector = field('defaultAccountName')

/** An empty record while there is no account: it is truthy. */
const defaultAccountSelector = createSelector(
  [listAccountSelector, defaultAccountNameSelector, walletSelector],
  (accounts, defaultName, wallet): ListedAccount =>
    wallet?.Name ? { ...(accounts.find(({ name }) => name === defaultName) ?? accounts[0]) } : {},
)

const isGettingBalance = (state: RootState) => state.account?.isGettingBalance ?? NO_NAMES

const getAccountByName = createSelector([listAccountSelector], accounts =>
  memoize((wanted: string) => accounts.find(({ name, AccountName }) => name === wanted || AccountName === wanted)),
)

/**
 * For a name that isn't empty this finds the same entry as `getAccountByName`, since `accountName`
 * is `name` or, without one, `AccountName`. The first match in list order wins.
 */
const getAccountByNameSelector = createSelector([listAccountSelector], accounts =>
  memoize((wanted: string) =>
    accounts.find(({ accountName, AccountName }) => accountName === wanted || AccountName === wanted),
  ),
)

const getAccountByPublicKey = createSelector([listAccountSelector], accounts =>
  memoize((key: string) => accounts.find(({ PublicKeyCheckEncode }) => PublicKeyCheckEncode === key)),
)

/**
 * `{ nftToken: '', initNFTToken: true }` is invalid without a title; with `initNFTToken` false the
 * welcome text comes too.
 */
const nftTokenDataSelector = createSelector([field('nft')], (nft = NO_TICKET_DATA) => ({
  ...nft,
  invalidNFTToken: !nft.initNFTToken || !nft.nftToken,
  titleStr: nft.initNFTToken ? '' : WELCOME,
}))

/** The account's own object in the wallet; `{}` when the wallet doesn't hold it, null without a wallet. */
const defaultAccountWalletSelector = createSelector(
  [defaultAccountSelector, walletSelector],
  (account, wallet) => wallet && getAccountWallet(account, wallet),
)

/**
 * Counts whole units: '0.5' parses to 0 and fails, '12.9' to 12 and passes, and undefined to NaN,
 * which fails as well.
 */
const has = (amount: NFTToken['amount']) => Boolean(Number.parseInt(String(amount), 10))

/**
 * Confirms the given ticket and never offers another: undefined without an id, for an unknown one,
 * or when its `realAmount` has no whole unit.
 */
const getValidRealAmountNFTSelector = createSelector([nftTokenDataSelector], ({ list }) =>
  memoize((id?: string) =>
    id ? list.find(ticket => ticket.nftToken === id && has(ticket.realAmount))?.nftToken : undefined,
  ),
)

/**
 * Unlike the selector above, falls back to the account's ticket to use, whose amount isn't checked
 * here and which may be ''.
 */
const getValidAmountNFTSelector = createSelector([nftTokenDataSelector], ({ list, nftToken }) =>
  memoize((id?: string) => list.find(ticket => ticket.nftToken === id && has(ticket.amount))?.nftToken ?? nftToken),
)

export const listNFTTokenSelector = createSelector(
  [nftTokenDataSelector],
  ({ listNFTToken = NO_TICKETS }) => listNFTToken,
)
export const isToggleModalMintMoreNFTSelector = field('toggleModalMintMoreNFT')

const accountSelectors = {
  defaultAccountName: defaultAccountNameSelector,
  listAccount: listAccountSelector,
  listAccountSelector,
  defaultAccount: defaultAccountSelector,
  defaultAccountSelector,
  isGettingBalance,
  getAccountByName,
  getAccountByPublicKey,
  defaultAccountNameSelector,
  isGettingAccountBalanceSelector: createSelector([isGettingBalance], names => names.length > 0),
  /** Base units; 0 also while the balance is not loaded. */
  defaultAccountBalanceSelector: createSelector([defaultAccountSelector], ({ value }) => value || 0),
  switchAccountSelector: createSelector([field('switch')], Boolean),
  createAccountSelector: createSelector([field('create')], Boolean),
  importAccountSelector: createSelector([field('import')], Boolean),
  getAccountByNameSelector,
  signPublicKeyEncodeSelector: field('signPublicKeyEncode'),
  burnerAddressSelector: field('burnerAddress'),
  otaKeyOfDefaultAccountSelector: createSelector([defaultAccountSelector], ({ OTAKey }) => OTAKey),
  nftTokenDataSelector,
  defaultAccountWalletSelector,
  getValidRealAmountNFTSelector,
  getValidAmountNFTSelector,
  isFetchingNFTSelector: field('isFetchingNFT'),
}

export {
  accountSelectors,
  defaultAccountNameSelector,
  defaultAccountSelector,
  defaultAccountWalletSelector,
  getAccountByName,
  getAccountByNameSelector,
  getAccountByPublicKey,
  getValidAmountNFTSelector,
  getValidRealAmountNFTSelector,
  isGettingBalance,
  listAccountSelector,
  nftTokenDataSelector,
}
export const {
  createAccountSelector,
  defaultAccountBalanceSelector,
  importAccountSelector,
  isFetchingNFTSelector,
  isGettingAccountBalanceSelector,
  otaKeyOfDefaultAccountSelector,
  burnerAddressSelector,
  signPublicKeyEncodeSelector,
  switchAccountSelector,
} = accountSelectors
/** The set that the selector barrel hands out as `accountSelector`. */
export default accountSelectors
