/*
 * Shows the account picture it is given at 32 by 32 points; a null, undefined or otherwise falsy
 * `source` falls back to the bundled one.
 */
import type { ImageSourcePropType } from 'react-native'
import { Bitmap, type BitmapProps } from './Bitmap'

const picture = require('@/assets/images/icons/ic_account_active.png')

type AccountIconProps = Omit<BitmapProps, 'source'> & { source?: ImageSourcePropType | null }

const AccountIcon = ({ source, ...props }: AccountIconProps) => (
  <Bitmap {...props} source={source || picture} size={[32, 32]} />
)

export default AccountIcon
