/*
 * Shows two chips: whether today's hello is done, and how long is left. The time from `useNow`
 * drives both, and the account's mode picks the countdown: to the due time of the next hello, or
 * to midnight. The first chip is left out until the status has loaded.
 */
import { StyleSheet, View } from 'react-native'
import { useNow } from '@/components/kit/motion/useNow'
import { vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { lightColors, radius } from '@/components/kit/theme'
import { ALIVE_HELLO } from '@/domain/games/chargeContents'
import { aliveTimes, canRevert, isAliveHelloDone } from '@/domain/legacy/aliveCheck'
import type { TriggerStatus } from '@/domain/records/legacy/trigger'
import { HOUR_MS } from '@/domain/time/calendarDay'
import { msLeftToday, splitCountdown } from '@/domain/time/countdown'
import { useTriggerStatus } from '@/services/legacy/triggerQueries'
import { useAliveReal, useAuthStore } from '@/stores/account/auth'

/** Says until what: to the gravely ill, a bare "59일 남음" would speak of their own time. */
function untilNextHello(status: TriggerStatus | undefined, dueAtMs: number | null, now: number) {
  // Null makes the second chip say "매일" in place of a time.
  if (dueAtMs === null || status?.state === 'released') return null
  const msLeft = dueAtMs - now
  // Once the time is up, or while the state can still be reverted, a countdown would mean nothing,
  // so the chip says that the hello is awaited.
  if (msLeft <= 0 || (status && canRevert(status.state))) return '안부를 기다리고 있어요'
  const { days } = splitCountdown(msLeft)
  // Hours are rounded up: 90 minutes give 2시간, and the last minute still gives 1시간, never 0.
  return `다음 안부까지 ${days > 0 ? `${days}일` : `${Math.ceil(msLeft / HOUR_MS)}시간`}`
}

/** Whether today's hello has been left, and the time left: until guardians are asked, or without any until midnight. */
export function AliveChips() {
  const now = useNow()
  const { data: status } = useTriggerStatus({ fresh: true })
  const user = useAuthStore(store => store.user)
  const countdown = useAliveReal()
    ? untilNextHello(status, aliveTimes(status, user).dueAtMs, now)
    : `자정까지 ${splitCountdown(msLeftToday(now)).hms}`
  const { done, pending } = ALIVE_HELLO.statusLabels
  return (
    <View style={styles.chips}>
      {status && <Text style={[styles.chip, styles.status]}>{isAliveHelloDone(status, now) ? done : pending}</Text>}
      <Text style={[styles.chip, countdown ? styles.running : styles.daily]}>{countdown ?? '매일'}</Text>
    </View>
  )
}

/**
 * The automatic top margin pushes the chips to the bottom of the card. Their colours are the light
 * theme's in either theme.
 */
const styles = StyleSheet.create({
  chips: { flexDirection: 'row', gap: 6, marginTop: 'auto' },
  chip: {
    paddingHorizontal: vs(14),
    paddingVertical: vs(8),
    borderRadius: radius.full,
    borderWidth: 1,
    borderColor: lightColors.hairline,
    backgroundColor: lightColors.card,
    color: lightColors.soil[900],
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
  },
  status: { fontSize: 14, fontWeight: 700 },
  running: { fontSize: 14, fontWeight: 500 },
  daily: { fontSize: 16 },
})
