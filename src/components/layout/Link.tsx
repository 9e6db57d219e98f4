/*
 * Draws a touchable text whose press runs the opener from `useLinking`, which reports a failure
 * itself, so the press handler drops the promise with `void`.
 */
import { memo } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { useLinking } from './useLinking'

/**
 * Lets callers that draw their own button import the hook from here too.
 */
export { useLinking }

interface LinkProps {
  url: string
  content: string
  contentStyle?: StyleProp<TextStyle>
  containerStyle?: StyleProp<ViewStyle>
}

/** A text that opens an address outside the app. */
const Link = ({ url, content, contentStyle, containerStyle }: LinkProps) => {
  const [open] = useLinking({ url })
  return (
    <TouchableOpacity accessibilityRole="link" style={containerStyle} onPress={() => void open()}>
      <Text style={contentStyle}>{content}</Text>
    </TouchableOpacity>
  )
}

export default memo(Link)
