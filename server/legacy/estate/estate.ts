import { needsCare } from '@/domain/legacy/wards'
import { isPetRecipient } from '@/domain/people/pets'
import type { CareInstruction, LegacyWill, Readers, VaultItem } from '@/domain/records/legacy/legacy'
import type { Caller } from '@/server/core/requests/http'
import { type PersonRow, peopleOf, personById } from '@/server/people/people'
import { knownPerson } from '@/server/people/proposed'
import type { Service } from '@/server/service'

// What a user leaves behind, whole. The calls take out what their caller may not see.

export const WILL = 'will'
export const VAULT_NOTE = 'vaultNote'
export const CARE = 'care'

export type StoredWill = Omit<LegacyWill, 'toName' | 'isPrivate' | 'version'>

/** Oldest first, each with its person. A will outlives the deletion of that person. */
export const willsOf = ({ db, items }: Service, userId: string) =>
  items
    .list<StoredWill>(userId, WILL)
    .reverse()
    .flatMap(will => {
      const person = personById(db, userId, will.recipientId)
      return person ? [{ will: { ...will, toName: person.name }, person }] : []
    })

/** Newest first. */
export const vaultOf = ({ items }: Service, userId: string) => items.list<VaultItem>(userId, VAULT_NOTE)

/** Oldest first, each with its ward. The record of a deleted ward rests until they are brought back. */
export const careOf = ({ db, items }: Service, userId: string) =>
  items
    .list<CareInstruction>(userId, CARE)
    .reverse()
    .flatMap(care => {
      const ward = personById(db, userId, care.wardRecipientId)
      return ward && !ward.deleted ? [{ care, ward }] : []
    })

/** What the family is asked to do. */
export const careToAskFor = (service: Service, userId: string) =>
  careOf(service, userId).filter(({ ward }) => needsCare(knownPerson(service, ward)))

/** Each reader is a record of their own, so that two accounts that become one keep the readers of both. */
export const readerIdsOf = ({ items }: Service, userId: string, list: keyof Readers) =>
  items.list<string>(userId, list).reverse()

/** Those of the ids that can be entrusted with something: the user's people, but for pets and the deleted. */
export function trustees({ db }: Service, userId: string, ids: string[]) {
  const people = peopleOf(db, userId).filter(({ deleted, data }) => !deleted && !isPetRecipient(data))
  return [...new Set(ids)].flatMap(id => people.find(person => person.id === id) ?? [])
}

export const isSeenBy =
  ({ showPrivate }: Caller) =>
  ({ isPrivate }: PersonRow) =>
    showPrivate || !isPrivate

export const seenTrusteeIds = (service: Service, caller: Caller, ids: string[]) =>
  trustees(service, caller.user.id, ids)
    .filter(isSeenBy(caller))
    .map(({ id }) => id)

/** A list as the caller has written it. Whom they can't see they can't have meant to take out. */
export function chosenTrusteeIds(service: Service, caller: Caller, chosen: string[], before: string[]) {
  const seen = seenTrusteeIds(service, caller, before)
  const unseen = before.filter(id => !seen.includes(id))
  return trustees(service, caller.user.id, [...chosen, ...unseen]).map(({ id }) => id)
}
