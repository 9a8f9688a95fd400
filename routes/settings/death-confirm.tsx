/*
 * Shows the signals that count towards a confirmation, as a banner, cards, a sheet of explanations
 * and a log of events. The trigger status is fetched first; once that has settled, its values are
 * combined with the user's record from the auth store. A button to respond appears whenever the
 * state can still be reverted.
 */
import { router } from 'expo-router'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { GuardianNudgeBanner } from '@/components/kit/notices/GuardianNudgeBanner'
import { HeaderScreen } from '@/components/kit/screens/HeaderScreen'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { Spinner } from '@/components/kit/states/Spinner'
import { SignalBanner } from '@/components/legacy/confirm/SignalBanner'
import { SignalCards } from '@/components/legacy/confirm/SignalCards'
import { SignalSheet, type SignalTopic } from '@/components/legacy/confirm/SignalSheet'
import { signalsOf } from '@/components/legacy/confirm/signals'
import { TriggerLog } from '@/components/legacy/confirm/TriggerLog'
import { AliveCountdownChip } from '@/components/legacy/room/AliveCountdownChip'
import { aliveTimes, canRevert } from '@/domain/legacy/aliveCheck'
import type { TriggerStatus } from '@/domain/records/legacy/trigger'
import { useFreshUser } from '@/services/account/accountQueries'
import { useTriggerStatus } from '@/services/legacy/triggerQueries'
import { useAuthStore } from '@/stores/account/auth'

/**
 * The upper limit for the guardian banner's start: it begins when the cards' intro completes or
 * after 5000 ms, whichever comes first.
 */
const NUDGE_AT_THE_LATEST_MS = 5000

const toAliveCheck = () => router.push('/trigger/alive')

/** Without a status, what the user's own record knows is shown. */
function Signals({ status }: { status?: TriggerStatus }) {
  const user = useAuthStore(store => store.user)
  // Closing changes only the visibility, so the sheet keeps its topic and doesn't switch content
  // while it goes away.
  const [sheet, setSheet] = useState<{ topic: SignalTopic; visible: boolean }>({ topic: 'guardian', visible: false })
  const [mayNudge, setMayNudge] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setMayNudge(true), NUDGE_AT_THE_LATEST_MS)
    return () => clearTimeout(timer)
  }, [])

  // The fetched status wins over the one in the user's record, and without either the state counts
  // as active.
  const state = status?.state ?? user?.triggerStatus ?? 'active'
  const load = useFreshUser(state) // who has approved changes with it

  // Built before the check for a user, so that responding is possible even while the user's record
  // is missing.
  const revert = canRevert(state) && (
    <PrimaryButton bounce onPress={toAliveCheck}>
      지금 응답해서 되돌리기
    </PrimaryButton>
  )
  if (!user) {
    return (
      <>
        {revert}
        <Awaiting queries={[load]} failure={'안부를\n다시\n확인해볼게요'} size={42} />
      </>
    )
  }
  const { guardians = [] } = user
  const { periodDays, waitDays, baseMs } = aliveTimes(status, user)
  // The spread comes first so that the values worked out here override fields of the same name in
  // the status. Spreading an undefined status adds nothing.
  const signals = signalsOf({ ...status, state, guardians, periodDays, waitDays })
  const explain = (topic: SignalTopic) => setSheet({ topic, visible: true })
  // The event count is turned into a boolean because React Native can't render a bare 0 outside a
  // text. The countdown is likewise left out when there is no base time.
  return (
    <>
      <View>
        {guardians.length === 0 && state === 'active' && (
          <GuardianNudgeBanner startWhen={mayNudge} onPress={() => explain('guardian')} />
        )}
        <SignalBanner signals={signals} state={state} />
      </View>
      {revert}
      <SignalCards
        signals={signals}
        countdown={baseMs !== null && <AliveCountdownChip baseMs={baseMs} totalDays={waitDays} />}
        onPress={key => (key === 'alive' ? toAliveCheck() : explain(key))}
        onIntroComplete={() => setMayNudge(true)}
      />
      {!!status?.events?.length && <TriggerLog events={status.events} />}
      <SignalSheet {...sheet} status={status} onClose={() => setSheet({ ...sheet, visible: false })} />
    </>
  )
}

/** How the user would come to be taken for dead, and how far that has gone. */
export default function DeathConfirmScreen() {
  // Pending ends on failure too, and the signals are then shown with an undefined status.
  const { data: status, isPending } = useTriggerStatus({ fresh: true })
  return (
    <HeaderScreen title="안부 확인">
      {isPending ? <Spinner size={42} style={styles.waiting} /> : <Signals status={status} />}
    </HeaderScreen>
  )
}

const styles = StyleSheet.create({ waiting: { margin: 'auto' } })
