import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useState } from 'react'
import { hasFailed } from '@/domain/letters/narration'
import { quoted } from '@/domain/notifications/item'
import type { Message } from '@/domain/records/letters/message'
import { invalidate } from '@/services/invalidate'
import { useMessageNarration, useMessages } from '@/services/letters/messageQueries'
import { showToast } from '@/stores/notices/toast'

function PendingNarrationWatcher({ letter, onEnd }: { letter: Message; onEnd: () => void }) {
  const cache = useQueryClient()
  const narration = useMessageNarration(letter.id, { status: 'pending' })
  const { status, refundedMl, alreadyNotified } = narration
  const tell = () => {
    const video = `${quoted(letter.title)} 낭독 영상`
    const refund = refundedMl ? ` 사용한 ${refundedMl}ml은 환불해드렸어요` : ''
    if (hasFailed(narration)) showToast(`${video} 생성에 실패했어요.${refund}`, 'error')
    else showToast(`${video}이 완성됐어요`)
  }
  const end = useEffectEvent(() => {
    if (!alreadyNotified) tell()
    invalidate(cache, ['messages'])
    onEnd()
  })
  const hasEnded = status === 'done' || status === 'failed'
  useEffect(() => {
    if (hasEnded) end()
  }, [hasEnded])
  return null
}

/** A letter's video may be made more than once. */
const runOf = ({ id, narrationStartedAt }: Message) => `${id} ${narrationStartedAt}`

/** Draws nothing: tells the user when a narration video that was being made is finished, or has failed. */
export function NarrationCompletionWatcher() {
  const { data: messages = [] } = useMessages()
  // A run is watched to its end, also when the list is the first to hear of that.
  const [runs, setRuns] = useState<Record<string, 'watched' | 'ended'>>({})
  const begun = messages.filter(letter => letter.narrationStatus === 'pending' && !runs[runOf(letter)])
  if (begun.length > 0) setRuns({ ...runs, ...Object.fromEntries(begun.map(letter => [runOf(letter), 'watched'])) })

  return messages
    .filter(letter => letter.narrationStatus && runs[runOf(letter)] === 'watched')
    .map(letter => (
      <PendingNarrationWatcher
        key={runOf(letter)}
        letter={letter}
        onEnd={() => setRuns(known => ({ ...known, [runOf(letter)]: 'ended' }))}
      />
    ))
}
