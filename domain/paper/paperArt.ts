import { seededRandom } from '@/domain/math/seededRandom'
import { clip, hearts, poster, spring, springTop } from './doodledPapers'
import type { PaperId } from './papers'
import type { Shape, Sheet } from './shapes'
import { aged, grid, notebook, punched, ridge, unfold } from './texturedPapers'

const RECIPES: Record<PaperId, (sheet: Sheet) => Shape[]> = {
  plain: () => [],
  hearts,
  spring,
  springTop,
  poster,
  clip,
  unfold,
  ridge,
  punched,
  grid,
  notebook,
  aged,
}

/** How far hearts, rings, tape, shadow and the sheets behind reach beyond a paper. Other art ends at its edge. */
export const OVERHANGS: Partial<Record<PaperId, number>> = {
  hearts: 20,
  spring: 16,
  springTop: 16,
  poster: 28,
  clip: 28,
  aged: 4,
}

/** The shapes of a paper from back to front: the same ones for the same seed and size, on every device. */
export const paperArt = (id: PaperId, sheet: Omit<Sheet, 'random'>): Shape[] =>
  RECIPES[id]({ ...sheet, random: seededRandom(`${sheet.seed}:${id}`) })
