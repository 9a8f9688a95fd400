/*
 * Builds ten pictures from SVG-style shape calls and gathers them in one record. Coordinates are
 * set by hand on a canvas about 200 units square, with x = 100 as the middle and y growing
 * downwards. Shapes are painted in the order given, so whatever lies behind comes first and later
 * shapes hide raw ends and seams. The pictures are made once, as the module loads, and share
 * nothing but the colour constants.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  circle,
  drawing,
  ellipse,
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
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

/**
 * Local to this module: GREEN, ORANGE, CREAM and PINK name other shades in the neighbouring sets,
 * so a shape copied across changes colour.
 */
const GREEN = '#6BBF3A'
const LIGHT_GREEN = '#BFE59C'
const DARK_GREEN = '#2F7A1F'
const GOLD = '#FFC83D'
const DARK_GOLD = '#E3A400'
const ORANGE = '#FF9A4D'
const RED = '#E0505A'
const BLUE = '#5B9BF0'
const BROWN = '#8A5A3C'
const WHITE = '#FFFFFF'
const CREAM = '#FFF6E6'
const GREY = '#9AA3B2'
const PINK = '#F58AA5'

/**
 * The shading repeats the flag's top curve, then cuts back at 170.2,48. That point lies on the
 * notch edge from 176,38 to 158,69: 10 of 31 units down gives 18 * 10 / 31 = 5.8 units in. Move
 * the notch and this point must follow.
 */
const cheerflag = drawing(
  // grass, pole and knob
  ellipse(88, 176, 48, 8, LIGHT_GREEN),
  rect(60, 26, 8, 150, 4, BROWN),
  circle(64, 24, 8, GOLD),
  // flag, shaded along its top
  path('M68 36C104 24 136 50 176 38L158 69L176 96C136 108 104 84 68 96Z', GREEN),
  path('M68 36C104 24 136 50 176 38L170.2 48C134 57 104 36 68 50Z', DARK_GREEN, { opacity: 0.35 }),
  star(112, 70, 13, WHITE),
  star(160, 130, 9, GOLD),
  star(34, 96, 8, ORANGE),
)

/**
 * The sheet sits between the envelope's back and its pocket, so the order matters. The pocket's V
 * hides the sheet below about y = 101 at its sides but leaves it open to 134 in the middle, which
 * keeps the green line at 105 in view.
 */
const acceptletter = drawing(
  // envelope and its inside
  rect(30, 78, 140, 90, 10, CREAM),
  path('M30 88Q30 78 40 78H160Q170 78 170 88L100 134Z', '#F6E6C4'),
  // sheet with a tick badge
  group(
    rotate(-4, 100, 80),
    rect(50, 34, 100, 102, 8, WHITE),
    circle(100, 72, 22, GREEN),
    path('M89 72L97 81L112 64', pen(WHITE, 7)),
    line(74, 105, 126, 105, pen(LIGHT_GREEN, 5)),
  ),
  // the pocket that holds the sheet, and its folds
  path('M30 88L100 134L170 88V158Q170 168 160 168H40Q30 168 30 158Z', CREAM),
  path('M32 89L100 134L168 89M37 160L82 123M163 160L118 123', pen('#E9CFA0', 4)),
  star(34, 44, 9, GOLD),
  star(166, 40, 8, ORANGE),
)

/**
 * Handle ends at x = 62 and 70 fall inside the cup's outline, and the stem starts at 116, above
 * the cup's lowest point at 124. Painting the cup after them hides all these joins.
 */
const goldcup = drawing(
  // handles and stem
  mirrored(path('M62 56H48Q40 56 40 66C40 84 52 96 70 98', pen(DARK_GOLD, 8))),
  rect(92, 116, 16, 32, 0, DARK_GOLD),
  // cup and shine
  path('M60 44H140V66C140 100 124 118 100 124C76 118 60 100 60 66Z', GOLD),
  path('M71 56C70 80 74 96 86 107', pen(WHITE, 6), { opacity: 0.55 }),
  // plinth and foot plate
  polygon('70,146 130,146 136,172 64,172', BROWN),
  rect(60, 166, 80, 14, 5, DARK_GOLD),
  star(100, 78, 15, WHITE),
  star(36, 36, 8, ORANGE),
  star(168, 36, 9, GREEN),
)

/**
 * The discs go from large to small, since each covers the middle of the one before. Radii 42 and
 * 36 leave a dark ring 6 wide inside a gold rim of 12. The shine is an arc of radius 48, halfway
 * across that rim.
 */
const goldmedal = drawing(
  // straps
  polygon('56,24 80,24 112,76 88,76', RED),
  polygon('120,24 144,24 112,76 88,76', BLUE),
  // medal, its darker band and its star
  circle(100, 122, 54, GOLD),
  circle(100, 122, 42, DARK_GOLD),
  circle(100, 122, 42, BROWN, { opacity: 0.35 }),
  circle(100, 122, 36, GOLD),
  star(100, 123, 26, WHITE),
  path('M57 101A48 48 0 0 1 90 75', pen(WHITE, 5), { opacity: 0.6 }),
  star(168, 64, 9, ORANGE),
  star(34, 60, 7, GREEN),
)

/**
 * The red nose reuses the body's upper curve and closes at y = 70, where the body is 69 to 131
 * wide; reshape both together. The flame starts at 136, two units under the body's lower edge, so
 * no gap shows.
 */
const rocket = drawing(
  mirrored(path('M72 100C54 110 44 126 42 146L74 134Z', RED)), // fins
  // flame
  path('M84 136H116C118 152 110 166 100 176C90 166 82 152 84 136Z', ORANGE),
  path('M92 136H108C109 148 106 158 100 165C94 158 91 148 92 136Z', GOLD),
  // body, nose cone and window
  path('M100 20C116 33 127 50 131 70C135 90 134 116 130 138H70C66 116 65 90 69 70C73 50 84 33 100 20Z', WHITE),
  path('M100 20C116 33 127 50 131 70H69C73 50 84 33 100 20Z', RED),
  circle(100, 96, 17, BLUE),
  circle(100, 96, 10, '#CFE8FF'),
  star(40, 50, 8, GOLD),
  star(164, 44, 9, GREEN),
  star(158, 98, 6, ORANGE),
  // smoke
  group(WHITE, ellipse(46, 176, 26, 10), circle(50, 168, 11), ellipse(154, 178, 26, 10), circle(150, 170, 11)),
)

/**
 * The snow's outer corners lie on the mountain's slopes: 24 units right of the peak the edge has
 * dropped 24 * 64 / 44 = 35, from 54 to 89. Moving the peak means working out 112,89 and 66,89
 * again.
 */
const summit = drawing(
  circle(158, 46, 18, GOLD), // sun
  // mountain, snow and shaded face
  polygon('14,172 88,54 132,118 148,96 190,172', GREEN),
  polygon('88,54 112,89 101,84 90,96 79,84 66,89', WHITE),
  polygon('88,54 60,172 14,172', DARK_GREEN, { opacity: 0.25 }),
  // flag
  rect(86, 26, 4, 32, 2, BROWN),
  polygon('90,26 116,35 90,44', RED),
  star(40, 50, 8, GOLD),
  group(WHITE, ellipse(38, 110, 22, 9), ellipse(56, 116, 16, 7)), // cloud
)

/**
 * Each step is 38 wide and 28 high, and the loop must match the outline: i = 3 gives x = 138 and y
 * = 64, the top step. The arrow's dashes repeat every 15 units, so its 106 units carry eight dots.
 */
const stairsup = drawing(
  // steps and their treads
  path('M24 176V148H62V120H100V92H138V64H176V176Z', GREEN),
  times(4, i => [
    rect(24 + 38 * i, 148 - 28 * i, 38, 9, 0, DARK_GREEN, { opacity: 0.35 }),
    line(23 + 38 * i, 148 - 28 * i, 59 + 38 * i, 148 - 28 * i, pen(LIGHT_GREEN, 7)),
  ]),
  // dotted arrow
  path('M32 122L112 52', pen(ORANGE, 7), { strokeDasharray: '1 14' }),
  path('M101 44L123 42L118 64', pen(ORANGE, 8)),
  star(156, 38, 14, GOLD),
  star(46, 68, 8, GOLD),
)

/**
 * The top ray stays outside the mirrored pair because it already stands on the middle line. The
 * glass is a half circle, as its ends at 46 and 154 are twice the radius of 54 apart.
 */
const bulb = drawing(
  // rays
  group(pen(GOLD, 7), line(100, 14, 100, 26), mirrored(line(44, 35, 54, 45), line(21, 88, 35, 89))),
  // glass, shine and filament
  path('M70 150C70 128 46 120 46 90A54 54 0 0 1 154 90C154 120 130 128 130 150Z', GOLD),
  path('M60 74Q68 54 88 48', pen(WHITE, 6), { opacity: 0.6 }),
  circle(100, 98, 30, WHITE, { opacity: 0.85 }),
  path('M92 148L84 90L100 104L116 90L108 148', pen(ORANGE, 5)),
  // screw base
  rect(72, 150, 56, 12, 4, GREY),
  rect(76, 163, 48, 12, 4, '#2B5BA8'),
  rect(86, 176, 28, 8, 4, GREY),
)

/**
 * Rows start at y = 64, 98 and 132, and their lines shorten by 10 each time. The last box ends at
 * 154 on paper that ends at 170, so a fourth row, reaching 188, would run off it.
 */
const checklist = drawing(
  // board, paper and clip
  rect(40, 28, 120, 152, 12, BROWN),
  rect(50, 42, 100, 128, 6, WHITE),
  rect(76, 20, 48, 24, 8, GREY),
  circle(100, 32, 6, WHITE),
  // ticked items
  times(3, i =>
    group(
      place(60, 64 + 34 * i),
      rect(0, 0, 22, 22, 6, GREEN),
      path('M4.5 11L9.5 16L17.5 6', pen(WHITE, 4)),
      line(32, 11, 78 - 10 * i, 11, pen(LIGHT_GREEN, 6)),
    ),
  ),
  star(166, 40, 10, GOLD),
  heart(34, 150, 11, PINK),
)

/**
 * The pencil is laid out flat along y = 118 and turned as a whole, which keeps its parts aligned.
 * The lead's corners sit on the wood's edges: 20 of 32 units along, 104 + 14 * 20 / 32 = 112.75.
 */
const pencilstar = drawing(
  // the star being drawn
  star(140, 64, 44, GOLD, { inner: 0.5 }),
  star(140, 64, 26, WHITE, { inner: 0.5 }),
  // pencil: eraser, body, band, wood and lead
  group(
    [place(-12, 8), rotate(-42, 100, 118)],
    rect(22, 104, 20, 28, 5, PINK),
    rect(42, 104, 102, 28, 0, GREEN),
    rect(42, 104, 102, 8, 0, LIGHT_GREEN),
    rect(37, 104, 7, 28, 0, GREY),
    polygon('144,104 176,118 144,132', CREAM),
    polygon('164,112.75 176,118 164,123.25', '#2A1A14'),
  ),
  star(40, 44, 8, ORANGE),
  star(164, 150, 9, GREEN),
  heart(36, 112, 11, PINK),
)

/**
 * Shorthand properties make each constant's name its key, so renaming a constant also renames the
 * entry that callers look up.
 */
export const cheerArt: ArtSet = {
  cheerflag,
  acceptletter,
  goldcup,
  goldmedal,
  rocket,
  summit,
  stairsup,
  bulb,
  checklist,
  pencilstar,
}
