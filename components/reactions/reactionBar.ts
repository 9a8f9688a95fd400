import { type RefObject, useCallback, useEffect, useRef, useState } from 'react'
import { Animated, Easing, type GestureResponderEvent, type View } from 'react-native'
import { spring } from '@/components/kit/motion/animations'
import { REACTIONS } from '@/domain/letters/reactions'
import { noteChange } from '@/stores/notices/blindPress'

const OPEN_MS = 260
const CLOSE_MS = 220
const POP_GAP_MS = 45
const LEFT_ALONE_MS = 5000

/** The one bar of the app that is open. */
let openBar: { row: RefObject<View | null>; close: () => void } | null = null

/**
 * Closes the open bar at a touch beside it, and leaves the touch to whatever lies under the finger.
 * Belongs on a screen's root view as `onStartShouldSetResponderCapture`, which a mouse reaches too.
 */
export function dismissReactionBar({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
  const bar = openBar
  bar?.row.current?.measure((_, __, width, height, left, top) => {
    const isInside = pageX >= left && pageX <= left + width && pageY >= top && pageY <= top + height
    if (!isInside && openBar === bar) bar.close()
  })
  return false
}

// It moves widths and margins, which the native driver can't.
const unfold = (progress: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(progress, { toValue, duration, easing: Easing.out(Easing.cubic), useNativeDriver: false }).start()

/** Opens and closes the bar of reactions in a row. `progress` runs from 0 to 1 as it opens. */
export function useReactionBar(row: RefObject<View | null>) {
  const [isOpen, setOpen] = useState(false)
  const [progress] = useState(() => new Animated.Value(0))
  const [cells] = useState(() => REACTIONS.map(reaction => ({ ...reaction, pop: new Animated.Value(0) })))

  /** Whoever goes through the reactions one by one needs longer: the time begins anew with each. */
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const keepOpen = () => clearTimeout(timer.current)
  const stayOpen = useCallback(() => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => setOpen(false), LEFT_ALONE_MS)
  }, [])

  useEffect(() => {
    if (!isOpen) return
    noteChange()
    const bar = { row, close: () => setOpen(false) }
    openBar?.close()
    openBar = bar
    unfold(progress, 1, OPEN_MS)
    const pops = cells.map(({ pop }) => {
      pop.setValue(0)
      return spring(pop, 1, { speed: 16, bounciness: 14 })
    })
    Animated.stagger(POP_GAP_MS, pops).start()
    stayOpen()
    return () => {
      clearTimeout(timer.current)
      if (openBar === bar) openBar = null
      noteChange()
      unfold(progress, 0, CLOSE_MS)
    }
  }, [isOpen, row, progress, cells, stayOpen])

  return { isOpen, setOpen, stayOpen, keepOpen, progress, cells }
}
