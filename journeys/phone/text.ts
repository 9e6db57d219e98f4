/*
 * Works out the room of a text from the advance widths in the font files, without kerning. Nested
 * texts are first flattened into pieces with their inherited style, then split into words that
 * fill line after line. Opened fonts and character widths stay cached as long as the module is
 * loaded.
 */
import { openSync, type Font } from 'fontkit'
import { isInput, type NativeView } from './nativeViews'

interface Style {
  fontFamily?: string
  fontSize: number
  lineHeight?: number
  letterSpacing?: number
}

const STYLES = ['fontFamily', 'fontSize', 'lineHeight', 'letterSpacing'] as const

/** The file behind a family of the theme; the others are the system's, of about the same width. */
export const fontFile = (family = ''): string =>
  `src/assets/fonts/InterDisplay-${/(Light|Medium|Bold)?(Italic)?$/.exec(family)![0] || 'Regular'}.otf`

const fonts = new Map<string, Font>()
const openFont = (file: string): Font => {
  if (!fonts.has(file)) fonts.set(file, openSync(file) as Font)
  return fonts.get(file)!
}

/** Of single characters, for a font size of 1. */
const widths = new Map<string, number>()
const widthOf = (text: string, { fontFamily, fontSize, letterSpacing = 0 }: Style): number => {
  const file = fontFile(fontFamily)
  // With a spacing of 1 and a font size of 10, two characters 0.6 wide take 2 + 6 + 6 = 14.
  let width = letterSpacing * text.length
  for (const character of text) {
    const key = character + file
    if (!widths.has(key)) {
      const font = openFont(file)
      widths.set(key, font.glyphForCodePoint(character.codePointAt(0)!).advanceWidth / font.unitsPerEm)
    }
    width += widths.get(key)! * fontSize
  }
  return width
}

/**
 * Without a line height, a font size of 14 gives 16.94.
 */
const heightOf = ({ lineHeight, fontSize }: Style): number => lineHeight ?? fontSize * 1.21

const piecesOf = (view: NativeView, outer: Style = { fontSize: 14 }): { text: string; style: Style }[] => {
  const { props, children } = view
  // Unset values are left out, or they would overwrite in the spread what the outer text hands
  // down.
  const own = STYLES.filter(name => props[name] !== undefined && props[name] !== null)
  const style = { ...outer, ...Object.fromEntries(own.map(name => [name, props[name]])) }
  if (view.type === 'RCTRawText' || isInput(view)) return [{ text: String(props['text'] ?? ''), style }]
  return children.flatMap(child => piecesOf(child, style))
}

/** How much room a text takes, or what an input holds, where it may be so wide. */
export const measureText = (view: NativeView, room: number): { width: number; height: number } => {
  const lines = [{ width: 0, height: 0 }]
  const add = (text: string, style: Style) => {
    const width = widthOf(text, style)
    const isFull = lines.at(-1)!.width + width > room + 0.01
    // Blanks never open a line, and an empty line takes whatever comes, even if it is wider than
    // the room. In a room of 100, a word of 30 after 80 makes 110 and moves to the next line.
    if (isFull && lines.at(-1)!.width && text.trim()) lines.push({ width: 0, height: 0 })
    const line = lines.at(-1)!
    line.width += width
    line.height = Math.max(line.height, heightOf(style))
  }
  // The split keeps line breaks and blanks as words and allows a break after a hyphen: "a-b c" can
  // part after "a-" and around the blank. A word wider than the whole room is added character by
  // character.
  for (const { text, style } of piecesOf(view))
    for (const word of text.split(/(\n|[ \t]+|(?<=-))/))
      if (word === '\n') lines.push({ width: 0, height: heightOf(style) })
      else for (const part of widthOf(word, style) > room ? word : [word]) add(part, style)

  // Zero or a missing number becomes undefined, which keeps all lines.
  const kept = lines.slice(0, Number(view.props['numberOfLines']) || undefined)
  return {
    // A little more, or rounding would break the last word off.
    width: Math.max(...kept.map(({ width }) => width)) + 0.34,
    height: kept.reduce((sum, { height }) => sum + height, 0),
  }
}
