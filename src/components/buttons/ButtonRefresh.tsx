/*
 * Shows the refresh picture in a 24 by 24 touchable. The label stands before the caller's
 * properties and can be replaced, while `style` is merged over the box.
 */
import { StyleSheet } from 'react-native'
import Image from '@/components/core/Image'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'

const refresh = require('@/assets/images/new-icons/refresh.png')

const styles = StyleSheet.create({
  button: { width: 24, height: 24, justifyContent: 'center', alignItems: 'center' },
})

const ButtonRefresh = ({ style, ...rest }: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityLabel="Refresh" {...rest} style={[styles.button, style]}>
    <Image source={refresh} style={{ width: 15.3, height: 18 }} />
  </TouchableOpacity>
)

export default ButtonRefresh
