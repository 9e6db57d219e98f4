/**
 * The pen that every picture of the app is drawn with: it turns points into the outlines of filled shapes.
 *
 * No shape has a stroke or a fill rule, so a hole must run against the direction of the outline around it.
 * The pen sees to that: whatever is drawn with `hole` set cuts one layer out of the shapes of the same path.
 * Angles are in degrees, clockwise from "to the right", as the y axis points down.
 */
export type Point = readonly [x: number, y: number]

/** Filled shapes in drawing order, each with a colour of its own, on a surface of `w` by `h`. */
export interface Drawing {
  w: number
  h: number
  /** The view box, where it differs from the surface. */
  box?: string
  shapes: Shape[]
}

export interface Shape {
  d: string
  fill: string
}

/** A drawing that works its shapes out when it is first shown, so that the catalogue costs no time at the start. */
export const draw = (w: number, h: number, shapes: () => Shape[], box?: string): Drawing => {
  let drawn: Shape[] | undefined
  return {
    w,
    h,
    box,
    get shapes() {
      return (drawn ??= shapes())
    },
  }
}

/** A drawing in one colour: a shape for each path. */
export const drawIn = (fill: string, w: number, h: number, paths: () => string[], box?: string): Drawing =>
  draw(w, h, () => paths().map(d => ({ d, fill })), box)

const round = (value: number) => Math.round(value * 1000) / 1000
const at = ([x, y]: Point) => `${round(x)} ${round(y)}`
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** The points clockwise, or against the clock for a hole. */
const directed = (points: readonly Point[], hole: boolean) => {
  const area = points.reduce((sum, [x, y], i) => {
    const [nextX, nextY] = points[(i + 1) % points.length]!
    return sum + x * nextY - nextX * y
  }, 0)
  return area > 0 === !hole ? points : [...points].reverse()
}

export const circle = (x: number, y: number, r: number, hole = false) => {
  const sweep = hole ? 0 : 1
  const half = (across: number) => `a${round(r)} ${round(r)} 0 1 ${sweep} ${round(across)} 0`
  return `M${at([x - r, y])}${half(2 * r)}${half(-2 * r)}z`
}

/** A closed figure; `r` rounds its corners (less where an edge is too short for it). */
export const poly = (points: readonly Point[], r = 0, hole = false) => {
  const run = directed(points, hole)
  if (!r) return `M${run.map(at).join('L')}z`
  const corners = run.map((corner, i) => {
    const towards = (other: Point): Point => {
      const length = Math.hypot(other[0] - corner[0], other[1] - corner[1])
      const share = Math.min(r / length, 0.5)
      return [corner[0] + (other[0] - corner[0]) * share, corner[1] + (other[1] - corner[1]) * share]
    }
    const before = towards(run.at(i - 1)!)
    const after = towards(run[(i + 1) % run.length]!)
    return `${at(before)}Q${at(corner)} ${at(after)}`
  })
  return `M${corners.join('L')}z`
}

/** A rectangle; `r` rounds its corners. */
export const rect = (x: number, y: number, w: number, h: number, r = 0, hole = false) => {
  const corners = directed(
    [
      [x, y],
      [x + w, y],
      [x + w, y + h],
      [x, y + h],
    ],
    hole,
  )
  if (!r) return poly(corners, 0, hole)
  const arc = `A${round(r)} ${round(r)} 0 0 ${hole ? 0 : 1} `
  const middle: Point = [x + w / 2, y + h / 2]
  const inset = (corner: Point, axis: 0 | 1): Point => {
    const moved = corner[axis] + Math.sign(middle[axis] - corner[axis]) * r
    return axis === 0 ? [moved, corner[1]] : [corner[0], moved]
  }
  return `M${corners
    .map((corner, i) => {
      // The edge that arrives here lies across the corner's vertical or horizontal neighbour in turn.
      const arrives = corner[1] === corners.at(i - 1)![1] ? 0 : 1
      return `${at(inset(corner, arrives))}${arc}${at(inset(corner, arrives === 0 ? 1 : 0))}`
    })
    .join('L')}z`
}

/** Points along a part of a circle, from angle `from` to angle `to`. */
export const arc = (x: number, y: number, r: number, from: number, to: number): Point[] => {
  const steps = Math.max(2, Math.ceil(Math.abs(to - from) / 8))
  return Array.from({ length: steps + 1 }, (_, i) => {
    const angle = radians(from + ((to - from) * i) / steps)
    return [x + r * Math.cos(angle), y + r * Math.sin(angle)]
  })
}

/** The outline of a line of thickness `t` through the points, with round ends and corners. */
export const line = (points: readonly Point[], t: number, hole = false) => {
  const r = t / 2
  // A point that comes twice, as where an arc joins a straight part, has no direction.
  const path = points.filter(([x, y], i) => i === 0 || Math.hypot(x - points[i - 1]![0], y - points[i - 1]![1]) > 0.001)
  const turnOf = (from: Point, to: Point) => (Math.atan2(to[1] - from[1], to[0] - from[0]) * 180) / Math.PI
  const side = (run: readonly Point[]) =>
    run.flatMap((point, i): Point[] => {
      const before = run[i - 1]
      const after = run[i + 1]
      if (!before) return []
      const arrives = turnOf(before, point)
      // The line is walked up and down on its left: at the far end the pen goes round the tip.
      if (!after) return arc(point[0], point[1], r, arrives - 90, arrives + 90)
      const turn = ((turnOf(point, after) - arrives + 540) % 360) - 180
      if (turn > 0) return arc(point[0], point[1], r, arrives - 90, arrives - 90 + turn)
      const middle = radians(arrives - 90 + turn / 2)
      const reach = r / Math.cos(radians(turn / 2))
      return [[point[0] + reach * Math.cos(middle), point[1] + reach * Math.sin(middle)]]
    })
  return poly([...side(path), ...side([...path].reverse())], 0, hole)
}

/** The points turned by an angle about a centre. */
export const turned = (points: readonly Point[], degrees: number, [x, y]: Point): Point[] => {
  const cos = Math.cos(radians(degrees))
  const sin = Math.sin(radians(degrees))
  return points.map(([px, py]) => [x + (px - x) * cos - (py - y) * sin, y + (px - x) * sin + (py - y) * cos])
}

/** The points moved, after scaling them from the origin. */
export const moved = (points: readonly Point[], dx: number, dy: number, scale = 1): Point[] =>
  points.map(([x, y]) => [x * scale + dx, y * scale + dy])

/** A closed figure moved outwards by `d`, or inwards where `d` is negative. */
const spread = (points: readonly Point[], d: number): Point[] => {
  const run = directed(points, false)
  return run.map((corner, i) => {
    const before = run.at(i - 1)!
    const after = run[(i + 1) % run.length]!
    const arrives = Math.atan2(corner[1] - before[1], corner[0] - before[0])
    const leaves = Math.atan2(after[1] - corner[1], after[0] - corner[0])
    const half = Math.atan2(Math.sin(leaves - arrives), Math.cos(leaves - arrives)) / 2
    const reach = d / Math.cos(half)
    const middle = arrives + half - Math.PI / 2
    return [corner[0] + reach * Math.cos(middle), corner[1] + reach * Math.sin(middle)]
  })
}

/** A line of thickness `t` around a closed figure, its corners rounded by `r`. */
export const outline = (points: readonly Point[], t: number, r = 0) =>
  poly(spread(points, t / 2), r && r + t / 2) + poly(spread(points, -t / 2), Math.max(r - t / 2, 0), true)
