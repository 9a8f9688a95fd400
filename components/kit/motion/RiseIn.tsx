import {
  Children,
  cloneElement,
  Fragment,
  isValidElement,
  type ReactElement,
  type ReactNode,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { Animated, Easing, View, type ViewProps } from 'react-native'
import { useIsBehindSplash } from '@/components/kit/screens/AfterSplash'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { windowSize } from '@/device/drawing/windowSize'
import { markMotion, markUiBusy } from '@/stores/notices/calm'

/** From this index on, a block rises only when it is on screen soon after the first one. */
export const RISE_MAX = 7
export const RISE_STEP_MS = 70
export const RISE_MS = 520

export const RISE_DISTANCE = 28
const LATE_MS = 800
const LATE_STEPS_MAX = 10
const LATE_MEASURE_MS = 32
const VISIBLE_AT_THE_LATEST_MS = 500
const REPLAY_STEP_PX = 100
const REPLAY_STEPS_MAX = 6

/** When the first block of a screen was last drawn. */
let cascadeStartedAt = 0

type Props = {
  /** The block's place among those that rise one after another. */
  index: number
  /** 0 at the first showing. Each change plays the block again, by its place on the screen. */
  playKey: number
  /** What lies above this y in the window is hidden, for example by a header. */
  topEdge?: number
  children: ReactNode
}

/** Fades its content in while it rises to its place. Whatever happens on the way, the content ends up visible. */
export function RiseIn({ index, playKey, topEdge = 0, children }: Props) {
  const view = useRef<View>(null)
  const [progress] = useState(() => new Animated.Value(0))

  const start = useEffectEvent((playKey: number) => {
    let isGone = false
    let showing: ReturnType<typeof setTimeout> | undefined
    let measuring: ReturnType<typeof setTimeout> | undefined
    const showAfter = (ms: number) => {
      clearTimeout(showing)
      showing = setTimeout(() => progress.setValue(1), ms)
    }
    const play = (steps: number) => {
      const delay = Math.round(steps * RISE_STEP_MS)
      progress.setValue(0)
      Animated.timing(progress, {
        toValue: 1,
        duration: RISE_MS,
        delay,
        easing: Easing.out(Easing.cubic),
        useNativeDriver: NATIVE_DRIVER,
      }).start()
      markMotion(delay + RISE_MS)
      markUiBusy(delay + RISE_MS + 800)
      showAfter(delay + RISE_MS + 700)
    }
    const playOnScreen = (stepsAt: (y: number) => number) =>
      view.current?.measureInWindow((_x, y, _width, height) => {
        if (isGone) return
        const isOnScreen = height > 0 && y + height > topEdge && y < windowSize().height
        if (isOnScreen) play(stepsAt(y))
        else progress.setValue(1)
      })

    showAfter(VISIBLE_AT_THE_LATEST_MS)
    if (playKey !== 0) playOnScreen(y => Math.min(REPLAY_STEPS_MAX, Math.max(0, (y - topEdge) / REPLAY_STEP_PX)))
    else if (index < RISE_MAX) play(index)
    else if (Date.now() - cascadeStartedAt < LATE_MS) {
      measuring = setTimeout(() => playOnScreen(() => Math.min(index, LATE_STEPS_MAX)), LATE_MEASURE_MS)
    } else progress.setValue(1)

    return () => {
      isGone = true
      clearTimeout(showing)
      clearTimeout(measuring)
      progress.stopAnimation()
    }
  })
  // Before the first frame is drawn: a block that doesn't rise must not flash.
  useLayoutEffect(() => {
    if (index === 0 && playKey === 0) cascadeStartedAt = Date.now()
  })
  const isBehindSplash = useIsBehindSplash()
  useLayoutEffect(() => (isBehindSplash ? undefined : start(playKey)), [playKey, isBehindSplash])

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [RISE_DISTANCE, 0] })
  return (
    <View ref={view} collapsable={false}>
      <Animated.View style={{ opacity: progress, transform: [{ translateY }] }}>{children}</Animated.View>
    </View>
  )
}

/** The elements of a list, those within fragments too, under keys that end as the caller's own. */
const elementsOf = (children: ReactNode): ReactElement[] =>
  Children.toArray(children).flatMap(child => {
    if (!isValidElement<{ children?: ReactNode }>(child)) return []
    if (child.type !== Fragment) return child
    return elementsOf(child.props.children).map(inner => cloneElement(inner, { key: `${child.key}/${inner.key}` }))
  })

type StackProps = ViewProps & {
  startIndex?: number
  /** The child that is drawn above the others. */
  raisedIndex?: number
  /** Told where each child stands within the stack. */
  onItemLayout?: (key: string, y: number) => void
}

/** Lets its children rise in one after another. */
export function RiseStack({ children, startIndex = 0, raisedIndex, onItemLayout, ...props }: StackProps) {
  return (
    <View {...props}>
      {elementsOf(children).map((child, i) => (
        <View
          key={child.key}
          style={raisedIndex !== undefined && { zIndex: i === raisedIndex ? 1 : 0 }}
          onLayout={onItemLayout && (({ nativeEvent }) => onItemLayout(`${child.key}`, nativeEvent.layout.y))}
        >
          <RiseIn index={startIndex + i} playKey={0}>
            {child}
          </RiseIn>
        </View>
      ))}
    </View>
  )
}
