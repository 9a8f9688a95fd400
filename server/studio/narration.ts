import { copyFileSync } from 'node:fs'
import { join } from 'node:path'
import { z } from 'zod'
import { hasFailed, isVideoOutdated, narrationOf, spokenWords } from '@/domain/letters/narration'
import type { NarrationStart, NarrationStatus } from '@/domain/records/letters/media'
import type { Message } from '@/domain/records/letters/message'
import { estimateNarrationPoints } from '@/domain/wallet/narrationCost'
import { isHandwrittenBody } from '@/formats/handwrittenBody'
import { Refusal } from '@/server/core/requests/refusal'
import { dueJobs, endJob, type Job, openJobs, scheduleJob } from '@/server/core/time/jobs'
import {
  aboutLetter,
  calledLetter,
  DELETED_TITLE,
  isSealed,
  letterById,
  namedToWriter,
  requireChangeable,
  type StoredLetter,
  titleOf,
} from '@/server/letters/letters'
import { areApart } from '@/server/letters/reading/blocks'
import { calledMemorial, mayBeNarrated, putReceived, type ReceivedRow } from '@/server/letters/reading/received'
import { mediaFile } from '@/server/media/store'
import { VISIBLE } from '@/server/people/hidden'
import type { Service } from '@/server/service'
import { voices } from '@/server/users/keepsakes'
import { ENDPOINTS } from '@/services/endpoints'
import { type Made, NO_NARRATION, noteMade, videoOf } from './letterMedia'
import { portraits } from './portraits'

const WORK_SECONDS = 6

/** The one video there is: a drawn bottle that says what it is. */
const PRACTICE_VIDEO = '/uploads/practice-narration.mp4'

/** Holds, by a letter's id, whether a phone was told how its last video ended. */
const PUSHED = 'narrationPushed'

type Narrated = Made & Pick<Message, 'narrationRefundedMl'>

const statusOf = (letter: Narrated): NarrationStatus => ({
  ...narrationOf(letter),
  refundedMl: hasFailed(narrationOf(letter)) ? letter.narrationRefundedMl : null,
})

/** Whether there is nothing to start: a video of these words is being made, or is there and no other was asked for. */
const isMade = (letter: Made & { body: string }, force: boolean) =>
  !isVideoOutdated(letter) && (letter.narrationStatus === 'pending' || (letter.narrationStatus === 'done' && !force))

/** The finished video that a new one is to replace. It comes back when that one fails. */
type Replaced = ReturnType<typeof videoOf>

const replacedIn = (letter: Made & { body: string }) =>
  letter.narrationStatus === 'done' ? videoOf(letter) : undefined

/** A title with 실패 (failure) in it lets one see how a failure looks. */
const ended = (letter: { title: string } | undefined, replaced: Replaced | undefined): Made =>
  !letter || letter.title.includes('실패')
    ? { narrationStatus: replaced ? 'done' : 'failed', ...replaced, narrationError: 'practice_failure' }
    : { narrationStatus: 'done', narrationVideoUrl: PRACTICE_VIDEO }

type Order = { chargedMl: number; replaced?: Replaced }

const refund = ({ ledger }: Service, { userId, subjectId: messageId, data }: Job<Order>, title: string) =>
  ledger.book(userId, 'narration_refund', data.chargedMl, {
    label: 'AI 낭독 영상 환불',
    detail: `'${title}'`,
    messageId,
  })

/** Takes its video from a letter. One that is still being made is not paid for. */
export function dropNarration(service: Service, letter: StoredLetter) {
  if (!letter.narrationStatus) return
  for (const job of openJobs<Order>(service, 'narration', letter.id)) {
    endJob(service, job)
    refund(service, job, titleOf(letter))
  }
  noteMade(service, letter.id, 'narrationStatus', NO_NARRATION, {
    narrationNotifiedAt: null,
    narrationRefundedMl: null,
  })
}

/** Videos in which the writer's portrait reads a letter aloud. */
export function narrationCalls(service: Service) {
  const { http, db, items, clock, ledger, outbox, tick } = service
  const { messages, memorials } = ENDPOINTS
  copyFileSync(join(__dirname, 'practice-narration.mp4'), mediaFile(service, PRACTICE_VIDEO))

  /** The writer's photo for the video: the one they chose among their favourites, else the first. */
  const photoOf = (writerId: string | null, chosenUrl?: string) => {
    const photos = writerId ? portraits(service).favorites(writerId) : []
    const photo = photos.find(({ url }) => url === chosenUrl) ?? photos[0]
    if (!photo) throw new Refusal(422, 'no_portrait', '사진을 먼저 등록해 주세요')
    return photo.url
  }
  const begun = (writerId: string | null, { body }: { body: string }, chosenUrl?: string): Made => ({
    narrationStatus: 'pending',
    narrationVideoUrl: null,
    narrationPosterUrl: photoOf(writerId, chosenUrl),
    narrationOwnVoice: writerId !== null && voices(service).activeId(writerId) !== null,
    narrationWords: spokenWords(body),
    narrationError: null,
    narrationStartedAt: clock.iso(),
  })
  const requireReadable = (letter: { body: string }) => {
    if (isSealed(letter) || isHandwrittenBody(letter.body)) throw new Refusal(422, 'unreadable')
  }

  http.get(messages.narration(':id'), {}, (call): NarrationStatus => {
    const { id, userId, data } = calledLetter(service, call)
    return { ...statusOf(data), alreadyNotified: !!data.narrationNotifiedAt && !!items.get(userId, PUSHED, id) }
  })

  // The video may go out on a card, so it is never that of a hidden letter, whoever asks.
  http.get(ENDPOINTS.me.latestNarration, {}, ({ user }) => {
    const latest = db.one<{ videoUrl: string }>(
      `select json_extract(data, '$.narrationVideoUrl') as videoUrl from letters
        where userId = ? and json_extract(data, '$.narrationStatus') = 'done' and ${VISIBLE}
        order by json_extract(data, '$.narrationStartedAt') desc limit 1`,
      user.id,
      false,
    )
    return { videoUrl: latest?.videoUrl ?? null }
  })

  const start = z.object({ force: z.boolean().default(false), portraitUrl: z.string().optional() })
  http.post(messages.narration(':id'), { body: start }, call =>
    db.tx((): NarrationStart => {
      const { user, body } = call
      const row = calledLetter(service, call)
      const { id, data: letter } = row
      if (isMade(letter, body.force)) return { ...statusOf(letter), points: user.ml }
      requireChangeable(service, user.id, row)
      requireReadable(letter)
      const made = begun(user.id, letter, body.portraitUrl)
      // Nobody pays for one that is still being made of words which are gone. What that was to replace may come back yet.
      const replaced = replacedIn(letter) ?? openJobs<Order>(service, 'narration', id)[0]?.data.replaced
      if (letter.narrationStatus === 'pending') dropNarration(service, letter)
      const chargedMl = estimateNarrationPoints(letter.body)
      const details = { label: 'AI 낭독 영상', ...aboutLetter(letter) }
      const points = ledger.book(user.id, 'narration_generation', -chargedMl, details)
      noteMade(service, id, 'narrationStatus', made, { narrationNotifiedAt: null, narrationRefundedMl: null })
      const data: Order = { chargedMl, replaced }
      scheduleJob(service, 'narration', WORK_SECONDS, { userId: user.id, subjectId: id, data })
      return { ...statusOf(made), points, chargedMl }
    }),
  )

  /** A push that no phone can show has told nobody, and then the app speaks for itself. */
  const hasPhone = (userId: string) =>
    db.one('select id from sessions where userId = ? and endedAt is null and data is not null', userId) !== null

  const finish = () => {
    for (const job of dueJobs<Order>(service, 'narration')) {
      db.tx(() => {
        endJob(service, job)
        const { userId, subjectId: messageId, data } = job
        const letter = letterById(db, messageId)?.data
        // Receivers asked for nothing, so they hear of no failure.
        const { narrationError = null, ...made } = ended(letter, data.replaced)
        const isDone = !narrationError
        if (!isDone) refund(service, job, letter ? titleOf(letter) : DELETED_TITLE)
        // Also for a letter that is gone: its receivers wait for the video, too.
        noteMade(service, messageId, 'narrationStatus', made, {
          narrationError,
          narrationNotifiedAt: clock.iso(),
          // With a finished video this says what it cost.
          narrationRefundedMl: data.chargedMl,
        })
        if (!letter) return
        items.put(userId, PUSHED, messageId, hasPhone(userId))
        outbox.push(
          userId,
          { type: isDone ? 'narration_done' : 'narration_failed', messageId },
          'AI 낭독 영상',
          `${namedToWriter(letter)}의 낭독 영상${isDone ? '이 완성됐어요' : '을 만들지 못했어요'}`,
        )
      })
    }
  }

  // A receiver may have the video made too, at no cost to anybody.
  http.get(memorials.narration(':id'), {}, call => statusOf(calledMemorial(service, call).data))
  http.post(memorials.narration(':id'), { body: start.pick({ force: true }) }, call =>
    db.tx((): NarrationStart => {
      const copy = calledMemorial(service, call)
      if (isMade(copy.data, call.body.force)) return statusOf(copy.data)
      requireReadable(copy.data)
      // Their photo may be a newer one than the letter.
      const isRefused = areApart(service, call.user.id, copy.fromUserId) || !mayBeNarrated(copy.data)
      if (isRefused) throw new Refusal(403, 'declined', '보낸 분이 영상 없이 보낸 편지예요')
      const made = begun(copy.fromUserId, copy.data)
      putReceived(db, { ...copy, data: { ...copy.data, ...made } })
      const data = { replaced: replacedIn(copy.data) }
      scheduleJob(service, 'receivedNarration', WORK_SECONDS, { userId: call.user.id, subjectId: copy.id, data })
      return statusOf(made)
    }),
  )
  const finishReceived = () => {
    for (const job of dueJobs<Pick<Order, 'replaced'>>(service, 'receivedNarration')) {
      db.tx(() => {
        endJob(service, job)
        const copy = db.one<ReceivedRow>('select * from received where id = ?', job.subjectId)
        if (copy) putReceived(db, { ...copy, data: { ...copy.data, ...ended(copy.data, job.data.replaced) } })
      })
    }
  }

  tick.every(finish)
  tick.every(finishReceived)
}
