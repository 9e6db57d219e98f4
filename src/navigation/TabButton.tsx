import type { BottomTabBarButtonProps } from '@react-navigation/bottom-tabs'
import type { ComponentType } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

/** How a tab looks in the bar. */
export interface TabLook {
  label: string
  Icon: ComponentType<{ active?: boolean }>
  /** Box of the icon. */
  iconStyle?: StyleProp<ViewStyle>
  labelStyle?: StyleProp<TextStyle>
}

const LINE = FONT.SIZE.superSmall + 6

const styles = StyleSheet.create({
  item: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  // As high when it is empty, so that the icon stays where it is.
  label: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.superSmall, lineHeight: LINE, minHeight: LINE, marginTop: 2 },
})

/** An icon, with its name below while the tab is the chosen one. */
const TabButton = ({
  label,
  Icon,
  iconStyle,
  labelStyle,
  onPress,
  onLongPress,
  'aria-selected': isSelected,
}: TabLook & Pick<BottomTabBarButtonProps, 'onPress' | 'onLongPress' | 'aria-selected'>) => {
  const { icon1 } = useColors()
  return (
    <TouchableOpacity
      style={styles.item}
      activeOpacity={0.7}
      onPress={onPress}
      onLongPress={onLongPress ?? undefined}
      accessibilityRole="tab"
      accessibilityLabel={label}
      aria-selected={isSelected}
    >
      <View style={iconStyle}>
        <Icon active={isSelected} />
      </View>
      <Text style={[styles.label, { color: icon1 }, labelStyle]}>{isSelected ? label : ''}</Text>
    </TouchableOpacity>
  )
}

export default TabButton
