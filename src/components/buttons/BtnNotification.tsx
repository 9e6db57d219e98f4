/*
 * Sets the bell icon in a 50 by 40 box; callers may replace the label.
 */
import NotificationIcon from '@/components/icons/NotificationIcon'
import IconBox, { type IconButtonProps } from './IconBox'

const box = { width: 50, height: 40 }

const BtnNotification = (props: IconButtonProps) => (
  <IconBox box={box} accessibilityLabel="Notifications" {...props}>
    <NotificationIcon />
  </IconBox>
)

export default BtnNotification
