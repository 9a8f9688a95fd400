/*
 * Composes a set of festive vector pictures and exports them as one object keyed by constant name.
 * Small local helpers build the repeated motifs, and the drawings place them with their own
 * position, size or colour. Regular patterns such as rays, hour marks and calendar days are
 * computed from an index, with pt turning an angle and a distance into coordinates. Later shapes
 * paint over earlier ones.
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
  pt,
  rect,
  rotate,
  star,
  tilted,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

/**
 * The palette is local to this module. A few one-off tints are written directly in the drawings
 * that need them.
 */
const WHITE = '#fff'
const NAVY = '#1C3F7A'
const BLUE = '#378ADD'
const LIGHT_BLUE = '#A9CBF2'
const RED = '#E04A4A'
const DARK_RED = '#B83232'
const AMBER = '#E09A00'
const GOLD = '#FFB81F'
const PINK = '#F58AA8'

/**
 * The arm is measured from the centre, so the whole mark is twice as wide: arm 8 at x = 100 runs
 * from 92 to 108. The colour is fixed to the dark red.
 */
const plus = (x: number, y: number, arm: number, width: number) =>
  path(`M${x - arm} ${y}H${x + arm}M${x} ${y - arm}V${y + arm}`, pen(DARK_RED, width))

/**
 * Nine rays run from -80 to 80 degrees in steps of 20, with 0 pointing up, so none points down
 * into the sea. They start 62 from the centre and leave a gap of 14 around the sun. The sea
 * follows the sun to hide its lower half.
 */
const sunrise = drawing(
  // rays and sun
  group(
    pen(GOLD, 7),
    times(9, k => line(...pt(100, 112, 62, 20 * k - 80), ...pt(100, 112, 82, 20 * k - 80))),
  ),
  circle(100, 112, 48, '#FF8A3D'),
  // sea and reflections
  path('M12 124Q34 110 56 122T100 122T144 122T188 124C184 160 150 182 100 182S16 160 12 124Z', BLUE),
  path('M21 149Q38 137 58 146T100 146T142 146T179 149C166 170 137 183 100 183S34 170 21 149Z', NAVY),
  path('M74 161H126M88 172H112', pen(GOLD, 5)),
  path('M34 131Q42 128 50 132M150 132Q158 136 166 132', pen(LIGHT_BLUE, 3), { opacity: 0.7 }),
)

/** Drops of fire flying outward, with a bright spark between each two. */
const burst = (cx: number, cy: number, r: number, color: string, spark: string) =>
  group(
    place(cx, cy, 0, r / 40),
    around(0, 0, 10, [path('M0 -10L-5.5 -34A5.6 5.6 0 1 1 5.5 -34Z', color), circle(...pt(0, 0, 45, 18), 3.4, spark)]),
    star(0, 0, 13, spark, { n: 10, inner: 0.5 }),
  )

/**
 * The radius passed to burst is roughly where the drops end: they are drawn about 40 long and
 * scaled by r / 40. Its sparks sit at 18 degrees, half of the 36 degree step, and reach a little
 * further out, so leave room beyond the radius.
 */
const fireworks = drawing(
  path('M100 188V124M88 188Q84 174 74 166M112 188Q115 178 122 171', pen(NAVY, 4), { opacity: 0.6 }), // trails
  burst(100, 60, 44, RED, GOLD),
  burst(44, 130, 31, AMBER, WHITE),
  burst(154, 132, 33, BLUE, WHITE),
)

/**
 * Where k divides by 3 the hour mark is longer and thicker, from 50 in to 40 instead of 44. The
 * two hands share a colour and direction, so the shorter lies within the longer.
 */
const clock = drawing(
  // rim, face and hours
  circle(100, 104, 72, NAVY),
  circle(100, 104, 62, WHITE),
  times(12, k => line(...pt(100, 104, 50, 30 * k), ...pt(100, 104, k % 3 ? 44 : 40, 30 * k), pen(NAVY, k % 3 ? 3 : 5))),
  // both hands at midnight
  line(100, 104, 100, 58, pen(RED, 6)),
  line(100, 104, 100, 62, pen(RED, 6)),
  circle(100, 104, 7, GOLD),
  mirrored(line(58, 40, 74, 56, pen(GOLD, 8))),
  star(166, 40, 9, GOLD),
  star(36, 160, 8, GOLD),
)

/**
 * The gathered neck covers the sack's open top at y = 74. The medallion comes after the bow's
 * hanging ends, and the mark's arms of 8 fit inside its radius of 14.
 */
const pouch = drawing(
  // sack and gathered neck
  path('M68 74C54 92 44 112 44 136C44 166 68 178 100 178C132 178 156 166 156 136C156 112 146 92 132 74Z', RED),
  path(
    'M62 74C58 64 66 58 75 63C78 53 88 53 91 59C95 51 105 51 109 59C112 53 122 53 125 63C134 58 142 64 138 74Q100 94 62 74Z',
    DARK_RED,
  ),
  // drawstring, bow and its ends
  path('M64 76Q100 92 136 76', pen(GOLD, 5)),
  mirrored(
    path('M100 86C90 90 82 86 73 90C64 95 69 106 79 104C88 102 94 94 100 86Z', GOLD),
    path('M100 86Q92 104 88 124', pen(GOLD, 5)),
  ),
  // medallion and shine
  circle(100, 142, 14, GOLD),
  plus(100, 142, 8, 3.5),
  path('M61 106Q48 134 61 156', pen(WHITE, 5), { opacity: 0.35 }),
)

/**
 * The pale blue outline keeps a white cake distinct from the one it overlaps or the broth.
 */
const riceCake = (x: number, y: number, degrees: number) =>
  tilted(degrees, ellipse(x, y, 16, 8, WHITE, { stroke: LIGHT_BLUE, strokeWidth: 2.5 }))

/**
 * The rim ellipse is as wide as the bowl's top edge, from x = 20 to 180, and the soup is inset by
 * 8 at the sides. Cakes on the left and right take opposite tilts. The middle wisp of steam starts
 * 4 higher than its neighbours.
 */
const tteokguk = drawing(
  // foot, bowl and soup, seen from a little above
  rect(70, 168, 60, 16, 5, BLUE),
  path('M20 100H180C180 148 146 176 100 176S20 148 20 100Z', NAVY),
  path('M38 138Q100 176 162 138', pen(BLUE, 4)),
  ellipse(100, 100, 80, 38, WHITE),
  ellipse(100, 101, 72, 31, '#FFE9BF'),
  // rice cakes
  riceCake(76, 84, -14),
  riceCake(124, 84, 14),
  riceCake(50, 100, -20),
  riceCake(150, 100, 20),
  riceCake(70, 116, 12),
  riceCake(130, 116, -12),
  riceCake(100, 121, 0),
  // egg and seaweed
  path('M80 101L102 88M88 106L112 92M100 107L120 99', pen(GOLD, 5)),
  path('M92 91L104 100M104 87L112 97', pen('#2A2A2A', 3.5)),
  // steam
  group(
    [pen(WHITE, 5), { opacity: 0.85 }],
    times(3, i => path(`M${74 + 26 * i} ${i === 1 ? 48 : 52}c-12 -12 12 -19 0 -31`)),
  ),
)

/**
 * The sail is red all over, and two quarters are then repainted, leaving red at the upper left and
 * lower right. The bows follow the tail's curve by hand and must be moved with it.
 */
const kite = drawing(
  // sail and spars
  polygon('100,20 150,72 100,128 50,72', RED),
  path('M100 20V128M50 72H150', flatPen(WHITE, 4)),
  polygon('100,20 150,72 100,72', GOLD),
  polygon('50,72 100,72 100,128', BLUE),
  // The tail is thick enough to turn light on the card, where a dark one would vanish.
  path('M100 128C82 148 120 168 96 196', pen(NAVY, 4)),
  group(PINK, polygon('86,146 99,138 99,154'), polygon('111,165 98,157 98,173'), polygon('93,183 106,175 106,191')),
)

/**
 * The caps overlap the globe's top and bottom. The tassels hang from y = 154, the lower cap's
 * edge, with the inner pair 4 longer.
 */
const lantern = drawing(
  // hanger and top cap
  rect(92, 14, 16, 22, 4, AMBER),
  rect(72, 34, 56, 14, 6, GOLD),
  // globe and rib
  ellipse(100, 96, 58, 50, RED),
  path('M100 46C124 66 124 126 100 146C76 126 76 66 100 46Z', DARK_RED, { opacity: 0.45 }),
  // bottom cap and tassels
  rect(72, 140, 56, 14, 6, GOLD),
  path('M80 154V192M92 154V196M108 154V196M120 154V192', pen(GOLD, 4)),
  // glow
  circle(100, 96, 20, GOLD, { opacity: 0.9 }),
  plus(100, 96, 12, 4),
)

/**
 * A flute is drawn upright around x = 70, then tilted 14 degrees so that its rim leans towards the
 * middle, where it meets its mirror image. The drink is inset from the glass outline to leave the
 * rim clear.
 */
const champagne = drawing(
  // flutes
  mirrored(
    group(
      [place(-12, 16), rotate(14, 70, 120)],
      path('M50 40H90C91 80 86 118 70 118C54 118 49 80 50 40Z', pen(NAVY, 5), WHITE),
      path('M52.8 66H87.2C86 92 80.5 115.5 70 115.5C59.5 115.5 54 92 52.8 66Z', GOLD),
      path('M70 119V164M54 164H86', pen(NAVY, 6)),
    ),
  ),
  // bubbles
  circle(100, 46, 4, AMBER),
  circle(80, 34, 4, BLUE),
  circle(120, 34, 4, RED),
  star(100, 24, 11, GOLD),
)

/**
 * Days fill rows of five: day 7 is column 2, row 1, at 100,118. Day 0 is falsy and so takes the
 * red, and the ring at 58,98 repeats its position.
 */
const calendar = drawing(
  // page, header and rings
  rect(36, 42, 128, 132, 14, WHITE),
  path('M36 78V56A14 14 0 0 1 50 42H150A14 14 0 0 1 164 56V78Z', RED),
  mirrored(rect(62, 26, 10, 28, 5, NAVY)),
  // days, the first one circled
  times(20, day => circle(58 + 21 * (day % 5), 98 + 20 * Math.floor(day / 5), 4.5, day ? LIGHT_BLUE : RED)),
  circle(58, 98, 11, flatPen(RED, 3.5)),
  star(152, 160, 10, GOLD),
)

/**
 * The trail's end at 112,94 is hidden by the star. The face is centred on x = 123, slightly right
 * of the star's centre at 118.
 */
const wishstar = drawing(
  path('M20 168Q78 160 112 94', pen(GOLD, 6), { opacity: 0.35 }), // trail
  star(118, 86, 64, GOLD, { inner: 0.5 }),
  star(118, 86, 34, '#FFD670', { inner: 0.5 }),
  // face
  circle(112, 80, 5, NAVY),
  circle(134, 80, 5, NAVY),
  // Thin enough to stay as dark as the eyes on the card.
  path('M112 94Q123 105 134 94', pen(NAVY, 3.5)),
  star(42, 52, 11, BLUE),
  star(168, 160, 12, RED),
  star(36, 130, 7, PINK),
)

/**
 * Each constant's name is also its key in the set.
 */
export const newyearArt: ArtSet = {
  sunrise,
  fireworks,
  clock,
  pouch,
  tteokguk,
  kite,
  lantern,
  champagne,
  calendar,
  wishstar,
}
