import { useEffect, useState } from 'react'
import { Animated } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { ignoreDragClick } from '@/device/input/dragClick'
import { tapHaptic } from '@/device/system/haptics'
import { clamp } from '@/domain/clamp'

/** Every flip of the app moves by it. */
export const FLIP_SPRING = { speed: 12, bounciness: 7 }

const PERSPECTIVE = 1200
const TOGGLE_GAP_MS = 560
const FARTHEST = 3.5
/** A finger that lets go while moving counts as if it had gone on for so long. */
const RELEASE_SECONDS = 0.18

/** Folds a position into -1 … 1, where the card looks the same. */
export const wrap = (position: number) => position - 2 * Math.round(position / 2)

// Positions count half-turns: the front shows around even numbers, the back around odd ones.
const isBackAt = (position: number) => position % 2 !== 0
const HALVES = [-3.5, -2.5, -1.5, -0.5, 0.5, 1.5, 2.5, 3.5]
const AROUND_HALVES = HALVES.flatMap(half => [half - 0.001, half + 0.001])

function faceStyle(position: Animated.Value, face: 'front' | 'back') {
  const behind = face === 'back' ? 180 : 0
  return {
    opacity: position.interpolate({
      inputRange: AROUND_HALVES,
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

/** For what looks the same on both faces: it turns with whichever of them shows. */
function eitherFaceStyle(position: Animated.Value) {
  const rotateY = position.interpolate({
    inputRange: AROUND_HALVES,
    outputRange: HALVES.flatMap(() => ['90deg', '-90deg']),
  })
  return { transform: [{ perspective: PERSPECTIVE }, { rotateY }] }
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
  let isLifted = false
  let flippedAt = Number.NEGATIVE_INFINITY
  // An object, since the callbacks of a gesture get copies of the variables around them.
  const turn = {
    /** Where the card rests or is heading for. */
    landing: 0,
    isMoving: false,
    /** Where the finger took the card. */
    start: 0,
    isStopped: false,
  }

  const lift = () => {
    if (isLifted) return
    isLifted = true
    card.onFlip?.(true)
  }
  const spring = (velocity = 0) => {
    turn.isMoving = true
    turn.isStopped = false
    const flip = { toValue: turn.landing, velocity, ...FLIP_SPRING, useNativeDriver: NATIVE_DRIVER }
    Animated.spring(position, flip).start(({ finished }) => {
      if (!finished) return
      turn.isMoving = false
      turn.landing = wrap(turn.landing)
      position.setValue(turn.landing)
    })
  }
  const turnTo = (target: number, velocity?: number) => {
    flippedAt = Date.now()
    lift()
    turn.landing = target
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
    either: eitherFaceStyle(position),
    toggle: (direction: 1 | -1 = 1) => {
      if (Date.now() - flippedAt < TOGGLE_GAP_MS) return
      tapHaptic()
      turnTo(turn.landing + direction)
    },
    swipeWhen: (enabled: boolean) =>
      Gesture.Pan()
        .runOnJS(true)
        .enabled(enabled)
        .maxPointers(1)
        .activeOffsetX([-10, 10])
        .failOffsetY([-12, 12])
        .onBegin(() => {
          turn.start = turn.landing
          turn.isStopped = turn.isMoving
          if (!turn.isMoving) return
          position.stopAnimation(at => {
            turn.start = at
          })
        })
        .onStart(() => {
          turn.start = wrap(turn.start)
          turn.landing = Math.round(turn.start)
          lift()
        })
        .onUpdate(({ translationX }) => {
          position.setValue(clamp(turn.start + turnsOf(translationX), -FARTHEST, FARTHEST))
        })
        .onEnd(({ translationX, velocityX }, success) => {
          ignoreDragClick()
          if (!success) return turnTo(turn.landing)
          const reached = turn.start + turnsOf(translationX + velocityX * RELEASE_SECONDS)
          const target = clamp(Math.round(reached), turn.landing - 1, turn.landing + 1)
          if (target !== turn.landing) tapHaptic()
          turnTo(target, turnsOf(velocityX))
        })
        // A tap stops a turning card for a moment, no more.
        .onFinalize(() => {
          if (turn.isStopped) spring()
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
    eitherStyle: card.either,
  }
}
