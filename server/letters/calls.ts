/*
 * Joins the letters area to a service: first the calls for writing and reading, then notices and
 * follow-ups, and last the work for the tick. It returns nothing and keeps no state of its own,
 * since everything is registered on the service passed in.
 */
import { blockCalls } from '@/server/letters/reading/blocks'
import { memorialCalls } from '@/server/letters/reading/memorialCalls'
import { serviceLetterCalls } from '@/server/letters/reading/serviceLetters'
import { starCalls } from '@/server/letters/reading/stars'
import { dueNotices } from '@/server/letters/sending/dueNotices'
import { followUps } from '@/server/letters/sending/followUps'
import { deliverReplies } from '@/server/letters/sending/replies'
import { lettersUnasked } from '@/server/letters/sending/unasked'
import { sendDueLetters } from '@/server/letters/sending/waiting'
import { letterCalls } from '@/server/letters/writing/letterCalls'
import type { Service } from '@/server/service'
import { collectStorageFees } from './storageFee'

/** Letters written and received, and everything that moves them. */
export function lettersArea(service: Service) {
  letterCalls(service)
  memorialCalls(service)
  serviceLetterCalls(service)
  starCalls(service)
  blockCalls(service)
  dueNotices(service)
  followUps(service)
  lettersUnasked(service)
  // Only a function is handed over here; letters go out when the tick calls it.
  service.tick.byDate(() => sendDueLetters(service))
  service.tick.every(() => deliverReplies(service))
  service.tick.byDate(() => collectStorageFees(service))
}
