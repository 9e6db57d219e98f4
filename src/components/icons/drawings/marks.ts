/*
 * Holds small marks, several of which have no fill and depend on their icon's paint. The eye takes
 * the most work: `eye` gives its outline as a ring of points, `eyeOpen` draws it whole, and
 * `eyeCrossed` keeps the points that `beyond` finds clear of the slash.
 */
import { arrow } from './parts'
import { arc, circle, drawIn, line, outline, poly, type Point } from './pen'

const GREY = '#9C9C9C'

/** Those without a colour are painted by their icon. */
export const tick = drawIn('none', 12, 11, () => [
  line(
    [
      [1.6, 5.8],
      [4.6, 8.8],
      [10.4, 2],
    ],
    2,
  ),
])

const eye = (): Point[] => {
  // The upper lid, from the left corner near (1, 8) over the top to the right corner near (15, 8).
  const lid = arc(8, 11.9, 8, 209, 331)
  // The lower lid is the upper one turned half round about (8, 8), so it carries on from the right
  // corner. Its end points nearly coincide with the upper lid's, and `slice` drops them.
  return [...lid, ...lid.map(([x, y]): Point => [16 - x, 16 - y]).slice(1, -1)]
}
export const eyeOpen = drawIn(GREY, 16, 16, () => [outline(eye(), 1.4), circle(8, 8, 2.1)])

/** How far a point lies to the lower right of the slash. */
const beyond = ([x, y]: Point) => (x + y - 16) / Math.SQRT2
/**
 * The slash lies on x + y = 16. The lower right part of the eye begins at it, with half a pupil,
 * while the upper left part keeps 1.6 away to leave a gap.
 */
export const eyeCrossed = drawIn(GREY, 16, 16, () => {
  const rim = eye()
  const start = rim.findIndex(point => beyond(point) > 0)
  // The ring starts at the left corner, in the middle of the upper left side. Starting it at the
  // first point past the slash makes each side one unbroken run; otherwise `line` would jump
  // across the eye.
  const run = [...rim.slice(start), ...rim.slice(0, start)]
  return [
    line(
      [
        [2.4, 13.6],
        [13.6, 2.4],
      ],
      1.4,
    ) +
      line(
        run.filter(point => beyond(point) > 0),
        1.4,
      ) +
      poly(arc(8, 8, 2.1, -45, 135)),
    line(
      run.filter(point => beyond(point) < -1.6),
      1.4,
    ),
  ]
})

export const arrowhead = drawIn('#757575', 10, 9, () => [
  poly(
    [
      [0.3, 1.2],
      [9.7, 1.2],
      [5, 8.4],
    ],
    1.3,
  ),
])

/**
 * Ten points, 36 degrees apart from the top, alternate between radius 8.4 and 4: i = 1 gives
 * radius 4 at -54 degrees. With equal start and end angles, the first point of `arc` is the one
 * wanted.
 */
export const star = drawIn('none', 17, 16, () => [
  poly(
    Array.from({ length: 10 }, (_, i) => arc(8.5, 8.7, i % 2 ? 4 : 8.4, i * 36 - 90, i * 36 - 90)[0]!),
    0.9,
  ),
])

export const chevronDownSmall = drawIn('#AAAAAA', 6, 4, () => [
  line(
    [
      [0.8, 0.9],
      [3, 3],
      [5.2, 0.9],
    ],
    1.2,
  ),
])

export const arrowDownLine = drawIn('none', 12, 12, () => [
  arrow(
    [
      [6, 1.2],
      [6, 10.6],
    ],
    1.5,
    3.8,
  ),
])

export const back = drawIn('none', 24, 24, () => [
  line(
    [
      [15.2, 4.6],
      [7.8, 12],
      [15.2, 19.4],
    ],
    2.2,
  ),
])
