/*
 * Wraps a screen with the loading and clean-up of the convert list. A load starts for each account
 * once its switch is over, on a pull, or on a retry, and the stored data is cleared at unmount.
 */
import { useEffect, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { routeNames } from '@/constants/routeNames'
import { actionFree } from '@/screens/history/state/historySlice'
import { useFocus, useNavigation } from '@/utils/navigation/useNavigation'
import { clearSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import { useAppDispatch } from '@/utils/store/state'
import { useEachAccount } from '../../components/useEachAccount'
import { actionFetchCoinsV1 } from '../state/convertActions'
import { actionClearConvertData } from '../state/convertSlice'

export interface ConvertCoinsProps {
  onNavigateToConvert: () => void
  onPullRefresh: () => void
  /** After a failed load. */
  onRetry: () => void
}

export const withConvertCoins = (Screen: ComponentType<ConvertCoinsProps>) => {
  const ConvertCoins = () => {
    const dispatch = useAppDispatch()
    const { navigate } = useNavigation()
    // Without an argument this is a full load; the pull below passes true instead. The convert
    // screen receives this function as a route parameter.
    const fetchCoinsV1 = () => void dispatch(actionFetchCoinsV1())

    useEachAccount(fetchCoinsV1)
    useEffect(() => () => void dispatch(actionClearConvertData()), [dispatch])
    // Coming back from a coin's history also brings the focus here, which drops the coin that the
    // tapped row had selected.
    useFocus(() => {
      dispatch(actionFree())
      dispatch(clearSelectedPrivacy())
    })

    return (
      <HocWrapper>
        <Screen
          onNavigateToConvert={() => navigate(routeNames.Convert, { fetchCoinsV1 })}
          onPullRefresh={() => void dispatch(actionFetchCoinsV1(true))}
          onRetry={fetchCoinsV1}
        />
      </HocWrapper>
    )
  }
  return ConvertCoins
}
