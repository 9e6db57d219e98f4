/*
 * Draws a dialog with an icon, up to three texts and one or two buttons. It keeps no state:
 * `visible` comes from the caller, and both buttons just call back. Whether `onSuccess` is given
 * decides between the layout with one button and the one with two.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import SuccessIcon from '@/components/icons/SuccessIcon'
import Row from '@/components/layout/Row'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import PureModal, { PureModalContent } from './PureModal'
import WhileFocused from './WhileFocused'

interface SuccessModalProps {
  visible: boolean
  title?: string
  description?: string
  extraInfo?: string
  buttonTitle?: string
  buttonStyle?: StyleProp<ViewStyle>
  closeSuccessDialog: () => void
  /** Adds a second button, titled `successTitle`. */
  onSuccess?: () => void
  /**
   * Matters only together with `onSuccess`; left out, the second button has an empty title.
   */
  successTitle?: string
}

const centered = { textAlign: 'center', fontSize: FONT.SIZE.regular } as const

const styles = StyleSheet.create({
  container: { flex: 1 },
  card: { borderRadius: 8, alignItems: 'center' },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, textAlign: 'center', marginTop: 16 },
  description: { ...FONT.STYLE.normal, ...centered, lineHeight: 22, marginTop: 12 },
  buttons: { width: '100%', marginTop: 24 },
  half: { width: '48%' },
})

/** Tells of a success, or asks for a confirmation. The caller hides it, also after a press. */
const SuccessModal = ({
  visible,
  title = '',
  description = '',
  extraInfo = '',
  buttonTitle = 'OK',
  buttonStyle,
  closeSuccessDialog,
  onSuccess,
  successTitle = '',
}: SuccessModalProps) => {
  const { icon1 } = useColors()
  // Undefined without `onSuccess`, so the single button keeps its own width. With it both buttons
  // take 48 %, which leaves 4 % between them in the row. `buttonStyle` follows in the style
  // arrays, so a width given there wins.
  const half = onSuccess && styles.half
  const content = (
    <PureModalContent styledContainer={styles.container} styledWrapper={styles.card}>
      <SuccessIcon fill={icon1} />
      {!!title && <Text style={styles.title}>{title}</Text>}
      {!!description && <Text style={styles.description}>{description}</Text>}
      {!!extraInfo && <Text style={styles.description}>{extraInfo}</Text>}
      <Row spaceBetween style={styles.buttons}>
        <RoundCornerButton
          seenFirst={!!onSuccess}
          title={buttonTitle}
          onPress={closeSuccessDialog}
          style={[half, buttonStyle]}
        />
        {onSuccess && (
          <RoundCornerButton seenFirst title={successTitle} onPress={onSuccess} style={[half, buttonStyle]} />
        )}
      </Row>
    </PureModalContent>
  )
  // `WhileFocused` stands around the modal, so leaving the screen unmounts it whatever `visible`
  // says, and it comes back with the screen if `visible` is still true.
  return (
    <WhileFocused>
      <PureModal visible={visible} content={content} />
    </WhileFocused>
  )
}

export default SuccessModal
