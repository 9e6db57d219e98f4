import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import type { HelpEntry } from '@/constants/helper'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import HelpIconButton from './HelpIconButton'
import { labelStyles } from './labelStyles'

interface HelpLabelProps {
  label: string
  /** The page that the icon opens; without one there is no icon. */
  help?: HelpEntry
  textStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
}

const HelpLabel = ({ label, help, textStyle, style }: HelpLabelProps) => {
  const { navigate } = useNavigation()
  return (
    <View style={[labelStyles.row, style]}>
      <Text style={textStyle}>{label}</Text>
      {help && <HelpIconButton onPress={() => navigate(routeNames.Helper, help)} />}
    </View>
  )
}

export default HelpLabel
