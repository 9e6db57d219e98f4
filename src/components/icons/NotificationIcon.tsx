/*
 * Bell button built on `IconButton`; without `onPress` it is disabled.
 */
import { memo } from 'react'
import { bell } from './drawings/buttons'
import { IconButton, type IconButtonProps } from './IconButton'

const NotificationIcon = (props: IconButtonProps) => <IconButton drawing={bell} {...props} />

export default memo(NotificationIcon)
