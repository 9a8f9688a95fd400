/*
 * Builds ten bright pictures of toys, treats and classroom things and exports them by art id.
 * Parts that repeat or lean are outlined around the origin and then moved and turned into
 * position, while the rest use canvas coordinates directly. Everything is put together once at
 * load, and the order of arguments decides what lies in front. Stars and hearts around the main
 * subject fill the corners.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  circle,
  drawing,
  ellipse,
  flatPen,
  group,
  heart,
  line,
  path,
  pen,
  place,
  polygon,
  rect,
  star,
} from '@/data/cardArt/shapes'

/**
 * Written with six digits, so the highlights, the card's paper and the other parts painted with it
 * can be replaced by recolouring.
 */
const WHITE = '#FFFFFF'
const RED = '#FF6B6B'
const ORANGE = '#FF9A4D'
const YELLOW = '#FFC83D'
const GREEN = '#4DC2A0'
const DARK_GREEN = '#2F8A5F'
const BLUE = '#5B9BF0'
const DARK_BLUE = '#2B5BA8'
const PURPLE = '#B07BE8'
const PINK = '#F58AA5'
const PALE_PINK = '#FFC3D1'
const TAN = '#C98B52'
const BROWN = '#8A5A3C'

/**
 * Leaning turns the knot away from x, so strings have to aim for its turned place. At (55, 66) and
 * -8 degrees the knot ends near (60, 99), and the string in colorballoons starts just inside it,
 * at (58, 96).
 */
const balloon = (x: number, y: number, degrees: number, color: string) =>
  group(
    place(x, y, degrees),
    ellipse(0, 0, 22, 27, color),
    polygon('0,24 6,33 -6,33', color),
    path('M-13 -8Q-11 -18 -2 -20', pen(WHITE, 4), { opacity: 0.55 }),
  )

const colorballoons = drawing(
  path(
    'M58 96Q66 150 100 176M101 82V176M144 98Q134 150 100 176M84 124Q88 154 100 176M118 126Q112 154 100 176',
    pen('#9AA3B2', 2.5),
  ), // strings
  balloon(55, 66, -8, RED),
  balloon(101, 50, 0, YELLOW),
  balloon(147, 68, 8, BLUE),
  balloon(81, 92, -4, GREEN),
  balloon(121, 94, 4, PURPLE),
  star(26, 30, 8, YELLOW),
  star(174, 30, 8, PINK),
)

/**
 * The dots sit 11 units either side of the middle: 26 - 11 = 15 and 26 + 11 = 37. A change of
 * width needs new offsets.
 */
const block = (x: number, y: number, color: string) => [
  rect(x, y, 52, 44, 6, color),
  [15, 37].map(dx => circle(x + dx, y + 20, 6, WHITE, { opacity: 0.5 })),
]

/**
 * Blocks are 52 by 44, so steps of 56 across and 47 down leave narrow gaps. The green one is a
 * plain rectangle because it is only 30 wide. All three rows are centred on x = 100.
 */
const toyblocks = drawing(
  block(29, 128, RED),
  path('M41 159l6 6m0 -6l-6 6', pen(WHITE, 3), { opacity: 0.8 }),
  block(85, 128, BLUE),
  rect(141, 128, 30, 44, 6, GREEN),
  block(46, 81, YELLOW),
  block(102, 81, PURPLE),
  block(74, 34, ORANGE),
  star(34, 54, 8, YELLOW),
  star(164, 44, 8, PINK),
)

/**
 * One window shape is split in two by a line in the body's red, so the line has to keep the body's
 * colour. Its flat ends overlap the window by 2 units above and below.
 */
const toycar = drawing(
  // body
  path(
    'M20 122Q20 102 40 100L56 76Q61 68 72 68H112Q122 68 128 76L146 100Q184 102 184 126V134Q184 144 174 144H30Q20 144 20 134Z',
    RED,
  ),
  path('M20 126H184V134Q184 137 183 139H21Q20 137 20 134Z', DARK_BLUE, { opacity: 0.5 }),
  // windows
  path('M54 100L66 81Q68 78 72 78H111Q115 78 118 82L131 100Z', '#CFE8FF'),
  line(88, 76, 88, 102, flatPen(RED, 4)),
  // wheels and lights
  [58, 144].map(x => [circle(x, 146, 19, '#2B3A67'), circle(x, 146, 8, YELLOW)]),
  circle(172, 117, 6, YELLOW),
  line(26, 116, 33, 116, pen(YELLOW, 5)),
  star(32, 52, 9, YELLOW),
  star(166, 56, 8, PINK),
  heart(96, 44, 11, PALE_PINK),
)

/**
 * Pairs of blade colour and flap colour. The drawing turns each by a further 90 degrees, so four
 * pairs close the circle.
 */
const BLADES = [
  [RED, '#E04A4A'],
  [YELLOW, '#E3A400'],
  [BLUE, DARK_BLUE],
  [GREEN, '#2F8A6F'],
] as const

/**
 * Blades point up from the origin, which is placed on the hub at (100, 80). The white and orange
 * circles follow them to cover the spot where they meet.
 */
const pinwheel = drawing(
  rect(96, 84, 8, 100, 4, BROWN),
  // blades, each with its folded flap
  BLADES.map(([color, shade], i) =>
    group(
      place(100, 80, 90 * i + 20),
      path('M0 0V-62C30 -54 40 -24 26 0Z', color),
      path('M0 0V-62C16 -44 18 -18 0 0Z', shade, { opacity: 0.35 }),
    ),
  ),
  circle(100, 80, 9, WHITE),
  circle(100, 80, 4, ORANGE),
  path('M30 62Q21 72 24 86M170 104Q176 116 166 128', pen(BLUE, 5), { opacity: 0.5 }), // wind
  star(34, 30, 8, YELLOW),
  star(168, 32, 8, PINK),
)

/**
 * The index fans the crayons around the third one. Index 0 gives x = 48, y = 128 + 1.5 × 4 = 134
 * and -12 degrees, and index 2 gives (100, 128) upright. The fan is balanced for five crayons
 * only.
 */
const crayon = (color: string, i: number) =>
  group(
    place(48 + 26 * i, 128 + 1.5 * (i - 2) ** 2, 6 * (i - 2)),
    path('M-9 -66L-3 -90Q0 -95 3 -90L9 -66Z', color),
    rect(-11.5, -68, 23, 90, 4, color),
    // label
    rect(-11.5, -40, 23, 30, 0, '#FFF6E6', { opacity: 0.85 }),
    path('M-7 -30H7M-7 -20H7', pen(color, 3)),
  )

/**
 * In the scribble each t mirrors the curve before it, so the wave goes on from x = 40 to 160 with
 * one control point written.
 */
const crayons = drawing(
  [RED, YELLOW, GREEN, BLUE, PURPLE].map(crayon),
  path('M40 172q10 -12 20 0t20 0t20 0t20 0t20 0t20 0', pen(ORANGE, 6)), // scribble
  star(22, 26, 8, YELLOW),
  heart(176, 24, 12, PINK),
)

/**
 * The brush lies along the x axis, handle to the right and bristles to the left of the origin.
 * Turned by -48 degrees, the handle rises to the right and the bristles point down to the left.
 */
const paintpalette = drawing(
  // board, with a notch for the thumb
  path(
    'M102 34C148 34 180 60 180 94C180 118 164 126 146 124C126 122 116 130 118 144C120 160 110 168 94 168C52 168 22 140 22 102C22 62 58 34 102 34Z',
    TAN,
  ),
  path('M32 116C26 90 38 66 58 54', pen(WHITE, 5), { opacity: 0.25 }),
  // dabs
  circle(54, 96, 12, RED),
  circle(80, 64, 12, YELLOW),
  circle(118, 60, 12, GREEN),
  circle(151, 84, 12, BLUE),
  circle(70, 134, 12, PURPLE),
  circle(110, 102, 12, BROWN),
  // brush
  group(
    place(140, 152, -48),
    path('M0 -5.5L62 -3.5Q68 0 62 3.5L0 5.5Z', DARK_BLUE),
    path('M2 -6C-8 -12 -16 -4 -26 3C-14 10 -4 10 2 6Z', ORANGE),
  ),
  star(172, 34, 9, YELLOW),
  heart(30, 166, 11, PINK),
)

/**
 * The yellow band repeats the ice's lower corners and has to change with them. It is painted after
 * the drip and hides its upper end.
 */
const popsicle = drawing(
  rect(92, 120, 16, 60, 8, TAN),
  // ice, its yellow band and a drip
  path('M62 64A38 38 0 0 1 138 64V122Q138 134 126 134H74Q62 134 62 122Z', PINK),
  path('M114 130H130Q126 136 127 148C128 160 115 160 116 148Q118 136 114 130Z', PALE_PINK),
  path('M62 106Q81 92 100 104T138 106V122Q138 134 126 134H74Q62 134 62 122Z', YELLOW),
  path('M74 72Q73 48 90 40', pen(WHITE, 6), { opacity: 0.55 }),
  circle(119, 56, 5, WHITE, { opacity: 0.7 }),
  circle(84, 117, 4, ORANGE),
  star(34, 44, 8, YELLOW),
  star(166, 46, 9, BLUE),
  heart(162, 156, 12, PALE_PINK),
)

const redapple = drawing(
  path('M100 68Q99 48 109 34', pen(BROWN, 7)),
  path(
    'M100 66C124 44 160 58 160 102C160 138 136 174 110 164Q100 160 90 164C64 174 40 138 40 102C40 58 76 44 100 66Z',
    RED,
  ),
  path('M55 102Q55 80 72 73', pen(WHITE, 6), { opacity: 0.55 }),
  // leaf
  path('M108 48C116 28 136 24 152 31C144 50 124 56 108 48Z', GREEN),
  path('M113 46Q126 37 140 35', pen(DARK_GREEN, 3)),
  heart(100, 115, 20, WHITE),
  heart(100, 114, 14, PALE_PINK),
  star(32, 42, 8, YELLOW),
  star(178, 88, 8, YELLOW),
)

/** A fan with a fringed edge, rising from its origin. */
const PETAL = 'M0 0L-24 -62L-17 -59L-16 -71L-8 -65L-4 -76L1 -67L7 -75L10 -64L18 -70L18 -58L25 -61Z'
/**
 * The base of the fan stays at (100, 116) at any angle or scale, so the petals spread from one
 * point.
 */
const petal = (degrees: number, scale: number, color: string) =>
  path(PETAL, pen(color, 4), color, place(100, 116, degrees, scale))

/**
 * The angles list 0 last so that the middle petal lies over its neighbours. Rows go from large to
 * small, since a larger one painted later would hide those inside it. The calyx covers the point
 * where the petals meet.
 */
const teacherflower = drawing(
  // stem and leaves
  line(100, 120, 100, 184, pen(DARK_GREEN, 7)),
  path('M99 176C80 176 66 166 62 148C82 148 95 158 99 176Z', GREEN),
  path('M101 162C105 144 118 134 138 134C134 152 120 162 101 162Z', DARK_GREEN),
  // three rows of petals, with the shade of each row on the one behind
  [-36, 36, 0].map(degrees => petal(degrees, 1.12, RED)),
  [-40, 40, 0].map(degrees => petal(degrees, 0.87, '#C84545')),
  [-42, 42, 0].map(degrees => petal(degrees, 0.77, RED)),
  [-26, 26, 0].map(degrees => petal(degrees, 0.54, '#C84545')),
  [-30, 30, 0].map(degrees => petal(degrees, 0.44, RED)),
  path('M56 59Q62 52 69 49', pen(WHITE, 5), { opacity: 0.45 }),
  path('M84 106L93 111L100 104L107 111L116 106C116 124 108 132 100 132C92 132 84 124 84 106Z', DARK_GREEN), // calyx
  heart(160, 166, 13, PINK),
  star(28, 30, 8, YELLOW),
  star(172, 30, 8, YELLOW),
)

/**
 * The tape is centred on its own origin, so it turns in place over the card's top right corner.
 */
const thankcard = drawing(
  rect(36, 42, 128, 116, 10, WHITE, { stroke: BLUE, strokeWidth: 5 }),
  heart(100, 86, 22, RED),
  path('M62 122H138M76 138H124', pen(BLUE, 5)), // writing
  // tape
  group(place(152, 44, 14), rect(-18, -11, 36, 22, 5, YELLOW), line(-10, 0, 10, 0, pen(WHITE, 4))),
  star(24, 26, 9, YELLOW),
  star(26, 172, 7, PINK),
  star(174, 172, 8, GREEN),
)

/**
 * A drawing can be looked up only once it is listed here, under its constant's name.
 */
export const kidsteacherArt: ArtSet = {
  colorballoons,
  toyblocks,
  toycar,
  pinwheel,
  crayons,
  paintpalette,
  popsicle,
  redapple,
  teacherflower,
  thankcard,
}
