import type { DeliverySchedule } from '@/domain/records/letters/delivery'
import type { DeliveryPreset } from '@/domain/records/letters/draft'
import type { ComposeDraft } from '@/domain/records/letters/message'
import { morningOfTheirDay } from '@/domain/time/night'
import { savedMode } from './modes'

function scheduleIn(letter: DeliverySchedule): DeliverySchedule {
  const { deliveryMode, scheduledAt, deferIfAlive, deliveryAge, deliveryAgeRecipientId } = letter
  const { deliveryAfterYears, deliveryAfterMonths, deliveryMonth, deliveryDay, deliveryHour, deliveryMinute } = letter
  return {
    ...{ deliveryMode, scheduledAt, deferIfAlive, deliveryAge, deliveryAgeRecipientId },
    ...{ deliveryAfterYears, deliveryAfterMonths, deliveryMonth, deliveryDay, deliveryHour, deliveryMinute },
  }
}

/** What whoever began a letter had in mind for it. Whether an age is a promise depends on the last room. */
function presetPlan({ mode, date, age }: DeliveryPreset, draft: ComposeDraft): DeliverySchedule | undefined {
  if (mode === 'scheduled_share' && date) {
    return { deliveryMode: mode, scheduledAt: morningOfTheirDay(date).toISOString() }
  }
  const { deliveryAge = age, deliveryAgeRecipientId } = draft
  return mode === 'age' ? { deliveryMode: mode, deliveryAge, deliveryAgeRecipientId } : undefined
}

/**
 * When a letter that has no date is meant to arrive: on the day that was last chosen for it, on that of the letter which
 * it was made of, or on the one that it was begun for. Without it, the delivery step would offer to send it at once.
 */
export function planOf(draft: ComposeDraft, preset?: DeliveryPreset | null): DeliverySchedule | undefined {
  if (draft.plan) return draft.plan
  const mode = savedMode(draft)
  if (mode && mode !== 'live_share') return scheduleIn(draft)
  return preset ? presetPlan(preset, draft) : undefined
}
