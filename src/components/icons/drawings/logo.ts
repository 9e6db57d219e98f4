import { keyhole } from './parts'
import { circle, draw, drawIn, line } from './pen'

const BLUE = '#1A73E8'
const WHITE = '#FFFFFF'

/** The product's mark: a Q that holds a keyhole. Its parts are separate, as the splash animation moves them. */
export const logoDisc = drawIn(BLUE, 64, 64, () => [circle(32, 32, 32)])
export const logoLetter = drawIn(WHITE, 64, 64, () => [
  circle(31, 31, 17.5) +
    circle(31, 31, 11.2, true) +
    line(
      [
        [38.4, 38.4],
        [45.8, 45.8],
      ],
      6.2,
    ),
])
export const logoKeyhole = drawIn(WHITE, 64, 64, () => [keyhole(30.6, 27.6, 3.7)])

export const logo = draw(64, 64, () => [...logoDisc.shapes, ...logoLetter.shapes, ...logoKeyhole.shapes])
