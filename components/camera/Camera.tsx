/*
 * Shows the live camera with its controls and hands a photo or video to its owner. It first asks
 * for permission, then mounts the live picture, whose ready signal enables the shutter. A photo
 * goes straight to the owner, or through a review if one is asked for; a video is always previewed
 * first. A taken photo or video held in state replaces the live picture, and retaking clears it
 * and waits for the camera to be ready again.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { FRAME_MAX_W } from '@/components/kit/scale'
import { Spinner } from '@/components/kit/states/Spinner'
import { Text } from '@/components/kit/text/Text'
import { useWindowSize } from '@/device/drawing/windowSize'
import { askForCamera, type CameraMode, type Facing, HAS_TORCH, LiveCamera, type Shutter } from '@/device/media/camera'
import type { Photo } from '@/device/media/photo'
import { askForMicrophone } from '@/device/media/recorder'
import { tapHaptic } from '@/device/system/haptics'
import { POSTCARD_VIDEO_SEC, WHOLE_VIDEO_MAX_SEC } from '@/domain/postcard/videoRange'
import { useMakeWay } from '@/stores/notices/makeWay'
import { ModeSwitch, RecordingClock, ROUND_BUTTON, RoundButton, ShutterButton, TakeButtons } from './CameraButtons'
import { WHITE } from './colors'
import { GuideNote } from './GuideNote'
import { LensControls } from './LensControls'
import { PhotoReviewView } from './PhotoReviewView'
import type { CameraPermission } from './refusals'
import { TakenPreview } from './TakenPreview'
import { type TakenVideo, useShooting } from './useShooting'
import { zoomValue } from './zoom'

/**
 * Kept free around the picture: the top bar takes 52 and the hint row 34, which leaves about 134
 * for the mode switch and the shutter row.
 */
const CONTROLS_HEIGHT = 220

export type CameraProps = {
  onClose: () => void
  /** The owner closes the camera once it has its photo or video. */
  onPhoto?: (photo: Photo) => void
  /**
   * Called when the user chooses to use the previewed video, not when the recording ends.
   */
  onVideo?: (video: TakenVideo) => void
  photoOnly?: boolean
  initialFacing?: Facing
  /** With it, an album button stands beside the shutter. */
  onAlbum?: () => void
  square?: boolean
  /** Drawn over the live picture. */
  guide?: ImageSourcePropType
  /** Shown for a moment, once the camera is ready. */
  guideToast?: string
  /** With it, a photo is looked at before it is handed on. */
  review?: { title: string; confirmLabel: string }
  /**
   * A refused camera has already called onClose by then; a refused microphone leaves the camera
   * open for photos.
   */
  onNoPermission?: (refused: CameraPermission) => void
}

/**
 * Before and during a recording it tells the limit, afterwards the length. The length is rounded
 * for display only: 4.6 seconds reads as 5, while the comparison uses the exact value.
 */
function videoHint(taken: TakenVideo | null, isRecording: boolean) {
  const limit = `${POSTCARD_VIDEO_SEC}초`
  if (!taken) return `${limit}까지만 사용 가능해요${isRecording ? ' · 넘기면 끝난 뒤 구간을 골라요' : ''}`
  const length = `${Math.round(taken.sec)}초`
  return taken.sec > WHOLE_VIDEO_MAX_SEC
    ? `${length} 찍었어요 · 다음 화면에서 ${limit} 구간을 골라요`
    : `${length} 영상이에요`
}

/** Whether the camera may be used; `onRefused` when it may not. */
function useCameraAllowed(onRefused: () => void) {
  const [isAllowed, setAllowed] = useState(false)
  // An effect event sees the latest onRefused, so the effect can keep its empty dependencies and
  // ask only once per opening.
  const answer = useEffectEvent((isGranted: boolean) => (isGranted ? setAllowed(true) : onRefused()))
  useEffect(() => {
    // An answer that arrives after the camera has closed is ignored; otherwise onRefused would
    // close and report for an owner that has moved on. A failed request counts as a refusal.
    let isOpen = true
    askForCamera()
      .catch(() => false)
      .then(isGranted => isOpen && answer(isGranted))
    return () => {
      isOpen = false
    }
  }, [])
  return isAllowed
}

/** One opening of the camera. */
export function Camera({
  onClose,
  onPhoto,
  onVideo,
  onAlbum,
  onNoPermission,
  initialFacing = 'back',
  ...look
}: CameraProps) {
  const { photoOnly, square = false, guide, guideToast, review } = look
  const window = useWindowSize()
  const insets = useSafeAreaInsets()
  const isAllowed = useCameraAllowed(() => {
    onClose()
    onNoPermission?.('camera')
  })
  const [mode, setMode] = useState<CameraMode>('picture')
  // The prop counts only on the first render; afterwards flip decides.
  const [facing, setFacing] = useState(initialFacing)
  const [zoom, setZoom] = useState(1)
  const [torch, setTorch] = useState(false)
  // The shutter works only while live. Restarting differs from starting in that the guide note
  // stays mounted.
  const [picture, setPicture] = useState<'starting' | 'live' | 'restarting'>('starting')
  const [photo, setPhoto] = useState<Photo | null>(null)
  const [video, setVideo] = useState<TakenVideo | null>(null)
  // Filled by LiveCamera while it is mounted and shared with useShooting, which takes the pictures
  // through it.
  const shutter = useRef<Shutter>(null)
  const { isBusy, recordingSince, takePhoto, record } = useShooting(shutter, mode === 'video')
  const isRecording = recordingSince !== null
  // Anything held for review or preview unmounts the live camera, even though the rest of the
  // screen stays mounted.
  const isLive = isAllowed && !photo && !video
  // The condition is true only while closing would lose nothing: no shot under way, no recording,
  // and no photo or video waiting for a decision.
  useMakeWay(onClose, !isBusy && !isRecording && !photo && !video)

  const chooseMode = async (wanted: CameraMode) => {
    if (isBusy || wanted === mode) return
    // The microphone is asked for only when video is first wanted, and again on each later switch
    // to it. A refusal or an error leaves the mode as it was.
    if (wanted === 'video' && !(await askForMicrophone().catch(() => false))) return onNoPermission?.('microphone')
    tapHaptic()
    setTorch(false)
    setMode(wanted)
  }
  const flip = () => {
    if (isBusy) return
    // The flash button is drawn for the back camera only, so a torch left on couldn't be switched
    // off after flipping. Zoom starts again at 1 for the other lens.
    setTorch(false)
    setZoom(1)
    setFacing(facing === 'back' ? 'front' : 'back')
  }
  const shoot = () => {
    // A photo takes one press, and is kept here only if it is to be reviewed. A video takes two:
    // the first starts recording, with setVideo receiving the result, and the second stops it.
    if (mode === 'picture') takePhoto(square, taken => (review ? setPhoto(taken) : onPhoto?.(taken)))
    else if (isRecording) shutter.current?.stop()
    else record(setVideo)
  }
  const retake = () => {
    setPhoto(null)
    setVideo(null)
    // The live camera mounts anew, so the shutter has to wait for its next onReady; without this,
    // the old live state would enable it too early.
    setPicture('restarting')
  }

  const room = window.height - insets.top - insets.bottom - CONTROLS_HEIGHT
  // A window of 390 by 844 with insets of 47 and 34 has room for 543, so the frame is 390 by 520,
  // or 390 by 390 if square. In a window of 1024 by 768 without insets, the room of 548 limits the
  // height and the width becomes about 731.
  const height = Math.min(room, square ? window.width : (window.width * 4) / 3)
  // A wider frame would show only a slice of what is taken.
  const width = square ? height : Math.min(window.width, (height * 4) / 3)
  // Stands in for a missing round button at the same width, so that space-between leaves the other
  // buttons where they are.
  const gap = <View style={styles.gap} />
  return (
    <>
      <View
        style={[
          styles.screen,
          { paddingTop: insets.top, paddingBottom: Math.max(12, insets.bottom) },
          photo && styles.hidden,
        ]}
      >
        <View style={styles.topBar}>
          <RoundButton isBare icon="close" aria-label="닫기" haptic={false} onPress={onClose} />
          {isRecording && <RecordingClock since={recordingSince} />}
          {HAS_TORCH && !video && facing === 'back' ? (
            <RoundButton
              isBare
              icon={torch ? 'flash' : 'flash-off'}
              aria-label="플래시"
              onPress={() => setTorch(!torch)}
            />
          ) : (
            gap
          )}
        </View>
        <View style={[styles.frame, { height, width }]}>
          {video && <TakenPreview uri={video.uri} />}
          {isLive && (
            <LiveCamera
              ref={shutter}
              facing={facing}
              mode={mode}
              torch={torch}
              zoom={zoomValue(zoom)}
              onReady={() => setPicture('live')}
            />
          )}
          {picture !== 'live' && <Spinner size={28} color={WHITE} />}
          {isLive && picture === 'live' && guide && <Image aria-hidden source={guide} style={styles.guide} />}
          {isLive && <LensControls zoom={zoom} onZoom={setZoom} height={height} />}
        </View>
        <View style={styles.hintRow}>
          {mode === 'video' && <Text style={styles.hint}>{videoHint(video, isRecording)}</Text>}
          {guideToast && picture !== 'starting' && <GuideNote text={guideToast} />}
        </View>
        <View style={styles.controls}>
          {video ? (
            <TakeButtons onRetake={retake} onUse={() => onVideo?.(video)} />
          ) : (
            <>
              <View style={styles.modeRow}>
                {!photoOnly && <ModeSwitch mode={mode} isRecording={isRecording} onChoose={chooseMode} />}
              </View>
              <View style={styles.shutterRow}>
                {onAlbum ? (
                  <RoundButton
                    icon="images-outline"
                    aria-label="앨범에서 사진 가져오기"
                    disabled={isRecording || isBusy}
                    onPress={onAlbum}
                  />
                ) : (
                  gap
                )}
                <ShutterButton
                  mode={mode}
                  isRecording={isRecording}
                  disabled={picture !== 'live' || isBusy}
                  onPress={shoot}
                />
                <RoundButton
                  icon="sync-outline"
                  aria-label="앞뒤 카메라 바꾸기"
                  disabled={isRecording}
                  onPress={flip}
                />
              </View>
            </>
          )}
        </View>
      </View>
      {photo && review && (
        <PhotoReviewView
          uri={photo.uri}
          {...review}
          retakeLabel="다시 찍기"
          onRetake={retake}
          onConfirm={() => onPhoto?.(photo)}
          onClose={onClose}
        />
      )}
    </>
  )
}

/**
 * The const assertion keeps the literal types that the style properties expect; as plain strings
 * they wouldn't fit once spread.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const
const styles = StyleSheet.create({
  screen: { flex: 1 },
  hidden: { display: 'none' },
  gap: { width: ROUND_BUTTON },
  topBar: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 8,
  },
  frame: { alignSelf: 'center', overflow: 'hidden', backgroundColor: '#111111', ...centred },
  guide: { position: 'absolute', width: '100%', height: '100%', opacity: 0.8 },
  hintRow: { height: 34, zIndex: 1, ...centred },
  hint: { fontSize: 14, lineHeight: 18, fontWeight: 500, textAlign: 'center', color: 'rgba(255,255,255,0.82)' },
  controls: { flex: 1, width: '100%', maxWidth: FRAME_MAX_W, alignSelf: 'center', justifyContent: 'space-evenly' },
  modeRow: { height: 40, alignItems: 'center' },
  shutterRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 36 },
})
