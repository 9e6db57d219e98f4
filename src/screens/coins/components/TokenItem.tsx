/*
 * Draws a coin of the wallet in one or two lines: name and balance, then price and value in the
 * chosen currency. The same row is returned bare or laid over a "Remove" button that a swipe
 * uncovers.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import BtnDelete from '@/components/buttons/BtnDelete'
import SwipeRow from '@/components/common/SwipeRow'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { currencySelector } from '@/screens/settings/state/settingSlice'
import { useColors } from '@/theme/useColors'
import { useAppSelector } from '@/utils/store/state'
import Amount from './Amount'
import { AmountBaseQIV, AmountBaseUSDT } from './AmountBase'
import Name from './Name'
import Price from './Price'
import { styled } from './tokenStyles'
import { withTokenProps, type TokenProps } from './withTokenProps'

interface TokenItemProps extends TokenProps {
  onPress?: () => void
  style?: StyleProp<ViewStyle>
  /** A swipe to the left uncovers the "Remove" button. */
  swipable?: boolean
  /**
   * Optional even for a swipable row; the button then does nothing.
   */
  handleRemoveToken?: () => void
}

const styles = StyleSheet.create({ remove: { flex: 1 } })

/** A coin of the wallet: its balance, its price, and what the balance is worth. */
const TokenItem = ({ onPress, style, swipable = false, handleRemoveToken, ...coin }: TokenItemProps) => {
  // Selects which value component is drawn; `Price` reads the same setting for itself.
  const isUSD = useAppSelector(currencySelector)
  const { background1 } = useColors()
  // In dollars the second line is always there. Otherwise it needs a `priceQiv` other than 0 and a
  // coin without `isQIV`; with `priceQiv` 0 only the top line remains.
  const hasValue = isUSD || (!!coin.priceQiv && !coin.isQIV)
  const row = (
    <TouchableOpacity onPress={onPress} style={[styled.container, style]}>
      <View style={[styled.extra, styled.extraTop]}>
        <Name {...coin} />
        <Amount {...coin} />
      </View>
      {hasValue && (
        <View style={styled.extra}>
          <Price {...coin} />
          {isUSD ? <AmountBaseUSDT {...coin} /> : <AmountBaseQIV {...coin} />}
        </View>
      )}
    </TouchableOpacity>
  )
  // Only here does the row need a background of its own: below it is painted with `background1`,
  // as the button would otherwise show through.
  if (swipable !== true) return row
  return (
    <SwipeRow button={<BtnDelete showIcon={false} style={styles.remove} onPress={() => handleRemoveToken?.()} />}>
      <View style={{ backgroundColor: background1 }}>{row}</View>
    </SwipeRow>
  )
}

export default withTokenProps(TokenItem)
