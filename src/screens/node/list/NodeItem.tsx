/*
 * Puts one node of the list into a swipeable row, with a remove button behind it and a layout
 * chosen by the node's kind. The exported component is wrapped by withNodeItemEnhance, which
 * supplies `loading`, so the list does not pass it. A press on remove just reports the node to the
 * parent.
 */
import { StyleSheet } from 'react-native'
import SwipeRow from '@/components/common/SwipeRow'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import type { Device } from '@/services/node/Device'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { nodeListLabels } from '../components/nodeListLabels'
import { nodeStyles } from '../components/nodeStyles'
import { ShadeNodeRow, VirtualNodeRow, type NodeRowProps } from './NodeRow'
import { withNodeItemEnhance } from './withNodeItemEnhance'

/**
 * The two omitted props come in as `loading` and `onImport` and get their row names below.
 */
interface NodeItemProps extends Omit<NodeRowProps, 'isFetching' | 'onImportAccount'> {
  loading: boolean
  onImport: () => void
  onRemove: (node: Device) => void
}

const styles = StyleSheet.create({
  remove: { backgroundColor: COLORS.red, justifyContent: 'center', alignItems: 'center' },
  removeText: { ...FONT.STYLE.medium, color: COLORS.white },
})

/** A node in the list; a swipe to the left uncovers "Remove". */
const NodeItem = ({ loading, onImport, onRemove, ...row }: NodeItemProps) => {
  // These are two component types, so a change of the flag unmounts one row and mounts the other.
  const Row = row.item.IsShadeNode ? ShadeNodeRow : VirtualNodeRow
  return (
    <SwipeRow
      style={nodeStyles.container}
      button={
        <TouchableOpacity style={styles.remove} onPress={() => onRemove(row.item)}>
          <Text style={styles.removeText}>{nodeListLabels.remove}</Text>
        </TouchableOpacity>
      }
    >
      <Row {...row} isFetching={loading} onImportAccount={onImport} />
    </SwipeRow>
  )
}

export default withNodeItemEnhance(NodeItem)
