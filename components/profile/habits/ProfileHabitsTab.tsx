/*
 * Puts the habits tab together from one query: a loading state until there is data, an invitation
 * when no letter has been written, and otherwise the sections in a fixed order. The sections get
 * slices of the same result and fetch no numbers of their own. Sections about people or relations
 * are left out when they would be empty. Writing from here goes through one function, which opens
 * a letter to a known person or a blank one.
 */
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, View } from 'react-native'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { EntryHint } from '@/components/kit/fields/Entry'
import { InTurn } from '@/components/kit/motion/InTurn'
import { RiseStack } from '@/components/kit/motion/RiseIn'
import { pv, vs } from '@/components/kit/scale'
import { startLetter } from '@/components/kit/screens/startLetter'
import { useUnlessWriting } from '@/components/kit/screens/useUnlessWriting'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { Text } from '@/components/kit/text/Text'
import { mainButtonFill, radius, useColors } from '@/components/kit/theme'
import { TabLoading } from '@/components/profile/TabLoading'
import { letterHabitsQuery } from '@/services/learned/profileInsightQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { useComposeSheetStore } from '@/stores/letters/composeSheet'
import { TimingSection, UpcomingSection } from './ArrivalSections'
import { AiSection, CarriedSection, LengthSection } from './ContentSections'
import { Counters } from './Counters'
import { ToWhomSection, UnwrittenSection } from './PeopleSections'
import { RhythmSection } from './RhythmSection'

/**
 * The hooks run here during rendering, and the function that is returned can then be called from a
 * press.
 */
function useWriteTo() {
  const unlessWriting = useUnlessWriting()
  const { data: people } = useRecipients()
  return (recipientId?: string) =>
    unlessWriting(() => {
      // The person is looked up at the moment of writing. Without an id, or with one that is not
      // among the loaded recipients, nobody is found and a blank letter starts instead.
      const person = people?.find(({ id }) => id === recipientId)
      if (person) useComposeSheetStore.getState().openSheet(undefined, person)
      else startLetter({ draft: {} })
    })
}

/**
 * Stands in for the whole tab, so none of the sections has to deal with a total of zero letters.
 */
function NoLetters({ onWrite }: { onWrite: () => void }) {
  const colors = useColors()
  return (
    <View style={styles.empty}>
      <EmptyHero headline="편지를 쓰면..." sub={'내 편지 습관이\n여기에 숫자로 모여요'} style={styles.hero} />
      <PressCard onPress={onWrite} style={[styles.pill, mainButtonFill(colors, false)]}>
        <Text style={[styles.pillLabel, { color: colors.white }]}>첫 편지 쓰기</Text>
      </PressCard>
    </View>
  )
}

type Props = {
  /** Opens with everybody listed who has had no letter yet; `onFocusUnwritten` then hears where in the window. */
  expandUnwritten: boolean
  /**
   * Is not called when everybody has had a letter, since the section that measures itself is not
   * rendered then.
   */
  onFocusUnwritten: (y: number) => void
}

/** The user's letters in numbers, as the server has counted them. */
export function ProfileHabitsTab({ expandUnwritten, onFocusUnwritten }: Props) {
  const load = useQuery(letterHabitsQuery)
  // Stays above the early returns, because it calls hooks.
  const writeTo = useWriteTo()
  const habits = load.data
  // Asks for data and not for the state of the query: numbers that were loaded once stay on screen
  // while they are fetched again, even if that fails.
  if (!habits) return <TabLoading load={load} />
  // The arrow function calls it with no argument, so nothing that the button passes on a press can
  // be taken for a recipient's id.
  if (habits.total === 0) return <NoLetters onWrite={() => writeTo()} />
  return (
    <RiseStack>
      <EntryHint>
        {`내가 쓴 편지 ${habits.total}통을 숫자로 모았어요.\n이 숫자는 개수·날짜·종류만 세어 만들었고, 편지 내용은 읽지 않아요.`}
      </EntryHint>
      <Counters counts={habits.counts} />
      <TimingSection habits={habits} />
      <UpcomingSection upcoming={habits.upcoming} />
      {habits.unwritten.count > 0 && (
        <UnwrittenSection
          unwritten={habits.unwritten}
          onWrite={writeTo}
          isExpanded={expandUnwritten}
          onFocus={onFocusUnwritten}
        />
      )}
      <InTurn>
        <RhythmSection habits={habits} />
      </InTurn>
      {habits.relations.length > 0 && (
        <InTurn>
          <ToWhomSection top={habits.top} relations={habits.relations} />
        </InTurn>
      )}
      <InTurn>
        <CarriedSection media={habits.media} stationery={habits.stationery} />
      </InTurn>
      <InTurn>
        <LengthSection totalChars={habits.totalChars} avgChars={habits.avgChars} />
        <AiSection habits={habits} />
      </InTurn>
    </RiseStack>
  )
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center' },
  hero: { paddingBottom: pv(32) },
  pill: { paddingVertical: pv(15), paddingHorizontal: vs(28), borderRadius: radius.full },
  pillLabel: { fontSize: 17, lineHeight: 24, fontWeight: 600 },
})
