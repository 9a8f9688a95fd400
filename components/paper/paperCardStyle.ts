import type { ViewStyle } from 'react-native'
import { radius, spacing } from '@/components/kit/theme'
import { dc } from '@/domain/paper/dc'
import { paperInfo, type Stationery } from '@/domain/paper/papers'
import type { ThemeMode } from '@/stores/look/theme'

/** How far a paper that bleeds reaches to the left: over the margin of the screen. */
export const PAPER_BLEED = spacing.lg

/** Goes over a letter card's own style, which is all that the plain paper has. */
export function paperCardStyle(id: Stationery, mode: ThemeMode): ViewStyle | undefined {
  const paper = paperInfo(id)
  if (paper.id === 'plain') return undefined
  return {
    // The parchment's torn outline is drawn by its art.
    backgroundColor: paper.id === 'aged' ? 'transparent' : dc(paper.base, mode),
    borderRadius: paper.radius ?? radius.lg,
    ...(paper.bleedLeft && { marginLeft: -PAPER_BLEED, paddingLeft: spacing.lg + PAPER_BLEED }),
  }
}
