/*
 * Composes ten pictures from vector shapes when the module loads and exports them as one record,
 * so that a picture is looked up by its key. Within a drawing the order of the arguments is the
 * paint order: a later shape covers an earlier one, which is how joins and loose ends get hidden.
 * Coordinates are absolute, with x = 100 as the usual axis of symmetry, so a paired part is
 * written for the left side and doubled by mirrored. The pictures share colour constants and no
 * other state.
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
  rect,
  star,
} from '@/data/cardArt/shapes'

const WHITE = '#fff'
const YELLOW = '#FFC83D'
const DEEP_YELLOW = '#F2AE12'
const ORANGE = '#FF9A4D'
const PINK = '#F58AA5'
const GREEN = '#1D9E75'
/** Shown as a bright mint, so that it stands out on the card. */
const DARK_GREEN = '#0F6E56'
const MINT = '#7FD3B5'
const BLUE = '#5B9BF0'
const BROWN = '#8A5A3C'

const sun = drawing(
  around(100, 100, 12, line(100, 38, 100, 16, pen(YELLOW, 9))),
  circle(100, 100, 50, YELLOW),
  // face
  mirrored(circle(84, 94, 5, BROWN), circle(70, 110, 7, ORANGE, { opacity: 0.55 })),
  path('M82 112Q100 130 118 112', pen(BROWN, 5)),
)

/**
 * The four arcs at the right are the fingertips. They meet at y = 104.6, 127.5 and 150, the
 * heights of the crease lines, so the two paths must be changed together.
 */
const thumbsup = drawing(
  rect(30, 92, 36, 80, 8, DARK_GREEN), // cuff
  // the thumb, then the four folded fingers down the right
  path(
    'M74 96C88 84 98 66 100 44C101 32 114 31 120 40C127 51 123 68 117 82H157A11.5 11.5 0 0 1 160 104.6A11.6 11.6 0 0 1 158 127.5A11.5 11.5 0 0 1 153 150A11.2 11.2 0 0 1 146 172H104C92 172 86 167 74 165Z',
    YELLOW,
  ),
  path('M124 104.6H158M122 127.5H156M120 150H151', pen(DEEP_YELLOW, 4)),
  star(150, 40, 11, ORANGE),
  star(174, 64, 7, GREEN),
)

/**
 * The callback gets the leaf's index: 0 and 2 are green, 1 and 3 mint, so opposite leaves match.
 */
const clover = drawing(
  path('M100 104C112 130 138 150 140 186', pen(DARK_GREEN, 7)),
  around(100, 100, 4, i => heart(100, 64, 36, i % 2 ? MINT : GREEN)),
  circle(100, 100, 7, DARK_GREEN),
  star(166, 40, 10, YELLOW),
  star(36, 160, 8, YELLOW),
)

const rainbow = drawing(
  ['#E0505A', ORANGE, YELLOW, GREEN, BLUE].map((band, i) => {
    // Radii run 78, 63, 48, 33, 18. The step of 15 is slightly less than the stroke width of 15.5,
    // so neighbouring bands overlap by 0.5 and no gap shows between them.
    const r = 78 - 15 * i
    return path(`M${100 - r} 140A${r} ${r} 0 0 1 ${100 + r} 140`, flatPen(band, 15.5))
  }),
  mirrored(ellipse(35, 144, 28, 15, WHITE), ellipse(66, 149, 26, 13, WHITE)), // clouds
)

const coffee = drawing(
  path('M140 92C174 86 174 134 130 134', pen(DARK_GREEN, 10)), // handle
  path('M40 104H144C142 142 124 168 92 168C60 168 42 142 40 104Z', WHITE),
  // the coffee and its foam
  path('M40 80H144V104.5Q92 120 40 104.5Z', BROWN),
  ellipse(92, 80, 52, 10, BROWN, { stroke: WHITE, strokeWidth: 4 }),
  path('M72 80q5 -5 10 0t10 0t10 0t10 0', pen('#FFF3DE', 4)),
  path('M38 166H146Q152 166 149 171Q142 181 126 181H58Q42 181 35 171Q32 166 38 166Z', GREEN), // saucer
  heart(92, 138, 13, PINK),
  [70, 92, 114].map(x => path(`M${x} 56q-7 -7 0 -14t0 -14`, pen(MINT, 5))), // steam
)

const trophy = drawing(
  mirrored(path('M68 46H48C34 46 38 92 80 98', pen(DEEP_YELLOW, 9))), // handles
  rect(92, 112, 16, 38, 0, DEEP_YELLOW),
  // cup and its shine
  path('M62 34H138C140 80 130 114 100 120C70 114 60 80 62 34Z', YELLOW),
  path('M73 46Q73 80 84 98', pen(WHITE, 6), { opacity: 0.5 }),
  // plinth
  rect(68, 148, 64, 16, 5, DARK_GREEN),
  rect(56, 160, 88, 20, 6, GREEN),
  star(102, 70, 18, WHITE),
)

/**
 * Named differently from its key in the export, star, because that name is already taken by the
 * imported shape function.
 */
const smilingStar = drawing(
  star(100, 106, 82, YELLOW, { inner: 0.5 }),
  star(100, 106, 44, '#FFD966', { inner: 0.5 }),
  // face
  mirrored(circle(88, 102, 5, BROWN), circle(77, 114, 5, ORANGE, { opacity: 0.5 })),
  path('M88 116Q100 128 112 116', pen(BROWN, 4.5)),
)

/**
 * The pale strip follows the banner's slanted edge: 20 down from the corner at x = 162, the edge
 * has moved in by 22 * 20 / 34, about 13, hence 149.
 */
const flag = drawing(
  ellipse(60, 188, 30, 7, DARK_GREEN, { opacity: 0.25 }),
  rect(56, 22, 8, 168, 4, BROWN),
  // banner
  polygon('64,28 162,28 140,62 162,96 64,96', GREEN),
  polygon('64,28 162,28 149,48 64,48', MINT, { opacity: 0.5 }),
  star(104, 65, 17, WHITE),
  circle(60, 20, 8, YELLOW),
  heart(150, 140, 13, PINK),
  star(150, 170, 7, YELLOW),
)

/**
 * Petals reach from 12 to 58 away from the centre, so the yellow disc of radius 20, painted later,
 * covers their inner ends.
 */
const daisy = drawing(
  // stem and leaf
  line(100, 108, 100, 190, pen(DARK_GREEN, 7)),
  path('M97 178C76 178 63 162 63 140C84 140 97 156 97 178Z', GREEN),
  around(100, 78, 10, ellipse(100, 43, 10, 23, WHITE)),
  circle(100, 78, 20, YELLOW),
  group(DEEP_YELLOW, circle(94, 74, 3), circle(106, 82, 3)),
)

const cloudheart = drawing(
  path('M54 152A27 27 0 0 1 56 98A42 42 0 0 1 137 98A27.5 27.5 0 1 1 146 152Z', WHITE),
  heart(99, 118, 26, PINK),
  path('M62 165v18M100 169v18M138 165v18', pen(BLUE, 5), { opacity: 0.5 }), // rain
  star(160, 50, 10, YELLOW),
  star(42, 58, 8, YELLOW),
)

export const thanksArt: ArtSet = {
  sun,
  thumbsup,
  clover,
  rainbow,
  coffee,
  trophy,
  star: smilingStar,
  flag,
  daisy,
  cloudheart,
}
