import { z } from 'zod'
import { daysAfter } from '@/domain/time/calendarDay'
import type { Service } from '@/server/service'

const LATER_DAYS = 7
/** A proposal that was passed over on so many days makes room for the others. */
const PATIENCE_DAYS = 3

const kind = z.string().max(60)
export const proposalEvent = z.object({ kind, event: z.enum(['shown', 'clicked']) })
export const proposalDismissal = z.object({ kind, mode: z.enum(['later', 'stop']) })

/** What became of a proposal so far. */
type Response = { hiddenUntil?: string; shownOn?: string; passedDays?: number }
type Proposal = { kind: string }

/** How a user took the proposals of one list, such as those for one person, by their kinds. */
export function responsesTo({ items, clock }: Service, userId: string, list: string, key = '') {
  const responses = items.get<Record<string, Response>>(userId, list, key) ?? {}
  const change = (kind: string, changes: Response) =>
    items.put(userId, list, key, { ...responses, [kind]: { ...responses[kind], ...changes } })
  const isWanted = ({ kind }: Proposal) => (responses[kind]?.hiddenUntil ?? '') <= clock.iso()
  const isPassedOver = ({ kind }: Proposal) => Number((responses[kind]?.passedDays ?? 0) >= PATIENCE_DAYS)

  return {
    isWanted,
    /** Without the dismissed ones, and with those that were passed over at the end. */
    arrange: <P extends Proposal>(proposals: P[]) =>
      proposals.filter(isWanted).sort((a, b) => isPassedOver(a) - isPassedOver(b)),
    note: ({ kind, event }: z.infer<typeof proposalEvent>) => {
      if (event === 'clicked') return change(kind, { passedDays: 0 })
      const { shownOn, passedDays = 0 } = responses[kind] ?? {}
      const today = clock.serviceDay()
      if (shownOn !== today) change(kind, { shownOn: today, passedDays: passedDays + 1 })
    },
    dismiss: ({ kind, mode }: z.infer<typeof proposalDismissal>) => {
      const later = daysAfter(clock.now(), LATER_DAYS).toISOString()
      change(kind, { hiddenUntil: mode === 'later' ? later : '9999' })
    },
  }
}
