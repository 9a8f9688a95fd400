import type { ComingDay } from '@/domain/people/comingDays'
import { isOfMourning } from '@/domain/people/dayNames'
import type { Named } from '@/domain/people/kin'
import type { DeliveryPreset } from '@/domain/records/letters/draft'
import { dayParts, toISODate } from '@/domain/time/isoDate'
import { kstDateOf } from '@/domain/time/koreaDay'

/** Nine in the morning where the writer is. The month counts from 1. */
type Morning = (year: number, month: number, day: number) => Date

const morningHere: Morning = (year, month, day) => new Date(year, month - 1, day, 9)

/**
 * The writer's day on which a letter arrives on a day in Korea. It leaves at nine in the morning where the writer is:
 * in the west of America that is the next day there.
 */
function dayToSend(date: string, morningOf: Morning) {
  const [year, month, day] = dayParts(date)
  const morning = morningOf(year, month, day)
  return toISODate(kstDateOf(morning) > date ? morningOf(year, month, day - 1) : morning)
}

/** How a letter arrives that is written ahead of somebody's day. What comforts in mourning need not wait for it. */
export const onTheDay = (
  person: Named,
  { label, date, inDays }: ComingDay,
  morningOf = morningHere,
): DeliveryPreset | undefined =>
  inDays > 0 && !isOfMourning(person, label) ? { mode: 'scheduled_share', date: dayToSend(date, morningOf) } : undefined
