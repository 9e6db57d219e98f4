/*
 * Draws a dialog with a title, a text and a single OK button over the app. It holds no state: the
 * caller's flag alone shows or removes it, and pressing OK merely calls the caller, so the dialog
 * stays until that flag changes.
 */
import { StyleSheet, View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import PureModal from '@/components/modals/PureModal'
import { FONT } from '@/theme/font'
import { ScreenWidth } from '@/theme/screenDimensions'
import { useColors } from '@/theme/useColors'

interface UpdateAvailableModalProps {
  visible: boolean
  /**
   * The result is ignored, so an asynchronous handler has to deal with its own failures.
   */
  onPress: () => unknown
  textTitle?: string
  textContent?: string
}

/**
 * The width follows the screen: 400 points give a dialog of 352. With little text the minimum
 * height applies, and space-between moves the button to the bottom edge.
 */
const styles = StyleSheet.create({
  center: { flex: 1, justifyContent: 'center', alignItems: 'center' },
  dialog: {
    width: ScreenWidth * 0.88,
    minHeight: 280,
    gap: 16,
    borderRadius: 13,
    padding: 24,
    justifyContent: 'space-between',
  },
  title: { ...FONT.TEXT.quorlanH5, textAlign: 'center', marginTop: 8 },
  text: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.regular, lineHeight: 24, textAlign: 'center' },
})

const stay = () => {}

/** Stops an outdated app. Nothing closes it, not even the back key. */
const UpdateAvailableModal = ({
  visible,
  onPress,
  textTitle = 'Update available',
  textContent = 'We just released new version of the app!\nTo continue to use the app, simply update\nto new version on the store.',
}: UpdateAvailableModalProps) => {
  const { grey7 } = useColors()
  // This return has to stay below useColors, since hooks must run in the same order on every draw.
  if (!visible) return null
  const content = (
    <View style={styles.center}>
      <View style={[styles.dialog, { backgroundColor: grey7 }]}>
        <Text style={styles.title}>{textTitle}</Text>
        <Text style={styles.text}>{textContent}</Text>
        <RoundCornerButton title="OK" onPress={onPress} />
      </View>
    </View>
  )
  return <PureModal visible content={content} onRequestClose={stay} />
}

export default UpdateAvailableModal
