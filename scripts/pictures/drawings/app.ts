import { logo, logoKeyhole, logoLetter } from '../../../src/components/icons/drawings/logo'
import { rect, type Drawing } from '../../../src/components/icons/drawings/pen'
import { BLUE, redrawn } from './colours'

const mark = [...logoLetter.shapes, ...logoKeyhole.shapes]

/** The white mark on a square of 1024 pixels, `share` of it wide. */
const onSquare = (share: number, ground?: string): Drawing => {
  const side = 37.5 / share
  const corner = 32.15 - side / 2
  return {
    w: 1024,
    h: 1024,
    box: `${corner} ${corner} ${side} ${side}`,
    shapes: [...(ground ? [{ d: rect(corner, corner, side, side), fill: ground }] : []), ...mark],
  }
}

/** Pictures that the phone or the browser shows before and beside the app, in pixels. */
export const appPictures: Record<string, Drawing> = {
  // The phones cut the icon's corners themselves.
  'app/icon': onSquare(0.6, BLUE),
  // Android shows the middle two thirds at most, over a ground of its own.
  'app/adaptive': onSquare(0.4),
  // Of this one Android shows the shape alone, small and in a colour that it is given.
  'app/notification': { w: 96, h: 96, box: '12.2 12.2 38 38', shapes: mark },
  'app/splash': redrawn(logo, 512, 512),
  'app/favicon': redrawn(logo, 48, 48),
}
