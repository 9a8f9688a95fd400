import { useEffect, useEffectEvent } from 'react'
import { LikeHeartOverlay } from '@/components/reactions/LikeHeartOverlay'
import { useLikeHeart } from '@/components/reactions/useLikeHeart'
import { useReactionBurst } from '@/components/reactions/useReactionBurst'
import { readerReactions } from '@/domain/letters/ownLetter'
import { reactionOf } from '@/domain/letters/reactions'
import type { Message } from '@/domain/records/letters/message'

/** A heart is drawn, not written. */
const largeEmojiOf = (key: string) => (key !== 'heart' && reactionOf(key)?.emoji) || null

/** Shows the writer how a letter was taken: when it opens, and again when someone has reacted since. */
export function ReaderReactions({ letter }: { letter: Message }) {
  const heart = useLikeHeart()
  const burst = useReactionBurst()
  const { key, reactions = [] } = readerReactions(letter) ?? {}
  const celebrate = useEffectEvent(() => {
    const emojis = reactions.map(largeEmojiOf)
    if (emojis.length > 1) burst.play(emojis)
    else heart.press(true, emojis[0])
  })
  useEffect(() => {
    if (key) celebrate()
  }, [key])
  return (
    <>
      <LikeHeartOverlay state={heart.overlay} />
      {burst.node}
    </>
  )
}
