import { useEffect, useState } from 'react'
import { Gesture } from 'react-native-gesture-handler'
import { ignoreDragClick } from '@/device/input/touch/dragClick'
import { createTurning } from './turning'

const PERSPECTIVE = 1200
const TOGGLE_GAP_MS = 560

type Card = {
  /** The card's width: a swipe of that length makes half a turn. */
  size: number
  /** Told true when the card leaves its front, and false once it is on its way back to it. */
  onFlip?: (isLifted: boolean) => void
}

function createFlipCard(setFlipped: (flipped: boolean) => void) {
  let card: Card = { size: 0 }
  let isLifted = false
  let flippedAt = Number.NEGATIVE_INFINITY

  const lift = () => {
    if (isLifted) return
    isLifted = true
    card.onFlip?.(true)
  }
  const turning = createTurning(PERSPECTIVE, isBack => {
    flippedAt = Date.now()
    lift()
    setFlipped(isBack)
    if (isBack) return
    isLifted = false
    card.onFlip?.(false)
  })
  const turnsOf = (px: number) => px / Math.max(1, card.size)

  return {
    ...turning,
    follow: (latest: Card) => {
      card = latest
    },
    toggle: (direction: 1 | -1 = 1) => {
      if (Date.now() - flippedAt >= TOGGLE_GAP_MS) turning.turnBy(direction)
    },
    swipeWhen: (enabled: boolean) =>
      Gesture.Pan()
        .runOnJS(true)
        .enabled(enabled)
        .maxPointers(1)
        .activeOffsetX([-10, 10])
        .failOffsetY([-12, 12])
        .onBegin(turning.stop)
        // Not `lift` itself: the callback of a gesture gets copies of the variables around it.
        .onStart(() => lift())
        .onUpdate(({ translationX }) => turning.pull(turnsOf(translationX)))
        .onEnd(({ translationX, velocityX }, success) => {
          ignoreDragClick()
          if (success) turning.release(turnsOf(translationX), turnsOf(velocityX))
          else turning.release(0, 0)
        })
        .onFinalize(turning.resume),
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
