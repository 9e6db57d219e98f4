/*
 * Shows where the order goes and opens the address form. A contact counts as entered once it has
 * an address line, which decides both the button's text and whether the destination is spelled
 * out.
 */
import { View } from 'react-native'
import Text from '@/components/core/Text'
import { routeNames } from '@/constants/routeNames'
import PillButton from '@/screens/node/components/PillButton'
import { useNavigation } from '@/utils/navigation/useNavigation'
import type { ShipAddress } from '../models/shipAddress'
import { buyStyles } from './buyStyles'
import OrderNote from './OrderNote'

const DestinationLine = ({ contact, onUpdate }: { contact: ShipAddress; onUpdate: (address: ShipAddress) => void }) => {
  const { navigate } = useNavigation()
  const { address, city, region, country } = contact
  // Without an address the form starts empty. onUpdate travels as a route parameter, and the form
  // calls it with the finished address.
  const openForm = () =>
    navigate(routeNames.DestinationBuyNode, { data: address ? contact : undefined, updateAddressF: onUpdate })
  return (
    <>
      <View style={buyStyles.line}>
        <Text style={buyStyles.bold}>Destination</Text>
        <PillButton text={address ? 'Change' : 'Add'} onPress={openForm} />
      </View>
      {!!address && <OrderNote description={[address, city, region, country].join(', ')} marginTop={5} />}
    </>
  )
}

export default DestinationLine
