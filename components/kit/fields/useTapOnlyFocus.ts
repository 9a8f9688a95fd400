import { type RefObject, useRef, useState } from 'react'
import type { GestureResponderEvent, TextInput } from 'react-native'

const TAP_MAX_PX = 6

/** Props for a field in a scrolling page: a drag that begins on it doesn't bring up the keyboard. */
export function useTapOnlyFocus(field: RefObject<TextInput | null>) {
  const [editable, setEditable] = useState(true)
  const start = useRef<{ pageX: number; pageY: number }>(undefined)
  const end = () => {
    start.current = undefined
    setEditable(true)
  }
  return {
    editable,
    onTouchStart: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      start.current = { pageX, pageY }
    },
    onTouchMove: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      if (!start.current) return
      const moved = Math.max(Math.abs(pageX - start.current.pageX), Math.abs(pageY - start.current.pageY))
      // In a field that has the focus, a drag selects text.
      if (moved > TAP_MAX_PX && !field.current?.isFocused()) setEditable(false)
    },
    onTouchEnd: end,
    onTouchCancel: end,
  }
}
