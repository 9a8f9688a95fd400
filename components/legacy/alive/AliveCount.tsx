/*
 * Draws what can stand in the count's place on the alive check: the time until the check is due,
 * the time until midnight, or a note that the letters are on their way. The two counts get their
 * milliseconds from outside and have `splitCountdown` turn them into text, so they keep no clock
 * of their own. Only the first one takes presses; the others let touches through.
 */
import { Animated, StyleSheet, View } from 'react-native'
import { Circle, Path } from 'react-native-svg'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { useIconSpinLoop } from '@/components/kit/motion/spins'
import { Drawing } from '@/components/kit/pictures/icons'
import { Text } from '@/components/kit/text/Text'
import { INK } from '@/domain/legacy/aliveColors'
import { splitCountdown } from '@/domain/time/countdown'
import { KOREA_ZONE } from '@/domain/time/koreaDay'
import { DaysFigure } from './DaysFigure'

/**
 * The circles come after the lines and are filled white, so they cover the line beneath them and
 * look like knobs.
 */
const SlidersIcon = () => (
  <Drawing box={[0, 0, 100, 100]} size={22} color={INK} stroke={8}>
    <Path d="M4 16H96M4 50H96M4 84H96" />
    <Circle cx={31} cy={16} r={11} fill="#fff" />
    <Circle cx={69} cy={50} r={11} fill="#fff" />
    <Circle cx={31} cy={84} r={11} fill="#fff" />
  </Drawing>
)

/**
 * Written in Korean time whatever zone the device is in, so the same moment reads the same abroad.
 */
const deadlineText = (dueAtMs: number) =>
  new Date(dueAtMs).toLocaleString('ko-KR', {
    timeZone: KOREA_ZONE,
    month: 'long',
    day: 'numeric',
    hour: 'numeric',
    minute: '2-digit',
  })

/**
 * With `dueAtMs` null the line about the passed deadline is left out, even when `msLeft` is 0 or
 * less.
 */
type Props = { msLeft: number; dueAtMs: number | null; onPress: () => void }

/** The time until the alive check is due; a press asks for another period. */
export function DeadlineCount({ msLeft, dueAtMs, onPress }: Props) {
  // The turn is applied to the icon's disc alone; the figures stay still and readable.
  const { rotateY } = useIconSpinLoop(2, 800, 3000)
  const { days, hms } = splitCountdown(msLeft)
  // The label tells a screen reader the days and also what a press does, which the visible text
  // doesn't say. In the disc's transform `perspective` stands before `rotateY`, or the turn would
  // look flat.
  return (
    <TapScale
      aria-label={`다음 안부까지 ${days}일, 확인 주기 바꾸기`}
      activeOpacity={0.85}
      onPress={onPress}
      style={styles.block}
    >
      <Animated.View style={[styles.disc, { transform: [{ perspective: 800 }, { rotateY }] }]}>
        <SlidersIcon />
      </Animated.View>
      <Text style={styles.word}>다음 안부까지</Text>
      <DaysFigure days={days} color={INK} />
      <Text style={styles.time}>{hms}</Text>
      {msLeft <= 0 && dueAtMs !== null && <Text style={styles.passed}>{deadlineText(dueAtMs)}에 0이 됐어요</Text>}
    </TapScale>
  )
}

/**
 * Shows hours, minutes and seconds without days, as midnight is less than a day away.
 */
export const TodayCount = ({ msLeft }: { msLeft: number }) => (
  <View role="timer" style={[styles.block, styles.untouchable]}>
    <Text style={styles.word}>자정까지</Text>
    <Text style={styles.time}>{splitCountdown(msLeft).hms}</Text>
  </View>
)

/** Stands in the countdown's place when nothing is left to answer. */
export const ReleasedNote = () => (
  <Text style={[styles.released, styles.untouchable]}>{'봉인이 열렸어요\n편지 발송이 시작됐고\n되돌릴 수 없어요'}</Text>
)

const styles = StyleSheet.create({
  block: { alignItems: 'center' },
  untouchable: { pointerEvents: 'none' },
  disc: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 8,
    backgroundColor: 'rgba(26,29,33,0.06)',
  },
  time: { fontSize: 52, lineHeight: 60, fontVariant: ['tabular-nums'], color: INK },
  word: { fontSize: 32, lineHeight: 44, color: INK },
  passed: { marginTop: 8, fontSize: 14, fontWeight: 600, color: INK },
  released: { fontSize: 28, lineHeight: 40, textAlign: 'center', color: INK },
})
