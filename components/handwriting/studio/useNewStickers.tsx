/*
 * Turns an emoji or a photo from the device into a sticker on the current page. An emoji is
 * dispatched at once; a photo is picked, shrunk, cropped in a modal, cut out and uploaded first,
 * and its step is sent only after the upload has succeeded. The stage tells the caller and the
 * modal how far that has come.
 */
import { useRef, useState } from 'react'
import { type CropResult, PhotoCropModal } from '@/components/media/crop/PhotoCropModal'
import { cutOut } from '@/components/media/crop/squareCrop'
import { pickPhoto } from '@/device/media/imagePicker'
import { type Photo, shrinkPhoto } from '@/device/media/photo'
import type { StudioStep } from '@/domain/handwriting/studio'
import {
  type HandwrittenSticker,
  HW_MAX_PHOTO_STICKERS_PER_PAGE,
  HW_MAX_STICKERS_PER_PAGE,
  HW_PHOTO_STICKER_DEFAULT,
  HW_STICKER_DEFAULT,
} from '@/formats/handwritten/document'
import { toRelative } from '@/services/media/mediaPaths'
import { uploadLocalFile } from '@/services/media/upload'
import { GENERAL_FAILURE } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'

const PREPARED = { side: 1600, quality: 0.9 }
const SQUARE = { side: 1024, quality: 0.8 }

/** The photo that is being cropped, and what tells how that ended. */
type Job = { photo: Photo; end: (result: CropResult | null) => void }

/** Adds stickers to the page that holds `stickers`, while it has room. The caller draws `cropModal`. */
export function useNewStickers(stickers: HandwrittenSticker[], dispatch: (step: StudioStep) => void) {
  const [stage, setStage] = useState<'idle' | 'fetching' | 'cropping' | 'uploading'>('idle')
  const [job, setJob] = useState<Job | null>(null)
  // A ref and not state, so a second tap sees it before the next render.
  const isRunning = useRef(false)

  const hasRoom = () => {
    if (stickers.length < HW_MAX_STICKERS_PER_PAGE) return true
    sheetAlert('스티커가 너무 많아요', `한 장에는 ${HW_MAX_STICKERS_PER_PAGE}개까지 붙일 수 있어요`)
    return false
  }
  // Photos are the stickers with a `u`. They count towards the general limit too, so `addPhoto`
  // asks both.
  const hasRoomForPhoto = () => {
    if (stickers.filter(({ u }) => u).length < HW_MAX_PHOTO_STICKERS_PER_PAGE) return true
    sheetAlert('사진 스티커가 너무 많아요', `한 장에는 사진을 ${HW_MAX_PHOTO_STICKERS_PER_PAGE}장까지 붙일 수 있어요`)
    return false
  }

  // Something covers the studio all the while, so the page stays the same.
  const stickPhoto = async () => {
    setStage('fetching')
    const picked = await pickPhoto()
    if (!picked) return
    const photo = await shrinkPhoto(picked, PREPARED.side, PREPARED.quality)
    // Waits here until the modal calls `end`: with null on cancel, which ends the run without a
    // step, or with the crop.
    const crop = await new Promise<CropResult | null>(end => {
      setJob({ photo, end })
      setStage('cropping')
    })
    if (!crop) return
    setStage('uploading')
    const u = toRelative(await uploadLocalFile(await cutOut(crop, SQUARE.side, SQUARE.quality)))
    // Without a shape there is nothing to spread, and the sticker gets no `m`.
    const mask = crop.shape && { m: crop.shape }
    dispatch({ type: 'addSticker', sticker: { e: '', u, ar: 1, ...mask, z: HW_PHOTO_STICKER_DEFAULT } })
  }

  return {
    addEmoji: (e: string) => {
      if (hasRoom()) dispatch({ type: 'addSticker', sticker: { e, z: HW_STICKER_DEFAULT } })
    },
    addPhoto: async () => {
      if (isRunning.current || !hasRoom() || !hasRoomForPhoto()) return
      isRunning.current = true
      // Catches a failure of any step, so the two lines below run after success, cancel and
      // failure alike and the next photo can start.
      await stickPhoto().catch(() => sheetAlert('사진을 불러오지 못했어요', GENERAL_FAILURE))
      isRunning.current = false
      setStage('idle')
    },
    photoStage: stage,
    cropModal: job && (
      <PhotoCropModal
        visible={stage === 'cropping' || stage === 'uploading'}
        busy={stage === 'uploading'}
        {...job.photo}
        onCancel={() => job.end(null)}
        onDone={job.end}
      />
    ),
  }
}
