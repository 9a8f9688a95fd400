import type { QueryClient } from '@tanstack/react-query'
import { AUTO_GENRE } from '@/data/music/musicGenres'
import type { SaveOptions } from '@/domain/delivery/sendOptions'
import type { LetterMedium } from '@/domain/records/letters/draft'
import type { Message } from '@/domain/records/letters/message'
import { invalidate } from '@/services/invalidate'
import { messageService } from '@/services/letters/message'
import { isUnanswered, refusalOf } from '@/services/refusal'
import { withRetry } from '@/services/retry'
import { useMessageStore } from '@/stores/letters/message'
import { rememberMusicGenre } from '@/stores/letters/recentMusicGenres'

const ASK_AGAIN_MS = 1000

/** What got no answer may be paid for and under way, so it isn't called failed before it was asked for again. */
const order = <T>(ask: () => Promise<T>) => withRetry(ask, [ASK_AGAIN_MS], isUnanswered)

function musicFailure(error: unknown) {
  const code = refusalOf(error).error
  if (code === 'insufficient_points') return '벨루가 부족해 음악 편지는 만들지 못했어요'
  if (code === 'not_available' || code === 'unreadable') return '이 편지는 음악 편지로 만들 수 없어요'
  return '음악 편지를 만들지 못했어요'
}

async function startNarrationFor(cache: QueryClient, letter: Message, { portraitUrl }: SaveOptions) {
  // Only for a forwarded copy is a video made again of the same words. Any other that is there comes from an earlier try.
  const isForwarded = useMessageStore.getState().draftForwardId === letter.id
  const isRemake = isForwarded && letter.narrationStatus === 'done' && !!letter.narrationVideoUrl
  const started = await order(() => messageService.startNarration(letter.id, isRemake, portraitUrl))
  cache.setQueryData(['message-narration', letter.id], started)
}

async function startMusicFor(id: string, { musicGenre = AUTO_GENRE, musicEvents }: SaveOptions) {
  await order(() => messageService.startMusic(id, musicGenre, musicEvents))
  rememberMusicGenre(musicGenre)
}

/** Asks for the video and the song of a saved letter. Never fails: it tells what was `made`, and what was `leftOut`. */
export async function makeMedia(cache: QueryClient, saved: Message, options: SaveOptions) {
  const made: LetterMedium[] = []
  const leftOut: string[] = []
  if (options.startNarration) {
    await startNarrationFor(cache, saved, options).then(
      () => made.push('narration'),
      () => leftOut.push('낭독 영상을 만들지 못했어요'),
    )
  }
  if (options.startMusic) {
    await startMusicFor(saved.id, options).then(
      () => made.push('music'),
      error => leftOut.push(musicFailure(error)),
    )
  }
  if (made.length > 0) invalidate(cache, ['messages'], ['message', saved.id], ['velu-stats'], ['pointTransactions'])
  return { made, leftOut }
}
