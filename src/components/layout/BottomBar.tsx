/*
 * Draws a text and a chevron side by side within a single touchable, so a press on either calls
 * `onPress`. The text may shrink, so a long one wraps and leaves room for the chevron.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

interface BottomBarProps {
  text: string
  onPress: () => void
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    backgroundColor: COLORS.black,
    paddingVertical: 10,
    paddingHorizontal: 12,
  },
  text: { flexShrink: 1, color: COLORS.white, fontSize: FONT.SIZE.small, lineHeight: 17, ...FONT.STYLE.medium },
})

/** A black bar across the screen that acts as one button. */
const BottomBar = ({ text, onPress }: BottomBarProps) => (
  <TouchableOpacity onPress={onPress}>
    <View style={styles.bar}>
      <Text style={styles.text}>{text}</Text>
      <Glyph name="chevron-right" color={COLORS.white} />
    </View>
  </TouchableOpacity>
)

/**
 * Skips drawing while both props are the same as before. A caller that makes a new `onPress`
 * function on each render gains nothing from it.
 */
export default memo(BottomBar)
