/*
 * Three wrappers feed a liquidity confirmation screen. The first joins the route's titles with the
 * input and tab held in the store, the second owns the success dialog, and the third turns the
 * joined input into a request that can be sent once. The order of composition matters: the second
 * and third read props that the first returns, and the third needs the `onSuccess` that the second
 * hands out.
 */
import { useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import SuccessModal from '@/components/modals/SuccessModal'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { liquidityRequest } from '../state/liquidity/liquidityRequests'
import { liquiditySelector, mergeInputSelector } from '../state/liquidity/liquiditySelectors'
import type { MergedInput, TabName } from '../state/liquidity/liquidityTypes'
import { useSendOnce } from './useSendOnce'

interface Titles {
  title: string
  subTitle: string
  successTitle: string
  successDesc: string | ((accountName: string) => string)
}

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    /** `title` is an entry of `LIQUIDITY_TITLES`. */
    ConfirmLiquidity: { title: Titles; onNavSuccess?: () => void }
  }
}

/** Without titles when the screen was opened without them, as a push message can. */
export interface ConfirmData extends MergedInput, Partial<Titles> {
  tabName: TabName
  isFiltering: boolean
  onNavSuccess?: () => void
}

export const withConfirmLiquidityData = screenWrapper((): ConfirmData => {
  // The fallback keeps the destructuring from throwing when the route has no titles; all four
  // texts are then undefined.
  const { title, subTitle, successTitle, successDesc }: Partial<Titles> = useParam('ConfirmLiquidity', 'title') ?? {}
  const onNavSuccess = useParam('ConfirmLiquidity', 'onNavSuccess')
  const { tabName, isFiltering } = useAppSelector(liquiditySelector)
  const input = useAppSelector(mergeInputSelector)
  return { ...input, title, subTitle, successTitle, successDesc, onNavSuccess, tabName, isFiltering }
})

export const withLiquiditySuccess = screenWrapper(
  ({ successTitle, successDesc, account, onNavSuccess }: ConfirmData & AccountProps) => {
    const { goBack } = useNavigation()
    const [showSuccess, setShowSuccess] = useState(false)
    const close = () => {
      // A call while the dialog is hidden does nothing, so it can neither run the callback nor
      // leave the screen.
      if (!showSuccess) return
      setShowSuccess(false)
      // The callback runs before the screen is left, and only if the parameter really is a
      // function.
      if (typeof onNavSuccess === 'function') onNavSuccess()
      goBack()
    }
    return {
      showSuccess,
      onSuccess: () => setShowSuccess(true),
      beside: (
        <SuccessModal
          visible={showSuccess}
          title={successTitle}
          extraInfo={typeof successDesc === 'function' ? successDesc(account.name ?? '') : successDesc}
          closeSuccessDialog={close}
        />
      ),
    }
  },
)

export const withLiquiditySubmit = screenWrapper(function useSubmit(
  props: ConfirmData & AccountProps & { onSuccess: () => void },
) {
  // While a filter runs, the amounts are still those of the coins before.
  const send = props.isFiltering ? undefined : liquidityRequest(props, props.tabName, props)
  // With no request, the hook reports itself as disabled and a press sends nothing.
  return useSendOnce(send, props.onSuccess)
})
