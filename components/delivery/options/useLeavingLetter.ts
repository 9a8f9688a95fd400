/*
 * Gathers what the send step must know about a draft: the states of its video and song, and
 * whether the video still fits the words. The draft's own narration fields are handed to the
 * narration query, the song's state comes from the list of letters, and what an earlier save noted
 * in the store overrides both.
 */
import type { LeavingLetter } from '@/domain/delivery/sendOptions'
import { isVideoOutdated, wordsOfVideo } from '@/domain/letters/narration'
import type { JobStatus } from '@/domain/records/letters/media'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { useAppFeatures } from '@/services/app/features'
import { useMessageNarration, useMessages } from '@/services/letters/messageQueries'
import { useMessageStore } from '@/stores/letters/message'

/**
 * Any other status, or none, becomes null, so a failed job counts like one that was not begun.
 */
const unlessFailed = (status?: JobStatus | null) => (status === 'pending' || status === 'done' ? status : null)

/** The draft with the video and the song that it has by now: either may have been finished while it was edited. */
export function useLeavingLetter(draft: ComposeDraft): LeavingLetter {
  const { id, narrationStatus, narrationVideoUrl, narrationError, narrationStartedAt } = draft
  const isSealed = useMessageStore(store => store.draftSeal !== null)
  const isForwarded = useMessageStore(store => id !== undefined && id === store.draftForwardId)
  // What a save that failed later has paid for is not offered a second time.
  const written = useMessageStore(store => store.draftWritten)
  const { musicLetter } = useAppFeatures()
  const { status, videoUrl } = useMessageNarration(
    id ?? '',
    narrationStatus && {
      status: narrationStatus,
      videoUrl: narrationVideoUrl,
      error: narrationError,
      startedAt: narrationStartedAt,
    },
  )
  // A finished video without an address can't be played, so it counts as none.
  const known = status === 'done' && !videoUrl ? null : unlessFailed(status)
  // Stays 'pending' even when the query says otherwise.
  const narration = written?.made?.includes('narration') ? 'pending' : known
  // A new draft has no id, but may have been written by a save that failed later.
  const savedId = id ?? written?.id
  const saved = useMessages().data?.find(letter => letter.id === savedId)
  const music = unlessFailed(saved?.musicStatus)
  return {
    draft,
    isSealed,
    isForwarded,
    narration,
    music: written?.made?.includes('music') ? 'pending' : music,
    isVideoOutdated: isVideoOutdated({
      narrationStatus: narration,
      narrationWords: wordsOfVideo(saved ?? draft),
      body: draft.body,
    }),
    musicLetter,
  }
}
