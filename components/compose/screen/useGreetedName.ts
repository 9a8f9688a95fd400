import { useEffect, useState } from 'react'
import { RANDOM_NAMES } from '@/data/examples/randomNames'
import { draw } from '@/domain/math/draw'
import { loadRecentRecipientNames } from '@/stores/people/recentRecipients'

/** Someone to think of over an empty letter: one of the user's people, else a made-up one. Undefined for a moment. */
export function useGreetedName() {
  const [name, setName] = useState<string>()
  useEffect(() => {
    loadRecentRecipientNames().then(names => setName(draw(names.length ? names : RANDOM_NAMES, 1)[0]))
  }, [])
  return name
}
