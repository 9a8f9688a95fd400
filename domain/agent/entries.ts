import { oneLine } from '@/domain/oneLine'
import type { Suggestion } from '@/domain/records/home/suggestion'
import type { AgentCard, AgentMark, AgentRole, AgentTurn } from '@/domain/records/letters/agent'

/** An entry of the talk with the agent, as the device holds it. */
export type AgentMessage = {
  id: number
  role: AgentRole
  text: string
  cards: AgentCard[]
  marks: AgentMark[]
  followups: string[]
  /** It came during this visit, and is typed out or fades in. */
  animate?: boolean
  /** An answer in a bubble, which is not typed out. */
  plain?: boolean
  /** The greeting, while it waits for the briefing. */
  pending?: boolean
  eph?: boolean
  /** The line between an earlier talk and this one. */
  divider?: boolean
  /** Pictures to make a postcard of. */
  postcards?: Suggestion[]
}

export type DraftCard = AgentCard & { draft: string }

export const isDraftCard = (card: AgentCard): card is DraftCard => card.kind === 'compose_to' && !!card.draft
export const recipientIdOf = ({ action }: AgentCard) => (action.type === 'composeTo' ? action.recipientId : '')

/** The same words to the same person are the same draft, in whichever entry they stand. */
export const draftKey = (card: DraftCard) => `${recipientIdOf(card)}|${card.draft}`
/** The way back; null for the key of a postcard. */
export function draftOfKey(key: string) {
  const [, recipientId, draft] = key.match(/^(.*?)\|(.*)$/s) ?? []
  return recipientId === undefined || draft === undefined ? null : { recipientId, draft }
}

export const isLinkedAct = ({ kind, act }: AgentCard) => kind === 'act' && (act === 'write_line' || act === 'add_memo')

export const isLink = (card: AgentCard) =>
  !!card.solo && card.kind !== 'choice' && (card.kind !== 'act' || isLinkedAct(card))
export const isBlock = ({ solo, kind }: AgentCard) => !solo && kind !== 'act' && kind !== 'choice'
export const isChip = ({ solo, kind }: AgentCard) => kind === 'choice' || (kind === 'act' && !solo)

export function cardSentence({ title, label, sub = '' }: AgentCard) {
  const [head, more] = [oneLine(title || label), oneLine(sub)]
  return more ? `${head}${/[.?!…요]$/.test(head) ? ' ' : ', '}${more}` : head
}

/** The talk as the server is told of it, with the drafts and offers that the user has seen. */
export const turnsOf = (entries: AgentMessage[], nameOf: (recipientId: string) => string): AgentTurn[] =>
  entries
    .filter(({ divider }) => !divider)
    .map(({ role, text, cards, eph }) => {
      const card = cards.find(isDraftCard)
      const draft =
        card &&
        `\n\n[작성해 둔 초안 — 받는 사람: ${nameOf(recipientIdOf(card))}]\n제목: ${card.draftTitle ?? ''}\n${card.draft}`
      const offered = cards.filter(each => !each.draft).map(({ title, label }) => title || label)
      return { role, text: text + (draft ?? ''), ...(eph && { eph }), ...(cards.length > 0 && { offered }) }
    })
