import type { PushKind } from '@/domain/app/pushRoutes'
import { BRAND_NAME } from '@/domain/serviceSender'
import { isNight } from '@/domain/time/night'
import type { Db, Items } from '@/server/core/database/db'
import type { Clock } from '@/server/core/time/clock'
import { newId } from '@/server/core/tokens/ids'
import { isPushWanted } from './notificationPrefs'

/** The app finds a gift by itself and has no route for its push. */
export type SentPush = PushKind | 'velu_gift'

/** Pushes that tell of nobody else's doing. Any other doesn't compile without `from`. */
type OwnPush = Extract<
  SentPush,
  | 'ai_usage'
  | 'alive_check'
  | 'anniversary_soon'
  | 'delivery_reward'
  | 'guardian_lost'
  | 'letter_deferred'
  | 'letter_due_soon'
  | 'letter_due_tomorrow'
  | 'narration_done'
  | 'narration_failed'
  | 'schedule_date_changed'
  | 'storage_fee'
  | 'style_type'
  | 'trigger_verifying'
  | 'words_milestone'
  | `${'portrait' | 'signature' | 'voice'}_first_registered`
>

/**
 * What a push carries for the app: its `type` decides which screen a tap opens. `from` is the user whose doing it tells
 * of; the app doesn't get to know it.
 */
type PushData = Record<string, string | number | boolean | null | undefined> &
  ({ type: OwnPush; from?: undefined } | { type: Exclude<SentPush, OwnPush>; from: string | null })

export type Sent = {
  id: string
  at: string
  channel: 'sms' | 'mail' | 'push'
  address: string
  userId: string | null
  data: { title?: string; text: string; push?: { type: SentPush } & Record<string, unknown> }
}

export type Outbox = ReturnType<typeof makeOutbox>

type Message = Pick<Sent, 'channel' | 'address' | 'userId' | 'data'>

/** What has been said at night and can wait for the morning. */
const FOR_MORNING = 'saidByDay'

/**
 * Stands in for the text-message, e-mail and push services: whatever would leave the machine is kept here,
 * shown on the local page and printed. Whatever is sent says whom it is from: `null` is the service itself. "isHidden"
 * tells whether a push names a person or letter that its user has hidden, and "isShutOut" whether the account or address
 * that something is for belongs to somebody who has blocked its sender.
 */
export function makeOutbox(
  db: Db,
  items: Items,
  clock: Clock,
  isHidden: (userId: string, from: string | null, push: Record<string, unknown>) => boolean,
  isShutOut: (from: string, receiver: string) => boolean,
  print: (line: string) => void,
) {
  const listeners = new Set<(sent: Sent) => void>()

  /**
   * A preference that is off stops a push; the record it tells of is there all the same.
   * What is hidden shows on no lock screen: the app unlocks it before it opens the letter.
   */
  const shownTo = (userId: string, from: string | null, data: Sent['data']): Sent['data'] | null => {
    if (!data.push) return data
    const { type, ...pv } = data.push
    const isLeaving = db.one('select id from users where id = ? and withdrawnAt is not null', userId)
    if (isLeaving || !isPushWanted(items, userId, type)) return null
    if (!isHidden(userId, from, data.push)) return data
    return { title: '벨루', text: '새 소식이 있어요', push: { type, masked: true, pv } }
  }

  const send = (from: string | null, message: Message) => {
    const data = shownTo(message.address, from, message.data)
    if (!data || (from && isShutOut(from, message.address))) return
    const sent = { id: newId(), at: clock.iso(), ...message, data }
    // Stored together with what it tells of: a process that ends right after the commit has lost nothing.
    db.put('outbox', sent)
    db.afterCommit(() => {
      print(`[${sent.channel.toUpperCase()}] ${sent.address} ${sent.data.text.replaceAll('\n', ' ')}`)
      for (const listener of listeners) listener(sent)
    })
  }

  const sendByDay = (from: string | null, message: Message) => {
    if (isNight(clock.now())) items.put('', FOR_MORNING, newId(), { from, message })
    else send(from, message)
  }

  const waysBy = (sendIt: typeof send) => ({
    /** Whoever gets a text from an unknown number sees at once who writes. */
    sms: (from: string | null, phone: string, text: string) =>
      sendIt(from, { channel: 'sms', address: phone, userId: null, data: { text: `[${BRAND_NAME}] ${text}` } }),
    mail: (from: string | null, address: string, title: string, text: string) =>
      sendIt(from, { channel: 'mail', address, userId: null, data: { title, text } }),

    push: (userId: string, { from = null, ...push }: PushData, title: string, text: string) =>
      sendIt(from, { channel: 'push', address: userId, userId, data: { title, text, push } }),
  })

  /** The letter that a push tells of may have been changed or deleted since, or its writer has heard that it was read. */
  const isStillSo = ({ address, data: { push } }: Message, saidAt: string) => {
    if (typeof push?.messageId !== 'string') return true
    const letter = db.one<{ readAt: string | null }>(
      "select data ->> 'readAt' as readAt from letters where id = ? and updatedAt <= ?",
      push.messageId,
      saidAt,
    )
    const isOld = push.type === 'delivery_reward' && letter?.readAt && isPushWanted(items, address, 'letter_read')
    return letter !== null && !isOld
  }

  return {
    ...waysBy(send),
    /** For what the service says at an hour of its own choice: at night it waits for the morning. */
    byDay: waysBy(sendByDay),
    sendWaiting: () => {
      if (isNight(clock.now())) return
      const waiting = db.all<{ at: string; data: { from: string | null; message: Message } }>(
        "select at, data from items where userId = '' and kind = ? order by at, rowid",
        FOR_MORNING,
      )
      if (waiting.length === 0) return
      db.tx(() => {
        for (const { at, data } of waiting) if (isStillSo(data.message, at)) send(data.from, data.message)
        db.run("delete from items where userId = '' and kind = ?", FOR_MORNING)
      })
    },
    /** For who has changed their mind at night: nobody hears in the morning what they had said. Gives to where it was to go. */
    takeBack: (from: string) =>
      db
        .all<{ address: string }>(
          `delete from items where userId = '' and kind = ? and data ->> 'from' = ?
            returning data ->> '$.message.address' as address`,
          FOR_MORNING,
          from,
        )
        .map(({ address }) => address),

    /** Newest first. */
    latest: (count = 200) => db.all<Sent>('select * from outbox order by at desc, rowid desc limit ?', count),
    /** Gives a function that ends the subscription. */
    listen: (listener: (sent: Sent) => void) => {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
}
