/*
 * Draws the chips of a filter row and gives out the styles for the row around them. The hook joins
 * fixed sizes to the theme's colours, and its result is passed to the chip as `s`, so the chip
 * looks up no colours itself. Which filter is active is decided by the caller; the chip only
 * switches between the plain and the active styles and passes presses on.
 */
import { StyleSheet } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { hs, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'

/** How a row of chips looks that scrolls sideways: the scroll view, its content, and the chips in it. */
export function useMailChipStyles() {
  const { card, sage, soil, stone, white } = useColors()
  // In each array the colour follows the shared style, because later entries win. The count styles
  // build on the label's, so both texts keep one size and weight.
  return {
    filterScroll: styles.filterScroll,
    filterRow: styles.filterRow,
    filterRowInner: styles.filterRowInner,
    chip: [styles.chip, { backgroundColor: card }],
    activeChip: [styles.chip, { backgroundColor: sage[500] }],
    label: [styles.label, { color: soil[700] }],
    activeLabel: [styles.label, { color: white }],
    count: [styles.label, styles.count, { color: stone[500] }],
    activeCount: [styles.label, styles.count, { color: white }],
  }
}

type Props = {
  s: ReturnType<typeof useMailChipStyles>
  chipLabel: string
  /** Shown only when there is something to count. */
  count: number
  active: boolean
  onPress: () => void
}

/** One of several filters of a list. */
export function MailFilterChip({ s, chipLabel, count, active, onPress }: Props) {
  return (
    <TapScale role="radio" aria-checked={active} onPress={onPress} style={active ? s.activeChip : s.chip}>
      <Text style={active ? s.activeLabel : s.label}>{chipLabel}</Text>
      {count > 0 && <Text style={active ? s.activeCount : s.count}>{count}</Text>}
    </TapScale>
  )
}

const styles = StyleSheet.create({
  filterScroll: { flexGrow: 0 },
  filterRow: { flexGrow: 1 },
  filterRowInner: { flexDirection: 'row', alignItems: 'center', gap: vs(8) },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: vs(5),
    height: pv(42),
    paddingHorizontal: hs(16),
    borderRadius: radius.full,
  },
  label: { fontSize: 15, fontWeight: 600 },
  count: { fontVariant: ['tabular-nums'] },
})
