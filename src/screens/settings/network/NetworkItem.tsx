/*
 * Draws one network as a radio row and decides what a tap on it does. The row counts its own taps
 * and reads the global debug state; the switch itself is left to the parent through onActive.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import type { ServerRecord } from '@/services/wallet/ServerRecord'
import { isDebug, startConfig } from '@/startConfig'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

/**
 * Without active the row is drawn dimmed, and without onActive a tap has no effect beyond the
 * count.
 */
interface NetworkItemProps {
  network: ServerRecord
  active?: boolean
  onActive?: () => void
}

const TAPS_FOR_DEVELOPER_MODE = 7

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginBottom: 30 },
  inactive: { opacity: 0.3 },
  dot: { width: 12, height: 12, borderRadius: 6, marginTop: 6, marginRight: 16 },
  texts: { flex: 1 },
  name: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, lineHeight: 24 },
  address: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, marginTop: 6 },
})

/** One network. Its seventh tap switches developer mode on, without which no tap changes the network. */
const NetworkItem = ({ network, active = false, onActive }: NetworkItemProps) => {
  const { text1 } = useColors()
  // A ref, because the count is never drawn. It belongs to this row and lasts as long as the row
  // is mounted.
  const taps = useRef(0)
  const tap = () => {
    // The seventh tap goes to developer mode alone, even if that is on already: from a fresh
    // start, taps 1 to 6 do nothing, the 7th sets the flag and the 8th is the first to call
    // onActive. The count isn't reset, so later taps take the second branch. The row with the id
    // 'local' never calls onActive.
    if (++taps.current === TAPS_FOR_DEVELOPER_MODE) startConfig.isDEV = true
    else if (isDebug() && network.id !== 'local') onActive?.()
  }
  return (
    <TouchableOpacity accessibilityRole="radio" aria-checked={active} onPress={tap}>
      <View style={[styles.row, !active && styles.inactive]}>
        <View style={[styles.dot, { backgroundColor: text1 }]} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {network.name}
          </Text>
          <Text3 numberOfLines={1} style={styles.address}>
            {network.address}
          </Text3>
        </View>
      </View>
    </TouchableOpacity>
  )
}

export default NetworkItem
