/*
 * Shows the green check picture at a fixed 50 by 50 points.
 */
import { Image } from 'react-native'

const picture = require('@/assets/images/icons/checked_green.png')

const CheckedGreenIcon = () => <Image source={picture} style={{ width: 50, height: 50 }} />

export default CheckedGreenIcon
