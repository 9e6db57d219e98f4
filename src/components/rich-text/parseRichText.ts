import { Parser } from 'htmlparser2'

/** A run of text in one look. */
export interface Span {
  text: string
  bold?: boolean
  italic?: boolean
  underline?: boolean
  href?: string
}

export type Block = { spans: Span[] } | { picture: string; alt?: string }

type Look = Omit<Span, 'text'> & { hidden?: boolean }

/** Left out with all that they hold. */
const HIDDEN = /^(script|style|title|template|iframe|frameset|object|form|textarea|select|button|svg|math)$/
const BLOCK = /^(p|div|ul|ol|li|tr|blockquote|pre|h[1-6])$/

const lookOf = (tag: string, href?: string): Look => {
  if (HIDDEN.test(tag)) return { hidden: true }
  if (/^(b|strong|h[1-6])$/.test(tag)) return { bold: true }
  if (tag === 'i' || tag === 'em') return { italic: true }
  if (tag === 'u') return { underline: true }
  return tag === 'a' && href ? { href } : {}
}

/**
 * Reads a service's HTML into paragraphs and pictures. Only text, emphasis, the addresses of links and pictures from
 * the web come out, so nothing in it can run.
 */
export const parseRichText = (html: string): Block[] => {
  const blocks: Block[] = []
  const looks: Look[] = []
  let spans: Span[] = []

  const add = (text: string) => {
    const { hidden, ...look } = looks[looks.length - 1] ?? {}
    const before = spans[spans.length - 1]?.text ?? '\n'
    const shown = /[ \n]$/.test(before) ? text.replace(/^ /, '') : text
    if (!hidden && shown) spans.push({ ...look, text: shown })
  }
  const endParagraph = () => {
    if (spans.some(({ text }) => text.trim())) blocks.push({ spans })
    spans = []
  }

  const parser = new Parser({
    onopentag: (tag, { href, src = '', alt }) => {
      const look = { ...looks[looks.length - 1], ...lookOf(tag, href) }
      looks.push(look)
      if (look.hidden) return
      const isPicture = tag === 'img' && /^https?:\/\//i.test(src)
      if (isPicture || BLOCK.test(tag)) endParagraph()
      if (isPicture) blocks.push({ picture: src, alt })
      if (tag === 'br') add('\n')
      if (tag === 'li') add('• ')
    },
    ontext: text => add(text.replace(/[ \t\r\n]+/g, ' ')),
    onclosetag: tag => {
      if (!looks.pop()?.hidden && BLOCK.test(tag)) endParagraph()
    },
  })
  parser.end(html)
  endParagraph()
  return blocks
}
