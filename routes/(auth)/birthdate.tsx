/*
 * Asks for the date of birth and the gender as the third of five sign-up steps, and leads on to
 * the colour step once both are given and the age is high enough. The mutation checks and saves
 * them and answers true or false, and the button's `onSuccess` navigates only on true. In a
 * rehearsal `user` is null: nothing is filled in from the account and nothing is saved to it.
 */
import { useMutation } from '@tanstack/react-query'
import { router } from 'expo-router'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useOpensItself } from '@/components/kit/fields/useOpensItself'
import { DateField } from '@/components/kit/pickers/DateField'
import { vs } from '@/components/kit/scale'
import { GenderChoice } from '@/components/onboarding/GenderChoice'
import { OnboardScaffold } from '@/components/onboarding/OnboardScaffold'
import { blockUnderAge } from '@/components/onboarding/underAge'
import { timeNow, useToday } from '@/device/system/clock'
import { givenName } from '@/domain/account/onboarded'
import { nim } from '@/domain/people/names'
import { birthday, isUnderMinAge } from '@/domain/time/age'
import { toISODate } from '@/domain/time/isoDate'
import { saveBirthdateWithRetry } from '@/services/account/pendingProfile'
import { useAuthStore } from '@/stores/account/auth'
import { useOnboardingLetterStore } from '@/stores/account/onboardingLetter'
import { useSignupTestStore } from '@/stores/account/signupTest'

/**
 * Months count from 0, so this is 1 January 1920, the earliest day that the picker is given.
 */
const FIRST_DAY = new Date(1920, 0, 1)

/**
 * Null means that nothing is missing, and it is what enables the button. Otherwise the sentence
 * becomes the button's label: with a date but no gender, it asks for the gender alone.
 */
const missingChoice = (hasDate: boolean, hasGender: boolean) => {
  if (!hasDate && !hasGender) return '생년월일과 성별을 선택해 주세요'
  if (!hasDate) return '생년월일을 선택해 주세요'
  return hasGender ? null : '성별을 선택해 주세요'
}

export default function Birthdate() {
  const rehearsal = useSignupTestStore()
  const user = useAuthStore(store => (rehearsal.active ? null : store.user))
  // The account is read on mounting only, so a later change of `user` doesn't overwrite what is
  // being chosen.
  const [date, setDate] = useState(() => birthday(user?.birthdate))
  const [gender, setGender] = useState(user?.gender ?? null)
  const field = useRef<{ open: () => void }>(null)
  useOpensItself(() => field.current?.open())

  const name = rehearsal.active ? rehearsal.name.trim() : givenName(user?.name)
  const promise = '어울리는 목소리를\n찾아 드릴게요'
  const missing = missingChoice(date !== null, gender !== null)

  const { mutate: goOn, isPending } = useMutation({
    mutationFn: async () => {
      if (!date || !gender) return false
      // Comes before the save, so a birthdate under the limit isn't sent from here. The false that
      // follows keeps the page from moving on.
      if (isUnderMinAge(date, timeNow())) {
        await blockUnderAge(date)
        return false
      }
      if (user) {
        await saveBirthdateWithRetry({ birthdate: toISODate(date), gender })
        // Also unsaved it counts as given: a bad connection keeps nobody out.
        useOnboardingLetterStore.getState().setBirthdateGivenBy(user.id)
      }
      // A rehearsal gets here as well, past the same age check but without a save.
      return true
    },
  })
  return (
    <OnboardScaffold
      step={3}
      total={5}
      title={name ? `${nim(name)}에게\n${promise}` : promise}
      subtitle={'낭독 영상에서 나이와 성별에 맞는\n목소리를 골라 드려요\n나중에 진짜 목소리도 등록할 수 있어요'}
      ctaLabel={missing ?? '다음'}
      onNext={() => goOn(undefined, { onSuccess: mayGoOn => mayGoOn && router.navigate('/(auth)/velu-color') })}
      ctaDisabled={missing !== null}
      ctaLoading={isPending}
    >
      <View style={styles.choices}>
        <DateField
          ref={field}
          name="생년월일"
          value={date}
          onChange={setDate}
          placeholder="생년월일을 선택해 주세요"
          minimumDate={FIRST_DAY}
          maximumDate={useToday()}
          yearRollBack={30}
        />
        <GenderChoice value={gender} onChange={setGender} />
      </View>
    </OnboardScaffold>
  )
}

const styles = StyleSheet.create({ choices: { gap: vs(12) } })
