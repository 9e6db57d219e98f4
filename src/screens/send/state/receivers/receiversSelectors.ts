/*
 * Reads the address book and the entry being edited out of the store, and builds a test that tells
 * the user's own accounts from other entries. That test wants both address and name to match, so
 * an own account saved under a different name doesn't pass.
 */
import { listAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { EXTERNAL_RECEIVERS, IN_NETWORK_RECEIVERS, type Receiver } from '../../models/receiver'
import { listOf } from './receiversSlice'

export const receiversSelector = (state: RootState) => state.receivers
export const sendInReceiversSelector = (state: RootState) => listOf(state.receivers, IN_NETWORK_RECEIVERS)
export const withdrawReceiversSelector = (state: RootState) => listOf(state.receivers, EXTERNAL_RECEIVERS)
/**
 * Null while no entry is being edited.
 */
export const selectedReceiverSelector = (state: RootState) => state.receivers.selected

/** Gives the test whether an entry is an account of the current keychain, under that account's name. */
export const isKeychainAddressSelector = createSelector(
  [listAccountSelector],
  accounts =>
    ({ address, name }: Receiver): boolean =>
      accounts.some(account => account.paymentAddress === address && account.accountName === name),
)
