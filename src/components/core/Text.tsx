import { createText } from './themedText'

export type { TextProps } from './themedText'

/** The main text: readable on every background of the palette. */
const Text = createText('text1')

export default Text
