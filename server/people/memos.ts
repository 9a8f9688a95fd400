import { z } from 'zod'
import { isPetRecipient } from '@/domain/people/pets'
import { personaIdOf, SELF_RECIPIENT_ID } from '@/domain/people/selfPersona'
import type { DailyMemoPrompt } from '@/domain/records/people/memo'
import { NOTES_MAX } from '@/domain/records/people/recipient'
import { isSmallChild } from '@/domain/time/age'
import { DAY_MS, daysAfter, daysToNext, HOUR_MS } from '@/domain/time/calendarDay'
import { kstDateOf } from '@/domain/time/koreaDay'
import { DAILY_MEMO_ML } from '@/domain/wallet/prices'
import { END_OF_TIME } from '@/server/core/ledger'
import type { UserRow } from '@/server/core/requests/auth'
import type { UserCall } from '@/server/core/requests/http'
import { notFound } from '@/server/core/requests/refusal'
import { serviceDayStart } from '@/server/core/time/clock'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { keepLine, linesAbout, removeLine } from './memoLines'
import {
  ABOUT_FUTURE_SELF,
  ABOUT_PAST_SELF,
  ABOUT_PEOPLE,
  ABOUT_PETS,
  ABOUT_PRESENT_SELF,
  ABOUT_THE_SMALL,
  askAbout,
  BEFORE_BIRTHDAY,
} from './memoQuestions'
import { calledPerson, changePersonData } from './people'
import { peopleToPropose } from './proposed'
import { changePersona, ownSelves, personaById } from './selfPersonas'

/** How long before a birthday its person is asked about, once. */
const BIRTHDAY_DAYS = 14

/** Whoever has just heard of a death isn't asked little questions unless they ask for one. */
const FUNERAL_DAYS = 7

const ABOUT_SELVES = { now: ABOUT_PRESENT_SELF, past: ABOUT_PAST_SELF, future: ABOUT_FUTURE_SELF }

/** Someone whom the user could be asked about. */
type Subject = {
  recipient: DailyMemoPrompt['recipient']
  /** Whose birthday has questions of its own. */
  hasWishes: boolean
  notes: readonly string[]
  birthdate?: string | null
  questions: typeof ABOUT_PEOPLE
}

/**
 * When someone was last asked about, and how often each question has had its turn, by its words. In older data only the
 * number of questions is known, which came in their order.
 */
type AskedAbout = { at: string; turns?: Record<string, number>; count?: number }
type Asked = Record<string, AskedAbout>

/** The question of a service day; null once it was answered or skipped. */
type Today = { day: string; prompt: DailyMemoPrompt | null }

type Caller = Pick<UserCall, 'user' | 'showPrivate'>

function subjectsOf(service: Service, { user, showPrivate }: Caller): Subject[] {
  const people = peopleToPropose(service, user.id, showPrivate).map((person): Subject => {
    const { id, name, avatarUrl, isPet, relation, gender, notes = [], birthdate } = person
    const recipient = { id, name, avatarUrl, isPet, relation, gender, isSelf: false }
    if (isPetRecipient(person)) return { recipient, hasWishes: false, notes, birthdate, questions: ABOUT_PETS }
    const isSmall = isSmallChild(birthdate, service.clock.now())
    return { recipient, hasWishes: !isSmall, notes, birthdate, questions: isSmall ? ABOUT_THE_SMALL : ABOUT_PEOPLE }
  })
  const selves = ownSelves(service, user).map(({ id, label, avatarUrl, kind, notes }): Subject => {
    const self = { id: `${SELF_RECIPIENT_ID}:${id}`, name: label, relation: '나', gender: user.data.gender }
    const recipient = { ...self, avatarUrl, isSelf: true }
    return { recipient, hasWishes: false, notes: notes ?? [], questions: ABOUT_SELVES[kind] }
  })
  return [...people, ...selves]
}

/** Its own, and one for the answer. */
const TURNS_OF_ANSWERED = 2

/** How often each question has had its turn, whoever it was about. */
function turnsOfAll(allAsked: Asked) {
  const all = new Map<string, number>()
  for (const { turns = {} } of Object.values(allAsked))
    for (const [words, count] of Object.entries(turns)) all.set(words, (all.get(words) ?? 0) + count)
  return all
}

/**
 * Which question has had the fewest turns, and how many those were. Of several it is the one that was asked least about
 * anybody: else each person would begin with the first, and it would be asked day after day.
 */
function nextQuestion(
  questions: Subject['questions'],
  { turns = {}, count = 0 }: Partial<AskedAbout> = {},
  all: ReturnType<typeof turnsOfAll>,
) {
  const had = questions.map((question, index) => ({
    question,
    turns: turns[question[0]] ?? Number(index < count),
    ofAll: all.get(question[0]) ?? 0,
  }))
  return had.sort((a, b) => a.turns - b.turns || a.ofAll - b.ofAll)[0]
}

const allAskedOf = ({ items }: Service, userId: string) => items.get<Asked>(userId, 'memoAsked', 'all') ?? {}

/** An answered question rests until all others were answered too, or asked twice. */
function restAnswered(service: Service, caller: Caller, recipientId: string, answered: string) {
  const subject = subjectsOf(service, caller).find(({ recipient }) => recipient.id === recipientId)
  const isAnswered = (question: Subject['questions'][number]) =>
    subject && askAbout(subject.recipient, question).question === answered
  const question = [...(subject?.questions ?? []), ...BEFORE_BIRTHDAY].find(isAnswered)
  const allAsked = allAskedOf(service, caller.user.id)
  const asked = allAsked[recipientId]
  if (!question || !asked) return
  const [words] = question
  const turns = { ...asked.turns, [words]: (asked.turns?.[words] ?? 1) + 1 }
  service.items.put(caller.user.id, 'memoAsked', 'all', { ...allAsked, [recipientId]: { ...asked, turns } })
}

/** The first difference decides. */
const compare = (a: number[], b: number[]) => a.map((value, i) => value - (b[i] ?? 0)).find(Boolean) ?? 0

/**
 * Asks about whom the user has thought of least: someone who was never asked about, or not for longest. A birthday
 * that is near comes before that, and Sundays are for the user's own selves. What was answered rests meanwhile.
 */
function nextPrompt(service: Service, caller: Caller): DailyMemoPrompt | null {
  const { items, clock } = service
  const today = clock.serviceDay()
  const isSunday = new Date(today).getUTCDay() === 0

  const allAsked = allAskedOf(service, caller.user.id)
  const all = turnsOfAll(allAsked)

  const candidates = subjectsOf(service, caller).flatMap(({ recipient, hasWishes, notes, birthdate, questions }) => {
    const asked = allAsked[recipient.id]
    const askedAt = Date.parse(asked?.at ?? '') || 0
    // On the day itself it is too late for its questions.
    const daysLeft = birthdate ? daysToNext(birthdate, today) : 0
    const isBirthdayNear =
      daysLeft > 0 && daysLeft <= BIRTHDAY_DAYS && clock.now().getTime() - askedAt > BIRTHDAY_DAYS * DAY_MS
    const isForBirthday = hasWishes && isBirthdayNear
    const next = nextQuestion(isForBirthday ? BEFORE_BIRTHDAY : questions, asked, all)
    if (!next) return []
    const rank = [
      asked && kstDateOf(new Date(asked.at)) === today ? 1 : 0,
      isForBirthday ? 0 : Math.floor(next.turns / TURNS_OF_ANSWERED),
      recipient.isSelf === isSunday ? 0 : 1,
      notes.length < NOTES_MAX ? 0 : 1,
      isBirthdayNear ? 0 : 1,
      askedAt,
      notes.length,
    ]
    return { ...next, recipient, asked, rank }
  })
  const [chosen] = candidates.sort((a, b) => compare(a.rank, b.rank))
  if (!chosen) return null

  const { recipient, question, asked } = chosen
  const turns = { ...asked?.turns, [question[0]]: chosen.turns + 1 }
  const nowAsked: Asked = { ...allAsked, [recipient.id]: { ...asked, at: clock.iso(), turns } }
  items.put(caller.user.id, 'memoAsked', 'all', nowAsked)
  return { recipient, ...askAbout(recipient, question) }
}

const memoBody = z.object({
  recipientId: z.string().max(100),
  text: z.string().trim().min(2).max(200),
  question: z.string().max(500),
})

/** One question a day about one of the user's people or own selves, and the lines that they leave in answer. */
export function memoCalls(service: Service) {
  const { http, db, items, clock, ledger } = service
  const { memos, recipients } = ENDPOINTS

  const setToday = (userId: string, prompt: Today['prompt']) => {
    items.put(userId, 'memoDay', 'today', { day: clock.serviceDay(), prompt } satisfies Today)
    return { prompt, rewardMl: DAILY_MEMO_ML }
  }
  const hasHeardOfDeath = (userId: string) =>
    !!db.one(
      "select id from received where userId = ? and data ->> 'context' = '부고 안내' and arrivedAt > ?",
      userId,
      daysAfter(clock.now(), -FUNERAL_DAYS).toISOString(),
    )
  /** Newcomers look around at first, and whoever came for a letter wants to answer it. */
  const isNew = ({ createdAt }: UserRow) => clock.now().getTime() - Date.parse(createdAt) < HOUR_MS
  const ask = (caller: Caller) => db.tx(() => setToday(caller.user.id, nextPrompt(service, caller)))

  http.get(memos.prompt, {}, caller => {
    if (isNew(caller.user) || hasHeardOfDeath(caller.user.id)) return { prompt: null, rewardMl: DAILY_MEMO_ML }
    const today = items.get<Today>(caller.user.id, 'memoDay', 'today')
    if (today?.day !== clock.serviceDay()) return ask(caller)
    if (!today.prompt) return { prompt: null, rewardMl: DAILY_MEMO_ML }
    const { id } = today.prompt.recipient
    const recipient = subjectsOf(service, caller).find(subject => subject.recipient.id === id)?.recipient
    // Deleted since, hidden again, or no longer to be asked about.
    return recipient ? { prompt: { ...today.prompt, recipient }, rewardMl: DAILY_MEMO_ML } : ask(caller)
  })
  http.post(memos.refresh, {}, ask)
  http.post(memos.dismiss, {}, ({ user }) => {
    setToday(user.id, null)
  })

  /** The person or own self whom a call names, and how their notes are written. */
  const noted = ({ user, showPrivate }: Caller, recipientId = '') => {
    const personaId = personaIdOf(recipientId)
    if (personaId) {
      const persona = personaById(service, user, personaId)
      if (!persona) throw notFound()
      const write = (notes: string[]) => changePersona(service, user, persona, { notes })
      return { id: `${SELF_RECIPIENT_ID}:${persona.id}`, name: persona.label, notes: persona.notes ?? [], write }
    }
    const person = calledPerson(service, { user, showPrivate, params: { id: recipientId } })
    const write = (notes: string[]) => changePersonData(db, person, { notes })
    return { id: person.id, name: person.name, notes: person.data.notes ?? [], write }
  }

  /** Puts a line first among somebody's notes as long as there is room, and else behind them. Gives whether there was. */
  const note = (caller: Caller, { id, notes, write }: ReturnType<typeof noted>, line: string) => {
    if (notes.includes(line)) return { notes, noteAdded: true }
    if (notes.length >= NOTES_MAX) {
      keepLine(service, caller.user.id, id, line)
      return { notes, noteAdded: false }
    }
    const withLine = [line, ...notes]
    write(withLine)
    return { notes: withLine, noteAdded: true }
  }

  const reward = (userId: string, recipientId: string, recipientName: string) => {
    const since = serviceDayStart(clock.now()).toISOString()
    const rewarded = "select id from ledger where userId = ? and reason = 'memo_reward' and at >= ?"
    if (db.one(rewarded, userId, since)) return 0
    const detail = `${recipientName}에 대한 한 줄`
    ledger.book(userId, 'memo_reward', DAILY_MEMO_ML, { label: '한 줄 메모', detail, recipientId, recipientName })
    return DAILY_MEMO_ML
  }

  http.post(memos.save, { body: memoBody }, caller =>
    db.tx(() => {
      const { user, body } = caller
      const subject = noted(caller, body.recipientId)
      const saved = note(caller, subject, body.text)
      restAnswered(service, caller, subject.id, body.question)
      // Who answers after midnight, or a question that another device has swapped, is still asked the present one.
      const today = items.get<Today>(user.id, 'memoDay', 'today')
      if (today?.day === clock.serviceDay() && today.prompt?.question === body.question) setToday(user.id, null)
      return { rewardMl: reward(user.id, body.recipientId, subject.name), ...saved }
    }),
  )

  const page = z.object({ before: z.iso.datetime().default(END_OF_TIME) })
  http.get(recipients.memos(':id'), { query: page }, call =>
    linesAbout(service, call.user.id, noted(call, call.params.id).id, call.query.before),
  )
  http.delete(recipients.memo(':id', ':memoId'), {}, call => {
    const { id } = noted(call, call.params.id)
    if (!removeLine(service, call.user.id, id, call.params.memoId)) throw notFound()
  })
}
