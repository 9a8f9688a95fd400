/*
 * Places the count in the upper part of the window and the button with the steps at its bottom.
 * Both blocks lie absolutely over what is behind them. Their own layout reports their heights,
 * from which `aliveStepsGap` and `countPlace` work out the gap, the count's top and its scale, so
 * a changed text or window moves the parts again on the next render.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FLIP_PILL_H } from '@/components/kit/buttons/FlipPill'
import { hs } from '@/components/kit/scale'
import { useMeasuredSize } from '@/components/kit/useMeasuredSize'
import { useWindowSize } from '@/device/drawing/windowSize'
import { aliveStepsGap, BOTTOM_MARGIN, countPlace } from './aliveLayout'

/** Spreads the three parts of the alive check over the window. Touches between them reach the liquid. */
export function AliveColumn({ count, button, steps }: Record<'count' | 'button' | 'steps', ReactNode>) {
  const { height } = useWindowSize()
  const insets = useSafeAreaInsets()
  const [countSize, measureCount] = useMeasuredSize()
  const [stepsSize, measureSteps] = useMeasuredSize()
  // Until the first layout is reported both heights count as 0, so the first placement is
  // provisional.
  const [countH, stepsH] = [countSize?.height ?? 0, stepsSize?.height ?? 0]
  const gap = aliveStepsGap(height, insets.bottom, stepsH, countH, FLIP_PILL_H)
  const bottom = insets.bottom + BOTTOM_MARGIN
  // The third argument is the y of the button's top edge, found by adding up from the bottom:
  // margin, steps, gap, pill. It has to match how `column` stacks them.
  const { top, scale } = countPlace(height, insets.top, height - bottom - stepsH - gap - FLIP_PILL_H, countH)
  return (
    <>
      <View onLayout={measureCount} style={[styles.count, { top, transform: [{ scale }] }]}>
        {count}
      </View>
      <View style={[styles.column, { bottom, gap }]}>
        <View style={styles.slot}>{button}</View>
        <View onLayout={measureSteps} style={styles.steps}>
          {steps}
        </View>
      </View>
    </>
  )
}

/**
 * Scaling from the top edge keeps `top` true for a shrunken count; from the centre it would slip
 * down.
 */
const styles = StyleSheet.create({
  count: {
    position: 'absolute',
    left: hs(24),
    right: hs(24),
    alignItems: 'center',
    transformOrigin: 'top',
    pointerEvents: 'box-none',
  },
  column: { position: 'absolute', left: 34, right: 34, pointerEvents: 'box-none' },
  slot: { height: FLIP_PILL_H, pointerEvents: 'box-none' },
  steps: { gap: 10, pointerEvents: 'none' },
})
