import { onlyReadable } from '@/components/media/onlyReadable'
import { pickPhoto } from '@/device/media/imagePicker'
import { cutSquare, preparedForCrop, useSquareCrop } from './useSquareCrop'

const TEXTS = { busyMessages: ['사진을 자르고 있어요', '크기를 맞추고 있어요', '잠시만 기다려 주세요'] }

type Options = { onPickerClosed?: () => void; onCropCancel?: () => void }

/** Lets the user pick a photo and cut a square out of it. The caller draws `modal`, in which that happens. */
export function useSquareCropPicker() {
  const { crop, modal } = useSquareCrop()

  /** Gives the address of the square, or of the whole photo where it can't be cut; null when the user left without. */
  const pick = async ({ onPickerClosed, onCropCancel }: Options = {}): Promise<string | null> => {
    const uri = await pickPhoto().finally(() => onPickerClosed?.())
    const [picked] = await onlyReadable(uri ? [{ uri, isVideo: false }] : [])
    if (!picked) return null
    const photo = await preparedForCrop(picked.uri).catch(() => null)
    if (!photo) return picked.uri
    const square = await crop(photo, TEXTS, chosen => cutSquare(chosen).catch(() => chosen.uri))
    if (!square) onCropCancel?.()
    return square
  }
  return { pick, modal }
}
