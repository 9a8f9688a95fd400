import { isPetRecipient } from '@/domain/people/pets'
import { everyAddress } from '@/server/legacy/tell'
import { WAITING } from '@/server/letters/letters'
import { peopleOf } from '@/server/people/people'
import type { Service } from '@/server/service'
import { careOf, readerIdsOf, vaultOf, willsOf } from './estate'

/**
 * The names of those for whom a user has left something, and to whom there is no way. Hidden people are not among them:
 * the family is not to learn of them here.
 */
export function unreached(service: Service, userId: string) {
  const { db } = service
  const lettersTo = db.all<{ id: string }>(
    `select value ->> 'id' as id from letters, json_each(letters.data, '$.recipients') where userId = ?1 and ${WAITING}
      union select personId from received where fromUserId = ?1 and userId is null and address is null`,
    userId,
  )
  const left = new Set([
    ...lettersTo.map(({ id }) => id),
    ...(willsOf(service, userId).some(({ will }) => will.willText.trim())
      ? readerIdsOf(service, userId, 'willReaders')
      : []),
    ...(vaultOf(service, userId).length > 0 ? readerIdsOf(service, userId, 'vaultReaders') : []),
    ...careOf(service, userId).flatMap(({ care }) => care.caretakerRecipientIds),
  ])
  return peopleOf(db, userId)
    .filter(person => left.has(person.id) && !person.isPrivate && !isPetRecipient(person.data))
    .filter(person => everyAddress(service, person).length === 0)
    .map(({ name }) => name)
}
