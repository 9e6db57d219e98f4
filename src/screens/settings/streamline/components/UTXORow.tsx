/*
 * Draws one coin as a pressable row: its name and a figure on the first line, a detail on the
 * second. The caller decides what the figure and the detail say, and the two text helpers here
 * build the usual ones, the count and the sum of the unspent coins. Loading and disabled are
 * independent: the first swaps the figure for a spinner, the second fades the row and stops
 * presses.
 */
import { StyleSheet, View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import TokenVerifiedIcon from '@/components/icons/TokenVerifiedIcon'
import NormalText from '@/screens/coins/components/NormalText'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { FONT } from '@/theme/font'
import { formatUtils } from '@/utils/numbers/formatUtils'
import type { UTXOEntry } from '../state/streamlineSlice'
import { NAMELESS_COIN, sumOfCoins } from '../state/unspentCoins'

interface UTXORowProps {
  coin: MaybeCoin
  /** Stands at the right of the name. */
  figure: string
  /** The second line. */
  detail?: string
  /** Puts a spinner in the figure's place. */
  loading: boolean
  disabled?: boolean
  onPress: () => void
}

/**
 * The name keeps at least 30% of the line however long the figure is. The detail's minimum height
 * equals its line height, so a row without a detail is as tall as the others.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: 24, paddingVertical: 14 },
  faded: { opacity: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  name: { flexShrink: 1 },
  nameBox: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: '30%' },
  figure: { flexShrink: 1, minWidth: 0, textAlign: 'right' },
  bold: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, lineHeight: 24 },
  detail: { fontSize: FONT.SIZE.small, lineHeight: 20, minHeight: 20, marginTop: 2 },
})

/**
 * The word does not change with the number: one coin gives "1 UTXOS".
 */
export const countText = (coins: UTXOEntry['unspentCoins']) => `${coins.length} UTXOS`

/**
 * A coin without a known symbol shows the amount alone, not the word "undefined".
 */
export const sumText = (coins: UTXOEntry['unspentCoins'], { shadeDecimals, symbol }: MaybeCoin) =>
  `${formatUtils.amountFull(sumOfCoins(coins), shadeDecimals)} ${symbol ?? ''}`

/** A coin with what the account holds of it, in the lists of consolidation and conversion. */
const UTXORow = ({ coin, figure, detail, loading, disabled = false, onPress }: UTXORowProps) => {
  // Grey text that is faded as well can't be read.
  const Detail = disabled ? Text : Text3
  return (
    <TouchableOpacity style={styles.row} disabled={disabled} onPress={onPress}>
      <View style={disabled && styles.faded}>
        <View style={styles.line}>
          <NormalText
            text={coin.name || NAMELESS_COIN}
            style={[styles.bold, styles.name]}
            containerStyle={styles.nameBox}
            rightIcon={!!coin.isVerified && <TokenVerifiedIcon />}
          />
          {loading ? <ActivityIndicator size="small" /> : <Text style={[styles.bold, styles.figure]}>{figure}</Text>}
        </View>
        <Detail style={styles.detail}>{detail}</Detail>
      </View>
    </TouchableOpacity>
  )
}

export default UTXORow
