/*
 * Lays out the entries for name, phone, e-mail, birth date and gender, along with the sheets for
 * the name and the e-mail. Name, birth date and gender go out through onChange as edits, while
 * phone and e-mail run through flows of their own. When the route names an entry, the tab leads
 * there by itself: it opens the e-mail sheet, or scrolls and, for the birth date, then opens the
 * picker.
 */
import { useRef, useState } from 'react'
import { Entry, ValueBox } from '@/components/kit/fields/Entry'
import { useOpensItself } from '@/components/kit/fields/useOpensItself'
import { RiseStack } from '@/components/kit/motion/RiseIn'
import { useLater } from '@/components/kit/motion/useLater'
import { DateField } from '@/components/kit/pickers/DateField'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import { BottomSheetButton } from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetInput } from '@/components/kit/sheets/BottomSheetInput'
import { GenderChoice } from '@/components/onboarding/GenderChoice'
import type { PageScroll } from '@/components/people/page/pageScroll'
import type { ProfileForm } from '@/components/profile/useProfileForm'
import { useToday } from '@/device/system/clock'
import { oneLine } from '@/domain/oneLine'
import type { User } from '@/domain/records/account/user'
import { birthday, computeAge, formatBirthdate } from '@/domain/time/age'
import { toISODate } from '@/domain/time/isoDate'
import { runStepUp } from '@/services/stepUp'
import { wait } from '@/services/wait'
import { usePhoneRequiredStore } from '@/stores/account/phoneRequired'
import { EmailEntry } from './EmailEntry'
import { EmailSheet } from './EmailSheet'
import { useEmails } from './useEmails'

const NAME_MAX = 20
/**
 * Months count from 0, so this is 1 January 1920, the earliest date that the picker offers.
 */
const EARLIEST_BIRTH = new Date(1920, 0, 1)
const LEAD_ON_AFTER_MS = 800
/**
 * The picker opens on this timer and not on a signal that the scroll has ended, so keep it at
 * least as long as the scroll takes.
 */
const SCROLLING_MS = 450
/**
 * Leaves the step-up time to go away before the prompt for the new number comes up.
 */
const BETWEEN_SHEETS_MS = 350

function NameEntry({ name, onDone }: { name: string; onDone: (name: string) => void }) {
  // The name is read on mount alone; a later change of the prop doesn't overwrite what is being
  // typed.
  const [typed, setTyped] = useState(name)
  // The cleaned text, not the raw input, is what gets checked and handed on: " 벨루 " is saved as
  // "벨루".
  const text = oneLine(typed)
  // The keyboard's submit key comes here too, and the button's disabled state doesn't hold it
  // back, so empty text has to be stopped here as well.
  const confirm = () => text && onDone(text)
  return (
    <>
      <BottomSheetInput
        autoFocus
        aria-label="이름"
        placeholder="이름"
        value={typed}
        onChangeText={setTyped}
        maxLength={NAME_MAX}
        onSubmitEditing={confirm}
      />
      <BottomSheetButton onPress={confirm} disabled={!text}>
        확인
      </BottomSheetButton>
    </>
  )
}

const linkPhone = () => usePhoneRequiredStore.getState().ask('link')

/**
 * The order matters: the prompt for a new number needs the token of a finished step-up. Without a
 * token nothing is asked and the old number stays.
 */
async function changePhone() {
  const stepupToken = await runStepUp()
  if (!stepupToken) return
  await wait(BETWEEN_SHEETS_MS)
  usePhoneRequiredStore.getState().ask('change', { stepupToken })
}

type Props = {
  /** With the edits that are not saved yet. */
  user: User
  onChange: ProfileForm['change']
  /** An entry to lead to. */
  go?: string
  scroll: PageScroll
}

/** Who the user is, and by what they sign in. A number or an address changes as soon as it is proven. */
export function ProfileInfoTab({ user, onChange, go, scroll }: Props) {
  const [isNaming, setNaming] = useState(false)
  // One call serves both the entry and the sheet. If each called the hook itself, a tap in the
  // entry would open a sheet state that the sheet never sees.
  const emails = useEmails(user)
  const birthPicker = useRef<{ open: () => void }>(null)
  // A ref, since a measured position needs no new render. It stays 0 until the layout of the birth
  // date entry is reported.
  const birthY = useRef(0)
  const later = useLater()
  // Values of go other than these three do nothing here. The picker is looked up only when the
  // timer fires, and is skipped if it isn't mounted by then.
  useOpensItself(() => {
    if (go === 'email') emails.open()
    if (go === 'gender') scroll.toEnd()
    if (go === 'birthdate') {
      scroll.toEntry(birthY.current)
      later(SCROLLING_MS, () => birthPicker.current?.open())
    }
  }, LEAD_ON_AFTER_MS)

  // The same day gives the age in the title and the latest date of the picker, so the two agree.
  const today = useToday()
  const age = computeAge(user.birthdate, today)
  return (
    <>
      <RiseStack
        onItemLayout={(key, y) => {
          // React's Children helpers put a prefix before a key, as in ".$birthdate", so the end of
          // the key is compared and not the whole.
          if (key.endsWith('birthdate')) birthY.current = y
        }}
      >
        <Entry title="이름" hint="편지 서명과 인사말에 쓰이는 이름이에요.">
          <ValueBox name="이름" value={user.name} placeholder="이름" onPress={() => setNaming(true)} />
        </Entry>
        <Entry
          title="휴대폰번호"
          hint={
            user.phone
              ? '로그인 인증에 쓰이는 번호예요. 바꾸려면 눌러서 새 번호를 인증하세요.'
              : '인증을 마친 번호만 등록돼요.'
          }
        >
          <ValueBox
            name="휴대폰번호"
            value={user.phone ?? ''}
            placeholder="번호 인증하고 연결하기"
            onPress={user.phone ? changePhone : linkPhone}
          />
        </Entry>
        <EmailEntry user={user} emails={emails} />
        <Entry
          key="birthdate"
          title={age === null ? '생년월일' : `생년월일 · 만 ${age}세`}
          hint="목소리를 직접 남기지 않아도, 이 정보로 나이에 어울리는 목소리를 골라 AI 낭독 영상을 만들어 드려요."
        >
          <DateField
            ref={birthPicker}
            name="생년월일"
            value={birthday(user.birthdate)}
            onChange={date => onChange({ birthdate: toISODate(date) })}
            display={date => formatBirthdate(toISODate(date))}
            placeholder="생년월일을 선택하세요"
            minimumDate={EARLIEST_BIRTH}
            maximumDate={today}
            yearRollBack={30}
          />
        </Entry>
        <Entry title="성별" hint="나이와 함께, AI 낭독 영상에 어울리는 목소리를 고르는 데 쓰여요.">
          <GenderChoice value={user.gender ?? null} onChange={gender => onChange({ gender })} />
        </Entry>
      </RiseStack>
      <BottomSheet visible={isNaming} onClose={() => setNaming(false)}>
        <NameEntry
          name={user.name}
          onDone={name => {
            // This only records the edit, and the box shows it because user already includes
            // unsaved edits. The sheet closes without waiting for a server.
            onChange({ name })
            setNaming(false)
          }}
        />
      </BottomSheet>
      <EmailSheet emails={emails} />
    </>
  )
}
