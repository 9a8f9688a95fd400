import type { ViewStyle } from 'react-native'
import { radius, spacing } from '@/components/kit/theme'
import { paperInfo, type Stationery } from '@/domain/paper/papers'
import { dc } from '@/domain/paper/themedColor'
import type { ThemeMode } from '@/stores/look/theme'

/** How far a paper that bleeds reaches to the left: over the margin of the screen. */
export const PAPER_BLEED = spacing.lg

const LYING = '0 1px 2px rgba(13,11,9,0.1), 0 8px 20px rgba(13,11,9,0.07)'

/** Goes over a letter card's own style, which is all that the plain paper has. */
export function paperCardStyle(id: Stationery, mode: ThemeMode): ViewStyle | undefined {
  const paper = paperInfo(id)
  if (paper.id === 'plain') return undefined
  return {
    ...(paper.base === undefined
      ? { backgroundColor: 'transparent', boxShadow: 'none' }
      : { backgroundColor: dc(paper.base, mode), boxShadow: LYING }),
    borderRadius: paper.radius ?? radius.lg,
    ...(paper.bleedLeft && { marginLeft: -PAPER_BLEED, paddingLeft: spacing.lg + PAPER_BLEED }),
  }
}
