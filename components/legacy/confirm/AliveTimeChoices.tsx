/*
 * Offers fixed choices for two times in two radio groups, one for the days between checks and one
 * for the hours of grace. It keeps no state: the parent passes the current times, a card is marked
 * when its value equals them, and a press reports a complete new pair. Both groups build their
 * cards with the same helper, so role, colours and merging stay alike.
 */
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'

/**
 * A current value outside these lists is allowed and leaves its group with no card marked.
 */
const PERIODS_DAYS = [30, 60, 90]
/**
 * Kept in hours but shown in days as well, so a value should be a multiple of 24: 72 reads 3일
 * (72시간) and 120 reads 5일 (120시간).
 */
const GRACES_HOURS = [72, 120]

type Times = { aliveCheckDays: number; graceHours: number }

/** The usual periods of the alive check, and the graces after it. */
export function AliveTimeChoices({ times, onChange }: { times: Times; onChange: (times: Times) => void }) {
  const { card, sage, soil, stone } = useColors()
  // Returns the props that both kinds of card spread. The border is there in either state and
  // takes the card's colour when not chosen, so choosing a card does not shift the layout.
  const choice = (isChosen: boolean, change: Partial<Times>, shape: object) => ({
    role: 'radio' as const,
    'aria-checked': isChosen,
    // The change is laid over the current times, so the other value survives. With 30 days and 72
    // hours, pressing the 120 card reports 30 days and 120 hours.
    onPress: () => onChange({ ...times, ...change }),
    style: [
      styles.choice,
      shape,
      { backgroundColor: isChosen ? sage[50] : card, borderColor: isChosen ? sage[500] : card },
    ],
  })
  // Shared by the texts inside a card, so number, unit and check mark change colour together with
  // the choice.
  const ink = (isChosen: boolean) => ({ color: isChosen ? sage[700] : stone[500] })
  const label = [styles.label, { color: soil[900] }]
  return (
    <>
      <Text style={label}>확인 주기</Text>
      <View role="radiogroup" aria-label="확인 주기" collapsable={false} style={styles.periods}>
        {PERIODS_DAYS.map(aliveCheckDays => {
          const isChosen = aliveCheckDays === times.aliveCheckDays
          return (
            <PressCard key={aliveCheckDays} {...choice(isChosen, { aliveCheckDays }, styles.period)}>
              <Text style={[styles.number, ink(isChosen)]}>{aliveCheckDays}</Text>
              <Text style={[styles.small, ink(isChosen)]}>일마다</Text>
            </PressCard>
          )
        })}
      </View>
      <Text style={label}>유예 기간</Text>
      <Text style={[styles.small, { color: stone[500] }]}>
        주기가 지나도 응답이 없을 때, 보호자 확인까지 기다리는 시간
      </Text>
      <View role="radiogroup" aria-label="유예 기간" collapsable={false} style={styles.graces}>
        {GRACES_HOURS.map(graceHours => {
          const isChosen = graceHours === times.graceHours
          const text = [styles.graceText, ink(isChosen)]
          return (
            <PressCard key={graceHours} {...choice(isChosen, { graceHours }, styles.grace)}>
              <Text style={text}>{`${graceHours / 24}일 (${graceHours}시간)`}</Text>
              {isChosen && (
                <Text aria-hidden style={text}>
                  ✓
                </Text>
              )}
            </PressCard>
          )
        })}
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  label: { marginTop: pv(32), fontSize: 17, lineHeight: 24, fontWeight: 600 },
  small: { fontSize: 14, lineHeight: 21 },
  choice: { borderWidth: 1.5, borderRadius: radius.lg, alignItems: 'center', paddingVertical: pv(18) },
  periods: { flexDirection: 'row', gap: vs(10), marginTop: pv(12) },
  period: { flex: 1 },
  number: { fontSize: 30, lineHeight: 38, fontWeight: 700 },
  graces: { gap: pv(10), marginTop: pv(12) },
  grace: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: vs(20) },
  graceText: { fontSize: 17, lineHeight: 24, fontWeight: 600 },
})
