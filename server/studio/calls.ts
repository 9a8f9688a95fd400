import type { Service } from '@/server/service'
import { musicCalls } from './music'
import { narrationCalls } from './narration'
import { portraitCalls } from './portraitCalls'

/** Pictures, videos and songs that the service makes. */
export function studioCalls(service: Service) {
  portraitCalls(service)
  narrationCalls(service)
  musicCalls(service)
}
