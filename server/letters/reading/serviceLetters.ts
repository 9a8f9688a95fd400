/*
 * Serves the letters in `SERVICE_LETTERS`, which are the same for all users and are not stored per
 * user. Only what a user did with one is kept, as a `Reader` item under the user and the letter's
 * id. Both writing calls load that item through `readerOf`, change their part and put the whole
 * back.
 */
import { SERVICE_LETTERS } from '@/data/serviceLetters'
import type { SystemLetter } from '@/domain/records/letters/systemLetter'
import type { UserRow } from '@/server/core/requests/auth'
import { notFound } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { reactionBody, tapped } from './reactions'

const KIND = 'serviceLetter'

/** What a user did with a letter from the service. */
type Reader = { likedAt: string | null; reaction: string | null; readAt?: string }

export const isServiceLetterId = (id: string) => SERVICE_LETTERS.some(letter => letter.id === id)

/** Letters from the service itself. */
export function serviceLetterCalls(service: Service) {
  const { http, items, clock } = service
  const { systemLetters } = ENDPOINTS

  const readerOf = (userId: string, id: string): Reader => {
    // Keeps the calls below from storing items for ids that no letter has.
    if (!isServiceLetterId(id)) throw notFound()
    return items.get<Reader>(userId, KIND, id) ?? { likedAt: null, reaction: null }
  }
  const lettersTo = (user: UserRow): SystemLetter[] =>
    SERVICE_LETTERS.map(letter => {
      const { likedAt, reaction } = readerOf(user.id, letter.id)
      // Each letter is dated to the day the account was created.
      return { ...letter, writtenAt: user.createdAt, createdAt: user.createdAt, attachments: [], likedAt, reaction }
    })

  http.get(systemLetters.list, {}, ({ user }) => ({ systemLetters: lettersTo(user) }))

  http.post(systemLetters.like(':id'), { body: reactionBody }, ({ user, params, body }) => {
    const reader = readerOf(user.id, params.id)
    const state = tapped(reader, body.reaction, clock.iso())
    // Spreading the old item first keeps `readAt`, which `tapped` doesn't return.
    items.put(user.id, KIND, params.id, { ...reader, ...state })
    return state
  })

  http.post(systemLetters.read(':id'), {}, ({ user, params }) => {
    const reader = readerOf(user.id, params.id)
    // A repeated call keeps the time of the first reading.
    items.put(user.id, KIND, params.id, { ...reader, readAt: reader.readAt ?? clock.iso() })
  })
}
