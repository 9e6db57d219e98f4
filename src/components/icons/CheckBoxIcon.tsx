/*
 * Draws a 20-point box with a tick inside while `active` is true; it only displays the state and
 * handles no press.
 */
import { memo } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import View from '@/components/core/View'
import { useColors } from '@/theme/useColors'
import { tick } from './drawings/marks'
import { Picture } from './Picture'

interface CheckBoxIconProps {
  active?: boolean
  style?: StyleProp<ViewStyle>
}

const CheckBoxIcon = ({ active = false, style }: CheckBoxIconProps) => {
  const { border2, ctaMain } = useColors()
  // The palette's border colour follows `style`, so a caller can change the size or margins but
  // not `borderColor`.
  return (
    <View style={[styles.box, style, { borderColor: border2 }]}>
      {active ? <Picture drawing={tick} paint={ctaMain} /> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { width: 20, height: 20, borderRadius: 4, borderWidth: 1, justifyContent: 'center', alignItems: 'center' },
})

export default memo(CheckBoxIcon)
