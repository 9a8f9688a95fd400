/*
 * Connects the paths for letter memories and writing style to their handlers, for signed-in users
 * only.
 */
import { z } from 'zod'
import { ENDPOINTS } from '../../services/endpoints'
import type { Service } from '../service'
import { deleteMemory, letterMemory, MEMORY_MAX, rewordMemory } from './letterMemory'
import { markTypeSeen, personStyleType } from './personStyle'

/** What the service learns from the letters that its users write: counted by rules, nothing is guessed. */
export function insightCalls(service: Service) {
  const { http, db } = service
  const paths = ENDPOINTS.letterMemory
  // The handlers read these parameter names, id and memoryId, from the call.
  const memoryPath = paths.one(':id', ':memoryId')
  // Trimming comes first, so spaces don't count: a single letter between blanks is refused with
  // status 400 before the handler runs.
  const rewording = z.object({ text: z.string().trim().min(2).max(MEMORY_MAX) })

  http.get(paths.ofRecipient(':id'), {}, call => letterMemory(service, call))
  http.patch(memoryPath, { body: rewording }, call => rewordMemory(service, call, call.body.text))
  http.delete(memoryPath, {}, call => deleteMemory(service, call))

  http.get(paths.styleType(':id'), {}, call => db.tx(() => personStyleType(service, call)))
  http.post(paths.styleTypeSeen(':id'), {}, call => markTypeSeen(service, call))
}
