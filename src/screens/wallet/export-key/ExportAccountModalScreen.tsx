/*
 * Shows a single key as a QR code with its text below to copy, under the title it was opened with.
 * Both come from the route, so the screen reads nothing from the store.
 */
import { StyleSheet } from 'react-native'
import CopiableTextDefault from '@/components/copy-qr/CopiableTextDefault'
import QrCode from '@/components/copy-qr/QrCode'
import Text from '@/components/core/Text'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { globalStyles } from '@/theme/globalStyles'
import { useParam } from '@/utils/navigation/useNavigation'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    /**
     * The key sits one level down, so callers navigate with `{ params: { value, label } }`.
     */
    ExportAccountModal: { params: ShownKey }
  }
}

export interface ShownKey {
  /** Title of the screen. */
  label: string
  value: string
}

const styles = StyleSheet.create({ code: { marginTop: 42, marginBottom: 50 } })

/** One key for another device to scan, or to copy. */
const ExportAccountModal = () => {
  // Opened without a key, the screen falls back to empty texts, and an empty `value` shows the
  // notice in place of a code.
  const { label, value } = useParam('ExportAccountModal', 'params', { label: '', value: '' })
  return (
    <>
      <Header title={label} />
      <View fullFlex borderTop style={globalStyles.defaultPaddingHorizontal}>
        {value ? (
          <>
            <QrCode key={value} value={value} size={150} style={styles.code} />
            <CopiableTextDefault key={`${value} text`} data={value} seenFirst />
          </>
        ) : (
          <Text style={styles.code}>No key was chosen.</Text>
        )}
      </View>
    </>
  )
}

export default withLayout_2(ExportAccountModal)
