import { useEffect, useRef } from 'react'
import type { ScrollView, View } from 'react-native'

/** By then the sections above the packs have arrived. */
const SCROLL_AFTER_MS = 700
const UNDER_HEADER = 8

/** Scrolls the `page` to the `packs`. `body` begins at the header's lower edge. */
export function usePacksScroll(isAsked: boolean) {
  const page = useRef<ScrollView>(null)
  const body = useRef<View>(null)
  const packs = useRef<View>(null)
  useEffect(() => {
    if (!isAsked) return
    // Measured only now: a browser doesn't tell when a view is pushed down.
    const timer = setTimeout(() => {
      if (!body.current) return
      packs.current?.measureLayout(body.current, (_, y) => page.current?.scrollTo({ y: Math.max(0, y - UNDER_HEADER) }))
    }, SCROLL_AFTER_MS)
    return () => clearTimeout(timer)
  }, [isAsked])
  return { page, body, packs }
}
