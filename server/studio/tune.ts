import type { MusicStyle } from './musicStyles'

export const SAMPLE_RATE = 22_050
const BARS = 8
const WAVE = { frames: 24, bars: 5 }

/** Steps of the scale on which each chord stands, one a bar. */
const CHORDS = { major: [0, 4, 5, 3, 0, 4, 3, 0], minor: [0, 5, 2, 6, 0, 5, 4, 0] }
const SCALES = { major: [0, 2, 4, 5, 7, 9, 11], minor: [0, 2, 3, 5, 7, 8, 10] }
const HOME_KEY = 57

/** How loud the first overtones are beside the note itself, which gives it the colour of a music box. */
const OVERTONES = [1, 0.35, 0.12, 0.05]

/** Melody steps above a chord: its own notes and a neighbour. */
const MELODY_STEPS = [0, 2, 4, 7, 4, 2, 1, 5]

/** One note as it sounds: struck, then fading over about the given time. */
function toneOf(pitch: number, seconds: number) {
  const tone = new Float32Array(Math.floor(seconds * 3 * SAMPLE_RATE))
  const turn = (2 * Math.PI * 440 * 2 ** ((pitch - 69) / 12)) / SAMPLE_RATE
  for (const [overtone, share] of OVERTONES.entries()) {
    for (let i = 0; i < tone.length; i++) tone[i] = (tone[i] ?? 0) + share * Math.sin(turn * (overtone + 1) * i)
  }
  return tone.map((sound, i) => sound * Math.min(1, (i * 120) / SAMPLE_RATE) * Math.exp(-i / SAMPLE_RATE / seconds))
}

/** A short tune whose notes are chosen by the letters of a text, so that no two texts sound alike. */
export function tuneFor(text: string, { beatsPerMinute, beatsPerBar, isMinor }: MusicStyle): Float32Array {
  const key = isMinor ? 'minor' : 'major'
  const samplesPerBeat = (60 / beatsPerMinute) * SAMPLE_RATE
  const samples = new Float32Array(Math.ceil(BARS * beatsPerBar * samplesPerBeat + 2 * SAMPLE_RATE))

  // Most notes come again and again.
  const tones = new Map<string, Float32Array>()
  const play = (scaleStep: number, octave: number, atBeat: number, loudness: number, seconds: number) => {
    const pitch = HOME_KEY + 12 * (octave + Math.floor(scaleStep / 7)) + (SCALES[key][scaleStep % 7] ?? 0)
    const tone = tones.get(`${pitch} ${seconds}`) ?? toneOf(pitch, seconds)
    tones.set(`${pitch} ${seconds}`, tone)
    const start = Math.floor(atBeat * samplesPerBeat)
    for (let i = 0; i < tone.length && start + i < samples.length; i++) {
      samples[start + i] = (samples[start + i] ?? 0) + loudness * (tone[i] ?? 0)
    }
  }

  const letters = [...text.replace(/\s/g, '')].map(letter => letter.codePointAt(0) ?? 0)
  for (let bar = 0; bar < BARS; bar++) {
    const chord = CHORDS[key][bar] ?? 0
    const start = bar * beatsPerBar
    play(chord, -1, start, 0.3, 0.9)
    for (let half = 0; half < beatsPerBar * 2; half++) {
      const at = start + half / 2
      // The accompaniment goes up and down the chord; the melody rests now and then, and ends on the home note.
      play(chord + ([0, 2, 4, 2][half % 4] ?? 0), 0, at, 0.1, 0.35)
      const letter = letters[(bar * beatsPerBar * 2 + half) % Math.max(1, letters.length)] ?? 0
      const isLast = bar === BARS - 1
      if (isLast ? half === 0 : half % 2 === 0 || letter % 3 === 0) {
        play(isLast ? 7 : chord + (MELODY_STEPS[letter % MELODY_STEPS.length] ?? 0), 1, at, 0.24, isLast ? 1.2 : 0.5)
      }
    }
  }

  const loudest = samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0)
  return samples.map(sample => (sample / loudest) * 0.8)
}

/** The samples as a WAV file: one channel, 16 bits. */
export function wavFile(samples: Float32Array): Buffer {
  const file = Buffer.alloc(44 + samples.length * 2)
  file.write('RIFF', 0)
  file.writeUInt32LE(file.length - 8, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(SAMPLE_RATE, 24)
  file.writeUInt32LE(SAMPLE_RATE * 2, 28)
  file.writeUInt16LE(2, 32)
  file.writeUInt16LE(16, 34)
  file.write('data', 36)
  file.writeUInt32LE(samples.length * 2, 40)
  for (const [i, sample] of samples.entries()) file.writeInt16LE(Math.round(sample * 32_767), 44 + i * 2)
  return file
}

/** How loud the tune is from moment to moment, as frames of bars from 0 to 99. */
export function waveOf(samples: Float32Array): number[][] {
  const length = Math.floor(samples.length / (WAVE.frames * WAVE.bars))
  const loudness = Array.from({ length: WAVE.frames * WAVE.bars }, (_, part) => {
    const slice = samples.subarray(part * length, (part + 1) * length)
    return Math.sqrt(slice.reduce((sum, sample) => sum + sample * sample, 0) / length)
  })
  const loudest = Math.max(...loudness)
  const heights = loudness.map(value => Math.round((value / loudest) * 99))
  return Array.from({ length: WAVE.frames }, (_, frame) => heights.slice(frame * WAVE.bars, (frame + 1) * WAVE.bars))
}
