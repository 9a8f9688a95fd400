import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { emailValid } from '@/components/auth/codeTargets'
import { PrimaryButton } from '@/components/kit/buttons/PrimaryButton'
import { ServiceAvatar } from '@/components/kit/pictures/ServiceAvatar'
import { pv } from '@/components/kit/scale'
import { BlurTitleHeader, useBlurHeaderH } from '@/components/kit/screens/BlurHeader'
import { NavBack } from '@/components/kit/screens/NavBack'
import { backOr } from '@/components/kit/screens/startAt'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import { ButtonBar } from '@/components/settings/ButtonBar'
import { ReplyAddress } from '@/components/settings/support/ReplyAddress'
import { SupportTexts } from '@/components/settings/support/SupportTexts'
import { useCreateContactMessage } from '@/services/support/contactMessageQueries'
import { useAuthStore } from '@/stores/account/auth'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

const SUPPORT_KIND_TEXTS = {
  inquiry: { headline: '궁금한 게 있거나 불편했다면\n편하게 들려주세요', prompt: '문의하실 내용을\n편하게 적어주세요' },
  feedback: {
    headline: '더 좋아졌으면 하는 점을\n편하게 남겨 주세요',
    prompt: '서비스가 더 좋아질 수 있도록\n의견을 들려주세요',
  },
}

function nextStep(email: string, title: string, body: string) {
  if (!emailValid(email.trim())) return '이메일 입력하기'
  if (!title.trim()) return '제목 입력하기'
  return body.trim() ? null : '본문 입력하기'
}

const leave = () => backOr('/(tabs)/settings')

export default function SupportCompose() {
  const { soil } = useColors()
  const kind = useLocalSearchParams<{ kind?: string }>().kind === 'feedback' ? 'feedback' : 'inquiry'
  const { headline, prompt } = SUPPORT_KIND_TEXTS[kind]
  const [headerHeight, setHeaderHeight] = useBlurHeaderH()
  const [email, setEmail] = useState(useAuthStore.getState().user?.email ?? '')
  const [title, setTitle] = useState('')
  const [body, setBody] = useState('')
  const { mutateAsync, isPending } = useCreateContactMessage()
  const missing = nextStep(email, title, body)

  const send = () => {
    if (isPending) return
    // The outcome is told also to someone who has left meanwhile; only who is still here is led back.
    mutateAsync({ kind, title, body, email }, { onSuccess: leave }).then(
      ({ confirmation }) =>
        showToast(
          confirmation ? '보내졌어요\n이메일로도 접수 안내를 보내 드렸어요' : '보내졌어요',
          'success',
          LONG_TOAST_MS,
        ),
      () => showToast('전송에 실패했어요\n다시 시도해 주세요.', 'error', LONG_TOAST_MS),
    )
  }
  return (
    <>
      <BlurTitleHeader onHeight={setHeaderHeight}>
        <View style={styles.head}>
          <NavBack label="받은 편지함" onPress={leave} />
          <View style={styles.headRow}>
            <Text role="heading" style={[styles.headline, { color: soil[900] }]}>
              {headline}
            </Text>
            <ServiceAvatar size={50} backgroundColor="transparent" />
          </View>
        </View>
      </BlurTitleHeader>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingTop: headerHeight, paddingHorizontal: spacing.xl }}
      >
        <ReplyAddress email={email} onChange={setEmail} />
        <SupportTexts title={title} body={body} bodyPrompt={prompt} onTitle={setTitle} onBody={setBody} />
        <CopyrightFooter />
      </ScrollView>
      <ButtonBar>
        <PrimaryButton disabled={!!missing} loading={isPending} onPress={send}>
          {missing ?? '벨루로 보내기'}
        </PrimaryButton>
      </ButtonBar>
    </>
  )
}

const styles = StyleSheet.create({
  head: { gap: pv(16), paddingTop: pv(8), paddingBottom: pv(20), paddingHorizontal: spacing.xl },
  headRow: { flexDirection: 'row', alignItems: 'center' },
  headline: { flex: 1, fontSize: 20, lineHeight: 28, fontWeight: 600 },
})
