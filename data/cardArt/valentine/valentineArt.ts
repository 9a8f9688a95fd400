/*
 * Builds ten sweets, gifts and love tokens at load time and exports them as one record keyed by
 * constant name. Recurring parts such as bows, pralines, wrapped sweets and macarons come from
 * local functions. Several of these are drawn around the origin and then moved, turned or scaled
 * by place, while the rest of a picture uses absolute canvas coordinates. Shapes are painted in
 * the order they are listed, so fillings follow their container and covers follow what they hide.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  circle,
  drawing,
  ellipse,
  group,
  heart,
  line,
  mirrored,
  path,
  pen,
  place,
  polygon,
  rect,
  rotate,
  star,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

const WHITE = '#FFFFFF'
const GOLD = '#F2B01E'
const PINK = '#F58AA5'
const DEEP_PINK = '#E0457B'
const PALE_PINK = '#FFC3D1'
const BLUSH = '#FFE3EB'
const CHOCOLATE = '#7A4A2B'
const MILK_CHOCOLATE = '#A8704A'
const BLUE = '#8FB8F0'
const MINT = '#A8E6CF'
const LAVENDER = '#C9B3F0'
const GREEN = '#6BBF8A'
const DARK_GREEN = '#2F8A5F'

/** Two gold loops, 68 wide, standing on the middle of the canvas at a height. */
const bow = (y: number, scale: number) =>
  mirrored(
    path(
      'M1 0C-4 -20 -22 -31 -31 -23C-40 -13 -28 3 1 2ZM-8 -4C-20 -4 -28 -11 -25 -16C-21 -20 -12 -13 -8 -4Z',
      GOLD,
      place(100, y, 0, scale),
      { fillRule: 'evenodd' },
    ),
  )

/** Squares with a heart and rounds with a smile, by turns. */
function praline(i: number) {
  // Turns the index into a cell of a grid with three columns: 4 gives column 1 and row 1, so the
  // centre is 100,133. Being even, 4 is a square with a heart; odd numbers get a corner radius of
  // 14, half the side, which makes them round. The left column, where i % 3 is 0, is the milk
  // chocolate one.
  const [x, y] = [62 + 38 * (i % 3), 99 + 34 * Math.floor(i / 3)]
  return [
    rect(x - 14, y - 14, 28, 28, i % 2 ? 14 : 8, i % 3 ? CHOCOLATE : MILK_CHOCOLATE),
    i % 2 ? path(`M${x - 8} ${y - 2}q8 10 16 0`, pen(WHITE, 3)) : heart(x, y + 1, 7, PALE_PINK),
  ]
}

/**
 * The tray has room for two rows of three, so six is the limit for praline without changing its
 * spacing. The lid comes after the box and overlaps its top edge, with the bow and its knot over
 * the ribbon.
 */
const chocobox = drawing(
  // box and tray
  rect(28, 64, 144, 104, 14, DEEP_PINK),
  rect(38, 74, 124, 84, 8, '#5A3219'),
  times(6, praline),
  // raised lid
  path('M30 70Q22 70 25 63L35 43Q38 38 44 38H156Q162 38 165 43L175 63Q178 70 170 70Z', PINK),
  rect(93, 37, 14, 33, 0, GOLD),
  bow(37, 0.75),
  circle(100, 37, 5, GOLD),
  star(26, 26, 8, GOLD),
  star(174, 26, 8, PINK),
)

/**
 * The nine squares are 28 by 30 at steps of 34 and 36, which leaves grooves of 6 both ways. The
 * foil is painted over them in the same tilted group, so its torn edge cuts across the top row.
 * The tag is drawn around 0,0 and placed as a whole.
 */
const chocobar = drawing(
  group(
    rotate(-14),
    rect(44, 46, 112, 116, 10, CHOCOLATE),
    times(9, i => rect(52 + 34 * (i % 3), 54 + 36 * Math.floor(i / 3), 28, 30, 5, MILK_CHOCOLATE)),
    // torn foil
    path('M43 55Q43 45 53 45H147Q157 45 157 55V72L138 90L119 72L100 90L81 72L62 90L43 72Z', WHITE),
  ),
  // tag
  group(
    place(158, 152, 18),
    path('M-26 0Q-18 -13 -8 -13H17Q22 -13 22 -8V8Q22 13 17 13H-8Q-18 13 -26 0Z', PINK),
    circle(-16, 0, 2.5, CHOCOLATE),
    heart(5, 0, 9, WHITE),
  ),
  star(28, 38, 8, GOLD),
  heart(172, 36, 12, PALE_PINK),
)

/**
 * Drawn around 0,0, so that place can turn the sweet about its own middle. The wrapper ends start
 * at 7, inside the circle of radius 10, and reach 17, which makes the sweet 34 wide. The colour is
 * set once on the group for both shapes.
 */
const wrappedSweet = (x: number, y: number, degrees: number, color: string) =>
  group([color, place(x, y, degrees)], circle(0, 0, 10), path('M-7 0L-17 -6V6ZM7 0L17 -6V6Z'))

/**
 * The jar is opaque white, so the sweets have to come after it to be seen.
 */
const candyjar = drawing(
  // jar, shine and lid
  rect(70, 42, 60, 14, 0, PALE_PINK),
  path('M62 54H138Q154 54 154 70V144Q154 176 122 176H78Q46 176 46 144V70Q46 54 62 54Z', WHITE, {
    stroke: PALE_PINK,
    strokeWidth: 4,
  }),
  line(56, 70, 56, 150, pen(BLUSH, 6)),
  rect(62, 24, 76, 22, 8, GOLD),
  // sweets, from the bottom
  wrappedSweet(81, 156, 12, PINK),
  wrappedSweet(119, 156, -14, BLUE),
  wrappedSweet(90, 133, -10, GOLD),
  wrappedSweet(128, 131, 20, MINT),
  wrappedSweet(78, 110, 18, PINK),
  wrappedSweet(117, 108, -8, LAVENDER),
  wrappedSweet(126, 85, 22, GOLD),
  wrappedSweet(87, 86, -18, DEEP_PINK),
  heart(170, 40, 12, PINK),
  star(28, 56, 8, GOLD),
)

const heartcookie = drawing(
  // biscuit and icing
  heart(100, 104, 76, '#E3A56B'),
  heart(100, 102, 62, PALE_PINK),
  // face; a white smile would be lost on the icing
  mirrored(
    path('M66 74Q76 63 86 74', pen(WHITE, 5)),
    circle(79, 88, 5, DEEP_PINK),
    circle(69, 101, 6, PINK, { opacity: 0.3 }),
  ),
  path('M87 103Q100 118 113 103', pen(DEEP_PINK, 5)),
  // sprinkles
  circle(100, 137, 4, GOLD),
  circle(87, 125, 3.5, GREEN),
  circle(113, 125, 3.5, BLUE),
  star(26, 30, 9, GOLD),
  star(174, 30, 8, PINK),
)

const ROSE_RED = '#B8305F'

/**
 * The bloom is layered from the back: the furled cup, its dark opening and the swirl, then the
 * right petal, and the left petal across it. The sepals go last, over the foot of the petals and
 * the top of the stem.
 */
const singlerose = drawing(
  // stem and leaves
  path('M100 106C96 132 104 156 100 182', pen(DARK_GREEN, 7)),
  path('M100 168C78 172 60 158 56 134C80 130 97 146 100 168Z', GREEN),
  path('M100 150C103 126 120 112 143 114C141 138 124 153 100 150Z', DARK_GREEN),
  // the furled heart of the bloom, the two petals wrapped around it, and sepals
  path('M68 40C68 16 132 16 132 40L124 84H76Z', DEEP_PINK),
  ellipse(100, 38, 26, 12, ROSE_RED),
  path('M100 38c8 -3 12 3 2 5c-20 2 -22 -10 -2 -11c10 0 16 2 18 6', pen(PALE_PINK, 3)),
  path('M146 44C120 44 88 66 84 108C116 120 140 98 138 70Q138 54 146 44Z', ROSE_RED),
  path('M54 44C84 44 116 70 120 106C90 122 60 102 62 70Q62 54 54 44Z', DEEP_PINK),
  path('M72 64Q70 86 82 97', pen(WHITE, 5), { opacity: 0.5 }),
  path('M100 120Q80 120 72 106Q88 106 100 110Q112 106 128 106Q120 120 100 120Z', DARK_GREEN),
  heart(156, 164, 13, PINK),
  heart(44, 112, 11, PALE_PINK),
  star(166, 38, 8, GOLD),
)

/**
 * The third line of writing stops at x = 102 to leave room for the heart. The pin is outside the
 * group, so the paper's tilt does not move it.
 */
const lovenote = drawing(
  group(
    rotate(-8),
    // paper, header and writing
    rect(44, 44, 112, 116, 8, WHITE),
    path('M44 66V52Q44 44 52 44H148Q156 44 156 52V66Z', PALE_PINK),
    path('M62 86H138M62 104H138M62 122H102', pen(PINK, 5), { opacity: 0.45 }),
    heart(128, 136, 14, DEEP_PINK),
  ),
  circle(96, 46, 10, GOLD), // pin
  star(24, 34, 8, GOLD),
  heart(172, 36, 13, PINK),
  heart(28, 168, 11, PALE_PINK),
)

const heartgift = drawing(
  // box and lid
  rect(40, 84, 120, 84, 10, PINK),
  rect(32, 64, 136, 30, 10, DEEP_PINK),
  // ribbon
  rect(90, 64, 20, 104, 0, GOLD),
  bow(62, 1),
  heart(65, 122, 10, WHITE, { opacity: 0.8 }),
  heart(135, 142, 10, WHITE, { opacity: 0.8 }),
  star(32, 38, 8, GOLD),
  star(168, 38, 9, PINK),
)

/**
 * The arrow lies along y = 0 and is turned about 100,102, the point the heart is placed on too, so
 * the shaft keeps passing through the heart at other angles. The shaft ends at 84, under the head
 * that begins at 80.
 */
const cupidarrow = drawing(
  heart(100, 102, 62, DEEP_PINK),
  path('M55 80Q55 62 69 58', pen(WHITE, 6), { opacity: 0.5 }),
  // the arrow, drawn pointing right
  group(
    place(100, 102, -40),
    line(-90, 0, 84, 0, pen(CHOCOLATE, 6)),
    polygon('80,-11 102,0 80,11', '#B8A9B0'),
    path('M-96 -11L-85 0L-96 11M-83 -11L-72 0L-83 11', pen(PINK, 5)),
  ),
  star(30, 36, 9, GOLD),
  heart(162, 160, 12, PALE_PINK),
)

/**
 * The shells stop at y = 2 and y = 10. The filling covers 1 to 11 and is painted after them, so it
 * overlaps both by 1 and no gap shows.
 */
const macaron = (x: number, y: number, color: string) =>
  group(
    place(x, y),
    path('M-33 10H33Q37 10 36 15C33 33 -33 33 -36 15Q-37 10 -33 10Z', color),
    path('M-33 2H33Q37 2 36 -3C33 -26 -33 -26 -36 -3Q-37 2 -33 2Z', color),
    rect(-35, 1, 70, 10, 5, '#FFF6E6'),
    path('M-24 -7Q-16 -14 -2 -14', pen(WHITE, 4), { opacity: 0.55 }),
  )

/**
 * The upper macaron comes last, so that it rests on the other two: its underside is at about y =
 * 106.5, and their tops are at about 107.75 and 103.75.
 */
const macarons = drawing(
  macaron(62, 128, PINK),
  macaron(137, 124, MINT),
  macaron(97, 78, LAVENDER),
  heart(164, 52, 13, DEEP_PINK),
  star(34, 48, 8, GOLD),
  star(166, 170, 7, PINK),
)

/**
 * The coat is traced about 1 outside the berry, for example 51 against 52 at the left, so no pink
 * edge shows beside the chocolate. The seeds sit at y = 128 and lower, on the part left bare.
 */
const berrychoco = drawing(
  path('M100 68C120 54 150 64 148 98C146 130 118 168 100 170C82 168 54 130 52 98C50 64 80 54 100 68Z', DEEP_PINK),
  // dripping coat
  path(
    'M100 67C120 53 151 63 149 98Q147 109 138 107Q131 104 127 108C122 117 110 116 107 108Q102 101 96 108C94 123 77 123 75 109Q72 102 65 106Q53 111 51 98C49 63 80 53 100 67Z',
    CHOCOLATE,
  ),
  path('M62 92Q62 80 70 75', pen(MILK_CHOCOLATE, 4)),
  // calyx
  mirrored(path('M100 65C92 53 80 51 70 57C78 68 90 69 100 65Z', pen(DARK_GREEN, 6), DARK_GREEN)),
  line(100, 66, 100, 42, pen(DARK_GREEN, 6)),
  // seeds
  group(BLUSH, circle(80, 132, 3.5), circle(102, 128, 3.5), circle(123, 128, 3.5), circle(100, 150, 3.5)),
  heart(164, 48, 12, PINK),
  star(36, 46, 8, GOLD),
)

export const valentineArt: ArtSet = {
  chocobox,
  chocobar,
  candyjar,
  heartcookie,
  singlerose,
  lovenote,
  heartgift,
  cupidarrow,
  macarons,
  berrychoco,
}
