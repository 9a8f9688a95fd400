/*
 * Defines a further set of vector pictures and exports them as one object keyed by constant name.
 * Each is a constant built at load time from shape helpers, and the order of arguments is the
 * painting order. Details often depend on neighbouring numbers: stripes follow sloping sides,
 * joins hide under later shapes, and some cut-outs are only patches of the background colour.
 * Moving one shape therefore usually means checking those around it.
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
  polygon,
  rect,
  rotate,
  star,
  tilted,
  twinkle,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

/**
 * The palette is small and reused across the drawings; in places a colour must equal the one
 * behind it, as in micurtain.
 */
const NAVY = '#27406B'
const AMBER = '#E9A23B'
const CREAM = '#FFF8EA'
const PLUM = '#7B3F6E'
const CORAL = '#E8624A'
const BROWN = '#8A5A3A'
const TEAL = '#2F7F86'

/**
 * The circles run from largest to smallest, since the reverse order would bury the bright core.
 * Only the outer glow is translucent.
 */
const firefly = (x: number, y: number) => [
  circle(x, y, 13, AMBER, { opacity: 0.3 }),
  circle(x, y, 6, AMBER),
  circle(x, y, 2.5, CREAM),
]

/**
 * The four plum triangles have legs of 16 along the print's edges and start at its exact corners,
 * x = 76 and 150, y = 54 and 124. Resizing the print means moving them.
 */
const mialbum = drawing(
  // cover, spine and rings
  rect(34, 30, 132, 140, 10, BROWN),
  rect(34, 30, 28, 140, 10, '#5E3A22'),
  [58, 100, 142].map(y => circle(48, y, 5, CREAM)),
  // a photo of mountains, held at its corners
  rect(76, 54, 74, 70, 0, CREAM),
  rect(82, 60, 62, 58, 0, TEAL),
  circle(128, 78, 9, AMBER),
  polygon('82,118 82,108 102,84 118,106 128,96 144,112 144,118', NAVY),
  path('M76 54h16l-16 16ZM150 54v16l-16 -16ZM150 124h-16l16 -16ZM76 124v-16l16 16Z', PLUM),
  // label
  rect(92, 138, 46, 14, 7, CREAM),
  heart(115, 145, 6, CORAL),
)

/**
 * The roof follows the chimney to hide its base. The door's arch is a half circle: its radius of
 * 16 is half the width from 84 to 116, which puts its top at y = 120.
 */
const mihouse = drawing(
  // chimney, walls and roof
  rect(134, 44, 16, 36, 0, NAVY),
  rect(44, 90, 112, 78, 0, PLUM),
  polygon('26,94 100,30 174,94', CORAL),
  // lit windows
  circle(100, 68, 13, CREAM),
  circle(100, 68, 8, AMBER),
  mirrored(rect(54, 106, 24, 24, 2, AMBER), rect(64, 106, 4, 24, 0, PLUM)),
  // door
  path('M84 168V136A16 16 0 0 1 116 136V168Z', NAVY),
  circle(108, 150, 3, AMBER),
  rect(30, 166, 140, 10, 5, TEAL), // ground
)

/**
 * The post comes before the boards so that it passes behind them. Boards point right, left and
 * right again, and each bar or dot is centred on its board's height.
 */
const misign = drawing(
  // ground and post
  ellipse(100, 176, 44, 8, TEAL),
  rect(93, 22, 14, 152, 4, BROWN),
  // boards, from the top
  polygon('34,40 148,40 170,58 148,76 34,76', CORAL),
  rect(50, 54, 60, 9, 4.5, CREAM),
  polygon('166,88 52,88 30,106 52,124 166,124', TEAL),
  rect(90, 102, 60, 9, 4.5, CREAM),
  polygon('40,136 140,136 158,150 140,164 40,164', NAVY),
  circle(60, 150, 6, AMBER),
  circle(80, 150, 6, AMBER),
)

/**
 * The transform carries 100,100 to 104,96 after shrinking and a 45 degree turn, so the nose at
 * 100,8 lands near 162,38. The contrails lie outside the group and already slope at 45 degrees; a
 * new angle must be applied to them by hand. Wings and tail are stroked and filled in the same
 * navy, which thickens them by 2.5 on every side.
 */
const miplane = drawing(
  // contrails, from the wings
  line(16, 102, 40, 78, pen(TEAL, 8)),
  line(98, 184, 122, 160, pen(AMBER, 8)),
  // The plane is drawn nose up, then turned along them.
  group(
    { transform: 'translate(104 96) rotate(45) scale(0.9) translate(-100 -100)' },
    // engines, wings and tail
    mirrored(
      rect(53, 72, 15, 30, 7, AMBER),
      polygon('100,64 8,112 8,126 100,102', pen(NAVY, 5), NAVY),
      polygon('100,154 64,180 64,188 100,178', pen(NAVY, 5), NAVY),
    ),
    // fuselage, cockpit and windows
    path('M100 8C110 8 117 26 117 46V120C117 150 108 190 100 190S83 150 83 120V46C83 26 90 8 100 8Z', CORAL),
    path('M91 36Q100 26 109 36', pen(CREAM, 6)),
    times(5, i => circle(100, 58 + 16 * i, 4, CREAM)),
    line(100, 156, 100, 184, pen(AMBER, 6)), // fin
  ),
)

/**
 * The cream stripe follows the hull's taper: the left side runs from 32,116 to 54,160, giving x =
 * 35 at y = 122 and 39 at y = 130. The waves come last to hide the hull's bottom, the navy one 18
 * lower so that a teal band remains.
 */
const miboat = drawing(
  // mast, pennant and sails
  rect(97, 26, 6, 94, 0, BROWN),
  polygon('100,24 122,31 100,38', AMBER),
  polygon('104,30 104,110 164,110', CORAL),
  polygon('96,46 96,110 46,110', NAVY),
  // hull
  polygon('32,116 168,116 146,160 54,160', PLUM),
  polygon('35,122 165,122 161,130 39,130', CREAM),
  // waves
  path('M14 150q20 -14 40 0t40 0t40 0t40 0Q180 146 186 146V176Q186 182 180 182H20Q14 182 14 176Z', TEAL),
  path('M14 168q20 -12 40 0t40 0t40 0t40 0Q180 164 186 164V176Q186 182 180 182H20Q14 182 14 176Z', NAVY),
)

/**
 * The tower's left side moves out 12.8 over a height of 100, and the bands are cut to that slope:
 * at y = 102 it is 86 - 4.6 = 81.4. The rock covers the tower's foot.
 */
const milighthouse = drawing(
  mirrored(polygon('86,42 14,22 14,62 86,54', AMBER, { opacity: 0.55 })), // beams
  // tower and its bands, on a rock
  polygon('86,66 114,66 126.8,166 73.2,166', CORAL),
  polygon('81.4,102 118.6,102 121.4,124 78.6,124', CREAM),
  polygon('76.6,140 123.4,140 125,152 75,152', CREAM),
  path('M36 184C48 164 72 156 100 156C128 156 152 164 164 184Z', BROWN),
  // gallery, lamp room and roof
  rect(78, 58, 44, 10, 3, NAVY),
  rect(86, 34, 28, 24, 0, AMBER),
  polygon('80,36 100,16 120,36', NAVY),
  rect(92, 42, 16, 12, 2, CREAM),
)

/**
 * The sun reaches down to y = 158 and is partly hidden by the hills. Each nearer hill covers the
 * lower part of the one behind, so their order cannot change.
 */
const mihill = drawing(
  circle(100, 100, 58, CORAL), // sun
  // hills, from far to near
  path(
    'M14 150C30 130 46 118 62 118C82 118 92 134 108 134C122 134 132 124 146 124C162 124 174 132 186 142V178H14Z',
    PLUM,
  ),
  path('M14 164C32 152 50 145 69 145C96 145 110 162 132 161C146 160 154 153 167 153Q178 153 186 157V182H14Z', TEAL),
  path('M14 182C44 163 100 163 140 182Z', NAVY),
  // birds
  path('M26 48q7 -9 14 0q7 -9 14 0', pen(NAVY, 4)),
  path('M140 36q5 -7 10 0q5 -7 10 0', pen(NAVY, 4)),
)

/**
 * The seam lies 12 inside the pad on all four sides. A wisp of warmth bends left then right and
 * ends 40 straight above its start, and the middle one alone is coral.
 */
const miwarmer = drawing(
  // pad and seam
  rect(36, 72, 128, 104, 30, CORAL),
  rect(48, 84, 104, 80, 22, flatPen(CREAM, 4)),
  heart(100, 124, 26, CREAM),
  // warmth
  [72, 100, 128].map(x => path(`M${x} 58c-16 -16 16 -24 0 -40`, pen(x === 100 ? CORAL : PLUM, 8))),
)

/**
 * Thumb and hand share one colour, so their overlap reads as a single shape. The cuff spans y =
 * 140 to 180 and hides the hand's lower edge at 176.
 */
const mimitten = drawing(
  // thumb and hand
  path('M132 112C144 98 156 88 167 95C179 104 166 130 136 144Z', PLUM),
  path('M58 176L54 78C53 44 72 24 100 24C128 24 145 44 144 78L142 176Z', PLUM),
  // knitted pattern
  heart(100, 64, 17, CREAM),
  heart(100, 102, 13, AMBER),
  mirrored(circle(74, 80, 4, CREAM)),
  // cuff
  rect(50, 140, 100, 40, 9, CORAL),
  rect(50, 154, 100, 7, 0, CREAM),
  rect(50, 166, 100, 4, 0, AMBER),
)

/**
 * Handle and antenna start at y = 66, two units below the body's top edge, which covers their
 * ends. The speaker slots step by 12 from y = 90 to 138 and stay inside the panel ending at 156.
 */
const miradio = drawing(
  // handle and antenna
  path('M52 66V50H110V66', pen(NAVY, 7)),
  line(136, 66, 168, 22, pen(NAVY, 6)),
  circle(168, 22, 7, AMBER),
  // feet and body
  mirrored(rect(40, 168, 22, 10, 4, NAVY)),
  rect(22, 64, 156, 106, 18, TEAL),
  // speaker
  rect(36, 78, 74, 78, 10, NAVY),
  times(5, i => rect(46, 90 + 12 * i, 54, 5, 2.5, CREAM)),
  // dial and knobs
  rect(120, 78, 46, 22, 6, CREAM),
  rect(130, 84, 5, 10, 2, CORAL),
  circle(132, 130, 13, CORAL),
  circle(132, 130, 4, CREAM),
  circle(160, 130, 9, AMBER),
)

/**
 * The faint navy strips mark the lower folds and are covered by the flap where they meet. The
 * heart goes over the flap, near its point at y = 122.
 */
const mienvelope = drawing(
  // body and folds
  rect(22, 52, 156, 110, 10, PLUM),
  mirrored(path('M23 156L100 98V114L29 161.5Q25 160 23 156Z', NAVY, { opacity: 0.35 })),
  // flap and seal
  path('M32 52H168Q178 52 178 62L100 122L22 62Q22 52 32 52Z', CORAL),
  heart(100, 106, 20, CREAM),
  // hearts flying off
  heart(150, 32, 10, AMBER),
  heart(176, 20, 6, CORAL),
)

/**
 * The card is drawn level and turned as a whole, so parts can be lined up on straight axes. The
 * address lines step by 14 from y = 106, the last one shorter.
 */
const mipostcard = group(
  rotate(-8),
  rect(26, 46, 148, 108, 8, NAVY),
  rect(34, 54, 132, 92, 4, CREAM),
  // view
  rect(40, 60, 66, 80, 0, TEAL),
  circle(64, 82, 9, AMBER),
  polygon('40,140 40,128 56,110 68,122 84,98 106,126 106,140', NAVY),
  // stamp and address
  rect(124, 60, 30, 34, 2, CORAL),
  heart(139, 78, 9, CREAM),
  [40, 40, 26].map((length, i) => rect(118, 106 + 14 * i, length, 6, 3, PLUM)),
)

/**
 * The tail's three layers narrow towards the inside, so they must run from widest to narrowest.
 * The star is drawn over their broad ends.
 */
const mistar = drawing(
  // tail
  polygon('16,184 122,52 154,84', PLUM),
  polygon('40,166 126,60 146,80', CORAL),
  polygon('66,140 130,66 141,76', AMBER),
  star(142, 62, 42, AMBER, { inner: 0.5 }),
  star(142, 62, 20, CREAM, { inner: 0.5 }),
  twinkle(44, 44, 11, TEAL),
  twinkle(90, 22, 7, NAVY),
  twinkle(176, 140, 9, TEAL),
)

/**
 * The fireflies come last because the jar is filled solid navy and would hide them. Their glow has
 * radius 13, so keep the centres at least that far from the glass edge.
 */
const mijar = drawing(
  // glass
  path('M70 60H130C148 62 160 74 160 92V158Q160 182 136 182H64Q40 182 40 158V92C40 74 52 62 70 60Z', NAVY),
  rect(68, 48, 64, 14, 0, NAVY),
  rect(50, 84, 8, 64, 4, TEAL),
  // lid
  rect(60, 26, 80, 22, 6, BROWN),
  rect(60, 36, 80, 5, 0, AMBER),
  firefly(84, 104),
  firefly(124, 88),
  firefly(104, 136),
  firefly(72, 154),
  firefly(138, 146),
  firefly(126, 116),
)

/**
 * A bell is drawn upright at the top of the case and turned 42 degrees each way about the case's
 * centre. Its flat edge is 62 from that centre, inside the radius of 66, so the case covers it.
 * The hands show four o'clock.
 */
const miclock = drawing(
  // bells and legs
  [-42, 42].map(turn =>
    group(rotate(turn, 100, 110), rect(96, 17, 8, 10, 3, AMBER), path('M76 48A24 24 0 0 1 124 48Z', CORAL)),
  ),
  mirrored(polygon('64,160 78,168 60,186 46,186', NAVY)),
  // case and face
  circle(100, 110, 66, NAVY),
  circle(100, 110, 53, CREAM),
  around(100, 110, 4, circle(100, 66, 4, PLUM)),
  // hands
  line(100, 110, 100, 76, pen(NAVY, 7)),
  line(100, 110, 124, 124, pen(CORAL, 7)),
  circle(100, 110, 7, AMBER),
)

/**
 * The needle halves share a base through the centre at y = 110 and turn together about it. Each is
 * 52 long, which keeps the points inside the face of radius 54.
 */
const micompass = drawing(
  // ring, body, bezel and face
  circle(100, 30, 11, flatPen(NAVY, 6)),
  circle(100, 110, 72, NAVY),
  circle(100, 110, 62, AMBER),
  circle(100, 110, 54, CREAM),
  around(100, 110, 4, rect(97, 62, 6, 13, 2, PLUM)),
  // needle and pivot
  group(rotate(38, 100, 110), polygon('100,58 113,110 87,110', CORAL), polygon('100,162 113,110 87,110', TEAL)),
  circle(100, 110, 7, NAVY),
  circle(100, 110, 3, CREAM),
)

/**
 * The posts cover the glass edges, and cap and base overlap its ends or the bail's. Glow, flame
 * and inner flame are nested, so they go from outermost to innermost.
 */
const milantern = drawing(
  // bail and cap
  path('M68 46C66 8 134 8 132 46', pen(NAVY, 7)),
  polygon('70,38 130,38 148,60 52,60', NAVY),
  // glass between its posts
  rect(62, 60, 76, 86, 0, AMBER),
  mirrored(rect(58, 59, 7, 87, 0, NAVY)),
  // glow and flame
  ellipse(100, 103, 26, 36, CREAM, { opacity: 0.85 }),
  path('M100 76C108 92 124 116 100 130C76 116 92 92 100 76Z', CORAL),
  path('M100 100C104 108 110 118 100 124C90 118 96 108 100 100Z', AMBER),
  // base and foot
  rect(50, 144, 100, 24, 6, NAVY),
  rect(62, 168, 76, 10, 5, CORAL),
)

/**
 * The arms follow the body and lie across its sides. The head reaches y = 130, over the body's top
 * at 96, so the bow tie at 128 has to come last to stay in view.
 */
const mibear = drawing(
  // feet, body and arms
  mirrored(ellipse(66, 176, 24, 12, BROWN), circle(60, 177, 6, CREAM)),
  ellipse(100, 140, 52, 44, BROWN),
  ellipse(100, 146, 30, 28, CREAM),
  heart(100, 152, 14, CORAL),
  mirrored(tilted(18, ellipse(50, 138, 15, 26, BROWN))),
  // ears and head
  mirrored(circle(64, 42, 21, BROWN), circle(64, 42, 10, CORAL)),
  circle(100, 82, 48, BROWN),
  // face
  ellipse(100, 100, 21, 16, CREAM),
  ellipse(100, 93, 8, 6, NAVY),
  path('M100 99V105M92 108Q100 114 108 108', pen(NAVY, 3)),
  mirrored(circle(80, 76, 5.5, NAVY)),
  // bow tie
  mirrored(polygon('100,128 76,116 76,140', CORAL)),
  circle(100, 128, 6, PLUM),
)

/**
 * The disc that bites into the moon must keep the pane's navy: it sticks out about 10 beyond the
 * moon and would show in another colour. The curtains pinch in to x = 64 at y = 110, where the
 * tie-back sits.
 */
const micurtain = drawing(
  // rod
  rect(22, 12, 156, 9, 4.5, BROWN),
  mirrored(circle(22, 16, 7, AMBER)),
  // frame and sky; a disc of sky cuts the moon to a crescent
  rect(34, 20, 132, 154, 0, BROWN),
  rect(44, 34, 112, 130, 0, NAVY),
  circle(103, 86, 22, AMBER),
  circle(113, 79, 20, NAVY),
  twinkle(106, 134, 8, CREAM),
  twinkle(108, 50, 6, CREAM),
  // curtains, each with a fold and a tie-back
  mirrored(
    path('M24 21H80C80 60 74 90 64 110C72 130 78 152 78 176H26Q24 176 24 172Z', CORAL),
    path('M50 28C50 60 48 90 44 112C47 132 49 152 49 170', pen(PLUM, 4), { opacity: 0.4 }),
    rect(56, 102, 14, 18, 7, AMBER),
  ),
  rect(22, 172, 156, 10, 4, BROWN), // sill
)

/**
 * The lock is drawn over the seam, and a circle with a short bar below it forms the keyhole.
 * Stickers go last, clear of the straps.
 */
const mitrunk = drawing(
  // handle and feet
  path('M76 60V42H124V60', pen(NAVY, 8)),
  mirrored(rect(38, 162, 22, 12, 4, NAVY)),
  // body, seam and straps
  rect(22, 58, 156, 106, 14, PLUM),
  rect(22, 98, 156, 7, 0, NAVY, { opacity: 0.4 }),
  mirrored(rect(44, 58, 12, 106, 0, AMBER)),
  // lock
  rect(86, 90, 28, 26, 5, AMBER),
  circle(100, 100, 4, PLUM),
  rect(98, 102, 4, 8, 0, PLUM),
  // stickers
  circle(78, 138, 14, CREAM),
  heart(78, 139, 9, CORAL),
  tilted(10, rect(112, 124, 24, 24, 4, TEAL)),
  circle(124, 136, 5, CREAM),
)

/**
 * Constant names double as keys here, so a rename reaches whoever looks a drawing up by name.
 */
export const missyouMoreArt: ArtSet = {
  mialbum,
  mihouse,
  misign,
  miplane,
  miboat,
  milighthouse,
  mihill,
  miwarmer,
  mimitten,
  miradio,
  mienvelope,
  mipostcard,
  mistar,
  mijar,
  miclock,
  micompass,
  milantern,
  mibear,
  micurtain,
  mitrunk,
}
