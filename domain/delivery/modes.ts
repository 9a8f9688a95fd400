import type { DeliveryMode, DeliverySchedule } from '@/domain/records/letters/delivery'

/** The modes that can be kept as a promise, while the writer lives. */
export type PromiseMode = 'after_death_yearly' | 'age'
export type AfterlifeMode = PromiseMode | 'after_death' | 'date'

/** Two of the chips stand for a group of modes, and are never stored. */
export type ModeChipKey = 'live_share' | 'scheduled_share' | 'promise' | 'afterlife'

export type Chip<Key> = { key: Key; label: string }

export const MODE_CHIPS: Chip<ModeChipKey>[] = [
  { key: 'live_share', label: '지금' },
  { key: 'scheduled_share', label: '곧' },
  { key: 'promise', label: '약속' },
  { key: 'afterlife', label: '떠난 후' },
]

export const PROMISE_SUB_CHIPS: Chip<AfterlifeMode>[] = [
  { key: 'after_death_yearly', label: '매년' },
  { key: 'age', label: '몇 살 때' },
]

export const AFTERLIFE_SUB_CHIPS: Chip<AfterlifeMode>[] = [
  { key: 'after_death', label: '그날' },
  { key: 'date', label: '어느 날' },
  ...PROMISE_SUB_CHIPS,
]

export const isPromiseMode = (mode: string | null | undefined) => mode === 'after_death_yearly' || mode === 'age'

export const isAfterlifeMode = (mode: string | null | undefined) =>
  isPromiseMode(mode) || mode === 'after_death' || mode === 'date'

/** The mode that a letter was saved with. One without a date reads back as `date`, and has none. */
export function savedMode({ deliveryMode, scheduledAt }: DeliverySchedule): DeliveryMode | undefined {
  return deliveryMode && (deliveryMode !== 'date' || scheduledAt) ? deliveryMode : undefined
}

/** Whether a letter has gone out, or will by itself. One that was to be sent at once, and couldn't be, won't. */
export const hasDelivery = (letter: DeliverySchedule & { status?: string }) =>
  letter.status === 'sent' || !!letter.scheduledAt || (savedMode(letter) ?? 'live_share') !== 'live_share'

export const isPromise = (letter: DeliverySchedule) => isPromiseMode(savedMode(letter)) && letter.deferIfAlive === false

/** Whether a letter waits for its writer's death. */
export const isAfterDeath = (letter: DeliverySchedule) => isAfterlifeMode(savedMode(letter)) && !isPromise(letter)
