/*
 * Shares a text through the browser's own share sheet or, where there is none, through an alert
 * that offers to copy it. Either way the promise gives true once the text was shared or copied,
 * and false when the user backs out.
 */
import { systemAlert } from '@/device/system/systemAlert'
import { copyText } from './clipboard'
import type * as phone from './shareSheet'

/** Where the browser has no share sheet, the user takes the text along themselves. */
export const offerCopy = (text: string) =>
  new Promise<boolean>(resolve => {
    // `resolve` takes on this promise, so if copying fails, the offer rejects too.
    const copy = async () => {
      await copyText(text)
      return true
    }
    const dismiss = () => resolve(false)
    systemAlert(
      '공유하기',
      text,
      [
        { text: '닫기', style: 'cancel', onPress: dismiss },
        { text: '복사하기', onPress: () => resolve(copy()) },
      ],
      dismiss,
    )
  })

export const shareText: typeof phone.shareText = async text => {
  if (!navigator.share) return offerCopy(text)
  try {
    await navigator.share({ text })
    return true
  } catch (error) {
    // Closing the sheet rejects with an AbortError, which counts as an answer; other failures go
    // on to the caller.
    if (error instanceof DOMException && error.name === 'AbortError') return false
    throw error
  }
}
