/*
 * Holds drawings of two kinds: `drawIn` gives one colour to all its paths, while `draw` takes a
 * fill for each shape. In `swap` and `circleArrow` the disc must come first, because `Picture`
 * paints shapes in list order and a later disc would cover the arrow.
 */
import { arrow, keyhole } from './parts'
import { arc, circle, draw, drawIn, line, rect } from './pen'

/** Painted by its icon. */
export const search = drawIn('none', 24, 24, () => [
  circle(10.6, 10.6, 7.6) +
    circle(10.6, 10.6, 5.6, true) +
    line(
      [
        [16.6, 16.6],
        [20.8, 20.8],
      ],
      2.2,
    ),
])

/** The cross spans the square from 3 to 21 on both axes. */
export const close = drawIn('white', 24, 24, () => [
  line(
    [
      [4, 4],
      [20, 20],
    ],
    2,
  ) +
    line(
      [
        [20, 4],
        [4, 20],
      ],
      2,
    ),
])

export const swap = draw(32, 32, () => [
  { d: circle(16, 16, 16), fill: '#757575' },
  {
    d: arrow(
      [
        [16, 10],
        [16, 21.6],
      ],
      2,
      4.4,
    ),
    fill: 'white',
  },
])

/**
 * The shackle's legs run down to y 6, 1 past the body's top edge at 5, so no gap shows between
 * them.
 */
export const lock = drawIn('#FFFFFF', 10, 12, () => [
  line([[2.4, 6], [2.4, 3.4], ...arc(5, 3.4, 2.6, 180, 360), [7.6, 6]], 1.4) +
    rect(0.5, 5, 9, 6.8, 1.5) +
    keyhole(5, 7.8, 0.95),
])

/**
 * The points use a 20 by 10 box, given as the last argument, while the picture is shown at 15 by
 * 15. The arc from 270 to 90 falls and bulges left; the one from 270 to 450 rises and bulges
 * right.
 */
export const chain = drawIn(
  'black',
  15,
  15,
  () => [
    line(
      [
        [6.4, 5],
        [13.6, 5],
      ],
      1.9,
    ),
    line([[8.2, 1.2], ...arc(4.8, 5, 3.8, 270, 90), [8.2, 8.8]], 1.9),
    line([[11.8, 1.2], ...arc(15.2, 5, 3.8, 270, 450), [11.8, 8.8]], 1.9),
  ],
  '0 0 20 10',
)

export const circleArrow = draw(24, 24, () => [
  { d: circle(12, 12, 12), fill: '#F7F7F7' },
  {
    d: arrow(
      [
        [6.8, 12],
        [17, 12],
      ],
      1.7,
      3.8,
    ),
    fill: 'black',
  },
])
