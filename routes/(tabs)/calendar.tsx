/*
 * Shows one mailbox at a time, with a header and a letter list that share the same choice, load
 * state and scroll handling. Route params and the current mail time go into useMailboxChoice, and
 * its result, shown, drives the loading, the focused letter and both views. A link to a letter can
 * bring up a waiting overlay through useFocusedLetter. The list is mounted a moment after the
 * header.
 */
import { useFocusEffect, useLocalSearchParams } from 'expo-router'
import { useCallback, useRef } from 'react'
import { type FlatList, StyleSheet, View } from 'react-native'
import { AgentFab } from '@/components/agent/AgentFab'
import { useTurn } from '@/components/kit/motion/useTurn'
import { AiGeneratingOverlay } from '@/components/kit/states/AiGeneratingOverlay'
import { useAnalyzingProgress } from '@/components/kit/states/useAnalyzingProgress'
import { useColors } from '@/components/kit/theme'
import { MailboxHeader, type MailboxRewind } from '@/components/mailbox/header/MailboxHeader'
import { MailboxList } from '@/components/mailbox/MailboxList'
import { useFocusedLetter, waitLabels } from '@/components/mailbox/useFocusedLetter'
import { useMailTime } from '@/components/mailbox/useMail'
import { useMailboxChoice } from '@/components/mailbox/useMailboxChoice'
import { useMailboxes, useMailboxLoad } from '@/components/mailbox/useMailboxes'
import { useMailboxScroll } from '@/components/mailbox/useMailboxScroll'
import { NarrationCompletionWatcher } from '@/components/notifications/NarrationCompletionWatcher'
import { onTabPress } from '@/components/shell/tabs/tabPress'
import { useReentryRiseKey } from '@/components/shell/tabs/useReentryRiseKey'
import type { MailboxRequest } from '@/domain/mailbox/mailboxChoice'
import type { MailboxItem } from '@/domain/mailbox/mailItems'
import { useAppFeatures } from '@/services/app/features'

const LETTER_EXPECTED_MS = 4000

/**
 * The progress hook lives in this small component so that its updates redraw the overlay alone and
 * not the whole screen with its list.
 */
function LetterWait({ visible, mailbox }: { visible: boolean; mailbox?: string }) {
  const progress = useAnalyzingProgress(visible, waitLabels(mailbox), LETTER_EXPECTED_MS, true)
  return <AiGeneratingOverlay inline visible={visible} {...progress} />
}

export default function CalendarScreen() {
  const { soil } = useColors()
  const { agentChat } = useAppFeatures()
  const request = useLocalSearchParams<MailboxRequest>()
  const now = useMailTime()
  // The params are only a request; what is on screen is the resolved choice. The code below
  // therefore reads shown.mailbox, and only the overlay's wording uses request.mailbox.
  const shown = useMailboxChoice(request, useMailboxes(now))
  // The second argument is true while the chosen mailbox has no items to show.
  const load = useMailboxLoad(shown.mailbox, shown.items.length === 0)
  // isWaitShown alone does not bring up the overlay: a load in the state 'failed' keeps it hidden,
  // so a wait that cannot end is not shown.
  const { card, isWaitShown } = useFocusedLetter(request, shown.items)

  const list = useRef<FlatList<MailboxItem>>(null)
  const scroll = useMailboxScroll(list, shown.mailbox)
  const riseKey = useReentryRiseKey()
  // The letters follow their header by a frame: together they would hold the tabs up.
  const isListDue = useTurn(true)
  const rewind = useRef<MailboxRewind>(null)
  // The arrow returns what onTabPress returns, which makes it the cleanup when the screen loses
  // focus. The empty dependency list keeps the callback stable, so renders in between do not
  // subscribe again, and the ref is read only at the moment of the press.
  useFocusEffect(useCallback(() => onTabPress('calendar', () => rewind.current?.step()), []))

  return (
    <View style={[styles.page, { backgroundColor: soil[25] }]}>
      <MailboxHeader ref={rewind} shown={shown} isKnown={load.state === 'known'} scroll={scroll} />
      {isListDue && (
        <MailboxList ref={list} shown={shown} load={load} scroll={scroll} now={now} focused={card} riseKey={riseKey} />
      )}
      <NarrationCompletionWatcher />
      {agentChat && <AgentFab />}
      <LetterWait visible={isWaitShown && load.state !== 'failed'} mailbox={request.mailbox} />
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden' } })
