/*
 * Keeps users below the minimum age from preparing last letters, judged by their birth date and by
 * today's date in their own time zone; the 403 carries that age for the app.
 */
import { TZDate } from '@date-fns/tz'
import { isTooYoung, LAST_ROOM_MIN_AGE } from '@/domain/legacy/lastRoom'
import type { UserRow } from '@/server/core/requests/auth'
import { Refusal } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'

/**
 * While the feature is switched off, nobody counts as under age.
 */
export const isUnderAge = ({ clock, settings }: Service, { data, zone }: UserRow) =>
  settings.read().features.lastRoom && isTooYoung(data.birthdate, new TZDate(clock.now(), zone))

/** Only adults prepare anything for the time after their death. */
export function refuseUnderAge(service: Service, user: UserRow) {
  if (!isUnderAge(service, user)) return
  const text = `마지막 편지는 만 ${LAST_ROOM_MIN_AGE}세부터 준비할 수 있어요.`
  throw new Refusal(403, 'under_age', text, { minAge: LAST_ROOM_MIN_AGE })
}
