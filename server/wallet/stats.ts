/*
 * Adds up a user's ledger for the statistics of the wallet, by day or week and by category. The
 * entries of the whole period are read once and then cut into buckets in memory. Only the present
 * balance is known, from the user's row, so each earlier one is found by taking back what was
 * booked after it; row and ledger have to agree for that.
 */
import { sum } from '@/domain/math/sum'
import type { PointTransaction } from '@/domain/records/wallet/pointTransaction'
import type { VeluStats, VeluStatsUnit } from '@/domain/records/wallet/velu'
import { DAY_MS } from '@/domain/time/calendarDay'
import { kstDateOf } from '@/domain/time/koreaDay'
import type { UserRow } from '@/server/core/requests/auth'
import { serviceDayStart } from '@/server/core/time/clock'
import type { Service } from '@/server/service'

/** The last seven days and the last eight weeks, both up to and with today. */
const PERIODS: Record<VeluStatsUnit, { count: number; days: number }> = {
  day: { count: 7, days: 1 },
  week: { count: 8, days: 7 },
}

/** What reasons count together, by how they begin. */
const CATEGORIES = [
  { key: 'purchase', label: '충전', reasons: ['velu_purchase'] },
  { key: 'gift', label: '선물', reasons: ['velu_gift'] },
  { key: 'letter', label: '편지 우편료', reasons: ['letter_send'] },
  { key: 'storage', label: '편지 보관료', reasons: ['storage_fee'] },
  { key: 'narration', label: '낭독 영상', reasons: ['narration_'] },
  { key: 'music', label: '음악 편지', reasons: ['music_'] },
  { key: 'photo', label: '내 사진', reasons: ['portrait_generation'] },
  { key: 'ai', label: 'AI 글쓰기', reasons: ['ai_usage'] },
  { key: 'alive', label: '오늘의 안부', reasons: ['alive_check'] },
  { key: 'memo', label: '한 줄 메모', reasons: ['memo_reward'] },
  { key: 'invite', label: '초대', reasons: ['invite_'] },
  {
    key: 'game',
    label: '낱말 놀이',
    reasons: ['daily_event', 'spelling_quiz', 'chosung_quiz', 'wordchain', 'word_rain', 'crossword'],
  },
  {
    key: 'start',
    label: '가입과 등록',
    reasons: ['signup_bonus', 'words_milestone_', 'portrait_', 'voice_', 'signature_'],
  },
]
/**
 * Takes any reason that no category knows, so that the categories still add up to the totals.
 */
const OTHER = { key: 'other', label: '그 밖에' }

/**
 * The first match wins, so the order of the list matters: "portrait_generation" has to meet the
 * photos before the wider "portrait_" of signing up. Prefixes also let "storage_fee" cover
 * "storage_fee_prorated".
 */
const categoryOf = ({ reason }: PointTransaction) =>
  CATEGORIES.find(({ reasons }) => reasons.some(start => reason.startsWith(start))) ?? OTHER

/**
 * Both come out as positive numbers or zero: -7 adds nothing to what was earned and 7 to what was
 * spent.
 */
const earnedAndSpent = (transactions: PointTransaction[]) => ({
  earned: sum(transactions.map(({ amount }) => Math.max(0, amount))),
  spent: sum(transactions.map(({ amount }) => Math.max(0, -amount))),
})

/** Largest first. */
function byCategory(transactions: PointTransaction[]) {
  // Expects entries of one sign, since amounts are added without it; earning and spending mixed
  // would not cancel out.
  const total = new Map<string, { key: string; label: string; ml: number }>()
  for (const transaction of transactions) {
    const { key, label } = categoryOf(transaction)
    total.set(key, { key, label, ml: (total.get(key)?.ml ?? 0) + Math.abs(transaction.amount) })
  }
  return [...total.values()].sort((a, b) => b.ml - a.ml)
}

/** Earning and spending of the last days or weeks, counted in whole service days. */
export function veluStats(
  { ledger, clock }: Service,
  { id, ml: balance }: UserRow,
  unit: VeluStatsUnit,
): Omit<VeluStats, 'upcoming'> {
  const { count, days } = PERIODS[unit]
  // Periods end at the next midnight of the service, so today counts whole.
  const tomorrow = serviceDayStart(clock.now()).getTime() + DAY_MS
  const all = ledger.between(id, new Date(tomorrow - count * days * DAY_MS).toISOString())
  // The start belongs to the span and the end doesn't, so an entry at midnight counts in one
  // bucket only.
  const between = (start: number, end: number) =>
    all.filter(({ createdAt }) => Date.parse(createdAt) >= start && Date.parse(createdAt) < end)

  // Oldest first. For weeks, index 7 ends tomorrow at midnight and index 0 ends 49 days earlier.
  // One millisecond is taken off the end to name the last day within the bucket, not the day
  // after.
  const buckets = Array.from({ length: count }, (_, index) => {
    const end = tomorrow - (count - 1 - index) * days * DAY_MS
    const start = end - days * DAY_MS
    return {
      start: kstDateOf(new Date(start)),
      end: kstDateOf(new Date(end - 1)),
      ...earnedAndSpent(between(start, end)),
      balance: balance - sum(between(end, tomorrow).map(({ amount }) => amount)),
    }
  })

  const recent = between(tomorrow - count * days * DAY_MS, tomorrow)
  return {
    unit,
    balance,
    totals: earnedAndSpent(recent),
    buckets,
    byCategory: {
      earned: byCategory(recent.filter(({ amount }) => amount > 0)),
      spent: byCategory(recent.filter(({ amount }) => amount < 0)),
    },
  }
}
