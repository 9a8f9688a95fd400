import { useState } from 'react'
import { type Photo, shrinkPhoto } from '@/device/media/photo'
import { type CropResult, PhotoCropModal } from './PhotoCropModal'
import { cutOut } from './squareCrop'

const LONGEST_SIDE = 2000
const PREPARED_QUALITY = 0.92
const SQUARE_SIDE = 1280
const SQUARE_QUALITY = 0.85

/** A photo that is light enough to be dragged about. */
export const preparedForCrop = (uri: string) => shrinkPhoto(uri, LONGEST_SIDE, PREPARED_QUALITY)

export const cutSquare = (chosen: CropResult) => cutOut(chosen, SQUARE_SIDE, SQUARE_QUALITY)

type Texts = { cancelLabel?: string; doneLabel?: string; busyMessages: string[] }
/** The photo that is being cropped, and what tells its owner how that ended. */
type Job = { photo: Photo; texts: Texts; end: (result: CropResult | null) => void }

/** Lets the user cut a square out of a photo. The caller draws `modal`, in which that happens. */
export function useSquareCrop() {
  const [job, setJob] = useState<Job | null>(null)
  const [stage, setStage] = useState<'closed' | 'open' | 'busy'>('closed')

  /** Gives the address of the square; null when the user left without. */
  const crop = (photo: Photo, texts: Texts, cut = cutSquare): Promise<string | null> =>
    new Promise<CropResult | null>(end => {
      setJob({ photo, texts, end })
      setStage('open')
    })
      .then(chosen => {
        if (!chosen) return null
        setStage('busy')
        return cut(chosen)
      })
      .finally(() => setStage('closed'))

  const modal = job && (
    <PhotoCropModal
      visible={stage !== 'closed'}
      busy={stage === 'busy'}
      {...job.photo}
      {...job.texts}
      shapes={false}
      onCancel={() => job.end(null)}
      onDone={job.end}
    />
  )
  return { crop, modal }
}
