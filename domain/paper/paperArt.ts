import { seededRandom } from '@/domain/seededRandom'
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

/** How far rings, tape and the sheets behind reach beyond a paper. The art of the others ends at their edge. */
export const OVERHANGS: Partial<Record<PaperId, number>> = { spring: 16, springTop: 16, poster: 20, clip: 40 }

/** The shapes of a paper from back to front: the same ones for the same seed and size, on every device. */
export const paperArt = (id: PaperId, sheet: Omit<Sheet, 'random'>): Shape[] =>
  RECIPES[id]({ ...sheet, random: seededRandom(`${sheet.seed}:${id}`) })
