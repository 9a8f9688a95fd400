import { useEffect, useState } from 'react'
import { Animated, AppState, Easing, Keyboard } from 'react-native'
import { timing } from '@/components/kit/motion/animations'
import { swipeHandlers } from '@/components/kit/motion/swipeHandlers'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { windowSize } from '@/device/drawing/windowSize'
import { releaseKeys } from '@/device/input/focus/keyboard'
import { noteChange } from '@/stores/notices/blindPress'

/** Below its resting place by this much, a panel is off the screen. */
const OFF_SCREEN = windowSize().height
const EXIT_AT_THE_LATEST_MS = 800
const CLOSING_PX = 100
const CLOSING_PX_PER_MS = 1.2

type Owner = {
  visible: boolean
  /** After the panel has closed itself; the owner then clears `visible`. */
  onClose: () => void
  /** After every exit, whoever started it. */
  onClosed?: () => void
  /** While true, the user can't close the panel: it springs back. */
  keepOpen?: boolean
}

const glide = (slide: Animated.Value) => timing(slide, 0, 340, Easing.bezier(0.22, 1, 0.36, 1))

/** Another way to arrive, for panels that are no sheets. */
export const springIn = (slide: Animated.Value) =>
  Animated.spring(slide, { toValue: 0, tension: 50, friction: 10, useNativeDriver: NATIVE_DRIVER })

function createPanelMotion(arrive: typeof glide, unmount: () => void) {
  const slide = new Animated.Value(OFF_SCREEN)
  const backdrop = new Animated.Value(0)
  const rise = new Animated.Value(0)
  let owner: Owner | null = null
  let isOpen = false
  let endExit: (() => void) | null = null
  let exitTimer: ReturnType<typeof setTimeout> | undefined
  /** Where the panel stood when the finger took it. */
  let takenAt: number | null = null

  /** Whatever brings the panel to rest also lets its footer follow. */
  const settle = (animation: Animated.CompositeAnimation) =>
    animation.start(({ finished }) => {
      if (finished) timing(rise, 1, 480, Easing.bezier(0.33, 0, 0.2, 1), 150).start()
    })
  const springBack = () => settle(Animated.spring(slide, { toValue: 0, bounciness: 4, useNativeDriver: NATIVE_DRIVER }))

  const open = () => {
    // A panel on its way out turns round where it is, and what was to follow its exit is dropped.
    clearTimeout(exitTimer)
    endExit = null
    isOpen = true
    noteChange() // what comes back with its next question never went as a window
    settle(Animated.parallel([timing(backdrop, 1, 200), arrive(slide)]))
  }

  const close = () => {
    if (!isOpen || endExit) return
    releaseKeys()
    const end = () => {
      if (endExit !== end) return
      clearTimeout(exitTimer)
      endExit = null
      isOpen = false
      slide.setValue(OFF_SCREEN)
      backdrop.setValue(0)
      rise.setValue(0)
      unmount()
      if (owner?.visible) owner.onClose()
      owner?.onClosed?.()
    }
    endExit = end
    exitTimer = setTimeout(end, EXIT_AT_THE_LATEST_MS)
    rise.stopAnimation()
    Animated.parallel([timing(backdrop, 0, 180), timing(slide, OFF_SCREEN, 220, Easing.in(Easing.cubic))]).start(end)
  }

  const requestClose = () => {
    if (owner?.keepOpen) springBack()
    else close()
  }

  const drag = (claimsStart: boolean, claimsMove: (dx: number, dy: number) => boolean) =>
    swipeHandlers({
      onStartShouldSetPanResponder: () => claimsStart,
      onMoveShouldSetPanResponder: (_, { dx, dy }) => claimsMove(dx, dy),
      onPanResponderGrant: () => {
        takenAt = null
        if (endExit) return
        slide.stopAnimation(at => {
          takenAt = at
        })
      },
      onPanResponderMove: (_, { dy }) => {
        if (takenAt === null || endExit) return
        slide.setValue(Math.max(0, takenAt + dy))
        if (Math.abs(dy) > 4) Keyboard.dismiss()
      },
      onPanResponderRelease: (_, { dy, vy }) => {
        takenAt = null
        if (endExit) return
        if (dy > CLOSING_PX || vy > CLOSING_PX_PER_MS) requestClose()
        else springBack()
      },
      onPanResponderTerminate: () => {
        takenAt = null
        if (!endExit) springBack()
      },
    })

  return {
    backdrop,
    /** How far the panel stands below its place; its springs never lift it above. */
    slide: slide.interpolate({ inputRange: [0, OFF_SCREEN], outputRange: [0, OFF_SCREEN], extrapolate: 'clamp' }),
    /** 0 until the panel rests, then 1: for a footer that follows it. */
    rise,
    /** For a handle, which takes every touch. */
    handleDrag: drag(true, (_, dy) => Math.abs(dy) > 4),
    /** For the content, whose taps and sideways scrolls go on working. */
    contentDrag: drag(false, (dx, dy) => dy > 6 && dy > Math.abs(dx)),
    open,
    close,
    requestClose,
    /** Mends an entrance that was cut short while the app was in the background. */
    repair: () => {
      if (!isOpen || endExit || takenAt !== null) return
      settle(Animated.parallel([timing(backdrop, 1, 160), timing(slide, 0, 240, Easing.out(Easing.cubic))]))
    },
    setOwner: (latest: Owner) => {
      owner = latest
    },
    dispose: () => {
      clearTimeout(exitTimer)
      endExit = null
    },
  }
}

/** Moves a panel that slides up from the bottom edge, follows the finger and leaves again. */
export function usePanelMotion({ visible, onClose, onClosed, keepOpen }: Owner, arrive = glide) {
  const [mounted, setMounted] = useState(visible)
  const [wasVisible, setWasVisible] = useState(visible)
  if (visible !== wasVisible) {
    setWasVisible(visible)
    if (visible) setMounted(true)
  }
  const [motion] = useState(() => createPanelMotion(arrive, () => setMounted(false)))
  useEffect(() => motion.setOwner({ visible, onClose, onClosed, keepOpen }))
  useEffect(() => {
    if (visible) motion.open()
    else motion.close()
  }, [visible, motion])
  useEffect(() => motion.dispose, [motion])
  useEffect(() => {
    if (!visible) return
    let timer: ReturnType<typeof setTimeout> | undefined
    const subscription = AppState.addEventListener('change', state => {
      clearTimeout(timer)
      if (state === 'active') timer = setTimeout(motion.repair, 500)
    })
    return () => {
      subscription.remove()
      clearTimeout(timer)
    }
  }, [visible, motion])
  return { mounted, isLeaving: !visible, ...motion }
}

export type PanelMotion = ReturnType<typeof usePanelMotion>
