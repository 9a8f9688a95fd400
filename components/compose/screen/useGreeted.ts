import { useEffect, useState } from 'react'
import { RANDOM_NAMES } from '@/data/examples/randomNames'
import { draw } from '@/domain/math/draw'
import { useRecipients } from '@/services/people/recipientQueries'
import { loadRecentRecipientNames } from '@/stores/people/recentRecipients'

/** Someone to think of over an empty letter: one of the user's people, else a made-up name. Undefined for a moment. */
export function useGreeted() {
  const [name = '', setName] = useState<string>()
  const { data: people } = useRecipients()
  useEffect(() => {
    loadRecentRecipientNames().then(names => setName(draw(names.length ? names : RANDOM_NAMES, 1)[0]))
  }, [])
  const person = people?.find(person => person.name === name)
  // Another device may have hidden or deleted them since.
  const isThere = !people || RANDOM_NAMES.includes(name)
  return person ?? (isThere ? name : undefined)
}
