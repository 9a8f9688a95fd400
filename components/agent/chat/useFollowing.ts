import { useEffect, useRef } from 'react'
import type { ScrollView, ScrollViewProps } from 'react-native'
import { isTyping, type Talk } from '@/components/agent/talk'
import { vs } from '@/components/kit/scale'
import { onKeyboardHeight } from '@/device/input/focus/keyboard'

const SETTLE_MS = 60
/** A long talk that is resumed may take this long to be laid out. */
const RESUMED_MS = 400
const AFTER_KEYBOARD_MS = [90, 380]
const MARGIN = vs(28) + vs(4)

/** Keeps the newest of the talk in view. Where things lie is not state: scrolling and typing redraw nothing. */
export function useFollowing(talk: Talk) {
  const list = useRef<ScrollView>(null)
  const view = useRef({ offset: 0, height: 0, tops: new Map<number, number>() })

  useEffect(() => {
    let timers: ReturnType<typeof setTimeout>[] = []
    const toEndAfter = (delaysMs: number[], animated = true) => {
      timers.forEach(clearTimeout)
      timers = delaysMs.map(ms => setTimeout(() => list.current?.scrollToEnd({ animated }), ms))
    }
    const stopTalk = talk.subscribe(({ entries, typedIds, isBusy, older }, before) => {
      if (entries === before.entries && typedIds === before.typedIds && isBusy === before.isBusy) return
      const last = entries.at(-1)
      // Whoever asks for the earlier talk wants to read it.
      const staysPut = (last && isTyping(last, typedIds)) || older.length < before.older.length
      if (staysPut) toEndAfter([])
      else if (before.isLoading) toEndAfter([0, SETTLE_MS, RESUMED_MS], false)
      else toEndAfter([SETTLE_MS])
    })
    const stopKeyboard = onKeyboardHeight(height => height > 0 && toEndAfter(AFTER_KEYBOARD_MS))
    return () => {
      toEndAfter([])
      stopTalk()
      stopKeyboard()
    }
  }, [talk])

  const onLayout: ScrollViewProps['onLayout'] = ({ nativeEvent }) => {
    view.current.height = nativeEvent.layout.height
  }
  const onScroll: ScrollViewProps['onScroll'] = ({ nativeEvent }) => {
    view.current.offset = nativeEvent.contentOffset.y
  }
  const noteTop = (id: number, top: number) => view.current.tops.set(id, top)
  const followTyping = (id: number, lineBottom: number) => {
    const { offset, height, tops } = view.current
    const y = (tops.get(id) ?? 0) + lineBottom - height + MARGIN
    if (y > offset) list.current?.scrollTo({ y })
  }
  return { list, onLayout, onScroll, noteTop, followTyping }
}
