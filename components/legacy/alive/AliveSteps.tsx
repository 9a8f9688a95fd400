/*
 * Lists in short lines how the alive check works, in one of two sets: the course of a missed
 * check, or the daily greeting. `AliveSteps` draws either set and picks dark or light ink by the
 * liquid's colour behind it.
 */
import { StyleSheet, View } from 'react-native'
import { CheckBadge } from '@/components/kit/pictures/CheckBadge'
import { Text } from '@/components/kit/text/Text'
import { fonts } from '@/components/kit/theme'
import { INK, textOnVelu } from '@/domain/legacy/aliveColors'

type Step = { strong?: string; text: string }

/**
 * The first text begins with a space because it follows `strong` in the same line: "120일 동안 …".
 * Each text also serves as the row's key, so texts within a list must differ.
 */
export const checkSteps = (waitDays: number, graceHours: number): Step[] => [
  { strong: `${waitDays}일`, text: ' 동안 안부가 없으면 알림을 보내요.' },
  { text: `응답이 없으면 ${graceHours}시간 유예 기간이 시작돼요.` },
  { text: '그래도 없으면 확인인에게 요청해요.' },
  { text: '사망이 확인되면 편지가 전해져요.' },
]

export const GREETING_STEPS: Step[] = [
  { text: '하루에 한 번 오늘의 안부를 남겨요.' },
  { text: '남기면 벨루가 3ml 모여요.' },
  { text: '벨루는 자정에 파랑, 저물수록 빨강이 돼요.' },
]

const DARK = { color: 'rgba(26,29,33,0.7)', bg: INK, mark: '#fff' }
const LIGHT = { color: 'rgba(255,255,255,0.7)', bg: '#fff', mark: INK }

/** How the alive check works, written on the liquid. */
export function AliveSteps({ steps, liquidColor }: { steps: Step[]; liquidColor: string }) {
  // `color` goes to the text; the remaining `bg` and `mark` are handed to the badge as they are.
  const { color, ...badge } = textOnVelu(liquidColor) === INK ? DARK : LIGHT
  return steps.map(({ strong, text }) => (
    <View key={text} style={styles.row}>
      <CheckBadge {...badge} />
      <Text style={[styles.text, { color }]}>
        {strong && <Text style={styles.strong}>{strong}</Text>}
        {text}
      </Text>
    </View>
  ))
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flex: 1, fontSize: 15, lineHeight: 21, fontWeight: 500 },
  strong: { fontFamily: fonts.display },
})
