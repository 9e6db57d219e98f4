/*
 * Draws a scrolling panel with a picture and two ways to add a node: a prominent button for a
 * device and a plainer line below it for a virtual node. It keeps no state and does not navigate
 * by itself; a press goes to the callback that the parent passed in.
 */
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Image from '@/components/core/Image'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/**
 * The path has to be a literal, because Metro resolves `require` when it bundles the app.
 */
const picture = require('@/assets/images/node/device.png')

/**
 * Both go to `onPress` as they are, so a handler that gains an optional parameter could find the
 * press event in it.
 */
interface AddNodePanelProps {
  onAddShadeNode: () => void
  onAddVNode: () => void
}

/**
 * The bottom padding of 150 belongs to the scrolled content, which lets the last line move well
 * clear of the lower edge.
 */
const styles = StyleSheet.create({
  sheet: { paddingHorizontal: 0, paddingVertical: 0 },
  content: { paddingBottom: 150 },
  picture: { width: 180, height: 180, alignSelf: 'center', marginVertical: 50 },
  button: { marginBottom: 50 },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 20, marginTop: 30, marginBottom: 10 },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', paddingVertical: 8 },
  lineText: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 18 },
})

/** Stands in for the list while the user has no node. */
const AddNodePanel = ({ onAddShadeNode, onAddVNode }: AddNodePanelProps) => (
  <ScrollViewBorder style={styles.sheet} contentContainerStyle={styles.content}>
    <Image source={picture} resizeMode="contain" style={styles.picture} />
    <RoundCornerButton title="Add Node Device" style={styles.button} onPress={onAddShadeNode} />
    <Text style={styles.title}>Experienced Node operator?</Text>
    <TouchableOpacity style={styles.line} onPress={onAddVNode}>
      <Text style={styles.lineText}>Add Node Virtual</Text>
      <Glyph name="chevron-right" color={COLORS.newGrey} size={20} />
    </TouchableOpacity>
  </ScrollViewBorder>
)

export default AddNodePanel
