// Computes the two sounds around a recording anew: npx tsx scripts/cues.ts
import { writeFileSync } from 'node:fs'
import { SAMPLE_RATE, wavFile } from '@/server/studio/tune'

/** Shorter than the wait before a recording, which would otherwise begin with the cue. */
const SECONDS = 0.32
const SECOND_NOTE_AT = 0.1
const [E5, B5] = [659.26, 987.77]

/** A soft bell, `t` seconds after it was struck. */
const bell = (hertz: number, t: number) =>
  t < 0
    ? 0
    : Math.min(1, t / 0.008) *
      Math.exp(-t / 0.07) *
      (Math.sin(2 * Math.PI * hertz * t) + 0.18 * Math.sin(4 * Math.PI * hertz * t))

const cueOf = (first: number, second: number) =>
  Float32Array.from({ length: SECONDS * SAMPLE_RATE }, (_, i) => {
    const t = i / SAMPLE_RATE
    return 0.3 * Math.min(1, (SECONDS - t) / 0.05) * (bell(first, t) + bell(second, t - SECOND_NOTE_AT))
  })

writeFileSync('assets/sounds/voice-start.wav', wavFile(cueOf(E5, B5)))
writeFileSync('assets/sounds/voice-end.wav', wavFile(cueOf(B5, E5)))
