/*
 * Builds a set of small vector pictures out of shape helpers and gathers them into one lookup
 * object. The drawings are constants, composed once when the module loads. Shapes paint in
 * argument order, so a later one covers an earlier one, and many joins rely on that overlap.
 * Coordinates centre on x = 100, and paired parts are written for the left side and passed through
 * mirrored. Two local helpers return arrays of shapes, which the drawings take alongside single
 * shapes.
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
 * This palette is shared by the drawings below, so changing a value recolours several of them. A
 * tint needed by one drawing alone is written inline there.
 */
const WHITE = '#FFFFFF'
const CREAM = '#FFF6DC'
const NAVY = '#1F3F73'
const RED = '#E8473B'
const DARK_RED = '#C7342A'
const ORANGE = '#F28A30'
const YELLOW = '#FFC531'
const DARK_YELLOW = '#F2A91F'
const GREEN = '#38A169'
const DARK_GREEN = '#27825A'
const PURPLE = '#7A55C9'
const PINK = '#F59BB5'
const BROWN = '#A8683A'

/**
 * The head reaches down to y = 120 and the body starts at y = 98, so the bow tie at y = 120 goes
 * last to sit over the join.
 */
const kttedy = drawing(
  // ears, arms, body and feet
  mirrored(circle(62, 44, 21, BROWN), circle(61, 43, 10, PINK), tilted(30, ellipse(50, 134, 15, 28, BROWN))),
  ellipse(100, 142, 48, 44, BROWN),
  circle(100, 150, 28, CREAM),
  mirrored(ellipse(64, 178, 22, 12, BROWN), ellipse(62, 180, 11, 6, CREAM)),
  // head and face
  circle(100, 76, 44, BROWN),
  ellipse(100, 90, 20, 15, CREAM),
  ellipse(100, 84, 7, 5, NAVY),
  mirrored(circle(84, 68, 5, NAVY), path('M100 88V92Q97 99 91 95', pen(NAVY, 2.5))),
  // bow tie
  mirrored(polygon('100,120 74,108 74,132', RED)),
  circle(100, 120, 8, DARK_RED),
)

/**
 * The centre is worked out from the radius so that wheels of different sizes stand on one rail at
 * y = 175: radius 21 gives a centre at 154, radius 16 one at 159.
 */
const trainWheel = (x: number, r: number, hub: number) => [circle(x, 175 - r, r, NAVY), circle(x, 175 - r, hub, YELLOW)]

/**
 * Boiler and cab both end at y = 136, which the chassis hides by covering 130 to 142. The rail's
 * top must stay at the 175 used in trainWheel.
 */
const kttrain = drawing(
  // chimney and boiler
  rect(36, 44, 22, 40, 0, NAVY),
  rect(28, 34, 38, 14, 7, YELLOW),
  rect(20, 80, 96, 56, 12, RED),
  rect(64, 80, 10, 56, 0, YELLOW),
  circle(22, 104, 9, YELLOW),
  // cab
  rect(108, 54, 60, 82, 8, NAVY),
  rect(100, 44, 76, 16, 8, YELLOW),
  rect(122, 70, 32, 30, 6, CREAM),
  // chassis, wheels and rail
  rect(14, 130, 160, 12, 4, GREEN),
  trainWheel(52, 21, 8),
  trainWheel(98, 16, 6),
  trainWheel(144, 21, 8),
  rect(12, 175, 176, 8, 4, BROWN),
)

/**
 * Fill and rim are separate circles so that only the fill is translucent; one circle with opacity
 * 0.4 would fade its rim too. The rim straddles the edge, so radius 26 with rim 4 reaches 28.
 */
const bubble = (x: number, y: number, r: number, color: string, rim: number) => [
  circle(x, y, r, color, { opacity: 0.4 }),
  circle(x, y, r, flatPen(color, rim)),
]

/**
 * The handle starts at y = 122, under the ring's stroke centred on y = 124. The beads sit 36 from
 * the ring's centre, close to its outer edge at 36.5. The white glints are placed by hand, up and
 * to the left of a bubble's centre, and must move with it.
 */
const ktbubble = drawing(
  // wand
  rect(92, 122, 16, 62, 8, YELLOW),
  circle(100, 92, 32, PURPLE, { opacity: 0.25 }),
  circle(100, 92, 32, flatPen(ORANGE, 9)),
  around(100, 92, 14, circle(100, 56, 4, ORANGE)),
  path('M80 90Q81 76 94 72', pen(WHITE, 5)),
  bubble(154, 44, 26, PINK, 4),
  bubble(48, 48, 18, GREEN, 3.5),
  bubble(164, 132, 15, PURPLE, 3),
  bubble(40, 128, 10, RED, 3),
  group(WHITE, circle(145, 35, 6), circle(42, 42, 4), circle(159, 127, 3.5)),
)

/**
 * The frame ends on the wheel centres, x = 50 and 150 at y = 130. Its second stroke is left open
 * because the rear triangle already draws the side from 82,74 to 98,130.
 */
const ktbike = drawing(
  mirrored(circle(50, 130, 37, flatPen(NAVY, 9))), // wheels
  path('M50 130H98L82 74ZM82 74H132L98 130M132 74L150 130', pen(RED, 9)), // frame
  // saddle, handlebar and basket
  rect(64, 60, 34, 12, 6, NAVY),
  path('M132 74L126 50H114', pen(NAVY, 8)),
  path('M137 52H168Q172 52 171 56L167 73Q166 77 162 77H142Q138 77 137 73L133 56Q132 52 137 52Z', GREEN),
  // crank and hubs
  circle(98, 130, 11, YELLOW),
  mirrored(circle(50, 130, 6, RED)),
)

/**
 * One panel spans 60 degrees and is repeated by rotation. Its closing curve is its opening curve
 * turned by 60 degrees (control point 142,80 becomes 138.3,126.4), so neighbours share an edge
 * exactly; change both together. Three colours over six panels make opposite panels match and
 * adjacent ones differ.
 */
const ktbeachball = drawing(
  circle(100, 100, 77.5, YELLOW),
  // six panels, which curve away over the ball
  [RED, YELLOW, GREEN, RED, YELLOW, GREEN].map((color, i) =>
    path('M100 100Q142 80 178 100A78 78 0 0 1 139 167.5Q138.3 126.4 100 100Z', color, rotate(60 * i)),
  ),
  circle(100, 100, 14, NAVY),
  circle(100, 100, 6, WHITE),
  tilted(-42, ellipse(60, 56, 16, 7, WHITE, { opacity: 0.55 })),
)

/**
 * Drawn upright with the lead at the bottom, then transformed. The transform reads right to left:
 * centre to the origin, enlarge, turn, move back. The lead at 100,185 ends up near 167,167, at the
 * lower right. Body and neighbours overlap by one unit, which avoids hairline gaps.
 */
const ktpencil = group(
  { transform: 'translate(100 100) rotate(-45) scale(1.12) translate(-100 -100)' },
  // eraser and ferrule
  rect(80, 16, 40, 32, 7, PINK),
  rect(80, 40, 40, 17, 0, NAVY),
  rect(80, 46, 40, 4, 0, YELLOW),
  // wood and lead
  polygon('80,143 120,143 100,184', '#F3C98B'),
  polygon('80,143 120,143 100,184', CREAM, { opacity: 0.8 }),
  polygon('91.5,167 108.5,167 100,185', NAVY),
  // body
  rect(80, 56, 40, 88, 0, YELLOW),
  rect(100, 56, 20, 88, 0, DARK_YELLOW),
  path('M93 57V143M107 57V143', flatPen(CREAM, 2.5)),
)

/**
 * The flap's corner arcs repeat the body's radius of 28, starting at y = 72 = 44 + 28, so that the
 * outlines coincide. Handle ends and side straps are tucked behind the body by being drawn first.
 */
const ktbag = drawing(
  // handle and straps
  path('M80 46C80 14 120 14 120 46', pen(NAVY, 9)),
  mirrored(rect(34, 118, 22, 44, 8, NAVY)),
  // body, flap and clasp
  rect(46, 44, 108, 134, 28, RED),
  path('M46 72A28 28 0 0 1 74 44H126A28 28 0 0 1 154 72V100Q100 128 46 100Z', DARK_RED),
  rect(88, 100, 24, 24, 6, YELLOW),
  // pocket
  rect(62, 132, 76, 36, 12, YELLOW),
  star(100, 151, 11, RED),
)

/**
 * A fold is the full shape in the light colour with one half repainted darker along x = 100. The
 * hull comes after the sail to hide its lower edge.
 */
const ktboat = drawing(
  // sail and hull, each folded down the middle
  polygon('100,28 156,119 44,119', RED),
  polygon('100,28 100,119 44,119', DARK_RED),
  polygon('18,104 100,118 182,104 150,156 50,156', YELLOW),
  polygon('100,118 182,104 150,156 100,156', DARK_YELLOW),
  path('M12 174q22 -18 44 0t44 0t44 0t44 0', pen(GREEN, 9)), // water
)

const ktstar = drawing(
  star(100, 104, 84, YELLOW, { inner: 0.5 }),
  star(100, 104, 48, DARK_YELLOW, { inner: 0.5 }),
  // face
  mirrored(circle(86, 102, 5, NAVY), circle(76, 114, 5, PINK)),
  path('M88 116Q100 128 112 116', pen(NAVY, 5)),
  twinkle(32, 36, 14, PURPLE, 0.35),
  twinkle(174, 160, 12, RED, 0.35),
)

/**
 * The lighter top shares three corners with the board but stops at y = 76 instead of 106, which
 * leaves a navy edge in front. The tassel starts at y = 120 to cover the cord's end at 124.
 */
const ktcap = drawing(
  path('M52 80V132Q100 164 148 132V80Z', '#2F63AE'), // head band
  // board
  polygon('100,30 186,68 100,106 14,68', NAVY),
  polygon('100,30 186,68 100,76 14,68', '#2F63AE', { opacity: 0.6 }),
  // button, cord and tassel
  circle(100, 68, 8, YELLOW),
  path('M100 68L166 78V124', pen(YELLOW, 5)),
  rect(158, 120, 16, 40, 5, YELLOW),
  rect(158, 120, 16, 8, 3, ORANGE),
)

/**
 * Four scallops of 41 run from x = 182 back to 18, with joins at 141, 100 and 59. The red gores
 * use those same joins, so colours alternate across the canopy; a new scallop width must be
 * carried into both.
 */
const ktumbrella = drawing(
  // shaft and tip
  path('M100 96V162C100 182 74 182 74 162', pen(NAVY, 9)),
  rect(95, 12, 10, 18, 5, NAVY),
  // canopy, and its two red gores
  path(
    'M18 100C18 56 56 26 100 26C144 26 182 56 182 100q-20.5 20 -41 0q-20.5 20 -41 0q-20.5 20 -41 0q-20.5 20 -41 0Z',
    YELLOW,
  ),
  path('M100 26C126 40 141 68 141 100q-20.5 20 -41 0Z', RED),
  path('M100 26C56 26 18 56 18 100q20.5 20 41 0C59 68 74 40 100 26Z', RED),
)

/**
 * The cone's top edge at y = 108 is hidden by the floss, whose central circle reaches down to 122.
 */
const ktcotton = drawing(
  // paper cone
  polygon('78,108 122,108 100,188', PURPLE),
  path('M86 130L112 134M91 148L107 152', pen('#A98BEA', 5)),
  // floss
  group(PINK, mirrored(circle(64, 82, 30), circle(83, 46, 30), circle(82, 100, 22)), circle(100, 78, 44)),
  path('M98 78C88 72 96 60 107 64C122 70 118 92 100 94C84 96 72 84 75 70', pen('#EE7FA0', 6)),
  group('#FCC8D8', circle(76, 44, 8), circle(144, 80, 7)),
)

/**
 * Rungs come before the rails, which cover their ends. The platform then hides the top of the
 * chute, and the ground its foot.
 */
const ktslide = drawing(
  // ladder
  path('M35 104H67M33 130H69M31 156H71', pen(YELLOW, 7)),
  path('M38 76L30 176M64 76L72 176', pen(NAVY, 8)),
  // chute
  path('M70 65C122 65 124 156 180 156Q184 156 184 160V176C104 176 112 90 70 90Z', RED),
  // flag, platform and ground
  polygon('46,29 76,40 46,51', GREEN),
  line(46, 64, 46, 28, pen(NAVY, 4)),
  rect(22, 64, 56, 12, 5, YELLOW),
  rect(12, 175, 176, 9, 4, GREEN),
)

/**
 * The orange parts go first so that body and head cover their inner ends. The shoulder bar starts
 * at x = 36, inside the arm ending at 45, and so bridges the gap to the body at 48.
 */
const ktrobot = drawing(
  // antenna
  line(100, 34, 100, 16, flatPen(NAVY, 5)),
  circle(100, 14, 8, RED),
  // neck, shoulders, arms, feet and ears
  group(
    ORANGE,
    rect(86, 94, 28, 14, 0),
    rect(36, 114, 128, 12, 0),
    mirrored(rect(21, 110, 24, 54, 11), rect(66, 164, 26, 20, 6), rect(44, 50, 14, 30, 5)),
  ),
  // body and buttons
  rect(48, 104, 104, 66, 12, NAVY),
  rect(68, 118, 64, 36, 7, CREAM),
  circle(86, 136, 8, RED),
  circle(114, 136, 8, GREEN),
  // head
  rect(54, 32, 92, 66, 15, PURPLE),
  mirrored(circle(80, 60, 12, YELLOW), circle(80, 60, 5, NAVY)),
  rect(80, 80, 40, 9, 4.5, CREAM),
)

/**
 * Plates and legs are drawn before the body, which hides their inner ends and leaves only the
 * outer parts showing.
 */
const ktdino = drawing(
  // back plates
  polygon('46,108 44,74 74,92', ORANGE),
  polygon('68,94 78,58 102,86', YELLOW),
  polygon('96,86 114,56 128,90', ORANGE),
  // legs, then tail, body, neck and head
  [62, 110].map(x => rect(x, 140, 24, 38, 9, DARK_GREEN)),
  path('M44 106C34 126 24 144 8 154C28 160 50 156 70 150Z', GREEN),
  ellipse(96, 122, 58, 40, GREEN),
  path('M116 88Q130 86 132 62L172 76Q164 110 150 136Z', GREEN),
  path('M131 62C131 30 168 28 178 48C196 52 196 84 172 86H150Z', GREEN),
  // belly and spots
  ellipse(98, 144, 36, 16, '#8FD3A5'),
  group(DARK_GREEN, circle(72, 114, 7), circle(100, 104, 6)),
  // face
  circle(161, 55, 5, NAVY),
  path('M162 72Q172 79 183 71', pen(NAVY, 4)),
  circle(149, 68, 5, PINK),
)

/**
 * The spine is drawn last, over the gutter where the mirrored pages meet at x = 100.
 */
const ktbook = drawing(
  polygon('14,58 100,80 186,58 186,152 100,176 14,152', RED), // cover
  mirrored(path('M100 72Q70 46 24 50V142Q70 138 100 160Z', CREAM)),
  // writing on the left page, a star for it on the right
  [74, 95, 116].map(y => path(`M36 ${y}q26 -1 48 11`, pen(PURPLE, 6))),
  star(140, 92, 20, YELLOW, { stroke: ORANGE, strokeWidth: 3, strokeLinejoin: 'round' }),
  circle(140, 92, 5, ORANGE),
  path('M120 129Q140 120 162 121', pen(GREEN, 6)),
  rect(96, 70, 8, 92, 3, DARK_RED), // spine
)

/**
 * The glints are not mirrored, so both fall on the same side of their lens: 34 and 126 are each 20
 * left of the centres at 54 and 146.
 */
const ktglasses = drawing(
  // temple and its cap, lens and rim
  mirrored(
    line(22, 96, 11, 66, pen(ORANGE, 9)),
    circle(11, 64, 7, RED),
    circle(54, 108, 35, '#FFE9A0'),
    circle(54, 108, 35, flatPen(PURPLE, 10)),
  ),
  path('M89 100Q100 87 111 100', pen(PURPLE, 9)), // bridge
  [34, 126].map(x => path(`M${x} 104q3 -13 16 -16`, pen(WHITE, 6))),
)

/**
 * A bell is drawn level and turned about 58,56, the middle of its flat edge. The case hides the
 * upper ends of the legs. The hands show four o'clock.
 */
const ktclock = drawing(
  // bells and legs
  mirrored(path('M36 56A22 22 0 0 1 80 56Z', YELLOW, rotate(-38, 58, 56)), line(66, 160, 52, 184, pen(NAVY, 9))),
  rect(95, 26, 10, 16, 3, NAVY),
  // case and face
  circle(100, 106, 66, RED),
  circle(100, 106, 50, CREAM),
  around(100, 106, 4, circle(100, 66, 4.5, NAVY)),
  // hands
  line(100, 106, 100, 79, pen(NAVY, 7)),
  line(100, 106, 122, 119, pen(RED, 7)),
  circle(100, 106, 7, NAVY),
)

/**
 * Six petals sit 24 from the centre, 60 degrees apart. The even count lets red and pink alternate
 * all the way round. The pot's rim covers the foot of the stem.
 */
const ktflower = drawing(
  // stem and leaves
  line(100, 76, 100, 116, flatPen(GREEN, 8)),
  path('M100 112C74 114 52 104 44 82C70 80 92 90 100 112Z', GREEN),
  path('M100 112C126 114 148 104 156 82C130 80 108 90 100 112Z', DARK_GREEN),
  // bloom
  times(6, i => circle(...pt(100, 51, 24, 60 * i), 16, i % 2 ? PINK : RED)),
  circle(100, 51, 15, YELLOW),
  circle(100, 51, 6, ORANGE),
  // pot
  polygon('52,128 148,128 134,184 66,184', ORANGE),
  polygon('57,148 143,148 139.5,162 60.5,162', YELLOW),
  rect(44, 114, 112, 20, 7, DARK_RED),
)

/**
 * The wrapper points reach x = 66, inside the ball's left edge at 52, and are hidden by it. The
 * bands repeat the ball's centre and radius and lie 14 to 26 above and below its middle; keep
 * these in step.
 */
const ktcandy = group(
  { transform: 'translate(100 100) rotate(-28) scale(0.92) translate(-100 -100)' },
  // creased wrapper ends
  mirrored(polygon('66,100 10,62 20,100 10,138', PINK), path('M44 94L26 85M44 106L26 115', pen('#E8739A', 5))),
  circle(100, 100, 48, PURPLE),
  ballBand(100, 100, 48, 74, 86, YELLOW),
  ballBand(100, 100, 48, 114, 126, YELLOW),
  star(100, 101, 12, CREAM),
  tilted(-20, ellipse(86, 64, 10, 5, WHITE, { opacity: 0.5 })),
)

/**
 * Shorthand properties make the constant names the lookup keys, so renaming a drawing also changes
 * its key.
 */
export const kidsteacherMoreArt: ArtSet = {
  kttedy,
  kttrain,
  ktbubble,
  ktbike,
  ktbeachball,
  ktpencil,
  ktbag,
  ktboat,
  ktstar,
  ktcap,
  ktumbrella,
  ktcotton,
  ktslide,
  ktrobot,
  ktdino,
  ktbook,
  ktglasses,
  ktclock,
  ktflower,
  ktcandy,
}
