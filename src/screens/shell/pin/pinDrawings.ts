/*
 * Builds two pictures from pen strokes, each joined with `+` into one shape: a face between four
 * corner brackets on a 32 by 32 field, and a delete key on 28 by 24.
 */
import { arc, circle, drawIn, line, outline } from '@/components/icons/drawings/pen'

/** Painted by whoever shows them. */
export const face = drawIn('white', 32, 32, () => [
  line(
    [
      [2, 9],
      [2, 5],
      [5, 2],
      [9, 2],
    ],
    2.2,
  ) +
    line(
      [
        [23, 2],
        [27, 2],
        [30, 5],
        [30, 9],
      ],
      2.2,
    ) +
    line(
      [
        [30, 23],
        [30, 27],
        [27, 30],
        [23, 30],
      ],
      2.2,
    ) +
    line(
      [
        [9, 30],
        [5, 30],
        [2, 27],
        [2, 23],
      ],
      2.2,
    ) +
    circle(10.5, 12.5, 1.6) +
    circle(21.5, 12.5, 1.6) +
    line(
      [
        [16.5, 11.5],
        [16.5, 17],
        [15, 17],
      ],
      2,
    ) +
    line(arc(16, 17.5, 6.4, 145, 35), 2.2),
])

/**
 * The tip at (2.5, 12) lies midway between the edges at 4.5 and 19.5, and the strokes of the cross
 * meet at (16.2, 12), on the same height.
 */
export const backspace = drawIn('white', 28, 24, () => [
  outline(
    [
      [2.5, 12],
      [9, 4.5],
      [25, 4.5],
      [25, 19.5],
      [9, 19.5],
    ],
    1.8,
    1.6,
  ) +
    line(
      [
        [13, 8.8],
        [19.4, 15.2],
      ],
      1.8,
    ) +
    line(
      [
        [19.4, 8.8],
        [13, 15.2],
      ],
      1.8,
    ),
])
