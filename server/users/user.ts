import type { PortraitFields } from '@/domain/records/account/user'
import type { GlyphSet } from '@/formats/glyphSet'
import type { UserData, UserRow } from '@/server/core/requests/auth'
import { given } from '@/server/core/requests/given'
import { notFound } from '@/server/core/requests/refusal'
import type { Service } from '@/server/service'

export const findUser = ({ db }: Service, id: string | null) => db.one<UserRow>('select * from users where id = ?', id)

export const userById = (service: Service, id: string) => {
  const user = findUser(service, id)
  if (!user) throw notFound()
  return user
}

/** Writes fields of the user's record and gives the new row. A field that is undefined keeps its value. */
export const changeUser = (service: Service, id: string, changes: Partial<UserData>): UserRow => {
  // Read anew, since the row that a call started with may have aged.
  const user = userById(service, id)
  const data = { ...user.data, ...given(changes) }
  service.db.run('update users set data = ? where id = ?', JSON.stringify(data), id)
  return { ...user, data }
}

/** The user's own hand, for letters while `handwritingOn` holds. */
export const handwritingOf = ({ items }: Service, id: string) => items.get<GlyphSet>(id, 'handwriting', 'set')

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
