import { personaIdOf } from '@/domain/people/selfPersona'
import type { LetterRecipient } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import { personAnswer, personById } from '@/server/people/people'
import { personaById } from '@/server/people/selfPersonas'
import type { Service } from '@/server/service'
import { emailsOf } from '@/server/users/addresses'

/** One of the user's own selves, as a letter names whom it goes to. */
function ownSelf(service: Service, user: UserRow, id: string): Recipient | null {
  const persona = personaById(service, user, personaIdOf(id) ?? '')
  if (!persona) return null
  return {
    id,
    userId: null,
    name: persona.label,
    relation: '나',
    phone: user.phone,
    email: emailsOf(service, user.id).email,
    birthdate: user.data.birthdate,
    selfAge: persona.age,
    status: 'connected',
    avatarUrl: persona.avatarUrl,
    anniversaries: [],
    gallery: [],
    deleted: false,
    createdAt: persona.createdAt,
  }
}

/** The people that a letter names by id, as their writer has them now. Nothing that was sent of them is used. */
export function recipientsById(service: Service, user: UserRow, ids: string[], before: LetterRecipient[] = []) {
  return [...new Set(ids)].map((id): LetterRecipient => {
    const person = personaIdOf(id) ? null : personById(service.db, user.id, id)
    const current = person ? personAnswer(person) : ownSelf(service, user, id)
    // A persona may be gone while a letter to it is still there.
    const known = current ?? before.find(each => each.id === id)
    if (!known) throw new Refusal(404, 'recipient_not_found', '받는 분을 찾을 수 없어요. 다시 골라 주세요.')
    return known
  })
}
