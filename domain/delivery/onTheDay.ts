import { beginsEarly, type ComingDay } from '@/domain/people/comingDays'
import { isOfMourning } from '@/domain/people/dayNames'
import type { Named } from '@/domain/people/kin'
import type { DeliveryPreset } from '@/domain/records/letters/draft'
import { dateIn } from '@/domain/time/calendarDay'

/** How many days before somebody's day a letter for it arrives. */
export const daysEarly = (label: string) => (beginsEarly(label) ? 1 : 0)

/** How a letter arrives that is written ahead of somebody's day. What comforts in mourning need not wait for it. */
export function onTheDay(person: Named, { label, date, inDays }: ComingDay): DeliveryPreset | undefined {
  const before = daysEarly(label)
  if (inDays <= before || isOfMourning(person, label)) return undefined
  return { mode: 'scheduled_share', date: dateIn(-before, date) }
}
