/*
 * Shows a title and a scrollable text on a card in the middle of a dimmed screen, with room for
 * the caller's controls below. It keeps no state: the caller decides through `visible`, and has to
 * change that in `onClose`, or the dialog stays.
 */
import type { PropsWithChildren } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import BtnClose from '@/components/buttons/BtnClose'
import ModalWindow from '@/components/core/ModalWindow'
import ScrollView from '@/components/core/ScrollView'
import Text from '@/components/core/Text'
import { useSeenFirst } from '@/platform/seenFirst'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { UTILS } from '@/theme/utils'

interface UpdaterDialogProps extends PropsWithChildren {
  visible: boolean
  title: string
  text: string
  /** Called by the close button, by a touch outside and by the back key. */
  onClose: () => void
}

/**
 * The card grows with its text up to 88% of the height. From there `flexShrink` makes the content
 * give way, so a long text scrolls inside the card.
 */
const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.overlayBlackDark },
  place: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  card: { maxHeight: '88%', borderRadius: 13, padding: 16 },
  close: { alignSelf: 'flex-end' },
  content: { flexShrink: 1, paddingHorizontal: 8, paddingBottom: 8 },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 28, textAlign: 'center', marginBottom: 12 },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: 23, textAlign: 'center' },
})

/**
 * The backdrop lies beside the card, not around it, so a touch on the card doesn't close the
 * dialog. `box-none` lets touches next to the card through to the backdrop.
 */
const UpdaterDialog = ({ visible, title, text, onClose, children }: UpdaterDialogProps) => {
  // Nothing may return early here while the dialog is hidden: `useSeenFirst` in the markup is a
  // hook too, and has to run on each render.
  const { background3, text1, text3 } = useColors()
  return (
    <ModalWindow visible={visible} transparent animationType="fade" onRequestClose={onClose}>
      <Pressable style={styles.backdrop} onPress={useSeenFirst(false, onClose)} accessible={false} />
      <View style={styles.place} pointerEvents="box-none">
        <View style={[styles.card, { width: UTILS.deviceWidth() - 50, backgroundColor: background3 }]}>
          <BtnClose size={30} style={styles.close} onPress={onClose} />
          <View style={styles.content}>
            <Text style={[styles.title, { color: text1 }]}>{title}</Text>
            <ScrollView alwaysBounceVertical={false}>
              <Text style={[styles.text, { color: text3 }]}>{text}</Text>
            </ScrollView>
            {children}
          </View>
        </View>
      </View>
    </ModalWindow>
  )
}

export default UpdaterDialog
