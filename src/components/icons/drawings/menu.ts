/*
 * Draws the pictures in one blue, set by `blue`. Slanted or repeated figures are laid out plainly
 * first, around the origin or a given x, and then turned, moved or mirrored, so their parts keep
 * fitting. In `explorer`, `ringFront` finds the ring's edge across the planet, `cap` closes it
 * along the planet's rim, and `onPlanet` or `onRocket` puts the results in place.
 */
import { gear, hand, oval, plus, tick } from './parts'
import { arc, circle, drawIn, line, moved, outline, poly, rect, turned, type Point } from './pen'

const blue = (w: number, h: number, paths: () => string[]) => drawIn('#1A73E8', w, h, paths)

/**
 * The slabs are 3 high at steps of 4, and the middle one is shifted 1.4 to the right to make an
 * uneven stack.
 */
export const stake = blue(26, 24, () => [
  rect(11.8, 1, 11.4, 3, 1.5),
  rect(13.2, 5, 11.4, 3, 1.5),
  rect(11.8, 9, 11.4, 3, 1.5),
  rect(1, 13.4, 3.2, 9.6, 1),
  hand(5.8, 14.4),
])

/** The planet in two caps, so that its ring passes in front of it. */
const PLANET = 4.6
/**
 * Falling from 180 to 0 passes through 90, which is the lower half as y grows downwards, so the
 * points run from left to right. Those outside the planet are dropped.
 */
const ringFront = (down: number) => oval(0, down, 7.6, 2.2, 180, 0).filter(([x, y]) => Math.hypot(x, y) < PLANET)
/**
 * Degrees from -180 to 180, in the same clockwise sense as `arc`.
 */
const angle = ([x, y]: Point) => (Math.atan2(y, x) * 180) / Math.PI
/**
 * `over` picks the way round the rim. With 360 the end angle lies a turn back, so the arc falls
 * and goes over the top; with 0 it rises and goes through the bottom.
 */
const cap = (down: number, over: number) => {
  // Must not come out empty, as the next line reads its first and last points; at offsets of 1.5
  // either way the middle of the edge lies inside the planet.
  const front = ringFront(down)
  return [...front, ...arc(0, 0, PLANET, angle(front.at(-1)!), angle(front[0]!) - over)]
}
/**
 * The turn comes before the move because its pivot is the origin.
 */
const onPlanet = (points: Point[]) => moved(turned(points, 20, [0, 0]), 8.2, 16.6)
/** The rocket is laid out upright and then leans to the right. */
const onRocket = (points: Point[]) => moved(turned(points, 45, [0, 0]), 20.6, 7.2)
/**
 * `circle` takes a bare centre, so that point goes through the rocket's turn and move by itself
 * and lands near (21.7, 6.1).
 */
const [porthole] = onRocket([[0, -1.6]]) as [Point]
/**
 * At the middle, before the tilt, the upper cap ends at y 0.7 and the lower begins at 3.7; the
 * ring, 1.3 wide, passes between them at 2.2. It runs from 212 to -32 degrees, so its far side
 * stays open behind the planet.
 */
export const explorer = blue(28, 24, () => [
  poly(onPlanet(cap(-1.5, 360)), 0.3) + poly(onPlanet(cap(1.5, 0)), 0.3),
  line(onPlanet(oval(0, 0, 7.6, 2.2, 212, -32)), 1.3),
  poly(
    onRocket([
      [0, -7.4],
      [2.6, -4],
      [2.9, 0],
      [1.9, 4],
      [-1.9, 4],
      [-2.9, 0],
      [-2.6, -4],
    ]),
    1.5,
  ) + circle(...porthole, 1.2, true),
  poly(
    onRocket([
      [2.9, -0.6],
      [5.1, 2.6],
      [4.9, 5.6],
      [2.2, 3.4],
    ]),
    0.6,
  ) +
    poly(
      onRocket([
        [-2.9, -0.6],
        [-5.1, 2.6],
        [-4.9, 5.6],
        [-2.2, 3.4],
      ]),
      0.6,
    ),
  circle(15.3, 12.3, 1.5),
])

/**
 * The left loop alone; `faucet` mirrors it with 24 - x, so 11.6 becomes 12.4.
 */
const bow: Point[] = [
  [11.6, 6.4],
  [9.4, 1.8],
  [5.6, 2.2],
  [5.4, 6.4],
]
/**
 * Everything is symmetrical about x 12, with a gap of 1.6 between the halves, from 11.2 to 12.8.
 */
export const faucet = blue(24, 24, () => [
  outline(bow, 1.7, 1.6) +
    outline(
      bow.map(([x, y]) => [24 - x, y]),
      1.7,
      1.6,
    ),
  rect(1.8, 7.2, 9.4, 4, 1.1),
  rect(12.8, 7.2, 9.4, 4, 1.1),
  poly(
    [
      [3.2, 12.6],
      [11.2, 12.6],
      [11.2, 22.4],
      [3.2, 22.4],
    ],
    1.1,
  ),
  poly(
    [
      [12.8, 12.6],
      [20.8, 12.6],
      [20.8, 22.4],
      [12.8, 22.4],
    ],
    1.1,
  ),
])

/**
 * The frame is unfinished at the lower right on purpose: the bottom bar stops at x 10.6 and the
 * right side at y 8.2, clear of the disc that begins at x 11.6.
 */
export const mint = blue(26, 24, () => [
  line(
    [
      [2.4, 1.8],
      [18.4, 1.8],
    ],
    1.9,
  ) +
    line(
      [
        [2.4, 22.2],
        [10.6, 22.2],
      ],
      1.9,
    ) +
    line(
      [
        [4.6, 2],
        [4.6, 6.6],
        [7.9, 12],
        [4.6, 17.4],
        [4.6, 22],
      ],
      1.8,
    ) +
    line(
      [
        [16.2, 2],
        [16.2, 6.6],
        [14.9, 8.2],
      ],
      1.8,
    ),
  circle(10.4, 5, 0.9),
  circle(10.4, 7.6, 0.9),
  circle(10.4, 10.2, 0.9),
  circle(18.4, 16.6, 6.8) + tick(18.4, 16.6, 6.2, 1.7, true),
])

/**
 * The bow, its hole and the shaft share the line x + y = 22.8, so the hole is off-centre but still
 * on the key's axis.
 */
export const keyChain = blue(23, 24, () => [
  circle(15.2, 7.6, 6) +
    circle(16, 6.8, 2.3, true) +
    line(
      [
        [11.6, 11.2],
        [3, 19.8],
      ],
      2.6,
    ) +
    line(
      [
        [6.4, 16.4],
        [9, 19],
      ],
      2.2,
    ) +
    line(
      [
        [3.4, 19.4],
        [5.8, 21.8],
      ],
      2.2,
    ),
  plus(4, 5.2, 3, 1.5),
  plus(18.4, 19, 3, 1.5),
])

/**
 * The bolt and its two streaks map onto themselves in a half turn about (12, 12): (14.8, 2.2)
 * pairs with (9.2, 21.8). Moving one point means moving its partner.
 */
export const power = blue(24, 24, () => [
  poly(
    [
      [14.8, 2.2],
      [5.6, 13.6],
      [11, 13.6],
      [9.2, 21.8],
      [18.4, 10.4],
      [13, 10.4],
    ],
    1,
  ),
  line(
    [
      [2.4, 7],
      [7, 2.4],
    ],
    2.6,
  ),
  line(
    [
      [17, 21.6],
      [21.6, 17],
    ],
    2.6,
  ),
])

/** The pig's body leaves room for the coins in front of it. */
const pig = (): Point[] => [
  ...oval(13.2, 11.4, 8.2, 7.2, 180, 530).filter(([x, y]) => x > 10.4 || y < 10.6),
  [10.4, 18],
  [10.4, 10.6],
]
/**
 * The coins are 2 high at steps of 2.75, leaving gaps of 0.75, and end at x 9, short of the body's
 * cut at 10.4. The slot and the eye are joined to the body's string so that they cut into it.
 */
export const provide = blue(24, 24, () => [
  poly(pig(), 1) +
    rect(11.2, 15, 2.9, 6.2, 1) +
    rect(16.4, 14.6, 2.9, 6.6, 1) +
    line(
      [
        [9.4, 7.6],
        [13.2, 7],
      ],
      1.3,
      true,
    ) +
    circle(17, 9.6, 1, true),
  poly(
    [
      [13.2, 5.6],
      [17.6, 1.6],
      [18.8, 7.4],
    ],
    1.4,
  ) + rect(19.4, 8.8, 3.8, 4.8, 1.3),
  ...[12.2, 14.95, 17.7, 20.45].map(y => rect(0.8, y, 8.2, 2, 1)),
])

/**
 * Symmetrical about `x` and 4.4 wide to either side, so `x` needs at least that distance from the
 * box's edges.
 */
const person = (x: number) =>
  circle(x, 7.6, 3) +
  poly(
    [
      [x - 4.4, 18.4],
      [x - 4, 13.8],
      [x - 2, 12],
      [x + 2, 12],
      [x + 4, 13.8],
      [x + 4.4, 18.4],
    ],
    1.6,
  )
/**
 * The outer figures mirror each other, as 4.8 + 27.2 is the full width of 32.
 */
export const community = blue(32, 19, () => [
  person(4.8),
  person(27.2),
  // The fringe of hair is what the face leaves of the head.
  circle(16, 5.7, 5.2) + poly(arc(16, 6.1, 3.4, -28, 172), 0.3, true),
  poly(
    [
      [10.4, 18.4],
      [11, 14.4],
      [13.6, 12.4],
      [18.4, 12.4],
      [21, 14.4],
      [21.6, 18.4],
    ],
    1.8,
  ),
])

/**
 * The centres are 12.8 apart on both axes, about 18.1 in all, more than 11 + 6.4 = 17.4, so the
 * gears do not touch.
 */
export const gears = blue(32, 32, () => [gear(12.2, 19.8, 11, 8, 3.9), gear(25, 7, 6.4, 7, 2.2)])
