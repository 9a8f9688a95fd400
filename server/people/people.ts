import { hasDied } from '@/domain/people/proposing'
import type { PersonFields, Recipient } from '@/domain/records/people/recipient'
import type { Db } from '@/server/core/database/db'
import type { Caller, RecordCall } from '@/server/core/requests/http'
import { notFound } from '@/server/core/requests/refusal'
import { versioned } from '@/server/core/requests/version'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'
import { isTooYoungFor, possibleOwners } from '@/server/users/accountOwner'
import { accountOf, type Noted, notedNow } from '@/server/users/addresses'
import { isTakenForDead } from '@/server/users/trigger'

/** What a user is called who has not given a name yet. */
export const NAMELESS = '지인'

/** The ways in which a user can invite a person. */
type InviteChannel = 'email' | 'sms_app' | 'share'

/** What a linked person may keep differently in their own account. */
export type SyncField = 'email' | 'birthdate' | 'avatarUrl'

type PersonData = Omit<PersonFields, 'name' | 'phone' | 'email'> & {
  invitedAt?: Partial<Record<InviteChannel, string>>
  /** Values of the person's own account that the user chose not to take over. */
  declined?: Partial<Record<SyncField, string>>
}

export type PersonRow = Noted & {
  id: string
  userId: string
  name: string
  /** Digits only. */
  phone: string | null
  email: string | null
  /** The account of someone who came by an invitation. */
  linkedUserId: string | null
  deleted: number
  isPrivate: number
  pinnedAt: string | null
  createdAt: string
  data: PersonData
  /** The person's own account. */
  accountId: string | null
  accountGender: string | null
  accountSince: string | null
  /** Whether that account lets itself be found by those who know its number. */
  isShown: number
  /** Whether the user has blocked one of their addresses: so are those blocked who have no account. */
  isAddressBlocked: number
}

// A person is linked to the account that is meant by their phone or e-mail address, so this is looked up and never
// stored. Only who came by an invitation is linked by the account itself: not everyone has a phone here.
const PEOPLE = `
  select people.*, account.id as accountId, account.data ->> 'gender' as accountGender, account.createdAt as accountSince,
    account.id is not null and (account.id = people.linkedUserId
      or coalesce(json_extract(account.data, '$.phoneDiscoverable'), 1)) as isShown,
    exists (select 1 from items, json_each(items.data, '$.addresses') as blocked where items.userId = people.userId
      and items.kind = 'block' and blocked.value in (people.phone, people.email)) as isAddressBlocked
  from people left join users account on account.id = coalesce(
    (select id from users where id = people.linkedUserId),
    ${accountOf(name => `people.${name}`)})`

/** All people of a user, those deleted too, in the order in which they were added. */
export const peopleOf = (db: Db, userId: string) =>
  db.all<PersonRow>(`${PEOPLE} where people.userId = ? order by people.createdAt, people.rowid`, userId)

export const personById = (db: Db, userId: string, id: string | null | undefined) =>
  db.one<PersonRow>(`${PEOPLE} where people.userId = ? and people.id = ?`, userId, id)

/** Those whom a user has noted with a number or an e-mail address: several can share it. */
export const peopleAt = (db: Db, userId: string, address: string | null | undefined) =>
  db.all<PersonRow>(
    `${PEOPLE} where people.userId = ? and deleted = 0 and ? in (people.phone, people.email)
      order by people.createdAt, people.rowid`,
    userId,
    address,
  )

/** A person, with all others of the user's people who have the same account. */
export const sharersOf = (db: Db, { id, userId, accountId }: PersonRow) =>
  db.all<PersonRow>(
    `${PEOPLE} where people.userId = ? and (people.id = ? or account.id = ? and deleted = 0)
      order by people.createdAt, people.rowid`,
    userId,
    id,
    accountId,
  )

const accountFacts = (person?: PersonRow) => ({ gender: person?.accountGender, createdAt: person?.accountSince ?? '' })

/** Of people with one account those whose own it can be, the likeliest first. */
export const ownersAmong = (sharers: PersonRow[], when?: 'ever') =>
  possibleOwners(accountFacts(sharers[0]), sharers, when)

/** Whether somebody is too young for the account with their number, which a parent has. */
export const isChildOfOwner = (person: PersonRow) => isTooYoungFor(accountFacts(person), person)

/** The owner of an account as everybody's people have them, also those who know a former address. */
export const recordsOf = (db: Db, accountId: string) =>
  db.all<PersonRow>(
    `with known (address) as (select phone from users where id = ?1 union all
        select address from emails where userId = ?1 union all select address from handovers where formerUserId = ?1)
      ${PEOPLE} where account.id = ?1 and (linkedUserId = ?1 or people.phone in known or people.email in known)`,
    accountId,
  )

/** The person that a call names, as long as the caller may see them. */
export function calledPerson({ db }: Service, { user, showPrivate, params }: RecordCall) {
  const person = personById(db, user.id, params.id)
  if (!person || person.deleted || (person.isPrivate && !showPrivate)) throw notFound()
  return person
}

/** Whether the user may know that a person has an account. A small child has none, but a parent's number. */
export const isLinked = (person: PersonRow) => person.isShown === 1 && !isChildOfOwner(person)

export const personAnswer = (person: PersonRow): Recipient => {
  const { invitedAt, declined, ...data } = person.data
  const linked = isLinked(person)
  return {
    ...data,
    id: person.id,
    userId: linked ? person.accountId : null,
    linked,
    status: linked ? 'connected' : undefined,
    name: person.name,
    phone: person.phone,
    email: person.email,
    isPrivate: person.isPrivate === 1,
    pinnedAt: person.pinnedAt,
    deleted: person.deleted === 1,
    createdAt: person.createdAt,
  }
}

/** All that is told of a hidden person while private view is locked: enough for the app to ask for it. */
export const hiddenPerson = ({ id }: { id: string }) => ({ id, isPrivate: true })

/** A person that a write has touched, as far as the caller may see them. */
export function personAsSeen(db: Db, { user, showPrivate }: Caller, id: string) {
  const person = personById(db, user.id, id)
  return person && (person.isPrivate && !showPrivate ? hiddenPerson(person) : versioned(personAnswer(person)))
}

/** The people that a caller may see. Whoever is proposed to write to is one of `peopleToPropose`. */
export const visibleRows = (db: Db, userId: string, showPrivate: boolean) =>
  peopleOf(db, userId).filter(({ deleted, isPrivate }) => !deleted && (showPrivate || !isPrivate))

/** Names are unique among those whom a caller sees: that one is taken would tell of somebody hidden. */
export const isNameTaken = (db: Db, { user, showPrivate }: Caller, name: string, except?: string) =>
  visibleRows(db, user.id, showPrivate).some(person => person.name === name && person.id !== except)

type NewPerson = Partial<PersonData> & {
  name: string
  phone?: string | null
  email?: string | null
  linkedUserId?: string
}

/**
 * Somebody whom a user has deleted and adds again. What was hidden stays away, and so do the dead, unless the new entry tells
 * of their death, too: one taken from the phone's contacts doesn't, and the letters kept for them would leave.
 */
function deletedBefore(db: Db, userId: string, fields: NewPerson) {
  const { name, phone, email, linkedUserId } = fields
  const isNotedDead = hasDied({ relation: '', anniversaries: [], ...fields })
  return peopleOf(db, userId).findLast(
    person =>
      person.deleted &&
      !person.isPrivate &&
      (isNotedDead || !hasDied(personAnswer(person))) &&
      person.name === name &&
      [phone, email, linkedUserId].some(way => way && [person.phone, person.email, person.linkedUserId].includes(way)),
  )
}

/**
 * Whoever was deleted comes back with the letters to them, which nothing changes any more once the user has died. The entry
 * is as it is filled in now: many do so to be rid of a mistake in it. Only a birthday stays, since letters may wait for it.
 */
export function addPerson(service: Service, userId: string, fields: NewPerson): string {
  const { db, clock } = service
  const { name, phone, email, linkedUserId, ...data } = fields
  const former = isTakenForDead(service, userId) ? undefined : deletedBefore(db, userId, fields)
  const birthdate = data.birthdate ?? former?.data.birthdate ?? null
  const id = former?.id ?? newId()
  db.put('people', {
    id,
    userId,
    name,
    phone,
    email,
    ...notedNow(db, { phone, email }, former),
    linkedUserId,
    deleted: false,
    isPrivate: false,
    createdAt: clock.iso(),
    data: { relation: '기타', avatarUrl: null, gallery: [], anniversaries: [], notes: [], ...data, birthdate },
  })
  return id
}

/** Writes how a person is called and reached; what is undefined stays. */
export function changeContact(
  db: Db,
  person: PersonRow,
  changes: Partial<Pick<PersonRow, 'name' | 'phone' | 'email' | 'linkedUserId'>>,
) {
  const { name = person.name, phone = person.phone, email = person.email } = changes
  const { phoneNoted, emailNoted } = notedNow(db, { phone, email }, person)
  db.run(
    'update people set name = ?, phone = ?, phoneNoted = ?, email = ?, emailNoted = ?, linkedUserId = ? where id = ?',
    name,
    phone,
    phoneNoted,
    email,
    emailNoted,
    // Another number may be another human being, so the link that came by an invitation ends with it.
    changes.linkedUserId ?? (person.phone && phone !== person.phone ? null : person.linkedUserId),
    person.id,
  )
}

/** Writes fields that have no column of their own. */
export const changePersonData = (db: Db, person: PersonRow, changes: Partial<PersonData>) =>
  db.run('update people set data = ? where id = ?', JSON.stringify({ ...person.data, ...changes }), person.id)

/** People who are hidden while private view is locked, and with them the letters to and from them. */
export const privatePeopleOf = (db: Db, userId: string) =>
  db.all<PersonRow>(`${PEOPLE} where people.userId = ? and people.isPrivate = 1`, userId)
