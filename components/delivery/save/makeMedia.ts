import type { QueryClient } from '@tanstack/react-query'
import { AUTO_GENRE } from '@/data/musicGenres'
import type { SaveOptions } from '@/domain/delivery/sendOptions'
import type { WrittenLetter } from '@/domain/records/draft'
import { invalidate } from '@/services/invalidate'
import { messageService, type SavedMessage } from '@/services/letters/message'
import { refusalOf } from '@/services/refusal'
import { rememberMusicGenre } from '@/stores/letters/recentMusicGenres'

function musicFailure(error: unknown) {
  const code = refusalOf(error).error
  if (code === 'insufficient_points') return '벨루가 부족해 음악 편지는 만들지 못했어요'
  if (code === 'not_available' || code === 'unreadable') return '이 편지는 음악 편지로 만들 수 없어요'
  return '음악 편지를 만들지 못했어요'
}

/** Asks for the video and the song of a saved letter. Never fails: it tells what was `made`, and what was `leftOut`. */
export async function makeMedia(cache: QueryClient, saved: SavedMessage, options: SaveOptions) {
  const { id } = saved
  const { startNarration, portraitUrl, startMusic, musicGenre = AUTO_GENRE, musicEvents } = options
  const made: WrittenLetter['made'] = []
  const leftOut: string[] = []
  if (startNarration) {
    try {
      const isRemake = saved.narrationStatus === 'done' && !!saved.narrationVideoUrl
      cache.setQueryData(['message-narration', id], await messageService.startNarration(id, isRemake, portraitUrl))
      made.push('narration')
    } catch {
      leftOut.push('낭독 영상을 만들지 못했어요')
    }
  }
  if (startMusic) {
    try {
      await messageService.startMusic(id, musicGenre, musicEvents)
      rememberMusicGenre(musicGenre)
      made.push('music')
    } catch (error) {
      leftOut.push(musicFailure(error))
    }
  }
  if (made.length > 0) invalidate(cache, ['messages'], ['message', id], ['velu-stats'])
  return { made, leftOut }
}
