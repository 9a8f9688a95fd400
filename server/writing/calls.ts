/*
 * Sets up the HTTP calls that title, mend and draft letters and lead an interview. A request is
 * checked against its schema, drafts for a reader are first put into the right way of speaking,
 * and a function of a neighbouring module then writes the answer. Counting comes after writing, so
 * a call that throws costs nothing. The same counts flow back into some drafts as their turn,
 * which makes a repeated request come out differently.
 */
import { z } from 'zod'
import { oneOf } from '@/domain/math/draw'
import { NOT_UNDERSTOOD } from '@/domain/writing/interview'
import { REFINE_MODES } from '@/domain/writing/refineModes'
import type { Caller, UserCall } from '@/server/core/requests/http'
import { Refusal } from '@/server/core/requests/refusal'
import { type Asked, asSpoken } from '@/server/learned/spokenTone'
import { knownPeople, peopleToPropose } from '@/server/people/proposed'
import type { Service } from '@/server/service'
import { type AiHelp, countAiHelp, timesHelped } from '@/server/wallet/aiUsage'
import { ENDPOINTS } from '@/services/endpoints'
import {
  fromChat,
  fromContext,
  fromImage,
  fromInstruction,
  fromInterview,
  fromUrl,
  fromVoice,
  replyDraft,
} from './drafts'
import { emojify } from './emojify'
import { firstQuestion, nextQuestion } from './interview'
import { corrections, refined } from './refine'
import { titleOf } from './title'

/**
 * For names, relations and other short entries.
 */
const words = z.string().max(200)
/**
 * For whole letters, up to 20,000 characters.
 */
const text = z.string().max(20_000)
/** What to write about, or how: the rules for it are made for a line. */
const wish = z.string().max(1000)
const tone = z.enum(['casual', 'soft', 'formal'])
/**
 * The tone may be null as well as absent; the name and the relation may only be absent.
 */
const person = { recipientName: words.optional(), relation: words.optional(), tone: tone.nullish() }
const file = z.object({ base64: z.string().min(1), mimeType: words })
/**
 * Shared by the next question and the composing, so an interview that can go on can also be
 * composed.
 */
const history = z.array(z.object({ question: text, answer: text })).max(50)

const titleRequest = z.object({
  body: text,
  recipientName: words.optional(),
  relation: words.optional(),
  avoid: text.optional(),
  auto: z.boolean().optional(),
})
const emojifyRequest = z.object({
  units: z.array(text).max(1000),
  avoid: z.array(words).max(1000),
  auto: z.boolean().optional(),
})
/**
 * The modes are taken from their own list, so one added there is accepted here, and an unknown
 * name is refused.
 */
const refineRequest = z.object({
  text,
  instruction: wish.optional(),
  mode: z.enum(REFINE_MODES.map(({ key }) => key)).optional(),
  tone: tone.optional(),
  intent: z.literal('add').optional(),
})
const replyRequest = z.object({
  ...person,
  received: z.object({ title: text, body: text, fromName: words }),
  toSelf: z.boolean(),
})
const imageRequest = z.object({
  ...person,
  images: z.array(file).min(1).max(50),
  expectChat: z.boolean().optional(),
  autoSuggested: z.boolean().optional(),
  postcard: z.boolean().optional(),
  yearsAgo: z.number().optional(),
  shotInfo: z.object({ takenAt: words.optional() }).optional(),
  videoTimes: z.array(z.number()).optional(),
})

/** What an AI would write, made by plain rules. Each help that writes or mends a text counts. */
export function writingCalls(service: Service) {
  const { http, settings, clock } = service
  // The kind picks both the address and the entry that is counted.
  const help = <Body extends z.ZodType>(
    kind: AiHelp,
    body: Body,
    write: (call: UserCall<{ body: Body }>) => object | Promise<object>,
    isFree?: (call: UserCall<{ body: Body }>, answer: object) => boolean | undefined,
  ) =>
    http.post(ENDPOINTS.ai[kind], { body }, async call => {
      // A refusal thrown here skips the count below.
      const answer = await write(call)
      // Without a rule of its own, or when the rule yields undefined, a help counts.
      if (!isFree?.(call, answer)) countAiHelp(service, call.user.id, kind)
      return answer
    })
  /** What the app asks for by itself, nobody has asked to pay for. */
  const isUnasked = ({ body }: { body: { auto?: boolean } }) => body.auto

  /** Nothing here understands speech: whoever runs the service types what the next recording says. */
  const heard = () => {
    // Read first, then emptied, so each text is heard once, whether as a recording or as an answer
    // in an interview.
    const { nextWords } = settings.read()
    settings.change({ nextWords: '' })
    return nextWords.trim()
  }

  const spoken = <Body extends Asked>(call: Caller & { body: Body }) => asSpoken(service, call)

  help('title', titleRequest, ({ body }) => ({ title: titleOf(body) }), isUnasked)
  help('emojify', emojifyRequest, ({ body }) => ({ marks: emojify(body.units, body.avoid) }), isUnasked)
  help('spellcheck', z.object({ text }), ({ body }) => ({ corrections: corrections(body.text) }))
  help('refine', refineRequest, ({ body }) => ({ text: refined(body) }))

  // The turn is the number of earlier helps of this kind, taken before this one is counted.
  help('fromContext', z.object({ ...person, text }), call =>
    fromContext({ ...spoken(call), turn: timesHelped(service, call.user.id, 'fromContext') }),
  )
  help('fromInstruction', z.object({ ...person, instruction: wish }), call =>
    fromInstruction({ ...spoken(call), turn: timesHelped(service, call.user.id, 'fromInstruction') }),
  )
  help('replyDraft', replyRequest, call =>
    replyDraft({ ...spoken(call), turn: timesHelped(service, call.user.id, 'replyDraft') }),
  )
  help('fromUrl', z.object({ ...person, url: z.string().max(2000), hint: text.optional() }), call =>
    fromUrl(spoken(call)),
  )
  // What home suggests by itself, nobody has asked to pay for.
  help(
    'fromImage',
    imageRequest,
    call => (call.body.expectChat ? fromChat(spoken(call)) : fromImage(spoken(call), service.clock.now())),
    ({ body }) => body.autoSuggested,
  )
  help(
    'fromVoice',
    z.object({ audio: file }),
    () => {
      // Nothing typed, or only blanks, gives an answer marked noSpeech, which the rule below takes
      // as free.
      const said = heard()
      return said ? fromVoice(said) : { title: '', draft: '', noSpeech: true }
    },
    (_, answer) => 'noSpeech' in answer,
  )

  const exclusion = z.object({
    recipientId: words.optional(),
    excludeRecipientId: words.optional(),
    excludeCategory: words.optional(),
  })
  http.get(ENDPOINTS.ai.interviewFirstQuestion, { query: exclusion }, ({ user, showPrivate, query }) => {
    // Nobody is one of the choices in the draw: with a single person left, the draw has two
    // entries. An id that isn't among the known people also leads to a question about nobody.
    const { recipientId, excludeRecipientId, excludeCategory } = query
    const others = peopleToPropose(service, user.id, showPrivate).filter(({ id }) => id !== excludeRecipientId)
    // Who opens it for somebody is asked about them, also when they have died.
    const person = recipientId
      ? knownPeople(service, user.id, showPrivate).find(({ id }) => id === recipientId)
      : oneOf([...others, undefined], Math.random())
    return firstQuestion(person, excludeCategory, clock.now(), Math.random)
  })
  // Its questions and what is heard of the answers are no text yet: an interview counts once, for its letter.
  http.post(ENDPOINTS.ai.interviewAnswer, { body: z.object({ audio: file }) }, () => ({ answerText: heard() }))
  // Uses the known people, not those to propose, so that an interview about somebody who has died
  // can go on.
  http.post(ENDPOINTS.ai.interviewNextQuestion, { body: z.object({ history }) }, ({ user, showPrivate, body }) => ({
    question: nextQuestion(knownPeople(service, user.id, showPrivate), body.history, clock.now()),
  }))
  help('interviewCompose', z.object({ ...person, history }), call => {
    const { history, ...reader } = spoken(call)
    // Drops blank answers and those marked as not understood, along with their questions.
    const answered = history.filter(({ answer }) => answer.trim() && answer !== NOT_UNDERSTOOD)
    // Thrown before anything is written, so an interview without a usable answer isn't counted.
    if (!answered.length) throw new Refusal(422, 'nothing_understood')
    return fromInterview(answered, reader)
  })
}
