/*
 * Draws the Markets tab: header on top, tradable coins below. Coins and order come down from the
 * sort wrapper, pass through the list and follow wrappers, and arrive here as list props. A new
 * order chosen in the header goes back up through onFilter into that wrapper's state, and the
 * sorted lists come down again.
 */
import { useCallback } from 'react'
import { View, type GestureResponderEvent } from 'react-native'
import { isStrayTap, moveRow } from '@/components/common/movingRows'
import { QIV_ID } from '@/constants/tokenIds'
import { marketTabSelector } from '@/screens/settings/state/settingSlice'
import { useColors } from '@/theme/useColors'
import { useAppSelector } from '@/utils/store/state'
import MarketHeader from '../components/MarketHeader'
import { MarketTabs } from '../components/marketTabs'
import TokenFollow from '../components/TokenFollow'
import type { TokenVerifiedProps } from '../components/withTokenVerified'
import withFollowedLists, { type FollowProps } from '../follow/withFollow'
import type { CoinView, MaybeCoin } from '../state/coinLookup'
import MarketTokenList from './MarketTokenList'
import { useOpenCoinPool } from './openCoinPool'
import { useFrameDrawn } from './useFrameDrawn'
import { withAppUpdateCheck } from './withAppUpdateCheck'
import { withMarketSort, type MarketSortProps } from './withMarketSort'

type MarketProps = TokenVerifiedProps & Pick<MarketSortProps, 'onFilter'>

/** The first tab: the coins that can be traded, with their prices. */
const MarketScreen = ({ onFilter, handleToggleFollowToken, ...lists }: MarketProps & FollowProps) => {
  const hasStars = useAppSelector(marketTabSelector) === MarketTabs.FAVORITE
  // Like its coins, the list itself comes after the frame that shows tab bar and header.
  const isFrameDrawn = useFrameDrawn()
  // Fills the list's place in the list's own colour until the list is drawn.
  const ground = { flex: 1, backgroundColor: useColors().background1 }
  const open = useOpenCoinPool()
  // A tap that isStrayTap recognises ends there; any other opens the coin's pool.
  const onPress = useCallback(
    (coin: MaybeCoin, press: GestureResponderEvent) => isStrayTap(coin.tokenId, press) || open(coin),
    [open],
  )
  // A coin that loses its star leaves the favourites.
  const pressStar = useCallback(
    (coin: MaybeCoin, press: GestureResponderEvent) =>
      moveRow(coin.tokenId, () => handleToggleFollowToken(coin), press),
    [handleToggleFollowToken],
  )
  // On the favourites tab QIV hides its star but keeps the space, so its row lines up with the
  // others. On other tabs both flags drop the star and its space.
  const renderItem = useCallback(
    ({ item }: { item: CoinView }) => (
      <TokenFollow
        {...{ item, onPress }}
        handleToggleFollowToken={pressStar}
        hideStar={!hasStars || item.tokenId === QIV_ID}
        keepStarPlace={hasStars}
      />
    ),
    [hasStars, onPress, pressStar],
  )
  return (
    <>
      <MarketHeader onFilter={onFilter} />
      {isFrameDrawn ? <MarketTokenList {...lists} renderItem={renderItem} /> : <View style={ground} />}
    </>
  )
}

/**
 * The sort wrapper must enclose the list wrapper, which needs the coins and their order as props.
 * The update check is outermost, so its loading state reaches the empty list through context.
 */
export default withAppUpdateCheck(withMarketSort(withFollowedLists<MarketProps>(MarketScreen)))
