/*
 * Composes three emblems from flat shapes, later ones over earlier, and exports them under their
 * constants' names.
 */
import type { ArtSet } from '@/data/cardArt/drawing'
import { circle, drawing, group, path, place, rect, ring } from '@/data/cardArt/shapes'
import { CREAM, ORANGE, PINK, SKY, YELLOW } from './colors'
import { envelope } from './envelope'

/**
 * Four scallops of 24 span the body's 52 to 148 exactly, and the liquid repeats its corner radius
 * of 30.
 */
const velubottle = group(
  place(0, 16),
  // cap, neck and body
  path('M78 40A22 22 0 0 1 122 40Z', YELLOW),
  rect(84, 36, 32, 26, 4, CREAM),
  rect(52, 58, 96, 88, 30, CREAM),
  // liquid and a bubble
  path(
    'M52 97.6a12 12 0 0 1 24 0a12 12 0 0 1 24 0a12 12 0 0 1 24 0a12 12 0 0 1 24 0V116a30 30 0 0 1 -30 30H82a30 30 0 0 1 -30 -30Z',
    PINK,
  ),
  circle(100, 112, 9, ORANGE),
)

const veluyelm = drawing(
  ring(100, 96, 70, 56, YELLOW),
  ring(100, 96, 44, 32, PINK),
  // the point of a fountain pen, with its breather hole and slit
  path('M82 42H118C118 68 122 88 134 108C118 128 106 156 100 182C94 156 82 128 66 108C78 88 82 68 82 42Z', CREAM),
  circle(100, 102, 9, ORANGE),
  rect(97.5, 106, 5, 62, 2.5, ORANGE),
)

/**
 * The top flap's tip falls at 50 + 0.625 * 96 = 110, so the seal, spanning 95 to 117, covers it.
 */
const veluletter = drawing(
  envelope(32, 50, 136, 96, [PINK, YELLOW, ORANGE, SKY]),
  circle(100, 106, 11, CREAM), // seal
)

export const veluArt: ArtSet = { velubottle, veluyelm, veluletter }
