import { useCallback, useEffect } from 'react'
import { QIV_ID } from '@/constants/tokenIds'
import { loadBalance } from '@/screens/coins/state/loadBalance'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, type Thunk } from '@/utils/store/state'
import { actionInitSwapForm } from '../../state/swap/setUpActions'
import { swapInfoSelector } from '../../state/swap/swapFormSelectors'
import { actionReset, actionSetDefaultExchange, KEYS_PLATFORMS_SUPPORTED } from '../../state/swap/swapSlice'

export interface SwapProps {
  /** Only `exchange` is offered. */
  isPrivacyApp?: boolean
  exchange?: keyof typeof KEYS_PLATFORMS_SUPPORTED
}

const reinitialise =
  (refresh: boolean): Thunk<Promise<unknown>> =>
  (dispatch, getState) =>
    dispatch(
      actionInitSwapForm({ defaultPair: swapInfoSelector(getState()).defaultPair, shouldFetchHistory: true, refresh }),
    )

/** QIV pays the network fee whatever is sold: who comes back from the faucet must find it after a pull. */
const startOver = (): Thunk => (dispatch, getState) => {
  if (swapInfoSelector(getState()).showQIVBalance) inBackground(dispatch(loadBalance(QIV_ID)))
  void dispatch(reinitialise(false))
}

/** The set-ups of the swap screens that are mounted: the Trade tab's stays under the private one, on the same state. */
const mounted: (() => void)[] = []

/** Sets the swap up for as long as the screen is mounted. Gives what empties the form and keeps its pair. */
export const useSwapSetUp = ({ isPrivacyApp = false, exchange = KEYS_PLATFORMS_SUPPORTED.quorlan }: SwapProps) => {
  const dispatch = useAppDispatch()

  useEffect(() => {
    const setUp = () => {
      if (isPrivacyApp) dispatch(actionSetDefaultExchange({ isPrivacyApp, exchange }))
      void dispatch(reinitialise(true))
    }
    mounted.push(setUp)
    setUp()
    return () => {
      mounted.splice(mounted.indexOf(setUp), 1)
      dispatch(actionReset())
      mounted.at(-1)?.()
    }
  }, [dispatch, exchange, isPrivacyApp])

  return useCallback(() => dispatch(startOver()), [dispatch])
}
