import { TZDate } from '@date-fns/tz'
import { z } from 'zod'
import { isAfterDeath } from '@/domain/delivery/modes'
import { isTooYoung, LAST_ROOM_MIN_AGE, type LastRoom } from '@/domain/legacy/lastRoom'
import { changeUser } from '@/server/account/user'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import { type LetterRow, WAITING } from '@/server/letters/letters'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { refuseReleased } from './trigger'

const isBlocked = ({ clock, settings }: Service, { data, zone }: UserRow) =>
  settings.read().features.lastRoom && isTooYoung(data.birthdate, new TZDate(clock.now(), zone))

/** Only adults prepare anything for the time after their death. */
export function refuseUnderAge(service: Service, user: UserRow) {
  if (!isBlocked(service, user)) return
  const text = `마지막 편지는 만 ${LAST_ROOM_MIN_AGE}세부터 준비할 수 있어요.`
  throw new Refusal(403, 'under_age', text, { minAge: LAST_ROOM_MIN_AGE })
}

export function lastRoomCalls(service: Service) {
  const { http, db, settings } = service

  const roomOf = (user: UserRow): LastRoom => ({
    enabled: settings.read().features.lastRoom,
    open: user.data.lastRoomOpen ?? false,
    blocked: isBlocked(service, user),
    hasAfterLetters: db
      .all<Pick<LetterRow, 'data'>>(`select data from letters where userId = ? and ${WAITING}`, user.id)
      .some(({ data }) => isAfterDeath(data)),
    minAge: LAST_ROOM_MIN_AGE,
  })

  http.get(ENDPOINTS.me.lastRoom, {}, ({ user }) => roomOf(user))
  http.put(ENDPOINTS.me.lastRoom, { body: z.object({ open: z.boolean() }) }, ({ user, body: { open } }) => {
    refuseReleased(service, user.id)
    if (open && !user.data.birthdate) throw new Refusal(400, 'birthdate_required')
    if (open) refuseUnderAge(service, user)
    return roomOf(changeUser(service, user.id, { lastRoomOpen: open }))
  })
}
