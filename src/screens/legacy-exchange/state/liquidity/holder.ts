import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import type { RootState } from '@/utils/store/state'

/** The account in use and its wallet, as the account service takes them. */
export const holderOf = (state: RootState) => ({
  account: defaultAccountSelector(state),
  wallet: walletSelector(state),
})
