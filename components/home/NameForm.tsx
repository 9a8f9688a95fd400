/*
 * Asks for a name and sends it through the account mutation, whose pending state also locks the
 * button against a second press. A name of nothing but spaces can't be sent.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useUpdateMe } from '../../services/accountQueries'
import { showFailure } from '../../stores/failure'
import { Field } from '../kit/Field'
import { PrimaryButton } from '../kit/PrimaryButton'
import { Screen } from '../kit/Screen'
import { pv } from '../kit/scale'

/** The first thing a new account is asked: what its letters are signed with. */
export function NameForm() {
  const [name, setName] = useState('')
  const { mutate, isPending } = useUpdateMe()
  // Only the sent name is trimmed: the field keeps what was typed, also after a failure, ready for
  // another try.
  const save = () => mutate({ name: name.trim() }, { onError: error => showFailure(error) })
  return (
    <Screen title={'이름을\n알려 주세요'}>
      <View style={styles.form}>
        <Field label="이름" value={name} onChangeText={setName} maxLength={20} autoFocus />
        <PrimaryButton onPress={save} disabled={!name.trim() || isPending} loading={isPending}>
          다음
        </PrimaryButton>
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  form: { gap: pv(20), marginTop: pv(36) },
})
