/*
 * Keeps a user's handwriting, the switch that says whether it is used, and the studio's pen
 * colours and drafts. The glyphs and colours lie among the user's items, the switch in the user's
 * own data, so saving and deleting touch both within one transaction. Changes to the hand answer
 * with the whole user, read again after the change.
 */
import { z } from 'zod'
import { normalizeHandwriting } from '@/formats/glyphSet'
import { userAnswer } from '@/server/account/userAnswer'
import { Refusal } from '@/server/core/requests/refusal'
import { hexColor } from '@/server/core/requests/typed'
import { newId } from '@/server/core/tokens/ids'
import type { Service } from '@/server/service'
import { changeUser, handwritingOf, userById } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'

/** The user's own hand, and the pens of the handwriting studio. */
export function handwritingCalls(service: Service) {
  const { http, db, items } = service
  const path = ENDPOINTS.me.handwriting
  const answer = (userId: string) => ({ user: userAnswer(service, userById(service, userId)) })

  http.get(path, {}, ({ user }) => ({ handwriting: handwritingOf(service, user.id) }))

  http.put(path, { body: z.object({ handwriting: z.unknown() }) }, ({ user, body }) => {
    // The body's schema lets anything through here, so this is where the shape is judged.
    const handwriting = normalizeHandwriting(body.handwriting)
    if (!handwriting) throw new Refusal(422, 'invalid_handwriting')
    // The check has to come before the put, or no saving would count as the first. Later savings
    // leave the switch as the user set it.
    return db.tx(() => {
      // Whoever writes out their hand for the first time means to use it.
      if (!handwritingOf(service, user.id)) changeUser(service, user.id, { handwritingOn: true })
      items.put(user.id, 'handwriting', 'set', handwriting)
      return answer(user.id)
    })
  })

  http.patch(path, { body: z.object({ on: z.boolean() }) }, ({ user, body }) => {
    // Without a saved hand the switch stays off, even when asked to go on.
    changeUser(service, user.id, { handwritingOn: body.on && handwritingOf(service, user.id) !== null })
    return answer(user.id)
  })

  http.delete(path, {}, ({ user }) => {
    db.tx(() => {
      items.remove(user.id, 'handwriting', 'set')
      changeUser(service, user.id, { handwritingOn: false })
    })
    return answer(user.id)
  })

  const penColors = ENDPOINTS.me.penColors
  const colors = z.array(hexColor).max(100)
  http.get(penColors, {}, ({ user }) => ({ colors: items.get(user.id, 'penColors', 'all') }))
  http.put(penColors, { body: z.object({ colors }) }, ({ user, body }) => {
    items.put(user.id, 'penColors', 'all', body.colors)
  })

  http.post(
    ENDPOINTS.handwrittenDrafts,
    { body: z.object({ title: z.string().trim().max(200), body: z.string().startsWith('hw1:') }) },
    ({ user, body }) => {
      if (!user.data.isOwner) throw new Refusal(403, 'owner_only')
      const id = newId()
      // The schema passes on only title and body, so the spread can't replace the new id.
      items.put(user.id, 'handwrittenDraft', id, { id, ...body })
      return { id }
    },
  )
}
