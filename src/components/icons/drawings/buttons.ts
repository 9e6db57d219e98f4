/*
 * Builds path drawings from the geometry helpers, on a grid where y grows downwards and angles run
 * clockwise from the right. Pieces joined with + form one path string, which a piece flagged
 * `true` needs in order to cut a hole in its neighbour. Separate list entries stay separate paths.
 */
import { gear as gearOf, plus } from './parts'
import { arc, circle, drawIn, line, outline, poly, rect, turned, type Point } from './pen'

/**
 * The dome spans x 12 ± 6.2, so its arc ends right above the sides at [18.2, 14] and [5.8, 14].
 */
export const bell = drawIn('black', 24, 24, () => [
  circle(12, 3.4, 1.5) + poly([...arc(12, 9.8, 6.2, 180, 360), [18.2, 14], [20.6, 17.8], [3.4, 17.8], [5.8, 14]], 0.9),
  poly(arc(12, 19.2, 2.7, 0, 180), 0.3),
])

/**
 * The page's outline stops at (19, 10.2) and (10.4, 20), which leaves the lower right corner free
 * for the clock, whose circle begins at 12.2.
 */
export const calendarClock = drawIn('#AAAAAA', 24, 24, () => [
  line(
    [
      [10.4, 20],
      [4, 20],
      [4, 5],
      [19, 5],
      [19, 10.2],
    ],
    1.7,
  ) +
    line(
      [
        [4, 9.4],
        [19, 9.4],
      ],
      1.5,
    ) +
    line(
      [
        [8, 2.8],
        [8, 6],
      ],
      1.7,
    ) +
    line(
      [
        [15, 2.8],
        [15, 6],
      ],
      1.7,
    ),
  circle(17.2, 17.2, 5) + circle(17.2, 17.2, 3.5, true),
  line(
    [
      [17.2, 15.2],
      [17.2, 17.5],
      [18.8, 18.4],
    ],
    1.2,
  ),
])

/** Painted in one colour by its button. */
export const addGroup = drawIn('none', 24, 24, () => [
  rect(2, 2, 16, 16, 3) + plus(10, 10, 4.6, 2, true),
  line([[21, 7], ...arc(17.6, 17.6, 3.4, 0, 90), [7, 21]], 2),
])

const CENTRE: Point = [12, 12]
/**
 * One rounded corner, top left; `qrCode` turns it about `CENTRE` for the others. At 90 degrees (3,
 * 7.6) lands on (16.4, 3), top right.
 */
const bracket: Point[] = [[3, 7.6], ...arc(4.6, 4.6, 1.6, 180, 270), [7.6, 3]]
/**
 * The hole is centred: 1.4 + 1.6 + 1.4 gives the outer 4.4.
 */
const finder = (x: number, y: number) => rect(x, y, 4.4, 4.4, 0.9) + rect(x + 1.4, y + 1.4, 1.6, 1.6, 0.2, true)
export const qrCode = drawIn('#000000', 24, 24, () => [
  ...[0, 90, 180, 270].map(side => line(turned(bracket, side, CENTRE), 1.7)),
  finder(6.6, 6.6),
  finder(13, 6.6),
  finder(6.6, 13),
  rect(13, 13, 1.9, 1.9, 0.4),
  rect(15.5, 15.5, 1.9, 1.9, 0.4),
  rect(15.5, 13, 1.9, 1.2, 0.4),
])

/**
 * The tail is part of the outline: from (12, 17) down to (7.6, 20.8) and back up to (7.6, 17).
 */
export const chat = drawIn('#000000', 24, 24, () => [
  outline(
    [
      [3, 4],
      [21, 4],
      [21, 17],
      [12, 17],
      [7.6, 20.8],
      [7.6, 17],
      [3, 17],
    ],
    1.7,
    1.8,
  ),
  line(
    [
      [7.4, 8.6],
      [16.6, 8.6],
    ],
    1.6,
  ),
  line(
    [
      [7.4, 12.4],
      [13.4, 12.4],
    ],
    1.6,
  ),
])

/**
 * The ring is 7.6 - 6.3 = 1.3 thick, the same as the handle's stroke.
 */
export const searchThin = drawIn('#AAAAAA', 24, 24, () => [
  circle(10.6, 10.6, 7.6) +
    circle(10.6, 10.6, 6.3, true) +
    line(
      [
        [16.1, 16.1],
        [21, 21],
      ],
      1.3,
    ),
])

/**
 * The helper is imported as `gearOf` because this constant takes the name `gear`.
 */
export const gear = drawIn('#000000', 20, 20, () => [gearOf(10, 10, 9.6, 8, 3.2)])
