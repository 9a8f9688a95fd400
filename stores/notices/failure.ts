import { showToast } from './toast'

const GENERAL_FAILURE = '잠시 후 다시 시도해 주세요'

const serverMessage = (error: unknown): unknown =>
  (error as { response?: { data?: { message?: unknown } } } | null)?.response?.data?.message

/** Tells the user that something failed: in the server's own words, else in a fixed sentence. */
export function showFailure(error: unknown, fallback = GENERAL_FAILURE, durationMs?: number) {
  const message = serverMessage(error)
  showToast(typeof message === 'string' && message ? message : fallback, 'error', durationMs)
}
