/*
 * Lists the account's coins below a fixed QIV row and handles opening, removing and pulling to
 * refresh. A memoized selector joins the followed coins with their records and sorts them by
 * value, so rows can change places whenever balances or prices do. The order drawn is therefore
 * reported on each render, and a tap is checked against it before the coin is selected and its
 * screen opened.
 */
import orderBy from 'lodash/orderBy'
import { memo, useCallback, useContext, useDeferredValue } from 'react'
import { View, type GestureResponderEvent } from 'react-native'
import { isStrayTap, useMovingRows } from '@/components/common/movingRows'
import RefreshControl from '@/components/core/RefreshControl'
import ScrollView from '@/components/core/ScrollView'
import { routeNames } from '@/constants/routeNames'
import { QIV_ID } from '@/constants/tokenIds'
import { showSuccess } from '@/services/toast'
import { inBackground } from '@/utils/async/inBackground'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { createSelector } from '@/utils/store/createSelector'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { valueOfCoin } from '../state/coinLists'
import { getPrivacyDataByTokenID } from '../state/coinLookup'
import { setSelectedPrivacy } from '../state/selectedPrivacySlice'
import { actionRemoveFollowToken } from '../state/tokenActions'
import { tokensFollowedSelector } from '../state/tokenSelectors'
import AssetsCoinItem from './AssetsCoinItem'
import { styledFollow } from './assetsStyles'
import { WalletContext } from './withWalletContext'

/** The most valuable first; coins of equal value keep their order. QIV has a row of its own. */
const followedByValue = createSelector(
  [tokensFollowedSelector, getPrivacyDataByTokenID, valueOfCoin],
  (followed, find, valueOf) =>
    orderBy(
      followed.filter(({ id }) => id !== QIV_ID),
      ({ id }) => valueOf(find(id)),
      'desc',
    ),
)

/** QIV and the coins that the account follows. */
const FollowedCoinList = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  // Without wallet props the list still draws: it counts as not reloading, and a pull does
  // nothing.
  const { isReloading = false, onRefresh } = useContext(WalletContext).walletProps ?? {}
  const followed = useAppSelector(followedByValue)
  // The rows follow the tab's first draw, in slices: with it they would hold the script thread for too long.
  const coins = useDeferredValue(true, false) ? followed : []
  // Gets the ids in the order drawn, which `isStrayTap` relies on. If 12.5 USDT worth $12.5 become
  // 900, the row jumps above 3 ETH worth $300, perhaps right under a finger. QIV is left out, as
  // its row doesn't move.
  useMovingRows(coins.map(({ id }) => id))

  const open = useCallback(
    (tokenId: string, press: GestureResponderEvent) => {
      if (isStrayTap(tokenId, press)) return
      // The route is given no coin, so the selection in the store has to be made before the
      // navigation.
      dispatch(setSelectedPrivacy(tokenId))
      navigate(routeNames.WalletDetail)
    },
    [dispatch, navigate],
  )

  // Like `open`, it keeps its identity between renders; a new function each time would defeat the
  // memo of the rows.
  const remove = useCallback(
    (tokenId: string) => {
      const tell = () => showSuccess('Add coin again to restore balance.', { duration: 500 })
      // The toast is chained to the removal and so comes only when that succeeded. After a failure
      // the coin stays in the list and nothing claims otherwise.
      inBackground(dispatch(actionRemoveFollowToken(tokenId)).then(tell))
    },
    [dispatch],
  )

  // The QIV row gets neither `swipable` nor a remove handler, so it has no bin.
  return (
    <ScrollView
      testID="coin-list"
      style={styledFollow.list}
      showsVerticalScrollIndicator={false}
      nestedScrollEnabled
      refreshControl={<RefreshControl refreshing={isReloading} onRefresh={() => void onRefresh?.()} />}
    >
      <AssetsCoinItem tokenId={QIV_ID} onPress={open} />
      {coins.map(({ id, loading }) => (
        <AssetsCoinItem
          key={id}
          tokenId={id}
          swipable
          showGettingBalance={loading}
          onPress={open}
          handleRemoveToken={remove}
        />
      ))}
      <View style={styledFollow.end} />
    </ScrollView>
  )
}

export default memo(FollowedCoinList)
