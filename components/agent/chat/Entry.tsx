/*
 * Draws one turn of the talk as a divider, as the user's bubble, or as an answer with its postcard
 * and offers beneath. An answer is either a plain bubble or is typed out by `TypedBriefing`, which
 * on finishing adds the entry's id to `typedIds` in the talk's store. What belongs under an answer
 * waits for that, so cards don't appear beneath a half-written text.
 */
import { StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { TypedBriefing } from '@/components/agent/briefing/TypedBriefing'
import { BUBBLE_TEXT } from '@/components/agent/cards/Cards'
import { isTyping } from '@/components/agent/talk'
import { latinRuns } from '@/components/agent/textRuns'
import { fv, fvf, vs } from '@/components/kit/scale'
import { Text } from '@/components/kit/text/Text'
import { fonts, radius, useColors } from '@/components/kit/theme'
import { type AgentMessage, isLink } from '@/domain/agent/entries'
import { Offers, PostcardOffers } from './Offers'
import type { Agent } from './useAgent'

/**
 * The colour is added where this is used, because it comes from the theme hook and is known only
 * within a component.
 */
const TYPED = { fontFamily: fonts.letter, fontSize: fvf(20), lineHeight: fvf(33), letterSpacing: fvf(-1.3) }

function Bubble({ text, isOwn }: { text: string; isOwn?: boolean }) {
  const { card, soil } = useColors()
  const style = { ...BUBBLE_TEXT, ...(isOwn ? { fontFamily: fonts.medium, color: soil[25] } : { color: soil[900] }) }
  return (
    <View style={[styles.bubble, isOwn ? styles.own : styles.agents, { backgroundColor: isOwn ? soil[900] : card }]}>
      <Text selectable style={style}>
        {latinRuns(text, style)}
      </Text>
    </View>
  )
}

/**
 * `onLine` is handed on to `TypedBriefing`, and through it the list learns how far down the typing
 * has come.
 */
type Props = { entry: AgentMessage; agent: Agent; onLine: (bottom: number) => void }

/** One turn of the talk. */
export function Entry({ entry, agent, onLine }: Props) {
  const { id, role, text, cards, marks, animate = false, plain, pending, eph, divider } = entry
  const { talk, runCard } = agent
  const { soil, hairlineStrong } = useColors()
  // These selectors give plain booleans, so a change elsewhere in the talk redraws this entry only
  // if one of them flips. They stand above the early returns because React needs the same hooks in
  // the same order on each render.
  const isBeingTyped = useStore(talk, ({ typedIds }) => isTyping(entry, typedIds))
  // Compared by identity, so only the last entry can be open. It closes as soon as another entry
  // follows or the agent gets busy.
  const isOpen = useStore(talk, ({ entries, isBusy }) => entries.at(-1) === entry && !isBusy)
  // The postcard moves: an edit that brings a new answer gives it that answer's id, and then this
  // turns false here and true there.
  const hasWork = useStore(talk, ({ postcard }) => postcard?.entryId === id)

  const note = [styles.note, { color: soil[600] }]
  // Comes before the look at `role`, so a divider is never drawn as a bubble, whatever role it
  // has.
  if (divider) {
    const line = <View style={[styles.line, { backgroundColor: hairlineStrong }]} />
    return (
      <View style={styles.divider}>
        {line}
        <Text style={note}>{text}</Text>
        {line}
      </View>
    )
  }
  if (role === 'user') return <Bubble text={text} isOwn />
  // Link cards go into the typed text itself. A plain bubble has no room for them, so `Offers`
  // shows them as chips instead. The postcard part is drawn for work or for pictures, since an
  // answer to an edit can carry the work without offering any pictures.
  return (
    <View style={styles.answer}>
      {plain ? (
        <Bubble text={text} />
      ) : (
        <TypedBriefing
          text={text}
          cards={cards.filter(isLink)}
          marks={marks}
          animate={animate}
          pending={pending}
          style={{ ...TYPED, color: soil[900] }}
          onRunCard={runCard}
          onLine={onLine}
          onDone={() => talk.setState(({ typedIds }) => ({ typedIds: [...typedIds, id] }))}
        />
      )}
      {!isBeingTyped && (
        <>
          {(hasWork || entry.postcards) && <PostcardOffers entry={entry} agent={agent} />}
          {eph && <Text style={note}>편지 내용이 담겨 있어 이 대화는 저장되지 않아요</Text>}
          <Offers entry={entry} agent={agent} isOpen={isOpen} />
        </>
      )}
    </View>
  )
}

/**
 * `own` and `agents` each set one lower corner apart, on the side where the bubble stands, and so
 * must come after `bubble` in the style list to win over its radius.
 */
const styles = StyleSheet.create({
  answer: { gap: vs(10), paddingVertical: vs(4) },
  bubble: { maxWidth: '86%', paddingHorizontal: vs(16), paddingVertical: vs(11), borderRadius: radius.xl },
  own: { alignSelf: 'flex-end', borderBottomRightRadius: vs(6) },
  agents: { alignSelf: 'flex-start', borderBottomLeftRadius: vs(6) },
  divider: { flexDirection: 'row', alignItems: 'center', gap: vs(12), paddingVertical: vs(8) },
  line: { flex: 1, height: StyleSheet.hairlineWidth },
  note: { fontSize: fv(13), letterSpacing: -0.2 },
})
