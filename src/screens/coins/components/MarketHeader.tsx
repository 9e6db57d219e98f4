/*
 * Draws the head of the market list: title, search button, tabs and the choice of order. The two
 * choices travel by different ways. The tab is written to the settings in the store, where any
 * component can read it, while the order goes to the parent through onFilter. The search button
 * leads to a screen of its own and changes neither.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import SearchIcon from '@/components/icons/SearchIcon'
import StarIcon from '@/components/icons/StarIcon'
import { routeNames } from '@/constants/routeNames'
import { actionToggleMarketTab, marketTabSelector } from '@/screens/settings/state/settingSlice'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import MarketOrder, { type TokenOrder } from './MarketOrder'
import { MarketTabs } from './marketTabs'

/**
 * Exported, so a change here may also show in other components that use these styles.
 */
export const headerStyled = StyleSheet.create({
  title: { ...FONT.TEXT.quorlanH4, lineHeight: 28 },
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingHorizontal: 24,
    paddingVertical: 12,
    borderTopWidth: 1,
  },
  tabs: { flexDirection: 'row', gap: 8 },
  tab: {
    height: 32,
    minWidth: 44,
    paddingHorizontal: 12,
    borderRadius: 8,
    justifyContent: 'center',
    alignItems: 'center',
  },
  tabText: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.small },
  chosen: { color: COLORS.blue5 },
})

/**
 * The icon has no text, so the label is what a screen reader announces; hitSlop widens the area
 * that takes a press by 12 on each side.
 */
const SearchButton = () => {
  const { navigate } = useNavigation()
  const { text1 } = useColors()
  return (
    <TouchableOpacity accessibilityLabel="Search" hitSlop={12} onPress={() => navigate(routeNames.MarketSearchCoins)}>
      <SearchIcon color={text1} />
    </TouchableOpacity>
  )
}

const Tabs = () => {
  const dispatch = useAppDispatch()
  // The store is the only place where the chosen tab is kept; there is no local copy that could
  // fall out of step with it.
  const marketTab = useAppSelector(marketTabSelector)
  const { btnBG2 } = useColors()
  // Gives both tabs the same role, state and press handling, so that they differ only in content.
  // The props are spread onto each button, and a prop written after the spread would override
  // them.
  const propsOf = (tab: string) => ({
    accessibilityRole: 'tab' as const,
    'aria-selected': marketTab === tab,
    style: [headerStyled.tab, { backgroundColor: btnBG2 }],
    // Names the tab to show instead of flipping between two, so pressing the chosen tab asks for
    // the same tab again.
    onPress: () => dispatch(actionToggleMarketTab(tab)),
  })
  return (
    <View accessibilityRole="tablist" style={headerStyled.tabs}>
      <TouchableOpacity {...propsOf(MarketTabs.ALL)}>
        <Text style={[headerStyled.tabText, marketTab === MarketTabs.ALL && headerStyled.chosen]}>All</Text>
      </TouchableOpacity>
      <TouchableOpacity accessibilityLabel="Favorites" {...propsOf(MarketTabs.FAVORITE)}>
        <StarIcon isBlue={marketTab === MarketTabs.FAVORITE} />
      </TouchableOpacity>
    </View>
  )
}

/** The head of the Markets tab: which coins it lists, and in which order. */
const MarketHeader = ({ onFilter }: { onFilter?: (order: TokenOrder) => void }) => {
  // The border's color comes from the theme at render time, which is why it is set inline and not
  // in the style sheet above.
  const { border4 } = useColors()
  return (
    <>
      <Header title="Privacy Markets" titleStyled={headerStyled.title} hideBackButton rightHeader={<SearchButton />} />
      <View style={[headerStyled.bar, { borderTopColor: border4 }]}>
        <Tabs />
        <MarketOrder onFilter={onFilter} />
      </View>
    </>
  )
}

/**
 * The memo helps only while the parent passes the same onFilter function; one created in each
 * render would draw the header again each time.
 */
export default memo(MarketHeader)
