/*
 * Pairs each term's lettering with an emblem and exports the pictures under their constants'
 * names. An emblem is listed first and its caption last, placed at the same spot in every picture,
 * so the emblem has to stay clear of the lower edge. The three fan pictures share one scene and
 * differ in the flap colours and the small sign at the upper left.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import {
  around,
  circle,
  drawing,
  group,
  heart,
  path,
  place,
  polygon,
  rect,
  ring,
  rotate,
  sparkle,
  star,
} from '@/data/cardArt/shapes'
import { times } from '@/domain/math/times'
import { CREAM, GREEN, ORANGE, PINK, ROSE, SKY, YELLOW } from './colors'
import { envelope, type Flaps } from './envelope'
import { lettering } from './lettering'

/** The term itself, beneath its emblem. */
const caption = (outline: string) => path(outline, CREAM, place(100, 172))

/** A pencil writing on an envelope. */
const letterScene = (flaps: Flaps) => [
  envelope(36, 66, 106, 76, flaps),
  group(
    rotate(34, 146, 68),
    rect(137, 28, 18, 63, 0, CREAM),
    path('M137 36V25a9 9 0 0 1 18 0V36Z', YELLOW),
    polygon('137,90 155,90 146,114', ORANGE),
  ),
]

/** Three dots in a centred row, each a little over the last. */
const trailingDots = (y: number, r: number) => times(3, i => circle(100 + 1.7 * r * (i - 1), y, r, ORANGE))

/**
 * Flap colours go top, right, bottom, left, so the two greens are the sides.
 */
const velupyeonnam = drawing(
  letterScene([SKY, GREEN, CREAM, GREEN]),
  sparkle(42, 42, 14, YELLOW),
  caption(lettering.velupyeonnam),
)

const velupyeonnyeo = drawing(
  letterScene([PINK, ROSE, CREAM, ROSE]),
  heart(43, 43, 14, ROSE),
  caption(lettering.velupyeonnyeo),
)

const velupyeonleo = drawing(
  letterScene([ORANGE, YELLOW, PINK, SKY]),
  star(43, 43, 15, YELLOW, { n: 8 }),
  caption(lettering.velupyeonleo),
)

/**
 * With a radius of 10 the dots sit at 83, 100 and 117, 17 apart, and so overlap by 3.
 */
const veluaddict = drawing(
  // a dizzy eye
  ring(100, 70, 56, 46, PINK),
  ring(100, 70, 36, 26, ORANGE),
  circle(100, 70, 15, YELLOW),
  trailingDots(140, 10),
  caption(lettering.veluaddict),
)

/**
 * The outer circles are centred 44 from the middle, right on the disc's rim, and stand about 23
 * apart. That is less than their width of 28, so the scallops close up.
 */
const velukku = drawing(
  // rosette
  around(100, 82, 12, circle(100, 38, 14, CREAM)),
  circle(100, 82, 44, CREAM),
  circle(100, 82, 30, PINK),
  around(100, 82, 4, path('M100 82C89 73 89 63 100 54C111 63 111 73 100 82Z', GREEN)),
  sparkle(158, 34, 14, YELLOW),
  circle(40, 126, 8, ORANGE),
  caption(lettering.velukku),
)

/**
 * Each petal ends at (100, 80), the point it turns about. Starting at 22.5 degrees leaves a gap,
 * not a petal, at the very top.
 */
const velusincere = drawing(
  // a heart in bloom
  times(8, i => rect(89, 18, 22, 62, 11, PINK, rotate(22.5 + 45 * i, 100, 80))),
  heart(100, 84, 33, ROSE),
  heart(100, 83, 17, CREAM),
  caption(lettering.velusincere),
)

const velunight = drawing(
  // the sky, with its moon and stars
  path('M22 112A78 78 0 0 1 178 112Z', SKY),
  path('M92 48.6A30 30 0 1 0 105 101A28 28 0 0 1 92 48.6Z', CREAM),
  star(126, 66, 17, YELLOW, { n: 8, inner: 0.42 }),
  circle(140, 98, 6, PINK),
  trailingDots(128, 9),
  caption(lettering.velunight),
)

/**
 * The shaft is 28 thick and arrives centred on y = 54, the height of the arrow's tip.
 */
const velureply = drawing(
  // arrow
  path('M30 120A80 80 0 0 1 110 40V68A52 52 0 0 0 58 120Z', ORANGE),
  polygon('96,22 96,86 148,54', ORANGE),
  // medal
  around(142, 112, 10, circle(142, 90, 11, YELLOW)),
  circle(142, 112, 22, YELLOW),
  star(142, 112, 14, ROSE, { inner: 0.5 }),
  caption(lettering.velureply),
)

const velufirst = drawing(
  star(120, 74, 52, ORANGE, { n: 8, inner: 0.27 }),
  circle(120, 74, 16, CREAM),
  // speed lines
  rect(18, 52, 48, 14, 7, YELLOW),
  rect(8, 78, 38, 14, 7, PINK),
  rect(24, 104, 44, 14, 7, SKY),
  caption(lettering.velufirst),
)

/**
 * Centres lie 48 apart across and 52 down, less than the coins' width of 60, so each later coin
 * covers part of its neighbours.
 */
const velurich = drawing(
  // a heap of coins
  circle(76, 56, 30, YELLOW),
  circle(124, 56, 30, PINK),
  circle(76, 108, 30, SKY),
  circle(124, 108, 30, GREEN),
  sparkle(100, 82, 26, ORANGE, 0.24),
  caption(lettering.velurich),
)

const velubeg = drawing(
  // a pleading eye
  path('M22 70Q100 -2 178 70Q100 142 22 70Z', SKY),
  circle(100, 70, 32, PINK),
  circle(100, 70, 20, ROSE),
  circle(92, 62, 7, CREAM),
  // tears
  path('M138 101C142 109 149.5 116 149.5 124.5a11.5 11.5 0 0 1 -23 0C126.5 116 134 109 138 101Z', SKY),
  path('M70 110C73 117 77.5 123 77.5 128.5a7.5 7.5 0 0 1 -15 0C62.5 123 67 117 70 110Z', PINK),
  sparkle(168, 36, 12, YELLOW),
  caption(lettering.velubeg),
)

export const veluTermArt: ArtSet = {
  velupyeonnam,
  velupyeonnyeo,
  velupyeonleo,
  veluaddict,
  velukku,
  velusincere,
  velunight,
  velureply,
  velufirst,
  velurich,
  velubeg,
}
