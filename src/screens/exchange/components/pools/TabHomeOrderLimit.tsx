/*
 * Joins the volume header and the followed pools into one tab, and fetches the pools when it
 * mounts. A press on a row first makes that pool the order form's and then opens the form.
 */
import { useEffect } from 'react'
import { View } from 'react-native'
import { globalStyles } from '@/theme/globalStyles'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { actionSetPoolSelected } from '../../state/order-limit/orderFormActions'
import { actionFetchPools } from '../../state/pools/poolsActions'
import FollowingPools from './FollowingPools'
import TradingVol24h from './TradingVol24h'

/** The market at a glance: the day's volume over the followed pools, each of which opens the order form. */
const TabHomeOrderLimit = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  useEffect(() => {
    void dispatch(actionFetchPools())
  }, [dispatch])

  // The selection is awaited, so the form opens on the chosen pool and not on the one before.
  // Should it reject, the navigation doesn't happen.
  const openPool = async (poolId: string) => {
    await dispatch(actionSetPoolSelected(poolId))
    navigate('OrderLimit')
  }

  return (
    <>
      <View style={globalStyles.defaultPadding}>
        <TradingVol24h />
      </View>
      <FollowingPools handlePressPool={poolId => void openPool(poolId)} />
    </>
  )
}

export default TabHomeOrderLimit
