/*
 * Defines drawings that are mostly of one colour, with `blue` fixing the one they share. The
 * exception is `pancake`, which stacks shapes of different fills: `rabbit` is called twice, and
 * the smaller head laid over the larger leaves a dark rim. Arcs with falling angles run
 * anticlockwise, which the curved arrows rely on.
 */
import { arcArrow, keyhole, oval, plus, sheet } from './parts'
import { arc, circle, draw, drawIn, line, poly, rect, type Point } from './pen'

const blue = (w: number, h: number, paths: () => string[]) => drawIn('#1A73E8', w, h, paths)

/**
 * The sheet's outline is left open at the lower left, where the disc with the plus sits.
 */
export const paperPlus = drawIn('#4C8BF5', 20, 20, () => [
  line(
    [[6, 6.4], ...arc(7.8, 2.8, 1.8, 180, 270), [14.2, 1], [19, 5.8], ...arc(17.2, 14.4, 1.8, 0, 90), [13.6, 16.2]],
    1.7,
  ),
  circle(5.8, 14.2, 5.6) + plus(5.8, 14.2, 3.1, 1.5, true),
])

/**
 * The second arrow is the first turned half round: -40 + 180 = 140 and -165 + 180 = 15.
 */
export const lockArrows = blue(21, 18, () => [
  rect(6.9, 7.8, 7.2, 5.8, 1.2) +
    line([[8.5, 8.4], [8.5, 6.6], ...arc(10.5, 6.6, 2, 180, 360), [12.5, 8.4]], 1.3) +
    keyhole(10.5, 10, 0.85),
  arcArrow(10.5, 9, 8, 1.5, -40, -165, 2.3),
  arcArrow(10.5, 9, 8, 1.5, 140, 15, 2.3),
])

export const download = blue(13, 20, () => [
  poly(
    [
      [4.2, 0.6],
      [8.8, 0.6],
      [8.8, 7.4],
      [12.6, 7.4],
      [6.5, 14.8],
      [0.4, 7.4],
      [4.2, 7.4],
    ],
    0.9,
  ),
  rect(0.8, 17, 11.4, 2.4, 1.2),
])

export const arrowCurved = blue(18, 11, () => [arcArrow(10, 8.6, 6.4, 2.3, 8, -160, 3.2)])

/**
 * Falling from 140 to -170 covers 310 degrees and leaves a gap of 50 on the left.
 */
export const restore = blue(20, 18, () => [
  line(
    [
      [11.2, 4.8],
      [11.2, 9.2],
      [14.4, 9.2],
    ],
    1.7,
  ),
  arcArrow(11.2, 9, 7.8, 1.8, 140, -170, 3),
])

export const speaker = blue(14, 13, () => [
  rect(0.4, 3.8, 2.6, 4.4, 0.8),
  poly(
    [
      [3.8, 3.7],
      [10.4, 0.6],
      [10.4, 11.4],
      [3.8, 8.3],
    ],
    0.8,
  ) +
    line(
      [
        [5.4, 8.4],
        [6.4, 11.8],
      ],
      1.8,
    ),
  rect(11.6, 3.8, 1.7, 4.4, 0.8),
])

/**
 * Bars 1.6 high at steps of 3.8; the last ends at 9.6, leaving the same 0.4 margin as at the top.
 */
export const hamburger = drawIn('#858383', 14, 10, () => [0.4, 4.2, 8].map(y => rect(0.4, y, 13.2, 1.6, 0.8)))

/** A rabbit's head, every edge `inset` further in. */
const rabbit = (inset: number) => {
  // The centres stay fixed and the radii shrink, so all edges move in together; `inset` must stay
  // below 4.3 or the ears lose their radius.
  const [rx, ry, ear] = [14 - inset, 11 - inset, 4.3 - inset]
  // The y of the skull's upper edge at `x`, from the ellipse's equation. With no inset, x 14.3
  // gives about 24.9; an x more than `rx` from 25 would give NaN.
  const crown = (x: number) => 32 - ry * Math.sqrt(1 - ((x - 25) / rx) ** 2)
  // Both ends of an ear lie on the skull, so its sides join the head without a gap.
  const earAt = (x: number): Point[] => [
    [x - ear, crown(x - ear)],
    ...arc(x, 11.4, ear, 180, 360),
    [x + ear, crown(x + ear)],
  ]
  // The ears stand 6.4 from the middle, so their outer edges are 6.4 + `ear` away. The arccosine
  // turns that into the angle where they meet the skull: 10.7 / 14 gives about 40 degrees.
  const cheek = (Math.acos((6.4 + ear) / rx) * 180) / Math.PI
  // The points run clockwise: left ear, right ear, then round the chin back to the start. Between
  // the ears the top is a straight edge.
  return poly([...earAt(18.6), ...earAt(31.4), ...oval(25, 32, rx, ry, -cheek, 180 + cheek)])
}
/**
 * Stops at 350 because 360 would repeat the first point.
 */
const eye = (x: number) => poly(oval(x, 32, 1.7, 2.7, 0, 350))
/**
 * The order matters: disc, dark head, lighter head, then eyes on top.
 */
export const pancake = draw(50, 50, () => [
  { d: circle(25, 25, 25), fill: '#EDF0F4' },
  { d: rabbit(0), fill: '#633001' },
  { d: rabbit(1.8), fill: '#D1884F' },
  { d: eye(19.8) + eye(30.2), fill: '#633001' },
])

/**
 * The rear coin is an arc from 98 to 262 degrees, its left side alone; the front coin takes the
 * place of the rest.
 */
export const addCoin = drawIn('white', 28, 20, () => [
  line(arc(10.2, 10, 8.8, 98, 262), 1.9),
  circle(18.2, 10, 9.4) + plus(18.2, 10, 5, 2, true),
])

export const paper = drawIn('white', 20, 20, () => [
  poly(sheet(2.6, 1, 14.8, 18, 5), 1.3) +
    line(
      [
        [6.2, 8.6],
        [13.8, 8.6],
      ],
      1.6,
      true,
    ) +
    line(
      [
        [6.2, 12],
        [13.8, 12],
      ],
      1.6,
      true,
    ) +
    line(
      [
        [6.2, 15.4],
        [9.8, 15.4],
      ],
      1.6,
      true,
    ),
])
