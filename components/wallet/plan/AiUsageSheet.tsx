/*
 * Draws the bottom sheet that explains how AI writing help fills a gauge and is then charged in
 * 벨루. One AiUsage record supplies every figure: GaugeBox passes it through gaugeOf for the
 * counter, the bar and the note below, while the sheet lists its current and total counts as rows.
 * Nothing is fetched or stored here, so the sheet changes only when its props do. The counter and
 * the bar share a delay and GAUGE_ROLL, which makes them move as one.
 */
import { StyleSheet, View } from 'react-native'
import { NoteBox, NoteRows } from '@/components/kit/fields/NoteRows'
import { fv, pv, vs } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { OdometerText } from '@/components/kit/text/OdometerText'
import { Text } from '@/components/kit/text/Text'
import { fonts, useColors } from '@/components/kit/theme'
import { SheetDetails } from '@/components/wallet/SheetDetails'
import { grouped } from '@/domain/korean/koreanNumbers'
import type { AiUsage, AiUsageKind } from '@/domain/records/wallet/velu'
import { gaugeOf } from '@/domain/wallet/aiGauge'
import { GAUGE_ROLL, Gauge } from './Gauge'

/**
 * Given to both OdometerText and Gauge. If the two delays differed, the number would run ahead of
 * the bar or trail it.
 */
const MOVES_AFTER_MS = 350

/**
 * Without a value only the label is drawn, as for the line that says nothing has gathered yet.
 * Callers pass finished strings such as "0회", so a count of zero still shows; a bare number 0
 * would fail the truth test.
 */
function Row({ label, value, isTotal }: { label: string; value?: string; isTotal?: boolean }) {
  const { soil } = useColors()
  return (
    <View style={styles.row}>
      <Text style={[styles.text, styles.label, { color: soil[700] }]}>{label}</Text>
      {value && <Text style={[styles.text, isTotal && styles.strong, { color: soil[900] }]}>{value}</Text>}
    </View>
  )
}

/**
 * The kind serves as the React key, so it must not occur twice within one list.
 */
const KindRows = ({ rows }: { rows: AiUsageKind[] }) =>
  rows.map(({ kind, label, count }) => <Row key={kind} label={label} value={`${grouped(count)}회`} />)

function GaugeBox({ usage }: { usage: AiUsage }) {
  const { card, soil, stone } = useColors()
  // All four figures come from one call, so the counter, the bar and the note agree. The note
  // turns on roomMl: above zero it names the ml still to gather and the maxMl that will then be
  // charged, otherwise it says that the gauge is full.
  const { shownMl, roomMl, ratio, usedMl } = gaugeOf(usage)
  const max = `${grouped(usage.maxMl)}ml`
  const figure = [styles.figure, { color: soil[900] }]
  const quiet = [styles.text, { color: stone[500] }]
  return (
    <NoteBox>
      <View style={styles.head}>
        <OdometerText value={shownMl} delay={MOVES_AFTER_MS} style={figure} {...GAUGE_ROLL} />
        <Text style={figure}>ml</Text>
        <Text style={[quiet, styles.max]}>{`/ ${max}`}</Text>
        <Text style={[quiet, styles.used]}>{`총 누적 사용량 ${grouped(usedMl)}ml`}</Text>
      </View>
      <Gauge ratio={ratio} track={card} startDelay={MOVES_AFTER_MS} />
      <Text style={[quiet, styles.note]}>
        {roomMl > 0 ? `${grouped(roomMl)}ml 더 쌓이면 벨루에서 ${max}가 차감돼요` : '가득 찼어요'}
      </Text>
    </NoteBox>
  )
}

type Props = { visible: boolean; usage: AiUsage; onClose: () => void }

/** What has filled the gauge of AI help, and how it is paid for. */
export function AiUsageSheet({ visible, usage, onClose }: Props) {
  const { soil } = useColors()
  // The current list may be empty and then gets a placeholder row. The total may be absent, and
  // its whole box is left out until at least one call has been counted.
  const { current, total } = usage
  const call = `${grouped(usage.callMl)}ml`
  const max = `${grouped(usage.maxMl)}ml`
  return (
    <BottomSheet visible={visible} onClose={onClose} dragWholeArea={false}>
      <BottomSheetPrompt>AI 글쓰기 도움 벨루</BottomSheetPrompt>
      <BottomSheetSub>{`AI가 글을 도울 때마다 ${call}씩 쌓여요`}</BottomSheetSub>
      <SheetDetails share={0.55}>
        <GaugeBox usage={usage} />
        <NoteBox title="이번 게이지에 쌓인 것">
          {current.length > 0 ? <KindRows rows={current} /> : <Row label="아직 쌓인 게 없어요" />}
        </NoteBox>
        {total && total.calls > 0 && (
          <NoteBox title="지금까지">
            <Row isTotal label="AI로 도운 글쓰기" value={`${grouped(total.calls)}회`} />
            <Row isTotal label="차감된 벨루" value={`${grouped(total.spentMl)}ml`} />
            <View style={[styles.rule, { backgroundColor: soil[100] }]} />
            <KindRows rows={total.kinds} />
          </NoteBox>
        )}
        <NoteRows
          title="알아두세요"
          rows={[
            `글을 만들거나 고치는 AI를 한 번 쓸 때마다 ${call}가 쓰여요`,
            `${max}가 차면 벨루에서 ${max}가 차감되고 알림이 가요`,
            '차감된 뒤에는 게이지가 0부터 다시 시작해요',
            '맞춤법 확인·이모지 넣기 같은 작은 도움도 한 번으로 세요',
          ]}
        />
      </SheetDetails>
      <BottomSheetButton onPress={onClose}>확인</BottomSheetButton>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  text: { fontSize: fv(14), lineHeight: fv(21) },
  head: { flexDirection: 'row', alignItems: 'center', marginBottom: pv(12) },
  figure: { fontFamily: fonts.display, fontSize: fv(28) },
  max: { marginLeft: vs(6), marginTop: vs(6) },
  used: { flex: 1, marginTop: vs(6), textAlign: 'right' },
  note: { marginTop: pv(12), marginBottom: pv(6), textAlign: 'center' },
  row: { flexDirection: 'row', gap: vs(12), marginBottom: pv(8) },
  label: { flex: 1 },
  strong: { fontWeight: 600 },
  rule: { height: 1, marginTop: pv(2), marginBottom: pv(10) },
})
