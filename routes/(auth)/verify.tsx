import { StyleSheet, View } from 'react-native'
import { usePhoneSignIn } from '../../components/auth/usePhoneSignIn'
import { Field } from '../../components/kit/Field'
import { PrimaryButton } from '../../components/kit/PrimaryButton'
import { Screen } from '../../components/kit/Screen'
import { pv } from '../../components/kit/scale'
import { Text } from '../../components/kit/Text'
import { useColors } from '../../components/kit/theme'

export default function VerifyScreen() {
  const colors = useColors()
  const signIn = usePhoneSignIn()
  return (
    <Screen title={'휴대폰 번호를\n확인할게요'}>
      <Text style={[styles.subtitle, { color: colors.stone[500] }]}>
        번호를 입력하면{'\n'}문자로 인증번호를 보내 드려요
      </Text>
      <View style={styles.form}>
        <Field
          label="휴대폰 번호"
          value={signIn.phone}
          onChangeText={signIn.setPhone}
          placeholder="01012345678"
          inputMode="tel"
          autoComplete="tel"
          autoFocus
        />
        {signIn.codeSent && (
          <Field
            label="인증번호"
            value={signIn.code}
            onChangeText={signIn.setCode}
            placeholder="6자리"
            inputMode="numeric"
            autoComplete="one-time-code"
            hint={signIn.devCode && `개발 모드 · 인증번호 ${signIn.devCode} (자동 입력됨)`}
          />
        )}
        <PrimaryButton onPress={signIn.goOn} disabled={!signIn.canGoOn || signIn.busy} loading={signIn.busy}>
          {signIn.codeSent ? '확인' : '인증번호 받기'}
        </PrimaryButton>
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  subtitle: { fontSize: 16, lineHeight: 24, marginTop: pv(12) },
  form: { gap: pv(20), marginTop: pv(36) },
})
