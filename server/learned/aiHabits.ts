/*
 * Adds up what a user had made today and how much help with writing they took on each of the last
 * 30 days. Days are those of Korea, whatever zone the user lives in. Help comes from the usage
 * counts, narrations and portraits from ledger entries, voices from the list of recordings.
 */
import type { LetterHabits } from '@/domain/records/learned/letterHabits'
import { kstDateOf, lastKstDays } from '@/domain/time/koreaDay'
import type { Service } from '@/server/service'
import { voices } from '@/server/users/keepsakes'
import { aiHelpsOn } from '@/server/wallet/aiUsage'

const DAYS = 30

/** What the user had made today, and how often they took help with writing on each of the last days. */
export function aiHabits(service: Service, userId: string): LetterHabits['ai'] {
  const { db, clock } = service
  const today = kstDateOf(clock.now())
  // The start of the day as UTC text, since stored times are compared as strings: 2026-12-02 gives
  // 2026-12-01T15:00:00.000Z.
  const dayStart = new Date(`${today}T00:00+09:00`).toISOString()
  const paidFor = (reason: string) =>
    db.all('select id from ledger where userId = ? and at >= ? and reason = ?', userId, dayStart, reason).length
  const { light, heavy } = aiHelpsOn(service, userId, today)
  const recorded = voices(service).list(userId)
  return {
    today: [
      { bucket: 'ai', used: light },
      { bucket: 'ai_heavy', used: heavy },
      { bucket: 'narration', used: paidFor('narration_generation') },
      { bucket: 'portrait', used: paidFor('portrait_generation') },
      { bucket: 'voice', used: recorded.filter(({ createdAt }) => createdAt >= dayStart).length },
    ],
    days: lastKstDays(DAYS, clock.now().getTime()).map(day => {
      const helps = aiHelpsOn(service, userId, day)
      return { day, n: helps.light + helps.heavy }
    }),
  }
}
