// The sheep at play and at rest.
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
  rotate,
  star,
  tilted,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'
import {
  blossom,
  bow,
  CLOUD,
  cloud,
  DARK,
  DARK_RED,
  FACE,
  GOLD,
  GREY,
  glint,
  head,
  hooves,
  legs,
  limbs,
  portrait,
  RED,
  shadow,
  sleepingHead,
  standing,
  upright,
  WHITE,
  WOOL,
  walking,
  wool,
} from './figures'

/**
 * The sheep has its own coordinates about the middle of its wool, and the group then shrinks and
 * tilts it nose up. Limbs precede the wool, which hides their upper ends. The four pickets span 52
 * to 148 and cover the rails behind them.
 */
const zdsheepjump = drawing(
  // fence
  shadow(100, 186, 64),
  group(DARK_RED, rect(42, 150, 116, 8, 3), rect(42, 170, 116, 8, 3)),
  times(4, i => path(`M${52 + 27 * i} 186V144l7.5 -10l7.5 10V186Z`, RED)),
  path('M14 160Q15 136 24 120', pen(WOOL, 4), { strokeDasharray: '7 9' }), // take-off
  group(
    place(98, 70, -12, 0.88),
    limbs('M-34 24L-66 44M-22 30L-50 56M26 28L58 52M38 20L74 36'),
    circle(-61, -12, 10, WOOL),
    wool(0, 0, 57, 37),
    head(place(42, -14, 10, 0.92), { eyes: 'shut', earTilt: 1.5 }),
  ),
)

/**
 * There is no forelock because the crown takes its place. The side blossoms are given for the left
 * and mirrored; the middle one, on the axis, stands outside that call so that it is drawn once,
 * and last, over its neighbours.
 */
const zdsheepflower = drawing(
  wool(100, 116, 68, 58, 24),
  head(place(100, 116, 0, 1.38), { eyes: 'shut', forelock: 'none' }),
  // crown
  path('M46 90Q100 46 154 90', pen(DARK_RED, 5)),
  mirrored(
    tilted(-25, ellipse(34, 92, 12, 5.5, DARK_RED)),
    blossom(49, 85, 15, RED, GOLD),
    blossom(72, 73, 17, GOLD, DARK_RED),
  ),
  blossom(100, 67, 20, RED, GOLD),
  // petals on the wind
  tilted(40, ellipse(166, 40, 7, 4.5, RED)),
  tilted(-30, ellipse(146, 26, 6, 4, WOOL)),
  tilted(-40, ellipse(36, 44, 6, 4, RED)),
)

/**
 * The collar's lowest point is at (84 + 2 * 136 + 84) / 4 = 110. The bell's origin, at 112, lies
 * on that band, so its tilt swings it from where it hangs. The clapper comes before the bell,
 * which leaves only its lower end in sight.
 */
const zdsheepbell = drawing(
  shadow(100, 188, 58),
  legs(136, [62, 184], [78, 189], [122, 188], [138, 185]),
  wool(100, 98, 66, 58, 23),
  path('M64 84Q100 136 136 84', pen(RED, 10)), // collar
  head(place(100, 66, 0, 1.15), { eyes: [0, 2.5], earTilt: -1 }),
  // bell, swinging
  group(
    place(100, 112, -8),
    circle(0, 42, 6.5, DARK_RED),
    path('M0 0C17 0 18 16 19 26Q20 32 25 35V40H-25V35Q-20 32 -19 26C-18 16 -17 0 0 0Z', GOLD),
    path('M-18 30H18', pen(DARK_RED, 2.5)),
    path('M-11 21Q-11 10 -5 7', pen(WHITE, 3)),
  ),
  path('M68 124Q63 133 68 143M136 116Q143 124 140 135', pen(RED, 3.5)),
)

/**
 * The shade is a second, slightly larger wool set 4 to the left and 2 higher. It shows as a rim of
 * about 6 on the left and 4 on top, where the lamb overlaps its mother, and is covered on the
 * right.
 */
const zdsheepfamily = drawing(
  shadow(102, 178, 80),
  // mother
  legs(122, [44, 172], [60, 177], [86, 176], [101, 172]),
  wool(74, 96, 56, 47),
  head(place(78, 74, 10, 1.05), { eyes: 'shut' }),
  // lamb, its wool set off from hers by a shade
  legs(148, [128, 178], [139, 181], [152, 180], [163, 178]),
  wool(141, 133, 36, 30, 16, CLOUD),
  wool(145, 135, 34, 28, 16),
  head(place(145, 124, -10, 0.72), { eyes: [-1, -2] }),
  heart(160, 64, 17, RED, { rot: 14 }),
)

/**
 * The raised foreleg ends at (64, -16) in the sheep's own coordinates. Scaled by 0.76, turned by
 * -10 and moved, that is about (130, 110), a point on the string. Moving the sheep or bending the
 * string breaks the grip.
 */
const zdsheepballoon = drawing(
  cloud(place(34, 66, 0, 0.62)),
  cloud(place(166, 158, 0, 0.6)),
  // balloon and string
  path('M136 80Q138 102 122 122', pen(DARK, 2.5)),
  polygon('137,72 130,83 142,84', DARK_RED),
  tilted(8, ellipse(141, 43, 29, 34, RED)),
  path('M124 38Q126 24 137 20', pen(WHITE, 4), { strokeOpacity: 0.6 }),
  // off the ground
  group(
    place(84, 130, -10, 0.76),
    limbs('M-16 40L-24 74M14 40L12 76M-48 10L-70 26M46 -2L64 -16'),
    wool(0, 0, 56, 46),
    head(place(-4, -10, 0, 1.1), { eyes: [2, -2.5] }),
  ),
)

/**
 * Nine rays run from -100 to 108 degrees, measured clockwise from the top, so the underside stays
 * bare where the mist covers the sun.
 */
const zdsheepsun = drawing(
  // sun
  times(9, k => line(...pt(116, 86, 58, 26 * k - 100), ...pt(116, 86, 73, 26 * k - 100), pen(GOLD, 7))),
  circle(116, 86, 49, RED),
  // morning mist
  cloud(place(112, 136, 0, 0.9)),
  cloud(place(152, 130, 0, 0.95)),
  shadow(74, 185, 52),
  walking(place(72, 136, 0, 0.72), { eyes: [2, -2.5], earTilt: 1 }),
)

/**
 * In eyes, a positive first number looks right and a negative second one looks up, here towards
 * the hearts.
 */
const zdsheepheart = drawing(
  shadow(80, 184, 52),
  standing(place(80, 118, 0, 0.86), { eyes: [2.2, -2.2], earTilt: 1.5 }),
  // hearts rising
  heart(150, 48, 35, RED, { rot: 14 }),
  path('M131 34Q134 26 141 28', pen(WHITE, 3.5), { strokeOpacity: 0.6 }),
  heart(160, 106, 11, DARK_RED, { rot: 20 }),
  heart(96, 36, 9, DARK_RED, { rot: -16 }),
)

/**
 * The thread starts at (128, 168), inside the ball's radius, so the ball hides its beginning; its
 * other end lies on the wool. The needles also come before the ball, so they seem stuck into it.
 */
const zdsheepyarn = drawing(
  shadow(102, 178, 80),
  standing(place(76, 102, 0, 0.94), { eyes: [2.2, 2] }),
  // needles
  path('M150 134L156 88M154 136L182 102', pen(DARK, 4)),
  group(GOLD, circle(156, 86, 5.5), circle(183, 100, 5.5)),
  // ball, and the thread that leads back to the wool
  path('M128 168C104 184 84 160 94 146C102 134 84 126 78 134C72 142 56 140 52 126', pen(RED, 3.5)),
  circle(146, 148, 31, RED),
  path(
    'M126 127Q154 134 168 168M118 139Q144 148 156 176M117 154Q134 162 141 177M146 136Q152 125 160 122M157 148Q163 137 171 133',
    pen(DARK_RED, 3),
  ),
)

/**
 * The order makes the hug: feet behind the wool, heart in front of it, forelegs over the heart.
 */
const zdsheephugheart = drawing(
  shadow(100, 182, 60),
  mirrored(tilted(-20, ellipse(64, 172, 13, 9, DARK))), // feet
  wool(100, 110, 68, 62, 24),
  head(place(100, 68, -7, 1.15), { eyes: 'shut', earTilt: -1.5 }),
  heart(100, 138, 42, RED),
  mirrored(path('M48 116Q54 136 78 134', pen(DARK, 9))),
  heart(172, 40, 10, RED, { rot: 18 }),
  heart(28, 52, 7, RED, { rot: -18 }),
)

/**
 * The ring's top is at 96 - 68 = 28, which is where the one leaf cluster is drawn before it is
 * repeated 14 times around the centre. The bow at 163 sits on the ring's lowest point, 164. A new
 * radius means moving both.
 */
const zdsheepwreath = drawing(
  // leaves and berries
  circle(100, 96, 68, flatPen(DARK_RED, 13)),
  around(100, 96, 14, [
    path('M88 28Q96 10 116 14Q108 30 88 28Z', GOLD),
    path('M90 29Q108 24 116 41Q98 44 90 29Z', GOLD),
    circle(88, 28, 5, RED),
  ]),
  portrait(place(100, 96, 0, 0.78), { earTilt: 1 }),
  // ribbon
  mirrored(polygon('98,164 76,186 86,186 90,194 104,168', DARK_RED)),
  bow(place(100, 163, 0, 1.25)),
)

/**
 * The box is painted over the wool, so the sheep appears to sit inside, and the hooves are centred
 * just below the box's upper edge at 128. The lid is 112 wide for a box of 104, an overhang of 4 a
 * side, and is built about its own middle so that bow and band tilt with it.
 */
const zdsheepgift = drawing(
  shadow(100, 186, 62),
  wool(100, 102, 50, 42, 19),
  head(place(100, 94, -4, 1), { forelock: 'none', eyes: [0, -1.5] }),
  // box
  rect(48, 128, 104, 58, 6, RED),
  rect(91, 128, 18, 58, 0, GOLD),
  hooves(100, 129, 32),
  // its lid, worn as a hat
  group(
    place(97, 60, -10),
    bow(place(0, -19, 0, 1.05), GOLD),
    rect(-56, -11, 112, 22, 5, DARK_RED),
    rect(-9, -11, 18, 22, 0, GOLD),
  ),
  glint(174, 88, 10),
  glint(26, 112, 8),
)

/**
 * The lowest hooves come to 85 + 0.68 * 69, about 132. The crest is at 124, so the sheep stands on
 * the slope and not on its outline.
 */
const zdsheephill = drawing(
  cloud(place(162, 36, 0, 0.7), WOOL),
  cloud(place(30, 34, 0, 0.45)),
  // far and near hill
  path('M80 186C100 136 126 118 148 118C170 118 184 146 191 177Q192 186 183 186Z', CLOUD),
  path('M18 186Q8 186 11 177C22 140 52 124 88 124C124 124 152 146 166 186Z', GOLD),
  walking(place(89, 85, 0, 0.68), { earTilt: -1 }),
  blossom(50, 164, 10, RED, WOOL),
  blossom(124, 166, 9, WOOL, RED),
  path('M80 170l-4 -9M86 170V158M92 170l4 -9', pen(DARK_RED, 3)), // grass
)

/**
 * The ready-made figure lacks the foreleg that holds something, so it is added here, in the
 * picture's coordinates. It ends at (134, 122), on the stick. The star turns about its own centre
 * and covers the stick's upper end.
 */
const zdsheepstar = drawing(
  shadow(84, 186, 50),
  // star on a stick, held high
  line(131, 134, 146, 62, pen(DARK_RED, 5)),
  group(
    rotate(14, 148, 52),
    star(148, 52, 34, GOLD, { inner: 0.52, stroke: DARK_RED, strokeWidth: 4, strokeLinejoin: 'round' }),
  ),
  upright(place(78, 122, 0, 0.83), { eyes: [2, -2.6], earTilt: -1.2 }),
  limbs('M108 138Q124 136 134 122'),
  star(40, 44, 11, WOOL),
  star(88, 28, 7, RED),
  star(170, 128, 9, WOOL),
)

/**
 * A negative radius gives the point straight across the centre, so three lines make six arms. For
 * (48, 66) and r = 10, the first runs from (48, 56) to (48, 76).
 */
const snowflake = (x: number, y: number, r: number) =>
  group(
    pen(WHITE, 2.6),
    times(3, k => line(...pt(x, y, r, 60 * k), ...pt(x, y, -r, 60 * k))),
  )

/**
 * The dark disc has to come first, since white flakes need it to be seen. The forelock is left out
 * because the heap of snow lies there, painted after the head.
 */
const zdsheepsnow = drawing(
  circle(100, 100, 88, DARK), // night
  wool(100, 134, 56, 40),
  path('M72 142Q100 168 128 142M118 154L124 172', pen(RED, 10)), // scarf
  head(place(100, 114, 0, 1.12), { eyes: [0, -3], forelock: 'none' }),
  // the snow heaped on its head
  path(
    'M62 96C58 82 70 76 74 68C80 44 120 44 126 68C130 76 142 82 138 96C136 104 126 104 123 98C119 107 108 106 105 99C100 106 90 105 87 98C80 106 65 106 62 96Z',
    WHITE,
  ),
  path('M114 64Q118 78 128 86', pen(CLOUD, 4)),
  snowflake(48, 66, 10),
  snowflake(152, 64, 10),
  snowflake(100, 31, 8),
  group(WHITE, circle(70, 38, 3.5), circle(130, 38, 3.5), circle(28, 98, 3.5), circle(172, 96, 3.5)),
)

/**
 * The glow is centred at (152, 92), the middle of the silk, and goes first so that it tints
 * neither sheep nor lantern. The foreleg ends at (113, 130), on the rod, and the rod's hook drops
 * to 54, just inside the cap's peak at 52.
 */
const zdsheeplantern = drawing(
  circle(152, 92, 41, GOLD, { opacity: 0.5 }), // glow
  shadow(62, 183, 44),
  upright(place(60, 122, 0, 0.8), { eyes: [2.5, -0.5] }),
  path('M113 142C112 80 120 40 152 32V54', pen(DARK_RED, 4)), // rod
  limbs('M88 138Q102 140 113 130'),
  // silk lantern with its flame
  polygon('152,52 174,66 130,66', DARK),
  rect(131, 66, 42, 52, 4, RED),
  rect(129, 114, 46, 7, 3, DARK),
  path('M152 76C162 88 164 94 162 99C159 109 145 109 142 99C140 94 142 88 152 76Z', GOLD),
  ellipse(152, 98, 4, 5.5, WOOL),
  path('M152 123V142', pen(DARK_RED, 6)),
)

/**
 * The spectacles are worked out from the head: an eye lies 18 out and 3 down, times 1.2, which
 * gives 100 - 21.6 = 78.4 and 72 + 3.6 = 75.6. Their radius of 15 clears the eye's 11. Whoever
 * moves or scales the head must work them out again.
 */
const zdsheepbook = drawing(
  wool(100, 102, 64, 58, 23),
  head(place(100, 72, 0, 1.2), { eyes: [0, 2.6] }),
  // spectacles
  mirrored(circle(78.4, 75.6, 15, flatPen(GOLD, 3.5))),
  path('M93 73Q100 68 107 73', pen(GOLD, 3.5)),
  // open book, seen from its cover
  mirrored(
    path('M100 130Q76 112 48 116V130H100Z', CLOUD),
    path('M100 134Q72 120 40 124V174Q72 170 100 184Z', RED),
    path('M58 140Q72 140 86 145M58 152Q68 152 78 155', pen(GOLD, 3.5)),
    ellipse(40, 148, 7.5, 9, DARK),
  ),
  line(100, 135, 100, 182, pen(DARK_RED, 6)),
)

/**
 * The rim's radius of 34 about x = 130 matches the mug's 96 to 164. The foreleg comes last and
 * ends at x = 100, so it overlaps the mug's side and seems to hold it.
 */
const zdsheepcocoa = drawing(
  shadow(104, 184, 70),
  wool(82, 112, 60, 60, 23),
  head(place(80, 80, 8, 1.12), { eyes: 'shut' }),
  // mug
  path('M160 134C188 130 188 168 158 166', pen(RED, 9)),
  path('M96 122H164V162Q164 184 142 184H118Q96 184 96 162Z', RED),
  ellipse(130, 122, 34, 10, DARK_RED),
  ellipse(130, 122, 28, 6.5, FACE),
  heart(131, 156, 13, WOOL),
  // marshmallows and steam
  tilted(-14, rect(115, 114, 13, 11, 3, WHITE)),
  tilted(16, rect(133, 115, 12, 10, 3, WHITE)),
  path('M153 102c-11 -12 11 -20 0 -34M170 106c-10 -11 10 -18 0 -30', pen(WHITE, 5)),
  path('M62 140Q76 156 100 150', pen(DARK, 8)),
)

/**
 * The crescent lies between two arcs with the same ends, the outer with a radius of 82 and the
 * inner with 70. This head faces left, so the body trails off to its right, with the tail at the
 * far end.
 */
const zdsheepmoon = drawing(
  // The crescent is its cradle.
  path('M82 18A82 82 0 1 0 180 118A70 70 0 0 1 82 18Z', GOLD),
  group(
    place(106, 114, 14, 0.84),
    limbs('M-12 28L-16 54M22 28L24 52'),
    circle(56, 2, 9, WOOL),
    wool(2, 0, 52, 34, 20),
    sleepingHead(place(-38, -8, -10, 1.1)),
  ),
  star(134, 36, 12, RED),
  star(172, 62, 8, WOOL),
  star(166, 24, 6, WOOL),
)

/**
 * Snow, sled and rider share one group, so the slope of 12 degrees tilts them together; the speed
 * lines stay outside it. The seat covers the bottom of the wool, and the hooves at 33 grip its
 * upper edge at 34.
 */
const zdsheepsled = drawing(
  group(
    place(102, 104, 12),
    // snow, runner and seat
    rect(-76, 64, 168, 12, 6, WHITE),
    path('M-54 60H56C78 60 82 34 66 32M-34 44V60M32 44V60', pen(DARK, 5)),
    wool(-2, 0, 50, 40, 20),
    rect(-58, 34, 116, 13, 6, RED),
    // scarf in the wind
    path('M-16 -2C-36 -6 -50 -22 -78 -12L-71 -4L-78 5C-54 -4 -42 12 -14 8Z', DARK_RED),
    path('M-18 0Q8 22 34 0', pen(RED, 11)),
    head(place(8, -24, -6, 1), { eyes: [2.5, 0], earTilt: -1.5 }),
    hooves(14, 33, 20),
  ),
  path('M12 112L30 116M10 130L26 133', pen(WHITE, 4)), // speed
  group(WHITE, circle(40, 36, 5), circle(172, 44, 5), circle(182, 92, 4)),
)

/**
 * The colours run from the outermost band inwards. The clouds follow the bands because they hide
 * their cut ends, which lie between x = 20 and 51.5 on the left and likewise on the right.
 */
const zdsheeprainbow = drawing(
  [DARK_RED, RED, GOLD, WOOL].map((color, i) => {
    // The radii are 80, 69.5, 59 and 48.5. The step of 10.5 is a little less than the pen's width
    // of 11, so neighbouring bands overlap by 0.5 and no seam shows.
    const r = 80 - 10.5 * i
    // A half circle from left to right, with both ends at a height of 112: the first goes from x =
    // 20 to 180.
    return path(`M${100 - r} 112a${r} ${r} 0 0 1 ${2 * r} 0`, flatPen(color, 11))
  }),
  mirrored(cloud(place(32, 116, 0, 0.76))),
  shadow(100, 184, 44),
  standing(place(100, 132, 0, 0.68), { eyes: [0, -2.6] }),
)

/**
 * The body leans about the middle of its own wool, so it does not shift, while the limbs stay
 * outside that group, in the picture's coordinates. The feathers fan out from their shared root at
 * -34, -19, -4, 11 and 26 degrees.
 */
const zdsheepjegi = drawing(
  shadow(74, 186, 44),
  // on one leg, the other kicking
  limbs('M70 140L66 183H76M96 136L124 160L148 136M40 100L16 84'),
  group(rotate(-10, 76, 106), wool(76, 106, 48, 43, 20), head(place(78, 90, 0, 0.98), { eyes: [2.5, -1.5] })),
  // jegi
  group(
    place(158, 88, 8),
    [RED, WOOL, DARK_RED, WOOL, RED].map((color, k) =>
      path('M0 0C-9 -20 -8 -40 0 -54C8 -40 9 -20 0 0Z', color, rotate(15 * k - 34, 0, 0)),
    ),
    circle(0, 6, 12, GOLD),
    rect(-3.5, 2.5, 7, 7, 1, DARK_RED),
  ),
  path('M154 124L155 114M165 128L171 119', pen(RED, 3.5)),
)

/**
 * The kite is drawn upright about its hub and tilted together with its tails. The line starts at
 * that hub, (146, 50), and ends at (116, 138), on the reel, so moving the kite or the reel means
 * redrawing the line.
 */
const zdsheepkite = drawing(
  cloud(place(40, 40, 0, 0.7)),
  // shield kite with its tails
  group(
    place(146, 50, 16),
    path('M-22 32c-8 14 12 22 4 40M22 32c-6 14 18 22 12 42', pen(RED, 5)),
    rect(-27, -34, 54, 68, 2, WOOL, { stroke: DARK_RED, strokeWidth: 3 }),
    path('M-27 -34L27 34M27 -34L-27 34M-27 0H27', pen(GOLD, 2.5)),
    path('M-15 -34A15 15 0 0 0 15 -34ZM-27 34V16L-9 34ZM27 34V16L9 34Z', RED),
    circle(0, 0, 11, GREY),
  ),
  path('M146 50Q112 84 116 138', pen(DARK, 2)),
  shadow(64, 187, 44),
  upright(place(60, 132, 0, 0.72), { eyes: [2, -2.6] }),
  // reel
  limbs('M86 150L112 146'),
  group(place(116, 142, 20), line(0, -15, 0, 18, pen(DARK_RED, 4)), rect(-8, -9, 16, 16, 3, GOLD)),
)

/**
 * The constants' names serve as keys, so a renamed scene is also looked up under its new name.
 */
export const sheepScenes: ArtSet = {
  zdsheepjump,
  zdsheepflower,
  zdsheepbell,
  zdsheepfamily,
  zdsheepballoon,
  zdsheepsun,
  zdsheepheart,
  zdsheepyarn,
  zdsheephugheart,
  zdsheepwreath,
  zdsheepgift,
  zdsheephill,
  zdsheepstar,
  zdsheepsnow,
  zdsheeplantern,
  zdsheepbook,
  zdsheepcocoa,
  zdsheepmoon,
  zdsheepsled,
  zdsheeprainbow,
  zdsheepjegi,
  zdsheepkite,
}
