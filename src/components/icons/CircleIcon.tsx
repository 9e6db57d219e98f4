import { Image, type ImageStyle, type StyleProp } from 'react-native'

/** A bullet: an image without a picture that gets its look from the caller's style. */
const CircleIcon = ({ style }: { style?: StyleProp<ImageStyle> }) => (
  <Image source={undefined} style={[{ width: 8, height: 8, borderRadius: 4 }, style]} />
)

export default CircleIcon
