import { StyleSheet } from 'react-native'
import { THEME } from '@/theme/presets'

export const modalStyles = StyleSheet.create({
  closeBtn: { position: 'absolute', left: 10, paddingHorizontal: 15, paddingVertical: 5 },
  container: { flex: 1, paddingTop: 0 },
  containerSafeView: { flex: 1 },
  header: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    height: THEME.modal.headerHeight,
  },
  /** The margin keeps a long title clear of the close button. */
  headerText: { fontSize: 20, marginHorizontal: 60 },
})
