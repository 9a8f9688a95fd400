import type { ArtDrawing } from './drawing'
import { ART_RECOLOR } from './palettes'
import { recolorNode } from './recolor'
import { familyOfArt } from './registry'
import { ART_SETS } from './sets'

/** Every drawing by its id, in its stored colours. */
export const CARD_ART_ELEMENTS: ReadonlyMap<string, ArtDrawing> = new Map(ART_SETS.flatMap(set => Object.entries(set)))

const recolored = new Map<string, ArtDrawing>()

/** A drawing as cards show it: in the colours of its own family, whatever the occasion of the card. */
export function artFor(id: string) {
  const stored = CARD_ART_ELEMENTS.get(id)
  const palette = ART_RECOLOR[familyOfArt(id) ?? '']
  if (!stored || !palette) return stored
  if (!recolored.has(id)) recolored.set(id, recolorNode(stored, palette))
  return recolored.get(id)
}
