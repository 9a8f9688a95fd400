/*
 * Turns partial answers about one person into whole records, so that views need not check for
 * missing fields. Both reads go through parsers that replace odd values. The writes return
 * nothing, so a caller has to fetch again to see their effect.
 */
import type { LetterMemory, LetterMemoryAnswer } from '@/domain/records/learned/letterMemory'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'
import { learningOf } from './learningPoll'
import { parseStyleType } from './styleType'

const { letterMemory } = ENDPOINTS

/** What the server has learned from the user's letters to one person. */
export const letterMemoryService = {
  get: async (recipientId: string): Promise<LetterMemory> => {
    // Encoded so that an id with a slash or a question mark stays a single segment of the path.
    const path = letterMemory.ofRecipient(encodeURIComponent(recipientId))
    const { data } = await api.get<Partial<LetterMemoryAnswer>>(path)
    // `why` is flattened into the record: { hint: 'x', letters: 3 } gives `whyEmpty` 'x',
    // `letters` 3 and 0 for the other counts. An empty `styleSections` stays an empty list, while
    // anything but an array becomes null.
    const { enabled, learning, memories, styleSummary, styleSections, why } = data
    return {
      enabled: !!enabled,
      learning: learningOf(learning),
      memories: memories ?? [],
      styleSummary: styleSummary ?? null,
      styleSections: Array.isArray(styleSections) ? styleSections : null,
      whyEmpty: why?.hint ?? null,
      letters: why?.letters ?? 0,
      handEdited: why?.handEdited ?? 0,
      eligible: why?.eligible ?? 0,
      scanned: why?.scanned ?? 0,
    }
  },
  update: async (recipientId: string, memoryId: string, text: string) => {
    await api.patch(letterMemory.one(encodeURIComponent(recipientId), encodeURIComponent(memoryId)), { text })
  },
  remove: async (recipientId: string, memoryId: string) => {
    await api.delete(letterMemory.one(encodeURIComponent(recipientId), encodeURIComponent(memoryId)))
  },

  /** How the user writes to the person. */
  styleType: async (recipientId: string) =>
    parseStyleType((await api.get<unknown>(letterMemory.styleType(encodeURIComponent(recipientId)))).data),
  /** Tells the server that the user was shown the person's new type. */
  styleTypeSeen: async (recipientId: string) => {
    await api.post(letterMemory.styleTypeSeen(encodeURIComponent(recipientId)), {})
  },
}
