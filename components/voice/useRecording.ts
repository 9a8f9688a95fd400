import { useEffect, useState } from 'react'
import { LayoutAnimation } from 'react-native'
import { mayPrepareAhead } from '@/device/media/microphone'
import { askForMicrophone, type Recorder, useRecorder } from '@/device/media/recorder'
import type { VoiceTake } from '@/domain/media/voiceTake'
import { wait } from '@/services/wait'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { playVoiceEndCue, playVoiceStartCue, VOICE_START_CUE_MS } from './voiceCues'

/** After a stop the recorder is left alone for this long, unless the user wants it. */
const REST_MS = 1500

const FADE = { type: 'easeInEaseOut', property: 'opacity' } as const
const LAYOUT_CHANGE = {
  duration: 450,
  create: FADE,
  delete: FADE,
  update: { type: 'spring', springDamping: 0.8 },
} as const

function createRecording(recorder: Recorder, showRecording: (isRecording: boolean) => void) {
  let phase: 'idle' | 'starting' | 'abandoned' | 'recording' = 'idle'
  let preparation: Promise<void> | null = null
  let lastStop: Promise<unknown> = Promise.resolve()
  let stoppedAt = 0

  const prepare = () => {
    if (preparation) return preparation
    const begun = lastStop.then(recorder.prepare)
    preparation = begun
    begun.catch(() => {
      if (preparation === begun) preparation = null
    })
    return begun
  }

  /** Lets go of the microphone. A preparation serves one take only. */
  const release = async () => {
    if (!preparation) return null
    const file = preparation.then(recorder.stop).catch(() => null)
    preparation = null
    lastStop = file
    stoppedAt = Date.now()
    return file
  }

  const endRecording = () => {
    phase = 'idle'
    showRecording(false)
    return release()
  }

  /** Whether all is ready for a take that is still wanted. */
  const getReady = async () => {
    const cueEnd = wait(VOICE_START_CUE_MS)
    playVoiceStartCue()
    const isAllowed = await askForMicrophone()
    if (phase !== 'starting') return false
    if (!isAllowed) {
      modalAlert('알림', '마이크 접근 권한을 허용해 주세요.')
      return false
    }
    await prepare()
    if (phase === 'starting') await cueEnd
    return phase === 'starting'
  }

  return {
    start: async () => {
      if (phase !== 'idle') return
      phase = 'starting'
      try {
        if (await getReady()) {
          recorder.record()
          phase = 'recording'
          LayoutAnimation.configureNext(LAYOUT_CHANGE)
          showRecording(true)
          return
        }
      } catch {} // The button stays as it is, and the next press begins anew.
      phase = 'idle'
      release()
    },

    stop: async (): Promise<VoiceTake | null> => {
      if (phase !== 'recording') return null
      const duration = Math.round(recorder.read().durationMillis / 1000)
      LayoutAnimation.configureNext(LAYOUT_CHANGE)
      const uri = await endRecording()
      playVoiceEndCue()
      return uri ? { uri, duration } : null
    },

    /** Drops the take that runs or is about to. */
    abandon: () => {
      if (phase === 'starting') phase = 'abandoned'
      if (phase === 'recording') endRecording()
    },

    /** Gives the function that calls it off. */
    prepareAhead: () => {
      let isWanted = true
      const prepareIfAllowed = async () => {
        if ((await mayPrepareAhead()) && isWanted) await prepare()
      }
      const timer = setTimeout(() => prepareIfAllowed().catch(() => {}), Math.max(0, stoppedAt + REST_MS - Date.now()))
      return () => {
        isWanted = false
        clearTimeout(timer)
      }
    },

    release,
  }
}

/** One take at a time, and none unless `isShown`. While shown or `isWarm`, the recorder is kept ready. */
export function useRecording(isShown: boolean, isWarm: boolean) {
  const recorder = useRecorder()
  const [isRecording, setRecording] = useState(false)
  const [{ start, stop, abandon, prepareAhead, release }] = useState(() => createRecording(recorder, setRecording))
  const isNeeded = isShown || isWarm
  useEffect(() => (isShown ? abandon : undefined), [isShown, abandon])
  useEffect(() => (isNeeded ? () => void release() : undefined), [isNeeded, release])
  useEffect(() => (isNeeded && !isRecording ? prepareAhead() : undefined), [isNeeded, isRecording, prepareAhead])
  return { isRecording, start, stop, abandon, read: recorder.read }
}

export type Recording = ReturnType<typeof useRecording>
