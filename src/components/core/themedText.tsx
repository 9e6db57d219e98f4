import { createContext, useContext, type ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { Text as NativeText } from '@/platform/Text'
import { FONT } from '@/theme/font'
import type { Palette } from '@/theme/palette'
import { useColors } from '@/theme/useColors'

export type TextProps = ComponentProps<typeof NativeText>

const styles = StyleSheet.create({ text: { fontFamily: FONT.NAME.regular, fontSize: FONT.SIZE.regular } })

/** The palette role of the text around this one. */
const SurroundingText = createContext<keyof Palette | undefined>(undefined)

/**
 * Makes a text in a colour of the palette. A text inside another keeps the font and size of
 * the sentence, and its colour too unless the two are of different kinds: that marks one word.
 */
export const createText = (role: keyof Palette) => {
  const ThemedText = ({ style, children, ...rest }: TextProps) => {
    const colors = useColors()
    const surrounding = useContext(SurroundingText)
    const mayHoldTexts = typeof children === 'object' && children !== null
    return (
      <NativeText
        allowFontScaling={false}
        {...rest}
        style={[!surrounding && styles.text, surrounding !== role && { color: colors[role] }, style]}
      >
        {mayHoldTexts ? <SurroundingText value={role}>{children}</SurroundingText> : children}
      </NativeText>
    )
  }
  return ThemedText
}
