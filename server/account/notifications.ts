/*
 * Stores and tells a user's push switches, the device a session receives pushes on, and the
 * notifications already seen. Switches and seen marks are items of the user, under the kinds
 * 'notificationPref' and 'seen', while the device lies as JSON in the session's own row. So
 * switches follow the user to every session, and a push token belongs to one sign-in.
 */
import { z } from 'zod'
import { daysAfter } from '@/domain/time/calendarDay'
import { ALL_NOTIFICATIONS, isSwitchedOn, NOTIFICATION_SECTIONS } from '@/server/core/notificationPrefs'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'

/** No notification is listed for longer, but for those of which there are few. */
const LISTED_DAYS = 60
/**
 * Cuts a key after its first colon, so 'anniv:1:생일:2000-01-01' becomes 'anniv:'. A key without a
 * colon gives an empty prefix and is let through by a condition of its own in the query.
 */
const LISTED_FOR_EVER = "substr(key, 1, instr(key, ':')) in ('notice_share:', 'invite_join:', 'anniv:')"

/** Which pushes a user wants, where they go, and what of the app's notifications was seen. */
export function notificationCalls(service: Service) {
  const { http, db, items, clock } = service
  const { me } = ENDPOINTS

  // Master and single switches are told side by side, so an item may say enabled while the master
  // is off. The push kinds behind an item are left out of the answer.
  const preferences = (userId: string) => ({
    master: isSwitchedOn(items, userId, ALL_NOTIFICATIONS),
    sections: NOTIFICATION_SECTIONS.map(section => ({
      ...section,
      items: section.items.map(({ pushes, ...item }) => ({ ...item, enabled: isSwitchedOn(items, userId, item.key) })),
    })),
  })
  // Required items appear in the sections all the same, but their keys are missing from the
  // schema, so a call to switch one off fails validation.
  const optional = NOTIFICATION_SECTIONS.flatMap(section => section.items).filter(item => !item.required)
  const keySchema = z.enum([ALL_NOTIFICATIONS, ...optional.map(item => item.key)])

  http.get(me.notificationPrefs, {}, ({ user }) => preferences(user.id))
  http.patch(me.notificationPrefs, { body: z.object({ key: keySchema, enabled: z.boolean() }) }, ({ user, body }) => {
    items.put(user.id, 'notificationPref', body.key, body.enabled)
    return preferences(user.id)
  })

  const device = z.object({
    token: z.string().min(1).max(500),
    platform: z.string().max(20),
    deviceId: z.string().max(200).optional(),
    deviceName: z.string().max(200).optional(),
  })
  http.post(me.pushToken, { body: device }, ({ sessionId, body }) =>
    db.tx(() => {
      // A phone that changed hands without a sign-out would go on showing the pushes of its former user.
      db.run("update sessions set data = null where json_extract(data, '$.token') = ?", body.token)
      // This has to come second: the line above clears every session with this token, and would
      // also wipe what was just stored here.
      db.run('update sessions set data = ? where id = ?', JSON.stringify(body), sessionId)
    }),
  )
  http.delete(
    me.pushToken,
    { body: z.object({ token: z.string().optional() }) },
    ({ user, sessionId, body: { token } }) => {
      // Without a token the calling session forgets its device. With one, any session of this user
      // that holds it does; the user id keeps a token that has passed to somebody else where it
      // is.
      if (token === undefined) db.run('update sessions set data = null where id = ?', sessionId)
      else
        db.run("update sessions set data = null where userId = ? and json_extract(data, '$.token') = ?", user.id, token)
    },
  )

  const seenPath = me.notificationSeen
  http.get(seenPath, {}, ({ user }) => {
    // ISO times in UTC sort as text in the order of time, so a plain comparison finds the last 60
    // days.
    const seen = db.all<{ key: string }>(
      `select key from items where userId = ? and kind = 'seen' and (at >= ? or not instr(key, ':') or ${LISTED_FOR_EVER})
        order by at desc, rowid desc`,
      user.id,
      daysAfter(clock.now(), -LISTED_DAYS).toISOString(),
    )
    return { ids: seen.map(({ key }) => key) }
  })
  http.post(seenPath, { body: z.object({ ids: z.array(z.string().min(1).max(300)).max(400) }) }, ({ user, body }) =>
    db.tx(() => {
      for (const id of body.ids) items.put(user.id, 'seen', id, id)
    }),
  )
}
