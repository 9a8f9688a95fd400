/*
 * Takes a photo or video from the camera or the album and makes it the only attachment of the
 * draft. A photo passes through the square crop, and a video longer than `WHOLE_VIDEO_MAX_SEC`
 * through the trim window; both end in `commit`, which writes the draft and then has the place
 * looked up or asked for. State held here opens the windows, so nothing shows unless the caller
 * draws `windows`. A second path, from an effect, reopens the trim window for a local video in the
 * draft that has no range yet.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { PostcardCameraModal } from '@/components/camera/PostcardCameraModal'
import { showCameraRefusal } from '@/components/camera/refusals'
import { useLater } from '@/components/kit/motion/useLater'
import { preparedForCrop, useSquareCrop } from '@/components/media/crop/useSquareCrop'
import { onlyReadable, showUnreadable } from '@/components/media/onlyReadable'
import { pickPhotoOrVideo } from '@/device/media/imagePicker'
import { videoSeconds } from '@/device/media/video'
import { gpsFromExif, type Position } from '@/domain/postcard/place'
import { photoFront, videoFront } from '@/domain/postcard/postcardDraft'
import { type VideoRange, WHOLE_VIDEO_MAX_SEC } from '@/domain/postcard/videoRange'
import type { Attachment } from '@/domain/records/letters/media'
import { trackEvent } from '@/services/app/analytics'
import { isRemoteUrl } from '@/services/media/mediaPaths'
import { ensureMediaLibraryPermission } from '@/services/media/upload'
import { useMessageStore } from '@/stores/letters/message'
import type { PostcardPlace } from './usePostcardPlace'
import { VideoTrimModal } from './VideoTrimModal'

const CAMERA_CLOSING_MS = 400
const CROP_TEXTS = {
  doneLabel: '사진 사용',
  busyMessages: ['사진을 자르고 있어요', '엽서 크기로 맞추는 중이에요', '잠시만 기다려 주세요'],
}

type Source = 'camera' | 'album'
type Trimming = { uri: string; sec: number; onEnd: (range?: VideoRange) => void }

/**
 * Replaces the whole list, so that a postcard holds one picture at most; without an argument the
 * list becomes empty.
 */
const putFront = (front?: Attachment) => useMessageStore.getState().setDraft({ attachments: front ? [front] : [] })

/** Gets the postcard a new photo or video in place of its `front`. The caller draws the `windows` in which that happens. */
export function useFrontPicker(front: Attachment | undefined, place: PostcardPlace) {
  const [isCameraOpen, setCameraOpen] = useState(false)
  const [isAlbumBusy, setAlbumBusy] = useState(false)
  const [trimming, setTrimming] = useState<Trimming | null>(null)
  const { crop, modal: cropWindow } = useSquareCrop()
  const later = useLater()
  // A ref, because callbacks that have waited for a crop or a file must read the value of now, not
  // that of the render they came from.
  const isOnScreen = useRef(true)
  useEffect(() => {
    // Set again on each mount: React's strict mode runs the cleanup once in development, which
    // would otherwise leave it false for good.
    isOnScreen.current = true
    return () => {
      isOnScreen.current = false
    }
  }, [])

  const commit = (picture: Attachment, source: Source, takenAt: Position | null = null) => {
    // By now the draft may be another letter.
    if (!isOnScreen.current) return
    putFront(picture)
    trackEvent('postcard_photo', picture.type === 'video' ? `${source}_video` : source)
    // A camera picture is placed by where the device is now. One from the album brings its EXIF
    // position, or null, as its videos do.
    if (source === 'camera') place.locate()
    else place.askAbout(takenAt)
  }
  const takePhoto = async (uri: string, source: Source, takenAt?: Position | null) => {
    const cancelLabel = source === 'camera' ? '다시 찍기' : '취소'
    // Without a square the front stays as it was: a cancelled camera photo leads back to the
    // camera, a cancelled album photo just ends.
    const square = await crop(await preparedForCrop(uri), { ...CROP_TEXTS, cancelLabel })
    if (square) commit(photoFront(square), source, takenAt)
    else if (source === 'camera') setCameraOpen(true)
  }
  const takeVideo = (uri: string, sec: number, source: Source) => {
    // A video exactly at the limit is still taken whole, without a range.
    if (sec <= WHOLE_VIDEO_MAX_SEC) return commit(videoFront(uri, sec), source)
    const onEnd = (range?: VideoRange) => range && commit(videoFront(uri, sec, range), source)
    // The camera was told to close just before, and gets `CAMERA_CLOSING_MS` to go away before the
    // next modal opens. The album needs no such wait.
    later(source === 'camera' ? CAMERA_CLOSING_MS : 0, () => setTrimming({ uri, sec, onEnd }))
  }
  const pickFromAlbum = async () => {
    // A refused permission or a cancelled pick gives an empty list, and the function leaves with
    // nothing changed.
    const one = (await ensureMediaLibraryPermission()) && (await pickPhotoOrVideo())
    const [picked] = await onlyReadable(one ? [one] : [])
    if (!picked) return
    if (picked.isVideo) takeVideo(picked.uri, picked.sec ?? (await videoSeconds(picked.uri)), 'album')
    else await takePhoto(picked.uri, 'album', gpsFromExif(picked.exif))
  }
  const openAlbum = async () => {
    if (isAlbumBusy) return
    setAlbumBusy(true)
    // The catch also lets the next line run after a failure; otherwise the album would stay busy
    // and `openAlbum` would return early from then on.
    await pickFromAlbum().catch(showUnreadable)
    setAlbumBusy(false)
  }

  // A letter that comes back after a crash has lost the stretch of its video, which is then chosen again.
  const uncut = front?.type === 'video' && front.trimStart === undefined && !isRemoteUrl(front.url) ? front.url : null
  // Reads the `uncut` of the latest render, so a length that arrives after the front was replaced
  // is dropped, while the effect below depends on `uncut` alone.
  const trimAgain = useEffectEvent((uri: string, sec: number) => {
    if (uri !== uncut || sec <= WHOLE_VIDEO_MAX_SEC) return
    // Cancelling here takes the video out of the draft, since `putFront` gets undefined. In
    // `takeVideo` cancelling keeps the earlier front.
    setTrimming({ uri, sec, onEnd: range => putFront(range && videoFront(uri, sec, range)) })
  })
  useEffect(() => {
    if (uncut)
      videoSeconds(uncut).then(
        sec => trimAgain(uncut, sec),
        () => {},
      )
  }, [uncut])

  const closeCamera = () => setCameraOpen(false)
  const endTrimming = (range?: VideoRange) => {
    // `trimming` is still the value of this render after the state is cleared, so its `onEnd` can
    // be called below.
    setTrimming(null)
    trimming?.onEnd(range)
  }
  const windows = (
    <>
      <PostcardCameraModal
        visible={isCameraOpen}
        onClose={closeCamera}
        onPhoto={({ uri }) => {
          closeCamera()
          takePhoto(uri, 'camera').catch(showUnreadable)
        }}
        onVideo={({ uri, sec }) => {
          closeCamera()
          takeVideo(uri, sec, 'camera')
        }}
        onNoPermission={refused => showCameraRefusal(refused, '영상에 소리를 담으려면')}
      />
      {cropWindow}
      <VideoTrimModal
        visible={trimming !== null}
        uri={trimming?.uri ?? ''}
        duration={trimming?.sec ?? 0}
        onCancel={() => endTrimming()}
        onDone={(start, len) => endTrimming({ start, len })}
      />
    </>
  )
  return { openCamera: () => setCameraOpen(true), openAlbum, isAlbumBusy, windows }
}
