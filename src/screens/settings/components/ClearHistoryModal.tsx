/*
 * Draws a question in a window over a dimmed screen and passes the answer to its caller through
 * two handlers. It keeps no state: the caller decides when it shows and what an answer leads to.
 * Without texts of its own it asks about clearing the transaction histories, so another question
 * has to bring its own title, subtitle and button texts.
 */
import { memo, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import BtnSecondary from '@/components/buttons/BtnSecondary'
import ModalWindow from '@/components/core/ModalWindow'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface ClearHistoryModalProps {
  /**
   * Counts as true when left out, so a caller that mounts the window only when needed can do
   * without it.
   */
  visible?: boolean
  /** Empty texts count as left out. */
  title?: string
  subTitle?: string
  acceptStr?: string
  canStr?: string
  icon?: ReactNode
  /**
   * Can come more than once, since the button still takes taps while the window fades out. A
   * caller whose work must not run twice has to guard it itself.
   */
  onPressAccept: () => void
  onPressCancel: () => void
}

/**
 * The buttons take 48% each, and `space-between` leaves the remaining 4% as the gap between them.
 */
const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'center', padding: 16, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  box: { minHeight: 200, borderRadius: 13, padding: 24, alignItems: 'center', justifyContent: 'center' },
  title: { ...FONT.TEXT.quorlanH5, textAlign: 'center', marginBottom: 16 },
  subTitle: { ...FONT.TEXT.quorlanP1, textAlign: 'center', marginBottom: 24 },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', alignSelf: 'stretch' },
  button: { width: '48%', height: 50, marginBottom: 0 },
  accept: { borderWidth: 0 },
})

/** Asks one question with two buttons. The back key cancels. It stays until the caller changes `visible`. */
const ClearHistoryModal = ({
  visible = true,
  title,
  subTitle,
  acceptStr,
  canStr,
  icon,
  onPressAccept,
  onPressCancel,
}: ClearHistoryModalProps) => {
  const { grey1, against, background1 } = useColors()
  return (
    <ModalWindow visible={visible} transparent animationType="fade" onRequestClose={onPressCancel}>
      <View style={styles.backdrop}>
        <View style={[styles.box, { backgroundColor: background1 }]}>
          {icon}
          <Text style={[styles.title, { color: grey1 }]}>{title || 'Clear history'}</Text>
          <Text style={styles.subTitle}>
            {subTitle || 'This will delete transaction histories from display. Are you sure you want to continue?'}
          </Text>
          <View style={styles.buttons}>
            <BtnSecondary
              seenFirst
              title={acceptStr || 'OK'}
              wrapperStyle={[styles.button, styles.accept, { backgroundColor: grey1 }]}
              textStyle={{ color: against }}
              onPress={onPressAccept}
            />
            <BtnPrimary seenFirst title={canStr || 'Cancel'} wrapperStyle={styles.button} onPress={onPressCancel} />
          </View>
        </View>
      </View>
    </ModalWindow>
  )
}

/**
 * The memo spares a render only if the handlers keep their identity; a caller that passes new
 * arrow functions each time renders it again regardless.
 */
export default memo(ClearHistoryModal)
