import { useFocusEffect } from 'expo-router'
import { useCallback } from 'react'
import { personMail } from '@/domain/letters/personMail'
import type { Recipient } from '@/domain/records/recipient'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useStars } from '@/services/letters/starQueries'

/** The letters between the user and a person, each category as rows for a list. */
export function usePersonMailCategories(recipient: Recipient | undefined) {
  const received = useMemorials()
  const written = useMessages()
  const { data: stars = [] } = useStars()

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
    categories: personMail(recipient, { received: received.data ?? [], written: written.data ?? [], stars }),
  }
}
