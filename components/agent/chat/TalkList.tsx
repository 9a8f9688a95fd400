import { ScrollView, StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { Dots } from '@/components/agent/briefing/Dots'
import { Chip } from '@/components/agent/cards/Chip'
import { vs } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { spacing } from '@/components/kit/theme'
import { Entry } from './Entry'
import { showOlder } from './opening'
import type { Agent } from './useAgent'
import { useFollowing } from './useFollowing'

/** The talk, scrolling beneath a header of that height. */
export function TalkList({ agent, headerH }: { agent: Agent; headerH: number }) {
  const { talk } = agent
  const { entries, older, isLoading, isBusy } = useStore(talk)
  const { list, onLayout, onScroll, noteTop, followTyping } = useFollowing(talk)
  return (
    <ScrollView
      ref={list}
      contentContainerStyle={[styles.content, { paddingTop: headerH + vs(8) + 16 }]}
      keyboardShouldPersistTaps="handled"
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
      {entries.map(entry => (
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
