import { type ReactNode, useEffect, useRef } from 'react'
import { ScrollView, type ScrollViewProps, View } from 'react-native'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { spacing } from '@/components/kit/theme'
import { useIntervalSnap } from '@/device/input/scrolling/intervalSnap'

const INTRO = { introPeek: true, introPad: spacing.xl, introMaxPeekChips: 10, introEaseOutMs: 1000 }

type Props = ScrollViewProps & {
  items: { key: string; view: ReactNode }[]
  /** The key of the item that is kept in view; without it, the first. */
  chosen?: string
  gap: number
  onIntroComplete?: () => void
}

/** A row that opens at its far end and glides back, which shows that there is more. `children` follow the items. */
export function PeekingRow({ items, chosen = items[0]?.key, gap, onIntroComplete, children, ...scroll }: Props) {
  const { scrollRef, scrollToChip, ...row } = useAutoScrollChip({ ...INTRO, onIntroComplete })
  useIntervalSnap(scrollRef, scroll.snapToInterval)
  const before = useRef(chosen)
  const isFirst = chosen === items[0]?.key
  useEffect(() => {
    if (!chosen) return
    scrollToChip(chosen, spacing.xl)
    // It may have moved there just now, and is still known by its old place.
    if (isFirst && chosen !== before.current) scrollRef.current?.scrollTo({ x: 0 })
    before.current = chosen
  }, [chosen, isFirst, scrollRef, scrollToChip])
  return (
    <ScrollView
      {...scroll}
      ref={scrollRef}
      horizontal
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={row.onScroll}
      onLayout={row.onScrollViewLayout}
      onContentSizeChange={row.onContentSizeChange}
      contentContainerStyle={{ alignItems: 'stretch', gap, paddingHorizontal: spacing.xl }}
    >
      {items.map(({ key, view }) => (
        <View key={key} onLayout={row.onChipLayout(key)}>
          {view}
        </View>
      ))}
      {children}
    </ScrollView>
  )
}
