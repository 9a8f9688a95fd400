import { z } from 'zod'
import { PRIVATE_VIEW_SECONDS } from '@/server/core/requests/auth'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { isHidden } from '@/server/people/hidden'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'

/** Hides people and letters from every list until the view is unlocked. */
export function privateViewCalls({ http, db, auth }: Service) {
  const paths = ENDPOINTS.privateView

  http.get(paths.state, {}, ({ showPrivate }) => ({ enabled: true, unlocked: showPrivate }))
  http.post(paths.unlock, {}, ({ user }) => ({
    token: auth.privateViewToken(user.id),
    expiresInSec: PRIVATE_VIEW_SECONDS,
  }))

  // For an unfinished letter, which lies on the phone alone.
  const letter = z.object({ messageId: z.string().optional(), recipientIds: z.array(z.string()).max(1000) })
  http.post(paths.hides, { body: letter }, ({ showPrivate, body: { messageId, recipientIds } }) => ({
    hidden:
      !showPrivate &&
      [{ messageId }, ...recipientIds.map(recipientId => ({ recipientId }))].some(record => isHidden(db, record)),
  }))

  /** The letter of which the user, who has written it to themselves, has this copy. */
  const ownLetterOf = (copyId: string) =>
    db.one<{ letterId: string }>('select letterId from received where id = ? and fromUserId = userId', copyId)?.letterId

  const records = [
    { path: paths.recipient(':id'), table: 'people' },
    { path: paths.message(':id'), table: 'letters' },
    { path: paths.memorial(':id'), table: 'received' },
  ]
  for (const { path, table } of records) {
    http.patch(path, { body: z.object({ private: z.boolean() }) }, ({ user, showPrivate, params, body }) => {
      if (!body.private && !showPrivate) throw new Refusal(403, 'private_view_locked')
      const mark = (table: string, column: 'id' | 'letterId', id?: string) =>
        db.run(`update ${table} set isPrivate = ? where ${column} = ? and userId = ?`, body.private, id, user.id)
      db.tx(() => {
        if (mark(table, 'id', params.id) === 0) throw notFound()
        // A letter to oneself lies in both mailboxes, and one for every year comes again and again.
        const written = table === 'received' ? ownLetterOf(params.id) : params.id
        mark('letters', 'id', written)
        mark('received', 'letterId', written)
      })
    })
  }
}
