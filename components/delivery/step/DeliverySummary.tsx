/*
 * Puts the chosen delivery into words: a heading that opens the time picker, then the addressees
 * with the guesses and notes, or a box that says what is missing. What is drawn comes from
 * `choosing.delivery`, and a newly confirmed recipient goes back through `choose`, so no copy of
 * the choice is kept here. The one state of its own says which of the two sheets at the end is
 * visible.
 */
import { router } from 'expo-router'
import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { DeliveryPicker } from '@/components/delivery/pickers/DeliveryPicker'
import { RecipientPickerSheet } from '@/components/delivery/pickers/RecipientPickerSheet'
import type { DeliveryChoosing } from '@/components/delivery/useDeliveryChoice'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { PostcardWordContext } from '@/components/kit/text/postcardWords'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { DeathGuesses } from '@/components/people/DeathGuesses'
import { timeNow, useTimeNow } from '@/device/system/clock'
import { tapHaptic } from '@/device/system/haptics'
import { withAgeRecipient } from '@/domain/delivery/choice'
import { remarksOn } from '@/domain/delivery/remarks'
import { summaryOf, toLine } from '@/domain/delivery/texts'
import { addresseesAmong, isForTheDead } from '@/domain/people/contacts'
import { isSelfRecipientId } from '@/domain/people/selfPersona'
import type { Recipient } from '@/domain/records/people/recipient'
import { birthday } from '@/domain/time/age'
import { recipientAvatar } from '@/services/people/avatars'
import { useAuthStore } from '@/stores/account/auth'
import { Rule, STEP_MARGIN } from './Question'
import { SUMMARY_TEXT, SummaryHeading } from './SummaryHeading'

const AVATAR = vs(64)
/**
 * Each avatar has this as a negative left margin, so it overlaps the one before it. The row pads
 * its left by the same amount, or the first avatar of a line would stick out.
 */
const OVERLAP = vs(14)

function SmallButton({ label, onPress }: { label: string; onPress: () => void }) {
  const { card, soil } = useColors()
  return (
    <Pressable
      role="button"
      onPress={() => {
        tapHaptic()
        onPress()
      }}
      style={[styles.button, { backgroundColor: card, borderColor: soil[100] }]}
    >
      <Text style={[styles.buttonText, { color: soil[900] }]}>{label}</Text>
    </Pressable>
  )
}

/** Says what is missing, above the buttons that help. */
function Missing({ text, children }: { text: string; children?: ReactNode }) {
  const { card, soil } = useColors()
  return (
    <View style={[styles.missing, { backgroundColor: card }]}>
      <Text style={[styles.missingText, { color: soil[700] }]}>{text}</Text>
      {children && <View style={styles.buttons}>{children}</View>}
    </View>
  )
}

/**
 * `others` is both a button and the choice of words: when it is there, the text points to it,
 * otherwise the text only asks for the birthday to be registered. `false` draws nothing, so the
 * caller can pass the result of its `&&` as it is.
 */
function NoBirthday({ person, others }: { person: Recipient; others: ReactNode }) {
  const register = () =>
    router.push(
      isSelfRecipientId(person.id)
        ? '/settings/profile?go=birthdate'
        : { pathname: '/people/add', params: { id: person.id, go: 'birthdate' } },
    )
  const text = others
    ? '이 사람의 생년월일이 없어요.\n아래 받는 사람 변경에서 다른 사람을 골라 주세요.'
    : '받는 사람의 생일이 아직 없어요\n인연에서 먼저 등록해 주세요'
  return (
    <Missing text={text}>
      {others}
      <SmallButton label="생일 등록하기" onPress={register} />
    </Missing>
  )
}

/**
 * The pictures are hidden from screen readers, which are left the line of names made from the same
 * people. `children` stands at the left of that line and the names take the remaining width.
 */
function Addressees({ people, children }: { people: Recipient[]; children?: ReactNode }) {
  const { soil } = useColors()
  return (
    <View style={styles.addressees}>
      <View style={styles.avatars} aria-hidden>
        {people.map(person => (
          <RetryImage
            key={person.id}
            uri={recipientAvatar(person)}
            style={[styles.avatar, { borderColor: soil[25] }]}
          />
        ))}
      </View>
      <View style={styles.toLine}>
        {children}
        <PostcardWordContext value={false}>
          <Text style={[SUMMARY_TEXT, styles.to, { color: soil[900] }]}>{toLine(people)}</Text>
        </PostcardWordContext>
      </View>
    </View>
  )
}

/**
 * `recipients` feeds the picker, the guesses and the remarks, while the addressees shown are taken
 * from `delivery.to`. The two can differ, as a letter for an age goes to one person only.
 */
type Props = {
  choosing: DeliveryChoosing
  recipients: Recipient[]
  expectsReply: boolean
  /** What the letter costs, where no sheet follows that names it. */
  costs: string[]
}

/** Says in words when and to whom the letter goes, and lets both be changed. */
export function DeliverySummary({ choosing, recipients, expectsReply, costs }: Props) {
  const { choice, choose, delivery } = choosing
  const { stone } = useColors()
  const writer = useAuthStore(({ user }) => user)
  const [picker, setPicker] = useState<'time' | 'recipient' | null>(null)
  const closePicker = () => setPicker(null)

  // The summary and the remarks get the same `now`, so they can't speak of different moments.
  const now = useTimeNow()
  const summary = summaryOf(delivery, writer?.name ?? '', expectsReply, now)
  const [first] = delivery.to
  const living = recipients.filter(person => !isForTheDead([person]))
  // `false` outside the age mode or when there is nobody else to pick. Of three recipients with
  // one for whom `isForTheDead` holds, two are left in `living`, so the button appears; of two
  // such recipients one is left, and it doesn't.
  const changeRecipient = delivery.mode === 'age' && living.length > 1 && (
    <SmallButton label="받는 사람 변경" onPress={() => setPicker('recipient')} />
  )
  // The heading's key joins chip and mode, so a change of either mounts a new heading, while
  // another date in the same mode keeps it. In the age mode without `at`, the birthday box
  // replaces addressees, guesses and notes alike. It offers the change of recipient only if
  // someone living has a usable birthday: with three living and no birthday among them, only the
  // button for registering is left.
  return (
    <>
      <SummaryHeading
        key={`${choice.chip} ${delivery.mode}`}
        summary={summary}
        remarks={remarksOn(delivery, recipients, writer, now)}
        onEdit={() => setPicker('time')}
      />
      <Rule />
      {first && delivery.mode === 'age' && !delivery.at ? (
        <NoBirthday person={first} others={living.some(({ birthdate }) => birthday(birthdate)) && changeRecipient} />
      ) : (
        <>
          {first ? (
            <Addressees people={addresseesAmong(delivery.to)}>{changeRecipient}</Addressees>
          ) : (
            <Missing text={'받는 사람이 없어요.\n이전 화면에서 먼저 골라 주세요.'} />
          )}
          <Rule />
          <DeathGuesses people={recipients} isKept={'isKept' in delivery} style={styles.guess} />
          <Text style={[styles.note, { color: stone[500] }]}>{[...summary.note, ...costs].join('\n')}</Text>
        </>
      )}
      <DeliveryPicker choosing={choosing} visible={picker === 'time'} onClose={closePicker} />
      <RecipientPickerSheet
        title="나이 지정 편지는 한 명에게만 보내요"
        recipients={living}
        selectedId={first?.id}
        visible={picker === 'recipient'}
        onClose={closePicker}
        onConfirm={person => choose(withAgeRecipient(choice, person, timeNow()))}
      />
    </>
  )
}

/**
 * `to` has `minWidth: 0` so that a long line of names gives way to the button beside it.
 */
const styles = StyleSheet.create({
  addressees: { gap: pv(8), marginHorizontal: STEP_MARGIN, paddingVertical: pv(18) },
  avatars: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', paddingLeft: OVERLAP },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2, borderWidth: 2, marginLeft: -OVERLAP },
  toLine: { flexDirection: 'row', alignItems: 'center', gap: vs(12) },
  to: { flex: 1, minWidth: 0, textAlign: 'right' },
  guess: { justifyContent: 'space-between', marginHorizontal: STEP_MARGIN, marginTop: pv(18) },
  note: { marginHorizontal: STEP_MARGIN, paddingVertical: pv(18), fontSize: 14, lineHeight: 22 },
  missing: { gap: pv(16), margin: STEP_MARGIN, padding: vs(20), borderRadius: radius.lg },
  missingText: { fontSize: 15, lineHeight: 23, textAlign: 'center' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: vs(8) },
  button: { paddingVertical: pv(10), paddingHorizontal: vs(16), borderRadius: radius.full, borderWidth: 1 },
  buttonText: { fontSize: 14, lineHeight: 20, fontWeight: 600 },
})
