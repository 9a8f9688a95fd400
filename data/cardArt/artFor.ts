import type { ArtDrawing } from './drawing'
import { ART_RECOLOR } from './palettes'
import { recolorNode } from './recolor'
import { familyOfArt } from './registry'
import { ART_SETS } from './sets'

/** A drawing in its stored colours. */
export const storedArt = (id: string) => ART_SETS[familyOfArt(id) ?? '']?.().find(set => id in set)?.[id]

const recolored = new Map<string, ArtDrawing>()

/** A drawing as cards show it: in the colours of its own family, whatever the occasion of the card. */
export function artFor(id: string) {
  const stored = storedArt(id)
  const palette = ART_RECOLOR[familyOfArt(id) ?? '']
  if (!stored || !palette) return stored
  if (!recolored.has(id)) recolored.set(id, recolorNode(stored, palette))
  return recolored.get(id)
}
