/*
 * Shows a self's name, age and gender, and the switch for unasked letters. Values that belong to
 * the user lead to the profile, while those of the self open one of the page's sheets through the
 * form's openSheet; the gender chips here are display only.
 */
import { type Href, router } from 'expo-router'
import { ChoiceChips } from '@/components/kit/chips/ChoiceChips'
import { Entry, ValueBox } from '@/components/kit/fields/Entry'
import { RiseStack } from '@/components/kit/motion/RiseIn'
import { GENDERS } from '@/domain/account/genders'
import { SelfInitiateToggle } from './SelfInitiateToggle'
import type { SelfForm } from './useSelfForm'

const MY_FACTS: Href = '/settings/profile?tab=info'

/** Who one of the user's selves is. What belongs to the user is changed in their profile. */
export function SelfPageIntro({ form }: { form: SelfForm }) {
  const { user, persona, isPresent, values, openSheet } = form
  // Null means that no birthday is known: the box shows its placeholder and leads to the profile.
  // The test is for null rather than falsiness, so an age of 0 would still read "만 0세". With a
  // known age, pressing opens the sheet that explains why it can't be changed.
  const { age } = persona
  const openProfile = () => router.push(MY_FACTS)
  return (
    <RiseStack>
      <Entry
        key="name"
        title="이름"
        hint={
          isPresent
            ? '내 프로필 이름이에요. 답장이 올 때도 이 이름으로 와요. 프로필에서 바꿀 수 있어요.'
            : '나를 부르는 이름이에요. 만든 뒤에도 바꿀 수 있어요.'
        }
      >
        <ValueBox
          name="이름"
          value={values.label}
          leadsOn={isPresent}
          onPress={isPresent ? openProfile : () => openSheet('name')}
        />
      </Entry>
      <Entry
        key="age"
        title="나이"
        hint={isPresent ? '지금의 나는 항상 현재 나이예요. 생일이 지나면 저절로 올라가요.' : '만들 때 고른 나이예요.'}
      >
        <ValueBox
          name="나이"
          value={age === null ? '' : `만 ${age}세`}
          placeholder="생일을 알려 주세요"
          leadsOn
          onPress={age === null ? openProfile : () => openSheet('age')}
        />
      </Entry>
      <Entry key="gender" title="성별" hint="내 프로필의 성별 그대로예요.">
        <ChoiceChips name="성별" choices={GENDERS} chosen={user?.gender ?? null} />
      </Entry>
      <SelfInitiateToggle key="initiate" />
    </RiseStack>
  )
}
