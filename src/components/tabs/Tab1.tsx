/*
 * Draws one tab as a rounded button on `ButtonBasic`. It takes the same props as `Tab`, but its
 * default colours are constants and don't come from `useColors`. The page's styles replace the
 * pill and the title separately, so a page can change one and keep the other.
 */
import { StyleSheet } from 'react-native'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import type { TabItemProps } from './tabTypes'

/**
 * The inactive styles are laid over the base ones and change colours only, so a switch of tabs
 * moves nothing.
 */
const styles = StyleSheet.create({
  pill: { borderRadius: 100, height: 40, padding: 0, marginRight: 0, overflow: 'hidden', backgroundColor: '#303030' },
  inactive: { backgroundColor: COLORS.transparent, borderColor: COLORS.transparent },
  // The pill is dark in both themes.
  title: {
    color: COLORS.white,
    fontSize: FONT.SIZE.regular,
    fontFamily: FONT.NAME.medium,
    lineHeight: FONT.SIZE.regular + 5,
    margin: 0,
    paddingHorizontal: 14,
    paddingVertical: 8,
  },
  inactiveTitle: { color: '#9C9C9C' },
})

/** A tab that looks like a pill. */
const Tab1 = ({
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
  // While `activeTab` is undefined, no tab matches and each has the inactive look.
  const active = tabID === activeTab
  return (
    <ButtonBasic
      accessibilityRole="tab"
      aria-selected={active}
      title={label}
      onPress={() => onClickTab(tabID)}
      btnStyle={
        tabStyled
          ? [tabStyled, active ? tabStyledEnabled : tabStyledDisabled]
          : [styles.pill, !active && styles.inactive]
      }
      titleStyle={
        titleStyled ? [titleStyled, !active && titleDisabledStyled] : [styles.title, !active && styles.inactiveTitle]
      }
    />
  )
}

export default Tab1
