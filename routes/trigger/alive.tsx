import { useLocalSearchParams } from 'expo-router'
import { useEffect, useState } from 'react'
import { LiquidScreen } from '@/components/kit/liquid/LiquidScreen'
import { useNow } from '@/components/kit/motion/useNow'
import { AliveButton } from '@/components/legacy/alive/AliveButton'
import { AliveColumn } from '@/components/legacy/alive/AliveColumn'
import { DeadlineCount, ReleasedNote, TodayCount } from '@/components/legacy/alive/AliveCount'
import { AlivePeriodSheet } from '@/components/legacy/alive/AlivePeriodSheet'
import { AliveSteps, checkSteps, GREETING_STEPS } from '@/components/legacy/alive/AliveSteps'
import { askIfUser } from '@/components/legacy/alive/askIfUser'
import { useAliveAnswer } from '@/components/legacy/alive/useAliveAnswer'
import { aliveTimes, isAnsweredToday } from '@/domain/legacy/aliveCheck'
import { aliveVeluColor, dayVeluColor } from '@/domain/legacy/aliveColors'
import { DAY_MS } from '@/domain/time/calendarDay'
import { msLeftToday } from '@/domain/time/countdown'
import { useTriggerStatus } from '@/services/legacy/triggerQueries'
import { useAliveReal, useAuthStore } from '@/stores/account/auth'

const ASKED_SHEET_MS = 800

/** Where the user says that they are well: against a deadline once they have guardians, else as a daily greeting. */
export default function AliveCheckScreen() {
  const { go } = useLocalSearchParams<{ go?: string }>()
  const { data: status, isFetchedAfterMount } = useTriggerStatus({ fresh: true })
  const user = useAuthStore(store => store.user)
  const isReal = useAliveReal()
  const now = useNow()
  const { answer, isSending, cheer, targetPct, balance } = useAliveAnswer()
  const [isFilled, setFilled] = useState(false)
  const [isChoosing, setChoosing] = useState(false)

  const state = status?.state ?? user?.triggerStatus
  const isReleased = state === 'released'
  const asksForPeriod = go === 'period' && isReal && !isReleased
  useEffect(() => {
    if (!asksForPeriod) return
    const timer = setTimeout(() => setChoosing(true), ASKED_SHEET_MS)
    return () => clearTimeout(timer)
  }, [asksForPeriod])

  const { periodDays, waitDays, graceHours, dueAtMs } = aliveTimes(status, user)
  const waitMs = waitDays * DAY_MS
  // The server's clock may be ahead of the device's. An answer begins a period as the user has chosen it.
  const msLeft = isSending || dueAtMs === null ? periodDays * DAY_MS : Math.min(waitMs, dueAtMs - now)
  const color = isReal ? aliveVeluColor(msLeft) : dayVeluColor(msLeftToday(now))

  const count = () => {
    if (isReleased) return <ReleasedNote />
    if (!isReal) return <TodayCount msLeft={msLeftToday(now)} />
    return status && <DeadlineCount msLeft={msLeft} dueAtMs={dueAtMs} onPress={() => setChoosing(true)} />
  }
  const button = () => {
    // A fetch that has failed counts too: the user must be able to answer all the same.
    if (!cheer && (!isFilled || !isFetchedAfterMount || isReleased)) return null
    const isAnswered = !!status && msLeft > 0 && isAnsweredToday(status, now)
    return <AliveButton cheer={cheer} isAnswered={isAnswered} onAnswer={() => askIfUser(state, answer)} />
  }
  return (
    <LiquidScreen liquid={{ color, targetPct, onFilled: () => setFilled(true) }} {...balance}>
      <AliveColumn
        count={count()}
        button={button()}
        steps={<AliveSteps steps={isReal ? checkSteps(waitDays, graceHours) : GREETING_STEPS} liquidColor={color} />}
      />
      <AlivePeriodSheet visible={isChoosing} currentDays={periodDays} onClose={() => setChoosing(false)} />
    </LiquidScreen>
  )
}
