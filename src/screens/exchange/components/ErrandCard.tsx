/*
 * Draws a card for the global modal with an optional picture, a title, a text and one button. The
 * card holds no state: its caller supplies the words and the errand, and the card itself adds the
 * closing of the modal. FaucetModal is built on it.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import ButtonTrade from '@/components/buttons/ButtonTrade'
import Text from '@/components/core/Text'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { PureModalContent } from '@/components/modals/PureModal'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useAppDispatch } from '@/utils/store/state'

interface ErrandCardProps {
  /**
   * Drawn above the title as it is, so the caller sets its size and margin.
   */
  picture?: ReactNode
  title: string
  text: string
  /** The button's title. */
  action: string
  /** Called once the modal is hidden. */
  onPress: () => void
}

const styles = StyleSheet.create({
  card: { alignItems: 'center' },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, textAlign: 'center' },
  text: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.small, lineHeight: 21, textAlign: 'center', marginTop: 8 },
  button: { marginTop: 24, width: '100%', backgroundColor: COLORS.black },
})

/** For the global modal: tells what the user must fetch first, and leads there. */
const ErrandCard = ({ picture, title, text, action, onPress }: ErrandCardProps) => {
  const dispatch = useAppDispatch()
  // The modal is hidden first, and its data cleared, so that a screen opened by `onPress` isn't
  // covered by the card that led there.
  const go = () => {
    dispatch(actionToggleModal({ visible: false, data: null }))
    onPress()
  }
  return (
    <PureModalContent styledWrapper={styles.card}>
      {picture}
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.text}>{text}</Text>
      <ButtonTrade title={action} btnStyle={styles.button} onPress={go} />
    </PureModalContent>
  )
}

export default ErrandCard
