/*
 * Builds one PNG that shows drawings side by side for checking by eye. Icon modules are flattened
 * into pairs of name and drawing, joined by glyphs and pictures, and filtered by name. The same
 * grid is then laid out twice, on a dark ground and below it on a light one, and rendered in one
 * go.
 */
import * as buttons from '../../src/components/icons/drawings/buttons'
import * as companions from '../../src/components/icons/drawings/companions'
import * as general from '../../src/components/icons/drawings/general'
import { glyphNames, glyphPath } from '../../src/components/icons/drawings/glyphs'
import * as keychain from '../../src/components/icons/drawings/keychain'
import * as marks from '../../src/components/icons/drawings/marks'
import * as menu from '../../src/components/icons/drawings/menu'
import { drawIn, type Drawing } from '../../src/components/icons/drawings/pen'
import * as results from '../../src/components/icons/drawings/results'
import * as settings from '../../src/components/icons/drawings/settings'
import * as tabs from '../../src/components/icons/drawings/tabs'
import { appPictures } from './drawings/app'
import { pictures } from './pictures'
import { placed, toPng } from './png'

const isDrawing = (value: object): value is Drawing => 'shapes' in value

/** The drawings of a unit, both states of an icon that has two. */
const named = (unit: object, prefix = ''): [string, Drawing][] =>
  Object.entries(unit).flatMap(([name, value]: [string, unknown]) => {
    // Modules may export other things than drawings, which are skipped here. Null needs its own
    // test because its `typeof` is 'object' and `in` would throw on it.
    if (typeof value !== 'object' || value === null) return []
    // A nested object hands its own name down as the prefix: `home: { on, off }` gives "home on"
    // and "home off".
    return isDrawing(value) ? [[prefix + name, value]] : named(value, `${name} `)
  })

const icons = [tabs, buttons, results, marks, companions, general, menu, settings, keychain]

const CELL = { w: 150, h: 116 }
const COLUMNS = 10
const MOST = 88

/** All pictures and icons with their names, on dark and on light ground. */
export const contactSheet = (wanted = ''): Buffer => {
  const all: [string, Drawing][] = [
    ...icons.flatMap(unit => named(unit)),
    ...glyphNames.map((name): [string, Drawing] => [name, drawIn('none', 24, 24, () => [glyphPath(name)])]),
    ...Object.entries(pictures),
    ...Object.entries(appPictures),
  ]
  // `wanted` is a regular expression that may match anywhere in a name: `qr` finds both
  // `icons/qr_code` and `node/qr_small`. A malformed one throws.
  const shown = all.filter(([name]) => new RegExp(wanted).test(name))
  const rows = Math.ceil(shown.length / COLUMNS)
  const height = rows * CELL.h
  const half = (ground: string, ink: string, top: number) =>
    `<rect y="${top}" width="${COLUMNS * CELL.w}" height="${height}" fill="${ground}"/>` +
    shown
      .map(([name, drawing], i) => {
        // Cells fill row by row: the drawing with index 12 stands in column 2 of row 1, at x = 300
        // and y = top + 116.
        const x = (i % COLUMNS) * CELL.w
        const y = top + Math.floor(i / COLUMNS) * CELL.h
        // The smaller ratio keeps the whole drawing within 88 by 88: one of 176 by 88 is halved to
        // 88 by 44, and one of 24 by 24 grows to fill the square.
        const scale = Math.min(MOST / drawing.w, MOST / drawing.h)
        const [w, h] = [drawing.w * scale, drawing.h * scale]
        // Shapes with the fill 'none' would be invisible, so they take the ink of their ground;
        // others keep their own colour.
        const inked = {
          ...drawing,
          shapes: drawing.shapes.map(({ d, fill }) => ({ d, fill: fill === 'none' ? ink : fill })),
        }
        const label = `<text x="${x + CELL.w / 2}" y="${y + CELL.h - 6}" font-size="10" text-anchor="middle" fill="${ink}">${name}</text>`
        // The second copy, at the lower left, shows the drawing in its own size, with each side
        // capped at 30.
        return (
          placed(inked, x + (CELL.w - w) / 2, y + 4, w, h) +
          placed(inked, x + 2, y + CELL.h - 40, Math.min(drawing.w, 30), Math.min(drawing.h, 30)) +
          label
        )
      })
      .join('')
  // The light half starts at `height`, right where the dark one ends, so the page is twice as
  // high.
  return toPng(COLUMNS * CELL.w, height * 2, half('#1A1A1A', '#FFFFFF', 0) + half('#FFFFFF', '#000000', height))
}
