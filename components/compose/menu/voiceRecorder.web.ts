import { lazy } from 'react'
import { idle } from '@/device/system/idle'

// The write menu comes with the start of the app; the recorder can follow when there is time.
const recorder = () => import('./voiceRecorder.ts')
idle()
  .then(recorder)
  .catch(() => {})

export const VoiceRecordSheet = lazy(async () => ({ default: (await recorder()).VoiceRecordSheet }))
