/*
 * Centres a 16 by 16 badge in the shared 24 by 24 box. `containerStyled` adjusts the box and
 * `style` the badge; an undefined `sourceIcon` gives the default picture, while null is passed on.
 */
import { View, type ImageSourcePropType, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native'
import { Bitmap } from './Bitmap'
import { boxed } from './boxed'

const picture = require('@/assets/images/icons/token_verified.png')

interface TokenVerifiedIconProps {
  style?: StyleProp<ImageStyle>
  containerStyled?: StyleProp<ViewStyle>
  /** Another badge, or null for none. */
  sourceIcon?: ImageSourcePropType | null
}

const TokenVerifiedIcon = ({ style, containerStyled, sourceIcon = picture }: TokenVerifiedIconProps) => (
  <View style={[boxed.container, containerStyled]}>
    <Bitmap source={sourceIcon} size={[16, 16]} style={style} />
  </View>
)

export default TokenVerifiedIcon
