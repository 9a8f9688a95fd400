/*
 * Edits two times in local state and sends them to the server together. The saved values come from
 * the user in the auth store, and the draft is compared with them on each render to see whether
 * there is anything to save. The text button in the bar and the large one in the footer share the
 * same save function and disabled flag.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { TapScale } from '@/components/kit/buttons/PressCard'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { pv, STABLE_BOTTOM_INSET, vs } from '@/components/kit/scale'
import { NavBack } from '@/components/kit/screens/NavBack'
import { backOr } from '@/components/kit/screens/startAt'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import { StillHereCard } from '@/components/legacy/alive/StillHereCard'
import { AliveTimeChoices } from '@/components/legacy/confirm/AliveTimeChoices'
import { aliveTimes } from '@/domain/legacy/aliveCheck'
import { useSetAliveTimes } from '@/services/account/accountQueries'
import { useAuthStore } from '@/stores/account/auth'
import { failureText } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/** For how long the user may be silent, and how long is waited after that before the guardians are asked. */
export default function AliveCheckSetting() {
  const { soil, stone } = useColors()
  const user = useAuthStore(store => store.user)
  // No trigger status is handed in, so the user's record is the only source given for the times.
  const { periodDays, graceHours } = aliveTimes(undefined, user)
  // The saved times seed the draft on the first render only, so a later change of the user doesn't
  // overwrite a choice in progress. The period is renamed here to the key under which it is sent.
  const [times, setTimes] = useState({ aliveCheckDays: periodDays, graceHours })
  // Callbacks given to the mutation call are skipped once the component has unmounted, while the
  // promise settles regardless. That is why save navigates in onSuccess but shows its alerts in
  // then.
  const { mutateAsync, isPending } = useSetAliveTimes()
  // With 30 days saved, choosing 60 enables saving and returning to 30 disables it again, provided
  // the hours are unchanged. A pending request blocks a second one.
  const disabled = isPending || (times.aliveCheckDays === periodDays && times.graceHours === graceHours)
  // Whoever has left meanwhile is told the outcome, but not sent back once more.
  const save = () =>
    mutateAsync(times, { onSuccess: () => backOr('/(tabs)/settings') }).then(
      () => sheetAlert('저장됨', '생존 확인 주기가 저장됐어요.'),
      error => sheetAlert('실패', failureText(error, '저장에 실패했어요.')),
    )
  return (
    <View style={styles.page}>
      <View style={styles.bar}>
        <NavBack label="설정" />
        <Text role="heading" style={[styles.title, { color: soil[900] }]}>
          생존 확인 주기
        </Text>
        <TapScale onPress={save} disabled={disabled} hitSlop={12} style={[styles.save, disabled && styles.disabled]}>
          <Text style={[styles.title, { color: soil[900] }]}>저장</Text>
        </TapScale>
      </View>
      <ScrollView contentContainerStyle={styles.body}>
        <StillHereCard style={styles.stillHere} />
        <Text style={[styles.lead, { color: stone[500] }]}>
          얼마나 자주 생존을 확인할까요? 이 주기 동안 응답이 없으면 유예 절차가 시작돼요.
        </Text>
        <AliveTimeChoices times={times} onChange={setTimes} />
      </ScrollView>
      <View style={styles.footer}>
        <PrimaryButton onPress={save} disabled={disabled} loading={isPending}>
          저장하기
        </PrimaryButton>
      </View>
    </View>
  )
}

/**
 * The title style also serves the save label in the bar, so a change to it shows in both places.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: pv(8),
    paddingHorizontal: spacing.xl,
  },
  title: { fontSize: 18, fontWeight: 600 },
  save: { minWidth: vs(44), alignItems: 'flex-end' },
  disabled: { opacity: 0.4 },
  body: { padding: spacing.xl },
  stillHere: { marginBottom: pv(24) },
  lead: { fontSize: 15, lineHeight: 23 },
  footer: { paddingTop: pv(12), paddingBottom: STABLE_BOTTOM_INSET + 24, paddingHorizontal: spacing.xl },
})
