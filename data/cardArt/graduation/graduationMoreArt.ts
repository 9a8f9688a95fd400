/*
 * Builds twenty more pictures from the same shape helpers and exports them as a second record
 * keyed by art id. They are made once at load, with later arguments painted over earlier ones.
 * Many drawings rely on that order to hide loose ends: a case covers the pencils' lower ends, a
 * rim covers a stem's foot. Parts that touch carry matching coordinates written out by hand, so
 * moving one usually means moving its neighbour.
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
  rotate,
  star,
  tilted,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

/**
 * Colours belong to this file alone. CREAM, NAVY, BLUE, BROWN and GREEN have other values in
 * graduationArt, so a shape copied from there changes its look.
 */
const CREAM = '#FFFDF2'
const NAVY = '#1E3A66'
const BLUE = '#2A5DA8'
const CORAL = '#EF6F5E'
const ORANGE = '#F28C28'
const BROWN = '#8B5A33'
const PURPLE = '#6B4A8A'
const TEAL = '#2A9D8F'
const PALE_TEAL = '#B7DED8'
const GREEN = '#3E9B5B'
const LIGHT_GREEN = '#7CCB8E'
const SUNLIGHT = '#FFC93C'

/**
 * Grows upwards from the shelf: with shelfY 98 and height 54 the top is at 44, so books of
 * different heights share one base line.
 */
const book = (x: number, shelfY: number, width: number, height: number, fill: string) =>
  rect(x, shelfY - height, width, height, 2, fill)

/** Point up; `top` is where its body ends and the sharpened wood begins. */
const pencil = (x: number, top: number, length: number, fill: string) => [
  rect(x - 9, top, 18, length, 0, fill),
  path(`M${x - 9} ${top}l9 -19l9 19Z`, CREAM),
  path(`M${x - 4.3} ${top - 10}l4.3 -9l4.3 9Z`, NAVY),
]

/**
 * Reaches down to y = 180 whatever its top, so top has to be less than that. A top of 146 gives a
 * height of 34.
 */
const step = (x: number, top: number, width: number, fill: string, tread: string) => [
  rect(x, top, width, 180 - top, 0, fill),
  rect(x, top, width, 7, 0, tread),
]

/**
 * The point x, y is the tip. The rest is relative to it: 8 units wide, with the round end 16
 * below.
 */
const raindrop = (x: number, y: number) => path(`M${x} ${y}c2 5 4 9 4 12a4 4 0 0 1 -8 0c0 -3 2 -7 4 -12Z`, TEAL)

/**
 * The knot starts at y + 36, 2 units inside the ellipse's lower end, so no gap shows between them.
 * It ends at y + 45.
 */
const balloon = (x: number, y: number, fill: string) => [
  ellipse(x, y, 30, 38, fill),
  path(`M${x} ${y + 36}l6 9h-12Z`, fill),
  tilted(20, ellipse(x - 12, y - 14, 6, 11, CREAM, { opacity: 0.6 })),
]

/**
 * The tick's long stroke ends at y - 4, above the box, so rows need more room than the 20 units of
 * the box.
 */
const tickedRow = (y: number, text: string) => [
  rect(60, y, 20, 20, 4, CREAM, { stroke: BLUE, strokeWidth: 4 }),
  path(`M63 ${y + 10}l6 6l11 -20`, pen(GREEN, 6)),
  rect(92, y + 5, 50, 9, 4.5, text),
]

/**
 * The stripes' corners are worked out from the blade's slanting sides. At y = 84 the left side is
 * at 88 - 38 × 22/112, about 80.5. A new blade shape needs new corners for all three.
 */
const grtie = drawing(
  // blade, stripes and crease
  polygon('88,46 112,46 134,158 100,188 66,158', BLUE),
  polygon('80.5,84 119.5,84 121.8,96 78.2,96', CORAL),
  polygon('76.2,106 123.8,106 125.4,114 74.6,114', CREAM),
  polygon('72.3,126 127.7,126 130.1,138 69.9,138', CORAL),
  line(100, 54, 100, 180, flatPen(NAVY, 4), { opacity: 0.25 }),
  // knot
  polygon('78,18 122,18 113,48 87,48', NAVY),
  line(90, 28, 110, 28, pen(BLUE, 5)),
)

/**
 * Each x in the upper row is the previous x plus that book's width, such as 40 + 14 = 54, so
 * changing a width shifts the books after it. Below, the leaning book's corner at (142, 122)
 * touches the side of the last book, whose top is at 118.
 */
const grshelf = drawing(
  // case
  rect(20, 20, 160, 164, 8, BROWN),
  rect(32, 32, 136, 140, 0, '#6E4426'),
  rect(32, 98, 136, 8, 0, BROWN),
  rect(20, 176, 160, 8, 4, BROWN),
  // upper row
  book(40, 98, 14, 54, CORAL),
  book(54, 98, 12, 46, TEAL),
  book(66, 98, 16, 58, CREAM),
  book(82, 98, 12, 50, ORANGE),
  book(94, 98, 18, 56, BLUE),
  book(112, 98, 12, 44, PURPLE),
  book(124, 98, 14, 54, GREEN),
  book(138, 98, 12, 48, CORAL),
  // lower row, where one book leans
  book(40, 172, 16, 52, BLUE),
  book(56, 172, 12, 44, ORANGE),
  book(68, 172, 14, 56, CREAM),
  book(84, 172, 12, 48, GREEN),
  polygon('104,172 118,172 142,122 128,116', TEAL),
  book(142, 172, 14, 54, CORAL),
)

/**
 * The three bodies end at y = 94 before turning, as in 34 + 60, while the case starts at 88. That
 * overlap keeps their ends hidden after the tilt, provided the case is painted later.
 */
const grpencase = drawing(
  group(rotate(-10, 70, 80), pencil(71, 34, 60, ORANGE)),
  pencil(101, 24, 70, CORAL),
  group(rotate(12, 130, 80), pencil(131, 36, 58, GREEN)),
  // case and zip
  rect(20, 88, 160, 86, 24, TEAL),
  rect(28, 112, 144, 7, 3.5, NAVY),
  rect(146, 104, 16, 24, 6, CORAL),
  // sticker and name tag
  star(60, 148, 15, CREAM),
  rect(88, 140, 50, 14, 7, CREAM),
)

/**
 * The pencil is written out because the pencil builder points up and has no eraser. Its lead
 * follows the cone: 10 units above the point the width is 18 × 10/26, about 7.
 */
const grnotebook = drawing(
  // cover and spiral
  rect(36, 26, 112, 152, 10, BLUE),
  times(6, i => rect(26, 44 + 22 * i, 26, 9, 4.5, NAVY)),
  // label
  rect(62, 60, 72, 48, 6, CREAM),
  rect(70, 72, 56, 6, 3, BLUE),
  rect(70, 86, 38, 6, 3, CORAL),
  heart(92, 140, 14, CORAL),
  // pencil, from the eraser down
  group(
    rotate(30, 150, 128),
    rect(141, 64, 18, 20, 5, CORAL),
    rect(141, 78, 18, 8, 0, PURPLE),
    rect(141, 86, 18, 56, 0, ORANGE),
    polygon('141,142 159,142 150,168', CREAM),
    polygon('146.4,158 153.6,158 150,168', NAVY),
  ),
)

/**
 * The arc's last flag is 0, which takes it beneath the globe from side to side. Its radius of 64
 * shares the globe's centre and leaves a gap around the sea's 52.
 */
const grglobe = drawing(
  // stand and meridian
  rect(92, 138, 16, 26, 0, BROWN),
  rect(62, 160, 76, 16, 8, BROWN),
  path('M36 78A64 64 0 0 0 164 78', pen(BROWN, 9)),
  mirrored(circle(36, 78, 9, ORANGE)),
  // sea and land
  circle(100, 78, 52, BLUE),
  path('M64 64C68 52 80 48 90 51C100 54 100 62 92 67C86 71 92 78 88 86C84 94 76 90 75 82C74 74 61 74 64 64Z', GREEN),
  path(
    'M106 88C112 78 124 82 132 84C140 88 137 98 131 103C126 108 124 119 116 119C109 118 113 106 108 101Q102 95 106 88Z',
    GREEN,
  ),
  path('M116 48Q122 40 130 46T136 58Q128 62 122 57T116 48Z', LIGHT_GREEN),
  path('M62 56Q74 35 100 34', pen(CREAM, 5), { opacity: 0.6 }), // shine
)

/**
 * The arm comes first so that the tube and base cover its ends. The tube's parts overlap by a few
 * units, the eyepiece ending at 30 and the tube starting at 28, so no seams show.
 */
const grmicroscope = drawing(
  path('M104 46C166 50 170 146 116 162', pen(PURPLE, 16)), // arm
  // eyepiece, tube, nosepiece and objective
  rect(72, 14, 24, 16, 4, NAVY),
  rect(78, 110, 12, 12, 3, TEAL),
  rect(70, 100, 28, 14, 3, NAVY),
  rect(66, 28, 36, 78, 6, BLUE),
  // stage and slide
  rect(46, 130, 96, 12, 6, CORAL),
  rect(62, 124, 44, 6, 0, CREAM),
  circle(150, 102, 11, ORANGE), // focus knob
  // base
  rect(36, 152, 128, 24, 12, PURPLE),
  rect(46, 160, 30, 5, 2.5, CREAM, { opacity: 0.6 }),
)

/**
 * The orange bands are cut to the stole's edges: at y = 148 the outer edge is at 68 - 8 × 120/152,
 * about 61.7.
 */
const grgown = drawing(
  path('M100 36V20C100 10 114 10 114 20', pen(BROWN, 5)), // hook
  // gown with its wide sleeves
  path('M68 28Q100 42 132 28L164 44Q174 49 177 60L186 146L156 156L160 180H40L44 156L14 146L23 60Q26 49 36 44Z', NAVY),
  mirrored(path('M52 80L44 154L17 145', pen(BLUE, 5))),
  // stole and collar
  mirrored(polygon('68,28 80,32.5 94,84 86,180 60,180', CORAL), polygon('61.7,148 88.7,148 87.8,158 61.2,158', ORANGE)),
  polygon('79,32 88,34.5 100,60 112,34.5 121,32 100,96', CREAM),
)

/**
 * The ribbons end at y = 96, where the medal is about 75 units wide, so the disc painted after
 * them hides both ends.
 */
const grmedal = drawing(
  // ribbon and clasp
  polygon('56,14 88,14 122,96 92,96', CORAL),
  polygon('112,14 144,14 108,96 78,96', BLUE),
  rect(78, 74, 44, 14, 5, NAVY),
  // medal
  circle(100, 132, 52, ORANGE),
  circle(100, 132, 40, CREAM),
  star(100, 132, 28, ORANGE, { inner: 0.46 }),
  star(100, 132, 12, CREAM, { inner: 0.46 }),
)

/**
 * The falling stream overlaps the upper sand, which ends at 94, and the mound, which starts at
 * 130. The frame is last, and its two bars cover the ends of the posts.
 */
const grhourglass = drawing(
  // glass
  path(
    'M64 36H136C136 74 114 86 104 100C114 114 136 126 136 164H64C64 126 86 114 96 100C86 86 64 74 64 36Z',
    PALE_TEAL,
  ),
  // sand
  path('M74 54H126C122 72 108 82 100 94C92 82 78 72 74 54Z', ORANGE),
  rect(98, 88, 4, 46, 0, ORANGE),
  path('M70 164C76 146 90 134 100 130C110 134 124 146 130 164Z', ORANGE),
  // frame
  mirrored(rect(52, 34, 7, 132, 0, BROWN)),
  rect(40, 20, 120, 16, 7, BROWN),
  rect(40, 164, 120, 16, 7, BROWN),
  rect(50, 24, 100, 4, 2, CREAM, { opacity: 0.4 }),
)

/**
 * Steps are 42 apart and rise by 28. The flagpole ends at y = 64, 2 units inside the top step, so
 * it has to move with that step.
 */
const grstairs = drawing(
  step(20, 146, 42, TEAL, LIGHT_GREEN),
  step(62, 118, 42, BLUE, '#6FA0E0'),
  step(104, 90, 42, PURPLE, '#A98BC8'),
  step(146, 62, 40, NAVY, '#4F73B0'),
  // flag
  polygon('162,20 162,46 134,33', CORAL),
  rect(160, 18, 5, 46, 0, BROWN),
  circle(162.5, 17, 5, ORANGE),
)

/**
 * The leaf is hinged at x = 52, and its free edge is 14 units shorter at both ends to look turned.
 * The light on the floor shares the leaf's lower edge, from (52, 180) to (100, 166).
 */
const gropendoor = drawing(
  // frame, and the morning beyond it
  rect(40, 20, 120, 160, 4, BROWN),
  rect(52, 32, 96, 148, 0, SUNLIGHT),
  circle(124, 80, 16, CREAM),
  path('M92 166C104 142 128 130 148 136V166Z', GREEN),
  polygon('100,166 148,166 148,180 52,180', CREAM, { opacity: 0.45 }), // light on the floor
  // leaf, panel and knob
  polygon('52,32 100,46 100,166 52,180', TEAL),
  polygon('62,60 90,68 90,100 62,98', '#1F7F73'),
  circle(92, 116, 5, CORAL),
  rect(34, 178, 132, 10, 5, BROWN), // threshold
)

/**
 * Neighbouring panels share both corners of their fold, such as (68, 36) and (68, 162). Moving a
 * corner in one panel alone would open a gap.
 */
const grmap = drawing(
  // three panels and a river
  polygon('16,50 68,36 68,162 16,176', GREEN),
  polygon('68,36 132,54 132,178 68,162', LIGHT_GREEN),
  polygon('132,54 184,40 184,166 132,178', GREEN),
  path('M80 54C104 76 76 96 96 120C108 134 118 146 116 168', pen(BLUE, 8)),
  // the route, from a cross to a pin
  path('M30 148L48 118L90 130L112 96L156 104', pen(CORAL, 6)),
  path('M24 138l16 16M40 138l-16 16', pen(NAVY, 6)),
  path('M158 98C152 88 144 80 144 69A14 14 0 0 1 172 69C172 80 164 88 158 98Z', PURPLE),
  circle(158, 70, 7, CREAM),
)

/**
 * The canopy runs straight from x = 140 to 60 along its lower edge, and the gore fills that
 * stretch with two scallops of its own. The stem starts at (100, 102), where those two meet.
 */
const grumbrella = drawing(
  // tip and handle
  rect(97, 12, 6, 16, 3, NAVY),
  path('M100 102V152A13 13 0 0 1 74 152', pen(NAVY, 8)),
  // canopy and its middle gore
  path('M20 102C20 56 56 26 100 26C144 26 180 56 180 102a20 15 0 0 1 -40 0H60a20 15 0 0 1 -40 0Z', CORAL),
  path('M100 26C124 40 140 68 140 102a20 15 0 0 1 -40 0a20 15 0 0 1 -40 0C60 68 76 40 100 26Z', BLUE),
  raindrop(38, 140),
  raindrop(150, 130),
  raindrop(170, 160),
)

const grsprout = drawing(
  // stem and leaves
  rect(95, 62, 10, 44, 5, GREEN),
  path('M98 78C66 82 46 64 44 36C76 32 98 48 98 78Z', GREEN),
  path('M60 46Q78 56 92 73', pen(LIGHT_GREEN, 3)),
  path('M102 66C100 34 124 14 158 18C158 50 136 70 102 66Z', LIGHT_GREEN),
  // pot, rim and soil
  polygon('52,108 148,108 136,178 64,178', CORAL),
  rect(42, 98, 116, 20, 7, '#D9553F'),
  rect(52, 98, 96, 7, 3, BROWN),
  star(100, 148, 15, CREAM),
)

/**
 * Uses group in place of drawing to carry a shift of 6 units up: the wheels end at 177 here but
 * appear at 171. Windows are 29 wide and 35 apart, so the fourth ends at 158, inside the body.
 */
const grbus = group(
  place(0, -6),
  // body and hood
  rect(14, 54, 152, 98, 16, ORANGE),
  rect(148, 100, 38, 52, 9, ORANGE),
  // windows and stripe
  times(4, i => rect(24 + 35 * i, 68, 29, 32, 5, BLUE)),
  rect(14, 116, 172, 8, 0, NAVY),
  // lights and wheels
  rect(174, 128, 12, 12, 3, CREAM),
  circle(24, 134, 6, CORAL),
  [54, 142].map(x => [circle(x, 156, 21, NAVY), circle(x, 156, 8, CREAM)]),
)

/**
 * The frame ends on the wheel centres, (48, 142) and its mirror image (152, 142). The hubs and
 * crank are painted later to cover the joints.
 */
const grbike = drawing(
  // wheels, frame and hubs
  mirrored(circle(48, 142, 34, flatPen(NAVY, 9))),
  path('M48 142L80 84L128 82L92 142ZM128 82L152 142M77 76L92 142', pen(TEAL, 8)),
  mirrored(circle(48, 142, 7, CORAL)),
  // handlebar, saddle and crank
  path('M128 82L120 62H140', pen(NAVY, 7)),
  rect(64, 70, 32, 10, 5, CORAL),
  circle(92, 142, 8, PURPLE),
  // basket
  rect(134, 52, 38, 22, 5, ORANGE),
  rect(140, 58, 26, 4, 2, BROWN),
)

/**
 * Strings come first, so their upper ends disappear behind the balloons. The two side balloons
 * overlap the middle one and lie in front of it.
 */
const grballoon = drawing(
  path('M100 176Q70 158 62 128M100 176Q130 158 138 128M100 176Q96 136 100 94', pen(NAVY, 3)), // strings
  balloon(100, 56, ORANGE),
  balloon(62, 88, CORAL),
  balloon(138, 88, BLUE),
  circle(100, 178, 6, PURPLE),
)

/**
 * The shields are separate outlines, each 12 units further in at the top and sides. Reshaping one
 * leaves the others as they are.
 */
const grbadge = drawing(
  // three shields, one within the other
  path('M100 16L170 38V100C170 142 140 170 100 184C60 170 30 142 30 100V38Z', PURPLE),
  path('M100 28L158 46V100C158 134 134 157 100 170C66 157 42 134 42 100V46Z', ORANGE),
  path('M100 40L146 54V100C146 127 128 146 100 158C72 146 54 127 54 100V54Z', BLUE),
  star(100, 98, 36, CREAM, { inner: 0.46 }),
  star(100, 98, 14, ORANGE, { inner: 0.46 }),
)

/**
 * Rows are 32 apart, which leaves 8 units between a box's painted edge at 84 and the tick below
 * it, whose line ends at 90, less the thickness of its stroke.
 */
const grclipboard = drawing(
  // board, paper and clip
  rect(36, 22, 128, 160, 12, BROWN),
  rect(48, 42, 104, 128, 4, CREAM),
  rect(72, 12, 56, 34, 9, NAVY),
  circle(100, 22, 5, CREAM),
  tickedRow(62, BLUE),
  tickedRow(94, BLUE),
  tickedRow(126, CORAL),
)

/**
 * The nose cone repeats the upper part of the body's outline, from (72, 58) over the tip to (128,
 * 58). Both paths have to change together or the body shows around the cone.
 */
const grrocket = drawing(
  // flame, nozzle and fins
  path('M84 143H116C118 160 108 174 100 186C92 174 82 160 84 143Z', ORANGE),
  path('M92 143H108C109 156 104 166 100 174C96 166 91 156 92 143Z', '#FFD25A'),
  rect(82, 130, 36, 14, 3, NAVY),
  mirrored(polygon('68,100 38,140 38,166 72,146 72,130', PURPLE)),
  // body and nose cone
  path('M64 132C60 106 63 80 72 58Q82 34 100 16Q118 34 128 58C137 80 140 106 136 132Z', BLUE),
  path('M72 58Q82 34 100 16Q118 34 128 58Z', CORAL),
  // porthole
  circle(100, 94, 22, NAVY),
  circle(100, 94, 15, CREAM),
  circle(95, 89, 5, PALE_TEAL),
)

/**
 * Keys come from the constants' names and differ from those in graduationArt.
 */
export const graduationMoreArt: ArtSet = {
  grtie,
  grshelf,
  grpencase,
  grnotebook,
  grglobe,
  grmicroscope,
  grgown,
  grmedal,
  grhourglass,
  grstairs,
  gropendoor,
  grmap,
  grumbrella,
  grsprout,
  grbus,
  grbike,
  grballoon,
  grbadge,
  grclipboard,
  grrocket,
}
