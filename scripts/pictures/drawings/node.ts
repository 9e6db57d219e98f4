/*
 * Draws the pictures about setting up a node: the device, its plug, the phone's settings and the
 * scanning of a code. Helpers return lists of shapes, which the pictures spread among their own;
 * the place in the list decides what lies on top. `device` and `plugShapes` take a position and a
 * scale, so that one drawing serves at several sizes, while the settings pages share a frame and a
 * few building blocks.
 */
import { tick } from '../../../src/components/icons/drawings/parts'
import {
  arc,
  circle,
  line,
  moved,
  poly,
  rect,
  type Drawing,
  type Point,
  type Shape,
} from '../../../src/components/icons/drawings/pen'
import { BLUE, DARK_GREY, GREEN, GREY, LIGHT_BLUE, LIGHT_GREY } from './colours'

const SILVER = '#C0C0C0'
const WHITE = '#FFFFFF'
const PAPER = '#F4F4F4'

/** The small box that runs a node, 100 wide and 76 high at scale 1, with its light on. */
const device = (x: number, y: number, scale = 1): Shape[] => {
  // This moves and scales points only. Thicknesses and roundings are plain numbers and have to be
  // multiplied by `scale` where they are used, or a large device would get thin lines.
  const at = (points: Point[]) => moved(points, x, y, scale)
  // From back to front: the lid reaches down to 24 and the front starts at 17, so the front covers
  // the lid's lower edge.
  return [
    {
      d: poly(
        at([
          [14, 0],
          [86, 0],
          [100, 24],
          [0, 24],
        ]),
        9 * scale,
      ),
      fill: LIGHT_GREY,
    },
    {
      d: poly(
        at([
          [0, 17],
          [100, 17],
          [100, 72],
          [0, 72],
        ]),
        9 * scale,
      ),
      fill: SILVER,
    },
    {
      d:
        line(
          at([
            [14, 74],
            [24, 74],
          ]),
          4 * scale,
        ) +
        line(
          at([
            [76, 74],
            [86, 74],
          ]),
          4 * scale,
        ),
      fill: DARK_GREY,
    },
    {
      d: line(
        at([
          [38, 58],
          [62, 58],
        ]),
        5 * scale,
      ),
      fill: BLUE,
    },
    {
      d:
        line(
          at([
            [30, 34],
            [70, 34],
          ]),
          2.6 * scale,
        ) +
        line(
          at([
            [30, 42],
            [70, 42],
          ]),
          2.6 * scale,
        ),
      fill: GREY,
    },
  ]
}

const plugShapes = (x: number, y: number, scale: number): Shape[] => {
  const at = (points: Point[]) => moved(points, x, y, scale)
  // The prongs come first, so that the body, which starts at 11, covers their ends at 12.
  return [
    {
      d:
        line(
          at([
            [6, 4],
            [6, 12],
          ]),
          2.6 * scale,
        ) +
        line(
          at([
            [14, 4],
            [14, 12],
          ]),
          2.6 * scale,
        ),
      fill: SILVER,
    },
    {
      d: poly(at([[1.6, 11], [18.4, 11], [18.4, 18], ...arc(10, 18, 8.4, 20, 160), [1.6, 18]]), 1.4 * scale),
      fill: GREY,
    },
    {
      d: line(
        at([
          [10, 26],
          [10, 38],
        ]),
        3 * scale,
      ),
      fill: GREY,
    },
  ]
}

const CABLE = '#8A8A8E'
/**
 * The device comes last to hide the end of the cable: its front starts at x = 96 and the cable
 * stops at 102. The arc runs backwards, from 180 to 90 degrees, to lead from the vertical part at
 * x = 55 into the horizontal one at y = 212.
 */
const plugIn: Drawing = {
  w: 255,
  h: 255,
  shapes: [
    { d: rect(16, 22, 78, 104, 14), fill: LIGHT_GREY },
    { d: rect(25, 31, 60, 86, 9), fill: PAPER },
    { d: circle(46, 74, 4.6) + circle(64, 74, 4.6), fill: DARK_GREY },
    {
      d: line([[55, 96], [55, 190], ...arc(77, 190, 22, 180, 90), [102, 212]], 7) + rect(40, 60, 30, 38, 9),
      fill: CABLE,
    },
    ...device(96, 112, 1.5),
  ],
}

/**
 * Column and row of each dark square in a grid of five by five.
 */
const QR: Point[] = [
  [0, 0],
  [2, 0],
  [4, 0],
  [1, 1],
  [3, 1],
  [0, 2],
  [2, 2],
  [4, 2],
  [1, 3],
  [2, 3],
  [0, 4],
  [3, 4],
  [4, 4],
]
const code = (x: number, y: number, dot: number) =>
  QR.map(([column, row]) => rect(x + column * dot, y + row * dot, dot, dot)).join('')

/**
 * The code is 5 × 7.6 = 38 wide from [154, 70], so its centre is [173, 89], the point around which
 * the four corner marks are mirrored. The signs [1, 1] give the upper left mark: [144, 72], [144,
 * 60], [156, 60].
 */
const scanDevice: Drawing = {
  w: 230,
  h: 190,
  shapes: [
    ...device(12, 66, 1.3),
    { d: rect(128, 14, 90, 162, 15), fill: DARK_GREY },
    { d: rect(134, 20, 78, 150, 10), fill: PAPER },
    { d: code(154, 70, 7.6), fill: '#303030' },
    {
      d: (
        [
          [1, 1],
          [-1, 1],
          [-1, -1],
          [1, -1],
        ] as Point[]
      )
        .map(([sx, sy]) =>
          line(
            [
              [173 - 29 * sx, 89 - 17 * sy],
              [173 - 29 * sx, 89 - 29 * sy],
              [173 - 17 * sx, 89 - 29 * sy],
            ],
            4,
          ),
        )
        .join(''),
      fill: BLUE,
    },
    {
      d: line(
        [
          [160, 150],
          [186, 150],
        ],
        5,
      ),
      fill: SILVER,
    },
  ],
}

/**
 * The white disc is 2.4 wider than the green one all round, which sets the badge off from the
 * device. It also shows through the tick, which is a hole.
 */
const verified: Drawing = {
  w: 130,
  h: 100,
  shapes: [
    ...device(10, 10, 1.05),
    { d: circle(108, 76, 20), fill: WHITE },
    { d: circle(108, 76, 17.6) + tick(108, 76, 16, 3.4, true), fill: GREEN },
  ],
}

/** A page of the phone's settings, `height` of 500 high. Shown at four fifths of the screen. */
const settingsPage = (height: number, shapes: Shape[]): Drawing => ({
  w: 320,
  h: (320 * height) / 500,
  box: `0 0 500 ${height}`,
  shapes: [{ d: rect(0, 0, 500, height, 24), fill: PAPER }, ...shapes],
})
const words = (x: number, y: number, width: number, t = 12) =>
  line(
    [
      [x, y],
      [x + width, y],
    ],
    t,
  )
/**
 * The button's centre stays 24 from the nearer end in both states: at 24 when off, at 84 - 24 = 60
 * when on.
 */
const knob = (x: number, y: number, on: boolean): Shape[] => [
  { d: rect(x, y, 84, 48, 24), fill: on ? GREEN : SILVER },
  { d: circle(x + (on ? 60 : 24), y + 24, 20), fill: WHITE },
]
/**
 * The point given is the dot at the foot, not the middle: the arcs rise above it, the larger by 18
 * times the scale.
 */
const waves = (x: number, y: number, scale: number) =>
  circle(x, y, 3.4 * scale) + [10, 18].map(r => line(arc(x, y, r * scale, 225, 315), 4 * scale)).join('')

/**
 * Each bar's top rises by as much as its height grows, so they all stand on y = 90: the last
 * starts at 55 and is 35 high.
 */
const mobileData = settingsPage(156, [
  { d: rect(28, 40, 76, 76, 18), fill: BLUE },
  { d: [0, 1, 2, 3].map(i => rect(44 + i * 12, 90 - i * 9 - 8, 8, 8 + i * 9, 2)).join(''), fill: WHITE },
  { d: words(136, 66, 150), fill: DARK_GREY },
  { d: words(136, 94, 96, 9), fill: SILVER },
  ...knob(384, 54, false),
])

const wifi = settingsPage(271, [
  { d: words(34, 46, 90), fill: DARK_GREY },
  ...knob(384, 22, true),
  { d: rect(0, 88, 500, 2), fill: LIGHT_GREY },
  { d: rect(16, 102, 468, 60, 14), fill: LIGHT_BLUE },
  { d: tick(52, 132, 26, 6) + words(88, 132, 170) + waves(440, 144, 1.3), fill: WHITE },
  { d: words(88, 190, 120), fill: SILVER },
  { d: words(88, 236, 146), fill: SILVER },
  { d: waves(440, 201, 1.2) + waves(440, 247, 1.2), fill: GREY },
])

/**
 * The dashed line has 39 dashes of 6, one every 10. The first starts at 2 and the last ends at
 * 388, which leaves the same margin at both ends.
 */
export const node: Record<string, Drawing> = {
  'node/device': { w: 180, h: 140, shapes: device(5, 4, 1.7) },
  'node/plug_in': plugIn,
  'node/plug': { w: 20, h: 40, shapes: plugShapes(0, 0, 1) },
  'node/mobile_data': mobileData,
  'node/wifi': wifi,
  'node/scan_device': scanDevice,
  'node/verified': verified,
  'node/dashed': {
    w: 390,
    h: 2,
    shapes: [{ d: Array.from({ length: 39 }, (_, i) => rect(i * 10 + 2, 0, 6, 2)).join(''), fill: GREY }],
  },
}
