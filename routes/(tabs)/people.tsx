/*
 * Lists the people the user writes to, built by peopleRows from recipients, written letters,
 * received memorials and the user's own personas. The measured header height sets where the list,
 * the spinner and the scroll targets begin. Sheets for adding a person or a persona are opened
 * through usePeopleSheets, and the memo sheet reports its phase back here. A balloon beside the
 * add button waits until nothing else asks for attention.
 */
import { useLocalSearchParams, useScrollToTop } from 'expo-router'
import { useRef, useState } from 'react'
import { type FlatList, ScrollView, StyleSheet, View } from 'react-native'
import { AgentFab } from '@/components/agent/AgentFab'
import { useTurn } from '@/components/kit/motion/useTurn'
import { SpeechBubble } from '@/components/kit/notices/SpeechBubble'
import { useScreenFocused } from '@/components/kit/screens/active'
import { PullRefreshSpinner, usePullRefreshSpinner } from '@/components/kit/scrolling/pullRefresh'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { spacing, useColors } from '@/components/kit/theme'
import { useMailTime } from '@/components/mailbox/useMail'
import { AddPersonaSheet } from '@/components/people/adding/AddPersonaSheet'
import { AddRecipientSheet } from '@/components/people/adding/AddRecipientSheet'
import { ADD_BUTTON_SIZE, AddPersonButton } from '@/components/people/list/AddPersonButton'
import { DailyMemoSheet } from '@/components/people/list/DailyMemoSheet'
import { PeopleHeader } from '@/components/people/list/PeopleHeader'
import { PeopleList } from '@/components/people/list/PeopleList'
import { type PeopleRow, peopleRows } from '@/components/people/list/peopleRows'
import { useAddBalloon } from '@/components/people/list/useAddBalloon'
import type { MemoPhase } from '@/components/people/list/useMemoOffer'
import { usePeopleScroll } from '@/components/people/list/usePeopleScroll'
import { usePeopleSheets } from '@/components/people/list/usePeopleSheets'
import { useReentryRiseKey } from '@/components/shell/tabs/useReentryRiseKey'
import { ADD_BALLOON_TEXT } from '@/domain/people/addBalloon'
import { useAppFeatures } from '@/services/app/features'
import { useMemorials } from '@/services/letters/memorialQueries'
import { useMessages } from '@/services/letters/messageQueries'
import { useRecipients } from '@/services/people/recipientQueries'
import { useSelfPersonas } from '@/services/people/selfPersonaQueries'
import { useAuthStore } from '@/stores/account/auth'

/**
 * Stands in for the header's height until it has been measured, so that the first drawing does not
 * begin under the header.
 */
const HEADER_GUESS = 96

export default function PeopleScreen() {
  const { soil } = useColors()
  const { agentChat, selfReply } = useAppFeatures()
  const userGender = useAuthStore(({ user }) => user?.gender)
  const { data: people, isError, refetch } = useRecipients()
  // Letters and memorials default to empty lists, so the rows can be drawn as soon as the people
  // arrive and are worked out again when the rest comes in.
  const { data: written = [], refetch: refetchLetters } = useMessages()
  const { data: received = [] } = useMemorials()
  const { personas } = useSelfPersonas()
  const now = useMailTime()
  // Without people there are no rows. Personas are passed as null when the selfReply feature is
  // off, which peopleRows can tell apart from personas that are merely not there yet or empty.
  const rows = people
    ? peopleRows({ people, written, received, personas: selfReply ? personas : null, userGender }, now)
    : []

  // The list follows the screen by a moment. A browser begins the first drawing of a screen anew whenever something else
  // moves, such as the tab bar, and would never get to the end of a long one.
  const isListDue = useTurn(true)

  const riseKey = useReentryRiseKey()
  // Zero means not yet measured. The fallback uses || for that reason: 0 gives 96, while a
  // measured 110 is kept as it is.
  const [headerHeight, setHeaderHeight] = useState(0)
  const topEdge = headerHeight || HEADER_GUESS
  const list = useRef<FlatList<PeopleRow>>(null)
  // A press of this tab while it is in front scrolls the list to its top.
  useScrollToTop(list)
  // Params of a link that asks for a certain person; usePeopleScroll gets them together with the
  // rows they have to be found in.
  const wanted = useLocalSearchParams<{ focus?: string; t?: string }>()
  const { toTop, followPin } = usePeopleScroll(list, rows, topEdge, wanted)
  // pullOpacity and spacerHeight are taken out so that what remains in pull can be spread onto a
  // scroll view as props. The spinner runs until both the recipients and the letters have been
  // fetched again.
  const {
    pullOpacity,
    touchProps,
    spacerHeight: _,
    ...pull
  } = usePullRefreshSpinner(() => Promise.all([refetch(), refetchLetters()]))

  const sheets = usePeopleSheets()
  // Starts as 'checking' and changes only when DailyMemoSheet reports through onPhase. The sheet
  // must therefore stay mounted, even while disabled, or the balloon would never get its turn.
  const [memoPhase, setMemoPhase] = useState<MemoPhase>('checking')
  const addButton = useRef<View>(null)
  // The balloon may show only on a focused screen with its people loaded, the recipient sheet
  // closed and the memo offer finished. With all of that true but the phase still 'checking', the
  // result is false.
  const isCalm = useScreenFocused() && !!people && !sheets.adding.visible && memoPhase === 'done'
  // The hook gets the button's ref to place the balloon. A top of null means hidden, and the ?? 0
  // in the position below only fills in for that state.
  const balloon = useAddBalloon(addButton, isCalm)

  // Three states exclude one another here. Loaded people show the list, even if a later refetch
  // fails, because the error page also needs people to be missing. Without people, an error shows
  // that page and anything else the spinner, which sits in a ScrollView so that it can be pulled
  // as well.
  return (
    <View style={[styles.page, { backgroundColor: soil[25] }]}>
      {people && isListDue && (
        <PeopleList
          ref={list}
          rows={rows}
          riseKey={riseKey}
          topEdge={topEdge}
          onPin={followPin}
          onMissingSelf={dir => sheets.makeSelf({ fixedDir: dir })}
          {...pull}
          {...touchProps}
        />
      )}
      {!people && isError && <ErrorState message={'마음을\n다시\n여며볼게요'} onAction={refetch} />}
      {!people && !isError && (
        <ScrollView contentContainerStyle={[styles.waiting, { paddingTop: topEdge }]} {...pull} {...touchProps}>
          <Spinner size={52} />
        </ScrollView>
      )}
      <PullRefreshSpinner pullOpacity={pullOpacity} top={topEdge + 8} />

      <PeopleHeader height={headerHeight} onHeight={setHeaderHeight} count={people?.length} onPressTitle={toTop}>
        <AddPersonButton
          ref={addButton}
          rising={people ? { rows: rows.length, playKey: riseKey } : null}
          onPress={sheets.add}
        />
      </PeopleHeader>
      <SpeechBubble
        visible={balloon.top !== null}
        text={ADD_BALLOON_TEXT}
        position={{ top: balloon.top ?? 0, right: spacing.lg + 2 }}
        tailSide="top"
        tailFrom="right"
        tailOffset={ADD_BUTTON_SIZE / 2 + 8}
        hideAfterMs={8000}
        onDismiss={balloon.dismiss}
      />
      {agentChat && <AgentFab />}

      <AddRecipientSheet {...sheets.adding} />
      <AddPersonaSheet {...sheets.makingSelf} />
      <DailyMemoSheet enabled={!!people?.length && !sheets.adding.visible} onPhase={setMemoPhase} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  waiting: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
})
