/*
 * Asks for one sentence to oneself as the last of five sign-up steps. The sheet opens by itself
 * and again from the field, and confirming it is the only way on from here, as the page hides its
 * button.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { OnboardFieldButton } from '@/components/kit/fields/OnboardField'
import { useOpensItself } from '@/components/kit/fields/useOpensItself'
import { OnboardScaffold } from '@/components/onboarding/OnboardScaffold'
import { SENTENCE_PLACEHOLDER, SentenceSheet } from '@/components/onboarding/SentenceSheet'
import { useOnboardingLetterStore } from '@/stores/account/onboardingLetter'

export default function Invite() {
  const { sentence, setSentence } = useOnboardingLetterStore()
  const [isOpen, setOpen] = useState(false)
  useOpensItself(() => setOpen(true))

  const confirm = (written: string) => {
    // The sentence lives in the store and not in the page, so the field and the sheet show it
    // again on coming back.
    setSentence(written)
    setOpen(false)
    router.navigate('/(auth)/complete')
  }
  return (
    <OnboardScaffold
      step={5}
      total={5}
      title={'지금의 나에게\n하고 싶은 말을\n한 문장만 적어 주세요'}
      subtitle={'벨루가 제목과 이모지를 달아서\n지금의 나에게 편지로 보내 드려요'}
      hideCta
    >
      <OnboardFieldButton value={sentence} placeholder={SENTENCE_PLACEHOLDER} onPress={() => setOpen(true)} />
      <SentenceSheet visible={isOpen} sentence={sentence} onClose={() => setOpen(false)} onConfirm={confirm} />
    </OnboardScaffold>
  )
}
