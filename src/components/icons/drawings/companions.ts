/*
 * Draws four small pictures from straight-edged pieces. The eraser's blocks and the bin's slots
 * each come from a helper, so a change there alters both copies alike. The chevron's own fill is
 * `none`, so it shows only when painted.
 */
import { drawIn, line, poly, rect, turned, type Point } from './pen'

const BLUE = '#1A73E8'

/** A block tilted up to the right, as long as from `from` to `to` on its own axis. */
const block = (from: number, to: number) => {
  // The block lies between y 3.6 and 10.4, so its axis is y 7, the height of the pivot; two blocks
  // therefore stay in line after turning.
  const upright: Point[] = [
    [from, 3.6],
    [to, 3.6],
    [to, 10.4],
    [from, 10.4],
  ]
  // A negative angle lifts the right end: (15.4, 7) becomes about (13.5, 2.5).
  return poly(turned(upright, -45, [9, 7]), 1.1)
}
/**
 * The blocks leave a gap of 1, from 5.6 to 6.6 on their axis.
 */
export const eraser = drawIn(BLUE, 18, 18, () => [
  block(6.6, 15.4),
  block(2.4, 5.6),
  line(
    [
      [1.2, 16.8],
      [8.8, 16.8],
    ],
    1.4,
  ),
  line(
    [
      [11.4, 16.8],
      [13.6, 16.8],
    ],
    1.4,
  ),
  line(
    [
      [16.2, 16.8],
      [16.8, 16.8],
    ],
    1.4,
  ),
])

const slot = (x: number) =>
  line(
    [
      [x, 12],
      [x, 18.4],
    ],
    1.7,
    true,
  )
/**
 * The body, the lid and the handle are centred on x 11.5, half the width, and the slots sit 2.5 to
 * either side of it.
 */
export const trashCan = drawIn('white', 23, 24, () => [
  poly(
    [
      [3.6, 8],
      [19.4, 8],
      [18.3, 23],
      [4.7, 23],
    ],
    2.2,
  ) +
    slot(9) +
    slot(14),
  rect(1.5, 3.8, 20, 2.6, 1.3) +
    line(
      [
        [8.4, 4.8],
        [8.4, 1.9],
        [14.6, 1.9],
        [14.6, 4.8],
      ],
      1.7,
    ),
])

/**
 * The strip ends at 2.7 + 11.8 = 14.5, the book's right edge, so it is open on that side.
 */
export const addressBook = drawIn(BLUE, 15, 18, () => [
  rect(0.5, 0.5, 14, 17, 2.4) +
    rect(2.7, 2, 11.8, 1.9, 0.9, true) +
    poly(
      [
        [8.2, 6.4],
        [11.8, 6.4],
        [11.8, 12.6],
        [10, 11],
        [8.2, 12.6],
      ],
      0.3,
      true,
    ),
])

/** Painted by its icon. */
export const chevronRight = drawIn('none', 11, 17, () => [
  line(
    [
      [2, 2],
      [8.6, 8.5],
      [2, 15],
    ],
    2.2,
  ),
])
