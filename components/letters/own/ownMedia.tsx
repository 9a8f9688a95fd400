/*
 * Works out the song and the narration video of one of the user's letters. Both hooks start from
 * the fresher of the letter's record and its entry in the list, follow the job from there, and
 * refresh letter, list and points when it ends. `useOwnNarration` also settles captions, price and
 * portraits. It splits its result into what appears within the letter and a row for its end,
 * joined by `player`: opening the video within the letter acts on the player in the row.
 */
import { useQueryClient } from '@tanstack/react-query'
import { router } from 'expo-router'
import { useState } from 'react'
import type { ShownNarration } from '@/components/narration/NarrationTile'
import {
  finishedVideoOf,
  isBeingMade,
  NarrationVideo,
  type PlayerState,
  runningSince,
} from '@/components/narration/NarrationVideo'
import { useJobEnd } from '@/components/narration/useJobEnd'
import {
  canBeReadAloud,
  fresherOf,
  isVideoOutdated,
  narrationOf,
  OWN_VOICE,
  portraitFor,
  usualPortrait,
} from '@/domain/letters/narration'
import type { JobStatus, NarrationStart } from '@/domain/records/letters/media'
import type { Message } from '@/domain/records/letters/message'
import { songOf } from '@/domain/studio/song'
import { estimateNarrationPoints } from '@/domain/wallet/narrationCost'
import { refreshUser } from '@/services/account/accountQueries'
import { invalidate } from '@/services/invalidate'
import { useMessageNarration, useMessages } from '@/services/letters/messageQueries'
import { useMusicLetter } from '@/services/letters/musicLetter'
import { toAbsolute } from '@/services/media/mediaPaths'
import { nameAvatar } from '@/services/people/avatars'
import { mergeIntoUser, useAuthStore } from '@/stores/account/auth'
import { showToast } from '@/stores/notices/toast'
import { PortraitPrompt } from './PortraitPrompt'

const CLOSED_FOR_NOW = '지금은 크레딧 사용량을 관리하고 있어요.\n이 편지는 나중에 AI 영상으로 만들어볼 수 있어요.'

/** The list may have heard of a job before the letter's own record has. */
const useListed = (id: string) => useMessages().data?.find(listed => listed.id === id)

/**
 * Besides watching for the end, it returns the letter's refresh, which a narration needs right
 * after its start too. A failed reload of the user is ignored.
 */
function useRefreshAtEnd(id: string, status: JobStatus | null) {
  const cache = useQueryClient()
  const refreshLetter = () => invalidate(cache, ['message', id], ['messages'], ['pointTransactions'])
  useJobEnd(status, () => {
    refreshLetter()
    // What a failed job cost has been given back.
    refreshUser().catch(() => {})
  })
  return refreshLetter
}

export function useOwnSong(letter: Message) {
  // `fresherOf` compares the two records by their song, so a newer narration in the list doesn't
  // decide here.
  const music = useMusicLetter(fresherOf(letter, useListed(letter.id), songOf), 'message')
  useRefreshAtEnd(letter.id, music.status)
  return music
}

/**
 * The first match wins, so an outdated video is called private whatever its voice. Only the last
 * caption can be pressed, as only there is no voice registered.
 */
function useCaption(letter: Message): ShownNarration {
  const user = useAuthStore(store => store.user)
  if (isVideoOutdated(letter)) return { narrationCaption: '나만 보는 영상이에요' }
  if (letter.narrationOwnVoice) return { narrationCaption: OWN_VOICE }
  if (user?.voiceRegisteredAt) return { narrationCaption: '기본 목소리로 만든 영상이에요' }
  return {
    narrationCaption: '기본 목소리예요 · 등록해 보세요',
    onNarrationCaptionPress: () => router.push('/settings/voice'),
  }
}

/**
 * Gives one reason, the weightiest first: after an edit and a new photo, only the edit is named.
 */
function reasonToRemake(letter: Message, hasVoice: boolean, hasNewPhoto: boolean) {
  if (isVideoOutdated(letter)) return '고치기 전 글을 읽는 영상이에요'
  if (hasVoice && !letter.narrationOwnVoice) return '내 목소리로 다시 만들 수 있어요'
  return hasNewPhoto ? '새로운 사진 등록됨' : undefined
}

/** The narration of one of the user's letters: what is `shown` within it, and the `row` for its end. */
export function useOwnNarration(letter: Message, player: PlayerState, isCard: boolean) {
  const user = useAuthStore(store => store.user)
  const { id, body } = letter
  const flow = useMessageNarration(id, narrationOf(fresherOf(letter, useListed(id), narrationOf)))
  const refreshLetter = useRefreshAtEnd(id, flow.status)
  const caption = useCaption(letter)
  const [isPrompting, setPrompting] = useState(false)

  // A letter sent without any narration job is offered none afterwards.
  const wentWithout = letter.status === 'sent' && !flow.status
  // Stands below all the hooks, since React needs the same ones on every render. `endsLetter` is
  // left undefined here.
  if (!canBeReadAloud(letter) || letter.narrationDeclined || wentWithout) return { shown: {}, row: null }

  const cost = estimateNarrationPoints(body)
  // Compared with `undefined` because 0 is a real balance and must be stored. The toast appears
  // only when the charge differs from the estimate: for 30 estimated and 28 charged it names 28.
  const onSuccess = ({ points, chargedMl }: NarrationStart) => {
    if (points !== undefined) mergeIntoUser({ narrationPoints: points })
    if (chargedMl !== undefined && chargedMl !== cost) showToast(`실제로는 ${chargedMl}ml이 사용됐어요`, 'info')
    refreshLetter()
  }
  // Adds `onSuccess` to each start, so the player need not know about balances.
  const start = { isPending: flow.start.isPending, mutate: (force: boolean) => flow.start.mutate(force, { onSuccess }) }
  const avatar = nameAvatar(user?.name || '나', user?.gender)
  // `||` passes over empty strings too: first the poster, then the usual portrait, then the drawn
  // avatar.
  const imageUri = letter.narrationPosterUrl || toAbsolute(usualPortrait(user)) || avatar
  const portrait = portraitFor(user ?? {}, letter, flow.startedAt)
  const toPortraits = () => router.push('/settings/portrait')

  const shown: ShownNarration = {
    narrationUrl: finishedVideoOf(flow),
    narrationBusy: isBeingMade(flow) ? { imageUri, startedAt: runningSince(flow) } : null,
    onNarrationOpen: () => player.onOpenChange(true),
    ...caption,
  }
  const isInline = !!(shown.narrationUrl || shown.narrationBusy)
  // Whoever got the letter with its video keeps that one, so no other is sold.
  const hasGoneAlong = letter.status === 'sent' && flow.status === 'done' && !isVideoOutdated(letter)
  // The player stays mounted even when it hides everything, so `player` still reaches it when the
  // video is opened from within the letter.
  const row = (
    <>
      <NarrationVideo
        {...player}
        narration={{ ...flow, start }}
        posterUrl={letter.narrationPosterUrl || avatar}
        hides={isCard || hasGoneAlong ? 'all' : isInline && 'row'}
        generationDisabledMessage={letter.narrationGenerationEnabled === false ? CLOSED_FOR_NOW : undefined}
        writer={{
          points: user?.narrationPoints ?? 100,
          cost,
          currentPortraitUrl: toAbsolute(portrait.url),
          remakeReason: reasonToRemake(letter, !!user?.voiceRegisteredAt, portrait.isStale),
          available: letter.narrationAvailable !== false,
          // A tap asks first, through the sheet below; a press goes straight to the portrait
          // settings.
          onUnavailableTap: () => setPrompting(true),
          onUnavailablePress: toPortraits,
        }}
      />
      <PortraitPrompt visible={isPrompting} onClose={() => setPrompting(false)} onAccept={toPortraits} />
    </>
  )
  // The row ends the letter only while neither a video nor its making is shown within it.
  return { shown, row, endsLetter: !isInline }
}
