import { StyleSheet, View } from 'react-native'
import BtnQRCode from '@/components/buttons/BtnQRCode'
import CopiableText from '@/components/copy-qr/CopiableText'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import CopyIcon from '@/components/icons/CopyIcon'
import { routeNames } from '@/constants/routeNames'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'

export interface KeyItemProps {
  /** The name that the user knows the key by. */
  label: string
  /** The recovery phrase or private key. */
  value: string
  /** What a tap copies, if not the value alone. */
  copied?: string
}

const qrCode = require('@/assets/images/icons/qr_code_light.png')

const styles = StyleSheet.create({
  item: { alignItems: 'stretch', marginBottom: 24 },
  line: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  label: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, flex: 1, marginRight: 12 },
  qr: { padding: 8, marginRight: 4 },
  value: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.regular, lineHeight: 24 },
})

/** One key in full. A tap copies it; its QR button shows it to another device. */
const KeyItem = ({ label, value, copied = value }: KeyItemProps) => {
  const { navigate } = useNavigation()
  return (
    <CopiableText text={copied} copiedMessage={`"${label}" private key was copied`} style={styles.item}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.label}>
          {label}
        </Text>
        <BtnQRCode
          source={qrCode}
          style={styles.qr}
          onPress={() => navigate(routeNames.ExportAccountModal, { params: { label, value } })}
        />
        <CopyIcon />
      </View>
      <Text4 style={styles.value}>{value}</Text4>
    </CopiableText>
  )
}

export default KeyItem
