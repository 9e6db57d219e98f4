/*
 * Shows one labelled key in full, with a button that opens it as a QR code and one that copies it.
 * Both act on the same `value` that is displayed, so the three can't differ.
 */
import { StyleSheet, View } from 'react-native'
import BtnCopy from '@/components/buttons/BtnCopy'
import BtnQRCode from '@/components/buttons/BtnQRCode'
import { clipboard } from '@/components/copy-qr/clipboard'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import { routeNames } from '@/constants/routeNames'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import type { ShownKey } from './ExportAccountModalScreen'

const qrCode = require('@/assets/images/icons/qr_code_light.png')

const styles = StyleSheet.create({
  item: { marginBottom: 24 },
  line: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  label: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, flex: 1 },
  qr: { padding: 8, marginRight: 4 },
  value: { lineHeight: 24 },
})

/**
 * Takes the same `ShownKey` shape that the QR screen expects, so label and value are handed on
 * unchanged. The label also names the key in the copy message: 'Address' would give 'Address was
 * copied.'
 */
const ExportKeyItem = ({ label, value }: ShownKey) => {
  const { navigate } = useNavigation()
  return (
    <View style={styles.item}>
      <View style={styles.line}>
        <Text style={styles.label}>{label}</Text>
        <BtnQRCode
          seenFirst
          source={qrCode}
          style={styles.qr}
          onPress={() => navigate(routeNames.ExportAccountModal, { params: { value, label } })}
        />
        <BtnCopy seenFirst onPress={() => void clipboard.set(value, { copiedMessage: `${label} was copied.` })} />
      </View>
      <Text3 style={styles.value}>{value}</Text3>
    </View>
  )
}

export default ExportKeyItem
