import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useNow } from '@/components/kit/motion/useNow'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius } from '@/components/kit/theme'
import { aliveVeluColor, textOnVelu } from '@/domain/legacy/aliveColors'
import { DAY_MS } from '@/domain/time/calendarDay'
import { splitCountdown } from '@/domain/time/countdown'

type PillProps = { text: string; color: string; backgroundColor: string; style?: StyleProp<ViewStyle> }

/** A few words on the state of the alive check. */
export const StatePill = ({ text, color, backgroundColor, style }: PillProps) => (
  <View style={[styles.pill, { backgroundColor }, style]}>
    <Text style={[styles.text, { color }]}>{text}</Text>
  </View>
)

type Props = { baseMs: number; totalDays: number; style?: StyleProp<ViewStyle> }

/** Counts down to the day on which the next sign of life is due, on the colour of the time that is left. */
export function AliveCountdownChip({ baseMs, totalDays, style }: Props) {
  const left = baseMs + totalDays * DAY_MS - useNow()
  const { days, hms } = splitCountdown(left)
  const color = aliveVeluColor(left)
  return <StatePill text={`${days}일 ${hms} 남음`} color={textOnVelu(color)} backgroundColor={color} style={style} />
}

const styles = StyleSheet.create({
  pill: { alignSelf: 'flex-start', paddingVertical: pv(5), paddingHorizontal: vs(11), borderRadius: radius.full },
  text: { fontSize: fv(14), fontWeight: 600, fontVariant: ['tabular-nums'] },
})
