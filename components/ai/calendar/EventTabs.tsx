/*
 * Shows the device's coming and past events under two tabs and hands the pressed one to the
 * caller's onPick. useCalendarEvents delivers either a word for a state without events or an
 * object with one list for each tab, and content() turns that into a notice with a retry, a
 * waiting or failure view, or a list of cards. The open tab and the length shown of each list are
 * state of this component, so switching tabs only picks another list and does not read the
 * calendar again.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SourceNotice } from '@/components/ai/DraftSourceParts'
import { PressCard, TapScale } from '@/components/kit/buttons/PressCard'
import { UnderlineButton } from '@/components/kit/buttons/UnderlineButton'
import { FontIcon } from '@/components/kit/pictures/FontIcon'
import { pv, vs } from '@/components/kit/scale'
import { Awaiting } from '@/components/kit/states/Awaiting'
import { Text } from '@/components/kit/text/Text'
import { radius, useColors } from '@/components/kit/theme'
import { useTimeNow } from '@/device/system/clock'
import { CALENDAR_WINDOW_DAYS, type CalendarEvent, formatEvent } from '@/domain/writing/calendarDraft'
import { useCalendarEvents } from './useCalendarEvents'

/**
 * The number of cards a list starts with, and also how many each press on the button below it
 * adds.
 */
const PAGE = 10
/**
 * These names are also the keys of TEXTS, of the counts and of the loaded lists, so a new tab
 * needs an entry in each of them.
 */
const TABS = ['upcoming', 'past'] as const
const TEXTS = {
  upcoming: { name: '다가오는 일정', empty: `앞으로 ${CALENDAR_WINDOW_DAYS}일 안에 잡힌 일정이 없어요.` },
  past: { name: '지난 일정', empty: `지난 ${CALENDAR_WINDOW_DAYS}일 안에 지난 일정이 없어요.` },
}

/**
 * While disabled is true the cards cannot be pressed, but the tabs and the button for more still
 * can.
 */
type Props = { disabled: boolean; onPick: (event: CalendarEvent) => void }

function EventCard({ event, disabled, onPick }: Props & { event: CalendarEvent }) {
  const { card, soil } = useColors()
  const now = useTimeNow()
  return (
    <PressCard disabled={disabled} onPress={() => onPick(event)} style={[styles.card, { backgroundColor: card }]}>
      <View style={styles.words}>
        <View style={[styles.badge, { backgroundColor: soil[25] }]}>
          <Text style={[styles.date, { color: soil[700] }]}>{formatEvent(event.startMs, now)}</Text>
        </View>
        <Text numberOfLines={1} style={[styles.title, { color: soil[900] }]}>
          {event.title}
        </Text>
      </View>
      <FontIcon name="chevron-forward" size={vs(20)} color={soil[500]} />
    </PressCard>
  )
}

/** The coming and the past events of the device's calendar, to pick one from. */
export function EventTabs(picking: Props) {
  const { card, soil } = useColors()
  const { calendar, load } = useCalendarEvents()
  const [tab, setTab] = useState<(typeof TABS)[number]>('upcoming')
  // Each tab remembers its own length: after one press under the coming events they show up to 20,
  // the past ones still up to 10.
  const [counts, setCounts] = useState({ upcoming: PAGE, past: PAGE })

  const content = () => {
    // This has to come before the general test for a string, which would also catch 'denied' and
    // show it as if it were still loading.
    if (calendar === 'denied') {
      return (
        <SourceNotice icon="calendar-outline" text="캘린더 접근 권한이 필요해요.">
          <UnderlineButton onPress={load}>다시 시도</UnderlineButton>
        </SourceNotice>
      )
    }
    // Only 'loading' and 'failed' are left here. Awaiting takes queries, so the reading is put in
    // the shape of one; isFetching can stay false because a retry sets the calendar back to
    // 'loading'.
    if (typeof calendar === 'string') {
      const reading = { isError: calendar === 'failed', isFetching: false, refetch: load }
      return <Awaiting queries={[reading]} failure={'일정을\n읽지 못했어요'} />
    }
    const events = calendar[tab]
    if (events.length === 0) return <SourceNotice icon="calendar-outline" text={TEXTS[tab].empty} />
    // With 23 events the list shows 10, then 20, then 23, and the button goes once the count has
    // reached the length. The key joins id and start, so entries that share an id stay apart as
    // long as they start at different times.
    return (
      <>
        {events.slice(0, counts[tab]).map(event => (
          <EventCard key={`${event.id} ${event.startMs}`} event={event} {...picking} />
        ))}
        {events.length > counts[tab] && (
          <TapScale onPress={() => setCounts({ ...counts, [tab]: counts[tab] + PAGE })} style={styles.more}>
            <Text style={[styles.label, { color: soil[700] }]}>{`${PAGE}개씩 더 보기`}</Text>
            <FontIcon name="chevron-down" size={vs(18)} color={soil[700]} />
          </TapScale>
        )}
      </>
    )
  }
  return (
    <View style={styles.list}>
      <View role="tablist" style={[styles.tabs, { backgroundColor: soil[75] }]}>
        {TABS.map(one => (
          <PressCard
            key={one}
            role="tab"
            aria-selected={one === tab}
            onPress={() => setTab(one)}
            style={[styles.tab, one === tab && { backgroundColor: card }]}
          >
            <Text style={[styles.label, { color: one === tab ? soil[900] : soil[700] }]}>{TEXTS[one].name}</Text>
          </PressCard>
        ))}
      </View>
      {content()}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: pv(10) },
  tabs: { flexDirection: 'row', padding: 3, borderRadius: radius.full, marginBottom: pv(2) },
  tab: { flex: 1, alignItems: 'center', paddingVertical: pv(11), borderRadius: radius.full },
  label: { fontSize: 16, lineHeight: 22, fontWeight: 600 },
  card: { flexDirection: 'row', alignItems: 'center', gap: vs(8), padding: vs(16), borderRadius: radius.lg },
  words: { flex: 1, gap: pv(8) },
  badge: { alignSelf: 'flex-start', paddingHorizontal: vs(8), paddingVertical: pv(3), borderRadius: radius.sm },
  date: { fontSize: 14, lineHeight: 20, fontWeight: 600 },
  title: { fontSize: 18, lineHeight: 25, fontWeight: 600, letterSpacing: -0.3 },
  more: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: vs(4), paddingVertical: pv(12) },
})
