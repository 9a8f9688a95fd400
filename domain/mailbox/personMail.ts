/*
 * Narrows the user's sorted mailboxes to one person and returns them as labelled categories for
 * display. Filtering keeps the order of the lists passed in, so they must come sorted; the starred
 * category alone is sorted here, by star.
 */
import type { StarredLetter } from '@/domain/records/letters/starredLetter'
import type { Recipient } from '@/domain/records/people/recipient'
import { MAILBOX_LABELS, MAILBOXES, type Mailbox } from './mailboxes'
import { type MailItem, type ReceivedItem, starredItems, type WrittenItem, type WrittenItems } from './mailItems'

/**
 * The Korean label doubles as the key, so rewording a label changes the key as well.
 */
export type PersonMailKey = (typeof MAILBOX_LABELS)[Mailbox]
export type PersonMailCategory = { key: PersonMailKey; cards: MailItem[] }

type Mail = { received: readonly ReceivedItem[]; written: WrittenItems; stars: readonly StarredLetter[] }

/** These are there even without a letter. */
const ALWAYS: readonly PersonMailKey[] = ['받은', '보낸', '보낼']

/** The letters between the user and a person, by what has become of them. */
export function personMail(person: Recipient | undefined, { received, written, stars }: Mail): PersonMailCategory[] {
  // Without a person the fixed categories still come back, each empty.
  if (!person) return ALWAYS.map(key => ({ key, cards: [] }))

  // Matches by id, not by name, so namesakes stay apart. A letter to several people shows up for
  // each of them.
  const isTo = ({ letter }: WrittenItem) => letter.recipients.some(({ id }) => id === person.id)
  const theirs = {
    received: received.filter(({ sender }) => sender.key === person.id),
    sent: written.sent.filter(isTo),
    scheduled: written.scheduled.filter(isTo),
    draft: written.draft.filter(isTo),
  }
  // Picks from this person's letters alone, so stars on other people's letters drop out. A starred
  // letter is listed here as well as in its own mailbox.
  const mailboxes = { ...theirs, star: starredItems(Object.values(theirs).flat(), stars) }
  return MAILBOXES.map(mailbox => ({ key: MAILBOX_LABELS[mailbox], cards: mailboxes[mailbox] })).filter(
    ({ key, cards }) => ALWAYS.includes(key) || cards.length > 0,
  )
}
