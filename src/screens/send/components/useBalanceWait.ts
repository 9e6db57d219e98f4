import { useState } from 'react'
import { isGettingBalance } from '@/screens/coins/state/coinLists'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { useAppSelector } from '@/utils/store/state'

/**
 * Whether a form must still wait for its coin's balance. Once that was there, the form stays while it loads anew, as
 * after a pull of the coin list: what the user has typed meanwhile would go with it.
 */
export const useBalanceWait = ({ tokenId = '', paymentAddress = '' }: MaybeCoin): boolean => {
  const isLoading = useAppSelector(state => isGettingBalance(state).includes(tokenId))
  const own = `${paymentAddress} ${tokenId}`
  const [loaded, setLoaded] = useState('')
  if (!isLoading && loaded !== own) setLoaded(own)
  return isLoading && loaded !== own
}
