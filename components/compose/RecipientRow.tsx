/*
 * Offers people as a row of checkboxes from which a letter's recipients are chosen. Those chosen
 * at the start, the fetched people and the user's own entry are joined into one list and reduced
 * to one entry per id. The choice itself belongs to the caller: a tap works out a new list, hands
 * it to onChange, and shows once it comes back as chosen.
 */
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { SelectableAvatar } from '@/components/kit/chips/SelectableAvatar'
import { RetryImage } from '@/components/kit/pictures/RetryImage'
import { pv, vs } from '@/components/kit/scale'
import { Skeleton } from '@/components/kit/states/Skeleton'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import { tapHaptic } from '@/device/system/haptics'
import { sortByActivity } from '@/domain/people/peopleOrder'
import type { Recipient } from '@/domain/records/recipient'
import { recipientAvatar } from '@/services/people/avatars'
import { useRecipients } from '@/services/people/recipientQueries'
import { useSelfPersona } from '@/services/self/selfPersonaQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useMessageStore } from '@/stores/letters/message'
import { selfRecipient } from '@/stores/people/selfPersona'

const AVATAR = vs(60)
/**
 * The picture is 5 smaller on each side, 50 in 60 before scaling, which leaves a gap inside the
 * avatar's ring.
 */
const PICTURE = AVATAR - 2 * vs(5)

function Person({ person, chosen, onPress }: { person: Recipient; chosen: boolean; onPress: () => void }) {
  const { soil } = useColors()
  return (
    <Pressable role="checkbox" aria-checked={chosen} aria-label={person.name} onPress={onPress} style={styles.person}>
      <SelectableAvatar size={AVATAR} selected={chosen} borderWidth={2}>
        <RetryImage uri={recipientAvatar(person)} style={styles.picture} />
      </SelectableAvatar>
      <Text numberOfLines={1} style={[styles.name, { color: chosen ? soil[900] : soil[600] }]}>
        {person.name}
      </Text>
    </Pressable>
  )
}

type Props = { chosen: Recipient[]; onChange: (recipients: Recipient[]) => void }

/** Whom the letter is for: the people written to last come first, the user's present self last. */
export function RecipientRow({ chosen, onChange }: Props) {
  const user = useAuthStore(store => store.user)
  const letters = useMessageStore(store => store.messages)
  const { persona } = useSelfPersona()
  const { data: people, isError, refetch } = useRecipients()
  // Kept from the first render on purpose: with the live list, each tap would move a person to the
  // front. It also keeps somebody in the row who is unticked and not among the fetched people.
  const [chosenAtFirst] = useState(chosen)

  const everyone = [
    ...chosenAtFirst,
    ...sortByActivity(people ?? [], letters),
    ...(user ? [selfRecipient(user, persona)] : []),
  ]
  // A Map keeps the place where an id was first set but the value set last. From old A, B, new A
  // it makes new A, B: those chosen stay in front, with their fetched data.
  const shown = new Map(everyone.map(person => [person.id, person]))
  const toggle = (person: Recipient) => {
    tapHaptic()
    // With A and B chosen, a tap on B leaves a shorter list, which is the answer. A tap on C
    // removes nothing, so C is added at the end.
    const others = chosen.filter(({ id }) => id !== person.id)
    onChange(others.length < chosen.length ? others : [...chosen, person])
  }
  // With the keyboard up, the first tap already chooses a person and isn't spent on closing it.
  // After a failed fetch the row still offers those chosen at first and the user, beside the
  // retry; a failure with people already loaded shows no retry.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.row}
      contentContainerStyle={styles.people}
    >
      {people || isError
        ? [...shown.values()].map(person => (
            <Person
              key={person.id}
              person={person}
              chosen={chosen.some(({ id }) => id === person.id)}
              onPress={() => toggle(person)}
            />
          ))
        : [0, 1, 2].map(place => (
            <View key={place} style={styles.person}>
              <Skeleton style={styles.waiting} />
            </View>
          ))}
      {!people && isError && (
        <UnderlineButton onPress={() => refetch()} style={styles.retry}>
          인연을 불러오지 못했어요 · 다시 시도
        </UnderlineButton>
      )}
    </ScrollView>
  )
}

/**
 * Before scaling, a placeholder is 5 + 50 + 29 = 84 high, like a person's 60 + 4 + 20, so the row
 * doesn't jump on loading. The side padding is 6 less because a 60 avatar stands in a 72 column.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  people: { paddingHorizontal: spacing.xl - vs(6), paddingVertical: pv(4) },
  person: { width: vs(72), alignItems: 'center', gap: vs(4) },
  picture: { width: PICTURE, height: PICTURE, borderRadius: PICTURE / 2 },
  name: { maxWidth: vs(68), fontSize: 14, lineHeight: 20, fontWeight: 500 },
  waiting: { width: PICTURE, height: PICTURE, borderRadius: PICTURE / 2, marginTop: vs(5), marginBottom: vs(29) },
  retry: { justifyContent: 'center', marginHorizontal: vs(16) },
})
