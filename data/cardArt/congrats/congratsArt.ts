/*
 * Draws small celebration pictures, for weddings and births among others, and exports them as one
 * set keyed by name. Shape helpers build each picture as the module loads, and painting follows
 * argument order, so joints are hidden by whatever comes after them. Flowers and shoes come from
 * local functions that take a position and a colour. Nested lists of shapes are passed straight to
 * `drawing`, which is why those functions may return a list instead of a group.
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
  pt,
  rect,
  rotate,
  star,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'

const PINK = '#F58AA5'
const LIGHT_PINK = '#FFC3D1'
const DEEP_PINK = '#E65A9A'
const GOLD = '#F2B01E'
const WHITE = '#FFFFFF'
const CREAM = '#FFF6E6'
const GREEN = '#2F8A5F'
const LIGHT_BLUE = '#8FB8F0'
const BLUE = '#4A7BC8'
const NAVY = '#2B3A67'
const SLATE = '#4A5C95'
const TAN = '#D9A066'
const GREY = '#9AA3B2'

/**
 * Petals of radius 8.5 sit 11 from the centre. At steps of 60 degrees neighbours are also 11
 * apart, so they overlap into one bloom. The gold disc comes last to cover the small hole left in
 * the middle.
 */
const sixPetals = (x: number, y: number, fill: string) => [
  times(6, i => circle(...pt(x, y, 11, 90 + 60 * i), 8.5, fill)),
  circle(x, y, 6, GOLD),
]

/**
 * The wrap hides the foot of the stems, which meet near y 122, and the flowers then hide their
 * tops. The lower two flowers come last and overlap the row above.
 */
const weddingbouquet = drawing(
  // stems and greenery
  path('M100 122V60M92 122L66 78M108 122L134 78', pen(GREEN, 5)),
  mirrored(path('M76 106Q50 114 38 96Q58 84 76 106ZM88 72Q66 64 66 42Q88 48 88 72Z', GREEN)),
  // wrap and its fold
  path('M64 108L100 120L136 108L110 176H90Z', WHITE),
  path('M66 109L100 134L134 109', flatPen(LIGHT_PINK, 5), { strokeLinejoin: 'round' }),
  sixPetals(64, 76, WHITE),
  sixPetals(100, 58, PINK),
  sixPetals(136, 76, WHITE),
  sixPetals(83, 96, LIGHT_PINK),
  sixPetals(117, 96, PINK),
  // ribbon
  mirrored(path('M100 146C84 128 68 142 78 149Q86 152 100 146Q88 162 74 168', pen(DEEP_PINK, 6))),
  star(36, 50, 8, GOLD),
  star(166, 46, 7, PINK),
)

/**
 * Drawn from x 0 and moved by `x`; the pivot is in canvas units, so a shoe at 18 turns about (54,
 * 120). An ellipse in the shoe's own colour rounds off the flat top edge at y 98 before the darker
 * opening goes on it.
 */
const shoe = (x: number, degrees: number, fill: string) =>
  group(
    [rotate(degrees, x + 36, 120), place(x, 0)],
    // upper and opening
    path('M0 146C-1 128 1 112 4 98H40C42 110 48 115 58 118C72 122 77 132 76 146Z', fill),
    ellipse(22, 98, 18, 6, fill),
    ellipse(22, 98.5, 13.5, 3.5, DEEP_PINK, { opacity: 0.7 }),
    path('M-1 144H77V150Q77 160 67 160H9Q-1 160 -1 150Z', CREAM), // sole
    // strap and button
    path('M24 128L43 112', pen(WHITE, 9)),
    circle(24, 128, 7, WHITE),
    circle(24, 128, 3, fill),
  )

const babyshoes = drawing(
  shoe(18, -6, LIGHT_BLUE),
  shoe(108, 6, PINK),
  heart(100, 56, 16, LIGHT_PINK),
  star(40, 54, 8, GOLD),
  star(164, 60, 7, GOLD),
)

/**
 * The handle turns about (100, 70), the centre of the ball, so it points straight out of the ball
 * at whatever angle. It starts at y 104, inside the ball's lower edge at 114, and the ball covers
 * the joint.
 */
const rattle = drawing(
  // handle with a ring to hold it by
  group(
    rotate(20, 100, 70),
    rect(94, 104, 12, 50, 6, TAN),
    circle(100, 166, 15, flatPen(TAN, 9)),
    rect(86, 113, 28, 10, 5, GOLD),
  ),
  // ball, shine and band
  circle(100, 70, 44, PINK),
  path('M68 57Q78 36 102 36', pen(WHITE, 6), { opacity: 0.5 }),
  path('M61 84Q100 104 139 84', pen(WHITE, 5)),
  circle(100, 68, 14, GOLD),
  star(100, 68, 9, WHITE),
  // bead and shake marks
  circle(138, 156, 10, GOLD),
  group(pen(GOLD, 5), mirrored(line(38, 38, 48, 46), line(28, 80, 42, 78))),
)

const tiara = drawing(
  // crown and band
  path('M32 138L44 70Q56 98 72 100Q90 88 100 52Q110 88 128 100Q144 98 156 70L168 138Z', GOLD),
  rect(30, 132, 140, 22, 8, '#C98A0A'),
  // jewels and pearls
  mirrored(circle(44, 66, 8, PINK)),
  circle(100, 46, 10, DEEP_PINK),
  [70, 100, 130].map(x => circle(x, 143, 5, WHITE)),
  path('M46 122Q47 110 50 100', pen(WHITE, 5), { opacity: 0.55 }),
  star(34, 34, 8, PINK),
  star(168, 30, 8, GOLD),
)

const bowtie = drawing(
  // wings with their folds
  mirrored(
    path('M100 94C80 78 60 66 42 61Q28 58 27 74Q24 100 27 126Q28 142 42 139C60 134 80 122 100 106Z', NAVY),
    path('M48 82L86 97M48 118L86 103', pen(SLATE, 4)),
  ),
  // knot
  rect(84, 82, 32, 36, 10, SLATE),
  circle(100, 100, 5, GOLD),
  star(36, 32, 9, GOLD),
  star(164, 34, 8, PINK),
  heart(100, 152, 14, LIGHT_PINK),
)

/**
 * The legs cross and end at x 66 and 130, on the wheel centres, so wheels and legs have to move
 * together. The hood is a quarter circle of radius 60 around (96, 96), the point where its ribs
 * meet.
 */
const stroller = drawing(
  // legs and push handle
  path('M112 130L66 162M84 130L130 162', pen(GREY, 6)),
  path('M154 96L168 56H184', pen(BLUE, 7)),
  // hood with its ribs, body and rim
  path('M36 96A60 60 0 0 1 96 36V96Z', LIGHT_BLUE),
  path('M96 96L68 49M96 96L49 68', pen(BLUE, 3)),
  path('M36 96H156C156 124 140 140 114 140H78C52 140 36 124 36 96Z', LIGHT_PINK),
  line(36, 96, 156, 96, pen(BLUE, 6)),
  // wheels
  [66, 130].map(x => [circle(x, 162, 14, NAVY), circle(x, 162, 5, CREAM)]),
  heart(97, 119, 13, DEEP_PINK),
  star(30, 36, 8, GOLD),
  star(176, 116, 7, GOLD),
)

/**
 * The neckerchief goes between body and head: its flat top at y 118 disappears under the head,
 * which reaches 126. The arms are simply strokes 20 wide.
 */
const teddybear = drawing(
  mirrored(circle(64, 48, 18, TAN), circle(64, 48, 9, LIGHT_PINK)), // ears
  // body, arms and feet
  ellipse(100, 154, 38, 32, TAN),
  mirrored(line(76, 134, 52, 146, pen(TAN, 20)), circle(68, 174, 15, TAN), circle(67, 175, 8, LIGHT_PINK)),
  // neckerchief
  path('M74 118H126L122 130L100 150L78 130Z', '#E0505A'),
  // head and face
  circle(100, 82, 44, TAN),
  ellipse(100, 99, 20, 15, CREAM),
  mirrored(circle(82, 77, 5, NAVY), circle(71, 95, 7, PINK, { opacity: 0.45 })),
  ellipse(100, 92, 7, 5, NAVY),
  path('M100 96V106M92 104Q100 110 108 104', pen(NAVY, 3)),
  heart(174, 44, 12, PINK),
  star(28, 38, 8, GOLD),
)

const heartballoon = drawing(
  // string and knot
  path('M100 122C84 138 90 146 100 152S114 168 100 180', pen(GREY, 3)),
  polygon('100,113 108,124 92,124', DEEP_PINK),
  // balloon and shine
  heart(100, 72, 52, PINK),
  path('M64 58Q63 40 78 37', pen(WHITE, 6), { opacity: 0.55 }),
  heart(150, 130, 18, LIGHT_PINK),
  heart(52, 140, 14, DEEP_PINK),
  star(166, 40, 9, GOLD),
  star(32, 60, 8, GOLD),
)

/**
 * Smaller than its six-petalled counterpart: circles of radius 8 sit 9 from the centre, so a
 * flower reaches 17 outwards.
 */
const fivePetals = (x: number, y: number, fill: string) => [
  times(5, i => circle(...pt(x, y, 9, 72 * i), 8, fill)),
  circle(x, y, 5, GOLD),
]

/**
 * Positions on the right repeat those on the left, as with x 44 and 156, but are written out
 * instead of mirrored because the colours differ. They follow the vine's ellipse by eye, so a new
 * ring size means placing them again.
 */
const flowercrown = drawing(
  // vine, closed into a ring behind the flowers
  ellipse(100, 96, 68, 42, flatPen(GREEN, 9)),
  mirrored(
    group(
      '#6BBF8A',
      path('M46 122Q44 138 28 142Q28 124 46 122Z'),
      path('M66 132Q72 146 62 158Q52 144 66 132Z'),
      path('M72 134Q74 118 88 114Q90 130 72 134Z'),
    ),
  ),
  // flowers, from left to right
  fivePetals(34, 104, PINK),
  fivePetals(44, 74, WHITE),
  fivePetals(70, 57, LIGHT_PINK),
  fivePetals(100, 52, DEEP_PINK),
  fivePetals(130, 57, WHITE),
  fivePetals(156, 74, LIGHT_PINK),
  fivePetals(166, 104, PINK),
  heart(100, 146, 20, LIGHT_PINK),
  mirrored(star(36, 166, 8, GOLD)),
)

/**
 * The ring reaches y 115.5 with its stroke, so the seam and box front, painted later from y 112,
 * make it look sunk into the box.
 */
const ringbox = drawing(
  // raised lid and its lining
  path('M46 112V72Q46 50 70 50H130Q154 50 154 72V112Z', DEEP_PINK),
  path('M57 112V74Q57 61 72 61H128Q143 61 143 74V112Z', SLATE),
  // ring and gem
  circle(100, 91, 20, flatPen(GOLD, 9)),
  polygon('89,36 111,36 120,48 100,70 80,48', '#BFE9FF'),
  polygon('100,36 111,36 120,48 100,48', WHITE),
  // box, seam and lines
  path('M44 116H156V160Q156 174 142 174H58Q44 174 44 160Z', PINK),
  rect(40, 112, 120, 11, 5, DEEP_PINK),
  path('M66 139H134M66 156H134', pen(LIGHT_PINK, 4), { opacity: 0.7 }),
  star(30, 44, 8, GOLD),
  star(172, 44, 9, GOLD),
  heart(158, 146, 11, LIGHT_PINK),
)

export const congratsArt: ArtSet = {
  weddingbouquet,
  babyshoes,
  rattle,
  tiara,
  bowtie,
  stroller,
  teddybear,
  heartballoon,
  flowercrown,
  ringbox,
}
