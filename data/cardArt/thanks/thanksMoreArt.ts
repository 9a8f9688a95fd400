/*
 * Builds twenty more pictures at load time and exports them as one record keyed by constant name.
 * Shapes are listed from back to front, and many pictures depend on that: a lid, rim, band or knot
 * comes late because it covers the raw ends of what was painted before it. Repeated figures come
 * from two small local functions that return lists of shapes, which are passed to drawing next to
 * single shapes. Positions are absolute numbers, so parts that touch have to be moved together.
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
  polyline,
  rect,
  rotate,
  star,
  starD,
  tilted,
  twinkle,
} from '@/data/cardArt/shapes'

const WHITE = '#FFFFFF'
const CREAM = '#FFF6DC'
const CORAL = '#F0735A'
const DARK_CORAL = '#D9573F'
/**
 * The palette is local to this set. PINK has another value in thanksArt, so merging the two
 * palettes would recolour pictures.
 */
const PINK = '#F59BB0'
const GOLD = '#F2B33D'
const DARK_GOLD = '#E09A1F'
const PALE_GOLD = '#FFD76A'
const GREEN = '#1D9E75'
const LIGHT_GREEN = '#3DBE8F'
/** Shown as a bright mint, so that it stands out on the card. */
const PINE = '#085041'
const WOOD = '#B2703A'
const DARK_WOOD = '#8A5226'
const SKIN = '#F7C9A0'

/**
 * The ribbon runs from the top of the lid at y = 68 to the bottom of the box at 178, crossing
 * both. The darker ellipse in the bow has the same tilt as the loop around it and reads as its
 * opening; the knot comes last to cover the place where the loops meet.
 */
const thgiftbox = drawing(
  // box, lid and ribbon
  rect(34, 92, 132, 86, 8, CORAL),
  rect(26, 68, 148, 30, 8, DARK_CORAL),
  rect(89, 68, 22, 110, 0, CREAM),
  // bow
  mirrored(tilted(24, ellipse(75, 51, 24, 14, GOLD)), tilted(24, ellipse(78, 53, 12, 5, DARK_GOLD))),
  circle(100, 61, 10, DARK_GOLD),
  rect(44, 108, 10, 58, 5, WHITE, { opacity: 0.3 }),
)

/**
 * Four fingers of 21.5 fill the fist exactly from y = 92 to 178, and the corner radius of 10.75 is
 * half of that, which makes the tips fully round. The 6-high creases are centred on the joins: the
 * first runs from 110.5 to 116.5 around 113.5. Each one ends 8 short of the shorter of its two
 * fingers, for example 156 beside tips at 164 and 166.
 */
const ththumb = drawing(
  // thumb and fist
  path('M54 110C72 100 80 80 80 54A18 18 0 0 1 115 49C119 64 117 78 114 92H130V178H88Q70 178 54 170Z', GOLD),
  // fingers and the creases between them
  [164, 166, 162, 154].map((tip, i) => rect(96, 92 + 21.5 * i, tip - 96, 21.5, 10.75, GOLD)),
  [156, 154, 146].map((end, i) => rect(112, 110.5 + 21.5 * i, end - 112, 6, 3, DARK_GOLD)),
  rect(20, 102, 38, 78, 8, GREEN), // cuff
  twinkle(158, 52, 16, CORAL),
  circle(138, 32, 5, CORAL),
)

const thheartflower = drawing(
  // stem and leaves
  rect(96, 104, 8, 82, 4, GREEN),
  path('M98 178C68 180 48 162 44 132C74 132 94 150 98 178Z', GREEN),
  path('M103 170C106 144 126 126 158 126C154 156 132 172 103 170Z', LIGHT_GREEN),
  around(100, 76, 4, i => heart(100, 41, 28, i % 2 ? PINK : CORAL)),
  circle(100, 76, 16, GOLD),
  circle(96, 72, 4, PALE_GOLD),
)

/**
 * The order slides the card into the envelope: back first, then the tilted card, then the pocket,
 * whose V-shaped edge hides the card's lower part. The seal sits on the point of that V at
 * 100,144.
 */
const thcard = drawing(
  rect(24, 62, 152, 114, 9, PINE), // the envelope's back
  group(
    rotate(-5, 100, 80),
    rect(46, 26, 108, 124, 8, CREAM),
    path('M46 48V34A8 8 0 0 1 54 26H146A8 8 0 0 1 154 34V48Z', GOLD),
    heart(100, 88, 26, CORAL),
  ),
  // pocket and seal
  path('M24 92L100 144L176 92V167Q176 176 167 176H33Q24 176 24 167Z', GREEN),
  heart(100, 144, 12, GOLD),
)

/**
 * The divider has the colour of the box and runs 2 past the tray at both ends, from y = 50 to 154
 * against 52 to 152, so that no pale sliver is left there.
 */
const thlunch = drawing(
  // box, tray and divider
  rect(18, 40, 164, 124, 20, PINE),
  rect(30, 52, 140, 100, 12, PALE_GOLD),
  rect(98, 50, 6, 104, 0, PINE),
  // rice with a plum and seeds
  rect(37, 60, 55, 84, 14, WHITE),
  circle(65, 86, 9, CORAL),
  group(WOOD, circle(52, 114, 3), circle(76, 118, 3), circle(63, 131, 3)),
  // fried egg
  ellipse(137, 79, 26, 19, WHITE),
  circle(137, 79, 10, GOLD),
  // broccoli and tomatoes
  rect(132, 124, 10, 21, 3, LIGHT_GREEN),
  group(GREEN, circle(123, 120, 11), circle(137, 113, 12), circle(151, 120, 11)),
  group(CORAL, circle(118, 141, 7), circle(157, 141, 6)),
)

const thbread = drawing(
  // bun
  path('M14 150C14 116 36 98 64 98C92 98 114 116 114 150Q114 172 94 172H34Q14 172 14 150Z', WOOD),
  path('M20 144C22 118 40 103 64 103C88 103 106 118 108 144Q108 156 64 156Q20 156 20 144Z', GOLD),
  path('M40 119Q46 126 46 137M60 111Q68 122 67 136M81 115Q89 124 88 136', pen(CREAM, 7)),
  // milk carton
  rect(131, 40, 36, 12, 2, CREAM),
  polygon('122,78 131,50 167,50 176,78', CORAL),
  rect(122, 76, 54, 92, 2, CREAM),
  circle(149, 114, 17, GREEN),
  heart(149, 115.5, 11, CREAM),
  rect(122, 150, 54, 22, 4, CORAL),
)

/**
 * The handle is a complete ring, drawn as an outline. The cup is painted over it and covers most
 * of its left half, which leaves the part that sticks out beyond x = 152.
 */
const thtea = drawing(
  path('M62 32q-10 10 0 19t0 19M96 26q-10 10 0 20t0 20M130 32q-10 10 0 19t0 19', pen(GREEN, 9)), // steam
  // handle and cup
  circle(153, 124, 19, flatPen(CORAL, 12)),
  path('M38 94H152V124C152 156 128 172 95 172C62 172 38 156 38 124Z', CORAL),
  ellipse(95, 94, 57, 12, CREAM),
  ellipse(95, 95, 47, 8, WOOD),
  heart(95, 136, 17, CREAM),
  ellipse(95, 175, 74, 9, GOLD), // saucer
)

/**
 * Dough and icing have an outline in their own fill colour. A stroke lies half outside its path,
 * so a pen of 16 makes the dough 8 larger all round, and the pen of 8 makes the icing 4 larger.
 */
const thcookie = drawing(
  // dough and icing
  path(starD(100, 106, 76, 5, 0.55), pen('#D99A45', 16), '#D99A45'),
  path(starD(100, 106, 52, 5, 0.55), pen(PINK, 8), PINK),
  // sugar pearls
  circle(100, 106, 9, CREAM),
  around(100, 106, 5, circle(100, 70, 4.5, CREAM)),
)

/**
 * The ribbons cross and end at y = 96. The disc painted over them spans x = 70 to 130 at that
 * height, enough to hide the ends, which lie between 78 and 122. The shine follows a radius of 44,
 * midway between the inner disc at 38 and the rim at 50.
 */
const thmedal = drawing(
  // ribbon
  polygon('54,14 92,14 122,96 84,96', CORAL),
  polygon('108,14 146,14 116,96 78,96', GREEN),
  circle(100, 136, 50, GOLD),
  circle(100, 136, 38, PALE_GOLD),
  star(100, 137, 26, CORAL, { inner: 0.5 }),
  path('M61 116A44 44 0 0 1 86 94.4', pen(WHITE, 5), { opacity: 0.7 }),
)

/**
 * The pencil is drawn upright and turned as a group, so its parts can be lined up on straight
 * coordinates. The lead fits the wooden cone: at y = 154 the cone has narrowed from 26 to about 10
 * wide, from 146 to 156. The cream band comes last and covers the eraser's lower rounded corners.
 */
const thpencil = drawing(
  // notebook, with its spine, holes and label
  rect(24, 34, 104, 140, 10, GREEN),
  path('M48 34V174H34A10 10 0 0 1 24 164V44A10 10 0 0 1 34 34Z', PINE),
  [58, 88, 118, 148].map(y => circle(36, y, 6, CREAM)),
  rect(61, 62, 54, 46, 7, CREAM),
  heart(88, 86, 14, CORAL),
  // pencil, from the eraser down
  group(
    rotate(18, 150, 100),
    rect(138, 22, 26, 22, 6, PINK),
    polygon('138,135 164,135 151,166', SKIN),
    polygon('146,154 156,154 151,166', PINE),
    rect(138, 44, 26, 92, 0, GOLD),
    rect(153, 44, 11, 92, 0, DARK_GOLD),
    rect(138, 36, 26, 10, 0, CREAM),
  ),
)

const thplant = drawing(
  path('M99 88C66 92 46 72 42 42C76 40 98 58 99 88Z', GREEN),
  path('M101 78C102 44 128 26 162 28C158 62 136 82 101 78Z', LIGHT_GREEN),
  path('M100 110V92Q100 72 122 56M100 94Q94 76 76 66', pen(PINE, 7)), // stem
  // pot
  path('M50 116H150L139 172Q138 178 132 178H68Q62 178 61 172Z', CORAL),
  rect(42, 106, 116, 22, 7, DARK_CORAL),
  heart(100, 153, 14, CREAM),
)

/**
 * Everything is offset from x, the figure's middle. The body's arc peaks at y = 84, exactly where
 * the head of radius 22 around y = 62 ends, so the two touch. The hair is 46 wide against a head
 * of 44 and overlaps it by 1 at either side.
 */
const person = (x: number, clothes: string, skin: string) => [
  // legs and body
  path(`M${x - 10} 140v32M${x + 10} 140v32`, pen(WOOD, 15)),
  path(`M${x - 22} 150v-44a22 22 0 0 1 44 0v44Z`, clothes),
  // head, hair and face
  circle(x, 62, 22, skin),
  path(`M${x - 23} 64a23 26 0 1 1 46 0q-10 -3 -15 -13q-12 11 -31 13Z`, WOOD),
  [-7, 7].map(dx => circle(x + dx, 67, 2.6, '#5B3A22')),
  path(`M${x - 5} 74q5 5 10 0`, pen(DARK_CORAL, 2.5)),
]

/**
 * The arms are not part of person: they start 14 to either side of the middles at 56 and 144, so
 * moving a figure means moving its arms too. The circle for the hands is painted after the inner
 * arms to cover their ends.
 */
const thhands = drawing(
  person(56, CORAL, SKIN),
  person(144, GREEN, '#E8A978'),
  // arms and the joined hands
  line(42, 100, 26, 132, pen(CORAL, 13)),
  line(158, 100, 174, 132, pen(GREEN, 13)),
  line(70, 104, 98, 130, pen(CORAL, 13)),
  line(130, 104, 102, 130, pen(GREEN, 13)),
  circle(100, 131, 11, SKIN),
  heart(100, 36, 16, GOLD),
)

/**
 * The letter is painted after the slot and starts at y = 63, the slot's middle, so the dark upper
 * half stays visible above it and the paper seems to come out of the opening.
 */
const thmailbox = drawing(
  // post and foot
  rect(87, 120, 18, 58, 0, WOOD),
  rect(58, 174, 76, 10, 5, PINE),
  // flag
  rect(152, 32, 28, 22, 3, GOLD),
  rect(148, 30, 7, 84, 3, PINE),
  // box, band and slot
  path('M42 126V70C42 40 64 24 96 24C128 24 150 40 150 70V126Z', CORAL),
  rect(40, 118, 112, 14, 4, DARK_CORAL),
  rect(60, 58, 72, 10, 5, PINE),
  // a letter, halfway in
  path('M68 63H124V98Q124 102 120 102H72Q68 102 68 98Z', CREAM),
  polyline('71,67 96,85 121,67', pen(GOLD, 3)),
  heart(96, 86, 9, CORAL),
)

/**
 * The fruit is painted from right to left, each overlapping the one before. The basket follows,
 * and its rim reaches down to y = 118, below the lowest fruit at 116, so the round undersides
 * never show.
 */
const thfruit = drawing(
  // an apple, an orange and a lime
  rect(60, 42, 6, 18, 3, WOOD),
  circle(153, 88, 22, GREEN),
  circle(116, 78, 30, GOLD),
  circle(62, 84, 32, CORAL),
  group([WHITE, { opacity: 0.6 }], circle(50, 72, 6), circle(107, 66, 6)),
  path('M117 50C120 34 136 28 151 35C146 50 132 56 117 50Z', LIGHT_GREEN),
  // basket
  path('M24 112H176L160 171Q158 178 151 178H49Q42 178 40 171Z', WOOD),
  rect(36, 131, 128, 7, 3.5, DARK_WOOD),
  rect(42, 153, 116, 7, 3.5, DARK_WOOD),
  rect(16, 100, 168, 18, 9, DARK_WOOD),
)

const thcake = drawing(
  ellipse(100, 173, 82, 11, GREEN), // plate
  // sponge and filling
  rect(30, 90, 140, 82, 9, GOLD),
  rect(30, 128, 140, 14, 0, CREAM),
  // frosting and its drips
  path('M30 100V86Q30 72 44 72H156Q170 72 170 86V100Z', PINK),
  group(PINK, circle(56, 101, 10), circle(100, 103, 11), circle(144, 101, 10)),
  // cherry
  line(100, 52, 108, 36, pen(PINE, 5)),
  circle(99, 62, 14, DARK_CORAL),
  circle(94, 57, 4, WHITE, { opacity: 0.8 }),
)

/**
 * The knot's tip starts 4 above the bottom of the balloon and is covered by the ellipse painted
 * after it, so no gap opens between them. With y = 78 and ry = 42 the knot runs from 116 to 128.
 */
const balloon = (x: number, y: number, rx: number, ry: number, rubber: string, knot: string) => [
  path(`M${x} ${y + ry - 4}l7 12h-14Z`, knot),
  ellipse(x, y, rx, ry, rubber),
]

/**
 * Strings go first and start inside the knots, which hide their upper ends; they meet at 100,182.
 * Moving a balloon means moving the start of its string.
 */
const thballoons = drawing(
  path('M60 124Q68 156 100 182M112 108Q102 146 100 182M148 144Q132 166 100 182', pen(PINE, 4)),
  balloon(60, 78, 34, 42, CORAL, DARK_CORAL),
  balloon(112, 60, 34, 42, GOLD, DARK_GOLD),
  balloon(148, 104, 28, 34, GREEN, PINE),
  group([WHITE, { opacity: 0.5 }], tilted(20, ellipse(46, 64, 7, 12)), tilted(20, ellipse(99, 46, 7, 12))),
)

/**
 * The darker honey repeats the jar's lower outline exactly, so both paths must change together.
 * The running honey starts at y = 72, under the lid that ends at 74.
 */
const thhoney = drawing(
  // jar, darker below
  path('M54 70H146V82C156 92 164 106 164 126V152Q164 178 138 178H62Q36 178 36 152V126C36 106 44 92 54 82Z', GOLD),
  path('M36 140H164V152Q164 178 138 178H62Q36 178 36 152Z', DARK_GOLD),
  // honey running from under the lid
  path(
    'M54 72H146V82H140V92a6 6 0 0 1 -12 0V86a5 5 0 0 0 -10 0a6 6 0 0 1 -12 0V82H84V90a6 6 0 0 1 -12 0V82H54Z',
    DARK_GOLD,
  ),
  rect(46, 46, 108, 28, 9, WOOD),
  rect(46, 57, 108, 7, 0, DARK_WOOD),
  // label and shine
  rect(62, 106, 76, 50, 12, CREAM),
  heart(100, 132, 17, CORAL),
  tilted(10, rect(45, 102, 9, 32, 4.5, WHITE, { opacity: 0.35 })),
)

const thapple = drawing(
  tilted(10, rect(95, 26, 10, 42, 5, WOOD)),
  path(
    'M100 62C130 40 168 56 168 104C168 142 144 178 120 176Q108 175 100 171Q92 175 80 176C56 178 32 142 32 104C32 56 70 40 100 62Z',
    CORAL,
  ),
  // shade and shine
  path('M140 68C168 86 162 134 130 160C148 128 152 96 140 68Z', DARK_CORAL),
  path('M60 80Q44 102 55 130', pen(WHITE, 8), { opacity: 0.45 }),
  path('M108 46C114 24 138 16 162 26C154 46 130 54 108 46Z', GREEN),
)

/**
 * The bell is centred on the cone's wide end, and its height of 116 equals that edge, from y = 38
 * to 154, so it closes the cone without a step.
 */
const thmegaphone = drawing(
  tilted(14, rect(48, 116, 22, 52, 7, PINE)), // handle
  // cone and band
  polygon('40,86 130,38 130,154 40,106', CORAL),
  polygon('40,82 62,73 62,119 40,110', GOLD),
  // bell and mouthpiece
  ellipse(130, 96, 14, 58, DARK_CORAL),
  ellipse(132, 96, 8, 48, CREAM),
  rect(22, 77, 22, 38, 8, DARK_GOLD),
  path('M156 70Q172 96 156 122M170 52Q198 96 170 140', pen(GREEN, 8)), // sound
)

const thcrown = drawing(
  polygon('26,156 26,74 66,108 100,56 134,108 174,74 174,156', GOLD),
  polygon('66,156 70,114 100,70 130,114 134,156', PALE_GOLD),
  // band, balls and jewels
  rect(24, 140, 152, 30, 8, CORAL),
  circle(100, 50, 12, CORAL),
  circle(100, 155, 9, CREAM),
  mirrored(circle(27, 69, 11, CORAL), circle(60, 155, 7, GREEN)),
)

/**
 * Keys come from the constant names through shorthand, so renaming a constant also changes the key
 * by which its picture is found.
 */
export const thanksMoreArt: ArtSet = {
  thgiftbox,
  ththumb,
  thheartflower,
  thcard,
  thlunch,
  thbread,
  thtea,
  thcookie,
  thmedal,
  thpencil,
  thplant,
  thhands,
  thmailbox,
  thfruit,
  thcake,
  thballoons,
  thhoney,
  thapple,
  thmegaphone,
  thcrown,
}
