/*
 * Answers what a receiver does with letters in their mailbox: listing, opening, finding one by its
 * link, deleting and reacting. Calls that name a letter by id go through `calledMemorial` first,
 * which refuses a letter that isn't the caller's. Opening and reacting then follow one order
 * inside a transaction: the receiver's copy is written, `changeWriters` carries the result to the
 * writer's own letter, and `tellWriter` queues a push.
 */
import { typedTitle } from '@/domain/delivery/letterRecord'
import { reactionOf } from '@/domain/letters/reactions'
import { withNimGa } from '@/domain/people/names'
import type { LetterRecipient } from '@/domain/records/letters/message'
import { notFound } from '@/server/core/requests/refusal'
import { changeLetter, letterById } from '@/server/letters/letters'
import { sendList } from '@/server/letters/storedList'
import { personAnswer, personById } from '@/server/people/people'
import { isKnownDead } from '@/server/people/proposed'
import { personWithAccount } from '@/server/people/senders'
import type { Service } from '@/server/service'
import { isTakenForDead } from '@/server/users/trigger'
import { ENDPOINTS } from '@/services/endpoints'
import { areApart } from './blocks'
import { formerNumberCalls } from './formerNumber'
import { reactionBody, tapped } from './reactions'
import { calledMemorial, memorialAnswer, memorialList, putReceived, type ReceivedRow } from './received'

/**
 * Latest first. ISO times sort as text, and a missing one counts as '' and so comes last.
 */
const byLikedAt = (a: LetterRecipient, b: LetterRecipient) => (b.likedAt ?? '').localeCompare(a.likedAt ?? '')

/** The letters that users receive. */
export function memorialCalls(service: Service) {
  formerNumberCalls(service)
  const { http, db, clock, outbox } = service
  const { memorials } = ENDPOINTS

  /** Whether the reader has died: somebody else has their phone or number now. */
  const isReadForTheDead = ({ fromUserId, personId }: ReceivedRow) => {
    const reader = fromUserId && personById(db, fromUserId, personId)
    return !!reader && isKnownDead(service, reader)
  }

  /** Changes the writer's own letter with what its reader did, unless one of them has blocked the other. */
  const changeWriters = (row: ReceivedRow, change: Parameters<typeof changeLetter>[2]) => {
    // The receiver's copy has been written by then, so their own reading or reaction stays
    // although the writer's letter doesn't change.
    if (areApart(service, row.userId, row.fromUserId) || isReadForTheDead(row)) return
    changeLetter(db, row.letterId, change)
  }

  /** Tells the writer what their reader did, unless that is the writer. */
  const tellWriter = (row: ReceivedRow, type: 'letter_read' | 'letter_liked', whatReaderDid: string) => {
    const { userId, fromUserId, letterId, personId, data } = row
    const reader = fromUserId && fromUserId !== userId ? personById(db, fromUserId, personId) : null
    if (!fromUserId || !reader || !letterId || areApart(service, userId, fromUserId)) return
    if (isTakenForDead(service, fromUserId) || isReadForTheDead(row)) return
    // Of one that they have deleted nothing is left to be opened, nor to tell whether it was to somebody hidden.
    if (!letterById(db, letterId)) return
    // A letter to a small child is opened by the adult who has the phone.
    const opener = data.forName ? userId && personWithAccount(db, fromUserId, userId) : reader
    // Without an opener whom the writer knows by account, or with one known to be dead, the push
    // speaks of a guardian instead of a name.
    const who = opener && !isKnownDead(service, opener) ? withNimGa(personAnswer(opener)) : '보호자가'
    const push = { type, from: userId, messageId: letterId, recipientId: reader.id }
    const title = typedTitle(data.title).trim()
    outbox.byDay.push(fromUserId, push, title ? `“${title}”` : '보낸 편지', `${who} ${whatReaderDid}`)
  }

  http.get(memorials.list, {}, call => sendList(call, memorialList(service, call.user, call.showPrivate)))

  // Returns the row with its new `readAt`, so that the answer shows it without another query. If a
  // step throws, the whole note is rolled back.
  const noteReading = (row: ReceivedRow) =>
    db.tx(() => {
      const readAt = clock.iso()
      const read = { ...row, data: { ...row.data, readAt } }
      putReceived(db, read)
      changeWriters(row, letter => {
        // A copy older than the letter's `deliveryRewardAt` leaves its counts alone: one created
        // in May 2024 adds nothing once that is May 2025. Without a `deliveryRewardAt` the
        // comparison is with '', which no date precedes, so the reading counts.
        const isOfEarlierYear = row.data.createdAt < (letter.deliveryRewardAt ?? '')
        return isOfEarlierYear ? {} : { readAt: letter.readAt ?? readAt, readCount: (letter.readCount ?? 0) + 1 }
      })
      tellWriter(row, 'letter_read', '편지를 읽었어요')
      return read
    })

  http.get(memorials.detail(':id'), {}, call => {
    // Stays outside the `try`, so that a refusal reaches the caller instead of being logged.
    let row = calledMemorial(service, call)
    try {
      // Only the first opening is noted, so `readCount` grows by one for each copy, not for each
      // opening.
      if (!row.data.readAt) row = noteReading(row)
    } catch (error) {
      // A letter opens on a full disk too. Its next opening is noted.
      console.error(error)
    }
    return { memorial: memorialAnswer(service, row) }
  })

  http.get(memorials.byLink(':token'), {}, ({ user, params }) => {
    // The token alone opens nothing: the caller must have an arrived copy of that letter. Of
    // several, the last arrived is taken.
    const copy = db.one<{ id: string }>(
      `select received.id from received join links on links.subjectId = received.letterId
        where links.kind = 'letter' and token = ? and received.userId = ? and state = 'arrived'
        order by arrivedAt desc limit 1`,
      params.token,
      user.id,
    )
    if (!copy) throw notFound()
    return copy
  })

  http.delete(memorials.delete(':id'), {}, call => {
    db.run('delete from received where id = ?', calledMemorial(service, call).id)
  })

  http.post(memorials.like(':id'), { body: reactionBody }, call =>
    db.tx(() => {
      const row = calledMemorial(service, call)
      const state = tapped(row.data, call.body.reaction, clock.iso())
      putReceived(db, { ...row, data: { ...row.data, ...state } })
      changeWriters(row, letter => {
        const recipients = letter.recipients.map(person =>
          person.id === row.personId ? { ...person, likedAt: state.likedAt, likedReaction: state.reaction } : person,
        )
        // Worked out anew from all recipients: if the latest takes their reaction back, the one
        // before shows again, and null once none is left.
        const latest = recipients.filter(person => person.likedAt).sort(byLikedAt)[0]
        return { recipients, likedAt: latest?.likedAt ?? null, likedReaction: latest?.likedReaction ?? null }
      })
      const feeling = reactionOf(state.reaction)?.push
      // `row` still holds the state before the tap. Changing a heart to another reaction is
      // therefore silent, while a reaction given after one was taken back is told again.
      if (feeling && !row.data.likedAt) tellWriter(row, 'letter_liked', feeling)
      return state
    }),
  )
}
