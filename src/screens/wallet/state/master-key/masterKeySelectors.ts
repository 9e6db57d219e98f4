/*
 * Reads keychains and their accounts from the master key slice. The selectors build on each other:
 * those for the current and the masterless keychain start from the list, while the grouped ones
 * start from the flat account array and split it by keychain name.
 */
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { MASTERLESS, type MasterKeyAccount, type MasterKeyModel } from '../../models/MasterKeyModel'

export interface MasterKeyGroup {
  name: string
  child: MasterKeyAccount[]
}

/**
 * One shared array keeps the fallback the same reference on each call; a fresh one would look like
 * a change to code that compares by identity.
 */
const NO_ACCOUNTS: readonly MasterKeyAccount[] = []

export const masterKeysSelector = (state: RootState): readonly MasterKeyModel[] => state.masterKey.list

/** The keychain in use: none only while the list is empty. */
export const currentMasterKeySelector = createSelector(
  [masterKeysSelector],
  (keys): MasterKeyModel | undefined => keys.find(({ isActive }) => isActive) ?? keys[0],
)

export const masterlessKeyChainSelector = createSelector([masterKeysSelector], keys =>
  keys.find(({ isMasterless }) => isMasterless),
)

export const masterlessWalletSelector = createSelector([masterlessKeyChainSelector], key => key?.wallet)

export const noMasterLessSelector = createSelector([masterKeysSelector], keys =>
  keys.filter(({ isMasterless }) => !isMasterless),
)

export const listAllMasterKeyAccounts = (state: RootState): readonly MasterKeyAccount[] =>
  state.masterKey.accounts ?? NO_ACCOUNTS

export const initialMasterKeySelector = (state: RootState) => state.masterKey.initial
export const isLoadingAllMasterKeyAccountSelector = (state: RootState) => state.masterKey.loadingAll

/**
 * A Map keeps the order of insertion, so groups stand in the order of their first account:
 * accounts of A, B, A give A with two and B with one. A keychain without accounts gets no group.
 */
const groups = createSelector([listAllMasterKeyAccounts], (accounts): MasterKeyGroup[] => {
  const byName = new Map<string, MasterKeyAccount[]>()
  for (const account of accounts) {
    const group = byName.get(account.MasterKeyName)
    if (group) group.push(account)
    else byName.set(account.MasterKeyName, [account])
  }
  return [...byName].map(([name, child]) => ({ name, child }))
})

export const groupMasterKeys = createSelector([groups], all => all.filter(({ name }) => name !== MASTERLESS))
export const groupMasterless = createSelector([groups], all => all.filter(({ name }) => name === MASTERLESS))
