export type DeliveryMode = 'live_share' | 'scheduled_share' | 'date' | 'age' | 'after_death' | 'after_death_yearly'

/** When a letter arrives. Fields that do not belong to the mode are null. */
export type DeliverySchedule = {
  deliveryMode?: DeliveryMode | null
  scheduledAt?: string | null
  deliveryAge?: number | null
  deliveryAgeRecipientId?: string | null
  deliveryAfterYears?: number | null
  deliveryAfterMonths?: number | null
  deliveryMonth?: number | null
  deliveryDay?: number | null
  deliveryHour?: number | null
  deliveryMinute?: number | null
  /** Whether the letter waits until the writer has died. */
  deferIfAlive?: boolean
}

/** How a letter leaves: at once, later while its writer lives, or after their death. */
export type SendKind = 'now' | 'soon' | 'after'

/** Every field that tells when a letter goes out, empty. */
export const NO_TIME = {
  scheduledAt: null,
  deliveryAge: null,
  deliveryAgeRecipientId: null,
  deliveryAfterYears: null,
  deliveryAfterMonths: null,
  deliveryMonth: null,
  deliveryDay: null,
  deliveryHour: null,
  deliveryMinute: null,
} satisfies DeliverySchedule
