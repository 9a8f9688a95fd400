/*
 * Composes a set of vector pictures from shape helpers and exports them as one object keyed by
 * constant name. They are plain values built when the module loads, painted in argument order with
 * later shapes on top. Repeated parts come from mapping over positions or from turning one shape
 * about a centre. Two pictures rely on place to move artwork that was drawn at more convenient
 * coordinates.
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
  place,
  polygon,
  pt,
  rect,
  rotate,
  star,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

/**
 * Changing a palette value affects each drawing that uses it; the names are local to this module.
 */
const WHITE = '#fff'
const CREAM = '#FFF6E6'
const MOON = '#FFE9A8'
const GOLD = '#F4CD6B'
const PEACH = '#FFC896'
const ORANGE = '#E08A4B'
const DARK_ORANGE = '#B8642C'
const BROWN = '#8A5A3C'
const GREIGE = '#C9B8A6'
const RED = '#E0505A'
const PINK = '#F58AA5'
const NAVY = '#2B3A67'
const SLATE = '#4A5C95'
const BLUE = '#5B7FD6'
const PERIWINKLE = '#BFD0F4'
const GREEN = '#6BBF8A'

const moonwindow = drawing(
  // frame and pane
  rect(36, 22, 128, 150, 10, BROWN),
  rect(48, 34, 104, 126, 4, NAVY),
  // the night outside
  path('M131 41A22 22 0 1 0 147 72A17 17 0 0 1 131 41Z', MOON),
  star(68, 58, 7, MOON),
  star(84, 134, 5, MOON),
  star(132, 124, 4, MOON),
  star(64, 112, 4, MOON),
  // bars and sill
  rect(97.5, 34, 5, 126, 0, BROWN),
  rect(48, 92, 104, 5, 0, BROWN),
  rect(28, 168, 144, 12, 6, DARK_ORANGE),
)

/**
 * The moon is a true crescent outline: an arc of radius 74 out and one of 60 back. Whatever lies
 * behind the picture shows in the hollow, so no background colour has to match.
 */
const crescent = drawing(
  path('M126 26A74 74 0 1 0 170 128A60 60 0 0 1 126 26Z', MOON),
  star(146, 58, 10, ORANGE),
  star(168, 92, 6, PEACH),
  star(34, 42, 7, PEACH),
  // cloud
  ellipse(70, 166, 34, 12, WHITE),
  ellipse(104, 168, 26, 10, WHITE),
  circle(74, 156, 16, WHITE),
)

/**
 * The streak stops at 165,41, about 14 from the centre of the star at 156,52, which is that star's
 * radius. Move the two together.
 */
const starrysky = drawing(
  line(180, 22, 165, 41, pen(ORANGE, 5), { opacity: 0.6 }), // the streak of a falling star
  star(100, 96, 34, MOON),
  star(46, 54, 16, PEACH),
  star(150, 142, 18, PEACH),
  star(156, 52, 14, ORANGE),
  star(46, 142, 12, ORANGE),
  star(96, 32, 8, GOLD),
  star(100, 166, 8, GOLD),
  mirrored(star(22, 96, 6, GOLD)),
)

/**
 * The eight finger holes sit 17 from the dial's centre with radius 3.4, between the hub at 7 and
 * the edge at 26. The handset halves stop at x = 84 and 116, and the red bar joins them.
 */
const oldphone = drawing(
  // base
  path('M30 170C30 144 46 130 70 130H130C154 130 170 144 170 170Q170 178 162 178H38Q30 178 30 170Z', ORANGE),
  // dial
  circle(100, 150, 26, CREAM),
  circle(100, 150, 7, DARK_ORANGE),
  times(8, k => circle(...pt(100, 150, 17, 45 * k), 3.4, PEACH)),
  // handset
  mirrored(path('M84 78C58 78 34 86 34 104Q34 113 42 112L68 107Q74 106 74 100Q74 92 84 92Z', RED)),
  rect(70, 78, 60, 14, 7, RED),
  // it rings with a heart
  heart(100, 46, 16, PINK),
  mirrored(path('M76 54Q83 60 82 69', pen(PEACH, 5))),
)

/**
 * The letter is drawn level and turned as a group about 80,70, so its fold stays aligned with the
 * paper. It follows the slot to overlap it.
 */
const mailbox = drawing(
  rect(92, 120, 16, 60, 4, BROWN), // post
  // box, slot and foot band
  path('M44 120V86C44 56 68 40 100 40C132 40 156 56 156 86V120Z', ORANGE),
  rect(62, 78, 76, 10, 5, DARK_ORANGE),
  rect(44, 112, 112, 12, 4, DARK_ORANGE),
  // flag
  rect(150, 52, 6, 44, 3, RED),
  rect(150, 50, 24, 16, 3, RED),
  // letter
  group(rotate(-8, 80, 70), rect(66, 54, 44, 30, 4, WHITE), path('M71 59L88 72L105 59', pen(GREIGE, 3))),
  heart(42, 38, 11, PINK),
)

/**
 * Wheels of radius 15 centred on y = 154 reach 169, just over the rail's top at 168. The inner
 * array keeps a wheel and its hub together, with the hub on top.
 */
const train = drawing(
  rect(20, 168, 160, 6, 3, GREIGE), // rail
  // body and chimney
  path('M30 150V84Q30 70 44 70H134A30 30 0 0 1 164 100V150Z', BLUE),
  rect(104, 50, 28, 26, 4, SLATE),
  // windows
  rect(46, 86, 34, 28, 6, PERIWINKLE),
  rect(90, 86, 34, 28, 6, PERIWINKLE),
  rect(134, 96, 22, 22, 5, PERIWINKLE),
  // running board and wheels
  rect(26, 128, 142, 10, 3, SLATE),
  [56, 100, 146].map(x => [circle(x, 154, 15, NAVY), circle(x, 154, 6, PEACH)]),
  // smoke
  circle(110, 38, 11, WHITE),
  circle(128, 26, 9, WHITE),
  circle(144, 16, 7, WHITE),
)

/**
 * Everything is shifted down by 22: the nail at y = 4 lands at 26 and the frame's bottom edge at
 * 170. The hill's lower corners are rounded by 4 to follow the sky's.
 */
const photoframe = group(
  place(0, 22),
  // frame, hung from a nail
  path('M62 34L100 4L138 34', pen(BROWN, 5)),
  circle(100, 4, 6, MOON),
  rect(32, 32, 136, 116, 10, DARK_ORANGE),
  // sky and hill
  rect(44, 44, 112, 92, 4, PERIWINKLE),
  path('M44 110C62 92 80 98 100 105C120 112 138 106 156 97V132Q156 136 152 136H48Q44 136 44 132Z', GREEN),
  // the two of them
  path('M70 118C70 89 98 89 98 118Z', ORANGE),
  path('M104 116C104 86 132 86 132 116Z', PINK),
  circle(84, 88, 10, CREAM),
  circle(118, 85, 10, CREAM),
  circle(140, 58, 8, MOON), // sun
  heart(166, 34, 11, PINK),
)

/**
 * Shade and bulb are drawn around 0,0, then tilted by 18 and moved to 87,82. The shade covers the
 * upper half of the bulb and the end of the arm, so it must follow both.
 */
const lamp = drawing(
  // light
  polygon('72,80 100,90 124,170 32,170', MOON, { opacity: 0.5 }),
  ellipse(78, 170, 46, 8, PEACH, { opacity: 0.7 }),
  // base, arm and elbow
  rect(134, 158, 40, 12, 6, BROWN),
  path('M154 158L146 92L98 56', pen(BROWN, 8)),
  circle(146, 92, 6, DARK_ORANGE),
  // bulb and shade
  group(
    place(87, 82, 18),
    circle(0, 2, 9, MOON),
    path('M-27 2C-27 -12 -20 -22 -10 -26V-32Q-10 -38 -4 -38H4Q10 -38 10 -32V-26C20 -22 27 -12 27 2Z', ORANGE),
  ),
  star(166, 50, 9, GOLD),
  star(38, 52, 7, PEACH),
)

/**
 * The wings share the edge from 176,30 to 98,108. The keel's corner at 118,128 is the midpoint of
 * the lower wing's edge, so moving that edge means moving the keel.
 */
const paperplane = drawing(
  path('M24 150C48 166 76 156 92 132', pen(PEACH, 5), { strokeDasharray: '2 11' }), // trail
  // upper wing, lower wing and keel
  polygon('176,30 40,86 98,108', WHITE),
  polygon('176,30 98,108 138,148', PERIWINKLE),
  polygon('98,108 100,148 118,128', BLUE),
  heart(52, 40, 13, PINK),
  star(164, 148, 9, GOLD),
  heart(174, 100, 8, ORANGE),
)

/**
 * One stalk with its seed is drawn pointing right and repeated 14 times, about 25.7 degrees apart.
 * The gold centre then covers the inner ends and the top of the stem.
 */
const dandelion = drawing(
  // stem and leaf
  path('M100 178Q102 140 96 84', pen('#2F8A5F', 6)),
  path('M100 160C78 160 64 148 60 128C82 128 96 140 100 160Z', GREEN),
  // seed head
  around(96, 78, 14, [line(96, 78, 140, 78, pen(CREAM, 2.5)), circle(140, 78, 5.5, WHITE)]),
  circle(96, 78, 9, GOLD),
  // seeds on the wind
  line(160, 40, 150, 48, flatPen(CREAM, 2)),
  circle(160, 40, 5, WHITE),
  circle(172, 84, 4, WHITE),
  circle(40, 36, 4, WHITE),
)

/**
 * The property names are the keys by which a drawing is found, so they change if a constant is
 * renamed.
 */
export const missyouArt: ArtSet = {
  moonwindow,
  crescent,
  starrysky,
  oldphone,
  mailbox,
  train,
  photoframe,
  lamp,
  paperplane,
  dandelion,
}
