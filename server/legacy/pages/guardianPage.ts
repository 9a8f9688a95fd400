/*
 * Serves the pages on which a guardian, known only by the token in the address, says whether the
 * user lives or has died. Each request first goes through `roundBehind`, which gathers the user,
 * the guardian and the state of the check, or ends with a missing page. The state then picks the
 * view: the question, the approved notice waiting for morning, the confirmed death or the release.
 * A death is approved by a form of its own, with a tick and perhaps a picture, and the state is
 * read once more before it counts.
 */
import multipart from '@fastify/multipart'
import type { FastifyReply, FastifyRequest } from 'fastify'
import { isNight } from '@/domain/time/night'
import { sendMissing, sendPage } from '@/server/core/pages/page'
import { linkBehind } from '@/server/core/tokens/links'
import { notifyContactsOf, sendFuneralNotice, untoldAmong } from '@/server/legacy/deathNotices'
import { unreached } from '@/server/legacy/estate/unreached'
import { guardianBehind } from '@/server/legacy/guardians'
import { approve, backToRest } from '@/server/legacy/steps'
import { nameTo } from '@/server/legacy/tell'
import { deathNotices, LINK_ENDED, momentText } from '@/server/legacy/texts'
import { hasBlocked, isShutOut } from '@/server/letters/reading/blocks'
import { dropMedia, storeMedia } from '@/server/media/store'
import type { Service } from '@/server/service'
import { releaseMoment, type TriggerRow, triggerOf } from '@/server/users/trigger'
import { findUser } from '@/server/users/user'
import {
  approved,
  confirmed,
  notTrueQuestion,
  question,
  released,
  secondQuestion,
  thanks,
  type View,
} from './guardianViews'

/**
 * Counted in millions of bytes, so a picture may have up to 20,000,000. The message below takes
 * its number from here and can't drift from the limit.
 */
const PICTURE_LIMIT_MB = 20
const BAD_PICTURE = `사진을 읽지 못했습니다. ${PICTURE_LIMIT_MB}MB 이하의 JPG나 PNG로 다시 내거나, 사진 없이 확인해 주세요.`
const NOT_SURE = '직접 확인하셨다면 아래 칸에 표시해 주세요.'

/** Whether nobody has answered yet. */
const isOpen = ({ state, data }: TriggerRow) => state === 'verifying' && !data.approvedBy

/** Null for a form that can't be read, as with too large a picture. */
async function readApproval(request: FastifyRequest) {
  // The multipart reader throws when a file passes the limit or the form is broken. Here that
  // becomes null, so the guardian sees the form again with a message and not an error.
  try {
    let isSure = false
    let picture: Uint8Array | undefined
    for await (const part of request.parts()) {
      // The file has to be read to its end inside the loop, or the parts after it, such as the
      // tick, would not arrive.
      if (part.type === 'file') picture = await part.toBuffer()
      else if (part.fieldname === 'sure') isSure = part.value === 'yes'
    }
    // A browser sends an empty file when none was chosen.
    return { isSure, picture: picture?.length ? picture : null }
  } catch {
    return null
  }
}

/**
 * Where a guardian answers whether the user lives. A link holds for one guardian and one round.
 * Messengers fetch the links that they are sent, so nothing but a posted form changes anything.
 */
export function guardianPage(service: Service) {
  const { http, db } = service
  http.fastify.register(multipart, { limits: { files: 1, parts: 5, fileSize: PICTURE_LIMIT_MB * 1_000_000 } })

  // Reads everything afresh at each call and keeps nothing between calls, which is what lets the
  // approval below call it a second time to see changes. A missing token counts as an empty one.
  // Gives null when the link or its user is not found.
  function roundBehind(token = '') {
    const link = linkBehind(db, 'guardian', token)
    const user = link && findUser(service, link.userId)
    if (!link || !user) return null
    const trigger = triggerOf(service, user.id)
    const guardian = guardianBehind(service, link)
    const isApart = isShutOut(service, user.id, guardian)
    // Whoever has blocked the user reads no word of theirs. Without an account one can only refuse their letters.
    const isBlocked = hasBlocked(service, guardian, user.id)
    // An empty list also makes the funeral card vanish, since the card is left out when there are
    // no names.
    const contacts = isBlocked ? [] : notifyContactsOf(service, user.id)
    const name = nameTo(service, user, guardian)
    const path = `/api/g/${token}`
    return { token, path, guardianId: link.subjectId, user, name, isApart, isBlocked, contacts, trigger }
  }
  type Round = NonNullable<ReturnType<typeof roundBehind>>

  const show = (reply: FastifyReply, { title, content }: View) => sendPage(reply, title, content)
  // 303 makes the browser fetch the page with GET, so reloading it doesn't send the form again.
  const backToPage = (reply: FastifyReply, { path }: Round) => reply.redirect(path, 303)

  // Handlers registered through this get a round that exists, so they need no null check for it.
  const route = (
    method: 'get' | 'post',
    path: string,
    answer: (round: Round, reply: FastifyReply, request: FastifyRequest) => unknown,
  ) =>
    http.open[method](`/g/:token${path}`, {}, ({ params, reply, request }) => {
      const round = roundBehind(params.token)
      return round ? answer(round, reply, request) : sendMissing(reply, '이미 끝난 안부 확인이에요', LINK_ENDED)
    })

  route('get', '', ({ path, guardianId, user, name, isApart, isBlocked, contacts, trigger }, reply) => {
    // The order matters: `isOpen` takes the rounds without an approval, so whatever is still
    // verifying on the next line has been approved and waits for the morning.
    if (isOpen(trigger)) return show(reply, question(path, name, isApart))
    if (trigger.state === 'verifying') return show(reply, approved(path, name, trigger.data.approvedBy === guardianId))
    // A noted time may lie ahead, as for a notice asked for at night. The card then says that it
    // will go out, and once the time has passed that it went.
    const { funeralNoticeAt, told } = trigger.data
    const noticeAt = funeralNoticeAt ? new Date(funeralNoticeAt) : null
    const funeral = {
      text: deathNotices(user).funeralNotice.text,
      names: contacts.map(contact => contact.name),
      untold: untoldAmong(service, user.id, contacts, told).length,
      sent: noticeAt && `${momentText(noticeAt)}에 발송${noticeAt > service.clock.now() ? '합니다' : '했습니다'}`,
    }
    // The names of those who could not be reached are looked up only now, and a guardian who has
    // blocked the user is not shown them.
    if (trigger.state === 'released') {
      return show(
        reply,
        released(path, name, funeral, isBlocked ? [] : unreached(service, user.id).map(person => person.name)),
      )
    }
    return show(reply, confirmed(path, name, momentText(releaseMoment(user, trigger)), funeral))
  })

  route('get', '/alive', (round, reply) => {
    const { path, name, trigger } = round
    // While the question is open its own button posts the answer, so no second question is needed;
    // after the release there is nothing left to stop.
    if (isOpen(trigger) || trigger.state === 'released') return backToPage(reply, round)
    return show(reply, notTrueQuestion(path, name, trigger.state === 'confirmed'))
  })

  route('post', '/alive', (round, reply) => {
    // The state is checked again on posting, because the guardian may have had the page open since
    // before the release.
    if (round.trigger.state === 'released') return backToPage(reply, round)
    backToRest(service, round.user.id, { reason: 'guardian_denied', actor: `guardian:${round.guardianId}` })
    // `round` was read before `backToRest`, so its state still tells whether the death had been
    // confirmed and the correction belongs in the thanks.
    return show(reply, thanks(round.name, round.trigger.state === 'confirmed'))
  })

  const askAgain = (reply: FastifyReply, { path, name }: Round, problem?: string) =>
    show(reply, secondQuestion(path, name, isNight(service.clock.now()), problem))

  route('get', '/died', (round, reply) => (isOpen(round.trigger) ? askAgain(reply, round) : backToPage(reply, round)))

  route('post', '/died', async (round, reply, request) => {
    // Covers a second press and another guardian who was faster: the page then shows where things
    // stand, and the form isn't read.
    if (!isOpen(round.trigger)) return backToPage(reply, round)
    // Shows the whole form again with the problem above it, under status 400.
    const refuse = (problem: string) => askAgain(reply.code(400), round, problem)
    const form = await readApproval(request)
    if (!form) return refuse(BAD_PICTURE)
    if (!form.isSure) return refuse(NOT_SURE)

    const evidence = form.picture && (await storeMedia(service, round.user.id, '', form.picture))
    // What counts is the type that `storeMedia` gives, not the one the browser claimed. It is
    // known only after storing, so a file of another type has to be dropped again.
    if (evidence && evidence.type !== 'photo') {
      dropMedia(service, evidence)
      return refuse(BAD_PICTURE)
    }
    // While the form was on its way, the user may have answered, and even a new round may have begun.
    const present = roundBehind(round.token)
    // Works with the round just read, not the one from before the upload. If the link has ended
    // meanwhile, `present` is null and nothing is approved.
    const hasCounted = present && approve(service, present.user, present.guardianId, evidence?.path)
    // An approval that didn't count leaves no picture behind. One that did keeps it, since its
    // path was handed over.
    if (evidence && !hasCounted) dropMedia(service, evidence)
    return backToPage(reply, round)
  })

  route('post', '/notice', (round, reply) => {
    sendFuneralNotice(service, round.user)
    // On a phone the card, which says that it was sent, lies below the first screen.
    return reply.redirect(`${round.path}#notice`, 303)
  })
}
