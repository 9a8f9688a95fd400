/*
 * Gathers offset, view and content size from three separate events and derives from them what lies
 * beyond each edge, then passes every event on to the caller's own handler, which `listeners`
 * would otherwise replace.
 */
import { useRef, useState } from 'react'
import type { ScrollViewProps } from 'react-native'

const HIDDEN_PX = 2

type Listeners = Pick<ScrollViewProps, 'onScroll' | 'onLayout' | 'onContentSizeChange'>

/** Whether more lies before the start and after the end of a scroll view, which takes `listeners` for those in `props`. */
export function useBeyondEdges({ horizontal, onScroll, onLayout, onContentSizeChange }: ScrollViewProps) {
  // A ref, so that a scroll event alone draws nothing anew.
  const measured = useRef({ offset: 0, view: 0, content: 0 })
  const [beyond, setBeyond] = useState({ start: false, end: false })
  const measure = (change: Partial<typeof measured.current>) => {
    measured.current = { ...measured.current, ...change }
    const { offset, view, content } = measured.current
    const start = offset > HIDDEN_PX
    // Before the first layout `view` is 0 and nothing counts as beyond. With a view of 400 and a
    // content of 1000, the end is reached at offset 598.
    const end = view > 0 && offset + view < content - HIDDEN_PX
    // Handing back the same object lets React skip the render.
    setBeyond(known => (known.start === start && known.end === end ? known : { start, end }))
  }
  const listeners: Listeners = {
    onScroll: event => {
      measure({ offset: event.nativeEvent.contentOffset[horizontal ? 'x' : 'y'] })
      onScroll?.(event)
    },
    onLayout: event => {
      measure({ view: event.nativeEvent.layout[horizontal ? 'width' : 'height'] })
      onLayout?.(event)
    },
    onContentSizeChange: (width, height) => {
      measure({ content: horizontal ? width : height })
      onContentSizeChange?.(width, height)
    },
  }
  return { beyond, listeners }
}
