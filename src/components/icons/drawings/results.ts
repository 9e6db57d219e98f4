/*
 * Draws a book and round marks for outcomes, as lists of shapes that are worked out on first read
 * and then kept. A mark on a disc is cut out, not painted: `+` joins both outlines into one path,
 * where the mark runs against the disc.
 */
import { plus, tick } from './parts'
import { arc, circle, draw, drawIn, line, moved, poly, type Point } from './pen'

/** A page whose top left corner is folded over; the thickness of the book shows below it and to its right. */
const page: Point[] = [
  [24, 3],
  [65, 3],
  [65, 71],
  [9, 71],
  [9, 18],
]
/**
 * Shifts the lower layer right and down, so the page's corner at 65, 71 comes out at 69.6, 75.6.
 * That layer comes first in the list, as the page must cover it.
 */
const DEPTH = 4.6
export const book = draw(80, 80, () => {
  const [cutRight, topRight, , bottomLeft, cutLeft] = page as [Point, Point, Point, Point, Point]
  const below = moved(page, DEPTH, DEPTH).slice(1, 4)
  return [
    { d: poly([cutRight, topRight, ...below, bottomLeft, cutLeft], 1.5), fill: '#757575' },
    { d: poly(page, 1.5), fill: '#C0C0C0' },
    { d: poly([cutRight, [24, 18], cutLeft], 1), fill: '#9C9C9C' },
    {
      d:
        line(
          [
            [20, 30],
            [54, 30],
          ],
          3.4,
        ) +
        line(
          [
            [20, 41],
            [54, 41],
          ],
          3.4,
        ) +
        line(
          [
            [20, 52],
            [38, 52],
          ],
          3.4,
        ),
      fill: '#8E8E8E',
    },
  ]
})

/** Painted by the dialog that shows it. */
export const success = drawIn('none', 40, 40, () => [circle(20, 20, 20) + tick(20, 20, 17, 3.2, true)])

/**
 * The open line stops short of the disc: its round ends reach y 15.2 and x 24.4, the disc only y
 * 17.8 and x 22.2.
 */
export const tradeSuccess = drawIn('#1A73E8', 40, 40, () => [
  line(
    [[11.6, 13.6], ...arc(14.6, 4.6, 3, 180, 270), [29, 1.6], [38.2, 10.8], ...arc(35.2, 29.6, 3, 0, 90), [26, 32.6]],
    3.2,
  ),
  circle(11.2, 28.8, 11) + tick(11.2, 28.8, 9.6, 2.4, true),
])

export const cancel = drawIn('#9C9C9C', 40, 40, () => [circle(20, 20, 20) + plus(20, 20, 9.4, 3.2, true, 45)])
