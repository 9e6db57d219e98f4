import { Image } from 'react-native'

const picture = require('@/assets/images/icons/checked-icon.png')

/** Drawn at the picture's own size. */
const SimpleCheckedIcon = () => <Image source={picture} />

export default SimpleCheckedIcon
