import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig, isAxiosError } from 'axios'

/** A fifth of what plans leave whose data are used up. */
const SLOWEST_LINE_BYTES_PER_MS = 10
/** What needs longer is heard going out on the way. */
const LONGEST_SENDING_MS = 60_000

/**
 * Sends a request, and gives it up when for as long as its `timeout` says nothing has gone out or come in. That may take
 * far longer as a whole: over the years the list of letters grows to megabytes, and slow lines stay slow.
 * What the request carries, such as the pages of a letter, gets time by its size: a phone counts as sent what still waits
 * within it for the line.
 */
export async function withinTime(
  config: InternalAxiosRequestConfig,
  send: (config: InternalAxiosRequestConfig) => Promise<AxiosResponse>,
) {
  const { timeout = 0, data } = config
  const size = typeof data === 'string' ? data.length : 0
  const limit = timeout + Math.min(size / SLOWEST_LINE_BYTES_PER_MS, LONGEST_SENDING_MS)
  const silence = new AbortController()
  const wait = () => setTimeout(() => silence.abort(), limit)
  let end = wait()
  const waitAnew = () => {
    clearTimeout(end)
    end = wait()
  }
  try {
    const heard = { onUploadProgress: waitAnew, onDownloadProgress: waitAnew }
    return await send({ ...config, timeout: 0, signal: silence.signal, ...heard })
  } catch (error) {
    if (silence.signal.aborted) throw new AxiosError(`timeout of ${limit}ms exceeded`, AxiosError.ETIMEDOUT, config)
    // Whoever sends it again begins from its own limit.
    if (isAxiosError(error)) error.config = config
    throw error
  } finally {
    clearTimeout(end)
  }
}
