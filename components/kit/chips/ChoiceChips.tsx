import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'

type Props<Value> = {
  /** What is chosen here, for screen readers. */
  name: string
  choices: readonly { value: Value; label: string }[]
  chosen: string | null
  /** Without it they only show what is chosen elsewhere. */
  onChoose?: (value: Value) => void
  /** Whether they lie on a card, such as a sheet. */
  onCard?: boolean
  /** Stands behind the last chip. */
  children?: ReactNode
}

/** Short words of which one is chosen, in as many rows as they need. */
export function ChoiceChips<Value extends string>({ name, choices, chosen, onChoose, onCard, children }: Props<Value>) {
  const { card, sage, soil, white } = useColors()
  return (
    <View role="radiogroup" aria-label={name} collapsable={false} style={styles.chips}>
      {choices.map(({ value, label }) => (
        <PressCard
          key={value}
          role="radio"
          aria-checked={value === chosen}
          disabled={!onChoose}
          onPress={() => onChoose?.(value)}
          style={[styles.chip, { backgroundColor: value === chosen ? sage[500] : onCard ? soil[25] : card }]}
        >
          <Text style={[styles.label, { color: value === chosen ? white : soil[700] }]}>{label}</Text>
        </PressCard>
      ))}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: vs(8) },
  chip: { paddingVertical: pv(12), paddingHorizontal: vs(18), borderRadius: radius.full },
  label: { fontSize: 17, lineHeight: 24, fontWeight: 600 },
})
