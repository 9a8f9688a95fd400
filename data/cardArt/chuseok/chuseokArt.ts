/*
 * Builds a set of Chuseok pictures from layered shapes, on the same kind of 200-unit square with x
 * 100 as the usual axis. Each constant is drawn once when the module loads, back to front, and the
 * record at the end exposes them all under their constant names. Parts that repeat within a
 * picture come from small helpers that draw around their own origin and are then placed and
 * turned, or from lists of positions that are mapped to shapes. Small gold stars and pink hearts
 * recur as filler in the corners.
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
  rect,
  star,
  tilted,
} from '@/data/cardArt/shapes'

const WHITE = '#FFFFFF'
const GOLD = '#F2B01E'
const MOON = '#FFE08A'
const YELLOW = '#F4C54A'
const AMBER = '#E08A2B'
const PINK = '#F2A0B8'
const GREEN = '#6BA85A'
const DARK_GREEN = '#3F7A3A'
const BROWN = '#8A5A3C'
const DARK_BROWN = '#5A3219'
const PURPLE = '#7A4FA8'
const LIGHT_PURPLE = '#A57CD0'

const shine = (d: string, opacity: number) => path(d, pen(WHITE, 6), { opacity })

/**
 * The halo has radius 72 and the disc 58, which leaves a faint ring 14 units wide. The clouds come
 * after the moon because they pass in front of its lower edge, which reaches y 154.
 */
const fullmoon = drawing(
  circle(100, 96, 72, MOON, { opacity: 0.35 }),
  circle(100, 96, 58, MOON),
  // craters
  circle(122, 110, 14, YELLOW, { opacity: 0.55 }),
  group([YELLOW, { opacity: 0.5 }], circle(82, 84, 11), circle(92, 126, 7), circle(122, 70, 6)),
  shine('M55 84Q61 60 84 52', 0.55),
  // clouds
  group(
    [WHITE, { opacity: 0.9 }],
    path('M30 174a11 11 0 0 1 1 -22a17 17 0 0 1 31 -6a13 13 0 0 1 20 9a9.5 9.5 0 0 1 4 19Z'),
    path('M134 168a9 9 0 0 1 0 -18a15 15 0 0 1 28 -4a10 10 0 0 1 13 4a9 9 0 0 1 2 18Z'),
  ),
  star(26, 34, 8, GOLD),
  star(174, 32, 9, GOLD),
)

/** A half moon, pinched shut along its back. */
const riceCake = (x: number, y: number, degrees: number, color: string) =>
  group(
    place(x, y, degrees),
    path('M-39 3C-34 -40 34 -40 39 3C40 20 -40 20 -39 3Z', color),
    path('M-30 5C-20 -19 20 -19 30 5', pen(GREEN, 3), { opacity: 0.35 }),
    path('M-24 -13Q-16 -22 -4 -23', pen(WHITE, 4), { opacity: 0.8 }),
  )

/**
 * The top edge of the bed uses T commands, which mirror the previous control point: 122 becomes
 * 134, then 122, then 134, so the edge rises and dips in turn. The rear cake is drawn before the
 * two in front, which sit 39 units either side of the middle and so just meet at x 100.
 */
const songpyeon = drawing(
  ellipse(100, 156, 78, 14, GREEN, { opacity: 0.4 }),
  // bed of pine needles
  path('M26 136Q44 122 63 128T100 128T137 128T174 136C166 168 34 168 26 136Z', GREEN),
  mirrored(path('M96 152L44 144M96 152L56 153M96 152L66 140', pen(DARK_GREEN, 3), { opacity: 0.6 })),
  mirrored(path('M40 138L14 122M40 140L10 134M40 142L14 147', pen(GREEN, 3))),
  riceCake(100, 82, 0, '#D9EBC8'),
  riceCake(61, 121, -8, WHITE),
  riceCake(139, 121, 8, '#F6D3E0'),
  star(32, 46, 8, GOLD),
  star(168, 46, 8, YELLOW),
)

/**
 * Each sepal is drawn from x 102 rather than 100, so it crosses the axis by two units and overlaps
 * its mirror image instead of leaving a seam. The stem follows, to stand on top of them.
 */
const persimmon = drawing(
  path(
    'M100 58C140 52 163 76 163 110C163 146 136 168 108 164Q100 162 92 164C64 168 37 146 37 110C37 76 60 52 100 58Z',
    '#F07C2A',
  ),
  path('M136 148Q151 134 151 112', pen('#C9582B', 4), { opacity: 0.5 }),
  shine('M51 112Q50 92 62 82', 0.5),
  // four sepals and the stem
  mirrored(
    path('M102 58C90 44 72 46 60 58C72 68 88 68 102 62Z', DARK_GREEN),
    path('M102 58C86 58 76 68 78 84C94 82 102 74 102 58Z', DARK_GREEN),
  ),
  path('M100 58Q99 44 106 34', pen(BROWN, 6)),
  star(30, 40, 8, GOLD),
  star(170, 40, 8, GOLD),
  heart(170, 168, 11, PINK),
)

/**
 * The stem starts at y 58 and the fruit's top is at 54, so the body has to be drawn after the stem
 * to hide its lower end.
 */
const pear = drawing(
  path('M100 58Q99 42 108 30', pen(BROWN, 6)),
  path(
    'M100 54C116 54 122 66 128 80C136 96 158 104 158 132C158 162 132 176 100 176C68 176 42 162 42 132C42 104 64 96 72 80C78 66 84 54 100 54Z',
    '#E8D77A',
  ),
  // speckles
  group(
    ['#C9B24E', { opacity: 0.7 }],
    circle(90, 112, 3),
    circle(116, 106, 3),
    circle(134, 128, 3),
    circle(106, 132, 3),
    circle(82, 138, 3),
    circle(122, 152, 3),
    circle(96, 158, 3),
  ),
  shine('M62 116Q52 134 62 150', 0.5),
  path('M107 44C115 24 135 22 150 29C142 48 122 52 107 44Z', GREEN), // leaf
  star(34, 44, 8, GOLD),
  star(174, 88, 8, GOLD),
)

const RUST = '#B8641C'

/**
 * Lobes are listed from the lowest pair to the upright one, so the larger lie over the smaller.
 * Each is one shape scaled about (100, 122): the full lobe is 98 long and ends at y 24, while the
 * lowest pair at 0.5 is 49 long. The shape also extends 6 below its origin, which closes the hub
 * where the lobes meet.
 */
const mapleleaf = drawing(
  // seven lobes, smaller towards the stalk
  (
    [
      [-122, 0.5],
      [122, 0.5],
      [-80, 0.8],
      [80, 0.8],
      [-40, 0.95],
      [40, 0.95],
      [0, 1],
    ] as const
  ).map(([degrees, scale]) =>
    path('M0 6C-24 -24 -22 -56 0 -98C22 -56 24 -24 0 6Z', '#C9582B', place(100, 122, degrees, scale)),
  ),
  // veins, midrib and a glint
  mirrored(path('M100 122L58 72M100 122L46 112', pen(AMBER, 3), { opacity: 0.7 })),
  path('M100 122Q100 156 106 178', pen(RUST, 5)),
  line(100, 52, 100, 122, pen(AMBER, 4), { opacity: 0.7 }),
  star(30, 32, 8, GOLD),
  star(170, 32, 8, GOLD),
  path('M158 176C152 166 158 156 170 154C173 166 168 174 158 176Z', AMBER), // a small leaf falling
)

/**
 * The head comes after the ears and covers their lower ends, as the ears reach about y 86 and the
 * head starts at 71. Each pink inner ear shares its centre and tilt with the white one, so change
 * the two together. The paw comes last because it has to lie over the pestle.
 */
const moonrabbit = drawing(
  circle(100, 100, 74, MOON),
  circle(100, 100, 74, YELLOW, { opacity: 0.7 }),
  // body, tail, ears and head
  ellipse(82, 130, 29, 26, WHITE),
  circle(53, 137, 8, WHITE),
  tilted(-10, ellipse(73, 62, 9, 24, WHITE)),
  tilted(-10, ellipse(73, 62, 4, 16, PINK)),
  tilted(8, ellipse(96, 60, 9, 24, WHITE)),
  tilted(8, ellipse(96, 60, 4, 16, PINK)),
  circle(85, 96, 25, WHITE),
  // face
  [76, 95].map(x => circle(x, 94, 3.5, '#2B3A67')),
  ellipse(85.5, 102, 4, 3, PINK),
  [69, 102].map(x => circle(x, 104, 5, PINK, { opacity: 0.5 })),
  // pestle, mortar, and the paw that pounds
  line(124, 84, 135, 124, pen(DARK_BROWN, 6)),
  line(122, 77, 125, 88, pen(BROWN, 12)),
  path('M119 124H151Q150 136 143 140L147 152H123L127 140Q120 136 119 124Z', BROWN),
  rect(116, 118, 38, 10, 4, DARK_BROWN),
  line(102, 122, 128, 104, pen(WHITE, 11)),
  star(26, 30, 8, GOLD),
  star(174, 170, 8, GOLD),
)

/**
 * The gold knot and its amber centre are painted last. The centre spans y 77 to 95 and hides the
 * peak of the cloth at y 80.
 */
const bojagi = drawing(
  // the cloth is drawn up towards the knot
  path('M100 80L150 92Q160 95 160 106V154Q160 166 148 166H52Q40 166 40 154V106Q40 95 50 92Z', PURPLE),
  line(100, 126, 100, 166, flatPen(LIGHT_PURPLE, 5), { opacity: 0.7 }),
  path('M41 100Q43 94 50 92L100 118L150 92Q157 94 159 100V104L100 133L41 104Z', LIGHT_PURPLE),
  path('M58 150l10 -10M132 150l10 -10', pen(GOLD, 4)),
  // knot
  mirrored(path('M100 88C76 84 62 64 66 40C90 44 102 62 100 88Z', GOLD), path('M95 78Q88 64 78 55', pen(AMBER, 3))),
  circle(100, 86, 9, AMBER),
  star(30, 44, 8, GOLD),
  star(170, 44, 8, PINK),
  heart(176, 174, 11, PINK),
)

/** Two grains on either side of the ear, which runs upwards through the origin. */
const grainPair = (x: number, y: number, degrees: number) =>
  group(place(x, y, degrees), tilted(-28, ellipse(-8, -9, 5.5, 12, GOLD)), tilted(28, ellipse(8, -9, 5.5, 12, GOLD)))

/**
 * The grain pairs are placed by hand along the stalk's curve and do not follow it if the path
 * changes. Their angle grows from 34 to 175 degrees as the stalk climbs, levels out near 100 at
 * the top and then hangs down. A single grain beyond the stalk's end at (153, 114) finishes the
 * ear.
 */
const ricestalk = drawing(
  // blades, and the stalk that bows under its ear
  path(
    'M58 176C62 138 82 116 110 108C88 126 72 146 58 176ZM57 176C50 146 40 124 24 108C46 118 58 140 57 176Z',
    pen(GREEN, 3),
    GREEN,
  ),
  path('M57 176C54 120 58 44 106 42C138 42 152 76 153 114', pen(DARK_GREEN, 6)),
  grainPair(72, 63, 34),
  grainPair(86, 48, 64),
  grainPair(106, 42, 100),
  grainPair(126, 49, 132),
  grainPair(140, 65, 153),
  grainPair(148, 84, 166),
  grainPair(152, 104, 175),
  tilted(-2, ellipse(153, 132, 5.5, 12, GOLD)),
  path('M34 180H80M90 180H102', pen(AMBER, 4), { opacity: 0.5 }), // ground
  star(30, 36, 8, GOLD),
  star(166, 168, 8, YELLOW),
)

/**
 * The dark overlay repeats the shell's outline down to y 136, and the pale base begins at the same
 * points, (38, 136) and (162, 136). All three paths have to change together, or a strip of plain
 * shell would show between them.
 */
const chestnut = drawing(
  path('M100 48L96 41M100 48L104 41', pen(DARK_GREEN, 4)), // tuft
  // shell, glossy towards its tip
  path('M100 44C116 60 164 64 164 122C164 156 134 172 100 172C66 172 36 156 36 122C36 64 84 60 100 44Z', BROWN),
  path('M100 44C116 60 164 64 164 122Q164 130 162 136H38Q36 130 36 122C36 64 84 60 100 44Z', DARK_BROWN, {
    opacity: 0.35,
  }),
  // pale base
  path('M38 136Q100 120 162 136C155 161 129 172 100 172C71 172 45 161 38 136Z', '#FFF6E6', { opacity: 0.85 }),
  group(
    [BROWN, { opacity: 0.5 }],
    circle(72, 148, 2),
    circle(92, 143, 2),
    circle(112, 146, 2),
    circle(132, 147, 2),
    circle(86, 159, 2),
    circle(110, 160, 2),
  ),
  shine('M53 110Q56 86 78 74', 0.45),
  star(32, 42, 8, GOLD),
  star(168, 42, 8, GOLD),
  // a small one
  path('M174 162C178 167 184 169 184 175C184 184 164 184 164 175C164 169 170 167 174 162Z', BROWN),
  path('M164 177H184C182 184 166 184 164 177Z', '#FFF6E6', { opacity: 0.85 }),
)

/**
 * Grape centres in rows of 3, 4, 3, 2 and 1, from the top down, so lower grapes overlap upper
 * ones. Neighbours in a row are 28 or 29 apart, slightly less than the 30-unit diameter, which
 * keeps the bunch closed.
 */
const BUNCH = [
  [71, 68],
  [100, 64],
  [129, 68],
  [58, 93],
  [86, 92],
  [114, 92],
  [142, 93],
  [72, 119],
  [100, 118],
  [128, 119],
  [86, 144],
  [114, 144],
  [100, 169],
] as const

/**
 * The colour depends on the position in the list: indexes 0, 3, 6, 9 and 12 get the dark purple
 * and the other eight the light one. Reordering the list therefore moves the dark grapes as well
 * as the overlaps.
 */
const grapes = drawing(
  path('M100 56Q100 34 114 22', pen(BROWN, 7)),
  path('M100 44C90 22 68 20 52 30C62 50 84 54 100 44Z', GREEN),
  BUNCH.map(([x, y], i) => [
    circle(x, y, 15, i % 3 ? LIGHT_PURPLE : PURPLE),
    circle(x - 5, y - 5, 4, WHITE, { opacity: 0.55 }),
  ]),
  star(26, 46, 8, GOLD),
  star(168, 38, 8, GOLD),
  heart(160, 160, 11, PINK),
)

/**
 * Shorthand properties make each constant's name the key of its picture, so renaming a constant
 * also changes the key that callers look up.
 */
export const chuseokArt: ArtSet = {
  fullmoon,
  songpyeon,
  persimmon,
  pear,
  mapleleaf,
  moonrabbit,
  bojagi,
  ricestalk,
  chestnut,
  grapes,
}
