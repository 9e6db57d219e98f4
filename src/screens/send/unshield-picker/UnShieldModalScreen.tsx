/*
 * Lists the coins that can be picked for unshielding, narrowed by the search in the header. The
 * wrappers hand in the coins and the test for whether one may be chosen; the search box turns the
 * coins into the rows shown. A tap stores the coin's id in the state and opens the Send form,
 * which gets no parameter of its own.
 */
import { StyleSheet } from 'react-native'
import BtnQuestionDefault from '@/components/buttons/BtnQuestionDefault'
import Notice from '@/components/common/Notice'
import FlatList from '@/components/core/FlatList'
import View from '@/components/core/View'
import { useSearchBox } from '@/components/header-search/useSearchBox'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { handleFilterTokenByKeySearch } from '@/components/token/filterTokens'
import NoMarketCoins from '@/screens/coins/components/NoMarketCoins'
import TokenBasic from '@/screens/coins/components/TokenBasic'
import { styled } from '@/screens/coins/components/tokenStyles'
import { useCoinListPull } from '@/screens/coins/components/useCoinListPull'
import { withAwaitedCoins } from '@/screens/coins/components/withAwaitedCoins'
import { withTokenSelect, type TokenSelectProps } from '@/screens/coins/components/withTokenSelect'
import { lacksBalancesSelector } from '@/screens/coins/state/balanceReads'
import { setSelectedPrivacy } from '@/screens/coins/state/selectedPrivacySlice'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'

const styles = StyleSheet.create({ list: { paddingHorizontal: 24, paddingBottom: 40 } })

/** Picks the coin to unshield; the Send form does the rest. */
const UnShieldModalScreen = ({ allTokens, isTokenSelectable }: TokenSelectProps) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const refreshControl = useCoinListPull()
  // Judged by all coins and not by the search result, so a search without a match doesn't hide the
  // notice. With no coins at all there are no balances to miss, and the empty-list component
  // stands alone.
  const lacksBalances = useAppSelector(lacksBalancesSelector) && allTokens.length > 0
  const [tokens] = useSearchBox({
    data: allTokens,
    // Filters the full list for every search word, never the previous result, so shortening the
    // word brings coins back.
    handleFilter: keySearch => handleFilterTokenByKeySearch({ tokens: allTokens, keySearch }),
  })

  const pick = (tokenId?: string) => {
    // A row without an id or with a coin that can't be selected ignores the tap silently, and the
    // selection made before stays as it was.
    if (!tokenId || !isTokenSelectable(tokenId)) return
    // Has to come before the navigation, since the state is the only way by which the choice
    // leaves this screen.
    dispatch(setSelectedPrivacy(tokenId))
    navigate('Send')
  }

  return (
    <>
      <Header
        title="Search coins"
        canSearch
        rightHeader={<BtnQuestionDefault onPress={() => navigate('WhyUnshield')} />}
      />
      <View fullFlex borderTop>
        <FlatList
          data={tokens}
          keyExtractor={({ tokenId }) => String(tokenId)}
          showsVerticalScrollIndicator={false}
          refreshControl={refreshControl}
          ListHeaderComponent={
            lacksBalances ? <Notice text="Your balances could not be loaded. Pull down to try again." /> : null
          }
          ListEmptyComponent={NoMarketCoins}
          contentContainerStyle={styles.list}
          renderItem={({ item: { tokenId } }) => (
            <TokenBasic
              tokenId={tokenId}
              showBalance
              showSymbol={false}
              styledName={styled.wide}
              styledSymbol={styled.wide}
              onPress={() => pick(tokenId)}
            />
          )}
        />
      </View>
    </>
  )
}

/**
 * `withTokenSelect` is innermost because it supplies the screen's props; `withAwaitedCoins` goes
 * round the layout as well.
 */
export default withAwaitedCoins(withLayout_2(withTokenSelect(UnShieldModalScreen)))
