import { useRef } from 'react'
import { routeNames } from '@/constants/routeNames'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useFocus, useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'

/**
 * For a screen whose parameters are the figures of the account that opened it. A tapped notification can choose another
 * account meanwhile, which would then pay: the screen gives way to the home.
 */
export const useOwnAccount = (): void => {
  const address = useAppSelector(state => defaultAccountSelector(state).PaymentAddress)
  const own = useRef(address)
  const { backTo } = useNavigation()
  useFocus(() => {
    own.current ??= address
    if (address && address !== own.current) backTo(routeNames.PoolV2)
  }, address)
}
