import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { NATIVE_DRIVER } from '@/device/drawing/animation'

/** 1 leads to the next card, which comes from the right. */
export type Direction = 1 | -1

const BUMP_PX = 22
const LEAVE = { duration: 150, easing: Easing.in(Easing.quad), useNativeDriver: NATIVE_DRIVER }
const ENTER = { toValue: 0, speed: 13, bounciness: 5, useNativeDriver: NATIVE_DRIVER }
const BUMP = { duration: 90, useNativeDriver: NATIVE_DRIVER }
const REBOUND = { toValue: 0, speed: 18, bounciness: 8, useNativeDriver: NATIVE_DRIVER }

function createSlide() {
  const offset = new Animated.Value(0)
  let frame = 0
  const stop = () => {
    cancelAnimationFrame(frame)
    offset.stopAnimation()
  }
  const slide = (direction: Direction, width: number, change: () => void) => {
    stop()
    Animated.timing(offset, { ...LEAVE, toValue: -direction * width }).start(({ finished }) => {
      if (!finished) return
      offset.setValue(direction * width)
      change()
      // Two frames let the next card be drawn. It comes in whether or not `change` has changed anything.
      frame = requestAnimationFrame(() => {
        frame = requestAnimationFrame(() => Animated.spring(offset, ENTER).start())
      })
    })
  }
  const bump = (direction: Direction) => {
    stop()
    Animated.sequence([
      Animated.timing(offset, { ...BUMP, toValue: -direction * BUMP_PX }),
      Animated.spring(offset, REBOUND),
    ]).start()
  }
  return { offset, slide, bump, stop }
}

/** Moves the card off the stage and the next one in, or lets it bump against the end of its row. */
export function useCardSlide() {
  const [{ stop, ...moves }] = useState(createSlide)
  useEffect(() => stop, [stop])
  return moves
}
