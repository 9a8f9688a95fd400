import { hasSurelyDied } from '@/domain/people/deathGuess'
import { mayBeProposed } from '@/domain/people/proposing'
import type { Recipient } from '@/domain/records/people/recipient'
import { isChild } from '@/domain/time/age'
import { areApart, isShutOut } from '@/server/letters/reading/blocks'
import type { Service } from '@/server/service'
import { isTakenForDead, type TriggerRow, triggerOf } from '@/server/users/trigger'
import { ownersAmong, type PersonRow, personAnswer, sharersOf, visibleRows } from './people'

/** Whether the account with a person's address can be their own, and isn't that of somebody who shares their phone. */
export const isOwnAccount = ({ db }: Service, person: PersonRow) =>
  ownersAmong(sharersOf(db, person)).some(({ id }) => id === person.id)

/**
 * Whether somebody has written to a user from the account of the dead: the family, or its owner, who lives after all. Only
 * an album has a context: the service makes it at the release.
 */
const isAnswerable = ({ db }: Service, userId: string, { userId: accountId, stateSince }: TriggerRow) =>
  db.one(
    `select id from received where userId = ? and fromUserId = ? and letterId is not null and data ->> 'writtenAt' >= ?
      and data ->> 'context' = ''`,
    userId,
    accountId,
    stateSince,
  ) !== null

/** What speaks against proposing a letter to one of a user's people. */
export function whyUnproposed(service: Service, person: PersonRow): Recipient['unproposed'] {
  const { userId, accountId, isAddressBlocked, data } = person
  // A child who shares the phone of somebody blocked isn't meant by it.
  if (!accountId) return isAddressBlocked && !isChild(data.birthdate, service.clock.now()) ? 'apart' : undefined
  if (accountId === userId) return undefined
  // Whoever is blocked must not find it out, nor that the other has died.
  if (areApart(service, userId, accountId))
    return isShutOut(service, accountId, userId) && isOwnAccount(service, person) ? 'apart' : undefined
  if (!isTakenForDead(service, accountId) || !isOwnAccount(service, person)) return undefined
  return isAnswerable(service, userId, triggerOf(service, accountId)) ? 'unclear' : 'dead'
}

/** One of a user's people, with what speaks against proposing a letter to them. */
export const knownPerson = (service: Service, person: PersonRow): Recipient => {
  const unproposed = whyUnproposed(service, person)
  return { ...personAnswer(person), ...(unproposed && { unproposed }) }
}

/** Whether the user knows, or the service, that one of their people has died. What their phone does since, others do. */
export const isKnownDead = (service: Service, person: PersonRow) => hasSurelyDied(knownPerson(service, person))

/** The people that a caller may see, each with what speaks against proposing a letter to them. */
export const knownPeople = (service: Service, userId: string, showPrivate: boolean) =>
  visibleRows(service.db, userId, showPrivate).map(person => knownPerson(service, person))

/**
 * Whom the user may be proposed to write to or is asked about: none who are hidden, have died or are kept apart by a
 * block. Whatever proposes by itself asks here. Writing to the others stays possible, so what merely lists people, or
 * answers a wish that names one, takes `knownPeople`. Which days are brought up `daysToBringUp` tells.
 */
export const peopleToPropose = (service: Service, userId: string, showPrivate: boolean) =>
  knownPeople(service, userId, showPrivate).filter(mayBeProposed)
