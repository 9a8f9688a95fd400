import { copyFileSync } from 'node:fs'
import { join } from 'node:path'
import { letterById } from '@/server/letters/letters'
import { mediaFile } from '@/server/media/store'
import type { Service } from '@/server/service'
import { dropMusic, musicCalls } from './music'
import { dropNarration, narrationCalls } from './narration'
import { portraitCalls } from './portraitCalls'

/** In which the narration managers introduce themselves; drawn by scripts/pictures/introClips.ts. */
const INTRO_CLIPS = ['manager_intro_female.mp4', 'manager_intro_male.mp4']

/** Pictures, videos and songs that the service makes. */
export function studioCalls(service: Service) {
  portraitCalls(service)
  narrationCalls(service)
  musicCalls(service)
  // A video speaks the words that are a secret now, and a song has them as lyrics.
  service.accountEvents.on('sealed', letterId => {
    const letter = letterById(service.db, letterId)
    if (!letter) return
    dropNarration(service, letter.data)
    dropMusic(service, letter.data)
  })
  for (const clip of INTRO_CLIPS) copyFileSync(join(__dirname, clip), mediaFile(service, `/uploads/${clip}`))
}
