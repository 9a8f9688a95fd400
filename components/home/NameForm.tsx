import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useUpdateMe } from '../../services/accountQueries'
import { showFailure } from '../../stores/failure'
import { Field } from '../kit/Field'
import { PrimaryButton } from '../kit/PrimaryButton'
import { Screen } from '../kit/Screen'
import { pv } from '../kit/scale'
import { Text } from '../kit/Text'
import { fonts, useColors } from '../kit/theme'

/** The first thing a new account is asked: what its letters are signed with. */
export function NameForm() {
  const colors = useColors()
  const [name, setName] = useState('')
  const { mutate, isPending } = useUpdateMe()
  const save = () => mutate({ name: name.trim() }, { onError: error => showFailure(error) })
  return (
    <Screen>
      <Text role="heading" style={[styles.title, { color: colors.soil[900] }]}>
        이름을{'\n'}알려 주세요
      </Text>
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
  title: { fontFamily: fonts.display, fontSize: 30, lineHeight: 40, letterSpacing: -0.4 },
  form: { gap: pv(20), marginTop: pv(36) },
})
