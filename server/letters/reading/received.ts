import type { Memorial } from '@/domain/records/letters/memorial'
import type { GlyphSet } from '@/formats/glyphSet'
import { isSealedBody } from '@/formats/sealedBody'
import type { Db } from '@/server/core/database/db'
import type { UserRow } from '@/server/core/requests/auth'
import type { RecordCall } from '@/server/core/requests/http'
import { notFound } from '@/server/core/requests/refusal'
import { sha256 } from '@/server/core/tokens/sha256'
import { type StoredRecord, storedList } from '@/server/letters/storedList'
import { hiddenSenders, isHidden } from '@/server/people/hidden'
import { type From, senderAmong, senderIdOf, sendersAmong } from '@/server/people/senders'
import type { Service } from '@/server/service'
import { findUser } from '@/server/users/user'

/** A letter as it is kept for its receiver: a copy, which no later change by the writer reaches. */
export type StoredMemorial = Omit<Memorial, 'senderHandwriting' | 'senderId' | 'isPrivate'> & {
  /** Names the hand that the writer had then: too long to lie in each letter. */
  handId?: string | null
  /** The writer chose to send it without a video. */
  narrationDeclined?: boolean
  /** Only on its way: on arrival it becomes a gift, before the receiver can see the copy. */
  giftPack?: { id: string; color?: string | null }
}

export type ReceivedRow = From & {
  id: string
  /** Null while it waits for someone to sign up, or for a way to reach them. */
  userId: string | null
  address: string | null
  letterId: string | null
  /** The receiver among the writer's people. */
  personId: string | null
  /** "held" while the receiver's preference keeps it back, "kept" while they have blocked the dead whom it is from. */
  state: 'arrived' | 'held' | 'kept' | 'waiting'
  isPrivate: number
  data: StoredMemorial
}

/** For queries: whether the receiver was sent the page of their letter, which stays open as long as the copy is there. */
export const HAS_PAGE = `exists (select 1 from links where kind = 'letter' and subjectId = letterId
  and data ->> 'personId' = received.personId)`

/** Writes a received letter. The columns beside the record only serve to find it. */
export function putReceived(db: Db, row: ReceivedRow) {
  const { id, userId, address, letterId, fromUserId, fromPersonId, personId, state, isPrivate, data } = row
  const { arrivedAt, readAt } = data
  const people = { fromUserId, fromPersonId, personId }
  db.put('received', { id, userId, address, letterId, ...people, state, arrivedAt, readAt, isPrivate, data })
}

/** No receiver gets the writer's face and voice against their wish, and nobody can read a sealed letter aloud. */
export const mayBeNarrated = (copy: Pick<StoredMemorial, 'body' | 'narrationDeclined' | 'narrationStatus'>) =>
  !isSealedBody(copy.body) && (!copy.narrationDeclined || Boolean(copy.narrationStatus))

const HAND = 'hand'

/** Keeps a writer's hand once, however many letters are drawn in it. It belongs to nobody, and outlives its account. */
export function keepHand({ items }: Service, hand: GlyphSet) {
  const id = sha256(JSON.stringify(hand))
  items.put('', HAND, id, hand)
  return id
}

/** The hand that a copy is drawn in. Its writer takes it back by switching theirs off; one who has left no longer can. */
export function senderHandOf(service: Service, { data: { handId }, fromUserId }: ReceivedRow) {
  if (!handId) return null
  const writer = findUser(service, fromUserId)
  return writer && !writer.data.handwritingOn ? null : service.items.get<GlyphSet>('', HAND, handId)
}

/** The received letter that a call names, as long as it is the caller's and they may see it. */
export function calledMemorial({ db }: Service, { user, showPrivate, params }: RecordCall) {
  const row = db.one<ReceivedRow>(
    "select * from received where id = ? and userId = ? and state = 'arrived'",
    params.id,
    user.id,
  )
  if (!row) throw notFound()
  if (!showPrivate && isHidden(db, { memorialId: row.id })) throw notFound()
  return row
}

export function memorialAnswer(service: Service, row: ReceivedRow): Memorial {
  const { userId, fromUserId, data } = row
  const { handId, ...letter } = data
  const person = userId ? senderAmong(service.db, userId, row) : null
  return {
    ...letter,
    senderId: senderIdOf(userId, person, { ...letter, fromUserId }),
    senderHandwriting: senderHandOf(service, row),
    isPrivate: row.isPrivate === 1,
  }
}

/** How many letters the user's mailbox shows as received. */
export function receivedCount({ db }: Service, userId: string, showPrivate: boolean) {
  const isFromHidden = hiddenSenders(db, userId)
  return db
    .all<From>(
      `select fromUserId, fromPersonId, arrivedAt from received
        where userId = ? and state = 'arrived' and isPrivate <= ?`,
      userId,
      showPrivate,
    )
    .filter(letter => showPrivate || !isFromHidden(letter)).length
}

type ListedRow = StoredRecord & From & Pick<Memorial, 'fromName' | 'senderPhone'>

/** The answer with all letters that a user received, the last arrived first. */
export function memorialList({ db }: Service, user: UserRow, showPrivate: boolean) {
  const senderOf = sendersAmong(db, user.id)
  const letters = db
    .all<ListedRow>(
      `select cast(iif(instr(data, '"handId"'), json_remove(data, '$.handId'), data) as blob) as record,
          isPrivate, fromUserId, fromPersonId, arrivedAt, data ->> 'fromName' as fromName,
          data ->> 'senderPhone' as senderPhone
        from received where userId = ? and state = 'arrived' and isPrivate <= ? order by arrivedAt desc`,
      user.id,
      showPrivate,
    )
    .flatMap(letter => {
      const sender = senderOf(letter)
      if (sender?.isPrivate && !showPrivate) return []
      return { ...letter, more: { senderId: senderIdOf(user.id, sender, letter) } }
    })
  return storedList('memorials', letters)
}
