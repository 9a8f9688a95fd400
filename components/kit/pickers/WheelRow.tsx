/*
 * Lays wheels out in a row and draws the band first, so that it lies behind them and lets touches
 * through.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { radius, useColors } from '@/components/kit/theme'
import { useWheelRows, WHEEL_ITEM_H, wheelBandOf, wheelPadFor } from './wheel'

/** Wheels side by side, over one band that marks their chosen rows. */
export function WheelRow({ children }: { children: ReactNode }) {
  // The band starts where the middle row does: at 40 with three visible rows, at 80 with five.
  const band = { top: wheelPadFor(useWheelRows()), backgroundColor: wheelBandOf(useColors()) }
  return (
    <View style={styles.row}>
      <View style={[styles.band, band]} />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: WHEEL_ITEM_H,
    borderRadius: radius.md,
    pointerEvents: 'none',
  },
})
