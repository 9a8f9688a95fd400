import type { MyActionTarget } from '@/domain/records/home/myAction'

/** Something that the writing agent offers with an answer. A `kind` that the app doesn't know counts as "route". */
export type AgentCard = {
  kind: 'compose_to' | 'route' | 'act' | 'choice'
  label: string
  /** The sentences of a card that stands as a block. */
  title?: string
  sub?: string
  /** A link within the answer's text: at an offset, at the end of a paragraph, or else at the very end. */
  solo?: boolean
  at?: number
  paragraph?: number
  /** What the user says by choosing the card. */
  ask?: string
  /** A letter that the agent has written to the person of `action`. */
  draft?: string
  draftTitle?: string
  sent?: boolean
  /** What the agent does for the user, and the word, person or colour that it does it with. */
  act?: string
  word?: string
  name?: string
  recipientId?: string
  color?: string
  action: MyActionTarget
}

/** A highlighted stretch of an answer, from `s` up to `e` in UTF-16 units. */
export type AgentMark = { s: number; e: number; action: MyActionTarget }

export type AgentRole = 'user' | 'assistant'

/** A turn as the server is told of it. */
export type AgentTurn = {
  role: AgentRole
  text: string
  /** It holds words of a letter, and must not be kept. */
  eph?: true
  /** What its cards said. */
  offered?: string[]
}

/** A turn as the server has kept it. */
export type AgentHistoryEntry = {
  role: AgentRole
  text: string
  cards?: AgentCard[]
  followups?: string[]
  marks?: AgentMark[]
  /** In ms since 1970. */
  at: number
}

export type AgentReply = {
  reply: string
  cards: AgentCard[]
  marks: AgentMark[]
  /** What the user may want to say next. */
  followups: string[]
  crisis: boolean
  /** The agent had no answer of its own. */
  fallback: boolean
  /** Holds words of a letter: neither it nor its question is kept. */
  ephemeral: boolean
}

export type AgentActResult = Pick<AgentReply, 'reply' | 'cards' | 'followups'> & {
  /** The user's records hold something new. */
  added: boolean
  /** The typed line was of no use, and the act waits for another. */
  retry: boolean
}
