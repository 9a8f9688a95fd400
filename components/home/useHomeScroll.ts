/*
 * Tracks the scroll offset and the position of the people section without redrawing the page as it
 * moves.
 */
import { useScrollToTop } from 'expo-router'
import { useRef, useState } from 'react'
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native'

const AT_TOP_PX = 8

/** Where the page of home stands, and the way to its people. */
export function useHomeScroll(topEdge: number) {
  const page = useRef<ScrollView>(null)
  useScrollToTop(page)
  const peopleY = useRef(0)
  // The offset lives in a closure made once, so both functions keep their identity.
  const [position] = useState(() => {
    let offset = 0
    return {
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        offset = nativeEvent.contentOffset.y
      },
      isAtTop: () => offset <= AT_TOP_PX,
    }
  })
  return {
    page,
    ...position,
    onPeopleLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      peopleY.current = nativeEvent.layout.y
    },
    // With people at 600 and a `topEdge` of 80 it scrolls to 520; a negative result becomes 0.
    scrollToPeople: () => page.current?.scrollTo({ y: Math.max(0, peopleY.current - topEdge) }),
  }
}
