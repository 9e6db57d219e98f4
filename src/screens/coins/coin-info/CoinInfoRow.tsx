import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import CopyIcon from '@/components/icons/CopyIcon'
import OpenUrlIcon from '@/components/icons/OpenUrlIcon'
import { copyText } from '@/platform/clipboard'
import { openForeignLink } from '@/services/foreignLinks'
import { showError, showInfo } from '@/services/toast'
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

const copy = (value: string) =>
  void copyText(value).then(
    () => showInfo('Copied'),
    () => showError('Please tap again to copy.'),
  )

const CoinInfoRow = ({ label, value = '', copyable = false, link, onlyLabel, labelStyle }: CoinInfoRowProps) => {
  if (!value && !onlyLabel) return null
  const onPress = copyable ? () => copy(value) : link ? () => openForeignLink(link) : undefined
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
