/*
 * Pictures for tabs, most of them as a pair with an active and an inactive drawing. Where the two
 * differ in colour alone, `twoState` hands the same path function to both; the house and the chart
 * build their pairs themselves, as a second colour or the position changes too. The paths are
 * worked out separately for each drawing, when its shapes are first read.
 */
import { arrow, hand, slice } from './parts'
import { circle, draw, drawIn, line, poly, rect } from './pen'

const ACTIVE = '#1A73E8'
const INACTIVE = '#9C9C9C'

const twoState = (paths: () => string[]) => ({
  active: drawIn(ACTIVE, 24, 24, paths),
  inactive: drawIn(INACTIVE, 24, 24, paths),
})

/**
 * Roof and body are separate shapes because their fills can differ. The doorway is a notch in the
 * body's outline, from x 9.6 to 14.4, so it needs no hole.
 */
const house = (roof: string, body: string) =>
  draw(24, 24, () => [
    {
      d: line(
        [
          [2.3, 11.2],
          [12, 3.2],
          [21.7, 11.2],
        ],
        2.2,
      ),
      fill: roof,
    },
    {
      d: poly(
        [
          [12, 7],
          [19.2, 13],
          [19.2, 21.4],
          [14.4, 21.4],
          [14.4, 15.8],
          [9.6, 15.8],
          [9.6, 21.4],
          [4.8, 21.4],
          [4.8, 13],
        ],
        0.9,
      ),
      fill: body,
    },
  ])
export const home = { active: house(ACTIVE, ACTIVE), inactive: house('#DDDDDD', INACTIVE) }

export const shield = twoState(() => [
  arrow(
    [
      [7, 16],
      [20.6, 16],
    ],
    2,
    3.6,
  ),
  arrow(
    [
      [17, 8],
      [3.4, 8],
    ],
    2,
    3.6,
  ),
])

export const liquidity = twoState(() => [
  circle(14.6, 6.3, 4.6) + circle(14.6, 6.3, 2, true),
  rect(1.6, 12.4, 3.2, 9.2, 1),
  hand(6.4, 13.2),
])

/**
 * Each slice starts at the angle where the one before ends, and 270 meets -90 again: 100 + 130 +
 * 130 = 360. Keep `from` below `to`, since the tip is found from half their difference.
 */
export const assets = twoState(() => [
  slice(12, 12, 10, -90, 10, 1.8, 0.7),
  slice(12, 12, 10, 10, 140, 1.8, 0.7),
  slice(12, 12, 10, 140, 270, 1.8, 0.7),
])

/** The chart stands one unit higher while its tab is the chosen one. */
const chart = (raised: number) => () => {
  // The y axis points down, so raising subtracts. Heights stay as they are and the whole bar
  // moves: the bars end at 22, or at 21 when raised by 1.
  const y = (value: number) => value - raised
  return [
    rect(2.4, y(17.4), 3.2, 4.6, 0.9),
    rect(7.7, y(14.6), 3.2, 7.4, 0.9),
    rect(13, y(16), 3.2, 6, 0.9),
    rect(18.3, y(12), 3.2, 10, 0.9),
    line(
      [
        [3, y(12.6)],
        [8.6, y(8.4)],
        [12.6, y(10.6)],
        [20.4, y(4)],
      ],
      1.8,
    ) +
      line(
        [
          [15.8, y(3.6)],
          [20.6, y(3.6)],
          [20.6, y(8.4)],
        ],
        1.8,
      ),
  ]
}
export const market = { active: drawIn(ACTIVE, 24, 24, chart(1)), inactive: drawIn(INACTIVE, 24, 24, chart(0)) }

/**
 * Bars 2.6 high, centred on 5, 12 and 19; the radius of half the height makes their ends round.
 */
export const more = twoState(() => [5, 12, 19].map(y => rect(3, y - 1.3, 18, 2.6, 1.3)))

/**
 * Squares of 8 with a gap of 2 and a margin of 3: 3 + 8 + 2 + 8 + 3 = 24.
 */
export const apps = twoState(() => [
  rect(3, 3, 8, 8, 2),
  rect(13, 3, 8, 8, 2),
  rect(3, 13, 8, 8, 2),
  rect(13, 13, 8, 8, 2),
])

/** The raised centre of the tab bar. */
export const tradeDisc = draw(80, 80, () => [
  { d: circle(40, 32, 24), fill: ACTIVE },
  {
    d: arrow(
      [
        [49, 27],
        [30.5, 27],
      ],
      2.6,
      4.6,
    ),
    fill: 'white',
  },
  {
    d: arrow(
      [
        [31, 37],
        [49.5, 37],
      ],
      2.6,
      4.6,
    ),
    fill: 'white',
  },
])
