/*
 * Builds ten anniversary pictures as plain data from the shared shape helpers and gathers them in
 * one record, whose keys are the ids that artFor looks up. Each picture is built once, when the
 * module loads, in a square of about 200 units with its middle line at x = 100. Shapes paint in
 * the order they are listed, so later ones cover earlier ones, and moving an argument can change
 * the picture.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  around,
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
  rect,
  rotate,
  star,
} from '@/data/cardArt/shapes'

const WHITE = '#fff'
const PINK = '#F06A92'
const PALE_PINK = '#FFB6CC'
const RED = '#E0405E'
const PETAL_EDGE = '#B52848'
const VIOLET = '#7F6FE0'
const LAVENDER = '#B8AEF2'
const NAVY = '#2F2A6E'
const GOLD = '#FFC83D'
const DARK_GOLD = '#E09A00'
const GREEN = '#4FA36B'

/**
 * The rings cross at about (100, 88) and (100, 160). The right ring is painted second and covers
 * the left at both crossings, so the short arc repaints the left ring from its top at (78, 82)
 * past the upper crossing only, which makes the two look linked. The arc has to keep the centre,
 * radius and pen of the left circle.
 */
const rings = drawing(
  circle(78, 124, 42, flatPen(GOLD, 13)),
  circle(122, 124, 42, flatPen(DARK_GOLD, 13)),
  path('M78 82A42 42 0 0 1 114.4 103', flatPen(GOLD, 13)), // the left ring passes in front here
  // gem, set on the left ring
  polygon('57,56 99,56 78,79', WHITE),
  polygon('67,42 89,42 99,56 57,56', LAVENDER),
  polygon('67,70 89,70 85,80 71,80', GOLD),
  star(32, 62, 10, PINK),
  star(160, 58, 8, VIOLET),
)

const heartlove = drawing(
  heart(100, 98, 80, PINK),
  path('M44 72Q43 46 62 42', pen(WHITE, 9), { opacity: 0.5 }),
  star(150, 50, 10, GOLD),
  star(44, 152, 8, VIOLET),
  circle(162, 150, 5, LAVENDER),
)

const heartpair = drawing(
  heart(78, 112, 52, VIOLET, { rot: -12 }),
  heart(124, 92, 56, PINK, { rot: 10 }),
  group([pen(WHITE, 6), { opacity: 0.45 }], path('M38 102Q35 86 46 82'), path('M89 66Q92 50 105 50')),
  star(160, 150, 9, GOLD),
  star(40, 44, 8, GOLD),
)

/**
 * Petal centres lie 26 from the middle of the bloom and reach 49 out. The red circle of radius 38
 * then hides the inner edges, leaving about 11 units of each petal in view.
 */
const rose = drawing(
  // stem and leaves
  path('M100 112Q95 152 100 192', pen(GREEN, 7)),
  path('M98 176C76 176 63 160 63 138C84 138 98 154 98 176Z', GREEN),
  path('M98 162C100 142 116 130 138 132C134 152 120 162 98 162Z', GREEN),
  // the bloom: outer petals, edged so that they show on the card, and the spiral of the inner ones
  around(100, 76, 5, ellipse(100, 50, 28, 23, pen(PETAL_EDGE, 4), RED)),
  circle(100, 76, 38, RED),
  path('M72 80A28 28 0 0 1 128 76A22 22 0 0 1 85 80A14.5 14.5 0 0 1 114 76A8 8 0 0 1 99 79', pen(PETAL_EDGE, 6)),
  path('M89 40Q98 36 108 39', pen(WHITE, 6), { opacity: 0.35 }),
)

/** Upright, with the middle of its rim at the origin. */
const wineGlass = (drink: string) => [
  path('M-21 0H21C28 34 26 72 0 76C-26 72 -28 34 -21 0Z', WHITE),
  path('M-24.5 28H24.5C25 52 19 73 0 76C-19 73 -25 52 -24.5 28Z', drink),
  path('M-21 0H21C28 34 26 72 0 76C-26 72 -28 34 -21 0Z', pen(NAVY, 5)),
  path('M0 78V126M-19 126H19', pen(NAVY, 6)),
]

/**
 * The 14 and -14 degree turns pivot on the rims, so the feet swing outwards and the bowls lean
 * together.
 */
const cheers = drawing(
  group(place(74, 52, 14), wineGlass(RED)),
  group(place(126, 52, -14), wineGlass(GOLD)),
  heart(100, 28, 14, PINK),
  star(132, 24, 8, GOLD),
  circle(72, 26, 4, VIOLET),
  circle(154, 34, 3, PINK),
)

const loveletter = drawing(
  rect(28, 60, 144, 100, 10, WHITE),
  // flap, folds and seal
  path('M38 60H162Q169 60 171.4 66.5L100 118L28.6 66.5Q31 60 38 60Z', LAVENDER),
  mirrored(line(33, 154, 84, 106, pen(LAVENDER, 4))),
  heart(100, 118, 18, PINK),
  heart(150, 42, 12, PALE_PINK),
  heart(50, 40, 9, VIOLET),
)

const camera = drawing(
  rect(30, 70, 140, 96, 16, '#4B3FA8'),
  polygon('70,70 80,52 120,52 130,70', VIOLET),
  // lens
  circle(100, 118, 34, WHITE),
  circle(100, 118, 26, VIOLET),
  circle(100, 118, 14, NAVY),
  circle(92, 110, 5, WHITE, { opacity: 0.8 }),
  // button and flash
  circle(148, 88, 6, PALE_PINK),
  rect(40, 82, 22, 8, 4, GOLD),
  heart(152, 144, 8, PALE_PINK),
)

/**
 * The shaft is drawn along the x axis from the middle of the bow, then turned 43 degrees. It
 * starts at x = 28, inside the bow's radius of 38, so the bow painted after it hides the joint,
 * and its far end lands near (164, 161).
 */
const key = drawing(
  // shaft and bit
  path('M28 -10H134V34H119V21H108V34H93V10H28Z', DARK_GOLD, place(66, 70, 43)),
  // bow
  circle(66, 70, 38, GOLD),
  circle(66, 70, 19, '#FFF3E4'),
  heart(66, 72, 12, PINK),
  path('M41 58A28 28 0 0 1 68 42', pen(WHITE, 5), { opacity: 0.5 }),
  star(160, 46, 10, VIOLET),
  star(40, 150, 8, PINK),
)

/**
 * The turn given to the group tilts every shape together, so the coordinates stay upright. The
 * notches are exact half circles, since 86 to 114 is twice the radius of 14.
 */
const ticket = group(
  rotate(-8),
  path('M24 60H176V86A14 14 0 0 0 176 114V140H24V114A14 14 0 0 0 24 86Z', PINK),
  line(128, 61, 128, 139, flatPen(WHITE, 3), { strokeDasharray: '6 6' }),
  heart(80, 101, 24, WHITE),
  path('M141 78H161M141 100H153M141 122H161', pen(WHITE, 5), { opacity: 0.85 }), // print on the stub
  star(160, 44, 9, GOLD),
  star(36, 160, 8, VIOLET),
)

const moonstar = drawing(
  path('M112 27A74 74 0 1 0 166 137C140 152 104 146 86 120C66 90 78 44 112 27Z', GOLD),
  group([DARK_GOLD, { opacity: 0.35 }], circle(50, 98, 9), circle(86, 152, 6), circle(60, 132, 5)), // craters
  star(146, 80, 16, VIOLET),
  star(116, 56, 9, PINK),
  star(164, 118, 9, LAVENDER),
  heart(116, 160, 9, PINK),
)

export const anniversaryArt: ArtSet = {
  rings,
  heartlove,
  heartpair,
  rose,
  cheers,
  loveletter,
  camera,
  key,
  ticket,
  moonstar,
}
