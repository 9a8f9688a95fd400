import type { SelfPersona } from './records/selfPersona'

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
