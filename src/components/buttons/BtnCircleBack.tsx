import { StyleSheet } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import CircleBack from '@/components/icons/CircleBack'
import type { IconButtonProps } from './iconButtonProps'

const styles = StyleSheet.create({ button: { width: 34, height: 34, justifyContent: 'center' } })

const BtnCircleBack = ({ btnStyle, ...rest }: IconButtonProps) => (
  <TouchableOpacity accessibilityLabel="Back" style={[styles.button, btnStyle]} {...rest}>
    <CircleBack />
  </TouchableOpacity>
)

export default BtnCircleBack
