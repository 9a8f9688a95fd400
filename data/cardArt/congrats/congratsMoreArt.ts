/*
 * Draws a further set of celebration pictures and exports them keyed by name. Local functions
 * supply the repeated parts, such as blossoms, cake tiers, doves, glasses, blocks and strings of
 * flags, and the pictures place, recolour or mirror what they return. Painting follows argument
 * order throughout, so tiers, knots and rims are listed after the edges they have to cover. Some
 * points are calculated to lie on another shape's edge or on a curve, and these must be worked out
 * again when that shape changes.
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
  tilted,
  twinkle,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

const GOLD = '#F2B134'
const DARK_GOLD = '#D9921A'
const TEAL = '#1E8C8C'
const DARK_TEAL = '#136A6A'
const LIGHT_TEAL = '#5FC4BF'
const CREAM = '#FFF6E0'
const RASPBERRY = '#C2185B'
const WINE = '#8F1445'
const PURPLE = '#6B3FA0'
const DEEP_PURPLE = '#4E2C7C'
const NAVY = '#2B2D6E'
const CORAL = '#FF6B5E'
const GREEN = '#2E7D4F'
const WHITE = '#FFFFFF'

/**
 * All measures grow with `size`: at 14 the petals have radius 7 and sit 8.68 from the centre, so
 * the blossom reaches about 15.7. A gold blossom gets a cream centre, which would vanish
 * otherwise. The test compares colour strings, so a similar gold written as another value still
 * gets the gold centre.
 */
const blossom = (x: number, y: number, size: number, fill: string) => [
  times(5, i => circle(...pt(x, y, 0.62 * size, 72 * i), 0.5 * size, fill)),
  circle(x, y, 0.36 * size, fill === GOLD ? CREAM : GOLD),
]

/**
 * The cork is drawn around its own origin and turned in flight, apart from the bottle. The foam
 * ends at y 46, just above the foil's top at 48.
 */
const cochampagne = drawing(
  // bottle, foil and label
  path('M88 60H112C112 92 134 94 134 122V176Q134 186 124 186H76Q66 186 66 176V122C66 94 88 92 88 60Z', DARK_TEAL),
  path('M78 122Q79 110 87 101', pen(WHITE, 5), { opacity: 0.4 }),
  rect(85, 48, 30, 32, 4, GOLD),
  rect(85, 68, 30, 6, 0, DARK_GOLD),
  rect(66, 134, 68, 38, 0, CREAM),
  heart(100, 153, 15, RASPBERRY),
  // flying cork and foam
  group([DARK_GOLD, place(156, 28, 50)], rect(-7, -6, 14, 20, 3), rect(-11, -14, 22, 13, 6)),
  group(
    WHITE,
    path('M100 46C98 34 92 24 93 16A7 7 0 0 1 107 16C108 24 102 34 100 46Z'),
    mirrored(path('M94 45C88 38 80 38 74 33A6.5 6.5 0 0 1 83 24C89 29 91 38 94 45Z'), circle(68, 18, 3.5)),
  ),
  // confetti
  circle(60, 68, 6, RASPBERRY),
  circle(146, 80, 7, PURPLE),
  circle(40, 40, 5, GOLD),
  twinkle(168, 58, 12, GOLD),
  twinkle(34, 100, 10, RASPBERRY),
)

/** Centred on the canvas, with icing that drips from its top. */
const icedTier = (y: number, width: number, height: number, fill: string, drips: number) => [
  rect(100 - width / 2, y, width, height, 9, fill),
  rect(100 - width / 2, y, width, 14, 7, CREAM),
  times(drips, i => circle(110 - width / 2 + (i * (width - 20)) / (drips - 1), y + 14, 5.5, CREAM)),
]

/**
 * Tiers go from the bottom up, and each one overlaps the tier below by 2, so no gap shows. The
 * candles come before the top tier, which hides their feet at y 50. Drips are spread from 10
 * inside one edge to 10 inside the other: width 132 with 6 drips gives x 44 to 156 in steps of
 * 22.4. The spacing divides by the count minus one, so a tier needs at least two drips.
 */
const cocake = drawing(
  rect(26, 172, 148, 11, 5.5, NAVY), // board
  icedTier(122, 132, 52, PURPLE, 6),
  icedTier(82, 96, 42, RASPBERRY, 5),
  // candles
  [82, 100, 118].map(x => [
    rect(x - 3.5, 24, 7, 26, 2, DARK_GOLD),
    path(`M${x} 7c7 8 6 15 0 15c-6 0 -7 -7 0 -15Z`, CORAL),
  ]),
  icedTier(46, 60, 38, TEAL, 3),
  group(GOLD, circle(56, 159, 3.5), circle(100, 156, 3.5), circle(144, 159, 3.5)), // sprinkles
)

const cogift = drawing(
  // box, lid and ribbon
  rect(34, 94, 132, 86, 7, TEAL),
  rect(26, 72, 148, 30, 7, DARK_TEAL),
  rect(88, 72, 24, 108, 0, GOLD),
  // bow
  mirrored(
    path('M100 72C92 36 68 14 54 28C38 46 58 76 100 72Z', GOLD),
    path('M94 68C84 48 70 36 64 42C58 50 70 66 94 68Z', DARK_GOLD),
  ),
  circle(100, 70, 11, DARK_GOLD),
  twinkle(142, 132, 9, CREAM),
)

/**
 * The setting spans y 70 to 94 and bridges the band's upper edge, at 79.5, and the stone painted
 * over it.
 */
const coheartring = drawing(
  // band, setting and stone
  circle(100, 134, 46, flatPen(GOLD, 17)),
  rect(84, 70, 32, 24, 5, DARK_GOLD),
  heart(100, 52, 38, RASPBERRY),
  path('M75 42Q75 30 84 28', pen(WHITE, 5), { opacity: 0.6 }),
  twinkle(166, 44, 13, GOLD),
  twinkle(32, 60, 10, TEAL),
  twinkle(172, 160, 9, TEAL),
)

/**
 * The knots come last and sit 2 above the end of each string, at y 84, 118 and 76, hiding the join
 * with the shape that hangs there. A string and its knot must be changed together.
 */
const comobile = drawing(
  // strings and bar; thinner strings would stay dark and vanish on the card
  path('M100 10V120M44 30V86M156 30V78', pen(NAVY, 4)),
  rect(22, 24, 156, 11, 5.5, NAVY),
  // moon, star and cloud
  path('M46 86A29 29 0 1 0 68 129A26 26 0 0 1 46 86Z', GOLD),
  star(100, 150, 32, RASPBERRY),
  group(TEAL, circle(139, 104, 14), circle(156, 96, 18), circle(174, 106, 12), rect(139, 104, 35, 14, 0)),
  group(PURPLE, circle(44, 84, 6), circle(100, 118, 6), circle(156, 76, 6)), // knots
)

/**
 * The collar, from y 50 to 74, covers both the teat's base at 54 and the bottle's top at 70. The
 * milk starts at y 112, so the scale mark at 96 stands above it and the other two are within it.
 */
const cobottle = drawing(
  path('M76 54C76 40 91 40 92 30C88 10 112 10 108 30C109 40 124 40 124 54Z', GOLD), // teat
  // bottle, milk and collar
  rect(56, 70, 88, 116, 16, LIGHT_TEAL),
  path('M62 112H138V169Q138 180 127 180H73Q62 180 62 169Z', CREAM),
  rect(62, 50, 76, 24, 9, PURPLE),
  heart(96, 148, 16, RASPBERRY),
  [96, 118, 140].map(y => rect(122, y, 12, 5, 2.5, NAVY)), // scale
  twinkle(170, 46, 11, GOLD),
  twinkle(30, 100, 9, RASPBERRY),
)

/**
 * The whole picture is tilted, heart and twinkle included. The wires start at (40, 81) and (40,
 * 119), the top and bottom of the coil, whose radius is 19. The beads are centred on the upper
 * wire: it falls from y 81 to 72 over 110, which gives about 77.7 at x 80 and 75.4 at x 109.
 */
const cosafetypin = group(
  rotate(-18),
  // wire and coil
  path('M40 81L150 72M40 119L150 124', pen(GOLD, 9)),
  circle(40, 100, 19, flatPen(GOLD, 9)),
  // clasp
  path(
    'M138 62H152C172 62 182 78 182 98S172 134 152 134H138Q132 134 132 128V114H146Q156 114 156 100T146 86H132V68Q132 62 138 62Z',
    DARK_GOLD,
  ),
  circle(169, 99, 6, NAVY),
  // beads
  circle(80, 78, 14, RASPBERRY),
  circle(109, 75, 14, TEAL),
  group([WHITE, { opacity: 0.7 }], circle(78, 73, 4), circle(107, 70, 4)),
  heart(100, 162, 18, PURPLE),
  twinkle(48, 42, 12, TEAL),
)

/**
 * The brim hides the dome's lower edge at y 140 and the tops of the ties at 154. Its ribs run from
 * x 42.5 to 157.5, equally far from both ends.
 */
const cobabycap = drawing(
  mirrored(path('M42 154Q44 168 34 178', pen(RASPBERRY, 6)), circle(33, 179, 8, RASPBERRY)), // ties
  // dome, seams and heart
  path('M32 140C32 82 60 48 100 48S168 82 168 140Z', TEAL),
  path('M56 80Q100 62 144 80M44 103Q100 80 156 103', pen(LIGHT_TEAL, 6)),
  heart(100, 113, 14, CREAM),
  // ribbed brim
  rect(24, 130, 152, 28, 14, GOLD),
  times(8, i => rect(42.5 + 16 * i, 134, 3, 20, 1.5, DARK_GOLD)),
  // pompom
  circle(100, 36, 20, RASPBERRY),
  circle(94, 30, 5, WHITE, { opacity: 0.6 }),
)

/**
 * The flap is outlined in the envelope's own dark purple, which sets it off from the side folds
 * beneath. The seal covers the flap's tip at (100, 120).
 */
const coinvite = drawing(
  // envelope, side folds and flap
  rect(22, 54, 156, 114, 11, DEEP_PURPLE),
  mirrored(path('M27 66L94 114L27 160Z', '#5E3593')),
  path('M33 59H167Q174 60 169 65L100 120L31 65Q26 60 33 59Z', PURPLE, { stroke: DEEP_PURPLE, strokeWidth: 4 }),
  // seal
  circle(100, 116, 22, RASPBERRY),
  heart(100, 117, 13, CREAM),
  twinkle(166, 30, 13, GOLD),
  twinkle(30, 30, 10, TEAL),
)

const BEIGE = '#F0CF95'

/**
 * Each tier reaches 2 into the one below and is painted after it. The stick comes before the tiers
 * and the hearts after, so both of its ends are hidden. The left heart lies over the right one;
 * they are written out separately since their colours differ.
 */
const cowedcake = drawing(
  rect(28, 174, 144, 11, 5.5, NAVY), // board
  rect(98, 42, 4, 18, 0, DARK_GOLD), // the topper's stick
  // tiers with their bands
  rect(44, 130, 112, 46, 7, BEIGE),
  rect(44, 150, 112, 9, 0, RASPBERRY),
  rect(62, 90, 76, 42, 7, BEIGE),
  rect(62, 108, 76, 9, 0, PURPLE),
  rect(78, 58, 44, 34, 7, BEIGE),
  rect(78, 70, 44, 8, 0, TEAL),
  mirrored(blossom(56, 130, 15, CORAL), blossom(70, 91, 13, RASPBERRY)),
  // topper
  heart(111, 33, 18, PURPLE, { rot: 12 }),
  heart(89, 33, 18, RASPBERRY, { rot: -12 }),
)

/**
 * The rings cross at about (100, 74) and (100, 150). The second ring lies over the first at both,
 * which would look merely stacked, so a piece of the first is painted again across the lower
 * crossing. Its end points lie on the first ring, 46 from (74, 112); moving that ring means
 * calculating them again.
 */
const corings = group(
  place(0, 6),
  circle(74, 112, 46, flatPen(GOLD, 15)),
  circle(126, 112, 46, flatPen(DARK_GOLD, 15)),
  path('M113.8 135A46 46 0 0 1 82 157.3', flatPen(GOLD, 15)), // over the other ring, to link them
  // diamond
  polygon('60,32 88,32 98,46 74,70 50,46', LIGHT_TEAL),
  polygon('50,46 66,46 74,70', TEAL),
  polygon('60,32 88,32 82,46 66,46', WHITE, { opacity: 0.6 }),
  twinkle(160, 36, 13, RASPBERRY),
  twinkle(30, 168, 10, TEAL),
)

/**
 * The crown narrows from 92 wide at y 52 to 84 at 144, and the band's corners follow that slope so
 * that it doesn't stick out. The translucent tints on the side and top separate surfaces that
 * share one navy.
 */
const cotophat = drawing(
  // brim, crown and top
  ellipse(100, 152, 80, 20, NAVY),
  path('M54 52H146L142 144H58Z', NAVY),
  path('M126 61Q140 59 146 52L142 144H124Z', '#454793', { opacity: 0.2 }),
  ellipse(100, 52, 46, 11, NAVY),
  ellipse(100, 52, 46, 11, '#454793', { opacity: 0.35 }),
  // band and sheen
  path('M56.7 120Q100 134 143.3 120L142.3 144Q100 160 57.7 144Z', GOLD),
  heart(122, 138, 11, RASPBERRY),
  rect(66, 70, 8, 44, 4, WHITE, { opacity: 0.25 }),
  twinkle(170, 70, 12, GOLD),
  twinkle(30, 84, 10, TEAL),
  twinkle(40, 28, 8, RASPBERRY),
)

/**
 * The corners of the band and the red tip lie on the cone's two long edges, at equal fractions of
 * the way from the point (24, 180): 0.45 and 0.62 for the band, 0.22 for the tip. At 0.45 the left
 * edge gives (46.5, 139.5). The thick rim comes after the streamers and hides where they start.
 */
const cofirework = drawing(
  // streamers
  path('M102 108C104 80 136 86 146 46', pen(RASPBERRY, 6)),
  path('M114 120C138 96 156 118 180 84', pen(GOLD, 6)),
  path('M88 98C76 68 116 56 106 22', pen(NAVY, 6)),
  // cone, band, tip and rim
  polygon('24,180 74,90 128,140', TEAL),
  polygon('46.5,139.5 55,124.2 88.5,155.2 70.8,162', GOLD),
  polygon('24,180 35,160.2 46.9,171.2', RASPBERRY),
  line(74, 90, 128, 140, pen(PURPLE, 13)),
  // confetti
  circle(168, 44, 7, TEAL),
  circle(126, 38, 6, PURPLE),
  circle(174, 124, 6, RASPBERRY),
  tilted(30, rect(150, 66, 12, 12, 0, GOLD)),
  tilted(20, rect(68, 40, 12, 12, 0, RASPBERRY)),
  twinkle(152, 146, 9, NAVY),
)

/**
 * Blossoms sit close to the arch's line, which peaks at (100, 40). Left and right positions mirror
 * each other, but the colours don't, so they are listed one by one, while the single-coloured
 * leaves can be mirrored.
 */
const coarch = drawing(
  path('M44 184V96A56 56 0 0 1 156 96V184', flatPen(DEEP_PURPLE, 12)),
  // leaves
  mirrored(
    tilted(-35, ellipse(60, 154, 14, 7, GREEN)),
    tilted(35, ellipse(29, 112, 14, 7, GREEN)),
    tilted(25, ellipse(66, 96, 14, 7, GREEN)),
    tilted(45, ellipse(54, 44, 14, 7, GREEN)),
  ),
  // flowers, up the left post and down the right
  blossom(44, 172, 14, RASPBERRY),
  blossom(44, 130, 13, CORAL),
  blossom(46, 88, 14, GOLD),
  blossom(68, 54, 14, CORAL),
  blossom(100, 40, 16, RASPBERRY),
  blossom(132, 54, 14, GOLD),
  blossom(154, 88, 14, CORAL),
  blossom(156, 130, 13, RASPBERRY),
  blossom(156, 172, 14, GOLD),
  heart(100, 124, 20, TEAL),
)

/** Perched at the left, facing the middle. */
const dove = (body: string, wing: string) => [
  path('M52 138V156M62 138V156', pen(DARK_GOLD, 3.5)), // legs
  polygon('38,122 8,112 12,126 10,138 40,136', wing), // tail
  polygon('87,93 99,99 87,104', DARK_GOLD), // beak
  path(
    'M28 122C44 120 60 116 62 98A14 14 0 0 1 90 98C90 106 86 110 86 118C84 136 70 144 56 144C44 144 34 138 28 132Z',
    body,
  ),
  circle(80, 95, 3, WHITE),
  path('M64 126C44 134 28 120 26 106L31 107Q21 96 21 86L27 89Q20 78 24 64C44 78 68 98 64 126Z', wing),
]

/**
 * The transform sends x to 200 - x, so the second dove faces the first: beak tips at 99 and 101
 * leave a gap of 2 under the heart. The branch follows the doves and covers the ends of their legs
 * at y 156.
 */
const codoves = drawing(
  dove(TEAL, NAVY),
  group({ transform: 'translate(200 0) scale(-1 1)' }, dove(PURPLE, GOLD)),
  heart(100, 66, 15, RASPBERRY),
  // branch
  rect(20, 154, 160, 10, 5, GREEN),
  mirrored(path('M46 160Q44 178 26 180Q28 164 46 160Z', GREEN)),
  twinkle(100, 32, 11, GOLD),
)

/**
 * The basket's edge at y 100 cuts off the baby's head, which reaches 104. The blanket has to
 * follow the basket because it bulges above that edge and then hangs down in front.
 */
const cocradle = drawing(
  path('M22 156Q100 196 178 156M68 146L62 170M132 146L138 170', pen(PURPLE, 11)), // rocker
  // hood
  path('M28 102C26 62 50 40 90 40L84 102Z', RASPBERRY),
  path('M84 100L60 50M84 100L37 72', pen(WINE, 3.5)),
  // baby
  circle(94, 84, 20, '#FFC9A8'),
  circle(87, 82, 2.8, NAVY),
  circle(101, 82, 2.8, NAVY),
  path('M90 90Q94 94 98 90', pen(WINE, 2.5)),
  // basket, and the blanket that hangs over its side
  path('M28 100H172C170 134 152 154 124 154H76C48 154 30 134 28 100Z', TEAL),
  path('M84 101Q108 104 116 84C140 76 160 84 162 100L158 122Q156 130 146 130H94Q84 130 84 120Z', GOLD),
  group(WHITE, circle(100, 117, 4), circle(122, 116, 4), circle(144, 117, 4), circle(134, 97, 4)),
  twinkle(160, 46, 12, GOLD),
)

const BEAR_BROWN = '#B9783A'
const TAN = '#E9B27A'

/**
 * The side pockets reach 10 under the bag, from x 32 to 42, and the handle ends below its top
 * edge, so both must come before it.
 */
const cobearbag = drawing(
  // handle, side pockets and bag
  path('M62 90C62 28 138 28 138 90', flatPen(NAVY, 12)),
  mirrored(rect(20, 120, 22, 44, 8, PURPLE)),
  rect(32, 80, 136, 100, 22, TEAL),
  rect(32, 78, 136, 18, 9, DARK_TEAL),
  // bear
  mirrored(circle(73, 115, 13, BEAR_BROWN), circle(73, 115, 6.5, TAN)),
  ellipse(100, 140, 36, 32, BEAR_BROWN),
  ellipse(100, 151, 18, 14, TAN),
  ellipse(100, 146, 7, 5, NAVY),
  mirrored(circle(85, 131, 4.5, NAVY)),
  twinkle(172, 52, 12, GOLD),
)

/**
 * Drawn around its own origin with the rim at y -56 and the foot at 64. The drink shares the
 * group, so it tilts with the glass and its surface doesn't stay level.
 */
const glass = (x: number, degrees: number) =>
  group(
    place(x, 112, degrees),
    // bowl, stem and foot
    path('M-17 -56H17C21 -16 18 12 3.5 20V62H-3.500V20C-18 12 -21 -16 -17 -56Z', LIGHT_TEAL),
    ellipse(0, 64, 20, 6, LIGHT_TEAL),
    // drink and bubbles
    path('M-14.5 -32H14.500C15 -8 12 10 0 15C-12 10 -15 -8 -14.5 -32Z', GOLD),
    group(WHITE, circle(-3, -17, 3), circle(4, -5, 2.4)),
  )

/**
 * Tilts of 15 degrees towards each other bring the inner corners of the rims to about x 99 and
 * 101, at y 62, so they almost touch below the star. Another tilt or distance would part the
 * glasses or make them overlap.
 */
const cocheers = drawing(
  glass(68, 15),
  glass(132, -15),
  // the clink
  star(100, 30, 20, GOLD, { n: 8 }),
  star(100, 30, 10, RASPBERRY, { n: 8 }),
  circle(56, 32, 5, RASPBERRY),
  circle(144, 28, 6, PURPLE),
  circle(168, 58, 4, TEAL),
)

/** Flags on a rope that sags between two ends at height `y`. Each hangs square to the rope. */
function bunting(y: number, sag: number, depth: number, fills: string[]) {
  // One flag per colour, in order from left to right. An empty list leaves the bare rope.
  const flags = fills.map((fill, i) => {
    // Position along the rope from 0 to 1. The offsets leave equal margins at both ends: six flags
    // run from 0.6 / 6.2, about 0.097, to 5.6 / 6.2, about 0.903.
    const t = (i + 0.6) / (fills.length + 0.2)
    // Steepness of the rope at `t`, in degrees. The rope is a quadratic curve whose x grows evenly
    // over 172, and its height is y + 2 * sag * t * (1 - t), so its derivative over 172 is the
    // tangent of the angle. With sag 50, the first of six flags tilts about 25 degrees; at the
    // middle the angle is 0.
    const slope = (Math.atan((2 * sag * (1 - 2 * t)) / 172) * 180) / Math.PI
    return path(`M-14 0H14L0 ${depth}Z`, fill, place(14 + 172 * t, y + 2 * sag * t * (1 - t), slope))
  })
  // The rope comes after the flags to cover their top edges. Its control point is `sag` below the
  // ends, so the rope itself hangs down by half of that.
  return [flags, path(`M14 ${y}Q100 ${y + sag} 186 ${y}`, pen(NAVY, 4))]
}

/**
 * The upper rope sinks to y 61 and its middle flags reach to about 99, just clear of the lower
 * rope's ends at 100. A deeper sag or longer flags would run into the second row.
 */
const cobanner = drawing(
  bunting(36, 50, 38, [RASPBERRY, GOLD, TEAL, PURPLE, CORAL, RASPBERRY]),
  bunting(100, 44, 36, [PURPLE, CORAL, RASPBERRY, GOLD, TEAL]),
  star(100, 176, 11, GOLD),
)

/** Drawn around its own centre, to lie under an emblem. */
const block = (fill: string, edge: string) => [rect(-32, -32, 64, 64, 7, fill), rect(-32, 24, 64, 8, 4, edge)]

/**
 * Each block shares a placed group with its emblem, both drawn around the origin, so they tilt as
 * one. The upper block ends near y 113 and rests on the lower two, whose tops are at about 114 and
 * 116.
 */
const coblocks = drawing(
  group(place(52, 146, -8), block(TEAL, DARK_TEAL), star(0, -2, 20, CREAM)),
  group(place(123, 148), block(GOLD, DARK_GOLD), circle(0, -3, 18, CREAM)),
  group(place(92, 81, 4), block(RASPBERRY, WINE), heart(0, -2, 21, CREAM)),
  // ball
  circle(174, 164, 16, PURPLE),
  path('M161 160Q174 168 187 160', pen(CREAM, 4)),
  twinkle(160, 44, 13, GOLD),
  twinkle(30, 76, 10, TEAL),
)

export const congratsMoreArt: ArtSet = {
  cochampagne,
  cocake,
  cogift,
  coheartring,
  comobile,
  cobottle,
  cosafetypin,
  cobabycap,
  coinvite,
  cowedcake,
  corings,
  cotophat,
  cofirework,
  coarch,
  codoves,
  cocradle,
  cobearbag,
  cocheers,
  cobanner,
  coblocks,
}
