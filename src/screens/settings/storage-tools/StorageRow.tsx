/*
 * Shows one raw entry as its key and the length of its text, with buttons to remove and to copy
 * it. The row changes nothing in the store itself: a removal is handed to the parent by key, by
 * way of moveRow.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { moveRow } from '@/components/common/movingRows'
import { clipboard } from '@/components/copy-qr/clipboard'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import type { StorageDumpEntry } from '../state/storageDump'

interface StorageRowProps {
  entry: StorageDumpEntry
  onRemove: (key: string) => void
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 4, borderBottomWidth: 1 },
  name: { flex: 1, minWidth: 0, fontSize: FONT.SIZE.small },
  action: {
    ...FONT.STYLE.medium,
    fontSize: FONT.SIZE.small,
    paddingVertical: 10,
    paddingLeft: 16,
    color: COLORS.blue5,
  },
})

/**
 * An entry that went before it was read has null data and shows empty brackets. Copying gives the
 * text as a JSON string, so quotes inside it come out escaped.
 */
const StorageRow = ({ entry: { key, data }, onRemove }: StorageRowProps) => (
  <View testID={`entry ${key}`} style={[styles.row, { borderBottomColor: useColors().border4 }]}>
    <Text style={styles.name}>{`${key} (${data?.length ?? ''})`}</Text>
    <TouchableOpacity seenFirst onPress={() => moveRow(key, () => onRemove(key))}>
      <Text style={styles.action}>Remove</Text>
    </TouchableOpacity>
    <TouchableOpacity
      seenFirst
      onPress={() => void clipboard.set(JSON.stringify(data), { copiedMessage: `${key} copied.` })}
    >
      <Text style={styles.action}>Copy</Text>
    </TouchableOpacity>
  </View>
)

/**
 * The parent's handler is stable and a removal keeps the other entry objects, so the remaining
 * rows need not render again.
 */
export default memo(StorageRow)
