const AT_THE_LATEST_MS = 300

/** Waits until nothing else is to be done, but not for long: beside a moving bottle, a slow machine never rests. */
export const idle = () =>
  new Promise<unknown>(resolve => {
    if (typeof requestIdleCallback === 'function') requestIdleCallback(resolve, { timeout: AT_THE_LATEST_MS })
    else setTimeout(resolve, AT_THE_LATEST_MS) // Safari
  })
