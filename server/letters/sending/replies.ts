import { randomInt } from 'node:crypto'
import { isPetRecipient } from '@/domain/people/pets'
import { isSelfRecipientId, personaIdOf } from '@/domain/people/selfPersona'
import type { LetterRecipient } from '@/domain/records/letters/message'
import type { UserRow } from '@/server/core/requests/auth'
import { dueJobs, endJob, scheduleJob } from '@/server/core/time/jobs'
import { isWaiting, type StoredLetter, textOf, titleOf } from '@/server/letters/letters'
import { isHidden } from '@/server/people/hidden'
import type { Service } from '@/server/service'
import { troubleIn } from '@/server/writing/hardTimes'
import { bringFromSelf, type LetterFromSelf } from './arrival'

const JOB = 'reply'
const NOTE = '(연습 답장이에요.)'
const REPLY_AFTER_SECONDS = { min: 60, max: 180 }

/** Begins only where a sentence does: tried from each of its characters, a long one would stop the service. */
const QUESTION = /(?<![^.!?…\n])[^.!?…\n]+\?/g

/** The last question of a letter that can be read. */
const lastQuestion = (letter: StoredLetter) => textOf(letter).match(QUESTION)?.at(-1)?.trim()

/** What an own self or a pet says to words that no rule should answer otherwise. */
const IN_TROUBLE = {
  danger: '많이 힘들었구나. 혼자 견디지 않아도 돼. 지금 109에 전화해 줘. 밤에도 받아.',
  grief: '마음이 많이 아프겠다. 울고 싶으면 울어도 돼. 아무 말 안 해도 괜찮아.',
}

/** To a letter that has waited, perhaps for years. */
const DANGER_THEN = '이 편지를 쓸 때 많이 힘들었구나. 지금도 그렇다면 혼자 견디지 말고 109에 전화해 줘. 밤에도 받아.'

/** For what may be meant so, and mostly isn't: “왜 사는지 모르겠어”. */
const IF_HEAVY = '혹시 혼자 견디기 벅찬 날이면 109에 전화해 줘. 밤에도 이야기를 들어 줘.'

const wordsOf = (letter: StoredLetter) => `${titleOf(letter)}\n${textOf(letter)}`

/**
 * What an own self says, by turns: a title, a word on the letter and a last one. Each has to suit any letter, glad or sad,
 * since nothing here understands one; the note below says so.
 */
const ANSWERS = [
  ['네 편지 잘 받았어', '읽는 동안 네 마음이 그대로 전해졌어. 들려줘서 고마워.', '오늘도 애썼어. 나는 늘 네 편이야.'],
  ['두 번 읽었어', '한 번 읽고, 조금 있다가 또 읽었어.', '어떤 마음이었든 이렇게 적어 줘서 고마워.'],
  ['잘 간직할게', '네가 쓴 말은 하나도 안 버리고 여기 잘 둘게.', '나중에 생각나면 같이 꺼내 읽자.'],
  ['끝까지 들었어', '멋진 대답은 못 해도 네 말은 하나도 흘려듣지 않았어.', '하다 만 이야기가 있으면 또 적어 줘.'],
  ['천천히 읽었어', '네가 어떤 얼굴로 썼을지 떠올리면서 한 줄 한 줄 읽었어.', '오늘 하루도 수고했어.'],
  ['또 써 줘', '길어도 짧아도 네 편지는 다 읽어.', '다음 편지도 기다릴게. 급할 건 없어.'],
] as const

/** How many answers a user's own selves have written, those on their way included: two of them may get one letter. */
const countAnswers = ({ db }: Service, userId: string) =>
  db.all("select id from jobs where kind = ? and userId = ? and data ->> 'selfReply'", JOB, userId).length

type Reply = Pick<LetterFromSelf, 'title' | 'body'>

function replyTo(service: Service, writer: UserRow, letter: StoredLetter, isPet: boolean): Reply {
  const text = wordsOf(letter)
  const trouble = troubleIn(text)
  const isHinted = troubleIn(text, true) === 'danger'
  const isUsual = !isPet && !isHinted && trouble !== 'grief'
  const turn = isUsual ? countAnswers(service, writer.id) % ANSWERS.length : 0
  const [title, heard, close] = ANSWERS[turn] ?? ANSWERS[0]
  const saying = (...lines: string[]) => ({ title, body: [...lines, NOTE].join('\n\n') })
  if (trouble === 'danger' && letter.deliveryMode !== 'live_share') return saying(DANGER_THEN)
  if (trouble === 'danger' || trouble === 'grief') return saying(IN_TROUBLE[trouble])
  // What people ask themselves isn't to be said again: “나는 왜 이 모양일까?”, “신고해도 될까?”
  const question = isPet && !trouble && !isHinted && lastQuestion(letter)
  return saying(
    question ? `“${question}” 하고 물었지? 어려운 말은 몰라도 네 목소리는 다 알아들어. 밥부터 꼭 챙겨 먹어.` : heard,
    ...(isHinted ? [IF_HEAVY] : []),
    isPet ? '오늘도 네 곁에 꼭 붙어 있을게.' : close,
  )
}

/** Has one of the writer's own selves, or a pet, answer a little later. */
export function scheduleReply(
  service: Service,
  writer: UserRow,
  letter: StoredLetter,
  from: LetterRecipient,
  // Written at once, since the letter may be gone by then.
  text = replyTo(service, writer, letter, isPetRecipient(from)),
) {
  const isPet = isPetRecipient(from)
  const reply: LetterFromSelf = {
    ...text,
    fromName: from.name,
    senderAvatarUrl: from.avatarUrl,
    ...(isPet ? { petReply: true, petRecipientId: from.id } : { selfReply: true, selfPersona: personaIdOf(from.id) }),
  }
  const seconds = randomInt(REPLY_AFTER_SECONDS.min, REPLY_AFTER_SECONDS.max + 1)
  scheduleJob(service, JOB, seconds, { userId: writer.id, subjectId: letter.id, data: reply })
}

const waitsWithDanger = (letter: StoredLetter) => isWaiting(letter) && troubleIn(wordsOf(letter)) === 'danger'

/** Whoever tells a later self that they want to die is answered now, and not only when the letter arrives. */
export function answerDanger(service: Service, writer: UserRow, letter: StoredLetter, before?: StoredLetter) {
  const self = letter.recipients.find(({ id }) => isSelfRecipientId(id))
  if (!self || letter.selfReply === false || !service.settings.read().features.selfReply) return
  if (!waitsWithDanger(letter) || (before && waitsWithDanger(before))) return
  const body = [IN_TROUBLE.danger, NOTE].join('\n\n')
  scheduleReply(service, writer, letter, self, { title: '지금의 너에게', body })
}

/** Brings the replies whose time has come. */
export function deliverReplies(service: Service) {
  for (const job of dueJobs<LetterFromSelf>(service, JOB)) {
    service.db.tx(() => {
      endJob(service, job)
      bringFromSelf(service, job.userId, job.data, isHidden(service.db, { messageId: job.subjectId }))
    })
  }
}
