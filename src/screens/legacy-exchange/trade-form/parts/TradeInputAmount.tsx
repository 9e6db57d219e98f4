/*
 * Draws one side of the trade: a decimal field, then a spinner or a maximum button, then the
 * coin's symbol. It keeps no amount itself. Typing and the maximum button both report through
 * onChange, and the owner sends the new text back as value. The coin is chosen on another screen,
 * which gets the list and the callback as route parameters.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import BtnInfinite from '@/components/buttons/BtnInfinite'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowRightGreyIcon from '@/components/icons/ArrowRightGreyIcon'
import DecimalPadInput from '@/components/inputs/DecimalPadInput'
import { routeNames } from '@/constants/routeNames'
import { inputBoxStyles } from '@/theme/inputBoxStyles'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { convertUtils } from '@/utils/numbers/convertUtils'
import type { TradeToken } from '../../state/trade/tradeTypes'

interface TradeInputAmountProps {
  token?: TradeToken | null
  value?: string | number
  onChange: (text: string) => void
  tokens: readonly TradeToken[]
  onSelectToken: (token: TradeToken) => void
  /**
   * Locks the typing; the coin picker has its own flag, disableChooseToken.
   */
  disabled?: boolean
  loading?: boolean
  /** The whole balance, as it is shown. */
  maxValue?: string
  placeholder?: string
  disableChooseToken: boolean
  testID?: string
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56 },
  field: { flex: 1, width: '100%' },
  coin: { flexDirection: 'row', alignItems: 'center', gap: 10, maxWidth: '45%' },
  symbol: { flexShrink: 1 },
  arrow: { width: 12, height: 16 },
})

/** An amount and its coin, which opens the picker. */
const TradeInputAmount = (props: TradeInputAmountProps) => {
  // Without the default, String(value) would put the word "undefined" in the field.
  const { token, value = '', onChange, tokens, onSelectToken, disabled, loading, maxValue, placeholder } = props
  const { navigate } = useNavigation()
  // The callback travels with the list, so the choice reaches the owner without passing through
  // this component.
  const chooseCoin = () =>
    navigate(routeNames.TokenSelectScreen, { onSelectToken, tokens, placeholder: 'Search coins' })
  // The maximum is display text, so toInput turns it into what a user could have typed: 1,234.5
  // becomes 1234.5. It stays hidden while loading.
  return (
    <View style={styles.box} testID={props.testID}>
      <DecimalPadInput
        value={String(value)}
        onChange={onChange}
        disabled={disabled}
        placeholder={placeholder}
        style={styles.field}
      />
      {loading && <ActivityIndicator size="small" />}
      {!loading && !!maxValue && <BtnInfinite onPress={() => onChange(convertUtils.toInput(maxValue))} />}
      <TouchableOpacity style={styles.coin} disabled={props.disableChooseToken} onPress={chooseCoin}>
        {token && (
          <Text numberOfLines={1} style={[inputBoxStyles.bigText, styles.symbol]}>
            {token.symbol}
          </Text>
        )}
        <ArrowRightGreyIcon style={styles.arrow} />
      </TouchableOpacity>
    </View>
  )
}

export default memo(TradeInputAmount)
