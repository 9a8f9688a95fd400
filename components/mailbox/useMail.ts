import { useScreenActive } from '@/components/kit/screens/active'
import { useTimeNow } from '@/device/system/clock'
import { receivedItems, writtenItems } from '@/domain/mailbox/mailItems'
import type { Circle } from '@/domain/mailbox/senders'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useSystemLetters } from '@/services/letters/systemLetterQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { selfPersonaAvatarUri, useSelfPersona } from '@/services/people/selfPersonaQueries'
import { useAuthStore } from '@/stores/account/auth'

/** The present, for a list of letters. While the screen is covered, it isn't drawn anew each minute. */
export const useMailTime = () => useTimeNow(useScreenActive())

function useCircle(): Circle {
  const user = useAuthStore(({ user }) => user)
  const { persona, avatarUrl } = useSelfPersona()
  const { data: people } = useRecipients()
  return {
    me: { label: persona.label, avatarUrl: selfPersonaAvatarUri(avatarUrl, user) },
    people: people ?? [],
  }
}

/** What has come for the user, from people and from the service; nothing as long as it is not fetched. */
export function useReceivedItems(now: Date) {
  const { data: memorials } = useMemorials()
  const { data: systemLetters } = useSystemLetters()
  return receivedItems(memorials ?? [], systemLetters ?? [], useCircle(), now)
}

/** The user's own letters in their mailboxes; nothing as long as they are not fetched. */
export function useWrittenItems() {
  const { data: letters } = useMessages()
  const { data: people } = useRecipients()
  return writtenItems(letters ?? [], people)
}
