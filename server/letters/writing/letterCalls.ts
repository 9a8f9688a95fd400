import { z } from 'zod'
import { typedTitle } from '@/domain/delivery/letterRecord'
import { isAfterDeath } from '@/domain/delivery/modes'
import { ownGa } from '@/domain/people/names'
import type { LinkPreview } from '@/domain/records/letters/linkPreview'
import { greetedAnew } from '@/domain/writing/greeted'
import type { UserRow } from '@/server/core/requests/auth'
import { isUpload } from '@/server/core/requests/hostedMedia'
import type { Caller, RecordCall } from '@/server/core/requests/http'
import { notFound, Refusal } from '@/server/core/requests/refusal'
import { began } from '@/server/core/requests/version'
import { newId } from '@/server/core/tokens/ids'
import {
  calledLetter,
  DELETED_TITLE,
  isSealed,
  isWaiting,
  type LetterRow,
  letterAnswer,
  letterById,
  letterList,
  putLetter,
  requireChangeable,
} from '@/server/letters/letters'
import type { ReceivedRow } from '@/server/letters/reading/received'
import { announceArrival } from '@/server/letters/sending/arrival'
import { takeAway } from '@/server/letters/sending/delivery'
import { letterUrl } from '@/server/letters/sending/outside'
import { answerDanger } from '@/server/letters/sending/replies'
import { requirePhoneForSms, shareNow } from '@/server/letters/sending/sending'
import { nextDue } from '@/server/letters/sending/waiting'
import { chargeStorage } from '@/server/letters/storageFee'
import { sendList } from '@/server/letters/storedList'
import { withOwnPicture } from '@/server/media/linkCard'
import { isHidden } from '@/server/people/hidden'
import type { Service } from '@/server/service'
import { madeFor } from '@/server/studio/letterMedia'
import { ENDPOINTS } from '@/services/endpoints'
import { type LetterBody, letterBody } from './letterBody'
import { postcardMedia } from './postcardMedia'
import {
  type Began,
  endKeys,
  noteSaved,
  oneTry,
  refuseEnded,
  requireAsLeft,
  savedUnder,
  type Try,
  toldOf,
} from './saves'
import { forgetPlainWords } from './sealing'
import { contentChanged, refuseLastLetter, requireSound, writtenLetter } from './writing'

/** The letters that users write. */
export function letterCalls(service: Service) {
  const { http, db, clock } = service
  const { messages } = ENDPOINTS

  /** The writer's phone goes on sending the picture's first address, also once it lies here. */
  const cardToKeep = async ({ id }: UserRow, card: LinkPreview, before?: LinkPreview | null) => {
    const isKnown = card.image && !isUpload(card.image) && before?.image && before.url === card.url
    return isKnown ? { ...card, image: before.image } : withOwnPicture(service, id, card)
  }

  /** Whoever didn't hear that it went out can see what did. */
  const alreadySent = (call: Caller, letter: LetterRow) =>
    new Refusal(409, 'already_sent', '그사이 전달된 편지예요. 확인하고 다시 해 주세요.', toldOf(service, call, letter))

  /** `find` gives the letter as it is, and is asked again once a long video has been cut. */
  const save = async (call: Caller & { body: LetterBody; query: Try }, find: () => LetterRow | null) => {
    const { user: writer, body, query } = call
    // They are over also when this one is refused.
    endKeys(service, writer.id, query.overtakes?.split(',') ?? [])
    const { attachments, postcard = find()?.data.postcard } = body.content
    const cut = attachments && postcard ? await postcardMedia(service, writer.id, attachments) : attachments
    const content = { ...body.content, attachments: cut }
    const { linkPreview } = content
    if (linkPreview) content.linkPreview = await cardToKeep(writer, linkPreview, find()?.data.linkPreview)
    return db.tx(() => {
      // A save may have been under way for long when its letter is thrown away, or saved once more.
      refuseEnded(service, writer.id, [body.saveKey, query.tryKey])
      const before = find()
      if (before?.data.status === 'sent') throw alreadySent(call, before)
      requireChangeable(service, writer.id, before)
      const data = writtenLetter(service, writer, { ...body, content }, before?.data)
      requireSound(data, writer, clock.now(), before?.data)
      if (isAfterDeath(data)) refuseLastLetter(service, writer, before?.data)
      const dueAt = nextDue(service, writer, data)
      const saved = { ...data, saveKey: body.saveKey, version: newId() }
      const letter = { isPrivate: 0, ...before, id: data.id, userId: writer.id, dueAt, data: saved }
      if (isWaiting(data)) requirePhoneForSms(service, writer, letter)
      putLetter(db, letter)
      noteSaved(service, letter)
      answerDanger(service, writer, data, before?.data)
      service.accountEvents.emit('letter', writer.id)
      const stored = before && isSealed(data) ? forgetPlainWords(service, letter) : letter
      return {
        message: letterAnswer(service, call, stored),
        storageFeeMl: chargeStorage(service, writer, letter, before),
        changeKind: before ? (contentChanged(data, before.data) ? 'content' : 'schedule') : undefined,
      }
    })
  }

  http.get(messages.list, {}, call => sendList(call, letterList(service, call.user, call.showPrivate)))
  http.get(messages.detail(':id'), {}, call => ({
    message: letterAnswer(service, call, calledLetter(service, call)),
  }))
  /**
   * The letter that a call names. One that says under which key it left the letter gets it also when only that key is
   * known, or when the letter is hidden by now; but not once others have changed it, or once it has gone out.
   */
  const letterAsLeft = (call: RecordCall & Began, ownKey?: string) => {
    const { user, params, query } = call
    if (query.from === undefined) return calledLetter(service, call)
    const letter = savedUnder(service, user.id, params.id) ?? letterById(db, params.id)
    if (letter?.userId !== user.id) throw notFound()
    requireAsLeft(service, call, letter, ownKey)
    if (letter.data.status === 'sent') throw alreadySent(call, letter)
    return letter
  }

  http.post(messages.create, { body: letterBody, query: oneTry }, call => {
    const { saveKey } = call.body
    // A new letter that comes again under its key is the same letter, perhaps changed: its first answer was lost.
    return save(call, () => {
      const letter = savedUnder(service, call.user.id, saveKey)
      if (letter) requireAsLeft(service, { ...call, query: { from: saveKey } }, letter)
      return letter
    })
  })
  http.patch(messages.update(':id'), { body: letterBody, query: began.extend(oneTry.shape) }, call =>
    save(call, () => letterAsLeft(call, call.body.saveKey)),
  )
  http.delete(messages.delete(':id'), { query: began }, call => {
    endKeys(service, call.user.id, [call.query.from])
    return db.tx(() => {
      const { id, userId, data } = letterAsLeft(call)
      // After a release this stays possible: whoever lives can stop what would go out in their name.
      requireChangeable(service, userId)
      endKeys(service, userId, [data.saveKey])
      // Once it is gone, nothing else could tell that its entries are to be hidden, now or with its people later.
      if (isHidden(db, { messageId: id })) service.ledger.forgetLetter(userId, id)
      else {
        service.ledger.retitle(userId, id, DELETED_TITLE)
        service.ledger.keepPeople(
          userId,
          id,
          data.recipients.map(person => person.id),
        )
      }
      db.run('delete from letters where id = ?', id)
      const giftPackId = takeAway(service, id)
      return giftPackId && { giftPackId }
    })
  })

  const sharing = z.object({ firstFree: z.boolean().optional(), testRun: z.boolean().optional() })
  http.post(messages.shareNow(':id'), { body: sharing, query: began }, call =>
    db.tx(() => {
      const written = calledLetter(service, call)
      requireAsLeft(service, call, written)
      requireChangeable(service, call.user.id, written)
      const letter = shareNow(service, call.user, written, call.body)
      return { message: letterAnswer(service, call, letter) }
    }),
  )

  http.post(messages.firstLetterNotice(':id'), {}, call => {
    const own = db.one<ReceivedRow>(
      'select * from received where letterId = ? and userId = ?',
      calledLetter(service, call).id,
      call.user.id,
    )
    if (own) announceArrival(service, own)
  })

  /** Nobody but who knows its code may pass a sealed letter on. */
  const openLetter = (letter: LetterRow) => {
    if (isSealed(letter.data)) throw new Refusal(400, 'sealed')
    return letter
  }

  const forwardBody = z.object({ recipientIds: z.array(z.string()).max(100) })
  http.post(messages.forward(':id'), { body: forwardBody }, call => {
    const { user, body } = call
    const { data, isPrivate } = openLetter(calledLetter(service, call))
    const { title, attachments, linkPreview, stationery, card, postcard, handwrittenText } = data
    const content = { title, body: data.body, attachments, linkPreview, stationery, card, postcard, handwrittenText }
    const recipients = body.recipientIds.map(id => ({ id }))
    const copy = writtenLetter(service, user, { content: { ...content, recipients }, schedule: undefined })
    const greeted = { ...copy, body: greetedAnew(copy.body, data.recipients, copy.recipients) }
    const letter = {
      id: copy.id,
      userId: user.id,
      dueAt: null,
      isPrivate,
      data: { ...greeted, ...madeFor(greeted, data) },
    }
    putLetter(db, letter)
    return { message: letterAnswer(service, call, letter) }
  })

  http.post(messages.shareLink(':id'), {}, call => {
    const letter = openLetter(calledLetter(service, call))
    const url = letterUrl(service, call.user.id, letter.id)
    const title = typedTitle(letter.data.title).trim()
    return { url, text: `${ownGa(call.user.data.name || '나')} 쓴 편지${title && ` '${title}'`}\n${url}` }
  })
}
