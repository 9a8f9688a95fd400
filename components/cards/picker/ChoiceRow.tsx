/*
 * Wraps choices in a fading, scrollable row that acts as a radio group. The caller owns the scroll
 * state: `row` supplies the ref and handlers here, and the caller puts `row.onChipLayout` on each
 * choice.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { vs } from '@/components/kit/scale'
import { FadingRow } from '@/components/kit/scrolling/FadingRow'
import { spacing, useColors } from '@/components/kit/theme'

export type ChipRow = ReturnType<typeof useAutoScrollChip>

/** Choices side by side, of which `row` brings one into view. */
export function ChoiceRow({ label, row, children }: { label: string; row: ChipRow; children: ReactNode }) {
  // The inner view is the direct parent of the choices, so the positions they report on layout are
  // relative to it and include its padding. `collapsable={false}` keeps that view in the native
  // tree.
  const { soil } = useColors()
  return (
    <FadingRow
      ref={row.scrollRef}
      color={soil[25]}
      onScroll={row.onScroll}
      onLayout={row.onScrollViewLayout}
      onContentSizeChange={row.onContentSizeChange}
    >
      <View role="radiogroup" aria-label={label} collapsable={false} style={styles.choices}>
        {children}
      </View>
    </FadingRow>
  )
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', gap: vs(8), paddingHorizontal: spacing.lg },
})
