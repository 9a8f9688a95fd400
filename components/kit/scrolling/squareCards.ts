import { vs } from '@/components/kit/scale'
import { radius, spacing } from '@/components/kit/theme'

const SIDE = vs(320)
const GAP = vs(14)

/** Grows downwards for a large text size, and the others in its row with it. */
export const SQUARE_CARD = {
  flexGrow: 1,
  width: SIDE,
  minHeight: SIDE,
  justifyContent: 'space-between',
  padding: vs(24),
  borderRadius: radius.xl,
} as const

/** For a `PeekingRow` of them, which runs from edge to edge and stops at each. */
export const SQUARE_CARD_ROW = {
  gap: GAP,
  snapToInterval: SIDE + GAP,
  decelerationRate: 'fast',
  style: { flexGrow: 0, marginHorizontal: -spacing.xl },
} as const
