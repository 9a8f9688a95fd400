import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/kit/text/Text'
import { fonts } from '@/components/kit/theme'

/** A large number of days. An unseen copy of its unit keeps the number itself in the middle. */
export const DaysFigure = ({ days, color }: { days: number; color: string }) => (
  <View style={styles.row}>
    <Text aria-hidden style={[styles.unit, { color: 'transparent' }]}>
      일
    </Text>
    <Text style={[styles.number, { color }]}>{days}</Text>
    <Text style={[styles.unit, { color }]}>일</Text>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center', gap: 4 },
  number: { fontSize: 52, lineHeight: 60, fontVariant: ['tabular-nums'] },
  unit: { fontFamily: fonts.medium, fontSize: 20 },
})
