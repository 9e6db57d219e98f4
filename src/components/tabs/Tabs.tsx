/*
 * Gives a tab group its header: an optional back button, the row of tabs and whatever the caller
 * puts after them. `TabsHeader` only draws; `withTabs` wraps it, hands it `renderTabs` and makes
 * the exported component, so the choice of the active page lies outside this header.
 */
import type { ReactNode } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import BtnCircleBack from '@/components/buttons/BtnCircleBack'
import View from '@/components/core/View'
import { useBackAction } from '@/components/header/useBackAction'
import { COLORS } from '@/theme/colors'
import { globalStyles } from '@/theme/globalStyles'
import { useColors } from '@/theme/useColors'
import type { TabHeaderProps } from './tabTypes'
import { withTabs } from './withTabs'

interface TabsHeaderProps extends TabHeaderProps {
  /**
   * In this header it only takes away the background, the section border and the line under the
   * list; the tabs themselves come from `renderTabs`.
   */
  useTab1?: boolean
  /**
   * This style and `styledTabList` stand last in their style arrays, so they win over the looks
   * chosen here.
   */
  styledTabs?: StyleProp<ViewStyle>
  styledTabList?: StyleProp<ViewStyle>
  /** Stands after the tabs. */
  rightCustom?: ReactNode
  /** Replaces the step back in the navigator. */
  onGoBack?: () => void
  /**
   * True by default, so the back button appears only where a caller passes false.
   */
  hideBackButton?: boolean
  /** The margins of a header that stands in place of a screen's title. */
  defaultTabHeader?: boolean
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', backgroundColor: COLORS.transparent },
  inPlaceOfTitle: { marginTop: 8, marginBottom: 16, paddingHorizontal: 24 },
  list: { flex: 1, flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: '#484848' },
  pills: {
    borderRadius: 10,
    backgroundColor: COLORS.transparent,
    padding: 0,
    alignItems: 'center',
    justifyContent: 'flex-start',
    borderBottomWidth: 0,
  },
})

const TabsHeader = ({
  renderTabs,
  useTab1 = false,
  styledTabs,
  styledTabList,
  rightCustom,
  onGoBack,
  hideBackButton = true,
  defaultTabHeader = false,
}: TabsHeaderProps) => {
  const { background1 } = useColors()
  // Called even while the button is hidden, since a hook has to run on each drawing.
  const back = useBackAction(onGoBack)
  return (
    <View
      style={[
        styles.header,
        !useTab1 && [globalStyles.defaultBorderSection, { backgroundColor: background1 }],
        defaultTabHeader && styles.inPlaceOfTitle,
        styledTabs,
      ]}
    >
      {!hideBackButton && <BtnCircleBack onPress={back} />}
      <View accessibilityRole="tablist" style={[styles.list, useTab1 && styles.pills, styledTabList]}>
        {renderTabs()}
      </View>
      {rightCustom}
    </View>
  )
}

/** Tabs and the page of the active one: `<Tabs rootTabID="…"><View tabID="…" label="…">…</View></Tabs>`. */
const Tabs = withTabs(TabsHeader)

export default Tabs
