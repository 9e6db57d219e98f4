/*
 * Shows one of two 18-point info pictures; either is tinted, so its opaque pixels take the
 * palette's image colour.
 */
import { Bitmap } from './Bitmap'

const picture = require('@/assets/images/icons/info_icon.png')
const blackPicture = require('@/assets/images/icons/info_icon_black.png')

const InfoIcon = ({ isBlack = false }: { isBlack?: boolean }) => (
  <Bitmap source={isBlack ? blackPicture : picture} size={[18, 18]} tinted />
)

export default InfoIcon
