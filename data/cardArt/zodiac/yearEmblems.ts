// The year itself: its number, its name in the cycle of sixty (정미년, 丁未年), and the character for sheep.
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  around,
  circle,
  drawing,
  ellipse,
  flatPen,
  group,
  type Look,
  line,
  mirrored,
  path,
  pen,
  place,
  polygon,
  pt,
  rect,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'
import {
  blossom,
  CLOUD,
  cloud,
  DARK,
  DARK_RED,
  FACE,
  GOLD,
  glint,
  head,
  hooves,
  legs,
  limbs,
  portrait,
  RED,
  shadow,
  standing,
  upright,
  WHITE,
  WOOL,
  walking,
  wool,
} from './figures'
import { lettering } from './lettering'

/**
 * These outlines go to path with a colour and are sized by place, so one year serves at 0.42 on
 * the desk calendar and 0.87 on the medal.
 */
const { year, two, zero, seven, yearName, jeong, mi, nyeon, sheep } = lettering

/** An old coin with a square hole. */
const coin = (x: number, y: number, r: number) => [
  circle(x, y, r, GOLD, { stroke: DARK_RED, strokeWidth: 2.5 }),
  rect(x - 0.3 * r, y - 0.3 * r, 0.6 * r, 0.6 * r, 1, DARK_RED),
]

/**
 * The origin is where the cord ends. The knot comes last because its circle, from y -3 to 9, hides
 * the flat top of the skirt at y 4.
 */
const tassel = (at: Look) =>
  group(
    at,
    path('M-4 4H4L9 30H-9Z', RED),
    path('M-2 14L-3.5 29M2 14L3.5 29', pen(DARK_RED, 1.6)),
    circle(0, 3, 6, GOLD),
  )

/** A numeral as one thick strand of curls, over its own shade. */
const woolly = (strand: string, x: number, y: number) =>
  [FACE, WOOL].map((color, front) =>
    group(
      place(x - 2.5 * front, y - 2.5 * front),
      path(strand, pen(color, 12)),
      path(strand, pen(color, 20), { strokeDasharray: '0.1 13' }),
    ),
  )

/**
 * A centre line around 0,0 for woolly to stroke, not an outline to fill like those from lettering.
 */
const WOOLLY_TWO = 'M-19 -17C-16 -37 20 -37 19 -14C18 0 -6 12 -19 30H21'

/**
 * The 7 slants to a foot at x 114 (122 - 8), which leaves the lower right corner to the small
 * sheep.
 */
const zdsheep2027wool = drawing(
  woolly(WOOLLY_TWO, 52, 58),
  woolly('M0 -31C29 -31 29 31 0 31C-29 31 -29 -31 0 -31', 124, 58),
  woolly(WOOLLY_TWO, 52, 146),
  woolly('M-22 -30H21L-8 33', 122, 146),
  standing(place(162, 160, 0, 0.38), { eyes: [-2, -2] }),
)

/**
 * The relief is the same numeral twice, dark at 102,106 and then gold at 100,103. In the other
 * order the dark copy would cover the gold one.
 */
const zdsheep2027gold = drawing(
  // medal
  wool(100, 100, 82, 82, 28, DARK_RED),
  circle(100, 100, 75, flatPen(GOLD, 2.5)),
  // numerals in relief
  path(year, DARK, place(102, 106, 0, 0.87)),
  path(year, GOLD, place(100, 103, 0, 0.87)),
  portrait(place(100, 54, 0, 0.36)),
  glint(100, 148, 13),
  mirrored(glint(74, 143, 7)),
)

/**
 * Day 0 is falsy, so the first column gets RED. The columns start at x 43 to 139 and the last ends
 * at 153, inside the page edge at 168. The two short weeks stop at x 81, clear of the fleece
 * around x 134.
 */
const zdsheep2027calendar = drawing(
  // page, header and rings
  rect(32, 34, 140, 152, 12, CLOUD),
  rect(28, 28, 140, 152, 12, WOOL),
  path('M28 86V40Q28 28 40 28H156Q168 28 168 40V86Z', RED),
  path('M62 17V36M134 17V36', pen(DARK, 8)),
  path(year, WOOL, place(98, 62, 0, 0.76)),
  // days, with Sundays in red; the last ones give way to the sheep
  [5, 5, 2, 2].map((days, week) =>
    times(days, day => rect(43 + 24 * day, 98 + 19 * week, 14, 11, 3, day ? CLOUD : RED)),
  ),
  wool(134, 160, 36, 29, 16, CLOUD),
  portrait(place(134, 160, -8, 0.5)),
)

/**
 * The pole, 6 wide around x 166, covers the flag's straight edge at 164. The arm comes after the
 * pole so that it grips it, and before the sheep so that the body hides the shoulder end.
 */
const zdsheep2027banner = drawing(
  shadow(126, 187, 54),
  // pole and swallow-tailed flag
  path('M164 28C120 12 80 42 12 24L30 60L12 94C80 112 120 82 164 98Z', RED),
  path(year, WOOL, place(97, 61, -2, 0.78)),
  line(166, 22, 166, 185, pen(DARK, 6)),
  circle(166, 17, 8, GOLD),
  limbs('M138 154L164 144'),
  upright(place(114, 142, 0, 0.58), { eyes: [0, -2.6] }),
)

/**
 * The cloth hangs down from y 0, so `at` is its point on the cord and a tilt swings it from there.
 */
const pennant = (at: Look, numeral: string, cloth: string, ink: string) =>
  group(at, polygon('-20,0 20,0 20,60 0,49 -20,60', cloth), path(numeral, ink, place(0, 25, 0, 0.74)))

/**
 * Places and tilts follow the cord's curve: at x 35 it lies near y 32 and slopes by about 11
 * degrees, at x 78 near y 38 and by 4. Move a pennant and both need working out again. The cord is
 * drawn after the cloths to cover their top edges.
 */
const zdsheep2027garland = drawing(
  pennant(place(35, 32, 11), two, RED, WOOL),
  pennant(place(78, 38, 4), zero, GOLD, DARK),
  pennant(place(122, 38, -4), two, WOOL, RED),
  pennant(place(165, 32, -11), seven, DARK_RED, WOOL),
  path('M8 25Q100 51 192 25', pen(DARK, 3.5)),
  // strolling under it
  shadow(98, 187, 42),
  walking(place(97, 145, 0, 0.62), { eyes: 'shut' }),
  mirrored(glint(30, 160, 9)),
)

/**
 * The legs start at y 146, behind the fleece, so they must be drawn before it.
 */
const zdsheepjmhangul = drawing(
  // The name stands on a sheep as wide as a cloud.
  shadow(100, 184, 64),
  legs(146, [58, 180], [76, 185], [124, 184], [142, 181]),
  wool(100, 110, 86, 50, 25),
  head(place(100, 54, 0, 0.8), { eyes: [0, 2.6] }),
  path(yearName, RED, place(100, 114, 0, 0.96)),
)

/**
 * Everything is laid out around 0,0 so that one group can tilt the whole print. The characters
 * fill three quarters and take their colour from the inner group; the portrait takes the fourth.
 */
const zdsheepjmseal = group(
  place(100, 100, -5),
  rect(-76, -76, 152, 152, 18, RED),
  rect(-66, -66, 132, 132, 10, flatPen(WOOL, 4)),
  group(
    WOOL,
    path(jeong, place(-30, -29, 0, 0.92)),
    path(mi, place(30, -30, 0, 0.92)),
    path(nyeon, place(-30, 31, 0, 0.92)),
  ),
  portrait(place(30, 32, 0, 0.41)),
)

/**
 * The caps come after the paper and hide its ends: the paper runs from y 30 to 154, the caps cover
 * 22 to 35 and 148 to 161. The lower one also overlaps the tassel's knot.
 */
const zdsheepjmlantern = drawing(
  line(100, 8, 100, 26, pen(DARK, 4)),
  tassel(place(100, 162)),
  // paper and ribs
  rect(44, 30, 112, 124, 52, RED),
  mirrored(path('M78 36C52 60 52 124 78 148', pen(DARK_RED, 3))),
  rect(72, 22, 56, 13, 4, DARK),
  rect(72, 148, 56, 13, 4, DARK),
  group(WOOL, path(jeong, place(100, 66, 0, 0.8)), path(mi, place(100, 116, 0, 0.84))),
  glint(26, 52, 11),
  glint(174, 140, 11),
)

/**
 * The characters run downwards 46.5 apart, at y 58, 104.5 and 151. The rods are drawn after the
 * cloth to cover its cut ends at y 26 and 184.
 */
const zdsheepjmbanner = drawing(
  // cord, cloth and rods
  path('M54 24L82 8L110 24', pen(DARK_RED, 3)),
  rect(46, 26, 72, 158, 0, RED),
  rect(54, 32, 56, 146, 2, WOOL),
  path('M40 26H124M40 185H124', pen(DARK, 7)),
  [jeong, mi, nyeon].map((character, i) => path(character, DARK, place(82, 58 + 46.5 * i, 0, 0.76))),
  // a lamb reads it
  standing(place(156, 152, 0, 0.48), { eyes: [-2.2, -2.2] }),
  blossom(152, 56, 14, RED, GOLD),
  blossom(170, 86, 9, WOOL, RED),
)

/**
 * Stroke and fill share DARK, so the stroke only thickens the character.
 */
const zdsheephanjabold = drawing(
  wool(100, 100, 80, 80, 20),
  path(sheep, pen(DARK, 1.6), DARK, place(100, 100, 0, 1.95)),
  // the writer's seal
  rect(146, 146, 34, 34, 6, RED),
  path(mi, WOOL, place(163, 163, 0, 0.44)),
)

/**
 * Frill and sack overlap between y 60 and 62, and the drawstring at y 61 hides the seam.
 */
const zdsheephanjapouch = drawing(
  shadow(100, 184, 70),
  // frill and sack
  path('M76 62L56 28Q68 18 80 27Q100 10 120 27Q132 18 144 28L124 62Z', DARK_RED),
  path('M76 60C48 78 32 104 32 134C32 170 62 184 100 184C138 184 168 170 168 134C168 104 152 78 124 60Z', RED),
  path('M54 98Q40 122 45 146', pen(WHITE, 4), { strokeOpacity: 0.28 }),
  // drawstring
  mirrored(path('M100 61H74M100 61C88 84 64 80 74 68Q84 62 100 61', pen(GOLD, 5))),
  circle(100, 62, 7, GOLD),
  // emblem
  circle(100, 130, 39, GOLD),
  path(sheep, DARK_RED, place(100, 130, 0, 0.98)),
  coin(168, 172, 14),
)

/**
 * The tail spans x 7 to 27 and goes before the fleece, which tucks its inner side away.
 */
const zdsheepmixsheep = drawing(
  // From the side, with the year dyed into its wool.
  shadow(94, 178, 70),
  legs(132, [48, 174], [66, 179], [116, 178], [133, 174]),
  circle(17, 90, 10, WOOL),
  wool(90, 106, 70, 48, 24),
  path(year, RED, place(86, 114, -4, 0.78)),
  head(place(146, 62, 10, 0.88), { eyes: [-1.5, 2] }),
  glint(40, 38, 10),
)

/**
 * The board covers the portrait's lower part and the top of the post. The hooves come after it, at
 * its upper edge of y 90, so the sheep seems to lean over it.
 */
const zdsheepmixsign = drawing(
  shadow(100, 187, 40),
  portrait(place(100, 58, 0, 0.72), { earTilt: 1.2 }),
  // post and board
  rect(92, 140, 16, 47, 3, FACE),
  rect(18, 90, 164, 66, 10, GOLD, { stroke: DARK_RED, strokeWidth: 4 }),
  path(yearName, DARK, place(100, 125, 0, 0.86)),
  hooves(100, 90, 36),
  path('M78 186l-5 -12M84 186V172M118 186l4 -13', pen(DARK_RED, 3.5)), // grass
)

/**
 * The hoop takes the place of the zero outline in the top row. Head and hooves must follow it,
 * since its WOOL filling would hide them; the hooves rest near the lower rim at y 97.
 */
const zdsheepmixzero = drawing(
  group(
    DARK,
    path(two, place(52, 58, 0, 1.7)),
    path(two, place(52, 150, 0, 1.7)),
    path(seven, place(134, 150, 0, 1.7)),
  ),
  // The nought is a hoop, and the sheep looks through it.
  ellipse(134, 56, 39, 41, flatPen(RED, 13), WOOL),
  head(place(134, 58, 8, 0.74), { earTilt: 1.5 }),
  hooves(133, 93, 17),
)

/**
 * The arm is drawn outside the stamp's group and ends at 160,84, on the handle. Moving or tilting
 * the stamp means redrawing the arm too.
 */
const zdsheepmixseal = drawing(
  wool(72, 80, 54, 48, 21),
  head(place(70, 66, 6, 1), { eyes: [1.5, 2.5] }),
  // paper with the fresh print
  group(
    place(88, 150, -6),
    rect(-60, -36, 120, 72, 5, CLOUD),
    rect(-28, -28, 56, 56, 8, RED),
    path(sheep, WOOL, place(0, 0, 0, 0.76)),
  ),
  // the stamp, just lifted
  group(
    place(158, 104, 16),
    rect(-22, 6, 44, 12, 3, RED),
    path('M-22 8V0Q-22 -7 -9 -9L-6 -32H6L9 -9Q22 -7 22 0V8Z', FACE),
    circle(0, -42, 15, GOLD),
  ),
  limbs('M116 96Q140 100 160 84'),
  path('M152 134l-1 9M166 136l4 8', pen(RED, 3.5)),
)

/**
 * The mark sits in the upper half, because an envelope drawn later hides the lower one.
 */
const banknote = (at: Look, paper: string) =>
  group(
    at,
    rect(-28, -46, 56, 92, 4, paper),
    rect(-21, -39, 42, 78, 2, flatPen(DARK_RED, 2)),
    path('M-13 -28L-7 -8L0 -26L7 -8L13 -28M-15 -19H15', pen(DARK_RED, 3)),
  )

/**
 * The notes reach down to about y 114, and the envelope drawn over them from y 72 makes them look
 * tucked in.
 */
const zdsheepmixenvelope = drawing(
  // notes in the open envelope
  banknote(place(76, 68, -16), WOOL),
  banknote(place(122, 64, 12), GOLD),
  rect(44, 72, 112, 114, 9, RED),
  path('M44 72H156V84L100 100L44 84Z', DARK_RED),
  portrait(place(100, 122, 0, 0.46), { eyes: 'shut' }),
  path(year, GOLD, place(100, 166, 0, 0.46)),
  coin(172, 104, 14),
  coin(24, 128, 11),
)

/**
 * The group lifts the whole scene by 20, so the shadow written at y 182 lands at 162. The arm
 * comes last and crosses the calendar's left edge at x 102.
 */
const zdsheepmixcalendar = group(
  place(0, -20),
  shadow(102, 182, 82),
  upright(place(56, 116, 0, 0.84), { eyes: [2.5, 1] }),
  // desk calendar on the first of January
  polygon('176,84 192,180 160,180', FACE),
  rect(102, 78, 78, 102, 7, WOOL, { stroke: DARK_RED, strokeWidth: 3 }),
  path('M102 112V85Q102 78 109 78H173Q180 78 180 85V112Z', RED),
  path('M120 70V83M162 70V83', pen(DARK, 5)),
  path(year, WOOL, place(141, 98, 0, 0.42)),
  path('M130 134L144 126V166', pen(RED, 11)),
  limbs('M82 136Q96 144 108 136'),
)

/**
 * Nine rays at steps of 22.5 degrees run from -90 to 90, half a circle, and start 10 outside the
 * sun's rim. The character sits at y 97, above the sun's centre at 106, to keep clear of the
 * mountains.
 */
const zdsheepmixsunrise = drawing(
  times(9, k => line(...pt(100, 106, 70, 22.5 * k - 90), ...pt(100, 106, 86, 22.5 * k - 90), pen(GOLD, 7))),
  circle(100, 106, 60, RED),
  path(sheep, WOOL, place(100, 97, 0, 1.25)),
  // mountains and mist
  path('M12 178L44 132Q48 127 52 132L78 156L100 144L122 156L148 130Q152 126 156 131L188 178Z', FACE),
  mirrored(cloud(place(42, 170, 0, 0.86), WOOL)),
)

/**
 * Each side draws fleeces at 34, 67, 100 and 133 and leaves the corner at 166 to the next side, so
 * 16 fleeces close the frame with none doubled. An even count per side also keeps the two colours
 * alternating round the corners.
 */
const zdsheepmixstack = drawing(
  // a frame of fleeces around the year
  rect(34, 34, 132, 132, 0, RED),
  around(
    100,
    100,
    4,
    times(4, i => wool(34 + 33 * i, 34, 16, 16, 9, i % 2 ? CLOUD : WOOL)),
  ),
  path(year, WOOL, place(100, 129, 0, 0.54)),
  portrait(place(100, 85, 0, 0.45)),
)

/**
 * Turned by 45 degrees, the plaque reaches about 59 from its centre, so its lower corner at y 145
 * hides the cords' start at 140. The character stays outside that group to remain upright.
 */
const zdsheepmixknot = drawing(
  // cord and tassels
  ellipse(100, 19, 8, 11, flatPen(DARK_RED, 4)),
  path('M100 140V162M100 140Q78 144 76 158M100 140Q122 144 124 158', pen(DARK_RED, 4)),
  tassel(place(76, 156)),
  tassel(place(100, 163)),
  tassel(place(124, 156)),
  // loops around the plaque
  group(
    place(100, 86, 45),
    around(0, 0, 4, [rect(-23, -55, 18, 30, 9, flatPen(DARK_RED, 5)), rect(5, -55, 18, 30, 9, flatPen(DARK_RED, 5))]),
    rect(-42, -42, 84, 84, 10, RED),
    rect(-36, -36, 72, 72, 6, flatPen(GOLD, 2.5)),
  ),
  mirrored(circle(38, 86, 9, flatPen(DARK_RED, 5))),
  path(sheep, WOOL, place(100, 87, 0, 0.9)),
)

/**
 * The constant names double as art keys, so renaming one changes the key by which its drawing is
 * found.
 */
export const yearEmblems: ArtSet = {
  zdsheep2027wool,
  zdsheep2027gold,
  zdsheep2027calendar,
  zdsheep2027banner,
  zdsheep2027garland,
  zdsheepjmhangul,
  zdsheepjmseal,
  zdsheepjmlantern,
  zdsheepjmbanner,
  zdsheephanjabold,
  zdsheephanjapouch,
  zdsheepmixsheep,
  zdsheepmixsign,
  zdsheepmixzero,
  zdsheepmixseal,
  zdsheepmixenvelope,
  zdsheepmixcalendar,
  zdsheepmixsunrise,
  zdsheepmixstack,
  zdsheepmixknot,
}
