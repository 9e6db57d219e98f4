/*
 * Turns a glyph's name into path data. `glyphs` maps each name to a function that builds the path;
 * `glyphPath` runs it on the first request and keeps the string in `drawn` for later ones. The
 * `GlyphName` type and the `glyphNames` list both derive from that table, so a new entry extends
 * them without another edit. Directions come from one right-pointing shape turned about `MIDDLE`.
 */
import { arcArrow, plus } from './parts'
import { arc, circle, line, poly, rect, turned, type Point } from './pen'

const MIDDLE: Point = [12, 12]
const THIN = 1.7
const PLAIN = 2.2

/**
 * Its x values lie 3.5 to either side of 12, so it stays centred in each turn. At 90 degrees the
 * tip (15.5, 12) becomes (12, 15.5) and points down.
 */
const right: Point[] = [
  [8.5, 5],
  [15.5, 12],
  [8.5, 19],
]
/**
 * Larger than `right`, 9 by 18 against 7 by 14, to go with the thinner stroke.
 */
const thinRight: Point[] = [
  [7.5, 3],
  [16.5, 12],
  [7.5, 21],
]
const arrowRight: Point[] = [
  [13, 5],
  [20, 12],
  [13, 19],
]
/**
 * Shaft and head turn about the same point and so stay joined. The shaft stops at x 19, short of
 * the tip at 20, to keep its end from sticking out.
 */
const arrow = (degrees: number) =>
  line(
    turned(
      [
        [4, 12],
        [19, 12],
      ],
      degrees,
      MIDDLE,
    ),
    PLAIN,
  ) + line(turned(arrowRight, degrees, MIDDLE), PLAIN)
const tickInDisc: Point[] = [
  [7.5, 12.4],
  [10.7, 15.6],
  [16.6, 9.2],
]
const triangle: Point[] = [
  [12, 2],
  [23, 21.5],
  [1, 21.5],
]
/**
 * Only the left and top edges of the rear sheet, which show beside the front sheet starting at
 * (7.5, 6.5).
 */
const backSheet: Point[] = [
  [4, 15.5],
  [4, 3],
  [15.5, 3],
]

/** Marks without a colour of their own, each one path over a box of 24 by 24. */
const glyphs = {
  'chevron-thin-up': () => line(turned(thinRight, -90, MIDDLE), THIN),
  'chevron-thin-down': () => line(turned(thinRight, 90, MIDDLE), THIN),
  'chevron-thin-left': () => line(turned(thinRight, 180, MIDDLE), THIN),
  'chevron-thin-right': () => line(thinRight, THIN),
  'chevron-up': () => line(turned(right, -90, MIDDLE), PLAIN),
  'chevron-down': () => line(turned(right, 90, MIDDLE), PLAIN),
  'chevron-left': () => line(turned(right, 180, MIDDLE), PLAIN),
  'chevron-right': () => line(right, PLAIN),
  'arrow-up': () => arrow(-90),
  'arrow-down': () => arrow(90),
  'arrow-left': () => arrow(180),
  'arrow-right': () => arrow(0),
  check: () =>
    line(
      [
        [4.5, 12.5],
        [9.7, 17.7],
        [19.8, 6.8],
      ],
      PLAIN,
    ),
  'check-circle': () => circle(12, 12, 10) + line(tickInDisc, 2, true),
  // A plus turned by 45 degrees makes the cross; `false` is spelt out only to reach the angle
  // argument.
  close: () => plus(12, 12, 9.6, PLAIN, false, 45),
  cancel: () => circle(12, 12, 10) + plus(12, 12, 6, 2, true, 45),
  info: () =>
    circle(12, 12, 10) +
    circle(12, 7.7, 1.25, true) +
    line(
      [
        [12, 11.6],
        [12, 16.4],
      ],
      2,
      true,
    ),
  // The counterpart of `info`, with the bar above the dot.
  error: () =>
    circle(12, 12, 10) +
    line(
      [
        [12, 7.4],
        [12, 12.6],
      ],
      2,
      true,
    ) +
    circle(12, 16.4, 1.25, true),
  // The second circle leaves a ring 2 wide, so the bar and dot stand on empty ground and are drawn
  // solid, without the `true` that `error` needs.
  exclamation: () =>
    circle(12, 12, 10) +
    circle(12, 12, 8, true) +
    line(
      [
        [12, 7.2],
        [12, 12.8],
      ],
      1.9,
    ) +
    circle(12, 16.4, 1.2),
  warning: () =>
    poly(triangle, 2) +
    line(
      [
        [12, 9.6],
        [12, 14.4],
      ],
      2,
      true,
    ) +
    circle(12, 17.8, 1.2, true),
  'content-copy': () => rect(7.5, 6.5, 13, 15.5, 2) + rect(9.5, 8.5, 9, 11.5, 0.6, true) + line(backSheet, 2),
  // From 30 to 300 degrees is 270, which leaves a quarter of the circle open on the right.
  refresh: () => arcArrow(12, 12.4, 7.8, PLAIN, 30, 300, 3.8),
  // The curves share the centre (12, 11.4) with radii 1.7, 5.1 and 8.5, an even step of 3.4, so
  // the ridges keep equal gaps.
  fingerprint: () =>
    line([...arc(12, 11.4, 1.7, 180, 360), [13.7, 16.4], [12.8, 20.6]], 1.5) +
    line(
      [
        [10.3, 11.4],
        [10.3, 15.6],
        [9.2, 19.4],
      ],
      1.5,
    ) +
    line([[5.6, 16.6], [6.8, 13.4], ...arc(12, 11.4, 5.1, 180, 360), [17.1, 15.2], [16.6, 18.6]], 1.5) +
    line([...arc(12, 11.4, 8.5, 190, 335)], 1.5),
  plus: () => plus(12, 12, 8.6, PLAIN),
  minus: () =>
    line(
      [
        [4.5, 12],
        [19.5, 12],
      ],
      PLAIN,
    ),
  search: () =>
    circle(10.5, 10.5, 7.5) +
    circle(10.5, 10.5, 5.4, true) +
    line(
      [
        [16.4, 16.4],
        [20.6, 20.6],
      ],
      PLAIN,
    ),
}

export type GlyphName = keyof typeof glyphs

/**
 * Shared by all callers and never emptied; it holds at most one string per glyph.
 */
const drawn = new Map<GlyphName, string>()

/** The outline of a glyph, worked out when it is first needed. */
export const glyphPath = (name: GlyphName): string => {
  // `??` runs the builder only on a miss.
  const path = drawn.get(name) ?? glyphs[name]()
  // On a hit this writes the same string back, which changes nothing.
  drawn.set(name, path)
  return path
}

/**
 * `Object.keys` is typed as `string[]`, hence the cast; the names come in the table's order.
 */
export const glyphNames = Object.keys(glyphs) as GlyphName[]
