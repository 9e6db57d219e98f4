/*
 * Draws one tab as a touchable label and hands its `tabID` to `onClickTab` on a press. It holds no
 * state: the tab is active when its `tabID` equals `activeTab`. Styles given by the page replace
 * the default look of the tab and of its title separately.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import type { TabItemProps } from './tabTypes'

const styles = StyleSheet.create({
  tab: { marginRight: 24, paddingBottom: 16 },
  active: { borderBottomWidth: 2, borderBottomColor: COLORS.colorBlue },
  inactive: { backgroundColor: COLORS.transparent, borderColor: COLORS.transparent },
  title: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.regular },
  line: { lineHeight: 24 },
})

/** A tab with a line under the active one. */
const Tab = ({
  tabID,
  label,
  activeTab,
  onClickTab,
  tabStyled,
  tabStyledEnabled,
  tabStyledDisabled,
  titleStyled,
  titleDisabledStyled,
}: TabItemProps) => {
  // These colours stand before the title styles, so a colour in `titleStyled` wins, while the
  // default title sets none and keeps them.
  const { text1, text11 } = useColors()
  const active = tabID === activeTab
  // Left unused as soon as `tabStyled` is given, and the line under the active tab goes with it.
  const own = [styles.tab, active ? [styles.active, tabStyledEnabled] : styles.inactive]
  return (
    <TouchableOpacity
      accessibilityRole="tab"
      aria-selected={active}
      onPress={() => onClickTab(tabID)}
      style={tabStyled ? [tabStyled, !active && tabStyledDisabled] : own}
    >
      <Text
        style={[
          styles.line,
          { color: active ? text1 : text11 },
          titleStyled ? [titleStyled, !active && titleDisabledStyled] : styles.title,
        ]}
      >
        {label}
      </Text>
    </TouchableOpacity>
  )
}

export default Tab
