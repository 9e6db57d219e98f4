import type { RootState } from '@/utils/store/state'
import { walletSelector } from '../walletSlice'
import { defaultAccountSelector } from './accountSelectors'

/** The account in use and its wallet, as the account service takes them. */
export const holderOf = (state: RootState) => ({
  account: defaultAccountSelector(state),
  wallet: walletSelector(state),
})
