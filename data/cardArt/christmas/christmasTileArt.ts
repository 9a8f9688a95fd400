/*
 * Builds a set of Christmas pictures from flat shapes, all laid out on a square of about 200 units
 * centred near (100, 100). Each picture is a constant evaluated once at module load by nesting
 * shape helpers, and the last statement collects them into one exported record. Order inside a
 * picture is paint order, so later shapes cover earlier ones and many joins rely on that overlap.
 * Small local helpers return parts, either as a group placed at its own origin or as a plain array
 * in picture coordinates, and the pictures share one palette.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  around,
  ballBand,
  circle,
  drawing,
  ellipse,
  flatPen,
  group,
  line,
  mirrored,
  path,
  pen,
  place,
  polygon,
  pt,
  rect,
  rotate,
  sparkle,
  star,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

const WHITE = '#FFFFFF'
const CREAM = '#FBF5DC'
const BEIGE = '#EBD9C0'
const GREEN = '#2E7460'
const DARK_GREEN = '#245A4A'
const PINK = '#F093A9'
const TAN = '#CE9A5B'
const INDIGO = '#3F3573'

/**
 * The stem starts at y 126, inside the bowl that reaches down to 130, and runs to 178 behind a
 * foot that starts at 174. Without these overlaps hairline gaps could show.
 */
const wineglass = drawing(
  path('M68 22H132C146 72 146 124 100 130C54 124 54 72 68 22Z', CREAM),
  path('M67 64H133C135 96 127 118 100 122C73 118 65 96 67 64Z', '#E8304A'),
  path('M77 76Q77 96 86 105', pen(CREAM, 4), { opacity: 0.6 }),
  // stem and foot
  rect(95, 126, 10, 52, 0, CREAM),
  rect(66, 174, 68, 9, 4.5, CREAM),
)

const santahat = drawing(
  path('M48 142Q70 84 100 42Q130 84 152 142Z', GREEN),
  path('M100 42Q130 84 152 142H112Q112 90 100 42Z', DARK_GREEN, { opacity: 0.5 }),
  // brim and pompom
  rect(38, 138, 124, 30, 15, CREAM),
  circle(100, 40, 17, CREAM),
)

/** Cut with straight edges and split along its length, pointing away from the berries. */
const splitLeaf = (degrees: number) =>
  group(
    place(100, 116, degrees),
    polygon('0,0 -26,-30 -17,-40 -26,-58 -13,-62 -14,-78 -6,-78 0,-94 1,-60 1,0', GREEN),
    polygon('0,0 26,-30 17,-40 26,-58 13,-62 14,-78 6,-78 0,-94', CREAM),
  )

const berry = (x: number, y: number) => [circle(x, y, 15, '#A50A2A'), circle(x - 5, y - 5, 4, WHITE, { opacity: 0.85 })]

/**
 * The berries come last because they hide the point (100, 116) where the three leaves meet. map
 * also passes an index, which splitLeaf ignores; a second parameter added there would silently
 * receive it.
 */
const hollyleaf = drawing([0, 120, 240].map(splitLeaf), berry(86, 125), berry(114, 125), berry(100, 102))

const crystal = drawing(
  around(100, 100, 6, [
    line(100, 86, 100, 20, pen(CREAM, 6)),
    path('M83 29L100 46L117 29M87 55L100 68L113 55', pen(CREAM, 5)),
  ]),
  circle(100, 100, 14, flatPen(CREAM, 6)),
)

/**
 * Centre x, centre y and radius. The const assertion makes this a tuple of exactly three numbers,
 * which TypeScript needs before it accepts the spread into positional arguments.
 */
const BALL = [100, 116, 62] as const

const bauble = (ball: string, cap: string) => [
  circle(100, 30, 8, flatPen(cap, 4)),
  rect(88, 36, 24, 22, 3, cap),
  circle(...BALL, ball),
]

/**
 * The cream band lies inside the pink one and leaves 12 units of pink above and below (86 to 98,
 * 128 to 140). The dots sit on its middle line, y 113, at x 60, 80, 100, 120 and 140.
 */
const baublestripe = drawing(
  bauble(GREEN, CREAM),
  ballBand(...BALL, 86, 140, PINK),
  ballBand(...BALL, 98, 128, CREAM),
  times(5, i => circle(60 + 20 * i, 113, 6, INDIGO)),
)

const baublestar = drawing(
  bauble(INDIGO, TAN),
  ballBand(...BALL, 88, 142, PINK),
  ballBand(...BALL, 98, 132, CREAM),
  times(3, i => star(66 + 34 * i, 116, 12, INDIGO)),
)

/**
 * One blade of an eighth of a turn: the arc of radius 54 runs from straight up to 45 degrees,
 * where 100 + 54 × sin 45° gives 138.2. The returning curve is the first one turned by 45 degrees,
 * so eight copies meet without gaps. Another blade count needs new numbers here.
 */
const SWIRL = 'M100 100Q80 72 100 46A54 54 0 0 1 138.2 61.8Q105.7 66.1 100 100Z'

/**
 * The count of blades must stay even, or two of the same colour would meet where the circle
 * closes. The wrapper tips reach x 48, under the disc whose edge is at 38.
 */
const peppermint = group(
  rotate(-30),
  mirrored(polygon('48,100 8,72 16,91 8,100 16,109 8,128', CREAM)), // wrapper
  circle(100, 100, 62, CREAM),
  around(100, 100, 8, i => path(SWIRL, i % 2 ? GREEN : PINK)),
  circle(100, 100, 9, CREAM),
)

/**
 * The A holds its counter as a second subpath, which the even-odd rule cuts out whichever way it
 * winds. The S is a thick open stroke, not a filled outline.
 */
const xmastext = drawing(
  path('M10 70H24L31 88L38 70H52L39 101L53 134H39L31 114L23 134H9L23 101Z', PINK),
  path('M57 134V70H70L79 98L88 70H101V134H89V100L83 120H75L69 100V134Z', TAN),
  path('M106 133L119 71H135L148 133H136L134 122H120L118 133ZM123.5 109H130.5L127 92Z', pen(CREAM, 2.5), GREEN, {
    fillRule: 'evenodd',
  }),
  path('M184 86C182 71 158 71 158 87C158 104 185 97 185 116C185 133 159 133 157 117', flatPen(CREAM, 12)),
)

const poinsettia = drawing(
  // leaves, then two rounds of petals
  around(100, 100, 8, polygon('100,100 86,44 100,14 114,44', GREEN, rotate(22.5))),
  around(100, 100, 4, polygon('100,100 80,66 100,24 120,66', CREAM, rotate(45))),
  around(100, 100, 4, polygon('100,100 78,62 100,16 122,62', PINK)),
  circle(100, 100, 15, TAN),
  circle(100, 100, 6, CREAM),
)

const giftribbon = drawing(
  rect(26, 26, 148, 148, 12, GREEN),
  path('M100 26V174M26 100H174', flatPen(CREAM, 16)),
  // rosette
  around(100, 100, 8, [ellipse(100, 72, 12, 26, CREAM), ellipse(100, 69, 5, 16, GREEN)]),
  circle(100, 100, 12, CREAM),
  circle(100, 100, 5, GREEN),
)

const xmascupcake = drawing(
  // wrapper and pleats
  polygon('54,112 146,112 132,178 68,178', GREEN),
  path('M78 116L84 178M100 116V178M122 116L116 178', flatPen(DARK_GREEN, 5)),
  // frosting
  path(
    'M48 108C48 92 54 86 64 83C62 70 70 64 80 63C84 48 116 48 120 63C130 64 138 70 136 83C146 86 152 92 152 108Z',
    CREAM,
  ),
  times(5, i => circle(58.4 + 20.8 * i, 108, 11, CREAM)),
  path('M72 88Q102 98 128 84M86 69Q100 74 114 68', pen(BEIGE, 4)),
  // cherry
  circle(100, 44, 15, PINK),
  circle(95, 39, 4, WHITE, { opacity: 0.8 }),
)

/**
 * Stroked twice below, so both colours follow exactly the same line. The green is one unit wider
 * than the cream to cover its edges, and the 17-unit gaps between dashes let the cream show as
 * stripes.
 */
const CANE = 'M60 168V74A40 40 0 0 1 140 74V80'

const candytile = drawing(
  path(CANE, pen(CREAM, 36)),
  path(CANE, flatPen(GREEN, 37), { strokeDasharray: '17 17', strokeDashoffset: -2 }),
)

const treetile = drawing(
  rect(90, 166, 20, 24, 0, TAN),
  // tiers, from the bottom
  polygon('100,98 176,170 24,170', GREEN),
  polygon('100,68 162,136 38,136', DARK_GREEN),
  polygon('100,40 148,96 52,96', GREEN),
  star(100, 36, 18, TAN),
  // baubles
  circle(88, 82, 5, PINK),
  circle(118, 118, 6, CREAM),
  circle(70, 153, 6, PINK),
  circle(132, 154, 5, TAN),
)

/**
 * The toe and heel patches repeat the arcs of the outline (radius 27 and 30), so a change to the
 * boot's shape has to be made in both paths.
 */
const stockingtile = drawing(
  path('M84 48H146V146A30 30 0 0 1 116 176H68A27 27 0 0 1 68 122H84Z', GREEN),
  // toe and heel
  path('M68 176A27 27 0 0 1 68 122ZM146 144V146A30 30 0 0 1 116 176H114A32 32 0 0 1 146 144Z', PINK),
  // cuff
  rect(77, 24, 76, 32, 12, CREAM),
  times(3, i => circle(95 + 20 * i, 40, 5, GREEN)),
)

const reindeerface = drawing(
  mirrored(
    path('M78 74L60 40V14M68 54L36 44L30 26M61 38L80 20', pen(TAN, 10)), // antler
    polygon('66,78 16,76 36,104 58,106', BEIGE), // ear
    polygon('54,86 31,84 41,97', TAN),
  ),
  polygon('66,70 134,70 152,122 118,184 82,184 48,122', BEIGE),
  mirrored(circle(78, 114, 8, DARK_GREEN)),
  ellipse(100, 162, 18, 12, GREEN),
)

/**
 * The turn is 31.5 - 10.5 × i, giving 31.5 for the first pennant, 0 for the fourth and -31.5 for
 * the last. Pennant tops lie at y 100, which is 130 below the pivot at y -30 and equals the
 * string's radius. Adding a pennant means changing 31.5 to keep the row centred.
 */
const garland = drawing(
  // the string is an arc about a point above the canvas, from which the pennants fan out
  [GREEN, CREAM, PINK, TAN, INDIGO, CREAM, GREEN].map((fill, i) =>
    polygon('88,100 112,100 100,150', fill, rotate(31.5 - 10.5 * i, 100, -30)),
  ),
  path(`M${pt(100, -30, 130, 221).join(' ')}A130 130 0 0 0 ${pt(100, -30, 130, 139).join(' ')}`, pen(CREAM, 5)),
)

const bulb = (x: number, y: number, fill: string) =>
  group(
    place(x, y),
    path('M-8 15H8C28 34 22 62 0 78C-22 62 -28 34 -8 15Z', fill),
    rect(-9, 0, 18, 17, 3, GREEN),
    ellipse(-8, 40, 4, 9, WHITE, { opacity: 0.55 }),
  )

const bulbs = drawing(
  path('M10 48Q100 104 190 48', pen(CREAM, 5)),
  bulb(43, 62, PINK),
  bulb(100, 74, CREAM),
  bulb(157, 62, TAN),
)

/**
 * The two upper ribbons are one unit taller than their boxes (70 + 47 = 117 against 116), so they
 * run onto the ribbon below without a seam.
 */
const giftstack = drawing(
  // three boxes, each with its ribbon
  rect(28, 116, 144, 68, 8, GREEN),
  rect(92, 116, 16, 68, 0, CREAM),
  rect(44, 70, 112, 46, 8, PINK),
  rect(94, 70, 12, 47, 0, CREAM),
  rect(66, 38, 68, 32, 7, TAN),
  rect(96, 38, 8, 33, 0, CREAM),
  // bow
  mirrored(path('M100 36C92 14 72 14 74 27C75 36 88 38 100 36Z', CREAM)),
  circle(100, 35, 6, CREAM),
)

/**
 * Half circles of radius 9, 18, 27, 36 and 45 join into a spiral. Its crossings to the right fall
 * at x 114, 132 and 150, so a 9-unit stroke leaves 9 units of pink between turns.
 */
const lollipop = drawing(
  rect(95, 132, 10, 58, 5, CREAM),
  circle(100, 78, 64, PINK),
  path('M96 82a9 9 0 0 1 18 0a18 18 0 0 1 -36 0a27 27 0 0 1 54 0a36 36 0 0 1 -72 0a45 45 0 0 1 90 0', pen(CREAM, 9)),
  // bow
  mirrored(polygon('100,152 76,140 76,166', GREEN)),
  circle(100, 152, 6, DARK_GREEN),
)

const sparkle4 = drawing(sparkle(100, 100, 82, CREAM, 0.12), sparkle(156, 44, 20, PINK), sparkle(44, 156, 20, TAN))

export const christmasTileArt: ArtSet = {
  wineglass,
  santahat,
  hollyleaf,
  crystal,
  baublestripe,
  baublestar,
  peppermint,
  xmastext,
  poinsettia,
  giftribbon,
  xmascupcake,
  candytile,
  treetile,
  stockingtile,
  reindeerface,
  garland,
  bulbs,
  giftstack,
  lollipop,
  sparkle4,
}
