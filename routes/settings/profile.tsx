import { useLocalSearchParams } from 'expo-router'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { Field } from '@/components/kit/fields/Field'
import { DateField } from '@/components/kit/pickers/DateField'
import { pv, vs } from '@/components/kit/scale'
import { Screen } from '@/components/kit/screens/Screen'
import { Text } from '@/components/kit/text/Text'
import { useColors } from '@/components/kit/theme'
import { GenderChoice } from '@/components/onboarding/GenderChoice'
import { birthday } from '@/domain/time/age'
import { toISODate } from '@/domain/time/isoDate'
import { useUpdateMe } from '@/services/account/accountQueries'
import { useAuthStore } from '@/stores/account/auth'
import { showFailure } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

const PICKER_DELAY_MS = 500

export default function ProfileScreen() {
  const { go } = useLocalSearchParams<{ go?: string }>()
  const { soil } = useColors()
  const user = useAuthStore(store => store.user)
  const [name, setName] = useState(user?.name ?? '')
  const [born, setBorn] = useState(() => birthday(user?.birthdate))
  const [gender, setGender] = useState(user?.gender ?? null)
  const picker = useRef<{ open: () => void }>(null)
  const { mutate, isPending } = useUpdateMe()

  useEffect(() => {
    if (go !== 'birthdate') return
    const timer = setTimeout(() => picker.current?.open(), PICKER_DELAY_MS)
    return () => clearTimeout(timer)
  }, [go])

  const save = () =>
    mutate(
      { name: name.trim(), birthdate: born && toISODate(born), gender },
      { onSuccess: () => showToast('저장했어요'), onError: error => showFailure(error) },
    )
  return (
    <Screen title="내 정보" back="나">
      <View style={styles.form}>
        <Field label="이름" value={name} onChangeText={setName} maxLength={20} />
        <View style={styles.field}>
          <Text style={[styles.label, { color: soil[600] }]}>생년월일</Text>
          <DateField
            ref={picker}
            value={born}
            onChange={setBorn}
            minimumDate={new Date(1920, 0, 1)}
            maximumDate={new Date()}
            yearRollBack={30}
          />
        </View>
        <View style={styles.field}>
          <Text style={[styles.label, { color: soil[600] }]}>성별</Text>
          <GenderChoice value={gender} onChange={setGender} />
        </View>
        <PrimaryButton onPress={save} disabled={!name.trim()} loading={isPending}>
          저장하기
        </PrimaryButton>
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  form: { gap: pv(28), marginTop: pv(28) },
  field: { gap: vs(8) },
  label: { fontSize: 14, fontWeight: 500 },
})
