/*
 * Builds the exchange's home out of two tabs, one with the list of pools and one with the
 * account's shares. Each tab has the balance header on top and may end in a link to a further
 * screen. The lists come from the store, which `withHomeRefresh` has filled around the screen, so
 * nothing is loaded by the tabs themselves.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import View from '@/components/core/View'
import { withGlobalModal } from '@/components/global-modal/withGlobalModal'
import AccountSelectButton from '@/components/header/AccountSelectButton'
import { withLayout_2 } from '@/components/layout/withLayout'
import Tabs from '@/components/tabs/Tabs'
import { routeNames } from '@/constants/routeNames'
import { accountSelectors } from '@/screens/wallet/state/account/accountSelectors'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import PoolsList from '../components/pools/PoolsList'
import { withHomeRefresh } from '../components/withHomeRefresh'
import PoolBalanceHeader from '../portfolio/PoolBalanceHeader'
import { PortfolioList } from '../portfolio/shareLists'
import { actionSetContributeID } from '../state/liquidity/liquiditySlice'
import { listPoolsSelector } from '../state/pools/poolsSelectors'
import { homeStyles } from './homeStyles'

/**
 * Names the whole set of tabs; the two ids below name its pages and must differ from each other.
 */
const ROOT_TAB_HOME = 'home'
const TAB_POOLS_ID = 'pools'
const TAB_PORTFOLIO_ID = 'portfolio'

const styles = StyleSheet.create({
  link: { alignItems: 'center', paddingVertical: 16 },
  linkText: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular },
})

/**
 * Rendered once in each tab, so that the balance stays in view whichever one is open.
 */
const Balance = () => (
  <View style={homeStyles.headerRow}>
    <PoolBalanceHeader />
  </View>
)

const BottomLink = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <TouchableOpacity style={styles.link} onPress={onPress}>
    <Text style={styles.linkText}>{title}</Text>
  </TouchableOpacity>
)

const Pools = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  // The choice travels through the store, since the route is given no param. It has to be
  // dispatched before the navigation, or the next screen could open on the pool chosen before.
  const contribute = (poolId: string) => {
    dispatch(actionSetContributeID({ poolId, nftId: '' }))
    navigate(routeNames.ContributePool)
  }
  return (
    <>
      <Balance />
      <PoolsList listPools={useAppSelector(listPoolsSelector)} onPressPool={contribute} hideBackButton />
      <BottomLink title="Create a pool +" onPress={() => navigate(routeNames.CreatePool)} />
    </>
  )
}

const Portfolio = () => {
  const { navigate } = useNavigation()
  // The link to the history shows only while the ticket data has no `titleStr`; an empty one
  // counts as none.
  const hadTicket = useAppSelector(state => !accountSelectors.nftTokenDataSelector(state).titleStr)
  return (
    <>
      <Balance />
      <PortfolioList />
      {hadTicket && <BottomLink title="History" onPress={() => navigate(routeNames.LiquidityHistories)} />}
    </>
  )
}

/** The exchange's pools, and the account's shares in them. */
const HomeShadeDexV3Screen = () => (
  <Tabs
    rootTabID={ROOT_TAB_HOME}
    useTab1
    defaultTabHeader
    defaultTabIndex={1}
    hideBackButton={false}
    rightCustom={<AccountSelectButton />}
  >
    <View tabID={TAB_POOLS_ID} label="Pools">
      <Pools />
    </View>
    <View tabID={TAB_PORTFOLIO_ID} label="Portfolio">
      <Portfolio />
    </View>
  </Tabs>
)

/**
 * The refresh wrapper is outermost, so its load and its cleanup span the layout and the global
 * modal as well.
 */
export default withHomeRefresh(withLayout_2(withGlobalModal(HomeShadeDexV3Screen)))
