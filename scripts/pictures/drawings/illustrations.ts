/*
 * Draws the larger pictures in several colours and gathers them by name. Each is a stack of shapes
 * painted from back to front, so the order within `shapes` decides what covers what. Colours are
 * fixed here, shape by shape.
 */
import { gear, keyhole } from '../../../src/components/icons/drawings/parts'
import { arc, circle, line, poly, rect, type Drawing, type Point } from '../../../src/components/icons/drawings/pen'
import { BLUE, DARK_GREY, GREY, LIGHT_BLUE, LIGHT_GREY } from './colours'

/**
 * The box keeps the coordinates at 70 units whatever `size` is: at 60 everything shrinks alike.
 * The round badge reaches to 64 and 67, past the sheet's corner at 58 and 65, but stays within the
 * box.
 */
const emptySheet = (size: number): Drawing => ({
  w: size,
  h: size,
  box: '0 0 70 70',
  shapes: [
    { d: rect(12, 5, 46, 60, 6), fill: LIGHT_GREY },
    { d: [19, 31, 43].map(y => circle(22, y, 3)).join(''), fill: GREY },
    {
      d: [19, 31, 43]
        .map((y, i) =>
          line(
            [
              [30, y],
              [i === 1 ? 42 : 48, y],
            ],
            3.4,
          ),
        )
        .join(''),
      fill: GREY,
    },
    { d: circle(52, 55, 12), fill: DARK_GREY },
    {
      d: line(
        [
          [47, 55],
          [57, 55],
        ],
        3,
      ),
      fill: '#FFFFFF',
    },
  ],
})

/** The half of a shield to the right of its middle line; `side` -1 gives the left one. */
const halfShield = (side: number): Point[] =>
  (
    [
      [0, 1.5],
      [23, 9.5],
      [23, 29],
      [16.6, 45],
      [0, 58],
    ] as Point[]
  ).map(([x, y]) => [26 + side * x, y])
/**
 * The outline goes down the right half and back up the left one, hence `reverse`. `slice(1, -1)`
 * drops the left half's top and bottom points, which lie on the middle line and are already there
 * from the right half: 5 + 3 = 8 points.
 */
const shield: Drawing = {
  w: 52,
  h: 60,
  shapes: [
    { d: poly([...halfShield(1), ...halfShield(-1).slice(1, -1).reverse()], 6), fill: LIGHT_BLUE },
    {
      d: poly(
        [
          [26, 7],
          [44, 13.2],
          [44, 29],
          [38.8, 42],
          [26, 52],
          [13.2, 42],
          [8, 29],
          [8, 13.2],
        ],
        5,
      ),
      fill: BLUE,
    },
    { d: keyhole(26, 25, 6), fill: '#FFFFFF' },
  ],
}

/**
 * The drop hangs at x = 32.3, midway between the spout's sides at 28.6 and 36. Its arc runs from
 * -15 to 195 degrees, through the bottom.
 */
const faucet: Drawing = {
  w: 39,
  h: 34.8,
  shapes: [
    { d: rect(12.4, 1.4, 14, 3.6, 1.8) + rect(17.4, 3, 4, 7, 0.6), fill: LIGHT_BLUE },
    { d: rect(1, 8, 4, 15, 1.4), fill: LIGHT_BLUE },
    {
      d: poly(
        [
          [5, 10.4],
          [13.6, 10.4],
          [15.4, 8.4],
          [23.4, 8.4],
          [25.2, 10.4],
          [28, 10.4],
          [33.6, 12.6],
          [36, 18],
          [36, 22.6],
          [28.6, 22.6],
          [28.6, 20.6],
          [5, 20.6],
        ],
        1.6,
      ),
      fill: BLUE,
    },
    { d: poly([[32.3, 24.6], [34.9, 29.4], ...arc(32.3, 30.6, 3, -15, 195), [29.7, 29.4]], 0.8), fill: LIGHT_BLUE },
  ],
}

/**
 * The screen is inset by 7 on every side of its frame: 136 - 14 = 122 and 96 - 14 = 82.
 */
const maintenance: Drawing = {
  w: 180,
  h: 160,
  shapes: [
    { d: rect(22, 20, 136, 96, 10), fill: DARK_GREY },
    { d: rect(29, 27, 122, 82, 5), fill: '#F4F4F4' },
    { d: rect(78, 116, 24, 20, 0), fill: GREY },
    { d: rect(56, 134, 68, 8, 4), fill: DARK_GREY },
    { d: gear(78, 70, 29, 9, 11), fill: BLUE },
    { d: gear(117, 50, 17, 8, 6.4), fill: LIGHT_BLUE },
    {
      d:
        line(
          [
            [108, 92],
            [140, 92],
          ],
          5,
        ) +
        line(
          [
            [114, 80],
            [140, 80],
          ],
          5,
        ),
      fill: LIGHT_GREY,
    },
  ],
}

export const illustrations: Record<string, Drawing> = {
  'icons/empty_activities': emptySheet(70),
  'icons/empty_list': emptySheet(60),
  'icons/shield': shield,
  'icons/faucet_icon': faucet,
  maintenance,
}
