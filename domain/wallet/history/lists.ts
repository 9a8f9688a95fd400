import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import { kstDateOf } from '@/domain/time/koreaDay'
import { GAME_REASONS } from './reasons'

export type HistoryGroup = 'all' | 'earn' | 'spend'

const wordOf = (detail = '') => /'([^']+)'/.exec(detail)?.[1] ?? []

/** The newest hit stands for all, with their words in the order in which they were found. */
function merged(first: PointTransaction, hits: PointTransaction[]): PointTransaction {
  const words = hits.flatMap(({ detail }) => wordOf(detail)).reverse()
  return {
    ...first,
    amount: hits.reduce((sum, { amount }) => sum + amount, 0),
    detail: words.length > 0 ? `'${words.join('·')} 성공'` : first.detail,
  }
}

/** Makes one entry of all that one game gave on one day in Korea. */
function groupGameTransactions(entries: readonly PointTransaction[]): PointTransaction[] {
  const days = new Map<string, PointTransaction[]>()
  const rows: { first: PointTransaction; hits?: PointTransaction[] }[] = []
  for (const entry of entries) {
    if (!GAME_REASONS.has(entry.reason)) {
      rows.push({ first: entry })
      continue
    }
    const key = `${entry.reason}|${kstDateOf(new Date(entry.createdAt))}`
    const hits = days.get(key) ?? []
    if (hits.length === 0) rows.push({ first: entry, hits })
    hits.push(entry)
    days.set(key, hits)
  }
  return rows.map(({ first, hits }) => (hits ? merged(first, hits) : first))
}

/** The ledger as each chip shows it. Of entries with the same time, earnings come first. */
export function historyLists(entries: readonly PointTransaction[]): Record<HistoryGroup, PointTransaction[]> {
  const earn = groupGameTransactions(entries.filter(({ amount }) => amount > 0))
  const spend = entries.filter(({ amount }) => amount < 0)
  const all = [...earn, ...spend]
    .map(entry => ({ entry, time: Date.parse(entry.createdAt) }))
    .sort((a, b) => b.time - a.time)
    .map(({ entry }) => entry)
  return { all, earn, spend }
}

/** What a notification has pointed at: an entry, letter or person, and reasons joined by commas. */
export type Highlight = { highlight?: string; highlightReason?: string }

export const isHighlightTarget = (entry: PointTransaction, { highlight, highlightReason = '' }: Highlight) =>
  !!highlight &&
  [entry.id, entry.messageId, entry.recipientId].includes(highlight) &&
  highlightReason.split(',').includes(entry.reason)
