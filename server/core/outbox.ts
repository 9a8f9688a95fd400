import { BRAND_NAME } from '@/domain/serviceSender'
import type { Db, Items } from '@/server/core/database/db'
import type { Clock } from '@/server/core/time/clock'
import { newId } from '@/server/core/tokens/ids'
import { isPushWanted } from './notificationPrefs'

/** What a push carries for the app: its `type` decides which screen a tap opens. */
type PushData = { type: string } & Record<string, string | number | boolean | undefined>

export type Sent = {
  id: string
  at: string
  channel: 'sms' | 'mail' | 'push'
  address: string
  userId: string | null
  data: { title?: string; text: string; push?: { type: string } & Record<string, unknown> }
}

export type Outbox = ReturnType<typeof makeOutbox>

/**
 * Stands in for the text-message, e-mail and push services: whatever would leave the machine is kept here,
 * shown on the local page and printed. "isHidden" tells whether a push names a person or letter that its user has hidden.
 */
export function makeOutbox(
  db: Db,
  items: Items,
  clock: Clock,
  isHidden: (push: PushData) => boolean,
  print: (line: string) => void,
) {
  const listeners = new Set<(sent: Sent) => void>()

  const send = (message: Pick<Sent, 'channel' | 'address' | 'userId' | 'data'>) => {
    const sent = { id: newId(), at: clock.iso(), ...message }
    // Stored together with what it tells of: a process that ends right after the commit has lost nothing.
    db.put('outbox', sent)
    db.afterCommit(() => {
      print(`[${sent.channel.toUpperCase()}] ${sent.address} ${sent.data.text.replaceAll('\n', ' ')}`)
      for (const listener of listeners) listener(sent)
    })
  }

  return {
    /** Whoever gets a text from an unknown number sees at once who writes. */
    sms: (phone: string, text: string) =>
      send({ channel: 'sms', address: phone, userId: null, data: { text: `[${BRAND_NAME}] ${text}` } }),
    mail: (address: string, title: string, text: string) =>
      send({ channel: 'mail', address, userId: null, data: { title, text } }),

    /**
     * A preference that is off stops the push; the record it tells of is there all the same.
     * What is hidden shows on no lock screen: the app unlocks it before it opens the letter.
     */
    push: (userId: string, push: PushData, title: string, text: string) => {
      if (!isPushWanted(items, userId, push.type)) return
      const { type, ...pv } = push
      const data = isHidden(push)
        ? { title: '벨루', text: '새 소식이 있어요', push: { type, masked: true, pv } }
        : { title, text, push }
      send({ channel: 'push', address: userId, userId, data })
    },

    /** Newest first. */
    latest: (count = 200) => db.all<Sent>('select * from outbox order by at desc, rowid desc limit ?', count),
    /** Gives a function that ends the subscription. */
    listen: (listener: (sent: Sent) => void) => {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
}
