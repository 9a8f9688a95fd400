/*
 * Tells the user what state the trigger is in, when the next check is due and how the process
 * runs. StatusPanels picks texts and colours by state and hands the same status to NextCheck and
 * HowItWorks, which both get their days and hours from aliveTimes. The two mutations, answering
 * and cancelling, go through askIfUser with the current state, and a failure of either ends in a
 * try-later notice. What can be pressed depends on the state: the check panel goes away after the
 * release, and the cancel link follows canRevert.
 */
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, type ThemeColors, useColors } from '@/components/kit/theme'
import { askIfUser } from '@/components/legacy/alive/askIfUser'
import { Panel } from '@/components/legacy/room/Panel'
import { useTimeNow } from '@/device/system/clock'
import { aliveTimes, canRevert } from '@/domain/legacy/aliveCheck'
import type { TriggerStatus } from '@/domain/records/legacy/trigger'
import { useAliveCheck, useCancelTrigger } from '@/services/legacy/triggerQueries'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'
import { NumberDisc } from './NumberDisc'
import { nextCheckInfo } from './triggerTexts'

/**
 * A function because the colours come from the current theme, which a constant outside the
 * components could not read through the hook.
 */
const statesOf = ({ amber, red, sage, soil }: ThemeColors) => ({
  active: {
    label: '정상 작동 중',
    description: '안부 확인에 잘 응답하고 있어요. 편지는 안전하게 잠들어 있습니다.',
    backgroundColor: sage[100],
    color: sage[700],
  },
  verifying: {
    label: '확인 중',
    description: '응답이 없어 확인 절차가 시작됐어요. 지금 살아 있음을 알리면 즉시 되돌아갑니다.',
    backgroundColor: amber[100],
    color: amber[700],
  },
  confirmed: {
    label: '발송 대기',
    description: '사망으로 확인됐어요. 아직 편지는 나가지 않았고, 유예 기간 안에는 되돌릴 수 있습니다.',
    backgroundColor: red[100],
    color: red[700],
  },
  released: {
    label: '전달 시작',
    description: '봉인이 해제되어 편지가 예약 조건에 따라 전해집니다. 되돌릴 수 없어요.',
    backgroundColor: soil[100],
    color: soil[600],
  },
})

function NextCheck({ status }: { status: TriggerStatus }) {
  const { red, sage, soil, stone } = useColors()
  const { mutateAsync, isPending } = useAliveCheck()
  const { periodDays, waitDays, graceHours, dueAtMs } = aliveTimes(status)
  // Empty in the usual case. With a period of 60 days and a wait of 240, the line below reads
  // 60일(이번에는 240일).
  const thisTime = waitDays === periodDays ? '' : `(이번에는 ${waitDays}일)`
  const { text, overdue } = nextCheckInfo(dueAtMs, useTimeNow().getTime())
  // Both outcomes are handled here, so a rejected request ends as a notice and does not reach
  // askIfUser as an error.
  const answer = () =>
    mutateAsync().then(
      () => sheetAlert('확인됨', '생존 확인 완료! 타이머가 초기화됐어요.'),
      error => showTryLater('안부를 전하지 못했어요', error),
    )
  return (
    <Panel>
      <View style={styles.row}>
        <Text style={[styles.heading, styles.wide, { color: soil[900] }]}>다음 생존 확인</Text>
        <Text style={[styles.due, { color: overdue ? red[600] : sage[600] }]}>{text}</Text>
      </View>
      <Text
        style={[styles.text, { color: stone[500] }]}
      >{`확인 주기: ${periodDays}일${thisTime} · 유예: ${graceHours}시간`}</Text>
      <PrimaryButton onPress={() => askIfUser(status.state, answer)} disabled={isPending} loading={isPending}>
        지금 생존 확인하기
      </PrimaryButton>
    </Panel>
  )
}

function HowItWorks({ status }: { status: TriggerStatus }) {
  const { soil } = useColors()
  const { waitDays, graceHours } = aliveTimes(status)
  // The first step quotes waitDays, so it follows a one-time longer wait rather than the regular
  // period. The sentences also serve as keys, so no two may be equal.
  const steps = [
    `${waitDays}일 동안 안부가 없으면 생존 확인 알림을 보내요.`,
    `응답이 없으면 ${graceHours}시간 유예 기간이 시작돼요.`,
    '유예 기간에도 응답이 없으면 신뢰 보호자에게 확인을 요청해요.',
    '보호자가 확인하면 편지가 수신자에게 전달돼요.',
  ]
  return (
    <Panel>
      <Text role="heading" style={[styles.heading, { color: soil[900] }]}>
        어떻게 작동하나요?
      </Text>
      {steps.map((step, place) => (
        <View key={step} style={styles.row}>
          <NumberDisc number={place + 1} size={24} color={soil[800]} backgroundColor={soil[75]} />
          <Text style={[styles.text, styles.wide, { color: soil[700] }]}>{step}</Text>
        </View>
      ))}
    </Panel>
  )
}

/** The trigger's state in plain words, with the ways to take it back as long as that can be done. */
export function StatusPanels({ status }: { status: TriggerStatus }) {
  const states = statesOf(useColors())
  // A state without an entry is shown as active instead of breaking the page.
  const { label, description, backgroundColor, color } = states[status.state] ?? states.active
  const { mutateAsync, isPending } = useCancelTrigger()
  // Success brings no message here; a failure is announced. While the request runs, isPending
  // disables the link and changes its words.
  const cancel = () => mutateAsync().catch(error => showTryLater('취소하지 못했어요', error))
  return (
    <View style={styles.panels}>
      <Panel style={{ backgroundColor }}>
        <Text style={[styles.state, { color }]}>{label}</Text>
        <Text style={[styles.text, { color }]}>{description}</Text>
      </Panel>
      {status.state !== 'released' && <NextCheck status={status} />}
      <HowItWorks status={status} />
      {canRevert(status.state) && (
        <UnderlineButton onPress={() => askIfUser(status.state, cancel)} disabled={isPending} style={styles.cancel}>
          {isPending ? '처리 중…' : '오작동이에요 — 트리거 취소'}
        </UnderlineButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  panels: { gap: pv(12), marginTop: pv(24) },
  row: { flexDirection: 'row', alignItems: 'center', gap: vs(10) },
  wide: { flex: 1 },
  state: { fontSize: 20, lineHeight: 28, fontWeight: 700 },
  heading: { fontSize: 17, lineHeight: 24, fontWeight: 600 },
  due: { fontFamily: fonts.mono, fontSize: 17 },
  text: { fontSize: 15, lineHeight: 22 },
  cancel: { marginTop: pv(16) },
})
