/*
 * Lets a user read, write and remove the care record of a ward, one record per person, with
 * caretakers, notes and links. Writing and removing both pass through one check of the user's
 * state, the ward and the version that the caller started from. Callers see just the caretakers
 * that their view allows, while the stored record keeps the full list. A listener takes deleted
 * people out of the records.
 */
import { z } from 'zod'
import {
  CARE_LINK_LABEL_MAX_LENGTH,
  CARE_NOTE_MAX_LENGTH,
  isLikelyUrl,
  MAX_CARE_LINKS,
  MAX_CARE_NOTES,
} from '@/domain/legacy/wards'
import type { CareInstruction } from '@/domain/records/legacy/legacy'
import type { Caller, RecordCall } from '@/server/core/requests/http'
import { typed } from '@/server/core/requests/typed'
import { began, requirePresent, versioned } from '@/server/core/requests/version'
import { calledPerson, personById } from '@/server/people/people'
import type { Service } from '@/server/service'
import { isReleased, refuseAfterDeath } from '@/server/users/trigger'
import { ENDPOINTS } from '@/services/endpoints'
import { CARE, careOf, chosenTrusteeIds, isSeenBy, seenTrusteeIds } from './estate'

const link = z.object({
  label: typed('이름은', CARE_LINK_LABEL_MAX_LENGTH),
  url: typed('주소는', 2000).refine(isLikelyUrl, '주소는 http:// 나 https:// 로 시작해야 해요.'),
})
/**
 * A list that is left out keeps its stored value, while an empty one replaces it: notes [] clears
 * the notes, and no notes at all leaves them.
 */
const patch = z
  .object({
    caretakerRecipientIds: z.array(z.string()).max(1000),
    notes: z
      .array(typed('메모는', CARE_NOTE_MAX_LENGTH).min(1))
      .max(MAX_CARE_NOTES, `당부는 ${MAX_CARE_NOTES}개까지 남길 수 있어요.`),
    links: z.array(link).max(MAX_CARE_LINKS, `링크는 ${MAX_CARE_LINKS}개까지 남길 수 있어요.`),
  })
  .partial()

/** Who looks after a pet or a person once the user can't, and what they should know. */
export function careCalls(service: Service) {
  const { http, db, items, accountEvents } = service
  const { careInstructions: paths } = ENDPOINTS

  // The version is made from what the caller may see, so the check in called has to compare the
  // same view, not the stored record.
  const asSeen = (caller: Caller, care: CareInstruction): CareInstruction =>
    versioned({ ...care, caretakerRecipientIds: seenTrusteeIds(service, caller, care.caretakerRecipientIds) })

  /** The ward that a call names, and the record that it may change. */
  function called(call: RecordCall & { query: z.output<typeof began> }) {
    refuseAfterDeath(service, call.user.id)
    const { id } = calledPerson(service, call)
    const before = items.get<CareInstruction>(call.user.id, CARE, id)
    requirePresent(call.query.from, before && asSeen(call, before))
    return { id, before }
  }

  http.get(paths.list, {}, call => {
    // Once released, the account's owner gets an empty list, though the records themselves aren't
    // touched here.
    const records = isReleased(service, call.user.id) ? [] : careOf(service, call.user.id)
    return {
      careInstructions: records.filter(({ ward }) => isSeenBy(call)(ward)).map(({ care }) => asSeen(call, care)),
    }
  })

  http.put(paths.set(':id'), { body: patch, query: began }, call => {
    const { user, body } = call
    const { id, before } = called(call)
    // The stored ids go along even when the body brings new ones, since caretakers whom the caller
    // can't see would otherwise be lost without notice.
    const caretakers = before?.caretakerRecipientIds ?? []
    const care: CareInstruction = {
      wardRecipientId: id,
      caretakerRecipientIds: chosenTrusteeIds(service, call, body.caretakerRecipientIds ?? caretakers, caretakers),
      notes: body.notes ?? before?.notes ?? [],
      links: body.links ?? before?.links ?? [],
    }
    items.put(user.id, CARE, id, care)
    return { careInstruction: asSeen(call, care) }
  })

  http.delete(paths.set(':id'), { query: began }, call => {
    // The argument is worked out first, so a refusal in called comes before anything is removed.
    items.remove(call.user.id, CARE, called(call).id)
  })

  // Because the id is taken out of the stored lists, a person who is restored later doesn't become
  // a caretaker again: [a, b] without b stays [a].
  accountEvents.on('person', (userId, personId) => {
    if (!personById(db, userId, personId)?.deleted) return
    for (const care of items.list<CareInstruction>(userId, CARE)) {
      const caretakerRecipientIds = care.caretakerRecipientIds.filter(id => id !== personId)
      items.put(userId, CARE, care.wardRecipientId, { ...care, caretakerRecipientIds })
    }
  })
}
