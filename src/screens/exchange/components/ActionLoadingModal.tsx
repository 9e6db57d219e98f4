/*
 * Draws a dark, transparent overlay with a spinner and a fixed text, shown for exactly as long as
 * the parent keeps `open` true.
 */
import { StyleSheet, View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import ModalWindow from '@/components/core/ModalWindow'
import Text from '@/components/core/Text'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

/**
 * `flex: 1` lets the overlay fill the modal and centre its content; the fixed width of 200 makes
 * the text wrap into a narrow block under the spinner.
 */
const styles = StyleSheet.create({
  overlay: { flex: 1, justifyContent: 'center', alignItems: 'center', backgroundColor: COLORS.overlayBlackDark },
  text: { marginTop: 20, width: 200, color: COLORS.white, fontSize: FONT.SIZE.small, textAlign: 'center' },
})

/** Covers the screen while a request is sent. The user can't close it. */
const ActionLoadingModal = ({ open }: { open: boolean }) => (
  <ModalWindow visible={open} transparent animationType="fade">
    <View style={styles.overlay}>
      <ActivityIndicator size="large" color={COLORS.primary} />
      <Text style={styles.text}>{'Completing this action...\n\nPlease do not navigate away from the app.'}</Text>
    </View>
  </ModalWindow>
)

export default ActionLoadingModal
