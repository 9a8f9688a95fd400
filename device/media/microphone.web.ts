import { addressOf } from '@/device/storage/files.web'
import type * as phone from './microphone'

// Here preparing opens the microphone.
export const mayPrepareAhead: typeof phone.mayPrepareAhead = async () => false

export const stopRecorder: typeof phone.stopRecorder = async recorder => {
  // Only the end of a running recording closes the microphone.
  if (!recorder.isRecording) recorder.record()
  await recorder.stop()
  if (!recorder.uri) return null
  const sound = await (await fetch(recorder.uri)).blob()
  URL.revokeObjectURL(recorder.uri)
  return sound.size > 0 ? addressOf(sound, sound.type.includes('mp4') ? 'voice.m4a' : 'voice.webm') : null
}
