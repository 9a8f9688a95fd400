import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { useMessage, useMessages } from '@/services/letters/messageQueries'
import { isNotFound } from '@/services/refusal'

/** One of the user's letters, fetched anew whenever its screen comes to the front, and all the others. */
export function useOwnLetter(id: string) {
  const { data: letter, error, isLoading, refetch } = useMessage(id)
  const { data: letters = [], isFetching: isListing } = useMessages()
  useFocusEffect(useCallback(() => void (id && refetch({ cancelRefetch: false })), [id, refetch]))

  // Its ordinal comes from the list, which is waited for; but not again once the letter has been on screen.
  const [shownId, setShownId] = useState<string>()
  const isPlaced = shownId === id || !isListing || letters.some(listed => listed.id === id)
  if (letter && isPlaced && shownId !== id) setShownId(id)

  return { letter, letters, isLoading: isLoading || (!!letter && !isPlaced), isGone: isNotFound(error) }
}
