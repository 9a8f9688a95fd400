import { sheetAlert } from './sheetAlert'
import { LONG_TOAST_MS, showToast } from './toast'

export const GENERAL_FAILURE = '잠시 후 다시 시도해 주세요'

const serverMessage = (error: unknown): unknown =>
  (error as { response?: { data?: { message?: unknown } } } | null)?.response?.data?.message

/** Why something failed: in the server's own words, else in a fixed sentence. */
export function failureText(error: unknown, fallback: string): string {
  const message = serverMessage(error)
  return typeof message === 'string' && message ? message : fallback
}

/** Tells the user that something failed, and why if the server says so. */
export function showFailure(error: unknown, fallback = GENERAL_FAILURE, durationMs?: number) {
  showToast(failureText(error, fallback), 'error', durationMs)
}

/**
 * Tells what could not be done, such as "삭제하지 못했어요", and that it is worth another try. Given the error, it says
 * why in its place, if the server knows.
 */
export const showTryLater = (whatFailed: string, error?: unknown) =>
  showFailure(error, `${whatFailed}\n${GENERAL_FAILURE}`, LONG_TOAST_MS)

/** For a failure after which the user would otherwise have to record, take or pick something anew. */
export const offerAgain = (title: string, message: string, again: () => void) =>
  sheetAlert(title, message, [
    { text: '닫기', style: 'cancel' },
    { text: '다시 시도', onPress: again },
  ])
