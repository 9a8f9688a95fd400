import { type ReactNode, useEffect, useRef } from 'react'
import { ScrollView, View } from 'react-native'
import { pv } from '@/components/kit/scale'
import { useColors } from '@/components/kit/theme'

type Props = {
  /** Scrolls away: with the seal's box it would leave a small screen no room for the rest. */
  above: ReactNode
  /** Stays in sight. */
  pinned: ReactNode
  /** When it changes, `children` are shown from their beginning. */
  subject: string
  /** `children` end in why the letter can't be saved, which a low screen must not hide. */
  endsInRefusal: boolean
  children: ReactNode
}

/** The part of the step between its head and its button. */
export function StepScroll({ above, pinned, subject, endsInRefusal, children }: Props) {
  const { soil } = useColors()
  const scroll = useRef<ScrollView>(null)
  const offset = useRef(0)
  const heights = useRef({ view: 0, above: 0, pinned: 0 })
  // biome-ignore lint/correctness/useExhaustiveDependencies: the subject is the occasion
  useEffect(() => {
    const { view, above, pinned } = heights.current
    // On a low screen a new choice may lie below the edge.
    const isPinnedSeen = offset.current <= above && above + pinned <= offset.current + view
    if (!isPinnedSeen) scroll.current?.scrollTo({ y: above })
  }, [subject])
  return (
    <ScrollView
      ref={scroll}
      stickyHeaderIndices={[1]}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      onContentSizeChange={() => endsInRefusal && scroll.current?.scrollToEnd()}
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => {
        heights.current.view = nativeEvent.layout.height
      }}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y
      }}
    >
      <View
        onLayout={({ nativeEvent }) => {
          heights.current.above = nativeEvent.layout.height
        }}
      >
        {above}
      </View>
      <View
        onLayout={({ nativeEvent }) => {
          heights.current.pinned = nativeEvent.layout.height
        }}
        style={{ backgroundColor: soil[25], paddingBottom: pv(12) }}
      >
        {pinned}
      </View>
      <View>{children}</View>
    </ScrollView>
  )
}
