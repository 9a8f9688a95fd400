/*
 * Checks photo library access, runs the square crop picker and hands the resulting uri to the
 * caller's callback, with a busy overlay while the album is opening. A missing permission or an
 * empty result ends without the callback, and a failure ends in a notice. The hook only builds
 * `views`: unless the caller renders them, neither the crop modal nor the overlay can appear.
 */
import { useState } from 'react'
import { useLater } from '@/components/kit/motion/useLater'
import { AiBusyOverlay } from '@/components/kit/states/AiBusyOverlay'
import { useSquareCropPicker } from '@/components/media/crop/useSquareCropPicker'
import { photoLibraryAllowed } from '@/device/media/photoLibrary'
import { showTryLater } from '@/stores/notices/failure'
import { sheetAlert } from '@/stores/notices/sheetAlert'

/** What follows a window waits until that has gone. */
export const AFTER_CLOSE_MS = 450
export const SHORT_WAIT = { expectedMs: 4000, delayMs: 0, inline: true }

const OPENING = ['앨범을 열고 있어요…', '사진을 불러오고 있어요…']

/** Lets the user pick a square photo; leaving the crop leads back to the album. The caller draws `views`. */
export function useAlbumPhoto() {
  const cropper = useSquareCropPicker()
  const later = useLater()
  const [isOpening, setOpening] = useState(false)

  const pickSquare = async (onCropCancel: () => void) => {
    if (await photoLibraryAllowed()) return cropper.pick({ onPickerClosed: () => setOpening(false), onCropCancel })
    sheetAlert('권한 필요', '사진 접근 권한을 허용해 주세요.')
    return null
  }
  const pick = (onPhoto: (uri: string) => void) => {
    setOpening(true)
    // A cancelled crop calls `pick` again with the same callback, so the user can go round as
    // often as they like.
    pickSquare(() => later(AFTER_CLOSE_MS, () => pick(onPhoto)))
      .then(
        uri => uri && onPhoto(uri),
        () => showTryLater('사진을 불러오지 못했어요'),
      )
      .finally(() => setOpening(false))
  }
  const views = (
    <>
      {cropper.modal}
      <AiBusyOverlay active={isOpening} messages={OPENING} {...SHORT_WAIT} />
    </>
  )
  return { pick, views }
}
