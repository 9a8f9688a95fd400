import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { View } from 'react-native'
import { whenResting } from '@/components/kit/scrolling/restingPlace'

const HIGHLIGHT_MS = 1500
const WATCH = { firstMs: 60, everyMs: 80, stillLooks: 2, latestMs: 2500 }

/**
 * Singles out a note for a moment, such as one that was just added. When it is the first of the notes, `onPlace` is told
 * where in the window its chip, which takes `firstChip`, has come to rest.
 */
export function useHighlightedNote(notes: readonly string[], onPlace?: (y: number, height: number) => void) {
  const firstChip = useRef<View>(null)
  const [highlighted, highlight] = useState<string | null>(null)
  const isFirst = highlighted !== null && notes[0] === highlighted
  const tellPlace = useEffectEvent((y: number, height: number) => onPlace?.(y, height))
  useEffect(() => {
    if (highlighted === null) return
    const timer = setTimeout(highlight, HIGHLIGHT_MS, null)
    return () => clearTimeout(timer)
  }, [highlighted])
  useEffect(() => (isFirst ? whenResting(firstChip, WATCH, (y, height) => tellPlace(y, height)) : undefined), [isFirst])
  return { highlighted, highlight, firstChip }
}
