import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { COLORS } from '@/theme/colors'

/** A black disc in place of a picture that is missing. Takes an image's props, but reads only the style. */
const AppIcon = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View
    style={{ width: 32, height: 32, backgroundColor: COLORS.black, borderRadius: 80, ...StyleSheet.flatten(style) }}
  />
)

export default AppIcon
