/*
 * Breaks the 벨루 of a period down by category, then tells what reserved letters will cost. The two
 * category lists play one after the other: the number of earned rows sets how long the spent list
 * waits. The last part compares the cost of the waiting letters with the balance and offers a way
 * to charge when the balance falls short. All figures come from one VeluStats value, and none are
 * changed here.
 */
import { router } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { useReveal } from '@/components/kit/motion/useReveal'
import { fv, pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { grouped } from '@/domain/korean/koreanNumbers'
import type { VeluStats } from '@/domain/records/wallet/velu'
import { seqMs, stagger } from '@/domain/wallet/ledgerChart'
import { useVeluColor } from '@/stores/look/veluColor'

/**
 * Applies to each list on its own. Nothing is sorted here, so the rows shown are the first four in
 * the order in which they arrive.
 */
const ROWS_MAX = 4
/**
 * Used as the height of the track and as the smallest width of the fill, so a tiny amount still
 * shows as a full circle.
 */
const TRACK = 30
const GROWTH = { duration: 750, step: 140 }
const GROW_AFTER_MS = 260

function Title({ text }: { text: string }) {
  const { soil } = useColors()
  return (
    <Text role="heading" style={[styles.title, { color: soil[900], borderTopColor: soil[100] }]}>
      {text}
    </Text>
  )
}

const Line = ({ text }: { text: string }) => (
  <Text style={[styles.text, styles.line, { color: useColors().soil[700] }]}>{text}</Text>
)

type ListProps = {
  items: VeluStats['byCategory']['earned']
  emptyText: string
  color: string
  sign: string
  /**
   * Comes on top of GROW_AFTER_MS, so a list without it still waits 260 ms.
   */
  delay?: number
}

function CategoryList({ items, emptyText, color, sign, delay = 0 }: ListProps) {
  const { soil } = useColors()
  // Has to stand before the return for an empty list, because React needs the same hooks in the
  // same order at each render.
  const elapsedMs = useReveal(seqMs(items.length, GROWTH), GROW_AFTER_MS + delay)
  // The largest amount in this list alone, and at least 1 so that the width below never divides by
  // zero. Amounts of 30 and 120 end at 25% and 100%. The earned and spent lists have separate
  // scales, so their bars can't be compared by length.
  const topMl = Math.max(1, ...items.map(({ ml }) => ml))
  if (items.length === 0) return <Line text={emptyText} />
  return items.map(({ key, label, ml }, index) => {
    // Drives the width of the fill and the opacity of the amount. While it is 0 the fill is left
    // out entirely, since its minimum width would otherwise show a circle before the row's turn.
    const grown = stagger(index, elapsedMs, GROWTH)
    return (
      <View key={key} style={styles.row}>
        <Text numberOfLines={1} style={[styles.text, styles.label, { color: soil[700] }]}>
          {label}
        </Text>
        <View style={[styles.track, { backgroundColor: soil[25] }]}>
          {grown > 0 && (
            <View style={[styles.fill, { width: `${(100 * grown * ml) / topMl}%`, backgroundColor: color }]} />
          )}
        </View>
        <Text style={[styles.text, styles.amount, { color: soil[900], opacity: grown }]}>{sign + grouped(ml)}</Text>
      </View>
    )
  })
}

/** Where the ml of a period came from and went, and what the letters that wait will take. */
export function LedgerDetails({
  stats: { byCategory, upcoming, balance },
  period,
}: {
  stats: VeluStats
  /**
   * A ready Korean phrase such as "최근 7일", placed at the start of the title and of the texts for
   * empty lists.
   */
  period: string
}) {
  const { soil, red } = useColors()
  const color = useVeluColor()
  // Cut before it is drawn because its length is needed again for the delay of the spent list.
  // Counting the uncut list would make that one wait for rows that never appear.
  const earned = byCategory.earned.slice(0, ROWS_MAX)
  // Here ml is the postage of the waiting letters together. If it is 120 and the balance is 50,
  // the warning names 70ml; when the two are equal, no warning appears.
  const { letters, ml, canSend, costPerLetter } = upcoming
  return (
    <>
      <Title text={`${period} 어디서 얻고 어디에 썼나`} />
      <CategoryList items={earned} emptyText={`${period} 동안 얻은 벨루가 아직 없어요`} color={color} sign="+" />
      <CategoryList
        items={byCategory.spent.slice(0, ROWS_MAX)}
        emptyText={`${period} 동안 쓴 벨루가 아직 없어요`}
        color={soil[900]}
        sign="−"
        delay={seqMs(earned.length, GROWTH)}
      />
      <Title text="앞으로" />
      <Line
        text={
          letters > 0
            ? `예약된 편지 ${letters}통이 도착하면 편지 우편료 ${grouped(ml)}ml가 줄어요`
            : '도착을 기다리는 예약 편지가 아직 없어요'
        }
      />
      <Line text={`지금 벨루로 편지 ${grouped(canSend)}통을 더 보낼 수 있어요 (한 통 ${costPerLetter}ml)`} />
      {ml > balance && (
        <TapScale onPress={() => router.push('/settings/points?tab=charge')} style={styles.shortfall}>
          <Text style={[styles.text, styles.strong, { color: red[700] }]}>
            {`벨루가 ${grouped(ml - balance)}ml 모자라요 · 모자라도 예약한 편지는 그대로 전달돼요. 충전소 가기 ›`}
          </Text>
        </TapScale>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  title: {
    marginTop: pv(16),
    marginBottom: pv(4),
    paddingTop: pv(16),
    borderTopWidth: 1,
    fontSize: fv(15),
    fontWeight: 600,
  },
  text: { fontSize: fv(14), lineHeight: fv(21) },
  strong: { fontWeight: 600 },
  line: { marginTop: pv(6) },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(8), marginTop: pv(8) },
  label: { width: fv(104) },
  track: { flex: 1, height: TRACK, borderRadius: radius.full },
  fill: { minWidth: TRACK, height: TRACK, borderRadius: radius.full },
  amount: { minWidth: fv(52), fontWeight: 600, textAlign: 'right' },
  shortfall: { marginTop: pv(6) },
})
