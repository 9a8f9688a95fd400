/*
 * Builds twenty more anniversary pictures in the same 200-unit square and collects them in a
 * record keyed by art id. Things that occur more than once, such as candles, mugs and balloons,
 * come from small local functions that return arrays of shapes, which drawing takes nested among
 * single shapes. Paint order does much of the work: joints, ends and overlaps are hidden by
 * whatever is listed after them. Several outlines also repeat numbers from a neighbouring shape,
 * so the two have to be changed together.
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

/**
 * These are stored colours. When the family has a palette, artFor passes the drawing through
 * recolorNode, so a card may show other colours than the ones written here.
 */
const CREAM = '#FFF8E8'
const PINK = '#F4829F'
/** Shown as a pale pink, so that it stands out on the card. */
const ROSE = '#D6456E'
const WINE = '#9C2850'
const GOLD = '#F2B63C'
const MINT = '#4FBFA0'
const VIOLET = '#7F77DD'
const NAVY = '#3C3489'
const COCOA = '#6B3A28'

const cherry = (x: number, y: number) => [circle(x, y, 14, ROSE), circle(x - 5, y - 5, 4, CREAM)]

/**
 * The icing's lower edge runs back from x = 138 in five scallops of 22.4, which is 112 in all and
 * ends exactly at the left edge, x = 26. The upper cream stripe climbs 24 units along the side, as
 * the top of the cake does, so it seems to turn the corner. The stalk starts at y = 66, inside the
 * cherry that is painted over it.
 */
const ancakeslice = drawing(
  path('M16 170L58 140H186L148 180H20Z', pen(VIOLET, 12), VIOLET), // plate
  // front and side, with their layers of cream
  rect(26, 104, 112, 68, 0, GOLD),
  polygon('138,104 178,80 178,150 138,172', '#C98B26'),
  polygon('26,124 138,124 178,100 178,111 138,135 26,135', CREAM),
  polygon('26,147 138,147 178,124 178,135 138,158 26,158', CREAM),
  // icing
  path(
    'M26 104L66 80H178V88L138 112q-11.2 14 -22.4 0q-11.2 14 -22.4 0q-11.2 14 -22.4 0q-11.2 14 -22.4 0q-11.2 14 -22.4 0Z',
    PINK,
  ),
  path('M100 66Q102 50 115 46', pen(MINT, 5)),
  cherry(100, 78),
)

const angift = drawing(
  // box, lid and ribbon
  rect(32, 86, 136, 92, 6, PINK),
  rect(22, 62, 156, 32, 6, ROSE),
  rect(89, 62, 22, 116, 0, GOLD),
  // bow
  mirrored(tilted(24, ellipse(73, 45, 26, 15, GOLD)), tilted(24, ellipse(76, 47, 13, 5, '#C98B26'))),
  circle(100, 56, 10, NAVY),
  group(CREAM, circle(54, 112, 7), circle(70, 150, 7), circle(136, 118, 7), circle(148, 154, 7)),
)

const anwine = drawing(
  path('M88 34H112V72C112 90 136 90 136 114V170Q136 184 122 184H78Q64 184 64 170V114C64 90 88 90 88 72Z', WINE),
  rect(85, 22, 30, 34, 4, GOLD), // foil
  path('M73 116Q73 104 82 98', pen(PINK, 6), { opacity: 0.6 }),
  // label
  rect(72, 124, 56, 44, 5, CREAM),
  heart(100, 147, 14, ROSE),
)

/** Stands on the holder, with its top at a height. */
const candle = (x: number, top: number, wax: string) => [
  circle(x, top - 34, 26, GOLD, { opacity: 0.3 }),
  rect(x - 3, top - 16, 6, 20, 3, NAVY),
  rect(x - 20, top, 40, 174 - top, 5, wax),
  rect(x - 20, top + 27, 40, 10, 0, CREAM),
  group(
    place(x, top - 14),
    path('M0 -44C5 -32 12 -23 12 -13A12 13 0 0 1 -12 -13C-12 -23 -5 -32 0 -44Z', GOLD),
    path('M0 -22C2 -17 5 -14 5 -9A5 5.5 0 0 1 -5 -9C-5 -14 -2 -17 0 -22Z', ROSE),
  ),
]

/**
 * A candle's height is worked out as 174 - top, so both stand on the same level: 88 units tall for
 * a top of 86, and 104 for a top of 70. The holder comes last and starts at y = 170, which hides
 * the lowest 4 units of wax.
 */
const ancandles = drawing(candle(62, 86, PINK), candle(138, 70, MINT), rect(26, 170, 148, 14, 7, NAVY))

const anlock = drawing(
  path('M68 100V60A32 32 0 0 1 132 60V100', flatPen(NAVY, 16)), // shackle
  heart(100, 130, 58, ROSE),
  // keyhole
  circle(100, 127, 11, CREAM),
  polygon('95,132 105,132 109,155 91,155', CREAM),
  path('M66 91Q54 101 61 120', pen(PINK, 7)),
)

const mug = (x: number, glaze: string) => [
  rect(x - 32, 74, 64, 92, 12, glaze),
  ellipse(x, 78, 32, 9, CREAM),
  ellipse(x, 78.5, 25, 5, COCOA),
  heart(x, 124, 16, CREAM),
]

/**
 * The handles end at x = 34 and x = 166, 3 units inside the outer sides of the mugs at 31 and 169.
 * They must stay ahead of the mugs, which cover those open ends.
 */
const anmugs = drawing(
  heart(100, 44, 14, ROSE),
  mirrored(path('M62 56C50 44 70 36 58 22', pen(VIOLET, 6))), // steam
  // handles
  path('M34 102C5 100 5 146 34 144', flatPen(PINK, 10)),
  path('M166 102C195 100 195 146 166 144', flatPen(MINT, 10)),
  mug(63, PINK),
  mug(137, MINT),
)

/**
 * The frame leaves 12 units around the picture at the top and sides but 38 below it, where the
 * last heart sits. The hills close along y = 142, the bottom of the picture, so they don't spill
 * onto the frame.
 */
const anpolaroid = group(
  rotate(-6),
  rect(34, 22, 132, 158, 6, CREAM),
  // the picture: sky, sun, hills and two hearts
  rect(46, 34, 108, 108, 0, VIOLET),
  circle(126, 62, 14, GOLD),
  path('M46 124Q70 96 100 118Q128 94 154 116V142H46Z', MINT),
  heart(76, 74, 12, PINK),
  heart(98, 92, 8, PINK),
  heart(100, 162, 9, ROSE),
  rect(74, 10, 52, 20, 3, GOLD, { opacity: 0.9 }), // tape
)

/**
 * The knot is a triangle that starts 4 units inside the bottom of the ellipse, so no gap shows,
 * and ends 8 below it. For y = 68 and ry = 46 it runs from 110 to 122.
 */
const balloon = (x: number, y: number, rx: number, ry: number, rubber: string) => [
  ellipse(x, y, rx, ry, rubber),
  path(`M${x} ${y + ry - 4}l7 12h-14Z`, rubber),
]

/**
 * Each string starts 2 units above the base of its balloon's knot, at 120, 112 and 142, and is
 * hidden there because the balloons are painted later. Moving a balloon means moving the start of
 * its string too. All three strings meet at (100, 178), under the heart.
 */
const anballoon = drawing(
  path('M62 120Q66 156 100 178M140 112Q138 152 100 178M102 142Q96 160 100 178', pen(NAVY, 4)),
  balloon(62, 68, 38, 46, ROSE),
  balloon(140, 64, 34, 42, GOLD),
  balloon(102, 90, 38, 46, PINK),
  path('M78 80Q80 64 93 58', pen(CREAM, 6)),
  path('M37 58Q39 43 51 36', pen(CREAM, 5)),
  heart(100, 178, 10, NAVY),
)

/**
 * Petal centres sit 14 out and about 16.5 apart, so circles of radius 11 overlap. They leave a gap
 * of radius 3 in the centre, which the middle circle covers.
 */
const blossom = (x: number, y: number, petal: string, middle: string) => [
  times(5, k => circle(...pt(x, y, 14, 90 + 72 * k), 11, petal)),
  circle(x, y, 8, middle),
]

/**
 * The stems run down to y = 100, past the vase's mouth at 90, and the vase covers their ends. The
 * band's sides were fitted to the curve of the vase, so a new vase outline needs a new band.
 */
const anvase = drawing(
  path('M62 66Q80 78 88 100M138 64Q120 78 112 100M100 46V100', pen(MINT, 6)),
  blossom(60, 56, PINK, GOLD),
  blossom(138, 54, GOLD, ROSE),
  circle(100, 30, 17, ROSE),
  circle(100, 30, 7, CREAM),
  // vase and its band
  path(
    'M76 90H124Q130 90 128 96C120 116 154 122 154 150C154 172 138 184 120 184H80C62 184 46 172 46 150C46 122 80 116 72 96Q70 90 76 90Z',
    NAVY,
  ),
  path('M48.4 138Q100 154 151.6 138Q155.4 148 153.3 159Q100 177 46.7 159Q44.6 148 48.4 138Z', PINK),
  heart(100, 157.5, 9, CREAM),
)

/**
 * Squares of 36 repeat every 44 units, starting at 38, 82 and 126, which leaves gaps of 8 and the
 * same margin up to the bar's edge at 170. The wrapper comes afterwards and hides the bottom row
 * and part of the middle one.
 */
const anchoco = group(
  rotate(-8),
  rect(30, 30, 140, 140, 10, COCOA),
  times(3, row => times(3, column => rect(38 + 44 * column, 38 + 44 * row, 36, 36, 6, '#8A4F36'))),
  heart(100, 57, 10, COCOA),
  // the torn wrapper and its band
  path(
    'M30 110L46 98L62 112L78 98L94 112L110 98L126 112L142 98L158 112L170 104V162Q170 170 162 170H38Q30 170 30 162Z',
    PINK,
  ),
  rect(30, 130, 140, 22, 0, GOLD),
  heart(100, 141.5, 9, ROSE),
)

/**
 * With its pen the ring reaches from y = 67 to 121. The cushion, painted next, starts at 110 and
 * cuts off the bottom, so the ring looks pushed into it. The mint polygon repeats the right half
 * of the gem as its shaded side.
 */
const anringbox = drawing(
  path('M56 34H144Q156 34 158 46L170 124H30L42 46Q44 34 56 34Z', WINE), // lid
  rect(24, 114, 152, 64, 14, ROSE),
  // ring and gem, set in the cushion
  circle(100, 94, 22, flatPen(GOLD, 10)),
  rect(34, 110, 132, 18, 9, PINK),
  polygon('91,42 109,42 118,54 100,74 82,54', CREAM),
  polygon('100,42 109,42 118,54 100,74', MINT),
  rect(24, 146, 152, 8, 0, WINE, { opacity: 0.5 }),
)

/**
 * The box starts at y = 108, over the foot of the lid at 112, and also covers the inner end of the
 * winding key. The dancer's legs end at 108, so she stands on the box, and her dress comes after
 * her limbs to hide where they join.
 */
const anmusicbox = drawing(
  path('M52 26H148Q154 26 155 32L168 112H32L45 32Q46 26 52 26Z', '#5C54C4'), // lid
  path('M58 34H142Q146 34 146.6 38L158 112H42L53.4 38Q54 34 58 34Z', VIOLET), // lining
  // winding key, box and band
  rect(170, 142, 18, 6, 3, GOLD),
  group(GOLD, circle(187, 139, 6), circle(187, 151, 6)),
  rect(26, 108, 148, 70, 10, NAVY),
  rect(26, 128, 148, 10, 0, GOLD),
  // dancer
  path('M100 92V108M101 94L112 99L101 104', pen(CREAM, 4)),
  path('M78 50Q86 63 100 61Q114 63 122 50', pen(CREAM, 5)),
  circle(100, 48, 9, CREAM),
  path('M91 48A9 9 0 0 1 96 40A5 5 0 1 1 104 40A9 9 0 0 1 109 48Q100 41 91 48Z', NAVY),
  path('M94 58H106L104 72L124 89Q100 100 76 89L96 72Z', PINK),
  heart(100, 158, 10, PINK),
  twinkle(138, 70, 9, GOLD),
  twinkle(62, 76, 8, GOLD),
)

/**
 * The second note is the first moved by 78 across and 18 up, apart from the top of its stem, which
 * lies under the slanting beam.
 */
const annote = drawing(
  // stems, heads and beam
  group(NAVY, rect(76, 52, 10, 96, 0), rect(154, 36, 10, 94, 0)),
  tilted(-20, ellipse(59, 151, 28, 20, NAVY)),
  tilted(-20, ellipse(137, 133, 28, 20, NAVY)),
  polygon('76,50 164,30 164,60 76,80', ROSE),
  twinkle(36, 72, 11, GOLD),
  twinkle(182, 96, 9, GOLD),
  heart(112, 172, 9, PINK),
)

/**
 * The case covers the ends of the handle and the upper 4 units of the feet, leaving 8 units of
 * each foot below its edge at y = 172.
 */
const antravel = drawing(
  path('M76 66V44Q76 34 86 34H114Q124 34 124 44V66', flatPen(NAVY, 11)),
  mirrored(rect(44, 168, 16, 12, 4, NAVY)), // feet
  rect(26, 62, 148, 110, 16, MINT),
  mirrored(rect(52, 62, 12, 110, 0, NAVY)), // straps
  // name tag and stickers
  rect(86, 84, 28, 16, 4, GOLD),
  circle(100, 136, 20, PINK),
  heart(100, 138, 12, CREAM),
  star(160, 124, 10, GOLD),
)

const anpin = drawing(
  ellipse(100, 182, 36, 8, VIOLET, { opacity: 0.5 }),
  path('M100 178C76 150 36 120 36 78A64 64 0 0 1 164 78C164 120 124 150 100 178Z', ROSE),
  circle(100, 80, 36, CREAM),
  heart(100, 84, 24, ROSE),
  path('M54 57A51 51 0 0 1 78 33', pen(PINK, 7)),
)

/**
 * Each of the four turns carries a long tick and a short one set 45 degrees further on, so eight
 * ticks appear. The two halves of the needle share their base at y = 102, the height of the dial's
 * centre, and therefore turn about the pivot as one piece.
 */
const ancompass = drawing(
  rect(88, 8, 24, 18, 4, GOLD),
  circle(100, 102, 82, GOLD),
  circle(100, 102, 68, CREAM),
  // ticks
  around(100, 102, 4, [rect(97, 40, 6, 14, 2, NAVY), rect(98.5, 40, 3, 9, 1.5, VIOLET, rotate(45, 100, 102))]),
  // needle
  group(rotate(35, 100, 102), polygon('100,52 87,102 113,102', ROSE), polygon('87,102 113,102 100,152', NAVY)),
  circle(100, 102, 8, GOLD),
)

/**
 * The middle row leaves out x = 116 because the marked day is drawn there separately. To mark
 * another day, move both the gap in the row and the pink circle with its heart.
 */
const ancalendar = drawing(
  rect(28, 34, 144, 142, 14, CREAM),
  path('M28 80V48A14 14 0 0 1 42 34H158A14 14 0 0 1 172 48V80Z', ROSE),
  mirrored(rect(58, 20, 12, 28, 6, NAVY)), // rings
  // the days, one of them marked
  [104, 130, 156].map(y => (y === 130 ? [52, 84, 148] : [52, 84, 116, 148]).map(x => circle(x, y, 7, VIOLET))),
  circle(116, 130, 17, PINK),
  heart(116, 132, 12, ROSE),
)

/** Seen from the front. */
const chair = (x: number, back: string, seat: string) => [
  [-26, 17].map(dx => rect(x + dx, 84, 9, 94, 3, NAVY)),
  rect(x - 22, 150, 44, 6, 0, NAVY),
  rect(x - 30, 38, 60, 58, 14, back),
  rect(x - 38, 108, 76, 18, 7, seat),
  heart(x, 68, 13, CREAM),
]

/**
 * Seats reach 38 to either side of the given x, so they span 14 to 90 and 110 to 186, which leaves
 * 20 units between the chairs, evenly about the middle line.
 */
const anchairs = drawing(heart(100, 42, 12, ROSE), chair(52, PINK, ROSE), chair(148, GOLD, VIOLET))

/**
 * The frosting layers are painted from the bottom up, each 15 narrower on either side than the one
 * below, so every layer rests on the last. The lowest also hides the straight top of the cup.
 */
const ancupcake = drawing(
  // paper cup and its pleats
  polygon('48,112 152,112 140,180 60,180', VIOLET),
  group(
    [NAVY, { opacity: 0.35 }],
    mirrored(polygon('63,112 73,112 79,180 71,180'), polygon('85,112 95,112 96,180 88,180')),
  ),
  // frosting
  ellipse(100, 110, 58, 18, PINK),
  ellipse(100, 88, 43, 16, '#F9A3BA'),
  ellipse(100, 68, 28, 14, PINK),
  cherry(100, 44),
  // sprinkles
  tilted(20, rect(76, 86, 9, 4, 2, GOLD)),
  tilted(-20, rect(114, 87, 9, 4, 2, MINT)),
  tilted(-20, rect(68, 109, 9, 4, 2, MINT)),
  tilted(20, rect(122, 110, 9, 4, 2, GOLD)),
)

/**
 * The canopy's hem has four scallops of 41 units, from x = 182 back to 18. The middle panel runs
 * from 141 to 59 with two scallops of the same size, so its hem falls exactly on the inner two.
 * The handle begins at y = 96, hidden by the canopy.
 */
const anumbrella = drawing(
  // tip and handle
  rect(96, 12, 8, 18, 4, NAVY),
  path('M100 96V162A16 16 0 0 1 68 162', pen(NAVY, 10)),
  // canopy and its middle panel
  path(
    'M18 104C18 56 56 26 100 26C144 26 182 56 182 104q-20.5 16 -41 0q-20.5 16 -41 0q-20.5 16 -41 0q-20.5 16 -41 0Z',
    PINK,
  ),
  path('M100 26C124 42 140 70 141 104q-20.5 16 -41 0q-20.5 16 -41 0C60 70 76 42 100 26Z', ROSE),
  // hearts for raindrops
  heart(148, 152, 8, VIOLET),
  heart(168, 130, 6, VIOLET),
  heart(36, 142, 7, VIOLET),
)

/**
 * The keys have to be unique across the sets of a family: storedArt takes the first set that
 * contains an id, so a repeated key in a later set would not be reached.
 */
export const anniversaryMoreArt: ArtSet = {
  ancakeslice,
  angift,
  anwine,
  ancandles,
  anlock,
  anmugs,
  anpolaroid,
  anballoon,
  anvase,
  anchoco,
  anringbox,
  anmusicbox,
  annote,
  antravel,
  anpin,
  ancompass,
  ancalendar,
  anchairs,
  ancupcake,
  anumbrella,
}
