import { copyFileSync } from 'node:fs'
import { join } from 'node:path'
import { mediaFile } from '@/server/media/store'
import type { Service } from '@/server/service'
import { musicCalls } from './music'
import { narrationCalls } from './narration'
import { portraitCalls } from './portraitCalls'

/** In which the narration managers introduce themselves; drawn by scripts/pictures/introClips.ts. */
const INTRO_CLIPS = ['manager_intro_female.mp4', 'manager_intro_male.mp4']

/** Pictures, videos and songs that the service makes. */
export function studioCalls(service: Service) {
  portraitCalls(service)
  narrationCalls(service)
  musicCalls(service)
  for (const clip of INTRO_CLIPS) copyFileSync(join(__dirname, clip), mediaFile(service, `/uploads/${clip}`))
}
