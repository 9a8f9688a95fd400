import type { ComponentProps } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { Inert } from '@/device/input/focus/inert'

type Props = ComponentProps<typeof Animated.View> & { isUp: boolean }

/** One side of a postcard that turns. Fingers, keys and screen readers reach only the one that is up. */
export function PostcardFace({ isUp, style, ...view }: Props) {
  return (
    <Inert when={!isUp}>
      <Animated.View aria-hidden={!isUp} {...view} style={[styles.face, !isUp && styles.down, style]} />
    </Inert>
  )
}

const styles = StyleSheet.create({
  face: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  down: { pointerEvents: 'none' },
})
