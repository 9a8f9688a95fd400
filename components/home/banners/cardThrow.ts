import { Animated, Easing } from 'react-native'
import { swipeHandlers } from '@/components/kit/motion/swipeHandlers'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { tapHaptic } from '@/device/system/haptics'

/** A card goes when it was dragged over this share of its width, or let go at more px a second than this. */
const SWIPE_THRESHOLD_RATIO = 0.18
const SWIPE_VELOCITY_PX = 300
/** Over these shares of its width a card comes to its full tilt, and the one beneath to its full size. */
const ROTATE_RANGE_RATIO = 0.9
const GROW_RANGE_RATIO = 0.7
const FLY_ROTATE_MAX_DEG = 10
const NEIGHBOR_MIN_SCALE = 0.92
const FLY_OUT_MARGIN = 60
const FLY_MS = 220
const CLAIM_PX = 6
/** A finger that first goes this far up or down scrolls the page. */
const SCROLL_PX = 12
/** A finger that has rested so long has no speed, whatever it last had. */
const RESTED_MS = 100
const LONE_CARD_FOLLOWS = 0.25

/** To the next card, which a throw to the left shows, or to the one before. */
export type Step = 1 | -1

type Stack = {
  /** A card that lies alone gives way a little, and comes back. */
  isAlone: boolean
  /** Which card is to be drawn beneath the top one. */
  onPeek: (step: Step | null) => void
  onThrown: (step: Step) => void
  onDragStateChange: (isDragged: boolean) => void
}

/**
 * The motion of one top card, until it has been thrown. The next gets its own: nothing has to be put back, so no frame
 * shows a card in the place of another.
 */
export function createCardThrow(width: number, { isAlone, onPeek, onThrown, onDragStateChange }: Stack) {
  const offset = new Animated.Value(0)
  const tilt = new Animated.Value(0)
  const along = (ratio: number, atRest: number) => ({
    inputRange: [-ratio * width, 0, ratio * width],
    outputRange: [1, atRest, 1],
    extrapolate: 'clamp' as const,
  })
  const rotate = Animated.multiply(tilt, offset.interpolate(along(ROTATE_RANGE_RATIO, 0))).interpolate({
    inputRange: [0, 1],
    outputRange: ['0deg', '1deg'],
  })
  let isFlying = false
  let isScrolling = false
  let movedAt = 0
  let peeked: Step | null = null

  const peek = (step: Step | null) => {
    if (step !== peeked) onPeek(step)
    peeked = step
  }
  const lean = () => tilt.setValue((2 * Math.random() - 1) * FLY_ROTATE_MAX_DEG)
  const fly = (step: Step) => {
    isFlying = true
    tapHaptic()
    peek(step)
    Animated.timing(offset, {
      toValue: -step * (width + FLY_OUT_MARGIN),
      duration: FLY_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: NATIVE_DRIVER,
    }).start(({ finished }) => {
      if (finished) onThrown(step)
      else isFlying = false
    })
  }
  const springBack = () =>
    Animated.spring(offset, { toValue: 0, damping: 16, stiffness: 180, useNativeDriver: NATIVE_DRIVER }).start(
      ({ finished }) => finished && peek(null),
    )

  const panHandlers = swipeHandlers({
    onStartShouldSetPanResponderCapture: () => {
      isScrolling = false
      return false
    },
    onMoveShouldSetPanResponder: (_, { dx, dy }) => {
      isScrolling ||= Math.abs(dy) >= SCROLL_PX && Math.abs(dy) > Math.abs(dx)
      return !isFlying && !isScrolling && Math.abs(dx) >= CLAIM_PX
    },
    onPanResponderGrant: () => {
      lean()
      onDragStateChange(true)
    },
    onPanResponderMove: (_, { dx }) => {
      movedAt = Date.now()
      offset.setValue(isAlone ? dx * LONE_CARD_FOLLOWS : dx)
      if (!isAlone) peek(dx < 0 ? 1 : -1)
    },
    onPanResponderRelease: (_, { dx, vx }) => {
      onDragStateChange(false)
      const speed = Date.now() - movedAt < RESTED_MS ? Math.abs(vx) * 1000 : 0
      const passes = Math.abs(dx) > SWIPE_THRESHOLD_RATIO * width || speed > SWIPE_VELOCITY_PX
      if (passes && !isAlone) fly(dx < 0 ? 1 : -1)
      else springBack()
    },
    onPanResponderTerminate: () => {
      onDragStateChange(false)
      springBack()
    },
  })

  return {
    panHandlers,
    top: { transform: [{ translateX: offset }, { rotate }] },
    beneath: { transform: [{ scale: offset.interpolate(along(GROW_RANGE_RATIO, NEIGHBOR_MIN_SCALE)) }] },
    /** Throws the card without a finger. */
    toss: (step: Step) => {
      if (isFlying || isAlone) return
      lean()
      fly(step)
    },
  }
}
