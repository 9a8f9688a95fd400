import { create } from 'zustand'

export type ReadingAudio = {
  playing: boolean
  /** In seconds, as `duration` is; that is 0 until it is known. */
  position: number
  duration: number
  loaded: boolean
  /** False while the phone is silenced and the reader hasn't asked for sound. */
  soundOn: boolean
  toggle: (() => void) | null
  seekTo: ((seconds: number) => void) | null
}

/** The music under the letter that is being read. Its player writes here; the bar and the full player read. */
export const useReadingAudioStore = create<ReadingAudio>()(() => ({
  playing: false,
  position: 0,
  duration: 0,
  loaded: false,
  soundOn: false,
  toggle: null,
  seekTo: null,
}))
