/*
 * Builds ten pictures and exports them as one set keyed by constant name. Parts are painted in the
 * order in which they are listed, and many joins rely on a later part to cover them. Figures that
 * are turned are mostly drawn about their own origin and then placed, or rotated about a named
 * point.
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

/**
 * The short form matters: a palette entry for '#FFFFFF' doesn't match it, so these whites stay
 * white.
 */
const WHITE = '#fff'
const PINK = '#F58AA5'
const PALE_PINK = '#FFC3D1'
const YELLOW = '#FFC83D'
const BEIGE = '#FFE2BD'
const TAN = '#E9BC88'
const BROWN = '#8A5A3C'
const BLUE = '#4A90D9'
const LIGHT_BLUE = '#B8D6F2'
const PALE_BLUE = '#DCEBFA'
const NAVY = '#1B4A7A'
const STEEL = '#9DB3C8'
const GREEN = '#5DBB8A'
const DARK_GREEN = '#2F8A5F'

/**
 * The strip is drawn level about its origin and then turned as one, so pad and holes stay in line.
 * The nested lists give four holes, at 6 either side and 5 above and below the middle.
 */
const bandageheart = drawing(
  heart(100, 106, 68, PINK),
  // strip, pad and holes
  group(
    place(103, 104, -38),
    rect(-46, -15, 92, 30, 15, BEIGE),
    rect(-16, -15, 32, 30, 0, TAN),
    [-6, 6].map(x => [-5, 5].map(y => circle(x, y, 2.4, BROWN, { opacity: 0.5 }))),
  ),
  star(168, 38, 10, YELLOW),
  star(38, 150, 7, LIGHT_BLUE),
)

/**
 * The band shares the cloth's top edge, and its lower edge is the cloth's raised by 46, so both
 * wave alike. The pole covers their left edge.
 */
const whiteflag = drawing(
  ellipse(70, 176, 42, 8, LIGHT_BLUE),
  // cloth and its band
  path('M65 40Q90 28 116 39T166 38V98Q142 110 116 99T65 100Z', WHITE),
  path('M65 40Q90 28 116 39T166 38V52Q142 64 116 53T65 54Z', PALE_BLUE),
  heart(117, 77, 12, PINK),
  // pole
  rect(58, 26, 8, 152, 4, BROWN),
  circle(62, 24, 9, YELLOW),
)

/** Grows from a point of the branch. */
const oliveLeaf = (x: number, y: number, degrees: number, scale = 1) =>
  path('M0 0C12 -11 36 -11 54 0C36 11 12 11 0 0Z', place(x, y, degrees, scale))

/**
 * The shine is inside the turned group, so it leans with the fruit.
 */
const oliveFruit = (x: number, y: number) =>
  group(
    place(x, y, -12),
    ellipse(0, 0, 15, 20, DARK_GREEN, { stroke: GREEN, strokeWidth: 3 }),
    path('M-8 1Q-8 -8 -3 -12', pen(WHITE, 3.5), { opacity: 0.8 }),
  )

/**
 * Leaves have no fill of their own and take the group's green. At 0 degrees a leaf points right,
 * so -104 is nearly straight up. The fruits come last and hide the ends of their stalks.
 */
const olive = drawing(
  // branch, and the stalks of its olives
  path('M30 160Q80 104 146 64M62 128Q74 134 76 148M108 90Q126 104 128 122', pen(DARK_GREEN, 6)),
  group(
    GREEN,
    // above the branch, below it, and at its tip
    oliveLeaf(48, 141, -104),
    oliveLeaf(74, 117, -100),
    oliveLeaf(101, 95, -96),
    oliveLeaf(128, 76, -92, 0.9),
    oliveLeaf(76, 116, 18, 0.7),
    oliveLeaf(124, 79, 8),
    oliveLeaf(143, 66, -38, 0.88),
  ),
  oliveFruit(78, 163),
  oliveFruit(131, 138),
  star(30, 58, 9, YELLOW),
)

/** The left one, its handle towards the middle. */
const mug = (glaze: string) =>
  group(
    rotate(-6, 50, 124),
    path('M74 106C101 102 101 138 70 138', pen(glaze, 8)),
    path('M20 90H78V128C78 148 68 158 49 158C30 158 20 148 20 128Z', glaze),
  )

/**
 * `mirrored` would repeat the same glaze, so the second mug is flipped by hand: x becomes 200 - x,
 * which turns its handle to the middle as well.
 */
const twomugs = drawing(
  mug(BLUE),
  group({ transform: 'translate(200 0) scale(-1 1)' }, mug(PINK)),
  heart(100, 82, 14, PALE_PINK),
  rect(22, 160, 156, 10, 5, LIGHT_BLUE), // table
  [36, 56, 144, 164].map(x => path(`M${x} 74q-7 -7 0 -14t0 -14`, pen(LIGHT_BLUE, 5))), // steam
)

/**
 * The canopy's lower edge is four scallops of 38, which lead from x = 176 back to 24. It comes
 * after the shaft and hides its upper part.
 */
const sharedumbrella = drawing(
  path('M100 24V150A12.5 12.5 0 0 1 75 150', pen(BROWN, 7)), // shaft and handle
  // canopy and ribs
  path(
    'M24 102C26 58 60 30 100 30C140 30 174 58 176 102q-19 -15 -38 0q-19 -15 -38 0q-19 -15 -38 0q-19 -15 -38 0Z',
    BLUE,
  ),
  path('M62 101Q66 52 100 31Q134 52 138 101M100 31V101', flatPen(NAVY, 3), { opacity: 0.35 }),
  path('M35 118l-6 14M57 128l-6 14M153 120l-6 14M174 118l-6 14', pen(LIGHT_BLUE, 5)), // rain
  heart(128, 158, 14, PINK),
)

/**
 * The seams' inner ends at y = 106 lie under the flap, whose edge is at about 111 there.
 */
const sorryletter = drawing(
  rect(28, 60, 144, 100, 12, '#FFF3DE'),
  // seams, flap and seal
  mirrored(line(33, 153, 86, 106, pen(TAN, 4))),
  path('M40 60H160Q168 60 171 67L100 122L29 67Q32 60 40 60Z', BEIGE),
  path('M32 69L100 122L168 69', pen(TAN, 3)),
  heart(100, 116, 17, PINK),
  heart(156, 40, 14, PALE_PINK),
  star(40, 38, 9, YELLOW),
)

const afterrain = drawing(
  // the sun, rising over the arch
  [-50, 0, 50].map(angle => line(100, 26, 100, 18, pen(YELLOW, 5), rotate(angle, 100, 54))),
  circle(100, 54, 18, YELLOW),
  [PINK, YELLOW, GREEN, BLUE].map((band, i) => {
    // Radii are 78, 67, 56 and 45. The pen of 11.5 is a little wider than the step of 11, so no
    // gap shows between bands. The clouds, drawn later, cover their flat ends.
    const r = 78 - 11 * i
    return path(`M${100 - r} 150A${r} ${r} 0 0 1 ${100 + r} 150`, flatPen(band, 11.5))
  }),
  mirrored(ellipse(38, 156, 30, 15, WHITE), ellipse(64, 163, 22, 12, WHITE)), // clouds
)

/**
 * The stem starts inside the soil's ellipse and is drawn after it, so it seems to grow out of it.
 */
const sprout = drawing(
  // pot and soil
  path('M44 128A56 12 0 0 1 156 128L146 168Q143 180 130 180H70Q57 180 54 168Z', TAN),
  ellipse(100, 128, 49, 8, BROWN),
  // stem and leaves
  line(100, 126, 100, 76, pen(DARK_GREEN, 7)),
  path('M99 94C72 100 50 84 46 58C74 52 96 68 99 94Z', GREEN),
  path('M100 82C100 54 124 36 154 42C150 70 128 86 100 82Z', DARK_GREEN),
  path('M160 78C164 88 170 94 170 102A10 10 0 0 1 150 102C150 94 156 88 160 78Z', LIGHT_BLUE), // drop
  star(40, 36, 8, YELLOW),
)

/**
 * The rays start 52 from the sun's centre, clear of its radius of 40. None points down, where the
 * cloud covers the sun.
 */
const sunbreak = drawing(
  [-80, -42, 0, 42, 80].map(angle => line(100, 34, 100, 19, pen(YELLOW, 7), rotate(angle, 100, 86))),
  circle(100, 86, 40, YELLOW),
  // cloud and its underside
  path('M48 168A25 25 0 1 1 62 122A42 42 0 0 1 136 120A28 28 0 1 1 154 168Z', WHITE),
  path('M26 153Q70 166 154 168H48Q33 167 26 153Z', PALE_BLUE),
  heart(100, 138, 13, PALE_PINK),
)

/**
 * A pen on `heart` would be scaled by 68 with its outline, so the stitch is a path of its own.
 * Round ends add 2.8 to each dash of 7.3, which leaves gaps of 2.8.
 */
const stitchheart = drawing(
  heart(100, 108, 68, PINK),
  // the running stitch, and a cross in the middle
  path(
    'M100 155C52 116 42 86 50 68C58 52 82 56 89 76Q100 100 111 76C118 56 142 52 150 68C158 86 148 116 100 155Z',
    pen(WHITE, 2.8),
    { strokeDasharray: '7.3 5.6', opacity: 0.95 },
  ),
  group(pen(NAVY, 4), line(90, 104, 110, 124), line(110, 104, 90, 124)),
  // needle and thread
  path('M159 40L186 16L162 43Z', pen(STEEL, 3), STEEL),
  circle(156, 46, 5, flatPen(STEEL, 3)),
  path('M155 47C120 54 148 84 116 100', pen(BLUE, 3)),
  star(32, 40, 9, YELLOW),
)

/**
 * The keys are the constants' names, so renaming a constant renames its art.
 */
export const sorryArt: ArtSet = {
  bandageheart,
  whiteflag,
  olive,
  twomugs,
  sharedumbrella,
  sorryletter,
  afterrain,
  sprout,
  sunbreak,
  stitchheart,
}
