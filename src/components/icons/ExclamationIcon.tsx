/*
 * Shows the exclamation picture at a fixed 60 by 60 points.
 */
import { Image } from 'react-native'

const picture = require('@/assets/images/icons/exclamation.png')

const ExclamationIcon = () => <Image source={picture} style={{ width: 60, height: 60 }} />

export default ExclamationIcon
