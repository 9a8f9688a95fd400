import { type RefObject, useEffect, useRef, useState } from 'react'
import {
  acquireRecorderCues,
  playVoiceEndCue,
  playVoiceStartCue,
  refreshVoiceSession,
  VOICE_START_CUE_MS,
} from '@/components/voice/voiceCues'
import { setAudioMode } from '@/device/media/audio'
import type { Shutter } from '@/device/media/camera'
import type { Photo } from '@/device/media/photo'
import { clamp } from '@/domain/math/clamp'
import { roundTo } from '@/domain/math/roundTo'
import { wait } from '@/services/wait'
import { modalAlert } from '@/stores/notices/sheetAlert'
import { centerSquare, isHeldSideways, sampleGravity, uprightPhoto } from './upright'

const POSTCARD_CAMERA_RECORD_MAX_SEC = 60
const SHORTEST_SEC = 0.5
const CAPTURE_QUALITY = 0.9
/** By then the end cue has sounded out. */
const AUDIO_RESET_MS = 1100

export type TakenVideo = { uri: string; sec: number }

/** Somebody who lies in bed may mean it so. */
const askToHoldUpright = (onMeant: () => void) =>
  modalAlert('휴대폰을 세워 주세요', '옆으로 들고 찍으면 영상이 누워 보여요.', [
    { text: '이대로 찍기', onPress: onMeant },
    { text: '확인' },
  ])

/**
 * Takes photos and records videos. A shot belongs to the view that asked for it: once that has gone, nothing is
 * started or handed on. One that fails gives nothing, and the camera is there for another try.
 */
export function useShooting(shutter: RefObject<Shutter | null>, mayRecord: boolean) {
  const [isBusy, setBusy] = useState(false)
  const [recordingSince, setRecordingSince] = useState<number | null>(null)
  const isOpen = useRef(true)
  const isHeldAsMeant = useRef(false)
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
    }
  }, [])
  useEffect(() => {
    if (!mayRecord) return
    const release = acquireRecorderCues()
    return () => {
      release()
      setTimeout(setAudioMode, AUDIO_RESET_MS, { allowsRecording: false, playsInSilentMode: false })
    }
  }, [mayRecord])

  const takePhoto = async (isSquare: boolean, onTaken: (photo: Photo) => void) => {
    setBusy(true)
    const gravity = sampleGravity()
    const taken = await shutter.current?.takePicture(CAPTURE_QUALITY).catch(() => null)
    const upright = taken && (await uprightPhoto(taken, await gravity))
    const photo = upright && isSquare ? await centerSquare(upright) : upright
    if (photo && isOpen.current) onTaken(photo)
    setBusy(false)
  }

  const record = async (onTaken: (video: TakenVideo) => void) => {
    setBusy(true)
    // Known before the cue has ended, so that nobody waits for it.
    const sideways = isHeldSideways()
    playVoiceStartCue()
    await wait(VOICE_START_CUE_MS)
    const mustAsk = !isHeldAsMeant.current && (await sideways)
    if (!isOpen.current) return
    setBusy(false)
    if (mustAsk) {
      return askToHoldUpright(() => {
        isHeldAsMeant.current = true
        record(onTaken)
      })
    }

    const since = Date.now()
    setRecordingSince(since)
    const uri = await shutter.current?.record(POSTCARD_CAMERA_RECORD_MAX_SEC).catch(() => null)
    if (!isOpen.current) return
    const sec = roundTo(clamp((Date.now() - since) / 1000, SHORTEST_SEC, POSTCARD_CAMERA_RECORD_MAX_SEC), 1)
    if (uri) onTaken({ uri, sec })
    setRecordingSince(null)
    refreshVoiceSession()
    playVoiceEndCue()
  }

  return { isBusy, recordingSince, takePhoto, record }
}
