/*
 * Draws the app's icons as path data and gathers them in one table by picture name. Path strings
 * joined with `+` become a single shape, which is how a part marked as a hole cuts through the
 * part before it; separate arguments of `picture` become separate shapes, painted in order. An
 * icon needed in several colours or sizes is a function, the others are constants. Coordinates run
 * from the top left with y growing downwards, and angles therefore turn clockwise from the right.
 * The constants are evaluated on import, so they have to stand above the table.
 */
import { bell } from '../../../src/components/icons/drawings/buttons'
import { eraser, trashCan } from '../../../src/components/icons/drawings/companions'
import { swap } from '../../../src/components/icons/drawings/general'
import { pancake as rabbit, restore } from '../../../src/components/icons/drawings/keychain'
import { keyChain } from '../../../src/components/icons/drawings/menu'
import {
  arcArrow,
  arrow,
  plus,
  question as questionMark,
  sheet,
  tick,
} from '../../../src/components/icons/drawings/parts'
import {
  arc,
  circle,
  line,
  moved,
  outline,
  poly,
  rect,
  turned,
  type Drawing,
  type Point,
} from '../../../src/components/icons/drawings/pen'
import { ANY, BLUE, DARK_GREY, GREEN, GREY, ORANGE, picture, RED, redrawn } from './colours'

/**
 * Giving a fill repaints every shape of the borrowed drawing, so any colours of its own are lost.
 */
const clear = redrawn(eraser, 24, 24, GREY)
const bin = redrawn(trashCan, 18, 18, GREY)

/**
 * Lets the pencil be written down upright around x = 10 and then tilts it about the centre of the
 * 20-unit square. The tip at [10, 19] is 9 from that centre, so it stays inside after the turn.
 */
const pencil = (points: Point[]) => turned(points, 45, [10, 10])
const edit = picture(
  20,
  20,
  GREY,
  poly(
    pencil([
      [7.8, 4.4],
      [12.2, 4.4],
      [12.2, 15],
      [10, 19],
      [7.8, 15],
    ]),
    0.7,
  ),
  poly(
    pencil([
      [7.8, 0.6],
      [12.2, 0.6],
      [12.2, 3],
      [7.8, 3],
    ]),
    0.7,
  ),
)

/**
 * Head and shoulders around one point, with every measure multiplied by `scale`. At y = 11.2 and
 * scale 1.25 the head's centre is at 11.2 - 2.875 = 8.325, and the shoulders' arc peaks at 11.825,
 * just below the head. Both parts take the same `hole`, so the figure is either wholly drawn or
 * wholly cut out.
 */
const bust = (x: number, y: number, scale: number, hole = false) =>
  circle(x, y - 2.3 * scale, 2.1 * scale, hole) +
  poly(moved([...arc(0, 4.4, 3.9, 180, 360)], x, y, scale), 0.5 * scale, hole)
/**
 * The bust is joined to the cover's path, so it shows as a gap in it. The three binding strokes
 * are shapes of their own and overlap the cover's left edge at 3.4.
 */
const addressBook = picture(
  20,
  22,
  ANY,
  rect(3.4, 0.6, 15.6, 20.8, 2.8) + bust(11.4, 11.2, 1.25, true),
  ...[5.6, 11, 16.4].map(y =>
    line(
      [
        [1.3, y],
        [3.8, y],
      ],
      1.7,
    ),
  ),
)

/**
 * The second tick keeps only the end of its short arm, so it seems to stand behind the first.
 */
const markRead = picture(
  18,
  18,
  GREY,
  line(
    [
      [1.2, 9.6],
      [4.8, 13.2],
      [12, 5],
    ],
    1.7,
  ),
  line(
    [
      [8.4, 12.4],
      [9.2, 13.2],
      [16.6, 5],
    ],
    1.7,
  ),
)

/**
 * Always drawn in a space of 20 units: `w` changes the size in pixels alone. Without the box, a
 * width of 14 would cut off the circle, which reaches to 19.4.
 */
const question = (w: number, fill: string): Drawing => ({
  ...picture(w, w, fill, circle(10, 10, 9.4) + questionMark(10, 10, 11, 1.8, true)),
  box: '0 0 20 20',
})
const info = (fill: string) =>
  picture(
    18,
    18,
    fill,
    circle(9, 9, 8.4) +
      circle(9, 5.2, 1.15, true) +
      line(
        [
          [9, 8.6],
          [9, 13],
        ],
        1.8,
        true,
      ),
  )

/**
 * Each point is the centre of a dot of radius 1.8, so it has to keep that distance from the edges:
 * x = 2 in a width of 4 leaves 0.2 on either side.
 */
const dots = (w: number, h: number, fill: string, points: Point[]) =>
  picture(w, h, fill, ...points.map(point => circle(...point, 1.8)))

/**
 * The blue disc comes first because later shapes are painted over it. The shoulders' arc stops at
 * 190 and 350 degrees, which keeps its ends well within the disc.
 */
const account: Drawing = {
  w: 32,
  h: 32,
  shapes: [
    { d: circle(16, 16, 16), fill: BLUE },
    { d: circle(16, 12, 5) + poly([...arc(16, 26.8, 8.6, 190, 350)], 0.8), fill: ANY },
  ],
}

const activities = picture(
  24,
  18,
  BLUE,
  line(
    [
      [1.2, 10],
      [5.6, 10],
      [8.8, 2],
      [14, 16],
      [17, 8.4],
      [18, 10],
      [22.8, 10],
    ],
    1.9,
  ),
)
const withdraw = picture(
  24,
  16,
  BLUE,
  arrow(
    [
      [12, 10.4],
      [12, 1.6],
    ],
    1.9,
    3.6,
  ),
  line(
    [
      [2, 8.6],
      [2, 14.6],
      [22, 14.6],
      [22, 8.6],
    ],
    1.9,
  ),
)

const pick = (points: Point[]) => turned(points, 45, [10, 10])
/**
 * The blade is one closed outline: the outer arc runs from 218 to 322 degrees and the inner one
 * back from 314 to 226. Were both to run the same way, the outline would cross itself. The handle
 * ends at y = 20, on the edge while upright, but the turn lays it along the longer diagonal.
 */
const mine = picture(
  20,
  20,
  GREY,
  line(
    pick([
      [10, 4.6],
      [10, 20],
    ]),
    2.1,
  ),
  poly(pick([...arc(10, 12, 10.6, 218, 322), ...arc(10, 13, 8.8, 314, 226)]), 0.5),
)

/**
 * The frame is an open line from [5, 2.2] round to [9.8, 7]; the gap at the upper right leaves
 * room for the arrow.
 */
const external = (fill: string) =>
  picture(
    12,
    12,
    fill,
    line(
      [
        [5, 2.2],
        [2.2, 2.2],
        [1.4, 3],
        [1.4, 9.8],
        [2.2, 10.6],
        [9, 10.6],
        [9.8, 9.8],
        [9.8, 7],
      ],
      1.4,
    ),
    line(
      [
        [5.6, 6.4],
        [10.9, 1.1],
      ],
      1.4,
    ) +
      line(
        [
          [7.4, 1],
          [11, 1],
          [11, 4.6],
        ],
        1.4,
      ),
  )

/**
 * A ring is a disc with a smaller one cut out: 10.4 - 8.6 makes it 1.8 thick. The mouth curves
 * upwards at its ends because 25 to 155 degrees is the lower part of a circle.
 */
const smile = picture(
  24,
  24,
  GREY,
  circle(12, 12, 10.4) + circle(12, 12, 8.6, true),
  circle(8.5, 9.6, 1.3) + circle(15.5, 9.6, 1.3),
  line(arc(12, 12.2, 4.8, 25, 155), 1.7),
)
const clock = picture(
  50,
  50,
  GREY,
  circle(25, 25, 22) + circle(25, 25, 18.4, true),
  line(
    [
      [25, 13.4],
      [25, 25.6],
      [33, 30.4],
    ],
    3.6,
  ),
)

/** A badge with eight soft points. */
const badge = Array.from({ length: 16 }, (_, i) => arc(8, 8, i % 2 ? 6.5 : 8.1, i * 22.5, i * 22.5)[0]!)
/**
 * The tick is a hole in the badge, so the ground behind the icon shows through it.
 */
const verified = picture(16, 16, BLUE, poly(badge, 1.5) + tick(8, 8, 6.4, 1.5, true))

/** A figure of eight, drawn as one line that crosses itself. */
const loop = Array.from({ length: 73 }, (_, i): Point => {
  // Steps of 5 degrees from 45 to 405 close the curve, since the last point falls on the first.
  // The centre is passed at 90 and 270 degrees, at indexes 9 and 45.
  const angle = (i * 5 + 45) * (Math.PI / 180)
  // At 0 degrees this is 13.4, so the curve spans x from 1.6 to 28.4 in a width of 30, with room
  // for half the line's thickness.
  const reach = 13.4 / (1 + Math.sin(angle) ** 2)
  return [15 + reach * Math.cos(angle), 7 + 1.18 * reach * Math.sin(angle) * Math.cos(angle)]
})
/**
 * Cut in two at index 36, which both halves contain so that no gap opens. Each half passes the
 * centre once, so neither line crosses itself.
 */
const infinite = picture(30, 14, ANY, line(loop.slice(0, 37), 2), line(loop.slice(36), 2))

const exclamation = picture(
  60,
  60,
  ORANGE,
  circle(30, 30, 28) +
    line(
      [
        [30, 15],
        [30, 32],
      ],
      5,
      true,
    ) +
    circle(30, 43, 3.2, true),
)
const clockwise = picture(60, 60, GREY, arcArrow(30, 31, 21, 4.4, -20, 280, 8.6))
/**
 * Only the first shape of `keyChain` is used: a part added there as a further shape would not
 * appear here.
 */
const keyWithArrow: Drawing = {
  w: 50,
  h: 30,
  // The key stands at the right end of the picture.
  box: '-26 -3 50 30',
  shapes: [
    {
      d:
        keyChain.shapes[0]!.d +
        arrow(
          [
            [15, 20],
            [21.4, 20],
          ],
          1.8,
          2.8,
        ),
      fill: GREY,
    },
  ],
}
/**
 * The bell keeps its own coordinates and the box moves the view around it. The red dot comes last,
 * to lie on top of the bell.
 */
const news: Drawing = {
  w: 50,
  h: 40,
  box: '-13 -8 50 40',
  shapes: [...bell.shapes.map(({ d }) => ({ d, fill: GREY })), { d: circle(18.4, 5.4, 3.8), fill: RED }],
}

/**
 * Both states share the outer square, so the box keeps its size when it changes. Unticked, the
 * inner square starts 1.6 further in and is 3.2 smaller, which leaves an even frame of 1.6.
 */
const box = (w: number, fill: string, ticked: boolean): Drawing => ({
  ...picture(
    w,
    w,
    fill,
    ticked
      ? rect(1.4, 1.4, 17.2, 17.2, 3.4) + tick(10, 10, 9, 1.9, true)
      : rect(1.4, 1.4, 17.2, 17.2, 3.4) + rect(3, 3, 14, 14, 2, true),
  ),
  box: '0 0 20 20',
})
const radio = (fill: string, marked: boolean) =>
  picture(20, 20, fill, circle(10, 10, 9) + circle(10, 10, 7.4, true), ...(marked ? [circle(10, 10, 4.6)] : []))

/**
 * The sheet behind is just an open line along its left and top, so the front sheet seems to cover
 * the rest.
 */
const copy = picture(
  15.09,
  18,
  ANY,
  rect(4, 4.2, 10.6, 13.3, 2) + rect(5.5, 5.7, 7.6, 10.3, 0.7, true),
  line(
    [
      [1.3, 12.4],
      [1.3, 2.6],
      [2.6, 1.3],
      [10, 1.3],
    ],
    1.5,
  ),
)
const wallet = picture(
  17.53,
  20,
  ANY,
  rect(0.6, 5, 16.3, 13, 2.4) + circle(12.9, 11.5, 1.5, true),
  poly(
    [
      [3, 4],
      [3.6, 3.2],
      [12.2, 0.9],
      [13.6, 4],
    ],
    0.8,
  ),
)

const speed = (fill: string) =>
  picture(
    24,
    18,
    fill,
    ...[4, 11, 18].map(x =>
      line(
        [
          [x - 2, 4],
          [x + 3, 9],
          [x - 2, 14],
        ],
        2.3,
      ),
    ),
  )

/**
 * The hole is inset by 1.7 on each side: 1.7 + 4 + 1.7 = 7.4.
 */
const finder = (x: number, y: number) => rect(x, y, 7.4, 7.4, 1.5) + rect(x + 1.7, y + 1.7, 4, 4, 0.6, true)
/**
 * Three corners get a finder and the fourth gets small squares, as on a real QR code. Both kinds
 * end at 18.6 (11.2 + 7.4 and 16 + 2.6), which matches the margin of 1.4 on the other side. The
 * box lets `size` scale the whole.
 */
const qrCode = (fill: string, size = 20): Drawing => ({
  ...picture(
    size,
    size,
    fill,
    finder(1.4, 1.4),
    finder(11.2, 1.4),
    finder(1.4, 11.2),
    ...[
      [11.2, 11.2],
      [16, 11.2],
      [13.6, 13.6],
      [11.2, 16],
      [16, 16],
    ].map(([x, y]) => rect(x!, y!, 2.6, 2.6, 0.6)),
  ),
  box: '0 0 20 20',
})
/**
 * The upper left corner of the frame, from its lower end round to its right end. `scan` turns it
 * about the centre by quarter turns to get the other three.
 */
const corner: Point[] = [[1.6, 6], ...arc(3.8, 3.8, 2.2, 180, 270), [6, 1.6]]
const scan = picture(
  20,
  20,
  ANY,
  ...[0, 90, 180, 270].map(side => line(turned(corner, side, [10, 10]), 1.8)),
  line(
    [
      [3.6, 10],
      [16.4, 10],
    ],
    1.8,
  ),
)

/**
 * `from` is the top of the body and `to` its bottom, so `to` has to be the greater. The wick goes
 * 1.6 beyond both: 5 and 9.6 give a body 4.6 high and a wick from 3.4 to 11.2.
 */
const candle = (x: number, from: number, to: number) =>
  rect(x - 1.6, from, 3.2, to - from, 0.7) +
  line(
    [
      [x, from - 1.6],
      [x, to + 1.6],
    ],
    1,
  )
const candles = picture(
  20.7,
  12,
  ANY,
  candle(2.4, 5, 9.6),
  candle(7.7, 3.4, 7.6),
  candle(13, 4.4, 8.6),
  candle(18.3, 2.2, 6.6),
)
/**
 * The third line of text stops at 8.4 instead of 11.9, like the end of a paragraph.
 */
const orders = picture(
  16.67,
  20,
  GREY,
  outline(sheet(1.4, 1.2, 13.9, 17.6, 4.4), 1.6, 1.4),
  ...[8, 11.4, 14.8].map((y, i) =>
    line(
      [
        [4.8, y],
        [i === 2 ? 8.4 : 11.9, y],
      ],
      1.5,
    ),
  ),
)

/** A coin without a picture of its own: a plain rim and two strokes. */
const coin: Drawing = {
  w: 64,
  h: 64,
  shapes: [
    { d: circle(32, 32, 32), fill: DARK_GREY },
    { d: circle(32, 32, 25) + circle(32, 32, 22, true), fill: '#C0C0C0' },
    {
      d:
        poly(
          [
            [32, 19],
            [45, 32],
            [32, 45],
            [19, 32],
          ],
          3,
        ) +
        poly(
          [
            [32, 26],
            [38, 32],
            [32, 38],
            [26, 32],
          ],
          1.4,
          true,
        ),
      fill: ANY,
    },
  ],
}

const chevron = (w: number, h: number, fill: string, points: Point[], t: number) => picture(w, h, fill, line(points, t))

/**
 * The type takes any string as a key, so the compiler does not notice a misspelt or missing name.
 */
export const icons: Record<string, Drawing> = {
  'icons/clear': clear,
  'icons/delete': bin,
  'icons/edit': edit,
  'icons/address_book': addressBook,
  'icons/mark_read': markRead,
  'icons/question': question(20, ANY),
  'icons/question_black': question(20, '#000000'),
  'icons/question_gray': question(20, GREY),
  'icons/help-inline': question(14, GREY),
  'icons/history': redrawn(restore, 22, 20, GREY),
  'icons/three_dots_hor': dots(4, 16, GREY, [
    [2, 2],
    [2, 8],
    [2, 14],
  ]),
  'icons/three_dots_ver': dots(22, 6, ANY, [
    [4, 3],
    [11, 3],
    [18, 3],
  ]),
  'icons/icon_chevron_right': chevron(
    8,
    12,
    GREY,
    [
      [2.1, 2.1],
      [5.9, 6],
      [2.1, 9.9],
    ],
    1.6,
  ),
  'icons/ic_account_active': account,
  'icons/checked_green': picture(50, 50, GREEN, circle(25, 25, 24) + tick(25, 25, 21, 4, true)),
  'icons/activities_icon': activities,
  'icons/withdraw_icon': withdraw,
  'icons/mine_icon': mine,
  'icons/arrow_up_primary': picture(
    14,
    18,
    BLUE,
    arrow(
      [
        [7, 16.4],
        [7, 1.8],
      ],
      2.2,
      5,
    ),
  ),
  'icons/external': external(GREY),
  'icons/back': chevron(
    12,
    20,
    GREY,
    [
      [10, 2],
      [2, 10],
      [10, 18],
    ],
    2.2,
  ),
  'icons/arrow_right_primary_icon': chevron(
    8,
    14,
    BLUE,
    [
      [1.6, 1.6],
      [6.4, 7],
      [1.6, 12.4],
    ],
    1.9,
  ),
  'icons/smile_icon': smile,
  'icons/clock': clock,
  'icons/token_verified': verified,
  'icons/square_question': picture(41, 38, GREY, rect(1, 1, 39, 36, 8) + questionMark(20.5, 19, 21, 3.2, true)),
  'icons/infinite': infinite,
  'icons/info_icon': info(ANY),
  'icons/info_icon_black': info('#000000'),
  'icons/exclamation': exclamation,
  'icons/clockwise': clockwise,
  'icons/export_key': keyWithArrow,
  'icons/has_notification': news,
  'icons/checked': box(20, BLUE, true),
  'icons/un_checked': box(20, GREY, false),
  'icons/retry': picture(56, 20, BLUE, arcArrow(28, 10.6, 6.4, 1.9, 10, 285, 3.2)),
  'icons/checked-icon': picture(16, 16, BLUE, tick(8, 8, 11, 2)),
  'new-icons/open-link': external(ANY),
  'new-icons/copy': copy,
  'new-icons/arrow-down': chevron(
    12,
    8,
    GREY,
    [
      [1.8, 1.8],
      [6, 6],
      [10.2, 1.8],
    ],
    1.8,
  ),
  'new-icons/wallet': wallet,
  'new-icons/pancake': redrawn(rabbit, 20, 20),
  'icons/fast': speed(GREY),
  'icons/fast_2x': speed(BLUE),
  'icons/qr_code': qrCode('#000000'),
  'icons/qr_code_light': qrCode(ANY),
  'icons/qr_code_scan': scan,
  'new-icons/refresh': picture(15.3, 18, GREY, arcArrow(7.5, 9.6, 5.9, 1.7, 20, 290, 2.9)),
  'new-icons/candle': candles,
  'new-icons/history_order': orders,
  'icons/chevron-left-icon': chevron(
    12,
    20,
    GREY,
    [
      [9.6, 2.4],
      [2.4, 10],
      [9.6, 17.6],
    ],
    2.2,
  ),
  'icons/default_token_icon': coin,
  'icons/checked-checkbox-darkmode': box(24, BLUE, true),
  'icons/unchecked-checkbox-darkmode': box(24, GREY, false),
  'icons/ic_radio': radio(GREY, false),
  'icons/ic_radio_check': radio(BLUE, true),
  'icons/sum_icon': picture(
    16,
    16,
    GREY,
    line(
      [
        [12.4, 4],
        [12.4, 2.4],
        [3.6, 2.4],
        [8.8, 8],
        [3.6, 13.6],
        [12.4, 13.6],
        [12.4, 12],
      ],
      1.6,
    ),
  ),
  'icons/upto_icon': picture(
    14,
    14,
    ANY,
    arrow(
      [
        [7, 12.6],
        [7, 4.4],
      ],
      1.6,
      3,
    ),
    line(
      [
        [3, 1.6],
        [11, 1.6],
      ],
      1.6,
    ),
  ),
  'icons/circle_arrow_down': redrawn(swap, 40, 40),
  'icons/lightning': picture(
    12,
    14,
    ANY,
    poly(
      [
        [7.8, 0.4],
        [1.4, 8],
        [5.4, 8],
        [4, 13.6],
        [10.6, 5.8],
        [6.6, 5.8],
      ],
      0.6,
    ),
  ),
  'icons/add_liquidity': picture(24, 24, BLUE, circle(12, 12, 11) + plus(12, 12, 6, 2.1, true)),
}
