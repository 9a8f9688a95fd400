/*
 * Turns a picked calendar event into an AI-written letter draft. A press in EventTabs runs
 * writeAbout, which settles whom the event concerns, sends the request, and on success hands the
 * draft to the compose screen. The chips and the automatic name match share chosenId, so the user
 * sees whom the letter is being written for. While the request is pending, the event tabs are
 * disabled and the busy overlay is active.
 */
import { router } from 'expo-router'
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { EventTabs } from '@/components/ai/calendar/EventTabs'
import { SourceHeader, showDraftFailure } from '@/components/ai/DraftSourceParts'
import { useYieldToOpenLetter } from '@/components/ai/useYieldToOpenLetter'
import { WAIT_LINES } from '@/components/ai/waitLines'
import { ChoiceChips } from '@/components/kit/chips/ChoiceChips'
import { EntryTitle } from '@/components/kit/fields/Entry'
import { pv, STABLE_BOTTOM_INSET, vs } from '@/components/kit/scale'
import { startLetter } from '@/components/kit/screens/startLetter'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { Text } from '@/components/kit/text/Text'
import { radius, spacing, useColors } from '@/components/kit/theme'
import { timeNow } from '@/device/system/clock'
import type { AiDraft } from '@/domain/records/letters/aiWriting'
import { deliveryForEvent } from '@/domain/suggestions/calendarMatches'
import { type CalendarEvent, eventRequest } from '@/domain/writing/calendarDraft'
import { useRecipients } from '@/services/people/recipientQueries'
import { useFromContext } from '@/services/writing/aiQueries'

/** Has the AI draft a letter about an event of the device's calendar. */
export default function ImportFromCalendar() {
  useYieldToOpenLetter()
  const { soil } = useColors()
  // Until the people are loaded the list is empty, which hides the chips and leaves writeAbout
  // without a person; an event can still be picked then.
  const { data: people = [] } = useRecipients()
  const { mutate, isPending } = useFromContext()
  const [chosenId, setChosenId] = useState<string | null>(null)

  const writeAbout = (event: CalendarEvent) => {
    // A chosen chip wins; without one, the first person in list order whose name occurs in the
    // event's title is taken. With nobody chosen, the title '민수 생일' finds a person named '민수'. If
    // neither search finds anyone, the letter is drafted without a recipient.
    const person = people.find(({ id }) => id === chosenId) ?? people.find(({ name }) => event.title.includes(name))
    // Shows the match in the chips, or clears them if there is none. The new state arrives with
    // the next render, so the code below goes on using person rather than chosenId.
    setChosenId(person?.id ?? null)
    // Runs after the answer arrives, but keeps the event and person of the press that asked for
    // it, even if another chip is chosen while the AI writes.
    const open = ({ title, draft: body }: AiDraft) => {
      const draft = { title, body, recipients: person ? [person] : [] }
      // The event suggests a delivery only in relation to a person, so preset stays undefined when
      // nobody was found.
      const preset = person && deliveryForEvent(event, person, timeNow())
      // Compose takes this screen's place through router.replace, so going back from the letter
      // doesn't return to the event list.
      startLetter({ draft, isByAi: true, writtenFor: person?.id, preset }, '/message/compose', router.replace)
    }
    mutate(eventRequest(event, person, new Date()), { onSuccess: open, onError: showDraftFailure })
  }
  return (
    <View style={styles.screen}>
      <SourceHeader title="캘린더에서 가져오기" />
      <ScrollView contentContainerStyle={styles.page}>
        <Text style={[styles.lead, { color: soil[700] }]}>
          다가오는 일정을 고르면, 그 맥락으로 <Text style={[styles.lead, styles.bold]}>편지 초안</Text>을 만들어 드려요.
        </Text>
        {people.length > 0 && (
          <View style={styles.section}>
            <EntryTitle title="누구와의 일정인가요?" need="선택" />
            <ChoiceChips
              name="누구와의 일정인가요?"
              choices={people.map(({ id, name }) => ({ value: id, label: name }))}
              chosen={chosenId}
              onChoose={id => setChosenId(id === chosenId ? null : id)}
            />
          </View>
        )}
        <View style={styles.section}>
          <EntryTitle title="일정" />
          <EventTabs disabled={isPending} onPick={writeAbout} />
        </View>
        <View style={[styles.noteCard, { backgroundColor: soil[75] }]}>
          <Text style={[styles.note, { color: soil[700] }]}>
            일정의 <Text style={[styles.note, styles.bold]}>제목·날짜·메모만</Text> 초안 생성에 쓰여요. 캘린더 내용은
            저장되지 않습니다.
          </Text>
        </View>
      </ScrollView>
      <AiBusyOverlay active={isPending} delayMs={0} messages={WAIT_LINES.event} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { gap: pv(28), padding: spacing.lg, paddingBottom: STABLE_BOTTOM_INSET + pv(32) },
  lead: { fontSize: 18, lineHeight: 27 },
  bold: { fontWeight: 700 },
  section: { gap: pv(12) },
  noteCard: { padding: vs(16), borderRadius: radius.lg },
  note: { fontSize: 15, lineHeight: 22 },
})
