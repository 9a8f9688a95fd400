import { z } from 'zod'
import { daysAfter } from '@/domain/time/calendarDay'
import type { Db } from '@/server/core/database/db'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import { typed } from '@/server/core/requests/typed'
import type { Service } from '@/server/service'
import { isTooYoungFor, possibleOwners, type Sharer } from './accountOwner'
import { findUser } from './user'

export const phoneSchema = z.string().regex(/^\d{10,11}$/)
/** The numbers of a phone's address book, of which the app sends hashes only. */
export const contactHashesSchema = z.object({ hashes: z.array(z.string().regex(/^[0-9a-f]{64}$/)).max(50_000) })
export const emailSchema = z
  .string()
  .trim()
  .toLowerCase()
  .regex(/^(?=.{1,254}$)[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/)

/** The address that a user notes of somebody else. It may be left empty. */
export const notedEmailSchema = typed('이메일은', 254)
  .toLowerCase()
  .refine(email => !email || emailSchema.safeParse(email).success, '이메일 주소를 다시 확인해 주세요.')

// Who is behind an address? Whoever signs in with it now: `userByPhone` and `userByEmail` find them. Whom a user means
// who has noted it among their people or contacts is another question. What is somebody's follows their account, and the
// next holder of a number gets nothing of it: that is what `accountOf` and `reach` answer.

/** How many addresses have changed hands so far. */
const handovers = (db: Db) => db.one<{ count: number | null }>('select max(id) as count from handovers')?.count ?? 0

/** The `handovers` of the time when a number and an e-mail address were noted. */
export type Noted = { phoneNoted: number; emailNoted: number }

/** Somebody among a user's people or contacts. */
export type Contact = Noted & { phone?: string | null; email?: string | null; accountId?: string | null }

/** What to keep beside the addresses of a contact that is written now. An address that was there before keeps its own. */
export const notedNow = (db: Db, { phone, email }: Omit<Contact, keyof Noted>, before?: Contact): Noted => ({
  phoneNoted: before && before.phone === phone ? before.phoneNoted : handovers(db),
  emailNoted: before && before.email === email ? before.emailNoted : handovers(db),
})

function accountMeant(address: string, noted: string) {
  const since = `from handovers where handovers.address = ${address} and id > ${noted}`
  return `iif(exists (select 1 ${since}), (select formerUserId ${since} order by id limit 1), coalesce(
    (select id from users where phone = ${address}), (select userId from emails where emails.address = ${address})))`
}

/** SQL for the id of the account that a contact means, given the SQL for each of its fields. */
export const accountOf = (field: (name: keyof Contact) => string) =>
  `coalesce(${accountMeant(field('phone'), field('phoneNoted'))}, ${accountMeant(field('email'), field('emailNoted'))})`

const findAccountOf = (db: Db, { phone, phoneNoted, email, emailNoted }: Contact) =>
  db.one<{ id: string | null }>(
    `select ${accountOf(name => `contact.${name}`)} as id
      from (select ? as phone, ? as phoneNoted, ? as email, ? as emailNoted) as contact`,
    phone,
    phoneNoted,
    email,
    emailNoted,
  )?.id ?? null

/**
 * Where somebody can be reached outside the app. In place of an address that has passed on to others, or where none was
 * ever noted, stands that of their account.
 */
export function reach(service: Service, contact: Contact) {
  const { db } = service
  const { phone, email, phoneNoted, emailNoted, accountId = findAccountOf(db, contact) } = contact
  const account = findUser(service, accountId)
  const own = { phone: account?.phone, email: account && emailsOf(service, account.id).email }
  const hasPassedOn = (address: string, noted: number) =>
    db.one('select id from handovers where address = ? and id > ?', address, noted) !== null
  const known = {
    phone: phone && hasPassedOn(phone, phoneNoted) ? own.phone : phone,
    email: email && hasPassedOn(email, emailNoted) ? own.email : email,
  }
  return { account, ...(known.phone || known.email ? known : own) }
}

/**
 * For an address that its account gives up. A father whose number the mother has used, too, stays there: of several
 * people with the address that is whoever can't be the account's owner. A small child goes where its mother goes.
 */
export function giveUp({ db }: Service, { id, createdAt, data }: UserRow, address: string) {
  const account = { gender: data.gender, createdAt }
  const sharers = db.all<Sharer & { id: string; userId: string }>(
    `select id, userId, name, data from people
      where ? in (phone, email) and deleted = 0 and ${accountOf(name => `people.${name}`)} = ?`,
    address,
    id,
  )
  db.run('insert into handovers (address, formerUserId) values (?, ?)', address, id)
  for (const person of sharers.filter(person => !isTooYoungFor(account, person))) {
    const known = sharers.filter(({ userId }) => userId === person.userId)
    if (possibleOwners(account, known).includes(person)) continue
    db.run('update people set phoneNoted = ? where id = ? and phone = ?', handovers(db), person.id, address)
    db.run('update people set emailNoted = ? where id = ? and email = ?', handovers(db), person.id, address)
  }
}

export const userByPhone = ({ db }: Service, phone: string) =>
  db.one<UserRow>('select * from users where phone = ?', phone)

export const userByEmail = ({ db }: Service, email: string) =>
  db.one<UserRow>('select users.* from users join emails on emails.userId = users.id where address = ?', email)

/** Who has this address now, or the account with this id. */
export const userAt = (service: Service, address: string) =>
  findUser(service, address) ?? userByPhone(service, address) ?? userByEmail(service, address)

/** Every address by which an account signs in. */
export const addressesOf = (db: Db, userId: string) =>
  db
    .all<{ address: string }>(
      `select phone as address from users where id = ? and phone is not null
        union all select address from emails where userId = ?`,
      userId,
      userId,
    )
    .map(row => row.address)

/** Those that an account has given up and no other has taken since. */
export const formerAddressesOf = (db: Db, userId: string) =>
  db
    .all<{ address: string }>(
      `select address from handovers where formerUserId = ?
        and address not in (select phone from users where phone is not null union all select address from emails)`,
      userId,
    )
    .map(row => row.address)

/** The proven e-mail addresses of a user: the primary one and the others. */
export const emailsOf = ({ db }: Service, userId: string) => {
  const addresses = db
    .all<{ address: string }>('select address from emails where userId = ? order by isPrimary desc, rowid', userId)
    .map(row => row.address)
  return { email: addresses[0] ?? null, others: addresses.slice(1) }
}

/** For so long whoever could sign in before can say that a new address isn't theirs. */
const DAYS_TO_OBJECT = 7

/** A mailbox that proves who a user is as well as their phone does, if they have one: nobody has slipped it in just now. */
export const provenMailbox = ({ db, clock }: Service, userId: string) =>
  db.one<{ address: string }>(
    'select address from emails where userId = ? and addedAt <= ? order by isPrimary desc, rowid',
    userId,
    daysAfter(clock.now(), -DAYS_TO_OBJECT).toISOString(),
  )?.address ?? null

export const makePrimary = ({ db }: Service, userId: string, email: string) =>
  db.run('update emails set isPrimary = (address = ?) where userId = ?', email, userId)

/** Adds an address that was proven just now. It becomes the primary one. */
export function addEmail(service: Service, userId: string, email: string) {
  const owner = userByEmail(service, email)
  if (owner && owner.id !== userId)
    throw new Refusal(
      409,
      'email_taken',
      '이미 다른 계정에서 쓰는 이메일이에요. 그 이메일로 로그인하거나 다른 이메일을 적어 주세요',
    )
  service.db.put('emails', { address: email, userId, isPrimary: true, addedAt: service.clock.iso() })
  makePrimary(service, userId, email)
  service.accountEvents.emit('addresses', userId)
}
