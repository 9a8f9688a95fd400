/*
 * Reads the service's letters and sends the user's reactions and read marks. Each letter of the
 * list passes through `hydrate`, so that callers get absolute media addresses. Failures to list or
 * to react reach the caller, while a failed read mark ends in a console warning.
 */
import type { SystemLetter } from '@/domain/records/letters/systemLetter'
import { api } from '@/services/api'
import { errorText } from '@/services/app/diag'
import { ENDPOINTS } from '@/services/endpoints'
import { toAbsolute } from '@/services/media/mediaPaths'
import { withRetry } from '@/services/retry'
import { hydrateLinkPreview } from './letterMedia'

const { systemLetters } = ENDPOINTS
/**
 * The waits between tries: two waits make three tries.
 */
const READ_RETRY_AFTER_MS = [1000, 2000]

/**
 * Absent attachments become an empty list and an absent narration null. An empty thumbnail or
 * video address becomes null too, but a poster address has no such fallback.
 */
const hydrate = ({ attachments, narration, linkPreview, ...letter }: SystemLetter): SystemLetter => ({
  ...letter,
  attachments: (attachments ?? []).map(item => ({
    ...item,
    url: toAbsolute(item.url),
    thumbUrl: toAbsolute(item.thumbUrl) || null,
  })),
  narration: narration
    ? { ...narration, videoUrl: toAbsolute(narration.videoUrl) || null, posterUrl: toAbsolute(narration.posterUrl) }
    : null,
  linkPreview: linkPreview && hydrateLinkPreview(linkPreview),
})

/** The letters of the service itself. */
export const systemLetterService = {
  list: async () =>
    (await api.get<{ systemLetters: SystemLetter[] }>(systemLetters.list)).data.systemLetters.map(hydrate),
  /** The same reaction again takes it back; none means the heart. */
  like: async (id: string, reaction?: string) => {
    // Encoded so that an id with a slash or question mark stays one part of the path.
    const path = systemLetters.like(encodeURIComponent(id))
    return (
      await api.post<Pick<SystemLetter, 'likedAt' | 'reaction'>>(path, reaction ? { reaction } : undefined, {
        once: true,
      })
    ).data
  },
  /** Never fails: the reader has nothing to do about it. */
  markRead: async (id: string) => {
    try {
      // The last argument accepts any error, so each failure is tried again while waits are left.
      await withRetry(
        () => api.post(systemLetters.read(encodeURIComponent(id))),
        READ_RETRY_AFTER_MS,
        () => true,
      )
    } catch (error) {
      console.warn('[systemLetters] 읽음 기록 실패(3회 재시도 소진):', errorText(error))
    }
  },
}
