import { memo } from 'react'
import { Image, type ImageProps, type ImageStyle, type StyleProp } from 'react-native'

const picture = require('@/assets/images/icons/retry.png')

type RetryIconProps = Partial<ImageProps> & { styledIcon?: StyleProp<ImageStyle> }

/** As high as the button that holds it. A `style` replaces the built-in size and `styledIcon` altogether. */
const RetryIcon = ({ styledIcon, ...props }: RetryIconProps) => (
  <Image source={picture} resizeMode="contain" style={[{ width: 56, height: '100%' }, styledIcon]} {...props} />
)

export default memo(RetryIcon)
