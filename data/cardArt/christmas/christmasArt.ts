/*
 * Builds ten Christmas pictures from layered shape calls and exports them keyed by constant name.
 * Outlines needed more than once are kept as path strings: antler, twig and cane are stroked twice
 * with different pens, and one leaf is repeated round the wreath. A function draws the bow shared
 * by the gift and the wreath. These parts are constants read while the module loads, so they have
 * to stand above the pictures that use them.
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
  pt,
  rect,
  rotate,
  star,
  tilted,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

const WHITE = '#fff'
const CREAM = '#FFF1DC'
const INK = '#2A1A14'
/** Dark enough to show on the red card. */
const CRIMSON = '#A50A0A'
const BROWN = '#7A4A2B'
const GOLD = '#FFC83D'
const DARK_GOLD = '#E6A800'
/**
 * The tree stacks these three greens from dark at the bottom to light at the top, which keeps
 * overlapping tiers apart.
 */
const DARK_GREEN = '#1F6F3E'
const GREEN = '#2F8A4F'
const LIGHT_GREEN = '#3FA062'

/** Two white loops on a cream knot. */
const bow = (x: number, y: number, scale: number) =>
  group(
    place(x, y, 0, scale),
    path('M0 0C-8 -22 -30 -34 -41 -22C-50 -10 -38 6 0 2ZM-9 -4C-26 -4 -35 -10 -32 -16C-28 -21 -17 -15 -9 -4Z', WHITE, {
      fillRule: 'evenodd',
    }),
    path('M0 0C8 -22 30 -34 41 -22C50 -10 38 6 0 2ZM9 -4C26 -4 35 -10 32 -16C28 -21 17 -15 9 -4Z', WHITE, {
      fillRule: 'evenodd',
    }),
    circle(0, -2, 9, CREAM),
  )

/**
 * The order does the fitting: the face covers the top of the beard, and the fur brim at 68 to 92
 * covers both the face's top edge at 80 and the hat's lower edge at 76. Each moustache half runs
 * to x = 101, one unit past the middle, so the mirrored halves overlap and leave no seam.
 */
const santa = drawing(
  mirrored(circle(54, 104, 10, '#F3C4B4')), // ears
  // beard
  path(
    'M54 104C40 116 38 138 50 148C48 164 62 176 76 174C82 190 118 190 124 174C138 176 152 164 150 148C162 138 160 116 146 104Z',
    WHITE,
  ),
  // face
  path('M58 80H142V108C142 126 124 133 100 133C76 133 58 126 58 108Z', '#FFD9B8'),
  mirrored(circle(71, 115, 9, '#F3C4B4'), circle(83, 104, 4.5, INK)),
  // mouth, moustache and nose
  path('M90 140Q100 158 110 140Z', CRIMSON),
  mirrored(path('M101 122C88 116 78 130 60 127C64 146 92 148 101 134Z', WHITE)),
  ellipse(100, 118, 10, 8.5, '#F2A9A9'),
  // hat
  path('M54 76C56 40 78 16 110 16C140 16 160 34 168 62L156 66C152 56 146 50 138 48C143 56 146 66 146 76Z', CRIMSON),
  rect(44, 68, 112, 24, 12, WHITE),
  circle(167, 66, 12, WHITE),
)

/**
 * The left antler: a beam and two tines, each tine starting on the beam. The right one comes from
 * mirroring.
 */
const ANTLER = 'M82 76C70 62 62 44 64 20M72 60C58 60 44 52 38 38M65 42C74 38 80 32 82 24'

/**
 * Stroking the antler 14 wide and then 8 wide leaves a light border of 3 on either side. The eyes
 * are mirrored but their glints are not: eyes at 79 and 121 have glints at 77 and 119, both to the
 * left, as if lit from one side. Mirroring would put the second at 123.
 */
const rudolph = drawing(
  // antlers and ears
  mirrored(
    path(ANTLER, pen('#E9BE8B', 14)), // brown alone is lost on the red card
    path(ANTLER, pen(BROWN, 8)),
    tilted(20, ellipse(48, 90, 22, 12, '#E3B07C')),
    tilted(20, ellipse(48, 90, 13, 5.5, BROWN, { opacity: 0.45 })),
  ),
  // head and muzzle
  path(
    'M100 64C130 64 146 86 146 112C146 124 150 132 150 144C150 170 126 182 100 182C74 182 50 170 50 144C50 132 54 124 54 112C54 86 70 64 100 64Z',
    '#E3B07C',
  ),
  ellipse(100, 149, 43, 31, '#E9BE8B'),
  // eyes
  mirrored(circle(79, 110, 6.5, INK)),
  circle(77, 108, 2, WHITE),
  circle(119, 108, 2, WHITE),
  // smile and nose
  path('M86 164Q100 174 114 164', pen(INK, 3.5)),
  circle(100, 139, 18, '#E8212B'),
  tilted(-35, ellipse(93, 132, 6, 4, WHITE, { opacity: 0.85 })),
)

/**
 * Each tier's base must be painted before the tier above, whose lower edge hides its tip. The
 * trunk comes first, so the bottom tier, which dips to 169, covers its top.
 */
const tree = drawing(
  rect(88, 158, 24, 28, 4, BROWN),
  // tiers, from the bottom
  path('M100 84L166 154Q170 161 161 163Q100 175 39 163Q30 161 34 154Z', DARK_GREEN),
  path('M100 56L151 116Q155 123 146 125Q100 135 54 125Q45 123 49 116Z', GREEN),
  path('M100 32L135 80Q139 87 131 88Q100 95 69 88Q61 87 65 80Z', LIGHT_GREEN),
  star(100, 35, 22, GOLD),
  // baubles
  group(WHITE, circle(89, 74, 5), circle(126, 112, 5.5), circle(68, 148, 6)),
  group(GOLD, circle(76, 111, 5.5), circle(134, 149, 6)),
  group('#FFB4B4', circle(113, 78, 5), circle(101, 113, 5.5), circle(101, 152, 6)),
)

/**
 * The ribbon runs from the lid's top at 70 to the box's base at 176. The bow goes last so that its
 * knot covers the ribbon's upper end. The even-odd rule leaves its loops open, letting the
 * background through.
 */
const gift = drawing(
  // box and lid
  rect(42, 92, 116, 84, 8, GREEN),
  rect(32, 70, 136, 30, 8, LIGHT_GREEN),
  group([WHITE, { opacity: 0.35 }], circle(66, 126, 7), circle(134, 152, 7)),
  // ribbon
  rect(90, 70, 20, 106, 0, WHITE),
  bow(100, 66, 1.15),
)

/**
 * The twigs fork at 43,114, a point on the arm's own line, so moving the arm means moving the
 * fork.
 */
const TWIG = 'M64 128L26 103M43 114L40 94M43 114L23 120'

/**
 * White at 10 under brown at 5.5 leaves a frosted edge of 2.25 on each side. The arms start inside
 * the lower ball, which is painted later and hides their ends. The hat turns about 100,79, the
 * centre of the head, so it stays seated at other angles.
 */
const snowman = drawing(
  mirrored(path(TWIG, pen(WHITE, 10)), path(TWIG, pen(BROWN, 5.5))), // frosted arms
  circle(100, 144, 44, WHITE),
  circle(100, 79, 32, WHITE),
  // hat
  group(
    rotate(-8, 100, 79),
    rect(78, 14, 44, 40, 5, '#2B2B33'),
    rect(78, 38, 44, 10, 0, CRIMSON),
    rect(64, 47, 72, 10, 5, '#2B2B33'),
  ),
  // eyes and buttons
  group(
    '#2B2B33',
    circle(88, 76, 4),
    circle(111, 74, 4),
    circle(98, 138, 4.5),
    circle(98, 154, 4.5),
    circle(98, 170, 4.5),
  ),
  path('M100 82L123 88L100 93Q94 87.5 100 82Z', '#FF8A1F'), // nose
  // scarf
  path('M75 105Q100 119 125 105', pen(GREEN, 14)),
  tilted(-12, rect(114, 108, 15, 38, 4, GREEN)),
)

/**
 * The toe repeats the foot's part of the stocking's outline, so both paths must be edited
 * together. The cuff, 22 to 56, covers the leg's top edge at 50.
 */
const stocking = group(
  rotate(6),
  path(
    'M80 50H148V132C148 150 138 160 122 167L84 183C64 190 46 180 42 165C39 152 46 141 58 135L72 128Q80 123 80 112Z',
    GREEN,
  ),
  // toe
  path('M58 135C76 140 88 162 84 183C64 190 46 180 42 165C39 152 46 141 58 135Z', DARK_GREEN),
  circle(61, 163, 6, WHITE),
  // stripe, cuff and trimmings
  rect(80, 68, 68, 9, 0, WHITE),
  rect(72, 22, 84, 34, 11, WHITE),
  star(114, 108, 20, GOLD),
  circle(108, 149, 5.5, GOLD),
)

/**
 * The clapper spans 150 to 182 and is painted before the rim, so its upper part disappears behind
 * the rim's edge at 160. The two berries cover the point 100,52 where the leaves meet.
 */
const bell = drawing(
  // knob and clapper
  circle(100, 32, 11, DARK_GOLD),
  circle(100, 166, 16, DARK_GOLD),
  // body, rim and shine
  path('M100 38C130 38 142 62 143 92C144 118 150 132 162 146H38C50 132 56 118 57 92C58 62 70 38 100 38Z', GOLD),
  rect(30, 142, 140, 18, 9, DARK_GOLD),
  path('M74 84C73 102 71 114 65 126', pen(WHITE, 6), { opacity: 0.7 }),
  // sprig
  path('M100 52C86 32 64 32 48 44C60 64 84 68 100 52Z', GREEN),
  path('M100 52C114 32 136 32 152 44C140 64 116 68 100 52Z', DARK_GREEN),
  mirrored(circle(93, 53, 7.5, WHITE)),
)

/**
 * The hook is a half circle, as 128 and 64 are twice the radius of 32 apart.
 */
const CANE = 'M128 172V66A32 32 0 0 0 64 66V78'

/**
 * A solid white stroke lies under a dashed crimson one of equal width, so the gaps of 15 show as
 * white stripes. The offset of 8 starts the pattern partway through a dash, making the first red
 * stripe 7 long. Discs of radius 13, half the stroke's width, round off both ends.
 */
const candy = group(
  rotate(-14),
  circle(128, 172, 13, WHITE),
  circle(64, 78, 13, WHITE),
  path(CANE, flatPen(WHITE, 26)),
  path(CANE, flatPen(CRIMSON, 26), { strokeDasharray: '15 15', strokeDashoffset: 8 }),
)

/**
 * Centred on 0,0, so that scaling and turning leave its middle in place.
 */
const LEAF = 'M-31 0Q0 -22 31 0Q0 22 -31 0Z'

/**
 * Leaves alternate by odd and even index, which needs an even count: with 13, two dark ones would
 * end up side by side. The berries are 62 degrees apart except for a gap of 112 around 180, which
 * leaves room for the bow. The tails come before the bow so that its knot hides their join.
 */
const wreath = drawing(
  circle(100, 96, 56, flatPen(GREEN, 36)),
  // leaves, small and dark or large and light by turns
  around(100, 96, 14, i => path(LEAF, i % 2 ? LIGHT_GREEN : DARK_GREEN, place(100, 40, -48, i % 2 ? 1 : 0.85))),
  [0, 62, 124, 236, 298].map(angle => circle(...pt(100, 96, 56, angle), 7, '#FF4D4D')),
  mirrored(path('M98 152L72 180L85 180L90 191L102 156Z', WHITE)), // the bow's tails
  bow(100, 156, 0.85),
)

const DOUGH = '#C98B52'

/**
 * Limbs are thick strokes in the body's own colour, so the overlaps vanish. The buttons fall at y
 * = 108, 122 and 136; a fourth at 150 would miss the body, which ends at 146.
 */
const gingerbread = drawing(
  // limbs, body and head
  mirrored(line(88, 98, 44, 108, pen(DOUGH, 30)), line(88, 130, 70, 168, pen(DOUGH, 34))),
  rect(72, 78, 56, 68, 16, DOUGH),
  circle(100, 51, 35, DOUGH),
  // face
  mirrored(circle(88, 46, 4.5, INK), circle(78, 58, 6, '#E8A07A')),
  path('M89 60Q100 71 111 60', pen(WHITE, 4)),
  // icing and buttons
  mirrored(group(pen(WHITE, 3.5), path('M49 95q6 3 2 8t2 8t1 7'), path('M61 154q6 -3 8 3t8 3t8 4'))),
  times(3, i => circle(100, 108 + 14 * i, 4.5, WHITE)),
  // bow tie
  mirrored(path('M100 89L84 80Q80 89 84 98Z', CRIMSON)),
  circle(100, 89, 5, CRIMSON),
)

export const christmasArt: ArtSet = { santa, rudolph, tree, gift, snowman, stocking, bell, candy, wreath, gingerbread }
