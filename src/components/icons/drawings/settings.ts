/*
 * Small one-colour pictures, built from outlines that the pen turns into path strings when a
 * picture is first read. Strings joined with `+` form one path, where outlines of the same
 * direction merge and a `hole` cuts into what it overlaps. Strings kept apart in the list become
 * shapes of their own, so a hole in one leaves the others whole.
 */
import { arcArrow, arrow, keyhole, sheet } from './parts'
import { arc, circle, drawIn, line, poly, rect, type Point } from './pen'

const blue = (w: number, h: number, paths: () => string[]) => drawIn('#1A73E8', w, h, paths)

/**
 * The lines run from this centre to the centres of the outer nodes; their ends vanish inside the
 * circles, which are wider than the 1.5 of a line.
 */
const hub: Point = [9.2, 9]
const outer: Point[] = [
  [3.4, 3.4],
  [14.8, 4.6],
  [6, 15.2],
]
export const network = blue(18, 18, () => [
  circle(...hub, 2.9) + outer.map(node => circle(...node, 2.3) + line([hub, node], 1.5)).join(''),
])

export const security = drawIn('#4C8BF5', 18, 18, () => [
  poly(
    [
      [9, 0.4],
      [16.2, 3],
      [16.2, 9],
      [13.8, 13.8],
      [9, 17.6],
      [4.2, 13.8],
      [1.8, 9],
      [1.8, 3],
    ],
    2,
  ) + keyhole(9, 7.2, 1.7),
])

/**
 * The radius 2.4 is half the width, which makes both ends half circles. The hole is inset by 1.5
 * on each side, hence 1.8 by 4.2 with radius 0.9; change these together or the ring gets uneven.
 */
const zero = (x: number, y: number) => rect(x, y, 4.8, 7.2, 2.4) + rect(x + 1.5, y + 1.5, 1.8, 4.2, 0.9, true)
export const decimalDigits = blue(18, 18, () => [
  zero(6, 0.6),
  zero(12.2, 0.6),
  zero(12.2, 10.2),
  circle(3.8, 6.8, 1),
  circle(10, 16.4, 1),
  arrow(
    [
      [0.8, 13.2],
      [7.4, 13.2],
    ],
    1.5,
    2.2,
  ),
])

/** The coin's sign: a B with two short strokes above it and two below. */
const sign: Point[] = [
  [5.4, 4.9],
  [6.9, 4.9],
  [6.9, 3.2],
  [8.2, 3.2],
  [8.2, 4.9],
  [9.2, 4.9],
  [9.2, 3.2],
  [10.5, 3.2],
  [10.5, 5],
  ...arc(10.4, 7, 2.1, -60, 70),
  ...arc(10.7, 10.9, 2.3, -60, 90),
  [10.5, 13.2],
  [10.5, 14.8],
  [9.2, 14.8],
  [9.2, 13.2],
  [8.2, 13.2],
  [8.2, 14.8],
  [6.9, 14.8],
  [6.9, 13.2],
  [5.4, 13.2],
]
/**
 * The sign is cut out of the coin as one outline; the two bars lie within that cut and stay filled
 * as the insides of the letter.
 */
export const currency = blue(18, 18, () => [
  rect(7.1, 6.3, 3.8, 1.8, 0.9),
  rect(7.1, 9.8, 4.3, 2, 1),
  circle(9, 9, 9) + poly(sign, 0, true),
])

export const report = blue(15, 18, () => [
  poly(sheet(0.6, 0.4, 13.8, 17.2, 4.6), 1.2) +
    line(
      [
        [4, 7.6],
        [11, 7.6],
      ],
      1.5,
      true,
    ) +
    line(
      [
        [4, 10.8],
        [11, 10.8],
      ],
      1.5,
      true,
    ) +
    line(
      [
        [4, 14],
        [7.4, 14],
      ],
      1.5,
      true,
    ),
])

export const consolidate = blue(14, 18, () => [
  arrow(
    [
      [7, 11],
      [7, 1.6],
    ],
    2,
    3.7,
  ) +
    line(
      [
        [2, 16.6],
        [2.6, 14.8],
        [7, 10.4],
        [11.4, 14.8],
        [12, 16.6],
      ],
      2,
    ),
])

/**
 * A quarter bend of radius 2.2 between the short and the long part of an arrow. The second arrow
 * is the first one turned by 180 degrees about 9, 9: the start 2, 8.4 becomes 16, 9.6.
 */
const tail = (x: number, y: number, from: number, to: number) => arc(x, y, 2.2, from, to)
export const convert = blue(18, 18, () => [
  arrow([[2, 8.4], ...tail(4.2, 6.8, 180, 270), [16, 4.6]], 1.8, 3),
  arrow([[16, 9.6], ...tail(13.8, 11.2, 0, 90), [2, 13.4]], 1.8, 3),
])

/**
 * Both arcs run against the clock, as `to` is less than `from`. Each covers 130 degrees, which
 * leaves two gaps of 50 degrees for the heads to reach into.
 */
export const separator = blue(24, 20, () => [
  arcArrow(12, 10, 8.4, 1.6, -35, -165, 2.5),
  arcArrow(12, 10, 8.4, 1.6, 145, 15, 2.5),
  poly(
    [
      [12, 5],
      [16.8, 9.2],
      [15.6, 9.2],
      [15.6, 14.2],
      [13.2, 14.2],
      [13.2, 11],
      [10.8, 11],
      [10.8, 14.2],
      [8.4, 14.2],
      [8.4, 9.2],
      [7.2, 9.2],
    ],
    0.4,
  ),
])
