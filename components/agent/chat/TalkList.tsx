/*
 * Shows the talk's entries in a scroll view, with a spinner while it loads and dots while the
 * agent works. A resumed talk is drawn from its end upwards in steps, whereas entries added since
 * are drawn at once. Each entry reports its typing to `useFollowing`, which also gets the layout
 * and scroll events, and a finished new answer goes to `announce` as a whole.
 */
import { startTransition, useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { Dots } from '@/components/agent/briefing/Dots'
import { Chip } from '@/components/agent/cards/Chip'
import { vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { spacing } from '@/components/kit/theme'
import { announce } from '@/device/system/announce'
import { Entry } from './Entry'
import { showOlder } from './opening'
import type { Agent } from './useAgent'
import { useFollowing } from './useFollowing'

const DRAWN_AT_ONCE = 16
const NEXT_DRAWN_AFTER_MS = 300
/**
 * Keeps what the user is looking at in its place while entries are added above it.
 */
const KEEP_PLACE = { minIndexForVisible: 0 }

/** How many of a resumed talk's first entries are not drawn yet: its end comes first, and the rest grows above it. */
function useUndrawn(resumedCount: number) {
  // With 40 resumed entries `drawn` goes 16, 32, 48, so 24, then 8, then 0 are left out. The lower
  // bound of 0 matters in the last step, where 40 - 48 would make `slice` count from the end.
  const [drawn, setDrawn] = useState(DRAWN_AT_ONCE)
  useEffect(() => {
    if (drawn >= resumedCount) return
    // Each step sets the timer for the next, until all are drawn. As a transition, the drawing
    // gives way to more urgent updates such as typing.
    const timer = setTimeout(() => startTransition(() => setDrawn(drawn + DRAWN_AT_ONCE)), NEXT_DRAWN_AFTER_MS)
    return () => clearTimeout(timer)
  }, [drawn, resumedCount])
  return Math.max(0, resumedCount - drawn)
}

/** The talk, scrolling beneath a header of that height. */
export function TalkList({ agent, headerH }: { agent: Agent; headerH: number }) {
  const { talk } = agent
  const { entries, older, isLoading, isBusy, resumedCount } = useStore(talk)
  const undrawn = useUndrawn(resumedCount)
  const { list, onLayout, onScroll, noteTop, followTyping } = useFollowing(talk)
  // Typed out in the list, an answer would be read piece by piece.
  const last = entries.length > resumedCount ? entries.at(-1) : undefined
  // Empty for the user's own turn, for an answer still pending and for a talk that was merely
  // resumed, so none of these is announced.
  const answer = last?.role === 'assistant' && !last.pending ? last.text : ''
  useEffect(() => {
    if (answer) announce(answer)
  }, [answer])
  // The top padding includes the header's height, since the list scrolls beneath it. The place is
  // kept only for resumed talks of more than 16 entries, the ones that `useUndrawn` lets grow
  // upwards. Tops are noted for animated entries alone.
  return (
    <ScrollView
      ref={list}
      contentContainerStyle={[styles.content, { paddingTop: headerH + vs(8) + 16 }]}
      keyboardShouldPersistTaps="handled"
      maintainVisibleContentPosition={resumedCount > DRAWN_AT_ONCE ? KEEP_PLACE : undefined}
      scrollEventThrottle={32}
      onLayout={onLayout}
      onScroll={onScroll}
    >
      {isLoading && <Spinner size={22} style={styles.centred} />}
      {!isLoading && older.length > 0 && (
        <View style={styles.centred}>
          <Chip label="이전 대화 보기" onPress={() => showOlder(talk)} />
        </View>
      )}
      {entries.slice(undrawn).map(entry => (
        <View
          key={entry.id}
          onLayout={entry.animate ? ({ nativeEvent }) => noteTop(entry.id, nativeEvent.layout.y) : undefined}
        >
          <Entry entry={entry} agent={agent} onLine={bottom => followTyping(entry.id, bottom)} />
        </View>
      ))}
      {isBusy && <Dots />}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  content: { gap: vs(14), paddingHorizontal: spacing.xl, paddingBottom: vs(20) },
  centred: { alignSelf: 'center' },
})
