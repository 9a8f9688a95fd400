/*
 * Registers the calls that change one setting at a time. Most go through one helper that writes
 * the field, tells listeners of the account and answers with the whole user. The time zone is
 * written straight to its column, without event or answer, and the contact hashes are items that
 * each sync replaces. The agent's settings and selfInitiate use the helper too, but answer in the
 * small shape in which they are read.
 */
import { z } from 'zod'
import type { UserData } from '@/server/core/requests/auth'
import { hexColor } from '@/server/core/requests/typed'
import type { Service } from '@/server/service'
import { contactHashesSchema } from '@/server/users/addresses'
import { changeUser } from '@/server/users/user'
import { ENDPOINTS } from '@/services/endpoints'
import { timeZoneSchema } from './timeZone'
import { userAnswer } from './userAnswer'

const oneSwitch = { body: z.object({ enabled: z.boolean() }) }
/**
 * Checks the form alone: one to 60 letters, digits, underscores or hyphens. An id that no
 * stationery or font has would pass too.
 */
const oneId = { body: z.object({ id: z.string().regex(/^[\w-]{1,60}$/) }) }

/** Choices that are written one at a time, each by a call of its own. */
export function preferenceCalls(service: Service) {
  const { http, db, clock, items, accountEvents } = service
  const { me } = ENDPOINTS

  // The event goes out after the write and carries just the changed fields, not the whole record.
  const change = (userId: string, changes: Partial<UserData>) => {
    const user = changeUser(service, userId, changes)
    accountEvents.emit('profile', userId, changes)
    return { user: userAnswer(service, user) }
  }

  http.put(me.phoneDiscoverable, oneSwitch, ({ user, body }) => change(user.id, { phoneDiscoverable: body.enabled }))
  http.put(me.shareEmail, oneSwitch, ({ user, body }) => change(user.id, { shareEmailWithContacts: body.enabled }))
  http.put(me.shareBirthdate, oneSwitch, ({ user, body }) =>
    change(user.id, { shareBirthdateWithContacts: body.enabled }),
  )
  http.put(me.stationery, oneId, ({ user, body }) => change(user.id, { stationery: body.id }))
  http.put(me.letterFont, oneId, ({ user, body }) => change(user.id, { letterFont: body.id }))
  http.put(me.veluColor, { body: z.object({ color: hexColor }) }, ({ user, body }) =>
    change(user.id, { veluColor: body.color }),
  )

  http.post(me.timezone, { body: z.object({ timezone: timeZoneSchema }) }, ({ user, body }) => {
    // The zone is a column of its own in users, not part of the data that the helper above
    // changes.
    db.run('update users set zone = ? where id = ?', body.timezone, user.id)
  })

  http.post(me.contactsSync, { body: contactHashesSchema }, ({ user, body }) =>
    db.tx(() => {
      // A sync brings the full list, so hashes of contacts since deleted on the phone must go
      // first. The transaction keeps the old ones if a later step fails.
      db.run("delete from items where userId = ? and kind = 'contactHash'", user.id)
      // The hash itself is the key, so one that is sent twice does no harm.
      for (const hash of body.hashes) items.put(user.id, 'contactHash', hash, true)
      return change(user.id, { contactsSyncedAt: clock.iso() })
    }),
  )

  // A user who has never chosen reads as false, here as with selfInitiate below.
  http.get(me.agentSettings, {}, ({ user }) => ({ readLetters: user.data.agentReadsLetters ?? false }))
  http.put(me.agentSettings, { body: z.object({ readLetters: z.boolean() }) }, ({ user, body }) => {
    change(user.id, { agentReadsLetters: body.readLetters })
    return body
  })

  http.get(me.selfInitiate, {}, ({ user }) => ({ off: user.data.selfInitiateOff ?? false }))
  http.patch(me.selfInitiate, { body: z.object({ off: z.boolean() }) }, ({ user, body }) => {
    change(user.id, { selfInitiateOff: body.off })
    return body
  })
}
