import { useEffect } from 'react'
import { type AudioPlayer, createPlayer, removePlayer, setAudioMode } from '@/device/media/audio'
import { OUTPUT_FALLS_ASLEEP } from '@/device/media/sound'

// The two sounds around a take, and the silent loop that keeps the output awake for them, and other apps silent. Whatever
// records or listens counts itself in and out. Nothing here ever fails: a take is worth more than its cues.

/** The start cue is over after this long, and so is not recorded. */
export const VOICE_START_CUE_MS = 380
/** Lets the end cue sound out. */
const RECORDER_RELEASE_MS = 700

const SOUNDS = {
  start: require('@/assets/sounds/voice-start.wav'),
  end: require('@/assets/sounds/voice-end.wav'),
  warm: require('@/assets/sounds/voice-end.wav'),
}
type Sound = keyof typeof SOUNDS

const players = new Map<Sound, AudioPlayer>()
let holds = 0
let isWarmAllowed = true

function quietly(step: () => void) {
  try {
    step()
  } catch {}
}

const rewind = (player: AudioPlayer) => player.seekTo(0).catch(() => {})

function playerOf(sound: Sound) {
  const known = players.get(sound)
  if (known) return known
  const player = createPlayer(SOUNDS[sound], { keepAudioSessionActive: true })
  players.set(sound, player)
  if (sound === 'warm') {
    player.loop = true
    player.volume = 0
    player.muted = true
  } else {
    player.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
      if (!didJustFinish) return
      // A phone's player that is only rewound plays again.
      player.pause()
      rewind(player)
    })
  }
  return player
}

/** Wakes the output again, after something else has used it. */
export function refreshVoiceSession() {
  if (holds > 0 && isWarmAllowed && OUTPUT_FALLS_ASLEEP) quietly(() => playerOf('warm').play())
}

/** The first holder's mode holds until the last has left. */
export function acquireVoiceCues(mode: 'recognition' | 'recorder' | 'game' = 'recognition') {
  holds += 1
  quietly(() => playerOf('start'))
  quietly(() => playerOf('end'))
  if (holds > 1) return
  isWarmAllowed = mode !== 'game'
  refreshVoiceSession()
}

export function releaseVoiceCues() {
  holds = Math.max(0, holds - 1)
  if (holds > 0) return
  // Only these players end. Told that the session is inactive, the library would silence all others for good.
  for (const player of players.values()) quietly(() => removePlayer(player))
  players.clear()
}

/** A hold for what records. Gives the function that ends it. */
export function acquireRecorderCues(): () => void {
  let state: 'waiting' | 'held' | 'released' = 'waiting'
  setAudioMode({ allowsRecording: true, playsInSilentMode: true }).then(() => {
    if (state === 'released') return
    state = 'held'
    acquireVoiceCues('recorder')
  })
  return () => {
    if (state === 'held') setTimeout(releaseVoiceCues, RECORDER_RELEASE_MS)
    state = 'released'
  }
}

export function useVoiceCueWarm(isWanted: boolean) {
  useEffect(() => (isWanted ? acquireRecorderCues() : undefined), [isWanted])
}

const playCue = (cue: Sound) =>
  quietly(() => {
    const player = playerOf(cue)
    if (player.currentTime > 0.05) rewind(player)
    player.play()
  })

export const playVoiceStartCue = () => playCue('start')
export const playVoiceEndCue = () => playCue('end')
