/*
 * Sums up the death signals in one pressable banner: a count out of the total, a row of numbered
 * discs, a sentence, and what the trigger's state means for the letters. The count comes from the
 * signals alone and the lowest text from the state alone, so the caller has to pass two values
 * that belong together. While the state is active, that text is a sentence measured and scaled to
 * one line; the other states take theirs from a table.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { ModeChip } from '@/components/kit/chips/ModeChip'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { Panel } from '@/components/legacy/room/Panel'
import { INK } from '@/domain/legacy/aliveColors'
import type { TriggerState } from '@/domain/records/account/user'
import { showToast } from '@/stores/notices/toast'
import { NumberDisc } from './NumberDisc'
import type { Signal } from './signals'

/**
 * Has no entry for active, which SignalBanner handles before it looks here.
 */
const STATE_TEXTS = {
  verifying: '응답이 없어 확인 중이에요. 지금 응답하면 원래대로 돌아가요',
  confirmed: '사망이 확인됐어요. 유예 시간이 지나면 편지 발송이 시작돼요',
  released: '봉인이 열렸어요. 편지 발송이 시작됐고 되돌릴 수 없어요',
}

const explain = () => showToast('신호가 둘 이상 모여야 편지가 열려요\n아래 세 카드가 그 신호예요', 'info')

/** Stays on one line, however large the user's text: where it is too long, it shrinks. */
function LockedUntilThen() {
  const { stone } = useColors()
  // Both widths start at 0 and are filled in by layout, so the first render is not scaled.
  const [room, setRoom] = useState(0)
  // Right edge of the last piece, within the sentence. Layout values leave transforms out, so the
  // scaling does not feed back into this number. With a room of 280 and an end of 350, the scale
  // is 0.8.
  const [end, setEnd] = useState(0)
  const note = [styles.note, { color: stone[500] }]
  return (
    <View style={styles.room} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      <View style={[styles.sentence, end > room && { transform: [{ scale: room / end }] }]}>
        <Text style={note}>신호가 둘 모이기 전엔</Text>
        <ModeChip label="떠난 후" />
        <View onLayout={({ nativeEvent: { layout } }) => setEnd(layout.x + layout.width)}>
          <Text style={note}>편지는 잠겨 있어요</Text>
        </View>
      </View>
    </View>
  )
}

/** How many of the signals have been detected, and what follows from that. */
export function SignalBanner({ signals, state }: { signals: Signal[]; state: TriggerState }) {
  const { amber, hairline, soil, stone } = useColors()
  // The meter is a count: with 2 of 3 detected, discs 1 and 2 are filled, whichever signals those
  // were.
  const detected = signals.filter(({ tone }) => tone === 'alert').length
  return (
    <PressCard onPress={explain}>
      <Panel>
        <View style={styles.top}>
          <Text style={[styles.count, { color: soil[900] }]}>
            {detected}
            <Text style={[styles.total, { color: stone[500] }]}> / {signals.length}</Text>
          </Text>
          <View aria-hidden style={styles.meter}>
            {signals.map(({ key }, place) => (
              <NumberDisc
                key={key}
                number={place + 1}
                size={vs(32)}
                color={place < detected ? INK : soil[700]}
                backgroundColor={place < detected ? amber[500] : soil[75]}
              />
            ))}
          </View>
        </View>
        <Text style={[styles.line, { color: soil[900] }]}>
          {detected ? `신호 ${detected}개가 감지됐어요` : '감지된 신호가 없어요'}
        </Text>
        <View style={[styles.state, { borderColor: hairline }]}>
          {state === 'active' ? (
            <LockedUntilThen />
          ) : (
            <Text style={[styles.note, { color: stone[500] }]}>{STATE_TEXTS[state]}</Text>
          )}
        </View>
      </Panel>
    </PressCard>
  )
}

/**
 * The note must not shrink, and the sentence must scale from its left edge: shrinking text would
 * wrap instead of running past the room, and another origin would shift the line inwards.
 */
const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  count: { fontSize: 40, lineHeight: 48, fontWeight: 700 },
  total: { fontSize: 20, fontWeight: 600 },
  meter: { flexDirection: 'row', gap: vs(6) },
  line: { fontSize: 20, lineHeight: 28, fontWeight: 600 },
  state: { paddingTop: pv(14), borderTopWidth: 1 },
  room: { alignItems: 'flex-start' },
  sentence: { flexDirection: 'row', alignItems: 'center', gap: vs(5), transformOrigin: 'left' },
  note: { flexShrink: 0, fontSize: 14, lineHeight: 21, fontWeight: 500 },
})
