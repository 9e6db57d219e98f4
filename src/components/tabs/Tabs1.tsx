/*
 * Makes a tab group whose header is a single row, the tabs first and `rightCustom` after them. The
 * header keeps no state; it draws what `renderTabs` from `withTabs` gives.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Row from '@/components/layout/Row'
import type { TabHeaderProps } from './tabTypes'
import { withTabs } from './withTabs'

interface Tabs1HeaderProps extends TabHeaderProps {
  styledTabList?: StyleProp<ViewStyle>
  containerStyled?: StyleProp<ViewStyle>
  rightCustom?: ReactNode
}

/**
 * `flex: 1` gives the list the width that `rightCustom` leaves, so the line under the tabs reaches
 * up to it.
 */
const styles = StyleSheet.create({
  list: { flex: 1, flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: '#484848' },
})

/** A plain tab bar, without back button or background. */
const Tabs1 = withTabs(({ renderTabs, styledTabList, containerStyled, rightCustom }: Tabs1HeaderProps) => (
  <Row spaceBetween centerVertical style={containerStyled}>
    <View accessibilityRole="tablist" style={[styles.list, styledTabList]}>
      {renderTabs()}
    </View>
    {rightCustom}
  </Row>
))

export default Tabs1
