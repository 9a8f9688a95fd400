import { useEffect, useEffectEvent, useRef } from 'react'
import type { View } from 'react-native'
import { assistDragging, type Steps } from '@/device/input/touch/draggable'

/** Lets keys do what fingers do to a view, and with `onZoom` the mouse wheel too. Gives the ref for that view. */
export function useArrowKeys(onArrow: Steps['onArrow'], onZoom?: Steps['onZoom']) {
  const view = useRef<View>(null)
  const step = useEffectEvent(onArrow)
  const zoom = useEffectEvent((factor: number) => onZoom?.(factor))
  const zooms = onZoom !== undefined
  useEffect(() => {
    if (view.current) return assistDragging(view.current, { onArrow: step, onZoom: zooms ? zoom : undefined })
  }, [zooms])
  return view
}
