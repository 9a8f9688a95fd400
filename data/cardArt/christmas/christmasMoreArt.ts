/*
 * Builds ten further Christmas pictures from layered shape calls and exports them keyed by
 * constant name. A leaf function serves both the log cake and the holly sprig, taking position,
 * angle, scale and colours, while a berry function serves the sprig. Colours used by a single
 * picture or two are declared just above it, the rest at the top. Everything is evaluated as the
 * module loads, so helpers and colours have to precede their first use.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  around,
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
  rect,
  rotate,
  star,
  starD,
  tilted,
  twinkle,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

/**
 * The shared names hold the same shades as in christmasArt, but as separate copies, so a change of
 * palette has to be made in both places.
 */
const WHITE = '#FFFFFF'
const CREAM = '#FFF1DC'
const CRIMSON = '#A50A0A'
const BROWN = '#7A4A2B'
const WOOD = '#C98B52'
const GOLD = '#FFC83D'
const DARK_GOLD = '#E6A800'
const DARK_GREEN = '#1F6F3E'
const GREEN = '#2F8A4F'
const LIGHT_GREEN = '#3FA062'

/** A spiny leaf 78 long and its midrib, with its stalk at the given point; unturned, it points to the right. */
const hollyLeaf = (x: number, y: number, degrees: number, scale: number, fill: string, rib = DARK_GREEN) =>
  group(
    place(x, y, degrees, scale),
    path(
      'M0 0Q14 -4 18 -18Q31 -11 41 -24Q48 -11 63 -16Q65 -4 78 0Q65 4 63 16Q48 11 41 24Q31 11 18 18Q14 4 0 0Z',
      pen(fill, 5),
      fill,
    ),
    line(4, 0, 66, 0, pen(rib, 4)),
  )

/**
 * One arm is drawn pointing straight up and repeated six times about 100,100. Its barbs are
 * symmetrical about x = 100, so each copy is too. The centre discs come afterwards to cover the
 * place where the arms meet.
 */
const snowflake = drawing(
  around(100, 100, 6, [
    line(100, 100, 100, 26, pen(WHITE, 9)),
    path('M84 36L100 50L116 36M88 61L100 72L112 61', pen(WHITE, 7)),
    circle(100, 22, 7, WHITE),
  ]),
  circle(100, 100, 15, WHITE),
  circle(100, 100, 7, GREEN),
  group([WHITE, { opacity: 0.7 }], circle(30, 176, 4), circle(172, 28, 5), circle(170, 170, 3.5)),
)

/**
 * The thumb is a single stroke 32 wide, painted first so that the hand hides its root. Ribs fall
 * at x = 65 to 121 in steps of 14, centred on 93 like the cuff, which spans 49 to 137.
 */
const mitten = group(
  rotate(8),
  // thumb and hand
  line(120, 124, 148, 92, pen(LIGHT_GREEN, 32)),
  path('M56 148C50 120 48 96 48 72C48 14 134 14 134 72C134 96 134 120 130 148Z', GREEN),
  // cuff
  rect(49, 142, 88, 34, 11, WHITE),
  group(
    pen(LIGHT_GREEN, 4),
    times(5, i => line(65 + 14 * i, 150, 65 + 14 * i, 168)),
  ),
  // knitted star and dots
  star(92, 90, 24, WHITE, { n: 8 }),
  circle(92, 90, 5, GREEN),
  group(WHITE, circle(72, 58, 4), circle(112, 58, 4), circle(72, 122, 4), circle(112, 122, 4)),
)

/**
 * Nothing clips the bands to the ball, so their lengths are chosen to fit. At y = 100 the ball is
 * about 60 wide on either side of the middle and the first band takes 58; with a radius below
 * roughly 60.2 its corners could stick out.
 */
const ornament = drawing(
  // thread, loop and cap
  line(100, 8, 100, 22, pen(WHITE, 4)),
  circle(100, 33, 9, flatPen(DARK_GOLD, 4.5)),
  rect(86, 38, 28, 22, 5, DARK_GOLD),
  circle(100, 116, 62, GOLD),
  // bands, dots, star and shine
  rect(42, 100, 116, 14, 7, WHITE),
  rect(44, 122, 112, 8, 4, WHITE, { opacity: 0.9 }),
  group(WHITE, circle(72, 84, 5), circle(100, 76, 5), circle(128, 84, 5)),
  star(100, 153, 13, GREEN, { inner: 0.5 }),
  tilted(-42, ellipse(66, 149, 6, 14, WHITE, { opacity: 0.4 })),
)

/**
 * Painted from back to front: the sack, the presents, the runner, then the body, which hides the
 * bottoms of the presents at 110. The light trim repeats the body's upper edge exactly, so the two
 * curves must change together.
 */
const sleigh = drawing(
  // sack
  path('M140 60L130 42Q142 47 154 42L146 60Z', BROWN),
  circle(142, 80, 24, BROWN),
  path('M135 57Q143 61 151 57', pen(CREAM, 4)),
  // presents
  group(rotate(-8, 72, 90), rect(55, 72, 34, 38, 3, WHITE), rect(68, 72, 8, 38, 0, GREEN)),
  rect(90, 58, 36, 52, 3, GOLD),
  rect(104, 58, 8, 52, 0, GREEN),
  path('M108 56C98 36 84 52 108 56C132 52 118 36 108 56', pen(GREEN, 5)),
  // struts and runner
  group(DARK_GOLD, rect(64, 142, 8, 26, 0), rect(134, 142, 8, 26, 0)),
  path('M172 168H48C24 168 14 150 24 138', pen(GOLD, 9)),
  circle(25, 137, 7, GOLD),
  // body, with a high back and a curled front
  path('M30 88C44 84 46 104 66 104H122C146 104 146 80 174 80C174 116 170 146 140 146H70C42 146 38 112 30 88Z', GREEN),
  path('M30 88C44 84 46 104 66 104H122C146 104 146 80 174 80', pen(LIGHT_GREEN, 12)),
  rect(58, 121, 96, 8, 4, GOLD),
)

/**
 * The cocoa, 43 wide to each side, sits in an opening of 48, which leaves a white lip. Each wisp
 * of steam is one curve whose second half mirrors the first, rising from 48 to 18. The
 * marshmallows follow the cocoa so that they float on top.
 */
const cocoa = drawing(
  ellipse(100, 172, 76, 12, WHITE, { opacity: 0.9 }),
  // mug
  path('M146 96C182 92 182 142 144 142', pen(WHITE, 14)),
  path('M52 78A48 20 0 0 1 148 78V142Q148 172 118 172H82Q52 172 52 142Z', WHITE),
  rect(52, 110, 96, 14, 0, GREEN),
  mirrored(star(80, 145, 9, LIGHT_GREEN, { inner: 0.5 })),
  // cocoa, marshmallows and steam
  ellipse(100, 79, 43, 16, BROWN),
  group(
    CREAM,
    tilted(-12, rect(74, 71, 17, 16, 4)),
    tilted(10, rect(97, 68, 17, 16, 4)),
    tilted(-6, rect(118, 75, 12, 12, 3)),
  ),
  times(3, i => path(`M${77 + 24 * i} 48q-8 -8 0 -15t0 -15`, pen(WHITE, 6), { opacity: 0.85 })),
)

const NAVY = '#2B3150'
const ORANGE = '#FF9A3D'

/**
 * The scarf's stripes are fitted to it by hand. At x = 100 its curve lies at y = 108, and a width
 * of 18 covers 99 to 117, just what the middle stripe spans. The two stripes on the hanging end
 * are 20 long, its full width. Changing the scarf means refitting them.
 */
const penguin = drawing(
  mirrored(tilted(22, ellipse(44, 122, 13, 30, NAVY))), // flippers
  // body and belly
  path('M100 30C136 30 148 62 150 96C162 150 142 178 100 178C58 178 38 150 50 96C52 62 64 30 100 30Z', NAVY),
  ellipse(100, 137, 35, 36, WHITE),
  // face
  mirrored(circle(82, 66, 9, WHITE), circle(83, 67, 4.5, NAVY), circle(69, 82, 7, '#F2A9A9', { opacity: 0.7 })),
  path('M90 78Q100 73 110 78L100 92Z', ORANGE),
  // scarf
  rect(118, 106, 20, 46, 5, GREEN),
  path('M56 101Q100 115 144 101', pen(GREEN, 18)),
  path('M118 130h20M118 141h20M76 97l-2 17.5M100 99v18M124 97l2 17.5', flatPen(WHITE, 4)),
  mirrored(ellipse(78, 178, 19, 8, ORANGE)), // feet
)

const PALE_GOLD = '#FFE48A'

/**
 * Both stars share a centre and an inner ratio of 0.5, which keeps the gold border even in shape.
 * Outlining each in its own fill colour fattens it, by 6 units for the large one.
 */
const xmasstar = drawing(
  path(starD(100, 106, 76, 5, 0.5), pen(GOLD, 12), GOLD),
  path(starD(100, 106, 40, 5, 0.5), pen(PALE_GOLD, 6), PALE_GOLD),
  circle(100, 106, 9, DARK_GOLD),
  twinkle(32, 38, 13, WHITE, 0.28),
  twinkle(170, 40, 10, WHITE, 0.28),
  twinkle(176, 150, 12, WHITE, 0.28),
  twinkle(26, 150, 8, WHITE, 0.28),
)

/**
 * The chimney is painted before the roof and ends at 88. The roof's slope passes x = 144 at about
 * 87.4, so it just hides the chimney's base; a steeper roof or a shorter chimney would open a gap.
 * The window and door come after the log lines to cover them.
 */
const cabin = drawing(
  ellipse(100, 174, 84, 14, WHITE),
  // log wall
  rect(54, 104, 104, 68, 0, WOOD),
  path('M54 122h104M54 138h104M54 154h104', flatPen(BROWN, 3)),
  // chimney and smoke
  rect(128, 52, 16, 36, 2, CREAM),
  circle(140, 38, 8, WHITE, { opacity: 0.8 }),
  circle(152, 23, 6, WHITE, { opacity: 0.6 }),
  // roof under snow
  polygon('40,112 106,54 172,112', DARK_GREEN),
  path(
    'M106 48L164 98Q162 108 150 100Q140 106 134 90Q122 96 116 80Q106 88 96 80Q90 96 78 90Q72 106 62 100Q50 108 48 98Z',
    pen(WHITE, 3),
    WHITE,
  ),
  // window and door
  rect(68, 126, 28, 28, 2, GOLD),
  path('M82 126v28M68 140h28', flatPen(BROWN, 3)),
  rect(114, 128, 28, 44, 3, DARK_GREEN),
  circle(135, 152, 3, GOLD),
  // fir
  rect(33, 160, 6, 14, 1, BROWN),
  path('M36 118L48 142H43L53 163H19L29 142H24Z', DARK_GREEN),
)

const BARK = '#8A5230'

/**
 * The second leaf is filled with DARK_GREEN, the default colour of the midrib, so it passes GREEN
 * for the rib, which would otherwise vanish. The cut end is centred on x = 152 with a half height
 * of 38, matching the log's edges at 78 and 154.
 */
const logcake = drawing(
  ellipse(100, 154, 88, 14, WHITE),
  // log and its cut end
  path('M52 78H152V154H52C20 154 20 78 52 78Z', BARK),
  ellipse(152, 116, 23, 38, WOOD),
  group(flatPen(BARK, 4), ellipse(152, 116, 14, 25), ellipse(152, 116, 6, 11)),
  path('M44 110q9 -7 18 0t18 0t18 0t18 0M46 134q9 -7 18 0t18 0t18 0t18 0', pen(CREAM, 6)),
  // holly and sugar snow
  hollyLeaf(88, 74, -155, 0.56, GREEN),
  hollyLeaf(96, 74, -30, 0.56, DARK_GREEN, GREEN),
  group([flatPen(CREAM, 2), CRIMSON], circle(92, 67, 7), circle(85, 78, 7), circle(99, 78, 7)),
  group(WHITE, circle(56, 92, 3), circle(120, 92, 3.5), circle(34, 50, 3.5), circle(162, 52, 3)),
)

/** Rimmed in cream, or it would sink into the red card. */
const berry = (x: number, y: number) => [
  circle(x, y, 14, flatPen(CREAM, 2.5), CRIMSON),
  circle(x - 4, y - 2, 4, WHITE, { opacity: 0.8 }),
]

/**
 * The upper leaves both rise 28 degrees from level, one to each side, and the third hangs down to
 * about 184. Their stalks meet near the middle, where berries painted later cover them.
 */
const holly = drawing(
  hollyLeaf(100, 92, -152, 1.12, GREEN),
  hollyLeaf(100, 92, -28, 1.12, LIGHT_GREEN),
  hollyLeaf(100, 100, 90, 1.08, GREEN),
  berry(86, 94),
  berry(114, 94),
  berry(100, 116),
  // bow
  mirrored(path('M100 76C92 54 70 52 71 67C72 78 86 80 100 76Z', WHITE)),
  circle(100, 74, 8, CREAM),
)

/**
 * The keys are the constants' own names, so a rename here changes what lookups by name will find.
 */
export const christmasMoreArt: ArtSet = {
  snowflake,
  mitten,
  ornament,
  sleigh,
  cocoa,
  penguin,
  xmasstar,
  cabin,
  logcake,
  holly,
}
