/*
 * Shows the ticked or the empty box at 20 by 20 points, as `checked` says.
 */
import { Image } from 'react-native'

const ticked = require('@/assets/images/icons/checked.png')
const empty = require('@/assets/images/icons/un_checked.png')

const CheckedIcon = ({ checked }: { checked: boolean }) => (
  <Image source={checked ? ticked : empty} style={{ width: 20, height: 20 }} />
)

export default CheckedIcon
