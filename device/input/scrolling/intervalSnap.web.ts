import { useEffect } from 'react'
import type * as phone from './intervalSnap'

// Only after the user has moved the row: the browser's own snapping would also catch one that the app lets glide.
export const useIntervalSnap: typeof phone.useIntervalSnap = (ref, interval) =>
  useEffect(() => {
    if (!interval) return
    const row: HTMLElement = ref.current?.getScrollableNode()
    const removed = new AbortController()
    const options = { signal: removed.signal, passive: true }
    let isMoved = false
    const move = () => {
      isMoved = true
    }
    const snap = () => {
      if (isMoved) row.scroll({ left: Math.round(row.scrollLeft / interval) * interval, behavior: 'smooth' })
      isMoved = false
    }
    // A browser leaves an item half hidden that keys have reached.
    const showFocused = () =>
      row.querySelector(':focus-visible')?.scrollIntoView({ behavior: 'smooth', block: 'nearest', inline: 'center' })
    row.addEventListener('focusin', showFocused, options)
    row.addEventListener('wheel', move, options)
    row.addEventListener('touchmove', move, options)
    row.addEventListener('scrollend', snap, options)
    // Where a mouse that dragged the row lets go of it.
    row.addEventListener(
      'lostpointercapture',
      () => {
        move()
        snap()
      },
      options,
    )
    return () => removed.abort()
  }, [ref, interval])
