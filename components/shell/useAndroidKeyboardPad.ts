import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { onKeyboardHeight } from '@/device/input/focus/keyboard'
import { getSheetOpenCount } from '@/stores/notices/toast'

const SETTLE_MS = 60
/** A window that got smaller by more than this made room for the keyboard itself. */
const SHRUNK_PX = 40

/** The room below the screens for a keyboard that lies over the window instead of shrinking it. */
export function useAndroidKeyboardPad(enabled = true) {
  const { bottom } = useSafeAreaInsets()
  const [pad, setPad] = useState(0)
  const isKeyboardUp = useRef(false)
  const height = useRef({ now: 0, withoutKeyboard: 0 })

  const makeRoom = useEffectEvent((keyboardHeight: number) => {
    // A sheet makes room for its own keyboard.
    if (!enabled || getSheetOpenCount() > 0) return
    const { now, withoutKeyboard } = height.current
    setPad(now < withoutKeyboard - SHRUNK_PX ? 0 : keyboardHeight)
  })
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    const stop = onKeyboardHeight(keyboardHeight => {
      isKeyboardUp.current = keyboardHeight > 0
      clearTimeout(timer)
      if (isKeyboardUp.current) timer = setTimeout(() => makeRoom(keyboardHeight), SETTLE_MS)
      else setPad(0)
    })
    return () => {
      clearTimeout(timer)
      stop()
    }
  }, [])

  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    height.current.now = layout.height
    if (!isKeyboardUp.current) height.current.withoutKeyboard = layout.height
  }
  // The phone measures its keyboard from the upper edge of its own buttons.
  return { pad: enabled && pad > 0 ? pad + bottom : 0, onLayout }
}
