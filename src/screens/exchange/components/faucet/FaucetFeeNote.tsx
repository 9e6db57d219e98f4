import { memo } from 'react'
import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'
import { useFaucet } from './useFaucet'

interface FaucetFeeNoteProps {
  /** The fee as the user reads it. The amount formatter gives the number 0 for no fee. */
  feeStr?: string | number | null
  style?: StyleProp<TextStyle>
}

const styles = StyleSheet.create({
  note: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.superSmall, lineHeight: 18, textAlign: 'center' },
  link: { ...FONT.STYLE.medium, textDecorationLine: 'underline' },
})

/** Tells what a transaction costs, and where to get the coins for it. */
const FaucetFeeNote = ({ feeStr = '0.0000001', style }: FaucetFeeNoteProps) => {
  const [openFaucet] = useFaucet()
  return (
    <Text style={[styles.note, style]}>
      {feeStr
        ? `Quorlan collects a small network fee of ${feeStr} QIV to pay the miners who help power the network. `
        : 'Quorlan collects a small network fee of QIV to pay the miners\nwho help power the network. '}
      {'Get some from the '}
      <Text style={styles.link} accessibilityRole="link" onPress={openFaucet}>
        faucet.
      </Text>
    </Text>
  )
}

export default memo(FaucetFeeNote)
