/*
 * Draws a second, larger set of comforting pictures in a palette of its own and exports them keyed
 * by name. As the module loads, shape helpers turn numbers into nested shapes, and `drawing`, or
 * `group` where the whole picture is turned or scaled, joins them in painting order. Parts that
 * occur more than once come from small local functions or shared outlines drawn around their own
 * origin, which a placement then moves and tilts. Large teal shapes take the shared edged look,
 * whose stroke adds 1.5 outside their outline, and neighbouring sizes allow for that.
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
  type Look,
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
import { steam } from './steam'

/**
 * Colour names hold for this file alone: CREAM and BROWN are other shades here than in
 * `comfortArt`, so a shape copied between the two changes colour.
 */
const CREAM = '#FFF7E3'
const TERRACOTTA = '#D4694B'
const MUSTARD = '#E8AE3A'
const ORANGE = '#EE8A2B'
const TEAL = '#2E6F78'
const DARK_TEAL = '#22565E'
const NAVY = '#2D3561'
const BROWN = '#8B5B3E'
const DARK_BROWN = '#6B4228'
const GREEN = '#4E8A5F'
const LIGHT_GREEN = '#7CB88A'
const WHITE = '#FFFFFF'

/** Teal is hardly lighter than the card, so a large teal shape has an edge that the card shows in mint. */
const EDGED = { fill: TEAL, stroke: DARK_TEAL, strokeWidth: 3, strokeLinejoin: 'round' } as const

/**
 * The cup's rim is half an ellipse, 104 wide with radii 52 and 12, so its back edge rises to y 72.
 * The tea, with radii 46 and 8 about the same centre, leaves a rim of 6 at the sides. The string
 * comes last because it leaves the tea and crosses that rim.
 */
const cfteacup = drawing(
  ellipse(98, 156, 72, 13, EDGED), // saucer
  // handle, cup and tea
  path('M144 98C180 90 178 134 136 132', flatPen(TERRACOTTA, 12)),
  path('M44 84A52 12 0 0 1 148 84C150 128 132 156 96 156S42 128 44 84Z', TERRACOTTA),
  ellipse(96, 84, 46, 8, BROWN),
  group(CREAM, circle(74, 118, 6), circle(97, 124, 6), circle(120, 118, 6)),
  [80, 112].map(x => steam(x, 62, 38, DARK_TEAL, 7)),
  // tea bag
  path('M60 86Q40 80 34 118', pen(NAVY, 4)),
  tilted(-18, rect(20, 116, 30, 22, 4, MUSTARD)),
)

/**
 * The middle wisp starts 4 higher than its neighbours and so ends 4 higher, at y 12 instead of 16.
 * The mitten is drawn once around its own origin with the thumb towards the middle; mirroring the
 * placed group, not the bare outline, also carries its position and tilt to the other side.
 */
const cfhotpack = drawing(
  [72, 100, 128].map(x => steam(x, x === 100 ? 44 : 48, 32, TERRACOTTA, 8)),
  // a plump pouch with a sealed edge
  path('M54 58Q100 64 146 58Q153 58 152 65Q147 108 152 152H48Q53 108 48 65Q47 58 54 58Z', MUSTARD),
  rect(62, 73, 76, 72, 14, CREAM),
  heart(100, 106, 23, TERRACOTTA),
  tilted(-40, ellipse(88, 95, 4.5, 3, WHITE, { opacity: 0.55 })),
  // two mittens hold it
  mirrored(
    group(
      place(50, 140, 14),
      path('M-22 26C-30 0 -32 -44 -8 -44C10 -44 12 -24 12 -12C20 -26 36 -18 30 -4Q24 12 16 26Z', TERRACOTTA),
      rect(-26, 24, 46, 18, 6, CREAM),
      path('M-14 29V37M-3 29V37M8 29V37', pen(MUSTARD, 3)),
    ),
  ),
)

/**
 * A plain group, since the whole picture shares one rotation and can be drawn upright. The column
 * runs to y 140, past the end of its channel at 136, so that it merges with the red of the bulb.
 * Scale marks at y 34, 54, 74 and 94 alternate between 20 and 13 long.
 */
const cfthermo = group(
  rotate(35),
  // tube and bulb
  rect(82, 14, 36, 126, 18, NAVY),
  circle(100, 148, 30, NAVY),
  // channel and column
  rect(93, 26, 14, 110, 7, CREAM),
  rect(93, 68, 14, 72, 0, TERRACOTTA),
  circle(100, 148, 18, TERRACOTTA),
  circle(93, 141, 5, WHITE, { opacity: 0.8 }),
  times(4, i => rect(124, 34 + 20 * i, i % 2 ? 13 : 20, 5, 2.5, NAVY)), // scale
)

/**
 * The spoon is first so that the bowl hides its lower end. The bowl is 71 wide on each side of the
 * middle and its edge adds 1.5, hence the 72.5 radius of the rim: a smaller ellipse would let the
 * bowl's corners stick out.
 */
const cfporridge = drawing(
  group([MUSTARD, rotate(24, 140, 96)], rect(135.5, 44, 9, 64, 4.5), ellipse(140, 38, 15, 20)), // spoon
  // foot, bowl and rim
  rect(68, 168, 64, 12, 6, EDGED),
  path('M29 98H171C171 144 142 171 100 171S29 144 29 98Z', EDGED),
  ellipse(100, 98, 72.5, 15, DARK_TEAL),
  // porridge and toppings
  ellipse(100, 98, 63, 10.5, CREAM),
  ellipse(100, 97, 12, 7, MUSTARD),
  group(GREEN, circle(72, 98, 4), circle(134, 99, 4), circle(120, 94, 3.5)),
  group(CREAM, circle(66, 132, 6), circle(100, 142, 6), circle(134, 132, 6)),
  [72, 102].map(x => steam(x, 70, 42, TERRACOTTA, 7)),
)

/**
 * The basket is painted after the fruit and cuts it off. The orange reaches lowest, to y 111, just
 * inside the rim's lower edge at 112.
 */
const cffruitbasket = drawing(
  // pear
  rect(98, 21, 5, 14, 2, DARK_BROWN),
  path('M100 32C116 32 112 50 120 60C134 80 120 100 100 100S66 80 80 60C88 50 84 32 100 32Z', LIGHT_GREEN),
  // apple
  path('M62 62C42 48 28 72 37 94C44 114 80 114 87 94C96 72 82 48 62 62Z', TERRACOTTA),
  path('M62 63Q62 52 58 46', pen(DARK_BROWN, 4)),
  tilted(-30, ellipse(71, 48, 9, 5, GREEN)),
  // orange
  circle(138, 84, 27, ORANGE),
  group([WHITE, { opacity: 0.6 }], circle(50, 75, 6), circle(128, 74, 6)),
  // basket, weave and rim
  path('M30 104H170L156 168Q154 176 146 176H54Q46 176 44 168Z', BROWN),
  path('M42 126H158M46 144H154M50 162H150', pen(DARK_BROWN, 5)),
  path('M66 110L73 170M100 110V170M134 110L127 170', pen(DARK_BROWN, 5), { opacity: 0.5 }),
  rect(24, 96, 152, 16, 8, DARK_BROWN),
)

/**
 * The small fruit is painted twice, the second time in translucent terracotta, which darkens it
 * and sets it back behind the large one. Both ellipses must keep the same numbers, or a lighter
 * sliver shows at the edge.
 */
const cftangerine = drawing(
  // the small one behind
  ellipse(146, 142, 38, 34, ORANGE),
  ellipse(146, 142, 38, 34, TERRACOTTA, { opacity: 0.35 }),
  tilted(-25, ellipse(163, 104, 14, 6, LIGHT_GREEN)),
  circle(150, 110, 5, GREEN),
  circle(146, 130, 6, WHITE, { opacity: 0.5 }),
  // the large one, with its leaves, glint and pores
  ellipse(80, 108, 62, 56, ORANGE),
  path('M80 54Q60 60 42 40Q66 28 80 54Z', GREEN),
  path('M80 54Q92 28 118 36Q106 58 80 54Z', LIGHT_GREEN),
  circle(80, 54, 6, GREEN),
  circle(54, 90, 11, WHITE, { opacity: 0.5 }),
  group(TERRACOTTA, circle(96, 132, 2.5), circle(70, 140, 2.5), circle(112, 106, 2.5), circle(84, 116, 2.5)),
)

/**
 * Six corners at steps of 60 degrees around (100, 134), the centre of the honey label. That centre
 * is fixed, so the label can't move without it. Radius 20 in mustard with radius 10 in cream on
 * top leaves a hexagonal ring.
 */
const hexagon = (r: number, fill: string) =>
  polygon(
    times(6, i => pt(100, 134, r, 60 * i)),
    fill,
  )

const cfhoney = drawing(
  // dipper
  group(
    [DARK_BROWN, rotate(22, 108, 56)],
    rect(104, 12, 8, 46, 4),
    rect(97, 10, 22, 7, 3.5),
    rect(93, 19, 30, 7, 3.5),
    rect(97, 28, 22, 7, 3.5),
  ),
  // jar, drip and lid
  rect(46, 70, 108, 110, 26, MUSTARD),
  path(
    'M62 74H138V80Q138 87 130 87T120 92A6 6 0 0 1 108 92Q108 85 98 85T86 92V94A7 7 0 0 1 72 94Q72 86 66 85Q62 84 62 80Z',
    TERRACOTTA,
    { opacity: 0.55 },
  ),
  rect(54, 52, 92, 26, 10, BROWN),
  // label with a honeycomb cell
  rect(66, 108, 68, 52, 12, CREAM),
  hexagon(20, MUSTARD),
  hexagon(10, CREAM),
  rect(53, 94, 7, 62, 3.5, WHITE, { opacity: 0.45 }),
)

/**
 * Label and green-blue cross share the centre (75, 123). The capsule's cream half repeats the
 * right end of the mustard one exactly, from the middle at x 154 to the round end at 182, and both
 * sit in one rotated group so that the halves stay aligned.
 */
const cfpills = drawing(
  // bottle, cap and label
  rect(32, 62, 86, 116, 16, TERRACOTTA),
  rect(26, 36, 98, 32, 10, NAVY),
  rect(32, 94, 86, 58, 0, CREAM),
  group(TEAL, rect(68, 104, 14, 38, 3), rect(56, 116, 38, 14, 3)),
  // capsule
  group(
    rotate(-28, 154, 158),
    rect(126, 145, 56, 26, 13, MUSTARD),
    path('M154 145H169A13 13 0 0 1 169 171H154Z', CREAM),
  ),
  // tablet
  circle(152, 114, 13, CREAM),
  line(143, 114, 161, 114, flatPen(TEAL, 4)),
)

/** Hangs from its origin, striped and fringed. */
const scarfEnd = (x: number, y: number, degrees: number, length: number) =>
  group(
    place(x, y, degrees),
    times(5, i => rect(-20.5 + 9 * i, length - 2, 5, 16, 2.5, DARK_TEAL)),
    rect(-21, 0, 42, length, 4, EDGED),
    rect(-19.5, length - 42, 39, 11, 0, CREAM),
    rect(-19.5, length - 22, 39, 11, 0, MUSTARD),
  )

/**
 * A stroke can't carry an outline of its own, so the back of the loop is stroked twice: 11 of teal
 * over 17 of dark teal leaves an edge of 3 on each side. The two ends start at y 80 and 76, inside
 * the area that the front of the loop covers, which hides where they begin. Their stripes are
 * measured from the lower end, so lengths 74 and 92 still match at the bottom.
 */
const cfmuffler = drawing(
  // the loop, seen from behind the neck
  ellipse(100, 48, 52, 19, flatPen(DARK_TEAL, 17)),
  ellipse(100, 48, 52, 19, flatPen(TEAL, 11)),
  scarfEnd(88, 80, 14, 74),
  scarfEnd(124, 76, -6, 92),
  // the front of the loop, with its stripes
  path('M40 48C56 70 144 70 160 48C168 62 166 76 158 84C136 106 64 106 42 84C34 76 32 62 40 48Z', EDGED),
  path('M41 63C62 83 138 83 159 63', pen(CREAM, 6)),
  path('M45 77C66 95 134 95 155 77', pen(MUSTARD, 6)),
)

/**
 * Drawn around its own origin with the toe upwards. The toe cover repeats the sole's arc of radius
 * 28, so the two outlines coincide. The insole starts with a straight edge at y -20, which stays
 * hidden because the cover reaches down to -12 in the middle.
 */
const slipper = (x: number, degrees: number) =>
  group(
    place(x, 102, degrees),
    // sole and insole
    path('M-28 -34A28 28 0 0 1 28 -34C28 -4 22 4 24 22C30 72 -30 72 -24 22C-22 4 -28 -4 -28 -34Z', BROWN),
    path('M-19 -20H19C19 -2 15 6 17 23C21 62 -21 62 -17 23C-15 6 -19 -2 -19 -20Z', MUSTARD),
    circle(0, 34, 7, CREAM),
    // toe cover, cuff and heart
    path('M-28 -2V-34A28 28 0 0 1 28 -34V-2Q0 -22 -28 -2Z', EDGED),
    path('M-26 -1Q0 -20 26 -1', pen(CREAM, 10)),
    heart(0, -36, 11, CREAM),
  )

/**
 * The transform reads from right to left: move (100, 102) to the origin, enlarge, move back. That
 * point stays put while the slippers spread, the left one from x 66 to about 62.
 */
const cfslipper = group(
  { transform: 'translate(100 102) scale(1.12) translate(-100 -102)' },
  slipper(66, -9),
  slipper(134, 9),
)

/**
 * The shade is painted last. It covers the upper half of the bulb, whose centre lies on the
 * shade's lower edge at y 98, and the top of the light cone, which starts at 96.
 */
const cflamp = drawing(
  // light, falling from the shade and shining around it
  polygon('50,96 150,96 178,168 22,168', CREAM, { opacity: 0.22 }),
  group(pen(CREAM, 6), mirrored(line(44, 38, 32, 30), line(34, 66, 20, 64))),
  // stem, bulb, base and foot
  rect(93, 100, 14, 60, 0, NAVY),
  circle(100, 98, 18, CREAM),
  path('M62 174C66 146 134 146 138 174Z', NAVY),
  rect(50, 170, 100, 10, 5, NAVY),
  // shade
  polygon('66,32 134,32 156,98 44,98', MUSTARD),
  polygon('88,32 112,32 118,98 82,98', TERRACOTTA),
  line(72, 42, 58, 88, pen(WHITE, 5), { opacity: 0.5 }),
)

/**
 * One petal, 20 above the flower's centre, is repeated 8 times around it. The petals begin 3 from
 * that centre, and the disc of radius 13 covers their crowded inner ends.
 */
const cfvase = drawing(
  // stem and leaves
  line(100, 118, 100, 62, pen(GREEN, 8)),
  path('M98 108Q68 112 54 86Q86 80 98 108Z', GREEN),
  path('M102 104Q114 76 146 80Q134 108 102 104Z', LIGHT_GREEN),
  // flower
  around(100, 50, 8, ellipse(100, 30, 10, 17, TERRACOTTA)),
  circle(100, 50, 13, MUSTARD),
  // vase
  path(
    'M82 116H118C116 132 144 136 144 160C144 176 132 184 120 184H80C68 184 56 176 56 160C56 136 84 132 82 116Z',
    EDGED,
  ),
  rect(74, 110, 52, 10, 5, DARK_TEAL),
  group(CREAM, circle(79, 156, 6), circle(100, 164, 6), circle(121, 156, 6)),
)

/**
 * Painted from back to front, so the head overlaps both ears and body. An ear's centre is about 55
 * from the head's, against radii of 21 and 48, which tucks some 14 of it behind the head. The bow
 * follows the head because it lies across the chin.
 */
const cfbear = drawing(
  // body and belly
  ellipse(100, 144, 50, 42, BROWN),
  ellipse(100, 157, 28, 24, MUSTARD),
  heart(100, 158, 17, TERRACOTTA),
  // arms and feet
  mirrored(tilted(24, ellipse(54, 140, 13, 23, DARK_BROWN)), circle(58, 174, 16, BROWN), circle(57, 175, 8, MUSTARD)),
  // ears and head
  mirrored(circle(60, 38, 21, BROWN), circle(60, 38, 11, MUSTARD)),
  circle(100, 76, 48, BROWN),
  mirrored(path('M100 125L78 114Q73 125 78 136Z', EDGED)), // bow
  circle(100, 125, 6, EDGED),
  // face
  ellipse(100, 92, 23, 17, MUSTARD),
  ellipse(100, 86, 8, 6, NAVY),
  path('M100 90V98M92 98Q100 104 108 98', pen(NAVY, 3)),
  mirrored(circle(81, 68, 5, NAVY)),
)

/** Plump, with pinched corners, around its origin. */
const PILLOW =
  'M-74 -45Q-60 -40 -46 -45Q0 -58 46 -45Q60 -40 74 -45Q67 -34 70 -22Q75 0 70 22Q67 34 74 45Q60 40 46 45Q0 58 -46 45Q-60 40 -74 45Q-67 34 -70 22Q-75 0 -70 -22Q-67 -34 -74 -45Z'

/**
 * The front pillow's tassels are not tied to its placement. Its corners are 74 and 45 from its
 * centre (100, 122), which gives x 26 and y 77 and 167, so a new placement needs new tassel
 * numbers. The cushion behind has its circles inside the placed group, where they follow by
 * themselves.
 */
const cfpillow = drawing(
  // the cushion behind
  group(
    [MUSTARD, place(98, 78, -10, 0.9)],
    path(PILLOW),
    [-74, 74].map(x => circle(x, -45, 7)),
  ),
  // pillow and tassels
  group(DARK_TEAL, mirrored(circle(26, 77, 7), circle(26, 167, 7))),
  path(PILLOW, EDGED, place(100, 122)),
  // cloud and stars
  group(CREAM, rect(62, 123, 76, 22, 11), circle(86, 123, 16), circle(111, 118, 21)),
  star(148, 101, 9, MUSTARD),
  twinkle(56, 105, 6, MUSTARD),
)

const cfrainbow = drawing(
  // from the outside in, each band a little under the next so that no seam shows
  [TERRACOTTA, MUSTARD, GREEN, TEAL].map((color, i) => {
    // Radii are 74, 59, 44 and 29. Steps of 15 under strokes of 16 give the overlap of 1. The
    // first band starts at x 26 and spans 148, ending at 174; the clouds, painted later, cover the
    // feet of the bands.
    const r = 74 - 15 * i
    return path(`M${100 - r} 132a${r} ${r} 0 0 1 ${2 * r} 0`, flatPen(color, 16))
  }),
  mirrored(group('#7C97C4', circle(24, 136, 15), circle(46, 129, 20), circle(69, 137, 14), rect(24, 134, 45, 17, 0))), // clouds
)

/**
 * The pages stop at x 99 and their mirror image starts at 101, so a thin strip of cover shows as
 * the spine. Glass and frame are separate circles because the opacity would otherwise fade the
 * frame as well.
 */
const cfbook = drawing(
  polygon('20,58 100,68 180,58 180,148 100,164 20,148', TERRACOTTA), // cover
  // pages with their lines
  mirrored(
    path('M30 50Q72 46 99 68V152Q72 134 30 138Z', CREAM),
    path('M44 70Q66 70 85 80M44 85Q62 85 78 92', pen(TEAL, 4)),
  ),
  // reading glasses
  mirrored(
    circle(70, 124, 19, WHITE, { opacity: 0.5 }),
    circle(70, 124, 19, flatPen(NAVY, 7)),
    line(51, 118, 36, 108, pen(NAVY, 6)),
  ),
  path('M88 120Q100 110 112 120', flatPen(NAVY, 6)),
)

const cfradio = drawing(
  // antenna and body
  line(140, 66, 168, 24, pen(NAVY, 6)),
  circle(168, 24, 7, TERRACOTTA),
  rect(22, 62, 156, 110, 20, MUSTARD),
  // speaker
  circle(68, 119, 36, NAVY),
  circle(68, 119, 5, CREAM),
  around(68, 119, 6, circle(68, 99, 5, CREAM)),
  // tuning window and knobs
  rect(112, 84, 54, 22, 7, CREAM),
  rect(134, 87, 5, 16, 2.5, TERRACOTTA),
  [124, 154].map(x => circle(x, 138, 11, NAVY)),
  rect(34, 69, 30, 7, 3.5, WHITE, { opacity: 0.45 }),
)

const cfsprout = drawing(
  // stem and leaves
  line(100, 108, 100, 66, pen(GREEN, 9)),
  path('M100 78C68 80 54 58 58 28C88 30 104 48 100 78Z', GREEN),
  path('M100 68C96 38 114 20 146 20C148 50 132 70 100 68Z', LIGHT_GREEN),
  // pot and its face
  polygon('54,114 146,114 132,180 68,180', TERRACOTTA),
  rect(46, 102, 108, 18, 8, '#B8523A'),
  mirrored(circle(84, 142, 5, CREAM)),
  path('M90 156Q100 166 110 156', pen(CREAM, 5)),
)

/** Folded over at the left, so that its two layers show at the right. */
const towel = (x: number, y: number, look: Look) => {
  // Mirrors `x` about the middle at 100, which keeps each towel centred: 22 gives 178 and 26 gives
  // 174, so a larger `x` means a narrower towel. Two arcs of 18 stacked at the right match the
  // single arc of 36 at the left, and the crease runs to where they meet.
  const right = 200 - x
  return [
    path(`M${x + 18} ${y}H${right - 9}a9 9 0 0 1 0 18a9 9 0 0 1 0 18H${x + 18}a18 18 0 0 1 0 -36Z`, look),
    line(x + 22, y + 18, right - 8, y + 18, pen(CREAM, 3), { opacity: 0.6 }),
  ]
}

/**
 * The towels are 36 high and stacked from the bottom, at y 144 and 107, with the top one ending at
 * 106. The fringe runs from x 98.5 to 155.5, centred under a hanging part that goes from 96 to
 * 158.
 */
const cftowel = drawing(
  towel(22, 144, EDGED),
  towel(26, 107, TERRACOTTA),
  // The top one hangs down over the others, with its stripes and fringe.
  path('M48 71H138Q158 71 158 92V152H96V106H48a17.5 17.5 0 0 1 0 -35Z', MUSTARD),
  path('M96 106V96Q96 88 86 88H52', pen(TERRACOTTA, 3), { opacity: 0.6 }),
  path('M96 128H158M96 140H158', flatPen(CREAM, 6)),
  times(7, i => line(98.5 + 9.5 * i, 152, 98.5 + 9.5 * i, 163, pen(MUSTARD, 5))),
  [70, 100, 130].map(x => steam(x, x === 100 ? 52 : 56, 36, DARK_TEAL, 7)),
)

const cfcandle = drawing(
  // wick and flame
  rect(97, 76, 6, 20, 3, NAVY),
  path('M100 22C106 38 118 48 118 63A18 18 0 0 1 82 63C82 48 94 38 100 22Z', MUSTARD),
  path('M100 48C103 56 109 61 109 68A9 9 0 0 1 91 68C91 61 97 56 100 48Z', TERRACOTTA),
  // jar and label
  rect(46, 92, 108, 86, 18, EDGED),
  rect(64, 110, 72, 52, 10, CREAM),
  heart(100, 136, 16, TERRACOTTA),
  rect(52, 108, 6, 54, 3, WHITE, { opacity: 0.4 }),
)

export const comfortMoreArt: ArtSet = {
  cfteacup,
  cfhotpack,
  cfthermo,
  cfporridge,
  cffruitbasket,
  cftangerine,
  cfhoney,
  cfpills,
  cfmuffler,
  cfslipper,
  cflamp,
  cfvase,
  cfbear,
  cfpillow,
  cfrainbow,
  cfbook,
  cfradio,
  cfsprout,
  cftowel,
  cfcandle,
}
