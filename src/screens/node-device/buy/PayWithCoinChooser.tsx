/*
 * Shows the coin that will pay for the order and lets the user pick another. The choice is made on
 * the shared token screen, which works with its own kind of entry, so the coins are wrapped on the
 * way there and unwrapped on the way back. A link below opens a web page about further currencies.
 */
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { routeNames } from '@/constants/routeNames'
import { linkingService } from '@/services/linkingService'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import type { ShopCoin } from '../models/order'
import { buyStyles } from './buyStyles'
import OrderNote from './OrderNote'

interface PayWithCoinChooserProps {
  /**
   * Absent while no coin is chosen; the row then shows an empty text but can still be pressed.
   */
  symbol?: string
  coins: readonly ShopCoin[]
  onSelect: (coin: ShopCoin) => void
}

const styles = StyleSheet.create({
  choice: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 8, minWidth: 44 },
  link: { alignSelf: 'flex-start' },
})

const PayWithCoinChooser = ({ symbol = '', coins, onSelect }: PayWithCoinChooserProps) => {
  const { navigate } = useNavigation()
  const { text4 } = useColors()
  // In each entry id stands after the spread, so it replaces an id that the coin brings along. The
  // untouched coin goes along under its own key, from which the callback can recover it.
  const openPicker = () =>
    navigate(routeNames.TokenSelectScreen, {
      placeholder: 'Search coins',
      // The picker knows a coin by its id on the chain; partner prices need the service's number.
      tokens: coins.map(coin => ({ ...coin, id: coin.tokenId, coin })),
      // Passes on the original coin and not the picker's entry, whose id has been replaced.
      onSelectToken: ({ coin }: { coin: ShopCoin }) => onSelect(coin),
    })
  return (
    <>
      <View style={buyStyles.line}>
        <Text style={buyStyles.bold}>Pay with privacy coins</Text>
        <TouchableOpacity accessibilityLabel={`Coin to pay with: ${symbol}`} style={styles.choice} onPress={openPicker}>
          <Text style={buyStyles.bold}>{symbol}</Text>
          <Glyph name="chevron-thin-right" size={18} color={text4} />
        </TouchableOpacity>
      </View>
      <TouchableOpacity style={styles.link} onPress={() => linkingService.openUrl(CONSTANT_CONFIGS.NODE_URL)}>
        <OrderNote description="See more currencies" />
      </TouchableOpacity>
    </>
  )
}

export default PayWithCoinChooser
