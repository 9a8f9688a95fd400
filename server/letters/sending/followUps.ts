import type { UserRow } from '@/server/core/requests/auth'
import { type LetterRow, putLetter, titleOf } from '@/server/letters/letters'
import type { ReceivedRow } from '@/server/letters/reading/received'
import { startedWith } from '@/server/people/firstLetterReward'
import { type PersonRow, personAnswer, personById } from '@/server/people/people'
import type { Service } from '@/server/service'
import { emailsOf } from '@/server/users/addresses'
import { findUser } from '@/server/users/user'
import { bring, releaseHeld } from './arrival'
import { sendOn } from './delivery'
import { nextDue, tryAgain } from './waiting'

/** Hands over the letters that have waited at a phone or an address for its holder to sign up. */
function claimWaiting(service: Service, userId: string) {
  const { db, accountEvents } = service
  const user = findUser(service, userId)
  if (!user) return
  const { email, others } = emailsOf(service, userId)
  const addresses = [user.phone, email, ...others].filter(address => address !== null)
  for (const address of addresses) {
    const waiting = db.all<ReceivedRow>('select * from received where address = ? and userId is null', address)
    for (const row of waiting) {
      const writer = findUser(service, row.fromUserId)
      if (!writer) continue
      startedWith(service, user, { inviterId: writer.id, by: 'letter' })
      bring(service, row, user, writer)
    }
    // Those who know the user by this address have someone with an account now.
    const people = db.all<{ id: string; userId: string }>(
      'select id, userId from people where phone = ? or email = ?',
      address,
      address,
    )
    for (const person of people) accountEvents.emit('person', person.userId, person.id)
  }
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

/** What changes elsewhere mean for letters. */
export function followUps(service: Service) {
  const { db, accountEvents } = service

  accountEvents.on('addresses', userId => claimWaiting(service, userId))
  accountEvents.on('restored', userId => tryAgain(service, userId))
  // With a phone may come the letters of a withdrawn account that had it.
  accountEvents.on('addresses', userId => tryAgain(service, userId))
  accountEvents.on('profile', (userId, changes) => {
    if (changes.receivePref || changes.contactsSyncedAt) releaseHeld(service, userId)
  })
  accountEvents.on('person', (userId, personId) => {
    const writer = findUser(service, userId)
    const person = personById(db, userId, personId)
    if (!writer || !person) return
    refreshLetters(service, writer, person)
    // Copies that found no way to this person try again.
    const stranded = db.all<ReceivedRow>(
      "select * from received where fromUserId = ? and personId = ? and state = 'waiting' and address is null",
      userId,
      personId,
    )
    for (const row of stranded) sendOn(service, row, person, writer)
    releaseHeld(service, userId)
  })
}
