import { useEffect, useState } from 'react'
import { sequenceFrom } from '@/domain/letters/sender'
import type { Memorial } from '@/domain/records/letters/memorial'
import { useMemorials } from '@/services/letters/memorialQueries'

/** The ids of all letters from a letter's sender, oldest first; null until its place among them is known. */
export function useSenderSequence(letter: Memorial) {
  const { data: letters = [], isFetching, refetch } = useMemorials()
  const sequence = sequenceFrom(letter, letters)
  const isListed = sequence.includes(letter.id)

  // A letter that has just arrived is opened before the list knows of it.
  const [hasAskedAgain, setAskedAgain] = useState(false)
  const isMissed = !isListed && !isFetching && !hasAskedAgain
  useEffect(() => {
    if (!isMissed) return
    setAskedAgain(true)
    refetch()
  }, [isMissed, refetch])

  return isListed || (hasAskedAgain && !isFetching) ? sequence : null
}
