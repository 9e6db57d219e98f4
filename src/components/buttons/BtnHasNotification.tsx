/*
 * Sets the unread icon in a 50 by 40 box, as large as that of `BtnNotification`.
 */
import HasNotificationIcon from '@/components/icons/HasNotificationIcon'
import IconBox, { type IconButtonProps } from './IconBox'

const box = { width: 50, height: 40 }

const BtnHasNotification = (props: IconButtonProps) => (
  <IconBox box={box} accessibilityLabel="Notifications, some unread" {...props}>
    <HasNotificationIcon />
  </IconBox>
)

export default BtnHasNotification
