/*
 * Draws a phone's elements as an HTML page and takes a screenshot of it in a browser. The boxes
 * come ready from the layout, so the page only places nested, absolutely positioned blocks and
 * fills them with text, images and shapes. Local images and fonts are embedded as data, while
 * images on the network load from their address.
 */
import { mkdirSync, readdirSync, readFileSync } from 'node:fs'
import { dirname } from 'node:path'
import type { Browser } from 'playwright-core'
import { FRAME } from './device'
import type { Element } from './elements'
import { isInput, isWindow, type NativeView } from './nativeViews'
import { fontFile } from './text'

/**
 * Styles that only serve the layout are left out, as the boxes already hold their effect. Padding
 * and borders stay, because they shift the content within a box.
 */
const DRAWN =
  /^(backgroundColor|border\w*|color|fontFamily|fontSize|letterSpacing|lineHeight|opacity|padding\w*|textAlign|zIndex)$/

const escape = (text: unknown) => String(text).replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

const colour = (value: unknown): string => {
  // The shift makes a negative number unsigned: -16777216 becomes 0xFF000000, which is opaque
  // black.
  const argb = Number(value) >>> 0
  return `rgb(${(argb >> 16) & 255} ${(argb >> 8) & 255} ${argb & 255} / ${(argb >>> 24) / 255})`
}

const css = (props: NativeView['props']): string =>
  Object.entries(props)
    .filter(([name, value]) => DRAWN.test(name) && value !== null && value !== undefined)
    .map(([name, value]) => {
      // `paddingHorizontal` becomes "padding-horizontal" and then "padding-inline", the name that
      // CSS knows.
      const own = name
        .replace(/[A-Z]/g, letter => `-${letter.toLowerCase()}`)
        .replace('-horizontal', '-inline')
        .replace('-vertical', '-block')
      if (own.endsWith('color')) return `${own}:${colour(value)}`
      // Plain numbers need a unit: a `line-height` of 24 without one would mean 24 times the font
      // size. Opacity and z-index take none.
      return `${own}:${typeof value === 'number' && !/opacity|z-index/.test(own) ? `${value}px` : value}`
    })
    .join(';')

const data = (type: string, file: string) => `data:${type};base64,${readFileSync(file).toString('base64')}`
const plain = (path: string) =>
  path
    .replace(/(@\dx)?\.\w+$/, '')
    .replace(/\W|_/g, '')
    .toLowerCase()

const IMAGES = 'src/assets/images'
let images: string[] | undefined
/** An image on the network, or a file that a build carries under a name made of its path. */
const imageAt = (uri: string): string => {
  if (/^https?:/.test(uri)) return uri
  // The folder is listed once and the list kept for later pictures.
  images ??= readdirSync(IMAGES, { recursive: true, encoding: 'utf8' })
  // The build's name may have more in front, so only its end is compared. Without a match the
  // image gets an empty source.
  const file = images.find(image => /\.png$/.test(image) && plain(uri).endsWith(plain(image)))
  return file ? data('image/png', `${IMAGES}/${file}`) : ''
}

const shape = ({ type, props, children }: NativeView): string => {
  const brush = (name: string) => (props[name] as { payload?: number } | null)?.payload
  // SVG fills shapes with black unless told otherwise, so a missing fill is spelled out as "none".
  const paint = `fill="${brush('fill') === undefined ? 'none' : colour(brush('fill'))}"`
  const line =
    brush('stroke') === undefined ? '' : `stroke="${colour(brush('stroke'))}" stroke-width="${props['strokeWidth']}"`
  // Other types, such as groups, get no tag of their own, but their children are still drawn.
  const [name] = /Path|Circle|Rect/.exec(type) ?? []
  const places = ['d', 'cx', 'cy', 'r', 'x', 'y', 'width', 'height', 'rx'].filter(place => props[place] !== undefined)
  const own = name
    ? `<${name.toLowerCase()} ${places.map(place => `${place}="${props[place]}"`).join(' ')} ${paint} ${line}/>`
    : ''
  return own + children.map(shape).join('')
}

const inside = (view: NativeView): string => {
  const { type, props, children } = view
  if (type.startsWith('RNSVGSvgView')) {
    const frame = ['minX', 'minY', 'vbWidth', 'vbHeight'].map(name => props[name] ?? 0)
    return `<svg width="100%" height="100%" viewBox="${frame.join(' ')}">${children.map(shape).join('')}</svg>`
  }
  if (/Image/.test(type)) {
    // The source may be one object or a list; of a list the first entry is drawn.
    const [source] = [props['source'] ?? props['src']].flat() as { uri?: string }[]
    return `<img src="${escape(imageAt(source?.uri ?? ''))}">`
  }
  return isInput(view) ? escape(props['text'] || props['placeholder'] || '') : ''
}

const text = ({ type, props, children }: NativeView): string =>
  type === 'RCTRawText'
    ? escape(props['text'] ?? '')
    : `<span style="${css(props)}">${children.map(text).join('')}</span>`

/** The screen as a page of boxes, the windows last. */
const pageOf = (elements: Element[]): string => {
  const draw = ({ view, box, children }: Element): string => {
    // `left` and `top` count from the parent, whose block encloses this one. Windows are drawn
    // outside any parent, from the screen's corner.
    const place = isWindow(view) ? 'left:0;top:0' : `left:${box.left}px;top:${box.top}px`
    const cut = view.props['overflow'] === 'hidden' || /ScrollView/.test(view.type) ? 'overflow:hidden' : ''
    const style = [place, `width:${box.width}px`, `height:${box.height}px`, css(view.props), cut].join(';')
    // Texts within a text flow as spans, since they have no boxes. Windows are skipped here
    // because they are drawn at the top level, where a parent can't cut them off.
    const content =
      view.type === 'RCTText'
        ? view.children.map(text)
        : children.filter(({ view: child, isShown }) => isShown && !isWindow(child)).map(draw)
    return `<div style="${style}">${inside(view)}${content.join('')}</div>`
  }
  const shown = elements.filter(({ isShown }) => isShown)
  const families = new Set(shown.map(({ view }) => view.props['fontFamily'] as string | undefined))
  const fonts = [...families].map(
    family => `@font-face { font-family: ${family}; src: url(${data('font/otf', fontFile(family))}) }`,
  )
  return `<style>
    ${fonts.join('\n')}
    * { box-sizing: border-box; margin: 0; border: 0 solid }
    body { background: black; overflow: hidden }
    div { position: absolute; white-space: pre-wrap; overflow-wrap: anywhere }
    img { width: 100%; height: 100%; object-fit: contain }
  </style>${shown
    .filter(({ view, parent }) => !parent || isWindow(view))
    .map(draw)
    .join('')}`
}

/** Draws what a phone shows into a PNG file. */
export const takePicture = async (browser: Browser, elements: Element[], path: string): Promise<void> => {
  mkdirSync(dirname(path), { recursive: true })
  const page = await browser.newPage({ viewport: FRAME })
  // If the content fails to load or takes over ten seconds, the picture is taken of what is there
  // by then.
  await page.setContent(pageOf(elements), { timeout: 10_000 }).catch(() => {})
  await page.screenshot({ path })
  // Only the page is closed; the browser belongs to the caller.
  await page.close()
}
