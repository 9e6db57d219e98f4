import type { ComponentProps } from 'react'
import { View as NativeView, StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { globalStyles } from '@/theme/globalStyles'
import type { Palette } from '@/theme/palette'
import { useColors } from '@/theme/useColors'

/** What a tab group reads from a view that is one of its pages. */
interface TabPageProps {
  tabID?: string
  label?: string
  upperCase?: boolean
  onChangeTab?: () => unknown
  tabStyled?: StyleProp<ViewStyle>
  tabStyledEnabled?: StyleProp<ViewStyle>
  tabStyledDisabled?: StyleProp<ViewStyle>
  titleStyled?: StyleProp<TextStyle>
  titleDisabledStyled?: StyleProp<TextStyle>
}

export interface ViewProps extends ComponentProps<typeof NativeView>, TabPageProps {
  /** Takes all the room its parent leaves (flex 1). */
  fullFlex?: boolean
  /** A content sheet: rounded top corners. */
  borderTop?: boolean
  /** Insets the content by 24, at the top and bottom too. */
  paddingHorizontal?: boolean
}

const styles = StyleSheet.create({ fullFlex: { flex: 1 } })

/**
 * Makes a view painted in a colour of the palette, or an unpainted one whose content sheets
 * (`borderTop`) still stand out from the page. The flags win over the same things in `style`.
 */
export const createView = (background?: keyof Palette) => {
  const ThemedView = ({ style, fullFlex, borderTop, paddingHorizontal, ...rest }: ViewProps) => {
    const colors = useColors()
    const role = background ?? (borderTop ? 'background1' : undefined)
    return (
      <NativeView
        {...rest}
        style={[
          role && { backgroundColor: colors[role] },
          style,
          fullFlex && styles.fullFlex,
          borderTop && globalStyles.defaultBorderSection,
          paddingHorizontal && globalStyles.defaultPadding,
        ]}
      />
    )
  }
  return ThemedView
}
