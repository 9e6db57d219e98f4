/*
 * Offers the clear mark as a 24-point bitmap and as an eraser drawing; neither takes props.
 */
import { Image } from 'react-native'
import { eraser } from './drawings/companions'
import { Picture } from './Picture'

const picture = require('@/assets/images/icons/clear.png')

const ClearIcon = () => <Image source={picture} style={{ width: 24, height: 24 }} />

export default ClearIcon

export const ClearFillIcon = () => <Picture drawing={eraser} />
