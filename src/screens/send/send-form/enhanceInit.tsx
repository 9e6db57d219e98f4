/*
 * Wraps a form so that it mounts only once the chosen coin, its fee state and its balance are
 * ready, with a loading sheet in its place until then. A change of coin or payment address empties
 * the form, resets the fee state and starts the first fee step, which turns `init` on when it
 * ends. The portal check runs beside it and is kept in local state, while a second effect copies
 * the balances into the fee state as upper bounds.
 */
import { useEffect, useState, type ComponentType } from 'react'
import { useStore } from 'react-redux'
import HocWrapper from '@/components/core/HocWrapper'
import { selectIsFormSubmitting } from '@/components/form/state/formSelectors'
import { reset } from '@/components/form/state/formSlice'
import LoadingSheet from '@/components/layout/LoadingSheet'
import { getDefaultAccountWalletSelector } from '@/screens/coins/state/coinLists'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { defaultAccountBalanceSelector } from '@/screens/wallet/state/account/accountSelectors'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { useBalanceWait } from '../components/useBalanceWait'
import { actionInit } from '../state/fee/estimateFeeSlice'
import { actionFetchedMaxFeeQiv, actionFetchedMaxFeeShadeToken } from '../state/fee/feeCreators'
import { estimateFeeSelector } from '../state/fee/feeSelectors'
import { actionInitEstimateFee } from '../state/fee/feeStep'
import { formName } from '../state/sendForm'

export interface InitProps {
  /** The coin leaves the chain through the portal, which has a form of its own. */
  isPortalToken: boolean
}

/**
 * The `await` inside the `try` matters: a rejected check is caught here and counts as "no portal".
 * The caller has no rejection handler of its own and relies on this.
 */
const checkIsPortalToken = async (state: RootState, tokenID: string): Promise<boolean> => {
  try {
    const account = getDefaultAccountWalletSelector(state)
    return 'handleCheckIsPortalToken' in account && (await account.handleCheckIsPortalToken({ tokenID }))
  } catch {
    return false
  }
}

/** Starts the form and its fee afresh for each coin and account, and shows the form once all that it needs is there. */
export const enhanceInit = <Props extends object>(Form: ComponentType<Props>) =>
  function WithInit(props: Omit<Props, keyof InitProps>) {
    const dispatch = useAppDispatch()
    const store = useStore<RootState>()
    const coin = useAppSelector(selectedPrivacy)
    const { tokenId, paymentAddress } = coin
    const balance = useAppSelector(defaultAccountBalanceSelector)
    const init = useAppSelector(state => estimateFeeSelector(state).init)
    const isWaitingForBalance = useBalanceWait(coin)
    const isPaying = useAppSelector(state => selectIsFormSubmitting(state, formName))
    const [checked, setChecked] = useState<InitProps & { tokenId: string }>()

    // The order counts: `actionInit` puts `init` back to false, and `actionInitEstimateFee` sets
    // it again when it ends. Run the other way round, the reset could wipe what the step wrote.
    useEffect(() => {
      if (!tokenId) return undefined
      let isCurrent = true
      dispatch(reset(formName))
      dispatch(actionInit())
      inBackground(dispatch(actionInitEstimateFee()), dispatch(loadMissingLists()))
      void checkIsPortalToken(store.getState(), tokenId).then(
        isPortalToken => isCurrent && setChecked({ tokenId, isPortalToken }),
      )
      // An answer that arrives after the coin or address has changed is dropped.
      return () => {
        isCurrent = false
      }
    }, [dispatch, paymentAddress, store, tokenId])

    // Stands after the effect above because effects run in order, and `actionInit` would wipe
    // these bounds if it came later.
    useEffect(() => {
      dispatch(actionFetchedMaxFeeQiv(balance))
      dispatch(actionFetchedMaxFeeShadeToken(coin))
    }, [balance, coin, dispatch])

    // Right after a change of coin, `init` is still true from the last one. Comparing the token ID
    // of the check keeps the form hidden during that render.
    const isReady = !!tokenId && init && checked?.tokenId === tokenId && !isWaitingForBalance
    // A payment keeps its form, and with it the guard and the progress, whatever loads meanwhile.
    if (!isReady && !isPaying) return <LoadingSheet />
    return (
      <HocWrapper>
        <Form {...({ ...props, isPortalToken: !!checked?.isPortalToken } as Props)} />
      </HocWrapper>
    )
  }
