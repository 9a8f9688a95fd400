/*
 * Shows the suggested letters on home and keeps what the user has done with them. Suggestions from
 * the query lose those hidden in `view` or put off for today, are mixed unless `live` is set, and
 * are then cut to `count` cards. Tapping a card hands its suggestion to `start`; declining it
 * opens one sheet shared by the whole list, whose answer comes back to `dismiss`. Through `ref` a
 * parent can call `refresh`, which starts a new view and fetches again.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { HomeLead } from '@/components/home/HomeLead'
import { PressCard } from '@/components/kit/buttons/PressCard'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { fv, hs, pv, vs } from '@/components/kit/scale'
import { SkeletonSuggestionCard } from '@/components/kit/states/SkeletonSuggestionCard'
import { Text } from '@/components/kit/text/Text'
import { spacing, useColors } from '@/components/kit/theme'
import { BETWEEN_WORDS } from '@/device/drawing/wordBreak'
import { useToday } from '@/device/system/clock'
import { seededRandom } from '@/domain/math/seededRandom'
import { nim } from '@/domain/people/names'
import type { Suggestion } from '@/domain/records/home/suggestion'
import { type DismissKind, dismissalOf } from '@/domain/suggestions/suggestedLetter'
import { mixSuggestions, PAGE_SIZE } from '@/domain/suggestions/suggestionOrder'
import { useDismissSuggestion, useRefreshSuggestions, useSuggestions } from '@/services/suggestions/suggestionQueries'
import { useAuthStore } from '@/stores/account/auth'
import { useCalendarLinkStore } from '@/stores/home/deviceLinks'
import { useLaterSuggestionsStore } from '@/stores/home/laterSuggestions'
import { LinkPrompt } from './LinkPrompt'
import { SuggestionCard } from './SuggestionCard'
import { SuggestionDismissSheet } from './SuggestionDismissSheet'
import { SuggestionProgressRow } from './SuggestionProgressRow'
import { useListPlace } from './useListPlace'
import { useSuggestionStart } from './useSuggestionStart'

export type SuggestionsHandle = { refresh: () => Promise<void> }

/** How the user has left the list since the last refresh. The seed keeps its order from one drawing to the next. */
const newView = () => ({ hiddenIds: [] as string[], count: PAGE_SIZE, seed: Math.random() })

/** The letters that home proposes to write, as cards. */
export function SuggestionSection({ ref }: { ref?: Ref<SuggestionsHandle> }) {
  const { soil } = useColors()
  const name = useAuthStore(({ user }) => user?.name)
  const { data, isLoading, photoProgress } = useSuggestions()
  const { live, active, isComing, total, shown, skeleton } = photoProgress
  const listTop = useRef<View>(null)
  // Once cards are neither active nor coming, the measuring stops and the shared place goes back
  // to 'ahead'.
  useListPlace(listTop, active || isComing)
  const { start, overlay } = useSuggestionStart()
  const { mutate: dismissOnServer } = useDismissSuggestion()
  // `newView` is passed uncalled, so the seed is drawn once at mount and not at every drawing.
  const [view, setView] = useState(newView)
  const today = useToday()
  const later = useLaterSuggestionsStore()
  // The sheet keeps its suggestion while it slides away.
  const [asking, setAsking] = useState<{ about?: Suggestion; isOpen: boolean }>({ isOpen: false })
  const closeSheet = () => setAsking({ ...asking, isOpen: false })

  const refreshSuggestions = useRefreshSuggestions()
  // The returned promise is that of the fetch, so the parent can wait for it. The new view is set
  // beforehand: one page, nothing hidden, and a new seed for the order. Suggestions put off for
  // today stay out, since their store isn't touched.
  useImperativeHandle(ref, () => ({
    refresh: () => {
      setView(newView())
      return refreshSuggestions()
    },
  }))

  // `about` comes from this drawing's state, so closing the sheet first doesn't lose it. 'later'
  // is tested before the calendar, so an event's suggestion can be put off like the others.
  const dismiss = (kind: DismissKind) => {
    const { about } = asking
    closeSheet()
    if (!about) return
    // Hides the card at once, whichever store or request records the answer. A refresh empties
    // this list, so from then on the fetched data and the put-off ids decide.
    setView({ ...view, hiddenIds: [...view.hiddenIds, about.id] })
    if (kind === 'later') return later.putOff(about.id, today)
    // A calendar suggestion is dismissed by the id of its event, in the device's store; the server
    // isn't told, and `kind` isn't passed on.
    if (about.calendarEvent) useCalendarLinkStore.getState().dismissEvent(about.calendarEvent.id)
    else dismissOnServer(dismissalOf(about, kind))
  }

  // The ids count only while `dayMs` equals the time of `today`. When the day changes they stop
  // applying together, without having to be cleared.
  const isPutOff = (id: string) => later.dayMs === today.getTime() && later.ids.includes(id)
  // Filtered before the cut to `count`, so the next suggestion moves up into the room of a
  // dismissed one.
  const wanted = data.filter(({ id }) => !view.hiddenIds.includes(id) && !isPutOff(id))
  // The generator is made anew from the same seed each time, so a redraw or a tap for more cards
  // doesn't shuffle the list. While `live`, the order of the data is kept.
  const list = live ? wanted : mixSuggestions(wanted, active, seededRandom(String(view.seed)))
  return (
    <>
      {(isLoading || list.length > 0 || skeleton) && (
        <View style={styles.section}>
          <HomeLead text={'오늘은\n이런 편지 어때요?'} />
          <SuggestionProgressRow active={active} keepsRoom={isComing} total={total} />
          <View style={styles.cards}>
            {isLoading ? <SkeletonSuggestionCard slideIn={false} /> : <LinkPrompt />}
            <View ref={listTop} collapsable={false} />
            {skeleton && <SkeletonSuggestionCard key={shown} seed={shown} {...skeleton} />}
            {list.slice(0, view.count).map(suggestion => (
              <SuggestionCard
                key={suggestion.id}
                suggestion={suggestion}
                seed={shown - 1}
                onStart={() => start(suggestion)}
                onDismiss={() => setAsking({ about: suggestion, isOpen: true })}
              />
            ))}
            {list.length > view.count && (
              <PressCard onPress={() => setView({ ...view, count: view.count + PAGE_SIZE })} style={styles.more}>
                <Text style={[styles.moreText, { color: soil[700] }]}>더 보기</Text>
                <FontIcon name="chevron-down" size={vs(16)} color={soil[700]} />
              </PressCard>
            )}
            {!isLoading && (
              <Text style={[styles.footer, { color: soil[600] }]}>
                {`오늘의 편지 제안은 ${nim(name || '나')}의 활동내역을 살피고\n상황에 맞는 초안을 작성해 드립니다`}
              </Text>
            )}
          </View>
        </View>
      )}
      {overlay}
      <SuggestionDismissSheet
        visible={asking.isOpen}
        hasPhoto={asking.about?.source === 'photo'}
        onClose={closeSheet}
        onConfirm={dismiss}
      />
    </>
  )
}

const styles = StyleSheet.create({
  section: { paddingTop: pv(16), paddingBottom: pv(24) },
  cards: { marginTop: pv(20), paddingHorizontal: spacing.lg },
  more: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: vs(4), minHeight: 48 },
  moreText: { fontSize: fv(16), fontWeight: 600 },
  footer: {
    marginTop: pv(12),
    marginHorizontal: hs(6),
    fontSize: 13,
    lineHeight: 20,
    textAlign: 'center',
    ...BETWEEN_WORDS,
  },
})
