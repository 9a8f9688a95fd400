import { useRef, useState } from 'react'
import { applyMarks, type InsertedToken, removeInserted, splitUnits } from '@/domain/letters/text/emojiMarks'
import { hasEmoji } from '@/domain/letters/text/emojiRuns'
import { applyCorrections, type Span } from '@/domain/writing/corrections'
import { aiService } from '@/services/writing/ai'
import { showTryLater } from '@/stores/notices/failure'
import { showToast } from '@/stores/notices/toast'

type Assist = 'emoji' | 'spelling'

/** What the AI did to the text. */
type Change = {
  before: string
  after: string
  /** Emojis can be taken out again after more was typed; corrections can't. */
  added?: { tokens: InsertedToken[]; emojis: string[] }
  corrected?: Span[]
}

/** A change and what the user is told of it; or only the reason why there is none. */
type Outcome = { change?: Omit<Change, 'before'>; note?: string }

async function withEmojis(text: string, earlier: Change[], maxLen?: number): Promise<Outcome> {
  const units = splitUnits(text)
  const bare = units.filter(unit => !hasEmoji(unit.text))
  if (!bare.length) return { note: '이미 모든 문장에 이모지가 있어요' }
  const rounds = earlier.flatMap(({ added }) => added ?? [])
  const { marks } = await aiService.emojify(
    bare.map(unit => unit.text),
    rounds.length,
    rounds.flatMap(({ emojis }) => emojis),
  )
  const { text: after, ...added } = applyMarks(text, bare, marks, { noNewline: maxLen !== undefined, maxLen })
  return added.tokens.length ? { change: { after, added } } : { note: '넣을 만한 이모지를 찾지 못했어요' }
}

async function withCorrections(text: string): Promise<Outcome> {
  const { text: after, places } = applyCorrections(text, (await aiService.spellcheck(text)).corrections)
  if (!places.length) return { note: '고칠 곳이 없어요' }
  return { change: { after, corrected: places }, note: `${places.length}곳을 고쳤어요` }
}

const FAILURES: Record<Assist, string> = { emoji: '이모지를 넣지 못했어요', spelling: '맞춤법을 확인하지 못했어요' }

/** The text in the editor, to which the AI adds emojis and which it corrects, each of which can be undone. */
export function useAssistedText(firstText: string, maxLength?: number) {
  const [{ text, changes }, setState] = useState<{ text: string; changes: Change[] }>({ text: firstText, changes: [] })
  const [running, setRunning] = useState<Assist | null>(null)
  const latestText = useRef(text)
  const last = changes.at(-1)

  const show = (text: string, changes: Change[]) => {
    latestText.current = text
    setState({ text, changes })
  }
  const assist = async (kind: Assist) => {
    setRunning(kind)
    try {
      const { change, note } = await (kind === 'emoji' ? withEmojis(text, changes, maxLength) : withCorrections(text))
      // The answer is about a text that is no longer there.
      if (latestText.current !== text) return
      if (change) show(change.after, [...changes, { before: text, ...change }])
      if (note) showToast(note, change ? 'success' : 'info')
    } catch {
      showTryLater(FAILURES[kind])
    } finally {
      setRunning(null)
    }
  }
  const undo = ({ before, after, added }: Change) =>
    show(text === after ? before : removeInserted(text, added?.tokens ?? []), changes.slice(0, -1))

  return {
    text,
    type: (typed: string) => show(typed, typed ? changes.filter(({ added }) => added) : []),
    /** Where it was just corrected. */
    corrected: (last?.after === text && last.corrected) || [],
    running,
    assist,
    undo: last && (() => undo(last)),
  }
}
