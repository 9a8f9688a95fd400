import { wait } from './wait'

/** Tries again after each of the waits, as long as the failure is one that may pass. */
export async function withRetry<T>(
  attempt: () => Promise<T>,
  waitsMs: readonly number[],
  mayPass: (failure: unknown) => boolean,
): Promise<T> {
  for (const ms of waitsMs) {
    try {
      return await attempt()
    } catch (failure) {
      if (!mayPass(failure)) throw failure
    }
    await wait(ms)
  }
  return attempt()
}
