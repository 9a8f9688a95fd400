import { isPetRecipient } from '@/domain/people/pets'
import { hasDied } from '@/domain/people/proposing'
import { isChild } from '@/domain/time/age'
import { notFound } from '@/server/core/requests/refusal'
import { everyAddress } from '@/server/legacy/tell'
import { WAITING } from '@/server/letters/letters'
import { changeContact, type PersonRow, peopleOf, personAnswer } from '@/server/people/people'
import type { Service } from '@/server/service'
import { userById } from '@/server/users/user'
import { careToAskFor, readerIdsOf, trustees, vaultOf, willsOf } from './estate'
import { askCaretakers, handOver } from './handOver'

/** Those for whom a user has left something that may still be on its way. Only an album has a context: it is no letter of theirs. */
function heirs(service: Service, userId: string, showPrivate: boolean) {
  const { db } = service
  const lettersTo = db.all<{ id: string }>(
    `select value ->> 'id' as id from letters, json_each(letters.data, '$.recipients')
        where userId = ?1 and ${WAITING} and isPrivate <= ?2
      union select personId from received where fromUserId = ?1 and userId is null and address is null
        and (data ->> 'context' <> '' or letterId in (select id from letters where userId = ?1 and isPrivate <= ?2))`,
    userId,
    showPrivate,
  )
  const left = new Set([
    ...lettersTo.map(({ id }) => id),
    ...(willsOf(service, userId).some(({ will }) => will.willText.trim())
      ? readerIdsOf(service, userId, 'willReaders')
      : []),
    ...(vaultOf(service, userId).length > 0 ? readerIdsOf(service, userId, 'vaultReaders') : []),
    ...careToAskFor(service, userId).flatMap(({ care }) => care.caretakerRecipientIds),
  ])
  return (
    peopleOf(db, userId)
      .filter(person => left.has(person.id) && !isPetRecipient(person.data) && (showPrivate || !person.isPrivate))
      // What the user wrote to somebody whom they mourned was for nobody else.
      .filter(person => !hasDied(personAnswer(person)))
  )
}

const hasNoWay = (service: Service, person: PersonRow) => everyAddress(service, person.userId, person).length === 0

/** Heirs to whom there is no way. The family is not to learn here of hidden people and letters. */
export const unreached = (service: Service, userId: string) =>
  heirs(service, userId, false).filter(person => hasNoWay(service, person))

/** Whether the user has named anybody to read the wills whom they could be sent. */
export const hasWillReader = (service: Service, userId: string) =>
  trustees(service, userId, readerIdsOf(service, userId, 'willReaders')).some(reader => !hasNoWay(service, reader))

const LATE = 'reachedLate'

/**
 * Those of whom the family may tell a number: whom nothing that the dead have left could reach, also once one is noted,
 * which may be wrong, and children, who get a phone of their own while the letters go on coming to a parent's.
 */
export function awaited(service: Service): PersonRow[] {
  const { db, items } = service
  const released = db.all<{ userId: string; stateSince: string }>(
    "select userId, stateSince from triggers where state = 'released'",
  )
  return released.flatMap(({ userId, stateSince }) => {
    const wasChild = ({ data }: PersonRow) => isChild(data.birthdate, new Date(stateSince))
    const unsettled = heirs(service, userId, true).filter(person => wasChild(person) || hasNoWay(service, person))
    const known = new Set([...unsettled.map(({ id }) => id), ...items.list<string>(userId, LATE)])
    return peopleOf(db, userId).filter(({ id }) => known.has(id))
  })
}

/** Notes the number of one of them, which the family has told. What is overdue leaves at once, and the rest on its day. */
export function reachLate(service: Service, personId: string, phone: string) {
  const { db, items, accountEvents } = service
  const person = awaited(service).find(({ id }) => id === personId)
  if (!person) throw notFound()
  // Pressed twice, a will would come twice.
  if (person.phone === phone) return
  const user = userById(service, person.userId)
  db.tx(() => {
    changeContact(db, person, { phone })
    items.put(user.id, LATE, person.id, person.id)
    accountEvents.emit('person', user.id, person.id)
    handOver(service, user, person.id)
    askCaretakers(service, user, ({ id }) => id === person.id)
  })
}
