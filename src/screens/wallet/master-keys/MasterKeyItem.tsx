/*
 * One row of the master key list: name, number of keychains and an icon, all of it one press
 * target. With onDelete the row is wrapped in a SwipeRow that holds a delete button; without it
 * the plain row is returned. It keeps no state, and the caller decides what a press or a deletion
 * does.
 */
import { StyleSheet } from 'react-native'
import SwipeRow from '@/components/common/SwipeRow'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ExportIcon from '@/components/icons/ExportIcon'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface MasterKeyItemProps {
  /**
   * Both the text shown and the argument of onDelete, so a row that can be deleted must be given
   * the real name of its key.
   */
  name: string
  /** How many keychains it has. */
  number: number
  onPress: () => void
  /** Given, the row can be swiped aside to a delete button. */
  onDelete?: (name: string) => void
  /**
   * Only makes the name bold; the row can be pressed either way.
   */
  isActive?: boolean
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: 56 },
  name: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.medium, flex: 1, marginRight: 12 },
  active: FONT.STYLE.bold,
  number: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium },
  delete: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.red },
  deleteText: { ...FONT.STYLE.medium, color: COLORS.white },
})

const MasterKeyItem = ({ name, number, onPress, onDelete, isActive = false }: MasterKeyItemProps) => {
  const { background1 } = useColors()
  const row = (
    <TouchableOpacity style={[styles.row, { backgroundColor: background1 }]} onPress={onPress}>
      <Text numberOfLines={1} style={[styles.name, isActive && styles.active]}>
        {name}
      </Text>
      <Text style={styles.number}>{number}</Text>
      <ExportIcon />
    </TouchableOpacity>
  )
  // Leaving out onDelete is how a caller protects a row, as with the only master key or the
  // masterless keychains.
  if (!onDelete) return row
  const button = (
    <TouchableOpacity style={styles.delete} onPress={() => onDelete(name)}>
      <Text style={styles.deleteText}>Delete</Text>
    </TouchableOpacity>
  )
  return <SwipeRow button={button}>{row}</SwipeRow>
}

export default MasterKeyItem
