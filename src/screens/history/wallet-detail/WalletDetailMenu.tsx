/*
 * Draws the three-dot button, which opens a bottom sheet through the app's shared modal state. The
 * sheet's content is built at the tap and handed over in the action, and each of its buttons leads
 * to another screen and toggles the modal again.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import BtnSecondary from '@/components/buttons/BtnSecondary'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ModalBottomSheet from '@/components/global-modal/ModalBottomSheet'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import ThreeDotsVerIcon from '@/components/icons/ThreeDotsVerIcon'
import { CONSTANT_APP } from '@/constants/app'
import { useFeatureConfig } from '@/screens/shell/components/feature-switches/useFeatureConfig'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { groupBtnStyled } from '../components/walletDetailStyles'

/** The buttons with their margins: on a small phone that is more than the sheet's share of the screen. */
const LEAST_HEIGHT = 106

const styles = StyleSheet.create({ button: { height: 30, justifyContent: 'center' } })

/** Opens the sheet with "Receive" and "Send". */
const WalletDetailMenu = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const { bottom } = useSafeAreaInsets()
  // Only the second value is needed here; it disables "Send", while "Receive" stays available.
  const [, isSendOff] = useFeatureConfig(CONSTANT_APP.DISABLED.SEND)

  // Returns a handler instead of acting, so it can be called while the buttons are built without
  // navigating yet.
  const leaveFor = (route: 'ReceiveCrypto' | 'Send') => () => {
    navigate(route)
    dispatch(actionToggleModal())
  }
  // The sheet keeps the elements made here, so a change of `isSendOff` while it is open shows only
  // after it is opened again.
  const open = () => {
    const { groupButton, btnStyle } = groupBtnStyled
    const buttons = (
      <View style={groupButton}>
        <BtnSecondary title="Receive" wrapperStyle={btnStyle} onPress={leaveFor('ReceiveCrypto')} />
        <BtnPrimary title="Send" wrapperStyle={btnStyle} disabled={isSendOff} onPress={leaveFor('Send')} />
      </View>
    )
    // The larger of the two heights wins. With 800 to fill and an inset of 34, 15% is 120 but the
    // minimum is 106 + 34 = 140, so the sheet is 140 high.
    const data = <ModalBottomSheet style={{ height: '15%', minHeight: LEAST_HEIGHT + bottom }} contentView={buttons} />
    dispatch(actionToggleModal({ visible: true, shouldCloseModalWhenTapOverlay: true, data }))
  }

  return (
    <TouchableOpacity accessibilityLabel="Receive or send" style={styles.button} onPress={open}>
      <ThreeDotsVerIcon />
    </TouchableOpacity>
  )
}

export default WalletDetailMenu
