import { type ComingDay, daysEarly } from '@/domain/people/comingDays'
import { isOfMourning } from '@/domain/people/dayNames'
import type { Named } from '@/domain/people/kin'
import type { DeliveryPreset } from '@/domain/records/letters/draft'
import { dateIn } from '@/domain/time/calendarDay'

/** How a letter arrives that is written ahead of somebody's day. What comforts in mourning need not wait for it. */
export function deliveryForDay(person: Named, { label, date, inDays }: ComingDay): DeliveryPreset | undefined {
  const early = daysEarly(label)
  if (inDays <= early || isOfMourning(person, label)) return undefined
  return { mode: 'scheduled_share', date: dateIn(-early, date) }
}
