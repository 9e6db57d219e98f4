/*
 * Draws a small help icon that, when pressed, either runs the caller's `onPress` or opens a dialog
 * with a title and a scrolling text. `HelpIconButton` holds the open state and mounts `HelpDialog`
 * only while it is open. The dialog reports back through `close`, from a tap beside it or from the
 * system's request to close.
 */
import { memo, useState, type ReactElement } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import ModalWindow from '@/components/core/ModalWindow'
import ScrollView from '@/components/core/ScrollView'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Bitmap } from '@/components/icons/Bitmap'
import { useSeenFirst } from '@/platform/seenFirst'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

/**
 * Text is wrapped in the app's own `Text`, and the title's also gets the header style; an element
 * is shown as it is and brings its own style.
 */
interface HelpIconButtonProps {
  title?: string | ReactElement
  content?: string | ReactElement
  /** Takes the place of the dialog. */
  onPress?: () => void
}

/**
 * The path must stay a literal, as the bundler resolves it at build time.
 */
const picture = require('@/assets/images/icons/help-inline.png')

/**
 * Exported, so a change here may also show in other components. The dialog takes 85% of the width
 * up to 340, and a text higher than 300 scrolls.
 */
export const helpIconStyles = StyleSheet.create({
  dialog: { width: '85%', maxWidth: 340, padding: 20, borderRadius: 12 },
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: 12 },
  title: { ...FONT.STYLE.medium, fontSize: 16 },
  content: { maxHeight: 300 },
  icon: { marginLeft: 6 },
  wrapperButton: { justifyContent: 'center', alignItems: 'center' },
})

/**
 * Fills the window and centres the dialog, with a dark tint over the screen behind.
 */
const styles = StyleSheet.create({
  overlay: { flex: 1, justifyContent: 'center', alignItems: 'center', backgroundColor: COLORS.overlayBlackLight },
})

/**
 * The closing area is a sibling drawn before the dialog, not a parent around it, so a tap on the
 * dialog itself doesn't close it. The hooks inside the JSX run on every render; putting one behind
 * a condition would break React's rule on the order of hooks.
 */
const HelpDialog = ({ title, content, close }: HelpIconButtonProps & { close: () => void }) => (
  <ModalWindow visible transparent animationType="fade" onRequestClose={close}>
    <View style={styles.overlay}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close"
        style={StyleSheet.absoluteFill}
        // So that what lies under it knows a second tap.
        onPress={useSeenFirst(false, close)}
      />
      <View style={[helpIconStyles.dialog, { backgroundColor: useColors().background1 }]}>
        <View style={helpIconStyles.header}>
          {typeof title === 'string' ? <Text style={helpIconStyles.title}>{title}</Text> : title}
        </View>
        <ScrollView style={helpIconStyles.content}>
          {typeof content === 'string' ? <Text>{content}</Text> : content}
        </ScrollView>
      </View>
    </View>
  </ModalWindow>
)

/** The small question mark after a label. It explains in a dialog, unless the caller has a way of its own. */
const HelpIconButton = ({ title = '', content = '', onPress }: HelpIconButtonProps) => {
  // Stays false for good when the caller gives `onPress`. Mounting the dialog on demand also
  // spares a screen with many of these buttons the hidden windows.
  const [visible, setVisible] = useState(false)
  return (
    <>
      <TouchableOpacity
        accessibilityLabel="Help"
        hitSlop={8}
        style={helpIconStyles.wrapperButton}
        onPress={() => (onPress ? onPress() : setVisible(true))}
      >
        <Bitmap source={picture} size={[14, 14]} style={helpIconStyles.icon} />
      </TouchableOpacity>
      {visible && <HelpDialog title={title} content={content} close={() => setVisible(false)} />}
    </>
  )
}

/**
 * Helps only while the props stay the same: a title element or an `onPress` created anew in the
 * parent's render makes this render too.
 */
export default memo(HelpIconButton)
