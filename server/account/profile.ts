import { z } from 'zod'
import { PERIOD_MAX, PERIOD_MIN } from '@/domain/legacy/aliveCheck'
import { isAnybodysElder } from '@/domain/people/kin'
import { isSelfName } from '@/domain/people/names'
import type { ProfileFields } from '@/domain/records/account/user'
import { NOTES_MAX } from '@/domain/records/people/recipient'
import { SERVICE_SENDER_NAMES } from '@/domain/serviceSender'
import { daysAfter } from '@/domain/time/calendarDay'
import { pictureSchema } from '@/server/core/requests/hostedMedia'
import { Refusal } from '@/server/core/requests/refusal'
import { began, requirePresent } from '@/server/core/requests/version'
import type { Service } from '@/server/service'
import { refuseAfterDeath } from '@/server/users/trigger'
import { changeUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { userAnswer } from './userAnswer'
import { frequentWordsSchema, rewardWords } from './words'

/**
 * What users may write of their own record. A phone or an e-mail address is not among it: those have to be proven.
 * A picture that lies elsewhere leaves the one that is there.
 */
const profileSchema = z
  .object({
    name: z.string().trim().min(1).max(20),
    birthdate: z.iso.date().nullable(),
    gender: z.enum(['male', 'female']).nullable(),
    avatarUrl: pictureSchema,
    frequentWords: frequentWordsSchema,
    selfNotes: z.array(z.string().trim().max(200)).max(NOTES_MAX, `메모는 ${NOTES_MAX}개까지 남길 수 있어요.`),
    aliveCheckDays: z.int().min(PERIOD_MIN).max(PERIOD_MAX),
    graceHours: z.int().min(1).max(720),
    receivePref: z.enum(['all', 'scheduled', 'contacts', 'none']),
  } satisfies Record<keyof ProfileFields, z.ZodType>)
  .partial()

/** A phone would make a link of it in the text that announces a letter: bit.ly/5xYz. */
const LINK = /\w\.[a-z]{2,}\//i

/**
 * Letters under such a name would look as if the service, their very reader, or the reader's own mother had written them.
 * When she who is called 엄마 dies, each of her friends would read that their own mother has.
 */
function refuseMisleading(name: string) {
  const seen = name.normalize('NFC').replace(/[\p{Cc}\p{Cf}]/gu, '')
  const words = seen.replace(/\s|벨루가/g, '') // the whale, after whom people call themselves
  if (SERVICE_SENDER_NAMES.some(service => words.includes(service)) || LINK.test(seen))
    throw new Refusal(400, 'reserved_name', '이 이름은 쓸 수 없어요. 다른 이름을 적어 주세요')
  if (isSelfName(seen))
    throw new Refusal(400, 'reserved_name', '‘나’라고 하면 받는 분이 누구인지 알 수 없어요. 다른 이름을 적어 주세요')
  if (isAnybodysElder(seen))
    throw new Refusal(400, 'reserved_name', '다른 분께도 보이는 이름이에요. ‘엄마’ 같은 말 대신 이름만 적어 주세요')
}

export function profileCalls(service: Service) {
  const { http, db, clock, accountEvents } = service
  const { me } = ENDPOINTS

  http.get(me.get, {}, ({ user }) => ({ user: userAnswer(service, user) }))

  http.patch(me.update, { body: profileSchema, query: began }, ({ user, body, query }) => {
    requirePresent(query.from, userAnswer(service, user))
    refuseMisleading(body.name ?? '')
    // The user's own day may be one ahead of the service's.
    if (body.birthdate && Date.parse(body.birthdate) > daysAfter(clock.now(), 1).getTime()) {
      throw new Refusal(400, 'birthdate_ahead', '생일이 아직 오지 않은 날이에요.')
    }
    // What was left goes out under it.
    if (body.name !== undefined && body.name !== user.data.name) refuseAfterDeath(service, user.id)
    return db.tx(() => {
      const granted = rewardWords(service, user.id, body.frequentWords ?? [])
      const changed = changeUser(service, user.id, body)
      accountEvents.emit('profile', user.id, body)
      return { user: userAnswer(service, changed), ...granted }
    })
  })
}
