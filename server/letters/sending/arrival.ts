import { typedTitle } from '@/domain/delivery/letterRecord'
import { senderGa } from '@/domain/letters/sender'
import { withChildEge } from '@/domain/people/names'
import { isServiceLetter } from '@/domain/serviceSender'
import type { UserRow } from '@/server/core/requests/auth'
import { newId } from '@/server/core/tokens/ids'
import { titleOf } from '@/server/letters/letters'
import { areApart, hasRefused, passage } from '@/server/letters/reading/blocks'
import { putReceived, type ReceivedRow, type StoredMemorial } from '@/server/letters/reading/received'
import { NAMELESS, personById } from '@/server/people/people'
import { senderAmong, senderToldOf, writerAfterDeath } from '@/server/people/senders'
import type { Service } from '@/server/service'
import { isTooYoungFor } from '@/server/users/accountOwner'
import { userAt } from '@/server/users/addresses'
import { isLeftBehind, isReleased } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'
import { childrenMeant } from './children'
import { type GiftRow, makeGift, packIn } from './gifts'

/** The push that a letter has arrived. */
export function announceArrival(service: Service, row: ReceivedRow) {
  const { id, userId, fromUserId, data } = row
  if (!userId) return
  const sender = senderToldOf(service.db, userId, row)
  const from = `${senderGa(sender)}${data.forName ? ` ${withChildEge(data.forName)}` : ''}`
  const title = typedTitle(data.title).trim()
  // A push that names a private person shows nothing of the letter.
  const push = { type: 'memorial_arrived' as const, from: fromUserId, memorialId: id, recipientId: sender.person?.id }
  const say = (heading: string, text: string) => service.outbox.push(userId, push, heading, text)

  // News of a death is no post, and the dead send none.
  if (isServiceLetter(data)) say(titleOf(data), data.body.split('\n')[0] ?? '')
  else if (data.isLeftBehind)
    say(`${from} 남긴 편지를 전해 드립니다`, title ? `“${title}”` : '벨루에서 읽으실 수 있습니다')
  else say('편지가 도착했어요', title ? `${from} 보낸 “${title}”` : `${from} 편지를 보냈어요`)
}

/** The same letter that an account or address has already: two people to whom it was sent turn out to be one. */
export const twinOf = ({ db }: Service, { id, letterId, data }: ReceivedRow, place: string) =>
  db.one<{ id: string }>(
    `select id from received where letterId = ? and ? in (userId, address) and id <> ? and data ->> 'createdAt' = ?`,
    letterId,
    place,
    id,
    data.createdAt,
  )

/**
 * What a letter tells its receiver otherwise of its writer: nothing new to somebody whom the writer has blocked, but for
 * the name of one who has died, or writes to a child who shares the phone.
 */
function senderAsSeen(
  service: Service,
  copy: ReceivedRow,
  receiver: UserRow,
  isNamed: boolean,
): Partial<StoredMemorial> {
  if (!areApart(service, receiver.id, copy.fromUserId)) return {}
  const fromName = senderAmong(service.db, receiver.id, copy)?.name ?? (isNamed ? copy.data.fromName : NAMELESS)
  return { fromName, senderPhone: null, senderAvatarUrl: null, senderBlockable: true }
}

/** A small child has no account: a letter to one comes to a parent, who mustn't take it for their own. */
function childMeant({ db }: Service, { fromUserId, personId, letterId }: ReceivedRow, receiver: UserRow) {
  const person = fromUserId ? personById(db, fromUserId, personId) : null
  if (!person || !isTooYoungFor(receiver, person)) return undefined
  return childrenMeant(db, letterId, person, new Date(receiver.createdAt))
}

/** Puts a copy into someone's mailbox and tells them, unless they don't want it. Its writer may be gone. */
export function bring(service: Service, copy: ReceivedRow, receiver: UserRow, isSilent = false) {
  const { db, clock } = service
  const passes = passage(service, { ...copy, phone: copy.data.senderPhone }, receiver)
  // Who had no account could only refuse all letters, read ones too. They come back with the writer.
  const way = passes === 'closed' && copy.address ? 'kept' : passes
  const twin = twinOf(service, copy, receiver.id)
  if (way === 'closed' || twin) {
    if (!twin) makeGift(service, copy, receiver, true)
    // Whoever was sent a page keeps it when the letter is deleted: the copy that nobody has heard of takes its place.
    else if (copy.address)
      db.run("update received set personId = ? where id = ? and state = 'held'", copy.personId, twin.id)
    db.run('delete from received where id = ?', copy.id)
    return
  }
  if (way === 'held' || way === 'kept') return putReceived(db, { ...copy, userId: receiver.id, state: way })
  const isLeft = isLeftBehind(service, copy.fromUserId, copy.data.writtenAt)
  const forName = childMeant(service, copy, receiver)
  // What the dead had chosen a day for is theirs.
  const isWrittenNow = !isLeft && copy.data.shareReason === 'live_share'
  const writer = isWrittenNow ? writerAfterDeath(db, receiver.id, copy, clock.serviceDay()) : null
  const from = { ...copy, fromPersonId: writer?.fromPersonId ?? copy.fromPersonId }
  const data = {
    ...copy.data,
    ...senderAsSeen(service, from, receiver, isLeft || !!forName),
    isLeftBehind: isLeft || undefined,
    isByOthers: writer?.isByOthers || undefined,
    forName,
  }
  const row = { ...from, data, userId: receiver.id }
  putReceived(db, { ...row, state: 'arrived', data: { ...data, giftPack: undefined } })
  if (!isSilent) announceArrival(service, row)
  makeGift(service, row, receiver)
}

/** For an account that ends before it has begun: the letters that came to it wait on for the address, gifts and all. */
export function takeBack({ db }: Service, { id, phone }: UserRow) {
  for (const copy of db.all<ReceivedRow>('select * from received where userId = ? and letterId is not null', id)) {
    const gift = db.one<GiftRow>('select * from gifts where receivedId = ?', copy.id)
    const data = {
      ...copy.data,
      readAt: null,
      likedAt: null,
      reaction: null,
      // One that was held back still carries its own.
      giftPack: gift ? packIn(gift) : copy.data.giftPack,
    }
    putReceived(db, { ...copy, userId: null, address: copy.address ?? phone, state: 'waiting', isPrivate: 0, data })
  }
}

/** Delivers what was kept back and is now welcome. It arrives now. */
export function releaseHeld(service: Service, userId: string) {
  const { db, clock } = service
  const held = db.all<ReceivedRow>(
    "select * from received where userId = ? and state in ('held', 'kept') order by arrivedAt",
    userId,
  )
  const receiver = held.length > 0 ? findUser(service, userId) : null
  // They come once whoever is leaving has come back.
  if (!receiver || receiver.withdrawnAt) return
  // Thirty of one writer may come at once: the phone tells of the latest.
  const writerOf = ({ fromUserId, data }: ReceivedRow) => fromUserId ?? data.senderPhone
  const isLatest = (row: ReceivedRow) => held.findLast(other => writerOf(other) === writerOf(row)) === row
  for (const row of held)
    bring(service, { ...row, data: { ...row.data, arrivedAt: clock.iso() } }, receiver, !isLatest(row))
}

/** A letter that one of the user's own selves or pets writes. */
export type LetterFromSelf = Pick<StoredMemorial, 'title' | 'body' | 'fromName' | 'senderAvatarUrl'> &
  Partial<Pick<StoredMemorial, 'selfReply' | 'selfPersona' | 'selfInitiated' | 'petReply' | 'petRecipientId'>>

/** A letter that was never written in the app, and arrives now. */
export function plainLetter(
  { clock }: Service,
  userId: string | null,
  fromUserId: string | null,
  letter: LetterFromSelf & Partial<StoredMemorial>,
): ReceivedRow {
  const now = clock.iso()
  const id = newId()
  return {
    id,
    userId,
    address: null,
    letterId: null,
    fromUserId,
    fromPersonId: letter.petRecipientId ?? null,
    personId: null,
    state: 'arrived',
    isPrivate: 0,
    data: {
      id,
      writtenAt: now,
      arrivedAt: now,
      createdAt: now,
      readAt: null,
      likedAt: null,
      reaction: null,
      context: '',
      gallery: [],
      voiceUrl: null,
      senderStationery: 'plain',
      shareReason: 'live_share',
      ...letter,
    },
  }
}

export function bringFromSelf(service: Service, userId: string, letter: LetterFromSelf, isPrivate = false) {
  const row = { ...plainLetter(service, userId, null, letter), isPrivate: Number(isPrivate) }
  putReceived(service.db, row)
  announceArrival(service, row)
}

/** How a letter names the account that it comes from. */
export const accountShown = ({ phone, data }: UserRow) => ({
  fromName: data.name || NAMELESS,
  senderPhone: phone,
  senderAvatarUrl: data.avatarUrl,
  senderBlockable: !phone,
})

/**
 * A letter that the service writes in a user's stead; its `context` says on what occasion. Whoever has refused the user
 * without an account finds what the dead have left once they sign up, as they would have with one.
 */
export function bringOnBehalf(
  service: Service,
  user: UserRow,
  to: string,
  letter: Pick<StoredMemorial, 'title' | 'body' | 'context'>,
) {
  const receiver = userAt(service, to)
  const copy = plainLetter(service, receiver?.id ?? null, user.id, { ...letter, ...accountShown(user) })
  if (receiver) bring(service, copy, receiver)
  else if (isReleased(service, user.id) && hasRefused(service, to, user.id))
    putReceived(service.db, { ...copy, address: to, state: 'waiting' })
}
