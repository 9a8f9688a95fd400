import type { Caller } from '@/server/core/requests/http'
import { notFound } from '@/server/core/requests/refusal'
import { areApart } from '@/server/letters/reading/blocks'
import { announceGifts, type GiftRow, mayRise } from '@/server/letters/sending/gifts'
import { hiddenSenders, VISIBLE } from '@/server/people/hidden'
import { privatePeopleOf } from '@/server/people/people'
import { sendersAmong } from '@/server/people/senders'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { credit } from './credit'

/** A gift with what is known of the copy that it came with, as long as that is there. */
type ListedGift = GiftRow & { memorialId: string | null; reaction: string | null; isPrivate: number | null }

const RECEIVED = `select gifts.*, received.id as memorialId, received.isPrivate,
    json_extract(received.data, '$.reaction') as reaction
  from gifts left join received on received.id = gifts.receivedId`
// A giver who is blocked, or has blocked the receiver, learns nothing of what happens from then on.
const SENT = `select gifts.*, iif(data ->> 'isTakenQuietly', null, claimedAt) as claimedAt,
    (select value ->> 'likedReaction' from letters join json_each(letters.data, '$.recipients')
      where letters.id = gifts.letterId and value ->> 'id' = gifts.personId) as reaction
  from gifts`
const NEWEST_FIRST = 'order by gifts.createdAt desc, gifts.rowid desc'

const forBothSides = ({ id, data: { ml, veluColor }, reaction, createdAt, claimedAt }: ListedGift) => ({
  id,
  ml,
  status: claimedAt ? 'claimed' : 'pending',
  veluColor,
  reaction,
  createdAt,
  claimedAt,
})

const forGiver = (gift: ListedGift) => {
  const { toName, toAvatarUrl, priceKrw } = gift.data
  return { ...forBothSides(gift), toName, toAvatarUrl, priceKrw, personId: gift.personId }
}

/** Packs of ml that came with a letter. Those of hidden letters and people are hidden with them. */
export function giftCalls(service: Service) {
  const { http, db, clock, tick } = service

  const received = (caller: Caller) => {
    const isFromHidden = hiddenSenders(db, caller.user.id)
    return db
      .all<ListedGift>(`${RECEIVED} where gifts.userId = ? ${NEWEST_FIRST}`, caller.user.id)
      .filter(gift => caller.showPrivate || !(gift.isPrivate || isFromHidden({ ...gift, arrivedAt: gift.createdAt })))
  }

  const forReceiver = (gifts: ListedGift[], { user }: Caller) => {
    const giverOf = sendersAmong(db, user.id)
    return gifts.map(gift => {
      const { fromName, fromAvatarUrl, isByOthers } = gift.data
      const memorialId = gift.memorialId ?? undefined
      return { ...forBothSides(gift), fromName, fromAvatarUrl, isByOthers, memorialId, personId: giverOf(gift)?.id }
    })
  }

  const sent = (caller: Caller) => {
    const hidden = caller.showPrivate ? [] : privatePeopleOf(db, caller.user.id)
    return db
      .all<ListedGift>(
        `${SENT} where gifts.fromUserId = ?
          and not exists (select 1 from letters where letters.id = gifts.letterId and not ${VISIBLE}) ${NEWEST_FIRST}`,
        caller.user.id,
        caller.showPrivate,
      )
      .filter(({ personId }) => !hidden.some(({ id }) => id === personId))
  }

  http.get(ENDPOINTS.veluGifts.list, {}, call => ({ gifts: forReceiver(received(call), call) }))
  http.get(ENDPOINTS.veluGifts.sent, {}, call => ({ gifts: sent(call).map(forGiver) }))
  http.get(ENDPOINTS.veluGifts.pending, {}, call => ({
    gifts: forReceiver(
      received(call).filter(gift => !gift.claimedAt && mayRise(service, gift)),
      call,
    ),
  }))

  // Asked again, it credits nothing: the first answer may have been lost.
  http.post(ENDPOINTS.veluGifts.claim(':id'), {}, call =>
    db.tx(() => {
      const { user, params } = call
      const gift = received(call).find(({ id }) => id === params.id)
      if (!gift) throw notFound()
      if (gift.claimedAt) return { balance: user.ml, grantedMl: 0, demo: false }
      const data = { ...gift.data, isTakenQuietly: areApart(service, user.id, gift.fromUserId) || undefined }
      db.run('update gifts set claimedAt = ?, data = ? where id = ?', clock.iso(), JSON.stringify(data), gift.id)
      // Without the giver's name: the ledger can't tell later that they have been hidden.
      const balance = credit(service, user.id, 'velu_gift', gift.data.ml, { label: '벨루 선물' })
      return { balance, grantedMl: gift.data.ml, demo: false }
    }),
  )

  tick.every(() => announceGifts(service))
}
