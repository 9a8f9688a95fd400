import { randomInt } from 'node:crypto'
import { isPetRecipient } from '@/domain/people/pets'
import { personaIdOf } from '@/domain/people/selfPersona'
import type { LetterRecipient } from '@/domain/records/letters/message'
import type { UserRow } from '@/server/core/requests/auth'
import { dueJobs, endJob, scheduleJob } from '@/server/core/time/jobs'
import { type StoredLetter, textOf, titleOf } from '@/server/letters/letters'
import type { Service } from '@/server/service'
import { bringFromSelf, type LetterFromSelf } from './arrival'

const JOB = 'reply'
const REPLY_AFTER_SECONDS = { min: 60, max: 180 }

/** Begins only where a sentence does: tried from each of its characters, a long one would stop the service. */
const QUESTION = /(?<![^.!?…\n])[^.!?…\n]+\?/g

/** The last question of a letter that can be read. */
const lastQuestion = (letter: StoredLetter) => textOf(letter).match(QUESTION)?.at(-1)?.trim()

/** Nothing here understands a letter, and the last line says so. */
function replyText(letter: StoredLetter, isPet: boolean) {
  const question = lastQuestion(letter)
  const answer = isPet
    ? '어려운 말은 잘 몰라도 네 목소리는 다 알아들어. 내 대답은 언제나 "좋아!"야.'
    : '서두르지 않아도 돼. 지금 네 마음이 기우는 쪽이 내 대답이기도 해.'
  return [
    `네가 쓴 '${titleOf(letter)}' 편지, 잘 받았어.`,
    question ? `"${question}" 하고 물었지? ${answer}` : '읽는 동안 네 마음이 그대로 전해졌어. 들려줘서 고마워.',
    isPet ? '오늘도 네 곁에 꼭 붙어 있을게.' : '오늘도 애썼어. 나는 늘 네 편이야.',
    '(연습 답장이에요.)',
  ].join('\n\n')
}

/** Has one of the writer's own selves, or a pet, answer a little later. */
export function scheduleReply(service: Service, writer: UserRow, letter: StoredLetter, from: LetterRecipient) {
  const isPet = isPetRecipient(from)
  // Written at once, since the letter may be gone by then.
  const reply: LetterFromSelf = {
    title: `'${titleOf(letter)}'에 보내는 답장`,
    body: replyText(letter, isPet),
    fromName: from.name,
    senderAvatarUrl: from.avatarUrl,
    ...(isPet ? { petReply: true, petRecipientId: from.id } : { selfReply: true, selfPersona: personaIdOf(from.id) }),
  }
  const seconds = randomInt(REPLY_AFTER_SECONDS.min, REPLY_AFTER_SECONDS.max + 1)
  scheduleJob(service, JOB, seconds, { userId: writer.id, subjectId: letter.id, data: reply })
}

/** Brings the replies whose time has come. */
export function deliverReplies(service: Service) {
  for (const job of dueJobs<LetterFromSelf>(service, JOB)) {
    service.db.tx(() => {
      endJob(service, job)
      bringFromSelf(service, job.userId, job.data)
    })
  }
}
