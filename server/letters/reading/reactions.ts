import { z } from 'zod'
import { currentReaction, REACTIONS, type ReactionState } from '@/domain/letters/reactions'

export const reactionBody = z.object({ reaction: z.enum(REACTIONS.map(({ key }) => key)).optional() })

/** The state after a tap: the same reaction again takes it back, and a tap that names none means the heart. */
export function tapped(state: ReactionState, key: string | undefined, now: string) {
  const current = currentReaction(state)
  const tappedKey = key ?? current ?? 'heart'
  const next = tappedKey === current ? null : tappedKey
  return { likedAt: next && (state.likedAt ?? now), reaction: next }
}
