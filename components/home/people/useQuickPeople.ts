import { useEffect } from 'react'
import { useToday } from '@/device/system/clock'
import { sortHomeAvatars } from '@/domain/people/peopleOrder'
import { useAppFeatures } from '@/services/app/features'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { useSelfPersonas } from '@/services/people/selfPersonaQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useRecipientCountStore } from '@/stores/people/recipientCount'
import { selfRecipient } from '@/stores/people/selfPersona'

/** The user's selves and people, the most present first. While those are fetched, `awaited` says how many there were. */
export function useQuickPeople() {
  const today = useToday()
  const user = useAuthStore(store => store.user)
  const { selfReply } = useAppFeatures()
  const { data: people, isLoading, isError, refetch } = useRecipients()
  const { data: letters } = useMessages()
  const { personas, now } = useSelfPersonas()

  const userId = user?.id
  useEffect(() => {
    if (userId) useRecipientCountStore.getState().hydrate(userId)
  }, [userId])
  const awaited = useRecipientCountStore(({ count }) => (isLoading ? count : 0))

  const madeSelves = selfReply && !awaited ? personas.filter(({ kind }) => kind !== 'now') : []
  const selves = user ? [now, ...madeSelves].map(persona => selfRecipient(user, persona)) : []
  return {
    // "누가 생각나세요?" is no question about somebody whom the user has blocked.
    entries: sortHomeAvatars(
      [...selves, ...(people ?? []).filter(({ unproposed }) => unproposed !== 'apart')],
      letters ?? [],
      today,
    ),
    awaited,
    /** What the order comes from. */
    sources: { people, letters, userId },
    retry: isError && !people ? refetch : undefined,
  }
}
