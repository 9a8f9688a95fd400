import type { Db } from '@/server/core/database/db'
import { peopleOf } from './people'
import { type From, sendersAmong } from './senders'

// What doesn't show while private view is locked: people and letters that the user has hidden, and the letters to and
// from those people. Everything that lists, counts, pushes or proposes asks here.

/** Which of their letters a writer may see, for queries that bind `showPrivate` here. */
export const VISIBLE = `(? or letters.isPrivate = 0 and not exists (
  select 1 from people where people.userId = letters.userId and people.isPrivate = 1
    and instr(letters.data, '"id":"' || people.id || '"')))`

/** Tells whether a letter or gift that the user has received is from somebody hidden. */
export function hiddenSenders(db: Db, userId: string) {
  const senderOf = sendersAmong(db, userId)
  return (from: From) => senderOf(from)?.isPrivate === 1
}

/** Tells whether a list of contacts or blocks names somebody hidden, by their account or, without one, by an address. */
export function hiddenContacts(db: Db, userId: string) {
  const isHiddenSender = hiddenSenders(db, userId)
  const people = peopleOf(db, userId)
  return (accountId: string | null | undefined, ...addresses: (string | null | undefined)[]) => {
    if (accountId) return isHiddenSender({ fromUserId: accountId, fromPersonId: null })
    const holders = people.filter(({ phone, email }) => [phone, email].some(own => own && addresses.includes(own)))
    return holders.length > 0 && holders.every(({ isPrivate }) => isPrivate === 1)
  }
}

/** Whether anything is hidden that a push, a card or a call names by these fields, of which it may have others, too. */
export function isHidden(db: Db, { messageId, memorialId, recipientId }: Record<string, unknown>) {
  const isAmong = (rows: string, id: unknown, ...more: boolean[]) =>
    typeof id === 'string' && db.one(`select id from ${rows}`, id, ...more) !== null
  if (isAmong('people where id = ? and isPrivate = 1', recipientId)) return true
  if (isAmong(`letters where id = ? and not ${VISIBLE}`, messageId, false)) return true
  if (typeof memorialId !== 'string') return false
  const received = db.one<From & { userId: string; isPrivate: number }>(
    'select userId, fromUserId, fromPersonId, arrivedAt, isPrivate from received where id = ?',
    memorialId,
  )
  return received !== null && (received.isPrivate === 1 || hiddenSenders(db, received.userId)(received))
}
