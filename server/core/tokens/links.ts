import type { Db } from '@/server/core/database/db'

type LinkKind = 'letter' | 'invite' | 'guardian' | 'notice'

/** To whom alone a link was sent, where, whose account had that address or was made with it, and when it was sent. */
export type SentTo = { personId: string; address: string; accountId?: string; at: string }

/**
 * The token of a user's link to something: always the same one, made when it is first asked for. A person to whom alone it
 * is sent has one of their own, and another one at each address.
 */
export function linkToken(
  db: Db,
  kind: LinkKind,
  userId: string,
  subjectId: string,
  newToken: () => string,
  sentTo?: SentTo,
) {
  const known = db.one<{ token: string }>(
    `select token from links where kind = ? and subjectId = ? and userId = ?
      and data ->> 'personId' is ? and data ->> 'address' is ?`,
    kind,
    subjectId,
    userId,
    sentTo?.personId,
    sentTo?.address,
  )
  const token = known?.token ?? newToken()
  if (!known) db.put('links', { token, kind, userId, subjectId, data: sentTo })
  return token
}

/** Whose link a token belongs to, and what it leads to. */
export const linkBehind = (db: Db, kind: LinkKind, token: string | undefined) =>
  db.one<{ userId: string; subjectId: string; data: SentTo | null }>(
    'select userId, subjectId, data from links where kind = ? and token = ?',
    kind,
    token,
  )
