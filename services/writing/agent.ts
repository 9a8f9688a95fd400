/*
 * Talks to the writing agent on the server and fills the gaps in its answers: missing lists become
 * empty, missing flags false, so that callers needn't check for them. Cards from the chat and the
 * history also get their drafts tightened. Only the briefing has something to fall back on when
 * its request fails; elsewhere the error reaches the caller.
 */
import type {
  AgentActResult,
  AgentCard,
  AgentHistoryEntry,
  AgentReply,
  AgentTurn,
} from '@/domain/records/letters/agent'
import { api } from '@/services/api'
import { ENDPOINTS } from '@/services/endpoints'

/**
 * In milliseconds. Calls that name none of these keep the default of `api`.
 */
const TIMEOUT_MS = { greeting: 8000, briefing: 40_000, chat: 55_000, act: 20_000 }

export const HOW_CAN_I_HELP = '무엇을 도와드릴까요?'

type Briefing = Pick<AgentReply, 'cards' | 'marks' | 'followups' | 'fallback'> & { text: string }
type Starters = Pick<AgentReply, 'cards' | 'followups'> & { greeting: string }
type Settings = { readLetters?: boolean }

/** One line for each paragraph. */
const tightDraft = (draft: string) =>
  draft
    .split('\n')
    .flatMap(line => line.trim() || [])
    .join('\n')

/**
 * A draft "Hi \n\n Bye" becomes "Hi\nBye". Cards without a draft pass through unchanged.
 */
const tightCards = (cards: AgentCard[]) =>
  cards.map(card => (card.draft ? { ...card, draft: tightDraft(card.draft) } : card))

/**
 * Picks just these two fields, so whatever else an answer holds is dropped here.
 */
const offersOf = ({ cards, followups }: Partial<Starters>) => ({ cards: cards ?? [], followups: followups ?? [] })
const settingsOf = ({ data }: { data: Settings }) => ({ readLetters: !!data.readLetters })

async function starters() {
  const { data } = await api.get<Partial<Starters>>(ENDPOINTS.agent.starters)
  return { greeting: data.greeting || HOW_CAN_I_HELP, ...offersOf(data), fallback: true }
}

/** The writing agent 뎁. */
export const agentService = {
  greeting: async () =>
    (await api.post<{ greeting?: string }>(ENDPOINTS.agent.greeting, {}, { timeout: TIMEOUT_MS.greeting })).data
      .greeting ?? '',

  /** What there is to tell today, beginning with the greeting; failing that, a few things to start with. */
  briefing: async (greeting: string): Promise<Briefing> => {
    // A failed request becomes null, and so takes the same way as an answer without text.
    const answer = await api
      .post<Partial<Briefing>>(ENDPOINTS.agent.briefing, { greeting }, { timeout: TIMEOUT_MS.briefing })
      .catch(() => null)
    const { text, marks, fallback, ...offers } = answer?.data ?? {}
    if (text) return { text, ...offersOf(offers), marks: marks ?? [], fallback: !!fallback }
    // This second request is not caught: if it fails too, the whole briefing rejects.
    const { cards, followups } = await starters()
    // At most two cards are taken, and `fallback` tells the reader of this result that it is not a
    // real briefing.
    return { text: HOW_CAN_I_HELP, cards: cards.slice(0, 2), marks: [], followups, fallback: true }
  },

  /** Refused with 429 once the day's turns are used up. */
  chat: async (messages: AgentTurn[]): Promise<AgentReply> => {
    const body = { messages, caps: ['write_line'] }
    const { data } = await api.post<Partial<AgentReply>>(ENDPOINTS.agent.chat, body, { timeout: TIMEOUT_MS.chat })
    return {
      reply: data.reply ?? '',
      cards: tightCards(data.cards ?? []),
      marks: data.marks ?? [],
      followups: data.followups ?? [],
      crisis: !!data.crisis,
      fallback: !!data.fallback,
      ephemeral: !!data.ephemeral,
    }
  },

  /** Refused with 409 when the card's word is no longer on offer. */
  act: async ({ act, word, recipientId, label }: AgentCard, text?: string): Promise<AgentActResult> => {
    // The card's own draft is not sent; words that the act needs have to come in `text`.
    const body = { act, word, recipientId, text, label }
    const { data } = await api.post<Partial<AgentActResult>>(ENDPOINTS.agent.act, body, { timeout: TIMEOUT_MS.act })
    return { reply: data.reply ?? '', ...offersOf(data), added: !!data.added, retry: !!data.retry }
  },

  history: async () => {
    const { messages } = (await api.get<{ messages?: AgentHistoryEntry[] }>(ENDPOINTS.agent.history)).data
    // Stored cards are tightened like those of the chat, so that a conversation reads the same
    // when it is opened again.
    return (messages ?? []).map(entry => (entry.cards ? { ...entry, cards: tightCards(entry.cards) } : entry))
  },
  clearHistory: async () => {
    await api.delete(ENDPOINTS.agent.history)
  },
  draftSent: async (recipientId: string, draft: string) => {
    await api.post(ENDPOINTS.agent.draftSent, { recipientId, draft })
  },

  // Reading and writing both give the settings as the server answered them, in the same shape; a
  // missing `readLetters` counts as off.
  getSettings: async () => settingsOf(await api.get<Settings>(ENDPOINTS.me.agentSettings)),
  setReadLetters: async (readLetters: boolean) =>
    settingsOf(await api.put<Settings>(ENDPOINTS.me.agentSettings, { readLetters })),
}
