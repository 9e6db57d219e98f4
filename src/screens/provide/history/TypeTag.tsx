/*
 * Draws a small rounded label no wider than its text needs, or nothing if the type is absent or
 * empty.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

const styles = StyleSheet.create({
  tag: {
    ...FONT.STYLE.medium,
    fontSize: FONT.SIZE.superSmall,
    lineHeight: 18,
    alignSelf: 'flex-start',
    paddingHorizontal: 8,
    paddingVertical: 2,
    marginBottom: 6,
    borderRadius: 4,
    overflow: 'hidden',
  },
})

/** The kind of a history entry. */
const TypeTag = ({ type }: { type?: string }) => {
  // Called before `type` is checked, since hooks have to run in the same order at each render.
  const { background3 } = useColors()
  return type ? <Text style={[styles.tag, { backgroundColor: background3 }]}>{type}</Text> : null
}

export default TypeTag
