/*
 * Shows a tooltip near the top right of its parent as soon as it mounts and removes it after three
 * seconds; only a new mount shows it again.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import Tooltip from '@/screens/coins/components/Tooltip'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

const SHOWN_FOR = 3000

/**
 * `place` is absolute, so the hint covers the content without shifting it. `pointer` swaps the top
 * border for a bottom one, which makes the triangle point up.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', top: -8, left: 16, right: 16, zIndex: 1, alignItems: 'flex-end' },
  box: { width: 'auto', paddingBottom: 0, borderRadius: 8, backgroundColor: COLORS.black },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.small, color: COLORS.white, margin: 12, marginVertical: 6 },
  pointerRow: { top: -9, bottom: 'auto', right: 12, alignItems: 'flex-end' },
  pointer: { borderTopWidth: 0, borderBottomWidth: 10, borderBottomColor: COLORS.black },
})

/** Points at the header's info button for a moment. */
const RightCoinHint = () => {
  const [isShown, setShown] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setShown(false), SHOWN_FOR)
    // Without this, a hint that is unmounted early would leave its timer running.
    return () => clearTimeout(timer)
  }, [])
  if (!isShown) return null
  return (
    <View style={styles.place} pointerEvents="none">
      <Tooltip
        content={<Text style={styles.text}>Make sure you have selected the right coin</Text>}
        containerStyle={styles.box}
        triangleContainerStyle={styles.pointerRow}
        triangleStyle={styles.pointer}
      />
    </View>
  )
}

export default RightCoinHint
