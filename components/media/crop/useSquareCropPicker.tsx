import { useState } from 'react'
import { pickPhoto } from '@/device/media/imagePicker'
import { type Photo, shrinkPhoto } from '@/device/media/photo'
import { type CropResult, PhotoCropModal } from './PhotoCropModal'
import { cutOut } from './squareCrop'

const LONGEST_SIDE = 2000
const PREPARED_QUALITY = 0.92
const SQUARE_SIDE = 1280
const SQUARE_QUALITY = 0.85

const BUSY_MESSAGES = ['사진을 자르고 있어요', '크기를 맞추고 있어요', '잠시만 기다려 주세요']

type Options = { onPickerClosed?: () => void; onCropCancel?: () => void }
/** The photo that is being cropped, and what tells its picker how that ended. */
type Job = { photo: Photo; end: (result: CropResult | null) => void }

/** Lets the user pick a photo and cut a square out of it. The caller draws `modal`, in which that happens. */
export function useSquareCropPicker() {
  const [job, setJob] = useState<Job | null>(null)
  const [stage, setStage] = useState<'closed' | 'open' | 'busy'>('closed')

  /** Gives the address of the square; null when the user left without. */
  const pick = async ({ onPickerClosed, onCropCancel }: Options = {}): Promise<string | null> => {
    const picked = await pickPhoto().finally(() => onPickerClosed?.())
    if (!picked) return null
    const photo = await shrinkPhoto(picked, LONGEST_SIDE, PREPARED_QUALITY).catch(() => null)
    if (!photo) return picked

    const result = await new Promise<CropResult | null>(end => {
      setJob({ photo, end })
      setStage('open')
    })
    if (!result) {
      setStage('closed')
      onCropCancel?.()
      return null
    }
    setStage('busy')
    const square = await cutOut(result, SQUARE_SIDE, SQUARE_QUALITY).catch(() => result.uri)
    setStage('closed')
    return square
  }

  const modal = job && (
    <PhotoCropModal
      visible={stage !== 'closed'}
      busy={stage === 'busy'}
      {...job.photo}
      shapes={false}
      onCancel={() => job.end(null)}
      onDone={job.end}
      busyMessages={BUSY_MESSAGES}
    />
  )
  return { pick, modal }
}
