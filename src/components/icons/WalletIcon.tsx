/*
 * Centres a tinted wallet bitmap in the shared 24 by 24 box; `containerStyle` goes to the box and
 * `style` to the bitmap.
 */
import { View } from 'react-native'
import { Bitmap } from './Bitmap'
import { boxed, type BoxedIconProps } from './boxed'

const picture = require('@/assets/images/new-icons/wallet.png')

const WalletIcon = ({ containerStyle, style }: BoxedIconProps) => (
  <View style={[boxed.container, containerStyle]}>
    <Bitmap source={picture} size={[17.53, 20]} tinted style={style} />
  </View>
)

export default WalletIcon
