import { isUnreachable } from '@/domain/people/contacts'
import type { DeathGuess } from '@/domain/people/deathGuess'
import type { Recipient } from '@/domain/records/people/recipient'
import { useMessages } from '@/services/letters/messageQueries'
import { useDenyDeath } from '@/services/people/recipientQueries'
import { noteChange } from '@/stores/notices/blindPress'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'
import { tellOfDrafts } from './tellOfDrafts'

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
