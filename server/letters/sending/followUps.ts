import type { UserRow } from '@/server/core/requests/auth'
import { type LetterRow, putLetter, titleOf } from '@/server/letters/letters'
import type { ReceivedRow } from '@/server/letters/reading/received'
import { type PersonRow, personAnswer, personById, recordsOf, sendersAmong } from '@/server/people/people'
import type { Service } from '@/server/service'
import { addressesOf } from '@/server/users/addresses'
import { findUser } from '@/server/users/user'
import { releaseHeld } from './arrival'
import { handOver, sendOn } from './delivery'
import { nextDue, tryAgain } from './waiting'

/** Hands over the letters that have waited for a user to sign up, or to come back. */
function claimWaiting(service: Service, userId: string) {
  const { db, accountEvents } = service
  const user = findUser(service, userId)
  if (!user) return
  const waiting = db.all<ReceivedRow>(
    `select * from received where userId is null and address in (select value from json_each(?)) order by arrivedAt`,
    JSON.stringify(addressesOf(db, userId)),
  )
  for (const copy of waiting) handOver(service, copy, user)
  // Others know the user by another address, or have a letter for them that found no way.
  for (const person of recordsOf(db, userId)) accountEvents.emit('person', person.userId, person.id)
}

/** Letters hold what they need of a person: the waiting ones as the person is now, the sent ones as they were. */
function refreshLetters(service: Service, writer: UserRow, person: PersonRow) {
  const { db, outbox } = service
  const current = personAnswer(person)
  const letters = db.all<LetterRow>('select * from letters where userId = ? and instr(data, ?)', writer.id, person.id)
  for (const letter of letters) {
    const isSent = letter.data.status === 'sent'
    const changes = isSent ? { deleted: current.deleted } : current
    const before = letter.data.recipients.find(({ id }) => id === letter.data.deliveryAgeRecipientId)
    const recipients = letter.data.recipients.map(each => (each.id === person.id ? { ...each, ...changes } : each))
    const data = { ...letter.data, recipients }
    const isOtherAge = !isSent && before?.id === person.id && before.birthdate !== current.birthdate
    const dueAt = isOtherAge ? nextDue(service, writer, data) : letter.dueAt
    putLetter(db, { ...letter, data, dueAt })
    if (dueAt === letter.dueAt) continue
    const text = `'${titleOf(data)}' 편지가 도착할 날이 바뀌었어요`
    outbox.push(writer.id, { type: 'schedule_date_changed', messageId: letter.id }, '보낼 편지', text)
  }
}

/** Once an account is gone, only the person who had it tells whom its letters and gifts are from. */
function noteSender({ db }: Service, accountId: string) {
  for (const table of ['received', 'gifts']) {
    const receivers = db.all<{ userId: string }>(
      `select distinct userId from ${table} where fromUserId = ? and userId is not null`,
      accountId,
    )
    for (const { userId } of receivers) {
      const sender = sendersAmong(db, userId)({ fromUserId: accountId, fromPersonId: null })
      db.run(`update ${table} set fromPersonId = ? where fromUserId = ? and userId = ?`, sender?.id, accountId, userId)
    }
  }
}

/** What changes elsewhere mean for letters. */
export function followUps(service: Service) {
  const { db, accountEvents } = service

  accountEvents.on('addresses', userId => claimWaiting(service, userId))
  accountEvents.on('restored', userId => {
    tryAgain(service, userId)
    claimWaiting(service, userId)
  })
  // By the number the app knows what users have written to themselves, perhaps with another account.
  accountEvents.on('addresses', userId =>
    db.run(
      `update received set data = json_set(data, '$.senderPhone', (select phone from users where id = userId),
        '$.senderBlockable', json('false')) where userId = ? and fromUserId = userId`,
      userId,
    ),
  )
  // With a phone may come the letters of a withdrawn account that had it.
  accountEvents.on('addresses', userId => tryAgain(service, userId))
  accountEvents.on('removed', userId => noteSender(service, userId))
  accountEvents.on('profile', (userId, changes) => {
    if (changes.receivePref || changes.contactsSyncedAt) releaseHeld(service, userId)
  })
  accountEvents.on('person', (userId, personId) => {
    const writer = findUser(service, userId)
    const person = personById(db, userId, personId)
    if (!writer || !person) return
    refreshLetters(service, writer, person)
    const waiting = db.all<ReceivedRow>(
      "select * from received where fromUserId = ? and personId = ? and state = 'waiting' order by arrivedAt",
      userId,
      personId,
    )
    if (waiting.length > 0) sendOn(service, waiting, person, writer)
    releaseHeld(service, userId)
  })
}
