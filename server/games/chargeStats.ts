/*
 * Adds up a user's ledger entries from the daily ways to charge, for today by reason and for seven
 * Korean days by date. The popular reason alone is taken from the entries of all users.
 */
import { CHARGE_REASON_OF } from '@/domain/games/chargeReasons'
import type { ChargeStats } from '@/domain/records/wallet/games'
import { DAY_MS } from '@/domain/time/calendarDay'
import { kstDateOf, lastKstDays } from '@/domain/time/koreaDay'
import { serviceDayStart } from '@/server/core/time/clock'
import type { Service } from '@/server/service'

const DAYS = 7

/**
 * Both queries begin with this text, so their first two values must be `REASONS` and then `since`.
 * The reasons travel as one JSON array, which fills a single placeholder.
 */
const CHARGES_SINCE = 'from ledger where reason in (select value from json_each(?)) and at >= ?'
const REASONS = JSON.stringify(Object.values(CHARGE_REASON_OF))

type Charge = { reason: string; amount: number; at: string }

const sum = (charges: Charge[]) => charges.reduce((ml, { amount }) => ml + amount, 0)

export function chargeStats({ db, clock }: Service, userId: string): ChargeStats {
  const now = clock.now()
  // Today is one of the seven days, so the start lies six days back: on 8 December it is 2
  // December.
  const since = new Date(serviceDayStart(now).getTime() - (DAYS - 1) * DAY_MS).toISOString()
  const charges = db.all<Charge>(`select reason, amount, at ${CHARGES_SINCE} and userId = ?`, REASONS, since, userId)
  const chargesOn = (date: string) => charges.filter(({ at }) => kstDateOf(new Date(at)) === date)
  const today = chargesOn(kstDateOf(now))
  const todayByReason: ChargeStats['todayByReason'] = {}
  for (const { reason, amount } of today) todayByReason[reason] = (todayByReason[reason] ?? 0) + amount

  return {
    todayMl: sum(today),
    todayByReason,
    days: lastKstDays(DAYS, now.getTime()).map(date => ({ date, ml: sum(chargesOn(date)) })),
    popularReason: db.one<{ reason: string }>(
      `select reason ${CHARGES_SINCE} group by reason order by count(distinct userId) desc, reason limit 1`,
      REASONS,
      since,
    )?.reason,
  }
}
