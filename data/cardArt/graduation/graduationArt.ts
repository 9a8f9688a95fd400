/*
 * Builds ten pictures as trees of SVG shapes, once, when the module loads, and exports them in one
 * record keyed by art id. Small builders make repeated motifs such as flowers, books and pencils.
 * They return a shape, a group or a nested array, and the drawings take these in among single
 * shapes. Arguments are in painting order, so a later shape hides what lies under it. The colours
 * and builders are constants used during loading, so they have to stand above the drawings that
 * use them.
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
  mirrored,
  path,
  pen,
  place,
  polygon,
  pt,
  rect,
  rotate,
  star,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

/**
 * The palette is written with six digits so that recolouring can find it. White painted with this
 * constant may therefore change on a card.
 */
const WHITE = '#FFFFFF'
const CREAM = '#FFF6E6'
const GOLD = '#F2B01E'
const DARK_GOLD = '#C98A0A'
const RED = '#E0505A'
const PINK = '#F58AA5'
const PALE_PINK = '#FFC3D1'
const NAVY = '#2B3A67'
const SLATE = '#4A5C95'
const BLUE = '#5B9BF0'
const WOOD = '#C98B52'
const BROWN = '#8A5A3C'
const DARK_GREEN = '#2F8A5F'
const GREEN = '#6BBF8A'

/**
 * Petals of radius 9 sit 12 from the middle, so neighbours overlap and the flower reaches 21 units
 * out. The centre comes last to cover their inner edges.
 */
const daisy = (x: number, y: number, petal: string, centre: string) => [
  times(6, k => circle(...pt(x, y, 12, 90 + 60 * k), 9, petal)),
  circle(x, y, 7, centre),
]

const blossom = (x: number, y: number, petal: string) => [
  times(5, k => circle(...pt(x, y, 8, 72 * k), 7, petal)),
  circle(x, y, 4, GOLD),
]

/**
 * Outlined around the origin, so that it turns about its own middle before it is moved to x, y.
 */
const loosePetal = (x: number, y: number, degrees: number, fill: string) =>
  path('M0 7C-8 2 -7 -6 -2 -7L0 -4L2 -7C7 -6 8 2 0 7Z', fill, place(x, y, degrees))

/**
 * Always 32 high. The bands are inset by 10 on both sides, so the width has to be well above 20.
 */
const book = (x: number, y: number, width: number, cover: string) => [
  rect(x, y, width, 32, 5, cover),
  rect(x + 10, y + 8, width - 20, 6, 3, CREAM),
  rect(x + 10, y + 20, width - 20, 4, 2, CREAM, { opacity: 0.6 }),
]

/** Point up; `top` is where its body ends and the sharpened wood begins. */
const pencil = (x: number, top: number, degrees: number, fill: string) =>
  group(
    rotate(degrees, x, 110),
    rect(x - 8, top, 16, 74, 0, fill),
    path(`M${x - 8} ${top}l8 -16l8 16Z`, CREAM),
    path(`M${x - 3} ${top - 10}l3 -6l3 6Z`, NAVY),
  )

/**
 * The board must follow the cap: at x = 54 its lower edge is at 80 + 38 × 36/84, about 96, which
 * hides the cap's top corners at 92.
 */
const gradcap = drawing(
  // skull cap and board
  path('M54 92H146V134C146 150 124 158 100 158C76 158 54 150 54 134Z', SLATE),
  polygon('100,44 184,80 100,116 16,80', NAVY),
  // cord, button and tassel
  path('M100 80L168 98V140', pen(GOLD, 5)),
  circle(100, 80, 7, GOLD),
  polygon('160,140 176,140 180,168 156,168', GOLD),
  rect(156, 140, 24, 6, 3, DARK_GOLD),
  star(36, 36, 9, GOLD),
  star(170, 34, 7, PINK),
)

const diploma = drawing(
  // sheet between its rolls
  rect(30, 62, 140, 78, 8, CREAM),
  mirrored(rect(22, 56, 22, 90, 11, WOOD), ellipse(33, 101, 5, 40, DARK_GOLD, { opacity: 0.35 })),
  path('M64 82H136M72 98H128M80 114H120', pen('#9AA3B2', 4)),
  // ribbon and seal
  polygon('92,128 108,128 108,174 100,166 92,174', RED),
  circle(100, 132, 14, RED),
  star(100, 132, 8, GOLD),
  star(160, 36, 9, GOLD),
)

/**
 * The right-hand daisy uses '#fff' and not WHITE, so its petals stay white when the card is
 * recoloured.
 */
const gradbouquet = drawing(
  // stems and paper
  path('M86 110L72 84M100 112V70M114 110L130 84', pen(DARK_GREEN, 5)),
  polygon('62,106 138,106 108,178 92,178', PALE_PINK),
  path('M67 109L100 138L133 109', flatPen(PINK, 5), { strokeLinejoin: 'round' }),
  daisy(72, 78, PINK, GOLD),
  daisy(100, 62, GOLD, '#FF9A4D'),
  daisy(130, 78, '#fff', GOLD),
  mirrored(path('M100 146C72 122 66 154 100 146Q92 162 78 168', pen(RED, 6))), // bow
  star(38, 52, 8, GOLD),
  star(166, 46, 7, PINK),
)

const backpack = drawing(
  // handle and bag
  path('M80 58C80 33 120 33 120 58', pen(NAVY, 8)),
  path('M46 96C46 66 68 52 100 52C132 52 154 66 154 96V160Q154 176 138 176H62Q46 176 46 160Z', BLUE),
  // pocket
  rect(62, 112, 76, 46, 12, '#7FB3F5'),
  mirrored(line(72, 112, 72, 126, flatPen(SLATE, 3))),
  heart(100, 140, 10, PALE_PINK),
  // zip and side straps
  line(72, 80, 128, 80, pen(SLATE, 5)),
  circle(100, 80, 6, GOLD),
  mirrored(rect(36, 104, 14, 38, 7, SLATE)),
  star(168, 40, 9, GOLD),
)

/**
 * Books are 32 high and placed 36 apart, which leaves 4 units between them.
 */
const bookstack = drawing(
  book(34, 134, 132, SLATE),
  book(46, 98, 112, RED),
  book(40, 62, 110, GOLD),
  // sprout
  path('M98 61V38M98 48C84 48 75 41 74 28C88 28 97 35 98 48', pen(DARK_GREEN, 5)),
  path('M98 48C84 48 75 41 74 28C88 28 97 35 98 48Z', GREEN),
  path('M98 42C98 28 108 21 122 22C122 35 112 43 98 42Z', DARK_GREEN),
  star(166, 50, 9, GOLD),
)

const blackboard = drawing(
  mirrored(line(52, 158, 46, 176, pen(BROWN, 6))), // legs
  // frame and board
  rect(22, 36, 156, 110, 10, WOOD),
  rect(32, 46, 136, 90, 4, '#2F6B52'),
  // what is chalked on it
  path('M50 74H108M50 94H88', pen(WHITE, 6), { opacity: 0.9 }),
  heart(134, 86, 16, PINK),
  path('M50 116q20 -12 40 0t40 0', pen(GOLD, 5)),
  // tray and chalk
  rect(30, 146, 140, 12, 4, BROWN),
  rect(118, 140, 26, 8, 4, WHITE),
  rect(150, 142, 14, 7, 3, PALE_PINK),
  star(166, 26, 8, GOLD),
)

/**
 * The twig and blossoms are placed by hand along the branch curve, which passes near (81, 109)
 * where the twig starts. If the branch moves, they have to move too.
 */
const cherryblossom = drawing(
  // branch and twig
  path('M20 160Q96 90 172 50', pen(BROWN, 9)),
  path('M82 110Q86 136 100 156', pen(BROWN, 6)),
  blossom(60, 126, PALE_PINK),
  blossom(88, 104, PINK),
  blossom(118, 82, PALE_PINK),
  blossom(146, 62, PINK),
  blossom(170, 52, PALE_PINK),
  blossom(100, 150, PINK),
  blossom(74, 142, PALE_PINK),
  loosePetal(51, 57, -30, PALE_PINK),
  loosePetal(155, 135, 40, PINK),
)

/**
 * The blue panel repeats the upper's top edge from (30, 90) to (122, 117), so a change to one path
 * belongs in both. The sole starts at 138 and covers the lower ends of both.
 */
const newshoes = drawing(
  // upper and its panel
  path(
    'M24 150C22 128 24 106 30 90Q33 85 38 90C48 101 62 100 70 88Q74 83 79 88C92 102 106 112 122 117C150 120 176 122 176 142V150Z',
    WHITE,
  ),
  path(
    'M23.4 134C23.4 118 25 103 30 90Q33 85 38 90C48 101 62 100 70 88Q74 83 79 88C92 102 106 112 122 117Q128 124 126 134Z',
    BLUE,
  ),
  path('M75 108l9 -10M88 118l8 -11M102 125l6 -11', pen(WHITE, 5)), // laces
  // sole, stripe and toe line
  path('M24 138H176V154Q176 166 164 166H36Q24 166 24 154Z', CREAM),
  line(24, 150, 176, 150, flatPen(RED, 5)),
  path('M132 128Q152 126 168 134', pen(RED, 5)),
  star(46, 50, 9, GOLD),
  star(158, 64, 7, PINK),
  heart(110, 52, 11, PALE_PINK),
)

/**
 * The cup is painted over the pencils' lower ends. Its band is cut to the sloping sides: at y =
 * 126 the left side is at 44 + 26 × 9/68, about 47.5.
 */
const pencilcup = drawing(
  pencil(70, 44, -10, RED),
  pencil(90, 52, -3, GOLD),
  pencil(110, 44, 4, GREEN),
  pencil(130, 52, 11, BLUE),
  // cup
  path('M44 100H156L147 168Q146 178 136 178H64Q54 178 53 168Z', SLATE),
  line(47.5, 126, 152.5, 126, flatPen(GOLD, 6)),
  heart(100, 150, 12, PALE_PINK),
  star(164, 44, 8, GOLD),
  star(36, 60, 7, PINK),
)

const schoolbell = drawing(
  // clapper, bell and lip
  circle(100, 164, 11, BROWN),
  path('M54 138C64 124 58 56 100 56C142 56 136 124 146 138Z', GOLD),
  path('M54 138H146V146Q146 156 136 156H64Q54 156 54 146Z', DARK_GOLD),
  path('M72 126C76 106 76 84 90 74', pen(WHITE, 6), { opacity: 0.55 }),
  rect(92, 26, 16, 34, 8, BROWN), // handle
  // its sound
  mirrored(path('M36 98Q20 119 36 140', pen(GOLD, 5)), path('M23 90Q2 120 23 150', pen(GOLD, 4), { opacity: 0.5 })),
  star(40, 40, 9, PINK),
  star(166, 38, 8, GOLD),
)

/**
 * The shorthand keys are the art ids, so renaming a drawing's constant also changes the id it is
 * found by.
 */
export const graduationArt: ArtSet = {
  gradcap,
  diploma,
  gradbouquet,
  backpack,
  bookstack,
  blackboard,
  cherryblossom,
  newshoes,
  pencilcup,
  schoolbell,
}
