/*
 * An outlined pill reading MAX that passes the press event to `onPress`; working out the maximum
 * is left to the caller.
 */
import { memo } from 'react'
import { StyleSheet, type GestureResponderEvent, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface MaxIconProps {
  onPress: (event: GestureResponderEvent) => void
  style?: StyleProp<ViewStyle>
}

const MaxIcon = ({ onPress, style }: MaxIconProps) => {
  // The border colour is known only at render, so it cannot sit in the static styles below;
  // `style` follows it and may replace it.
  const { borderBtnColor } = useColors()
  return (
    <TouchableOpacity style={[styles.pill, { borderColor: borderBtnColor }, style]} onPress={onPress}>
      <Text style={{ fontSize: FONT.SIZE.small, fontFamily: FONT.NAME.medium }}>MAX</Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  pill: { borderWidth: 1, paddingHorizontal: 8, paddingVertical: 2, borderRadius: 4 },
})

export default memo(MaxIcon)
