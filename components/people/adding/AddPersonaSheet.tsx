/*
 * Lets the user choose an age and creates a self of that age. Depending on the loaded list, the
 * sheet shows one of three things: a request for the birth date, a note that the limit is reached,
 * or the age picker. The picker hands its age to `make`, which sends one request, closes the sheet
 * on success and then opens the new page or shows a toast. The mutation's state is cleared only
 * once the sheet has gone.
 */
import { router } from 'expo-router'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SegmentToggle } from '@/components/kit/buttons/SegmentToggle'
import { WheelPicker } from '@/components/kit/pickers/WheelPicker'
import { WheelRow } from '@/components/kit/pickers/WheelRow'
import { wheelBandOf } from '@/components/kit/pickers/wheel'
import { pv } from '@/components/kit/scale'
import { BottomSheet } from '@/components/kit/sheets/BottomSheet'
import {
  BottomSheetButton,
  BottomSheetButtonRow,
  BottomSheetSecondaryButton,
} from '@/components/kit/sheets/BottomSheetButton'
import { BottomSheetPrompt, BottomSheetSub } from '@/components/kit/sheets/BottomSheetPrompt'
import { useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'
import { personaAges, usualPersonaAge } from '@/domain/people/personaAges'
import { useCreateSelfPersona, useSelfPersonas } from '@/services/people/selfPersonaQueries'
import { refusalOf } from '@/services/refusal'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'

/**
 * How long a closing sheet gets before the next page is pushed.
 */
const LEAVE_MS = 250

/**
 * Both names also go into the success toast, which appends “를”. That particle fits because they
 * end in a vowel.
 */
const PAST = '과거의 나'
const FUTURE = '미래의 나'

/**
 * Nobody cancels the timer, so the page opens even if the sheet has been unmounted by then.
 */
const openLater = (href: Parameters<typeof router.push>[0]) => setTimeout(() => router.push(href), LEAVE_MS)

function BirthdateNeeded({ onClose }: { onClose: () => void }) {
  const tell = () => {
    tapHaptic()
    onClose()
    openLater('/settings/profile?go=birthdate')
  }
  return (
    <>
      <BottomSheetPrompt>생일을 알려 주세요</BottomSheetPrompt>
      <BottomSheetSub>{'과거의 나인지 미래의 나인지 정하려면\n내 생일이 필요해요'}</BottomSheetSub>
      <BottomSheetButtonRow>
        <BottomSheetSecondaryButton onPress={onClose}>닫기</BottomSheetSecondaryButton>
        <BottomSheetButton onPress={tell}>생일 알려주기</BottomSheetButton>
      </BottomSheetButtonRow>
    </>
  )
}

type PickerProps = {
  presentAge: number
  fixedDir?: Props['fixedDir']
  presetAge?: number
  isMaking: boolean
  onCancel: () => void
  onMake: (age: number, label: string) => void
}

function AgePicker({ presentAge, fixedDir, presetAge, isMaking, onCancel, onMake }: PickerProps) {
  const colors = useColors()
  // Without a fixed direction the picker starts in the past.
  const [isPast, setPast] = useState(!fixedDir || fixedDir === 'past')
  // A wish rather than the final age: it may be undefined or lie outside the ages on offer.
  // `presetAge` is read here only on mounting and again in `turn`.
  const [picked, setPicked] = useState(presetAge)
  const ages = personaAges(isPast, presentAge)
  // Derived on every render, so the wheel, the label and the request agree. For a present age of
  // 31 and the future, a preset of 20 is not on offer and the usual 41 is used. With no ages at
  // all this is undefined, which disables the button.
  const age = ages.find(each => each === picked) ?? usualPersonaAge(isPast, ages)

  const turn = (option: number) => {
    setPast(option === 0)
    // An age picked in one direction means nothing in the other, so the choice goes back to the
    // preset. The wheel is keyed by direction and starts afresh at the new row.
    setPicked(presetAge)
  }
  const make = () => {
    if (age !== undefined) onMake(age, isPast ? PAST : FUTURE)
  }
  return (
    <>
      <BottomSheetPrompt>어떤 나를 만날까요?</BottomSheetPrompt>
      <BottomSheetSub>{'나이는 한 번 만들면 바꿀 수 없어요\n바꾸려면 새로운 나로 다시 만들어 주세요'}</BottomSheetSub>
      {fixedDir ? (
        <View style={styles.direction}>
          <BottomSheetSub>
            {isPast ? `${PAST} · 지금보다 어린 나이를 골라 주세요` : `${FUTURE} · 지금보다 앞선 나이를 골라 주세요`}
          </BottomSheetSub>
        </View>
      ) : (
        <SegmentToggle
          labels={[PAST, FUTURE]}
          index={isPast ? 0 : 1}
          onChange={turn}
          scale={1.2}
          trackColor={wheelBandOf(colors)}
        />
      )}
      <View style={styles.wheel}>
        <WheelRow>
          <WheelPicker
            key={String(isPast)}
            label="나이"
            items={ages.map(each => `${each}세`)}
            index={age === undefined ? 0 : ages.indexOf(age)}
            onChange={row => setPicked(ages[row])}
          />
        </WheelRow>
      </View>
      <BottomSheetButtonRow>
        <BottomSheetSecondaryButton onPress={onCancel} disabled={isMaking}>
          취소
        </BottomSheetSecondaryButton>
        <BottomSheetButton onPress={make} disabled={age === undefined} loading={isMaking} loadingLabel="만드는 중">
          {age === undefined ? '만들기' : `${age}세의 나 만들기`}
        </BottomSheetButton>
      </BottomSheetButtonRow>
    </>
  )
}

type Props = {
  visible: boolean
  onClose: () => void
  /** With it the screen stays; otherwise the new self's page opens. */
  fixedDir?: 'past' | 'future'
  /** Where the wheel starts, if it has this age. */
  presetAge?: number
}

/** Makes a past or future self to write to. */
export function AddPersonaSheet({ visible, onClose, fixedDir, presetAge }: Props) {
  const { personas, max, now } = useSelfPersonas()
  // Null while the birth date is unknown; then there is neither past nor future to choose from.
  const presentAge = now.age
  const { mutate, reset, isPending, isSuccess } = useCreateSelfPersona()
  // The wheel stays while its new self is already in the list and the sheet on its way out.
  const isMaking = isPending || isSuccess
  // Two presses may come before the first is drawn.
  const isAsked = useRef(false)
  // The present self takes no place. With a `max` of 5 and four others there is room; once the
  // fifth is in the list the count says full, and `isMaking` keeps that note from replacing the
  // wheel while the sheet leaves.
  const isFull = !isMaking && personas.filter(({ kind }) => kind !== 'now').length >= max
  const capText = `나는 최대 ${max}명까지 만들 수 있어요`

  const make = (age: number, label: string) => {
    // A ref changes at once, whereas `isPending` reaches the button only with the next render. It
    // stays set after a success, so a press on the leaving sheet does nothing.
    if (isAsked.current) return
    isAsked.current = true
    mutate(
      { age },
      {
        // Callbacks given to `mutate` run only while this component is mounted, so the owner
        // should hide the sheet through `visible` and not unmount it during the request.
        onSuccess: persona => {
          onClose()
          if (!fixedDir) return openLater({ pathname: '/people/self', params: { id: persona.id } })
          showToast(`${label}를 만들었어요`)
        },
        onError: error => {
          // The sheet stays open after a failure, and without this the button would ignore every
          // further press.
          isAsked.current = false
          // A refusal may carry no code; that and an unlisted code both get the general message.
          const code = refusalOf(error).error
          const reasons = new Map([
            ['limit_reached', capText],
            ['birthdate_required', '생일을 먼저 알려 주세요'],
          ])
          showToast(reasons.get(code ?? '') ?? '만들지 못했어요\n잠시 후 다시 시도해 주세요', 'error', LONG_TOAST_MS)
        },
      },
    )
  }
  // Must wait until the sheet has gone. An earlier `reset` would end `isMaking` while the sheet is
  // still in sight, and the limit note could flash up.
  const closed = () => {
    isAsked.current = false
    reset()
  }

  // Dragging by the whole area is turned off while the wheel is shown, and `keepOpen` holds the
  // sheet for as long as the request runs.
  const isPicking = presentAge !== null && !isFull
  return (
    <BottomSheet visible={visible} onClose={onClose} onClosed={closed} keepOpen={isPending} dragWholeArea={!isPicking}>
      {presentAge === null && <BirthdateNeeded onClose={onClose} />}
      {presentAge !== null && isFull && (
        <>
          <BottomSheetPrompt>더 만들 수 없어요</BottomSheetPrompt>
          <BottomSheetSub>{`${capText}\n안 쓰는 나를 지우면 새로 만들 수 있어요`}</BottomSheetSub>
          <BottomSheetButton onPress={onClose}>확인</BottomSheetButton>
        </>
      )}
      {isPicking && (
        <AgePicker
          key={fixedDir}
          presentAge={presentAge}
          fixedDir={fixedDir}
          presetAge={presetAge}
          isMaking={isMaking}
          onCancel={onClose}
          onMake={make}
        />
      )}
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  direction: { marginTop: pv(10) },
  wheel: { marginVertical: pv(20) },
})
