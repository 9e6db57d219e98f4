/*
 * Draws a pressable row with a keychain's name and an arrow, which points down while the group is
 * expanded. It holds no state of its own: whoever renders it decides whether it is expanded and
 * changes that when told of a tap.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowFillIcon from '@/components/icons/ArrowFillIcon'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface AccountGroupProps {
  /**
   * Both the label and what a tap hands back, so the parent tells groups apart by it.
   */
  name: string
  isExpanded: boolean
  onToggle: (name: string) => void
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', borderRadius: 8, padding: 16, marginBottom: 8 },
  name: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, flex: 1, marginRight: 12 },
})

/** The head of one keychain's accounts; a tap folds them away. */
const AccountGroup = ({ name, isExpanded, onToggle }: AccountGroupProps) => (
  <TouchableOpacity
    aria-expanded={isExpanded}
    style={[styles.head, { backgroundColor: useColors().background3 }]}
    onPress={() => onToggle(name)}
  >
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
    <ArrowFillIcon position={isExpanded ? 'DOWN' : 'UP'} />
  </TouchableOpacity>
)

export default AccountGroup
