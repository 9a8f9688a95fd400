import { DAY_MS, daysAfter } from '@/domain/time/calendarDay'
import { kstDateOf } from '@/domain/time/koreaDay'
import type { UserRow } from '@/server/core/requests/auth'
import { everyMorning } from '@/server/core/time/everyMorning'
import { fallsOn } from '@/server/people/anniversaries'
import { personaById } from '@/server/people/selfPersonas'
import type { Service } from '@/server/service'
import { isTakenForDead } from '@/server/users/trigger'
import { bringFromSelf } from './arrival'

/** Whoever writes often doesn't hear of each letter. */
const DAYS_APART = 30

/** The `restedDays` have passed since the user last wrote. */
type Morning = { day: string; user: UserRow; restedDays: number | null; hasHeard: () => boolean }

const OCCASIONS = [
  {
    isOn: ({ day }: Morning) => day.endsWith('-01-01'),
    title: '새해 첫날의 나에게',
    body: '새해야. 지난해에도 여기까지 잘 왔어.\n\n올해 꼭 하고 싶은 일 하나만 편지로 남겨 둘래? 내년의 내가 읽어 줄게.',
  },
  {
    isOn: ({ day, user }: Morning) => fallsOn(user.data.birthdate, day),
    title: '생일 축하해, 나야',
    body: '생일 축하해. 오늘만큼은 내가 제일 먼저 말하고 싶었어.\n\n한 해 동안 애쓴 나를 오늘은 좀 아껴 주자.',
  },
  {
    isOn: ({ restedDays, hasHeard }: Morning) => restedDays === 3 && !hasHeard(),
    title: '며칠 전 편지가 생각나서',
    body: '며칠 전에 쓴 편지, 아직 마음에 남아 있어.\n\n못다 한 말이 있으면 한 통 더 써도 돼. 그대로 두어도 괜찮고.',
  },
  {
    isOn: ({ restedDays }: Morning) => restedDays === 60,
    title: '오랜만이야, 나야',
    body: '한동안 편지를 쓰지 않았네. 그동안 잘 지냈어?\n\n길지 않아도 괜찮아. 요즘의 나를 한 줄만 남겨 둘래?',
  },
]

/**
 * On their birthday, at New Year, some days after a letter and after a long silence users hear from themselves, unless
 * they don't want to, or have died.
 */
export function lettersUnasked(service: Service) {
  const { db, clock, settings } = service
  everyMorning(service, 'lettersUnasked', day => {
    if (!settings.read().features.selfReply) return
    const daysBefore = (moment: string) => (Date.parse(day) - Date.parse(kstDateOf(new Date(moment)))) / DAY_MS
    const lastWritten = new Map(
      db
        .all<{ userId: string; at: string }>('select userId, max(updatedAt) as at from letters group by userId')
        .map(({ userId, at }) => [userId, daysBefore(at)]),
    )
    const unaskedSince = daysAfter(clock.now(), -DAYS_APART).toISOString()
    const hasHeard = (userId: string) =>
      db.one(
        "select id from received where userId = ? and arrivedAt > ? and data ->> 'selfInitiated'",
        userId,
        unaskedSince,
      ) !== null
    for (const user of db.all<UserRow>('select * from users where withdrawnAt is null')) {
      if (user.data.selfInitiateOff) continue
      const restedDays = lastWritten.get(user.id) ?? null
      const occasion = OCCASIONS.find(({ isOn }) => isOn({ day, user, restedDays, hasHeard: () => hasHeard(user.id) }))
      const self = occasion && personaById(service, user, 'now')
      if (!self || isTakenForDead(service, user.id)) continue
      bringFromSelf(service, user.id, {
        title: occasion.title,
        body: occasion.body,
        fromName: self.label,
        senderAvatarUrl: self.avatarUrl,
        selfReply: true,
        selfPersona: 'now',
        selfInitiated: true,
      })
    }
  })
}
