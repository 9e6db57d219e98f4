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
  item: { marginBottom: 24 },
  copy: { alignItems: 'stretch' },
  line: { flexDirection: 'row', alignItems: 'center', height: 36, marginBottom: 4 },
  label: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, flex: 1, marginRight: 52 },
  // Between the name and the sign for copying. It lies over that button, not in it, so that readers find both.
  qr: { position: 'absolute', top: 0, right: 28, padding: 8 },
  value: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.regular, lineHeight: 24 },
})

/** One key in full. A tap copies it; its QR button shows it to another device. */
const KeyItem = ({ label, value, copied = value }: KeyItemProps) => {
  const { navigate } = useNavigation()
  return (
    <View style={styles.item}>
      <CopiableText
        text={copied}
        copiedMessage={`"${label}" private key was copied`}
        style={styles.copy}
        containerProps={{ seenFirst: true }}
      >
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.label}>
            {label}
          </Text>
          <CopyIcon />
        </View>
        <Text4 style={styles.value}>{value}</Text4>
      </CopiableText>
      <BtnQRCode
        seenFirst
        source={qrCode}
        style={styles.qr}
        onPress={() => navigate(routeNames.ExportAccountModal, { params: { label, value } })}
      />
    </View>
  )
}

export default KeyItem
