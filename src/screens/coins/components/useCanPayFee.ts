import { QIV_ID } from '@/constants/tokenIds'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { getPrivacyDataByTokenID } from '../state/coinLookup'
import { updateQIV } from '../state/loadBalance'

/**
 * Whether the account's QIV covers a fee, in base units. The store learns nothing of QIV that comes from elsewhere, so
 * the chain is asked about a balance that is too small: once for each such fee, and whenever the screen comes to the
 * front. One that wasn't read holds nobody back: the chain will tell.
 */
export const useCanPayFee = (fee: number): boolean => {
  const dispatch = useAppDispatch()
  const { amount = 0, isBalanceUnknown } = useAppSelector(state => getPrivacyDataByTokenID(state)(QIV_ID))
  const canPayFee = isBalanceUnknown || amount >= fee
  useFocus(
    uncovered => {
      if (uncovered) void dispatch(updateQIV())
    },
    canPayFee ? 0 : fee,
  )
  return canPayFee
}
