/*
 * Moves one line of intro copy by a clock that its parent owns: a single eased progress, begun at
 * `at` and lasting `ms`, drives opacity and offset together, so the two can't drift apart.
 */
import type { ReactNode } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'
import { eased, OUT_CUBIC } from './showClock'

export const COPY_IN_MS = 600

type Props = {
  clock: Animated.Value
  /** When it begins to rise. */
  at: number
  /**
   * How far below its place it starts.
   */
  distance: number
  ms?: number
  children: ReactNode
}

/** A line of the intro that fades in while it rises to its place. */
export function RisingCopy({ clock, at, distance, ms = COPY_IN_MS, children }: Props) {
  const colors = useColors()
  const shown = eased(clock, at, ms, OUT_CUBIC)
  // With a distance of 22, half the progress leaves it 11 below its place.
  const translateY = shown.interpolate({ inputRange: [0, 1], outputRange: [distance, 0] })
  return (
    <Animated.View style={{ opacity: shown, transform: [{ translateY }] }}>
      <Text style={[copyStyle, { color: colors.soil[900] }]}>{children}</Text>
    </Animated.View>
  )
}

export const { copyStyle } = StyleSheet.create({
  copyStyle: { fontFamily: fonts.letter, fontSize: 36, letterSpacing: -1, lineHeight: 50, textAlign: 'center' },
})
