import type { UserRow } from '@/server/core/requests/auth'
import { everyMorning } from '@/server/core/time/everyMorning'
import { fallsOn } from '@/server/people/anniversaries'
import { personaById } from '@/server/people/selfPersonas'
import type { Service } from '@/server/service'
import { isTakenForDead } from '@/server/users/trigger'
import { bringFromSelf } from './arrival'

const OCCASIONS = [
  {
    isOn: (day: string) => day.endsWith('-01-01'),
    title: '새해 첫날의 나에게',
    body: '새해야. 지난해에도 여기까지 잘 왔어.\n\n올해 꼭 하고 싶은 일 하나만 편지로 남겨 둘래? 내년의 내가 읽어 줄게.',
  },
  {
    isOn: (day: string, { data }: UserRow) => fallsOn(data.birthdate, day),
    title: '생일 축하해, 나야',
    body: '생일 축하해. 오늘만큼은 내가 제일 먼저 말하고 싶었어.\n\n한 해 동안 애쓴 나를 오늘은 좀 아껴 주자.',
  },
]

/** On their birthday and at New Year users hear from themselves, unless they don't want to, or have died. */
export function lettersUnasked(service: Service) {
  const { db, settings } = service
  everyMorning(service, 'lettersUnasked', day => {
    if (!settings.read().features.selfReply) return
    for (const user of db.all<UserRow>('select * from users where withdrawnAt is null')) {
      const occasion = user.data.selfInitiateOff ? undefined : OCCASIONS.find(({ isOn }) => isOn(day, user))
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
