import { RecordingPresets, requestRecordingPermissionsAsync, useAudioRecorder } from 'expo-audio'
import { useMemo } from 'react'
import { stopRecorder } from './microphone'

export type Recorder = {
  /** Once before each recording. */
  prepare: () => Promise<void>
  record: () => void
  /** The level is in dB, up to 0. */
  read: () => { durationMillis: number; metering?: number }
  /** Also undoes a preparation. Gives the file, whose ending tells its kind. */
  stop: () => Promise<string | null>
}

const OPTIONS = { ...RecordingPresets.HIGH_QUALITY, isMeteringEnabled: true }

/** Asks the user, unless they have answered before. */
export const askForMicrophone = async (): Promise<boolean> => (await requestRecordingPermissionsAsync()).granted

/** A recorder that lives as long as its caller. */
export function useRecorder(): Recorder {
  const recorder = useAudioRecorder(OPTIONS)
  return useMemo(
    () => ({
      prepare: () => recorder.prepareToRecordAsync(),
      record: () => recorder.record(),
      read: () => recorder.getStatus(),
      stop: () => stopRecorder(recorder),
    }),
    [recorder],
  )
}
