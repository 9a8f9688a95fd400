import { MAX_FREQUENT_WORDS } from '@/domain/account/frequentWords'
import { SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { AgentHistoryEntry } from '@/domain/records/letters/agent'
import { NOTES_MAX } from '@/domain/records/people/recipient'
import { KOREA_ZONE } from '@/domain/time/koreaDay'
import { SIGNUP_BONUS_ML } from '@/domain/wallet/prices'
import type { Db } from '@/server/core/database/db'
import type { UserRow } from '@/server/core/requests/auth'
import { newId } from '@/server/core/tokens/ids'
import { HAS_PAGE } from '@/server/letters/reading/received'
import { removeMedia } from '@/server/media/leftovers'
import { takeBackReward } from '@/server/people/firstLetterReward'
import { keepLine } from '@/server/people/memoLines'
import { changePersona, presentSelf } from '@/server/people/selfPersonas'
import type { Service } from '@/server/service'
import { addEmail, addressesOf, giveUp } from '@/server/users/addresses'
import { userById } from '@/server/users/user'

type NewAccount = { phone?: string; email?: string; zone?: string }

/** A new account with its welcome ml. One without a phone belongs to someone who can't have a Korean one. */
export const createUser = (service: Service, { phone, email, zone = KOREA_ZONE }: NewAccount): UserRow => {
  const { db, clock, ledger, accountEvents } = service
  return db.tx(() => {
    const id = newId()
    db.put('users', {
      id,
      phone,
      ml: 0,
      zone,
      createdAt: clock.iso(),
      data: { name: '', birthdate: null, gender: null, avatarUrl: null, phoneOptional: !phone },
    })
    ledger.book(id, 'signup_bonus', SIGNUP_BONUS_ML, { label: '가입 보너스' })
    if (email) addEmail(service, id, email)
    else accountEvents.emit('addresses', id)
    return userById(service, id)
  })
}

/** Every column that names a user, in the tables of all areas. */
const userColumns = (db: Db) =>
  db.all<{ table: string; column: string }>(
    `select tables.name as "table", columns.name as "column"
      from sqlite_master as tables join pragma_table_info(tables.name) as columns
      where tables.type = 'table' and columns.name like '%userId'`,
  )

const union = (mine: string[] = [], others: string[] = []) => [...new Set([...mine, ...others])]

/**
 * Moves everything of an account into another of the same owner, and ends it. What there can be only one of stays as
 * `into` has it: its name, its phone and its first address.
 */
export const mergeAccounts = (service: Service, into: UserRow, { id: fromId }: UserRow) => {
  const { db, clock, items, ledger, accountEvents } = service
  db.tx(() => {
    // One welcome is enough for one person.
    const welcomeMl = Math.min(SIGNUP_BONUS_ML, ledger.balance(fromId))
    if (welcomeMl > 0) ledger.book(fromId, 'signup_bonus', -welcomeMl, { label: '가입 보너스' })
    takeBackReward(service, into.id, fromId)
    takeBackReward(service, fromId, into.id)
    const from = userById(service, fromId)
    // Whoever is still signed in there has not shown that they hold the phone.
    db.run('delete from sessions where userId = ?', from.id)
    db.run(
      'update emails set isPrimary = 0 where userId = ? and exists (select 1 from emails where userId = ?)',
      from.id,
      into.id,
    )
    // However long they had it there, to whoever has this account it is new.
    db.run('update emails set addedAt = ? where userId = ?', clock.iso(), from.id)
    if (from.phone) giveUp(service, from, from.phone)
    // Names are unique among a user's people, and both accounts may know the same ones.
    db.run(
      `update people set name = name || ' 2' where userId = ? and deleted = 0
        and name in (select name from people where userId = ? and deleted = 0)`,
      from.id,
      into.id,
    )
    const self = presentSelf(service, into)
    changePersona(service, into, self, { gallery: union(self.gallery, presentSelf(service, from).gallery) })
    const turns = [into.id, from.id].flatMap(id => items.get<AgentHistoryEntry[]>(id, 'agentTurns', 'all') ?? [])
    if (turns.length > 0) {
      turns.sort((one, other) => one.at - other.at)
      items.put(into.id, 'agentTurns', 'all', turns)
    }
    for (const { table, column } of userColumns(db)) {
      db.run(`update or ignore ${table} set ${column} = ? where ${column} = ?`, into.id, from.id)
      db.run(`delete from ${table} where ${column} = ?`, from.id)
    }
    db.run('delete from users where id = ?', from.id)
    // Blocks, invitations and the like name an account within their text, where nothing else reads like its id.
    db.run(
      `update or ignore items set key = replace(key, ?1, ?2), data = replace(data, ?1, ?2)
        where instr(key, ?1) or instr(data, ?1)`,
      from.id,
      into.id,
    )

    const frequentWords = union(into.data.frequentWords, from.data.frequentWords)
    const selfNotes = union(into.data.selfNotes, from.data.selfNotes)
    for (const line of [...selfNotes.slice(NOTES_MAX), ...frequentWords.slice(MAX_FREQUENT_WORDS)])
      keepLine(service, into.id, `${SELF_RECIPIENT_ID}:${self.id}`, line)

    const isSet = ([, value]: [string, unknown]) => value !== null && value !== ''
    const data = {
      ...from.data,
      ...Object.fromEntries(Object.entries(into.data).filter(isSet)),
      frequentWords: frequentWords.slice(0, MAX_FREQUENT_WORDS),
      selfNotes: selfNotes.slice(0, NOTES_MAX),
      formerIds: union([...(into.data.formerIds ?? []), from.id], from.data.formerIds),
    }
    db.run('update users set ml = ml + ?, data = ? where id = ?', from.ml, JSON.stringify(data), into.id)
    accountEvents.emit('merged', into.id)
    accountEvents.emit('addresses', into.id)
  })
}

/**
 * Lets go of a number, or of all addresses, of somebody who has died, for whoever holds them next. The account itself
 * stays with all that was left in it: letters still leave from there, and those that have arrived are read.
 */
export const freeAddresses = (service: Service, user: UserRow, addresses = addressesOf(service.db, user.id)) => {
  const { db } = service
  db.tx(() => {
    for (const address of addresses) {
      giveUp(service, user, address)
      db.run('update users set phone = null where id = ? and phone = ?', user.id, address)
      db.run('delete from emails where address = ?', address)
    }
  })
}

/**
 * Deletes an account with everything of it. Letters that others have received stay with them unless told otherwise, also
 * those that were told of by text and wait for a sign-up, with the page behind their link. What somebody has reported
 * stays in any case.
 */
export const removeAccount = (service: Service, userId: string, deleteDelivered = false) => {
  const { db, accountEvents } = service
  db.tx(() => {
    accountEvents.emit('removed', userId)
    db.run(
      `delete from received where fromUserId = ? and (? or userId is null and address is null and not ${HAS_PAGE})
        and not exists (select 1 from items where items.userId = received.userId and kind = 'report'
          and data ->> 'memorialId' = received.id)`,
      userId,
      deleteDelivered,
    )
    // The links that the user gave out end, and those of readers stay with their letters.
    db.run(
      `update links set userId = '' where userId = ? and kind = 'letter' and data is not null and not ?
        and exists (select 1 from received where letterId = subjectId and received.userId is not links.userId)`,
      userId,
      deleteDelivered,
    )
    removeMedia(service, userId)
    for (const { table, column } of userColumns(db)) {
      if (column === 'userId') db.run(`delete from ${table} where userId = ?`, userId)
      else db.run(`update ${table} set ${column} = null where ${column} = ?`, userId)
    }
    db.run('delete from users where id = ?', userId)
  })
}
