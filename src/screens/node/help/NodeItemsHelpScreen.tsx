/*
 * Draws a static help page that explains the dot colours of the node list and tells the user to
 * tap a node for details. It takes no props and reads no node: the texts are fixed, and one table
 * of colours and sentences is mapped to the legend rows.
 */
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { isIOS } from '@/theme/platformInfo'

/**
 * Drawn in this order. The sentence doubles as the React key, so two entries must not share the
 * same wording.
 */
const LEGEND = [
  [COLORS.blue, 'Your Node is currently creating blocks and earning.'],
  [COLORS.green2, 'Your Node is online and waiting to be selected.'],
  [COLORS.orange, 'Your Node is in the process of unstaking.'],
  [COLORS.colorGreyBold, 'Your Node is not active. Tap on it for activation instructions.'],
] as const

/**
 * The colour stands after the spread, so it wins over a colour that the font preset may carry.
 */
const grey = { ...FONT.TEXT.desc, color: COLORS.newGrey }

/**
 * The dot's box is 28 high and centres it, so its middle lies 14 below the top of the row, close
 * to the middle of the first text line (26 / 2 = 13), even when the sentence wraps.
 */
const styles = StyleSheet.create({
  text: { ...grey, lineHeight: isIOS() ? 25 : 30 },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, marginTop: 30, marginBottom: 10 },
  line: { flexDirection: 'row', marginTop: 10 },
  lineText: { ...grey, lineHeight: 26, width: '90%' },
  circleBox: { height: 28, justifyContent: 'center' },
  circle: { width: 14, height: 14, borderRadius: 7, marginRight: 10 },
})

/** Explains the colours of the node list. */
const NodeItemsHelpScreen = () => (
  <ScreenLayout header="Get to know your Node" hasLongHeader scrollable>
    <Text style={styles.text}>
      On this screen, you’ll see your list of Nodes, along with their statuses and reward balances.
    </Text>
    <Text style={styles.title}>What the different colors mean</Text>
    {LEGEND.map(([backgroundColor, text]) => (
      <View key={text} style={styles.line}>
        <View style={styles.circleBox}>
          <View style={[styles.circle, { backgroundColor }]} />
        </View>
        <Text style={styles.lineText}>{text}</Text>
      </View>
    ))}
    <Text style={styles.title}>How to withdraw rewards and view more details</Text>
    <Text style={styles.text}>
      Just tap on the Node to pull up a screen with more information. You’ll see your rewards balance, associated
      keychain, status details, instructions, explanations and more.
    </Text>
  </ScreenLayout>
)

export default NodeItemsHelpScreen
