/*
 * Chat button built on `IconButton`, so without `onPress` it is disabled.
 */
import { memo } from 'react'
import { chat } from './drawings/buttons'
import { IconButton, type IconButtonProps } from './IconButton'

const ChatIcon = (props: IconButtonProps) => <IconButton drawing={chat} {...props} />

export default memo(ChatIcon)
