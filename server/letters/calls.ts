import type { Service } from '@/server/service'
import { blockCalls } from './blocks'
import { dueNotices } from './dueNotices'
import { followUps } from './followUps'
import { letterCalls } from './letterCalls'
import { memorialCalls } from './memorialCalls'
import { deliverReplies } from './replies'
import { serviceLetterCalls } from './serviceLetters'
import { starCalls } from './stars'
import { collectStorageFees } from './storageFee'
import { lettersUnasked } from './unasked'
import { sendDueLetters } from './waiting'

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
  service.tick.every(() => sendDueLetters(service))
  service.tick.every(() => deliverReplies(service))
  service.tick.every(() => collectStorageFees(service))
}
