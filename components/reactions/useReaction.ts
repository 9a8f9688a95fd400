import { useState } from 'react'
import { currentReaction, type ReactionState, reactionOf } from '@/domain/letters/reactions'
import { useLikeHeart } from './useLikeHeart'

/** The request that sends a tapped reaction, and writes its answer into the cached letter. */
type Like = { mutate: (key: string) => void; isPending: boolean }

/**
 * The reader's reaction to a letter. A tap shows at once, but counts only while its request runs:
 * however many of them fail, what remains is what the service knows.
 */
export function useReaction(letter: ReactionState, like: Like) {
  const [tapped, setTapped] = useState<string | null>(null)
  const { press, buttonScale, overlay } = useLikeHeart()
  const reaction = like.isPending ? tapped : currentReaction(letter)

  const pickReaction = (key: string) => {
    const next = key === reaction ? null : key
    setTapped(next)
    like.mutate(key)
    press(next !== null, reactionOf(next)?.emoji)
  }
  return { row: { reaction, onSelect: pickReaction, buttonScale }, overlay }
}
