import { useRef } from 'react'
import type { ScrollView, View } from 'react-native'

/** Scrolls a page until the middle of a row lies so far below the page's top. The rows lie within `content`. */
export function useScrollToRow() {
  const scroll = useRef<ScrollView>(null)
  const content = useRef<View>(null)
  const scrollToRow = (row: View | null, belowTop: number) => {
    if (!content.current) return
    row?.measureLayout(content.current, (_x, y, _width, height) =>
      scroll.current?.scrollTo({ y: Math.max(0, y + height / 2 - belowTop) }),
    )
  }
  return { scroll, content, scrollToRow }
}
