/*
 * Draws a help button whose press navigates to the route named by its screen prop.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import InfoIcon from '@/components/icons/InfoIcon'
import { uncheckedRoute } from '@/utils/navigation/routeParams'
import { useNavigation } from '@/utils/navigation/useNavigation'

/**
 * The padding widens the area that takes the touch beyond the icon itself.
 */
const styles = StyleSheet.create({ button: { padding: 6, alignItems: 'center', justifyContent: 'center' } })

/** Opens the help screen of that route. */
const InfoIconButton = ({ screen, style }: { screen: string; style?: StyleProp<ViewStyle> }) => {
  // The route is a plain string, so the type checker won't catch a misspelt one.
  const { navigate } = useNavigation()
  return (
    <TouchableOpacity
      accessibilityLabel="Help"
      style={[styles.button, style]}
      onPress={() => navigate(...uncheckedRoute(screen))}
    >
      <InfoIcon />
    </TouchableOpacity>
  )
}

export default InfoIconButton
