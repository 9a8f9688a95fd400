import type { ArtSet } from '@/data/cardArt/drawing'
import { circle, drawing, path, pen, place, polygon, rect, sparkle } from '@/data/cardArt/shapes'
import { CREAM, ORANGE, PINK, SKY, YELLOW } from './colors'
import { lettering } from './lettering'

/** A bar of a chart, standing on the baseline that the charts share. */
const bar = (x: number, height: number, fill: string) => rect(x, 150 - height, 16, height, 8, fill)

/** A reel of a counter, with a digit in its reading band. */
const reel = (x: number, digit: string) => [
  rect(x - 22, 48, 44, 104, 16, CREAM),
  rect(x - 22, 79, 44, 42, 8, YELLOW),
  path(digit, ORANGE, place(x, 100)),
]

const veluamount = drawing(
  reel(52, lettering.one),
  reel(100, lettering.two),
  reel(148, lettering.three),
  circle(52, 64, 6, PINK),
  circle(100, 136, 6, ORANGE),
  circle(148, 64, 6, SKY),
)

const veluledger = drawing(
  // earned beside spent
  [54, 80, 66].map((height, day) => bar(30 + 42 * day, height, YELLOW)),
  [34, 46, 92].map((height, day) => bar(48 + 42 * day, height, CREAM)),
  circle(162, 52, 9, PINK),
  circle(40, 64, 7, SKY),
)

const veluaihelp = drawing(
  sparkle(100, 70, 46, YELLOW),
  // help by the day
  rect(44, 134, 22, 18, 8, CREAM),
  rect(78, 124, 22, 28, 8, CREAM),
  rect(112, 140, 22, 12, 6, CREAM),
  rect(146, 116, 22, 36, 8, PINK),
  circle(154, 42, 8, ORANGE),
  circle(42, 104, 6, SKY),
)

const velusign = drawing(
  // a signature above its line
  path(
    'M36 122C44 102 50 72 59 72C70 72 62 122 75 122C87 122 93 74 103 74C113 74 104 114 115 114C127 114 138 73 149 73C156 73 152 88 156 96',
    pen(CREAM, 11),
  ),
  rect(34, 146, 132, 10, 5, YELLOW),
  circle(168, 52, 9, PINK),
)

const veluvideo = drawing(
  // screen, play button and recording light
  rect(30, 54, 140, 92, 24, PINK),
  polygon('88,78 88,122 126,100', CREAM),
  circle(150, 74, 7, ORANGE),
  rect(62, 156, 76, 10, 5, YELLOW), // stand
)

const velustyle = drawing(
  // speaker
  circle(64, 82, 26, CREAM),
  path('M26 152C26 126 42 112 64 112C86 112 102 126 102 152Z', CREAM),
  // speech bubble
  rect(96, 44, 78, 52, 18, YELLOW),
  polygon('112,94 132,94 108,114', YELLOW),
  rect(108, 60, 40, 8, 4, ORANGE),
  rect(108, 76, 26, 8, 4, ORANGE),
  circle(150, 134, 10, PINK),
  circle(170, 118, 6, SKY),
)

const veludow = drawing(
  // a week, its busiest day lit
  [46, 66, 38, 98, 60, 32, 54].map((height, day) => bar(26 + 20 * day, height, day === 3 ? YELLOW : CREAM)),
  circle(94, 36, 8, ORANGE),
  circle(170, 58, 6, PINK),
)

const veluhour = drawing(
  // face, its busiest hours lit
  circle(100, 100, 64, CREAM),
  path('M100 100V36A64 64 0 0 1 155.4 68Z', YELLOW),
  // hands and hub
  rect(96, 62, 8, 42, 4, ORANGE),
  rect(96, 96, 34, 8, 4, ORANGE),
  circle(100, 100, 9, PINK),
  circle(160, 150, 8, SKY),
)

export const veluLiveArt: ArtSet = {
  veluamount,
  veluledger,
  veluaihelp,
  velusign,
  veluvideo,
  velustyle,
  veludow,
  veluhour,
}
