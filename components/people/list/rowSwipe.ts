import { Animated } from 'react-native'
import { swipeHandlers } from '@/components/kit/motion/swipeHandlers'
import { vs } from '@/components/kit/scale'
import { NATIVE_DRIVER } from '@/device/drawing/animation'
import { clamp } from '@/domain/math/clamp'

const FRICTION = 2
const CLAIM_PX = 10
/** Let go this far from where it rested, a row moves on to its other place. */
const TURNING_PX = 36
const CHIPS_SHOWN_PX = vs(26)
/** The row counts as closed, and its card can be pressed again, as soon as no one sees it move. */
const SPRING = { bounciness: 0, restSpeedThreshold: 1.7, restDisplacementThreshold: 0.4 }

/** Whether the chips beneath a row can be seen: there is nothing to draw while the row covers them. */
export type Chips = 'covered' | 'hidden' | 'shown'

const chipsAt = (offset: number): Chips => {
  if (offset === 0) return 'covered'
  return offset < -CHIPS_SHOWN_PX ? 'shown' : 'hidden'
}

/** At most one row is open on the whole screen. */
let openRow: { close: () => void } | null = null

/** Moves a row to the left by up to `width`, off the chips that lie beneath its right end. */
export function createRowSwipe(width: number, onChips: (chips: Chips) => void) {
  const offset = new Animated.Value(0)
  let at = 0
  let takenAt = 0
  let isOpen = false
  offset.addListener(({ value }) => {
    at = value
    onChips(chipsAt(value))
  })
  const rest = () => (isOpen ? -width : 0)
  const settle = () => Animated.spring(offset, { toValue: rest(), ...SPRING, useNativeDriver: NATIVE_DRIVER }).start()

  const row = {
    offset,
    close: () => {
      row.forget()
      isOpen = false
      settle()
    },
    /** For a row that leaves the screen. */
    forget: () => {
      if (openRow === row) openRow = null
    },
    panHandlers: swipeHandlers({
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        Math.abs(dx) > Math.max(CLAIM_PX, Math.abs(dy)) && (dx < 0 || isOpen),
      onPanResponderGrant: () => {
        offset.stopAnimation()
        takenAt = at
      },
      onPanResponderMove: (_, { dx }) => offset.setValue(clamp(takenAt + dx / FRICTION, -width, 0)),
      onPanResponderRelease: () => letGo(),
      onPanResponderTerminate: () => letGo(),
    }),
  }
  const open = () => {
    if (openRow !== row) openRow?.close()
    openRow = row
    isOpen = true
    settle()
  }
  const letGo = () => {
    const hasTurned = Math.abs(at - rest()) > TURNING_PX
    if (hasTurned === isOpen) row.close()
    else open()
  }
  return row
}
