import { TZDate } from '@date-fns/tz'
import { DAY_MS, daysToNext } from '@/domain/time/calendarDay'
import { toISODate } from '@/domain/time/isoDate'
import { kstDateOf } from '@/domain/time/koreaDay'
import type { UserRow } from '@/server/core/requests/auth'
import { everyMorning } from '@/server/core/time/everyMorning'
import { personaById } from '@/server/people/selfPersonas'
import type { Service } from '@/server/service'
import { isTakenForDead } from '@/server/users/trigger'
import { bringFromSelf } from './arrival'
import { UNASKED_TEXTS } from './unaskedTexts'

/** Whoever writes often doesn't hear of each letter. */
const DAYS_APART = 90

type Occasion = keyof typeof UNASKED_TEXTS

/** When a user last heard from themselves, and how often on each occasion. They may have thrown those letters away. */
type Heard = { lastOn?: string; times: Partial<Record<Occasion, number>> }

const daysBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / DAY_MS

/** The `restedDays` have passed since the user last wrote. */
function occasionOn(day: string, { zone, data }: UserRow, restedDays: number | undefined, { lastOn }: Heard) {
  // In America it is still the day before when the morning comes in Korea.
  const theirDay = toISODate(new TZDate(Date.parse(day), zone))
  const hasHeard = !!lastOn && Math.abs(daysBetween(lastOn, day)) < DAYS_APART
  const occasions: [Occasion, isNow: boolean][] = [
    ['newYear', theirDay.endsWith('-01-01')],
    ['birthday', !!data.birthdate && daysToNext(data.birthdate, theirDay) === 0],
    ['afterLetter', restedDays === 3 && !hasHeard],
    ['silence', restedDays === 60],
  ]
  return occasions.find(([, isNow]) => isNow)?.[0]
}

/**
 * On their birthday, at New Year, some days after a letter and after a long silence users hear from themselves, unless
 * they don't want to, or have died.
 */
export function lettersUnasked(service: Service) {
  const { db, items, settings } = service
  everyMorning(service, 'lettersUnasked', day => {
    if (!settings.read().features.selfReply) return
    const restedDays = new Map(
      db
        .all<{ userId: string; at: string }>('select userId, max(updatedAt) as at from letters group by userId')
        .map(({ userId, at }) => [userId, daysBetween(kstDateOf(new Date(at)), day)]),
    )
    for (const user of db.all<UserRow>('select * from users where withdrawnAt is null')) {
      if (user.data.selfInitiateOff) continue
      const heard = items.get<Heard>(user.id, 'heardFromSelf', 'all') ?? { times: {} }
      const occasion = occasionOn(day, user, restedDays.get(user.id), heard)
      if (!occasion || isTakenForDead(service, user.id)) continue
      const texts = UNASKED_TEXTS[occasion]
      const times = heard.times[occasion] ?? 0
      const text = texts[times % texts.length]
      const self = personaById(service, user, 'now')
      if (!text || !self) continue
      bringFromSelf(service, user.id, {
        ...text,
        fromName: self.label,
        senderAvatarUrl: self.avatarUrl,
        selfReply: true,
        selfPersona: 'now',
        selfInitiated: true,
      })
      items.put(user.id, 'heardFromSelf', 'all', { lastOn: day, times: { ...heard.times, [occasion]: times + 1 } })
    }
  })
}
