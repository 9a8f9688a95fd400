/*
 * Lays out the entries of a person's record and turns each choice into a change of the form.
 * Names, numbers and addresses are not typed here: their boxes call openField, and the sheets of
 * the page do the rest. Chips and the date field call change directly, often through a helper that
 * works out which other values must follow. Pets and people share the stack but get different
 * entries, while titles and hints follow from the stored person and the current values.
 */
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { ChoiceChips } from '@/components/kit/chips/ChoiceChips'
import { Entry, ValueBox } from '@/components/kit/fields/Entry'
import { useLoop } from '@/components/kit/motion/loop'
import { RiseStack } from '@/components/kit/motion/RiseIn'
import { DateField } from '@/components/kit/pickers/DateField'
import { SparkleIcon } from '@/components/kit/pictures/icons'
import { pv, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { SPARKLE_COLOR, useColors } from '@/components/kit/theme'
import { useToday } from '@/device/system/clock'
import { GENDERS } from '@/domain/account/genders'
import { TONES } from '@/domain/letters/text/tones'
import { toneTo } from '@/domain/people/names'
import { hasDied, isToldDead } from '@/domain/people/proposing'
import { groupOfStoredRelation, relationGroups } from '@/domain/people/relations'
import { birthday, computeAge, formatBirthdate } from '@/domain/time/age'
import { toISODate } from '@/domain/time/isoDate'
import { useAppFeatures } from '@/services/app/features'
import { PersonAnniversaries } from './PersonAnniversaries'
import { PLACEHOLDERS } from './PersonFieldEntry'
import { PetWordChips } from './PetWordChips'
import { phoneHint, pickPersonGender, pickRelGroup } from './personForm'
import type { PersonForm } from './usePersonForm'

const USUAL_AGE = 30

/**
 * Here 모름 is a value that can be chosen, apart from having chosen nothing. The const assertion
 * keeps the three values as literal types instead of widening them to string.
 */
const PET_GENDERS = [
  { value: 'male', label: '남아' },
  { value: 'female', label: '여아' },
  { value: 'unknown', label: '모름' },
] as const

/**
 * One run of the loop lasts 500 + 2600 = 3100 ms, and the star stands still for the first 500. The
 * pause after a run is 2000 - 500 = 1500 ms, which together with the still start of the next run
 * makes up the full rest. Split this way, the first turn comes after 500 ms and not after 2000.
 */
const FIRST_TURN_MS = 500
const TURN_MS = 2600
const REST_MS = 2000

/**
 * Stretches the progress of the whole run over the turning part. At t = 0.1, 310 ms have passed,
 * the difference is negative and Math.max holds it at 0. At t = 0.58 it is (1798 - 500) / 2600,
 * about 0.5, so the turn is half done; at t = 1 it is exactly 1.
 */
const afterFirstRest = (t: number) =>
  Easing.inOut(Easing.ease)(Math.max(0, (t * (FIRST_TURN_MS + TURN_MS) - FIRST_TURN_MS) / TURN_MS))

/** Stars that turn together, again and again. */
function useTurningStar() {
  const turn = useLoop({
    toValue: 1,
    duration: FIRST_TURN_MS + TURN_MS,
    easing: afterFirstRest,
    pauseMs: REST_MS - FIRST_TURN_MS,
  })
  // Two whole turns end at the angle where they began, so the jump from 1 back to 0 between runs
  // cannot be seen.
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '720deg'] })
  return (
    <Animated.View style={{ transform: [{ rotate }] }}>
      <SparkleIcon size={vs(16)} color={SPARKLE_COLOR} />
    </Animated.View>
  )
}

type Props = {
  form: PersonForm
  /** Told where the entries stand, among them "gender" and "phone", by the end of the key. */
  onItemLayout?: (key: string, y: number) => void
}

/** The record itself: who someone is to the user, how to reach them, and which days matter. */
export function PersonIntro({ form, onItemLayout }: Props) {
  const { person, values, change, userGender, openField, birthdateWheels } = form
  const { name, relation, isPet, gender, phone, email, birthdate } = values
  const { soil } = useColors()
  const { emailFirst } = useAppFeatures()
  // This one element is placed in two entries below. Both places follow the same animated value,
  // which keeps the stars in step.
  const star = useTurningStar()
  const today = useToday()

  const groups = relationGroups(userGender)
  // A group comes back for an empty relation too, and its label and note are read without a check.
  // The chips therefore test relation first, so that none is marked before a choice.
  const group = groupOfStoredRelation(relation, userGender)
  const genderHint = group.gendered ? `${group.label} 중 누구인지 정해져요.` : '호칭과 아바타를 맞추는 데 써요.'
  // Death is judged by the stored person and not by the values being edited. Without a person, as
  // the check allows, nobody counts as dead.
  const isDead = !!person && hasDied(person)
  // Nobody else is to read of a 기일 while they note a friend's birthday.
  const daysHint =
    person && !isDead && isToldDead(person)
      ? '기일을 적어 두시면, 쓰신 편지는 보내지 않고 간직할게요.'
      : `나와 ${isPet ? '이 아이' : '이 사람'} 사이의 중요한 날을 추가해 주세요.`
  // Null hides the age beside the title. The entry compares with null because 0 is a real age,
  // which a plain truth test would hide.
  const age = isDead ? null : computeAge(birthdate, today)
  // The keys of the entries are more than React's bookkeeping: positions are reported under them,
  // so renaming "gender" or "phone" breaks whoever waits for that name. A pet's gender has the key
  // "petGender" and so does not answer to "gender" as a whole key.
  return (
    <RiseStack onItemLayout={onItemLayout}>
      <Entry
        key="name"
        title="이름"
        need="필수"
        hint={
          isPet
            ? '편지 인사말과 이 아이를 부를 때 쓰이는 이름이에요.'
            : '편지 인사말과 이 사람을 부를 때 쓰이는 이름이에요.'
        }
      >
        <ValueBox name="이름" value={name} placeholder={PLACEHOLDERS.name} onPress={() => openField('name')} />
        <View style={styles.relations}>
          {isPet ? (
            <PetWordChips form={form} />
          ) : (
            <ChoiceChips
              name="관계"
              choices={groups.map(({ key, label }) => ({ value: key, label }))}
              chosen={relation && group.key}
              onChoose={key => {
                // The chip hands back only a key, while pickRelGroup needs the whole group. It
                // also gets the current values and the user's gender, since the stored relation
                // can be narrower than the group on the chip.
                const picked = groups.find(each => each.key === key)
                if (picked) change(pickRelGroup(picked, values, userGender))
              }}
            />
          )}
        </View>
      </Entry>
      {!isPet && (
        <Entry key="gender" title="성별" need="필수" hint={group.note ?? genderHint}>
          <ChoiceChips
            name="성별"
            choices={GENDERS}
            chosen={gender}
            onChoose={gender => change(pickPersonGender(gender, values, userGender))}
          />
        </Entry>
      )}
      {!isPet && (
        <Entry
          key="phone"
          title="휴대폰번호"
          need="선택"
          hint={isDead ? '세상을 떠난 분께 쓴 편지는 보내지 않고 간직해요.' : phoneHint(values, today)}
        >
          <ValueBox
            name="휴대폰번호"
            value={phone}
            placeholder={PLACEHOLDERS.phone}
            onPress={() => openField('phone')}
          />
        </Entry>
      )}
      {!isPet && (
        <Entry
          key="email"
          title="이메일"
          need="선택"
          hint={
            isDead
              ? undefined
              : emailFirst
                ? '해외에 사는 친구는 이메일만 적어도 돼요.\n편지가 그 이메일로 도착해요.'
                : '이메일로도 안내를 받을 수 있어요.'
          }
        >
          <ValueBox name="이메일" value={email} placeholder={PLACEHOLDERS.email} onPress={() => openField('email')} />
        </Entry>
      )}
      <Entry
        key="birthdate"
        title="생년월일"
        need="선택"
        aside={
          age !== null && (
            <Text style={[styles.age, { color: soil[900] }]}>
              {' · 만 '}
              <Text style={styles.bold}>{`${age}세`}</Text>
            </Text>
          )
        }
        hint={isDead ? undefined : '나이는 매년 시간에 맞춰 자동으로 갱신돼요.'}
      >
        <DateField
          ref={birthdateWheels}
          name="생년월일"
          value={birthday(birthdate)}
          onChange={date => change({ birthdate: toISODate(date) })}
          placeholder="생년월일을 선택하세요"
          display={date => formatBirthdate(toISODate(date))}
          maximumDate={today}
          yearRollBack={USUAL_AGE}
        />
      </Entry>
      <Entry key="anniversaries" title="기념일 · 의미 있는 날" aside={star} hint={daysHint}>
        <PersonAnniversaries form={form} />
      </Entry>
      {isPet && (
        <Entry key="petGender" title="성별" need="선택" hint="기록용 정보예요. 아바타 이미지에는 영향을 주지 않아요.">
          <ChoiceChips name="성별" choices={PET_GENDERS} chosen={gender} onChoose={gender => change({ gender })} />
        </Entry>
      )}
      <Entry key="tone" title="말투" aside={star} hint="AI가 편지 초안을 쓸 때 이 말투를 따라가요.">
        <ChoiceChips
          name="말투"
          choices={TONES}
          chosen={toneTo(values)}
          onChoose={tone => change({ tone, isToneChosen: true })}
        />
      </Entry>
    </RiseStack>
  )
}

const styles = StyleSheet.create({
  relations: { marginTop: pv(14) },
  age: { fontSize: 17, lineHeight: 26 },
  bold: { fontWeight: 700 },
})
