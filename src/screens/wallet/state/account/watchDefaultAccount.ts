import type { RootState } from '@/utils/store/state'
import { defaultAccountSelector } from './accountSelectors'

/**
 * Gives a function that tells whether the account in use is still the one of now. What was loaded for an account that
 * the user left meanwhile must not pass for the new one's.
 */
export const watchDefaultAccount = (getState: () => RootState): (() => boolean) => {
  const address = () => defaultAccountSelector(getState()).PaymentAddress
  const watched = address()
  return () => address() === watched
}
