/*
 * Lets a user choose who may read their wills and vault, and add or delete vault notes. Reader
 * lists and notes lie in the item store under the user's id, and each call answers with the whole
 * legacy built anew from there, so a change shows in its own answer. Changes are refused after
 * death. A listener takes a deleted person off both lists.
 */
import { z } from 'zod'
import { type Legacy, VAULT_CATEGORIES } from '@/domain/records/legacy/legacy'
import type { Caller } from '@/server/core/requests/http'
import { notFound } from '@/server/core/requests/refusal'
import { typed } from '@/server/core/requests/typed'
import { began, requirePresent, versioned } from '@/server/core/requests/version'
import { newId } from '@/server/core/tokens/ids'
import { personById } from '@/server/people/people'
import type { Service } from '@/server/service'
import { isReleased, refuseAfterDeath } from '@/server/users/trigger'
import { ENDPOINTS } from '@/services/endpoints'
import { chosenTrusteeIds, readerIdsOf, seenTrusteeIds, VAULT_NOTE, vaultOf } from './estate'

/**
 * These names serve both as fields of the request body and as the kinds under which the ids are
 * stored.
 */
const READER_LISTS = ['willReaders', 'vaultReaders'] as const

const ids = z.array(z.string()).max(1000).optional()
const readers = z.object({ willReaders: ids, vaultReaders: ids })
const note = z.object({
  category: z.enum(VAULT_CATEGORIES),
  label: typed('이름은', 1000).min(1),
  detail: typed('메모는', 10_000).default(''),
})

/** The vault, and who may read it and the wills. */
export function vaultCalls(service: Service) {
  const { http, db, items, accountEvents } = service
  const { legacy: paths } = ENDPOINTS

  // Once the legacy is released the vault is answered as empty, while the reader lists are still
  // given.
  function answer(caller: Caller): { legacy: Legacy } {
    const { id } = caller.user
    return {
      legacy: versioned({
        willText: '',
        willSealedAt: null,
        willReaders: seenTrusteeIds(service, caller, readerIdsOf(service, id, 'willReaders')),
        vaultReaders: seenTrusteeIds(service, caller, readerIdsOf(service, id, 'vaultReaders')),
        vaultItems: isReleased(service, id) ? [] : vaultOf(service, id),
      }),
    }
  }

  http.get(paths.get, {}, answer)

  http.patch(paths.update, { body: readers, query: began }, call =>
    db.tx(() => {
      const { user, body, query } = call
      refuseAfterDeath(service, user.id)
      // Has to come before the first write, since it compares with the answer as it stands now.
      requirePresent(query.from, answer(call).legacy)
      for (const list of READER_LISTS) {
        // A list left out stays as it is. An empty one is still a list, and clears the readers
        // whom the caller can see.
        if (!body[list]) continue
        const before = readerIdsOf(service, user.id, list)
        for (const id of before) items.remove(user.id, list, id)
        // All are put anew, so that the stored order follows the chosen one. With a hidden and b
        // visible before, choosing c takes out b and leaves c, a.
        for (const id of chosenTrusteeIds(service, call, body[list], before)) items.put(user.id, list, id, id)
      }
      return answer(call)
    }),
  )

  http.post(paths.addVault, { body: note }, call => {
    refuseAfterDeath(service, call.user.id)
    const id = newId()
    items.put(call.user.id, VAULT_NOTE, id, { id, ...call.body })
    return answer(call)
  })

  http.delete(paths.deleteVault(':id'), {}, call => {
    refuseAfterDeath(service, call.user.id)
    // Deleting the same note a second time ends here.
    if (!items.remove(call.user.id, VAULT_NOTE, call.params.id)) throw notFound()
    return answer(call)
  })

  // For good: bringing a person back for the sake of old letters must not hand them the vault again.
  accountEvents.on('person', (userId, personId) => {
    if (!personById(db, userId, personId)?.deleted) return
    for (const list of READER_LISTS) items.remove(userId, list, personId)
  })
}
