/*
 * Draws one fact of a coin as a line with its label on the left and its value on the right. What a
 * press does follows from the fact: it copies the value, opens a link or does nothing. The icons
 * at the end tell which of these to expect.
 */
import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'
import { copyWithNote } from '@/components/copy-qr/copyWithNote'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import CopyIcon from '@/components/icons/CopyIcon'
import OpenUrlIcon from '@/components/icons/OpenUrlIcon'
import { openForeignLink } from '@/services/foreignLinks'
import { FONT } from '@/theme/font'
import type { CoinFact } from './coinFacts'

interface CoinInfoRowProps extends CoinFact {
  /** Shows the label even without a value. */
  onlyLabel?: boolean
  labelStyle?: StyleProp<TextStyle>
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: 8 },
  label: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.small, width: 112 },
  value: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.small, flex: 1, textAlign: 'right' },
})

/**
 * The value defaults to an empty string, so a missing one and an empty one are treated alike.
 */
const CoinInfoRow = ({ label, value = '', copyable = false, link, onlyLabel, labelStyle }: CoinInfoRowProps) => {
  // This also keeps back links built around a missing value, since coinFacts makes the contract
  // link even when there is no contract id.
  if (!value && !onlyLabel) return null
  // Copying comes before the link. With neither, onPress is undefined, which disables the row and
  // lets its value run to two lines instead of being cut in the middle.
  const onPress = copyable ? () => void copyWithNote(value) : link ? () => openForeignLink(link) : undefined
  return (
    <TouchableOpacity style={styles.row} disabled={!onPress} onPress={onPress}>
      <Text3 numberOfLines={1} ellipsizeMode="middle" style={[styles.label, labelStyle]}>
        {label}
      </Text3>
      <Text numberOfLines={onPress ? 1 : 2} ellipsizeMode={onPress ? 'middle' : 'tail'} style={styles.value}>
        {value}
      </Text>
      {copyable && <CopyIcon />}
      {!!link && <OpenUrlIcon />}
    </TouchableOpacity>
  )
}

export default CoinInfoRow
