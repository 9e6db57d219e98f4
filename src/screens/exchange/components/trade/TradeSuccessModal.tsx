import { StyleSheet } from 'react-native'
import ButtonTrade from '@/components/buttons/ButtonTrade'
import Text from '@/components/core/Text'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import TradeIconSuccess from '@/components/icons/TradeIconSuccess'
import { PureModalContent } from '@/components/modals/PureModal'
import { routeNames } from '@/constants/routeNames'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'

interface TradeSuccessModalProps {
  title?: string
  desc: string
  sub?: string
  btnTitle?: string
  /** Runs when the modal has closed, in place of the way to the Trade tab. */
  handleTradeSucesss?: () => unknown
}

const styles = StyleSheet.create({
  card: { alignItems: 'center' },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 28, textAlign: 'center', marginTop: 16 },
  text: { ...FONT.TEXT.quorlanP1, textAlign: 'center', marginTop: 8 },
  button: { marginTop: 24, width: '100%' },
})

/** Shown in the global modal once an order or a swap was sent. */
const TradeSuccessModal = ({
  title,
  desc,
  sub,
  btnTitle = 'Keep trading',
  handleTradeSucesss,
}: TradeSuccessModalProps) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const { subText } = useColors()
  const close = () => {
    dispatch(actionToggleModal({ visible: false, data: null }))
    if (handleTradeSucesss) handleTradeSucesss()
    else navigate(routeNames.Trade)
  }
  return (
    <PureModalContent styledWrapper={styles.card}>
      <TradeIconSuccess />
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.text}>{desc}</Text>
      {!!sub && <Text style={[styles.text, { color: subText }]}>{sub}</Text>}
      {/* A further tap on what paid would close it unread. */}
      <ButtonTrade seenFirst title={btnTitle} btnStyle={styles.button} onPress={close} />
    </PureModalContent>
  )
}

export default TradeSuccessModal
