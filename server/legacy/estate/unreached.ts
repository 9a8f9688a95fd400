import { isPetRecipient } from '@/domain/people/pets'
import { everyAddress } from '@/server/legacy/tell'
import { WAITING } from '@/server/letters/letters'
import { peopleOf } from '@/server/people/people'
import type { Service } from '@/server/service'
import { careOf, readerIdsOf, vaultOf, willsOf } from './estate'

/**
 * The names of those for whom a user has left something, and to whom there is no way. The family is not to learn here
 * of hidden people and letters.
 */
export function unreached(service: Service, userId: string) {
  const { db } = service
  const lettersTo = db.all<{ id: string }>(
    `select value ->> 'id' as id from letters, json_each(letters.data, '$.recipients')
        where userId = ?1 and ${WAITING} and isPrivate = 0
      union select personId from received where fromUserId = ?1 and userId is null and address is null
        and letterId not in (select id from letters where userId = ?1 and isPrivate = 1)`,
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
