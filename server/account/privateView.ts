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

  const records = [
    { path: paths.recipient(':id'), table: 'people' },
    { path: paths.message(':id'), table: 'letters' },
    { path: paths.memorial(':id'), table: 'received' },
  ]
  for (const { path, table } of records) {
    http.patch(path, { body: z.object({ private: z.boolean() }) }, ({ user, showPrivate, params, body }) => {
      if (!body.private && !showPrivate) throw new Refusal(403, 'private_view_locked')
      const change = `update ${table} set isPrivate = ? where id = ? and userId = ?`
      if (db.run(change, body.private, params.id, user.id) === 0) throw notFound()
      // Whoever has written to themselves has the same letter twice.
      const twin = db.one<{ letterId: string }>(
        'select letterId from received where ? in (id, letterId) and userId = ? and fromUserId = userId',
        params.id,
        user.id,
      )
      if (!twin) return
      db.run('update letters set isPrivate = ? where id = ? and userId = ?', body.private, twin.letterId, user.id)
      db.run(
        'update received set isPrivate = ? where letterId = ? and userId = ?',
        body.private,
        twin.letterId,
        user.id,
      )
    })
  }
}
