/*
 * Offers the whole backup text in three ways: through the share sheet, as a QR code and by the
 * clipboard. Saving and copying are left to the handlers from `withBackupKeys`, while the code
 * opens in a modal that gets the text as a parameter. With `onNext` the copy button also carries
 * the first run forward, and its caption and height change to say so.
 */
import { StyleSheet, View } from 'react-native'
import BtnQRCode from '@/components/buttons/BtnQRCode'
import Button from '@/components/buttons/Button'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowRightGreyIcon from '@/components/icons/ArrowRightGreyIcon'
import { routeNames } from '@/constants/routeNames'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import type { BackupKeysViewProps } from './withBackupKeys'

type BackupAllKeysProps = Pick<BackupKeysViewProps, 'backupDataStr' | 'onSaveAs' | 'onCopyAll' | 'onNext'>

const qrCode = require('@/assets/images/icons/qr_code.png')

/**
 * `tall` follows `button` in the style list, so its height of 90 replaces 45 and makes room for
 * the caption of two lines with a gap.
 */
const styles = StyleSheet.create({
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 28, marginTop: 16 },
  option: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: 12 },
  optionText: { ...FONT.STYLE.medium },
  bottom: { flexDirection: 'row', alignItems: 'center', marginVertical: 50 },
  qr: { width: 45, height: 45, borderRadius: 12, alignItems: 'center', justifyContent: 'center', marginRight: 16 },
  button: { flex: 1, height: 45, borderRadius: 8, backgroundColor: COLORS.blue5 },
  tall: { height: 90 },
  buttonText: { ...FONT.STYLE.medium, color: COLORS.white, textAlign: 'center' },
})

/** The ways to take all keys at once. */
const BackupAllKeys = ({ backupDataStr, onSaveAs, onCopyAll, onNext }: BackupAllKeysProps) => {
  const { navigate } = useNavigation()
  const { background5 } = useColors()
  // `onCopyAll` only schedules the copy, which runs 300 ms after the last press.
  const copyAll = () => {
    onCopyAll()
    // Runs at once and whatever becomes of the copy. It may unmount this screen, because the
    // scheduled copy holds the text itself and doesn't need the component.
    onNext?.()
  }
  // The code holds the same text that copying and sharing use, so it too lacks the keys of
  // keychains that couldn't be opened.
  const showCode = () =>
    navigate(routeNames.ExportAccountModal, { params: { label: 'Back up private keys', value: backupDataStr } })

  return (
    <>
      <Text style={styles.title}>Back up all keys</Text>
      <TouchableOpacity seenFirst style={styles.option} onPress={onSaveAs}>
        <Text style={styles.optionText}>Choose back up option</Text>
        <ArrowRightGreyIcon />
      </TouchableOpacity>
      <View style={styles.bottom}>
        <BtnQRCode seenFirst source={qrCode} style={[styles.qr, { backgroundColor: background5 }]} onPress={showCode} />
        <Button seenFirst style={[styles.button, onNext && styles.tall]} onPress={copyAll}>
          <Text style={styles.buttonText}>
            {onNext ? 'Copy all keys and\n\ncontinue to new update' : 'Copy all keys'}
          </Text>
        </Button>
      </View>
    </>
  )
}

export default BackupAllKeys
