import type { ReactElement } from 'react'
import { unstable_createElement as element } from 'react-native'
import type { PathProps, SvgProps } from 'react-native-svg'

declare module 'react-native' {
  /** In a browser only: an element of the page that takes React Native's styles and labels. */
  export function unstable_createElement(tag: string, props: object): ReactElement
}

// A browser draws these itself. The package would add its parsers, filters and touch handling to every start.
export const Svg = ({ onPress, ...props }: SvgProps) => element('svg', { ...props, onClick: onPress })

export const Path = (props: PathProps) => element('path', props)
