/*
 * Shows four counts of letters as cards whose numbers roll in one after another. The delays are
 * handed out where the cards are laid out, and the time at which the third comes to rest is
 * exported, so that the chart of arrival times can begin after it. Each card keeps its own count
 * of taps, which makes its number roll again.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { SpokenText } from '@/components/kit/text/SpokenText'
import { radius, useColors } from '@/components/kit/theme'
import type { LetterHabits } from '@/domain/records/learned/letterHabits'
import { HabitText } from './HabitCards'

/**
 * Shared by the third square, the wide card and the sum below, which therefore stay in step. For
 * 12 scheduled letters that sum is 940 + 45 + 900 = 1885 ms; a thousands separator counts as one
 * more character.
 */
const LAST_DELAY_MS = 940

/** How long it takes until the third counter has come to rest, whose digits begin one after another. */
export const rollingMs = ({ scheduled }: LetterHabits['counts']) =>
  LAST_DELAY_MS + 45 * (scheduled.toLocaleString().length - 1) + 900

type Props = { label: string; value: number; delayMs: number; isWide?: boolean }

/** A number that rolls in, and again at each tap. */
function Counter({ label, value, delayMs, isWide }: Props) {
  const { card, soil } = useColors()
  // Only its change matters: each tap hands the odometer a new key.
  const [spins, setSpins] = useState(0)
  // A square has less room for long numbers, so 999 is still set at 38 and 1000 at 26. The wide
  // card uses 26 for any value.
  const fontSize = isWide || value >= 1000 ? 26 : 38
  return (
    <PressCard
      onPress={() => setSpins(spins + 1)}
      style={[isWide ? styles.wide : styles.square, { backgroundColor: card }]}
    >
      <HabitText>{label}</HabitText>
      <OdometerText
        value={value}
        delay={delayMs}
        spinKey={spins}
        fade={card}
        style={{ fontSize, fontWeight: 700, color: soil[900] }}
      />
      <SpokenText>통</SpokenText>
    </PressCard>
  )
}

/**
 * The squares start 220 ms apart, at 500, 720 and 940 ms, and the wide card starts together with
 * the last of them.
 */
export const Counters = ({ counts }: Pick<LetterHabits, 'counts'>) => (
  <View style={styles.counters}>
    <View style={styles.squares}>
      <Counter label="받은" value={counts.received} delayMs={500} />
      <Counter label="보낸" value={counts.sent} delayMs={720} />
      <Counter label="보낼" value={counts.scheduled} delayMs={LAST_DELAY_MS} />
    </View>
    <Counter label="임시 저장된 편지" value={counts.draft} delayMs={LAST_DELAY_MS} isWide />
  </View>
)

const styles = StyleSheet.create({
  counters: { gap: vs(8) },
  squares: { flexDirection: 'row', gap: vs(8) },
  square: {
    flex: 1,
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: pv(4),
    borderRadius: radius.lg,
  },
  wide: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: pv(14),
    paddingHorizontal: vs(18),
    borderRadius: radius.lg,
  },
})
