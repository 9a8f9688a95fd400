/*
 * Draws ten pictures for the parents cards and exports them as one ArtSet. Shapes are layered from
 * back to front, so stems, handles and ribbons come before whatever hides their ends. The
 * carnations share two builders: frill makes a petal with a zigzag edge, and carnationHead stacks
 * petals in alternating dark and light rows, then moves, turns and scales the whole head. Stems
 * and leaves are drawn separately and have to be matched to the head's position by hand.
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
  place,
  polygon,
  pt,
  rect,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

const WHITE = '#fff'
/**
 * A key of the parents palette in ART_RECOLOR, so this text and that key must change together.
 */
const CREAM = '#FFF1DC'
const BEIGE = '#E8CFAE'
const RED = '#E0405E'
const DARK_RED = '#B52848'
const PINK = '#F58AA5'
const PALE_PINK = '#FFC3D1'
const DARK_GREEN = '#2F7D4A'
const GREEN = '#4FA36B'
const YELLOW = '#FFC83D'
const ORANGE = '#F2884B'
const BROWN = '#8A5A3C'
const BLUE = '#6AA6E8'

/** A fan with a pinked edge, growing from the origin. */
const frill = (length: number, degrees: number, fill: string) =>
  polygon(
    [[0, 0], ...times(9, i => pt(0, 0, length - (i % 2 ? 0 : 5) - 0.4 * (i - 4) ** 2, degrees + 5.5 * (i - 4)))],
    pen(fill, 2),
    fill,
  )

/** Seen from the side: rows of frilled petals that rise from a green cup at the given point. */
const carnationHead = (x: number, y: number, degrees: number, scale: number, light: string, dark: string) =>
  group(
    place(x, y, degrees, scale),
    [frill(70, -48, dark), frill(70, 48, dark), frill(80, -17, dark), frill(80, 17, dark)],
    [frill(56, -64, light), frill(56, 64, light), frill(62, -33, light), frill(62, 33, light), frill(66, 0, light)],
    [frill(44, -40, dark), frill(44, 40, dark), frill(48, 0, dark)],
    [frill(34, -20, light), frill(34, 20, light)],
    path('M-15 -12L-6 -6L0 -15L6 -6L15 -12C15 8 9 18 0 20C-9 18 -15 8 -15 -12Z', GREEN),
  )

/**
 * At scale 1 the green cup reaches 20 below the head's origin, to y = 118, and so covers the top
 * of the stem at 112.
 */
const carnation = drawing(
  path('M100 112C96 140 104 164 100 188', pen(DARK_GREEN, 7)),
  // leaves
  path('M99 174C78 170 66 154 62 132C84 136 96 150 99 174Z', GREEN),
  path('M102 160C104 138 116 126 138 122C134 144 122 156 102 160Z', GREEN),
  carnationHead(100, 98, 0, 1, RED, DARK_RED),
)

/**
 * The larger middle head comes after the side heads and overlaps them. The stems stop at y = 124,
 * behind the cuff that spans 110 to 134. The side heads use RED as their dark colour, while in the
 * middle one it is the light colour.
 */
const bouquet = drawing(
  path('M76 100L90 124M124 100L110 124M100 72V124', pen(DARK_GREEN, 5)),
  carnationHead(74, 98, -30, 0.62, PINK, RED),
  carnationHead(126, 98, 30, 0.62, PINK, RED),
  carnationHead(100, 72, 0, 0.72, RED, DARK_RED),
  mirrored(path('M97 116C86 112 82 102 84 90C94 94 99 104 97 116Z', GREEN)), // leaves
  // wrapper, panel and cuff
  polygon('60,112 140,112 112,188 88,188', CREAM),
  polygon('80,134 120,134 108,168 92,168', PALE_PINK, { opacity: 0.6 }),
  polygon('58,110 142,110 133,134 67,134', YELLOW),
  // bow
  mirrored(path('M100 160C90 146 76 148 78 159C80 168 92 166 100 160L88 178L96 176Z', RED)),
  circle(100, 160, 5, DARK_RED),
)

/**
 * The middle petal repeats the bloom's top curve from (83, 54) over (100, 30) to (117, 54), so
 * edit both paths together.
 */
const tulip = drawing(
  line(100, 108, 100, 186, pen(DARK_GREEN, 7)),
  // leaves
  path('M98 180C72 172 62 146 62 118C84 130 96 152 98 180Z', GREEN),
  path('M102 166C104 140 116 120 138 110C138 136 126 158 102 166Z', GREEN, { opacity: 0.9 }),
  // bloom and its middle petal
  path('M62 42Q75 45 83 54Q88 40 100 30Q112 40 117 54Q125 45 138 42C146 86 130 112 100 112C70 112 54 86 62 42Z', RED),
  path('M100 30Q112 40 117 54Q103 70 100 98Q97 70 83 54Q88 40 100 30Z', DARK_RED, { opacity: 0.5 }),
)

/**
 * One petal, drawn pointing up, is repeated twelve times around (100, 80). It reaches in to y = 68
 * while the disc's edge is at 53, so the disc hides the inner ends. The seeds sit 72 degrees
 * apart.
 */
const sunflower = drawing(
  line(100, 124, 100, 190, pen(DARK_GREEN, 8)),
  path('M98 182C76 184 62 170 58 148C80 146 96 160 98 182Z', GREEN),
  around(100, 80, 12, path('M100 17C116 30 114 50 100 68C86 50 84 30 100 17Z', YELLOW)),
  circle(100, 80, 27, BROWN),
  times(5, i => circle(...pt(100, 80, 14, 72 * i), 3, '#B9855F')), // seeds
)

/**
 * Shared by the fill and the outline so that they cannot drift apart. The sides are straight from
 * y = 78 to 108, so the coloured band, which ends at 106, fits without clipping.
 */
const CUP = 'M44 78H140V108C140 142 120 162 92 162C64 162 44 142 44 108Z'

/**
 * The outline follows the band to cover its edges. The steam, at x = 72, 92 and 112, is centred on
 * the cup's middle at 92, not on 100.
 */
const teacup = drawing(
  path('M140 92C172 86 172 130 136 130', pen(BLUE, 9)), // handle
  // the cup has an outline, or it would vanish on the pale card
  path(CUP, WHITE),
  rect(44, 78, 96, 28, 0, ORANGE, { opacity: 0.85 }),
  path(CUP, pen(BLUE, 4)),
  ellipse(92, 78, 48, 9, pen(BLUE, 4), '#F6B27A'),
  path('M34 163H150Q146 178 126 178H58Q38 178 34 163Z', BLUE), // saucer
  heart(92, 131, 14, RED),
  times(3, i => path(`M${72 + 20 * i} 56q-7 -7 0 -14t0 -14`, pen(PINK, 4))), // steam
)

/**
 * The chimney's foot at y = 80 lies below the roof line there, so the roof must come later to hide
 * it. The ground line is last and covers the bottoms of walls and door.
 */
const house = drawing(
  rect(44, 96, 112, 82, 4, CREAM),
  // chimney and roof
  rect(128, 44, 14, 36, 0, BROWN),
  polygon('30,100 100,36 170,100', RED),
  polygon('100,36 170,100 100,100', DARK_RED, { opacity: 0.35 }),
  heart(100, 78, 11, PALE_PINK),
  // door and windows
  path('M86 178V144a14 14 0 0 1 28 0V178Z', ORANGE),
  circle(108, 156, 2.5, CREAM),
  mirrored(rect(55, 112, 24, 24, 3, '#B9D6F5'), path('M67 112v24M55 124h24', flatPen(WHITE, 3))),
  line(36, 178, 164, 178, pen(GREEN, 8)),
)

/**
 * The ribbon runs down to y = 84, behind the disc, whose top is at 70. The inner disc's #FFD966 is
 * a key of the parents palette; YELLOW is not.
 */
const medal = drawing(
  // ribbon
  polygon('62,20 138,20 110,84 90,84', BLUE),
  polygon('82,20 118,20 100,62', '#8FBDF0'),
  circle(100, 122, 52, YELLOW),
  circle(100, 122, 40, flatPen('#F2AE12', 4), '#FFD966'),
  heart(100, 125, 26, RED),
)

/**
 * Named apart from the imported heart helper, which it calls; the export gives it the key "heart".
 */
const bigHeart = drawing(
  heart(100, 100, 78, RED),
  path('M43 72Q43 48 60 45', pen(WHITE, 8), { opacity: 0.45 }),
  heart(172, 34, 14, PINK),
  heart(44, 150, 11, PINK),
  heart(156, 156, 9, YELLOW),
)

/**
 * The body starts at y = 72 and hides the lower part of the letter, so the letter seems to stick
 * out. The seal covers the flap's tip at (100, 134).
 */
const envelope = drawing(
  // the letter, outlined against the pale card
  rect(52, 32, 96, 56, 6, flatPen(BEIGE, 3), WHITE),
  path('M68 48h64M68 60h44', pen(PINK, 4)),
  // body, folds, flap and seal
  rect(28, 72, 144, 98, 10, CREAM),
  path('M35 163L84 120M165 163L116 120', pen('#F7DFC0', 4)),
  path('M28 82Q28 72 38 72H162Q172 72 172 82L100 134Z', '#F7DFC0'),
  heart(100, 130, 17, RED),
)

/**
 * The two tails are separate polygons, not mirrored, so the right one can lie over the left. The
 * knot comes after the loops to cover the place where they all meet.
 */
const ribbon = drawing(
  // tails
  polygon('88,88 52,160 74,158 84,178 106,96', DARK_RED),
  polygon('112,88 148,160 126,158 116,178 94,96', RED),
  // loops and their hollows
  mirrored(
    path('M100 84C84 48 48 32 34 52C18 78 42 118 100 92Z', PINK),
    path('M98 87C84 66 62 56 54 66C46 80 66 96 98 89Z', RED, { opacity: 0.35 }),
  ),
  circle(100, 86, 16, RED),
  heart(100, 87, 9, PALE_PINK),
)

/**
 * Keys follow the constants' names, except that bigHeart is stored as heart.
 */
export const parentsArt: ArtSet = {
  carnation,
  bouquet,
  tulip,
  sunflower,
  teacup,
  house,
  medal,
  heart: bigHeart,
  envelope,
  ribbon,
}
