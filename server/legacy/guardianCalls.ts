/*
 * Lets a user name the people who may confirm their death, and keeps the stored copy of each in
 * step with the person it was made from. The list is replaced as a whole: those left out go, those
 * already named stay untouched, and new ones must pass the checks on age and contact. Two
 * listeners follow what happens elsewhere, one when a guardian's account goes, the other when a
 * person changes.
 */
import { z } from 'zod'
import type { UserRow } from '@/server/core/requests/auth'
import type { Caller } from '@/server/core/requests/http'
import { Refusal } from '@/server/core/requests/refusal'
import { began, requirePresent, versioned } from '@/server/core/requests/version'
import { newId } from '@/server/core/tokens/ids'
import { trustees } from '@/server/legacy/estate/estate'
import { type PersonRow, personById } from '@/server/people/people'
import type { Service } from '@/server/service'
import { isReleased, refuseAfterDeath } from '@/server/users/trigger'
import { refuseUnderAge } from '@/server/users/underAge'
import { ENDPOINTS } from '@/services/endpoints'
import { GUARDIAN, guardianAnswers, guardiansOf, mayBeAsked, type StoredGuardian, tellIfLost } from './guardians'
import { endNoticeShare } from './noticeShares'
import { backToRest } from './steps'

const ids = z.array(z.string()).max(1000)
/**
 * Guardians can also be kept by their own id, which still works when their person has been deleted
 * and could no longer be chosen as a recipient.
 */
const choice = z.object({ recipientIds: ids, keepGuardianIds: ids.default([]) })

export function guardianCalls(service: Service) {
  const { http, db, items, accountEvents } = service
  const { guardians: paths } = ENDPOINTS

  // Given an id already in use this overwrites that guardian, which is how a changed contact gets
  // in without a new id.
  const putGuardian = (id: string, { id: recipientId, userId, ...person }: PersonRow) => {
    const { name, phone, phoneNoted, email, emailNoted } = person
    const guardian: StoredGuardian = { id, recipientId, name, phone, phoneNoted, email, emailNoted }
    items.put(userId, GUARDIAN, id, guardian)
  }

  function addGuardian(user: UserRow, person: PersonRow) {
    refuseUnderAge(service, user)
    // The user has to be reachable without the app before anyone may take them for dead.
    if (!user.phone) throw new Refusal(409, 'phone_required', undefined, { reason: 'guardian' })
    if (!person.phone && !person.email) {
      throw new Refusal(422, 'no_contact', '연락처가 있는 사람만 확인인으로 정할 수 있어요.')
    }
    if (!mayBeAsked(service, person)) {
      throw new Refusal(422, 'guardian_too_young', '아이에게는 부탁할 수 없어요. 어른 중에서 골라 주세요.')
    }
    putGuardian(newId(), person)
  }

  const answer = ({ user, showPrivate }: Caller) =>
    versioned({ guardians: guardianAnswers(service, user.id, showPrivate) })

  http.get(paths.list, {}, answer)

  http.put(paths.byRecipients, { body: choice, query: began }, call =>
    db.tx(() => {
      const { user, body, query } = call
      const { recipientIds, keepGuardianIds } = body
      refuseAfterDeath(service, user.id)
      requirePresent(query.from, answer(call))
      // Read before anything is removed, because it also decides further down who is new.
      const before = guardiansOf(service, user.id)
      for (const { id, recipientId } of before) {
        // Either id is enough to stay.
        if (keepGuardianIds.includes(id) || recipientIds.includes(recipientId)) continue
        items.remove(user.id, GUARDIAN, id)
        endNoticeShare(service, user.id, id)
      }
      // Pets, deleted people, unknown ids and repeated ones drop out here without an error.
      for (const person of trustees(service, user.id, recipientIds)) {
        // Somebody already named is not checked again, so one who has lost their contact since
        // doesn't block the whole list.
        if (!before.some(({ recipientId }) => recipientId === person.id)) addGuardian(user, person)
      }
      backToRest(service, user.id)
      return answer(call)
    }),
  )

  // The guardianships are looked up at once and the push waits for the commit, so the event has to
  // come while the account still exists.
  accountEvents.on('removed', userId => tellIfLost(service, userId))
  accountEvents.on('person', (userId, personId) => {
    const guardian = guardiansOf(service, userId).find(({ recipientId }) => recipientId === personId)
    const person = guardian && personById(db, userId, personId)
    if (!guardian || !person || isReleased(service, userId)) return
    // Refuses to take away the last contact. A guardian who had none before passes.
    if ((guardian.phone || guardian.email) && !person.phone && !person.email) {
      throw new Refusal(422, 'no_contact', '사망 확인을 부탁한 분이라 연락처가 있어야 해요. 먼저 확인인에서 빼 주세요.')
    }
    putGuardian(guardian.id, person)
    // The phone counts first and the email stands in for it. With the same phone a new email
    // changes nothing here, but without a phone it does. The old values are still at hand, as
    // storing the new ones leaves the loaded guardian as it was.
    if ((guardian.phone ?? guardian.email) === (person.phone ?? person.email)) return
    // Another number is another guardian: whoever has the old one keeps no link.
    endNoticeShare(service, userId, guardian.id)
    backToRest(service, userId)
  })
}
