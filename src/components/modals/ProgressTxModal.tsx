/*
 * Dims the screen and shows a spinner, the progress in percent and a fixed request to stay in the
 * app. The current account and wallet are read from the app's store and handed to `useTxProgress`,
 * whose result is only displayed: reaching 100 changes nothing here but the number.
 */
import { StyleSheet, View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import ModalWindow from '@/components/core/ModalWindow'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import { KeepAwake } from '@/platform/KeepAwake'
import { isDebug } from '@/startConfig'
import { COLORS } from '@/theme/colors'
import { defaultAccount } from '@/utils/store/defaultAccount'
import { useAppSelector } from '@/utils/store/state'
import { walletAccess } from '@/utils/store/walletAccess'
import { progressStyles } from './progressStyles'
import { useTxProgress } from './useTxProgress'

interface ProgressTxModalProps {
  /**
   * Also decides whether `KeepAwake` is mounted, so a closed modal that stays in the tree doesn't
   * hold it.
   */
  open: boolean
  /**
   * False hides the debug message as well as the number, and leaves the spinner with the two
   * notices.
   */
  showPercent?: boolean
}

const styles = StyleSheet.create({
  overlay: { flex: 1, justifyContent: 'center', alignItems: 'center', backgroundColor: COLORS.overlayBlackDark },
  column: { alignSelf: 'stretch', marginHorizontal: 25, alignItems: 'center' },
})

/**
 * Covers the screen while the user waits for a transaction. Unlike `LoadingTxModal` it neither resets the
 * progress nor closes itself: the screen decides by `open`.
 */
const ProgressTxModal = ({ open, showPercent = true }: ProgressTxModalProps) => {
  const account = useAppSelector(defaultAccount.of)
  const wallet = useAppSelector(walletAccess.walletSelector)
  // The first argument is true even while the modal is closed, whereas `LoadingTxModal` passes its
  // own open state. No callback is given, since closing is up to the caller.
  const { percent, message } = useTxProgress(true, [account, wallet])
  return (
    <ModalWindow visible={open} transparent animationType="fade">
      <View style={styles.overlay}>
        <View style={styles.column}>
          <ActivityIndicator size="large" />
          {showPercent && <Text style={progressStyles.percent}>{`${percent}%`}</Text>}
          {showPercent && isDebug() && !!message && <Text style={progressStyles.notice}>{message}</Text>}
          <Text style={progressStyles.notice}>Completing this action...</Text>
          <Text3 style={progressStyles.notice}>Please do not navigate away from the app.</Text3>
          {open && <KeepAwake />}
        </View>
      </View>
    </ModalWindow>
  )
}

export default ProgressTxModal
