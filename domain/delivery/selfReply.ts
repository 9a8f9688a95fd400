import { isSelfRecipientId, SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import { DAY_MS } from '@/domain/time/calendarDay'
import type { Delivery } from './delivery'

const NEWCOMER_MS = 7 * DAY_MS

/** Whether a letter is answered by the self that it goes to: always by a past or future one, by the present one if asked. */
export function selfReplyOffer({ to, mode }: Delivery): 'always' | 'switch' | null {
  const [only, ...others] = to
  if (!only || others.length > 0 || !isSelfRecipientId(only.id)) return null
  if (only.id !== SELF_RECIPIENT_ID) return 'always'
  return mode === 'live_share' || mode === 'scheduled_share' ? 'switch' : null
}

type Known = {
  /** What the edited letter was saved with. */
  saved?: boolean
  joinedAt?: string
  /** What the user chose for their last such letter. */
  preferred: boolean | null
}

/** Where the switch stands before the user has touched it. Newcomers are to see once what a reply is like. */
export function firstSelfReply({ saved, joinedAt = '', preferred }: Known, now: Date) {
  return saved ?? (now.getTime() - Date.parse(joinedAt) <= NEWCOMER_MS || preferred !== false)
}
