import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'

/** How often the screen has come to the front: a key for what plays anew each time. */
export function useVisits() {
  const [visits, setVisits] = useState(0)
  useFocusEffect(useCallback(() => setVisits(count => count + 1), []))
  return visits
}
