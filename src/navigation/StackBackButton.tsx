/*
 * Draws a chevron in a touch area that goes back one screen, or calls `onPress` instead if one is
 * given.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import Image from '@/components/core/Image'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { HEADER } from '@/constants/testIds'
import { THEME } from '@/theme/presets'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { generateTestId } from '@/utils/text/generateTestId'

const picture = require('@/assets/images/icons/chevron-left-icon.png')

interface StackBackButtonProps {
  /** Replaces the step back. */
  onPress?: () => void
  /**
   * `width` and `height` measure the touch area, not the picture. A `style` that sets them wins,
   * because it comes last in the list.
   */
  width?: number
  height?: number
  /** Height of the picture. */
  size?: number
  style?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  area: { justifyContent: 'center', paddingHorizontal: 5 },
  picture: { width: '100%' },
})

const StackBackButton = ({
  onPress,
  width = 50,
  height = THEME.header.headerHeight,
  size = 20,
  style,
}: StackBackButtonProps) => {
  // Called through an arrow function below, so that the press event isn't handed to it as an
  // argument.
  const { pop } = useNavigation()
  return (
    <TouchableOpacity
      style={[styles.area, { width, height }, style]}
      onPress={onPress ?? (() => pop())}
      {...generateTestId(HEADER.BACK_BUTTON)}
    >
      <Image source={picture} resizeMode="contain" style={[styles.picture, { height: size }]} />
    </TouchableOpacity>
  )
}

export default StackBackButton
