/*
 * Counts a user's successful AI writing helps and takes ml for them once they fill a gauge, as far
 * as the balance allows. Counting keeps two records in step within one transaction: a count per
 * kind, with a gauge part and a lifetime part, and a light and heavy count for the Korean day. The
 * summary for the app reads the same counts, but takes the ml spent from the ledger, since a full
 * gauge may have cost less than its size.
 */
import type { AiUsage, AiUsageKind } from '@/domain/records/wallet/velu'
import { kstDateOf } from '@/domain/time/koreaDay'
import { AI_CALL_ML, AI_GAUGE_ML, LETTER_SEND_COST_ML } from '@/domain/wallet/prices'
import type { Service } from '@/server/service'
import type { ENDPOINTS } from '@/services/endpoints'

const LABELS = {
  refine: '글 다듬기',
  title: '제목 짓기',
  emojify: '이모지 넣기',
  spellcheck: '맞춤법 확인',
  fromContext: '이야기로 초안 쓰기',
  fromImage: '사진으로 초안 쓰기',
  fromVoice: '말로 초안 쓰기',
  fromUrl: '링크로 초안 쓰기',
  replyDraft: '답장 초안 쓰기',
  fromInstruction: '부탁해서 초안 쓰기',
  interviewCompose: '인터뷰로 초안 쓰기',
  // An interview counts once, for its letter. These two did as well in older records.
  interviewNextQuestion: '인터뷰 질문 받기',
  interviewAnswer: '인터뷰 답 받아쓰기',
} satisfies Partial<Record<keyof typeof ENDPOINTS.ai, string>>

export type AiHelp = keyof typeof LABELS
type Count = { kind: AiHelp; inGauge: number; total: number }

const countsOf = ({ items }: Service, userId: string) => items.list<Count>(userId, 'aiUsage')
const callsIn = (counts: Count[], which: 'inGauge' | 'total') => counts.reduce((sum, count) => sum + count[which], 0)

/**
 * Kinds without a count are left out, so the list for the gauge is empty right after a reset.
 */
const rows = (counts: Count[], which: 'inGauge' | 'total'): AiUsageKind[] =>
  counts
    .filter(count => count[which] > 0)
    .map(count => ({ kind: count.kind, label: LABELS[count.kind], count: count[which] }))
    .sort((a, b) => b.count - a.count)

/** Drafts from pictures and recordings. */
const HEAVY: AiHelp[] = ['fromImage', 'fromVoice']

/** The helps of one day in Korea. */
export const aiHelpsOn = ({ items }: Service, userId: string, day: string) =>
  items.get<Record<'light' | 'heavy', number>>(userId, 'aiDay', day) ?? { light: 0, heavy: 0 }

/** How often a user has had that help. */
export const timesHelped = ({ items }: Service, userId: string, kind: AiHelp) =>
  items.get<Count>(userId, 'aiUsage', kind)?.total ?? 0

/** Counts one successful help. The one that fills the gauge has its ml taken, but leaves enough to send the letter. */
export function countAiHelp(service: Service, userId: string, kind: AiHelp) {
  const { db, items, clock, ledger, outbox } = service
  db.tx(() => {
    const before = items.get<Count>(userId, 'aiUsage', kind) ?? { kind, inGauge: 0, total: 0 }
    items.put(userId, 'aiUsage', kind, { kind, inGauge: before.inGauge + 1, total: before.total + 1 })
    const day = kstDateOf(clock.now())
    const helps = aiHelpsOn(service, userId, day)
    helps[HEAVY.includes(kind) ? 'heavy' : 'light']++
    items.put(userId, 'aiDay', day, helps)

    // Read after the write above, so that this help is among them and the thirtieth call fills a
    // gauge of 30 ml at 1 ml each.
    const counts = countsOf(service, userId)
    const calls = callsIn(counts, 'inGauge')
    if (calls * AI_CALL_ML < AI_GAUGE_ML) return
    // The gauge empties before the balance is looked at: a user with too little ml starts anew as
    // well, and pays less or nothing. The totals stay.
    for (const count of counts) items.put(userId, 'aiUsage', count.kind, { ...count, inGauge: 0 })
    // With 10 ml left and 7 ml for a letter, this takes 3 instead of 30. At 7 ml or below, nothing
    // is booked and no news is sent.
    const ml = Math.min(AI_GAUGE_ML, ledger.balance(userId) - LETTER_SEND_COST_ML)
    if (ml <= 0) return
    ledger.book(userId, 'ai_usage', -ml, { label: 'AI 글쓰기 도움', detail: `AI 글쓰기 도움 ${calls}회` })
    outbox.push(userId, { type: 'ai_usage' }, '벨루', `AI 글쓰기 도움 ${calls}회에 벨루 ${ml}ml를 사용했어요`)
  })
}

export function aiUsage(service: Service, userId: string): AiUsage {
  const counts = countsOf(service, userId)
  // The sum over no entries is null, hence the fallback below. Charges are booked as negative
  // amounts, so the sign is turned for the app.
  const taken = service.db.one<{ ml: number | null }>(
    "select sum(amount) as ml from ledger where userId = ? and reason = 'ai_usage'",
    userId,
  )
  return {
    enabled: true,
    maxMl: AI_GAUGE_ML,
    gaugeMl: callsIn(counts, 'inGauge') * AI_CALL_ML,
    callMl: AI_CALL_ML,
    current: rows(counts, 'inGauge'),
    total: {
      calls: callsIn(counts, 'total'),
      spentMl: -(taken?.ml ?? 0),
      kinds: rows(counts, 'total'),
    },
  }
}
