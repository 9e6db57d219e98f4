/*
 * Draws the picture of a coin as SVG text. Strokes from LETTERS are set side by side, scaled to
 * fit and centred on a disc with a colour gradient. Nothing is random, so a symbol gets the same
 * picture each time.
 */
import { LETTERS } from './letters'

/** Own colours of the best-known coins; any other gets one that follows from its symbol. */
const COLOURS: Record<string, [top: string, bottom: string]> = {
  QIV: ['#3D8BFF', '#0B4FD0'],
  BTC: ['#FFB13D', '#EE7F12'],
  ETH: ['#8C9EEA', '#4C5FC0'],
  BNB: ['#FFD34A', '#E9A90B'],
  USDT: ['#45C7A0', '#1D9372'],
  USDC: ['#4F9BEA', '#1F66B8'],
  DAI: ['#FFC659', '#EE9F1F'],
  XMR: ['#FF8A45', '#E2570E'],
  LTC: ['#9CB2D6', '#5E79A8'],
  DOGE: ['#D9BF5C', '#AF9130'],
  ZEC: ['#F7C55A', '#DA9A1C'],
}

/**
 * The circles and the centring below have 64, half of this, written out: change them together.
 */
const SIZE = 128
const WIDEST = 72
const TALLEST = 42
const GAP = 1.7

const coloursOf = (symbol: string): [string, string] => {
  // For "A": 11 * 31 + 65 = 406, and 406 % 360 gives hue 46.
  const hue = [...symbol].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 11) % 360
  return COLOURS[symbol] ?? [`hsl(${hue},62%,58%)`, `hsl(${hue},66%,40%)`]
}

/** A coloured disc with the first letters of the symbol. */
export const coinPicture = (symbol: string): string => {
  // Characters without strokes drop out before the cut to four, so they take no place.
  const letters = [...symbol.toUpperCase()].flatMap(letter => (LETTERS[letter] ? [LETTERS[letter]] : [])).slice(0, 4)
  // Starting at -GAP takes off the gap after the last letter: two letters 4 wide give 4 + 1.7 + 4
  // = 9.7. With no letters the 1 keeps the scale positive.
  const width = Math.max(
    letters.reduce((sum, [, each]) => sum + each + GAP, -GAP),
    1,
  )
  // Letters are 6 units tall, so the scale is at most 42 / 6 = 7; a width of 12 brings it down to
  // 72 / 12 = 6.
  const scale = Math.min(TALLEST / 6, WIDEST / width)
  let x = 0
  const strokes = letters.map(([path, each]) => {
    const stroke = `<path transform="translate(${x.toFixed(2)})" d="${path}"/>`
    x += each + GAP
    return stroke
  })
  const [top, bottom] = coloursOf(symbol.toUpperCase())
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="0 0 ${SIZE} ${SIZE}">
<defs><linearGradient id="c" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient></defs>
<circle cx="64" cy="64" r="64" fill="url(#c)"/>
<circle cx="64" cy="64" r="57" fill="none" stroke="#fff" stroke-opacity=".28" stroke-width="2"/>
<g transform="translate(${64 - (width * scale) / 2} ${64 - 3 * scale}) scale(${scale})" fill="none" stroke="#fff" stroke-width="${Math.min(7 / scale, 1.15)}" stroke-linecap="round" stroke-linejoin="round">${strokes.join('')}</g>
</svg>`
}
