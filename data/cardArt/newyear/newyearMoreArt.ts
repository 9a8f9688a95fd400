/*
 * Draws twenty New Year pictures when the module loads and gathers them into one ArtSet.
 * Symmetrical pictures are laid out around x = 100, and shapes are listed from back to front, so
 * later ones hide the joints and cut ends of earlier ones; reordering them changes the picture.
 * Small builders turn a few numbers into repeated parts such as sticks, branches, blades and
 * fruit. Those written as arrow constants must stay above the drawings that call them, because the
 * calls run at once.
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
  plum,
  polygon,
  polyline,
  pt,
  rect,
  rotate,
  star,
  tilted,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'
import { BROWN, CREAM, DARK_GOLD, DARK_GREEN, DARK_RED, GOLD, GREEN, INK, ORANGE, PINK, RED, WHITE } from './colors'

/**
 * This exact text is a key of the newyear palette in ART_RECOLOR, so a new value here needs the
 * same change there.
 */
const BLUE = '#1F4E9C'
/**
 * Also a key of the newyear palette, where it is paired with #9CC2FF.
 */
const DARK_BLUE = '#0C447C'
/** The shaded side of wool and snow. */
const SHADE = '#B7CBEC'

/**
 * The cheek stripes end on the rim of the head, a circle of radius 72 around (100, 108): the
 * corner (29.4, 94) is 70.6 across and 14 up, which is 72 away. Move or resize the head and these
 * corners must follow.
 */
const nytiger = drawing(
  // ears and head
  mirrored(circle(44, 58, 24, ORANGE), circle(44, 58, 12, CREAM)),
  circle(100, 108, 72, ORANGE),
  // stripes
  polygon('100,38 109,66 91,66', INK),
  mirrored(
    polygon('66,50 90,68 80,76', INK),
    polygon('29.4,94 56,104 28,110', INK),
    polygon('29.6,123 56,123 34.6,138', INK),
  ),
  // chin, muzzle and eyes
  ellipse(100, 148, 24, 17, CREAM),
  mirrored(ellipse(86, 130, 20, 16, CREAM), circle(72, 96, 11, CREAM), circle(72, 97, 6, INK)),
  // nose and mouth
  polygon('89,112 111,112 100,126', DARK_RED),
  path('M100 126V136Q93 145 84 140M100 136Q107 145 116 140', pen(INK, 4)),
)

/**
 * The scarf starts at y = 166 while the head reaches 126 + 52 = 178, so it must come after the
 * face to cover the chin.
 */
const nyrabbit = drawing(
  // ears and head
  mirrored(tilted(-8, ellipse(74, 52, 18, 46, '#C99A6B')), tilted(-8, ellipse(74, 56, 8, 32, PINK))),
  ellipse(100, 126, 62, 52, '#C99A6B'),
  // face
  ellipse(100, 142, 26, 19, CREAM),
  mirrored(circle(72, 116, 7, INK)),
  ellipse(100, 132, 8, 6, '#E8607A'),
  path('M100 138V144Q93 153 86 147M100 144Q107 153 114 147', pen(INK, 3.5)),
  mirrored(circle(58, 134, 9, PINK, { opacity: 0.55 })),
  // scarf
  rect(50, 166, 100, 18, 9, RED),
  rect(116, 170, 20, 25, 0, DARK_RED),
)

/**
 * Each entry is x, y and radius. The drawing goes through the list twice, and "as const" keeps the
 * entries as tuples of three numbers.
 */
const PUFFS = [
  [62, 106, 30],
  [86, 78, 32],
  [120, 76, 32],
  [146, 106, 30],
  [100, 108, 42],
  [72, 136, 26],
  [130, 136, 26],
] as const

/**
 * All shaded puffs are drawn before any white one. In a single pass, the shade of a later puff
 * would fall across the white of its neighbour. The first puff gives shade at (65, 111) and wool
 * at (62, 106). The wool also hides the tops of the legs.
 */
const nysheep = drawing(
  mirrored(rect(74, 150, 13, 34, 6, INK)), // legs
  // wool
  PUFFS.map(([x, y, r]) => circle(x + 3, y + 5, r, SHADE)),
  PUFFS.map(([x, y, r]) => circle(x, y, r, WHITE)),
  // ears and face
  mirrored(tilted(-25, ellipse(62, 98, 18, 9, INK)), tilted(-25, ellipse(60, 99, 10, 4, PINK))),
  ellipse(100, 106, 31, 35, '#3B3340'),
  mirrored(circle(87, 103, 7, WHITE), circle(88, 104, 4, INK)),
  ellipse(100, 118, 6, 4, PINK),
  path('M91 126Q96 131 100 125Q104 131 109 126', pen(WHITE, 2.5)),
  // forelock and bell
  group(WHITE, circle(84, 76, 11), circle(100, 76, 13), circle(116, 76, 11)),
  circle(100, 150, 10, GOLD),
  line(100, 153, 100, 158, pen(INK, 2.5)),
)

/**
 * A side view, so nothing is mirrored. The mane comes first and the neck covers its inner edge.
 * The collar comes last, and its 62 units reach a little past the neck, which runs from 96 to 152
 * at the foot.
 */
const nyhorse = drawing(
  // mane and ear
  path(
    'M104 26C122 18 140 24 150 38L144 40C158 48 166 62 168 78L161 75C170 90 172 106 170 122L165 117C171 134 171 150 168 164L164 159C166 168 166 176 164 184H130L104 60Z',
    DARK_RED,
  ),
  path('M84 48C82 32 86 20 94 12C103 20 107 30 106 44Z', '#A8683A'),
  // head and neck
  path(
    'M100 36C136 36 154 74 153 120L152 184H96C96 164 98 146 94 128C82 130 72 132 62 136C44 144 29 134 29 118C29 110 33 104 38 98C52 80 64 38 100 36Z',
    '#B8733F',
  ),
  path('M53 81Q72 98 76 128M70 106Q118 106 122 46', pen(RED, 6)), // bridle
  // muzzle, eye and jaw
  tilted(-25, ellipse(45, 119, 15, 20, '#D9A06A')),
  circle(44, 118, 4, INK),
  circle(92, 76, 7, INK),
  circle(94, 74, 2.5, WHITE),
  path('M118 104Q116 124 98 128', pen('#9A5E32', 5)),
  tilted(-8, rect(94, 150, 62, 14, 7, GOLD)), // collar
)

/**
 * The marks are placed as if the stick stood upright; the group's rotation about (x, 100), the
 * middle of the stick, then turns them with it.
 */
const markedStick = (x: number, degrees: number) =>
  group(
    rotate(degrees, x, 100),
    rect(x - 16, 30, 32, 140, 16, '#EBB46E'),
    times(3, i => {
      // Gives 66, 100 and 134, so the middle mark sits on the turning point.
      const y = 66 + 34 * i
      // One path draws both strokes of a cross. For x = 36 and y = 66 it goes from (30, 60) to
      // (42, 72), jumps up to (42, 60) and ends at (30, 72).
      return path(`M${x - 6} ${y - 6}l12 12m0 -12l-12 12`, pen(BROWN, 5))
    }),
  )

/**
 * Four units longer than a marked stick but still centred on y = 100, since 28 + 144 / 2 = 100.
 * Its light strip lies just left of the middle.
 */
const plainStick = (x: number, degrees: number) =>
  group(rotate(degrees, x, 100), rect(x - 16, 28, 32, 144, 16, '#C98B4E'), rect(x - 8, 40, 8, 120, 4, '#EBB46E'))

/**
 * The places and angles balance around x = 100: 36 pairs with 164 and 79 with 121, each pair with
 * opposite tilts.
 */
const nyyut = drawing(markedStick(36, -6), plainStick(79, -2), markedStick(121, 2), plainStick(164, 6))

/**
 * Nine plumes turn about their shared root at (100, 134), from -64 to 64 degrees in steps of 16,
 * with k = 4 upright. With another number of colours, the 64 must become half the new spread. The
 * holder covers the root, and the evenodd rule leaves the square in the coin open.
 */
const nyjegi = drawing(
  // plumes
  [RED, GOLD, GREEN, BLUE, PINK, ORANGE, RED, GOLD, GREEN].map((color, k) =>
    polygon('100,134 90,70 100,26 110,70', color, rotate(16 * k - 64, 100, 134)),
  ),
  // holder and coin
  rect(86, 124, 28, 16, 6, DARK_GOLD),
  path('M70 164a30 30 0 1 0 60 0a30 30 0 1 0 -60 0ZM90 154h20v20h-20Z', GOLD, { fillRule: 'evenodd' }),
  path('M79 152Q88 137 106 141', pen(WHITE, 4), { opacity: 0.6 }),
)

/**
 * The flap repeats the body's corner radius of 10, so their edges coincide. The seal sits on the
 * flap's tip at (100, 96) and reaches y = 118, which is why it follows the frame that starts at
 * 112.
 */
const nyenvelope = drawing(
  // envelope and flap
  rect(34, 20, 132, 160, 10, RED),
  path('M34 30A10 10 0 0 1 44 20H156A10 10 0 0 1 166 30L100 96Z', DARK_RED),
  // frame and star
  rect(48, 112, 104, 56, 4, flatPen(GOLD, 4)),
  star(100, 140, 18, GOLD, { n: 8, inner: 0.5 }),
  // seal and studs
  circle(100, 96, 22, GOLD),
  circle(100, 96, 14, RED),
  circle(100, 96, 6, GOLD),
  mirrored(circle(62, 128, 4, GOLD), circle(62, 152, 4, GOLD)),
)

/**
 * Three squares share the centre (100, 72) and turn together. A side of 60 puts the corners 42.4
 * from the centre, and rounding takes off about 5, so the tips are near y = 35 and y = 109, where
 * the loop ends and the neck begins.
 */
const nyknot = drawing(
  ellipse(100, 22, 12, 14, flatPen(RED, 6)), // loop
  group(
    rotate(45, 100, 72),
    rect(70, 42, 60, 60, 12, RED),
    rect(80, 52, 40, 40, 9, GOLD),
    rect(90, 62, 20, 20, 5, RED),
  ),
  // neck and bead
  rect(94, 106, 12, 14, 0, DARK_RED),
  ellipse(100, 122, 13, 11, GOLD),
  // tassel
  polygon('90,130 110,130 124,190 76,190', RED),
  path('M100 146V188M94 146L87 188M106 146L113 188', pen(DARK_RED, 4)),
  rect(86, 140, 28, 8, 4, GOLD),
)

/**
 * The rim hides the top of the clapper and the foot of the bell. The bow's knot spans y = 46 to 66
 * and so closes the gap between the hanger, which stops at 50, and the bell, which starts at 58.
 */
const nybell = drawing(
  // hanger and bell
  path('M100 37V50', flatPen(DARK_GOLD, 6)),
  circle(100, 26, 11, flatPen(DARK_GOLD, 6)),
  path('M100 58C136 58 144 92 146 120Q147 138 152 148H48Q53 138 54 120C56 92 64 58 100 58Z', GOLD),
  path('M65 134C68 108 68 82 88 71', pen('#FFD777', 8)),
  // clapper and rim
  circle(100, 172, 13, BROWN),
  rect(34, 144, 132, 20, 10, DARK_GOLD),
  // bow
  mirrored(polygon('100,56 56,36 56,76', RED)),
  circle(100, 56, 10, DARK_RED),
)

/**
 * Only the bottle turns with the group; cork, foam and confetti have final coordinates. The turn
 * of 14 degrees carries the mouth from (100, 34) to about (118, 36), where the foam begins, so a
 * new angle means moving the foam and cork by hand.
 */
const nychampagne = drawing(
  // bottle
  group(
    rotate(14, 100, 110),
    path('M84 40H116V68C116 90 140 92 140 122V180Q140 190 130 190H70Q60 190 60 180V122C60 92 84 90 84 68Z', DARK_GREEN),
    rect(80, 34, 40, 16, 5, GOLD),
    rect(60, 138, 80, 42, 0, CREAM),
    star(100, 159, 13, DARK_GOLD),
    path('M70 126Q70 106 84 96', pen(GREEN, 5), { opacity: 0.7 }),
  ),
  // cork, foam and confetti
  rect(142, 10, 18, 26, 4, '#D9A066', rotate(35, 152, 24)),
  group(WHITE, circle(130, 44, 9), circle(142, 58, 6), circle(118, 30, 7)),
  circle(176, 60, 5, GOLD),
  circle(178, 90, 4, RED),
  circle(160, 84, 4, PINK),
  circle(186, 34, 4, PINK),
)

/**
 * Returns two ellipses, the green one raised and slightly flatter so that a dark rim shows below.
 * For tier(146, 76, 28, 8) the dark one ends at y = 174 and the green one at 138 + 26 = 164.
 */
const tier = (y: number, rx: number, ry: number, lift: number) => [
  ellipse(100, y, rx, ry, DARK_GREEN),
  ellipse(100, y - lift, rx, ry - (ry > 22 ? 2 : 1), GREEN),
]

/**
 * The tiers run from the lowest up, so each overlaps the one beneath. They also hide the trunk
 * above y = 174, and the snow has to come after them all.
 */
const nypine = drawing(
  polygon('90,190 110,190 112,64 96,64', BROWN), // trunk
  tier(146, 76, 28, 8),
  tier(108, 62, 25, 7),
  tier(74, 48, 22, 6),
  tier(44, 32, 19, 5),
  // snow
  group(
    WHITE,
    ellipse(100, 26, 20, 8),
    ellipse(78, 92, 16, 6),
    ellipse(124, 92, 16, 6),
    ellipse(62, 128, 20, 6),
    ellipse(140, 126, 20, 6),
  ),
)

/**
 * The fold repeats the left edge of the skirt, so change both paths together. Neighbouring cuff
 * stripes overlap by about one unit to avoid a gap, and the jacket covers the inner ends of the
 * sleeves. The ribbon is lopsided, so it stays outside mirrored.
 */
const nyhanbok = drawing(
  // skirt and its fold
  path('M70 92H130C152 116 162 154 164 184Q100 196 36 184C38 154 48 116 70 92Z', BLUE),
  path('M70 92H82C66 120 58 156 57 187.3L36 184C38 154 48 116 70 92Z', DARK_BLUE, { opacity: 0.5 }),
  // sleeves with striped cuffs
  mirrored(
    path('M82 40Q60 44 38 59L52 102Q64 98 72 86Z', PINK),
    path('M12 78L22 70.5L33 104Q26 103 20 100Z', RED),
    path('M21 71.2L31 64L43 104Q37 105 32 104Z', GOLD),
    path('M30 64.6L40 57.7L53 101.6Q48 103.6 42 104.1Z', GREEN),
  ),
  // short jacket and crossed collar
  path('M70 44L84 39H116L130 44L134 98Q100 108 66 98Z', PINK),
  path('M86 41L101 66M114 41L91 79', pen(CREAM, 10)),
  // ribbon with its one loop
  path('M98 82C106 68 128 70 126 80C124 90 108 88 98 82Z', RED),
  polygon('93,82 100,84 91,152 78,148', RED),
  polygon('101,82 94,84 101,142 114,138', DARK_RED),
  circle(97, 82, 7, RED),
)

/** The part of the fan between two distances from its pivot and two directions. */
function fanBlade(inner: number, outer: number, start: number, end: number) {
  // Gives a point as path text with one decimal. Zero degrees points up and positive angles go
  // clockwise: at(112, -50) is "14.2 88.0".
  const at = (r: number, degrees: number) =>
    pt(100, 160, r, degrees)
      .map(n => n.toFixed(1))
      .join(' ')
  // Runs out along the start edge, then clockwise along the outer arc. The large-arc flag is 0, so
  // a blade must span less than 180 degrees.
  const outward = `M${at(inner, start)} L${at(outer, start)} A${outer} ${outer} 0 0 1 ${at(outer, end)}`
  // Comes back along the inner arc with the sweep flag reversed; with the same flag, that edge
  // would bulge the wrong way.
  return `${outward} L${at(inner, end)} A${inner} ${inner} 0 0 0 ${at(inner, start)} Z`
}

/**
 * Eight blades of 12.5 degrees fill -50 to 50 exactly, red for even k and blue for odd, and the
 * rim spans the same angle. The ribs reach 40 from the pivot and the blades begin at 36, so the
 * rib ends are tucked underneath.
 */
const nyfan = drawing(
  // ribs, blades and rim
  times(5, k => line(100, 160, ...pt(100, 160, 40, 23.5 * k - 47), pen(BROWN, 4))),
  times(8, k => path(fanBlade(36, 112, 12.5 * k - 50, 12.5 * k - 37.5), k % 2 ? BLUE : RED)),
  path(fanBlade(98, 112, -50, 50), GOLD),
  // handle and rivet
  polygon('90,158 110,158 106,190 94,190', BROWN),
  circle(100, 160, 9, GOLD),
  circle(100, 160, 3, BROWN),
)

/**
 * Draws one short stroke that points at (100, 144), slightly flattened to suit the dumpling's
 * outline.
 */
function pleat(degrees: number) {
  // Squeezes the circle vertically: straight up at r = 70, y = 74 becomes 77.56, just under the
  // dumpling's top edge at 75.
  const at = (r: number) => {
    const [x, y] = pt(100, 144, r, degrees)
    return [x, 0.94 * y + 8] as const
  }
  // The tuples from "as const" let TypeScript accept the two spreads as the four coordinates.
  return line(...at(70), ...at(50), pen('#D6A95C', 6))
}

/**
 * Nine pleats run from -60 to 60 degrees. They follow the body, which would otherwise cover them,
 * and the pale highlight lies over them.
 */
const nydumpling = drawing(
  // plate
  ellipse(100, 166, 84, 18, BLUE),
  ellipse(100, 162, 66, 11, '#3E6FBF'),
  // dumpling
  path('M28 140C28 100 60 75 100 75C140 75 172 100 172 140Q172 160 146 160H54Q28 160 28 140Z', '#F3D9A6'),
  times(9, k => pleat(15 * k - 60)),
  path('M52 140Q58 118 80 109', pen(WHITE, 6), { opacity: 0.5 }),
  path('M80 54c-14 -14 14 -22 0 -36M118 54c-14 -14 14 -22 0 -36', pen(BLUE, 6), { opacity: 0.3 }), // steam
)

/**
 * Body and head are each drawn as shade, then snow, so the head's shade falls on the body. The
 * scarf hides the joint, where the head ends at y = 100 and the body starts at 90. The extra twig
 * is outside mirrored, so one arm has it.
 */
const nysnowman = drawing(
  // body, head and arms
  circle(104, 142, 48, SHADE),
  circle(100, 138, 48, WHITE),
  circle(104, 70, 34, SHADE),
  circle(100, 66, 34, WHITE),
  mirrored(line(54, 130, 20, 104, pen(BROWN, 6))),
  line(36, 116, 34, 98, pen(BROWN, 5)),
  // hat
  rect(78, 14, 44, 26, 3, BLUE),
  rect(68, 36, 64, 9, 4.5, BLUE),
  rect(78, 28, 44, 7, 0, RED),
  // face
  mirrored(circle(88, 62, 4.5, INK)),
  polygon('100,70 128,76 100,82', ORANGE),
  // scarf and buttons
  rect(62, 92, 76, 15, 7.5, RED),
  rect(112, 98, 15, 34, 5, DARK_RED),
  times(3, i => circle(100, 128 + 20 * i, 5, INK)),
)

/**
 * The cup covers the ends of the handle, and the saucer covers the bottom of the cup. The steam
 * rises at x = 76, 102 and 128, with the middle wisp starting 4 units higher.
 */
const nytea = drawing(
  // handle, cup and tea
  path('M152 104C186 100 182 142 142 142', pen(BLUE, 11)),
  path('M46 92H154C154 140 138 168 112 168H88C62 168 46 140 46 92Z', BLUE),
  ellipse(100, 92, 54, 12, DARK_BLUE),
  ellipse(100, 92, 47, 8.5, '#C47A3A'),
  // saucer
  ellipse(100, 176, 74, 11, GOLD),
  ellipse(100, 172, 46, 5, DARK_GOLD, { opacity: 0.6 }),
  // pattern
  heart(100, 128, 16, CREAM),
  mirrored(circle(72, 118, 4, CREAM), circle(84, 146, 3.5, CREAM)),
  // steam
  group(
    [pen(BLUE, 7), { opacity: 0.35 }],
    times(3, i => path(`M${76 + 26 * i} ${i === 1 ? 68 : 72}c-16 -16 16 -27 0 -43`)),
  ),
)

/**
 * The lighter circle is smaller by 2 but moves 4 up, so the fruit's top is at y - r - 2. The
 * highlight starts 11 units in from the left edge for any radius, but its length is fixed.
 */
const tangerine = (x: number, y: number, r: number) => [
  circle(x, y, r, '#E3702A'),
  circle(x - 2, y - 4, r - 2, ORANGE),
  path(`M${x - r + 11} ${y + 6}q-1 -12 5 -21`, pen(WHITE, 6), { opacity: 0.4 }),
]

/**
 * The top fruit overlaps the lower two. The left calyx is about 56 from that fruit's centre, so
 * its radius of 10 just clears the edge at 46.
 */
const nytangerine = drawing(
  tangerine(64, 130, 48),
  tangerine(138, 134, 44),
  tangerine(100, 72, 46),
  // calyxes, leaf and stem
  star(98, 30, 12, GREEN, { inner: 0.4 }),
  star(50, 98, 10, GREEN, { inner: 0.4 }),
  star(151, 106, 10, GREEN, { inner: 0.4 }),
  tilted(-28, ellipse(128, 24, 24, 10, GREEN)),
  line(98, 30, 118, 26, pen(DARK_GREEN, 3)),
)

/**
 * One rotation turns the whole book. The pages are as large as the cover but 8 units lower and
 * further right, so a strip shows on two sides. The bookmark must come before the cover to look
 * tucked in.
 */
const nydiary = group(
  rotate(-6),
  // pages and bookmark
  rect(50, 26, 114, 156, 8, CREAM),
  polygon('130,160 146,160 146,194 138,187 130,194', RED),
  // cover, spine and band
  rect(42, 18, 114, 156, 10, BLUE),
  rect(42, 18, 22, 156, 10, DARK_BLUE),
  rect(136, 18, 10, 156, 0, GOLD),
  // emblem and title
  circle(98, 76, 30, GOLD),
  star(98, 76, 20, BLUE),
  rect(78, 122, 44, 7, 3.5, CREAM, { opacity: 0.8 }),
  rect(84, 138, 32, 7, 3.5, CREAM, { opacity: 0.5 }),
)

/**
 * Side branches start at (62, 148) and (122, 98), points the main branch passes through, and
 * strokes thin from 10 to 4. Blossoms and buds come last to cover the twig ends.
 */
const nyplum = drawing(
  // branches
  path('M16 178Q40 166 62 148T122 98Q160 70 176 28', pen(BROWN, 10)),
  path('M62 148Q46 120 46 86M122 98Q146 110 172 108', pen(BROWN, 6)),
  path('M150 72Q134 54 128 30', pen(BROWN, 5)),
  path('M32 169Q24 162 22 150M68 143L80 152', pen(BROWN, 4)),
  // buds and blossoms
  group(RED, circle(22, 150, 7), circle(168, 44, 7), circle(80, 152, 6)),
  plum(46, 80, 22),
  plum(106, 112, 24),
  plum(172, 104, 19),
  plum(126, 34, 19),
  plum(62, 132, 15),
)

/**
 * The cord is one zigzag that mirrors itself about y = 100: 48 pairs with 152 and 78 with 122. It
 * is drawn last to cross both body and drumheads.
 */
const nyjanggu = drawing(
  // hourglass body
  path('M40 42C72 46 78 82 100 82C122 82 128 46 160 42V158C128 154 122 118 100 118C78 118 72 154 40 158Z', '#B8683A'),
  path('M52 56C74 64 80 88 100 88C120 88 126 64 148 56V74C128 80 120 98 100 98C80 98 72 80 52 74Z', '#9A5030', {
    opacity: 0.5,
  }),
  // drumheads
  mirrored(ellipse(32, 100, 24, 62, RED), ellipse(34, 100, 16, 50, CREAM), ellipse(34, 100, 7, 20, GOLD)),
  // cord
  polyline('44,48 156,48 54,78 146,100 54,122 156,152 44,152', pen(GOLD, 5)),
)

/**
 * The shorthand makes each constant's name its key, so renaming a constant also changes the key
 * under which its drawing is found.
 */
export const newyearMoreArt: ArtSet = {
  nytiger,
  nyrabbit,
  nysheep,
  nyhorse,
  nyyut,
  nyjegi,
  nyenvelope,
  nyknot,
  nybell,
  nychampagne,
  nypine,
  nyhanbok,
  nyfan,
  nydumpling,
  nysnowman,
  nytea,
  nytangerine,
  nydiary,
  nyplum,
  nyjanggu,
}
