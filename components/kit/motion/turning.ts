import { Animated } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { tapHaptic } from '@/device/system/haptics'
import { clamp } from '@/domain/math/clamp'

/** Every flip of the app moves by it. */
const FLIP_SPRING = { speed: 12, bounciness: 7 }

const FARTHEST = 3.5
/** A finger that lets go while moving counts as if it had gone on for so long. */
const RELEASE_SECONDS = 0.18

/** Folds a position into -1 … 1, where the card looks the same. */
const wrap = (position: number) => position - 2 * Math.round(position / 2)

// Positions count half-turns: the front shows around even numbers, the back around odd ones.
const isBackAt = (position: number) => position % 2 !== 0
const HALVES = [-3.5, -2.5, -1.5, -0.5, 0.5, 1.5, 2.5, 3.5]
const AROUND_HALVES = HALVES.flatMap(half => [half - 0.001, half + 0.001])

function faceStyle(position: Animated.Value, face: 'front' | 'back', perspective: number) {
  const behind = face === 'back' ? 180 : 0
  return {
    opacity: position.interpolate({
      inputRange: AROUND_HALVES,
      outputRange: HALVES.flatMap(half => [half - 0.5, half + 0.5].map(at => +(isBackAt(at) === behind > 0))),
      extrapolate: 'clamp',
    }),
    transform: [
      { perspective },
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
function eitherFaceStyle(position: Animated.Value, perspective: number) {
  const rotateY = position.interpolate({
    inputRange: AROUND_HALVES,
    outputRange: HALVES.flatMap(() => ['90deg', '-90deg']),
  })
  return { transform: [{ perspective }, { rotateY }] }
}

/** How a card with two faces turns, whatever moves it. All ways are in half-turns. `onTurn` is told where it heads. */
export function createTurning(perspective: number, onTurn: (isBack: boolean) => void) {
  const position = new Animated.Value(0)
  /** Where the card rests or is heading for. */
  let landing = 0
  let isMoving = false
  /** Where the finger took the card. */
  let start = 0
  let isStopped = false

  const spring = (velocity = 0) => {
    isMoving = true
    isStopped = false
    const flip = { toValue: landing, velocity, ...FLIP_SPRING, useNativeDriver: NATIVE_DRIVER }
    Animated.spring(position, flip).start(({ finished }) => {
      if (!finished) return
      isMoving = false
      landing = wrap(landing)
      position.setValue(landing)
    })
  }
  const turnBy = (turns: number, velocity?: number) => {
    if (turns !== 0) tapHaptic()
    landing += turns
    spring(velocity)
    onTurn(isBackAt(landing))
  }

  return {
    front: faceStyle(position, 'front', perspective),
    back: faceStyle(position, 'back', perspective),
    either: eitherFaceStyle(position, perspective),
    turnBy,
    /** A finger touches the card, which stops where it is. */
    stop: () => {
      start = landing
      isStopped = isMoving
      if (!isMoving) return
      position.stopAnimation(at => {
        start = at
      })
    },
    /** The finger has gone without having moved it. */
    resume: () => {
      if (isStopped) spring()
    },
    pull: (way: number) => position.setValue(clamp(wrap(start) + way, -FARTHEST, FARTHEST)),
    /** Lands at most one half-turn from where the finger took it. `velocity` is per second. */
    release: (way: number, velocity: number) => {
      landing = Math.round(wrap(start))
      const reached = Math.round(wrap(start) + way + velocity * RELEASE_SECONDS)
      turnBy(clamp(reached - landing, -1, 1), velocity)
    },
  }
}
