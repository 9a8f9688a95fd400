/*
 * Draws a row of chips that behaves as a radio group, with the choice held by the caller. A press
 * on another chip reports its group through `onChoose`, while a press on the active one goes to
 * `onRepeat`, so the caller can answer it differently.
 */
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { BounceChip } from '@/components/kit/chips/SelectableAvatar'
import { hs, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, spacing, useColors } from '@/components/kit/theme'

const CHIP_HEIGHT = pv(46)
/**
 * Exported because `WalletFrame` adds it to the header's height without measuring the row. The
 * bar's own style uses the same value, so the two can't drift apart. Of the extra `pv(16)`,
 * `pv(4)` is padding above the chips.
 */
export const CHIP_BAR_HEIGHT = CHIP_HEIGHT + pv(16)

/**
 * Generic over the group, so `active` and `onChoose` keep the caller's own union of names instead
 * of plain strings.
 */
type Props<Group> = {
  chips: readonly { group: Group; label: string }[]
  active: Group
  onChoose: (group: Group) => void
  /** The active chip was pressed. */
  onRepeat: () => void
}

/** Chooses which part of a tab is shown. */
export function WalletChips<Group extends string>({ chips, active, onChoose, onRepeat }: Props<Group>) {
  const { card, sage, stone, white } = useColors()
  return (
    <View role="radiogroup" aria-label="종류" collapsable={false} style={styles.bar}>
      {chips.map(({ group, label }) => {
        // Drives the bounce, the checked state, the colours and the choice of handler, so these
        // agree in each render.
        const isActive = group === active
        return (
          <BounceChip key={group} active={isActive}>
            <TapScale
              role="radio"
              aria-checked={isActive}
              onPress={() => (isActive ? onRepeat() : onChoose(group))}
              style={[styles.chip, { backgroundColor: isActive ? sage[500] : card }]}
            >
              <Text style={[styles.label, isActive && styles.bold, { color: isActive ? white : stone[500] }]}>
                {label}
              </Text>
            </TapScale>
          </BounceChip>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { height: CHIP_BAR_HEIGHT, flexDirection: 'row', gap: vs(8), paddingTop: pv(4), paddingHorizontal: spacing.lg },
  chip: { height: CHIP_HEIGHT, justifyContent: 'center', paddingHorizontal: hs(16), borderRadius: radius.full },
  label: { fontSize: 18, fontWeight: 500 },
  bold: { fontWeight: 600 },
})
