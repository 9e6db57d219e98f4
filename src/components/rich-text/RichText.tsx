/*
 * Draws HTML with native texts and pictures. `parseRichText` turns the string into blocks; one
 * with a `picture` becomes a `Picture`, the others become paragraphs whose spans are each drawn by
 * a `Run`. The only state is the size that a `Picture` has measured, and a pressed link goes to
 * `openForeignLink`.
 */
import { useEffect, useMemo, useState } from 'react'
import { Image, Text as Inline, StyleSheet, View, type StyleProp, type TextStyle } from 'react-native'
import Text3 from '@/components/core/Text3'
import { openForeignLink } from '@/services/foreignLinks'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { parseRichText, type Span } from './parseRichText'

const styles = StyleSheet.create({
  paragraph: { fontFamily: FONT.NAME.medium, fontSize: 14, lineHeight: 21, marginTop: 20 },
  bold: { fontFamily: FONT.NAME.bold },
  italic: { fontStyle: 'italic' },
  underline: { textDecorationLine: 'underline' },
  picture: { maxWidth: '100%', marginTop: 20 },
})

/** In its own size where that fits; nothing until it has come. */
const Picture = ({ uri, alt }: { uri: string; alt?: string }) => {
  // Undefined until `Image.getSize` answers; a failure or a height of 0 leaves it so. A picture of
  // 600 by 300 gets the width 600 and the aspect ratio 2, so where `maxWidth` cuts the width to
  // 300, the height follows to 150.
  const [size, setSize] = useState<{ width: number; aspectRatio: number }>()
  useEffect(() => {
    const measured = (width: number, height: number) => height && setSize({ width, aspectRatio: width / height })
    Image.getSize(uri, measured, () => {})
  }, [uri])
  return size ? <Image source={{ uri }} accessibilityLabel={alt} style={[styles.picture, size]} /> : null
}

const Run = ({ text, bold, italic, underline, href }: Span) => {
  const { text1 } = useColors()
  return (
    <Inline
      style={[
        bold && styles.bold,
        italic && styles.italic,
        (underline || !!href) && styles.underline,
        !!href && { color: text1 },
      ]}
      accessibilityRole={href ? 'link' : undefined}
      onPress={href ? () => openForeignLink(href) : undefined}
    >
      {text}
    </Inline>
  )
}

/** A service's HTML, drawn with the app's own texts and pictures. */
const RichText = ({ html, style }: { html: string; style?: StyleProp<TextStyle> }) => {
  // Parsed again only when `html` changes. `String` makes text of a value that is no string at run
  // time before the parser gets it.
  const blocks = useMemo(() => parseRichText(String(html)), [html])
  return (
    <View>
      {blocks.map((block, place) =>
        'picture' in block ? (
          <Picture key={place} uri={block.picture} alt={block.alt} />
        ) : (
          <Text3 key={place} style={[styles.paragraph, style]}>
            {block.spans.map((span, index) => (
              <Run key={index} {...span} />
            ))}
          </Text3>
        ),
      )}
    </View>
  )
}

export default RichText
