/*
 * Builds twenty more birthday pictures and exports them in a record keyed by art id. Fixed
 * outlines are written as path text, while regular patterns such as spirals, rays, rings and
 * stripes are computed from an index as the module loads. Small local functions supply the parts
 * that repeat, among them bow ties, sprinkles and popped kernels. As the shapes paint in list
 * order, backs and joints come before whatever hides them.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  around,
  circle,
  drawing,
  ellipse,
  flatPen,
  flower,
  group,
  heart,
  line,
  mirrored,
  path,
  pen,
  place,
  polygon,
  polyline,
  pt,
  rect,
  ring,
  rotate,
  star,
  tilted,
  twinkle,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

const WHITE = '#FFFFFF'
const CREAM = '#FFF6E0'
const PINK = '#D4537E'
const PLUM = '#7A1F3D'
const YELLOW = '#FFC845'
const ORANGE = '#FF8A3D'
const TEAL = '#2BB5A8'
const DARK_TEAL = '#1E8F85'
const BLUE = '#4A9BE8'
const PURPLE = '#7B5CC9'
const TOFFEE = '#C98B55'
/**
 * The order sets which colour each index gets, and the length matters too: the pinata turns 72
 * degrees per entry and the horn is sized for five rings, so a sixth colour would overlap a pinata
 * point and run past the horn's bell.
 */
const PARTY_COLORS = [PINK, YELLOW, TEAL, PURPLE, ORANGE]

const gloss = (d: string, width: number, opacity: number) => path(d, pen(WHITE, width), { opacity })

/** Two triangles and a knot, on the middle line. */
const bowTie = (y: number, fill: string, knot: string) => [
  mirrored(path(`M100 ${y}l-22 -13q-4 -2 -4 3v20q0 5 4 3Z`, fill)),
  circle(100, y, 8, knot),
]

/**
 * The rectangle is centred on the origin, from -8 to 8 and -3.5 to 3.5, so it turns about its own
 * middle and x and y give its centre.
 */
const sprinkle = (x: number, y: number, degrees: number, fill: string) =>
  rect(-8, -3.5, 16, 7, 3.5, fill, place(x, y, degrees))

/**
 * The icing is 6 units higher and 10 smaller in radius than the dough, so more dough shows below
 * it than above. Sprinkles have to stay between 26 and 70 units from (100, 98) to lie on the
 * icing; the one at (98, 50) is 48 away.
 */
const bddonut = drawing(
  // dough and icing
  ring(100, 104, 80, 24, '#E3A15B'),
  ring(100, 98, 70, 26, PINK),
  gloss('M44 78A60 60 0 0 1 76 43', 6, 0.45),
  sprinkle(68, 72, 30, YELLOW),
  sprinkle(98, 50, -20, TEAL),
  sprinkle(130, 58, 60, CREAM),
  sprinkle(150, 88, 10, PURPLE),
  sprinkle(50, 104, 80, TEAL),
  sprinkle(144, 124, 40, YELLOW),
  sprinkle(72, 138, -40, CREAM),
  sprinkle(112, 148, 20, PURPLE),
)

const bdcookie = drawing(
  circle(100, 100, 78, '#D99A52'),
  circle(100, 100, 64, '#EBB46E'),
  // chips
  group(
    '#8B5A3C',
    tilted(-20, ellipse(74, 72, 12, 9)),
    tilted(30, ellipse(142, 110, 11, 8)),
    tilted(10, ellipse(62, 122, 10, 8)),
  ),
  group(PLUM, tilted(20, ellipse(124, 66, 10, 8)), ellipse(96, 106, 11, 9), tilted(-15, ellipse(112, 144, 11, 8))),
  group('#D99A52', circle(84, 150, 5), circle(148, 80, 5)), // crumbs
)

/**
 * The index runs from 0 to 140, so 141 points are needed for the radius to reach 50 and the angle
 * to complete its 1080 degrees. Each turn moves about 16.7 outwards, and with a pen of 9 that
 * leaves nearly 8 units of yellow between the turns.
 */
const bdlollipop = drawing(
  rect(95, 130, 10, 56, 5, TEAL),
  circle(100, 76, 62, YELLOW),
  // three turns of swirl
  polyline(
    times(141, i => pt(100, 76, (50 * i) / 140, 90 + (1080 * i) / 140)),
    pen(PURPLE, 9),
  ),
  gloss('M51 54A54 54 0 0 1 76 28', 6, 0.6),
  bowTie(140, PINK, PLUM),
)

/**
 * One point of the pinata, facing straight up: centre, side corner, tip and other side corner. The
 * sides stand 36 degrees off the middle, half of the 72 between copies, so neighbours share an
 * edge without a gap.
 */
const KITE = [[100, 104] as const, pt(100, 104, 42, -36), pt(100, 104, 84, 0), pt(100, 104, 42, 36)]

/**
 * The paper frills are drawn for the upright point only and turn with their group, so they stay
 * aligned on all five. The cord starts at y = 24, just inside the upper tip at 20, and is hidden
 * there because it comes first.
 */
const bdpinata = drawing(
  line(100, 24, 100, 6, pen(PLUM, 4)),
  PARTY_COLORS.map((fill, i) =>
    group(
      rotate(72 * i, 100, 104),
      polygon(KITE, fill),
      path('M84 58q4 6 8 0q4 6 8 0q4 6 8 0q4 6 8 0M92 42q4 6 8 0q4 6 8 0', pen(WHITE, 2.5), { opacity: 0.6 }), // paper frills
    ),
  ),
  circle(100, 104, 13, WHITE),
  circle(100, 104, 6, PLUM),
  // confetti
  circle(34, 136, 5, YELLOW),
  circle(168, 140, 5, PURPLE),
  circle(160, 44, 5, TEAL),
)

/** A layer of the cut face, which falls a little towards the tip of the slice. */
const layer = (top: number, height: number, fill: string) => path(`M28 ${top}l144 -12v${height}l-144 12Z`, fill)

/**
 * The sponge fills the whole cut face and the other layers are laid over it. Cream, filling and
 * jam overlap by one unit, for example cream from 118 to 128 and filling from 127, so no line of
 * sponge shows between them.
 */
const bdslice = drawing(
  ellipse(100, 160, 90, 19, TEAL),
  // sponge, cream, filling and jam
  layer(98, 68, '#F5C97A'),
  layer(118, 10, WHITE),
  layer(127, 14, TOFFEE),
  layer(140, 10, PINK),
  // icing on the top and down the back
  path('M28 96L126 50Q166 56 177 82V151Q177 155 169 154.3V95L28 106Q23 101 28 96Z', PINK),
  gloss('M58 90L106 67', 4, 0.5),
  // cherry
  path('M135 48Q138 28 154 22', pen(PLUM, 4)),
  circle(134, 58, 14, '#C0153F'),
  circle(129, 53, 4, WHITE, { opacity: 0.8 }),
)

/**
 * The last ring ends at x = 146.5 with a half-height of 44, which is why the bell is an ellipse at
 * x = 146 with a vertical radius of 44.
 */
const bdhorn = group(
  rotate(-24),
  rect(12, 88, 26, 24, 7, PLUM), // mouthpiece
  // a cone of five rings, and its bell
  PARTY_COLORS.map((fill, i) => {
    // Left edge and half-height of a ring. For i = 2 that is x = 80 and half = 22.4, so its left
    // side runs from y = 77.6 to 122.4.
    const [x, half] = [36 + 22 * i, 8 + 7.2 * i]
    // The right side is 7.2 taller each way, exactly the half-height at which the next ring
    // starts. A width of 22.5 against a step of 22 makes the rings overlap by half a unit, which
    // hides the seams.
    return path(`M${x} ${100 - half}l22.5 -7.2V${107.2 + half}l-22.5 -7.2Z`, fill)
  }),
  ellipse(146, 100, 11, 44, PLUM),
  // streamers
  path('M162 78q6 -12 14 -8t14 -8', pen(PURPLE, 7)),
  path('M166 101q7 -9 14 0t14 0', pen(TEAL, 7)),
  path('M162 122q6 12 13 8t13 8', pen(ORANGE, 7)),
)

/**
 * The twelve rays start 28 units from the centre, and the star of radius 30 is painted over their
 * inner ends. Even rays are orange and reach 66 units out, odd ones are yellow and reach 48.
 */
const bdsparkler = drawing(
  line(46, 188, 114, 90, pen(PLUM, 8)),
  // rays, long and short by turns
  around(124, 76, 12, i => line(124, 48, 124, i % 2 ? 28 : 10, pen(i % 2 ? YELLOW : ORANGE, 6))),
  star(124, 76, 30, YELLOW, { n: 8 }),
  circle(124, 76, 10, WHITE),
  circle(40, 64, 5, PURPLE),
  circle(172, 160, 5, TEAL),
  circle(48, 118, 4, TEAL),
)

const bdheartballoon = drawing(
  path('M100 148C88 160 112 172 100 190', pen(PLUM, 4)),
  polygon('100,132 109,149 91,149', '#C23C66'), // knot
  heart(100, 78, 68, '#E8456F'),
  group([WHITE, { opacity: 0.6 }], tilted(25, ellipse(60, 50, 7, 14)), circle(74, 31, 4)),
)

/**
 * Only the left half is written out. The tail's inner corner at x = 102 lies 2 past the middle
 * line, so the two tails overlap, and the knot then covers the place where the halves meet.
 */
const bdbow = drawing(
  mirrored(
    polygon('88,104 52,170 74,167 84,186 102,112', DARK_TEAL), // tail
    // loop and its hollow
    path('M96 92C76 60 42 42 28 56C17 68 18 108 30 119C44 130 76 118 96 106Z', TEAL),
    path('M90 96C74 82 54 78 50 88C46 102 70 106 90 103Z', DARK_TEAL),
  ),
  rect(82, 82, 36, 34, 11, PINK),
  gloss('M32 80Q32 62 46 62', 5, 0.55),
)

/**
 * The corners of the stripes lie on the edge of the ellipse: at x = 71 its top is at y = 69.
 * Resizing the sweet without refitting them would leave the stripes short or sticking out.
 */
const bdcandy = group(
  rotate(-25),
  // wrapper ends
  polygon('62,100 14,66 22,84 14,100 22,116 14,134', YELLOW),
  polygon('138,100 186,66 178,84 186,100 178,116 186,134', TEAL),
  ellipse(100, 100, 50, 38, PINK),
  path(
    'M71 69L79 65.5Q94 100 79 134.5L71 131Q86 100 71 69ZM94 62.2H102Q117 100 102 137.8H94Q109 100 94 62.2ZM117 64.2L125 67Q139 100 125 133L117 135.8Q131 100 117 64.2Z',
    WHITE,
  ),
  gloss('M59 100Q59 90 65 84', 5, 0.6),
)

/**
 * The feet come after the filling and overlap it by 2 units on each side, so 20 of its 24 units
 * remain in view.
 */
const bdmacaron = drawing(
  // shells, filling and feet
  path('M30 92C30 60 60 48 100 48C140 48 170 60 170 92Z', PURPLE),
  path('M30 132C30 162 60 172 100 172C140 172 170 162 170 132Z', PURPLE),
  rect(36, 100, 128, 24, 10, WHITE),
  group('#5A3FA3', rect(26, 86, 148, 16, 8), rect(26, 122, 148, 16, 8)),
  gloss('M48 74Q58 61 84 59', 6, 0.5),
  heart(130, 70, 12, PINK),
)

const starLens = (x: number) => [
  star(x, 100, 44, ORANGE, { inner: 0.58 }),
  star(x, 100, 25, BLUE, { inner: 0.58 }),
  circle(x - 6, 94, 5, WHITE, { opacity: 0.8 }),
]

/**
 * The lenses are placed one by one rather than mirrored, which keeps the glint on the upper left
 * of both, at x = 50 and x = 138.
 */
const bdglasses = drawing(
  // arms and bridge
  mirrored(path('M22 88L16 56Q15 46 26 46', pen(ORANGE, 6))),
  path('M82 94Q100 76 118 94', pen(ORANGE, 11)),
  starLens(56),
  starLens(144),
  circle(100, 46, 5, YELLOW),
  circle(100, 160, 5, PINK),
)

/**
 * The juice is painted after the straw and starts at y = 90, so the straw's end at y = 100 seems
 * to dip into it. On the slice, three lines across the full width make six segments.
 */
const bdsoda = drawing(
  // glass, straw and juice
  path('M50 60H150L133 169Q132 176 125 176H75Q68 176 67 169Z', '#BFE0FA'),
  polyline('98,100 110,28 138,16', pen(PURPLE, 10)),
  polygon('60,90 140,90 127.5,169 72.5,169', ORANGE),
  rect(46, 54, 108, 12, 6, '#8FC2EE'),
  group([WHITE, { opacity: 0.75 }], tilted(14, rect(82, 98, 24, 24, 5)), tilted(-12, rect(99, 130, 22, 22, 5))),
  gloss('M70 102L78 158', 5, 0.5),
  // slice of orange
  circle(148, 62, 24, YELLOW),
  circle(148, 62, 18, ORANGE),
  around(148, 62, 3, line(148, 43, 148, 81, flatPen(YELLOW, 3))),
)

const bdmusic = drawing(
  // stems and heads, under their beam
  group(
    PURPLE,
    rect(77, 54, 10, 94, 0),
    rect(149, 34, 10, 94, 0),
    tilted(-22, ellipse(62, 152, 26, 19)),
    tilted(-22, ellipse(134, 132, 26, 19)),
  ),
  polygon('77,48 159,25 159,51 77,74', PINK),
  twinkle(36, 62, 12, YELLOW),
  twinkle(176, 156, 10, TEAL),
  circle(118, 168, 5, ORANGE),
)

const bdpolaroid = group(
  rotate(-6),
  // shadow and frame
  rect(38, 28, 132, 158, 6, PLUM, { opacity: 0.15 }),
  rect(30, 20, 132, 158, 6, WHITE),
  // sky, sun and hills
  rect(42, 32, 108, 110, 0, BLUE),
  circle(118, 64, 17, YELLOW),
  path('M42 116Q72 76 116 122V142H42Z', TEAL),
  path('M72 142Q116 86 150 116V142Z', DARK_TEAL),
  heart(96, 160, 10, PINK),
  tilted(-4, rect(68, 10, 52, 18, 0, YELLOW, { opacity: 0.9 })), // tape
)

/**
 * The envelope covers the card from y = 70 down. The card's lowest line of writing ends at y = 64,
 * so all three stay readable above it.
 */
const bdletter = drawing(
  // the card and its lines
  rect(38, 22, 124, 76, 6, WHITE),
  rect(52, 34, 64, 6, 3, PINK),
  group([PINK, { opacity: 0.5 }], rect(52, 46, 96, 6, 3), rect(52, 58, 80, 6, 3)),
  // envelope, pocket, flap and seal
  rect(18, 70, 164, 104, 10, YELLOW),
  path('M21 171L84 118H116L179 171Q176 174 172 174H28Q24 174 21 171Z', '#FFD777'),
  path('M21 73Q24 70 28 70H172Q176 70 179 73L100 134Z', '#F2A91B'),
  polyline('24,75 100,134 176,75', pen('#FFD777', 4)),
  heart(100, 128, 17, PINK),
)

/**
 * The upper corners of the tails lie within about 53 units of the rosette's centre, where the pink
 * star covers them.
 */
const bdrosette = drawing(
  // tails
  polygon('72,128 50,182 72,176 84,192 104,138', BLUE),
  polygon('128,128 150,182 128,176 116,192 96,138', TEAL),
  star(100, 86, 74, PINK, { n: 18, inner: 0.88 }),
  circle(100, 86, 46, YELLOW),
  circle(100, 86, 35, ORANGE),
  star(100, 86, 22, WHITE),
)

const MUZZLE = '#F2D0A4'
const INK = '#3A2418'

/**
 * The band on the hat follows the hat's straight sides: they are 10.5 from the middle at y = 32
 * and 14.7 at y = 40. The ears come before the head, which hides their inner parts.
 */
const bdbear = drawing(
  mirrored(circle(48, 56, 26, '#B07040'), circle(48, 56, 14, MUZZLE)), // ears
  circle(100, 104, 66, TOFFEE),
  // face
  mirrored(circle(76, 94, 7, INK), circle(58, 116, 9, PINK, { opacity: 0.5 })),
  ellipse(100, 124, 30, 23, MUZZLE),
  ellipse(100, 114, 12, 8, INK),
  path('M100 120V129M100 129Q94 138 86 132M100 129Q106 138 114 132', pen(INK, 4)),
  // hat
  path('M100 12L120 50Q100 57 80 50Z', YELLOW),
  path('M89.5 32Q100 36 110.5 32L114.7 40Q100 45 85.3 40Z', PINK),
  circle(100, 12, 7, ORANGE),
  bowTie(174, PURPLE, YELLOW),
)

const LEAF_GREEN = '#3FA37A'

/**
 * The stems meet at (100, 104), just below the dip of the wrapping at y = 102, so the wrapping
 * hides the joint. The darker shape repeats the left half of the wrapping up to the middle line,
 * giving it a fold.
 */
const bdbouquet = drawing(
  // stems and leaves
  path('M100 104L72 62M100 104L128 62M100 104V40', pen(LEAF_GREEN, 7)),
  mirrored(tilted(30, ellipse(46, 86, 22, 9, LEAF_GREEN))),
  flower(68, 62, 30, ORANGE, YELLOW),
  flower(132, 62, 30, PURPLE, YELLOW),
  flower(100, 36, 26, PINK, YELLOW),
  // wrapping
  path('M40 92L100 102L160 92L116 188H84Z', TEAL),
  path('M40 92L100 102V188H84Z', DARK_TEAL),
  bowTie(150, PINK, PLUM),
)

/** A popped kernel: four puffs around a heart of another colour. */
const kernel = (x: number, y: number, degrees: number, fill: string, core: string) =>
  group(
    place(x, y, degrees),
    group(fill, circle(-10, -7, 13), circle(9, -9, 12), circle(11, 9, 12), circle(-8, 10, 12)),
    path('M-5 -2Q0 5 6 -1', pen(core, 3.5)),
  )

/**
 * The kernels come before the box, which cuts off the lowest ones at its edge. The box is divided
 * into seven equal bands, about 18.8 wide at the top and 14.3 at the bottom, of which the three
 * white ones are drawn. For i = 0 the stripe narrows from 53 to 71.8 at the top to 64.3 to 78.6 at
 * the bottom, following the slant of the sides.
 */
const bdpopcorn = drawing(
  kernel(100, 34, 20, ORANGE, CREAM),
  kernel(70, 52, -10, CREAM, YELLOW),
  kernel(131, 52, 35, CREAM, YELLOW),
  kernel(100, 62, 50, YELLOW, CREAM),
  kernel(56, 80, 30, YELLOW, CREAM),
  kernel(144, 80, -15, YELLOW, CREAM),
  kernel(82, 84, 0, CREAM, YELLOW),
  kernel(119, 85, 15, CREAM, YELLOW),
  // striped box and rim
  polygon('34,96 166,96 150,184 50,184', PINK),
  times(3, i => path(`M${53 + 37.6 * i} 96h18.8L${78.6 + 28.6 * i} 184h-14.3Z`, WHITE)),
  rect(28, 90, 144, 14, 7, PLUM),
)

export const birthdayMoreArt: ArtSet = {
  bddonut,
  bdcookie,
  bdlollipop,
  bdpinata,
  bdslice,
  bdhorn,
  bdsparkler,
  bdheartballoon,
  bdbow,
  bdcandy,
  bdmacaron,
  bdglasses,
  bdsoda,
  bdmusic,
  bdpolaroid,
  bdletter,
  bdrosette,
  bdbear,
  bdbouquet,
  bdpopcorn,
}
