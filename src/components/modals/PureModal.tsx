/*
 * Provides a modal in two parts that callers combine: `PureModal` draws the window and the dimmed
 * safe area, and `PureModalContent` draws a centred card to pass as its `content`. Neither holds
 * state, so the caller's `visible` alone decides what shows.
 */
import { memo, type PropsWithChildren, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import ModalWindow, { type ModalWindowProps } from '@/components/core/ModalWindow'
import SafeAreaView from '@/components/core/SafeAreaView'
import { COLORS } from '@/theme/colors'
import { useColors } from '@/theme/useColors'

/**
 * Further window props are spread after the defaults, so a caller can replace the fade, for
 * instance.
 */
interface PureModalProps extends ModalWindowProps {
  visible: boolean
  /** What stands on the dimmed screen. */
  content?: ReactNode
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: COLORS.overlayBlackLight },
  center: { flex: 1, justifyContent: 'center', alignItems: 'center' },
  card: { alignSelf: 'stretch', marginHorizontal: 25, borderRadius: 13, padding: 24 },
})

/** The bare modal: a dimmed backdrop over the whole screen. The caller opens and closes it. */
const PureModal = ({ visible, content, ...rest }: PureModalProps) => (
  <ModalWindow visible={visible} transparent animationType="fade" presentationStyle="overFullScreen" {...rest}>
    <SafeAreaView style={styles.backdrop}>{content}</SafeAreaView>
  </ModalWindow>
)

export default PureModal

interface PureModalContentProps extends PropsWithChildren {
  /**
   * Styles the full-size area around the card. That area ignores touches itself ('box-none'), so
   * they reach what lies behind it, while the card still takes its own.
   */
  styledContainer?: StyleProp<ViewStyle>
  styledWrapper?: StyleProp<ViewStyle>
}

/** The rounded card of small pop-ups. */
export const PureModalContent = memo(({ children, styledContainer, styledWrapper }: PureModalContentProps) => {
  const card = { backgroundColor: useColors().grey7 }
  return (
    <View style={[styles.center, styledContainer]} pointerEvents="box-none">
      <View style={[styles.card, card, styledWrapper]}>{children}</View>
    </View>
  )
})
// `memo` wraps an unnamed arrow function, so React's tools would have no name to show without
// this.
PureModalContent.displayName = 'PureModalContent'
