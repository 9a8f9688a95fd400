import { mailboxOf } from '@/domain/letters/arrival'
import { isUnreachable } from '@/domain/people/contacts'
import type { DeathGuess } from '@/domain/people/takenForDead'
import type { Message } from '@/domain/records/letters/message'
import type { Recipient } from '@/domain/records/people/recipient'
import { useMessages } from '@/services/letters/messageQueries'
import { useDenyDeath } from '@/services/people/recipientQueries'
import { useMessageStore } from '@/stores/letters/message'
import { noteChange } from '@/stores/notices/blindPress'
import { showTryLater } from '@/stores/notices/failure'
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

/** Lets the user say that somebody lives who was taken for dead by words alone. From then on it counts everywhere. */
export function useDenial() {
  const { data: letters = [] } = useMessages()
  const { mutateAsync, isPending } = useDenyDeath()
  return {
    isDenying: isPending,
    deny: async (person: Recipient, { words }: DeathGuess) => {
      try {
        const saved = { ...person, ...(await mutateAsync({ person, words })) }
        noteChange() // what the letters to them can do comes under the finger
        if (!isUnreachable([saved])) showToast('잘못 알고 있었어요\n편지는 그대로 전해 드릴게요')
        tellOfDrafts(person, saved, letters)
      } catch (error) {
        showTryLater('저장하지 못했어요', error)
      }
    },
  }
}
