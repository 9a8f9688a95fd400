import { TZDate } from '@date-fns/tz'
import { hasDied } from '@/domain/people/proposing'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { LetterRecipient } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { isServiceLetter } from '@/domain/serviceSender'
import { dayText } from '@/domain/time/dateTexts'
import type { UserRow } from '@/server/core/requests/auth'
import { type LetterRow, namedToWriter, putLetter, type StoredLetter } from '@/server/letters/letters'
import { putReceived, type ReceivedRow } from '@/server/letters/reading/received'
import { UNDATED } from '@/server/letters/writing/letterBody'
import { type PersonRow, personAnswer, personById, recordsOf } from '@/server/people/people'
import { type From, sendersAmong } from '@/server/people/senders'
import { wayTo } from '@/server/people/ways'
import type { Service } from '@/server/service'
import { addressesOf } from '@/server/users/addresses'
import { isReleased } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'
import { releaseHeld } from './arrival'
import { bringWaiting, closeSlips, sendOn } from './delivery'
import { dropPassedDays, nextDue, tryAgain } from './waiting'

/** Whether the writer of a letter knows that its reader has died. */
function hasReaderDied(service: Service, { fromUserId, personId }: ReceivedRow) {
  const person = fromUserId && personById(service.db, fromUserId, personId)
  return person && wayTo(service, fromUserId, person).isDead
}

/** Hands over the letters that have waited for a user to sign up, or to come back. */
function claimWaiting(service: Service, userId: string) {
  const { db, accountEvents } = service
  const user = findUser(service, userId)
  if (!user) return
  const waiting = db.all<ReceivedRow>(
    `select * from received where userId is null and address in (select value from json_each(?)) order by arrivedAt`,
    JSON.stringify(addressesOf(db, userId)),
  )
  // The next holder of a number gets nothing that was for the dead.
  for (const copy of waiting.filter(copy => !hasReaderDied(service, copy))) {
    bringWaiting(service, copy, user)
    // The page that they were sent stays theirs when they take another number.
    db.run(
      `update links set data = json_set(data, '$.accountId', ?) where kind = 'letter' and subjectId = ?
        and data ->> 'address' = ?`,
      userId,
      copy.letterId,
      copy.address,
    )
  }
  // Others know the user by another address, or have a letter for them that found no way.
  for (const person of recordsOf(db, userId)) accountEvents.emit('person', person.userId, person.id)
}

/** What becomes of a letter for an age when the birth date is another, and what its writer is told. */
function withOtherAge(service: Service, writer: UserRow, letter: StoredLetter) {
  const named = namedToWriter(letter)
  const dueAt = nextDue(service, writer, letter)
  const { birthdate } = letter.recipients.find(({ id }) => id === letter.deliveryAgeRecipientId) ?? {}
  if (dueAt || (birthdate && letter.deferIfAlive)) {
    const day = dueAt && dayText(new TZDate(dueAt, writer.zone))
    return {
      letter,
      dueAt,
      news: day ? `${named}는 생일이 바뀌어서 ${day}에 도착해요` : `${named}가 도착할 날이 바뀌었어요`,
    }
  }
  // It could never go out, and would cost its storage each month.
  const why = birthdate ? `${named}에 정해 둔 나이가 이미 지났어요` : `${named}가 기다리던 생일이 지워졌어요`
  return { letter: { ...letter, ...UNDATED }, dueAt, news: `${why}. 날짜를 다시 정해 주세요` }
}

/** Writes the people of a letter as they are now. Another birth date may move it. */
function refreshLetter(
  service: Service,
  writer: UserRow,
  row: LetterRow,
  refresh: (person: LetterRecipient) => LetterRecipient,
) {
  const birthdateIn = ({ recipients, deliveryAgeRecipientId }: StoredLetter) =>
    recipients.find(({ id }) => id === deliveryAgeRecipientId)?.birthdate
  const data = { ...row.data, recipients: row.data.recipients.map(refresh) }
  if (data.status === 'sent' || birthdateIn(data) === birthdateIn(row.data))
    return putLetter(service.db, { ...row, data })
  const { letter, dueAt, news } = withOtherAge(service, writer, data)
  putLetter(service.db, { ...row, data: letter, dueAt })
  if (dueAt === row.dueAt) return
  const push = { type: 'schedule_date_changed' as const, messageId: row.id }
  service.outbox.push(writer.id, push, '보낼 편지', news)
}

/** Letters hold what they need of a person: the waiting ones as the person is now, the sent ones as they were. */
function refreshLettersTo(service: Service, writer: UserRow, person: Recipient) {
  const query = 'select * from letters where userId = ? and instr(data, ?)'
  for (const row of service.db.all<LetterRow>(query, writer.id, `"id":"${person.id}"`)) {
    const changes = row.data.status === 'sent' ? { deleted: person.deleted } : person
    refreshLetter(service, writer, row, each => (each.id === person.id ? { ...each, ...changes } : each))
  }
}

/** Letters to oneself at an age. */
function refreshOwnAge(service: Service, writer: UserRow) {
  const { birthdate } = writer.data
  for (const row of service.db.all<LetterRow>("select * from letters where userId = ? and mode = 'age'", writer.id)) {
    refreshLetter(service, writer, row, each => (isSelfRecipientId(each.id) ? { ...each, birthdate } : each))
  }
}

/** Once an account is gone, only the person who had it tells whom its letters and gifts are from. */
function noteSender({ db }: Service, accountId: string) {
  for (const [table, moment] of [
    ['received', 'arrivedAt'],
    ['gifts', 'createdAt'],
  ]) {
    const receivers = db.all<{ userId: string }>(
      `select distinct userId from ${table} where fromUserId = ? and userId is not null`,
      accountId,
    )
    for (const { userId } of receivers) {
      const senderOf = sendersAmong(db, userId)
      const query = `select id, fromUserId, fromPersonId, ${moment} as arrivedAt from ${table}
        where fromUserId = ? and userId = ?`
      for (const { id, ...from } of db.all<From & { id: string }>(query, accountId, userId))
        db.run(`update ${table} set fromPersonId = ? where id = ?`, senderOf(from)?.id, id)
    }
  }
}

/** Somebody was noted as dead by mistake: what has come from their account meanwhile is their own after all. */
function giveBackLetters({ db }: Service, person: Recipient, userId: string) {
  if (hasDied(person)) return
  for (const table of ['received', 'gifts'])
    db.run(
      `update ${table} set data = json_remove(data, '$.isByOthers') where userId = ? and fromPersonId = ?
        and data ->> 'isByOthers'`,
      userId,
      person.id,
    )
}

/** Once an account is gone, nobody knows any more who of its people had died: their letters no longer wait at a number. */
function keepFromNextHolders(service: Service, writerId: string) {
  const { db } = service
  const waiting = db.all<ReceivedRow>("select * from received where fromUserId = ? and state = 'waiting'", writerId)
  for (const copy of waiting) if (hasReaderDied(service, copy)) putReceived(db, { ...copy, address: null })
}

/** Where both of two accounts that are one now have the same letter, the copy stays that was hidden or read. */
const dropTwins = ({ db }: Service, userId: string) =>
  db.run(
    `delete from received where userId = ?1 and letterId is not null and rowid <> (
      select rowid from received as twin where userId = ?1 and letterId = received.letterId
        and twin.data ->> 'createdAt' = received.data ->> 'createdAt'
        order by state = 'arrived' desc, isPrivate desc, readAt is null, rowid limit 1)`,
    userId,
  )

/** What waits for one of a user's people goes where they can be reached now. */
function moveWaiting(service: Service, person: PersonRow, writer: UserRow) {
  const { db } = service
  const { phone, email, accountId } = person
  const theirs = [phone, email, ...(accountId ? addressesOf(db, accountId) : [])]
  // After a death nobody corrects a number, and a reader may bring another one.
  const hasLeft = isReleased(service, writer.id)
  if (!hasLeft) closeSlips(service, person, theirs)
  const waiting = db.all<ReceivedRow>(
    "select * from received where fromUserId = ? and personId = ? and state = 'waiting' order by arrivedAt",
    writer.id,
    person.id,
  )
  // An album that the writer has left is no letter of theirs.
  const isThere = ({ letterId, data }: ReceivedRow) =>
    isServiceLetter(data) || db.one('select id from letters where id = ?', letterId) !== null
  const isTold = ({ address }: ReceivedRow) => address !== null && theirs.includes(address)
  // One that its writer has deleted goes nowhere else: only whoever was told of it still gets it with their account.
  const mayMove = (copy: ReceivedRow) =>
    isThere(copy) || (hasLeft ? copy.address !== null : accountId !== null && isTold(copy))
  // Nothing is sent on to the dead.
  const moving = wayTo(service, writer.id, person).isDead ? [] : waiting.filter(mayMove)
  if (moving.length > 0) sendOn(service, moving, person, writer)
  // The next holder of a number gets nothing that went there before.
  for (const copy of waiting) if (!moving.includes(copy) && !isTold(copy)) putReceived(db, { ...copy, address: null })
}

/** What changes elsewhere mean for letters. */
export function followUps(service: Service) {
  const { db, accountEvents } = service

  accountEvents.on('merged', userId => dropTwins(service, userId))
  accountEvents.on('addresses', userId => claimWaiting(service, userId))
  accountEvents.on('restored', userId => {
    dropPassedDays(service, userId)
    tryAgain(service, userId)
    releaseHeld(service, userId)
    claimWaiting(service, userId)
  })
  // With a phone may come the letters of a withdrawn account that had it.
  accountEvents.on('addresses', userId => tryAgain(service, userId))
  accountEvents.on('unblocked', userId => {
    releaseHeld(service, userId)
    // A child's letters have waited elsewhere than those of the parent whose phone it shares.
    claimWaiting(service, userId)
  })
  accountEvents.on('removed', userId => {
    noteSender(service, userId)
    keepFromNextHolders(service, userId)
  })
  accountEvents.on('profile', (userId, changes) => {
    if (changes.receivePref || changes.contactsSyncedAt) releaseHeld(service, userId)
    const writer = findUser(service, userId)
    if (writer && changes.birthdate !== undefined) refreshOwnAge(service, writer)
  })
  accountEvents.on('person', (userId, personId) => {
    const writer = findUser(service, userId)
    const person = personById(db, userId, personId)
    if (!writer || !person) return
    refreshLettersTo(service, writer, personAnswer(person))
    giveBackLetters(service, personAnswer(person), userId)
    moveWaiting(service, person, writer)
    releaseHeld(service, userId)
  })
}
