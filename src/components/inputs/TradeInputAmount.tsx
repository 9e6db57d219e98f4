/*
 * Draws an optional header and under it a line with a decimal input, a picture or a button for the
 * maximum, and the coin's symbol. The caller keeps the text: `value` and the change handler travel
 * in `rest` to the base input. The width measured there and the current text give the font size,
 * so long amounts are fitted again after an edit or a new layout.
 */
import { useState, type ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Icon from '@/components/common/Icon'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { ArrowRight } from '@/components/icons/ArrowRightGreyIcon'
import MaxIcon from '@/components/icons/MaxIcon'
import Row from '@/components/layout/Row'
import { fittingSize } from '@/theme/fittingSize'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import BaseTextInput, { type BaseTextInputProps } from './BaseTextInput'

interface TradeInputAmountProps extends Omit<BaseTextInputProps, 'editable' | 'style'> {
  label?: string
  /** Shows the line with `label` and `rightHeader` above the input. */
  visibleHeader?: boolean
  rightHeader?: ReactNode
  /**
   * Off unless given, so a screen that wants typing has to turn it on.
   */
  editableInput?: boolean
  inputStyle?: BaseTextInputProps['style']
  /** The coin's picture, `srcIcon`, stands in place of the button for the maximum. */
  hasIcon?: boolean
  srcIcon?: string
  /**
   * Looked at only while `hasIcon` is false; with both set, the picture is drawn.
   */
  hasInfinityIcon?: boolean
  /**
   * May be missing: the button is still drawn, and its press then calls nothing.
   */
  onPressInfinityIcon?: () => void
  /**
   * Without it, or with an empty one, the whole touchable is left out, arrow included.
   */
  symbol?: string
  /**
   * Adds the arrow beside the symbol and nothing else; what a press does rests with
   * `onPressSymbol`.
   */
  canSelectSymbol?: boolean
  onPressSymbol?: () => void
  /** The screen knows that the balance is on its way; it makes the input read-only meanwhile. */
  loadingBalance?: boolean
}

/**
 * Shared by the input and the symbol, so both look alike at full size. The line is 6 higher than
 * the letters: if `avgLarge` were 20, the size would be 22 and the line height 28. It stands
 * outside the sheet because its `fontSize` is also the starting size for the fitting.
 */
const amountText = {
  fontSize: FONT.SIZE.avgLarge + 2,
  lineHeight: FONT.SIZE.avgLarge + 8,
  fontFamily: FONT.NAME.medium,
}

const styles = StyleSheet.create({
  header: { marginBottom: 8 },
  label: { fontSize: FONT.SIZE.small, fontFamily: FONT.NAME.regular },
  line: { height: 40, borderRadius: 8 },
  input: { ...amountText, flex: 1, minWidth: 0, marginRight: 15 },
  coin: { marginLeft: 16 },
  symbol: { ...amountText, marginRight: 10 },
})

/** The large amount input of the exchange, with the coin at its right. */
const TradeInputAmount = ({
  label = '',
  visibleHeader = false,
  rightHeader,
  placeholder = '0',
  editableInput = false,
  inputStyle,
  hasIcon = false,
  srcIcon = '',
  hasInfinityIcon = false,
  onPressInfinityIcon,
  symbol,
  canSelectSymbol = false,
  onPressSymbol,
  loadingBalance: _loadingBalance,
  ...rest
}: TradeInputAmountProps) => {
  const { subText } = useColors()
  // The width of the input alone. It takes what the picture and the symbol leave free, so a longer
  // symbol can make the amount smaller.
  const [width, setWidth] = useState(0)
  // False before the first layout or without text, and skipped by the style array, so the full
  // size stays. `inputStyle` comes later there, and a font size in it wins.
  const fit = !!width && !!rest.value && { fontSize: fittingSize(width, rest.value, amountText.fontSize) }
  return (
    <>
      {visibleHeader && (
        <Row spaceBetween centerVertical style={styles.header}>
          <Text numberOfLines={1} style={[styles.label, { color: subText }]}>
            {label}
          </Text>
          {rightHeader}
        </Row>
      )}
      <Row spaceBetween centerVertical style={styles.line}>
        <BaseTextInput
          keyboardType="decimal-pad"
          placeholder={placeholder}
          numberOfLines={1}
          accessibilityLabel={label || undefined}
          editable={editableInput}
          style={[styles.input, fit, inputStyle]}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          {...rest}
        />
        {hasIcon ? <Icon iconUrl={srcIcon} /> : hasInfinityIcon && <MaxIcon onPress={() => onPressInfinityIcon?.()} />}
        {!!symbol && (
          <TouchableOpacity style={styles.coin} onPress={onPressSymbol}>
            <Row center>
              <Text style={styles.symbol}>{symbol}</Text>
              {canSelectSymbol && <ArrowRight />}
            </Row>
          </TouchableOpacity>
        )}
      </Row>
    </>
  )
}

export default TradeInputAmount
