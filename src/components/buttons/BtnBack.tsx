import { StyleSheet } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import BackIcon from '@/components/icons/BackIcon'
import type { IconButtonProps } from './iconButtonProps'

const styles = StyleSheet.create({ button: { width: 32, height: 32, justifyContent: 'center' } })

const BtnBack = ({ btnStyle, ...rest }: IconButtonProps) => (
  <TouchableOpacity accessibilityLabel="Back" style={[styles.button, btnStyle]} {...rest}>
    <BackIcon />
  </TouchableOpacity>
)

export default BtnBack
