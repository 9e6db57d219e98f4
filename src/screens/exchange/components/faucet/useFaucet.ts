import { useCallback } from 'react'
import { useStore } from 'react-redux'
import { routeNames } from '@/constants/routeNames'
import { faucetUrl } from '@/constants/urls'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import type { RootState } from '@/utils/store/state'

/** Gives the function that opens the faucet for the account which is the default one at that moment. */
export const useFaucet = (): [openFaucet: () => void] => {
  const { navigate } = useNavigation()
  const { getState } = useStore<RootState>()
  const open = useCallback(
    () => navigate(routeNames.WebView, { url: faucetUrl(defaultAccountSelector(getState()).paymentAddress) }),
    [getState, navigate],
  )
  return [open]
}
