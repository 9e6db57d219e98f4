/*
 * A two-line button, label above description, that checks each press with isStrayTap before it
 * acts on it.
 */
import { StyleSheet } from 'react-native'
import { isStrayTap } from '@/components/common/movingRows'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'

interface MasterKeyActionProps {
  label: string
  desc: string
  /**
   * Runs only when isStrayTap returns something falsy for the press. The label is passed along to
   * name the button, so two actions on one screen need different labels.
   */
  onPress: () => void
}

const styles = StyleSheet.create({
  action: { paddingVertical: 12 },
  label: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 24 },
  desc: { lineHeight: 24 },
})

/** A way to another master key, below the list of those that there are. */
const MasterKeyAction = ({ label, desc, onPress }: MasterKeyActionProps) => (
  <TouchableOpacity style={styles.action} onPress={press => isStrayTap(label, press) || onPress()}>
    <Text style={styles.label}>{label}</Text>
    <Text3 style={styles.desc}>{desc}</Text3>
  </TouchableOpacity>
)

export default MasterKeyAction
