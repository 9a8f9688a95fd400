/*
 * Binds the paths for what is learned from letters to the functions that do the work, and checks
 * texts and numbers from outside before they get there. Memories and styles belong to a person
 * written to, statements to the user's own selves, and habits to the user as a whole.
 */
import { z } from 'zod'
import type { Service } from '@/server/service'
import { ENDPOINTS } from '@/services/endpoints'
import { letterHabits } from './letterHabits'
import { deleteMemory, letterMemory, MEMORY_MAX, rewordMemory } from './letterMemory'
import { ownStyleCalls } from './ownStyle'
import { markTypeSeen, personStyleType } from './personStyle'
import { correctStatement, STATEMENT_MAX, selfLearned } from './selfLearned'

/** What the service learns from the letters that its users write: counted by rules, nothing is guessed. */
export function learnedCalls(service: Service) {
  const { http, db } = service
  const { letterMemory: paths, selfLearned: selfPaths } = ENDPOINTS
  const memoryPath = paths.one(':id', ':memoryId')
  // Trimming comes before the length checks, so a single letter between spaces is refused.
  const rewording = (maxLength: number) => ({ body: z.object({ text: z.string().trim().min(2).max(maxLength) }) })

  http.get(paths.ofRecipient(':id'), {}, call => letterMemory(service, call))
  http.patch(memoryPath, rewording(MEMORY_MAX), call => rewordMemory(service, call, call.body.text))
  http.delete(memoryPath, {}, call => deleteMemory(service, call))

  http.get(selfPaths.ofSelf(':id'), {}, call => selfLearned(service, call))
  http.patch(selfPaths.one(':id'), rewording(STATEMENT_MAX), call => correctStatement(service, call, call.body.text))
  // Null in place of a text removes the statement.
  http.delete(selfPaths.one(':id'), {}, call => correctStatement(service, call, null))

  // Reading can also store a new type, so both happen in one transaction.
  http.get(paths.styleType(':id'), {}, call => db.tx(() => personStyleType(service, call)))
  http.post(paths.styleTypeSeen(':id'), {}, call => markTypeSeen(service, call))
  ownStyleCalls(service)

  // The query arrives as text: "5" becomes 5, a missing value 30, and "many" is refused.
  const habits = { query: z.object({ unwritten: z.coerce.number().int().min(0).default(30) }) }
  http.get(ENDPOINTS.me.letterHabits, habits, call => letterHabits(service, call, call.query.unwritten))
}
