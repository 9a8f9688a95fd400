import {
  type AudioPlayer,
  type AudioPlayerOptions,
  type AudioSource,
  type AudioStatus,
  createAudioPlayer,
  setAudioModeAsync,
  useAudioPlayer,
  useAudioPlayerStatus,
} from 'expo-audio'
import { catchFailedPlays } from './sound'

export type { AudioPlayer, AudioStatus }

catchFailedPlays()

/** A player that outlives screens, until `removePlayer`. */
export const createPlayer = (source: AudioSource, options?: AudioPlayerOptions): AudioPlayer =>
  createAudioPlayer(source, options)

/** Ends a player for good. On a phone `remove` alone would leave it sounding. */
export function removePlayer(player: AudioPlayer) {
  player.remove()
  player.release()
}

/**
 * A player that lives as long as its caller and its `uri`. Whether it plays is told by the status alone:
 * in a browser the player itself says so even when the sound was refused.
 */
export function usePlayer(uri: string): { player: AudioPlayer; status: AudioStatus } {
  const player = useAudioPlayer(uri, { updateInterval: 250 })
  const status = useAudioPlayerStatus(player)
  // The last word of an earlier player stays until the new one has said something.
  return { player, status: status.id === player.id ? status : player.currentStatus }
}

type Mode = {
  /** Without it a phone set to vibrate drops every `play()`. */
  playsInSilentMode: boolean
  allowsRecording?: boolean
  /** Other apps go on sounding. */
  mixesWithOthers?: boolean
}

/** Holds for all players. Never fails; tells whether the mode was set. */
export const setAudioMode = ({ playsInSilentMode, allowsRecording = false, mixesWithOthers }: Mode): Promise<boolean> =>
  setAudioModeAsync({
    playsInSilentMode,
    allowsRecording,
    interruptionMode: mixesWithOthers ? 'mixWithOthers' : 'doNotMix',
  }).then(
    () => true,
    () => false,
  )
