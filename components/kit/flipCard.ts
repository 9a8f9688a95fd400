import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import { NATIVE_DRIVER } from '../../device/animation'
import { tapHaptic } from '../../device/haptics'

/** Every flip of the app moves by it. */
export const FLIP_SPRING = { speed: 12, bounciness: 7 }

const PERSPECTIVE = 1200
const TOGGLE_GAP_MS = 560
const FARTHEST = 3.5
/** A finger that lets go while moving counts as if it had gone on for so long. */
const RELEASE_SECONDS = 0.18

const clamp = (value: number, min: number, max: number) => Math.min(max, Math.max(min, value))
/** Folds a position into -1 … 1, where the card looks the same. */
export const wrap = (position: number) => position - 2 * Math.round(position / 2)

// Positions count half-turns: the front shows around even numbers, the back around odd ones.
const isBackAt = (position: number) => position % 2 !== 0
const HALVES = [-3.5, -2.5, -1.5, -0.5, 0.5, 1.5, 2.5, 3.5]

function faceStyle(position: Animated.Value, face: 'front' | 'back') {
  const behind = face === 'back' ? 180 : 0
  return {
    opacity: position.interpolate({
      inputRange: HALVES.flatMap(half => [half - 0.001, half + 0.001]),
      outputRange: HALVES.flatMap(half => [half - 0.5, half + 0.5].map(at => +(isBackAt(at) === behind > 0))),
      extrapolate: 'clamp',
    }),
    transform: [
      { perspective: PERSPECTIVE },
      {
        rotateY: position.interpolate({
          inputRange: [-4, 4],
          outputRange: [`${behind - 720}deg`, `${behind + 720}deg`],
        }),
      },
    ],
  }
}

type Card = {
  /** The card's width: a swipe of that length makes half a turn. */
  size: number
  /** Told true when the card leaves its front, and false once it is on its way back to it. */
  onFlip?: (isLifted: boolean) => void
}

function createFlipCard(setFlipped: (flipped: boolean) => void) {
  const position = new Animated.Value(0)
  let card: Card = { size: 0 }
  /** Where the card rests or is heading for. */
  let landing = 0
  let isMoving = false
  let isLifted = false
  let flippedAt = Number.NEGATIVE_INFINITY
  /** Where the finger took the card. */
  let start = 0
  let hasStoppedFlip = false

  const lift = () => {
    if (isLifted) return
    isLifted = true
    card.onFlip?.(true)
  }
  const spring = (velocity = 0) => {
    isMoving = true
    hasStoppedFlip = false
    const flip = { toValue: landing, velocity, ...FLIP_SPRING, useNativeDriver: NATIVE_DRIVER }
    Animated.spring(position, flip).start(({ finished }) => {
      if (!finished) return
      isMoving = false
      landing = wrap(landing)
      position.setValue(landing)
    })
  }
  const turnTo = (target: number, velocity?: number) => {
    flippedAt = Date.now()
    lift()
    landing = target
    setFlipped(isBackAt(target))
    spring(velocity)
    if (isBackAt(target)) return
    isLifted = false
    card.onFlip?.(false)
  }
  const turnsOf = (px: number) => px / Math.max(1, card.size)

  return {
    follow: (latest: Card) => {
      card = latest
    },
    front: faceStyle(position, 'front'),
    back: faceStyle(position, 'back'),
    toggle: (direction: 1 | -1 = 1) => {
      if (Date.now() - flippedAt < TOGGLE_GAP_MS) return
      tapHaptic()
      turnTo(landing + direction)
    },
    swipeWhen: (enabled: boolean) =>
      Gesture.Pan()
        .runOnJS(true)
        .enabled(enabled)
        .maxPointers(1)
        .activeOffsetX([-10, 10])
        .failOffsetY([-12, 12])
        .onBegin(() => {
          start = landing
          hasStoppedFlip = isMoving
          if (isMoving) {
            position.stopAnimation(at => {
              start = at
            })
          }
        })
        .onStart(() => {
          start = wrap(start)
          landing = Math.round(start)
          lift()
        })
        .onUpdate(({ translationX }) => {
          position.setValue(clamp(start + turnsOf(translationX), -FARTHEST, FARTHEST))
        })
        .onEnd(({ translationX, velocityX }, success) => {
          const from = Math.round(start)
          if (!success) return turnTo(from)
          const reached = start + turnsOf(translationX + velocityX * RELEASE_SECONDS)
          const target = clamp(Math.round(reached), from - 1, from + 1)
          if (target !== from) tapHaptic()
          turnTo(target, turnsOf(velocityX))
        })
        // A tap on a turning card stops it for a moment, no more.
        .onFinalize(() => {
          if (hasStoppedFlip) spring()
        }),
  }
}

/** A card with two faces, which a swipe or a call of `toggle` turns round. */
export function useFlipCard({ enabled, size, onFlip }: Card & { enabled: boolean }) {
  const [flipped, setFlipped] = useState(false)
  const [card] = useState(() => createFlipCard(setFlipped))
  useEffect(() => card.follow({ size, onFlip }))
  return {
    flipped,
    toggle: card.toggle,
    swipe: card.swipeWhen(enabled),
    frontStyle: card.front,
    backStyle: card.back,
  }
}
