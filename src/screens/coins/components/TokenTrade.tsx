/*
 * Draws a picker row with the icon at the left and, beside it, the symbol above the name. It
 * reuses `Symbol` and `Name` but restyles them for this place.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Icon from '@/components/common/Icon'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import Name from './Name'
import Symbol from './Symbol'
import { styled } from './tokenStyles'
import { withTokenProps, type TokenProps } from './withTokenProps'

/**
 * Of the coin's props only `iconUrl`, `symbol` and `name` are used. `Name` isn't told whether the
 * coin is verified, so no mark appears here.
 */
interface TokenTradeProps extends TokenProps {
  onPress: () => void
  /** Has no effect: the pickers' rows all look alike. */
  style?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 24, paddingVertical: 12, borderBottomWidth: 2 },
  icon: { width: 32, height: 32, marginRight: 14 },
  texts: { flex: 1 },
  symbol: { ...FONT.TEXT.quorlanH6, marginBottom: 2 },
})

/** A coin in the exchange's pickers. */
const TokenTrade = ({ onPress, iconUrl = '', symbol, name }: TokenTradeProps) => {
  // Colours depend on the theme, so they are added inline, after the static styles.
  const { grey8, subText } = useColors()
  return (
    <TouchableOpacity onPress={onPress} style={[styles.row, { borderBottomColor: grey8 }]}>
      <Icon iconUrl={iconUrl} style={styles.icon} />
      <View style={styles.texts}>
        <Symbol symbol={symbol} styledSymbol={styles.symbol} visibleNetworkName={false} />
        <Name
          name={name}
          styledContainerName={styled.wide}
          styledName={[FONT.TEXT.quorlanP2, styled.wide, { color: subText }]}
        />
      </View>
    </TouchableOpacity>
  )
}

/**
 * The wrapped component is what the pickers get; a missing name still ends as the default of
 * `Name`.
 */
export default withTokenProps(TokenTrade)
