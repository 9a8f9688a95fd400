/*
 * Gathers the letters between the user and one person into the categories of that person's
 * mailbox. Received letters are matched by their sender and written ones by the ids of their
 * recipients; both are then sorted and made into cards. The same lists also feed the starred
 * category, so a starred letter appears there as well as in its own.
 */
import { personaIdOf } from '@/domain/people/selfPersona'
import { matchSenderRecipient } from '@/domain/people/senderRecipient'
import type { Memorial } from '@/domain/records/memorial'
import type { Message } from '@/domain/records/message'
import type { Recipient } from '@/domain/records/recipient'
import type { StarredLetter } from '@/domain/records/starredLetter'
import { arrivedMemorials, byArrival, isAlreadySent, isUndatedDraft } from './arrival'
import { type MailboxRow, receivedRow, sentRow } from './mailboxRows'
import { starKey } from './starKey'

export type PersonMailKey = '받은' | '보낸' | '보낼' | '임시' | '별'
export type PersonMailCategory = { key: PersonMailKey; cards: MailboxRow[] }

type Mail = { received: readonly Memorial[]; written: readonly Message[]; stars: readonly StarredLetter[] }

/** The user's own selves answer as personas; what the user has sent to themselves comes from the present one. */
function isFrom(person: Recipient, letter: Memorial) {
  const persona = personaIdOf(person.id)
  // A reply from a self is settled here by its persona alone. One without `selfPersona` compares
  // as 'now', so it falls to the present self and to no other.
  if (persona && letter.selfReply) return (letter.selfPersona || 'now') === persona
  return (!persona || persona === 'now') && matchSenderRecipient(letter, [person]) !== null
}

/**
 * The times are compared as text, which is right only while they share one sortable format, such
 * as ISO 8601 in a single time zone.
 */
const newestFirst =
  <Dated>(timeOf: (dated: Dated) => string) =>
  (a: Dated, b: Dated) =>
    timeOf(b).localeCompare(timeOf(a))

const mailboxOf = (letter: Message) => {
  if (isAlreadySent(letter)) return 'sent'
  return isUndatedDraft(letter) ? 'draft' : 'scheduled'
}

/** These are there even without a letter. */
const ALWAYS: readonly PersonMailKey[] = ['받은', '보낸', '보낼']

/** The letters between the user and a person, by what has become of them. Each card leads to its letter and back here. */
export function personMail(
  person: Recipient | undefined,
  { received, written, stars }: Mail,
  now = new Date(),
): PersonMailCategory[] {
  // Even without a person the lasting categories come back, empty, so the caller gets the same
  // shape.
  if (!person) return ALWAYS.map(key => ({ key, cards: [] }))

  // The id is encoded, since a character such as & in it would end the parameter early.
  const wayBack = (key: PersonMailKey) => `from=person&personId=${encodeURIComponent(person.id)}&filter=${key}`
  const receivedCard = (letter: Memorial): MailboxRow => ({
    ...receivedRow(letter, now),
    path: `/memorial/${letter.id}?${wayBack('받은')}`,
  })
  const writtenCard = (letter: Message, key: PersonMailKey): MailboxRow => {
    const place = `mailbox=${mailboxOf(letter)}&toName=${encodeURIComponent(person.name)}`
    // The spread has to come first, or the plain path of `sentRow` would replace this one.
    return { ...sentRow(letter, now), path: `/receive/preview?id=${letter.id}&${place}&${wayBack(key)}` }
  }

  // `filter` makes a new array, so sorting in place leaves the caller's list as it was.
  const from = arrivedMemorials(received, now)
    .filter(letter => isFrom(person, letter))
    .sort(newestFirst(({ arrivedAt, createdAt }) => arrivedAt || createdAt))
  const to = written.filter(({ recipients }) => recipients.some(({ id }) => id === person.id))
  const sent = to.filter(isAlreadySent).sort(newestFirst(({ sentAt, updatedAt }) => sentAt || updatedAt))
  // What is scheduled is split by `isUndatedDraft`, so no letter lies in both halves: the dated
  // follow their arrival, the drafts their last change.
  const waiting = to.filter(({ status }) => status === 'scheduled')
  const dated = waiting.filter(letter => !isUndatedDraft(letter)).sort(byArrival)
  const drafts = waiting.filter(isUndatedDraft).sort(newestFirst(({ updatedAt }) => updatedAt))

  // A letter without a star finds no time here, and the filter on `at` below drops it. The rest
  // are ordered by when they were starred, not by when they were sent.
  const starTimes = new Map(stars.map(({ kind, id, starredAt }) => [starKey(kind, id), starredAt]))
  const starred = [
    ...from.map(letter => ({ at: starTimes.get(starKey('memorial', letter.id)), card: receivedCard(letter) })),
    ...[...sent, ...waiting].map(letter => ({
      at: starTimes.get(starKey('message', letter.id)),
      card: writtenCard(letter, '별'),
    })),
  ]
    .filter(({ at }) => at)
    .sort(newestFirst(({ at = '' }) => at))

  const categories: PersonMailCategory[] = [
    { key: '받은', cards: from.map(receivedCard) },
    { key: '보낸', cards: sent.map(letter => writtenCard(letter, '보낸')) },
    { key: '보낼', cards: dated.map(letter => writtenCard(letter, '보낼')) },
    { key: '임시', cards: drafts.map(letter => writtenCard(letter, '임시')) },
    { key: '별', cards: starred.map(({ card }) => card) },
  ]
  // Drafts and stars vanish when they are empty; the other three stay.
  return categories.filter(({ key, cards }) => ALWAYS.includes(key) || cards.length > 0)
}
