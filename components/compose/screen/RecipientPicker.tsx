/*
 * Draws a scrolling row of avatars in which the readers of the draft are ticked. The chosen list
 * lives in the message store, while the order of the row comes from local state, the recipients
 * query, the letters and the user's own selves. A tap runs toggle, which writes the readers back
 * to the store and may fit a delivery plan to the new first reader. The row keeps chosen people
 * even when the query no longer returns them.
 */
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { SelectableAvatar } from '@/components/kit/chips/SelectableAvatar'
import { useAutoScrollChip } from '@/components/kit/chips/useAutoScrollChip'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { FadingRow } from '@/components/kit/scrolling/FadingRow'
import { Skeleton } from '@/components/kit/states/Skeleton'
import { MarqueeText } from '@/components/kit/text/MarqueeText'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import { AddRecipientSheet } from '@/components/people/adding/AddRecipientSheet'
import { timeNow } from '@/device/system/clock'
import { tapHaptic } from '@/device/system/haptics'
import { planForOther } from '@/domain/delivery/choice'
import { planOf } from '@/domain/delivery/plan'
import { sortByActivity } from '@/domain/people/peopleOrder'
import type { Recipient } from '@/domain/records/people/recipient'
import { useAppFeatures } from '@/services/app/features'
import { recipientAvatar } from '@/services/people/avatars'
import { useRecipients } from '@/services/people/recipientQueries'
import { useSelfPersonas } from '@/services/people/selfPersonaQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { selfRecipient } from '@/stores/people/selfPersona'

const AVATAR = vs(60)
/**
 * The picture is inset by vs(5) on both sides of the ring: where vs leaves numbers as they are, 60
 * - 2 * 5 makes 50.
 */
const PICTURE = AVATAR - 2 * vs(5)

/**
 * onLayout is passed through so that the row can measure this person and scroll to them.
 */
type PersonProps = { person: Recipient; chosen: boolean; onPress: () => void; onLayout: ViewProps['onLayout'] }

/**
 * The handlers are spread on the outer Pressable, so the measured and pressable box covers picture
 * and name together. A chosen name may scroll when it is too long; the others are cut to one line.
 */
function Person({ person, chosen, ...handlers }: PersonProps) {
  const { soil } = useColors()
  return (
    <Pressable role="checkbox" aria-checked={chosen} aria-label={person.name} style={styles.person} {...handlers}>
      <SelectableAvatar size={AVATAR} selected={chosen} borderWidth={2}>
        <RetryImage uri={recipientAvatar(person)} style={styles.picture} />
      </SelectableAvatar>
      {chosen ? (
        <MarqueeText
          fill={false}
          fadeColor={soil[25]}
          containerStyle={styles.nameBox}
          style={[styles.name, { color: soil[900] }]}
        >
          {person.name}
        </MarqueeText>
      ) : (
        <Text numberOfLines={1} style={[styles.name, styles.nameBox, { color: soil[600] }]}>
          {person.name}
        </Text>
      )}
    </Pressable>
  )
}

/**
 * Holds the open state of the sheet itself, so opening it renders this button again and not the
 * whole row.
 */
function AddButton() {
  const { card, soil } = useColors()
  const [isAdding, setAdding] = useState(false)
  return (
    <>
      <PressCard aria-label="인연 추가" onPress={() => setAdding(true)} style={styles.person}>
        <View style={[styles.picture, styles.add, { backgroundColor: card }]}>
          <FontIcon name="add" size={vs(26)} color={soil[800]} />
        </View>
        <Text style={[styles.name, { color: soil[600] }]}>추가</Text>
      </PressCard>
      <AddRecipientSheet visible={isAdding} onClose={() => setAdding(false)} returnTo="compose" />
    </>
  )
}

/** The present self, then those of other ages. */
function useSelves() {
  const user = useAuthStore(store => store.user)
  const { personas, now } = useSelfPersonas()
  // The present self is left out by reference and put back in front below, so it appears once.
  // With selfReply off it is the one self shown.
  const others = useAppFeatures().selfReply ? personas.filter(persona => persona !== now) : []
  // Without a signed-in user there are no selves to write to.
  return user ? [now, ...others].map(persona => selfRecipient(user, persona)) : []
}

/** Whom the letter is for: the people written to last come first, the user's own selves last. */
export function RecipientPicker() {
  const { soil } = useColors()
  const chosen = useMessageStore(store => store.draft.recipients) ?? []
  const letters = useMessageStore(store => store.messages)
  const selves = useSelves()
  const { data: people, isError, refetch } = useRecipients()
  const row = useAutoScrollChip()

  // Those whom another screen has chosen stand first, and stay there when they are let go.
  const [leading, setLeading] = useState(chosen)
  // Ids tapped in this row. Somebody chosen by a tap keeps their place; without this list they
  // would count as a newcomer and jump to the front. Repeated ids do no harm, as it is only
  // searched.
  const [tappedIds, setTappedIds] = useState<string[]>([])
  const newcomers = chosen.filter(({ id }) => !tappedIds.includes(id) && !leading.some(other => other.id === id))
  // State is set during rendering, which ends after one pass: once the newcomers are in leading,
  // the filter above finds none.
  if (newcomers.length > 0) setLeading([...newcomers, ...leading])

  // The selves wait until the people have arrived or failed, so they don't stand in the row first
  // and then get pushed aside.
  const listed = [...leading, ...sortByActivity(people ?? [], letters), ...(people || isError ? selves : [])]
  // Somebody chosen who has left the list since, as the hidden do, would get the letter unseen.
  const unlisted = chosen.filter(({ id }) => !listed.some(person => person.id === id))
  // Somebody may be in here twice, from leading and from the query. The Map used for drawing keeps
  // the place of the first entry and the data of the last: A (old), B, A (new) is drawn as A
  // (new), B.
  const everyone = [...unlisted, ...listed]
  const firstId = (unlisted[0] ?? leading[0])?.id
  // Scrolls to the first of the pinned people when that person changes. The void keeps the effect
  // from returning a value that React would take for a cleanup.
  useEffect(() => void (firstId && row.centerChip(firstId)), [firstId, row])

  // Remembers whom the plan was made for while nobody is chosen, between letting one reader go and
  // choosing the next.
  const [lastLetGo, setLastLetGo] = useState<Recipient>()
  // Adds or removes one reader. The draft is read from the store at the time of the press, so the
  // plan is the current one.
  const toggle = (person: Recipient) => {
    tapHaptic()
    setTappedIds([...tappedIds, person.id])
    const { draft, setDraft, setReaders } = useMessageStore.getState()
    const others = chosen.filter(({ id }) => id !== person.id)
    // The filtered list is shorter exactly when the person had been chosen.
    const isLetGo = others.length < chosen.length
    if (isLetGo) setLastLetGo(person)
    // A new reader goes to the end, so the first one, to whom the plan and the prompts are fitted,
    // stays first until let go.
    const recipients = isLetGo ? others : [...chosen, person]
    const [reader] = recipients
    // The reader whom the plan was fitted to until now. Letting mum go leaves no reader, so the
    // plan stays; choosing the aunt next finds mum in lastLetGo, and the plan is refitted from mum
    // to her. Adding a second reader gives false here and leaves the plan alone.
    const before = isLetGo ? person : chosen.length === 0 && lastLetGo
    const planned = planOf(draft)
    const plan = planned && before && reader ? planForOther(planned, before, reader, timeNow()) : planned
    setReaders(recipients)
    // Compared by reference: the draft is written only if planForOther has given back another
    // object.
    if (plan !== planned) setDraft({ plan })
  }
  return (
    <>
      <Text role="heading" style={[styles.question, { color: soil[900] }]}>
        누구에게 쓸까요?
      </Text>
      <FadingRow
        ref={row.scrollRef}
        color={soil[25]}
        onLayout={row.onScrollViewLayout}
        onContentSizeChange={row.onContentSizeChange}
        contentContainerStyle={styles.people}
      >
        {[...new Map(everyone.map(person => [person.id, person])).values()].map(person => (
          <Person
            key={person.id}
            person={person}
            chosen={chosen.some(({ id }) => id === person.id)}
            onPress={() => toggle(person)}
            onLayout={row.onChipLayout(person.id)}
          />
        ))}
        {!people &&
          !isError &&
          [0, 1, 2].map(place => (
            <View key={place} style={styles.person}>
              <Skeleton style={[styles.picture, styles.add]} />
            </View>
          ))}
        <AddButton />
      </FadingRow>
      {!people && isError && (
        <UnderlineButton onPress={() => refetch()} style={styles.retry}>
          인연을 불러오지 못했어요 · 다시 시도
        </UnderlineButton>
      )}
    </>
  )
}

/**
 * The vertical margin in add makes up for the missing ring, so the add button and the placeholders
 * are as high as the avatars.
 */
const styles = StyleSheet.create({
  question: {
    fontFamily: fonts.display,
    fontSize: 24,
    lineHeight: 34,
    marginTop: pv(8),
    marginBottom: pv(12),
    marginHorizontal: spacing.xl,
  },
  people: { paddingHorizontal: spacing.xl - vs(10), paddingVertical: pv(4) },
  person: { width: vs(74), alignItems: 'center', gap: vs(4) },
  picture: { width: PICTURE, height: PICTURE, borderRadius: PICTURE / 2 },
  add: { marginVertical: vs(5), alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 14, lineHeight: 20, fontWeight: 500, textAlign: 'center' },
  nameBox: { width: vs(70) },
  retry: { marginVertical: pv(8) },
})
