/*
 * Keeps one will for each person of a user, and lets it be listed, written, sealed, unsealed and
 * deleted. The calls that change a will first go through a shared check, which finds the person
 * and the stored will and refuses what may not happen. Saving, sealing and unsealing then store
 * the whole record anew and answer with it as it is shown.
 */
import { z } from 'zod'
import type { LegacyWill } from '@/domain/records/legacy/legacy'
import type { RecordCall } from '@/server/core/requests/http'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { began, requirePresent, versioned } from '@/server/core/requests/version'
import { type PersonRow, personById } from '@/server/people/people'
import type { Service } from '@/server/service'
import { isReleased, refuseAfterDeath } from '@/server/users/trigger'
import { ENDPOINTS } from '@/services/endpoints'
import { isSeenBy, type StoredWill, WILL, willsOf } from './estate'

const WILL_MAX = 100_000
const text = z.object({ willText: z.string().max(WILL_MAX, `유언장은 ${WILL_MAX}자까지 쓸 수 있어요.`) })

const shownWill = (will: StoredWill, { name, isPrivate }: PersonRow): LegacyWill =>
  versioned({ ...will, toName: name, ...(isPrivate && { isPrivate: true }) })

export function willCalls(service: Service) {
  const { http, db, items, clock } = service
  const { wills: paths } = ENDPOINTS.legacy

  /**
   * The person may be a deleted one: their will can still be read, changed and deleted. `text` is what the call would put
   * in place of the will's own.
   */
  function called(call: RecordCall & { query: z.output<typeof began> }, text?: string) {
    // The order counts: release, then person, then seal, then version.
    refuseAfterDeath(service, call.user.id)
    const person = personById(db, call.user.id, call.params.id)
    // A hidden person gets the same answer as an unknown one, so that the caller can't learn that
    // they exist.
    if (!person || !isSeenBy(call)(person)) throw notFound()
    const will = items.get<StoredWill>(person.userId, WILL, person.id)
    // Sealing guards the words alone. With 'A' sealed, sending 'A' again passes and 'B' is
    // refused; a call without text, such as deleting, passes too.
    if (will?.willSealedAt && will.willText !== (text ?? will.willText)) {
      throw new Refusal(409, 'sealed', '이미 봉인한 유언장이에요. 봉인을 풀어야 고칠 수 있어요.')
    }
    requirePresent(call.query.from, will && shownWill(will, person))
    return { person, will }
  }

  function save(person: PersonRow, willText: string, willSealedAt: string | null) {
    const will: StoredWill = { recipientId: person.id, willText, willSealedAt }
    // The person's id is the key, so a second will to them replaces the first.
    items.put(person.userId, WILL, person.id, will)
    return { will: shownWill(will, person) }
  }

  http.get(paths.list, {}, call => {
    const wills = isReleased(service, call.user.id) ? [] : willsOf(service, call.user.id)
    return {
      wills: wills.filter(({ person }) => isSeenBy(call)(person)).map(({ will, person }) => shownWill(will, person)),
    }
  })

  http.put(paths.save(':id'), { body: text, query: began }, call => {
    const { willText } = call.body
    const { person, will } = called(call, willText)
    // Keeps the seal when the same text is sent again.
    return save(person, willText, will?.willSealedAt ?? null)
  })

  http.post(paths.seal(':id'), { query: began }, call => {
    const { person, will } = called(call)
    // Catches a missing will as well as one of mere spaces.
    if (!will?.willText.trim()) throw new Refusal(422, 'blank_will', '내용이 없는 유언장은 봉인할 수 없어요.')
    // Sealing twice keeps the time of the first seal.
    return save(person, will.willText, will.willSealedAt ?? clock.iso())
  })

  http.post(paths.unseal(':id'), { query: began }, call => {
    const { person, will } = called(call)
    if (!will) throw notFound()
    return save(person, will.willText, null)
  })

  http.delete(paths.delete(':id'), { query: began }, call => {
    // The check runs while the arguments are worked out, so a refusal comes before anything is
    // removed.
    items.remove(call.user.id, WILL, called(call).person.id)
  })
}
