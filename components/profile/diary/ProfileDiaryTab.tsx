/*
 * Joins the diary's list, today's local weather and the editor into one tab. The fetched entries
 * are grouped into days, and these are drawn bit by bit as the page scrolls. Pressing the box or a
 * card fills the editor state, which mounts the sheet; the sheet reports a saved entry to
 * useSavedCard and clears that state once closed.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { EntryHint, ValueBox } from '@/components/kit/fields/Entry'
import { useOpensItself } from '@/components/kit/fields/useOpensItself'
import { RiseIn, RiseStack } from '@/components/kit/motion/RiseIn'
import { pv } from '@/components/kit/scale'
import { useRevealOnScroll } from '@/components/kit/scrolling/useRevealOnScroll'
import { EmptyHero } from '@/components/kit/states/EmptyHero'
import { type PageScroll, useScrolled } from '@/components/people/page/pageScroll'
import { TabLoading } from '@/components/profile/TabLoading'
import { useTimeNow } from '@/device/system/clock'
import { autoWeather, diaryDays } from '@/domain/diary/diaryDays'
import { honorificCall } from '@/domain/people/names'
import type { DiaryEntry } from '@/domain/records/account/diary'
import { useDiary, useLocalWeather } from '@/services/diary/diaryQueries'
import { useAuthStore } from '@/stores/account/auth'
import { DiaryDayBlock } from './DiaryDayBlock'
import { DiaryEditorSheet } from './DiaryEditorSheet'
import { usePrompts } from './usePrompts'
import { useSavedCard } from './useSavedCard'
import { WeatherBanner } from './WeatherBanner'

const WRITE_AFTER_MS = 700

const HINT = `하루를 한 줄씩이라도 남겨 보세요.
쓴 글은 나만 볼 수 있고, 암호화해서 보관해요.`
const QUESTION = '오늘 하루는 어땠나요?'

type Props = {
  /** Opens the editor for a new entry by itself, once. */
  autoWrite?: boolean
  /**
   * Shared with the page around the tab: its scroll events reveal more days, and its toPlace goes
   * to useSavedCard.
   */
  scroll: PageScroll
}

/** The one-line diary: short private notes by day, each day with its weather. */
export function ProfileDiaryTab({ autoWrite = false, scroll }: Props) {
  const name = useAuthStore(store => store.user?.name)
  const now = useTimeNow()
  const diary = useDiary()
  const entries = diary.data
  const { data: local } = useLocalWeather()
  const { cardRef, onSaved } = useSavedCard(scroll.toPlace)
  // Until the list has come this is empty rather than undefined, so the hooks below can run in
  // each render.
  const days = diaryDays(entries ?? [])
  const { visibleCount, onScroll } = useRevealOnScroll(days.length, 60)
  useScrolled(scroll, onScroll)

  const prompts = usePrompts()
  const [lastPrompt, setLastPrompt] = useState<string>()
  // Memoized, so the question does not change while someone writes. Closing the editor stores it
  // as lastPrompt, which draws the next one.
  const prompt = useMemo(() => prompts?.randomDiaryPrompt(lastPrompt), [prompts, lastPrompt])

  // Null means closed, while an object without an entry means a new one is being written.
  const [editor, setEditor] = useState<{ entry?: DiaryEntry } | null>(null)
  // The user may be writing by the time that the editor would open by itself.
  const open = (entry?: DiaryEntry) => setEditor(current => current ?? { entry })
  const onClosed = () => {
    setEditor(null)
    setLastPrompt(prompt)
  }
  // Waits for the first list, even an empty one; after a failed load entries is undefined and
  // nothing opens.
  useOpensItself(open, WRITE_AFTER_MS, autoWrite && entries !== undefined)

  // The editor is given the entry as it stands in the newest list, so a refetch reaches an open
  // sheet. If the list no longer has it, the one it was opened with is used.
  return (
    <>
      <RiseIn index={0} playKey={0}>
        <EntryHint>{HINT}</EntryHint>
      </RiseIn>
      <WeatherBanner />
      <RiseStack startIndex={1}>
        <ValueBox
          name="일기 쓰기"
          value=""
          placeholder={name ? `${honorificCall(name)},\n${QUESTION}` : QUESTION}
          numberOfLines={0}
          onPress={() => open()}
        />
        {/* Also over a list that is there: it may lack the entry that was just saved. */}
        {(!entries || diary.isError) && (
          <View style={styles.missing}>
            <TabLoading load={diary} />
          </View>
        )}
        {entries?.length === 0 && !diary.isError && (
          <EmptyHero headline="오늘부터..." sub={'하루를 한 줄씩 남기면\n이 자리에 차곡차곡 쌓여요'} />
        )}
        {days.slice(0, visibleCount).map(day => (
          <DiaryDayBlock key={day.day} day={day} thisYear={now.getFullYear()} cardRef={cardRef} onOpen={open} />
        ))}
      </RiseStack>
      {editor && (
        <DiaryEditorSheet
          entry={entries?.find(({ id }) => id === editor.entry?.id) ?? editor.entry}
          prompt={prompt}
          weather={autoWeather(days, local, now)}
          onSaved={onSaved}
          onClosed={onClosed}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({ missing: { marginTop: pv(28) } })
