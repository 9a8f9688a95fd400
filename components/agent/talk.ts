import { createStore } from 'zustand'
import type { AgentMessage } from '@/domain/agent/entries'
import type { AgentCard } from '@/domain/records/agent'

type TalkState = {
  entries: AgentMessage[]
  /** An earlier talk, behind its button. */
  older: AgentMessage[]
  isLoading: boolean
  /** An answer is awaited. There is only one at a time. */
  isBusy: boolean
  /** The ids of the entries that have been typed out. */
  typedIds: number[]
  /** The act that takes the next line that the user types. */
  pendingAct: AgentCard | null
}

export type Said = Partial<Omit<AgentMessage, 'id'>> & { text: string }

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
    isLoading: true,
    isBusy: false,
    typedIds: [],
    pendingAct: null,
  }))
  const add = (said: Said) => {
    const entry = entryOf(said)
    store.setState(({ entries }) => ({ entries: [...entries, entry] }))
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
