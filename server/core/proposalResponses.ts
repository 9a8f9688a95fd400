import { z } from 'zod'
import { daysAfter } from '@/domain/time/calendarDay'
import { kstDateOf } from '@/domain/time/koreaDay'
import type { Service } from '@/server/service'

const LATER_DAYS = 7
/** A proposal that was passed over on so many days makes room for the others. */
const PATIENCE_DAYS = 3

const kind = z.string().max(60)
export const proposalEvent = z.object({ kind, event: z.enum(['shown', 'clicked']) })
export const proposalDismissal = z.object({ kind, mode: z.enum(['later', 'stop']) })

/** What became of a proposal so far. */
type Response = {
  hiddenUntil?: string
  /** When it was last seen: a moment, in older data a day. */
  shownOn?: string
  passedDays?: number
}
type Proposal = { kind: string }

/** How a user took the proposals of one list, such as those for one person, by their kinds. */
export function responsesTo({ items, clock }: Service, userId: string, list: string, key = '') {
  const responses = items.get<Record<string, Response>>(userId, list, key) ?? {}
  const change = (kind: string, changes: Response) =>
    items.put(userId, list, key, { ...responses, [kind]: { ...responses[kind], ...changes } })
  const isWanted = ({ kind }: Proposal) => (responses[kind]?.hiddenUntil ?? '') <= clock.iso()
  const isPassedOver = ({ kind }: Proposal) => Number((responses[kind]?.passedDays ?? 0) >= PATIENCE_DAYS)
  /** When a proposal that was passed over was last seen, and 0 for any other. */
  const restsSince = ({ kind }: Proposal) => isPassedOver({ kind }) && (Date.parse(responses[kind]?.shownOn ?? '') || 1)

  return {
    isWanted,
    /** Without the dismissed ones, and with those that were passed over at the end. */
    arrange: <P extends Proposal>(proposals: P[]) =>
      proposals.filter(isWanted).sort((a, b) => isPassedOver(a) - isPassedOver(b)),
    /** The same for a list whose end is rarely seen: there, whichever has rested longest comes first. */
    arrangeInTurn: <P extends Proposal>(proposals: P[]) =>
      proposals.filter(isWanted).sort((a, b) => restsSince(a) - restsSince(b)),
    note: ({ kind, event }: z.infer<typeof proposalEvent>) => {
      if (event === 'clicked') return change(kind, { passedDays: 0 })
      const { shownOn, passedDays = 0 } = responses[kind] ?? {}
      const isNewDay = !shownOn || kstDateOf(new Date(shownOn)) !== clock.serviceDay()
      change(kind, { shownOn: clock.iso(), passedDays: passedDays + Number(isNewDay) })
    },
    dismiss: ({ kind, mode }: z.infer<typeof proposalDismissal>) => {
      const later = daysAfter(clock.now(), LATER_DAYS).toISOString()
      change(kind, { hiddenUntil: mode === 'later' ? later : '9999' })
    },
  }
}
