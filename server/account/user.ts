/*
 * Reads and writes rows of `users` and shapes them into the answer that clients get. Phone, points
 * and creation time are columns of their own, while optional settings lie together in the JSON
 * column `data`, which changeUser rewrites whole. Helpers such as needsPhone and portraitFields
 * work on a row that was already read. userAnswer joins such a row with what it looks up at that
 * moment: emails, keepsakes, guardians, trigger state and held letters.
 */
import type { PortraitFields, User } from '@/domain/records/account/user'
import type { GlyphSet } from '@/formats/glyphSet'
import { signatures, voices } from '@/server/account/keepsakes/vault'
import type { UserData, UserRow } from '@/server/core/requests/auth'
import { given } from '@/server/core/requests/given'
import { notFound } from '@/server/core/requests/refusal'
import { guardianAnswers } from '@/server/legacy/guardians'
import { checkTimes, triggerOf } from '@/server/legacy/trigger'
import type { Service } from '@/server/service'
import { emailsOf } from './addresses'

export const findUser = ({ db }: Service, id: string | null) => db.one<UserRow>('select * from users where id = ?', id)

/**
 * For ids that have to exist: a missing user ends the call with the not-found refusal, so callers
 * go on without a check. findUser leaves that case to its caller.
 */
export const userById = (service: Service, id: string) => {
  const user = findUser(service, id)
  if (!user) throw notFound()
  return user
}

/** Writes fields of the user's record and gives the new row. A field that is undefined keeps its value. */
export const changeUser = (service: Service, id: string, changes: Partial<UserData>): UserRow => {
  // Read anew, since the row that a call started with may have aged.
  const user = userById(service, id)
  // The merge is shallow, so a list or object in the changes replaces the old one whole. A stored
  // name A and gender f, changed by name B and gender undefined, give B and f.
  const data = { ...user.data, ...given(changes) }
  // The full record goes back, not just the changed fields, so merging into an old row would undo
  // what was written since.
  service.db.run('update users set data = ? where id = ?', JSON.stringify(data), id)
  return { ...user, data }
}

/** The user's own hand, for letters while `handwritingOn` holds. */
export const handwritingOf = ({ items }: Service, id: string) => items.get<GlyphSet>(id, 'handwriting', 'set')

/** Lines that users keep about themselves. */
export const MAX_SELF_NOTES = 20

/**
 * True only when the number is missing and neither flag excuses it: no phone with phoneDeferred
 * set gives false.
 */
export const needsPhone = ({ phone, data }: UserRow) => !phone && !data.phoneOptional && !data.phoneDeferred

/** The photos that narration videos show. */
export const portraitFields = ({ data }: UserRow) =>
  ({
    portraitUrl: data.portraitUrl ?? null,
    portraitCasualUrl: data.portraitCasualUrl ?? null,
    narrationPortraitMode: data.narrationPortraitMode ?? 'split',
    portraitFormalUpdatedAt: data.portraitFormalUpdatedAt ?? null,
    portraitCasualUpdatedAt: data.portraitCasualUpdatedAt ?? null,
  }) satisfies PortraitFields

/** The user as `/me` and every answer with a `user` shows them. */
export function userAnswer(service: Service, user: UserRow): User {
  const { db } = service
  const { id, phone, ml, createdAt, data } = user
  const { email } = emailsOf(service, id)
  // An aggregate without grouping gives one row even when nothing matches, so a user without held
  // letters gets 0.
  const held = db.one<{ count: number }>(
    "select count(*) as count from received where userId = ? and state = 'held'",
    id,
  )
  // Fields that were never stored get their defaults here, so changing a default changes the
  // answer for users who never chose.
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
    guardians: guardianAnswers(service, id),
    receivePref: data.receivePref ?? 'all',
    heldLetterCount: held?.count ?? 0,
    phoneDiscoverable: data.phoneDiscoverable ?? true,
    shareEmailWithContacts: data.shareEmailWithContacts ?? false,
    shareBirthdateWithContacts: data.shareBirthdateWithContacts ?? false,
    contactsSyncedAt: data.contactsSyncedAt ?? null,
  }
}
