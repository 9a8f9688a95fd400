import { mailboxOf } from '@/domain/letters/arrival'
import type { Message } from '@/domain/records/letters/message'
import { type ChosenPerson, MAILBOXES, type Mailbox } from './mailboxes'

/** What a screen that leads to the mailbox tab asks of it. Another `t` asks for the same again. */
export type MailboxRequest = { mailbox?: string; focus?: string; go?: string; ids?: string; t?: string }

/** So many letters a request for the unread ones names at most: their ids travel in an address. */
export const UNREAD_SHOWN = 50

export type MailboxChoice = {
  mailbox: Mailbox
  person?: ChosenPerson
  /** While set, the received mailbox shows only these letters. */
  unreadIds?: string[]
  /** A letter whose mailbox is to be opened as soon as the list holds it. */
  awaitedId?: string
}

export const requestKey = ({ mailbox, focus, go, ids, t }: MailboxRequest) => [mailbox, focus, go, ids, t].join('|')

/** Nothing when the request leaves the choice to the user. */
export function choiceFor({ mailbox, focus, go, ids = '' }: MailboxRequest): MailboxChoice | undefined {
  const named = MAILBOXES.find(known => known === mailbox)
  // A letter that was just sent may still stand in the list as it was before.
  if (focus && named !== 'sent') return { mailbox: named ?? 'scheduled', awaitedId: focus }
  if (named) return { mailbox: named }
  const unreadIds = ids.split(',').flatMap(id => id.trim() || [])
  return go === 'unread' && unreadIds.length > 0 ? { mailbox: 'received', unreadIds } : undefined
}

/** Goes on to the mailbox of the awaited letter once that is known; else gives the same choice. */
export function withAwaitedLetter(choice: MailboxChoice, letters: readonly Message[] | undefined): MailboxChoice {
  const letter = choice.awaitedId && letters?.find(({ id }) => id === choice.awaitedId)
  return letter ? { mailbox: mailboxOf(letter) } : choice
}
