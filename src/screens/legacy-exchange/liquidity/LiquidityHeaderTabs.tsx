import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { HEADER_TABS } from '@/constants/legacyLiquidity'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useAppDispatch } from '@/utils/store/state'
import { actionFilterOutput } from '../state/liquidity/filterActions'
import { actionChangeHistoryTab, actionChangeTab } from '../state/liquidity/liquiditySlice'
import type { TabName } from '../state/liquidity/liquidityTypes'

interface LiquidityHeaderTabsProps {
  selected: TabName
  disable: boolean
  /** The tabs choose the history shown, not the activity being entered. */
  isHistory?: boolean
}

export const headerTabStyle = StyleSheet.create({
  bar: { flexDirection: 'row', borderRadius: 26, padding: 4, marginHorizontal: 24, marginTop: 24, marginBottom: 8 },
  tab: { flexGrow: 1, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  selectedTab: { backgroundColor: COLORS.white, boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)' },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular },
  selectedText: { fontSize: FONT.SIZE.medium, color: COLORS.black },
})

const LiquidityHeaderTabs = ({ selected, disable, isHistory = false }: LiquidityHeaderTabsProps) => {
  const dispatch = useAppDispatch()
  const { background3, text4 } = useColors()

  const choose = (tabName: TabName) => {
    if (disable || tabName === selected) return
    dispatch(isHistory ? actionChangeHistoryTab({ tabName }) : actionChangeTab({ tabName }))
    if (!isHistory) void dispatch(actionFilterOutput())
  }

  return (
    <View accessibilityRole="tablist" style={[headerTabStyle.bar, { backgroundColor: background3 }]}>
      {Object.values(HEADER_TABS).map(tabName => {
        const isSelected = tabName === selected
        return (
          <TouchableOpacity
            key={tabName}
            accessibilityRole="tab"
            aria-selected={isSelected}
            style={[headerTabStyle.tab, isSelected && headerTabStyle.selectedTab]}
            onPress={() => choose(tabName)}
          >
            <Text style={[headerTabStyle.text, isSelected ? headerTabStyle.selectedText : { color: text4 }]}>
              {tabName}
            </Text>
          </TouchableOpacity>
        )
      })}
    </View>
  )
}

export default LiquidityHeaderTabs
