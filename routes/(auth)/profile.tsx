/*
 * Asks for the name as the second of five sign-up steps. The sheet hands the typed name to
 * `confirm`, which keeps it on the device, sends it to the account and goes on to the birthdate. A
 * refusal of the name holds the user here, while other failures let the sign-up go on. A rehearsal
 * stores the name for itself and sends nothing.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { OnboardFieldButton } from '@/components/kit/fields/OnboardField'
import { useOpensItself } from '@/components/kit/fields/useOpensItself'
import { vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { NAME_PLACEHOLDER, NameSheet } from '@/components/onboarding/NameSheet'
import { OnboardScaffold } from '@/components/onboarding/OnboardScaffold'
import { givenName } from '@/domain/account/onboarded'
import { useUpdateMe } from '@/services/account/accountQueries'
import { isRefusedWith } from '@/services/refusal'
import { useAuthStore } from '@/stores/account/auth'
import { useOnboardingLetterStore } from '@/stores/account/onboardingLetter'
import { useSignupTestStore } from '@/stores/account/signupTest'
import { showFailure } from '@/stores/notices/failure'
import { LONG_TOAST_MS } from '@/stores/notices/toast'

/**
 * Reads the store when called instead of following it, so that after a refusal it gives the name
 * that the account holds at that moment.
 */
const savedName = () => givenName(useAuthStore.getState().user?.name)
const goOn = () => router.navigate('/(auth)/birthdate')

export default function Profile() {
  const rehearsal = useSignupTestStore()
  const [name, setName] = useState(() => (rehearsal.active ? '' : savedName()))
  const [isOpen, setOpen] = useState(false)
  const { mutate: updateMe, isPending } = useUpdateMe()
  useOpensItself(() => setOpen(true))

  const confirm = (typed: string) => {
    setName(typed)
    setOpen(false)
    if (rehearsal.active) {
      // The birthdate page takes the name for its title from here during a rehearsal.
      rehearsal.setName(typed)
      return goOn()
    }
    const { setName: keepName } = useOnboardingLetterStore.getState()
    // Kept before the request goes out: when the connection fails, the name is already there for
    // the later sending.
    keepName(typed)
    const onError = (error: unknown) => {
      // A bad connection holds nobody up: the name is sent once more at the end.
      if (!isRefusedWith(error, 400)) return goOn()
      // Only a refusal with 400 gets here. The refused name is emptied from the store, so that it
      // isn't left for the later sending, and the field goes back to the account's name.
      keepName('')
      setName(savedName())
      showFailure(error, undefined, LONG_TOAST_MS)
    }
    updateMe({ name: typed }, { onSuccess: goOn, onError })
  }
  return (
    <OnboardScaffold
      step={2}
      total={5}
      title={'어떻게\n불러 드릴까요?'}
      subtitle={'편지에 남을 이름이에요\n나중에 바꿀 수 있어요'}
      hideCta
    >
      <OnboardFieldButton
        value={name}
        placeholder={NAME_PLACEHOLDER}
        disabled={isPending}
        onPress={() => setOpen(true)}
      />
      {isPending && <Spinner size={22} style={styles.saving} />}
      <NameSheet visible={isOpen} name={name} onClose={() => setOpen(false)} onConfirm={confirm} />
    </OnboardScaffold>
  )
}

const styles = StyleSheet.create({ saving: { alignSelf: 'center', marginTop: vs(20) } })
