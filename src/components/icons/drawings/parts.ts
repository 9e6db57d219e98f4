import { arc, circle, line, moved, poly, turned, type Point } from './pen'

/** What several pictures are made of. */

/** A plus of four equal arms; a cross when turned by 45 degrees. */
export const plus = (x: number, y: number, reach: number, t: number, hole = false, turn = 0) =>
  // One outline for both bars, as two holes that cross would cut twice.
  poly(
    turned(
      [0, 90, 180, 270].flatMap(side =>
        turned(
          [
            [x + t / 2, y - t / 2],
            [x + reach, y - t / 2],
            [x + reach, y + t / 2],
          ],
          side,
          [x, y],
        ),
      ),
      turn,
      [x, y],
    ),
    t / 2,
    hole,
  )

/** A tick as wide as `size`, its middle at x, y. */
export const tick = (x: number, y: number, size: number, t: number, hole = false) =>
  line(
    moved(
      [
        [-0.5, 0.03],
        [-0.14, 0.39],
        [0.5, -0.33],
      ],
      x,
      y,
      size,
    ),
    t,
    hole,
  )

/** An arrow along the points, with an open head whose sides are `head` wide and long. */
export const arrow = (points: readonly Point[], t: number, head: number) => {
  const [x, y] = points.at(-1)!
  const [fromX, fromY] = points.at(-2)!
  const direction = (Math.atan2(y - fromY, x - fromX) * 180) / Math.PI
  return (
    line(points, t) +
    line(
      turned(
        [
          [x - head, y - head],
          [x, y],
          [x - head, y + head],
        ],
        direction,
        [x, y],
      ),
      t,
    )
  )
}

/** An arrow along a part of a circle, with a solid head that reaches `head` beyond its end. */
export const arcArrow = (x: number, y: number, r: number, t: number, from: number, to: number, head: number) => {
  const way = Math.sign(to - from)
  const [endX, endY] = arc(x, y, r, from, to).at(-1)!
  // The head leans into the curve by half of the way that it reaches.
  const direction = to + way * (90 + (head / r) * 28)
  const solid: Point[] = [
    [endX - 0.1 * head, endY - head],
    [endX + head, endY],
    [endX - 0.1 * head, endY + head],
  ]
  return line(arc(x, y, r, from, to), t) + poly(turned(solid, direction, [endX, endY]), head / 5)
}

/** A keyhole whose round part has the radius `r`. */
export const keyhole = (x: number, y: number, r: number) =>
  poly([...arc(x, y, r, 125, 415), [x + 0.75 * r, y + 2.5 * r], [x - 0.75 * r, y + 2.5 * r]], 0, true)

/** A gear of the outer radius `r` with a round hole. */
export const gear = (x: number, y: number, r: number, teeth: number, hole: number) => {
  const step = 360 / teeth
  const tooth = (i: number): Point[] => [
    ...arc(x, y, r * 0.77, (i - 0.5) * step, (i - 0.27) * step).slice(0, 2),
    ...arc(x, y, r, (i - 0.19) * step, (i + 0.19) * step),
    ...arc(x, y, r * 0.77, (i + 0.27) * step, (i + 0.5) * step).slice(0, 2),
  ]
  return (
    poly(Array.from({ length: teeth }, (_, i) => turned(tooth(i), -90, [x, y])).flat(), r * 0.05) +
    circle(x, y, hole, true)
  )
}

/** A question mark of the height `h`, its middle at x, y. */
export const question = (x: number, y: number, h: number, t: number, hole = false) => {
  const r = 0.235 * h
  const top = y - h / 2 + t / 2
  const hook: Point[] = [...arc(x, top + r, r, 180, 400), [x, top + 2.35 * r], [x, top + 2.75 * r]]
  return line(hook, t, hole) + circle(x, y + h / 2 - 0.6 * t, 0.6 * t, hole)
}

/** A sheet whose top right corner is cut off; `cut` is the length of either side of the cut. */
export const sheet = (x: number, y: number, w: number, h: number, cut: number): Point[] => [
  [x, y],
  [x + w - cut, y],
  [x + w, y + cut],
  [x + w, y + h],
  [x, y + h],
]

/** A slice of a disc, `gap` apart from its neighbours. */
export const slice = (x: number, y: number, r: number, from: number, to: number, gap: number, round: number) => {
  const rim = (Math.asin(gap / 2 / r) * 180) / Math.PI
  const middle = (((from + to) / 2) * Math.PI) / 180
  const tip = gap / 2 / Math.sin(((to - from) / 360) * Math.PI)
  const edge = arc(x, y, r, from + rim, to - rim)
  return poly([[x + tip * Math.cos(middle), y + tip * Math.sin(middle)], ...edge], round)
}

/** An open hand, held out flat from the left. */
export const hand = (x: number, y: number) =>
  poly(
    moved(
      [
        [0, 0],
        [3.8, 0],
        [6.2, 1.6],
        [9.6, 1.6],
        [10.2, 3.4],
        [14.6, 0.8],
        [16, 2.6],
        [8.4, 7.8],
        [0, 7.8],
      ],
      x,
      y,
    ),
    1.1,
  )

/** Points along a part of an ellipse. */
export const oval = (x: number, y: number, rx: number, ry: number, from: number, to: number): Point[] =>
  arc(0, 0, 1, from, to).map(([across, down]) => [x + rx * across, y + ry * down])
