/*
 * Plays a list of reactions as one overlay: the first pops in, each later one slides in from the
 * right while the one before slides off to the left, and the last swells out of sight. `play`
 * stores the list after a short pause, which mounts a `Burst`. That builds all its animated values
 * and a single motion once, runs it, and at its end empties the list, which unmounts it again.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Easing, StyleSheet } from 'react-native'
import { timing } from '@/components/kit/motion/animations'
import { useLater } from '@/components/kit/motion/useLater'
import { useWindowSize } from '@/device/drawing/windowSize'
import { LargeReaction, ReactionLayer } from './LikeHeartOverlay'
import { flyOut, HOLD_MS, POP_AFTER_MS, popIn } from './reactionMotion'

const ITEMS_MAX = 12
/**
 * Counted from the start of one turn to the start of the next, so a slid-in item stands still for
 * 1100 - 450 = 650 ms before it is pushed out.
 */
const STEP_MS = 1100
const SLIDE_MS = 450
const POP_MS = 720
const SLIDE_SHARE = 0.62

const EXIT_SCALE = { inputRange: [0, 0.3, 1], outputRange: [1, 0.85, 1.7] }
/** An item waits unseen at 1, on the right, stands at 0, and fades on its way to -1. */
const ITEM_OPACITY = { inputRange: [-1, 0, 0.999, 1], outputRange: [0, 1, 1, 0] }

type Emojis = readonly (string | null)[]

function burstOf(emojis: Emojis) {
  const [scale, exit, opacity] = [new Animated.Value(0), new Animated.Value(0), new Animated.Value(1)]
  // The first item starts in its place at 0 and the others wait at 1, whatever their number.
  const items = emojis.map((emoji, turn) => ({ emoji, turn, place: new Animated.Value(Math.min(turn, 1)) }))
  const turns = items.map(({ turn, place }) => {
    const before = items[turn - 1]
    if (!before) return popIn(scale)
    return Animated.parallel([
      timing(place, 0, SLIDE_MS, Easing.out(Easing.cubic)),
      timing(before.place, -1, SLIDE_MS, Easing.in(Easing.cubic)),
    ])
  })
  // Three items: the last sets off at 2 * 1100 and arrives at 2200 + 450 = 2650 ms. A single item
  // doesn't slide, so its pop is what counts.
  const lastArrivesMs = items.length > 1 ? (items.length - 1) * STEP_MS + SLIDE_MS : POP_MS
  const leaving = Animated.sequence([Animated.delay(lastArrivesMs + HOLD_MS), flyOut(exit, opacity)])
  // Both parts start together, which is why the delay of `leaving` is measured from the start of
  // the whole burst.
  const motion = Animated.parallel([Animated.stagger(STEP_MS, turns), leaving])
  return { items, scale, opacity, exitScale: exit.interpolate(EXIT_SCALE), motion }
}

function Burst({ emojis, onEnd }: { emojis: Emojis; onEnd: () => void }) {
  const distance = Math.round(useWindowSize().width * SLIDE_SHARE)
  // Built on the first render only: a changed `emojis` would not be picked up by a mounted
  // `Burst`.
  const [{ items, scale, opacity, exitScale, motion }] = useState(() => burstOf(emojis))
  // `onEnd` is a new function on every render. As an effect event it stays out of the dependencies
  // and can't restart the motion.
  const end = useEffectEvent(onEnd)
  useEffect(() => {
    // A motion that is stopped by unmounting reports `finished` as false, and so doesn't empty a
    // list that may be the next one's.
    motion.start(({ finished }) => finished && end())
    return () => motion.stop()
  }, [motion])

  return (
    <ReactionLayer>
      {items.map(({ emoji, turn, place }) => {
        // With a window 400 wide the distance is 248: an item goes from 248 through 0 to -248.
        const translateX = Animated.multiply(place, distance)
        const motion = {
          opacity: Animated.multiply(opacity, place.interpolate(ITEM_OPACITY)),
          transform: [{ translateX }, { scale: turn === 0 ? scale : 1 }, { scale: exitScale }],
        }
        return (
          <Animated.View key={turn} style={[styles.item, motion]}>
            <LargeReaction emoji={emoji} />
          </Animated.View>
        )
      })}
    </ReactionLayer>
  )
}

/** Shows the reactions of several readers, large and one after another. `node` belongs above all else. */
export function useReactionBurst() {
  const [shown, setShown] = useState<Emojis>([])
  const later = useLater()
  return {
    play: (emojis: Emojis) => {
      // Unmounts a burst that is still running, so that the next list gets a `Burst` with values
      // of its own.
      setShown([])
      later(POP_AFTER_MS, () => setShown(emojis.slice(0, ITEMS_MAX)))
    },
    node: shown.length > 0 && <Burst emojis={shown} onEnd={() => setShown([])} />,
  }
}

const styles = StyleSheet.create({ item: { position: 'absolute' } })
