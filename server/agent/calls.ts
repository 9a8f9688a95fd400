import { z } from 'zod'
import type { AgentHistoryEntry, AgentReply } from '@/domain/records/letters/agent'
import { Refusal } from '@/server/core/requests/refusal'
import { privatePeopleOf } from '@/server/people/people'
import type { Service } from '@/server/service'
import { troubleIn } from '@/server/writing/hardTimes'
import { ENDPOINTS } from '@/services/endpoints'
import { ACTS } from './acts'
import { briefingFor, greetingFor, STARTING_WISHES, startingCards } from './briefing'
import { CRISIS } from './comfort'
import { knownOf } from './known'
import { answerTo, asAnswerTo } from './wishes'
import { LINE_WANTED } from './writeLetter'

const TURNS_KEPT = 100
const TURNS_A_DAY = 100
const SAID_LENGTH = 1000

const words = z.string().max(200)
const text = z.string().max(20_000)
const chatBody = z.object({ messages: z.array(z.object({ role: z.enum(['user', 'assistant']), text })).min(1) })
const actBody = z.object({
  act: words,
  word: words.optional(),
  recipientId: words.default(''),
  text: z.string().max(SAID_LENGTH).default(''),
})

type Answer = Pick<AgentReply, 'reply' | 'cards' | 'followups'> & Partial<AgentReply>

/** The writing agent 뎁. Its calls cost nothing. */
export function agentCalls(service: Service) {
  const { http, db, items, clock } = service

  const historyOf = (userId: string) => items.get<AgentHistoryEntry[]>(userId, 'agentTurns', 'all') ?? []
  const putHistory = (userId: string, turns: AgentHistoryEntry[]) =>
    items.put(userId, 'agentTurns', 'all', turns.slice(-TURNS_KEPT))
  const keep = (userId: string, said: string, { reply, cards, followups, marks }: Answer) => {
    const at = clock.now().getTime()
    const answer = { role: 'assistant', text: reply, cards, followups, marks, at } as const
    putHistory(userId, [...historyOf(userId), { role: 'user', text: said, at }, answer])
  }
  const countTurn = (userId: string) => {
    const day = clock.serviceDay()
    const counted = items.get<{ day: string; turns: number }>(userId, 'agentDay', 'today')
    const turns = counted?.day === day ? counted.turns : 0
    if (turns >= TURNS_A_DAY) throw new Refusal(429, 'daily_limit')
    items.put(userId, 'agentDay', 'today', { day, turns: turns + 1 })
  }

  http.post(ENDPOINTS.agent.greeting, {}, ({ user }) => ({ greeting: greetingFor(user, clock.now()) }))
  http.get(ENDPOINTS.agent.starters, {}, ({ user }) => ({
    greeting: greetingFor(user, clock.now()),
    cards: startingCards(knownOf(service, user)),
    followups: STARTING_WISHES,
  }))
  http.post(ENDPOINTS.agent.briefing, { body: z.object({ greeting: words.default('') }) }, ({ user, body }) => {
    const { reply, cards, marks, followups, fallback } = briefingFor(knownOf(service, user), body.greeting)
    return { text: reply, cards, marks, followups, fallback }
  })

  http.post(ENDPOINTS.agent.chat, { body: chatBody }, ({ user, body }) => {
    const turn = body.messages.at(-1)
    const said = turn?.role === 'user' ? turn.text.trim() : ''
    if (!said || said.length > SAID_LENGTH) throw new Refusal(400, 'bad_request')
    return db.tx(() => {
      // A new talk may have begun on the screen since the last answer that was kept.
      const above = body.messages.at(-2)
      const question = !above || above.text.includes(LINE_WANTED) ? historyOf(user.id).at(-1) : undefined
      const known = knownOf(service, user)
      const answer = answerTo(db, known, asAnswerTo(question, said, known.people))
      // Whoever needs help gets the numbers, however much they have talked today.
      if (!answer.crisis) countTurn(user.id)
      if (!answer.ephemeral) keep(user.id, said, answer)
      return answer
    })
  })

  http.post(ENDPOINTS.agent.act, { body: actBody }, ({ user, body }) => {
    const act = ACTS.get(body.act)
    if (!act) throw body.word ? new Refusal(409, 'not_offered') : new Refusal(400, 'unknown_act')
    return db.tx(() => {
      // Not everything that is typed while a memo is awaited is one.
      const { reply, cards, followups } = CRISIS
      const isInDanger = troubleIn(body.text) === 'danger'
      const answer = isInDanger
        ? { reply, cards, followups, added: false, retry: false }
        : act(service, user, body.recipientId, body.text)
      keep(user.id, body.text, answer)
      return answer
    })
  })

  // Someone may have been hidden since they were talked about: a question and its answer go together.
  http.get(ENDPOINTS.agent.history, {}, ({ user }) => {
    const turns = historyOf(user.id)
    const hidden = privatePeopleOf(db, user.id).flatMap(({ id, name }) => [id, name])
    const namesHidden = (place: number) => {
      const exchange = JSON.stringify(turns.slice(place - (place % 2)).slice(0, 2))
      return hidden.some(sign => exchange.includes(sign))
    }
    return { messages: turns.filter((_, place) => !namesHidden(place)) }
  })
  http.delete(ENDPOINTS.agent.history, {}, ({ user }) => {
    items.remove(user.id, 'agentTurns', 'all')
  })

  http.post(ENDPOINTS.agent.draftSent, { body: z.object({ recipientId: words, draft: text }) }, ({ user, body }) => {
    const turns = historyOf(user.id)
    for (const card of turns.flatMap(({ cards = [] }) => cards)) {
      const isToThem = card.action.type === 'composeTo' && card.action.recipientId === body.recipientId
      if (isToThem && card.draft === body.draft) card.sent = true
    }
    putHistory(user.id, turns)
  })
}
