/*
 * Presents the device with its picture, unit price and terms of sale. The terms follow the
 * contact's country: a domestic contact sees warranty and returns, another one sees a note on
 * international shipping.
 */
import { StyleSheet, View } from 'react-native'
import Image from '@/components/core/Image'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'
import { UNKNOWN } from '@/utils/numbers/formatUtils'
import { isDomestic, type ShipAddress } from '../models/shipAddress'
import OrderNote from './OrderNote'

/**
 * The path has to be a literal, because the bundler resolves images when it builds the app.
 */
const picture = require('@/assets/images/node/device.png')

const styles = StyleSheet.create({
  offer: { flexDirection: 'row', alignItems: 'center', gap: 24 },
  picture: { width: 110, height: 100 },
  terms: { flex: 1 },
  price: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.avgLarge, lineHeight: 34 },
})

/**
 * A price of 0 stands for one not yet known, so it shows UNKNOWN and not "$0"; 399 shows as
 * "$399". The terms serve as their own keys and must therefore differ.
 */
const NodeOfferHeader = ({ unitPrice, contact }: { unitPrice: number; contact: ShipAddress }) => (
  <View testID="node-offer">
    <View style={styles.offer}>
      <Image source={picture} resizeMode="contain" style={styles.picture} />
      <View style={styles.terms}>
        <Text style={styles.price}>{unitPrice ? `$${unitPrice}` : UNKNOWN}</Text>
        {(isDomestic(contact) ? ['1 year warranty', '30-day returns'] : ['International shipping']).map(term => (
          <OrderNote key={term} description={term} marginTop={2} />
        ))}
      </View>
    </View>
    <OrderNote description="A beautiful plug and play device that protects the world from surveillance. Power privacy for people. Earn crypto." />
  </View>
)

export default NodeOfferHeader
