/*
 * Builds twenty pictures and exports them as one set keyed by constant name. Each is a `drawing`
 * whose parts are listed back to front, so a later shape covers the ends and joins of earlier
 * ones, and reordering parts changes the picture. Shapes that occur more than once come from small
 * local builders or from `mirrored`, `around` and `times`. The pictures are built while the module
 * loads, from plain numbers, and nothing changes them afterwards.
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
  pt,
  rect,
  tilted,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

/**
 * Palettes look colours up by these hex codes, so a changed code is left as it is by a palette
 * that has no entry for it.
 */
const CREAM = '#FFF9EC'
const RED = '#D85A30'
const DARK_RED = '#B94A25'
const ROSE = '#E26F6F'
const BROWN = '#712B13'
const TAN = '#C98B56'
const AMBER = '#EBAA3A'
const GREEN = '#4F8B5F'
const DARK_GREEN = '#386B47'
const PALE_BLUE = '#C4E1E4'

/** A wisp that rises from the given point. */
const steam = (x: number, y: number, width: number) => path(`M${x} ${y}q-8 -8 0 -16t0 -16`, pen(TAN, width))

/**
 * The note reaches down to y = 90 and the envelope starts at 74, so its last 16 units are hidden
 * and it seems to stick out.
 */
const pamoney = drawing(
  // banknote, with a won sign
  rect(40, 22, 120, 68, 6, GREEN),
  circle(100, 48, 20, CREAM),
  path('M89 39L94.5 58L100 41L105.5 58L111 39M86 48H114', pen(GREEN, 3)),
  mirrored(rect(50, 32, 16, 9, 2, CREAM)),
  // envelope, flap and seal
  rect(20, 74, 160, 100, 12, RED),
  path('M20 86Q20 74 32 74H168Q180 74 180 86L100 136Z', DARK_RED),
  circle(100, 132, 17, AMBER),
  circle(100, 132, 9, CREAM),
)

/**
 * The look order matters: the bare colour comes after `flatPen` and replaces its 'none' fill,
 * which leaves a filled glass with a rim. The other way round the glass would be empty. The rim is
 * centred on radius 35, so it covers 30 to 40.
 */
const lens = (x: number) => [
  circle(x, 114, 35, flatPen(BROWN, 10), PALE_BLUE),
  path(`M${x - 20} 112Q${x - 18} 96 ${x - 3} 93`, pen(CREAM, 6)),
  circle(x, 79, 4, RED),
]

/**
 * The rims end at x = 93 and 107, and the bridge runs from 88 to 112, so the lenses drawn after it
 * hide its round ends. They are two calls and not a mirrored pair, which keeps both glints on the
 * left.
 */
const paglasses = drawing(
  // arms and bridge
  mirrored(path('M18 108L24 64Q27 50 42 54', pen(BROWN, 9))),
  path('M88 106Q100 94 112 106', pen(BROWN, 10)),
  lens(53),
  lens(147),
)

/**
 * The crook is a half circle of radius 33, from x = 120 back to 54. Its pen of 20 is wider than
 * the shaft of 18, so its round end caps the shaft. The knot comes last and hides the point at
 * 120,108 where loops and tails meet.
 */
const pacane = drawing(
  // shaft, rubber tip and crook
  rect(111, 66, 18, 112, 0, BROWN),
  rect(108, 170, 24, 20, 5, RED),
  path('M120 68V54A33 33 0 0 0 54 54V62', pen(AMBER, 20)),
  path('M60 36Q69 22 86 21', pen(CREAM, 5)),
  // bow
  group(
    RED,
    path('M120 108L92 91Q88 89 88 94V120Q88 125 92 123ZM120 108L148 91Q152 89 152 94V120Q152 125 148 123Z'),
    path('M120 108L94 142L107 146ZM120 108L146 142L133 146Z'),
  ),
  circle(120, 108, 9, DARK_RED),
)

/**
 * The glass must follow the collar: its rim reaches 64 from 86,86 and hides the collar's inner
 * end, which starts only about 40 away.
 */
const pamagnifier = drawing(
  // grip and collar
  line(122, 122, 170, 170, pen(BROWN, 22)),
  line(114, 114, 136, 136, pen(RED, 24)),
  circle(86, 86, 56, flatPen(AMBER, 16), PALE_BLUE),
  heart(88, 93, 28, RED),
  path('M50 72Q57 53 76 48', pen(CREAM, 7)),
)

/**
 * The pleats' feet lie on the curved hem: at x = 58 it is at 176 + 44 × 0.784 × 0.216, about
 * 183.5. Move the hem and they must move too. The jacket half goes one unit past x = 100, so no
 * gap shows between it and its mirror image.
 */
const pahanbok = drawing(
  // skirt and pleats
  path('M68 82H132C154 108 168 144 174 176Q100 198 26 176C32 144 46 108 68 82Z', GREEN),
  mirrored(path('M78 96Q62 136 58 183.4L72 185.3Q72 136 78 96Z', DARK_GREEN)),
  // a short jacket with round sleeves and cuffs
  mirrored(
    path('M101 28H84C56 32 34 52 14 78L28 94C44 98 60 90 68 76L66 92Q84 97 101 97Z', AMBER),
    path('M14 78L28 94Q33 95.2 38 95L20 70.5Z', RED),
  ),
  // the collar crosses, and is tied with one loop and two long tails
  polygon('86,26 114,26 100,52', DARK_RED),
  path('M84 27L100 54M116 27L92 67', pen(CREAM, 8)),
  path('M94 72C104 60 128 58 128 70C128 82 106 80 94 74Z', RED),
  path('M90 72Q80 104 80 138L91 141Q90 106 96 74ZM93 74Q96 104 102 130L112 126Q102 102 98 72Z', RED),
  circle(94, 72, 7, DARK_RED),
)

/**
 * Steam over the rice starts at 54, and over the lower soup bowl at 66. Each wisp climbs 32 and
 * bends left, then right, since `t` reflects the curve before it. The table top at 126 hides the
 * feet of the bowls, which end at 128.
 */
const patable = drawing(
  [44, 64, 138, 158].map(x => steam(x, x < 100 ? 54 : 66, 6)),
  // rice
  path('M29 92C24 80 32 72 39 73C42 61 66 61 69 73C76 72 84 80 79 92Z', CREAM),
  path('M24 90H84C84 108 78 118 68 122V128H40V122C30 118 24 108 24 90Z', GREEN),
  // soup
  path('M116 86H180C180 106 174 118 162 122V128H134V122C122 118 116 106 116 86Z', RED),
  ellipse(148, 86, 30, 8, flatPen(RED, 4), BROWN),
  circle(140, 86, 4, GREEN),
  circle(156, 86, 4, AMBER),
  // side dish
  ellipse(100, 115, 12, 8, ROSE),
  path('M84 118H116Q114 127 108 127H92Q86 127 84 118Z', AMBER),
  // the table, on bowed legs
  rect(14, 126, 172, 16, 8, BROWN),
  mirrored(path('M34 140C24 156 44 166 36 178Q28 178 28 184H46C58 168 42 158 58 140Z', BROWN)),
)

/**
 * The rim is a larger ellipse under the stew, so 11 units of it show at the sides, 10 in front and
 * 6 behind. The tofu pieces turn about their own centres, so they can be moved without a new
 * angle.
 */
const papot = drawing(
  [72, 100, 128].map(x => steam(x, 60, 7)),
  // handles, pot and rim
  mirrored(rect(12, 100, 28, 14, 7, BROWN)),
  path('M28 92H172C172 148 152 178 124 178H76C48 178 28 148 28 92Z', BROWN),
  ellipse(100, 92, 78, 22, '#9A4A24'),
  // stew, with vegetables and tofu
  ellipse(100, 90, 67, 14, RED),
  ellipse(60, 90, 8, 6, GREEN),
  ellipse(106, 95, 7, 5, AMBER),
  ellipse(144, 91, 6, 4.5, GREEN),
  tilted(-10, rect(78, 81, 16, 13, 3, CREAM)),
  tilted(12, rect(116, 80, 16, 12, 3, CREAM)),
  path('M47 124Q53 150 72 162', pen(TAN, 7)),
)

/**
 * Body and band are centred on x = 92, not 100, to leave room for the spout. The band's corners
 * follow the body's outline, 60.7 to either side at y = 128, so a new body shape needs new
 * corners.
 */
const pakettle = drawing(
  path('M56 84C50 18 134 18 128 84', pen(BROWN, 10)), // handle
  // spout, body and band
  path('M144 122C164 120 160 90 176 78L190 82C176 98 184 152 148 160Z', AMBER),
  path('M92 72C138 72 156 110 156 164Q156 178 142 178H42Q28 178 28 164C28 110 46 72 92 72Z', AMBER),
  path('M31.3 128H152.7L154.8 142H29.2Z', RED),
  // lid
  rect(64, 66, 56, 14, 7, BROWN),
  circle(92, 60, 9, BROWN),
  path('M60 96Q51 104 47 116', pen(CREAM, 7)),
)

/** A hanging end with its stripes and fringe, from its top middle. */
const scarfEnd = (x: number, degrees: number, length: number, fill: string) =>
  group(
    place(x, 62, degrees),
    rect(-22, 0, 44, length, 0, fill),
    rect(-22, length - 52, 44, 11, 0, CREAM),
    rect(-22, length - 28, 44, 11, 0, AMBER),
    times(5, i => rect(-22 + 9.5 * i, length - 4, 6, 19, 3, fill)),
  )

/**
 * The roll covers the tops of both ends, which start at y = 62. Angles of -10 and 10 swing them
 * apart, to the right and to the left. Stripes are measured from the lower edge, so they sit
 * equally far above the fringe at lengths 108 and 94. The dots follow a sagging curve: y is 58.2
 * at x = 50 and 71 at x = 100.
 */
const pascarf = drawing(
  ellipse(100, 39, 58, 19, DARK_RED), // the back of the loop
  scarfEnd(116, -10, 108, DARK_RED),
  scarfEnd(82, 10, 94, RED),
  // the roll about the neck
  path('M42 36Q100 64 158 36C172 44 174 64 162 74Q100 106 38 74C26 64 28 44 42 36Z', RED),
  times(5, i => circle(50 + 25 * i, 71 - 3.2 * (i - 2) ** 2, 5, CREAM)),
)

/**
 * Drawn upright about its own origin, so `place` can turn and move it in one step. The insole is 8
 * narrower than the sole on each side at the widest, and the strap bulges to 36, just past the
 * sole's 34.
 */
const slipper = (x: number, degrees: number) =>
  group(
    place(x, 100, degrees),
    // sole and insole
    path(
      'M0 -80C26 -80 34 -56 34 -30C34 0 27 14 28 46C29 70 16 80 0 80C-16 80 -29 70 -28 46C-27 14 -34 0 -34 -30C-34 -56 -26 -80 0 -80Z',
      BROWN,
    ),
    path(
      'M0 -72C20 -72 26 -54 26 -30C26 0 20 14 21 46C22 64 12 72 0 72C-12 72 -22 64 -21 46C-20 14 -26 0 -26 -30C-26 -54 -20 -72 0 -72Z',
      TAN,
    ),
    // strap
    path('M-33 -50Q0 -66 33 -50Q39 -24 33 4Q0 -14 -33 4Q-39 -24 -33 -50Z', RED),
    group(CREAM, circle(-10, -36, 4), circle(10, -36, 4), circle(0, -23, 4)),
  )

/**
 * Opposite angles turn the strap ends outward and bring the heels together.
 */
const paslipper = drawing(slipper(58, -6), slipper(142, 6))

/**
 * Hills and couple stop at y = 150, the lower edge of the sky, so nothing spills onto the mat. The
 * hair arcs have radii of 13.5 and 12.5, half a unit more than the heads, so no skin shows around
 * them.
 */
const paframe = drawing(
  // frame and mat
  rect(26, 26, 148, 148, 10, BROWN),
  rect(40, 40, 120, 120, 0, CREAM),
  // sky, sun and hills
  rect(50, 50, 100, 100, 0, PALE_BLUE),
  circle(132, 68, 11, AMBER),
  path('M50 126Q72 106 100 124Q128 102 150 122V150H50Z', GREEN),
  // the couple
  path('M63 150C63 110 101 110 101 150Z', RED),
  path('M100 150C100 114 136 114 136 150Z', BROWN),
  circle(82, 106, 13, TAN),
  circle(118, 110, 12, TAN),
  group(
    BROWN,
    path('M68.5 106A13.5 13.5 0 0 1 95.5 106Q86 104 82 98Q78 104 68.5 106Z'),
    path('M105.5 109A12.5 12.5 0 0 1 130.5 109Q118 106 112 103Z'),
  ),
  heart(99, 78, 10, RED),
)

/**
 * Twelve circles, 30 degrees apart and 46 from the centre, reach out to 61. The disc of 52 fills
 * the gaps between them and leaves a scalloped edge of 9. It also hides the tops of the tails.
 */
const pabadge = drawing(
  // tails
  polygon('74,120 48,178 70,174 82,192 102,130', GREEN),
  polygon('126,120 152,178 130,174 118,192 98,130', DARK_GREEN),
  // rosette
  around(100, 82, 12, circle(100, 36, 15, RED)),
  circle(100, 82, 52, RED),
  circle(100, 82, 38, CREAM),
  circle(100, 82, 31, AMBER),
  heart(100, 84, 18, RED),
)

/**
 * The turn of 24 degrees brings a loop's inner end to about 96.8,54.6, under the knot, which must
 * therefore come after the bow. The smaller tan ellipses look like the hollows of the loops.
 */
const pagift = drawing(
  // box and lid
  rect(32, 84, 136, 96, 6, GREEN),
  rect(22, 62, 156, 32, 6, DARK_GREEN),
  // ribbon and bow
  rect(89, 62, 22, 118, 0, AMBER),
  mirrored(tilted(24, ellipse(73, 44, 26, 15, AMBER)), tilted(24, ellipse(79, 47, 13, 4.5, TAN))),
  circle(100, 56, 10, RED),
  mirrored(heart(60, 126, 12, CREAM), heart(60, 156, 7, CREAM)),
)

/**
 * The ridges run from 69.5 to 130.5, which leaves 9.5 at each side of the cap. The capsule's lower
 * half ends in an arc of radius 9, the same as the rounding of the rect below it, so the edges
 * coincide.
 */
const pabottle = drawing(
  rect(54, 64, 92, 114, 18, RED),
  // cap and ridges
  rect(60, 30, 80, 38, 9, GREEN),
  times(5, i => rect(69.5 + 14 * i, 38, 5, 22, 2.5, DARK_GREEN)),
  // label and shine
  rect(64, 100, 72, 58, 8, CREAM),
  heart(100, 130, 20, RED),
  rect(66, 76, 8, 16, 4, CREAM, { opacity: 0.6 }),
  // a capsule and a tablet, which tell it from a jar of jam
  group(place(164, 160, 30), rect(-9, -20, 18, 40, 9, AMBER), path('M-9 0V11a9 9 0 0 0 18 0V0Z', GREEN)),
  circle(36, 167, 11, AMBER),
  line(31, 172, 41, 162, pen(CREAM, 3)),
)

/**
 * The band's lower edge lies one unit below the crown's and so covers it. The petals are plain
 * circles, not the shared `flower`, so a palette can recolour them.
 */
const pahat = drawing(
  // brim
  ellipse(100, 122, 88, 30, TAN),
  path('M30 126Q100 160 170 126', pen(DARK_RED, 4)),
  // crown and band
  path('M52 114C52 70 68 52 100 52C132 52 148 70 148 114Q100 138 52 114Z', AMBER),
  path('M53.5 94Q100 114 146.5 94Q148 104 148 115Q100 139 52 115Q52 104 53.5 94Z', RED),
  path('M69 80Q76 65 94 63', pen(CREAM, 6)),
  // flower
  around(126, 108, 5, circle(126, 99, 7, CREAM)),
  circle(126, 108, 6, AMBER),
)

/**
 * The speaker bars take their brown from the group. Recolouring replaces it there, and a group
 * never counts as a small detail, so the bars change together.
 */
const paradio = drawing(
  // antenna and handle
  line(150, 58, 176, 18, pen(BROWN, 6)),
  circle(176, 18, 6, AMBER),
  path('M48 58V42Q48 32 58 32H112Q122 32 122 42V58', flatPen(BROWN, 8)),
  rect(22, 56, 156, 116, 16, RED),
  // speaker
  circle(70, 114, 38, CREAM),
  group(
    BROWN,
    rect(52, 89.5, 36, 7, 3.5),
    rect(42, 103.5, 56, 7, 3.5),
    rect(42, 117.5, 56, 7, 3.5),
    rect(52, 131.5, 36, 7, 3.5),
  ),
  // tuning window and knobs
  rect(116, 76, 52, 22, 5, CREAM),
  rect(134, 80, 5, 14, 2, RED),
  circle(128, 124, 12, AMBER),
  circle(156, 124, 12, BROWN),
  rect(116, 148, 52, 7, 3.5, DARK_RED),
)

/**
 * Leaves and veins end below y = 100, and the rim, drawn later from 104, hides the leaf roots.
 * Veins use the other green of the leaf they lie on, or they would vanish.
 */
const paplant = drawing(
  // leaves
  path('M96 110C56 108 30 86 24 48C62 50 90 74 96 110Z', DARK_GREEN),
  path('M104 110C144 108 170 86 176 48C138 50 110 74 104 110Z', GREEN),
  path('M100 112C72 82 78 46 100 20C122 46 128 82 100 112Z', GREEN),
  path('M100 104V48M114 102Q128 80 152 66', pen(DARK_GREEN, 4)),
  path('M86 102Q72 80 48 66', pen(GREEN, 4)),
  // pot
  polygon('54,118 146,118 134,182 66,182', RED),
  rect(46, 104, 108, 20, 8, DARK_RED),
  heart(100, 152, 15, CREAM),
)

/** The part of the fan between two directions, out to a radius. */
const fanWedge = (from: number, to: number, radius: number) =>
  `M100 146L${pt(100, 146, radius, from).join(' ')}A${radius} ${radius} 0 0 1 ${pt(100, 146, radius, to).join(' ')}Z`

/**
 * Six wedges of 20 degrees run from -60 to 60, red first and then in turn. The cream wedge covers
 * them up to radius 46, where five ribs continue the folds at -40, -20, 0, 20 and 40. The outline
 * has no fill, so it can lie on top.
 */
const pafan = drawing(
  // pleats, and the ribs that show below them
  times(6, i => path(fanWedge(-60 + 20 * i, -40 + 20 * i, 102), i % 2 ? AMBER : RED)),
  path(fanWedge(-60, 60, 46), CREAM),
  times(5, i => line(100, 146, ...pt(100, 146, 46, -40 + 20 * i), flatPen(BROWN, 3))),
  path(fanWedge(-60, 60, 102), pen(BROWN, 6)),
  // handle and pivot
  polygon('93,146 107,146 115,168 85,168', BROWN),
  circle(100, 144, 9, CREAM),
  circle(100, 144, 4, BROWN),
)

/**
 * The divider has the colour of the box, so it looks like part of its wall. Rice ball and seaweed
 * both end at y = 136.
 */
const pabento = drawing(
  // box and divider
  rect(20, 40, 160, 124, 18, RED),
  rect(32, 52, 136, 100, 10, '#7A3A1A'),
  rect(98, 52, 7, 100, 0, RED),
  // rice ball
  path('M56 78Q65 62 74 78L92 118Q99 136 80 136H50Q31 136 38 118Z', CREAM),
  rect(53, 110, 24, 26, 3, DARK_GREEN),
  // rolled omelette
  rect(112, 62, 50, 30, 10, AMBER),
  group('#E08A1E', rect(125, 68, 5, 18, 2.5), rect(144, 68, 5, 18, 2.5)),
  // broccoli and a tomato
  rect(126, 122, 10, 22, 3, DARK_GREEN),
  group(GREEN, circle(120, 118, 10), circle(131, 110, 11), circle(142, 118, 10), circle(131, 121, 8)),
  circle(153, 137, 9, ROSE),
)

/**
 * The toe cap repeats the last curve of the upper, from 152,98 to 184,132, so the two must be
 * changed together. The sole starts 4 units above their lower edge and hides it.
 */
const pashoes = drawing(
  // upper and toe cap
  path(
    'M18 132C14 110 18 88 24 70Q27 64 33 70C42 82 62 80 70 58Q73 50 82 54C98 76 122 92 152 98C174 102 184 114 184 132Z',
    RED,
  ),
  path('M152 98C174 102 184 114 184 132H134C134 116 140 104 152 98Z', AMBER),
  // laces
  path('M78 82L90 70M92 94L103 81M108 103L118 90', pen(CREAM, 6)),
  // sole
  path('M15 128H187V138Q187 152 173 152H29Q15 152 15 138Z', BROWN),
  rect(30, 135, 142, 5, 2.5, TAN),
)

/**
 * Each constant's name is also its key, so renaming one changes the key by which it is found.
 */
export const parentsMoreArt: ArtSet = {
  pamoney,
  paglasses,
  pacane,
  pamagnifier,
  pahanbok,
  patable,
  papot,
  pakettle,
  pascarf,
  paslipper,
  paframe,
  pabadge,
  pagift,
  pabottle,
  pahat,
  paradio,
  paplant,
  pafan,
  pabento,
  pashoes,
}
