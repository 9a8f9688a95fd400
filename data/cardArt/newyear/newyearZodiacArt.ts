/*
 * Draws eight zodiac animals, mostly as faces seen from the front, and collects them in one
 * ArtSet. Symmetrical parts are written for the left side and passed through mirrored, around x =
 * 100. Where eyes need a glint, a shared helper places them instead, so those calls must stay
 * outside mirrored. Shapes go from back to front: horns, ears and combs come before the head that
 * hides their roots.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  circle,
  drawing,
  ellipse,
  group,
  mirrored,
  path,
  pen,
  polygon,
  rect,
  star,
  tilted,
} from '@/data/cardArt/shapes'
import { BROWN, CREAM, DARK_GOLD, DARK_GREEN, DARK_RED, GOLD, GREEN, INK, ORANGE, PINK, RED, WHITE } from './colors'

const TAN = '#D9A978'
/**
 * A key of the newyear palette in ART_RECOLOR, paired there with #E0B48A, so both places must keep
 * the same text.
 */
const DARK_BROWN = '#5E3A22'
const GREY = '#8C93A3'

/** The left eye's place gives both. Their glints are not mirrored: the light falls from the upper left. */
const eyes = (left: number, y: number, glint = 2.4) =>
  [left, 200 - left].map(x => [circle(x, y, 7, INK), circle(x - 2, y - 3, glint, WHITE)])

/**
 * eyes(76, 108, 2.5) puts pupils at 76 and 124 and glints at 74 and 122. The tooth ends at x =
 * 100, so its mirror image touches it and the pair meets in the middle.
 */
const nyrat = drawing(
  // ears, head and muzzle
  mirrored(circle(52, 62, 30, GREY), circle(52, 62, 19, PINK)),
  ellipse(100, 118, 62, 58, '#C9CED8'),
  ellipse(100, 142, 36, 28, CREAM),
  eyes(76, 108, 2.5),
  // nose, teeth, whiskers and cheeks
  ellipse(100, 128, 9, 7, PINK),
  mirrored(
    rect(92, 141, 8, 13, 2.5, WHITE, { stroke: GREY, strokeWidth: 1.6 }),
    path('M100 136V139Q92 146 84 139', pen(GREY, 3)),
  ),
  path('M44 132L10 124M46 142L8 144M156 132L190 124M154 142L192 144', pen(GREY, 4)),
  mirrored(circle(66, 134, 7, PINK, { opacity: 0.6 })),
)

/**
 * The head stops at y = 150 but the muzzle reaches 172, so the muzzle forms the chin.
 */
const nyox = drawing(
  // horns and ears
  mirrored(
    path('M58 76C36 68 30 48 40 28C46 46 58 54 74 57Z', pen(DARK_GOLD, 3), '#F3D48E'),
    tilted(-18, ellipse(34, 92, 22, 13, BROWN)),
  ),
  // head and forelock
  path('M100 52C136 52 156 66 156 96C156 128 136 150 100 150C64 150 44 128 44 96C44 66 64 52 100 52Z', BROWN),
  path('M70 56Q100 43 130 56Q130 74 116 80Q106 77 100 66Q94 77 84 80Q70 74 70 56Z', DARK_BROWN),
  // muzzle
  ellipse(100, 138, 44, 34, TAN),
  mirrored(ellipse(86, 140, 6, 9, DARK_BROWN)),
  eyes(72, 95),
)

/**
 * These eyes are mirrored circles without glints, and each pupil sits one unit towards the middle.
 * The fangs are a single zigzag closed along y = 162, with points at x = 94 and 106.
 */
const nydragon = drawing(
  // horns and fins
  mirrored(
    path('M64 56C56 42 58 26 70 14C71 28 77 38 86 48ZM62 40C54 38 48 32 47 24C53 29 58 30 64 30Z', GOLD),
    path('M46 82L15 79L25 89L15 96L27 100L22 108L44 108Z', RED),
  ),
  // head, crest and snout
  path('M100 38C138 38 162 66 162 102C162 144 136 172 100 172C64 172 38 144 38 102C38 66 62 38 100 38Z', GREEN),
  path('M74 43Q100 32 126 43L120 58L111 52L100 68L89 52L80 58Z', RED),
  ellipse(100, 140, 48, 32, DARK_GREEN),
  // nostrils, eyes, whiskers and fangs
  mirrored(ellipse(80, 142, 7, 10, INK), circle(72, 98, 11, WHITE), circle(73, 99, 6, INK)),
  path('M54 148C20 146 48 180 30 190M146 148C180 146 152 180 170 190', pen(GOLD, 6)),
  polygon('88,162 94,174 100,162 106,174 112,162', WHITE),
)

/**
 * The coil is stacked from the bottom, each green ellipse above a dark one that serves as its
 * shade. The neck is a stroke 26 wide, not a filled shape, and the head covers its end. The tongue
 * starts at x = 134, inside the head, and so has to be drawn earlier.
 */
const nysnake = drawing(
  // coil
  ellipse(100, 166, 70, 20, DARK_GREEN),
  ellipse(100, 152, 66, 22, GREEN),
  ellipse(100, 132, 50, 18, DARK_GREEN),
  ellipse(100, 120, 46, 17, GREEN),
  // tongue, neck and head
  path('M134 56L152 51L163 56M152 51L159 40', pen(RED, 4)),
  path('M88 114C62 96 66 54 104 56', pen(GREEN, 26)),
  tilted(-6, ellipse(114, 58, 26, 19, GREEN)),
  circle(108, 56, 4, INK),
  circle(124, 54, 4, INK),
  // spots
  group(
    GOLD,
    circle(50, 156, 5),
    circle(78, 164, 5),
    circle(112, 166, 5),
    circle(144, 160, 5),
    circle(66, 122, 4),
    circle(96, 126, 4),
    circle(128, 124, 4),
  ),
)

/**
 * The face ends at y = 158, exactly where the head circle does (96 + 62), so moving either one
 * breaks the shared chin.
 */
const nymonkey = drawing(
  // ears, head and face
  mirrored(circle(36, 104, 24, BROWN), circle(36, 104, 13, TAN)),
  circle(100, 96, 62, BROWN),
  path('M100 84C90 68 56 70 56 102C56 128 78 148 100 158C122 148 144 128 144 102C144 70 110 68 100 84Z', TAN),
  ellipse(100, 138, 30, 22, CREAM),
  eyes(80, 94),
  // nostrils and smile
  mirrored(ellipse(92, 124, 3.5, 4.5, DARK_BROWN)),
  path('M86 142Q100 154 114 142', pen(DARK_BROWN, 3.5)),
  // fruit
  circle(158, 168, 14, ORANGE),
  path('M158 154Q161 146 170 146', pen(GREEN, 4)),
)

/**
 * The comb reaches down to y = 66 and the head starts at 56, which hides its straight base. The
 * wattle starts at 130, behind the beak's tip at 142, so the beak must follow it.
 */
const nyrooster = drawing(
  // comb, head and wings
  path('M72 50L80 66H120L130 50L100 36Z', RED),
  group(RED, circle(78, 42, 16), circle(100, 32, 19), circle(124, 42, 16)),
  ellipse(100, 112, 52, 56, CREAM),
  mirrored(path('M49 104C34 118 36 148 54 164C62 146 60 120 49 104Z', ORANGE)),
  eyes(78, 100),
  // wattle and beak
  path('M100 130C88 142 86 158 94 160Q98 161 100 157Q102 161 106 160C114 158 112 142 100 130Z', RED),
  polygon('84,116 116,116 100,142', GOLD),
  polygon('84,116 116,116 100,124', DARK_GOLD),
  // cheeks and ruff
  mirrored(circle(66, 124, 8, PINK, { opacity: 0.65 })),
  path('M70 161Q100 181 130 161', pen(ORANGE, 8)),
)

/**
 * The blaze runs to y = 114, past the muzzle's top at 110, so the two cream areas join without a
 * gap. The tongue's end is a half circle of radius 8, half its width of 16, and stops at 160, just
 * inside the muzzle.
 */
const nydog = drawing(
  // ears, head, blaze and muzzle
  mirrored(path('M74 54C48 44 28 66 26 102C25 120 32 130 42 128C58 124 68 90 74 54Z', BROWN)),
  ellipse(100, 106, 56, 58, TAN),
  path('M78 53Q100 43 122 53C112 66 106 80 108 114H92C94 80 88 66 78 53Z', CREAM),
  ellipse(100, 136, 34, 26, CREAM),
  eyes(78, 98),
  // nose, tongue and mouth
  ellipse(100, 120, 12, 9, INK),
  path('M92 144L100 139L108 144V152A8 8 0 0 1 92 152Z', PINK),
  path('M100 128V138Q94 148 85 142M100 138Q106 148 115 142', pen(INK, 4)),
  // coin
  circle(160, 172, 11, GOLD),
  circle(160, 172, 5, DARK_GOLD),
)

/**
 * The inner ears and cheeks are see-through red, so their final tint depends on the pink beneath
 * them.
 */
const nypig = drawing(
  // ears and head
  mirrored(
    path('M46 76Q36 56 40 34Q62 32 80 48Z', PINK),
    path('M50 64Q45 53 47 41Q59 41 68 48Z', RED, { opacity: 0.45 }),
  ),
  circle(100, 106, 66, PINK),
  // snout, eyes and cheeks
  ellipse(100, 126, 34, 26, '#F9A8BC'),
  mirrored(ellipse(88, 126, 5.5, 8, DARK_RED)),
  eyes(72, 92),
  mirrored(circle(54, 116, 10, RED, { opacity: 0.3 })),
  star(100, 66, 8, GOLD, { inner: 0.5 }),
)

/**
 * The constants' names serve as keys. The other four zodiac animals, tiger, rabbit, horse and
 * sheep, are in newyearMoreArt.
 */
export const newyearZodiacArt: ArtSet = { nyrat, nyox, nydragon, nysnake, nymonkey, nyrooster, nydog, nypig }
