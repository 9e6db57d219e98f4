/*
 * Draws the page on which coins are followed and unfollowed: a header with a search box, the list
 * of coins, and a fixed foot that leads to adding one by hand. Each focus asks for the minted
 * coins again. The screen hands a sort order to the wrapped list, whose wrappers turn it into list
 * props and a toggle handler; pressing a row goes back through that handler to the store.
 */
import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import ListAllToken from '@/components/token/ListAllToken'
import { routeNames } from '@/constants/routeNames'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { inBackground } from '@/utils/async/inBackground'
import { useFocus, useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { GAINERS } from '../components/MarketOrder'
import NoMarketCoins from '../components/NoMarketCoins'
import TokenFollow from '../components/TokenFollow'
import { useCoinListPull } from '../components/useCoinListPull'
import { withAwaitedCoins } from '../components/withAwaitedCoins'
import type { TokenVerifiedProps } from '../components/withTokenVerified'
import type { CoinView } from '../state/coinLookup'
import { getInternalTokenList } from '../state/tokenActions'
import withFollowedLists, { type FollowProps } from './withFollow'

const styles = StyleSheet.create({
  foot: { paddingHorizontal: 24, paddingVertical: 16, borderTopWidth: 1, alignItems: 'flex-start', gap: 4 },
  question: FONT.TEXT.desc,
  link: FONT.TEXT.label,
})

const AddManuallyLink = () => {
  const { navigate } = useNavigation()
  const { background1, border4, text3 } = useColors()
  return (
    <View style={[styles.foot, { backgroundColor: background1, borderTopColor: border4 }]}>
      <Text style={[styles.question, { color: text3 }]}>{"Don't see your coin?"}</Text>
      <TouchableOpacity hitSlop={12} onPress={() => navigate(routeNames.AddManually, { type: 'ERC20' })}>
        <Text style={styles.link}>Add manually +</Text>
      </TouchableOpacity>
    </View>
  )
}

/**
 * Built once, outside the screen. Wrapping during a draw would yield a new component type each
 * time, and React would remount the list and lose its state.
 */
const FollowList = withFollowedLists<TokenVerifiedProps>(
  ({ handleToggleFollowToken, ...lists }: TokenVerifiedProps & FollowProps) => {
    const refreshControl = useCoinListPull()
    // The row and its star share one handler, so a tap anywhere on the row toggles the coin. The
    // callback stays the same until the handler changes, which spares the rows needless redraws.
    const renderItem = useCallback(
      ({ item }: { item: CoinView }) => (
        <TokenFollow item={item} onPress={handleToggleFollowToken} handleToggleFollowToken={handleToggleFollowToken} />
      ),
      [handleToggleFollowToken],
    )
    return (
      <>
        <Header title="Add a coin" canSearch />
        <ListAllToken {...lists} renderItem={renderItem} refreshControl={refreshControl} header={<NoMarketCoins />} />
        <AddManuallyLink />
      </>
    )
  },
)

/** Where the user chooses the coins that the wallet lists. */
const FollowTokenScreen = () => {
  const dispatch = useAppDispatch()
  // Anybody may have minted a coin since the start, and a creation without an answer can only be looked up here.
  useFocus(() => inBackground(dispatch(getInternalTokenList())))
  // The order is constant here, while the Markets tab keeps its own in state and lets the header
  // change it.
  return <FollowList {...GAINERS} />
}

export default withAwaitedCoins(FollowTokenScreen)
