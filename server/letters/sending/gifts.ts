import { grouped } from '@/domain/korean/koreanNumbers'
import { senderGa } from '@/domain/letters/sender'
import { packOf, VELU_PACKS } from '@/domain/wallet/prices'
import type { UserRow } from '@/server/core/requests/auth'
import { dueJobs, endJob, scheduleJob } from '@/server/core/time/jobs'
import { newId } from '@/server/core/tokens/ids'
import { isShutOut } from '@/server/letters/reading/blocks'
import type { ReceivedRow, StoredMemorial } from '@/server/letters/reading/received'
import { personById } from '@/server/people/people'
import { type From, senderToldOf } from '@/server/people/senders'
import type { Service } from '@/server/service'

/** The letter is announced first. */
const NOTICE_AFTER_SECONDS = 10

export type GiftRow = From & {
  id: string
  /** The receiver. Empty where they have blocked the giver, who sees a gift like any other that isn't taken. */
  userId: string
  receivedId: string
  letterId: string | null
  /** The receiver among the giver's people. */
  personId: string | null
  claimedAt: string | null
  createdAt: string
  data: {
    ml: number
    /** For the giver's eyes only. */
    priceKrw: number
    veluColor?: string
    fromName: string
    fromAvatarUrl?: string | null
    /** As with the letter. */
    isByOthers?: boolean
    toName: string
    toAvatarUrl?: string | null
    /** The giver isn't told that it was taken. */
    isTakenQuietly?: boolean
  }
}

/**
 * Turns the pack that a copy carries into a gift, as the copy reaches a mailbox, or would without a block. Nobody can
 * give to themselves.
 */
export function makeGift(service: Service, copy: ReceivedRow, receiver: UserRow, isBlocked = false) {
  const { db, clock } = service
  const { fromUserId, fromPersonId, data } = copy
  const { giftPack, fromName, senderAvatarUrl, isByOthers } = data
  const pack = giftPack && packOf(giftPack.id)
  if (!pack || receiver.id === fromUserId) return
  const person = fromUserId ? personById(db, fromUserId, copy.personId) : null
  const gift: GiftRow = {
    id: newId(),
    userId: isBlocked ? '' : receiver.id,
    fromUserId,
    fromPersonId,
    receivedId: copy.id,
    letterId: copy.letterId,
    personId: copy.personId,
    claimedAt: null,
    createdAt: clock.iso(),
    data: {
      ml: pack.totalMl,
      priceKrw: pack.priceKrw,
      veluColor: giftPack.color ?? undefined,
      fromName,
      fromAvatarUrl: senderAvatarUrl,
      isByOthers,
      toName: person?.name ?? receiver.data.name,
      toAvatarUrl: person?.data.avatarUrl,
    },
  }
  db.put('gifts', gift)
  if (isBlocked) return
  scheduleJob(service, 'giftNotice', NOTICE_AFTER_SECONDS, { userId: receiver.id, subjectId: gift.id, data: {} })
}

/** What a copy carries that has this gift with it. */
export function packIn({ data: { ml, veluColor } }: GiftRow): StoredMemorial['giftPack'] {
  const pack = VELU_PACKS.find(({ totalMl }) => totalMl === ml)
  return pack && { id: pack.id, color: veluColor }
}

/** Whether a gift comes up by itself. One from somebody who is blocked by now waits with its letter. */
export const mayRise = (service: Service, { userId, fromUserId }: GiftRow) =>
  !fromUserId || !isShutOut(service, fromUserId, userId)

/** Tells receivers of the gifts that they haven't found by themselves. */
export function announceGifts(service: Service) {
  const { db, outbox } = service
  for (const job of dueJobs(service, 'giftNotice')) {
    db.tx(() => {
      endJob(service, job)
      const gift = db.one<GiftRow>('select * from gifts where id = ? and claimedAt is null', job.subjectId)
      if (!gift || !mayRise(service, gift)) return
      const giver = senderToldOf(db, gift.userId, gift)
      // Naming letter and person hides the text where either is private.
      const push = {
        type: 'velu_gift' as const,
        from: gift.fromUserId,
        memorialId: gift.receivedId,
        recipientId: giver.person?.id,
      }
      const text = `${senderGa(giver)} 벨루 ${grouped(gift.data.ml)}ml를 선물했어요`
      outbox.push(gift.userId, push, '벨루병 선물이 도착했어요', text)
    })
  }
}
