/*
 * Guards the committed images and the path builders behind them. The first two tests compare files
 * with the `pictures` table: sizes are read from the PNG headers, and image names are searched for
 * in the source text. The last one renders small paths and probes single pixels, one that must be
 * painted and one that must stay empty.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { keyhole, plus, question, tick } from '../../src/components/icons/drawings/parts'
import { circle, line, outline, poly, rect, type Point } from '../../src/components/icons/drawings/pen'
import { pictures } from './pictures'

const sources = join(__dirname, '../../src')

test('every picture is committed in its size at all three densities', () => {
  // Mismatches are gathered into one list, so a failure names every wrong file with its real size.
  // A missing file throws while it is read.
  const wrong = Object.entries(pictures).flatMap(([name, { w, h }]) =>
    [1, 2, 3].flatMap(density => {
      const file = `${name}${density === 1 ? '' : `@${density}x`}.png`
      const png = readFileSync(join(sources, 'assets/images', file))
      // In a PNG the width and height are big-endian 32-bit numbers at bytes 16 and 20, after the
      // signature and the head of the first chunk.
      const [width, height] = [png.readUInt32BE(16), png.readUInt32BE(20)]
      // Rounds up as `drawingToPng` does: a width of 22.5 must give 23, 45 and 68 pixels.
      return width === Math.ceil(w * density) && height === Math.ceil(h * density)
        ? []
        : [`${file}: ${width} x ${height}`]
    }),
  )
  expect(wrong).toEqual([])
})

test('every picture that the app shows is one that this script draws', () => {
  const files = readdirSync(sources, { recursive: true, encoding: 'utf8' }).filter(file => /\.tsx?$/.test(file))
  // The captured part has the form of a key in `pictures`: `assets/images/node/qr_small.png` gives
  // `node/qr_small`.
  const shown = files.flatMap(file =>
    [...readFileSync(join(sources, file), 'utf8').matchAll(/assets\/images\/([^'"]+)\.png/g)].map(([, name]) => name!),
  )
  expect(shown.filter(name => !(name in pictures))).toEqual([])
})

/**
 * These points run clockwise on screen, where y grows downwards. One case below reverses a copy,
 * since `reverse` works in place and the outline case uses this array too.
 */
const triangle: Point[] = [
  [10, 2],
  [18, 18],
  [2, 18],
]
const bend: Point[] = [
  [4, 16],
  [4, 4],
  [16, 4],
  [16, 16],
]

/** [what, path over 20 by 20, a point that must be covered, a point that must be free] */
test.each<[string, string, Point, Point]>([
  ['a round hole in a disc', circle(10, 10, 9) + circle(10, 10, 4, true), [4, 10], [10, 10]],
  ['a rounded hole in a rounded box', rect(1, 1, 18, 18, 4) + rect(6, 6, 8, 8, 2, true), [3, 10], [7, 7.5]],
  ['the cut corner of a rounded box', rect(1, 1, 18, 18, 6), [3.4, 3.4], [1.6, 1.6]],
  [
    'a figure whose points run against the clock',
    circle(10, 10, 9) + poly([...triangle].reverse(), 1, true),
    [3, 6],
    [10, 12],
  ],
  ['a bent line and the room inside it', line(bend, 2), [3.4, 4.2], [10, 10]],
  ['a bent line cut out of a box', rect(0, 0, 20, 20) + line(bend, 2, true), [10, 10], [4, 4]],
  ['an outline and its inside', outline(triangle, 2, 1), [10, 18], [10, 13]],
  ['a cross whose bars meet in the hole', circle(10, 10, 9) + plus(10, 10, 5, 2, true, 45), [10, 5], [10, 10]],
  ['a tick cut out of a disc', circle(10, 10, 9) + tick(10, 10, 10, 2, true), [10, 5], [8.6, 13.9]],
  ['a keyhole', circle(10, 10, 9) + keyhole(10, 8, 2), [5, 10], [10, 9.8]],
  ['a question mark cut out of a disc', circle(10, 10, 9.4) + question(10, 10, 11, 1.8, true), [10, 8], [10, 5.4]],
])('%s', (_, d, covered, free) => {
  // The path names no fill rule, so SVG's nonzero rule applies: a hole stays empty only if its
  // contour runs against the shape around it.
  const { pixels } = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="0 0 20 20"><path d="${d}"/></svg>`,
  ).render()
  // Ten pixels a unit and four bytes a pixel, the last being alpha: [10, 5] is read at (50 * 200 +
  // 100) * 4 + 3 = 40403. Probed points must keep clear of edges, where smoothing gives values
  // between 0 and 255.
  const opacity = ([x, y]: Point) => pixels[(Math.round(y * 10) * 200 + Math.round(x * 10)) * 4 + 3]
  expect([opacity(covered), opacity(free)]).toEqual([255, 0])
})
