/*
 * Draws small vector pictures on comforting themes and gathers them into one set keyed by name.
 * Each picture is a constant, built once when the module loads by nesting shape helpers inside
 * `drawing`. Later arguments paint over earlier ones, so their order decides what hides what, and
 * many parts rely on a later one to cover their loose ends. Coordinates are worked out by hand,
 * often around a middle at x 100, so moving one part usually means moving its neighbours too.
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
  rotate,
  star,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'
import { steam } from './steam'

const PURPLE = '#8A6FD1'
const DARK_PURPLE = '#4A2F7A'
const LAVENDER = '#D9CCF2'
const YELLOW = '#FFD66B'
const LIGHT_PINK = '#FFC3D1'
const PINK = '#F58AA5'
const CREAM = '#FFF6E6'
const TAN = '#E0B77E'
const BEIGE = '#F3D9B0'
const BROWN = '#8A5A3C'
const LIGHT_GREEN = '#6BBF8A'
const GREEN = '#2F8A5F'
const PALE_BLUE = '#BFD9F5'
const RED = '#E0505A'
const WHITE = '#FFFFFF'

/**
 * Handle and spout come before the pot so that its body covers their inner ends. The wisps start
 * at x 70 and 94, 12 to either side of the knob at 82, and rise from y 47 to 21.
 */
const teapotset = drawing(
  // handle, spout and pot
  path('M44 96C10 84 8 136 42 138', pen(PURPLE, 8)),
  path('M120 106C136 106 132 80 150 76H162C148 90 154 130 118 140Z', PURPLE),
  path('M58 76H106C122 86 130 102 130 120C130 144 118 160 104 160H60C46 160 34 144 34 120C34 102 42 86 58 76Z', PURPLE),
  // lid and knob, whose light edge keeps it from sinking into the card
  circle(82, 62, 8, DARK_PURPLE, { stroke: LAVENDER, strokeWidth: 3 }),
  ellipse(82, 75, 27, 7, DARK_PURPLE),
  path('M47 112Q50 97 62 90', pen(WHITE, 6), { opacity: 0.45 }),
  heart(82, 121, 14, LIGHT_PINK),
  // cup of tea
  path('M126 148A30 7 0 0 1 186 148C186 166 172 176 156 176S126 166 126 148Z', CREAM),
  ellipse(156, 148.5, 25, 4.5, TAN),
  [70, 94].map(x => steam(x, 47, 26, LAVENDER, 5)),
)

/**
 * The fringe starts at y 158, 6 above the blanket's lower edge at 164, so no gap opens between
 * them. The purple hem covers the chin, which reaches y 90, and the hands follow the hem so that
 * they rest on it.
 */
const blanket = drawing(
  // pillow, and the head that lies on it
  rect(56, 30, 88, 62, 18, WHITE),
  circle(100, 66, 24, BEIGE),
  path('M76 64C72 30 128 30 124 64Q118 56 112 51Q96 60 76 64Z', BROWN),
  mirrored(circle(91, 68, 3, BROWN)),
  path('M94 76Q100 81 106 76', pen(BROWN, 3)),
  // fringe, blanket, stripes and hem
  times(10, i => line(37 + 14 * i, 158, 37 + 14 * i, 176, pen(PURPLE, 4))),
  rect(28, 86, 144, 78, 12, LAVENDER),
  rect(28, 118, 144, 14, 0, LIGHT_PINK),
  rect(28, 139, 144, 14, 0, YELLOW, { opacity: 0.8 }),
  rect(26, 85, 148, 22, 11, PURPLE),
  mirrored(ellipse(72, 88, 8, 7, BEIGE)), // hands
  star(164, 46, 9, YELLOW),
  heart(36, 50, 12, PINK),
)

const soup = drawing(
  // foot and bowl
  rect(68, 160, 64, 12, 5, DARK_PURPLE),
  path('M32 98H168C168 140 138 164 100 164S32 140 32 98Z', PURPLE),
  // soup and garnish
  ellipse(100, 98, 68, 14, BEIGE),
  ellipse(100, 98, 58, 9.5, '#FFAE5D', { opacity: 0.75 }),
  circle(78, 97, 5, LIGHT_GREEN),
  circle(102, 100, 5, YELLOW),
  circle(126, 97, 5, LIGHT_GREEN),
  path('M48 120Q56 142 80 150', pen(WHITE, 5), { opacity: 0.35 }),
  [76, 100, 124].map(x => steam(x, 74, 34, LAVENDER, 6)),
  heart(160, 52, 12, PINK),
  star(38, 52, 8, YELLOW),
)

/**
 * The moon's inner arc needs a radius of at least half the 31.9 between its tips. 16 just clears
 * that; SVG would scale a smaller one up.
 */
const nightlight = drawing(
  circle(100, 98, 62, YELLOW, { opacity: 0.3 }), // glow
  circle(100, 44, 10, flatPen(DARK_PURPLE, 6)), // loop to carry it by
  // shade with a moon on it
  path('M63 148C46 108 60 54 100 54S154 108 137 148Z', YELLOW),
  path('M71 122Q68 94 81 76', pen(WHITE, 6), { opacity: 0.6 }),
  path('M104 86A19 19 0 1 0 121 113A16 16 0 0 1 104 86Z', WHITE),
  // rim, base and switch
  rect(60, 141, 80, 14, 5, TAN),
  rect(58, 148, 84, 24, 10, PURPLE),
  circle(100, 160, 5, LAVENDER),
  star(34, 52, 8, YELLOW),
  star(172, 64, 9, YELLOW),
  star(32, 134, 6, LAVENDER),
)

const thermos = drawing(
  path('M128 88H144Q152 88 152 96V132Q152 140 144 140H128', pen(PURPLE, 8)), // handle
  // cap, body and shoulder
  path('M76 54L79 28Q80 20 88 20H112Q120 20 121 28L124 54Z', PURPLE),
  rect(68, 60, 64, 122, 14, '#4FB3A9'),
  path('M68 78V68Q68 50 84 50H116Q132 50 132 68V78Z', DARK_PURPLE),
  line(79, 92, 79, 166, pen(WHITE, 6), { opacity: 0.4 }),
  rect(68, 116, 64, 10, 0, CREAM),
  heart(102, 151, 13, LIGHT_PINK),
  [50, 150].map(x => steam(x, 62, 30, LAVENDER, 5)),
  star(168, 162, 9, YELLOW),
  star(38, 120, 7, YELLOW),
)

const leaf = drawing(
  line(100, 176, 100, 112, pen(GREEN, 7)), // stem
  // leaves and their veins
  path('M99 156C56 158 36 126 38 84C78 86 102 112 99 156Z', LIGHT_GREEN),
  path('M99 126C92 84 116 58 158 54C162 96 140 124 99 126Z', GREEN),
  path('M92 148Q76 120 54 101M107 117Q120 90 144 69', pen(WHITE, 4), { opacity: 0.45 }),
  ellipse(100, 178, 40, 7, LAVENDER), // ground
  // water
  circle(160, 130, 5, PALE_BLUE),
  path('M92 30C96 38 101 42 101 49A9 9 0 0 1 83 49C83 42 88 38 92 30Z', PALE_BLUE),
  star(40, 52, 8, YELLOW),
)

/**
 * Shared by the frill and the body, which must follow one outline. The frill's stroke, 15 wide, is
 * centred on it, so the body hides the inner half and 7.5 shows outside.
 */
const CUSHION = 'M100 168C72 154 30 128 30 92C30 52 82 40 100 76C118 40 170 52 170 92C170 128 128 154 100 168Z'

/**
 * Centred on its own origin so that it turns in place. It sets no colour or width, and an open
 * path without a stroke is invisible, so it has to sit in a group that supplies a pen.
 */
const stitch = (x: number, y: number, degrees: number) => path('M-4 -4L4 4M4 -4L-4 4', place(x, y, degrees))

const cushion = drawing(
  // a frill, the cushion and its shine
  path(CUSHION, pen(LAVENDER, 15), { strokeDasharray: '0.1 12.9' }),
  path(CUSHION, PURPLE),
  path('M44 88Q46 68 66 66', pen(WHITE, 6), { opacity: 0.4 }),
  // cross-stitches along one edge
  group(pen(LAVENDER, 4), stitch(154, 92, 5), stitch(146, 113, 30), stitch(131, 130, 48), stitch(113, 144, 58)),
  // a bow in the cleft
  mirrored(path('M100 78L80 66Q74 78 80 90Z', LIGHT_PINK), path('M98 80Q96 94 88 102', pen(LIGHT_PINK, 5))),
  circle(100, 78, 6, DARK_PURPLE),
  star(172, 34, 9, YELLOW),
  star(28, 38, 7, PINK),
)

/**
 * Drawn with the leg's left edge at 0, then moved to `x`. The pivot includes `x` because it is in
 * canvas units: a sock at 30 turns about (60, 110). The cuff overhangs the leg by 2 on each side
 * and hides its top edge at y 50.
 */
const sock = (x: number, degrees: number, fill: string) =>
  group(
    [rotate(degrees, x + 30, 110), place(x, 0)],
    path('M0 50H42V112Q42 120 50 126L66 138C84 152 66 180 44 167L12 146Q0 138 0 124Z', fill),
    rect(-2, 42, 46, 20, 5, CREAM), // cuff
    path('M5 78H37M5 92H37', pen(CREAM, 5), { opacity: 0.7 }),
    path('M57 137Q44 144 42 159', pen(CREAM, 5)), // toe seam
  )

const socks = drawing(
  sock(30, -2, PURPLE),
  sock(108, 3, PINK),
  heart(92, 28, 12, LIGHT_PINK),
  star(24, 26, 7, YELLOW),
  star(174, 32, 7, YELLOW),
)

/**
 * The two bars of the cross share the centre (100, 123), so they have to be moved together.
 */
const firstaidkit = drawing(
  // handle, case and lid
  path('M76 56V44Q76 34 86 34H114Q124 34 124 44V56', pen(DARK_PURPLE, 8)),
  rect(28, 56, 144, 108, 16, WHITE),
  path('M28 84V70Q28 54 44 54H156Q172 54 172 70V84Z', RED),
  // cross
  rect(88, 97, 24, 52, 5, RED),
  rect(74, 111, 52, 24, 5, RED),
  group(LIGHT_PINK, circle(52, 108, 4), circle(148, 142, 4)),
  heart(162, 36, 12, PINK),
  star(36, 36, 8, YELLOW),
)

const sleepmoon = drawing(
  path('M112 29A68 68 0 1 0 170 124A58 58 0 0 1 112 29Z', YELLOW),
  // sleeping face
  path('M54 96Q61 104 69 97M82 110Q88 118 97 112', pen(BROWN, 4)),
  path('M66 122Q70 129 78 128', pen(BROWN, 3)),
  group([PINK, { opacity: 0.5 }], circle(54, 113, 7), circle(94, 130, 7)),
  // sleep marks
  path('M130 66H150L130 90H150', pen(PURPLE, 5)),
  path('M160 40H174L160 58H174', pen(LAVENDER, 4)),
  star(36, 40, 9, LAVENDER),
  star(34, 150, 7, YELLOW),
  star(172, 152, 8, LAVENDER),
  group(WHITE, rect(66, 162, 80, 18, 9), circle(94, 162, 13), circle(116, 163, 15)), // cloud
)

export const comfortArt: ArtSet = {
  teapotset,
  blanket,
  soup,
  nightlight,
  thermos,
  leaf,
  cushion,
  socks,
  firstaidkit,
  sleepmoon,
}
