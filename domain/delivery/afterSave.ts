import type { ReturnPlace } from '@/domain/records/letters/draft'
import type { Delivery } from './delivery'

const MAILBOX = '/(tabs)/calendar'

/** The list that a saved letter lies in, as the mailbox and a person's page call it. */
function listOf({ mode }: Delivery) {
  if (mode === 'live_share') return { mailbox: 'sent', filter: '보낸' }
  return mode === 'undated' ? { mailbox: 'draft', filter: '임시' } : { mailbox: 'scheduled', filter: '보낼' }
}

/** Where a save leads: back to where the letter's edit began, else to the mailbox, and there to the list it is in now. */
export function placeAfterSave(id: string, delivery: Delivery, returnTo: ReturnPlace | null) {
  const { pathname, params } = returnTo?.editId === id ? returnTo : { pathname: MAILBOX, params: {} }
  const { mailbox, filter } = listOf(delivery)
  if (pathname === MAILBOX) return { pathname, params: { ...params, focus: id, mailbox } }
  return { pathname, params: pathname === '/people/add' ? { ...params, filter } : params }
}
