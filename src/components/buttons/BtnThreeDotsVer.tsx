import { StyleSheet } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ThreeDotsVerIcon from '@/components/icons/ThreeDotsVerIcon'
import type { IconButtonProps } from './iconButtonProps'

const styles = StyleSheet.create({ button: { height: 32, justifyContent: 'center', marginRight: 12 } })

const BtnThreeDotsVer = ({ btnStyle, ...rest }: IconButtonProps) => (
  <TouchableOpacity accessibilityLabel="More" style={[styles.button, btnStyle]} {...rest}>
    <ThreeDotsVerIcon />
  </TouchableOpacity>
)

export default BtnThreeDotsVer
