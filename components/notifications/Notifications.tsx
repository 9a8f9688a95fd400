/*
 * Puts the feed on a scrolling page with a blurred header, tabs that stick below it, and pull to
 * refresh. The feed's status chooses between spinner, error and list, and the chosen tab decides
 * whether all or just the unread items are listed. Opening an item or pressing the read-all chip
 * writes to the seen store. Heights measured on layout feed the sticky tabs and the place of the
 * refresh spinner.
 */
import { useRef, useState } from 'react'
import { Animated, type ScrollView, StyleSheet, View } from 'react-native'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { pv, vs } from '@/components/kit/scale'
import { BlurFill, BlurTitleHeader, useBlurHeaderH } from '@/components/kit/screens/BlurHeader'
import { NavBack } from '@/components/kit/screens/NavBack'
import { PullRefreshSpinner, usePullRefreshSpinner } from '@/components/kit/scrolling/pullRefresh'
import { useStickyBlurTab } from '@/components/kit/scrolling/useStickyBlurTab'
import { ErrorState } from '@/components/kit/states/ErrorState'
import { Spinner } from '@/components/kit/states/Spinner'
import { CopyrightFooter } from '@/components/kit/text/CopyrightFooter'
import { Text } from '@/components/kit/text/Text'
import { fonts, spacing, useColors } from '@/components/kit/theme'
import type { NotificationItem } from '@/domain/notifications/item'
import { useFeed } from '@/services/notifications/feed'
import { useNotificationSeenStore } from '@/services/notifications/notificationSeen'
import { LONG_TOAST_MS, showToast } from '@/stores/notices/toast'
import { FeedCards } from './FeedCards'
import { type FeedTab, FeedTabs } from './FeedTabs'
import { useWelcomeGreetings } from './useWelcomeGreetings'

const HEADER = vs(60)
/**
 * Stands in until the heading has been laid out: two lines of 32, without the padding above them.
 */
const LEAD_GUESS = 64
const QUIET_HOURS_NOTE =
  "휴대폰 알림은 밤 9시~아침 9시에는 아침에 모아 보내드려요('지금 보내기 · 곧' 편지는 예외). 받을 알림의 종류는 설정 > 알림 설정에서 바꿀 수 있어요."

/** The page of the user's notifications. Only opening one, or all at once, makes them read. */
export function Notifications({ onOpen }: { onOpen: (item: NotificationItem) => void }) {
  const { sage, soil, stone } = useColors()
  const { items, unread, seenIds, status, hasGaps, refetch } = useFeed()
  const markSeen = useNotificationSeenStore(store => store.markSeen)
  // Called here and not in FeedCards, which is remounted whenever the tab changes and would lose
  // any state the hook holds.
  const greetings = useWelcomeGreetings()
  const [tab, setTab] = useState<FeedTab>('all')

  const scroll = useRef<ScrollView>(null)
  const [headerHeight, setHeaderHeight] = useBlurHeaderH(HEADER)
  const [leadHeight, setLeadHeight] = useState(LEAD_GUESS)
  // The second height is where the tabs lie in the content: the padding of headerHeight comes
  // first, then the heading. With a header of 60 and a heading of 76 they begin at 136.
  const { stuck, blockH, blockStyle, onBlockLayout, onScroll } = useStickyBlurTab(
    headerHeight,
    headerHeight + leadHeight,
  )

  // A falsy result of refetch counts as failure and is told by a toast, so a failed pull is
  // noticed even with a list on the page.
  const refresh = async () => {
    if (!(await refetch())) showToast('알림을 불러오지 못했어요\n잠시 후 다시 당겨 주세요', 'error', LONG_TOAST_MS)
  }
  const pull = usePullRefreshSpinner(refresh)

  // Pressing the tab that is already chosen scrolls to the top; setting the same tab again changes
  // nothing.
  const chooseTab = (chosen: FeedTab) => {
    if (chosen === tab) scroll.current?.scrollTo({ y: 0 })
    setTab(chosen)
  }
  // Marks the item as seen before handing it on, so every way of opening one from the list makes
  // it read, the welcome footer's included.
  const open = (item: NotificationItem) => {
    markSeen([item.id])
    onOpen(item)
  }
  // FeedCards is keyed by the tab, so a switch mounts it afresh at its first page instead of
  // carrying over how far the other list was unfolded.
  const listed = tab === 'all' ? items : unread
  // Heading, tabs and cards wait for success. Until then the refresh spinner sits 12 below the
  // header, and afterwards below the heading and the tabs.
  const hasList = status === 'success'
  // While the tabs are stuck they draw a blur of their own, with upBy set to the header's height,
  // and the header hides its blur so that the two don't overlap. The header gets its blur back if
  // the list goes away, even when stuck is still true.
  return (
    <View style={[styles.page, { backgroundColor: soil[25] }]}>
      <BlurTitleHeader onHeight={setHeaderHeight} hideBlur={stuck && hasList}>
        <View style={styles.header}>
          <NavBack />
        </View>
      </BlurTitleHeader>
      <Animated.ScrollView
        ref={scroll}
        onScroll={onScroll(pull.onScroll)}
        onScrollEndDrag={pull.onScrollEndDrag}
        scrollEventThrottle={16}
        contentContainerStyle={[styles.content, { paddingTop: headerHeight }]}
        {...pull.touchProps}
      >
        {status === 'pending' && (
          <View style={styles.centre}>
            <Spinner size={52} color={sage[500]} />
          </View>
        )}
        {status === 'error' && <ErrorState message={'알림을\n살피지\n못했어요'} onAction={refetch} />}
        {hasList && (
          <>
            <View onLayout={({ nativeEvent }) => setLeadHeight(nativeEvent.layout.height)}>
              <Text role="heading" style={[styles.lead, { color: soil[900] }]}>
                {'알림을\n확인하세요'}
              </Text>
            </View>
            <Animated.View style={blockStyle} onLayout={onBlockLayout}>
              {stuck && <BlurFill upBy={headerHeight} />}
              <FeedTabs
                tab={tab}
                unreadCount={unread.length}
                onTab={chooseTab}
                onReadAll={() => markSeen(unread.map(({ id }) => id))}
              />
            </Animated.View>
            <View style={styles.list}>
              {hasGaps && (
                <UnderlineButton onPress={refetch} style={styles.gaps}>
                  불러오지 못한 알림이 있어요 · 다시 시도
                </UnderlineButton>
              )}
              <FeedCards
                key={tab}
                items={listed}
                seenIds={seenIds}
                greetings={greetings}
                topEdge={headerHeight}
                onOpen={open}
              />
              {listed.length === 0 && (
                <ErrorState message={'다\n읽었어요'} actionLabel="전체보기로 이동" onAction={() => setTab('all')} />
              )}
            </View>
            <Text style={[styles.note, { color: stone[500] }]}>{QUIET_HOURS_NOTE}</Text>
            <CopyrightFooter underNav />
          </>
        )}
      </Animated.ScrollView>
      <PullRefreshSpinner
        pullOpacity={pull.pullOpacity}
        color={sage[500]}
        top={headerHeight + (hasList ? leadHeight + blockH : 12)}
      />
    </View>
  )
}

/**
 * The flexGrow on the content makes it at least as tall as the page, which gives the loading
 * spinner a height to be centred in. The same on the list takes up spare room, so with few cards
 * the note and the footer stay at the bottom.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { height: HEADER, flexDirection: 'row', alignItems: 'center', paddingHorizontal: spacing.lg },
  content: { flexGrow: 1 },
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  lead: {
    fontFamily: fonts.display,
    fontSize: 24,
    lineHeight: 32,
    paddingTop: pv(12),
    paddingHorizontal: spacing.lg + 4,
  },
  list: { flexGrow: 1, paddingHorizontal: spacing.lg },
  gaps: { alignSelf: 'center', marginBottom: pv(16) },
  note: { fontSize: 13, lineHeight: 19, marginTop: pv(20), paddingHorizontal: spacing.lg + 4 },
})
