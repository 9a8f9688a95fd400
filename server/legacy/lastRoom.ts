/*
 * Shows the state of a user's last room and lets them open or close it. The open flag lies in the
 * user's data, while the rest is worked out on each call from the settings, the user's age and
 * their waiting letters.
 */
import { z } from 'zod'
import { isAfterDeath } from '@/domain/delivery/modes'
import { LAST_ROOM_MIN_AGE, type LastRoom } from '@/domain/legacy/lastRoom'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import { type LetterRow, WAITING } from '@/server/letters/letters'
import type { Service } from '@/server/service'
import { refuseReleased } from '@/server/users/trigger'
import { isUnderAge, refuseUnderAge } from '@/server/users/underAge'
import { changeUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'

export function lastRoomCalls(service: Service) {
  const { http, db, settings } = service

  const roomOf = (user: UserRow): LastRoom => ({
    enabled: settings.read().features.lastRoom,
    open: user.data.lastRoomOpen ?? false,
    blocked: isUnderAge(service, user),
    hasAfterLetters: db
      .all<Pick<LetterRow, 'data'>>(`select data from letters where userId = ? and ${WAITING}`, user.id)
      .some(({ data }) => isAfterDeath(data)),
    minAge: LAST_ROOM_MIN_AGE,
  })

  http.get(ENDPOINTS.me.lastRoom, {}, ({ user }) => roomOf(user))
  http.put(ENDPOINTS.me.lastRoom, { body: z.object({ open: z.boolean() }) }, ({ user, body: { open } }) => {
    refuseReleased(service, user.id)
    // Asked for before the age check, so that a missing birthdate gets an error of its own.
    // Closing needs neither.
    if (open && !user.data.birthdate) throw new Refusal(400, 'birthdate_required')
    if (open) refuseUnderAge(service, user)
    // Answers from the changed user, since the one that came with the call still holds the old
    // flag.
    return roomOf(changeUser(service, user.id, { lastRoomOpen: open }))
  })
}
