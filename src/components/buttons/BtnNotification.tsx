import { StyleSheet } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import NotificationIcon from '@/components/icons/NotificationIcon'
import type { IconButtonProps } from './iconButtonProps'

const styles = StyleSheet.create({ button: { width: 50, height: 40, justifyContent: 'center' } })

const BtnNotification = ({ btnStyle, ...rest }: IconButtonProps) => (
  <TouchableOpacity accessibilityLabel="Notifications" style={[styles.button, btnStyle]} {...rest}>
    <NotificationIcon />
  </TouchableOpacity>
)

export default BtnNotification
