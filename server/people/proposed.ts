import { mayBeProposed } from '@/domain/people/proposing'
import type { Recipient } from '@/domain/records/people/recipient'
import { areApart, isShutOut } from '@/server/letters/reading/blocks'
import type { Service } from '@/server/service'
import { isTakenForDead } from '@/server/users/trigger'
import { type PersonRow, personAnswer, visibleRows } from './people'

/** What speaks against proposing a letter to one of a user's people. */
export function whyUnproposed(service: Service, { userId, accountId }: PersonRow): Recipient['unproposed'] {
  if (!accountId || accountId === userId) return undefined
  // Whoever is blocked must not find it out, nor that the other has died.
  if (areApart(service, userId, accountId)) return isShutOut(service, accountId, userId) ? 'apart' : undefined
  return isTakenForDead(service, accountId) ? 'dead' : undefined
}

/** One of a user's people, with what speaks against proposing a letter to them. */
export const knownPerson = (service: Service, person: PersonRow): Recipient => {
  const unproposed = whyUnproposed(service, person)
  return { ...personAnswer(person), ...(unproposed && { unproposed }) }
}

/** The people that a caller may see, each with what speaks against proposing a letter to them. */
export const knownPeople = (service: Service, userId: string, showPrivate: boolean) =>
  visibleRows(service.db, userId, showPrivate).map(person => knownPerson(service, person))

/**
 * Whom the user may be proposed to write to or is asked about: none who are hidden, have died or are kept apart by a
 * block. Whatever proposes by itself asks here. Writing to the others stays possible, so what merely lists people, or
 * answers a wish that names one, takes `visiblePeople`. Which days are brought up `yearlyDays` tells.
 */
export const peopleToPropose = (service: Service, userId: string, showPrivate: boolean) =>
  knownPeople(service, userId, showPrivate).filter(mayBeProposed)
