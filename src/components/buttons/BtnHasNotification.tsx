import { StyleSheet } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import HasNotificationIcon from '@/components/icons/HasNotificationIcon'
import type { IconButtonProps } from './iconButtonProps'

const styles = StyleSheet.create({ button: { width: 50, height: 40, justifyContent: 'center' } })

const BtnHasNotification = ({ btnStyle, ...rest }: IconButtonProps) => (
  <TouchableOpacity accessibilityLabel="Notifications, some unread" style={[styles.button, btnStyle]} {...rest}>
    <HasNotificationIcon />
  </TouchableOpacity>
)

export default BtnHasNotification
