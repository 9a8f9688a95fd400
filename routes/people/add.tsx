import { router, useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Field } from '../../components/kit/Field'
import { PrimaryButton } from '../../components/kit/PrimaryButton'
import { Screen } from '../../components/kit/Screen'
import { Spinner } from '../../components/kit/Spinner'
import { pv } from '../../components/kit/scale'
import type { Recipient } from '../../domain/records/recipient'
import { useAddRecipient, useRecipients, useUpdateRecipient } from '../../services/recipientQueries'
import { showFailure } from '../../stores/failure'
import { showToast } from '../../stores/toast'

function PersonForm({ person }: { person?: Recipient }) {
  const [name, setName] = useState(person?.name ?? '')
  const [relation, setRelation] = useState(person?.relation ?? '')
  const [phone, setPhone] = useState(person?.phone ?? '')
  const add = useAddRecipient()
  const update = useUpdateRecipient()
  const save = () => {
    const data = { name: name.trim(), relation: relation.trim(), phone: phone.replace(/\D/g, '') || null }
    const then = {
      onSuccess: () => {
        showToast(person ? '저장했어요' : '인연으로 추가했어요')
        router.back()
      },
      onError: (error: Error) => showFailure(error),
    }
    if (person) update.mutate({ id: person.id, data }, then)
    else add.mutate(data, then)
  }
  return (
    <View style={styles.form}>
      <Field label="이름" value={name} onChangeText={setName} placeholder="이름 또는 호칭" />
      <Field label="관계" value={relation} onChangeText={setRelation} placeholder="친구" />
      <Field label="휴대폰번호" value={phone} onChangeText={setPhone} placeholder="01012345678" inputMode="tel" />
      <PrimaryButton onPress={save} disabled={!name.trim()} loading={add.isPending || update.isPending}>
        {person ? '저장하기' : '추가하기'}
      </PrimaryButton>
    </View>
  )
}

export default function PersonScreen() {
  const { id } = useLocalSearchParams<{ id?: string }>()
  const person = useRecipients().data?.find(listed => listed.id === id)
  const isWaiting = !!id && !person
  return (
    <Screen title={person ? person.name : '소중한 사람'} back="인연">
      {isWaiting ? <Spinner size={42} style={styles.centre} /> : <PersonForm person={person} />}
    </Screen>
  )
}

const styles = StyleSheet.create({
  form: { gap: pv(24), marginTop: pv(28) },
  centre: { alignSelf: 'center', marginTop: pv(120) },
})
