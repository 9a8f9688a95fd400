import { useState } from 'react'
import { Animated, type LayoutChangeEvent, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { pinned } from '@/device/drawing/pinned'

/** A pinned block covers so much of the header's lower edge. */
const OVERLAP = 10

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

/**
 * Pins a block of an `Animated.ScrollView`, such as a row of tabs, under the header once it has scrolled that far. A
 * browser doesn't tell a block that it was moved, nor where a pinned one would stand: what grows or shrinks above it has
 * to tell its `top`.
 */
export function useStickyBlurTab(headerHeight: number, top?: number) {
  const [offset] = useState(() => new Animated.Value(0))
  const [block, setBlock] = useState({ top: 0, height: 0 })
  const [stuck, setStuck] = useState(false)
  const pinnedTop = Math.max(0, headerHeight - OVERLAP)
  const pinY = Math.max(0, (top ?? block.top) - pinnedTop)
  return {
    onScroll: (listener?: (event: ScrollEvent) => void) =>
      Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
        useNativeDriver: NATIVE_DRIVER,
        listener: (event: ScrollEvent) => {
          setStuck(event.nativeEvent.contentOffset.y >= pinY - 1)
          listener?.(event)
        },
      }),
    onBlockLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      setBlock({ top: layout.y, height: layout.height }),
    /** The scroll offset at which the block is pinned. */
    getPinY: () => pinY,
    stuck,
    blockH: block.height,
    blockStyle: { zIndex: 5, ...pinned(offset, pinY, pinnedTop) },
  }
}
