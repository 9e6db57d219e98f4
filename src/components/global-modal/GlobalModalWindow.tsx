import { useEffect } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import ErrorBoundary from '@/components/common/ErrorBoundary'
import ModalWindow from '@/components/core/ModalWindow'
import { leaveFocus } from '@/platform/modalWindow'
import { useSeenFirst } from '@/platform/seenFirst'
import { showError } from '@/services/toast'
import { COLORS } from '@/theme/colors'
import { AtNavigationPlace } from '@/utils/navigation/navigationPlace'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { useModalHost } from './modalHosts'
import { actionToggleModal, modalSelector } from './modalSlice'

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.black, opacity: 0.4 },
  content: { flex: 1, flexDirection: 'column' },
})

/** Takes the place of content that can't be drawn: an empty modal would cover the app with no way out. */
const CloseWithNotice = () => {
  const dispatch = useAppDispatch()
  useEffect(() => {
    dispatch(actionToggleModal())
    showError('Something went wrong.')
  }, [dispatch])
  return null
}

/** Draws the app's modal over everything while a host is mounted. The root mounts it once. */
const GlobalModalWindow = () => {
  const dispatch = useAppDispatch()
  const { visible, data, shouldCloseModalWhenTapOverlay } = useAppSelector(modalSelector)
  const host = useModalHost()
  const isShown = visible && !!host

  useEffect(() => {
    if (isShown) leaveFocus()
  }, [isShown])

  const close = () => {
    if (shouldCloseModalWhenTapOverlay) dispatch(actionToggleModal())
  }
  // So that what lies under it knows a second tap.
  const tapBackdrop = useSeenFirst(false, close)

  if (!isShown) return null

  return (
    <ModalWindow visible transparent animationType="fade" onRequestClose={close}>
      <Pressable accessibilityRole="button" accessibilityLabel="Close" style={styles.backdrop} onPress={tapBackdrop} />
      <View style={styles.content} pointerEvents="box-none">
        <ErrorBoundary fallback={<CloseWithNotice />}>
          <AtNavigationPlace place={host.place}>{data}</AtNavigationPlace>
        </ErrorBoundary>
      </View>
    </ModalWindow>
  )
}

export default GlobalModalWindow
