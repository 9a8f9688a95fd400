import { mailboxOf } from '@/domain/letters/arrival'
import { isUnreachable } from '@/domain/people/contacts'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { useMessageStore } from '@/stores/letters/message'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

/** A letter to somebody who couldn't be reached has no date, or has lost it: it leaves only once it is given one. */
export function tellOfDrafts(before: Recipient, after: Recipient, letters: readonly Message[]) {
  const { draft, draftWritten } = useMessageStore.getState()
  const isWaiting = (letter: Message) =>
    mailboxOf(letter) === 'draft' &&
    letter.recipients.some(({ id }) => id === after.id) &&
    ![draft.id, draftWritten?.id].includes(letter.id)
  if (isUnreachable([before]) && !isUnreachable([after]) && letters.some(isWaiting))
    showToast('써 둔 편지의 날짜를 정해 주세요\n임시 편지함에 있어요', 'info', LONG_TOAST_MS)
}
