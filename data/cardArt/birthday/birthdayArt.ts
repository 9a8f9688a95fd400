/*
 * Builds ten birthday pictures from the shared shape helpers when the module loads, and exports
 * them in a record keyed by art id. A few local functions draw the parts that recur, and the flame
 * serves both the cake and the single candle at different scales. Shapes are listed from back to
 * front, which lets a later shape hide the ends of strings, stems and wax. Many coordinates are
 * worked out from a neighbouring outline, so a changed outline needs its companions changed as
 * well.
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
  rect,
  star,
  tilted,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

const WHITE = '#fff'
const PINK = '#F2709C'
const LIGHT_PINK = '#FFB3CB'
const CHERRY = '#C93C72'
const PLUM = '#7A1F3D'
const BLUE = '#5B9BF0'
const YELLOW = '#FFC83D'
const MINT = '#4DC2A0'
const ORANGE = '#FF9A4D'

/** A teardrop 28 wide and 44 tall that stands on the given point. */
const flame = (x: number, y: number, scale: number, fill: string) =>
  path('M0 -44C5 -33 14 -25 14 -14A14 14 0 0 1 -14 -14C-14 -25 -5 -33 0 -44Z', fill, place(x, y, 0, scale))

/**
 * The height of 90 - top makes every candle end at y = 90, just below the upper edge of the icing
 * at 86. The cake must therefore list its candles before the tiers, which hide those ends. A top
 * of 48 gives 42 units of wax.
 */
const cakeCandle = (x: number, top: number, fill: string) => [
  rect(x - 4, top, 8, 90 - top, 3, fill),
  flame(x, top - 2, 0.4, ORANGE),
]

/**
 * In the icing each t mirrors the control point before it, so the waves go down and up by turns.
 * Seven steps of about 17.7 cover the 124 units from x = 162 back to 38, and the upper tier takes
 * five of 18.4 over 92. Changing a tier's width means changing its step.
 */
const cake = drawing(
  ellipse(100, 176, 70, 8, CHERRY, { opacity: 0.18 }),
  cakeCandle(80, 56, BLUE),
  cakeCandle(100, 48, YELLOW),
  cakeCandle(120, 56, MINT),
  // tiers and their icing
  rect(38, 125, 124, 49, 10, PINK),
  path(
    'M48 124H152Q162 124 162 134q-8.9 16 -17.7 4t-17.7 0t-17.7 0t-17.8 0t-17.7 0t-17.7 0Q46.9 150 38 134Q38 124 48 124Z',
    WHITE,
  ),
  rect(54, 87, 92, 42, 9, LIGHT_PINK),
  path('M63 86H137Q146 86 146 95q-9.2 16 -18.4 4t-18.4 0t-18.4 0t-18.4 0Q63.2 111 54 95Q54 86 63 86Z', WHITE),
  group([WHITE, { opacity: 0.8 }], circle(72, 159, 5), circle(128, 159, 5)),
)

const balloons = drawing(
  path('M58 118C62 146 90 152 98 180M100 110C106 136 96 156 98 180M144 116C140 146 106 152 98 180', pen(PLUM, 2.5)),
  polygon('100,107 106,117 94,117', CHERRY), // knot
  ellipse(100, 72, 30, 38, PINK),
  ellipse(58, 88, 26, 33, BLUE),
  ellipse(144, 86, 26, 33, YELLOW),
  // shines
  tilted(20, ellipse(89, 55, 6, 10, WHITE, { opacity: 0.45 })),
  tilted(20, ellipse(48, 75, 5, 9, WHITE, { opacity: 0.45 })),
  tilted(20, ellipse(134, 73, 5, 9, WHITE, { opacity: 0.55 })),
)

/**
 * The loop is one path with a second outline inside it, and the even-odd rule turns the inner one
 * into a hole, through which whatever lies behind shows.
 */
const present = drawing(
  // box and lid
  rect(40, 98, 120, 78, 7, BLUE),
  rect(30, 76, 140, 28, 7, '#7DB4F5'),
  // ribbon and bow
  rect(92, 76, 16, 100, 0, YELLOW),
  mirrored(
    path('M100 75C90 52 64 38 54 52C44 68 70 80 100 75ZM87 69C74 70 62 65 65 59C68 54 80 60 87 69Z', YELLOW, {
      fillRule: 'evenodd',
    }),
  ),
  circle(100, 73, 9, ORANGE),
  group([WHITE, { opacity: 0.7 }], circle(65, 132, 5), circle(135, 152, 5)),
)

/**
 * The corners of the bands lie on the sides of the cone, which widen by 52 over 140 units. At y =
 * 84, 60 below the tip, the half-width is 22.3, hence 77.7 and 122.3.
 */
const partyhat = drawing(
  // cone and its bands
  polygon('100,24 152,164 48,164', PINK),
  polygon('77.7,84 122.3,84 130.5,106 69.5,106', YELLOW),
  polygon('60.6,130 139.4,130 146.1,148 53.9,148', BLUE),
  group([WHITE, { opacity: 0.7 }], circle(98, 66, 4), circle(110, 118, 4)),
  // brim and pompom
  rect(44, 158, 112, 18, 9, YELLOW),
  circle(100, 24, 13, MINT),
)

/**
 * The white pleats repeat the orange ones 4 units to the left, so each reads as a lit edge.
 */
const cupcake = drawing(
  // liner and pleats
  path('M54 112H146L134 172Q132 180 124 180H76Q68 180 66 172Z', ORANGE),
  path('M77 112L83 180M100 112V180M123 112L117 180', flatPen('#FFB87A', 4)),
  path('M73 112L79 180M96 112V180M119 112L113 180', flatPen(WHITE, 4), { opacity: 0.4 }),
  // frosting
  path(
    'M58 114C40 114 39 90 58 87C56 74 66 67 77 68C82 51 118 51 123 68C134 67 144 74 142 87C161 90 160 114 142 114Z',
    LIGHT_PINK,
  ),
  path('M60 92Q106 102 138 80Q114 112 60 92ZM78 71Q102 76 120 65Q106 85 78 71Z', WHITE, { opacity: 0.55 }),
  circle(74, 82, 3.5, YELLOW),
  circle(136, 101, 3.5, MINT),
  circle(72, 105, 3.5, BLUE),
  // cherry
  tilted(20, rect(102, 28, 4, 14, 2, '#8A5A3C')),
  circle(100, 50, 11, CHERRY),
)

/**
 * The rim is centred on (107, 101), the midpoint of the cone's mouth, which itself slopes at 45
 * degrees. The orange tip ends at the midpoints of the cone's two long sides. Each streamer
 * finishes where one of the three balls is drawn, so they move together.
 */
const popper = drawing(
  // cone, tip and rim
  polygon('36,172 86,80 128,122', YELLOW),
  polygon('36,172 61,126 82,147', ORANGE),
  tilted(45, rect(73, 95, 68, 12, 6, BLUE)),
  // streamers
  group(
    pen(PINK, 3),
    path('M116 86C120 70 140 72 138 58S138 38 152 32'),
    path('M129 100C140 86 150 100 160 88S164 68 178 68'),
    path('M103 73C114 62 100 54 106 42S118 36 122 26'),
  ),
  circle(152, 32, 5, MINT),
  circle(178, 68, 5, '#9B7BE8'),
  circle(122, 26, 5, ORANGE),
  // confetti
  tilted(30, rect(160, 103, 10, 6, 2, PINK)),
  tilted(-30, rect(74, 52, 10, 6, 2, BLUE)),
  star(156, 132, 9, YELLOW),
)

/**
 * The flames go from largest to smallest, because the big one would cover the others. Their tips
 * fall at about y = 22, 37 and 47.
 */
const candle = drawing(
  ellipse(100, 178, 52, 9, CHERRY, { opacity: 0.2 }),
  // wax and stripes
  rect(80, 78, 40, 98, 8, BLUE),
  times(3, i => path(`M80 ${107 + 26 * i}l40 -16v9l-40 16Z`, WHITE, { opacity: 0.85 })),
  // wick and flame
  rect(98, 64, 4, 16, 2, PLUM),
  flame(100, 66, 1, ORANGE),
  flame(100, 64, 0.62, YELLOW),
  flame(100, 63, 0.36, WHITE),
  star(50, 60, 9, YELLOW),
  star(152, 90, 7, PINK),
  star(146, 40, 5, MINT),
)

const crown = drawing(
  polygon('37,156 28,70 68,104 100,54 132,104 172,70 163,156', YELLOW),
  rect(34, 150, 132, 22, 8, '#F2AE12'),
  line(37, 148, 163, 148, pen(WHITE, 4)),
  // a ball on each point, and a gem beneath it
  group(PINK, circle(28, 70, 9), circle(66, 161, 6)),
  group(BLUE, circle(100, 54, 10), circle(100, 161, 6)),
  group(MINT, circle(172, 70, 9), circle(134, 161, 6)),
  path('M56 134l6 -16l6 16ZM94 134l6 -18l6 18ZM132 134l6 -16l6 16Z', WHITE, { opacity: 0.5 }),
)

/**
 * An open edge from (136, 84) to (64, 84), used twice: closed by an arc over the scoop it fills
 * the topping, and stroked alone it draws the white rim. Both ends must stay on the scoop's circle
 * of radius 36 around (100, 84).
 */
const DRIPS = 'M136 84q-7.2 14 -14.4 4t-14.4 0t-14.4 0t-14.4 0T64 84'

/**
 * The frill's circles sit at y = 108, 110, 112, 110 and 108, and their spacing of 14.5 is less
 * than their width of 20, so they merge.
 */
const icecream = drawing(
  // cone and waffle
  polygon('68,100 132,100 100,184', '#E8B26A'),
  path(
    'M76 118L112 149M98 112L119 131M86 144L106 164M124 118L88 149M102 112L81 131M114 144L94 164',
    flatPen('#C98B45', 3),
  ),
  // scoop, topping and the edge that drips over the cone
  circle(100, 84, 36, LIGHT_PINK),
  times(5, i => circle(71 + 14.5 * i, 112 - 2 * Math.abs(i - 2), 10, LIGHT_PINK)),
  path(`${DRIPS}A36 36 0 0 1 136 84Z`, PINK),
  path(DRIPS, pen(WHITE, 3.5)),
  circle(100, 41, 11, CHERRY),
  // sprinkles
  tilted(-30, rect(78, 70, 8, 4, 2, WHITE)),
  tilted(30, rect(98, 63, 8, 4, 2, YELLOW)),
  tilted(10, rect(112, 75, 8, 4, 2, WHITE)),
)

/**
 * The origin is the middle of the top edge, so a pennant turns about the point where it hangs.
 */
const pennant = (x: number, y: number, degrees: number, fill: string) =>
  polygon('-15,0 15,0 0,39', fill, place(x, y, degrees))

/**
 * Points and angles follow the string's curve: at x = 66 it lies at y = 72 and slopes by about 13
 * degrees. A new curve needs new values for the pennants. The string comes after them and crosses
 * their top edges.
 */
const banner = drawing(
  pennant(34, 61, 24, PINK),
  pennant(66, 72, 13, YELLOW),
  pennant(100, 76, 0, BLUE),
  pennant(134, 72, -13, MINT),
  pennant(166, 61, -24, ORANGE),
  path('M16 52Q100 100 184 52', flatPen(PLUM, 3)),
  star(56, 146, 14, YELLOW),
  star(106, 140, 10, PINK),
  star(148, 150, 12, BLUE),
  heart(96, 170, 9, CHERRY),
)

export const birthdayArt: ArtSet = {
  cake,
  balloons,
  present,
  partyhat,
  cupcake,
  popper,
  candle,
  crown,
  icecream,
  banner,
}
