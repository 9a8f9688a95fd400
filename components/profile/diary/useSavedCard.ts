import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { View } from 'react-native'
import { whenResting } from '@/components/kit/scrolling/restingPlace'

const WATCH = { firstMs: 150, everyMs: 80, stillLooks: 2, latestMs: 3000 }

/** Tells `onPlace` where in the window the card of an entry has come to rest, each time that one is saved. */
export function useSavedCard(onPlace?: (y: number, height: number) => void) {
  const card = useRef<View>(null)
  const [saved, setSaved] = useState<{ id: string }>()
  const tellPlace = useEffectEvent((y: number, height: number) => onPlace?.(y, height))
  useEffect(() => saved && whenResting(card, WATCH, (y, height) => tellPlace(y, height)), [saved])
  return {
    onSaved: (id: string) => setSaved({ id }),
    cardRef: (id: string) => (id === saved?.id ? card : undefined),
  }
}
