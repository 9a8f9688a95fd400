/*
 * Builds the one shape in which a user is sent to clients, from a row that the caller has read and
 * from lookups made during the call. Only the lookups are current: after a change the caller has
 * to pass the new row, or old settings go out beside new counts. It writes nothing.
 */
import type { User } from '@/domain/records/account/user'
import type { UserRow } from '@/server/core/requests/auth'
import { versionOf } from '@/server/core/requests/version'
import { guardianAnswers } from '@/server/legacy/guardians'
import type { Service } from '@/server/service'
import { emailsOf } from '@/server/users/addresses'
import { signatures, voices } from '@/server/users/keepsakes'
import { checkTimes, triggerOf } from '@/server/users/trigger'
import { handwritingOf, portraitFields } from '@/server/users/user'

/** The user as `/me` and every answer with a `user` shows them. */
export function userAnswer(service: Service, user: UserRow): User {
  const { db } = service
  const { id, phone, ml, createdAt, data } = user
  const { email } = emailsOf(service, id)
  // Counts only letters in state held; the count comes back as 0, not as a missing row, when there
  // are none.
  const held = db.one<{ count: number }>(
    "select count(*) as count from received where userId = ? and state = 'held'",
    id,
  )
  // emailVerified says no more than that there is an email. Either a birth date or a first letter
  // makes a user onboarded. Guardians marked as lost are left out of the list, and the version is
  // computed from the same `data` as the settings, so the two belong together.
  return {
    id,
    name: data.name,
    phone,
    phoneOptional: data.phoneOptional ?? false,
    phoneDeferred: data.phoneDeferred ?? false,
    email,
    emailVerified: email !== null,
    birthdate: data.birthdate,
    gender: data.gender,
    avatarUrl: data.avatarUrl,
    createdAt,
    onboarded: Boolean(data.birthdate || data.firstLetterAt),
    isOwner: data.isOwner ?? false,
    isTestAccount: data.isTestAccount ?? false,
    narrationPoints: ml,
    voiceRegisteredAt: voices(service).active(id)?.createdAt ?? null,
    signature: signatures(service).active(id)?.data ?? null,
    hasHandwriting: handwritingOf(service, id) !== null,
    handwritingOn: data.handwritingOn ?? false,
    stationery: data.stationery ?? 'plain',
    ...portraitFields(user),
    frequentWords: data.frequentWords ?? [],
    selfNotes: data.selfNotes ?? [],
    ...checkTimes(user),
    triggerStatus: triggerOf(service, id).state,
    guardians: guardianAnswers(service, id).filter(({ isLost }) => !isLost),
    receivePref: data.receivePref ?? 'all',
    heldLetterCount: held?.count ?? 0,
    phoneDiscoverable: data.phoneDiscoverable ?? true,
    shareEmailWithContacts: data.shareEmailWithContacts ?? false,
    shareBirthdateWithContacts: data.shareBirthdateWithContacts ?? false,
    contactsSyncedAt: data.contactsSyncedAt ?? null,
    formerIds: data.formerIds,
    version: versionOf(data),
  }
}
