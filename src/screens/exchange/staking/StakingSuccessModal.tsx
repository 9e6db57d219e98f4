/*
 * Draws a success dialog with an icon, up to three texts and one button. The caller supplies the
 * words and a callback, while closing is done here through the global modal's toggle action.
 */
import { StyleSheet, View } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import Text from '@/components/core/Text'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import SuccessIcon from '@/components/icons/SuccessIcon'
import { PureModalContent } from '@/components/modals/PureModal'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useAppDispatch } from '@/utils/store/state'

export interface StakingSuccessProps {
  /** Called before the dialog closes. */
  onButtonPress: () => void
  /**
   * An empty string counts as missing, like undefined. The `!!` in the markup turns it into false,
   * so no bare string lands in the View outside a Text.
   */
  title?: string
  content?: string
  subContent?: string
  buttonText?: string
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  card: { alignItems: 'center', backgroundColor: COLORS.white },
  texts: { marginTop: 16, gap: 8 },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, color: COLORS.black, textAlign: 'center' },
  content: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.small, color: '#6B6B6B', textAlign: 'center' },
  button: { width: '100%', marginTop: 24, marginBottom: 0 },
})

const StakingSuccessModal = ({ onButtonPress, title, content, subContent, buttonText = 'OK' }: StakingSuccessProps) => {
  const dispatch = useAppDispatch()
  const { icon1 } = useColors()
  // The callback isn't awaited, so the dialog closes without waiting for work it starts. If it
  // throws, the toggle is not dispatched and the dialog stays.
  const close = () => {
    onButtonPress()
    dispatch(actionToggleModal())
  }
  return (
    <PureModalContent styledContainer={styles.screen} styledWrapper={styles.card}>
      <SuccessIcon fill={icon1} />
      <View style={styles.texts}>
        {!!title && <Text style={styles.title}>{title}</Text>}
        {!!content && <Text style={styles.content}>{content}</Text>}
        {!!subContent && <Text style={styles.content}>{subContent}</Text>}
      </View>
      <BtnPrimary title={buttonText} wrapperStyle={styles.button} onPress={close} />
    </PureModalContent>
  )
}

export default StakingSuccessModal
