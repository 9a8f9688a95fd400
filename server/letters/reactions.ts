import { z } from 'zod'
import { REACTIONS } from '@/domain/letters/reactions'

export const reactionBody = z.object({ reaction: z.enum(REACTIONS.map(({ key }) => key)).optional() })

type ReactionState = { likedAt?: string | null; reaction?: string | null }

/** The state after a tap: the same reaction again takes it back, and a tap that names none means the heart. */
export function tapped({ likedAt, reaction }: ReactionState, key: string | undefined, now: string) {
  const current = likedAt ? (reaction ?? 'heart') : null
  const tappedKey = key ?? current ?? 'heart'
  const next = tappedKey === current ? null : tappedKey
  return { likedAt: next && (likedAt ?? now), reaction: next }
}
