import { Screen } from '@/components/kit/screens/Screen'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { StatusPanels } from '@/components/legacy/confirm/StatusPanels'
import { useTriggerStatus } from '@/services/legacy/triggerQueries'

export default function TriggerStatusScreen() {
  const trigger = useTriggerStatus({ fresh: true })
  return (
    <Screen title="사망 트리거" back="설정">
      {trigger.data ? (
        <StatusPanels status={trigger.data} />
      ) : (
        <Awaiting queries={[trigger]} failure={'안부를\n다시\n확인해볼게요'} size={42} />
      )}
    </Screen>
  )
}
