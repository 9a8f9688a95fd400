import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { formatFullDateTime } from '@/domain/time/dateTexts'
import { useAliveCheck, useTriggerStatus } from '@/services/legacy/triggerQueries'
import { showFailure } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

export default function AliveCheckScreen() {
  const { stone } = useColors()
  const { data: status, isError, refetch } = useTriggerStatus({ fresh: true })
  const { mutate, isPending } = useAliveCheck()
  const lastSign = status?.lastAliveAt ?? status?.aliveBaseAt
  const tell = () =>
    mutate(undefined, { onSuccess: () => showToast('안부를 남겼어요'), onError: error => showFailure(error) })
  return (
    <Screen title={'잘 지내고\n있나요?'} back="나">
      {status ? (
        <View style={styles.content}>
          <Text style={[styles.hint, { color: stone[500] }]}>
            {`${status.aliveCheckDays ?? 60}일마다 안부를 여쭤요`}
            {lastSign && `\n마지막 안부는 ${formatFullDateTime(lastSign)}이에요`}
          </Text>
          <PrimaryButton onPress={tell} loading={isPending}>
            잘 지내고 있어요
          </PrimaryButton>
        </View>
      ) : (
        <View style={styles.waiting}>
          {isError ? <ErrorState message={'안부를\n살피지\n못했어요'} onAction={refetch} /> : <Spinner size={42} />}
        </View>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { gap: pv(36), marginTop: pv(20) },
  hint: { fontSize: 16, lineHeight: 26 },
  waiting: { minHeight: vs(440), alignItems: 'center', justifyContent: 'center' },
})
