/*
 * Stacks an icon and a title in a touchable. The inner container fills its parent, so the tile's
 * size comes from the `style` that reaches the touchable with the remaining properties.
 */
import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { tileStyles as styles, type TileProps } from './tile'

interface IconTitleButtonProps extends TileProps {
  icon?: ReactNode
  title?: string
  /**
   * Leaves out the text element itself, so that the icon alone is centred.
   */
  hiddenTitle?: boolean
  styledContainer?: StyleProp<ViewStyle>
}

/** A tile with an icon above a title, for the area behind a swiped row. */
const IconTitleButton = ({
  icon,
  title = '',
  hiddenTitle = false,
  styledContainer,
  styledTitle,
  ...rest
}: IconTitleButtonProps) => (
  <TouchableOpacity {...rest}>
    <View style={[styles.container, styledContainer]}>
      {icon}
      {!hiddenTitle && <Text style={[styles.title, styledTitle]}>{title}</Text>}
    </View>
  </TouchableOpacity>
)

export default IconTitleButton
