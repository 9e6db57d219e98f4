/*
 * Builds its tile directly from the shared tile styles, with the icon above the text. The caller's
 * props go to the touchable, so a `style` given there leaves the grey ground as it is.
 */
import { View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import EditIcon from '@/components/icons/EditIcon'
import { COLORS } from '@/theme/colors'
import { TILE_COLOR, tileStyles } from './tile'

const BtnEdit = (props: TouchableOpacityProps) => (
  <TouchableOpacity {...props}>
    <View style={[tileStyles.container, { backgroundColor: COLORS.lightGrey1 }]}>
      <EditIcon tintColor={TILE_COLOR} />
      <Text style={[tileStyles.title, { marginTop: 6 }]}>Edit</Text>
    </View>
  </TouchableOpacity>
)

export default BtnEdit
