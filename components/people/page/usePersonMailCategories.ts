import { useFocusEffect } from 'expo-router'
import { useCallback } from 'react'
import { useReceivedItems, useWrittenItems } from '@/components/mailbox/useMail'
import { personMail } from '@/domain/mailbox/personMail'
import type { Recipient } from '@/domain/records/people/recipient'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useStars } from '@/services/letters/starQueries'

/** The letters between the user and a person, by category. */
export function usePersonMailCategories(recipient: Recipient | undefined, now: Date) {
  const received = useMemorials()
  const written = useMessages()
  const { data: stars = [] } = useStars()
  const mail = { received: useReceivedItems(now), written: useWrittenItems(), stars }

  // A letter may have arrived, or been read, while another screen lay above.
  const { refetch } = received
  useFocusEffect(
    useCallback(() => {
      refetch({ cancelRefetch: false })
    }, [refetch]),
  )
  const isMissing = !received.data || !written.data
  const isError = isMissing && (received.isError || written.isError)
  return {
    isLoading: isMissing && !isError,
    /** Letters could not be loaded: an empty category says nothing then. */
    isError,
    retry: () => {
      refetch()
      written.refetch()
    },
    categories: personMail(recipient, mail),
  }
}
