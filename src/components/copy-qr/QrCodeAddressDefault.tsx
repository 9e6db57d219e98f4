/*
 * Shows a labelled deposit address as a QR code, with a copy button below it. Until there is an
 * address it shows only the loading sign. The note on the minimum comes between code and button,
 * and only while the deposit is awaited and a minimum is known.
 */
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import CopiableTextDefault from './CopiableTextDefault'
import QrCode from './QrCode'

interface QrCodeAddressDefaultProps {
  /**
   * Also serves as the copy button's `key`, so a new address brings back "Copy" after an earlier
   * "Copied".
   */
  address: string
  label: string
  /** The deposit is still awaited. */
  isPending: boolean
  /** The smallest amount that is processed. */
  min?: number | string
  /**
   * Follows the minimum and isn't needed for it: without a symbol the amount stands alone.
   */
  symbol?: string
}

/**
 * `as const` keeps 'center' a literal type; as a mere string it wouldn't fit `textAlign` in the
 * styles that spread this.
 */
const plain = {
  fontFamily: FONT.NAME.regular,
  fontSize: FONT.SIZE.regular,
  color: COLORS.colorGreyBold,
  textAlign: 'center',
} as const

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  label: { ...plain, fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.superMedium, marginBottom: 16 },
  minimum: { ...plain, marginTop: 16 },
  bold: { fontFamily: FONT.NAME.bold },
  warning: { ...plain, fontSize: 13, color: COLORS.orange, marginTop: 5 },
  copy: { width: '100%', marginTop: 16 },
})

/** A deposit address to scan or copy. */
const QrCodeAddressDefault = ({ address, label, isPending, min, symbol }: QrCodeAddressDefaultProps) => {
  if (!address) return <LoadingContainer />
  return (
    <View style={styles.column}>
      <Text style={styles.label}>{label}</Text>
      <QrCode value={address} />
      {isPending && !!min && (
        <>
          <Text style={styles.minimum}>
            Minimum amount: <Text style={styles.bold}>{`${min} ${symbol ?? ''}`}</Text>
          </Text>
          <Text style={styles.warning}>Smaller amounts will not be processed.</Text>
        </>
      )}
      <View style={styles.copy}>
        <CopiableTextDefault key={address} data={address} />
      </View>
    </View>
  )
}

export default QrCodeAddressDefault
