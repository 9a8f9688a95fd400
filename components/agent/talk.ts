import { createStore } from 'zustand'
import type { AgentMessage } from '@/domain/agent/entries'
import type { PostcardWork } from '@/domain/agent/postcardWork'
import type { AgentCard } from '@/domain/records/letters/agent'

type TalkState = {
  entries: AgentMessage[]
  /** An earlier talk, behind its button. */
  older: AgentMessage[]
  /** How many of the entries are those of a recent talk that goes on. */
  resumedCount: number
  isLoading: boolean
  /** When it was opened, in ms, as long as nobody has said anything since. */
  openedAt: number | null
  /** An answer is awaited. There is only one at a time. */
  isBusy: boolean
  /** The ids of the entries that have been typed out. */
  typedIds: number[]
  /** The act that takes the next line that the user types. */
  pendingAct: AgentCard | null
  /** The one postcard that is being made, and the entry under which it stands. */
  postcard: { entryId: number; work: PostcardWork } | null
  /** The next line is the postcard's place, whatever act is pending. */
  asksForPlace: boolean
}

export type Said = Partial<Omit<AgentMessage, 'id'>> & { text: string }

export const SOMETHING_ELSE = ['다른 것도 추천해 줘']

let nextId = 0

export const entryOf = ({
  role = 'assistant',
  cards = [],
  marks = [],
  followups = [],
  ...said
}: Said): AgentMessage => ({
  ...said,
  id: nextId++,
  role,
  cards,
  marks,
  followups,
})

export const isTyping = ({ id, animate, plain }: AgentMessage, typedIds: number[]) =>
  !!animate && !plain && !typedIds.includes(id)

export type Talk = ReturnType<typeof createTalk>

/** The talk of one visit to the agent. */
export function createTalk() {
  const store = createStore<TalkState>()(() => ({
    entries: [],
    older: [],
    resumedCount: 0,
    isLoading: true,
    openedAt: 0,
    isBusy: false,
    typedIds: [],
    pendingAct: null,
    postcard: null,
    asksForPlace: false,
  }))
  const add = (said: Said) => {
    const entry = entryOf(said)
    store.setState(({ entries }) => ({ entries: [...entries, entry], openedAt: null }))
    return entry.id
  }
  return {
    ...store,
    add,
    hear: (text: string) => add({ role: 'user', text }),
    /** Types an answer out. */
    answer: (said: Said) => add({ animate: true, ...said }),
    /** Answers in a bubble. */
    say: (text: string, cards?: AgentCard[]) => add({ text, cards, animate: true, plain: true }),
    whileBusy: (work: () => Promise<unknown>) => {
      store.setState({ isBusy: true })
      return work().finally(() => store.setState({ isBusy: false }))
    },
  }
}
