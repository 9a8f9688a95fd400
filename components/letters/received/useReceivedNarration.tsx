import { useQueryClient } from '@tanstack/react-query'
import type { ShownNarration } from '@/components/narration/NarrationTile'
import { finishedVideoOf, NarrationVideo, type PlayerState } from '@/components/narration/NarrationVideo'
import { useJobEnd } from '@/components/narration/useJobEnd'
import { canBeReadAloud, listenLabel, narrationOf, receivedCaption } from '@/domain/letters/narration'
import { narrationTitle } from '@/domain/letters/narrationTitle'
import type { Memorial } from '@/domain/records/letters/memorial'
import { invalidate } from '@/services/invalidate'
import { useNarration } from '@/services/letters/memorialQueries'
import type { ShownSender } from './useSender'

const CLOSED_FOR_NOW = '지금은 크레딧 사용량을 관리하고 있어요.\n이 편지는 나중에 AI 영상으로 만나볼 수 있어요.'

/** The narration of a received letter: what is `shown` within it, and the `row` for its end. */
export function useReceivedNarration(letter: Memorial, sender: ShownSender, player: PlayerState, isCard: boolean) {
  const cache = useQueryClient()
  const { id, narrationOwnVoice: isOwnVoice = false } = letter
  const flow = useNarration(id, narrationOf(letter))
  useJobEnd(flow.status, () => invalidate(cache, ['memorials']))

  const narrationUrl = finishedVideoOf(flow)
  if (!canBeReadAloud(letter) || !(letter.narrationAvailable || narrationUrl)) return { shown: {}, row: null }

  const shown: ShownNarration = {
    narrationUrl,
    onNarrationOpen: () => player.onOpenChange(true),
    narrationCaption: receivedCaption(sender, isOwnVoice),
  }
  const row = (
    <NarrationVideo
      {...player}
      narration={flow}
      posterUrl={letter.narrationPosterUrl || (sender.picture === 'service' ? null : sender.picture.uri)}
      hides={(isCard || !!narrationUrl) && 'all'}
      words={{
        label: listenLabel(sender),
        doneTitle: narrationTitle(sender.who, isOwnVoice, sender.kind === 'service'),
        failedLabel: '아직 준비되지 않았어요',
        failedToastMessage: '지금은 영상을 준비하지 못했어요.\n편지는 그대로 도착해 있어요',
      }}
      generationDisabledMessage={letter.narrationGenerationEnabled === false ? CLOSED_FOR_NOW : undefined}
    />
  )
  return { shown, row, endsLetter: !narrationUrl }
}
