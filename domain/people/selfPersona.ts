import type { SelfPersona } from '@/domain/records/people/selfPersona'

export const DEFAULT_NOW_LABEL = '지금의 나'

/** The present self, shown until the server has one. */
export const FALLBACK_NOW: SelfPersona = {
  id: 'now',
  kind: 'now',
  label: DEFAULT_NOW_LABEL,
  avatarUrl: null,
  gallery: [],
  age: null,
  notes: null,
  createdAt: '',
}

/** The present self as someone to write to; other selves add ":" and the persona's id. */
export const SELF_RECIPIENT_ID = 'self'

export const isSelfRecipientId = (id: string) => id === SELF_RECIPIENT_ID || id.startsWith(`${SELF_RECIPIENT_ID}:`)

/** The present self, or the persona with this id, as someone to write to. */
export const selfRecipientId = (personaId: string | null | undefined) =>
  !personaId || personaId === 'now' ? SELF_RECIPIENT_ID : `${SELF_RECIPIENT_ID}:${personaId}`

/** Which of the user's own selves a recipient id means: "now", the id of a persona, or null for anybody else. */
export const personaIdOf = (recipientId: string) => {
  if (!isSelfRecipientId(recipientId)) return null
  return recipientId.slice(SELF_RECIPIENT_ID.length + 1) || 'now'
}

const SELF_WORDS = { now: '오늘의 또 다른 나', past: '과거의 나', future: '미래의 나' }

/** How old one of the user's own selves is, and which. */
export const selfAgeLine = ({ kind, age }: Pick<SelfPersona, 'kind' | 'age'>) =>
  age === null ? SELF_WORDS[kind] : `${age}세 · ${SELF_WORDS[kind]}`
