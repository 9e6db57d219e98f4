/*
 * Draws a titled link that is taken out of the layout and pinned to the lower left corner of its
 * parent. Being memoized, it skips a render only when the caller passes the same `title` and the
 * same `onPress` function.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

interface BottomViewProps {
  title: string
  onPress: () => void
}

/**
 * Only the upper right corner is rounded, as the left and bottom edges lie against the parent's
 * border.
 */
const styles = StyleSheet.create({
  link: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    zIndex: 1,
    backgroundColor: COLORS.white,
    borderTopRightRadius: 8,
    paddingVertical: 10,
    paddingHorizontal: 25,
  },
  title: { fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.regular, color: COLORS.black },
})

/** A link in the lower left corner of the view around it, over all other content. */
const BottomView = ({ title, onPress }: BottomViewProps) => (
  <TouchableOpacity style={styles.link} onPress={onPress}>
    <Text style={styles.title}>{title}</Text>
  </TouchableOpacity>
)

export default memo(BottomView)
