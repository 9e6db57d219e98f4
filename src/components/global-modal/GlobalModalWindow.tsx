import { Pressable, StyleSheet, View } from 'react-native'
import ModalWindow from '@/components/core/ModalWindow'
import { COLORS } from '@/theme/colors'
import { AtNavigationPlace } from '@/utils/navigation/navigationPlace'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { useModalHost } from './modalHosts'
import { actionToggleModal, modalSelector } from './modalSlice'

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.black, opacity: 0.4 },
  content: { flex: 1, flexDirection: 'column' },
})

/** Draws the app's modal over everything while a host is mounted. The root mounts it once. */
const GlobalModalWindow = () => {
  const dispatch = useAppDispatch()
  const { visible, data, shouldCloseModalWhenTapOverlay } = useAppSelector(modalSelector)
  const host = useModalHost()
  if (!visible || !host) return null

  const tapBackdrop = () => {
    if (shouldCloseModalWhenTapOverlay) dispatch(actionToggleModal())
  }
  return (
    <ModalWindow visible transparent animationType="fade" onRequestClose={tapBackdrop}>
      <Pressable style={styles.backdrop} onPress={tapBackdrop} accessibilityLabel="Close" />
      <View style={styles.content} pointerEvents="box-none">
        <AtNavigationPlace place={host.place}>{data}</AtNavigationPlace>
      </View>
    </ModalWindow>
  )
}

export default GlobalModalWindow
