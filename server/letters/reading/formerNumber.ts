import { z } from 'zod'
import { phoneDigits } from '@/domain/people/contacts'
import type { UserRow } from '@/server/core/requests/auth'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { linkBehind } from '@/server/core/tokens/links'
import { changeContact, type PersonRow, peopleAt, personById } from '@/server/people/people'
import { personWithAccount } from '@/server/people/senders'
import type { Service } from '@/server/service'
import { isTooYoungFor } from '@/server/users/accountOwner'
import { emailsOf } from '@/server/users/addresses'
import { isReleased } from '@/server/users/trigger'
import { ENDPOINTS } from '@/services/endpoints'

// Letters that somebody left go on arriving for decades, at numbers that nobody can correct any more. Whoever has moved
// to another one since shows the link of such a letter, which only the old number was sent, and names that number.

const TRIES_A_DAY = 5

/** A number, or the e-mail address of somebody without one. */
const addressSchema = z
  .string()
  .trim()
  .max(254)
  .transform(text => (text.includes('@') ? text.toLowerCase() : phoneDigits(text)))

/** Whom a link was sent to. One that the writer gave out names nobody. */
function receiverBehind({ db }: Service, token: string | undefined) {
  const link = linkBehind(db, 'letter', token)
  return link?.data ? personById(db, link.userId, link.data.personId) : null
}

/**
 * The receiver of a letter whose writer has died, as long as nobody has signed up with their address. Never somebody whom
 * the writer knew as another of their people.
 */
function personAwaited(service: Service, user: UserRow, token: string | undefined): PersonRow | null {
  const person = receiverBehind(service, token)
  if (!person || person.deleted || person.accountId || !isReleased(service, person.userId)) return null
  return personWithAccount(service.db, person.userId, user.id) ? null : person
}

/**
 * The same human being among the people of all who have died: whoever alone has that address there, with the small
 * children for whom they read.
 */
function sameAmongAll({ db }: Service, user: UserRow, address: string) {
  const writers = db.all<{ userId: string }>(
    `select distinct people.userId from people join triggers on triggers.userId = people.userId
      where state = 'released' and deleted = 0 and ? in (phone, email)`,
    address,
  )
  return writers.flatMap(({ userId }) => {
    const sharers = peopleAt(db, userId, address)
    const isOneHousehold = sharers.filter(person => !isTooYoungFor(user, person)).length <= 1
    return isOneHousehold ? sharers.filter(({ accountId }) => !accountId) : []
  })
}

/** From now on everything that the dead have left to somebody's former address goes to their account. */
function moveToAccount(service: Service, user: UserRow, token: string | undefined, address: string) {
  const { db, items, clock, accountEvents, outbox } = service
  // The answer to an earlier try got lost.
  if (receiverBehind(service, token)?.accountId === user.id) return
  const person = personAwaited(service, user, token)
  if (!person) throw notFound()
  const day = clock.serviceDay()
  const tries = items.get<number>(user.id, 'formerNumberTries', day) ?? 0
  if (tries >= TRIES_A_DAY) throw new Refusal(429, 'too_many_tries', '오늘은 더 확인할 수 없어요. 내일 다시 해 주세요')
  if (address !== person.phone && address !== person.email) {
    items.put(user.id, 'formerNumberTries', day, tries + 1)
    throw new Refusal(400, 'wrong_address', '이 편지를 받은 번호가 아니에요')
  }
  const contact = { phone: user.phone, email: emailsOf(service, user.id).email }
  db.tx(() => {
    const others = sameAmongAll(service, user, address).filter(({ id }) => id !== person.id)
    for (const each of [person, ...others]) {
      changeContact(db, each, contact)
      accountEvents.emit('person', each.userId, each.id)
    }
    const text =
      '이 번호로 오던 편지를 앞으로 받는 분의 새 번호로 전해 드립니다. 직접 바꾸신 것이 아니면 벨루 앱의 문의하기로 알려 주세요.'
    if (address === person.phone) outbox.sms(null, address, text)
    else outbox.mail(null, address, '편지를 받는 곳이 바뀌었습니다', text)
  })
}

export function formerNumberCalls(service: Service) {
  const { http } = service
  const path = ENDPOINTS.memorials.formerNumber(':token')
  http.get(path, {}, ({ user, params }) => ({ isAwaited: personAwaited(service, user, params.token) !== null }))
  http.post(path, { body: z.object({ address: addressSchema }) }, ({ user, params, body }) =>
    moveToAccount(service, user, params.token, body.address),
  )
}
