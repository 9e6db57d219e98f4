/*
 * Draws a row with the policy's title at one end and a chevron at the other, spread apart by
 * `buyStyles.line`. A tap anywhere on the row navigates to the `NodeReturnPolicy` route.
 */
import Text4 from '@/components/core/Text4'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { routeNames } from '@/constants/routeNames'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { buyStyles } from './buyStyles'

const ReturnPolicyLink = () => {
  const { navigate } = useNavigation()
  const { text4 } = useColors()
  return (
    <TouchableOpacity style={buyStyles.line} onPress={() => navigate(routeNames.NodeReturnPolicy)}>
      <Text4 style={buyStyles.note}>Returns & warranty policy</Text4>
      <Glyph name="chevron-thin-right" size={18} color={text4} />
    </TouchableOpacity>
  )
}

export default ReturnPolicyLink
