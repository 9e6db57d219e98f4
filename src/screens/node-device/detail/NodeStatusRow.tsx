/*
 * Draws the "Status" line that the node's state and the slashing notice share. It keeps no state:
 * the caller holds `expanded`, flips it in `onToggle` and draws the help below by itself.
 */
import { View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ChevronIcon from '@/components/icons/ChevronIcon'
import { detailStyles as styles } from './detailStyles'

interface NodeStatusRowProps {
  value: string
  /** Of the dot; none is drawn without it. */
  color?: string
  /**
   * Puts a spinner in place of the whole button, so the row cannot be toggled meanwhile.
   */
  isLoading?: boolean
  /**
   * Affects the chevron and what screen readers are told, nothing else.
   */
  expanded: boolean
  onToggle: () => void
}

const NodeStatusRow = ({ value, color, isLoading, expanded, onToggle }: NodeStatusRowProps) => (
  <View style={styles.row}>
    <Text3 style={styles.label}>Status</Text3>
    {isLoading ? (
      <ActivityIndicator size="small" />
    ) : (
      <TouchableOpacity style={styles.status} aria-expanded={expanded} onPress={onToggle}>
        {!!color && <View style={[styles.dot, { backgroundColor: color }]} />}
        <Text style={styles.value}>{value}</Text>
        <ChevronIcon toggle={expanded} />
      </TouchableOpacity>
    )}
  </View>
)

export default NodeStatusRow
