/*
 * Draws eight sheep pictures and joins them with the scenes and year emblems into a single art
 * set. The drawings are values built once, when the module loads, from shared figures placed by
 * position, tilt and scale. Parts are listed from back to front, so what is worn or held follows
 * the fleece and head. Other data refers to a drawing by its key, as the zodiac occasion does with
 * zdsheepface.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import { circle, drawing, group, path, pen, place, polygon, rect } from '@/data/cardArt/shapes'
import {
  bow,
  cloud,
  DARK,
  DARK_RED,
  GOLD,
  glint,
  head,
  legs,
  RED,
  shadow,
  sheepGlyph,
  sleepingHead,
  WHITE,
  WOOL,
  wool,
} from './figures'
import { sheepScenes } from './sheepScenes'
import { yearEmblems } from './yearEmblems'

const zdsheepface = drawing(
  wool(100, 108, 73, 63, 25),
  head(place(100, 106, 0, 1.45), { earTilt: 1.5, forelock: [7.7, 8.5] }),
)

const zdsheepstand = drawing(
  shadow(100, 184, 62),
  legs(130, [72, 180], [90, 186], [111, 181], [127, 183]),
  wool(100, 98, 61, 46),
  head(place(100, 78, 0, 1.22), { earTilt: 1.34, forelock: [7.7, 8.9] }),
)

/**
 * A head at 1.4 on a fleece of 45 by 40 makes it look young; the standing sheep has 1.22 on 61 by
 * 46.
 */
const zdsheeplamb = drawing(
  shadow(100, 178, 50),
  legs(126, [79, 176], [92, 181], [108, 177], [121, 178]),
  wool(100, 106, 45, 40, 21),
  head(place(100, 86, 0, 1.4), { earTilt: 0.39, forelock: [8.1, 9.5] }),
  bow(place(100, 36)),
)

const zdsheepscarf = drawing(
  wool(100, 114, 68, 54, 23),
  head(place(100, 88, 0, 1.18), { earTilt: -1.49, forelock: [9.1, 9.6] }),
  // band and hanging end
  path('M48 126Q100 156 152 126Q157 135 152 144Q100 174 48 144Q43 135 48 126Z', RED),
  path('M124 146L143 140L151 184L131 186Z', RED),
  // knit and fringe
  path(
    'M62 136l-3 10M77 141l-2 11M92 144l-1 11M107 144l1 11M123 141L127 160M129 164l16 -2M131 175l16 -2',
    pen(DARK_RED, 2.2),
    { opacity: 0.6 },
  ),
  path('M135 184V194M141.5 184V195M148 184V196', pen(RED, 3)),
  glint(34, 44, 7),
  glint(168, 52, 5),
)

/**
 * Drawn around 0,0 and scaled as a whole. The crown follows the flaps to cover their upper ends,
 * and the forelock is left out under it.
 */
const zdsheephat = drawing(
  group(
    place(100, 108, 0, 0.95),
    shadow(0, 84, 58.9),
    legs(36, [-24, 80], [-9, 82], [10, 79], [24, 78]),
    wool(0, 0, 59, 44.5, 20),
    head(place(0, -12, 0, 1.18), { earTilt: -1.5, forelock: 'none' }),
    // flaps, crown, band and knob
    polygon('-33,-32 -47,4 -32,-2', DARK_RED),
    polygon('33,-32 47,4 32,-2', DARK_RED),
    path('M-35 -28C-37 -84 37 -84 35 -28Q0 -18 -35 -28Z', RED),
    path('M-34 -28Q0 -18 34 -28', pen(GOLD, 3.4)),
    circle(0, -71, 5, GOLD),
  ),
)

const zdsheeppouch = drawing(
  wool(100, 112, 62, 55, 23),
  head(place(100, 80, 0, 1.1), { earTilt: -0.24, forelock: [8.5, 9.6] }),
  // sack, shine and gathered neck
  path('M76 138C50 156 50 190 100 190C150 190 150 156 124 138Z', RED),
  path('M72 153Q63 166 70 176', pen(WHITE, 3), { strokeOpacity: 0.28 }),
  path('M76 141L62 127Q70 120 80 126Q90 118 100 125Q110 118 120 126Q130 120 138 127L124 141Q100 146 76 141Z', DARK_RED),
  sheepGlyph(place(86, 148, 0, 0.46), GOLD, 7),
  circle(100, 137, 5.5, GOLD),
)

/**
 * The glyph's origin lies up and left of its middle: an offset of -6,-8 at scale 0.2 centres it on
 * the seal at 0,-4, so its middle is near 30,40. Changing the scale means changing the offset.
 */
const zdsheepenvelope = drawing(
  wool(100, 108, 66.5, 54.5),
  head(place(100, 84, 0, 1.12), { earTilt: 0.6, forelock: [8.7, 7.8] }),
  group(
    place(100, 152, -6),
    // envelope and flap
    rect(-28, -38, 56, 76, 7, RED),
    rect(-28, -38, 56, 24, 7, DARK_RED),
    path('M-28 -22H28V-14L0 -4L-28 -14Z', DARK_RED),
    // seal and greeting
    circle(0, -4, 11, GOLD),
    sheepGlyph(place(-6, -12, 0, 0.2), DARK_RED, 7),
    path('M-18 18H18M-18 26H8', pen(GOLD, 3.2)),
  ),
)

/**
 * Strokes a Z from its upper left corner: with 140, 34 and size 14 it runs to 154,34, back to
 * 140,48 and on to 154,48.
 */
const sleepMark = (x: number, y: number, size: number, width: number, opacity: number) =>
  path(`M${x} ${y}h${size}l${-size} ${size}h${size}`, pen(DARK, width), { opacity })

const zdsheepcloud = drawing(
  cloud(place(95, 150, 0, 1.9)),
  group(place(104, 108), wool(4, 2, 54, 36, 21), circle(60, 6, 9, WOOL), sleepingHead(place(-46, -4, 0, 1.02))),
  glint(176, 34, 9),
  glint(30, 44, 6),
  sleepMark(140, 34, 14, 3.5, 0.55),
  sleepMark(162, 58, 9, 3, 0.4),
)

/**
 * The spreads come last, so a key repeated in them would replace the drawing above without an
 * error.
 */
export const zodiacSheepArtNew: ArtSet = {
  zdsheepface,
  zdsheepstand,
  zdsheeplamb,
  zdsheepscarf,
  zdsheephat,
  zdsheeppouch,
  zdsheepenvelope,
  zdsheepcloud,
  ...sheepScenes,
  ...yearEmblems,
}
